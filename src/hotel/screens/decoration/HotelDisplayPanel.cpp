#include "hotel/screens/decoration/HotelDisplayPanel.h"

#include "doors/TutorialPanel.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelManagers.h"
#include "hotel/records/HotelPanels.h"
#include "store/core/StoreGiftPopManager.h"

namespace hotel {

COMPONENT(HotelDisplayPanel)

constexpr const char* GUIDED_PIECE = TutorialManager::TUT_FURNITURE_ID;

void HotelDisplayPanel::OnAwake() { On(HotelDisplay_RefreshDiamond, {this, &HotelDisplayPanel::RefreshDiamond}); }

void HotelDisplayPanel::OnStart() {
    diamondBtn->onClick.Add({this, [this] {
        Close();
        UIPanelManager::I().ShowStorePanel(StoreType::Diamond, true, false);
    }});
}

void HotelDisplayPanel::Show(const Args& args) {
    slot = std::apply(&FurnitureSlot::At, HOTEL_DISPLAY_PANEL.Read(args));
    SheetPanel::Show(args);
}

void HotelDisplayPanel::UpdatePanel() {
    SheetPanel::UpdatePanel();
    RefreshDiamond();
    OnUpdate();
    view->ScrollActive(true);
    view->Init(slot);
    tutFlag = !TutorialManager::Data().hotel_display2;
    if (auto* option = tutFlag ? view->GetOption(GUIDED_PIECE) : nullptr) option->node->SetSiblingIndex(1);
}

// The hub's counters are away in decoration mode, and guests go on paying.
void HotelDisplayPanel::OnUpdate() { coinText->SetText(PropertyManager::ShownProfit().ToString()); }

void HotelDisplayPanel::RefreshDiamond() { diamondText->SetText("<sprite=0>" + BigNum(PropertyManager::UserGetDiamond()).ToString()); }

void HotelDisplayPanel::Arrived() {
    if (!TutorialManager::FirstTime(&TutorialData::hotel_display2)) return;
    FurnitureDisplayOption* option = view->GetOption(GUIDED_PIECE);
    tutFlag = option != nullptr;
    if (!option) return;
    view->HoldAtTop();
    view->pieceClicked.AddOnce({this, &HotelDisplayPanel::GuidedClick});
    UIPanelManager::I().Notification(Tutorial_nextStep, {TutMode::hotel_display, option->node});
}

void HotelDisplayPanel::GuidedClick(const std::string& piece) {
    if (piece != GUIDED_PIECE) return;
    UIPanelManager::I().Notification(Tutorial_nextStep, {TutMode::hotel_display});
    view->ScrollActive(true);
    tutFlag = false;
    view->pieceClicked.Clear();
}

void HotelDisplayPanel::OnHide() {
    UIPanelManager::I().Notification(Hotel_decorateSlotClosed);
    if (HotelManagers::I().HotelTheme() == HotelTheme::normal) store::StoreGiftPopManager::I().FurnitureTimesAdd();
}

}  // namespace hotel
