/*
 * Plays the cases 058, 048, 063 and 065 and measures much of what happens in frames, at 60 to the
 * second. The helpers bring a test to its puzzle by writing states and switching rooms, then hold
 * buttons or count frames until something appears. A count starts where the wait before it ended,
 * so an extra pause between two waits would shift the expected numbers.
 */
#include "../engine/panel/CaseTest.h"
#include "engine/text/Text.h"

namespace cases {
namespace {

class Chapter10CasesTest : public CaseTest {
protected:
    Node& At(const std::string& name) { return *Scene()->node->FindBelow(name); }
    JqTrigger& Trigger(const std::string& name) { return *At(name).Get<JqTrigger>(); }
    bool Shown(const std::string& name) { return At(name).IsActive(); }
    float X(const std::string& name) { return At(name).AnchoredPosition().x; }
    void Click(const std::string& name) { Trigger(name).CheckAction_Click(); }
    void Touch(const std::string& name) { Tap(Trigger(name).GetPicCenterWorldPosition()); }
    void GoTo(const std::string& thing, const std::string& view) {
        Touch(thing);
        WaitFor([&] { return At(view).IsActiveInTree(); });
        Seconds(0.5f);
    }
    void Enter(int room, const std::string& name) {
        Thing(1).window->SwitchLevels(room);
        WaitFor([&] { return Shown(name); });
    }
    void Press(const std::string& name) { Session::Get<Input>().Press(0, At(name).Position()); }
    void Release() {
        Session::Get<Input>().Release(0);
        Frames(2);
    }
    template <class F>
    int FramesUntil(F come) {
        // Starting at -1 makes the first look number 0: something that is already true has taken
        // no frames.
        int frames = -1;
        WaitFor([&] { return ++frames, come(); });
        return frames;
    }
    // How many frames a held button takes to bring the thing there, from its first step.
    int FramesHolding(const std::string& button, const std::string& thing, float x) {
        float start = X(thing);
        Press(button);
        WaitFor([&] { return X(thing) != start; });
        // The first step was made when the wait above ended, hence the added 1. The thing must
        // stop at exactly x, or this wait is never met.
        int frames = 1 + FramesUntil([&] { return X(thing) == x; });
        // The button is held for five more frames, so that a thing which does not stop at x has
        // moved on before the caller checks it.
        Frames(5);
        Release();
        return frames;
    }
    void BoardTheTank() {
        Open("058");
        Enter(1, "vault");
        Seconds(1);
        Trigger("loading").ShowItem();
        GoTo("tank", "tankView");
    }
    // The handover is written as a state, and the helper then takes the room and the player by
    // call, so only the way to the console is played.
    void TakeTheControls() {
        Open("063");
        Trigger("handedOver").stateValue = 1;
        Enter(1, "landing");
        Seconds(1);
        Thing(1).window->SwitchPlayer(CurTargetType::Support, 2);
        Seconds(2);
        GoTo("console", "droneView");
    }
};

TEST_F(Chapter10CasesTest, AFireballComesFiveSecondsAfterTheLastHasFaded) {
    Open("058");
    Enter(1, "vault");
    EXPECT_NEAR(FramesUntil([&] { return Shown("huoQiu"); }), 300, 2);
    // He is moved after the fireball has appeared. At 121 from the blast he is spared and at 119
    // he is hit, so the limit lies between them.
    Detective().SetAnchoredX(X("blast") + 121);
    // The fireball strikes after 90 frames, as the death below shows, and needs 24 more to fade.
    // Only then do the next 300 begin.
    EXPECT_NEAR(FramesUntil([&] { return !Shown("huoQiu"); }), 90 + 24, 2);
    EXPECT_NEAR(FramesUntil([&] { return Shown("huoQiu"); }), 300, 2);
    Detective().SetAnchoredX(X("blast") + 119);
    EXPECT_NEAR(FramesUntil([&] { return Shown("death"); }), 90, 2);
    WaitFor([&] { return !Shown("death"); });
    EXPECT_EQ(Detective().Position(), At("toSteps").Position());
}

TEST_F(Chapter10CasesTest, AFireballSparesWhoeverHasLeftTheVault) {
    Open("058");
    Enter(1, "vault");
    WaitFor([&] { return Shown("huoQiu"); });
    Enter(0, "steps");
    Detective().SetAnchoredPosition(At("blast").AnchoredPosition());
    // Two seconds are more than the 90 frames to the strike, so he stands on the spot when it
    // would hit.
    Seconds(2);
    EXPECT_FALSE(Shown("death"));
}

TEST_F(Chapter10CasesTest, TheTankStopsAtTheWallAndIsPutBackWhenItIsHit) {
    BoardTheTank();
    // From 214 to -195 are 409 units, just under 5 for each of the 82 frames.
    EXPECT_EQ(FramesHolding("leftBtn", "tank", -195), 82);
    EXPECT_EQ(X("tank"), -195);
    WaitFor([&] { return Shown("death"); });
    WaitFor([&] { return !Shown("death"); });
    EXPECT_EQ(X("tank"), 214);
    EXPECT_TRUE(Detective().IsActive());
    EXPECT_EQ(Trigger("huoQiu").stateValue, 0);
}

TEST_F(Chapter10CasesTest, OnlyAShotFromBetweenTheMarksCuresTheDragonAndThatLasts) {
    BoardTheTank();
    At("tank").SetAnchoredX(-41);
    Touch("fireBtn");
    EXPECT_FALSE(Trigger("fireBtn").GetGraphic()->takesTouches);
    Seconds(0.3f);
    EXPECT_FALSE(Shown("cured"));
    // The shot from -41 missed and this one from -46 cures, so a mark lies between them. The pause
    // before it also lets the button take touches again.
    At("tank").SetAnchoredX(-46);
    Touch("fireBtn");
    Seconds(0.3f);
    EXPECT_TRUE(Shown("cured"));

    StartAgain();
    Open("058");
    // Eight seconds outlast the five between fireballs. One look a second is enough, as a fireball
    // stays for 114 frames.
    for (int second = 0; second < 8; ++second) {
        Seconds(1);
        EXPECT_FALSE(Shown("huoQiu"));
    }
    EXPECT_TRUE(Detective().IsActive());
}

TEST_F(Chapter10CasesTest, WhoWasShotOutOfTheTankStaysWhereHeIsWhenTheDoseIsSkipped) {
    BoardTheTank();
    WaitFor([&] { return Shown("death"); });
    WaitFor([&] { return !Shown("death"); });
    Seconds(1);
    // The skip must not move him, so his place is taken down only after he has been put out of the
    // tank and a second has passed.
    Vec2 place = Detective().Position();
    Scene()->HintSkip("dose");
    WaitFor([&] { return Shown("curled"); });
    EXPECT_EQ(Detective().Position(), place);
}

TEST_F(Chapter10CasesTest, TheGroomFacesTheBrideAndTheAlbumWrapsBothWays) {
    Open("048");
    Trigger("placed").ShowItem();
    Trigger("groom").stateValue = 1;
    for (auto [stand, facing] : {std::pair{"stand2", -1}, {"stand0", 1}, {"stand1", 1}}) {
        Click(stand);
        EXPECT_EQ(At("groom").Scale().x, facing) << stand;
    }
    for (auto [button, page] : {std::pair{"backBtn", "age37"}, {"nextBtn", "age38"}, {"nextBtn", "age36"}}) {
        Click(button);
        for (Node* each : At("pages").Children()) EXPECT_EQ(each->IsActive(), each->Name() == page);
    }
}

TEST_F(Chapter10CasesTest, TheBeamThatReturnsKillsOnlyWhoStandsInItOnTheLanding) {
    TakeTheControls();
    EXPECT_EQ(FramesHolding("rightBtn", "drone", 220), 110);
    EXPECT_EQ(X("drone"), 220);
    EXPECT_TRUE(Shown("blockB"));
    EXPECT_FALSE(Shown("blockC"));

    // This is a reference: the assignments below change the room the scene believes him to be in,
    // while he keeps his place.
    int& room = Scene()->GetSeatInfo(CurTargetType::Player)->sceneID;
    Detective().SetAnchoredX(X("blockC"));
    room = 2;
    // The beam returns at his very x, but he counts as being in room 2, so nothing may happen to
    // him.
    FramesHolding("leftBtn", "drone", 120);
    EXPECT_TRUE(Shown("blockC"));
    EXPECT_FALSE(Shown("cover"));

    room = 1;
    FramesHolding("rightBtn", "drone", 220);
    // The button is pressed by hand here, because the test waits for the cover and not for the
    // drone to reach a place.
    Press("leftBtn");
    WaitFor([&] { return Shown("cover"); });
    Release();
    EXPECT_TRUE(Shown("landing"));
    WaitFor([&] { return !Shown("cover"); });
    Node& door = At("Door1_1");
    EXPECT_NEAR(Detective().Position().x, door.Position().x + door.Get<JqTrigger>()->doorOffSet.x, 1);
    EXPECT_TRUE(Shown("controlRoom"));
    EXPECT_FALSE(Shown("landing"));
}

TEST_F(Chapter10CasesTest, TheBrakeSlowsTheGreatClockAndEachTryBeginsTheWarningAnew) {
    Open("065");
    auto time = [&] { return At("time").Get<Text>()->text; };
    auto lamps = [&] { return std::tuple{Shown("lamp1"), Shown("lamp2"), Shown("lamp3")}; };
    Seconds(2);
    EXPECT_EQ(time(), "08:55:00");
    Trigger("ticking").ShowItem();
    Seconds(3.5f);
    EXPECT_EQ(lamps(), std::tuple(true, true, false));
    Seconds(58);
    EXPECT_EQ(time(), "09:01:01");
    EXPECT_FLOAT_EQ(At("gauge").Scale().y, 0.7f);
    Click("brake");
    // Ten seconds under the brake move the clock by only two.
    Seconds(10);
    EXPECT_EQ(time(), "09:01:03");
    Click("lowerBtn");
    EXPECT_EQ(lamps(), std::tuple(false, false, false));
}

TEST_F(Chapter10CasesTest, TheDogOnTheHookReachesFartherSidewaysThanDown) {
    Open("065");
    for (const char* name : {"machineView", "rig", "lowering"}) At(name).SetActive(true);
    Node& gear = At("zhangaiwu");
    // The same distance is tried in both directions: below the hook it must be out of reach,
    // beside it within reach.
    float edge = 60 + gear.Get<CircleCollider>()->radius;
    gear.SetPosition(At("hook").Position() - Vec2{0, edge});
    Frames(3);
    EXPECT_FALSE(Shown("bump"));
    gear.SetPosition(At("hook").Position() - Vec2{edge, 0});
    Frames(3);
    EXPECT_TRUE(Shown("bump"));
    EXPECT_NEAR(FramesUntil([&] { return !Shown("bump"); }), 120, 4);
}

TEST_F(Chapter10CasesTest, WhoeverSetsTheLastDialStaysAndSeesTheSigns) {
    Open("063");
    Trigger("handedOver").stateValue = 1;
    Enter(1, "landing");
    Seconds(1);
    Detective().SetPosition(Trigger("dialPlate").GetSceneTriggerPosition());  // beyond the beams
    Seconds(0.1f);
    GoTo("dialPlate", "dialsView");
    for (const char* dial : {"dial0", "dial1", "dial1", "dial1", "dial2", "dial2"}) {
        Touch(dial);
        // The last touch brings dial2 to 0, so no wait follows it and the loop ends while that
        // dial still turns.
        if (Trigger("dial2").stateValue != 0) Seconds(0.6f);
    }
    Tap(Vec2{300, 1000});  // the floor, while the last one still turns
    // Neither the tap on the floor nor this change of role may take him from the dials before the
    // signs have shown.
    Tap(Panel().switchRoleBtn->node->Position());
    WaitFor([&] { return Shown("signs"); });
    EXPECT_TRUE(At("signs").IsActiveInTree());
}

}  // namespace
}  // namespace cases
