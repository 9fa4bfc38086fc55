#pragma once
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/furniture/SeatWork.h"

namespace hotel {

class Equipment;

// The place of a machine. It borrows the machine from the pools, and times the service on each of its seats; a service
// goes on when the machine is exchanged.
class EquipmentFurniture : public Furniture {
public:
    Bounds GetCtrlAreaBounds() override;
    Bounds GetBounds() override;
    Node* GetManAnchor(int subIndex) override;
    Vec2 GetEffectAnchorPos() override;
    Vec2 GetWaiterAnchor(int subIndex) override;
    Vec2 GetDemandAnchorPos(int subIndex) override;

    void PlayAnimation(Action<> action, float duration, bool newAction, int type, bool force, int subIndex) override;
    void WaitTimmer(Action<> action, float duration, int subIndex) override;
    void StopAction(int subIndex) override;
    void ShowOthers(bool value) override;
    void SetVisitor(int vID, int subIndex) override;
    int CurVisitpr(int subIndex) override;
    void EquipDemand(int subIndex) override;
    void EquipReset(int subIndex) override;
    void OnUpdate() override;

    FIELDS(EquipmentFurniture)

protected:
    void Build(const FurnitureDisplayData& displayData) override;

private:
    Equipment* PopEquipment(const FurnitureDisplayData& displayData) const;
    void AnimationCompleted(const std::string& name, int subIndex);
    void EndWork(int subIndex);

    Ref<Equipment> equipment;
    std::vector<SeatWork> work;
    bool showOthers = true;  // a machine from the pool has to be told
};

}  // namespace hotel
