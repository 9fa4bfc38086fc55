#include <climits>

#include "StoreTest.h"
#include "engine/base/Clock.h"
#include "framework/base/FileUtils.h"
#include "framework/base/GoodsTables.h"
#include "store/core/PurchasePath.h"
#include "store/core/StoreGiftPopManager.h"

namespace store {
namespace {

using enum EGoodsType;

class Payments : public StoreTest {
protected:
    // What its listener has heard.
    std::vector<bool> Pay(EGoodsType kind, int row, int price = 0, BigNum coins = {}) {
        heard.clear();
        StoreManager::Payment(kind, row, false, price, coins, {&owner, [this](bool paid) { heard.push_back(paid); }});
        return heard;
    }
    // With a video that is ready.
    void Watch(Action<> pay) {
        SDKManager::AddIncentiveListener({&owner, [] {}}, false);
        Play("wait 1.1");
        pay();
        Play("wait 0.2");
    }
    std::vector<bool> heard;
};

TEST_F(Payments, ExactlyThePriceIsEnoughAndOneLessIsNot) {
    PropertyManager::UserAddDiamond(74);
    EXPECT_EQ(Pay(tip, 4), std::vector{false});
    Play("wait 0.3\nexpect TipsPanel\nexpect no RewardPanel");
    EXPECT_EQ(Purse::Now(), (Purse{74, 1, 80, 200}));

    PropertyManager::UserAddDiamond(1);
    EXPECT_EQ(Pay(tip, 4), std::vector{true});
    Play("wait 0.4\nexpect text normalCon/valueText +5\nexpect event kw_diamond_detail 1");
    CloseReward();
    Play("expect no RewardPanel");
    Restart();
    EXPECT_EQ(Purse::Now(), (Purse{0, 6, 80, 200}));
}

TEST_F(Payments, TheCallerNamesThePriceOfSuitsAndWaitersAndTheAmountOfCoins) {
    PropertyManager::UserAddDiamond(200);
    Pay(coin, 0, 1, 5000);
    Pay(furniture, 2, 60);
    Pay(waiterGift, 0, 10);
    Pay(waiterGift, 4, 20);  // has two waiters of the other
    Restart();
    EXPECT_EQ(Purse::Now(), (Purse{30, 1, 80, 5200}));
    EXPECT_EQ(StoreManager::PurchasesTokenData().furnitureSuitReady, std::vector<std::string>{"inapp_fur_xk"});
    EXPECT_EQ(StoreManager::StoreSaveData().waiterIDSReady, (std::vector{310003, 310005, 310001, 310002, 310004}));
    EXPECT_TRUE(StoreManager::StoreSaveData().inapp_waiter_5);
}

TEST_F(Payments, NothingIsTakenForNothingAndNoPriceIsBelowZero) {
    PropertyManager::UserAddDiamond(1000);
    EXPECT_TRUE(Pay(coin, 0, 0, 0).empty());
    EXPECT_TRUE(Pay(waiterGift, 4, -10).empty());
    EXPECT_TRUE(Pay(waiter, 0).empty());
    EXPECT_TRUE(Pay(tip, 99).empty());
    EXPECT_EQ(std::exchange(errors.lines, {}).size(), 3u);  // a hotel that earns nothing is no fault
    EXPECT_EQ(Purse::Now(), (Purse{1000, 1, 80, 200}));
    Play("expect no RewardPanel");
}

TEST_F(Payments, TheOlderGoodsGoByTheirOwnTables) {
    WithoutOffers();
    PropertyManager::UserAddDiamond(400);
    int tooFew = 0;
    auto buy = [&](GoodsEnum goods, int price = 0) { StoreManager::Payment(goods, true, price, {}, {&owner, [&] { ++tooFew; }}); };
    for (GoodsEnum goods : {GoodsEnum::tip_5, GoodsEnum::ap_90, GoodsEnum::coins_2, GoodsEnum::coins_5, GoodsEnum::fur_sea_vip_1,
                            GoodsEnum::none, GoodsEnum::diamond_daily, GoodsEnum::diamond_daily})
        buy(goods);
    buy(GoodsEnum::fur_kb_1, 7);
    Watch({&owner, [&] { buy(GoodsEnum::diamond_1); }});
    buy(GoodsEnum::tip_3);
    ConfirmPurchase();
    EXPECT_EQ(tooFew, 1);
    EXPECT_EQ(Purse::Now(), (Purse{400 - 75 - 45 - 180 + 10 - 7 + 15, 1 + 5 + 12, 170, 6200}));
    EXPECT_EQ(StoreManager::PurchasesTokenData().Furnitures(), std::vector<std::string>{"inapp_fur_kb_1"});
}

TEST_F(Payments, AClockSetBackGivesNoAdvertsBackAndMakesNoWaitLonger) {
    auto& counts = StoreManager::ChangePurchases();
    Play("clock 2096-01-01 12:00:00");
    StoreManager::CheckDaily();
    counts.adTimes = 3;
    counts.SetAdDTMarkPer();
    Play("clock 2026-01-01 12:00:00\nwait 0.1");
    StoreManager::CheckDaily();
    EXPECT_EQ(counts.adTimes, 3);
    EXPECT_FALSE(StoreManager::DiamondPerLimit());
    Play("clock 2026-01-02 00:01:00");
    StoreManager::CheckDaily();
    EXPECT_EQ(counts.adTimes, 0);
}

TEST_F(Payments, AdvertsAreCountedUntilTheNextDay) {
    WithoutOffers();
    StoreManager::CheckDaily();
    int ready = 0;
    StoreManager::AddDiamondPerReadyAction({&owner, [&] { ++ready; }});
    for (EGoodsType kind : {diamond, tip, ap}) Watch({&owner, [&] { Pay(kind, 0); }});
    Play("advert cancelled");
    Watch({&owner, [&] { Pay(diamond, 0); }});
    EXPECT_EQ(Purse::Now(), (Purse{15, 2, 110, 200}));
    EXPECT_EQ(ready, 1);
    EXPECT_TRUE(heard.empty());

    auto& counts = StoreManager::ChangePurchases();
    auto today = [&] { return std::vector{counts.adTimes, counts.adTimes_tip, counts.adTimes_ap, counts.ADTIMES_ALL_DEILY}; };
    Play("clock 2026-01-01 23:59:00");
    StoreManager::CheckDaily();
    EXPECT_EQ(today(), (std::vector{1, 1, 1, 3}));
    Play("clock 2026-01-02 00:00:01");
    StoreManager::CheckDaily();
    EXPECT_EQ(today(), (std::vector{0, 0, 0, 0}));
    Play("expect save PurchasesTokenData.ADTIMES_ALL 3");

    counts.ADTIMES_ALL = INT_MAX;
    StoreManager::AddDailyADTimes();
    EXPECT_EQ(counts.ADTIMES_ALL, INT_MAX);
}

TEST_F(Payments, RealMoneyGrantsOnceItIsConfirmedAndAGiftOnlyOnce) {
    Pay(gift, 3);
    Play("wait 0.1\nexpect text ShopCard/price $0.99");
    Picture("shop_card");
    Play("key back");
    EXPECT_EQ(Purse::Now(), (Purse{0, 1, 80, 200}));
    EXPECT_TRUE(heard.empty());

    Pay(gift, 3);
    ConfirmPurchase();
    Picture("reward_starter");
    EXPECT_EQ(heard, std::vector{true});
    Restart();
    Pay(gift, 3);
    Play("wait 0.1\nexpect no ShopCard");
    EXPECT_EQ(Purse::Now(), (Purse{50, 4, 100, 2200}));
}

TEST_F(Payments, TheVipBagGivesItsBonusesAndRewardsWithoutVideos) {
    Pay(gift, 8);
    ConfirmPurchase();
    Picture("vip");
    Play("expect no RewardPanel\ntap NewRewardPanel/okBtn\nadvert none");
    EXPECT_EQ(neighbours.granted, std::vector<std::string>{"royal outfit"});
    Restart();
    EXPECT_EQ(StoreManager::StoreSaveData().serviceCar, 0.5f);
    EXPECT_EQ(StoreManager::StoreSaveData().offlineLimit, 4);
    Watch({&owner, [&] { Pay(tip, 0); }});
    EXPECT_EQ(Purse::Now().hints, 2);
}

TEST_F(Payments, ThePassHearsOfItsPurchase) {
    int told = 0;
    PurchasePath::PassBought().Add({&owner, [&] { told += StoreManager::StoreSaveData().pass_Terror; }});
    Pay(passVip, 0);
    ConfirmPurchase();
    EXPECT_EQ(told, 1);
}

TEST_F(Payments, APurchaseThatTheShopTellsAgainIsNotGrantedAgain) {
    struct RepeatingShop : Shop {
        void Connect(Action<const Purchase&> bought) override { bought({"inapp_hint_2", "receipt"}); }
        void AskProducts(const std::vector<std::string>&, bool, Action<const ProductsAnswer&>) override {}
        void Buy(const std::string&) override {}
    } shop;
    for (int start = 0; start < 2; ++start) {
        Restart();
        Session::Get<ShopOfThePhone>().shop = &shop;
        PurchasePath::Connect();
    }
    EXPECT_EQ(Purse::Now().hints, 6);
}

TEST_F(Payments, WithoutAShopThePlayerIsToldSo) {
    Session::Get<ShopOfThePhone>().shop = nullptr;
    Pay(diamond, 1);
    Play("wait 0.3\nexpect TipsPanel\nexpect no ShopCard");
}

TEST(Prices, TheFirstOneGivesTheFormatAndOnlyNewOnesAreTold) {
    Session session;
    Object owner;
    int told = 0;
    StoreManager::RegisterGoodsRefreshCall({&owner, [&] { ++told; }});
    StoreManager::StoreInfoResult({1, {{{.Id = "a", .Price = "$1"}}}});
    EXPECT_EQ(StoreManager::GetGoodsInfoWithKey("a"), nullptr);
    StoreManager::StoreInfoResult({0, {{{.Id = "a", .Price = "free"}, {.Id = "b", .Price = "1.004,99 €"}}}});
    StoreManager::StoreInfoResult({0, {{{.Id = "b", .Price = "$2.00"}}}});
    EXPECT_EQ(StoreManager::PRICE_FORMAT(), "{0} €");
    EXPECT_EQ(StoreManager::GetGoodsInfoWithKey("b")->Price, "$2.00");
    EXPECT_EQ(told, 2);  // once when it registered
    EXPECT_EQ(StoreManager::GetAmount("inapp_hint_3"), 12);
    EXPECT_EQ(StoreManager::GetAmount("noads"), 0);
}

// ---- offers ----

class Offers : public StoreTest {
protected:
    // For each time that the occasion comes: whether the offer pops up.
    std::string Pops(int times, void (*occasion)()) {
        std::string popped;
        while (times--) {
            occasion();
            popped += Panels().CheckPanelShow(STORE_GIFT_GUIDE_PANEL) ? "y" : "n";
            Panels().HidePanel(STORE_GIFT_GUIDE_PANEL, true);
        }
        return popped;
    }
    static void Advert() { StoreGiftPopManager::I().AdTimesAdd(); }
    template <int GIFT>
    static void Waiters() {
        StoreGiftPopManager::I().PopWindow(waiterGift, GIFT);
    }
};

TEST_F(Offers, EachComesAsOftenAsItsRuleSays) {
    EXPECT_EQ(Pops(6, &Advert), "ynnynn");
    EXPECT_EQ(Pops(6, [] { StoreGiftPopManager::I().FurnitureTimesAdd(); }), "nynynn");
    EXPECT_EQ(Pops(2, &StoreGiftPopManager::OfferCaseBag), "yn");
    EXPECT_EQ(Pops(2, &Waiters<4>) + Pops(1, &Waiters<2>) + Pops(1, &Waiters<0>) + Pops(2, &Waiters<5>), "ynnnyn");
    StoreManager::HasWaiterGift(EWaiterGift::inapp_waiter_7);
    EXPECT_EQ(Pops(1, &Waiters<6>), "n");
    Restart();
    EXPECT_EQ(Pops(1, &Advert) + Pops(1, &StoreGiftPopManager::OfferCaseBag), "nn");
}

TEST_F(Offers, OneThatStillWaitsWhenTheGameIsClosedComesLater) {
    Panels().SetPopWindow(REWARD_PANEL.name);
    Panels().EnqueueRewardPop({.type = IncentiveType::diamond, .para = 1});
    EXPECT_EQ(Pops(1, &Advert), "n");
    Restart();
    EXPECT_EQ(Pops(4, &Advert), "ynyn");
}

TEST_F(Offers, OneThatWaitsIsNotQueuedAgain) {
    for (const char* window : {REWARD_PANEL.name, STORE_GIFT_GUIDE_PANEL.name}) Panels().SetPopWindow(window);
    Panels().EnqueueRewardPop({.type = IncentiveType::diamond, .para = 1});
    Advert(), Advert();
    Panels().HidePanel(REWARD_PANEL, true);
    EXPECT_TRUE(Panels().CheckPanelShow(STORE_GIFT_GUIDE_PANEL));
    Panels().HidePanel(STORE_GIFT_GUIDE_PANEL, true);
    EXPECT_FALSE(Panels().CheckPanelShow(STORE_GIFT_GUIDE_PANEL));
}

TEST_F(Offers, InVariantBTheFirstAdvertOfEachRunBringsOne) {
    for (const char* expected : {"ynn", "ynn", "ynn"}) {
        RestartAsVariantB();
        EXPECT_EQ(Pops(3, &Advert), expected);
    }
    Restart();
    StoreManager::ChangeStoreData().noIncentive = true;
    EXPECT_EQ(Pops(1, &Advert), "n");
}

TEST_F(Offers, WhatThePlayerHasLowersThePriceAndNobodyIsOfferedWhatIsComplete) {
    neighbours.advertsForEachWaiter = 3;
    Waiters<4>();
    Play("wait 0.4\nexpect text priceText 190\nexpect text oldPriceText 285");
    Picture("offer_waiters");
    Play("tap buyBtn\nexpect StoreGiftGuidePanel\nkey back");

    auto furniture = [] { StoreGiftPopManager::I().FurnitureTimesAdd(); };
    for (const char* piece : Common::FURNITURE_SUIT_LG) neighbours.ownedFurniture[piece] = 15;
    EXPECT_EQ(Pops(2, furniture), "nn");
    neighbours.ownedFurniture.erase(Common::FURNITURE_SUIT_LG[0]);
    furniture();
    Play("wait 0.4\nexpect text priceText 15\nkey back");

    neighbours.advertsForEachWaiter = 7;
    EXPECT_EQ(Pops(1, &Waiters<5>), "n");
    neighbours.advertsForEachWaiter = 6;
    PropertyManager::UserAddDiamond(40);
    Waiters<5>();
    Play("tap buyBtn\nwait 0.6\nexpect StoreGiftGuidePanel");  // a tap that was meant for what lay there before
    Play("tap buyBtn\nexpect no StoreGiftGuidePanel\nwait 0.4");
    Picture("reward_waiters");
    EXPECT_EQ(Purse::Now().diamonds, 0);
    EXPECT_TRUE(StoreManager::Owns(EWaiterGift::inapp_waiter_6));
}

TEST_F(Offers, TheCaseBagFollowsTheHintStoreAndClosesOnceItIsBought) {
    Open(StoreType::Tips, true);
    Play("key back\nwait 0.6\nexpect text body/detailText \"Hints +20 Energy +300\"\nexpect text oldPriceText $11.65");
    Picture("offer_bag");
    Play("tap buyBtn");
    ConfirmPurchase();
    Play("expect no StoreGiftGuidePanel");
    EXPECT_EQ(Purse::Now(), (Purse{60, 21, 380, 200}));
}

}  // namespace
}  // namespace store
