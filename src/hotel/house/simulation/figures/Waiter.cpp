/*
 * Carries out one order at a time for a waiter: stand, walk, serve or finish. Invoke cancels the
 * tweens of the previous order, stores the new one and branches on its state. The end is reported
 * by the walk's tween, by a delay for jobs with a fixed time, or by the end of the tray's opening
 * or closing clip.
 */
#include "hotel/house/simulation/figures/Waiter.h"

#include "doors/HotelPanel.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/HotelTables.h"

namespace hotel {

COMPONENT(Waiter)

namespace {

using namespace HotelCommon;
using Job = WaiterAssignmentType;

// The jobs that aren't done with the tray.
struct Work {
    Job job;
    const char* animation;
    bool loop;
    // Time until the callback, whatever the length of the clip; a looping one would never end by
    // itself.
    float seconds;
};
constexpr Work WORKS[] = {
    {Job::spa, WAITER_ACTION_SPA, false, 3},
    {Job::gym, WAITER_ACTION_GYM, true, 3},
    {Job::capture, WAITER_ACTION_CAPTURE, false, 0.9f},
    {Job::rescue, WAITER_ACTION_RESCUE, true, 3},
};
constexpr float LINGER_SECONDS = 1;

}  // namespace

void Waiter::Init(const WaiterData& data) {
    skeleton->SetData(HotelResources::I().GetWaiterSkeletonAsset(data.aniName));
    skeleton->onComplete.AddOnce({this, &Waiter::OnAnimationComplete});
    lastAnimation.clear();
}

void Waiter::Invoke(WaiterCommad command) {
    node->SetScale(1);
    node->SetActive(true);
    // Must precede the new order: the walk's completion handler reads curCommand only when it
    // fires, and would otherwise run the new order's callback.
    StopAction();
    curCommand = std::move(command);
    switch (curCommand.animationState) {
        case WaiterAnimationState::idle: return ChangeAnimation(WAITER_IDLE, true);
        case WaiterAnimationState::walk: return Walk();
        case WaiterAnimationState::services: return Serve();
        case WaiterAnimationState::completed: return Finish();
    }
}

void Waiter::WalkTo(std::vector<Vec2> path, Action<> arrived, WaiterCommad how) {
    how.animationState = WaiterAnimationState::walk;
    // Needs the path's length, so it comes before the move.
    how.duration = PathLength(path) / WAITER_MOVESPEED;
    how.pathArray = std::move(path);
    how.callBack = std::move(arrived);
    Invoke(std::move(how));
}

void Waiter::Walk() {
    const std::vector<Vec2>& path = curCommand.pathArray;
    if (curCommand.resetPos) node->SetLocalPosition(path.at(0));
    ChangeFilpX(LegSide(path, 0) < 0 ? -1 : 1);
    ChangeAnimation(curCommand.assignType == Job::spa ? WAITER_WALK_SPA : WAITER_WALK, true);
    tweener =
        WalkAlong(node, path, curCommand.duration, {this, &Waiter::StepCall}).After(curCommand.delay).SetModuleType(ModuleType::Hotel);
    tweener.OnComplete({this, [this] {
        // Turned before the callback, which may give the next order and so replace curCommand. An
        // endFilpX of 0 keeps the side.
        ChangeFilpX(curCommand.endFilpX);
        curCommand.callBack();
    }});
}

void Waiter::StepCall(int waypoint) {
    int points = static_cast<int>(curCommand.pathArray.size());
    // The end points are left out: Walk has faced the first leg, and the last point has none after
    // it.
    if (waypoint >= 1 && waypoint + 1 < points) ChangeFilpX(LegSide(curCommand.pathArray, waypoint) < 0 ? -1 : 1);
    if (!curCommand.baseHallDoorCtrl) return;

    bool forward = curCommand.actionType == BaseHallWaiterType::forward;
    bool back = curCommand.actionType == BaseHallWaiterType::back && points >= 3;
    // On a path of five points, a waiter going forward has the door opened at waypoint 0 and
    // changes layer at 1; one coming back has it opened at 2 and changes layer at 3. Going forward
    // on three points or fewer sends no door message.
    if ((forward && points > 3 && waypoint == 0) || (back && waypoint == points - 3)) UIPanelManager::I().Notification(Hotel_openLobbyDoor);
    Node* layer = forward && waypoint == 1 ? curCommand.fontCon.Get() : back && waypoint == points - 2 ? curCommand.hideCon.Get() : nullptr;
    if (!layer) return;
    node->SetParent(layer);
    node->SetAsFirst();
}

void Waiter::Serve() {
    auto work = std::ranges::find(WORKS, curCommand.assignType, &Work::job);
    if (work != std::end(WORKS)) {
        ChangeAnimation(work->animation, work->loop);
        return DoneAfter(work->seconds);
    }
    ChangeAnimation(WAITER_OPEN, false);
    // lastAnimation stays WAITER_OPEN while this loops, so the ends of the idle clip are not taken
    // for the end of the order.
    skeleton->Queue(WAITER_IDLE2, true);
}

void Waiter::Finish() {
    Job job = curCommand.assignType;
    // These jobs keep their present animation for a second more and then report.
    if (job == Job::spa || job == Job::gym || job == Job::capture) DoneAfter(LINGER_SECONDS);
    else ChangeAnimation(WAITER_CLOSE, false);
}

void Waiter::DoneAfter(float seconds) {
    // Kept in delayTween so that the next order can cancel it.
    delayTween = Tween::Delay(this, seconds).SetModuleType(ModuleType::Hotel).OnComplete(curCommand.callBack);
}

void Waiter::OnAnimationComplete(const std::string& name) {
    // Only the tray clips report here, and only if still the latest one asked for; the other
    // orders end through their tweens.
    if (name == lastAnimation && (name == WAITER_OPEN || name == WAITER_CLOSE)) curCommand.callBack();
}

void Waiter::ChangeFilpX(int side) {
    if (side == 0) return;
    curSide = side;
    skeleton->SetMirrored(side < 0);
}

void Waiter::ChangeAnimation(const std::string& name, bool loop) {
    if (name == lastAnimation) return;
    lastAnimation = name;
    skeleton->Play(name, loop);
}

void Waiter::StopAction() {
    tweener.Kill();
    delayTween.Kill();
}

}  // namespace hotel
