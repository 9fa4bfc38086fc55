#include "HotelOnScreen.h"
#include "doors/StorePanels.h"
#include "doors/TutorialPanel.h"
#include "engine/base/Clock.h"
#include "engine/text/Text.h"
#include "framework/base/ABTestManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelCrossResources.h"

namespace hotel {

struct BuyingARoom : HotelOnScreen {
    static PropertySaveData& Owned() { return PropertyManager::Change(); }
    static std::string Says(int room, const char* name) { return Part(room, name).Get<Text>()->text; }

    // The next room costs 200 coins and no star level.
    static RoomData& Offer(int room, int seconds) {
        RoomData& data = *HotelCrossResources::GetRoomData(room);
        data.unlockCoinCost = 200;
        data.unlockLevelLimit = data.starReward = 0;
        data.unlockTimeCold = seconds;
        Owned().profit = 200;
        return data;
    }
    void Press(int room, const char* button) {
        LookAt(room);
        Tap(Part(room, button));
        Pass(0.1);
    }
};

TEST_F(BuyingARoom, TakesTheStarLevelAndTheExactPriceAndIsBuiltWhileTheGameIsClosed) {
    Open(FIRST);
    Watch(PURE_STORE_PANEL);
    RoomData& room = Offer(SECOND, 600);
    room.unlockLevelLimit = Owned().starLevel + 1;
    Press(SECOND, "unlockBtn");
    EXPECT_EQ(Purse(), 200);
    View(SECOND).room->OnRefreshText();
    EXPECT_TRUE(Part(SECOND, "lockObj").IsActive());

    room.unlockLevelLimit = Owned().starLevel;
    room.starReward = 7;
    int stars = PropertyManager::UserStar();
    Pass(0.1);
    EXPECT_FALSE(Part(SECOND, "lockObj").IsActive());
    Owned().profit = 199;
    Press(SECOND, "unlockBtn");
    Play("expect sound hse_noCoin");
    EXPECT_EQ(Record(SECOND).CurRoomState, RoomState::lock);
    EXPECT_TRUE(Panels().CheckPanelShow(PURE_STORE_PANEL));
    Panels().HidePanel(PURE_STORE_PANEL);

    Owned().profit = 200;
    Press(SECOND, "unlockBtn");
    EXPECT_EQ(Purse(), 0);
    EXPECT_EQ(PropertyManager::UserStar(), stars + 7);
    EXPECT_EQ(Says(SECOND, "timmerText"), "09:59");
    EXPECT_EQ(Rooms().size(), 3u);

    Pass(1.1);
    KillFor("+11m");
    Pass(0.1);
    EXPECT_TRUE(Record(SECOND).IsLivedIn());
    EXPECT_EQ(View(SECOND).room->node->FindBelow("RoomUnlock"), nullptr);
}

TEST_F(BuyingARoom, AClockSetBackMakesTheBuildNeitherLongerNorDearerToSkip) {
    Open(FIRST);
    ABTestManager::SetVariant(ABType_RES::B);
    Offer(SECOND, 33 * 60);
    Press(SECOND, "unlockBtn");
    Play("clock -24h");
    Pass(2.1);
    EXPECT_EQ(Says(SECOND, "priceText"), "32");
    Play("clock +33m");
    Pass(0.1);
    EXPECT_TRUE(Record(SECOND).IsLivedIn());
}

TEST_F(BuyingARoom, EachSkipIsPaidOnceAlsoByAViewThatHasCoveredOtherRooms) {
    Open(FIRST);
    Owned().diamond = 100;
    for (int room = SECOND; room <= PLUS; ++room) {
        Offer(room, 3000);
        Press(room, "unlockBtn");
        Press(room, "diamondButton");
        EXPECT_TRUE(Record(room).IsLivedIn());
    }
    EXPECT_EQ(Owned().diamond, 100 - 3 * 15);
}

TEST_F(BuyingARoom, InVariantBTheSkipCostsADiamondAMinuteAndAnAdvertSavesFifteen) {
    Open(FIRST);
    ABTestManager::SetVariant(ABType_RES::B);
    Play("advert watched");
    Watch(STORE_GIFT_GUIDE_PANEL);  // the store's offer after an advert
    Offer(SECOND, 33 * 60);
    Press(SECOND, "unlockBtn");
    Pass(1.1);
    EXPECT_EQ(Says(SECOND, "priceText"), "32");
    auto label = [] { return Part(SECOND, "rvAdBtn").Child("label")->Get<Text>()->text; };
    for (const char* price : {"17", "15"}) {
        EXPECT_EQ(label(), "15 min. faster");
        Press(SECOND, "rvAdBtn");
        Pass(2);
        EXPECT_EQ(Says(SECOND, "priceText"), price);
    }
    EXPECT_EQ(label(), "Open now");
    Press(SECOND, "rvAdBtn");
    PassUntil([] { return Record(SECOND).IsLivedIn(); }, 3);
}

TEST_F(BuyingARoom, OnlyVariantBAsksMoreThanFifteenDiamondsForASkipAndNeverLess) {
    Open(FIRST);
    Owned().diamond = 100;
    int room = SECOND;
    for (auto [variant, minutes, price] : {std::tuple{ABType_RES::B, 48, 47}, {ABType_RES::B, 10, 15}, {ABType_RES::A, 48, 15}}) {
        ABTestManager::SetVariant(variant);
        Offer(room, minutes * 60);
        Press(room, "unlockBtn");
        Pass(1.1);
        int before = Owned().diamond;
        Press(room, "diamondButton");
        EXPECT_EQ(before - Owned().diamond, price) << minutes;
        EXPECT_TRUE(Record(room++).IsLivedIn());
    }
}

TEST_F(BuyingARoom, AnAdvertThatOutlastsTheBuildLeavesTheRoomToItsGuest) {
    Open(FIRST);
    Play("advert card");
    Offer(SECOND, 4);
    Press(SECOND, "unlockBtn");
    Pass(1.1);
    Press(SECOND, "rvAdBtn");
    ASSERT_EQ(Record(SECOND).CurRoomState, RoomState::action);
    PassUntil([] { return Record(SECOND).IsLivedIn(); });
    for (int guests = 0; guests < 500 && HotelCacheManager::I().HaveFreeRoom(); ++guests)
        HotelLogicManager::I().SpawnVisitorEnter(nullptr, 0, BaseHallVisitorType::enter);
    Play("until collectBtn");
    Play("tap collectBtn");
    Pass(1);
    EXPECT_EQ(Record(SECOND).CurRoomState, RoomState::full);
}

TEST_F(BuyingARoom, TheThirdFloorBringsTheWaiters) {
    Open(FIRST);
    Watch(TUTORIAL_PANEL);
    TutorialManager::Change().hotel_waiter = false;
    for (int room : {SECOND, SECOND + 1}) {
        EXPECT_FALSE(Panels().CheckPanelShow(TUTORIAL_PANEL));
        Offer(room, 60);
        Press(room, "unlockBtn");
    }
    Pass(0.4);
    EXPECT_EQ(ShownWith(TUTORIAL_PANEL).Get<TutMode>(0), TutMode::hotel_waiter);
    EXPECT_NEAR(Lobby().node->WorldRect().y, 158, 0.5);
}

}  // namespace hotel
