#pragma once
#include "hotel/house/building/furniture/HostFurniture.h"

namespace hotel {

class Equipment;

// The place of a machine of the spa, the gym and their like, which shows its guests itself.
class EquipmentFurniture : public HostFurniture {
public:
    Bounds GetCtrlAreaBounds() override;
    Bounds GetBounds() override;
    Node* GetManAnchor(int subIndex) override;
    Vec2 GetEffectAnchorPos() override;
    Vec2 GetWaiterAnchor(int subIndex) override;
    Vec2 GetDemandAnchorPos(int subIndex) override;

    void ShowOthers(bool value) override;
    void SetVisitor(int vID, int subIndex) override;
    int CurVisitpr(int subIndex) override;
    void EquipDemand(int subIndex) override;
    void EquipReset(int subIndex) override;

    FIELDS(EquipmentFurniture)

protected:
    void Build(const FurnitureDisplayData& displayData) override;
    void ShowWork(const SeatWork& begun, bool newAction, int subIndex) override;
    void AnimationClear(int subIndex) override;
    bool EndsByTime() const override;

private:
    Equipment* PopEquipment(const FurnitureDisplayData& displayData) const;
    void AnimationCompleted(const std::string& name, int subIndex);

    Ref<Equipment> equipment;
    bool showOthers = true;  // a machine from the pool has to be told
};

}  // namespace hotel
