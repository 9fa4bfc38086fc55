#include "hotel/screens/production/PlantOperatePanel.h"

#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/money/Refusal.h"
#include "hotel/screens/production/HotelPlantManager.h"
#include "hotel/screens/production/PlantSteps.h"
#include "platform/services/ProfitReport.h"
#include "platform/services/SDKManager.h"

namespace hotel {

COMPONENT(PlantOperatePanel)

void PlantOperatePanel::OnStart() {
    okBtn->onClick.Add({this, &PlantOperatePanel::OkBtnClick});
    backBtn->onClick.Add({this, &PlantOperatePanel::Close});
    addBtn->onClick.Add({this, [this] { Choose(tempQueueNum + 1); }});
    reduceBtn->onClick.Add({this, [this] { Choose(tempQueueNum - 1); }});
}

void PlantOperatePanel::Show(const Args& args) {
    serviceData = std::get<0>(PLANT_OPERATE_PANEL.Read(args));
    DialogPanel::Show(args);
}

void PlantOperatePanel::UpdatePanel() {
    detailImg->SetPicture(HotelResources::I().GetServiceSprite(serviceData->texture));
    Choose(1);
    if (IsGuided()) PlantGuidePointsAt(okBtn->node);
}

void PlantOperatePanel::OnHide() {
    if (IsGuided()) UIPanelManager::I().Notification(HotelPlant_PointAtAdvert);
}

bool PlantOperatePanel::IsGuided() const { return PlantGuideRuns() && serviceData->plantType == PlantEquipType::water; }

void PlantOperatePanel::Choose(int units) {
    auto enable = [this](ButtonPro& button, bool on) {
        button.interactable = on;
        button.node->Get<Image>()->SetColor(on ? colAct : colInact);
    };
    tempQueueNum = units;
    enable(*reduceBtn, units > 1);
    enable(*addBtn, units + HotelPlantManager::I()->GetOperateData(serviceData->plantType).queue < serviceData->queueLimit);
    operateNumText->SetText(std::to_string(units));
    coinText->SetText("<sprite=0>" + Cost().ToString());
}

void PlantOperatePanel::OkBtnClick() {
    if (PropertyManager::UserGetProfit() < Cost()) return RefuseCoins();
    PropertyManager::UserReduceProfit(Cost());
    HotelPlantManager::I()->Order(serviceData->plantType, tempQueueNum);

    int level = PropertyManager::UserStarLv();
    std::string product(TypeOf<PlantEquipType>().EnumNameOf(static_cast<int>(serviceData->plantType)));
    SDKManager::OnEvent_Depth_FloorData({"plant_Operate", {}, product, {}, level, level, "coins:" + Cost().ToString()});
    ProfitReport{"plant_Operate", product, {}, "plant_operate"}.Spent({{LevelRewardType::coin, Cost()}});
    SDKManager::OnEvent_Qv_FloorData("plant_operate", product, "coins");
    Close();
}

}  // namespace hotel
