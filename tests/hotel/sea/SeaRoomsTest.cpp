/*
 * Goes through the sea hotel's other rooms and how a service looks in them: the suite with its
 * single guest, the bath and the canteen with fixed places, and the divers' room whose guests ride
 * out to sea. Each fixture opens its room, serves through Give or Ask and Serve, then waits for
 * clips, nodes or records to change. Durations are set by hand so that the remaining time can be
 * worked out from what has passed. Restarts through KillFor check that a service goes on, or has
 * ended, without being paid or counted twice.
 */
#include <set>

#include "SeaHotel.h"
#include "engine/scene/Template.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/house/building/furniture/Equipment.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/figures/Waiter.h"
#include "hotel/themes/sea/scene/SceneSea.h"
#include "hotel/themes/sea/scene/SeaBubble.h"
#include "hotel/themes/sea/scene/SeaRider.h"

namespace hotel {
namespace {

using enum FurnitureType;

// ---- the suite ----

class SeaSuite : public SeaHotel {
protected:
    void SetUp() override {
        // The suite has no seats: its one guest is lodged with NO_SEAT, and its wish and service
        // count are kept in the room's record.
        Open(SUITE, [] { Lodge(SUITE, NO_SEAT, SAILOR); });
    }
    // Looks upwards from the guest, so it is null until the guest has been put into the bubble.
    static SeaBubble* GuestsBubble() { return GuestIn(SUITE)->node->GetInParents<SeaBubble>(); }
    static bool IsDone() { return Record(SUITE).CurDemand.empty(); }
};

TEST_F(SeaSuite, EachServiceIsEnjoyedAtItsFurniture) {
    struct {
        const char* service;
        FurnitureType furniture;
        const char* clip;
    } acts[] = {{CARDS, Sea_SofaVIP, "haiyang_puke"},
                {NAP, Sea_BedVIP, "shuijiao"},
                {"sea_qt_plant", Sea_Bonsai, "garden_jiaoshui"},
                {ROD, Sea_SofaVIP, "haiyang_diaoyu"},
                {"sea_yl_bubbles", Sea_SofaVIP, "haiyang_chuipaopao"},
                {BUCKET, Sea_Sand, "haiyang_duishazi"}};
    LookAt(SUITE);
    for (auto& act : acts) {
        // A guest leaves after enough services, so the count goes back to 0 to let the same one
        // try all six.
        Record(SUITE).ServiceCount = 0;
        Give(SUITE, act.service);
        PassUntil([&] { return ClipOf(GuestIn(SUITE)) == act.clip; });
        // The clip alone could play anywhere; hanging below the furniture's node proves the place.
        EXPECT_TRUE(GuestIn(SUITE)->node->IsBelow(Piece(SUITE, act.furniture).node)) << act.service;
        Pass(2);
        Shot(act.service);
        PassUntil(IsDone);
    }
}

TEST_F(SeaSuite, TheGuestFloatsForTheWholeDurationAlsoAcrossARestartAndThenLands) {
    SetDuration(Animation::float_, 20);
    LookAt(SUITE);
    Give(SUITE, "sea_qt_balloon");
    PassUntil([] { return View(SUITE).VisitorContent->GetInTree<SeaBubble>(); });
    // The bubble comes first, and about a second later the guest is inside it.
    EXPECT_NEAR(PassUntil([] { return GuestsBubble(); }), 1, 0.05);

    float highest = 0;
    // 199 steps of 0.1 make 19.9 of the 20 seconds, so the guest is watched for nearly the whole
    // flight.
    for (int tenth = 0; tenth < 199; ++tenth) {
        Pass(0.1);
        Vec2 at = GuestsBubble()->node->LocalPosition();
        ASSERT_TRUE(std::abs(at.x) <= 270 && at.y >= 0 && at.y <= 330) << at.x << " " << at.y;
        highest = std::max(highest, at.y);
        if (tenth == 12) Shot("float");
    }
    // Staying within the limits would also be true of a bubble that hardly rises, so it must have
    // come near the upper limit of 330.
    EXPECT_GT(highest, 300);
    EXPECT_LT(PassUntil(IsDone), 1.3);
    EXPECT_FALSE(View(SUITE).VisitorContent->GetInTree<SeaBubble>());
    EXPECT_EQ(GuestIn(SUITE)->node->LocalPosition().y, 0);

    Give(SUITE, "sea_qt_balloon");
    Pass(2);
    KillFor("+5s");
    EXPECT_TRUE(GuestsBubble());
    // More time than the whole flight takes, so the service ends with the restart.
    KillFor("+60s");
    PassUntil(IsDone, 2);
    EXPECT_EQ(Record(SUITE).ServiceCount, 2);
    // Give had refilled the stock to 9, so 8 means that the restarts took no second balloon.
    EXPECT_EQ(Stock("sea_qt_balloon"), 8);
}

TEST_F(SeaSuite, AServiceWithoutFurnitureEndsWhereTheGuestStands) {
    SetDuration(Animation::eat_sofa, 4);
    Give(SUITE, "sea_sw_lm");
    // 4 seconds for the service itself and half a second around it.
    EXPECT_NEAR(PassUntil(IsDone), 4.5, 0.1);

    Give(SUITE, "sea_sh_linyu");
    Pass(1.6);
    // A restart with no time lost in between; the service must still come to its end.
    KillFor("+0s");
    PassUntil(IsDone, 3);
    EXPECT_EQ(Record(SUITE).ServiceCount, 2);
}

// ---- the bath and the canteen ----

class SeaSeats : public SeaHotel {
protected:
    // Finds the seat whose guest was put at this furniture, since places are not tied to seat
    // numbers. An fIndex of -1 stands for furniture without numbered pieces.
    static int SeatAt(int room, FurnitureType type, int fIndex = -1) {
        for (auto& [index, seat] : Record(room).equipSeatPair)
            if (seat->FType == type && seat->fIndex == fIndex) return index;
        throw std::runtime_error("Nobody is there");
    }
    static size_t FiguresAt(const Furniture& piece) {
        // Counts the active skeletons that have the clip "chifan", which leaves out any skeleton
        // without it.
        return std::ranges::count_if(piece.node->AllInTree<Skeleton>(Node::Which::Active),
                                     [](Skeleton* figure) { return figure->Has("chifan"); });
    }
};

TEST_F(SeaSeats, EveryGuestGetsAPlaceOfItsOwnAndKeepsIt) {
    Open(CANTEEN, [] { LodgeAll(BATH, 3), LodgeAll(CANTEEN, 6); });
    auto places = [] {
        std::vector<std::tuple<FurnitureType, int, int>> all;
        for (int room : {BATH, CANTEEN})
            for (auto& [index, seat] : Record(room).equipSeatPair) all.emplace_back(seat->FType, seat->fIndex, seat->subIndex);
        return all;
    };
    auto before = places();
    // The set drops duplicates, so 9 entries mean that the 3 + 6 guests share no place.
    EXPECT_EQ(std::set(before.begin(), before.end()).size(), 9u);
    EXPECT_EQ(FiguresAt(Piece(BATH, Sea_Tub)), 2u);
    EXPECT_EQ(FiguresAt(Piece(CANTEEN, Sea_CanteenTable, 1)), 1u);
    EXPECT_EQ(FiguresAt(Piece(CANTEEN, Sea_CanteenTable, 3)), 2u);
    const Node& table = *Piece(CANTEEN, Sea_CanteenTable, 3).node;
    // Opposite signs of the x scale turn the two towards each other.
    EXPECT_TRUE(table.FindBelow("leftGuest")->Scale().x > 0 && table.FindBelow("rightGuest")->Scale().x < 0)
        << "they don't look at each other";

    for (int seat = 0; seat < 6; ++seat) Ask(CANTEEN, "sea_sw_lm", seat);
    for (int seat = 0; seat < 6; ++seat)
        EXPECT_EQ(Bubble(CANTEEN, seat).node->Scale().x, Bubble(CANTEEN, seat).node->AnchoredPosition().x > 340 ? -1 : 1);
    SetStock("sea_sw_lm", 9);
    Serve(CANTEEN, 2), Serve(CANTEEN, 4);
    LookAt(CANTEEN), Pass(1);
    Shot("canteen");
    PassUntil([] { return Seat(CANTEEN, 2).ServiceCount == 1; });
    KillFor("+1s");
    // Neither a service nor a restart may move anybody.
    EXPECT_EQ(places(), before);
}

TEST_F(SeaSeats, TheShowerPoursWhileItsGuestIsServedAndPaysDouble) {
    Open(BATH, [] { LodgeAll(BATH, 3); });
    SetDuration(Animation::shower, 8);
    // The task count is read first, because the check below is for an increase of 2.
    int seat = SeatAt(BATH, Sea_Shower), counted = TaskManager::TaskSaveData().serviceFinish;
    Node &water = *Piece(BATH, Sea_Shower).node->FindBelow("water"), &bucket = *Piece(BATH, Sea_Shower).node->FindBelow("bucket");
    LookAt(BATH);
    Give(BATH, "sea_sh_linyu", seat);
    // The water starts 0.5 + 0.4 = 0.9 seconds after the service is given.
    EXPECT_NEAR(PassUntil([&] { return water.IsActive(); }), 0.5 + 0.4, 0.06);
    EXPECT_NEAR(bucket.Angle(), 320, 0.1);
    // The shower pays twice and counts as two services, yet takes one item from stock.
    EXPECT_EQ(OnTheFloor(BATH), 2 * HotelResources::I().GetServiceData("sea_sh_linyu")->profit);
    EXPECT_EQ(TaskManager::TaskSaveData().serviceFinish, counted + 2);
    EXPECT_EQ(Stock("sea_sh_linyu"), 8);

    Give(BATH, "sea_sh_shampoo", SeatAt(BATH, Sea_Tub));
    Pass(1.2);
    Shot("bath");
    PassUntil([&] { return !water.IsActive(); });
    // The water comes in bursts: after one ends, the next follows in 0.3 + 1 + 0.4 = 1.7 seconds.
    EXPECT_NEAR(PassUntil([&] { return water.IsActive(); }), 0.3 + 1 + 0.4, 0.06);
    PassUntil([=] { return Seat(BATH, seat).VisitorState == State::idle; });
    // Longer than the pause of 1.7 seconds, so another burst would show if the shower had not
    // stopped.
    Pass(2);
    EXPECT_FALSE(water.IsActive());
    EXPECT_EQ(bucket.Angle(), 0);
    EXPECT_EQ(FiguresAt(Piece(BATH, Sea_Shower)), 1u);

    HotelLogicManager::I().ShowOthers(BATH, false);
    EXPECT_EQ(FiguresAt(Piece(BATH, Sea_Tub)), 0u);
}

TEST_F(SeaSeats, AShowerWithoutABucketSwitchesItsPictures) {
    Open(CABIN);
    // A made-up shower with no turning bucket: "dry" is its resting picture, and the other two
    // belong to its use.
    Session::Get<Templates>().Add("PlainShower", R"(
        <SeaEquipment showerRotateFlag="false" parts="dry" ctrls="dry;running;spray" skeleton_Man="guest">
          <Node name="anchor"/><Node name="effectAnchor"/><Node name="ctrlArea"/><Node name="demandAnchor"/><Node name="waiterAnchor"/>
          <Node name="dry"/><Node name="running"/><Node name="spray"/><Skeleton name="guest" data="people/sailor"/>
        </SeaEquipment>)");
    Node& shower = *Session::Get<Templates>().Get("PlainShower").Make(&Screen());
    auto shown = [&] {
        return std::tuple(shower.Child("dry")->IsActive(), shower.Child("running")->IsActive(), shower.Child("spray")->IsActive());
    };
    shower.Get<Equipment>()->InitDisplay("plain", Sea_Shower, 0);
    EXPECT_EQ(shown(), std::tuple(true, false, false));
    shower.Get<Equipment>()->ChangeState(EquipState::inUse, true, 5, 0);
    EXPECT_EQ(shown(), std::tuple(false, true, true));
    // Clearing must bring back exactly the pictures of the start.
    shower.Get<Equipment>()->AnimationClear(0);
    EXPECT_EQ(shown(), std::tuple(true, false, false));
}

TEST_F(SeaSeats, TheLeftBalconyIsReachedFromTheLeft) {
    Open(CANTEEN, [] {
        // Closes tables 1 to 3, which leaves the guest just the one on the left balcony.
        for (int table : {1, 2, 3}) Slot(CANTEEN, Sea_CanteenTable, table).openDisplay = false;
        Hire(DECK_BOY);
    });
    auto staysOnTheBalcony = [this](Node* figure, const std::function<bool()>& until) {
        PassUntil([&] {
            // Asked first, since the figure may be gone once this is true and must not be touched
            // any more. Otherwise its place is checked at each step of the wait.
            if (until()) return true;
            EXPECT_TRUE(IsUpstairs(CANTEEN, figure) && figure->LocalPosition().x < -200);
            return false;
        });
    };
    auto waiter = [] { return View(CANTEEN).room->node->GetInTree<Waiter>(); };

    Lodge(CANTEEN, 0, SAILOR);
    Controller(CANTEEN).SetVisitor(HotelDisplayManager::I().PopVisitor(SAILOR, false, false), true, true, 0);
    // Once seated, the guest is no longer a figure of its own in the room, so null means that it
    // has arrived.
    staysOnTheBalcony(GuestIn(CANTEEN)->node, [] { return !GuestIn(CANTEEN); });
    // With two services behind it, the guest leaves after the next one, so its way out is watched
    // too.
    Seat(CANTEEN, 0).ServiceCount = 2;
    SetStock("sea_sw_lm", 1);
    Ask(CANTEEN, "sea_sw_lm", 0);
    PassUntil(waiter);
    Pass(0.1);
    staysOnTheBalcony(waiter()->node, [&] { return !waiter(); });
    PassUntil([] { return GuestIn(CANTEEN); });
    staysOnTheBalcony(GuestIn(CANTEEN)->node, [] { return !GuestIn(CANTEEN); });
    EXPECT_EQ(Seat(CANTEEN, 0).FType, None);
}

// ---- divers ----

class SeaDivers : public SeaHotel {
protected:
    void SetUp() override {
        Open(DIVERS, [] { LodgeAll(DIVERS, 2); });
        SetDuration(Animation::sea_rider, 20);
        // Seat 1 dives and seat 0 stays behind for comparison. The ride is set to 20 seconds
        // before it begins.
        Give(DIVERS, "sea_yl_yangqi", 1);
    }
    static SeaRider* Rider() { return Screen().GetInTree<SeaRider>(); }
    static bool InTheSea() { return Rider() && Rider()->node->GetInParents<SceneSea>(); }
    static bool SteedIsParked(int seat) { return Piece(DIVERS, Sea_Mount, seat).node->FindBelow("steed")->IsActive(); }
};

TEST_F(SeaDivers, AGuestRidesOutThroughTheHatchComesBackToItsDockAndLeaves) {
    LookAt(DIVERS);
    PassUntil(Rider);
    // Noted before the ride, to compare with where the rider comes back.
    Vec2 dock = Piece(DIVERS, Sea_Mount, 1).GetManAnchorPos(0);
    EXPECT_FALSE(GuestOn(DIVERS, 1)->node->IsActive());
    EXPECT_FALSE(SteedIsParked(1));
    EXPECT_TRUE(SteedIsParked(0));
    Pass(0.4);
    Shot("rider");
    // 400 units at 250 a second take 1.6 seconds, and 0.4 of them have passed.
    EXPECT_NEAR(PassUntil(InTheSea), 400 / 250.0 - 0.4, 0.05);

    // Hiding the room's figures shows the steed as parked. Showing them again must not leave it
    // there, nor bring back the guest, who is still out at sea.
    HotelLogicManager::I().ShowOthers(DIVERS, false);
    EXPECT_TRUE(SteedIsParked(1));
    HotelLogicManager::I().ShowOthers(DIVERS, true);
    EXPECT_FALSE(SteedIsParked(1));
    EXPECT_FALSE(GuestOn(DIVERS, 1)->node->IsActive());

    Pass(1.5);
    Shot("diving");
    // 1.6 seconds went on the way out and 1.5 on the wait, so at least 16.9 of the 20 remain.
    EXPECT_GT(PassUntil([] { return !InTheSea(); }, 40), 20 - 1.6 - 1.5);
    EXPECT_NEAR(Rider()->node->Position().x, dock.x, 0.5);
    EXPECT_NEAR(PassUntil([] { return !Rider(); }), 400 / 250.0, 0.1);
    EXPECT_TRUE(SteedIsParked(1));
    // The seat is free as soon as the rider is back, while the guest's figure still has to walk
    // out.
    EXPECT_EQ(Seat(DIVERS, 1).CurVisitor, -1);
    EXPECT_TRUE(GuestOn(DIVERS, 1)->node->IsActive());
    EXPECT_NEAR(GuestOn(DIVERS, 1)->node->Position().x, dock.x, 5);
    PassUntil([] { return !GuestOn(DIVERS, 1); });
}

TEST_F(SeaDivers, ADiveGoesOnInTheSeaAfterARestartOrIsOver) {
    Pass(2);
    double pay = OnTheFloor(DIVERS);
    KillFor("+3s");
    EXPECT_TRUE(InTheSea());
    EXPECT_FALSE(SteedIsParked(1));
    // By now the 20 seconds are long over, so rider and guest are gone and the steed is back.
    KillFor("+30s");
    EXPECT_FALSE(Rider());
    EXPECT_TRUE(SteedIsParked(1));
    EXPECT_EQ(Seat(DIVERS, 1).CurVisitor, -1);
    EXPECT_EQ(Seat(DIVERS, 0).VisitorState, State::idle);
    // The dive was paid for at its start, and neither restart may pay again.
    EXPECT_EQ(OnTheFloor(DIVERS), pay);
}

}  // namespace
}  // namespace hotel
