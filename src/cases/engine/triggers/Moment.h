#pragma once
#include "engine/motion/Routine.h"
#include "engine/scene/Component.h"

namespace cases {

// Something that the player should watch: a thing comes or goes, or somebody speaks. The story gives him the time for it.
class Moment : public Object {
public:
    static Moment& Now();

    void Begins() { ++moving_; }
    void Ends() { --moving_, Passed(); }
    bool IsMoving() const { return moving_ > 0; }

    void Passed();
    // Nothing has happened for so many seconds.
    bool IsSilentFor(double seconds) const;

    // ---- words ----
    void WillSay(RoutineHandle waiting) { waiting_ = std::move(waiting); }  // as soon as that has ended
    void Says(const Component& words);                                      // the first letter comes
    void Hurries();                                                         // a touch shows the others
    void HasSaid(size_t letters);                                           // the last one is there
    // Until the reader has had the time for it, or touches the screen to go on.
    bool IsBeingRead() const;
    bool WasTouchedOn(double since) const;
    Ref<const Object> thoughtOf;  // the thing that gave the last thought

private:
    int moving_ = 0;
    double last_ = -1000;

    RoutineHandle waiting_;
    Ref<const Component> words_;
    double since_ = 0, read_ = 0;  // later touches end the reading, or it ends by itself
};

}  // namespace cases
