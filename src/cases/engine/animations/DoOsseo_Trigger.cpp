/*
 * Plays an animation of a figure and hears of each finished pass through onComplete. PassEnded
 * then repeats it or shows the call trigger; StopAnimation freezes the figure or empties it.
 */
#include "cases/engine/animations/DoOsseo_Trigger.h"

#include "engine/scene/Node.h"
#include "engine/skeleton/Skeleton.h"

namespace cases {

Skeleton& DoOsseo_Trigger::Figure() const {
    auto* skeleton = node->Get<Skeleton>();
    if (!skeleton) throw std::logic_error(node->Path() + " has no figure for the animation " + animationName);
    return *skeleton;
}

void DoOsseo_Trigger::PlayAnimation(JqTrigger* shownAtEnd) {
    Skeleton& figure = Figure();
    // Several of these may share a figure. The others' hooks, and an earlier one of this, are
    // taken off so that only this one hears the end.
    for (Component* component : node->Components())
        if (auto* other = dynamic_cast<DoOsseo_Trigger*>(component)) figure.onComplete.Remove({other, &DoOsseo_Trigger::PassEnded});
    Begin(shownAtEnd, true);
    Called = false;
    animCount_ = 0;
    figure.frozen = false;
    figure.onComplete.Add({this, &DoOsseo_Trigger::PassEnded});
    figure.Play(animationName, loop);
}

void DoOsseo_Trigger::PassEnded(const std::string& animation) {
    if (Called || animation != animationName) return;
    if (loop) return ShowCallTrigger();
    // With loops 3 the first two ends play it again and the third goes on below; -1 goes on after
    // the first.
    if (loops != -1 && ++animCount_ != loops) return Figure().Play(animationName, false);
    Called = true;
    ShowCallTrigger();
}

void DoOsseo_Trigger::StopAnimation() {
    OnPlayMode = false;
    if (freeze) Figure().frozen = true;
    else Figure().Empty();
}

COMPONENT(DoOsseo_Trigger)

}  // namespace cases
