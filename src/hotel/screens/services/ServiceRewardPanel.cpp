/*
 * Lists the coins and services it is given in a scrolling grid, and on closing decides what the
 * player sees next. Show unpacks the arguments into the members before the base class shows the
 * panel, since UpdatePanel and OnHide work from them.
 */
#include "hotel/screens/services/ServiceRewardPanel.h"

#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelCrossResources.h"
#include "hotel/economy/HotelTutorialManager.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/Halo.h"

namespace hotel {

COMPONENT(ServiceRewardPanel)

void ServiceRewardPanel::Show(const Args& args) {
    std::tie(coinNum, servicePair, tutFlag, starFlag) = SERVICE_REWARD_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void ServiceRewardPanel::UpdatePanel() {
    TurnHalo(*holoRect, -90);
    optionPool.ReturnAll();
    Node* grid = scrollRect->content.Get();
    // Zero coins get no cell; other amounts come first, ahead of the services.
    if (!coinNum.IsZero()) optionPool.Take(grid).InitDisplay(coinNum);
    for (auto& [service, count] : servicePair) optionPool.Take(grid).InitDisplay(service, count);
    // A short list stands in the middle.
    grid->SetHeight(std::max(grid->Get<GridGroup>()->WantedSize(grid->Width()).y, scrollRect->Viewport().Height()));
    scrollRect->SetNormalizedPosition({0, 1});
}

void ServiceRewardPanel::OnClick(const TouchEvent&) {
    // A touch that scrolled the list doesn't close the panel.
    if (!scrollRect->IsDragged()) HideThis(true);
}

bool ServiceRewardPanel::Escape() {
    HideThis(true);
    return true;
}

void ServiceRewardPanel::OnHide() {
    UIPanelManager& panels = UIPanelManager::I();
    // The diary tutorial goes first: returning here leaves out both the star details and the
    // garden check.
    if (tutFlag && TutorialManager::Now().HotelDemandTutorial && !TutorialManager::Data().hotel_diaryBubble)
        return panels.Notification(Hotel_Tutorial_Diary);
    if (!starFlag || HotelTutorialManager::ThemeUnlock_Terror()) return;
    if (auto* level = HotelCrossResources::CurrentStarData(); level && level->GetHotelRewardType() != StarRewardType::coinSp)
        panels.EnqueuePanelPop(STAR_DETAIL_PANEL);
    HotelTutorialManager::CheckGardenUnlock();
}

}  // namespace hotel
