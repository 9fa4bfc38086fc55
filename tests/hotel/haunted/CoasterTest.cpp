/*
 * Tests the roller coaster of the haunted fair, first as a bare machine and then with guests.
 * Selling a ticket puts the guest's seat into action, but the guest becomes a child of its car at
 * the next stop, and gets off at the first stop after its time is over. The tests therefore
 * measure in laps, and tell a rider by the node it hangs under. A restart and an exchange of track
 * or car in mid-ride must keep whoever still has time in its place.
 */
#include "HauntedHotel.h"
#include "engine/base/Clock.h"
#include "hotel/house/building/rooms/FurnitureHighLight.h"
#include "hotel/themes/terror/TerrorAmusement.h"

namespace hotel {
namespace {

using enum FurnitureType;
using Ctrl = TerrorAmusement::Coaster;

class Coaster : public HauntedHotel {
protected:
    static constexpr const char* TICKET = "kb_yl_chepiao";

    // Seats from the given number of cars up to the fifth are closed again, as if never bought.
    // The guests are made fast so that walking hardly counts in the times measured.
    void OpenWithGuests(int guests, int cars = 5) {
        Open(FAIR, [=] {
            for (int seat = 0; seat < guests; ++seat) Lodge(FAIR, seat, GUEST + seat);
            for (int seat = cars; seat < 5; ++seat) {
                Record(FAIR).CurFuncFurnSaveData[seat]->openDisplay = false;
                Record(FAIR).equipSeatPair.erase(seat);
            }
        });
        for (int seat = 0; seat < guests; ++seat) Guest(seat)->visitorData->moveSpeed = 2000;
        LookAt(FAIR);
    }
    static TerrorAmusement& Fair() { return *View(FAIR).room->node->Get<TerrorAmusement>(); }
    // The node that travels along the track. A riding guest hangs below it, which is what Rides
    // looks for.
    static Node* Car(int seat) { return View(FAIR).funcFurnPair[seat]->GetStairAnchors()[0].Get(); }
    static Visitor* Guest(int seat) { return Figure(FAIR, GUEST + seat); }
    static bool Rides(int seat) { return IsIn(Guest(seat), Car(seat)); }
    // Returns once the ticket is sold, which can be well before the guest gets on. The duration is
    // set before the asking and holds for this ride, so guests can have different times.
    void Sell(int seat, float seconds) {
        SetDuration(VisitorAnimationState::coaster, seconds);
        Ask(FAIR, TICKET, seat);
        Serve(FAIR, seat);
        PassUntil([=] { return Seat(FAIR, seat).VisitorState == RoomVisitorState::action; });
    }
};

TEST_F(Coaster, ALapTakesItsTimesAndEndsOnceAfterTheLastCarBoughtOrNot) {
    OpenWithGuests(0, 2);
    int ends = 0;
    Fair().SetCoasterCall({&Fair(), [&] { ++ends; }});
    Fair().CoasterCtrl(Ctrl::pause);
    for (int lap : {1, 2}) {
        Fair().CoasterCtrl(Ctrl::start);
        // The car is mirrored while it runs the other way, so the sign of its scale marks the two
        // turns of the lap.
        EXPECT_NEAR(PassUntil([] { return Car(0)->Scale().x < 0; }), 1.167, 0.035);
        PassUntil([] { return Car(0)->LocalPosition().y > 570; });
        EXPECT_NEAR(std::abs(std::remainder(Car(0)->Angle(), 360)), 180, 25);  // upside down
        PassUntil([] { return Car(0)->Scale().x > 0; });
        EXPECT_NEAR(Car(0)->LocalPosition().x, 1520, 17);
        EXPECT_NEAR(PassUntil([&] { return ends == lap; }), 1.873, 0.035);
        // All five cars must be back at their starting places, including the three that are not
        // bought.
        for (int seat = 0; seat < 5; ++seat) EXPECT_NEAR(Distance(Car(seat)->LocalPosition(), Fair().GetCoasterOriPos(seat)), 0, 0.01);
        Pass(1);
        // A second without a further call shows that the end of a lap is reported once.
        EXPECT_EQ(ends, lap);
    }

    Fair().CoasterCtrl(Ctrl::start);
    Pass(0.5);
    Fair().CoasterCtrl(Ctrl::pause);
    Pass(1);
    // From its start at -353 the car has gone 500 to the left in half a second. That makes about
    // 17 in a frame, which is the tolerance.
    EXPECT_NEAR(Car(0)->LocalPosition().x, -353 - 500, 17);
    Fair().CoasterCtrl(Ctrl::rewind);
    EXPECT_NEAR(Car(0)->LocalPosition().x, -353, 0.01);
}

TEST_F(Coaster, GuestsGetOnAndOffOnlyBetweenLaps) {
    OpenWithGuests(3);
    Sell(0, 5);
    PassUntil([] { return Rides(0); });
    DateTime start = Now();
    auto seconds = [&] { return (Now() - start).TotalSeconds(); };
    Sell(1, 20);
    Pass(2.5);
    Shot("loop");
    PassUntil([&] { return seconds() > 5.2; });
    // The 5 seconds are over, but the lap is not, and nobody gets off or on before the stop.
    EXPECT_TRUE(Rides(0));  // though its time is over
    EXPECT_FALSE(Rides(1));

    PassUntil([] { return !Rides(0); });
    // The first stop gives the length of a lap, by which the later times are reckoned.
    double lap = seconds();
    EXPECT_TRUE(Rides(1));
    EXPECT_NEAR(Car(0)->LocalPosition().x, -353, 17);
    EXPECT_EQ(Seat(FAIR, 0).CurVisitor, -1);
    ExpectTip("Hotel_text_guestleaving");
    Shot("station");

    Sell(2, 5);
    Pass(3);
    EXPECT_FALSE(Rides(2));
    // Until the next stop the guest waits where its car will halt.
    EXPECT_NEAR(Guest(2)->node->LocalPosition().x, Fair().GetCoasterOriPos(2).x, 1);
    PassUntil([] { return Rides(2); });
    EXPECT_NEAR(seconds(), 2 * lap, 0.1);
    PassUntil([] { return !Rides(2); });
    EXPECT_NEAR(seconds(), 3 * lap, 0.1);
    PassUntil([] { return !Rides(1); });
    // The second guest got on at the first stop and rides whole laps until 20 seconds are covered.
    // With a lap of 6 seconds that would be four laps, so it would get off at 6 + 24 = 30.
    EXPECT_NEAR(seconds(), lap + std::ceil(20 / lap) * lap, 0.2);
    Pass(1);
    EXPECT_EQ(Car(0)->LocalPosition(), Fair().GetCoasterOriPos(0));  // nobody rides, so it stands
}

TEST_F(Coaster, ARestartPutsBackWhoHasTimeLeftAndLetsTheOthersGoUnpaid) {
    OpenWithGuests(3);
    Sell(0, 5), Sell(1, 60);
    Ask(FAIR, TICKET, 2);
    Pass(2);
    double paid = OnTheFloor(FAIR);
    // 10 seconds away use up the first guest's 5 but not the second's 60, so one is gone and the
    // other sits in its car at once. Neither pays again.
    KillFor("+10s");
    EXPECT_EQ(Seat(FAIR, 0).CurVisitor, -1);
    EXPECT_TRUE(Rides(1));
    EXPECT_EQ(OnTheFloor(FAIR), paid);

    Play("clock +1m");
    Pass(0.2);
    // This guest never got its ticket, and the minute is more than its demand can wait.
    EXPECT_EQ(Seat(FAIR, 2).CurVisitor, -1);
    ExpectTip("Hotel_service_text_angry");
}

TEST_F(Coaster, TrackAndCarAreExchangedInMidRideAndOnlyTheNextCarIsOffered) {
    OpenWithGuests(1, 2);
    auto offered = [] {
        std::vector<int> seats;
        // Leaves out the two cars already bought, so what remains is what is on offer: the third
        // car, but not the fourth or fifth.
        for (auto* frame : Fair().node->AllInTree<FurnitureHighLight>(Node::Which::Active))
            if (frame->FType == Terror_Amuse_Coaster && frame->FuncIndex > 1) seats.push_back(frame->FuncIndex);
        return seats;
    };
    EXPECT_EQ(offered(), std::vector{2});
    Sell(0, 3);
    PassUntil([] { return Car(0)->LocalPosition().y > 0; });

    UIPanelManager::I().Notification(Hotel_displayMode);
    EXPECT_EQ(offered(), std::vector{2});
    EXPECT_FALSE(Car(0)->IsActive());
    Image& sky = *Fair().node->Child("bgImg")->Get<Image>();
    Put(FAIR, Terror_Amuse_Scene, "ft_ghost_gsctaitanbingshan");
    Put(FAIR, Terror_Amuse_Coaster, "ft_ghost_gscguiche");
    // The picture behind the track goes with the scene, so changing the scene must change it too,
    // also while decorating.
    EXPECT_EQ(sky.picture, Picture::Find("hotel_rooms/ft_ghost_gsctaitanbeijing"));
    Shot("decorating");
    Put(FAIR, Terror_Amuse_Scene, "ft_ghost_gscyinhe");
    EXPECT_EQ(sky.picture, Picture::Find("hotel_rooms/amuse_1"));
    UIPanelManager::I().Notification(Hotel_leaveDisplayMode);
    // The rider must be in a visible car again after both were exchanged under it, and its ride
    // must still come to an end.
    EXPECT_TRUE(Rides(0) && Car(0)->IsActiveInTree());
    PassUntil([] { return Seat(FAIR, 0).CurVisitor < 0; });
}

TEST_F(Coaster, EverySkyTrackAndCarCarriesItsRiderRound) {
    OpenWithGuests(1);
    // Long enough to last through all the looks tried below.
    Sell(0, 60);
    for (size_t look = 0; look < 4; ++look) {
        for (auto type : {Terror_Amuse_Sky, Terror_Amuse_Scene, Terror_Amuse_Coaster})
            for (int seat : {0, 1}) Put(FAIR, type, HotelResources::I().GetFurnitureUnlockDatasWithType(type).at(look)->ID, seat);
        // Waiting for the car to go low and then high shows that it still travels after the
        // exchange, wherever it was at the time.
        PassUntil([] { return Car(0)->LocalPosition().y < -500; });
        PassUntil([] { return Car(0)->LocalPosition().y > 0; });
        EXPECT_TRUE(Rides(0) && Car(0)->IsActiveInTree());
        Shot("fair" + std::to_string(look));
    }
}

}  // namespace
}  // namespace hotel
