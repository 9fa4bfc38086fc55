#include "hotel/screens/production/PlantOperatePanel.h"

#include "engine/base/Enum.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/Refusal.h"
#include "hotel/house/simulation/Reports.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/production/HotelPlantManager.h"
#include "hotel/screens/production/PlantSteps.h"
#include "platform/services/SDKManager.h"

namespace hotel {

COMPONENT(PlantOperatePanel)

void PlantOperatePanel::OnStart() {
    okBtn->onClick.Add({this, &PlantOperatePanel::OkBtnClick});
    backBtn->onClick.Add({this, &PlantOperatePanel::Close});
}

void PlantOperatePanel::Show(const Args& args) {
    serviceData = std::get<0>(PLANT_OPERATE_PANEL.Read(args));
    DialogPanel::Show(args);
}

void PlantOperatePanel::UpdatePanel() {
    detailImg->SetPicture(HotelResources::I().GetServiceSprite(serviceData->texture));
    int room = serviceData->queueLimit - HotelPlantManager::I().GetOperateData(serviceData->plantType).queue;
    units->Offer(room, {this, [this] { coinText->SetText("<sprite=0>" + Cost().ToString()); }});
    if (IsGuided()) PlantGuidePointsAt(okBtn->node);
}

void PlantOperatePanel::OnHide() {
    if (IsGuided()) UIPanelManager::I().Notification(HotelPlant_PointAtAdvert);
}

bool PlantOperatePanel::IsGuided() const { return PlantGuideRuns() && serviceData->plantType == PlantEquipType::water; }

void PlantOperatePanel::OkBtnClick() {
    if (PropertyManager::UserGetProfit() < Cost()) return RefuseCoins();
    PropertyManager::UserReduceProfit(Cost());
    HotelPlantManager::I().Order(serviceData->plantType, units->Count());

    int level = PropertyManager::UserStarLv();
    std::string product = NameOf(serviceData->plantType);
    SDKManager::OnEvent_Depth_FloorData({"plant_Operate", {}, product, {}, level, level, "coins:" + Cost().ToString()});
    ReportSpent(LevelRewardType::coin, Cost().ToString(), "plant_Operate", product);
    SDKManager::OnEvent_Qv_FloorData("plant_operate", product, "coins");
    SDKManager::OnEventQv_ProfitData("use", "plant_operate", {.coins = Cost().ToKilo()});
    Close();
}

}  // namespace hotel
