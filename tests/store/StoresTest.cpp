#include <algorithm>
#include <fstream>

#include "StoreTest.h"
#include "engine/assets/Catalogue.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "framework/base/FileUtils.h"
#include "framework/base/GoodsTables.h"
#include "helpers/TestFolder.h"
#include "store/screens/StoreHotLists.h"
#include "store/screens/StoreSections.h"
#include "store/screens/older/NoadsDetail.h"

namespace store {
namespace {

using Ids = std::vector<std::string>;

class MainStore : public StoreTest {
protected:
    bool Sells(const std::string& id) { return std::ranges::count(Cells(NEW_STORE_PANEL), id); }
    int Featured() { return Sight::Named("hotLists").at(0)->Get<StoreHotLists>()->Index(); }
};

TEST_F(MainStore, OpensAtTheSectionThatIsAskedFor) {
    size_t goods = 0;
    for (const StoreSection& section : STORE_SECTIONS) goods += StoreManager::GoodsInfoWithType(section.goods).size();
    for (auto [type, first] : {std::pair(StoreType::Noads, "inapp_bag_lv1"),
                               {StoreType::Diamond, "inapp_diamond_1"},
                               {StoreType::Coins, "inapp_coin_1"},
                               {StoreType::Tips, "inapp_hint_1"},
                               {StoreType::Ap, "inapp_stamina_1"},
                               {StoreType::Furnitures, "inapp_fur_xy"}}) {
        int closed = 0;
        Open(type, false, {&owner, [&] { ++closed; }});
        EXPECT_EQ(Cells(NEW_STORE_PANEL).size(), goods);
        EXPECT_NEAR(Sight::Find(first).WorldRect().Max().y, Sight::Find("scrollRect").WorldRect().Max().y - 52, 53) << first;
        Picture(std::string("store_") + first);
        Play("key back");
        EXPECT_EQ(closed, 1);
    }
    Play("expect save PurchasesTokenData.showStoreMark true");
    Open(StoreType::None, false);
    Play("expect no inapp_hint_1\ntap itemsTab\nwait 0.5\nexpect inapp_hint_1\nexpect no inapp_bag_vip");
}

TEST_F(MainStore, ASuitCostsWhatTheHotelLacksOfItAndLeavesOnceBought) {
    neighbours.ownedFurniture = {{"ft_xy_deng", 15}, {"ft_xy_hua", 20}, {"ft_aj_deng", 500}, {"Sea_Table_2", 1}, {"Sea_Bed_2", 1}};
    PropertyManager::UserAddDiamond(71);
    Open(StoreType::Furnitures, false);
    EXPECT_FALSE(Sells("inapp_fur_sea_guest_1"));
    Play("expect text inapp_fur_xy/priceText 70\nexpect text inapp_fur_aj/priceText 1\ntap inapp_fur_xy/priceText\nwait 0.4");
    Picture("reward_suit");
    CloseReward();
    EXPECT_FALSE(Sells("inapp_fur_xy"));
    Play("expect text diamondObj/count 1\ntap inapp_fur_aj/priceText");
    EXPECT_EQ(Purse::Now().diamonds, 0);
}

TEST_F(MainStore, TheFeaturedBagsTakeTurnsAndFollowTheFinger) {
    Open(StoreType::Gift, false);
    std::vector<int> seen;
    for (int i = 0; i < 4; ++i) seen.push_back(Featured()), Play("wait 1.82");
    EXPECT_EQ(seen, (std::vector{0, 1, 2, 0}));
    Play("wait 0.2\ntap 540 1400\nwait 0.4\nexpect no StoreDetailPanel");  // it has just moved on: the finger meant another bag
    Play("tap botContent/2\nwait 0.4\ndrag 400 1400 600 1400 0.2\nwait 0.4");
    EXPECT_EQ(Featured(), 1);
    Play("drag 400 1400 425 1400 0.2\nwait 0.4");
    EXPECT_EQ(Featured(), 1);
    float top = Sight::Find("hotLists").Position().y;
    Play("drag 540 1250 540 1450 0.3");
    EXPECT_GT(Sight::Named("hotLists")[0]->Position().y, top + 100);
}

TEST_F(MainStore, BagsAndGiftsLeaveAsTheyAreBoughtAndTheirSectionsWithTheLast) {
    Open(StoreType::Gift, false);
    Play("tap inapp_bag_lv1\nwait 0.4\nexpect text StoreDetailPanel/content/2/detailText \"Energy +60\"");
    Picture("bag_detail");
    Play("tap StoreDetailPanel/buyBtn");
    ConfirmPurchase();
    Picture("reward_three");
    CloseReward();
    Play("expect no StoreDetailPanel");
    EXPECT_FALSE(Sells("inapp_bag_lv1"));
    EXPECT_EQ(Purse::Now(), (Purse{120, 6, 140, 200}));

    for (auto& [subType, row] : StoreManager::GoodsInfoWithType(EGoodsType::gift)) {
        if (StoreManager::Owns(row)) continue;
        StoreManager::Payment(row.type, subType, true, 0, {}, {});
        ConfirmPurchase();
        Play("key back");
    }
    EXPECT_EQ(Cells(NEW_STORE_PANEL).at(0), "inapp_diamond_1");
    Play("expect no hotLists\nexpect text list/1/titlePrefab/titleText Diamonds");
}

TEST_F(MainStore, VariantBGivesFreeDiamondsDailyAndDoublesEachFirstPack) {
    RestartAsVariantB();
    Open(StoreType::Diamond, false);
    Picture("store_b");
    Play("expect diamondsTab/mark\ntap freeBtn");
    CloseReward();
    Play("expect no freeBtn\nexpect no diamondsTab/mark");
    for (int expected : {15 + 150, 15 + 150 + 75}) {
        Play("tap inapp_diamond_2/priceText");
        ConfirmPurchase();
        CloseReward();
        Play("expect no inapp_diamond_2/resOffMarkRect\nexpect inapp_diamond_3/resOffMarkRect");
        EXPECT_EQ(Purse::Now().diamonds, expected);
    }
    Play("tap inapp_coin_3/priceText\nwait 0.4\nexpect text PureStorePanel/title Diamonds\ntap PureStorePanel/okBtn\nkey back\nclock +24h");
    Open(StoreType::Diamond, false);
    Play("expect freeBtn");
}

TEST_F(MainStore, OpensWithDamagedRecords) {
    for (const char* key : {"StoreSaveData", "PurchasesTokenData"}) FileUtils::SaveData(key, "{\"bag_vip\":[");
    Restart();
    Open(StoreType::Gift, false);
    EXPECT_TRUE(Sells("inapp_bag_vip"));
    EXPECT_LE(std::exchange(errors.lines, {}).size(), 2u);
}

TEST(DamagedCatalogue, IsToldInOneLineAndTheStoresStillOpen) {
    namespace files = std::filesystem;
    TestFolder folder;
    for (auto& file : files::recursive_directory_iterator("build/content")) {
        files::path twin = folder.path / "content" / file.path().lexically_relative("build/content");
        files::create_directories(twin.parent_path());
        if (twin.filename() == "GoodsConfig.json") std::ofstream(twin) << "[{\"id\": ";
        else if (!file.is_directory()) files::create_symlink(files::absolute(file), twin);
    }
    LoggedErrors errors;
    Session session({.contentFolder = folder.path / "content", .testClock = true, .silent = true});
    I18n::Init(SystemLanguageExtend::English);
    for (bool popUp : {false, true}) UIPanelManager::I().ShowStorePanel(StoreType::Coins, popUp, false);
    session.Step();
    ASSERT_EQ(errors.lines.size(), 1u);
    EXPECT_NE(errors.lines[0].find("Config/GoodsConfig"), std::string::npos);
}

using SmallStore = StoreTest;

TEST_F(SmallStore, TurnsIntoTheDiamondStoreAndTellsItsCallerOnce) {
    int closed = 0;
    Open(StoreType::Coins, true, {&owner, [&] { ++closed; }});
    EXPECT_EQ(Cells(PURE_STORE_PANEL), (Ids{"inapp_coin_1", "inapp_coin_2", "inapp_coin_3", "inapp_coin_4"}));
    Picture("small_coins");
    Play(
        "expect text inapp_coin_2/gizmoText ≈3K\ntap inapp_coin_2/priceText\nexpect text PureStorePanel/title Diamonds\nexpect no coinObj");
    Picture("small_diamonds");
    Play("expect text inapp_diamond_2/priceText $1.99");
    EXPECT_EQ(closed, 0);
    Play("tap PureStorePanel/closeBtn");
    EXPECT_EQ(closed, 1);
}

TEST_F(SmallStore, HandsItsCallerOnToTheMainStore) {
    int closed = 0;
    Open(StoreType::Tips, true, {&owner, [&] { ++closed; }});
    Play("tap okBtn\nwait 0.4\nexpect NewStorePanel\nexpect no PureStorePanel");
    EXPECT_EQ(closed, 0);
    Play("key back\nexpect no StoreGiftGuidePanel");
    EXPECT_EQ(closed, 1);
}

TEST_F(SmallStore, VariantBHasOtherHintsFreeDiamondsAndNoEnergyGuide) {
    RestartAsVariantB();
    Open(StoreType::Tips, true);
    EXPECT_EQ(Cells(PURE_STORE_PANEL), (Ids{"inapp_hint_8", "inapp_hint_2", "inapp_hint_3", "inapp_hint_4"}));
    Open(StoreType::Ap, true);
    Play("expect text PureStorePanel/title Energy");
    Open(StoreType::Diamond, true);
    Play("tap freeText");
    CloseReward();
    Play("expect no freeText\nexpect text adText Get");
    EXPECT_EQ(Purse::Now().diamonds, 15);
}

TEST_F(SmallStore, ItsTwinGivesWayWhenDiamondsRunShort) {
    Panels().ShowPanel(MONETIZE_STORE_PANEL, StoreType::Ap, {}, false, false);
    Play("wait 0.4");
    Picture("twin");
    Play("tap inapp_stamina_2/priceText\nwait 0.4\nexpect no MonetizeStorePanel\nexpect text PureStorePanel/title Diamonds");
}

using Guides = StoreTest;

TEST_F(Guides, EnergyComesForAnAdvertAndThenOnceEverTheGift) {
    WithoutOffers();
    Open(StoreType::Ap, true);
    Play("expect ribbon\nexpect no timmerText");
    PropertyManager::UserReduceAP(70);
    Play("advert cancelled\nwait 1.5\nexpect text timmerText 01:57\nexpect text adButton/label \"Get 30\"");
    Picture("energy_guide");
    Play("tap adButton\nwait 0.2\nexpect APGuidePanel");
    EXPECT_EQ(Purse::Now().energy, 10);

    Play("advert watched\nwait 1.1\ntap adButton\nwait 0.5\nexpect no APGuidePanel\nexpect text normalCon/valueText +30");
    Picture("reward_energy");
    EXPECT_EQ(Purse::Now().energy, 40);
    CloseReward();
    Picture("offer_energy");
    Play("tap StoreGiftGuidePanel/closeBtn");
    Open(StoreType::Ap, true);
    Play("tap moreBtn\nwait 0.4\nexpect text PureStorePanel/title Energy\nkey back\nexpect no StoreGiftGuidePanel");
}

TEST_F(Guides, DiamondsComeThreeTimesADay) {
    WithoutOffers();
    Play("panel DiamondGuidePanel");
    for (int watched = 0; watched < 3; ++watched) {
        Play(fmt::format("wait 1.1\nexpect text adButton/label \"Get 15 ({}/3)\"\ntap adButton", watched));
        CloseReward();
    }
    Play("clock 2026-01-01 23:00:00\nwait 1.5\nexpect text adButton/label 00:59:58\ntap adButton\nwait 0.3");
    Picture("diamond_guide");
    EXPECT_EQ(Purse::Now().diamonds, 45);
    Play("clock +1h\nwait 0.1\nexpect text adButton/label \"Get 15 (0/3)\"");
}

using OlderStore = StoreTest;

TEST_F(OlderStore, WhatIsBoughtLeavesTheListAndTheSectionLeavesWithItsLast) {
    neighbours.ownedFurniture = {{"ft_aj_deng", 500}, {"ft_aj_hua", 20}};
    PropertyManager::UserAddDiamond(8 * 105);
    Session::Get<Scene>().On(Layer::center).DestroyChildren();  // would lie over this store, a tab of the hub
    Panels().ShowPanel(STORE_PANEL, StoreType::Furnitures);
    Play("wait 0.5\nexpect text fur_aj/priceText 75\nexpect look AllLayout \"Furniture set\"");
    for (std::string suit : {"xy", "aj", "xk", "bj", "lg", "kb_1", "kb_2", "kb_3"}) {
        Play("tap fur_" + suit);
        CloseReward();
        Play("expect no fur_" + suit);
    }
    Play("expect no look AllLayout \"Furniture set\"\ntap giftsTab\nwait 0.5\nexpect look AllLayout \"Beginner's gift\"");
    EXPECT_EQ(Purse::Now().diamonds, 30);
    for (std::string offer : {"gift", "apGift", "noads"}) {
        Play("tap " + offer + "/buyBtn");
        ConfirmPurchase();
        CloseReward();
        Play("expect no AllLayout/" + offer);
    }
    EXPECT_EQ(Sight::Find("AllLayout").ChildCount(), 4u);  // diamonds, hints, energy and coins
}

// Cards of the older full store that its list doesn't have at present.
struct OlderCards : StoreTest {
    void Show(GoodsEnum goods) {
        StoreManager::CheckDaily();  // as the store does
        card = Session::Get<Templates>().Get("store/NoadsDetail").Make(&Session::Get<Scene>().On(Layer::center))->Get<NoadsDetail>();
        card->Init(goods);
        Session::Current().Each(Phase::Frame, {card.Get(), &NoadsDetail::OnUpdate});
    }
    Ref<NoadsDetail> card;
};

TEST_F(OlderCards, DiamondsComeForAnAdvertThreeTimesADay) {
    WithoutOffers();
    Show(GoodsEnum::diamond_1);
    Play("expect look diamond_1 diamonds_3 +15 \"Free\" \"3 a day (0/3)\" sign_movie Get");
    Picture("card_advert");
    for (int watched = 0; watched < 4; ++watched) {
        Play("tap adButton\nwait 0.4");
        if (watched < 3) CloseReward();
    }
    Picture("card_advert_used_up");
    EXPECT_EQ(Purse::Now().diamonds, 45);
}

TEST_F(OlderCards, TheDailyDiamondsComeOnceADay) {
    Show(GoodsEnum::diamond_daily);
    Play("expect look diamond_daily diamonds_3 +10 button_green Get badge");
    Picture("card_daily");
    for (int day = 1; day <= 2; ++day) {
        Play("tap diamond_daily/buyBtn");
        CloseReward();
        Play("wait 0.1\ntap diamond_daily/buyBtn\nwait 0.4\nexpect no RewardPanel");
        Play("expect look diamond_daily button_grey\nexpect no look diamond_daily badge");
        EXPECT_EQ(Purse::Now().diamonds, 10 * day);
        Picture("card_daily_taken");
        Play("clock +24h\nwait 0.1\nexpect look diamond_daily button_green Get badge");
    }
}

}  // namespace
}  // namespace store
