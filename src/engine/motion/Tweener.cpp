/*
 * Keeps the list of started tweens and moves them on once a frame. Run puts a tween in the list,
 * Step advances it from the next frame on, and BeginNew shows the start of those made in this
 * frame. Members of a sequence are passed over and dropped from the list, because their sequence
 * moves them.
 */
#include "engine/motion/Tweener.h"

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/motion/Routines.h"

Tweener::Tweener() {
    Session::Get<Routines>();  // whose end of the frame comes before ours
    Session& session = Session::Current();
    session.Each(Phase::Tweens, {this, &Tweener::Step});
    session.Each(Phase::EndOfFrame, {this, &Tweener::BeginNew});
}

void Tweener::Run(const std::shared_ptr<TweenState>& tween) {
    // Stamped even when it is already listed, so a tween started again also sits out this frame's
    // step.
    tween->born = Session::Get<Clock>().Frames();
    if (tween->listed) return;
    tween->listed = true;
    running_.push_back(tween);
}

std::vector<const Node*> Tweener::Changing(double since, double longest) const {
    double age = Session::Get<Clock>().Time() - since;
    std::vector<const Node*> nodes;
    // A time of at most `age` means that it started no earlier than `since`, pauses aside.
    for (auto& tween : running_)
        if (tween->status == TweenState::Status::running && !tween->member && tween->time <= age && tween->TotalLength() <= longest &&
            !tween->IsOrphan())
            tween->AddChanged(nodes);
    return nodes;
}

void Tweener::Step() {
    Clock& clock = Session::Get<Clock>();
    int64_t frame = clock.Frames();
    bool ended = false;
    // The count is taken beforehand: what callbacks add waits for the next frame. The list may
    // grow and move meanwhile, but the tween itself stays in place.
    for (size_t i = 0, count = running_.size(); i < count; ++i) {
        TweenState& tween = *running_[i];  // stays in the list until the end of this step
        if (tween.status != TweenState::Status::over && !tween.member && tween.IsOrphan()) {
            tween.status = TweenState::Status::over;
            // An orphan ends without its kill callback.
            ++tween.course;
        }
        if (tween.status == TweenState::Status::running && !tween.member && tween.born != frame) {
            tween.time += tween.realTime ? clock.RealDelta() : clock.Delta();
            tween.Go(tween.time, false);
        }
        ended |= tween.status == TweenState::Status::over || tween.member;
    }
    if (ended) DropEnded();
}

// What this frame made shows its start before the frame is drawn.
void Tweener::BeginNew() {
    int64_t frame = Session::Get<Clock>().Frames();
    size_t first = running_.size();
    while (first > 0 && running_[first - 1]->born == frame) --first;
    for (size_t i = first; i < running_.size(); ++i) {
        auto tween = running_[i];
        if (tween->status != TweenState::Status::over && !tween->member && !tween->IsOrphan()) tween->Begin();
    }
}

void Tweener::DropEnded() {
    // Destroyed on return, after the list has been closed up, so that whatever this sets off finds
    // the list whole.
    std::vector<std::shared_ptr<TweenState>> ended;  // what hangs on them may start and kill others when it goes
    size_t kept = 0;
    for (auto& tween : running_) {
        if (tween->status == TweenState::Status::over || tween->member) {
            tween->listed = false;
            ended.push_back(std::move(tween));
        } else if (auto& place = running_[kept++]; &place != &tween) {
            place = std::move(tween);
        }
    }
    running_.resize(kept);
}
