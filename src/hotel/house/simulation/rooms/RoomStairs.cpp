/*
 * Turns a change of floor into walks along the stair. For a guest, StepsTo lists the steps that
 * remain from where it stands, and DoFloorStep walks the first, then calls itself with the rest;
 * curFloor is ON_STAIR on the way and gets the new floor on arrival. A waiter gets one path for
 * the whole way down and leaves curFloor alone. Figures in stairVisitorList are kept in order by
 * height.
 */
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/figures/Waiter.h"
#include "hotel/house/simulation/rooms/RoomDisplay.h"

// How guests and waiters get from one floor of a room to the other.
namespace hotel {

enum class RoomDisplay::StairStep {
    alongToFoot,  // on the ground floor to below the foot, then onto it
    ontoFoot,
    upFromFoot,
    upFromMiddle,
    toLanding,
    toHead,
    downFromHead,
    downFromMiddle,
    offFoot,
};

Node* RoomDisplay::FloorLayer(int floor) const { return &*(floor == 1 ? roomInfo->VisitorContentUp : roomInfo->VisitorContent); }

Vec2 RoomDisplay::StairPoint(StairAnchor anchor, const Node* space) const {
    return space->FromWorld(FurnitureOf(FurnitureType::stair)->GetStairAnchors().at(anchor)->Position());
}

Vec2 RoomDisplay::Landing() const { return roomInfo->anchorsUp.at(1)->LocalPosition(); }

void RoomDisplay::DoFloorAction(Visitor* visitor, int floor, Action<> arrived) {
    tarFloor = floor;
    if (curFloor == floor) return arrived();
    auto arrival = [this, visitor, floor, arrived] {
        curFloor = floor;
        visitor->node->SetParent(FloorLayer(floor));
        arrived();
    };
    DoFloorStep(visitor, StepsTo(floor, visitor->node->Position()), {this, arrival});
}

std::vector<RoomDisplay::StairStep> RoomDisplay::StepsTo(int floor, Vec2 position) const {
    using enum StairStep;
    const Node* stair = FurnitureOf(FurnitureType::stair)->node;
    Vec2 at = stair->FromWorld(position), foot = StairPoint(FOOT, stair), middle = StairPoint(MIDDLE, stair),
         head = StairPoint(HEAD, stair);
    if (floor == 1) {
        // Positions are in the stair's space. A guest already under the foot, such as one called
        // again during the upright part of alongToFoot, isn't left of it any more and goes
        // straight onto it.
        if (curFloor == 0 || (at.y < foot.y && at.x < foot.x)) return {alongToFoot, upFromFoot};
        if (at.y < foot.y) return {ontoFoot, upFromFoot};
        if (at.y < middle.y) return {upFromFoot};
        return {at.y < head.y && at.x > head.x ? upFromMiddle : toLanding};
    }
    if (curFloor == 1 || (at.x < head.x && at.y > middle.y)) return {toHead, downFromHead, offFoot};
    // With the foot at 0, the middle at 50 and the head at 100, a guest who turns round at 70
    // walks by the middle to the foot; at 30 it goes straight to the foot.
    if (at.y > middle.y) return {downFromHead, offFoot};
    if (at.y > foot.y) return {downFromMiddle, offFoot};
    return {offFoot};
}

void RoomDisplay::DoFloorStep(Visitor* visitor, std::vector<StairStep> steps, Action<> arrived) {
    using enum StairStep;
    if (steps.empty()) return arrived();
    StairStep step = steps.front();
    steps.erase(steps.begin());
    // Marks the guest as between floors, so that a new DoFloorAction doesn't take it for arrived
    // and plans from its position.
    curFloor = ON_STAIR;
    // Between foot and head the guest belongs to the upper floor's layer. The parent must change
    // before the points below are worked out, as they are in its coordinates.
    if (step == upFromFoot || step == offFoot) visitor->node->SetParent(FloorLayer(step == upFromFoot ? 1 : 0));

    const Node* layer = visitor->node->Parent();
    Vec2 here = visitor->node->LocalPosition(), foot = StairPoint(FOOT, layer), middle = StairPoint(MIDDLE, layer),
         head = StairPoint(HEAD, layer);
    std::vector<Vec2> path;
    switch (step) {
        case alongToFoot: path = {here, {foot.x, here.y}, foot}; break;
        case upFromFoot: path = {here, middle, head, Landing()}; break;
        case upFromMiddle: path = {here, head, Landing()}; break;
        case toLanding: path = {here, Landing()}; break;
        case toHead: path = {here, head}; break;
        case downFromHead: path = {here, middle, foot}; break;
        case ontoFoot:
        case downFromMiddle: path = {here, foot}; break;
        case offFoot: path = {here, {here.x, 0}}; break;
    }
    visitor->WalkTo(path, {this, [=, this] { DoFloorStep(visitor, steps, arrived); }}, {.resetPos = true, .multiStep = true});
}

void RoomDisplay::WaiterExitRoomWithFloor(const WaiterJob& job, Action<> atDoor) {
    Waiter* waiter = &*job->waiter;
    WaiterCommad how{.actionType = BaseHallWaiterType::back, .assignType = job->type, .baseHallDoorCtrl = false};
    auto downstairs = [=, this] {
        LeaveStair(waiter->node);
        waiter->node->SetParent(FloorLayer(0));
        waiter->WalkTo({waiter->node->LocalPosition(), Anchor(DOOR)}, atDoor, how);
    };
    Node* upstairs = FloorLayer(1);
    if (waiter->node->Parent() != upstairs) return downstairs();  // called off before it began to climb

    JoinStair(waiter->node);
    Vec2 here = waiter->node->LocalPosition(), foot = StairPoint(FOOT, upstairs);
    std::vector<Vec2> path{here};
    // Points above the waiter are left out, and a height over 0 counts as 0, so that one on the
    // upper floor's line still goes by the landing. With landing and head at 0, the middle at -100
    // and the foot at -200, a waiter at -120 keeps the foot alone.
    for (Vec2 point : {Landing(), StairPoint(HEAD, upstairs), StairPoint(MIDDLE, upstairs), foot})
        if (here.y >= std::min(point.y, 0.0f)) path.push_back(point);  // called off on the stair, it doesn't climb on
    // The waiter is still in the upper layer here, so the ground floor's height is converted into
    // it.
    path.push_back({foot.x, upstairs->FromWorld(FloorLayer(0)->Position()).y});
    waiter->WalkTo(path, {this, downstairs}, how);
}

void RoomDisplay::JoinStair(Node* figure) {
    if (std::find(stairVisitorList.begin(), stairVisitorList.end(), figure) == stairVisitorList.end())
        stairVisitorList.emplace_back(figure);
    figure->SetAsFirst();
}

void RoomDisplay::LeaveStair(const Node* figure) { std::erase(stairVisitorList, figure); }

void RoomDisplay::SortStair() {
    if (stairVisitorList.size() < 2) return;
    // Sorted from low to high and then put first one by one, the highest ends up first: heights
    // 10, 40 and 25 give the order 40, 25, 10. The stable sort keeps figures of equal height from
    // changing places.
    std::ranges::stable_sort(stairVisitorList, {}, [](const Ref<Node>& figure) { return figure->Position().y; });
    for (auto& figure : stairVisitorList) figure->SetAsFirst();
}

}  // namespace hotel
