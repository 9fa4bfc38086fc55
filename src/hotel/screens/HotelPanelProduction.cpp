// The production rooms on the hotel's screen.
#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/HotelCrossResources.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/building/rooms/PlantRoom.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/HotelLogicManager.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/HotelPanel.h"
#include "hotel/screens/production/HotelPlantManager.h"

namespace hotel {

void HotelPanel::OpenProduction() {
    if (!roomList_UG.empty()) return;
    On(Hotel_machineTapped, {this, &HotelPanel::EnterPlantMode});
    On(Hotel_PlantDoorCtrl,
       {this, [this](int room, bool open, bool play) { static_cast<PlantRoom&>(RoomOf(room)).DoorPlayAnimation(open, play); }});

    HotelPlantManager& plant = HotelPlantManager::Create();
    for (auto& data : HotelCrossResources::GetRoomDatas(false)) {
        auto* room = HotelDisplayManager::I().PopRoom<PlantRoom>(RoomType::plant, data->ID);
        roomList_UG.emplace_back(room);
        room->node->SetActive(true);
        room->node->SetParent(floors->floorLayout->node);
        room->node->SetScale(roomScale);

        auto record = HotelDataManager::I().GetRoomSaveData(data->ID, true);
        bool open = record->IsLivedIn();
        room->DoorPlayAnimation(open, false);
        room->Init(record);
        room->OnStart();
        int worker = HotelResources::I().GetRoomDisplayData(data->displayID)->plantNPC;
        if (open) HotelLogicManager::I().Notification(data->ID, RoomDisplay::PlantSetNPC, {worker, false});
    }
    floors->RefreshFloor();
    if (!roomList_UG.empty()) floors->SimpleFocusRoom(*roomList_UG.front()->node);
    plant.Ready();
}

void HotelPanel::EnterPlantMode(int room, PlantEquipType product) {
    ChangeMode(HotelMode::plant);
    floors->FocusRoom(*RoomOf(room).node, FloorView::Sheet::decoration);
    UIPanelManager::I().ShowPanel(HOTEL_PLANT_PANEL, room, product);
}

}  // namespace hotel
