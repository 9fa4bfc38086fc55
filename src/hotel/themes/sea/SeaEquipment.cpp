/*
 * Shows guests as skeletons that belong to the equipment itself, one for each place. InitVisitor
 * loads a guest's looks, and ChangeState passes a state to one place or to all; both end in
 * ShowState, which sets the pose and turns on the water of a shower or the tub's own skeleton. The
 * seats' working flags tell ShowOthers whom it may show again.
 */
#include "hotel/themes/sea/SeaEquipment.h"

#include "engine/motion/Animator.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/base/ModuleType.h"
#include "hotel/records/HotelCommon.h"

namespace hotel {

namespace {

using namespace HotelCommon;

// Both lists index ctrls of a shower, and showerRotateFlag decides which one holds: entry 0 is the
// bucket in one and the dry look in the other.
enum BucketCtrl { BUCKET, ROPE, ROPE_SLACK, ROPE_PULLED, WATER };
enum PlainShowerCtrl { DRY, RUNNING, SPRAY };

constexpr float BUCKET_ROTATE = -40, TIP_SECONDS = 0.4f, RIGHT_SECONDS = 0.3f, REST_SECONDS = 1;
constexpr const char* SHOWER_ANI_NAME = "Sea_Shower";

const char* PoseAt(FurnitureType type, bool served) {
    if (type == FurnitureType::Sea_CanteenTable) return served ? VISITOR_ACTION_EAT : VISITOR_ACTION_MENU;
    if (type == FurnitureType::Sea_Tub) return served ? VISITOR_ACTION_BATHE : VISITOR_ACTION_BATHE_READY;
    return VISITOR_ACTION_IDLE;
}

}  // namespace

COMPONENT(SeaEquipment)

void SeaEquipment::InitDisplay(const std::string& disID, FurnitureType fType, int fIndex) {
    // ChangeState loops up to SubCount, so the count and the seats are set before all places are
    // shown as free.
    SubCount = GetSeatCount(fType, fIndex);
    seats.assign(SubCount, {});
    Equipment::InitDisplay(disID, fType, fIndex);
    ChangeState(EquipState::free, false, 0, ALL_SEATS);
}

Node* SeaEquipment::GetManAnchor(int subIndex) const { return IsShower() ? anchor.Get() : &*ctrls.at(subIndex); }

Vec2 SeaEquipment::GetDemandAnchorPos(int subIndex) const {
    // Except in a shower, ctrls holds the guests' anchors first and the bubbles' next, then a
    // tub's for the waiter. With two places, place 1 has entries 1, 3 and 5.
    return (IsShower() ? demandAnchor : ctrls.at(SubCount + subIndex))->Position();
}

Vec2 SeaEquipment::GetWaiterAnchor(int subIndex) const {
    return (furnitureType == FurnitureType::Sea_Tub ? ctrls.at(2 * SubCount + subIndex) : waiterAnchor)->Position();
}

void SeaEquipment::InitVisitor(int vID, AnimationCall, int subIndex) {
    // The skeleton is loaded again only when another visitor takes the place.
    if (std::exchange(seats.at(subIndex).curVisitor, vID) != vID) LoadVisitor(*skeleton_Man.at(subIndex), vID);
    ShowState(EquipState::waiting, subIndex);
}

void SeaEquipment::ChangeState(EquipState state, bool, float, int subIndex) {
    for (int seat = 0; seat < SubCount; ++seat)
        if (subIndex == ALL_SEATS || subIndex == seat) ShowState(state, seat);
}

void SeaEquipment::ShowState(EquipState state, int seat) {
    bool served = state == EquipState::inUse;
    // A guest who waits counts as working too; only a free place hides its skeleton.
    seats[seat].working = state != EquipState::free;
    if (seats[seat].working) ChangeAnimation(*skeleton_Man.at(seat), PoseAt(furnitureType, served));
    else skeleton_Man.at(seat)->node->SetActive(false);

    if (IsShower()) Shower(served);
    if (furnitureType == FurnitureType::Sea_Tub) skeleton_Equip.at(seat)->node->SetActive(served);
}

void SeaEquipment::ShowOthers(bool value) {
    Equipment::ShowOthers(value);
    for (int seat = 0; seat < SubCount; ++seat)
        if (seats[seat].working) skeleton_Man.at(seat)->node->SetActive(value);
}

// ---- the shower ----

void SeaEquipment::Shower(bool on) {
    // Repeating "on" must not restart a pour in progress. "Off" always goes through, which also
    // sets the dry look at the start.
    if (std::exchange(pouring, on) && on) return;
    if (!showerRotateFlag) {
        for (int ctrl : {DRY, RUNNING, SPRAY}) ctrls.at(ctrl)->SetActive(on != (ctrl == DRY));
        return;
    }

    sequence.Kill();
    // The sequence can be stopped in mid-swing, so the bucket, rope and water are put back by
    // hand.
    ctrls.at(BUCKET)->SetAngle(0);
    ctrls.at(ROPE)->SetAnchoredPosition(ctrls.at(ROPE_SLACK)->AnchoredPosition());
    ctrls.at(WATER)->SetActive(false);
    if (on) PourAgainAndAgain();
}

void SeaEquipment::PourAgainAndAgain() {
    Node* water = &*ctrls.at(WATER);
    Sequence pour;
    // Bucket and rope move together over the same time, so the rope seems to tip the bucket.
    auto swing = [&](float angle, BucketCtrl ropeAt, float seconds) {
        pour.Append(Tween::Rotate(&*ctrls.at(BUCKET), angle, seconds).Ease(Ease::Linear))
            .Join(Tween::AnchoredMove(&*ctrls.at(ROPE), ctrls.at(ropeAt)->AnchoredPosition(), seconds).Ease(Ease::Linear));
    };

    swing(BUCKET_ROTATE, ROPE_PULLED, TIP_SECONDS);
    // The water runs for the length of its clip. With a clip of 2 seconds, a round takes 0.4 + 2 +
    // 0.3 + 1 = 3.7 seconds.
    pour.AppendCall({water, [water] { water->SetActive(true); }})
        .AppendPause(water->Get<Animator>()->LengthOf(SHOWER_ANI_NAME))
        .AppendCall({water, [water] { water->SetActive(false); }});
    swing(0, ROPE_SLACK, RIGHT_SECONDS);
    // Each round ends upright with the rope slack, as it began, so it repeats without a jump until
    // Shower kills it.
    sequence = pour.AppendPause(REST_SECONDS).Loops(-1).SetModuleType(ModuleType::Hotel);
}

}  // namespace hotel
