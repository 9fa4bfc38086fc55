#pragma once
#include "engine/motion/Routine.h"
#include "engine/scene/Component.h"

namespace cases {

// How long words stay, and what waits for them: while things come and go or somebody speaks, the story gives the player the
// time to watch and to read.
class ReadingTime : public Object {
public:
    static ReadingTime& I();

    // ---- what comes and goes ----
    void MotionBegins() { ++moving_; }
    void MotionEnds();
    bool IsMoving() const { return moving_ > 0; }

    // ---- words ----
    // They would cover what moves in that scene, and come when that was seen.
    RoutineHandle OpenWords(Node& scene, Action<> open);
    void Says(const Component& words);  // the first letter comes
    void ShowsAllLetters();             // at a touch, which isn't meant to go on
    void HasSaid(size_t letters);       // the last one is there
    void PlayerActs();                  // his touch does something, and isn't only meant for the words
    // Until the reader has had the time for it, or touches the screen to go on once all letters are there. What begins after
    // the player has acted needn't wait for what was said before.
    bool IsBeingRead(double next = 0) const;
    bool WasTouchedOn(double since = 0) const;

    // The last thought: what it is about, and at which trigger it stands.
    void ComesToMind(const Object& thing, const Component* place) { thoughtOf_ = &thing, thoughtAt_ = place; }
    bool IsThoughtOf(const Object& thing) const { return thoughtOf_ == &thing; }
    const Component* ThoughtAt() const { return thoughtAt_.Get(); }

    // All that moves in that scene was seen, all words were read, and then it was silent.
    Routine Passes(const Node* scene);

private:
    bool IsMovingIn(const Node& scene) const;
    Routine IsSeen(const Node* scene);

    int moving_ = 0;
    double silentSince_ = -1000;

    RoutineHandle opening_;
    Ref<const Component> words_;
    double saidFrom_ = 0, actedAt_ = -1000;
    double touchesCountFrom_ = 0, read_ = 0;  // the reading ends with a touch, or by itself
    Ref<const Object> thoughtOf_;
    Ref<const Component> thoughtAt_;
};

}  // namespace cases
