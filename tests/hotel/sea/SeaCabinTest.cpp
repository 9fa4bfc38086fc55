/*
 * Checks how guests who share a sea cabin get places at its bunks, table and sandpit, and what
 * happens when there is no place for them. Wishes are raised with Ask, to be answered by waiters,
 * or with Give, which serves them at once; the checks then read the seat records, the wish bubbles
 * and the node a guest hangs from. Changes to the furniture are made in the saved record first and
 * then announced with Refurnish. Several tests restart the hotel through KillFor to see that
 * places and running services survive.
 */
#include "SeaHotel.h"
#include "hotel/house/simulation/WaiterManager.h"
#include "hotel/house/simulation/figures/Waiter.h"

namespace hotel {
namespace {

using enum FurnitureType;

class SeaCabin : public SeaHotel {
protected:
    // The mark lights up on a wish that the room has no free furniture for.
    static bool Marked(int seat) { return Bubble(CABIN, seat).node->FindBelow("bigMark")->IsActive(); }
    static bool WaiterIsSent(int seat) { return WaiterManager::I().RoomHasAssignment(CABIN, seat); }
    // Compares parent nodes, so it holds only when the guest is on this very piece and at this
    // very place, not merely near it.
    static bool IsAt(int seat, FurnitureType type, int index, int place) {
        return GuestOn(CABIN, seat)->node->Parent() == Piece(CABIN, type, index).GetManAnchor(place);
    }
    // Four guests, but just the first bunk with its two berths. Sleep is set to 90 seconds so that
    // the sleepers keep their berths while others wait.
    void OpenWithOneBunk(int waiters) {
        Open(CABIN, [waiters] {
            LodgeAll(CABIN, 4);
            Slot(CABIN, Sea_Bed, 1).openDisplay = false;
            for (int rank = 0; rank < waiters; ++rank) Hire(DECK_BOY + rank);
        });
        SetDuration(Animation::sleep, 90);
        SetStock(NAP, 9);
    }
};

TEST_F(SeaCabin, AThirdSleeperWaitsForTheSecondBunkAndAllKeepTheirBerthsOverARestart) {
    OpenWithOneBunk(1);
    // Seat 3 goes to bed before seat 1, so berths follow the order of arrival: 3 gets place 0 and
    // 1 gets place 1.
    for (int seat : {3, 1}) Give(CABIN, NAP, seat), Pass(0.6);
    Ask(CABIN, NAP, 0);
    Pass(8);
    EXPECT_TRUE(Marked(0));
    EXPECT_FALSE(WaiterIsSent(0));

    // The record has to change before Refurnish, which hands that record on to whoever listens.
    Slot(CABIN, Sea_Bed, 1).openDisplay = true;
    Refurnish(CABIN);
    EXPECT_FALSE(Marked(0));
    PassUntil([] { return WaiterIsSent(0); });
    EXPECT_FALSE(Bubble(CABIN, 0).CurCtrl);  // long before the waiter is there
    PassUntil([] { return IsAt(0, Sea_Bed, 1, 0); }, 40);
    LookAt(CABIN);
    Shot("sleepers");

    Pass(1.1);
    KillFor("+3s");
    EXPECT_TRUE(IsAt(3, Sea_Bed, 0, 0));
    EXPECT_TRUE(IsAt(1, Sea_Bed, 0, 1));
    EXPECT_TRUE(IsAt(0, Sea_Bed, 1, 0));
    // Give refills the stock to 9 before it serves, so seat 1 leaves 8 and the waiter's delivery
    // to seat 0 leaves 7.
    EXPECT_EQ(Stock(NAP), 7);
    Node& second = *Piece(CABIN, Sea_Bed, 1).node;
    // The guest of seat 0 lies alone in the second bunk, at place 0, so just the lower blanket is
    // in use.
    EXPECT_TRUE(second.FindBelow("lowerBlanket")->IsActive());
    EXPECT_FALSE(second.FindBelow("upperBlanket")->IsActive());
}

TEST_F(SeaCabin, WaitersOnTheirWayCountAsSleepers) {
    OpenWithOneBunk(3);
    for (int seat : {0, 1, 2}) Ask(CABIN, NAP, seat);
    Pass(0.2);
    // Three waiters for three wishes, but two berths: a waiter who has set out already takes up a
    // place, so a third is not sent.
    EXPECT_EQ(WaiterIsSent(0) + WaiterIsSent(1) + WaiterIsSent(2), 2);
    PassUntil([] { return Record(CABIN).GetWorkingSeat(Sea_Bed) == 2; }, 40);
    EXPECT_TRUE(Marked(2));
}

TEST_F(SeaCabin, TwoShareTheTableAndStayAtItWhenItIsExchanged) {
    Open(CABIN, [] { LodgeAll(CABIN, 3); });
    SetDuration(Animation::sleep, 20), SetDuration(Animation::sand, 20);
    Give(CABIN, CARDS, 0), Give(CABIN, ROD, 1), Give(CABIN, BUCKET, 2);
    PassUntil([] { return IsAt(0, Sea_Table, 0, 0) && IsAt(1, Sea_Table, 0, 1) && IsAt(2, Sea_Sand, 0, 0); });
    EXPECT_EQ(ClipOf(GuestOn(CABIN, 1)), "haiyang_diaoyu");

    // A new ID and Refurnish exchange the table under its guests. Piece then finds the new one,
    // and both must sit at its anchors.
    Slot(CABIN, Sea_Table).ID = "Sea_Table_3";
    Refurnish(CABIN);
    EXPECT_TRUE(IsAt(0, Sea_Table, 0, 0) && IsAt(1, Sea_Table, 0, 1));
    LookAt(CABIN), Pass(3);
    Shot("table");

    PassUntil([] { return Seat(CABIN, 1).VisitorState == State::idle; });
    // Getting up gives the place back, and the scale, angle and height taken on at the table must
    // go too.
    EXPECT_EQ(Seat(CABIN, 1).FType, None);
    EXPECT_EQ(GuestOn(CABIN, 1)->node->Scale(), Vec2(1, 1));  // its stool faces the other way
    EXPECT_EQ(GuestOn(CABIN, 1)->node->Angle(), 0);
    EXPECT_EQ(GuestOn(CABIN, 1)->node->LocalPosition().y, 0);
}

TEST_F(SeaCabin, WithoutATableEvenTheSandpitGetsNoWaiter) {
    // The table alone is put away. The sandpit stays and a bucket is in stock, yet the wish is
    // marked and no waiter comes.
    Open(CABIN, [] { LodgeAll(CABIN, 1), Hire(DECK_BOY), Slot(CABIN, Sea_Table).openDisplay = false; });
    SetStock(BUCKET, 1);
    Ask(CABIN, BUCKET, 0);
    Pass(0.2);
    EXPECT_TRUE(Marked(0));
    EXPECT_FALSE(WaiterIsSent(0));
}

TEST_F(SeaCabin, AServiceWithoutAPlaceEndsWhereTheGuestStands) {
    OpenWithOneBunk(0);
    // These two fill the only open bunk, so seat 2 finds no place for its nap.
    for (int seat : {0, 1}) Give(CABIN, NAP, seat), Pass(0.6);
    SetDuration(Animation::sleep, 6);
    for (const char* service : {"sea_sw_lm", NAP}) {
        Give(CABIN, service, 2);
        PassUntil([] { return Seat(CABIN, 2).VisitorState == State::action; });
        Vec2 spot = GuestOn(CABIN, 2)->node->LocalPosition();
        Pass(5.5);
        EXPECT_EQ(GuestOn(CABIN, 2)->node->LocalPosition(), spot);
        // Of the 6 seconds 5.5 have passed, so about half a second is left, and until then the
        // guest must not move.
        EXPECT_NEAR(PassUntil([] { return Seat(CABIN, 2).VisitorState == State::idle; }), 0.5, 0.1) << service;
    }

    SetDuration(Animation::sleep, 12);
    Give(CABIN, "sea_sw_lm", 3);
    Pass(2);
    KillFor("+1s");
    EXPECT_EQ(Seat(CABIN, 3).VisitorState, State::action);
    // After the restart the service runs on to its end and is counted once.
    PassUntil([] { return Seat(CABIN, 3).ServiceCount == 1; }, 10);
}

TEST_F(SeaCabin, SmallPilesStillCountForAMillionaire) {
    Open(CABIN, [] { LodgeAll(CABIN, 1), PropertyManager::Change().profit = 2e6; });
    Give(CABIN, CARDS, 0);
    Pass(2);
    double pay = OnTheFloor(CABIN);
    ASSERT_EQ(pay, 150);
    Controller(CABIN).SelectCoin(0);
    Pass(2);
    // 150 on top of 2,000,000 must arrive in full, however small it is beside the purse.
    EXPECT_NEAR(Purse(), 2e6 + pay, 0.5);
}

TEST_F(SeaCabin, WhoGivesUpIsAngryUnlessServedTwice) {
    // The two guests differ in nothing but their services so far, 1 and 2, and that alone decides
    // which tip is shown.
    Open(CABIN, [] { LodgeAll(CABIN, 2), Seat(CABIN, 0).ServiceCount = 1, Seat(CABIN, 1).ServiceCount = 2; });
    for (int seat : {0, 1}) {
        Ask(CABIN, CARDS, seat);
        Play("clock +61s");
        // A negative CurVisitor means that the seat has been given up.
        PassUntil([seat] { return Seat(CABIN, seat).CurVisitor < 0; }, 1);
        Pass(0.3);
        ExpectTip(seat == 0 ? "Hotel_service_text_angry" : "Hotel_text_guestleaving2");
    }
}

}  // namespace
}  // namespace hotel
