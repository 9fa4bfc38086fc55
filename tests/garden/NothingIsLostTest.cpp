// Plays boards and plants at random, in a hurry, with restarts and jumps of the clock. SOAK=n plays n times as long.
#include <random>

#include "InGarden.h"
#include "engine/draw/Image.h"

using namespace garden;
using enum FPgameStatus;

namespace {

// Each check compares two snapshots of what the player has: a thing may change its place, but not
// its count. AllFinds() serves the card board, AllGoods() the plots.
class NothingIsLost : public InGarden {
protected:
    // Gives 0 to count - 1. The count has to be above 0, as a remainder by 0 is undefined.
    int Any(int count) { return static_cast<int>(random() % count); }
    // True only if it tapped, so that callers can chain these with || and stop at the first button
    // that is there.
    bool TapIfSeen(const std::string& path) { return Sees(path) && (Play("tap " + path), true); }

    void Restart() {
        Play(Any(2) ? "restart" : "wait 1.1; kill");
        Play(fmt::format("clock +{}m", Any(90)));
        StartGame();
        Enter();
    }

    // What the backpack holds and what still lies on the board: playing moves things from one to the other.
    static std::map<FPitem, int> AllFinds() {
        std::map<FPitem, int> all(Flip().GameSaveData().backData.begin(), Flip().GameSaveData().backData.end());
        for (auto [cell, item] : Flip().GameSaveData().itemData)
            all[item] += IsCollectable(item) && Flip().GetPositionData_Status(cell) != ClickGet;
        // Looking up all[item] above enters a 0 for things that don't count. Left in, it would
        // make two equal hoards differ, since comparing maps compares their keys too.
        std::erase_if(all, [](auto& entry) { return entry.second == 0; });
        return all;
    }

    // All the seeds and fertiliser that the player owns, also those that have gone into plants and flowers.
    static std::map<FPitem, int> AllGoods() {
        std::map<FPitem, int> all(Flip().GameSaveData().backData.begin(), Flip().GameSaveData().backData.end());
        // A plant is worth its seed and the fertiliser of the steps below its stage: three plants
        // past one step of value 2 add 3 seeds and 6 of that fertiliser.
        auto add = [&](FPitem kind, FlowerStatus stage, int count) {
            all[kind] += count;
            for (auto& step : GardenResources::I().GetFlowerData(kind)->Consume)
                if (step.Step < stage) all[step.FertilizerID] += step.Value * count;
        };
        // Runs for kinds without fruit too, which enters their keys with 0 in both snapshots.
        for (FPitem kind : FlowerKinds()) add(kind, FlowerStatus::bearFruit, Plots().GetFruitNum(kind));
        for (int plot = 0; plot < PLOTS; ++plot)
            if (Plots().StageOf(plot)) add(Plots().GetFlowerType(plot), Plots().GetFlowerStatus(plot), 1);
        return all;
    }

    void ExpectBoardAsRecorded() {
        Play("wait 3");
        for (int cell = 0; cell < CELLS; ++cell) {
            Node* card = Sight::Named("FPGamePanel/gameBgGroup").at(0)->Child(cell);
            FPgameStatus status = Flip().GetPositionData_Status(cell);
            FPitem item = Flip().GetGetPositionData_Item(cell);
            Node* icon = card->FindBelow("icon");
            bool showsItem = icon && icon->IsActive() && icon->Scale().x > 0.9f;
            EXPECT_EQ(card->Child("zhezhao")->IsActive(), status == Noclick || status == Noclick_Look) << cell;
            // Noclick_Look is the mixed case: covered, yet with its item showing.
            EXPECT_EQ(showsItem, item != FPitem::none && (status == ClickNoget || status == Noclick_Look)) << cell;
            if (showsItem) EXPECT_EQ(icon->Get<Image>()->picture, GardenResources::I().ItemPicture(item)) << cell;
        }
    }

    void PlayCards(int taps) {
        const FPgameData& board = Flip().GameSaveData();
        auto finds = AllFinds();
        auto items = board.itemData;
        for (int level = board.Level; taps > 0; --taps) {
            Garden().AddGardenAp(1);
            // The repeats are weights: two in five for Noclick, two in five for ClickNoget, one in
            // five for Noclick_Look.
            std::vector<int> cells = Flip().CellsThatAre(std::array{Noclick, Noclick, ClickNoget, ClickNoget, Noclick_Look}[Any(5)]);
            // Dialogues go first, or they would lie over the cards. The check for no cells has to
            // come before Any(), which can't take 0.
            if (TapIfSeen("sureBtn") || TapIfSeen(Any(2) ? "yesBtn" : "noBtn") || cells.empty()) Play("wait 0.1");
            else Play(fmt::format("tap FPGamePanel/gameBgGroup/{}", cells[Any(static_cast<int>(cells.size()))]));
            // Finds are only comparable on the same board. After a change of level or of its
            // items, the line below takes a new baseline instead.
            if (board.Level == level && board.itemData == items) ASSERT_EQ(AllFinds(), finds);
            level = board.Level, items = board.itemData, finds = AllFinds();
        }
    }

    void Plant(int taps) {
        for (; taps > 0; --taps) {
            if (TapIfSeen("lackTipPanel/closeBtn")) continue;
            // With the backpack open, four in five taps go to one of its slots; the others close
            // it.
            if (Sees("backGroup") && Any(5)) Play(fmt::format("tap backGroup/{}", Any(4)));
            else if (!TapIfSeen("closeBack")) Play(fmt::format("tap FlowerRoomPanel/gameBgGroup/{}", Any(FREE_PLOTS)));
            Play(Any(10) ? fmt::format("wait {}", 0.25 + Any(4) * 0.6) : "wait 0.25; clock +2m");
        }
    }

    // The fixed seed makes each run draw the same numbers, so a failure can be repeated.
    std::mt19937 random{7};
};

}  // namespace

TEST_F(NothingIsLost, OnBoardsOrPlots) {
    Begin();
    for (int round = 0; round < 3 * Soak() && !HasFailure(); ++round) {
        SCOPED_TRACE(round);
        Play("tap goFpGameBtn; wait 0.1");
        ExpectBoardAsRecorded();
        PlayCards(130);
        ExpectBoardAsRecorded();
        if (!Sees("sureBtn")) EXPECT_TRUE(Flip().GameSaveData().canClick);
        // No wait follows these taps, so the restart can strike while cards still move.
        if (!Sees("itemTip")) PlayCards(5);
        Restart();

        auto goods = AllGoods();
        Play("tap goFlowerRoomBtn; wait 0.1");
        Plant(40);
        Restart();
        EXPECT_EQ(AllGoods(), goods);
        for (auto [item, count] : Flip().GameSaveData().backData) EXPECT_GE(count, 0);
    }
    // Without these two, a run in which the taps achieved nothing would pass as well.
    EXPECT_GT(Flip().GameSaveData().Level, 0);
    EXPECT_TRUE(std::ranges::any_of(FlowerKinds(), [](FPitem kind) { return Plots().GetFruitNum(kind) > 0; }));
}
