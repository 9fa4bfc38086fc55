#include "hotel/screens/production/HotelPlantPanel.h"

#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/production/HotelPlantManager.h"
#include "hotel/screens/production/PlantSteps.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(HotelPlantPanel)

constexpr SpeedUpAdvert SPEED_UP{"生产加速"};

void HotelPlantPanel::OnAwake() {
    optionPool.Copies(optionPrefab.Get());
    On(HotelPlant_RefreshView, {this, [this] {
        if (curRoomID >= 0) LoadPanel();
    }});
    On(HotelPlant_RefreshQueue, {this, &HotelPlantPanel::RefreshQueue});
    On(HotelPlant_WorkState, {this, [this](PlantEquipType product, bool working) {
        if (PlanterOption* option = OptionOf(product)) option->WorkState(working);
    }});
    On(HotelPlant_TimeCold, {this, [this](PlantEquipType product, float seconds) {
        if (PlanterOption* option = OptionOf(product)) option->TimeCold(seconds);
    }});
    On(HotelPlant_PointAtAdvert, {this, [this] {
        if (curRoomID >= 0) PlantGuidePointsAt(adBtn->node);
    }});
}

void HotelPlantPanel::Show(const Args& args) {
    auto [room, product] = HOTEL_PLANT_PANEL.Read(args);
    if (std::exchange(curRoomID, room) != room) SheetPanel::Show(args);
    else if (PlanterOption* option = OptionOf(product)) option->ThisBtnClick();
}

void HotelPlantPanel::UpdatePanel() {
    SheetPanel::UpdatePanel();
    scrollRect->vertical = true;
    LoadPanel();
}

void HotelPlantPanel::Arrived() {
    PlanterOption* water = OptionOf(PlantEquipType::water);
    if (!PlantGuideRuns() || !water) return;
    scrollRect->HoldAtTop();
    PlantGuidePointsAt(water->node);
}

bool HotelPlantPanel::Escape() { return PlantGuideRuns() || SheetPanel::Escape(); }

void HotelPlantPanel::OnHide() {
    curRoomID = -1;
    optionPool.ReturnAll();
    UIPanelManager::I().Notification(Hotel_leavePlantMode);
}

void HotelPlantPanel::LoadPanel() {
    SPEED_UP.Offer(*adBtn, {this, [this] { SPEED_UP.Watch(curRoomID, {this, &HotelPlantPanel::UpdateAdBtn}); }});
    HotelPlantManager& plant = HotelPlantManager::I();
    auto machines = HotelDataManager::I().GetRoomSaveData(curRoomID, true)->CurFuncFurnSaveData;
    std::ranges::stable_partition(machines, &FurnitureSaveData::openDisplay);

    std::vector<PlantEquipType>& line = plant.GetAssignmentDataByRoom(curRoomID).plantQueue;
    line.clear();
    optionPool.ReturnAll();
    for (auto& machine : machines) {
        auto product = HotelPlantManager::FindService(HotelCommon::ToPlantType(machine->EquipType));
        if (!product) continue;
        optionPool.Take(scrollRect->content.Get()).Init(machine->openDisplay, product, {this, &HotelPlantPanel::OptionClick});
        if (machine->openDisplay) line.push_back(product->plantType);
    }
    plant.SavePlantSaveData();
    scrollRect->SetNormalizedPosition({0, 1});
    UpdateAdBtn();
}

PlanterOption* HotelPlantPanel::OptionOf(PlantEquipType product) const {
    for (auto& option : optionPool.Used())
        if (option->PlantType() == product) return option.Get();
    return nullptr;
}

void HotelPlantPanel::RefreshQueue(std::optional<PlantEquipType> product) {
    for (auto& option : optionPool.Used())
        if (!product || option->PlantType() == *product) option->QueueDataChange();
    UpdateAdBtn();
}

void HotelPlantPanel::UpdateAdBtn() { adBtn->node->SetActive(curRoomID >= 0 && !HotelPlantManager::I().BusyProducts(curRoomID).empty()); }

void HotelPlantPanel::OptionClick(std::shared_ptr<ServiceData> product) {
    if (HotelPlantManager::I().GetOperateData(product->plantType).queue >= product->queueLimit)
        UIPanelManager::I().ShowTips(I18n::GetText("Fac_text_lineFull"));
    else UIPanelManager::I().ShowPanel(PLANT_OPERATE_PANEL, product, curRoomID);
}

}  // namespace hotel
