#pragma once
#include "engine/motion/Animator.h"
#include "engine/skeleton/Skeleton.h"
#include "hotel/house/building/furniture/Equipment.h"

namespace hotel {

// A machine of the gym. Its guest trains happily until they want something, and wearily until they get it.
class GymEquipment : public Equipment {
public:
    static constexpr int BIKE_SP_VID = 300005;  // brings a bicycle of their own
    GymEquipType equipType = GymEquipType::Bike;

    void InitVisitor(int vID, AnimationCall animationCompleted, int subIndex) override;
    void ChangeState(EquipState state, bool newAction, float timeCold, int subIndex) override;
    void AnimationClear(int subIndex) override;
    void ShowOthers(bool value) override;

private:
    void SwitchCtrls();
    void PlayAnimation(bool full);
    void HoldDumbbell(Node& dumbbell, const char* bone);

    Optional<Animator> animator;
    Ref<Skeleton> skeleton;
    int curVisitor = 0;
    EquipState curState = EquipState::free;
    FIELDS(GymEquipment, equipType, animator, skeleton)
};

}  // namespace hotel
