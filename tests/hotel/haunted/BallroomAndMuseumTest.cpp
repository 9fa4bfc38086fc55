/*
 * Tests two rooms of the haunted hotel, from a guest's demand to its leaving. In the ballroom a
 * figure walks to a stage, where the stage's own skeleton takes its place and dances; in the
 * museum the guest goes up to an exhibit, takes photos and comes down again. The usual course is
 * Lodge, Ask and Serve, after which time is run until the room's record or its nodes show the
 * result. Long waits are made by moving the clock, and SetDuration shortens or fixes the actions.
 */
#include "HauntedHotel.h"
#include "engine/base/Clock.h"
#include "engine/draw/Image.h"
#include "engine/scene/Scene.h"
#include "hotel/house/building/effects/Capture.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/demands/DemandOption.h"
#include "hotel/house/simulation/demands/VisitorDemand.h"
#include "hotel/house/simulation/figures/Waiter.h"

namespace hotel {
namespace {

using Animation = VisitorAnimationState;

class Ballroom : public HauntedHotel {
protected:
    static constexpr const char* JUICE = "kb_qt_juice";

    static Skeleton& Dancer(int seat) { return *View(BALLROOM).funcFurnPair[seat]->node->GetInTree<Skeleton>(); }
    // Watches the first active demand for 15 steps, so one must be on show. Shaking means passing
    // 4 degrees both ways; a calm demand must stand perfectly still, and the background is tinted
    // exactly while it shakes.
    bool Shakes() {
        auto* entry = Session::Get<Scene>().Root().GetInTree<DemandOption>(Node::Which::Active);
        float left = 0, right = 0;
        for (int frame = 0; frame < 15; ++frame) {
            Pass(Clock::STEP);
            // Brings the angle into the range from -180 to 180, so that 355 counts as -5.
            float angle = std::remainder(entry->node->Angle(), 360.f);
            left = std::min(left, angle), right = std::max(right, angle);
        }
        bool shakes = left < -4 && right > 4;
        EXPECT_EQ(entry->node->FindBelow("bgImg")->Get<Image>()->color != Color(), shakes);
        EXPECT_EQ(left == right, !shakes);
        return shakes;
    }
};

TEST_F(Ballroom, ADemandShakesFromFiftySecondsAndEndsAtSixtyButNotWhileThePanelIsOpen) {
    Open(BALLROOM, [] { Lodge(BALLROOM, 1), Lodge(BALLROOM, 2); });
    LookAt(BALLROOM);
    // The second guest's panel stays open for 30 seconds, which moves its limits from 50 and 60 to
    // 80 and 90. The checks keep a second's distance from them, because opening the panel takes a
    // moment itself.
    for (auto [seat, looked] : {std::pair(1, 0), std::pair(2, 30)}) {
        Ask(BALLROOM, JUICE, seat);
        DateTime asked = Now();
        // Moves the clock to just before the given second after the asking and runs the last tenth
        // in frames, so that the room notices. Counting from the asking keeps time spent in Shakes
        // from adding up.
        auto skipTo = [&](double second) {
            Session::Get<Clock>().MoveNow(asked + TimeSpan::Seconds(second - 0.1) - Now());
            Pass(0.1);
        };
        if (looked) {
            Play("tap TerrorRoom_Ballroom/demandCon/bigCon");
            Play("until HotelServicesPanel");
            Shot("choosing");
            skipTo(looked);
            Play("tap HotelServicesPanel/closeBtn");
        }
        skipTo(49 + looked);
        EXPECT_FALSE(Shakes());
        skipTo(51 + looked);
        EXPECT_TRUE(Shakes());
        skipTo(59 + looked);
        EXPECT_EQ(Seat(BALLROOM, seat).CurVisitor, GUEST);
        skipTo(61 + looked);
        EXPECT_EQ(Seat(BALLROOM, seat).CurVisitor, -1);
        ExpectTip("Hotel_service_text_angry");
        EXPECT_FALSE(Dancer(seat).node->IsActive());
    }
}

TEST_F(Ballroom, AGuestWalksToItsStageAndLeavesHappyAfterThreeServices) {
    Open(BALLROOM, [] { SetStock(JUICE, 3); });
    Lodge(BALLROOM, 1);
    Controller(BALLROOM).SetVisitor(HotelDisplayManager::I().PopVisitor(GUEST, false, false), true, true, 1);
    EXPECT_TRUE(IsIn(GuestIn(BALLROOM), &*View(BALLROOM).VisitorContentUp));
    // The walking figure goes when the guest reaches its stage, and the stage's skeleton dances in
    // its stead.
    PassUntil([] { return !GuestIn(BALLROOM); });
    EXPECT_EQ(Dancer(1).Current()->animation, "tiaowu2");

    SetDuration(Animation::dance2, 1);
    for (int i = 0; i < 3; ++i) ServeToTheEnd(BALLROOM, JUICE, 1);
    EXPECT_EQ(Seat(BALLROOM, 1).CurVisitor, -1);
    EXPECT_EQ(Stock(JUICE), 0);
    ExpectTip("Hotel_text_guestleaving");
    // For the way out the walking figure is back.
    EXPECT_TRUE(GuestIn(BALLROOM)->node->FindBelow("faceSK")->IsActive());
}

TEST_F(Ballroom, ADanceGoesOnWithAnotherStageForTheTimeThatIsLeft) {
    Open(BALLROOM, [] { Lodge(BALLROOM, 1, GUEST + 24), Lodge(BALLROOM, 2, GUEST + 27), Lodge(BALLROOM, 3, GUEST + 30); });
    LookAt(BALLROOM);
    Put(BALLROOM, FurnitureType::Terror_Ballroom_Func, "ft_ghost_bdtreadmill", 3);
    Ask(BALLROOM, JUICE, 1);
    EXPECT_EQ(Dancer(1).Current()->animation, "juyaling_jiannan");
    SetDuration(Animation::dance2, 8);
    Ask(BALLROOM, JUICE, 2);
    Serve(BALLROOM, 2);
    Pass(2.5);
    double paid = OnTheFloor(BALLROOM);

    Put(BALLROOM, FurnitureType::Terror_Ballroom_Func, "ft_ghost_bdpipe", 2);
    Pass(1.9 + 1.1);  // in its second climb
    EXPECT_NEAR(Dancer(2).node->LocalPosition().y, 120, 1);
    Shot("ballroom");
    // The dance began about half a second after the serving, so some 5 of its 8 seconds are gone.
    // Had it begun anew with the new stage, 5 would be left instead of 3.
    EXPECT_NEAR(PassUntil([] { return Seat(BALLROOM, 2).ServiceCount == 1; }), 3, 0.2);
    // A new stage in the middle of a dance does not make the guest pay again.
    EXPECT_EQ(OnTheFloor(BALLROOM), paid);
}

class Museum : public HauntedHotel {
protected:
    static constexpr const char* FILM = "kb_yl_jiaojuan";

    static bool Flashes() { return View(MUSEUM).room->node->GetInTree<Capture>(Node::Which::Active); }
    // The two heights lie under different parents, so x is compared in the scene and y with the
    // room's own anchor.
    static void ExpectAtExhibit(int seat) {
        EXPECT_NEAR(GuestIn(MUSEUM)->node->Position().x, View(MUSEUM).funcFurnPair[seat]->node->Position().x, 1);
        EXPECT_NEAR(GuestIn(MUSEUM)->node->LocalPosition().y, Controller(MUSEUM).Anchor(3).y, 1);
    }
};

TEST_F(Museum, AGuestPaysThenPhotographsItsExhibitAndComesDownAgain) {
    Open(MUSEUM, [] { Lodge(MUSEUM, 1); });
    LookAt(MUSEUM);
    SetDuration(Animation::photo, 2);
    Ask(MUSEUM, FILM, 1);
    Serve(MUSEUM, 1);
    Vec2 stands = GuestIn(MUSEUM)->node->LocalPosition();
    Pass(0.4);
    // The guest stands still for a moment after being served, and the money falls before the first
    // flash.
    EXPECT_EQ(GuestIn(MUSEUM)->node->LocalPosition(), stands);
    Pass(0.2);
    double paid = OnTheFloor(MUSEUM);
    EXPECT_GT(paid, 0);
    PassUntil(Flashes);
    ExpectAtExhibit(1);
    Pass(1.2);
    Shot("museum");

    KillFor("+20s");
    // The photographing goes on from the save, with the guest up at its exhibit and not back on
    // the floor.
    EXPECT_TRUE(Flashes());
    ExpectAtExhibit(1);
    PassUntil([] { return !Flashes(); });
    EXPECT_EQ(Seat(MUSEUM, 1).ServiceCount, 1);
    // Time to come down, after which the guest is again among the strollers at floor height.
    Pass(1.2);
    EXPECT_EQ(GuestIn(MUSEUM)->node->Parent(), View(MUSEUM).VisitorContent.Get());
    EXPECT_EQ(GuestIn(MUSEUM)->node->LocalPosition().y, 0);

    Ask(MUSEUM, FILM, 1);
    Play("clock +61s");
    Pass(0.2);
    // A demand ends after sixty seconds. This guest has been served once, so the tip differs from
    // the angry one for a guest who never was.
    ExpectTip("Hotel_text_guestleaving2");
    PassUntil([] { return !GuestIn(MUSEUM); });
}

TEST_F(Museum, ThePhotosOnlyInterruptAStroll) {
    Open(MUSEUM, [] { Lodge(MUSEUM, 0); });
    for (auto [state, seconds] :
         {std::pair{Animation::walk, 8}, {Animation::think, 1}, {Animation::think_sitDown, 1}, {Animation::photo, 1}})
        SetDuration(state, static_cast<float>(seconds));
    auto strolls = [] { return ClipOf(GuestIn(MUSEUM)) == "zoulu"; };
    // Waits for one stroll to end and the next to begin, so that the 5 seconds below count from
    // its start.
    PassUntil([&] { return !strolls(); });
    PassUntil(strolls);
    Pass(5);
    Ask(MUSEUM, FILM, 0);
    Serve(MUSEUM, 0);
    PassUntil([] { return Seat(MUSEUM, 0).ServiceCount == 1; });
    PassUntil([] { return GuestIn(MUSEUM)->node->Parent() == View(MUSEUM).VisitorContent.Get(); });
    // 8 - 5 = 3 seconds of the stroll are left after the photos; a new stroll would last 8.
    EXPECT_NEAR(PassUntil([&] { return !strolls(); }), 3, 0.3);
}

TEST_F(Museum, AWaiterServesOnlyWhenTheGuestHasComeToo) {
    Open(MUSEUM, [] { Lodge(MUSEUM, 0), Hire(311001), SetStock(FILM, 1); });
    Visitor* guest = GuestIn(MUSEUM);
    Ask(MUSEUM, FILM, 0);
    // Holds the guest far off in each frame until the waiter is in the room, so that the waiter
    // arrives first.
    PassUntil([&] {
        if (View(MUSEUM).room->node->GetInTree<Waiter>()) return true;
        guest->node->SetLocalPosition({-370, 0});
        return false;
    });
    // The stock falls at the moment of serving, which shows where the guest stands just then.
    PassUntil([] { return Stock(FILM) == 0; });
    EXPECT_NEAR(guest->node->LocalPosition().x, View(MUSEUM).waiterAnchors[1]->LocalPosition().x, 5);
    PassUntil(Flashes);
}

}  // namespace
}  // namespace hotel
