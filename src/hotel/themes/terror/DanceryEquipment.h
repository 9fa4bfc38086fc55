#pragma once
#include "engine/motion/Tween.h"
#include "engine/skeleton/Skeleton.h"
#include "hotel/house/building/furniture/Equipment.h"

namespace hotel {

// A stage of the ballroom. Its guest dances on it until they want something, and then flags beside it.
class DanceryEquipment : public Equipment {
public:
    DanceryEquipType equipType = DanceryEquipType::Lamp;

    void InitVisitor(int vID, AnimationCall animationCompleted, int subIndex) override;
    void ChangeState(EquipState state, bool newAction, float timeCold, int subIndex) override;
    void ShowOthers(bool value) override;

private:
    void ClimbPole();
    void ShowPole(bool behindDancer);

    Ref<Skeleton> skeleton;
    int curVisitor = 0;
    Tween sequence;

    FIELDS(DanceryEquipment, equipType, skeleton)
};

}  // namespace hotel
