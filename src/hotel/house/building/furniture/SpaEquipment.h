/*
 * Declares a spa machine with separate skeletons for guest and machine, which ChangeState keeps in
 * step.
 */
#pragma once
#include "engine/skeleton/Skeleton.h"
#include "hotel/house/building/furniture/Equipment.h"

namespace hotel {

// The massage table, the sauna and the hot tub.
class SpaEquipment : public Equipment {
public:
    SpaEquipType equipType = SpaEquipType::Massage;

    void InitVisitor(int vID, AnimationCall animationCompleted, int subIndex) override;
    void ChangeState(EquipState state, bool newAction, float timeCold, int subIndex) override;
    void AnimationClear(int subIndex) override;
    void ShowOthers(bool value) override;

private:
    // `newAction` and `timeCold` matter to the sauna alone; the other two loop their clip until
    // the state changes or the tracks are cleared.
    void PlayMachine(bool newAction, float timeCold);

    Ref<Skeleton> manSkeleton, equipSkeleton;
    FIELDS(SpaEquipment, equipType, manSkeleton, equipSkeleton)
};

}  // namespace hotel
