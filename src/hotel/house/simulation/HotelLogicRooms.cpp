/*
 * Makes a room's controller from its saved record, files it by room number, and passes the
 * screens' calls on to it. Most calls follow one path: GetRoomDisplay looks the controller up, and
 * a null answer ends the call quietly. Calls about a service take another path, through lists of
 * the rooms filed under its name. The guide at the end writes a guest into a room's record, shows
 * the figure and its demand, and waits for a tap on the demand's button.
 */
#include "doors/TutorialPanel.h"
#include "engine/touch/Button.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/HotelCacheManager.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/HotelLogicManager.h"
#include "hotel/house/simulation/RestoreGuests.h"
#include "hotel/house/simulation/demands/VisitorDemand.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/rooms/RoomDisplay.h"
#include "hotel/records/HotelSaveData.h"
#include "hotel/records/RoomSaveData.h"

// The controllers of the rooms: how they are made, and how the screens reach them.
namespace hotel {

// A second call for the same room changes nothing, so the controller and guests it already has
// stay. The steps depend on their order: the record is repaired before the cache and the
// controller see it, and the controller is filed before guests are put back into it.
void HotelLogicManager::AddRoomInfo(std::shared_ptr<RoomInfo> info) {
    auto record = HotelDataManager::I().GetRoomSaveData(info->ID, true);
    if (CheckRoomExist(record->ID)) return;
    // The empty map marks the first room. From the second room on, the mark may already have been
    // overwritten by filing the one before, so it is not read again.
    if (const TimeMark& mark = HotelDataManager::I().DemandSaveData->spawnMarkStr; RoomDisplayPair.empty() && !mark.empty())
        lastArrival = mark.Get();
    RepairStays(*record);
    HotelCacheManager::I().RoomStatusChanged(record, false);
    // The entry is written even when Make answers null. CheckRoomExist is then true for that room
    // while GetRoomDisplay still gives null, so callers need the null check and not just the
    // existence check. The info is moved away here and must not be used below.
    auto room = RoomDisplayPair[record->ID] = RoomDisplay::Make(record->RoomType, std::move(info));
    if (!room) return;
    HotelCacheManager::I().RefreshCoinRoomList(room->ID, false);
    RestoreGuests(*room);
    // This starts the effect only, without the task check that goes with a change to this state in
    // ChangeRoomState.
    if (record->CurRoomState == RoomState::action) room->RoomActionEffect();
}

// Null means either that the room was never filed or that it was filed without a controller. The
// map keeps ownership of what is returned.
RoomDisplay* HotelLogicManager::GetRoomDisplay(int room) const {
    auto* found = RoomDisplayPair.Get(room);
    return found ? found->get() : nullptr;
}

// The new state must already be in the record, because it is read from there and not passed in.
// States other than free and action change nothing here.
void HotelLogicManager::ChangeRoomState(const std::shared_ptr<RoomSaveData>& room) {
    RoomDisplay* display = GetRoomDisplay(room->ID);
    if (!display) return;
    if (room->CurRoomState == RoomState::free) {
        display->RoomFree();
    } else if (room->CurRoomState == RoomState::action) {
        display->RoomActionEffect();
        TaskManager::Check_RoomUnlock();
    }
}

void HotelLogicManager::ChangeEquipment(int room, FurnitureType type, int seat) {
    if (auto* display = GetRoomDisplay(room)) display->ChangeEquip(type, seat);
}

void HotelLogicManager::FocusRoom(int room, int seat, bool value) {
    if (auto* display = GetRoomDisplay(room)) display->FocusThisRoom(value, seat);
}

void HotelLogicManager::HideDemand(int room, bool value, int seat) {
    if (auto* display = GetRoomDisplay(room)) display->HideDemand(value, seat);
}

void HotelLogicManager::InvokeVisitorDemand(const std::shared_ptr<RoomSaveData>& room, const std::shared_ptr<DemandCommand>& demand,
                                            Node* optionRect) {
    if (auto* display = GetRoomDisplay(room->ID)) display->InvokeAction(room, demand, optionRect, true);
}

void HotelLogicManager::ShowOthers(int room, bool value) {
    if (auto* display = GetRoomDisplay(room)) display->ShowOthers(value);
}

void HotelLogicManager::ChangeFurnitureStatus(int room) {
    if (auto* display = GetRoomDisplay(room)) display->RefreshDemandMark_Furniture(true);
}

void HotelLogicManager::Notification(int room, int id, const Args& args) {
    if (auto* display = GetRoomDisplay(room)) display->Invoke(id, args);
}

void HotelLogicManager::SetRoomFreeAction(int room, Action<> action) {
    if (auto* display = GetRoomDisplay(room)) display->SetRoomFreeCallBack(std::move(action));
}

// ---- who waits for which service ----

void HotelLogicManager::ChangeServicesCount(const std::string& service) {
    // Looking up a service that no room is filed under creates an empty list, so the loop simply
    // does not run.
    for (auto& room : roomDisplayWithServicePair[service]) room->RefreshDemandMark_ServicesCount(true);
}

void HotelLogicManager::AddRoomDisplayWithService(const std::string& service, RoomDisplay* room) {
    AddOnce(roomDisplayWithServicePair[service], room);
}

void HotelLogicManager::RemoveRoomDisplayWithService(const std::string& service, RoomDisplay* room) {
    // Removes every entry equal to this room, and does nothing if there is none.
    std::erase(roomDisplayWithServicePair[service], room);
}

// ---- the production room ----

void HotelLogicManager::FurnitureWorkState(int room, PlantEquipType kind, bool working) {
    // The values travel as a plain argument list, so their order here has to match what the room
    // reads for this id.
    Notification(room, RoomDisplay::PlantFurnitureWorkState, {kind, working});
}

void HotelLogicManager::FurnitureBurstStar(int room, PlantEquipType kind, int count, bool star) {
    Notification(room, RoomDisplay::PlantBurstStar, {kind, count, star});
}

void HotelLogicManager::PlantWorkSate(int room, bool working) { Notification(room, RoomDisplay::PlantWorkState_All, {working}); }

// Null has three causes: no controller, no entry for that kind, or an entry whose furniture is not
// set.
Furniture* HotelLogicManager::GetFurnitureByPlantType(int room, PlantEquipType kind) const {
    RoomDisplay* display = GetRoomDisplay(room);
    auto* machine = display ? display->roomInfo->plantFurnPair.Get(kind) : nullptr;
    return machine ? machine->Get() : nullptr;
}

// ---- guides ----

void HotelLogicManager::SetTutorialRoomVisitor(int room) {
    // The same fixed guest is used for the unlock, the record, the figure and the demand, so all
    // four agree.
    constexpr int GUEST = TutorialManager::HOTEL_VISITOR_TUT;
    RoomDisplay* display = GetRoomDisplay(room);
    if (!display) return;
    auto& data = HotelDataManager::I();
    TutorialManager::Now().HotelDemandTutorial = true;
    data.VisitorUnlock(GUEST);

    // The record is filled before the figure and the demand are shown. The count starts one below
    // VISITOR_SERVICE_COUNT: were that 3, the guest would begin at 2.
    RoomSaveData& record = *display->curRoomSaveData;
    record.CurVisitor = GUEST;
    record.ServiceCount = HotelCommon::VISITOR_SERVICE_COUNT - 1;
    record.tutorialMark = true;
    record.SetDemandMark();
    Visitor* guest = HotelDisplayManager::I().PopVisitor(GUEST, false, false);
    display->SetTutorialVisitor(guest);
    auto service = HotelResources::I().GetServiceData(HotelCommon::SERVICE_DEFAULT_UNLOCK_A.front());
    display->ShowDemand(std::make_shared<DemandCommand>(DemandCommand{room, NO_SEAT, GUEST, service}), NO_SEAT, false);

    // The button and icon are asked for only after ShowDemand, as they belong to the demand shown
    // there. The button is kept so that the tap handler can take itself off again.
    auto [button, icon] = display->GetVisitorDemand()->GetDemandBtn();
    tutorialButton = button;
    button->onClick.AddOnce({this, &HotelLogicManager::OnTutorialDemandClick});
    auto& panels = UIPanelManager::I();
    // Hidden first, so that the panel is opened anew with this guest and icon even if it was
    // already showing.
    panels.HidePanel(TUTORIAL_PANEL);
    panels.ShowPanel(TUTORIAL_PANEL, {TutMode::hotel_demand, guest->node, icon, panels.hotelScale});

    data.DemandSaveData.Change().SetDTMark();
    // The cache is told last, when the record already holds the guest.
    HotelCacheManager::I().RoomStatusChanged(display->curRoomSaveData, false);
    TutorialManager::Now().PauseVisitorTimmer = false;
}

// The handler leaves the button at the first tap, so later taps on the same button do not push the
// guide on again.
void HotelLogicManager::OnTutorialDemandClick() {
    tutorialButton->onClick.Remove({this, &HotelLogicManager::OnTutorialDemandClick});
    TutorialNextStep();
}

void HotelLogicManager::TutorialNextStep() { UIPanelManager::I().Notification(Tutorial_nextStep, {TutMode::hotel_demand}); }

void HotelLogicManager::TutorialDiaryBubble(int room, float roomScale) {
    if (auto* display = GetRoomDisplay(room)) display->TutorialDiaryBubble(roomScale);
}

}  // namespace hotel
