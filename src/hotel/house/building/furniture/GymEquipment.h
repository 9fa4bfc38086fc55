#pragma once
#include "engine/motion/Animator.h"
#include "hotel/house/building/furniture/SoloEquipment.h"

namespace hotel {

// A machine of the gym. Its guest trains happily until they want something, and wearily until they get it.
class GymEquipment : public SoloEquipment {
public:
    static constexpr int BIKE_SP_VID = 300005;  // brings a bicycle of their own
    GymEquipType equipType = GymEquipType::Bike;

    void ChangeState(EquipState state, bool newAction, float timeCold, int subIndex) override;
    void AnimationClear(int subIndex) override;
    void ShowOthers(bool value) override;

private:
    void SwitchCtrls();
    void PlayAnimation(bool full);
    void HoldDumbbell(Node& dumbbell, const char* bone);

    Optional<Animator> animator;
    EquipState curState = EquipState::free;
    FIELDS(GymEquipment, equipType, animator)
};

}  // namespace hotel
