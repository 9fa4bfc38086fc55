#include <climits>

#include "StoreTest.h"
#include "store/pass/PassManager.h"
#include "store/pass/PassPanels.h"

namespace store {
namespace {

class PassTest : public StoreTest {
protected:
    static PassManager& Pass() { return PassManager::I(); }
    static PassSaveData& Record() { return PassSaveData::Change(); }
    static PassPrizes Claim(const std::string& levels) { return ClaimLevels(JsonUtils::ToObject<std::vector<PassConfig>>(levels)); }
};

TEST_F(PassTest, PointsClimbTheLevelsAndStopAtTheLast) {
    for (auto [points, level, within] : {std::tuple{0, 1, 0}, {99, 1, 99}, {100, 2, 0}, {649, 6, 149}, {3250, 20, 0}, {9000, 20, 5750}}) {
        Record().exp = points;
        Pass().CalcPassLevel(true);
        EXPECT_EQ(std::pair(Pass().PassLevel, Pass().CacheExp), std::pair(level, within)) << points;
    }
    Pass().PassConfigs.back().lvLimit = 10;
    Pass().CalcPassLevel(true);
    EXPECT_EQ(Pass().PassLevel, 20);
}

TEST_F(PassTest, ALongTaskCompletesSeveralStagesAtOnceButOnlyWhileThePassIsOpen) {
    Record().furnitureBuy = 11;
    Pass().FurnitureBuy();
    EXPECT_EQ(Record().exp, 0);
    Record().open = true;
    Pass().Ready();
    Pass().Ready();
    Play("wait 0.5\nexpect PassTipsPanel/thisBtn\nexpect no PassTipsPanel/getBtn\nwait 3.4\nexpect no PassTipsPanel/thisBtn");
    Restart();
    EXPECT_EQ(Record().exp, 20 + 40);
    EXPECT_EQ(Record().GotTask(), (std::vector<std::string>{"long_furnitureBuy_0", "long_furnitureBuy_1"}));
}

TEST_F(PassTest, ADailyTaskPaysOnceACalendarDay) {
    Record().open = true;
    for (auto [clock, points] :
         {std::pair{"2027-03-01 23:00:00", 20}, {"2027-03-01 23:59:00", 20}, {"2027-02-27 10:00:00", 20}, {"2027-02-28 00:01:00", 40}}) {
        Play(std::string("clock ") + clock);
        Pass().OnStart();
        Pass().DiamondCost(20);
        EXPECT_EQ(Record().exp, points) << clock;
    }
    EXPECT_EQ(std::pair(Record().diamondCost, Record().diamondCostDaily), std::pair(80, 20));
}

TEST_F(PassTest, CountersNeverWrap) {
    Record().diamondCost = INT_MAX - 1;
    Record().visitorEnter = INT_MAX;
    Pass().DiamondCost(5);
    Pass().VisitorEnter();
    EXPECT_EQ(std::pair(Record().diamondCost, Record().diamondCostDaily), std::pair(INT_MAX, 0));
    EXPECT_EQ(std::pair(Record().visitorEnter, Record().visitorEnterDaily), std::pair(INT_MAX, 0));
}

TEST_F(PassTest, TheTipOfANewLevelStaysOverThatOfTheTaskAndPaysOnce) {
    Purse expected = Purse::Now();
    expected.energy += 10;
    Record().open = true;
    Pass().PassExpAdd(90);
    Pass().DiamondCost(20);
    Play("wait 0.5");
    Picture("pass_level_up");
    Play("tap PassTipsPanel/getBtn\nwait 0.5\nexpect text PassRewardPanel/gridLayout/valueText +10");
    Restart();
    EXPECT_TRUE(ClaimLevels({&Pass().PassConfigs[1], 1}).empty());
    EXPECT_EQ(Purse::Now(), expected);
}

TEST_F(PassTest, PrizesKeepTheirPicturesAndServicesThatNobodyGrantsStayUnclaimed) {
    StoreManager::ChangeStoreData().pass_Terror = true;
    PassPrizes prizes = Claim(R"([{"level": 1, "normal": {"visitor": 7, "coin": 500, "service": 3}, "vip": {"visitor": 8, "coin": 20},
                                   "icons": ["seven", "coin", "towel", "eight", "more"], "des": ["", "", "", "", ""]}])");
    std::string shown;
    for (const PassPrize& prize : prizes) shown += fmt::format("{} {}, ", prize.icon, prize.value);
    EXPECT_EQ(shown, "seven 7, eight 8, coin 520, ");
    EXPECT_EQ(Record().Got(), (std::vector<std::string>{"1_0_0", "1_0_1", "1_1_0", "1_1_1"}));
}

using OlderStoresTest = StoreTest;

TEST_F(OlderStoresTest, ASuitCostsLessForEachPieceOwnedAndLeavesTheListOnceBought) {
    neighbours.ownedFurniture = {{"ft_xy_chuang", 1}, {"ft_xy_hua", 1}, {"ft_xy_deng", 1}};
    PropertyManager::UserAddDiamond(61);
    Panels().LayerNode(PanelLayer::center)->SetTouchable(false);  // the fixture's background
    Panels().ShowPanel(STORE_PANEL, StoreType::Furnitures);
    Play("wait 0.5\ntap fur_xy");
    CloseReward();
    Play("expect no fur_xy\nexpect fur_aj");
    EXPECT_EQ(Purse::Now().diamonds, 1);
}

TEST_F(OlderStoresTest, TheFourthAdvertForDiamondsWaitsForTheNextDay) {
    WithoutOffers();
    Play("clock 2027-03-01 22:00:00");
    StoreManager::CheckDaily();
    Panels().ShowPanel(DECODE_STORE_PANEL, StoreType::Diamond, true);
    for (int advert = 0; advert < 3; ++advert) {
        Play("wait 1\ntap diamond_1\nwait 0.2");
        CloseReward();
    }
    Play("wait 1\ntap diamond_1\nwait 0.5\nexpect no DecodeStorePanel/okBtn");
    EXPECT_EQ(Purse::Now().diamonds, 45);
    Play("clock +2h\nwait 1\ntap diamond_1\nwait 0.5");
    EXPECT_EQ(Purse::Now().diamonds, 60);
}

}  // namespace
}  // namespace store
