#pragma once
#include "engine/motion/Tween.h"
#include "hotel/house/building/furniture/SoloEquipment.h"

namespace hotel {

// A stage of the ballroom. Its guest dances on it until they want something, and then flags beside it.
class DanceryEquipment : public SoloEquipment {
public:
    DanceryEquipType equipType = DanceryEquipType::Lamp;

    void ChangeState(EquipState state, bool newAction, float timeCold, int subIndex) override;

private:
    void ClimbPole();
    void ShowPole(bool behindDancer);

    Tween sequence;

    FIELDS(DanceryEquipment, equipType)
};

}  // namespace hotel
