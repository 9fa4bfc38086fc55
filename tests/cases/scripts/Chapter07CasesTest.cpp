/*
 * Plays five cases whose puzzles depend on timing, angles or order, and checks them in part frame
 * by frame. Touch taps the middle of a picture, and Begin, Resume and Visit add the waits a case
 * needs before its next step. Three puzzles have fixtures of their own, whose SetUp brings the
 * game up to the puzzle so that their tests start there. Restarts are placed right after a tap,
 * before its movement has ended, to see that the outcome is kept and not the halfway state.
 */
#include <numbers>

#include "../engine/panel/CaseTest.h"
#include "engine/draw/Image.h"

namespace cases {
namespace {

class Chapter07CasesTest : public CaseTest {
protected:
    Node& At(const char* name) { return *Panel().node->FindBelow(name); }
    JqTrigger& Named(const char* name) { return *At(name).Get<JqTrigger>(); }
    bool Shown(const char* name) { return At(name).IsActiveInTree(); }
    bool TakesTaps(const char* name) { return Named(name).GetGraphic()->takesTouches; }
    float Y(const char* name) { return At(name).AnchoredPosition().y; }
    void Touch(const char* name) { Tap(Named(name).GetPicCenterWorldPosition()); }
    Input& Finger() { return Session::Get<Input>(); }
    void Skip(const std::string& hint) { Scene()->HintSkip(hint); }
    // Taps a spot 120 to his left and 20 below him and reports whether he has moved by the time
    // Tap returns. A true answer therefore leaves him in a new position.
    bool Walks() {
        Vec2 before = Detective().Position();
        Tap(before + Vec2{-120, -20});
        return Detective().Position() != before;
    }

    void Begin(const std::string& key) {
        Open(key);
        // A shorter wait for 049 would let the first tap come while its opening is still running.
        Seconds(key == "049" ? 6 : 1);  // its clock counts in
    }
    void Resume(const std::string& key) {
        StartAgain();
        Begin(key);
    }
    void Visit(const char* thing, const char* view) {
        Touch(thing);
        WaitFor([&] { return Shown(view); });
        Seconds(0.5f);
    }
};

// ---- 062 ----

class PlatesTest : public Chapter07CasesTest {
protected:
    // Replaces the inherited SetUp, which is not called from here, so Start has to come before the
    // case is opened.
    void SetUp() override {
        Start();
        Begin("062");
        Visit("lockedDoor", "platesView");
    }
    // One step of a finger that circles the plate's upper half.
    void Turn(const char* plate, float degrees) {
        auto on = [&](float angle) {
            angle *= std::numbers::pi_v<float> / 180;
            return At(plate).Position() + Vec2{std::cos(angle), std::sin(angle)} * 120;
        };
        TouchEvent touch{.position = on(60 + degrees), .delta = on(60 + degrees) - on(60), .pressed = &At(plate)};
        Scene()->OnDrag(touch);
    }
    // Order is left, centre, right, rounded to whole degrees; kind picks the set of nodes, so
    // \"Copy\" reads the second picture of the same plates.
    std::vector<long> Angles(const std::string& kind = "Plate") {
        std::vector<long> angles;
        for (std::string side : {"left", "center", "right"}) angles.push_back(std::lround(At((side + kind).c_str()).Angle()));
        return angles;
    }
};

TEST_F(PlatesTest, TheCentreDrivesBothOthersAndTheyDriveOnlyIt) {
    // From 0, 45, 180 a centre turn of 10 moves the left plate by 40 and the right one by 20. The
    // other way round the ratios are inverted: 40 on the left gives the centre 10, and -20 on the
    // right gives it -10.
    Turn("centerPlate", 10);
    EXPECT_EQ(Angles(), (std::vector<long>{40, 55, 200}));
    Turn("leftPlate", 40);
    EXPECT_EQ(Angles(), (std::vector<long>{80, 65, 200}));
    Turn("rightPlate", -20);
    EXPECT_EQ(Angles(), (std::vector<long>{80, 55, 180}));
    EXPECT_EQ(Angles("Copy"), Angles());
    Touch("resetKnob");
    EXPECT_EQ(Angles(), (std::vector<long>{0, 45, 180}));
}

TEST_F(PlatesTest, FiveDegreesOffStillCountsAndThenNothingTurns) {
    At("centerPlate").SetAngle(180);
    At("leftPlate").SetAngle(184.9f);
    At("rightPlate").SetAngle(264);
    // The right plate reaches 264.9, just outside the tolerance, and the next turn brings it to
    // 265.1, just inside. Half of each turn goes to the centre, which ends at 180.55 and reads as
    // 181.
    Turn("rightPlate", 0.9f);
    EXPECT_TRUE(Shown("leftDot3") && Shown("centerDot1"));
    EXPECT_FALSE(Shown("rightDot1") || Shown("toHall"));
    Turn("rightPlate", 0.2f);
    EXPECT_TRUE(Shown("rightDot1") && Shown("toHall"));
    Turn("centerPlate", 30);
    EXPECT_EQ(Angles(), (std::vector<long>{185, 181, 265}));
}

class DogRunnerTest : public Chapter07CasesTest {
protected:
    void SetUp() override {
        Start();
        Begin("062");
        Visit("lockedDoor", "platesView");
        // Skips the plates, since the run is what these tests are about; feeding the dog is
        // likewise set directly.
        Skip("plates");
        Visit("toHall", "hall");
        Seconds(1);
        Named("fed").ShowItem();
        Visit("drift", "tunnelView");
        Go();
    }
    void Go() { Named("goBtn").CheckAction_Click(); }
    float DogX() { return At("runner").LocalPosition().x; }
    // He runs towards smaller x, so the difference shrinks as he comes near. For an obstacle
    // already behind him it is negative and the wait ends at once.
    void RunUpTo(const char* obstacle) {
        WaitFor([&] { return DogX() - At(obstacle).LocalPosition().x < 180; });
    }
};

TEST_F(DogRunnerTest, HeKeepsHisPlaceOnTheScreenAndJumpsOnlyFromTheGround) {
    float onScreen = At("runner").Position().x;
    // This tap comes before the run has begun and must leave no jump waiting for later.
    Touch("jumpBtn");
    Seconds(1.45f);
    EXPECT_EQ(Y("runner"), -137) << "not before the run has begun";
    EXPECT_NEAR(At("course").AnchoredPosition().x, 260, 10);
    // The course slides one way as fast as he runs the other, so his place in the world stays the
    // same.
    EXPECT_NEAR(At("runner").Position().x, onScreen, 0.1f);

    Touch("jumpBtn");
    Seconds(0.75f);
    EXPECT_NEAR(Y("runner"), 21, 1);
    // A tap in mid-air. If it started another jump, he would not be back at -137 after the next
    // 0.8 seconds.
    Touch("jumpBtn");
    Seconds(0.8f);
    EXPECT_EQ(Y("runner"), -137);
}

TEST_F(DogRunnerTest, CrouchingIsNoUseAtARoadblockAndGameOverBlinks) {
    RunUpTo("barrierA");
    Finger().Press(0, At("duckBtn").Position());
    WaitFor([this] { return Shown("bump"); }, 1);
    EXPECT_NEAR(DogX(), At("barrierA").LocalPosition().x + 40 + 10 + 45, 5);
    EXPECT_FALSE(TakesTaps("jumpBtn"));
    Finger().Release(0);
    Seconds(0.4f);
    // Samples lie 0.8 seconds apart and must alternate, while goBtn stays in view through all of
    // them.
    for (bool shown : {true, false, true}) {
        EXPECT_EQ(Shown("bump"), shown);
        EXPECT_TRUE(Shown("goBtn")) << "nobody has to wait for the next run";
        Seconds(0.8f);
    }
    Touch("goBtn");
    Seconds(0.6f);
    EXPECT_TRUE(TakesTaps("jumpBtn"));
}

TEST_F(DogRunnerTest, AJumpIsNoUseAtAPillarAndTheNextRunInheritsNothing) {
    RunUpTo("barrierA");
    Touch("jumpBtn");
    RunUpTo("icicleA");
    Touch("jumpBtn");
    WaitFor([this] { return Shown("bump"); }, 1);
    // Starts again straight from the collision in mid-jump. Height, bump and button are checked in
    // each of the 160 frames, because a leftover jump or game over might show for a moment only.
    Go();
    for (int frame = 0; frame < 160; ++frame) {
        Frame();
        ASSERT_EQ(Y("runner"), -137);
        ASSERT_FALSE(Shown("bump") || Shown("goBtn"));
    }
}

TEST_F(DogRunnerTest, TheSkipStopsTheCourseAndCallsTheCar) {
    Seconds(1);
    Skip("run");
    float stopped = DogX();
    Seconds(1);
    EXPECT_EQ(DogX(), stopped);
    EXPECT_TRUE(Shown("car"));
}

// ---- 043 ----

TEST_F(Chapter07CasesTest, AWrongButtonFreesThoseThatWerePressed) {
    Begin("043");
    Visit("sluice", "sluiceView");
    Touch("seedBtn");
    Touch("sproutBtn");
    // A second tap on a button that is already in must neither count as a step nor as a mistake.
    Touch("seedBtn");
    EXPECT_EQ(Named("hatchOpen").stateValue, 2) << "a pressed one is locked";
    Touch("budBtn");
    EXPECT_EQ(Named("hatchOpen").stateValue, 0);
    EXPECT_TRUE(TakesTaps("seedBtn") && TakesTaps("sproutBtn"));
}

TEST_F(Chapter07CasesTest, ADiscTurnsTheLaterOnesBackwardsAlsoThroughARestart) {
    Begin("043");
    Named("hatch").HideItem();
    // The remainder turns a rounded 360 into 0, so a full turn and none compare as equal.
    auto angles = [this] {
        return std::vector{std::lround(At("disc1").Angle()) % 360, std::lround(At("disc2").Angle()) % 360,
                           std::lround(At("disc3").Angle()) % 360};
    };
    Visit("sluice", "sluiceView");
    EXPECT_EQ(angles(), (std::vector<long>{135, 240, 270}));
    // disc2 goes down by 60 and disc3 up by 90, from 270 to 360, read as 0. The tap on disc3 finds
    // it still turning and is dropped.
    Touch("disc2");
    Touch("disc3");  // too early
    Seconds(0.3f);
    EXPECT_EQ(angles(), (std::vector<long>{135, 180, 0}));
    // disc1 goes down by 45 while disc2 gains 60 and disc3 gains 90. The restart comes before they
    // arrive, yet the final angles are expected.
    Touch("disc1");
    Resume("043");
    EXPECT_EQ(angles(), (std::vector<long>{90, 240, 90}));

    Visit("sluice", "sluiceView");
    // Two turns of disc1 bring it from 90 to 0, disc2 from 240 to 360 and disc3 from 90 to 270.
    // Three steps of 90 back then put disc3 at 0 as well, so all three line up.
    for (const char* disc : {"disc1", "disc1", "disc3", "disc3", "disc3"}) {
        Seconds(0.3f);
        Touch(disc);
    }
    EXPECT_FALSE(Shown("spring"));
    Resume("043");
    EXPECT_TRUE(Shown("spring")) << "the last turn counts";
}

// ---- 049 ----

TEST_F(Chapter07CasesTest, TheButtonsShowOnlyWhileTheBeamsAreWide) {
    Begin("049");
    // One row of expectations: the names to visit and read, the exact ends of the upper beam's
    // path, and the height above which the button shows.
    struct Showcase {
        const char *stand, *view, *top, *bottom, *button;
        float lowest, highest, shownAbove;
    };
    for (Showcase each : {Showcase{"firstCase", "burnerView", "upperBeam", "lowerBeam", "midBtn", 0, 175, 110},
                          Showcase{"secondCase", "sabreView", "redBeam", "blueBeam", "leftBtn", -85, 85, 55}}) {
        Visit(each.stand, each.view);
        // Looks below this showcase's own view, so a button of the same name elsewhere can't be
        // picked.
        auto* button = At(each.view).FindBelow(each.button);
        float lowest = 999, highest = -999;
        // The 180 frames must cover the whole sweep, since both ends are compared exactly
        // afterwards.
        for (int frame = 0; frame < 180; ++frame) {
            Frame();
            float y = Y(each.top);
            lowest = std::min(lowest, y), highest = std::max(highest, y);
            ASSERT_EQ(Y(each.bottom), -y);
            ASSERT_EQ(button->IsActive(), y > each.shownAbove);
        }
        EXPECT_EQ(lowest, each.lowest);
        EXPECT_EQ(highest, each.highest);
    }
    float stopped = Y("upperBeam");
    Frame();
    EXPECT_EQ(Y("upperBeam"), stopped) << "he has left that showcase";
}

TEST_F(Chapter07CasesTest, TheDetectiveIsInBothBasketsAgainAfterARestart) {
    Begin("049");
    Named("unlocked").ShowItem();
    Panel().talk.CloseMonolog();  // he thinks aloud in front of it
    Visit("toDome", "dome");
    Named("flight").ShowItem();
    Resume("049");
    EXPECT_TRUE(Detective().IsActiveInTree());
    // Compares addresses: the detective's own node has to be the third child again, not a copy of
    // him. The near basket has a separate figure at the same index.
    EXPECT_EQ(At("balloon").Child(2), &Detective());
    EXPECT_EQ(At("balloonNear").ChildCount(), 4u);
    EXPECT_TRUE(At("balloonNear").Child(2)->IsActiveInTree());
}

// ---- 052 ----

class TilesTest : public Chapter07CasesTest {
protected:
    void SetUp() override {
        Start();
        Begin("052");
        Visit("corridor", "floorView");
    }
    float ViewY() { return At("floorView").Child("floor")->AnchoredPosition().y; }
    // Waits until a tile takes taps before touching it, so a walk can go straight on after a wrong
    // step: the first tile becomes free once the floor has rolled back.
    void Walk(std::initializer_list<const char*> tiles) {
        for (const char* tile : tiles) {
            WaitFor([&] { return TakesTaps(tile); }, 3);
            Touch(tile);
        }
    }
};

TEST_F(TilesTest, AWrongStepMendsTheFloorAndRollsItBack) {
    Touch("boatTile");
    EXPECT_EQ(Named("step").stateValue, 0) << "the first row comes first";
    Walk({"sunTile", "boatTile", "fishTile", "crownTile"});
    EXPECT_EQ(ViewY(), 80);
    EXPECT_FALSE(Shown("owlTile") || Shown("jarTile"));
    // The floor is mended by now but still rolling; taps are allowed a quarter of a second later,
    // when it is back at 500.
    Seconds(1.2f);
    EXPECT_TRUE(Shown("owlTile") && At("crownTile").Child("normal")->IsActive());
    EXPECT_FALSE(TakesTaps("sunTile"));
    Seconds(0.25f);
    EXPECT_EQ(ViewY(), 500);
    EXPECT_TRUE(TakesTaps("sunTile"));
}

TEST_F(TilesTest, TheThirdCrackBeginsTheCaseAgain) {
    // Three walks in one, each ending on a wrong second tile. Stepping on owlTile again counts
    // like a new mistake.
    Walk({"sunTile", "owlTile", "sunTile", "snakeTile", "sunTile", "owlTile"});
    Seconds(1.5f);
    EXPECT_TRUE(Shown("ghostRect"));
    Picture("ghost");
    Seconds(2);
    Arrive();
    EXPECT_EQ(Named("crack").stateValue, 0);
    EXPECT_FALSE(Shown("pit"));
}

TEST_F(TilesTest, ASkipRightAfterACrackStillLightsTheWay) {
    Walk({"sunTile", "owlTile"});
    Skip("cross");
    Seconds(2.5f);
    // Walks is asked just when crossed is hidden. Its tap comes 2.5 seconds after the skip and
    // must not move him yet.
    EXPECT_FALSE(Shown("crossed") || Walks());
    Seconds(0.2f);
    EXPECT_TRUE(Shown("crossed"));
    EXPECT_EQ(ViewY(), -500);
    EXPECT_TRUE(At("bedTile").Child("hl")->IsActiveInTree());
    // After a skip the cracked tile stays broken, unlike after an ordinary wrong step.
    EXPECT_FALSE(Shown("owlTile"));
    EXPECT_TRUE(Walks());
}

// ---- 053 ----

TEST_F(Chapter07CasesTest, AWrongCodeBlinksAndIsForgotten) {
    Begin("053");
    auto first = [this] { return At("place1").Get<Image>()->picture.ToText(); };
    // These are the right digits in the wrong order: 1, 9, 0, 6 opens the belt further down.
    for (const char* key : {"key9", "key0", "key6", "key1"}) Touch(key);
    Seconds(0.1f);
    for (bool shown : {true, false, true, false}) {
        // Taps during the blinking must be ignored, so the first place keeps its 9 until the
        // blinking is over.
        Touch("key5");
        EXPECT_EQ(Shown("place4"), shown);
        EXPECT_EQ(first(), "digits/round_9");
        Frames(14);
    }
    EXPECT_EQ(first(), "digits/round_0");

    // This 1 stays in as the first digit of the right code, and the blinking place2 marks where
    // the next one goes.
    Touch("key1");
    bool cursor = Shown("place2");
    Seconds(0.61f);
    EXPECT_NE(Shown("place2"), cursor);
    EXPECT_TRUE(Shown("place1"));
    EXPECT_FALSE(Detective().IsActive());

    for (const char* key : {"key9", "key0", "key6"}) Touch(key);
    // The restart follows the last digit at once, so the solved state must be kept before the belt
    // has finished opening.
    Resume("053");
    EXPECT_TRUE(Detective().IsActive() && Walks() && Shown("beltOpen")) << "closed while the belt opened";
    EXPECT_FALSE(Shown("padView"));
}

}  // namespace
}  // namespace cases
