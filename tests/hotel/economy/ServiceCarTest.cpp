/*
 * Runs the service car frame by frame and across absences, and checks the coins and items it
 * gathers. A round is 3600 units long and gives a bag of coins at 1200 and at 2400 and an item at
 * 3600. Drive lets time pass with the hotel open, Away disposes the manager before moving the
 * clock, and the next Car() call catches up on the time away.
 */
#include "hotel/economy/LoadedHotel.h"
#include "hotel/economy/ServicePurchaseManager.h"

namespace hotel {
namespace {

struct ServiceCarModel : LoadedHotel {
    // Shared with the tables, so what a test writes here changes how the car behaves.
    std::shared_ptr<ServicePurchaseData> row = Tables().GetServicePurchaseDataByStarLv(0);

    ServiceCarModel() {
        *row = {.onlineSpeed = 3600, .offlineSpeed = 1, .coin = 5, .speedUp = 2.1f, .itemLimit = 10, .itemID = {"a"}, .itemWeight = {1}};
        Session::Get<Clock>().SetNow(Clock::TEST_START);  // the save keeps whole seconds
        // A new car already holds one item, which would spoil the counts in the tests.
        Car().PurchaseSaveData.Change().ServiceCacheCountPair().clear();
    }
    static ServicePurchaseManager& Car() { return ServicePurchaseManager::I(); }
    void Drive(double seconds) {
        for (auto frames = std::lround(seconds * 60); frames > 0; --frames) phone.session->Step(), Car().OnUpdate();
    }
    static void Away(double seconds) {
        Car().PurchaseSaveData.Change().exitMarkDT.Set();
        Car().Dispose();
        Wait(TimeSpan::Seconds(seconds));
    }
    // Coins, items, and how far the running round has come.
    static std::tuple<int, int, int> Cargo() {
        auto& car = *Car().PurchaseSaveData;
        return {car.CoinCache.ToDouble(), Car().GetCacheCount(), car.CurTimeLine ? std::lround(car.CurTimeLine->timmer) : -1};
    }
};

TEST_F(ServiceCarModel, ARoundBringsTwoBagsAndAnItemAndCoinsAloneAreNotCollected) {
    row->onlineSpeed = 600;  // ten a frame
    int driven = 0;
    for (auto [way, coins] : {std::pair{1190, 0}, {1210, 5}, {1300, 5}, {2390, 5}, {2410, 10}, {3590, 10}}) {
        Drive((way - driven) / 600.0);
        driven = way;
        EXPECT_FALSE(Car().CarClear(false));
        EXPECT_EQ(Cargo(), std::tuple(coins, 0, way));
    }
    Drive(20 / 600.0);
    EXPECT_EQ(Car().GetCacheCount(), 1);
    EXPECT_EQ(Car().PurchaseSaveData->CoinCache, BigNum(10));
}

TEST_F(ServiceCarModel, ANewCarHoldsABurgerAndTheStockNeverFallsBelowNothing) {
    Show(HotelTheme::terror);
    EXPECT_EQ(Car().PurchaseSaveData.Change().ServiceCacheCountPair(), (ServiceCounts{{"xq_sw_hanbao", 1}}));
    EXPECT_EQ(Car().GetServiceCount("xq_sw_hanbao"), Tables().GetServiceData("xq_sw_hanbao")->initialNum);
    Car().ServiceModified(false, "xq_sw_hanbao", true, 99);
    Show(HotelTheme::normal);
    EXPECT_EQ(Car().GetServiceCount("xq_sw_hanbao"), 0);
}

TEST_F(ServiceCarModel, DrivesOnWhileTheDeviceSleepsWithTheHotelOpen) {
    Drive(1 / 60.0);
    // Sleep counts at the offline speed of 1: 50 seconds give 50 units and no item, 3 hours give
    // 10800 units, which is three rounds.
    for (auto [asleep, items] : {std::pair{TimeSpan::Seconds(50), 0}, {TimeSpan::Hours(3), 3}}) {
        Wait(asleep);
        Drive(1 / 60.0);
        EXPECT_EQ(Car().GetCacheCount(), items);
    }
}

TEST_F(ServiceCarModel, AFullCarStandsUntilASpeedUpWhichBringsWhatIsScarceFirst) {
    // Without any room the car is full from the start, so whatever arrives comes from the
    // speed-up.
    row->itemLimit = 0;
    row->itemID = {"plenty", "b", "c", "d"};
    row->itemWeight = {1'000'000, 0, 0, 0};
    Car().ServiceModified(true, "plenty", false, 50);
    int promised = Car().GetFutureServiceData(false);
    Car().SpeedUp(false);
    Drive(6);
    EXPECT_EQ(Car().GetCacheCount(), promised);
    EXPECT_EQ(Lookup(Car().PurchaseSaveData.Change().ServiceCacheCountPair(), "plenty"), promised - 5);
    auto standing = Cargo();
    Drive(2);
    EXPECT_EQ(Cargo(), standing);
}

TEST_F(ServiceCarModel, TimeAwayIsCaughtUpOnceAndOnlyUntilTheCarIsFull) {
    Away(10'000);
    // 10000 units are two rounds and 2800 more: two items and 20 coins, then both bags of the
    // third round make 30.
    EXPECT_EQ(Cargo(), std::tuple(30, 2, 2800));
    Car().Dispose();
    EXPECT_EQ(Cargo(), std::tuple(30, 2, 2800)) << "left again before the first frame";
    Away(100);
    EXPECT_EQ(Cargo(), std::tuple(30, 2, 100)) << "a round that lacks only its item is replaced";
    Away(1200);
    // 100 + 1200 = 1300, which passes the bag at 1200 and adds 5 coins.
    EXPECT_EQ(Cargo(), std::tuple(35, 2, 1300));
    Away(365 * 86400.0);
    EXPECT_EQ(Car().GetCacheCount(), 10);
}

TEST_F(ServiceCarModel, SettingTheClockBackNeitherStopsTheCarNorProlongsASpeedUp) {
    Drive(0.1);
    Car().SpeedUp(false);
    Away(-86400);
    // Six frames at 60 units make 360; the day set back neither adds to it nor takes from it.
    EXPECT_EQ(Cargo(), std::tuple(0, 0, 360));
    Drive(5.1);
    EXPECT_FALSE(Car().GetSpeedUpState());
}

}  // namespace
}  // namespace hotel
