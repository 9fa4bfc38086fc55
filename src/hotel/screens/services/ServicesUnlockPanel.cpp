/*
 * Sells one service for coins. Show stores the service, UpdateText fills in its name, price and
 * stars, and OkBtnClick carries out the purchase and then reports it. Both of the latter do
 * nothing while no service is set.
 */
#include "hotel/screens/services/ServicesUnlockPanel.h"

#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/Refusal.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/house/simulation/Reports.h"
#include "hotel/records/HotelPanels.h"
#include "platform/language/I18n.h"
#include "platform/services/EventManager.h"
#include "platform/services/SDKManager.h"

namespace hotel {

COMPONENT(ServicesUnlockPanel)

void ServicesUnlockPanel::OnStart() {
    okBtn->onClick.Add({this, &ServicesUnlockPanel::OkBtnClick});
    backBtn->onClick.Add({this, [this] { Close(); }});
}

void ServicesUnlockPanel::Show(const Args& args) {
    std::tie(serviceData) = SERVICES_UNLOCK_PANEL.Read(args);
    DialogPanel::Show(args);
}

void ServicesUnlockPanel::UpdateText() {
    if (!serviceData) return;
    detailImg->SetPicture(HotelResources::I().GetServiceSprite(serviceData->texture));
    titleText->SetText(I18n::GetFormattedText("Hotel_text_serviceBuy", {I18n::GetText(serviceData->nameKey)}));
    starText->SetText("<sprite=0>+" + std::to_string(serviceData->starReward));
    coinText->SetText("<sprite=0>" + BigNum(serviceData->cost).ToString());
}

void ServicesUnlockPanel::OkBtnClick() {
    if (!serviceData) return;
    UIPanelManager& panels = UIPanelManager::I();
    BigNum cost(serviceData->cost);
    // The balance is checked before anything changes, so a refusal leaves coins, stars and the
    // service as they were, and the panel stays open.
    if (PropertyManager::UserGetProfit() < cost) return RefuseCoins();
    // This is a reference into serviceData, not a copy, so serviceData must stay set until the
    // last report below has used it.
    const std::string& id = serviceData->ID;
    // Read before the stars are added, as these may raise the level; the report below sends the
    // level before and after.
    int levelBefore = PropertyManager::UserStarLv();
    PropertyManager::UserReduceProfit(cost);
    HotelDataManager::I().ServiceUnlock(id);
    PropertyManager::UserAddStar(serviceData->starReward);
    Close();
    // Sent after ServiceUnlock, so that listeners find the service already unlocked.
    panels.Notification(Service_updateOptionWithID, id);
    TaskManager::Check_ServiceUnlock();
    panels.ShowPanel(SERVICE_GET_PANEL, serviceData);

    EventManager::ServiceUnlock(id);
    SDKManager::OnEvent_Depth_FloorData({.key = "services_buy",
                                         .target_id = id,
                                         .value_before = levelBefore,
                                         .value_after = PropertyManager::UserStarLv(),
                                         .use_tools = "coins:" + cost.ToString()});
    ReportSpent(LevelRewardType::coin, cost.ToString(), "services_buy", id);
    SDKManager::OnEvent_Qv_FloorData("services_buy", id, "coins");
    SDKManager::OnEventQv_ProfitData("use", "services_buy", {.coins = cost.ToKilo()});
}

}  // namespace hotel
