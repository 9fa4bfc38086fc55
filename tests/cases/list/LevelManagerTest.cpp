#include "cases/list/LevelManager.h"

#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/store/Store.h"
#include "framework/modules/StartUp.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "store/core/PassSaveData.h"

namespace cases {

// Two chapters, 00 with a and b, 01 with c and d; c opens the murder cases m1 and m2.
class LevelManagerTest : public testing::Test {
protected:
    Session session{SessionOptions{.contentFolder = "build/content", .testClock = true, .silent = true}};
    LevelConfigAsset config;
    LevelManager* levels = nullptr;

    static std::shared_ptr<LevelConfigAssetData> Case(const std::string& key) {
        auto made = std::make_shared<LevelConfigAssetData>();
        made->key = key;
        made->unlockCost = 30;
        return made;
    }
    void SetUp() override {
        TutorialManager::Init();
        PropertyManager::Init();
        StartUp::RegisterModules();
        config.chapters = {{"00", {}, {Case("a"), Case("b")}}, {"01", {}, {Case("c"), Case("d")}}};
        config.murderData = {"c", {Case("m1"), Case("m2")}};
        levels = &LevelManager::I();
    }
    LevelListData& Data(const std::string& key) { return *levels->GetLevelData(key); }
    LevelListSaveData& Saved() { return LevelRecords::I().list.Change(); }
    void Solve(const std::string& key, int seconds = 60) {
        levels->LevelBegin(Data(key));
        Session::Get<Clock>().SetNow(Session::Get<Clock>().Now() + TimeSpan::Seconds(seconds));
        levels->LevelCompleted(Data(key), true);
        levels->NextLevelWaitUnlock(Data(key), Data(key).murderMark);
    }
};

TEST_F(LevelManagerTest, AListKnowsWhatIsOpen) {
    levels->RepairListData(config);
    EXPECT_EQ(levels->NormalList(), (std::vector<std::string>{"a", "b", "c", "d"}));
    EXPECT_EQ(Data("a").status, LevelStatus::open);
    EXPECT_EQ(Data("b").status, LevelStatus::lock);
    EXPECT_EQ(Data("m1").status, LevelStatus::lock);
    EXPECT_TRUE(Data("b").breakMark && !Data("a").breakMark);
    EXPECT_EQ(levels->HotelUnlockLv, 2);
    EXPECT_EQ(levels->MurderUnlockLv, 2);

    Solve("a", 75);
    EXPECT_EQ(Data("a").sucessTime, 75);
    EXPECT_EQ(Data("b").status, LevelStatus::waitUnlock);
    Solve("b", -3600);  // summer time ends
    EXPECT_TRUE(Data("b").success());
}

TEST_F(LevelManagerTest, CasesAddedByAnUpdateWaitWhereTheirPredecessorIsSolved) {
    auto solved = std::make_shared<LevelListData>("a", 0, false);
    solved->sucessTime = 10;
    auto unlisted = std::make_shared<LevelListData>("gone", 1, false);
    unlisted->sucessTime = 10;
    Saved().levelDatas = {solved, unlisted};
    levels->RepairListData(config);
    EXPECT_EQ(Data("b").status, LevelStatus::waitUnlock);
    EXPECT_EQ(Data("c").status, LevelStatus::lock);
    EXPECT_EQ(levels->CompletedLevelList, std::vector<std::string>{"a"});
}

TEST_F(LevelManagerTest, ACaseThatIsListedTwiceIsAMistake) {
    config.murderData.Datas.push_back(Case("a"));
    EXPECT_THROW(levels->RepairListData(config), std::logic_error);
}

TEST_F(LevelManagerTest, TheNextCaseCostsEnergyOnce) {
    levels->RepairListData(config);
    Solve("a");
    PropertyManager::UserReduceAP(PropertyManager::UserGetAP() - 29);
    auto poor = levels->DecodeNextReady(false);
    EXPECT_TRUE(poor.stop);
    EXPECT_EQ(PropertyManager::UserGetAP(), 29);

    PropertyManager::UserAddAP(1);
    auto paid = levels->DecodeNextReady(false);
    EXPECT_FALSE(paid.stop);
    EXPECT_EQ(paid.cost, 30);
    EXPECT_EQ(PropertyManager::UserGetAP(), 0);
    auto open = levels->DecodeNextReady(false);
    EXPECT_FALSE(open.stop);
    EXPECT_EQ(open.cost, 0);
}

TEST_F(LevelManagerTest, AClockThatIsSetBackBeginsAFreezeAnewOnlyOnce) {
    levels->RepairListData(config);
    Data("a").Change().timeCold = 600;
    Data("a").SetDTMark();
    Session::Get<Store>().Keys();  // writes what has changed, like the end of a frame
    Session::Get<Clock>().MoveNow(TimeSpan::Days(-1));
    EXPECT_EQ(Data("a").FreezeTimeLeft(), TimeSpan::Seconds(600));
    EXPECT_EQ(FileUtils::ReadOrNew<LevelListSaveData>("LevelSaveData").levelDatas[0]->GetDTMark(), Data("a").GetDTMark());
}

TEST_F(LevelManagerTest, AChapterEndsOnTheList) {
    levels->RepairListData(config);
    Saved().comicUnlock.push_back("01");
    Solve("b");
    EXPECT_TRUE(levels->DecodeNextReady(false).stop);
    EXPECT_EQ(Saved().curLvKey, "c");
    EXPECT_EQ(Saved().curChapter, "01");
}

TEST_F(LevelManagerTest, MurderCasesAreAnnouncedOnce) {
    levels->RepairListData(config);
    Solve("c");
    EXPECT_EQ(Saved().murderRedMark, 1);
    EXPECT_EQ(Data("m1").status, LevelStatus::waitUnlock);
    EXPECT_EQ(Saved().BackListCall, std::vector{BackCall::murders});
    EXPECT_TRUE(levels->DecodeNextReady(false).stop);  // the news comes first

    Saved().BackListCall.clear();
    levels->MurderRedMarkSet(2);
    Solve("c");
    EXPECT_EQ(Saved().murderRedMark, 2);
    EXPECT_TRUE(Saved().BackListCall.empty());
    EXPECT_TRUE(levels->MurderRedMark().available);
}

TEST_F(LevelManagerTest, OnlyThePassOpensItsCases) {
    config.murderData.Datas = {Case("Murder007"), Case("Murder008"), Case("m1")};
    levels->RepairListData(config);
    Data("Murder008").status = Data("m1").status = LevelStatus::open;
    store::PassSaveData::Change().GotDecode() = {"Murder007"};
    EXPECT_TRUE(levels->PassDecodeCheck());
    EXPECT_EQ(Data("Murder007").status, LevelStatus::waitUnlock);
    EXPECT_EQ(Data("Murder008").status, LevelStatus::lock);
    EXPECT_EQ(Data("m1").status, LevelStatus::open);
    EXPECT_FALSE(levels->PassDecodeCheck());
}

TEST_F(LevelManagerTest, ChaptersAreReachedOneAfterTheOther) {
    levels->RepairListData(config);
    auto reached = levels->GetUnlockAndCompleted(config.chapters);
    EXPECT_EQ(reached.unlocked, std::vector<std::string>{"00"});
    EXPECT_TRUE(Saved().comicUnlock.empty());
    Solve("a");
    Solve("b");
    reached = levels->GetUnlockAndCompleted(config.chapters);
    EXPECT_EQ(reached.unlocked, (std::vector<std::string>{"00", "01"}));
    EXPECT_EQ(reached.completed, std::vector<std::string>{"00"});
    EXPECT_EQ(Saved().comicUnlock, (std::vector<std::string>{"00", "01"}));
}

TEST_F(LevelManagerTest, AnUpdateTakesProgressBackOnce) {
    struct {
        int before;
        bool aStays, bStays;
        int after;
    } const table[] = {{4, true, false, 5}, {2, false, false, 5}, {5, true, true, 5}};
    levels->RepairListData(config);
    LevelDataClearAsset wipes{{{3, false, {"a"}}, {5, false, {"b"}}}};
    Store& store = Session::Get<Store>();
    for (auto& row : table) {
        Saved().version = row.before;
        for (const char* key : {"a", "b"}) store.SetText(std::string("LevelProcessData_") + key, "{}");
        levels->NewVersionClearLevelData(wipes);
        EXPECT_EQ(store.Has("LevelProcessData_a"), row.aStays) << row.before;
        EXPECT_EQ(store.Has("LevelProcessData_b"), row.bStays) << row.before;
        EXPECT_EQ(Saved().version, row.after);
    }
}

}  // namespace cases
