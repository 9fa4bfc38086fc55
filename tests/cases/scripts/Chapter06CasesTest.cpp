/*
 * Plays five cases with taps, drags, raw finger input and device tilt, and checks the panel's
 * nodes, positions and angles. The fixture's first helpers find, tap and visit things by name; the
 * later ones each prepare one puzzle, such as the candle rack, the dial or the cannons. Reopen
 * restarts and opens the same case, which tests use in the middle of a movement to see where the
 * game picks up again. Many checks sit just inside and just outside a limit, so the numbers in
 * them belong together.
 */
#include "../engine/panel/CaseTest.h"
#include "cases/engine/records/DecodeLevelSaveData.h"

namespace cases {
namespace {

class Chapter06CasesTest : public CaseTest {
protected:
    Node& At(const std::string& name) { return *Panel().node->FindBelow(name); }
    JqTrigger& Named(const std::string& name) { return *At(name).Get<JqTrigger>(); }
    // A name that isn't found counts as unseen here, whereas At would dereference a null pointer.
    bool Seen(const std::string& name) { return Panel().node->FindBelow(name) && At(name).IsActiveInTree(); }
    void Press(const std::string& name) { Tap(Named(name).id); }
    void Visit(const std::string& thing, const std::string& shown) {
        Seconds(1);
        Press(thing);
        WaitFor([&] { return Seen(shown); });
        Seconds(0.5f);
    }
    void Reopen(const std::string& key) {
        StartAgain();
        Open(key);
    }

    // Writes nine cells as one string, index 0 first, with * for a burning one. Read it as three
    // rows of three: \".*.***.*.\" is a cross around the middle.
    std::string Flames(const std::string& cell = "candle", const std::string& flame = "BR_t_liang") {
        std::string all;
        for (int i = 0; i < 9; ++i) all += At(cell + std::to_string(i)).Child(flame)->IsActive() ? '*' : '.';
        return all;
    }
    void OpenRack() {
        Open("013");
        Named("struck").ShowItem();
        Visit("rack", "rackView");
    }

    // Positions are read at each call, so a tooth is picked up where earlier swaps have left it,
    // not where its name suggests.
    void MoveTooth(const std::string& from, const std::string& to) {
        Drag(At("MS_t_yacchi" + from).Position(), At("MS_t_yacchi" + to).Position());
    }

    void OpenDining() {
        Open("046");
        Named("blueFed").ShowItem();
        Visit("blueYawn", "dining");
    }
    // The finger goes down at the top of the rim, moves 20 degrees to get the drag going, and then
    // moves on by the turn still wanted. From 51.5 to 72.5 it stops at 20 + 21 = 41, so those
    // first 20 degrees must not turn the dial.
    void TurnDialTo(float angle) {
        // Degrees start at the top: 0 gives the offset (0, 120) and 90 gives (-120, 0).
        auto rim = [&](float degrees) {
            return At("dial").Position() + Vec2{-std::sin(Radians(degrees)), std::cos(Radians(degrees))} * 120;
        };
        Input& input = Session::Get<Input>();
        input.Press(0, rim(0));
        // Both goals are worked out before the loop begins, so the dial's angle is the one from
        // before the finger moved.
        for (float degrees : {20.0f, 20 + angle - At("dial").Angle()}) {
            Frames(2);
            input.MoveTo(0, rim(degrees));
        }
        Frames(2);
        input.Release(0);
        Frames(2);
    }

    // Of the two taps on the near view the first puts the detective into the cannon and the second
    // fires it.
    void Fire(const std::string& cannon, const std::string& near) {
        Visit(cannon, near);
        Press(near);
        Press(near);
    }
    // The tower alone isn't enough, as it can be in view while he is still falling; landingMark is
    // back at -1 once the landing is over.
    void WaitForLandingOn(const std::string& tower) {
        WaitFor([&] { return Seen(tower) && Named("landingMark").stateValue == -1; });
    }
    // Ends while he is still dropping towards the bell, with the ghost already there.
    void FlyToTheBell() {
        Fire("cannon0_1", "t7");
        WaitForLandingOn("middleTower");
        Fire("cannon1_2", "t7");
        WaitFor([this] { return Seen("ghost") && Seen("landingZhentan"); });
    }
    Vec2 Ghost() { return At("ghost").AnchoredPosition(); }
};

TEST_F(Chapter06CasesTest, TheTrunkHidesWithin180UntilItIsCovered) {
    Open("055");
    auto seenFrom = [this](float away) {
        // Places him to the left at the exact distance; two frames let the trunk react to it.
        Detective().SetPosition(At("trunk").Position() + Vec2{-away, 0});
        Frames(2);
        return Seen("trunk");
    };
    EXPECT_FALSE(seenFrom(179));
    EXPECT_TRUE(seenFrom(181));
    Named("trunk").stateValue = 1;
    EXPECT_TRUE(seenFrom(0));
}

TEST_F(Chapter06CasesTest, TheTrunkOpensForAPhoneFaceDownOrTwoFingersOnTheBrim) {
    Open("055");
    Named("trunk").CheckAction_PckItem("p_sheet");
    Visit("draped", "trunkView");
    Input& input = Session::Get<Input>();
    input.Tilt({0, 0, -1});
    Seconds(1);
    EXPECT_FALSE(Seen("ending")) << "it lies face up";
    for (int finger : {0, 1}) input.Press(finger, At("brim").Position() + Vec2{finger * 60.0f, 0});
    Seconds(1);
    EXPECT_TRUE(Seen("ending"));
    // With the fingers lifted and the ending hidden by hand, the tilt alone has to bring it back.
    for (int finger : {0, 1}) input.Release(finger);
    At("ending").SetActive(false);
    input.Tilt({0, 0, 1});
    Seconds(1);
    EXPECT_TRUE(Seen("ending"));
}

TEST_F(Chapter06CasesTest, ACandleFlipsItselfAndItsNeighboursInBothPictures) {
    OpenRack();
    // candle4 flips itself and four neighbours, while candle2 in the corner has just two, 1 and 5,
    // and candle3 at the edge has 0, 4 and 6. Nothing wraps around to the next row.
    for (auto [candle, flames] : {std::pair{"candle4", ".*.***.*."}, {"candle2", ".**..*..."}, {"candle3", "*..**.*.."}}) {
        Press(candle);
        EXPECT_EQ(Flames(), flames);
        EXPECT_EQ(Flames("far", "BR_c_liang"), flames);
        Press("snuffer");
    }
}

TEST_F(Chapter06CasesTest, TheFogGoesWithTheLastCandleAndStaysAway) {
    OpenRack();
    // The corners and the middle solve the rack: cells 1, 3, 5 and 7 are flipped three times each,
    // the rest once. Before candle8 is tapped, 5 and 7 have had two flips and 8 none, so three
    // stay dark.
    for (const char* candle : {"candle0", "candle2", "candle4", "candle6"}) Press(candle);
    EXPECT_TRUE(Seen("FogCtrl"));
    EXPECT_FALSE(Seen("reader"));
    Press("candle8");
    EXPECT_FALSE(Seen("FogCtrl"));
    Reopen("013");
    EXPECT_FALSE(Seen("FogCtrl"));
    EXPECT_EQ(Flames("far", "BR_c_liang"), "*********");
}

TEST_F(Chapter06CasesTest, TheCandlesCanBeSkipped) {
    OpenRack();
    Press("candle1");
    Named("crypt").CheckAction_OnHintSkip("candles");
    Frames(1);
    EXPECT_EQ(Flames(), "*********");
    WaitFor([this] { return Seen("reader"); });
    EXPECT_FALSE(Seen("FogCtrl"));
}

TEST_F(Chapter06CasesTest, ThePortraitStopsOnlyWithinTwentyDegreesOfUpright) {
    Open("044");
    Visit("portrait", "portraitView");
    // Angles wrap at 360, so 339 is 21 degrees off and 341 is 19. The one that stops it comes
    // last, because the portrait no longer spins after that.
    for (auto [angle, stops] : {std::pair{21.0f, false}, {180.0f, false}, {339.0f, false}, {341.0f, true}}) {
        At("spinning").SetAngle(angle);
        Named("spinning").CheckAction_PressDown();
        Seconds(2);
        EXPECT_EQ(Seen("grinning"), stops) << angle;
    }
}

TEST_F(Chapter06CasesTest, TeethSwapOnlyWithLooseOnesOfTheirRowAndNeedTheFang) {
    Open("044");
    Visit("glassFar", "teethView");
    Press("glass");
    Vec2 place = At("MS_t_yacchi1-t3").LocalPosition();
    // A fixed tooth, one of the other row and the tooth itself: none of them may move it.
    for (const char* other : {"1-t2", "2-b1", "1-t3"}) {
        MoveTooth("1-t3", other);
        EXPECT_EQ(At("MS_t_yacchi1-t3").LocalPosition(), place) << other;
    }
    // Named by starting place, the upper row now reads t5, t1, t3 and the lower one b3, b5, b1.
    // Both are right, so just the fang is lacking.
    for (auto [from, to] : {std::pair{"1-t1", "1-t3"}, {"1-t3", "1-t5"}, {"2-b1", "2-b5"}, {"2-b3", "2-b5"}}) MoveTooth(from, to);
    EXPECT_FALSE(Seen("ending")) << "the socket is empty";
    // Spoils the lower row before the fang goes in. The same swap once more restores it, which
    // shows that a swap also checks for the end.
    MoveTooth("2-b1", "2-b3");
    Named("MS_t_yacchi1-t1").CheckAction_PckItem("p_fang");
    EXPECT_FALSE(Seen("ending")) << "the lower row is wrong";
    MoveTooth("2-b1", "2-b3");
    EXPECT_TRUE(Seen("ending"));
    EXPECT_FALSE(Named("MS_t_yacchi2-b1").GetGraphic()->takesTouches);
}

TEST_F(Chapter06CasesTest, TheDialSnapsWithinTenDegreesAlsoAcrossARestart) {
    OpenDining();
    Visit("sideboard", "sideboardView");
    // The dial snaps to 62. These two angles are 10.5 degrees away on either side and must stay;
    // 53 below is 9 away.
    for (float angle : {51.5f, 72.5f}) {
        TurnDialTo(angle);
        Seconds(0.5f);
        EXPECT_NEAR(At("dial").Angle(), angle, 0.1f);
    }
    TurnDialTo(53);
    EXPECT_FALSE(At("sideboardOpen").IsActive());
    // Restarts before the snap has run, so the finished turn and the open sideboard have to come
    // from the restart itself.
    Reopen("046");
    Seconds(0.5f);
    EXPECT_NEAR(At("dial").Angle(), 62, 0.01f);
    EXPECT_TRUE(At("sideboardOpen").IsActive());
}

TEST_F(Chapter06CasesTest, TheNeedleTurnsToATouchedSignAndOpensAtTheBatAlsoForAnImpatientFinger) {
    OpenDining();
    Visit("sideboard", "sideboardView");
    Press("frog");
    Seconds(1);
    EXPECT_NEAR(At("dial").Angle(), 302, 1);
    EXPECT_FALSE(At("sideboardOpen").IsActive());
    Press("bat");
    // The dial stops taking touches once the opening is under way, and the second tap falls just
    // then.
    WaitFor([this] { return !Named("dial").GetGraphic()->takesTouches; });
    Press("bat");
    Seconds(0.5f);
    EXPECT_TRUE(At("sideboardOpen").IsActive());
}

TEST_F(Chapter06CasesTest, ThePhotographSlidesBetweenItsEnds) {
    OpenDining();
    Visit("photoFar", "photoView");
    // The drag covers 600 units across and 80 down, more than the photograph can go: it stops at
    // -480, and its height doesn't change.
    Vec2 middle = At("photoView").Position(), half{300, 40};
    Drag(middle + half, middle - half);
    EXPECT_EQ(At("photo").LocalPosition(), (Vec2{-480, 0}));
    Drag(middle - half, middle + half);
    EXPECT_EQ(At("photo").LocalPosition(), (Vec2{0, 0}));
}

TEST_F(Chapter06CasesTest, HintMarksFollowTheMouthOfTheRoomAndStayForAFedOne) {
    // Gives the first letters of the marked mouths in the fixed order blue, red, green, each at
    // most once even if a mark is listed twice.
    auto mouths = [this] {
        std::string all;
        for (const char* mouth : {"blueMouth", "redMouth", "greenMouth"})
            if (std::ranges::count(Scene()->CurLevelSaveData->tipMarks, mouth)) all += *mouth;
        return all;
    };
    OpenDining();
    EXPECT_EQ(mouths(), "br");
    Named("redFed").ShowItem();
    Visit("redYawn", "nursery");
    EXPECT_EQ(mouths(), "bg");
    // Without this the dining room would give \"br\" again, as it did at the start; the b came
    // from the fed blue mouth.
    Named("blueFed").stateValue = 0;
    Visit("toDining", "dining");
    EXPECT_EQ(mouths(), "r");
}

TEST_F(Chapter06CasesTest, ARestartInTheCannonInFlightOrInTheFallLeavesTheDetectiveOnATower) {
    Open("056");
    Visit("cannon0_1", "t7");
    Press("t7");
    Seconds(1);
    EXPECT_TRUE(Seen("rightLoad"));
    EXPECT_FALSE(Detective().IsActive());
    Reopen("056");
    Fire("cannon0_1", "t7");
    // Waits until he is well on his way. A restart in flight puts him back on the tower he left,
    // but one in the fall below leaves him on the tower he was reaching.
    WaitFor([this] { return At("rightLoad").AnchoredPosition().x > 200; });
    Reopen("056");
    WaitForLandingOn("gateTower");
    Fire("cannon0_1", "t7");
    WaitFor([this] { return Seen("middleTower") && Seen("landingZhentan"); });
    Reopen("056");
    WaitForLandingOn("middleTower");
    EXPECT_EQ(Detective().AnchoredPosition(), At("landing1").AnchoredPosition());
    EXPECT_FALSE(Seen("landingZhentan"));
    // Flying back proves that the cannons still work after the interrupted landing.
    Fire("cannon1_0", "t8");
    WaitFor([this] { return Seen("gateTower"); });
}

TEST_F(Chapter06CasesTest, WithoutMusicTheGhostChasesAndTheCaughtWakeOnTheMiddleTower) {
    Open("056");
    FlyToTheBell();
    Seconds(0.5f);
    Vec2 before = Ghost();
    Frames(10);
    // Twenty units in ten frames make two units a frame.
    EXPECT_NEAR(Distance(before, Ghost()), 20, 0.01f);
    EXPECT_EQ(At("lady").Scale().x, -1);
    WaitFor([this] { return Seen("middleTower"); });
    EXPECT_FALSE(Seen("landingZhentan"));
    Fire("cannon1_0", "t8");
    WaitFor([this] { return Seen("gateTower"); });
}

TEST_F(Chapter06CasesTest, TheWaltzGoesToEachCornerInTurnWithARestBetween) {
    Open("056");
    Named("music").ShowItem();
    FlyToTheBell();
    // Three corners form the round, and the fourth entry repeats the first to show that it starts
    // over.
    for (Vec2 corner : {Vec2{305, 50}, {305, -310}, {-400, -130}, {305, 50}}) {
        Seconds(2.9f);
        EXPECT_LT(Distance(Ghost(), corner), 20);
        EXPECT_EQ(At("lady").Scale().x, corner.x < 0 ? -1 : 1);
        Named("gateOpen").CheckAction_Click();
        ASSERT_FALSE(Seen("ending")) << "the cage is empty";
        // The second argument limits the wait. Once resting shows, the ghost must still be away
        // after 2.9 seconds and back within another 0.2, so a rest lasts about three seconds.
        WaitFor([this] { return Seen("resting"); }, 3.3f);
        Seconds(2.9f);
        EXPECT_FALSE(Seen("ghost"));
        WaitFor([this] { return Seen("ghost"); }, 0.2f);
    }
    WaitFor([this] { return Seen("resting"); });
    // This click comes while the cage is occupied, unlike those in the loop, and the restart
    // follows before its result has played out.
    Named("gateOpen").CheckAction_Click();
    Reopen("056");
    Seconds(4);
    EXPECT_TRUE(Seen("asleepFar"));
}

}  // namespace
}  // namespace cases
