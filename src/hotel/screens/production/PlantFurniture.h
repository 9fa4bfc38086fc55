#pragma once
#include "hotel/house/building/furniture/Furniture.h"

namespace hotel {

class PlantMachine;

// The place of a production machine. One that isn't built yet stands there as a shadow.
class PlantFurniture : public Furniture {
public:
    void HideDisplay() override;
    void Invoke(int id, const Args& args) override;
    Node* GetPlantMachineTutBtn() override;
    Bounds GetCtrlAreaBounds() override;

    FIELDS(PlantFurniture)

protected:
    void Build(const FurnitureDisplayData& displayData) override;
    float ShineDelay() const override { return 0.6f; }

private:
    Ref<PlantMachine> machine;  // none in a place that the room doesn't use
};

}  // namespace hotel
