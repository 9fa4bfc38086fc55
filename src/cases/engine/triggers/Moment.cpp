/*
 * Keeps count of what moves and of the words being said, and works out from the clock and the last
 * press whether the player has had his time. Says must come before HasSaid, which replaces the
 * endless reading time by a real one.
 */
#include "cases/engine/triggers/Moment.h"

#include <cmath>

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/touch/Input.h"

namespace cases {

Moment& Moment::Now() { return Session::Get<Moment>(); }

static double Time() { return Session::Get<Clock>().Time(); }

void Moment::Passed() { last_ = Time(); }
bool Moment::IsSilentFor(double seconds) const { return !IsMoving() && Time() >= last_ + seconds; }

void Moment::Says(const Component& words) {
    words_ = &words;
    since_ = Time();
    read_ = INFINITY;
}

void Moment::Hurries() {
    constexpr double TWICE = 0.15;  // and another one right away means the same
    since_ = Time() + TWICE;
}

void Moment::HasSaid(size_t letters) {
    constexpr double TO_TAKE_IN = 2, EACH_LETTER = 0.025;
    if (!WasTouchedOn(0)) Hurries();  // a touch just now was still meant for the letters
    // 40 letters give 2 + 40 * 0.025 = 3 seconds. A press that already counts leaves since_ alone
    // and so ends the reading.
    read_ = Time() + TO_TAKE_IN + EACH_LETTER * static_cast<double>(letters);
    Passed();
}

bool Moment::IsBeingRead() const {
    if (waiting_.IsRunning()) return true;
    return words_ && words_->IsWorking() && Time() < read_ && !WasTouchedOn(0);
}

bool Moment::WasTouchedOn(double since) const { return Session::Get<Input>().LastPress() > std::max(since, since_); }

}  // namespace cases
