/*
 * Plays the card board through its real screens: a test deals cards with known contents, taps them
 * by cell number, and checks labels, saved data and the state of the board. Open comes first, for
 * it loads the player, sets the cards and only then opens the panel that lays them out. Cells
 * count from 0 in rows of six, so cell 14 lies right below cell 8.
 */
#include "InGarden.h"
#include "engine/draw/Image.h"
#include "standins/Phone.h"

using namespace garden;
using enum FPgameStatus;
using enum FPitem;

namespace {

struct Card {
    int cell;
    FPitem item;
    FPgameStatus status;
};

class FlipGame : public InGarden {
protected:
    // The game with these cards; all others are empty. No hourglass is added unless the test asks for it.
    void Open(std::vector<Card> cards, FPgameStatus others = Noclick) {
        // Begin loads the player, so the board can be changed only after it, and the panel is
        // opened last because it lays out what it finds. The cleared flags keep explanations of
        // props from coming between the taps.
        Begin();
        FPgameData& board = Flip().Change();
        board.isone_upData = board.isone_addShaLou = false;
        board.isone_fangdajing = board.isone_zhadan1 = board.isone_zhadan2 = board.isone_chuizi = false;
        for (auto& [cell, status] : board.positionData) status = others;
        for (auto [cell, item, status] : cards) {
            if (item != none) board.itemData[cell] = item;
            board.positionData[cell] = status;
        }
        Play("tap goFpGameBtn; wait 0.1");
    }
    static FPgameStatus At(int cell) { return Flip().GetPositionData_Status(cell); }
};

}  // namespace

TEST_F(FlipGame, ACardCostsOnePointOnceAndStaysClosedWithoutEnergy) {
    // Energy falls from 40 to 2. Cell 1 takes one point for two taps and cell 0 the other; at 0,
    // the open cell 0 can still be collected, but cell 2 stays closed.
    Open({{0, FengLing, Noclick}});
    Garden().ReduceGardenAp(38);
    Play("tap gameBgGroup/1; tap gameBgGroup/1; wait 0.3; tap gameBgGroup/0; wait 0.5; expect text FPGamePanel/apBtn/count 0");
    Play("tap gameBgGroup/0; tap gameBgGroup/0; wait 0.5; tap gameBgGroup/2; wait 0.5; expect GardenAPGuidePanel/timmerText");
    EXPECT_EQ(Flip().GetSeedNum_Back(FengLing), 1);
    EXPECT_EQ(At(2), Noclick);
    Play("advert cancelled; tap adButton; wait 1; expect save GardenData.Ap 0");
    Play("advert watched; tap adButton; wait 1; expect no GardenAPGuidePanel; expect text FPGamePanel/apBtn/count 30");
}

TEST_F(FlipGame, AnalyticsHearsTheTurnedCardsOfEachVisitOnce) {
    Open({});
    // Three taps turn two cards, and the second visit turns none, so it must not add a record of
    // its own.
    Play("tap gameBgGroup/0; tap gameBgGroup/1; tap gameBgGroup/1; key back; wait 0.1; tap goFpGameBtn; wait 0.1; key back; wait 0.1");
    std::string log = Session::Get<standins::Phone>().Library().Log();
    EXPECT_NE(log.find("target_key=times_flip amount=2"), log.npos) << log;
    EXPECT_EQ(log.find("times_flip"), log.rfind("times_flip")) << log;
}

TEST_F(FlipGame, EnergyGrowsWhileTheCardsCoverTheGarden) {
    Open({});
    Play("tap gameBgGroup/0; expect text FPGamePanel/apBtn/count 39; clock +16m; wait 0.1; expect text FPGamePanel/apBtn/count 40");
}

TEST_F(FlipGame, TheHammerIsExplainedFirstAndThenOpensItsNeighboursForNothing) {
    Open({{14, ChuiZi, ClickNoget}, {13, FengLing, ClickNoget}, {15, YinFu, Noclick}, {8, ZhaDan_a, ClickNoget}});
    Flip().Change().isone_chuizi = true;
    Play("tap gameBgGroup/14; wait 2; expect tip_txt; expect no yesBtn");
    EXPECT_EQ(Sight::Find("tip_icon").Get<Image>()->picture, GardenResources::I().ItemPicture(ChuiZi));
    EXPECT_EQ(At(15), Noclick);
    // The taps on 8 and 15 come while the hammer is at work and must do nothing. Of its eight
    // neighbours, the flower at 13, which was open already, is collected; the others are only
    // opened, even the closed YinFu at 15.
    Play("tap sureBtn; tap gameBgGroup/8; tap gameBgGroup/15; wait 2; expect save GardenData.Ap 40");
    EXPECT_EQ(Flip().GetSeedAllNum(), 1);
    Play("expect no gameBgGroup/13/icon");
    EXPECT_EQ(Flip().CellsThatAre(ClickGet), (std::vector{13, 14}));
    EXPECT_EQ(Flip().CellsThatAre(ClickNoget), (std::vector{7, 8, 9, 15, 19, 20, 21}));
    Play("tap gameBgGroup/8; wait 0.8");
    EXPECT_NEAR(Sight::Find("rocket_top").Position().y, Sight::Find("gameBgGroup/8").Position().y, 1) << "it clears its row";
    // The far end of the row, cell 11, opens before taps are allowed again.
    Play("wait 0.7");
    EXPECT_EQ(At(11), ClickNoget);
    EXPECT_FALSE(Flip().GameSaveData().canClick);
    Play("wait 0.6");
    EXPECT_TRUE(Flip().GameSaveData().canClick);
}

TEST_F(FlipGame, WhatWasCollectedIsNotLaidOutAgain) {
    Open({{0, FengLing, ClickGet}, {1, FengLing, ClickNoget}});
    Play("expect no gameBgGroup/0/icon; expect gameBgGroup/1/icon");
}

TEST_F(FlipGame, TheMagnifierShowsWhatStillCostsEnergy) {
    Open({{0, FangDaJing, ClickNoget}, {1, FengLing, Noclick}});
    // Cells 1, 6 and 7 are the neighbours of the corner. They show their icon under the cover, and
    // turning one still costs a point: 40 becomes 39.
    Play("tap gameBgGroup/0; wait 3; expect gameBgGroup/1/icon; expect gameBgGroup/1/zhezhao");
    EXPECT_EQ(Flip().CellsThatAre(Noclick_Look), (std::vector{1, 6, 7}));
    Play("tap gameBgGroup/1; expect save GardenData.Ap 39");
}

TEST_F(FlipGame, HidingTheHourglassInterruptsNeitherAPropNorACollection) {
    Open({{0, ZhaDan_b, ClickNoget}, {1, FengLing, ClickNoget}});
    Flip().Change().isone_addShaLou = true;
    Flip().Change().shalou = 45;
    // The bomb's column ends at 42, and cell 1 is collected while the bomb still runs. Both have
    // to finish although the hourglass is put on the board meanwhile.
    Play("tap gameBgGroup/0; tap gameBgGroup/1; tap gameBgGroup/2; wait 2.5");
    EXPECT_EQ(std::ranges::count(Flip().GameSaveData().itemData, ShaLou, [](auto& card) { return card.second; }), 1);
    EXPECT_EQ(Flip().GetSeedNum_Back(FengLing), 1);
    EXPECT_EQ(At(42), ClickNoget);
    EXPECT_TRUE(Flip().GameSaveData().canClick);
}

TEST_F(FlipGame, TheHourglassAsksWhileSomethingIsLeft) {
    Open({{0, ShaLou, ClickNoget}, {1, FengLing, ClickNoget}}, ClickGet);
    Play(
        "tap gameBgGroup/0; tap noBtn; expect gameBgGroup/1/icon; tap gameBgGroup/0; tap yesBtn; expect save GardenFPgameSaveData.Level 1");
    EXPECT_EQ(Flip().GetSeedAllNum(), 0);
}

TEST_F(FlipGame, TheHourglassBeckonsOnceAllIsGathered) {
    Open({{0, ShaLou, ClickNoget}, {1, FengLing, ClickNoget}, {2, ChuiZi, ClickNoget}}, ClickGet);
    auto swings = [](int cell) { return Sight::Find(fmt::format("gameBgGroup/{}/icon", cell)).Angle() != 0; };
    Play("wait 0.3");
    EXPECT_FALSE(swings(0));
    Play("tap gameBgGroup/1; wait 0.9");
    EXPECT_TRUE(swings(0));
    EXPECT_FALSE(swings(2));
}

TEST_F(FlipGame, ABlastThatEndsTheBoardLeavesTheNextOneAlone) {
    Open({{2, ZhaDan_a, ClickNoget}, {1, ShaLou, ClickNoget}}, ClickGet);
    // The blast from cell 2 also hits the hourglass at 1, which ends the board. Whatever is left
    // of the blast must open none of the 48 new cards, nor leave the taps locked.
    Play("tap gameBgGroup/2; wait 3; expect save GardenFPgameSaveData.Level 1");
    EXPECT_EQ(std::ssize(Flip().CellsThatAre(Noclick)), CELLS);
    EXPECT_TRUE(Flip().GameSaveData().canClick);
}

TEST_F(FlipGame, ABoardThatIsUsedUpIsReplacedWhenItIsLaidOut) {
    Open({}, ClickGet);
    Play("wait 2; expect save GardenFPgameSaveData.Level 1; expect gameBgGroup/47/zhezhao");
}
