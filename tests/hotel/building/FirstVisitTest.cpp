/*
 * Plays a nearly new save by tapping where the guides point, then checks rooms, stock and coins.
 * SetUp loads that save and enters the hotel, FollowGuideUntil taps on until a test's condition
 * holds, and two of the tests compare the house before and after a kill.
 */
#include "HotelOnScreen.h"
#include "doors/TutorialPanel.h"
#include "framework/player/TutorialManager.h"
#include "hotel/house/building/effects/CoinOption.h"

namespace hotel {
namespace {

// A new owner, who does what the real guides point at.
class FirstVisit : public HotelOnScreen {
protected:
    void SetUp() override {
        folder.Write("save.json", R"({"SignInData": {"LastSignIn": 1767268800000, "SignInCount": 1},
            "TutorialData": {"decodeLevel_1": true, "decode_Open": true, "hotel_enter": true, "hotel_enter2": true}})");
        Play("load save.json");
        Play("until MainPanel");
        Enter();
    }
    // Two seconds pass before each look, so a condition that already holds costs no tap. After
    // eight taps in vain the assertion ends the loop, but it returns only from this helper and the
    // test runs on.
    void FollowGuideUntil(const std::function<bool()>& holds) {
        for (int taps = 0; Pass(2), !holds(); ++taps) {
            ASSERT_LT(taps, 8);
            Play("tap hole");
        }
    }
};

TEST_F(FirstVisit, OneLockedRoomBecomesAFreeOneBelowTheNextAndARestartKeepsThat) {
    ASSERT_EQ(Rooms().size(), 1u);
    EXPECT_EQ(Rooms()[0]->ID, FIRST);
    EXPECT_EQ(Record(FIRST).CurRoomState, RoomState::lock);
    FollowGuideUntil([] { return Record(FIRST).IsLivedIn(); });

    // The same expectations run on the live house and on the restarted one, which shows that the
    // result was saved.
    for (bool restarted : {false, true}) {
        if (restarted) KillFor("+1s"), Pass(2);
        ASSERT_EQ(Rooms().size(), 2u);
        EXPECT_EQ(Rooms()[0]->ID, SECOND);
        EXPECT_TRUE(Record(FIRST).IsLivedIn());
        EXPECT_EQ(Record(SECOND).CurRoomState, RoomState::lock);
    }
    Play("expect no TutorialPanel");
}

TEST_F(FirstVisit, TheFirstGuestLeavesAfterOneBurgerAndItsCoinsOutlastARestart) {
    int stock = Stock(EAT), profit = HotelResources::I().GetServiceData(EAT)->profit;
    FollowGuideUntil([] { return OnTheFloor(FIRST) > 0; });
    EXPECT_EQ(Record(FIRST).CurVisitor, GUEST);
    PassUntil([] { return Record(FIRST).CurVisitor != GUEST; });
    double purse = Purse();

    for (bool restarted : {false, true}) {
        if (restarted) KillFor("+1s");
        EXPECT_EQ(Stock(EAT), stock - 1);
        EXPECT_EQ(Piles(FIRST, OP_Type::coin).size(), 5u);
        EXPECT_EQ(OnTheFloor(FIRST), profit);
        EXPECT_EQ(Purse(), purse);
    }
}

TEST_F(FirstVisit, TheGuidesLastTapCollectsTheCoins) {
    FollowGuideUntil([] { return OnTheFloor(FIRST) > 0; });
    // Read before the tap, because collecting empties the floor.
    double due = Purse() + OnTheFloor(FIRST);
    Play("tap hole");
    PassUntil([=] { return Purse() == due; }, 2);
    EXPECT_TRUE(TutorialManager::Data().hotel_coin);
}

}  // namespace
}  // namespace hotel
