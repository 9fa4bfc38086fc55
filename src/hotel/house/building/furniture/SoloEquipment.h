#pragma once
#include "engine/skeleton/Skeleton.h"
#include "hotel/house/building/furniture/Equipment.h"

namespace hotel {

// A machine for one guest, who begins to use it on arrival.
class SoloEquipment : public Equipment {
public:
    void InitVisitor(int vID, AnimationCall animationCompleted, int subIndex) override;
    void ShowOthers(bool value) override;

protected:
    Ref<Skeleton> skeleton;  // the guest
    int curVisitor = 0;

public:
    FIELDS(SoloEquipment, skeleton)
};

}  // namespace hotel
