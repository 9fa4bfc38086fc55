/*
 * Works out what is owed from two marks in the save: one in the key store for cleared rooms, one
 * in the user's data for the service car. The rooms' mark is looked at first and the car's only
 * when that one is absent, so whoever is owed both gets the car's on a later call. The rooms' mark
 * stays until SettleOwedRooms deletes it.
 */
#include "hotel/house/simulation/Compensation.h"

#include "doors/Skin.h"
#include "engine/base/Session.h"
#include "engine/store/Store.h"
#include "framework/base/FileUtils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "framework/player/UserManager.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/ServicePurchaseManager.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/records/HotelTables.h"
#include "hotel/records/RoomSaveData.h"
#include "store/core/StoreManager.h"

namespace hotel {

namespace {

// Row n-1 is for n rooms that weren't locked, and the last row serves all higher counts: with five
// rows, seven rooms show rows[4]. With no such room, or an empty table, nothing is owed and the
// mark goes at once.
void CompensateRooms() {
    auto rooms = FileUtils::ReadOrNew<std::vector<RoomSaveData>>(HotelCommon::RoomSaveDataPath_old);
    auto unlocked = std::ranges::count_if(rooms, [](auto& room) { return room.CurRoomState != RoomState::lock; });
    const auto& rows = HotelResources::I().GetCompensateDatas();
    if (auto row = std::min(unlocked, std::ssize(rows)); row > 0) UIPanelManager::I().ShowPanel(COMPENSATE_PANEL, rows[row - 1]);
    else SettleOwedRooms();
}

void CompensateServiceCar() {
    auto* row = HotelResources::I().GetCompensateCarDatas().Get(PropertyManager::UserStarLv());
    if (!row) return;
    auto& stock = ServicePurchaseManager::I();
    for (const CompensateInfo& item : (*row)->items) stock.ServiceModified(true, item.itemID, false, item.value);
    UIPanelManager::I().ShowPanel(COMPENSATE_CAR_PANEL);
}

}  // namespace

void SettleOwedRooms() { Session::Get<Store>().Delete(TutorialManager::Compensate_Mark); }

void GrantCompensations() {
    if (Session::Get<Store>().Has(TutorialManager::Compensate_Mark)) {
        CompensateRooms();
    } else if (std::exchange(UserManager::Change().CompensateCar, false)) {
        // The flag was cleared by the test itself, so another call can't add the goods twice.
        CompensateServiceCar();
    }
    store::StoreManager::PassCompensate();
    HotelPropertyManager::I().RepairStarValue();
    if (UserManager::UserData().CompensateSkin) ModuleManager::I().Notification(MSG_Skin_Compensate);
}

}  // namespace hotel
