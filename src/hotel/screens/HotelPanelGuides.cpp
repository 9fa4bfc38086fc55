// The guides that point at something in the building.
#include "doors/Main.h"
#include "doors/TutorialPanel.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "framework/widgets/ButtonPro.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/house/building/lobby/BaseHall.h"
#include "hotel/house/building/rooms/FurnitureHighLight.h"
#include "hotel/house/building/rooms/Room.h"
#include "hotel/house/simulation/HotelLogicManager.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/screens/HotelPanel.h"

namespace hotel {

namespace {
constexpr int FIRST_ROOM = TutorialManager::FIRST_ROOM_ID;

void ShowStep(Args step) { UIPanelManager::I().ShowPanel(TUTORIAL_PANEL, std::move(step)); }
void NextStep(Args step) { UIPanelManager::I().Notification(Tutorial_nextStep, std::move(step)); }
// Hides the panel before showing it, so a guide already on screen is replaced by the new step,
// where NextStep sends a message instead.
void ShowStepAnew(Args step) {
    UIPanelManager::I().HidePanel(TUTORIAL_PANEL);
    ShowStep(std::move(step));
}
}  // namespace

void HotelPanel::HearGuides() {
    On(Hotel_Tutorial_End, {this, &HotelPanel::EndTutorial});
    On(Hotel_Tutorial_Publicity, {this, &HotelPanel::ShowPublicityTutorial});
    On(Hotel_Tutorial_Check, {this, [this] {
        // Before the building is complete the check is dropped, since InitCompletedBefore starts
        // WaitFrame itself.
        if (built) Run(node, WaitFrame());
    }});
    On(Hotel_Tutorial_Offline, {this, [this] { TakeOver(*baseHall->node, {baseHall, &BaseHall::ShowOfflineTutorial}); }});
    On(Hotel_Tutorial_Waiter, {this, [this] {
        ModuleManager::I().Notification(MSG_Main_hotelEventHideGuide, true);
        // Has to come before TakeOver: leaving service mode switches scrolling on, and TakeOver
        // then switches it off. The other way round the view could be scrolled during the guide.
        ChangeMode(HotelMode::normal);
        TakeOver(*baseHall->node, {baseHall, &BaseHall::ShowWaiterTutorial});
    }});

    Action<> pointAtCar{this, [this] {
        using enum BaseHall::TutRect;
        ShowStep({TutMode::hotel_serviceCar, baseHall->GetTutRect(serviceCarButton), baseHall->GetTutRect(serviceCar), roomScale});
    }};
    On(Hotel_Tutorial_ServiceCar, {this, [this, pointAtCar] { TakeOver(*baseHall->node, pointAtCar); }});

    Action<> pointAtDiary{this, [this] { HotelLogicManager::I().TutorialDiaryBubble(FIRST_ROOM, roomScale); }};
    // Counts on the first entry of the list being FIRST_ROOM, which the bubble is asked for. With
    // no room yet, at raises.
    On(Hotel_Tutorial_Diary, {this, [this, pointAtDiary] { TakeOver(*roomList_OG.at(0)->node, pointAtDiary); }});

    Action<> pointAtBed{this, [this] {
        NextStep({TutMode::hotel_display, RoomOf(FIRST_ROOM).GetTutorialHightLight(FurnitureType::bed)->node, roomScale});
    }};
    On(Hotel_Tutorial_Display, {this, [this, pointAtBed] {
        // The same hold as in TakeOver but without its empty step, as pointAtBed goes on with
        // NextStep.
        tutorialMode = true;
        floors->SetScrolling(false);
        floors->SimpleFocusRoom(*RoomOf(FIRST_ROOM).node, pointAtBed);
    }});
}

// Nothing can be touched while the view moves, and the step comes only once its target has stopped.
void HotelPanel::TakeOver(const Node& target, Action<> arrived, bool atOnce) {
    // Stays set until EndTutorial. Meanwhile UnlockRoom doesn't scroll to the room it adds, and
    // leaving plant mode doesn't switch scrolling on.
    tutorialMode = true;
    floors->SetScrolling(false);
    ShowStep({TutMode::none});
    floors->SimpleFocusRoom(target, std::move(arrived), atOnce);
}

void HotelPanel::EndTutorial() {
    tutorialMode = false;
    floors->SetScrolling(true);
    TutorialManager::Now().PauseVisitorTimmer = false;
    TutorialManager::Now().HotelDemandTutorial = false;
}

void HotelPanel::ShowPublicityTutorial() {
    // On a second visit UpdatePanel can get here while the building is still loading, so the lobby
    // may be missing.
    if (!baseHall || !TutorialManager::Now().ShowTutorial || !TutorialManager::FirstTime(&TutorialData::hotel_publicity_click)) return;
    floors->SetScrolling(false);

    // When the guide goes on, there is no empty step, the move is forced and the guest comes as
    // the next step. Otherwise an empty step covers the move and a new step is shown on arrival.
    bool goesOn = TutorialManager::Now().HotelVisitorTut;
    if (!goesOn) ShowStep({TutMode::none});
    Action<> pointAtGuest{this, [goesOn] {
        Visitor* guest = HotelLogicManager::I().PauseAllIdleVisitor();
        if (goesOn) NextStep({TutMode::hotel_publicity_click2, guest});
        else ShowStep({TutMode::hotel_publicity_click, guest});
    }};
    floors->SimpleFocusRoom(*baseHall->node, pointAtGuest, goesOn);
}

// ---- the first room: buy it, have it built at once, put a table in it ----

void HotelPanel::ShowFirstRoomTutorial() {
    if (!TutorialManager::FirstTime(&TutorialData::hotel_unlockRoom)) return;
    Room* room = FindRoom(FIRST_ROOM);
    if (!room || HotelDataManager::I().GetRoomSaveData(FIRST_ROOM, true)->CurRoomState != RoomState::lock) return;

    TutorialManager::OpenTutorial();
    ShowStep({TutMode::hotel_unlockRoom_Mask});
    tutMask = true;
    // At once and without a callback: the step that points at the button follows in this same
    // call, so the room must already be in place.
    TakeOver(*room->node, {}, true);
    room->GetUnlockBtn()->onClick.Add({this, &HotelPanel::ShowSkipTutorial});
    ShowStep({TutMode::hotel_unlockRoom, room->node, room->GetUnlockBtn()->node, roomScale});
}

void HotelPanel::ShowSkipTutorial() {
    auto record = HotelDataManager::I().GetRoomSaveData(FIRST_ROOM, true);
    if (record->CurRoomState != RoomState::action) return;  // the coins weren't enough
    Room& room = RoomOf(FIRST_ROOM);
    // Buying the room may have added a floor, and during a guide UnlockRoom leaves the view alone,
    // so it is set on the room again here.
    floors->SimpleFocusRoom(*room.node, {}, true);

    ButtonPro* skip = room.GetSkipBtn();
    ShowStepAnew({TutMode::hotel_unlockRoom2, room.node, skip->node, roomScale});

    // By the time this runs the guide may be over or the furniture step done, and then it shows
    // nothing. It is tied to the room and doesn't capture the panel, so the scale is copied in.
    HotelLogicManager::I().SetRoomFreeAction(FIRST_ROOM, {&room, [&room, scale = roomScale] {
        if (!TutorialManager::Now().ShowTutorial || TutorialManager::Data().hotel_unlockFurniture) return;
        ShowStepAnew({TutMode::hotel_unlockFurniture, room.node, room.GetTutorialHightLight(FurnitureType::diningTable)->node, scale});
    }});
}

}  // namespace hotel
