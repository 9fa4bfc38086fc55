#pragma once
#include "engine/base/Clock.h"
#include "engine/base/Session.h"

namespace cases {

// Something that the player should watch: a thing comes or goes, or somebody speaks. The story gives him the time for it.
class Moment : public Object {
public:
    static Moment& Now() { return Session::Get<Moment>(); }

    void Begins() { ++moving_; }
    void Ends() { --moving_, Passed(); }
    bool IsMoving() const { return moving_ > 0; }

    void Passed() { last_ = Session::Get<Clock>().Time(); }
    // Nothing has happened for so many seconds.
    bool IsSilentFor(double seconds) const { return !IsMoving() && Session::Get<Clock>().Time() >= last_ + seconds; }

private:
    int moving_ = 0;
    double last_ = -1000;
};

}  // namespace cases
