// What the hotel's screen does on each message, and its modes.
#include "doors/Main.h"
#include "doors/TutorialPanel.h"
#include "engine/touch/Input.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "hotel/economy/HotelCrossResources.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/ServicePurchaseManager.h"
#include "hotel/house/building/lobby/BaseHall.h"
#include "hotel/house/building/lobby/HotelScene.h"
#include "hotel/house/building/lobby/Roof.h"
#include "hotel/house/building/rooms/Room.h"
#include "hotel/house/simulation/HotelCacheManager.h"
#include "hotel/house/simulation/HotelLogicManager.h"
#include "hotel/house/simulation/UIManager.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/HotelPanel.h"
#include "platform/language/I18n.h"

namespace hotel {

// These are bound before any floor exists. What goes straight to the lobby or the roof is bound in
// HearBuilding.
void HotelPanel::OnAwake() {
    On(Hotel_decorateSlot, {this, &HotelPanel::DecorateSlot});
    On(Hotel_decorateSlotClosed, {this, [this] {
        floors->SetScrolling(true);
        SetFocusedRoom(nullptr);
    }});
    On(Hotel_unlockRoom, {this, &HotelPanel::UnlockRoom});
    On(Hotel_furnitureChanged, {this, &HotelPanel::FurnitureChanged});
    On(Hotel_focusFurniture, {this, [this](FurnitureType type, int index) {
        // Only the room that DecorateSlot or ServeSeat made the focused one can answer; without
        // one the message is dropped.
        if (focusedRoom) focusedRoom->FurnitureFocus(type, index);
    }});
    On(Hotel_highlightFurniture, {this, [this](int room, FurnitureType type, int seat) { RoomOf(room).HighLightAttent(type, seat); }});

    On(Hotel_serviceMode, {this, &HotelPanel::EnterServiceMode});
    On(Hotel_serveSeat, {this, &HotelPanel::ServeSeat});
    On(Hotel_clearServiceFocus, {this, &HotelPanel::ClearServiceFocus});
    On(Hotel_displayMode, {this, [this] { ChangeMode(HotelMode::display); }});
    On(Hotel_normalMode, {this, [this](bool hard) { ChangeMode(HotelMode::normal, hard); }});
    On(Hotel_leaveDisplayMode, {this, [this] { LeaveMode(HotelMode::display); }});
    On(Hotel_leaveServiceMode, {this, [this] { LeaveMode(HotelMode::service); }});
    On(Hotel_leavePlantMode, {this, [this] { LeaveMode(HotelMode::plant); }});
    On(Hotel_fakeHide, {this, [this] {
        // The panel isn't hidden, only made invisible, so it keeps ticking. UpdatePanel sets the
        // opacity back to 1.
        node->SetOpacity(0);
        ChangeMode(HotelMode::normal);
    }});

    On(Hotel_scrolling, {floors, &FloorView::SetScrolling});
    On(Hotel_moveTo, {this, &HotelPanel::MoveTo});
    On(Hotel_backgroundColor, {bgImg, &Image::SetColor});
    On(Hotel_initCompleted, {this, &HotelPanel::InitCompleted});
    HearGuides();
}

// Once there is a lobby and a roof to pass them on to; before that they do nothing.
void HotelPanel::HearBuilding() {
    On(Hotel_refreshStarLV, {this, [this] {
        roof->UpdateStarLv();
        baseHall->UpdateStarLv();
    }});
    On(Hotel_refreshCashier, {baseHall, &BaseHall::RefreshCashier});
    On(Hotel_checkGarden, {baseHall, &BaseHall::CheckGardenShow});
    On(Hotel_gardenEntrance, {this, [this] { return baseHall->GetTutRect(BaseHall::TutRect::garden); }});
    On(Hotel_openLobbyDoor, {baseHall, &BaseHall::OpenDoor});
    On(Hotel_eventPays, {baseHall, &BaseHall::BurstEventPay});
    // This and the next two dereference the command, so the sender must not pass null.
    On(Hotel_lobbyWaiter, {this, [this](std::shared_ptr<BaseHallWaiterCommand> command) { baseHall->Invoke(*command); }});
    On(Hotel_lobbyVisitor, {this, [this](std::shared_ptr<BaseHallVisitorCommand> command) { baseHall->Invoke(*command); }});
    On(Hotel_lobbyEventAvatar, {this, [this](std::shared_ptr<EventAvatarCommand> command) { baseHall->Invoke(*command); }});
    On(Hotel_roofEventAvatar, {roof, &Roof::EventCommand});
    On(Hotel_keepSwimmerInside, {this, [this](Args swimmer) {
        // The scene exists only in the sea theme; elsewhere the message does nothing.
        if (hotelScene) hotelScene->SeaRiderEnter(swimmer);
    }});
    On(Hotel_visitorTapped, {this, &HotelPanel::VisitorTapped});
    On(Hotel_visitorAppeared, {this, &HotelPanel::VisitorAppeared});
    On(Hotel_visitorDetailClosed, {this, [this](Visitor* visitor) { SendOn(visitor, BaseHallVisitorType::close_detail_go_on); }});
}

// ---- modes ----

void HotelPanel::ChangeMode(HotelMode mode, bool hard) {
    if (mode == CurMode) return;
    TheInput().WindowsChange();
    UIPanelManager& panels = UIPanelManager::I();
    panels.Notification(Tutorial_nextStep, {TutMode::hotel_task});
    auto showRooms = [this](HotelMode as) {
        for (auto& room : roomList_OG) {
            room->ChangeMode(as);
            HotelLogicManager::I().ShowOthers(room->ID, as != HotelMode::display);
        }
    };

    // CurMode has its new value before the old mode's panel is hidden. If hiding it causes a leave
    // message for the old mode, LeaveMode finds another mode and does nothing.
    switch (std::exchange(CurMode, mode)) {
        case HotelMode::display:
            panels.HidePanel(HOTEL_DISPLAY_PANEL);
            showRooms(HotelMode::normal);
            break;
        case HotelMode::plant:
            panels.HidePanel(HOTEL_PLANT_PANEL);
            // While a guide holds the view, scrolling stays off.
            if (!tutorialMode) floors->SetScrolling(true);
            break;
        case HotelMode::service:
            panels.HidePanel(HOTEL_SERVICE_PANEL);
            floors->SetScrolling(true);
            // ServeSeat puts a single room into service mode. Resetting them all saves remembering
            // which.
            for (auto& room : roomList_OG) room->ChangeMode(HotelMode::normal);
            SetFocusedRoom(nullptr);
            ClearServiceFocus();
            break;
        case HotelMode::normal: break;
    }
    // Comes after the old mode is left, since leaving service mode sets the rooms to normal and
    // would undo this.
    if (mode == HotelMode::display) showRooms(mode);
    ModuleManager::I().Notification(MSG_Main_mode_change, CurMode, hard);
}

// Ends only the named mode, so a late message from one mode can't close another that has taken its
// place.
void HotelPanel::LeaveMode(HotelMode mode) {
    if (CurMode == mode) ChangeMode(HotelMode::normal);
}

void HotelPanel::SetFocusedRoom(Room* room) {
    // The old room is unfocused even when it is the same as the new one, which is why ServeSeat
    // compares them first. Null just clears the focus.
    if (focusedRoom) focusedRoom->UnFocus();
    focusedRoom = room;
}

// ---- rooms ----

void HotelPanel::DecorateSlot(int room, FurnitureType type, int index) {
    // EndTutorial switches scrolling on, which would release the view from above the sheet, so it
    // has to come before FocusRoom.
    if (tutorialMode) EndTutorial();
    SetFocusedRoom(&RoomOf(room));
    focusedRoom->FurnitureFocus(type, index);
    floors->FocusRoom(*focusedRoom->node, FloorView::Sheet::decoration);
    UIPanelManager::I().ShowPanel(HOTEL_DISPLAY_PANEL, room, type, index);
}

void HotelPanel::UnlockRoom(int room, std::shared_ptr<RoomSaveData> record) {
    AudioManager::PlayOnce(HotelResources::I().GetAudioClip(AudioCommon::hse_flooropen), AudioType::hotel);
    // The record is changed first, so that the room, the cache and the logic are told with the new
    // state in place, and RoomCanUp sees the room as bought.
    record->CurRoomState = RoomState::action;
    record->SetUnlockMark();
    record->unlockTimeCold = HotelCrossResources::GetRoomData(room)->unlockTimeCold;
    RoomOf(room).ChangeDisplayWithState();
    HotelCacheManager::I().RoomStatusChanged(record);
    HotelLogicManager::I().ChangeRoomState(record);
    // With three rooms shown, buying the third makes a fourth appear. If the last one shown is
    // still locked, nothing is added. A plant room leads to no new floor.
    if (record->RoomType == RoomType::plant || !RoomCanUp()) return;

    SpawnRoom(false);
    floors->RefreshFloor();
    // A guide keeps its view on its own target. Otherwise the view goes to the last room, which is
    // the new one unless all were already shown.
    if (!tutorialMode) {
        floors->SetScrolling(true);
        floors->SimpleFocusRoom(*roomList_OG.back()->node);
    }
    if (hotelScene) hotelScene->FloorsChanged(roomList_OG);
}

// Changes nothing in the record: the sender has done that, and here the room, the cache and the
// logic are told.
void HotelPanel::FurnitureChanged(std::shared_ptr<RoomSaveData> record) {
    RoomOf(record->ID).ChangeDisplayWithState();
    HotelCacheManager::I().RoomStatusChanged(record);
    HotelLogicManager::I().ChangeFurnitureStatus(record->ID);
}

void HotelPanel::MoveTo(int target) {
    // Other targets are room IDs. A special target whose piece doesn't exist falls through to
    // FindRoom: -2 without a roof finds no room of that ID, and the view stays where it is.
    constexpr int LOBBY = -1, ROOF = -2, SEA_EVENT = -3;
    Node* to = nullptr;
    if (target == LOBBY && baseHall) to = baseHall->node;
    else if (target == ROOF && roof) to = roof->node;
    else if (target == SEA_EVENT && hotelScene) to = hotelScene->GetRectByKey("");
    else if (Room* room = FindRoom(target)) to = room->node;
    if (to) floors->SimpleFocusRoom(*to);
}

// ---- serving ----

void HotelPanel::EnterServiceMode(std::shared_ptr<DemandCommand> demand) {
    UIPanelManager& panels = UIPanelManager::I();
    // Without a demand the sheet opens on cooking and no room or seat gets the focus.
    if (!demand) {
        panels.ShowPanel(HOTEL_SERVICE_PANEL, ServiceType::cook);
        return ChangeMode(HotelMode::service);
    }
    if (focusedRoom) focusedRoom->UnFocus();
    // Must run before the two fields below are overwritten, as they tell it which room and seat to
    // release.
    ClearServiceFocus();
    floors->FocusRoom(*RoomOf(demand->roomID).node, FloorView::Sheet::service);

    auto record = HotelDataManager::I().GetRoomSaveData(demand->roomID, false);
    lastRoomIndex_service = demand->roomID;
    // In a room type for several visitors the focus is on one seat; in others NO_SEAT stands for
    // the whole room.
    lastRoomSeatIndex_service = HotelCommon::MultiVisitor(record->RoomType) ? demand->seatIndex : NO_SEAT;
    HotelLogicManager& logic = HotelLogicManager::I();
    logic.FocusRoom(lastRoomIndex_service, lastRoomSeatIndex_service, true);
    // The flag is true for every room but the one asked for: with a demand in room 3, rooms 1 and
    // 2 get true and room 3 gets false. ClearServiceFocus passes false to all.
    for (auto& room : roomList_OG) logic.HideDemand(room->ID, room->ID != demand->roomID, demand->seatIndex);

    panels.ShowPanel(HOTEL_SERVICE_PANEL, demand->data->type);
    panels.Notification(Service_update_roomData, record, demand);
    // When service mode is already on, this returns at once. Going from one guest to another
    // therefore skips the leaving steps, which would clear the focus just set.
    ChangeMode(HotelMode::service);
}

// Points at the guest of one seat, without the sheet of services.
void HotelPanel::ServeSeat(int roomID, int seat) {
    ClearServiceFocus();
    UIPanelManager::I().Notification(Service_fakeHide);
    UIPanelManager::I().HidePanel(HOTEL_SERVICE_PANEL);
    // Comes after the sheet is hidden: should that send the leave message, the mode falls back to
    // normal and is set to service again here.
    ChangeMode(HotelMode::service);
    Room& room = RoomOf(roomID);
    room.ChangeMode(HotelMode::service);
    if (focusedRoom != &room) SetFocusedRoom(&room);
    floors->SimpleFocusRoom(*room.node);
    // Kept even if the seat turns out empty or the service has run out, so that ClearServiceFocus
    // later resets the rooms.
    lastRoomIndex_service = roomID;
    lastRoomSeatIndex_service = seat;

    auto guest = HotelDataManager::I().GetRoomSaveData(roomID, false)->GetRSSDBySeat(seat);
    // An empty seat still gets the move to its room, but no focus and no tip.
    if (!guest) return;
    if (ServicePurchaseManager::I().GetServiceCount(guest->CurDemand) < 1) UIManager::I().ShowTips(I18n::GetText("Fac_text_nomore"));
    else HotelLogicManager::I().FocusRoom(roomID, seat, true);
}

void HotelPanel::ClearServiceFocus() {
    // A negative index means that nothing has the focus, so callers needn't check first and a
    // second call does nothing.
    if (lastRoomIndex_service < 0) return;
    HotelLogicManager& logic = HotelLogicManager::I();
    logic.FocusRoom(lastRoomIndex_service, lastRoomSeatIndex_service, false);
    for (auto& room : roomList_OG) logic.HideDemand(room->ID, false, NO_SEAT);
    lastRoomIndex_service = lastRoomSeatIndex_service = -1;
}

// ---- guests in the lobby ----

void HotelPanel::VisitorTapped(Visitor* visitor) {
    UIManager::I().PasserByWon();
    // With a free room the guest is sent in at once. In a full house the player gets a tip and the
    // guest goes back to idling.
    if (HotelCacheManager::I().HaveFreeRoom()) return HotelLogicManager::I().SpawnVisitorEnter(visitor, 0, BaseHallVisitorType::enter);
    UIManager::I().ShowTips(I18n::GetText("Hotel_text_fullhouse"));
    SendOn(visitor, BaseHallVisitorType::pause_to_idle);
}

// A guest who is new to the player stands still while their pop-up is open.
void HotelPanel::VisitorAppeared(Visitor* visitor) {
    HotelLogicManager& logic = HotelLogicManager::I();
    if (!logic.UnlockNewVisitor(visitor)) return;
    // The type has to be read before SendOn overwrites it with pause. A guest who was waiting will
    // go on waiting afterwards; one with any other type will enter.
    if (auto* command = logic.VisitorCommandPair.Get(visitor))
        (*command)->goOn = (*command)->type == BaseHallVisitorType::wait ? BaseHallVisitorGoOn::wait : BaseHallVisitorGoOn::enter;
    SendOn(visitor, BaseHallVisitorType::pause);
}

void HotelPanel::SendOn(Visitor* visitor, BaseHallVisitorType type) {
    auto* found = HotelLogicManager::I().VisitorCommandPair.Get(visitor);
    // A guest without a command is skipped, so a late message about one who has left the table of
    // commands does nothing.
    if (!found) return;
    // A copy of the shared pointer keeps the command alive through Invoke, even if its entry is
    // removed meanwhile.
    std::shared_ptr<BaseHallVisitorCommand> command = *found;
    command->type = type;
    command->reset = false;  // it goes on from where it stands
    baseHall->Invoke(*command);
}

}  // namespace hotel
