#include "../life/RunningHotel.h"
#include "doors/TutorialPanel.h"
#include "engine/effects/Shine.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/house/building/effects/CoinOption.h"
#include "hotel/house/building/furniture/Furniture.h"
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
    static HotelPlantManager& Plant() { return HotelPlantManager::I(); }
    static int Queue() { return Plant().GetOperateData(water).queue; }
};

TEST_F(Producing, AnOrderFillsTheLineAtMostAndIsWorkedOffByTheClock) {
    PropertyManager::Change().profit = 1000;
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

// The city's own production room, built but without machines.
class Workshop : public RunningHotel {
protected:
    static constexpr int ROOM = 100501;

    void SetUp() override {
        Open(FIRST, [] { Record(ROOM).CurRoomState = RoomState::free; });
        Play("no offer"), Play("advert watched"), Play("hotel production");
        PropertyManager::Change().profit = 100'000;
        Pass(1);
    }
    static HotelPlantManager& Plant() { return HotelPlantManager::I(); }
    static Furniture& WaterMachine() { return *HotelLogicManager::I().GetFurnitureByPlantType(ROOM, water); }
    void BuildWaterMachine() {
        Play("tap Room_PLANT/front1/taskBtn");
        Pass(0.5);
        Play("tap FurnitureOpenPanel/okBtn");
    }
};

TEST_F(Workshop, ANewMachineShinesOnceAfterAMoment) {
    auto shines = [] { return std::ranges::any_of(WaterMachine().node->AllInTree<Shine>(), &Shine::IsWorking); };
    BuildWaterMachine();
    EXPECT_NEAR(PassUntil(shines), 0.6, 0.1);
    EXPECT_NEAR(PassUntil(std::not_fn(shines)), 1, 0.1);
    for (int look = 0; look < 10; ++look) {
        Pass(0.4);
        EXPECT_FALSE(shines());
    }
}

TEST_F(Workshop, TheDoorSlidesShutAndStaysAndSlidesOpenAndGoes) {
    Node& door = *View(ROOM).room->node->FindBelow("doorAnimator");
    for (auto [open, inner, outer] : {std::tuple{false, 710, 727}, {true, 150, 394}, {false, 710, 727}}) {
        UIPanelManager::I().Notification(Hotel_PlantDoorCtrl, ROOM, open, true);
        Pass(0.4);
        EXPECT_NEAR(std::abs(door.Child("innerLeft")->AnchoredPosition().x), 430, 150);
        Pass(1);
        EXPECT_EQ(door.IsActive(), !open);
        EXPECT_NEAR(std::abs(door.Child("innerLeft")->AnchoredPosition().x), inner, 1);
        EXPECT_NEAR(std::abs(door.Child("outerRight")->AnchoredPosition().x), outer, 1);
    }
}

TEST_F(Workshop, LeavingWhileProductsFlyLosesNone) {
    BuildWaterMachine();
    int stock = Plant().GetOperateData(water).count;
    HotelLogicManager::I().FurnitureBurstStar(ROOM, water, 7, false);
    Pass(1.5);
    View(ROOM).ServiceBubbleCon->GetInTree<CoinOption>()->Select();
    Pass(0.2);
    Leave();
    Play("expect save HotelPlantSaveData.operateDataPairs.water.count " + std::to_string(stock + 7));
    EXPECT_FALSE(Plant().ProfitFlag(water));
}

TEST_F(Workshop, ItsGuideLeadsFromTheMachineOverAnOrderAndAnAdvertToTheProduct) {
    BuildWaterMachine();
    Pass(2);
    auto& panels = UIPanelManager::I();
    int& step = TutorialManager::Change().hotel_demandStep;
    TutorialManager::Change().hotel_demand = false;
    TutorialManager::Now().ShowTutorial = true;
    Node *room = View(ROOM).room->node, *button = WaterMachine().GetPlantMachineTutBtn();
    panels.ShowPanel(TUTORIAL_PANEL, {TutMode::hotel_demand_plant, room, button, panels.hotelScale});
    for (int early = 1; early < 7; ++early)  // steps in the guest's room
        panels.Notification(Tutorial_nextStep, {TutMode::hotel_demand_plant, room, button, panels.hotelScale});

    for (auto [next, target] : {std::pair{9, "HotelPlantPanel/xq_sw_shui"},
                                {10, "PlantOperatePanel/okBtn"},
                                {11, "HotelPlantPanel/adBtn"},
                                {12, "Room_PLANT/serviceBubbleCon/CoinOption"}}) {
        Pass(1);
        Play("tap hole");
        Pass(2);
        ASSERT_EQ(step, next);
        Play(std::string("expect reach ") + target);
    }
    int stock = Plant().GetOperateData(water).count;
    Play("tap hole");
    Pass(1);
    EXPECT_EQ(Plant().GetOperateData(water).count, stock + 1);
}

}  // namespace
}  // namespace hotel
