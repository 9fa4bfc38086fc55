#include "hotel/house/simulation/UIManager.h"

#include "doors/Main.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/records/HotelPanels.h"

namespace hotel {

void UIManager::ShowTips(const std::string& text) { UIPanelManager::I().ShowTips(text, TipsMode::normal, ModuleType::Hotel); }

static bool HotelIsInView() {
    auto& panels = UIPanelManager::I();
    return panels.AppResumeDecode({HOTEL_SERVICE_PANEL.name, HOTEL_DISPLAY_PANEL.name}) && !panels.CheckPanelShow(DIARY_POPUP_PANEL);
}

void UIManager::ShowNews(const std::string& text) {
    if (HotelIsInView()) ShowTips(text);
}

void UIManager::EnqueueVisitorPop(Visitor* visitor) {
    if (!ModuleManager::I().Foreground(ModuleType::Hotel)) {
        ModuleManager::I().Invoke(MSG_Main_getIllustratedBtn);  // asking for the button refreshes its mark
        return;
    }
    visitorPopQueue.emplace_back(visitor);
    DequeueVisitorPop();
}

void UIManager::DequeueVisitorPop() {
    std::erase_if(visitorPopQueue, [](auto& visitor) { return !visitor; });
    if (visitorPopQueue.empty() || !ModuleManager::I().Foreground(ModuleType::Hotel) || !HotelIsInView()) return;
    Visitor* next = visitorPopQueue.front().Get();
    visitorPopQueue.pop_front();
    UIPanelManager::I().ShowPanel(VISITOR_UNLOCK_PANEL, next);
}

}  // namespace hotel
