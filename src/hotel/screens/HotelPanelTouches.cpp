// Fingers on the building.
#include "doors/Main.h"
#include "doors/TutorialPanel.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/house/building/effects/CoinOption.h"
#include "hotel/house/building/furniture/FurnitureCtrlReceiver.h"
#include "hotel/house/building/rooms/FurnitureHighLight.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/HotelPanel.h"

namespace hotel {

namespace {
template <class T>
T* Tagged(const Ref<Node>& touched, const char* tag) {
    return touched && touched->Tag() == tag ? touched->Get<T>() : nullptr;
}
CoinOption* CoinAt(const Ref<Node>& touched) { return Tagged<CoinOption>(touched, HotelCommon::TAG_COIN); }
FurnitureCtrlReceiver* MachineAt(const Ref<Node>& touched) {
    return Tagged<FurnitureCtrlReceiver>(touched, HotelCommon::TAG_FURNITURE_CTRL);
}
}  // namespace

void HotelPanel::OnPress(const TouchEvent& touch) {
    CoinOption* coin = CoinAt(touch.pressed);
    FurnitureCtrlReceiver* machine = MachineAt(touch.pressed);
    if (!coin &&
        !(machine && (machine->FurnitureType == FurnitureType::spaFunction || machine->FurnitureType == FurnitureType::gymFunction)))
        return;
    selecting = true;
    floors->SetScrolling(false);
    if (coin) coin->Select();
}

void HotelPanel::OnBeginDrag(const TouchEvent& touch) {
    if (!CoinAt(touch.pressed) && !MachineAt(touch.pressed)) EndSelecting();
}

void HotelPanel::OnDrag(const TouchEvent& touch) {
    ModuleManager::I().Notification(MSG_Main_StarDetail_hide);
    if (selecting) {
        if (CoinOption* coin = CoinAt(touch.under)) coin->Select();
    } else if (CurMode == HotelMode::display) {
        UIPanelManager::I().HidePanel(HOTEL_DISPLAY_PANEL);
    } else {
        ChangeMode(HotelMode::normal);
    }
}

void HotelPanel::OnClick(const TouchEvent& touch) {
    if (auto* highLight = Tagged<FurnitureHighLight>(touch.pressed, HotelCommon::TAG_FURNITURE)) FurnitureClick(*highLight);
    else if (CoinAt(touch.pressed)) EndSelecting();
}

void HotelPanel::EndSelecting() {
    selecting = false;
    if (!tutorialMode) floors->SetScrolling(true);
}

void HotelPanel::FurnitureClick(FurnitureHighLight& highLight) {
    if (CurMode == HotelMode::display) {
        AudioManager::PlayOnce(AudioCommon::hse_button);
        DecorateSlot(highLight.RoomID, highLight.FType, highLight.FuncIndex);
    } else {
        bool isTable = highLight.FType == FurnitureType::diningTable;
        if (isTable && TutorialManager::Now().ShowTutorial && !TutorialManager::Data().hotel_unlockFurniture) {
            tutMask = false;
            UIPanelManager::I().Notification(Tutorial_nextStep, {TutMode::hotel_unlockFurniture});
        }
        if (tutMask && !isTable) return;
        AudioManager::PlayOnce(AudioCommon::hse_button);
        UIPanelManager::I().ShowPanel(FURNITURE_OPEN_PANEL, highLight.RoomID, highLight.FType, highLight.FuncIndex);
    }
    highLight.AttentHide();
}

}  // namespace hotel
