#include "doors/Hotel.h"
#include "engine/touch/Input.h"
#include "framework/base/ABTestManager.h"
#include "framework/base/GoodsTables.h"
#include "hotel/economy/LoadedHotel.h"
#include "hotel/economy/TaskManager.h"
#include "store/core/StoreManager.h"

namespace hotel {
namespace {

struct HotelEconomy : LoadedHotel {
    static void BuildEarning(int id, int coinsAMinute) {
        HotelCrossResources::GetRoomData(id)->coinReward = coinsAMinute;
        Build(id)->CurVisitor = 300001;
        Records().SaveRoomSaveData();
        Economy().SetOfflineDT();
    }
    static double Earned() { return Economy().GetOfflineProfit(false).ToDouble(); }
    static double EarnsIn(TimeSpan time) { return Economy().GetOfflineProfitWithSecond(static_cast<int>(time.TotalSeconds())).ToDouble(); }
};

TEST_F(HotelEconomy, IncomeWhileAwayStopsAtTheCapWhichBoughtHoursRaise) {
    EXPECT_EQ(Economy().GetOfflineProfitWithSecond(60), BigNum(11)) << "without a room";
    Build(100001);
    Economy().SetOfflineDT();
    EXPECT_EQ(Earned(), 0);
    Wait(TimeSpan::Hours(1));
    EXPECT_EQ(Earned(), 0) << "before the first guest";
    BuildEarning(100001, 10);
    BuildEarning(100002, 10);
    Wait(TimeSpan::Hours(6));
    EXPECT_NEAR(Earned(), 2400, 0.01);
    store::StoreManager::ChangeStoreData().offlineLimit = 1.5f;
    EXPECT_NEAR(Earned(), 4200, 0.01);

    Economy().ClearOffline();
    phone.Restart();
    Start();
    EXPECT_EQ(Earned(), 0);
    Wait(TimeSpan::Days(-1));
    EXPECT_EQ(Earned(), 0);
    Economy().SetOfflineDT();  // as on entering the hotel
    Wait(TimeSpan::Hours(1));
    EXPECT_GT(Earned(), 0);
}

TEST_F(HotelEconomy, WhatWaitsStaysWhenTheClockIsSetBackAndMoreFollowsUpToTheCap) {
    BuildEarning(100001, 10);
    for (int hours : {1, 5, 30}) {
        Economy().ClearOffline();
        Wait(TimeSpan::Hours(1));
        Session::Get<Input>().SetFocus(false);  // whoever goes to the phone's settings leaves the game
        Wait(TimeSpan::Hours(-hours));
        Session::Get<Input>().SetFocus(true);
        EXPECT_NEAR(Earned(), 600, 0.01) << hours;
        Wait(TimeSpan::Minutes(30));
        EXPECT_NEAR(Earned(), 900, 0.01) << hours;
        Wait(TimeSpan::Hours(5));
        EXPECT_NEAR(Earned(), 1200, 0.01) << hours;
    }
}

TEST_F(HotelEconomy, AHotelThatIsNotShownAlsoKeepsItsEarningsWhenTheClockIsSetBack) {
    BuildEarning(100001, 10);
    double anHour = EarnsIn(TimeSpan::Hours(1));
    Show(HotelTheme::terror);
    Wait(TimeSpan::Hours(1));
    Session::Get<Input>().SetFocus(false);
    Wait(TimeSpan::Hours(-5));
    Session::Get<Input>().SetFocus(true);
    Wait(TimeSpan::Minutes(30));
    Show(HotelTheme::normal);
    HotelCrossResources::GetRoomData(100001)->coinReward = 10;
    EXPECT_NEAR(Earned(), 1.5 * anHour, 1);
}

TEST_F(HotelEconomy, WhoLeavesInTheMiddleOfASwitchLosesNoEarnings) {
    Show(HotelTheme::terror);
    BuildEarning(101001, HotelCrossResources::GetRoomData(101001)->coinReward);
    double anHour = EarnsIn(TimeSpan::Hours(1));
    ASSERT_GT(anHour, 0);
    Show(HotelTheme::normal);
    Wait(TimeSpan::Hours(1));
    Economy().SetCurrentTheme(HotelTheme::terror);
    HotelManagers::I().Dispose();
    ModuleManager::I().Notification(MSG_Hotel_BankOfflineProfit, true);  // a star level is reached
    Show(HotelTheme::terror);
    EXPECT_NEAR(Earned(), anHour, 1);
}

TEST_F(HotelEconomy, AJourneyToAnotherTimeZoneCostsNoEarnings) {
    BuildEarning(100001, 10);
    phone.Restart();
    FileUtils::SaveData("HotelPropertySaveData", R"({"offlinePair": {"normal": {
        "offlineMarkDT": "01/01/2026 16:30:00", "offlineDtMark": "2026-01-01T16:30:00.5+05:00"}}})");  // here it is noon
    Start();
    EXPECT_NEAR(Earned(), EarnsIn(TimeSpan::Minutes(30)), 1);
    Economy().ClearOffline();
    std::string saved = FileUtils::ReadData("HotelPropertySaveData").value_or("");
    EXPECT_NE(saved.find(R"("offlineDtMark":"2026-01-01T12:00:0)"), saved.npos) << saved;
    EXPECT_NE(saved.find(R"(+00:00")"), saved.npos) << saved;
}

TEST_F(HotelEconomy, ABonusCountsOnlyForItsOwnTimeAndItsOwnClassOfRooms) {
    BuildEarning(100001, 10);
    BuildEarning(100006, 100);  // the spa
    Wait(TimeSpan::Minutes(10));
    Economy().SetOfflineMulti(0.5f, RoomType::spa);
    Economy().SetOfflineMulti(9, RoomType::seaGuest);
    Wait(TimeSpan::Minutes(10));
    Economy().SetEventMulti(1);
    Wait(TimeSpan::Minutes(10));
    EXPECT_NEAR(Earned(), 1100 + 1600 + 2700, 0.01);
    EXPECT_EQ(Economy().GetProfitMulti(false, RoomType::spa), 2) << "waiters add nothing to what guests pay";
}

TEST_F(HotelEconomy, EachThemeKeepsItsRoomsWhileTheStoreAndTheTasksCountThemAll) {
    int city = HotelCrossResources::GetRoomData(100001)->coinReward;
    Build(100001);
    Show(HotelTheme::terror);
    EXPECT_TRUE(Records().RoomSaveDataPair().empty());
    BuildEarning(101001, 30);
    TaskManager::CaluUnlockCount();
    EXPECT_EQ(TaskManager::GetRoomUnlockCount(), 2);
    EXPECT_EQ(Economy().GetOfflineProfitWithSecond(60), BigNum(30));
    EXPECT_EQ(ModuleManager::I().Invoke(MSG_Hotel_ProfitOfSeconds, 120), BigNum(2 * (city + 30)));

    ModuleManager::I().ModuleEnter(ModuleType::Hotel);
    ModuleManager::I().ModuleExit(ModuleType::Hotel);
    EXPECT_FALSE(HotelDataManager::Exists());
    EXPECT_EQ(ModuleManager::I().Invoke(MSG_Hotel_Theme), 1);
    Show(HotelTheme::normal);
    EXPECT_TRUE(Records().GetRoomSaveData(100001, false)->IsLivedIn());
}

TEST_F(HotelEconomy, StarsReachALevelAtItsThresholdAndLevelsOpenThemes) {
    auto& levels = HotelCrossResources::GetStarDatas();
    for (auto [stars, level] : {std::pair{levels[0].starValue - 1, 0}, {levels[0].starValue, 1}, {1'000'000, int(levels.size()) - 1}}) {
        PropertyManager::Change().star = stars;
        EXPECT_EQ(ModuleManager::I().Invoke(MSG_Hotel_StarLevel), level);
    }
    for (auto [level, themes] : {std::pair{4, 1u}, {5, 2u}, {7, 2u}, {8, 3u}}) {
        Level() = level;
        Economy().DealHotelThemeUnlock();
        EXPECT_EQ(Economy().HotelThemeSaveData().unlockThemes.size(), themes);
    }
}

TEST_F(HotelEconomy, BoostsStartAgainAfterMidnight) {
    Economy().CheckDaily();
    Economy().OfflineTimeADD(true);
    Wait(TimeSpan::Minutes(11 * 60 + 59));
    Economy().CheckDaily();
    EXPECT_EQ(Economy().HotelStoreSaveData().adTimes_Offline, 1);
    Wait(TimeSpan::Minutes(2));
    Economy().CheckDaily();
    EXPECT_EQ(Economy().HotelStoreSaveData().adTimes_Offline, 0);
}

TEST_F(HotelEconomy, WhatWaitsForTheHotelIsGrantedOnceAndItsStarsSurviveAKill) {
    store::StoreManager::ChangePurchases().FurnitureSuitReady() = {"inapp_fur_xy", "no_such_suit", "inapp_fur_xy"};
    store::StoreManager::ChangeStoreData().WaiterIDSReady() = {310003};
    for (auto [kind, id] : {std::pair{0, "ft_aj_hua"}, {0, "ft_aj_hua"}, {1, "ft_aj_deng"}})
        ModuleManager::I().Notification(MSG_Hotel_Grant, kind, id);
    EXPECT_FALSE(Records().FurnitureIsUnlock("ft_aj_hua"));
    EXPECT_TRUE(ModuleManager::I().Invoke(MSG_Hotel_FurnitureOffer, "ft_aj_hua").unlocked) << "nobody buys it again";
    ModuleManager::I().Notification(MSG_Hotel_GrantReadyFurniture);

    phone.Restart();
    Start();
    ModuleManager::I().Notification(MSG_Hotel_GrantReadyFurniture);
    EXPECT_EQ(Records().UnlockData().FurnitureIDS.size(), 8u);
    EXPECT_EQ(PropertyManager::UserStar(), 8 * Tables().GetFurnitureUnLockData("ft_aj_hua")->starReward);
    EXPECT_EQ(Records().WaiterSaveData().owned, std::vector{310003});
    EXPECT_TRUE(ModuleManager::I().Invoke(MSG_Hotel_FurnitureOffer, "ft_xy_hua").unlocked);
    EXPECT_EQ(ModuleManager::I().Invoke(MSG_Hotel_FurnitureOffer, "ft_aj_deng").diamonds, 15);
}

TEST_F(HotelEconomy, ASuitCostsWhatItsPiecesCostInEitherVariant) {
    for (ABType_RES variant : {ABType_RES::A, ABType_RES::B}) {
        phone.Restart();
        ABTestManager::SetVariant(variant);
        Start();
        for (size_t suit = 0; suit < std::size(Common::GOODS_FURNITURES); ++suit) {
            const char* id = Common::GOODS_FURNITURES[suit];
            int pieces = 0;
            for (const char* piece : Common::FurnitureSuit(EFurniture(suit)))
                pieces += ModuleManager::I().Invoke(MSG_Hotel_FurnitureOffer, piece).diamonds;
            EXPECT_EQ(store::StoreManager::GoodsInfoWithID().Get(id)->Price(), pieces) << id;
        }
    }
}

TEST_F(HotelEconomy, ATeamCostsWhatItsHiresCountInItInEitherVariant) {
    for (ABType_RES variant : {ABType_RES::A, ABType_RES::B}) {
        phone.Restart();
        ABTestManager::SetVariant(variant);
        Start();
        for (HotelTheme theme : ALL_THEMES) {
            Show(theme);
            for (auto& [id, waiter] : Tables().GetWaiterDataPair(theme)) Records().HasWaiter(id);
            for (auto& [team, row] : store::StoreManager::GoodsInfoWithType(EGoodsType::waiterGift)) {
                std::span<const int> staff = store::WaitersOf(store::EWaiterGift(team));
                if (!Tables().GetWaiterData(staff[0])) continue;  // of another hotel
                int hires = 0;
                for (int waiter : staff) hires += ModuleManager::I().Invoke(MSG_Hotel_WaiterAdTimes, waiter);
                EXPECT_EQ(row.Price(), hires * Common::DIAMOND_PER_WAITER_AD) << row.id << ": else who has them all is sold a rest";
            }
        }
    }
}

TEST_F(HotelEconomy, ATaskCountsOnlyWhatHappensAfterItBecameCurrent) {
    auto& tasks = Tables().GetTaskDatas();
    tasks[0]->condition = {{TaskType::serviceFinish, 1}};
    tasks[1]->condition = {{TaskType::serviceFinish, 2}};
    tasks[2]->condition = {{TaskType::collectCoin, 1000}};
    TaskManager::RefreshTaskMark();
    for (int i = 0; i < 3; ++i) TaskManager::Check_ServiceFinish();
    EXPECT_EQ(TaskManager::CheckCompleted(), TaskStatus::completed);
    TaskManager::GetReward(*tasks[0]);
    EXPECT_EQ(TaskManager::CheckCompleted(*TaskManager::PopTaskData()).processText, "0/2");

    TaskManager::Check_CollectCoin(5000);
    TaskManager::GetReward(*tasks[1]);
    TaskManager::RefreshTaskMark();
    TaskManager::Check_CollectCoin(999.5);
    EXPECT_EQ(TaskManager::CheckCompleted(), TaskStatus::doing);
    TaskManager::Check_CollectCoin(0.5);
    EXPECT_EQ(TaskManager::CheckCompleted(), TaskStatus::completed);

    for (auto& task : tasks) TaskManager::GetReward(*task);
    EXPECT_EQ(TaskManager::GetCurrentTask(), std::pair(tasks.back(), TaskStatus::sucess));
}

TEST_F(HotelEconomy, FurnitureTasksLeaveOutWhatARoomComesWith) {
    Build(100004)->GetFurnitureSaveData(FurnitureType::bed, 0)->openDisplay = true;  // beside its curtain and its stair
    EXPECT_EQ(TaskManager::CheckCompleted({.condition = {{TaskType::furnitureBuy, 4}}}).processText, "1/4");
    for (const char* id : {"ft_fg_chuang", "ft_xy_chuang", "ft_xy_chuang"}) TaskManager::Check_FurnitureDisplay(id);
    EXPECT_EQ(TaskManager::CheckCompleted({.condition = {{TaskType::furnitureDisplay, 4}}}).process, 0.25f);
}

}  // namespace
}  // namespace hotel
