#include "hotel/house/simulation/UIManager.h"

#include "doors/Main.h"
#include "doors/TutorialPanel.h"
#include "engine/base/Clock.h"
#include "framework/base/ABTestManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/house/simulation/HotelCacheManager.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/records/HotelPanels.h"
#include "platform/language/I18n.h"

namespace hotel {

void UIManager::ShowTips(const std::string& text) { UIPanelManager::I().ShowTips(text, TipsMode::normal, ModuleType::Hotel); }

bool UIManager::GuideHoldsPlayer() const {
    if (!UIPanelManager::I().CheckPanelShow(TUTORIAL_PANEL)) return false;
    bool isTask = UIPanelManager::I().NotificationFunc(Tutorial_mode) == TutMode::hotel_task;
    return !isTask || ABTestManager::Hotel_RES();  // else a mere note, which may stand for long
}

bool UIManager::IsGuideInTheWay() const {
    if (!GuideHoldsPlayer()) return false;
    TutMode mode = UIPanelManager::I().NotificationFunc(Tutorial_mode);
    // These may point at the very guest who waits for the pop-up.
    return mode != TutMode::hotel_publicity_click && mode != TutMode::hotel_publicity_click2;
}

bool UIManager::HotelIsInView() const {
    if (IsGuideInTheWay()) return false;
    auto& panels = UIPanelManager::I();
    return panels.AppResumeDecode({HOTEL_SERVICE_PANEL.name, HOTEL_DISPLAY_PANEL.name}) && !panels.CheckPanelShow(DIARY_POPUP_PANEL);
}

void UIManager::ShowNews(const std::string& text) {
    news = text;
    TellNews();
}

void UIManager::TellNews() {
    if (news.empty()) return;
    // The first guest leaves between two guides.
    bool isGuided = TutorialManager::Now().HotelDemandTutorial && !TutorialManager::Data().hotel_publicity_click;
    if (ModuleManager::I().Foreground(ModuleType::Hotel) && (isGuided || !HotelIsInView())) return;
    ShowTips(std::exchange(news, ""));  // nobody sees it elsewhere, and it would be old when they come back
}

void UIManager::OnUpdate() {
    DequeueVisitorPop();
    RemindOfPassersBy();
    TellNews();
}

// Guests come by themselves only every few minutes. Whoever lets rooms stand empty may have forgotten how else to win one.
void UIManager::RemindOfPassersBy() {
    constexpr float PATIENCE = 30;
    if (knowsPassersBy || !TutorialManager::Data().hotel_publicity_click || TutorialManager::Now().HotelDemandTutorial) return;
    roomIsFreeFor = HotelCacheManager::I().HaveFreeRoom() ? roomIsFreeFor + Session::Get<Clock>().Delta() : 0;
    auto& panels = UIPanelManager::I();
    bool isStreetCovered = panels.CheckPanelShow(HOTEL_DISPLAY_PANEL) || panels.CheckPanelShow(HOTEL_SERVICE_PANEL);
    if (roomIsFreeFor < PATIENCE || isStreetCovered) return;
    knowsPassersBy = true;
    ShowNews(I18n::GetText("Hotel_tip_passersBy"));
}

void UIManager::EnqueueVisitorPop(Visitor* visitor) {
    if (!ModuleManager::I().Foreground(ModuleType::Hotel)) {
        ModuleManager::I().Invoke(MSG_Main_getIllustratedBtn);  // asking for the button refreshes its mark
        return;
    }
    visitorPopQueue.push_back({visitor, visitor->ID});
    DequeueVisitorPop();
}

void UIManager::DequeueVisitorPop() {
    std::erase_if(visitorPopQueue, [](auto& guest) { return !guest.figure || guest.figure->ID != guest.id; });
    if (visitorPopQueue.empty() || !ModuleManager::I().Foreground(ModuleType::Hotel) || !HotelIsInView()) return;
    Visitor* next = visitorPopQueue.front().figure.Get();
    visitorPopQueue.pop_front();
    UIPanelManager::I().ShowPanel(VISITOR_UNLOCK_PANEL, next);
}

}  // namespace hotel
