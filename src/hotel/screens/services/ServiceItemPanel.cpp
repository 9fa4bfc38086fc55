#include "hotel/screens/services/ServiceItemPanel.h"

#include "framework/base/ABTestManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/PropertyManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/ServicePurchaseManager.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/services/PayDiamonds.h"
#include "platform/language/I18n.h"
#include "platform/services/ProfitReport.h"
#include "platform/services/SDKManager.h"

namespace hotel {

COMPONENT(ServiceItemPanel)

constexpr int DIAMOND_PER_SERVICE_ITEM_RES = 5;

void ServiceItemPanel::OnStart() {
    okBtn->onClick.Add({this, &ServiceItemPanel::OkBtnClick});
    carBtn->onClick.Add({this, &ServiceItemPanel::CarBtnClick});
    addBtn->onClick.Add({this, [this] { Choose(tempCount + 1); }});
    reduceBtn->onClick.Add({this, [this] { Choose(tempCount - 1); }});
}

void ServiceItemPanel::Show(const Args& args) {
    std::tie(serviceData) = SERVICE_ITEM_PANEL.Read(args);
    DialogPanel::Show(args);
}

void ServiceItemPanel::UpdatePanel() {
    detailImg->SetPicture(HotelResources::I().GetServiceSprite(serviceData->texture));
    tempCount = 1;
    UpdateText();
}

void ServiceItemPanel::UpdateText() {
    titleText->SetText(I18n::GetFormattedText("Hotel_taobao_lachitem", {I18n::GetText(serviceData->nameKey)}));
    Choose(tempCount);
}

int ServiceItemPanel::Price() const {
    return tempCount * (ABTestManager::Hotel_RES() ? DIAMOND_PER_SERVICE_ITEM_RES : HotelCommon::DIAMOND_PER_SERVICE_ITEM);
}

void ServiceItemPanel::Choose(int count) {
    tempCount = count;
    reduceBtn->interactable = count > 1;
    addBtn->interactable = count < HotelCommon::DIAMOND_MAX_PER_SERVICE_BUY;
    reduceImg->SetColor(reduceBtn->interactable ? colAct : colInact);
    addImg->SetColor(addBtn->interactable ? colAct : colInact);
    operateNumText->SetText(std::to_string(count));
    diamondText->SetText(std::to_string(Price()));
    okText->SetText(I18n::GetFormattedText("Hotel_taobao_buy", {count}));
}

void ServiceItemPanel::OkBtnClick() {
    if (!PayDiamonds(Price(), "service_buy")) {
        AudioManager::Vibrate();
        return AudioManager::PlayOnce(AudioCommon::hse_noCoin);
    }
    const std::string& id = serviceData->ID;
    ServicePurchaseManager::I().ServiceModified(true, id, true, tempCount, true);

    int level = PropertyManager::UserStarLv();
    ProfitReport{"services_buy", id}.Spent({{LevelRewardType::diamond, BigNum(Price())}});
    SDKManager::OnEvent_Qv_FloorData("services_buy", id, "Diamonds");
    SDKManager::OnEvent_Depth_FloorData(
        {.key = "services_buy", .target_id = id, .value_before = level, .value_after = level, .gain_tools = std::to_string(tempCount)});
    Close();
}

void ServiceItemPanel::CarBtnClick() {
    Close();
    UIPanelManager::I().ShowPanel(SERVICE_PURCHASE_PANEL);
}

}  // namespace hotel
