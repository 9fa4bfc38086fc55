#include "../life/RunningHotel.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/production/HotelPlantManager.h"
#include "hotel/screens/production/PlantMachine.h"

namespace hotel {
namespace {

using enum PlantEquipType;

// No tower has a production room, so the second floor's record is given two machines: an unbuilt one, and one for water.
class Producing : public RunningHotel {
protected:
    void SetUp() override {
        Open(FIRST);
        Play("no offer");
        for (PlantEquipType product : {hamburger, water})
            Record(SECOND).CurFuncFurnSaveData.push_back(
                std::make_shared<FurnitureSaveData>("", FurnitureType::plantMachine, int(product), product == water));
        HotelPlantManager::Create().Ready();
        UIPanelManager::I().ShowPanel(HOTEL_PLANT_PANEL, SECOND, water);
        Pass(0.7);
    }
    static HotelPlantManager& Plant() { return *HotelPlantManager::I(); }
    static int Queue() { return Plant().GetOperateData(water).queue; }
};

TEST_F(Producing, AnOrderFillsTheLineAtMostAndIsWorkedOffByTheClock) {
    PropertyManager::PropertySaveData().profit = 1000;
    EXPECT_EQ(Plant().GetAssignmentDataByRoom(SECOND).plantQueue, std::vector{water});
    Play("expect no HotelPlantPanel/adBtn");
    Play("tap HotelPlantPanel/xq_sw_shui");
    Pass(0.5);
    for (int taps = 0; taps < 6; ++taps) Play("tap PlantOperatePanel/addBtn");
    Play("shot order.png");
    Play("tap PlantOperatePanel/okBtn");
    EXPECT_EQ(Queue(), 5);
    EXPECT_EQ(Purse(), 0);

    Play("clock +65s");
    Plant().OnUpdate();
    Play("shot production.png");
    Play("expect text xq_sw_shui/valueText 3/5");
    Play("expect save HotelPlantSaveData.operateDataPairs.water.queue 3");
}

TEST_F(Producing, OnlyAWatchedAdvertFinishesTheLine) {
    Plant().Order(water, 2);
    UIPanelManager::I().ShowPanel(PLANT_AD_PANEL, SECOND);
    Pass(0.5);
    for (bool watched : {false, true}) {
        Play(watched ? "advert watched" : "advert cancelled");
        Play("tap PlantADPanel/adBtn");
        Pass(1);
        EXPECT_EQ(Queue(), watched ? 0 : 2);
    }
    Play("expect no PlantADPanel");
}

TEST_F(Producing, AMachineShowsItsLineUnlessItIsLocked) {
    PlantMachine* machine = HotelDisplayManager::I().PopPlantMachine();
    machine->node->SetParent(UIPanelManager::I().LayerNode(PanelLayer::top));
    machine->node->SetActive(true);
    machine->InitDisplay(SECOND, 1, {.equipType = int(water), .textures = {"hotel_furniture/ft_fg_shuichi"}});
    Plant().Order(water, 2);
    machine->Work(true);
    Pass(1.5);
    Play("expect text taskBtn/numText 2/5");
    machine->Lock(true);
    machine->RefreshQueue();
    Play("expect no taskBtn/numText");
}

}  // namespace
}  // namespace hotel
