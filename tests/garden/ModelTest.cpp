/*
 * Checks the rules of the garden's managers and the balance of its tables. The plain tests make a
 * Session with a clock they can move and call the managers directly; those on the fixture play the
 * real game, because they need loaded tables or a restart. The last part deals many boards by
 * chance and counts whether players can gather what the buildings cost.
 */
#include "InGarden.h"
#include "engine/assets/Catalogue.h"
#include "garden/model/FlowerRoomOrderManager.h"
#include "garden/model/GardenCommon.h"
#include "helpers/Eventually.h"
#include "helpers/LoggedErrors.h"

using namespace garden;
using enum FPgameStatus;

using GardenModel = InGarden;

TEST(GardenEnergy, TheTimeAwayIsCreditedInWholePoints) {
    struct Case {
        int energy, secondsAway, expected;
    };
    // A point takes 900 seconds: 2000 seconds give two, so 37 becomes 39, and 899 give none.
    // Growth stops at 40, but 45 is kept, and a clock set back takes nothing away.
    for (auto [energy, away, expected] :
         {Case{37, 2000, 39}, {35, 36000, 40}, {45, 36000, 45}, {10, 899, 10}, {10, 900, 11}, {10, -5000, 10}}) {
        Session session({.testClock = true});
        // Energy starts at 40, so it is raised to 45 first, from where each case can be reached by
        // spending.
        Garden().AddGardenAp(5);
        Garden().ReduceGardenAp(45 - energy);
        Session::Get<Clock>().MoveNow(TimeSpan::Seconds(away));
        // The second call must not credit the same time again.
        for (int twice = 0; twice < 2; ++twice) Garden().InitTimmer();
        Garden().Dispose();
        EXPECT_EQ(Garden().GetGardenAp(), expected) << energy << " after " << away;
        EXPECT_EQ(Garden().Data().showTimmer(), expected < 40);
    }
}

TEST(GardenEnergy, SpendingKeepsTheGrowingPointAndALookCreditsWhateverHasGrown) {
    Session session({.testClock = true});
    Clock& clock = Session::Get<Clock>();
    Garden().ReduceGardenAp(1);
    clock.MoveNow(TimeSpan::Seconds(600));
    Garden().ReduceGardenAp(9);
    clock.MoveNow(TimeSpan::Seconds(301));
    // 901 seconds have passed since the first point was spent, so 30 becomes 31. Had the second
    // spending started the count anew, it would stand at 301 and give nothing.
    EXPECT_EQ(Garden().CalculateAp(), 31);
    clock.MoveNow(TimeSpan::Hours(1));
    // 4501 seconds in all make five points, 30 to 35, and the second look finds nothing more to
    // credit.
    for (int twice = 0; twice < 2; ++twice) EXPECT_EQ(Garden().CalculateAp(), 35);
}

TEST_F(GardenModel, EnergyGrowsWhileTheDeviceSleepsWithTheGardenOpen) {
    Begin();
    Garden().ReduceGardenAp(Garden().GetGardenAp());
    // 7200 seconds at 900 a point make 8.
    Play("clock +2h; wait 1");
    EXPECT_EQ(Garden().GetGardenAp(), 8);
}

TEST(FlipBoard, PropsReachTheirCellsNearestFirstAndNeverAroundAnEdge) {
    using Cells = std::vector<int>;
    // Cell 14 is the third in the third row of six. The hammer takes the four cells that share a
    // side before the four at the corners.
    EXPECT_EQ(FPgameManager::ReachOf(FPitem::ChuiZi, 14), (Cells{8, 20, 13, 15, 7, 19, 9, 21}));
    // Cell 5 ends the first row: 6 is next by number but lies at the start of the row below, so it
    // is left out.
    EXPECT_EQ(FPgameManager::ReachOf(FPitem::FangDaJing, 5), (Cells{11, 4, 10}));
    // The bombs go outwards one way to the edge and then the other: first 13 and 12, then 15 to
    // 17.
    EXPECT_EQ(FPgameManager::ReachOf(FPitem::ZhaDan_a, 14), (Cells{13, 12, 15, 16, 17}));
    EXPECT_EQ(FPgameManager::ReachOf(FPitem::ZhaDan_b, 14), (Cells{8, 2, 20, 26, 32, 38, 44}));
}

TEST(FlipBoard, KnowsWhenItIsCleared) {
    struct Case {
        FPitem item;
        FPgameStatus status;
        bool butForHourglass, usedUp, gathered;
    };
    // All cells but 7 are collected, and each case says what is in 7. An hourglass alone still
    // keeps the board from being used up, and a prop does not count as something to gather. An
    // empty card is done with once it was looked at, but while it is closed all three answers are
    // no.
    for (Case left : {Case{FPitem::ShaLou, ClickNoget, true, false, true},
                      {FPitem::ChuiZi, Noclick, false, false, true},
                      {FPitem::FengLing, Noclick_Look, false, false, false},
                      {FPitem::none, Noclick_Look, true, true, true},
                      {FPitem::none, Noclick, false, false, false}}) {
        Session session({.testClock = true});
        for (int cell = 0; cell < CELLS; ++cell) Flip().UpdatePositionData(cell, cell == 7 ? left.status : ClickGet);
        if (left.item != FPitem::none) Flip().UpdataItemData(7, left.item);
        SCOPED_TRACE(NameOf(left.item));
        EXPECT_EQ(Flip().PositionData_AllClickGet(), left.butForHourglass);
        EXPECT_EQ(Flip().PositionData_AllClickGet_Protect(), left.usedUp);
        EXPECT_EQ(Flip().PositionData_AllClickGet2(), left.gathered);
    }
}

TEST(FlipBoard, TheHourglassGoesUnderARevealedCardWhenNoClosedOneIsLeft) {
    Session session({.testClock = true});
    for (int cell = 0; cell < CELLS; ++cell) Flip().UpdatePositionData(cell, cell == 30 ? Noclick_Look : ClickGet);
    // Cell 30 is the only one not collected. The second call places nothing and says so with an
    // empty result.
    EXPECT_EQ(Flip().AddShaLou(), 30);
    EXPECT_EQ(Flip().AddShaLou(), std::nullopt);
}

TEST(FlowerRoom, AnOlderSaveKeepsItsPlotsAndGetsRests) {
    Session session({.testClock = true});
    // The record has no resting times, and is written before the manager is first asked for. Its
    // plots and flowers must be read all the same, and plot 1 must count as rested, which a time
    // left below zero means.
    FileUtils::SaveData("GardenFlowerRoomData", R"({"landData":{"3":1,"1":2},"fruitData":{"YinFu":4}})");
    EXPECT_EQ(Plots().GetIsLockOne_id(), 4);
    EXPECT_EQ(Plots().GetFruitNum(FPitem::YinFu), 4);
    EXPECT_EQ(Plots().GetTimeColdTS(23), TimeSpan::Seconds(80));
    EXPECT_LT(Plots().RestLeft(1), TimeSpan());
}

TEST_F(GardenModel, ADamagedRecordIsToldOnceAndTheOthersAreKept) {
    Begin();
    Plots().UpdateFruitData(FPitem::FengLing, 3);
    // The text breaks off in the middle. The restart makes the game read it, and opening the board
    // and tapping a card must not report it a second time.
    FileUtils::SaveData("GardenFPgameSaveData", R"({"positionData":{"0":)");
    Play("restart");
    StartGame();
    Enter();
    Play("tap goFpGameBtn; wait 0.1; tap gameBgGroup/2; expect errors 1");
    EXPECT_EQ(Plots().GetFruitNum(FPitem::FengLing), 3);
}

TEST(GardenTables, ADamagedOneIsToldOnceAndTheOthersAreKept) {
    namespace fs = std::filesystem;
    fs::path built = fs::absolute("build/content");
    // The three kinds of damage are an ID that is refused, an ID that comes twice and a text that
    // breaks off.
    for (const char* damaged : {R"([{"ID":"FengLing"},{"ID":"Dandelion"}])", R"([{"ID":"FengLing"},{"ID":"FengLing"}])", "[{"}) {
        TestFolder content;
        // The content is linked instead of copied. The paths are absolute because a relative link
        // would be looked up from its own folder, and a folder is visited before what is in it, so
        // each link finds its parent.
        for (auto& entry : fs::recursive_directory_iterator(built)) {
            fs::path link = content / entry.path().lexically_relative(built);
            if (entry.is_directory()) fs::create_directory(link);
            else fs::create_symlink(entry.path(), link);
        }
        Session session({.contentFolder = content.path, .testClock = true, .silent = true});
        std::string file(Session::Get<Catalogue>().Find("table", "Garden/Config/FlowerData")->file);
        // The link goes first; writing through it would damage the built table itself.
        fs::remove(content / file);
        content.Write(file, damaged);

        LoggedErrors errors;
        bool isLoaded = false;
        GardenResources::I().LoadResources({&GardenResources::I(), [&] { isLoaded = true; }});
        // Loading goes on only while the session is stepped. The check that follows must stop the
        // test, since the first error is read after it.
        ASSERT_TRUE(Eventually([&] { return isLoaded; }, [&] { session.Step(); }));
        ASSERT_EQ(errors.lines.size(), 1u) << damaged;
        EXPECT_NE(errors.lines[0].find("Garden/Config/FlowerData"), std::string::npos) << errors.lines[0];
        // This comes from another table, which must have been loaded in spite of the damaged one.
        EXPECT_TRUE(GardenResources::I().GetDiamondRewardData(9));
    }
}

TEST_F(GardenModel, BoardsFollowTheRowOfTheirLevelAndPropsTakeTurns) {
    Begin();
    std::map<FPitem, int> props;
    // A row holds from its own level until the next row begins: level 3 still uses row 0, level 10
    // row 4, and 900 the last one, 11.
    for (auto [level, row] : {std::pair{0, 0}, {3, 0}, {4, 4}, {10, 4}, {11, 11}, {900, 11}}) {
        const FPGameData& rules = *GardenResources::I().GetFPGameData(row);
        FPgameData& board = Flip().Change();
        board.Level = level;
        Flip().UpdateGame();
        int finds = 0;
        for (auto [cell, item] : board.itemData) {
            // An item that the row's pool lacks adds 0 and one listed twice adds 2, so the sum
            // equals cw_num when each find is listed once.
            if (!IsCollectable(item)) ++props[item];
            else finds += std::ranges::count(rules.Pool, item, &FPGamePoolData::ItemID);
        }
        EXPECT_EQ(finds, board.cw_num) << level;
        EXPECT_EQ(std::ssize(board.itemData), board.cw_num + board.dj_num);
        EXPECT_TRUE(finds >= rules.ItemValue[0] && finds <= rules.ItemValue[1]) << level;
    }
    EXPECT_FALSE(props.contains(FPitem::ShaLou));
    // The props are counted over all six boards. Taking turns, the hammer comes first and is at
    // most one ahead of ZhaDan_b.
    EXPECT_LE(props[FPitem::ChuiZi] - props[FPitem::ZhaDan_b], 1);
    EXPECT_GE(props[FPitem::ChuiZi], props[FPitem::ZhaDan_b]);
}

TEST_F(GardenModel, DiamondOrdersAreLimitedUntilTheNextDay) {
    Begin();
    auto& orders = FlowerRoomOrderManager::I();
    auto diamondOrdersAmong = [&](int draws) {
        int count = 0;
        // Each draw replaces the order in slot 0 and is counted if it pays diamonds.
        for (; draws > 0; --draws) orders.UpdateOrderData(0), count += orders.PaysDiamonds(orders.GetOrder_id_Data(0));
        return count;
    };
    orders.ResetOnNewDay();
    EXPECT_EQ(diamondOrdersAmong(200), 3);
    EXPECT_EQ(orders.GetOrder_id_Data(0), 2);  // of the second pool
    // Setting the clock back two days grants no new orders, yet the days are counted from there
    // afterwards. Eleven hours on it is still the same day; two more bring the next, although the
    // clock is then 35 hours behind where it began.
    for (const char* noNewDay : {"clock -48h", "clock +11h"}) {
        Play(noNewDay);
        orders.ResetOnNewDay();
        EXPECT_EQ(diamondOrdersAmong(200), 0) << noNewDay;
    }
    Play("clock +2h");
    orders.ResetOnNewDay();
    EXPECT_EQ(diamondOrdersAmong(200), 3);
}

// ---- the balance of the tables ----

namespace {

using Goods = std::map<FPitem, int>;

// The seeds and the fertiliser from which the flowers for an item grow.
void AddNeedsOf(GardenItemType item, Goods& needs) {
    // A flower takes one seed, and each stage but the last takes fertiliser. Two flowers with a
    // stage that needs 3 add 2 seeds and 6 of that fertiliser.
    for (auto& material : GardenResources::I().GetArchitectureData(item)->Consume) {
        needs[material.FlowerID] += material.Value;
        for (auto& stage : GardenResources::I().GetFlowerData(material.FlowerID)->Consume)
            if (stage.Step != FlowerStatus::bearFruit) needs[stage.FertilizerID] += stage.Value * material.Value;
    }
}

// Whether nothing is needed any more, after so many cards were turned from the first on, without any prop.
bool Gather(int cards, Goods& needs) {
    // What nobody needs gets an entry below zero, which does no harm. Surplus stays in needs and
    // counts towards later wants; with 0 cards this only asks whether all is covered.
    for (int cell = 0; cell < cards; ++cell) --needs[Flip().GetGetPositionData_Item(cell)];
    return std::ranges::all_of(needs, [](auto& need) { return need.second <= 0; });
}

}  // namespace

TEST_F(GardenModel, TheFirstEnergyPaysForTheFirstBuilding) {
    constexpr int PLAYERS = 300;
    Begin();
    int paid = 0;
    for (int player = 0; player < PLAYERS; ++player) {
        Goods needs;
        AddNeedsOf(GardenItemType::spring_table, needs);
        Flip().DealGuidedBoard();
        // One player turns as many cards as the full energy pays for. At least 297 of the 300 must
        // then have all that the first building takes.
        paid += Gather(GARDENAP_RECOVER_LIMIT, needs);
    }
    EXPECT_GE(paid, PLAYERS * 0.99);
}

TEST_F(GardenModel, EverythingCanBeBuiltAndTheTrackEndsWithIt) {
    constexpr int PLAYERS = 100;
    Begin();
    int allBoards = 0, lacking = 0;
    for (int player = 0; player < PLAYERS; ++player) {
        Goods needs, known;
        // This is a reference to the saved Level itself, so counting a board also raises the level
        // by which UpdateGame deals the next one.
        int& boards = Flip().Change().Level = 0;
        for (GardenType season : {GardenType::spring, GardenType::autumn, GardenType::winter}) {
            Goods wanted;
            for (GardenItemType item : ItemsOf(season)) AddNeedsOf(item, wanted);
            // Added to what is there, so that the surplus of earlier seasons is used up first.
            for (auto [good, count] : wanted) needs[good] += count;
            // A season goes on until its needs are met. The bound of 100 lets tables that are too
            // poor fail the limits below instead of running forever.
            for (; !Gather(0, needs) && boards < 100; ++boards) {
                Flip().UpdateGame(), Gather(CELLS - 1, needs);
                // Counts the boards that hold no item, from FengLing on in the enum, which this
                // season wants and no earlier one did.
                lacking += std::ranges::none_of(Flip().GameSaveData().itemData, [&](auto& find) {
                    return find.second >= FPitem::FengLing && wanted.contains(find.second) && !known.contains(find.second);
                });
            }
            // The count runs on from season to season, so these are totals: 35 boards for the
            // first two together, not for the second alone.
            EXPECT_LE(boards, (std::array{20, 35, 55}[int(season)])) << NameOf(season);
            // Moves the new goods over and leaves wanted changed, which is why it comes last.
            known.merge(wanted);
        }
        EXPECT_GE(boards, 15);
        allBoards += boards;
    }
    EXPECT_LE(lacking, allBoards / 100) << "boards without seeds that their season is the first to want";
    // The clover of each building is added once, and together it must reach all nine steps of the
    // track.
    for (GardenItemType item : AllFrom(GardenItemType::spring_table, GardenItemType::winter_bridge))
        Garden().UserAddClover(GardenResources::I().GetArchitectureData(item)->ExpOutput);
    EXPECT_EQ(Garden().NewlyReachedSteps().size(), 9u);
}

TEST_F(GardenModel, AllThatTheTablesNameIsThere) {
    Begin();
    GardenResources& tables = GardenResources::I();
    // Running over the enum from end to end also takes in an item that is later added in between,
    // so it fails here until it has a picture.
    for (FPitem item : AllFrom(FPitem::HuaFei_Lv1, FPitem::ZhaDan_b)) EXPECT_TRUE(tables.ItemPicture(item)) << NameOf(item);
    for (FPitem kind : FlowerKinds()) {
        const FlowerData& flower = *tables.GetFlowerData(kind);
        EXPECT_TRUE(tables.FlowerPicture(kind) && !Words(flower.Name).empty() && !Words(flower.FruitName).empty()) << NameOf(kind);
        // A stage may be shown by a picture or by an animation of the shared skeleton; one of them
        // is enough.
        for (auto& stage : flower.Consume)
            EXPECT_TRUE(Sprite(stage.StepTexture) || SkeletonAsset::Find("Garden/flowers")->FindAnimation(stage.SpineName)) << NameOf(kind);
    }
    for (GardenItemType item : AllFrom(GardenItemType::spring_table, GardenItemType::winter_bridge))
        EXPECT_TRUE(Sprite("f_" + NameOf(item)) && !Words(tables.GetArchitectureData(item)->Name).empty()) << NameOf(item);
    for (int id = 300001; id <= 300019; ++id) EXPECT_TRUE(tables.GetVisitorSkeletonAsset(id)) << id;
    // The free plots have no lock, so the table is asked only for the rest, counted from 1.
    for (int plot = 1; plot <= PLOTS - FREE_PLOTS; ++plot) EXPECT_TRUE(tables.GetLandLockData(plot)) << plot;
}
