/*
 * Sells a chosen number of items of one service for diamonds, or leads to the purchase panel. Show
 * stores the service, UpdatePanel sets up the counter, and ShowPrice keeps the cost and button
 * text in step with its count. A purchase pays first, then adds the items, reports the spending
 * and closes.
 */
#include "hotel/screens/services/ServiceItemPanel.h"

#include "framework/base/ABTestManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/PayDiamonds.h"
#include "hotel/economy/Refusal.h"
#include "hotel/economy/ServicePurchaseManager.h"
#include "hotel/house/simulation/Reports.h"
#include "hotel/records/HotelPanels.h"
#include "platform/language/I18n.h"
#include "platform/services/SDKManager.h"

namespace hotel {

COMPONENT(ServiceItemPanel)

constexpr int DIAMOND_PER_SERVICE_ITEM_RES = 5;

void ServiceItemPanel::OnStart() {
    okBtn->onClick.Add({this, &ServiceItemPanel::OkBtnClick});
    carBtn->onClick.Add({this, &ServiceItemPanel::CarBtnClick});
}

void ServiceItemPanel::Show(const Args& args) {
    std::tie(serviceData) = SERVICE_ITEM_PANEL.Read(args);
    DialogPanel::Show(args);
}

void ServiceItemPanel::UpdatePanel() {
    detailImg->SetPicture(HotelResources::I().GetServiceSprite(serviceData->texture));
    // Sets the counter's limit and hands it ShowPrice as its callback. This comes before
    // UpdateText, which already reads the count.
    units->Offer(HotelCommon::DIAMOND_MAX_PER_SERVICE_BUY, {this, &ServiceItemPanel::ShowPrice});
    UpdateText();
}

void ServiceItemPanel::UpdateText() {
    titleText->SetText(I18n::GetFormattedText("Hotel_taobao_lachitem", {I18n::GetText(serviceData->nameKey)}));
    ShowPrice();
}

// The unit price depends on the test group: 3 items cost 15 diamonds where Hotel_RES is on, and 3
// times the common price elsewhere.
int ServiceItemPanel::Price() const {
    return units->Count() * (ABTestManager::Hotel_RES() ? DIAMOND_PER_SERVICE_ITEM_RES : HotelCommon::DIAMOND_PER_SERVICE_ITEM);
}

void ServiceItemPanel::ShowPrice() {
    diamondText->SetText(std::to_string(Price()));
    okText->SetText(I18n::GetFormattedText("Hotel_taobao_buy", {units->Count()}));
}

void ServiceItemPanel::OkBtnClick() {
    // PayDiamonds has already brought up the store on failure, so this only buzzes; the dialog
    // stays open and no items are added.
    if (!PayDiamonds(Price(), "service_buy")) return Buzz();
    const std::string& id = serviceData->ID;
    // The count must stay as it is from payment to the last report, because Price() is worked out
    // afresh each time.
    ServicePurchaseManager::I().ServiceModified(true, id, true, units->Count());

    // Buying items doesn't raise the star level, so the same value is reported as before and
    // after.
    int level = PropertyManager::UserStarLv();
    ReportSpent(LevelRewardType::diamond, std::to_string(Price()), "services_buy", id);
    SDKManager::OnEvent_Qv_FloorData("services_buy", id, "Diamonds");
    SDKManager::OnEvent_Depth_FloorData({.key = "services_buy",
                                         .target_id = id,
                                         .value_before = level,
                                         .value_after = level,
                                         .gain_tools = std::to_string(units->Count())});
    SDKManager::OnEventQv_ProfitData("use", "services_buy", {.diamonds = Price()});
    Close();
}

// Closes this dialog before the purchase panel is shown; nothing is paid on this path.
void ServiceItemPanel::CarBtnClick() {
    Close();
    UIPanelManager::I().ShowPanel(SERVICE_PURCHASE_PANEL);
}

}  // namespace hotel
