#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/base/Json.h"
#include "engine/base/Session.h"
#include "engine/store/Store.h"
#include "framework/modules/ModuleManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "framework/player/UserManager.h"

namespace {

class PlayerTest : public testing::Test {
protected:
    void Save(const char* key, const char* json) { Session::Get<Store>().SetText(key, json); }
    void Pass(double seconds) { Session::Get<Clock>().MoveNow(TimeSpan::Seconds(seconds)); }
    struct PropertySaveData& Own() { return PropertyManager::Change(); }
    std::string MarkBefore(double seconds) { return (Session::Get<Clock>().Now() - TimeSpan::Seconds(seconds)).ToMark(); }

    Session session{{.testClock = true}};
};

TEST_F(PlayerTest, ANewPlayerOwnsALittle) {
    PropertyManager::Init();
    EXPECT_EQ(Own().profit, BigNum(200));
    EXPECT_EQ(Own().ap, 80);
    EXPECT_EQ(Own().tips, 1);
    EXPECT_FALSE(Own().showTimmer());
}

TEST_F(PlayerTest, EnergyGrowsWhileTheGameIsClosed) {
    struct Case {
        int before, away, after;
        bool grows;
    } cases[] = {{70, 1000, 78, true}, {79, 1000, 80, false}, {10, 100, 10, true}, {105, 1000, 105, false}};
    for (auto& [before, away, after, grows] : cases) {
        Own().ap = before;
        Own().apMarkDT = before < 80 ? MarkBefore(away) : "";
        PropertyManager::Init();
        EXPECT_EQ(Own().ap, after);
        EXPECT_EQ(Own().showTimmer(), grows);
        PropertyManager::OnUpdate();
        EXPECT_EQ(Own().ap, after);
    }
}

TEST_F(PlayerTest, EnergySpentGrowsBackByTheClock) {
    PropertyManager::Init();
    PropertyManager::UserReduceAP(5);
    Pass(119);
    PropertyManager::OnUpdate();
    EXPECT_EQ(Own().ap, 75);
    Pass(2);
    PropertyManager::OnUpdate();
    EXPECT_EQ(Own().ap, 76);
    Pass(-8 * 3600);  // the player has flown west
    PropertyManager::OnUpdate();
    Pass(121);
    PropertyManager::OnUpdate();
    EXPECT_EQ(Own().ap, 77);
    TimeSpan told;
    PropertyManager::AddApCallBack({&ModuleManager::I(), [&](TimeSpan left) { told = left; }});
    PropertyManager::UserAddAP(30);
    EXPECT_EQ(told.TotalSeconds(), 120);
    EXPECT_FALSE(Own().showTimmer());
}

TEST_F(PlayerTest, CoinsStopAtNothing) {
    Own().profit = BigNum(12500);
    PropertyManager::UserReduceProfit(BigNum(500));
    EXPECT_EQ(Own().profit.ToString(), "12K");
    PropertyManager::UserReduceProfit(BigNum(2'000'000));
    EXPECT_TRUE(Own().profit.IsZero());
}

TEST_F(PlayerTest, SmallSumsCountInALargePurse) {
    struct Case {
        double purse, change, after;
    };
    for (auto [purse, change, after] : {Case{2e6, 30, 2e6 + 30},
                                        {2e6, -30, 2e6 - 30},
                                        {1e6, -1, 999'999},
                                        {40, 3e6, 3e6 + 40},
                                        {2e9, 980, 2e9 + 1000},
                                        {2e9, -4000, 2e9 - 4000}}) {
        Own().profit = purse;
        (change > 0 ? PropertyManager::UserAddProfit : PropertyManager::UserReduceProfit)(std::abs(change));
        EXPECT_NEAR(Own().profit.ToDouble(), after, 0.01) << purse << " " << change;
    }
}

TEST_F(PlayerTest, SumsBelowABillionairesLastDigitAddUp) {
    Own().profit = 2e9;
    for (int pile = 0; pile < 150; ++pile) PropertyManager::UserAddProfit(20);
    EXPECT_NEAR(Own().profit.ToDouble(), 2e9 + 3000, 0.01);
    for (int price = 0; price < 10; ++price) PropertyManager::UserReduceProfit(600);
    EXPECT_NEAR(Own().profit.ToDouble(), 2e9 - 3000, 0.01);

    PropertyManager::UserAddProfit(40);
    PropertyManager::UserReduceProfit(Own().profit);
    EXPECT_NEAR(Own().profit.ToDouble(), 40, 0.01);
}

TEST_F(PlayerTest, CountersStopAtTheLargestNumber) {
    for (int times = 0; times < 2; ++times)
        for (auto* add :
             {PropertyManager::UserAddAP, PropertyManager::UserAddTips, PropertyManager::UserAddDiamond, PropertyManager::UserAddStar})
            add(2'000'000'000);
    for (int counter : {Own().ap, Own().tips, Own().diamond, Own().star}) EXPECT_EQ(counter, INT_MAX);
}

TEST_F(PlayerTest, WhatFliesIsOwnedAtOnceAndCountedWhenItLands) {
    Own().profit = 100;
    Action<> first = PropertyManager::SendProfit(20), second = PropertyManager::SendProfit(30);
    EXPECT_EQ(Own().profit, BigNum(150));
    EXPECT_EQ(PropertyManager::ShownProfit(), BigNum(100));
    first();
    first();
    EXPECT_EQ(PropertyManager::ShownProfit(), BigNum(120));
    PropertyManager::UserReduceProfit(140);
    EXPECT_TRUE(PropertyManager::ShownProfit().IsZero()) << "spent before it has landed";
    second = {};  // cut short
    EXPECT_EQ(PropertyManager::ShownProfit(), BigNum(10));
}

TEST_F(PlayerTest, ANewStarLevelIsAnnouncedOnceThePlayerIsInTheHotel) {
    struct Hotel : IModule {
        std::vector<int> risenFrom;
        Value Invoke(int, const Args&) override { return PropertyManager::UserStar() / 10; }
        void Notification(int id, const Args& args) override {
            if (id == 2) risenFrom.push_back(args.Get<int>(0));
        }
    };
    auto hotel = std::make_shared<Hotel>();
    ModuleManager::I().AddModule(ModuleType::Hotel, hotel);
    PropertyManager::UserAddStar(15);
    PropertyManager::UserAddStar(10);
    EXPECT_EQ(Own().starLevel, 2);
    EXPECT_TRUE(hotel->risenFrom.empty());
    ModuleManager::I().ModuleEnter(ModuleType::Hotel);
    PropertyManager::DealStar();
    PropertyManager::DealStar();
    PropertyManager::UserAddStar(20);
    EXPECT_EQ(hotel->risenFrom, (std::vector<int>{0, 2}));

    Action<> landed = PropertyManager::SendStar(10);
    PropertyManager::OnUpdate();
    EXPECT_EQ(Own().star, 55);
    EXPECT_EQ(Own().starLevel, 4) << "while they fly";
    landed();
    PropertyManager::OnUpdate();
    EXPECT_EQ(hotel->risenFrom, (std::vector<int>{0, 2, 4}));

    ModuleManager::I().EnterBackground(ModuleType::Hotel);
    PropertyManager::UserAddStar(10);
    ModuleManager::I().EnterForeground(ModuleType::Hotel);
    PropertyManager::UserAddStar(10);
    PropertyManager::DealStar();
    EXPECT_EQ(hotel->risenFrom, (std::vector<int>{0, 2, 4, 5})) << "from each level once";
}

TEST_F(PlayerTest, BalancesAreTextForAnalytics) {
    Own().profit = BigNum(12500);
    Own().tips = 4;
    EXPECT_EQ(PropertyManager::GetProfitString({LevelRewardType::coin, LevelRewardType::star, LevelRewardType::hint}),
              "coins:12.5K,,hint:4");
    PropertyManager::UserReduceTips(9);
    EXPECT_EQ(Own().tips, 0);
}

TEST_F(PlayerTest, OlderSavesAreCarriedOver) {
    struct Case {
        const char* version;
        bool car, skin, box;
        int dele;
        bool old;
    } cases[] = {{"", false, false, true, 0, false},        {"1.1.3.0", true, true, true, 0, true},
                 {"1.1.3.1", false, true, true, 0, true},   {"1.5.0.0", false, false, true, 0, true},
                 {"0.9.9.5", false, false, false, 2, true}, {"0.9.9.1", false, false, false, 1, true}};
    for (auto& expected : cases) {
        Session::Drop<Store>();
        session.Step();
        Save("UserSettingData", (std::string(R"({"version":")") + expected.version + "\"}").c_str());
        UserManager::Change() = JsonUtils::ToObject<UserData>(*Session::Get<Store>().GetText("UserSettingData"));
        UserManager::ResetDeleFileFlag();
        UserManager::Init();
        const UserData& data = UserManager::UserData();
        EXPECT_EQ(data.version, "1.8.13.0");
        EXPECT_EQ(data.lastVersion, expected.version);
        EXPECT_EQ(data.CompensateCar, expected.car) << expected.version;
        EXPECT_EQ(data.CompensateSkin, expected.skin) << expected.version;
        EXPECT_EQ(data.boxReward, expected.box) << expected.version;
        EXPECT_EQ(UserManager::DeleFileFlag(), expected.dele) << expected.version;
        EXPECT_EQ(UserManager::OldUser(), expected.old) << expected.version;
        EXPECT_FALSE(data.markDT.empty());
    }
}

TEST_F(PlayerTest, ADamagedRecordIsSetAsideAndTheGameGoesOn) {
    Save("PropertySaveData", R"({"profit":{"TempValue":5.0,"Un)");
    EXPECT_EQ(Own().ap, 80);
    EXPECT_EQ(Session::Get<Store>().GetText("PropertySaveData.damaged"), R"({"profit":{"TempValue":5.0,"Un)");
}

}  // namespace
