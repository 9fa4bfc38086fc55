/*
 * Turns a gym machine's state into what is seen: the guest's pose, the machine's animator and the
 * loose parts in ctrls. ChangeState records the state, sets the parts and then starts the pose,
 * full of energy for inUse and tired for the other working states. What each entry of ctrls means
 * depends on equipType.
 */
#include "hotel/house/building/furniture/GymEquipment.h"

#include "engine/skeleton/BoneFollower.h"
#include "hotel/records/HotelCommon.h"

namespace hotel {

namespace {
using namespace HotelCommon;

struct GymPoses {
    const char *aniFull, *aniTired;
};
constexpr GymPoses GYM_POSES[] = {  // by GymEquipType
    {VISITOR_ACTION_BIKE_FULL, VISITOR_ACTION_BIKE_TIRED},
    {VISITOR_ACTION_YOGA_FULL, VISITOR_ACTION_YOGA_TIRED},
    {VISITOR_ACTION_DUMBBELL_FULL, VISITOR_ACTION_DUMBBELL_TIRED},
    {VISITOR_ACTION_TREADMILL_FULL, VISITOR_ACTION_TREADMILL_TIRED},
    {VISITOR_ACTION_HOTWHEELS_FULL, VISITOR_ACTION_HOTWHEELS_TIRED}};
}  // namespace

COMPONENT(GymEquipment)

void GymEquipment::ChangeState(EquipState state, bool newAction, float timeCold, int subIndex) {
    Equipment::ChangeState(state, newAction, timeCold, subIndex);
    curState = state;
    SwitchCtrls();
    if (animator) animator->SetEnabled(working);
    if (working) PlayAnimation(state == EquipState::inUse);
    else skeleton->node->SetActive(false);
}

void GymEquipment::SwitchCtrls() {
    switch (equipType) {
        case GymEquipType::Bike: {
            bool ownBike = curVisitor == BIKE_SP_VID;
            // A free bike shows part 0 alone. An ordinary guest, with others shown, swaps it for
            // part 1; BIKE_SP_VID leaves part 0 on and part 1 off.
            ctrls.at(0)->SetActive(!working || !showOthers || ownBike);  // the pedals at rest
            ctrls.at(1)->SetActive(working && !ownBike);                 // and turning
            break;
        }
        case GymEquipType::Dumbbell: ctrls.at(2)->SetActive(working && showOthers); break;  // holds the two in the hands
        case GymEquipType::HotWheels:
            ctrls.at(0)->SetActive(curState == EquipState::waiting);  // smoke
            ctrls.at(1)->SetActive(curState == EquipState::inUse);    // flames
            break;
        default: break;
    }
}

void GymEquipment::PlayAnimation(bool full) {
    if (animator) animator->SetFloat(VISITOR_ANIM_PARAM_SPEED_GYM, full ? 2 : 1);
    // The enum's value is the row number, so a new type needs its row at the same position in
    // GYM_POSES.
    const GymPoses& poses = GYM_POSES[static_cast<size_t>(equipType)];
    ChangeAnimation(*skeleton, full ? poses.aniFull : poses.aniTired);
    if (equipType != GymEquipType::Dumbbell) return;
    HoldDumbbell(*ctrls.at(0), "yaling");
    HoldDumbbell(*ctrls.at(1), "yaling2");
}

void GymEquipment::HoldDumbbell(Node& dumbbell, const char* bone) {
    Vec2 position;
    float angle;
    // A skeleton without this bone hides the dumbbell instead of leaving it hanging where it last
    // was.
    bool hasHand = skeleton->BonePlace(bone, position, angle);
    dumbbell.SetActive(hasHand);
    if (hasHand) dumbbell.Get<BoneFollower>()->Follow(skeleton.Get(), bone);
}

// A cyclist stays in the saddle until the seat is reset.
void GymEquipment::AnimationClear(int subIndex) {
    // The bike skips the base's clearing, but its animator stops like the others'.
    if (equipType != GymEquipType::Bike) Equipment::AnimationClear(subIndex);
    if (animator) animator->SetEnabled(false);
}

void GymEquipment::ShowOthers(bool value) {
    SoloEquipment::ShowOthers(value);
    // A free machine needs no switch: the bike rests and the dumbbells are off whatever
    // `showOthers` says.
    if (working) SwitchCtrls();
}

}  // namespace hotel
