/*
 * Plays the flower room and its orders through the screens, with goods, flowers and orders put
 * straight into the managers beforehand. One test grows a flower from seed to harvest and waits
 * until its plot is free; the other opens an order with and without enough flowers, then sends it
 * and takes the reward. Waiting times are skipped by moving the clock.
 */
#include "InGarden.h"
#include "engine/draw/Image.h"
#include "garden/model/FlowerRoomOrderManager.h"
#include "garden/model/GardenCommon.h"

using namespace garden;
using enum FPitem;

using FlowerRoomScreens = InGarden;

TEST_F(FlowerRoomScreens, AFlowerShowsHowFarItHasGrownAndItsPlotRestsAsLongAsItsKindNeeds) {
    Begin();
    for (FPitem good : {JinZhanJu, HuaFei_Lv1, HuaFei_Lv1, HuaFei_Lv2}) Flip().UpdateBackData_Add(good, 1);
    Plots().UpdateFruitData(FengLing, 1);
    // With the same order in each slot, the red tip can appear only once that order's flowers are
    // there.
    for (int slot = 0; slot < ORDER_SLOTS; ++slot) FlowerRoomOrderManager::I().Change().order_Tasks_Data[slot] = 1;
    Play("garden orders; tap goFlowerRoomBtn; wait 0.1; tap gameBgGroup/0; wait 0.3; tap backGroup/JinZhanJu; wait 1");
    // Each round checks the picture of a stage and taps the plot: three taps use up the three
    // fertilisers, and the fourth picks the flower.
    for (auto [shown, hidden] :
         {std::pair{"flower_ty", "flower"}, {"flower_ty", "flower"}, {"flower", "flower_ty"}, {"flower", "flower_ty"}})
        Play(fmt::format("expect gameBgGroup/0/{}; expect no gameBgGroup/0/{}; expect no redTip_order; tap gameBgGroup/0; wait 3", shown,
                         hidden));
    Play("expect redTip_order");  // it was the flower that the orders lacked

    Node& bar = Sight::Find("gameBgGroup/0/waitBar");
    float before = bar.Width();
    // About 41 seconds after the picking the plot still rests, and about 48 seconds after it the
    // bar is gone, so the rest must end between the two.
    Play("clock +38s; wait 0.1; expect gameBgGroup/0/waitBar");
    EXPECT_GT(bar.Width(), before);
    Play("clock +7s; wait 0.1; expect no gameBgGroup/0/waitBar");
}

TEST_F(FlowerRoomScreens, AnOrderShowsWhetherItCanBeSentAndPaysItsDiamonds) {
    Begin();
    Garden().Change().EnterFlowerRoomPanel_Tut = 2;  // on the first visit, the first order's flowers are a gift
    FlowerRoomOrderManager::I().Change().order_Id_Data[0] = 101;
    Play("garden orders; tap goFlowerRoomBtn; wait 0.1; tap orderBtn; wait 0.5");
    Play("tap orderGroup/1; wait 0.5; expect no OrderItemPanel/rewardNum_diamond; key back");
    for (bool covered : {false, true}) {
        if (covered) Plots().UpdateFruitData(FengLing, 2), Plots().UpdateFruitData(XiangRiKui, 1);
        // The first back closes the list of orders, so that it is opened anew and shows the
        // flowers added since.
        Play("wait 0.3; key back; wait 0.3; tap orderBtn; wait 0.3; tap orderGroup/0; wait 0.5; expect text rewardNum_diamond 3");
        EXPECT_EQ(Sight::Find("outBtn").Get<Image>()->picture, Sprite(covered ? "list_button_1" : "list_button_4"));
        if (!covered) Play("key back");
    }
    Play("tap outBtn; wait 1; clock +5m; wait 0.3; tap getRewardBtn; wait 0.5; tap lingquBtn; expect save PropertySaveData.diamond 3");
}
