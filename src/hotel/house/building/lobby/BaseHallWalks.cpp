// The ways of guests, waiters and the characters of events through the lobby.
#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "hotel/house/building/lobby/BaseHall.h"
#include "hotel/house/simulation/figures/EventAvatar.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/figures/Waiter.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/HotelTables.h"

namespace hotel {

namespace {
// For the end of a walk: the command's own call, after which its character stands about.
Action<> ThenIdle(EventAvatarCommand command) {
    // The callback is taken out before it is called, so the idle command sent afterwards carries
    // none and the arrival is not reported twice. All this happens on a copy of the command made
    // when ThenIdle is called.
    return {command.avatar, [command]() mutable {
        std::exchange(command.callBack, {})();
        command.animationState = EventAvatarAnimationState::idle;
        command.avatar->Invoke(command);
    }};
}
}  // namespace

Vec2 BaseHall::PointOf(const Ref<Node>& mark) const { return VisitorContent->FromWorld(mark->Position()); }

// The figure joins the list at once, and only once, even if the caller drops the returned action.
// That action removes it before calling `arrived`, so if `arrived` sends the figure off again it
// can be added anew. The list is held by reference and has to outlive the action.
Action<> BaseHall::KeepSorted(Walkers& walkers, Node* figure, Action<> arrived) {
    if (!std::ranges::count(walkers, Ref(figure))) walkers.emplace_back(figure);
    return {this, [&walkers, figure, arrived] {
        std::erase(walkers, figure);
        arrived();
    }};
}

// ---- guests ----

void BaseHall::Invoke(const BaseHallVisitorCommand& command) {
    Node* guest = command.visitor->node;
    guest->SetActive(true);
    // WalkOf reads the guest's LocalPosition as a point in VisitorContent, so the guest has to be
    // under that node first.
    PutUnder(guest, VisitorContent.Get());

    VisitorCommand walk = WalkOf(command);
    walk.animationState = command.type == BaseHallVisitorType::pause ? VisitorAnimationState::pause : VisitorAnimationState::walk;
    // Length over speed: an idle guest crossing from -300 to 300 at speed 100 gets a duration of
    // 6.
    walk.duration = PathLength(walk.pathArray) / (walk.isWait ? HotelCommon::AD_VISITOR_MOVE_SPEED : command.visitorData->moveSpeed);
    walk.setDestination = walk.resetPos = true;
    walk.completedDelay = command.completedDelay;
    Action<> leaves = KeepSorted(enterVisitorList, guest, command.callBack);
    // A guest walking to the queue gets the bare callback and so stays in the sorted list while
    // standing there. A later walk that is no wait takes them out at its end.
    walk.callBack = walk.isWait ? command.callBack : leaves;
    command.visitor->Invoke(std::move(walk));
}

VisitorCommand BaseHall::WalkOf(const BaseHallVisitorCommand& command) const {
    using enum BaseHallVisitorType;
    Vec2 here = command.visitor->node->LocalPosition(), queue = PointOf(linePaths.at(0));
    // Side -1 has its own end at -width and side 1 at width, with the other end opposite. Any
    // other side gives width for both.
    float ownEnd = command.side == -1 ? -width : width, otherEnd = command.side == 1 ? -width : width;
    switch (command.type) {
        case idle: {
            float y = PointOf(linePaths.at(Session::Get<Random>().Range(0, static_cast<int>(linePaths.size())))).y;
            return {.pathArray = {{ownEnd, y}, {-ownEnd, y}}};
        }
        case exit: {
            // The entry path backwards, then along the street to the guest's own side: points A,
            // B, C become C, B, A and the end.
            VisitorCommand walk{.multiStep = true, .delay = command.delay};
            for (auto step = enterPath.rbegin(); step != enterPath.rend(); ++step) walk.pathArray.push_back(PointOf(*step));
            walk.pathArray.push_back({queue.x + ownEnd, queue.y});
            return walk;
        }
        case enter:
        case wait_to_enter: return EntryWalk(command);
        case wait: return WaitingWalk(command, true);
        case wait_to_exit:
            // First straight to the street's height, then off to the end opposite the guest's
            // side.
            return {.filpX = command.waitIndex == 1 ? -1 : 1,
                    .pathArray = {here, {here.x, queue.y}, {queue.x + otherEnd, queue.y}},
                    .showNoRoomIcon = true,
                    .multiStep = true};
        case pause_to_idle: return {.pathArray = {here, {otherEnd, here.y}}};
        case close_detail_go_on:
            // Any goOn other than wait or enter gives a walk without points.
            if (command.goOn == BaseHallVisitorGoOn::wait) return WaitingWalk(command, false);
            if (command.goOn == BaseHallVisitorGoOn::enter) return EntryWalk(command);
            return {};
        case hover:
        case pause: return {};
    }
    return {};
}

VisitorCommand BaseHall::EntryWalk(const BaseHallVisitorCommand& command) const {
    VisitorCommand walk{.showEnterIcon = true, .multiStep = true, .delay = command.delay, .showRealStep = command.reset ? 1 : 0};
    Vec2 here = command.visitor->node->LocalPosition(), entrance = PointOf(enterPath.at(0));
    // A reset guest starts out of sight, level with the entrance; one already here first walks at
    // their own height until in line with it. Either way the first mark is dealt with, so the loop
    // begins at 1.
    if (command.reset) walk.pathArray = {entrance + Vec2{command.side == -1 ? -width : width, 0}, entrance};
    else walk.pathArray = {here, {entrance.x, here.y}};
    for (size_t i = 1; i < enterPath.size(); ++i) walk.pathArray.push_back(PointOf(enterPath[i]));
    return walk;
}

// To a place in the queue before the door, which zigzags down to the street.
VisitorCommand BaseHall::WaitingWalk(const BaseHallVisitorCommand& command, bool reset) const {
    VisitorCommand walk{.showEnterIcon = true, .multiStep = true, .isWait = true};
    if (!reset) {
        // The goal is the last point of the visitor's PathArray, which must not be empty, as
        // back() on an empty vector is undefined.
        walk.pathArray = {command.visitor->node->LocalPosition(), command.visitor->PathArray.back()};
        return walk;
    }
    Vec2 queue = PointOf(linePaths.at(0));
    // Index 1 stands left of the queue's middle, the others right, each one offset lower than the
    // one before. With enterPath[1] at height 100 and a Y offset of 30, indexes 0, 1 and 2 stand
    // at 70, 40 and 10.
    float x = queue.x + (command.waitIndex == 1 ? -HotelCommon::AD_VISITOR_X_OFFSET : HotelCommon::AD_VISITOR_X_OFFSET);
    float y = PointOf(enterPath.at(1)).y - HotelCommon::AD_VISITOR_Y_OFFSET * (command.waitIndex + 1);
    walk.pathArray = {queue + Vec2{command.side == -1 ? -width : width, 0}, {x, queue.y}, {x, y}};
    walk.showRealStep = 2;
    return walk;
}

// ---- waiters ----

// One who is called back, or sent again, on the way turns round where they are.
void BaseHall::Invoke(const BaseHallWaiterCommand& command) {
    Node* waiter = command.waiter->node;
    // The marks are read by LocalPosition while `here` is converted into WaiterContent, so the
    // comparisons below hold only as long as both use the same coordinates.
    Vec2 inside = waiterPath.at(0)->LocalPosition(), door = waiterPath.at(1)->LocalPosition();
    Vec2 corner = waiterPath.at(2)->LocalPosition(), stairs = waiterPath.at(3)->LocalPosition();
    Vec2 here = WaiterContent->FromWorld(waiter->Position());

    struct Way {
        bool inFront;
        std::vector<Vec2> path;
    };
    // The test for being past the corner comes before the one for being below the door; otherwise
    // a waiter near the stairs would walk back to the corner. The 0.01 absorbs rounding for those
    // walking level with the corner. Whoever is not yet below the door still has to pass it and
    // stays behind.
    auto forward = [&]() -> Way {
        if (command.resetPos) return {false, {inside, door, corner, stairs}};
        if (here.y <= corner.y + 0.01f && here.x >= corner.x) return {true, {here, stairs}};
        if (here.y < door.y) return {true, {here, corner, stairs}};
        return {false, {here, door, corner, stairs}};
    };
    // At exactly the door's height a waiter may be on either side of it, so the first test also
    // asks for the parent. Those below the door go back through it, by way of the corner if they
    // are in front and not left of it; the rest go straight inside.
    auto back = [&]() -> Way {
        if (command.resetPos) return {true, {stairs, corner, door, inside}};
        if (here.y <= door.y && WaiterContent == waiter->Parent() && here.x >= corner.x) return {true, {here, corner, door, inside}};
        if (here.y < door.y) return {true, {here, door, inside}};
        return {false, {here, inside}};
    };
    Way way = command.type == BaseHallWaiterType::forward ? forward() : back();

    // The parent changes only after the way is chosen, because back() looks at the old one.
    PutUnder(waiter, way.inFront ? WaiterContent.Get() : WaiterHideContent.Get());
    command.waiter->Invoke(WaiterCommad{.actionType = command.type,
                                        .animationState = WaiterAnimationState::walk,
                                        .assignType = command.assignType,
                                        .pathArray = way.path,
                                        .hideCon = WaiterHideContent,
                                        .fontCon = WaiterContent,
                                        .resetPos = command.resetPos,
                                        .duration = PathLength(way.path) / HotelCommon::WAITER_MOVESPEED,
                                        .delay = command.delay,
                                        .callBack = KeepSorted(forwordWaiterList, waiter, command.callBack)});
}

// ---- the characters of events ----

void BaseHall::Invoke(EventAvatarCommand command) {
    using enum EventAvatarActionType;
    Node* figure = command.avatar->node;
    bool arriving = command.motive == EventAvatarCommand::ARRIVING,
         cheers = command.actionType == recover || command.actionType == baseHall_Stay;
    // The parent decides whose coordinates the points below are in: the cheer marks are used as
    // they stand, while the points for baseHall are converted into VisitorContent.
    PutUnder(figure, cheers ? cheerContent.Get() : VisitorContent.Get());
    figure->SetActive(true);

    Vec2 cheerFrom = cheerPaths.at(0)->LocalPosition(), cheerAt = cheerPaths.at(1)->LocalPosition();
    if (command.actionType == recover) {
        figure->SetLocalPosition(cheerAt);
        command.animationLoop = true;
        command.filpX = -1;
        command.pathArray.clear();
    } else if (command.actionType == baseHall_Stay) {
        command.pathArray = arriving ? std::vector{cheerFrom, cheerAt} : std::vector{cheerAt, cheerFrom};
    } else if (command.actionType == baseHall) {
        Vec2 here = figure->LocalPosition(), spot = PointOf(eventAnchor);
        // The kerb is level with the street, in line with the spot. For a spot at (200, 80), a
        // street at height 20 and a width of 600, it is (200, 20) and `away` is (800, 20). A
        // leaving figure that is not above the street skips the kerb.
        Vec2 kerb{spot.x, PointOf(linePaths.at(0)).y}, away = kerb + Vec2{width, 0};
        if (arriving) command.pathArray = {away, kerb, spot};
        else if (here.y > kerb.y) command.pathArray = {here, kerb, away};
        else command.pathArray = {here, away};
        // Called in both directions because the call itself enters the figure in the list. An
        // arriving figure keeps its own callback and stays sorted while it stands there.
        Action<> leaves = KeepSorted(enterVisitorList, figure, command.callBack);
        if (!arriving) command.callBack = leaves;
    }
    command.duration = PathLength(command.pathArray) / HotelCommon::EVENTAVATAR_MOVESPEED;
    command.animationState = command.actionType == recover ? EventAvatarAnimationState::action : EventAvatarAnimationState::walk;

    if (command.actionType == baseHall || command.actionType == baseHall_Stay) {
        command.resetPos = arriving;
        // ThenIdle copies the command before this assignment, so its copy still holds the caller's
        // callback.
        if (arriving) command.callBack = ThenIdle(command);
    }
    command.avatar->Invoke(command);
}

}  // namespace hotel
