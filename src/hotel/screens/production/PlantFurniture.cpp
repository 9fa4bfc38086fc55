#include "hotel/screens/production/PlantFurniture.h"

#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/records/ModuleCommand.h"
#include "hotel/screens/production/HotelPlantManager.h"
#include "hotel/screens/production/PlantMachine.h"

namespace hotel {

COMPONENT(PlantFurniture)

void PlantFurniture::Build(const FurnitureDisplayData& displayData) {
    if (!machine) machine = HotelDisplayManager::I().PopPlantMachine();
    EquipType = displayData.equipType;
    machine->node->SetParent(node);
    machine->node->SetActive(true);
    machine->InitDisplay(HotelPlantManager::I().GetRoomIDByPlantType(HotelCommon::ToPlantType(EquipType)), FuncIndex, displayData);
    machine->GetUIShinies();  // puts them on its pictures, where PlayShiny finds them
}

void PlantFurniture::HideDisplay() {
    if (!machine) return Furniture::HideDisplay();
    show = false;
    machine->Lock(true);
    machine->Work(false);
    machine->node->SetAsLast();  // its button lies over the room's touch area
}

void PlantFurniture::Invoke(int id, const Args& args) {
    if (id == ModuleCommand::Furniture_Plant_WorkState) machine->Work(args.Get<bool>(0));
}

Node* PlantFurniture::GetPlantMachineTutBtn() { return machine->GetTutBtn(); }
Bounds PlantFurniture::GetCtrlAreaBounds() { return machine->GetCtrlAreaBounds(); }

}  // namespace hotel
