/*
 * Plays the cases 019, 057, 068, 045 and 064, mostly at moments when something is interrupted.
 * Tests reach the middle of a puzzle by showing items or writing trigger states, then go on with
 * real taps and drags. Reopen restarts and opens the same case again, and the checks after it tell
 * what was kept and whether a broken-off movement was settled. Where no wait stands between a tap
 * and a Reopen or a skip, that gap is the point of the test.
 */
#include "../engine/panel/CaseTest.h"
#include "cases/engine/panel/DecodeManager.h"
#include "engine/draw/Graphic.h"

namespace cases {
namespace {

class Chapter09CasesTest : public CaseTest {
protected:
    Node& At(const std::string& name) { return *Scene()->node->FindBelow(name); }
    JqTrigger& Trigger(const std::string& name) { return *At(name).Get<JqTrigger>(); }
    int State(const std::string& name) { return Trigger(name).stateValue; }
    // This asks for the node's own flag only, so a node can count as shown while its view is
    // closed. Visit asks the whole tree instead, since it waits for a view that can be used.
    bool Shown(const std::string& name) { return At(name).IsActive(); }
    void Touch(const std::string& name) { Tap(Trigger(name).GetPicCenterWorldPosition()); }
    void Visit(const std::string& thing, const std::string& view) {
        Touch(thing);
        WaitFor([&] { return At(view).IsActiveInTree(); });
        Seconds(0.6f);
    }
    void Begin(const std::string& key) {
        Open(key);
        Seconds(1);
    }
    void Reopen(const std::string& key) {
        StartAgain();
        Begin(key);
    }
    void SkipHint(const std::string& hint) { Scene()->HintSkip(hint); }
};

TEST_F(Chapter09CasesTest, ASkipInTheMiddleOfAWrongPushLeavesThePinsUp) {
    Begin("019");
    Visit("locker", "lockerView");
    Trigger("lock").ShowItem();
    Touch("pin1");
    // The skip comes before the push has had any time to run. Whatever the push still had to do
    // must not pull the pin away from 45 later.
    SkipHint("pins");
    Seconds(2);
    EXPECT_TRUE(Shown("opened"));
    EXPECT_EQ(At("pin1").Child("tiekuai")->AnchoredPosition().y, 45);
}

TEST_F(Chapter09CasesTest, TheClockNeitherRunsNorJumpsInTheEnding) {
    auto left = [] { return DecodeManager::I().GetTimeLimitValue(); };
    Begin("057");
    Seconds(8);
    std::string atTheFind = left();
    // If the clock had not moved in eight seconds, the equal readings below would prove nothing.
    ASSERT_NE(atTheFind, "06:00");
    Trigger("ending").ShowItem();
    Seconds(3);
    EXPECT_EQ(left(), atTheFind);
    Reopen("057");
    Seconds(8);
    EXPECT_EQ(left(), atTheFind);
}

TEST_F(Chapter09CasesTest, OnlyTheOuterRingOpensTheDrain) {
    Begin("019");
    Visit("drain", "drainView");
    Trigger("crank").ShowItem();
    Touch("ring4");
    // Four turns take the ring once round, back to 0, and none of its positions may open the
    // drain.
    for (int expected : {1, 2, 3, 0}) {
        Touch("crank");
        Seconds(0.5f);
        EXPECT_EQ(State("ring4"), expected);
    }
    EXPECT_FALSE(Shown("ending"));
}

TEST_F(Chapter09CasesTest, TheDrainOpensAlsoWhenItsLastTurnIsCutShort) {
    Begin("019");
    Visit("drain", "drainView");
    Trigger("crank").ShowItem();
    // These two states leave the crank one touch short of the solution. The restart follows that
    // touch at once, so the reopened case has to show the ending.
    Trigger("crank").stateValue = 0;
    Trigger("ring0").stateValue = 2;
    Touch("crank");
    EXPECT_FALSE(Shown("ending"));
    Reopen("019");
    EXPECT_TRUE(Shown("ending"));
}

TEST_F(Chapter09CasesTest, BlocksStopAtWallsAtEachOtherAndAtTheSlot) {
    Begin("057");
    Seconds(5);  // the countdown
    Trigger("crate").ShowItem();
    Visit("crate", "crateView");
    const Vec2 RIGHT{1, 0}, UP{0, 1}, DOWN{0, -1};
    // The moves are made on one board in this order, so the outcome of a row depends on the rows
    // before it.
    const std::tuple<const char*, Vec2, bool> moves[] = {
        {"pic3", RIGHT, false}, {"pic1", UP, false},  {"pic1", RIGHT, true},  {"pic4", UP, true},     {"pic4", RIGHT, false},
        {"pic1", DOWN, true},   {"pic1", DOWN, true}, {"pic1", RIGHT, false}, {"pic2", RIGHT, false}, {"pic2", DOWN, true}};
    for (auto [name, way, possible] : moves) {
        Vec2 before = At(name).LocalPosition(), step = way * Vec2{145, 135};
        // The drag covers only 80 units, less than a step of 145 sideways or 135 upwards. The
        // block has to finish the step by itself, or not move at all.
        Drag(At(name).Position(), At(name).Position() + way * 80);
        Seconds(0.2f);  // it slides
        EXPECT_EQ(At(name).LocalPosition(), possible ? before + step : before) << name;
    }
}

TEST_F(Chapter09CasesTest, APatchThatWasLeftWhileItBlinkedCountsAsDug) {
    Begin("057");
    // Every bed still in state 0 is clicked with no time between, and the restart follows before
    // any of them can finish.
    for (Node* bed : At("beds").Children())
        if (bed->Get<JqTrigger>()->stateValue == 0) bed->Get<JqTrigger>()->CheckAction_Click();
    Reopen("057");
    Seconds(5);
    EXPECT_FALSE(Shown("buried"));
    Visit("patch", "patchView");
    EXPECT_TRUE(Shown("buried"));
}

TEST_F(Chapter09CasesTest, TheGateSlamsUnlessAScrewHoldsItAlsoAfterARestart) {
    auto hook = [this] { return At("hook").LocalPosition().y; };
    auto lowerAndLeave = [&] {
        Visit("winch", "winchView");
        Touch("downKey");
        Seconds(3.5f);
        // The hook sinks 80 units a second from 450, so after 3.5 seconds it hangs near 170.
        EXPECT_NEAR(hook(), 450 - 3.5f * 80, 20);
        Touch("gate");
        Seconds(0.6f);
    };
    Begin("068");
    lowerAndLeave();
    EXPECT_NEAR(hook(), 450, 14);
    Seconds(2);
    EXPECT_LT(Detective().LocalPosition().y, -235) << "he is still outside";

    // The screw is put in by writing the state. The hook must then stay near 200 instead of going
    // back up to 450.
    Trigger("roundHole").stateValue = 1;
    lowerAndLeave();
    EXPECT_EQ(State("roundHole"), 5);
    Reopen("068");
    EXPECT_NEAR(hook(), 200, 14);
    // The gate rises 50 for every 80 the hook sinks: 250 down gives 156.25, so it stands at about
    // -3.75.
    EXPECT_NEAR(At("gate").LocalPosition().y, -160 + 250 * 50 / 80.0f, 9);
    Touch("tarpaulin");
    Seconds(3);
    EXPECT_FALSE(Shown("ending")) << "half open is not enough";
}

TEST_F(Chapter09CasesTest, EachTurnOfTheBookcasesBaresOtherNiches) {
    auto bare = [this] {
        std::string marks;
        for (char mark : std::string("3142"))  // from left to right
            marks += Trigger(std::string("mark") + mark).GetGraphic()->takesTouches ? 'o' : '-';
        return marks;
    };
    Begin("045");
    Visit("bookcases", "bookcaseView");
    // The turns add up, so each pattern holds only after all the turns above it.
    const std::pair<const char*, const char*> turns[] = {
        {"knob2", "-o-o"}, {"knob1", "oo-o"}, {"knob2", "o-oo"}, {"knob3", "o-o-"}, {"lever", "----"}};
    for (auto [knob, expected] : turns) {
        Touch(knob);
        Seconds(0.5f);
        EXPECT_EQ(bare(), expected) << knob;
    }

    Touch("knob2");
    Seconds(0.1f);
    Reopen("045");
    EXPECT_EQ(At("left").Angle(), 0) << "none stays askew";
}

class FullMoonTest : public Chapter09CasesTest {
protected:
    // The values are compared with the crocodile's stateValue, so their order matters: IN_WATER is
    // 0 and CAUGHT is 4.
    enum { IN_WATER, TO_MEAT, EATING, GIVING_UP, CAUGHT };

    void GoTo(int room) {
        Begin("064");
        Trigger("toMoat").window->SwitchLevels(room);
        Seconds(2);
    }
    void ServeAndWaitFor(int state) {
        Trigger("served").ShowItem();
        WaitFor([&] { return State("crocodile") == state; });
    }
    void Load(int mints) {
        Visit("trolley", "trayView");
        for (int i = 1; i <= mints; ++i) Touch("mint" + std::to_string(i));
        Seconds(1);
        Visit("popgun", "scopeView");
    }
    void ShootWhen(bool inSights) {
        auto runs = [this](const char* name) { return Shown(name) && std::abs(At(name).AnchoredPosition().x) < 400; };
        auto aimedAt = [this](const char* name) { return Shown(name) && std::abs(At(name).AnchoredPosition().x) < 50; };
        const char* runners[] = {"runner1", "runner2", "runner3"};
        // A hit waits for a runner within 50 of the middle, a miss until none is within 400. A
        // runner at 200 suits neither, so the wait goes on. The button must take touches too, or
        // the tap would be lost.
        WaitFor([&] {
            return Trigger("shoot").GetGraphic()->takesTouches &&
                   (inSights ? std::ranges::any_of(runners, aimedAt) : std::ranges::none_of(runners, runs));
        });
        Touch("shoot");
    }
};

TEST_F(FullMoonTest, AfterTwelveSecondsTheMeatIsGoneAndTheDetectiveIsNext) {
    GoTo(1);
    ServeAndWaitFor(EATING);
    // The two looks, at 11.8 and 12.2 seconds, enclose the end of the meal.
    Seconds(11.8f);
    EXPECT_TRUE(Shown("meat") && State("crocodile") == EATING);
    Seconds(0.4f);
    EXPECT_FALSE(Shown("meat") || Shown("meatFar"));
    Seconds(2);
    EXPECT_TRUE(Shown("lurking") && State("crocodile") == IN_WATER);

    Touch("toWall");
    WaitFor([this] { return Shown("death"); });
    Seconds(3.5f);
    EXPECT_EQ(Detective().LocalPosition(), At("toGatehouse").LocalPosition() + Trigger("toGatehouse").doorOffSet);
}

TEST_F(FullMoonTest, TheCageCatchesHimAtHisMealAndNotBefore) {
    GoTo(1);
    Visit("switch", "switchView");
    ServeAndWaitFor(TO_MEAT);
    Seconds(1);
    // The lever is pulled while he is still on his way: he goes back to the water uncaught, and
    // the meat is gone as well.
    Touch("lever");
    Seconds(2.2f);
    EXPECT_TRUE(Shown("lurking") && !Shown("caught") && !Shown("meat"));

    ServeAndWaitFor(EATING);
    Touch("lever");
    // Thirteen seconds are longer than a whole meal, so its end must not set him free.
    Seconds(13);
    EXPECT_TRUE(Shown("caught") && State("crocodile") == CAUGHT);
}

TEST_F(FullMoonTest, NeitherARestartNorASkipLeavesHimOnHisWay) {
    GoTo(1);
    ServeAndWaitFor(TO_MEAT);
    Reopen("064");
    EXPECT_TRUE(Shown("lurking") && !Shown("crocodile") && State("bowlView") == 0);

    ServeAndWaitFor(TO_MEAT);
    SkipHint("trap");
    Seconds(3);
    EXPECT_EQ(State("crocodile"), CAUGHT);
}

TEST_F(FullMoonTest, TheMintsComeBackOnlyWhenAllFourAreSpent) {
    GoTo(2);
    Load(3);
    for (int i = 0; i < 3; ++i) ShootWhen(false);
    EXPECT_FALSE(Shown("mint1"));

    // Three mints are spent, so only the fourth is left to load. Its shot uses up the set, and all
    // of them return.
    Load(4);
    ShootWhen(false);
    EXPECT_TRUE(Shown("mint1") && Shown("mint4"));
    Load(1);
    ShootWhen(true);
    Seconds(1.1f);
    // The flags add up as 0 or 1, so exactly one officer must have been cured, whichever runner
    // came into the sights.
    EXPECT_EQ(Shown("officer1") + Shown("officer2") + Shown("officer3"), 1) << "they can be used again";
}

TEST_F(FullMoonTest, ARestartRightAfterTheLastHitStillEndsTheCase) {
    GoTo(2);
    Load(3);
    for (int i = 0; i < 3; ++i) ShootWhen(true);
    Reopen("064");
    EXPECT_TRUE(Shown("officer1") && Shown("officer2") && Shown("officer3"));
    EXPECT_TRUE(Shown("ending"));
}

TEST_F(FullMoonTest, TheSkipCuresAllThree) {
    GoTo(2);
    SkipHint("aim");
    // The skip shows the cured officers first and the ending only later, so it is checked at 1.1
    // and 2.1 seconds.
    Seconds(1.1f);
    EXPECT_TRUE(Shown("officer3") && Shown("officerNear1") && !Shown("wolf2") && !Shown("ending"));
    Seconds(1);
    EXPECT_TRUE(Shown("ending"));
}

}  // namespace
}  // namespace cases
