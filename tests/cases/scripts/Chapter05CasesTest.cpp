/*
 * Plays four puzzle cases by tapping, letting game time pass and reading the outcome from the
 * nodes below the open panel. The fixture finds nodes by name; a test opens a case, reaches a
 * close view through Visit and then acts through Press or the helpers built on it. Slow or
 * indirect steps are set up on a trigger instead, with ShowItem, stateValue or a CheckAction call.
 * Where a test calls StartAgain and Open midway, its later checks are about what survived the
 * restart.
 */
#include "../engine/panel/CaseTest.h"
#include "engine/text/Text.h"

namespace cases {
namespace {

class Chapter05CasesTest : public CaseTest {
protected:
    // FindBelow's result is dereferenced unchecked, so the name has to exist below the panel,
    // though its node may be inactive.
    Node& At(const std::string& name) { return *Panel().node->FindBelow(name); }
    JqTrigger& Named(const std::string& name) { return *At(name).Get<JqTrigger>(); }
    bool Seen(const std::string& name) { return At(name).IsActiveInTree(); }
    // The count runs down to zero: 0 taps nothing, and a negative number would not stop there.
    void Press(const std::string& name, int times = 1) {
        while (times--) Tap(Named(name).id);
    }
    void Visit(const std::string& thing, const std::string& shown) {
        Seconds(1);
        Press(thing);
        WaitFor([&] { return Seen(shown); });
        Seconds(1);
    }
    void Skip(const std::string& listener, const std::string& hint) { Named(listener).CheckAction_OnHintSkip(hint); }

    // Pairs are a junction's number and its taps, played in the given order: {5, 3} taps junction5
    // three times.
    void TurnJunctions(std::initializer_list<std::pair<int, int>> turns) {
        for (auto [junction, times] : turns) Press("junction" + std::to_string(junction), times);
    }
    // The numbers come out in rising order, so expected lists must be sorted. A wire counts by its
    // live child's own flag, even if a parent is hidden.
    std::vector<int> LitWires() {
        std::vector<int> lit;
        for (int i = 0; i < 12; ++i)
            if (At("wire" + std::to_string(i)).Child("live")->IsActive()) lit.push_back(i);
        return lit;
    }

    void StartClaw() {
        Open("050");
        Visit("toArcade", "arcade");
        Visit("machine", "machineView");
        Named("paid").ShowItem();
    }
    // The claw must come within 6 units of x while busy is hidden, or no tap happens. Control
    // returns right after the tap, so a test can restart in the middle of a grab; GrabAt waits the
    // grab out.
    void StopClawAt(float x) {
        WaitFor([&] { return !Seen("busy") && std::abs(At("claw").LocalPosition().x - x) < 6; });
        Press("stopKey");
    }
    void GrabAt(float x) {
        StopClawAt(x);
        WaitFor([this] { return !Seen("busy"); });
    }
};

TEST_F(Chapter05CasesTest, TheHorseHasPowerOnlyFromBothSidesAndTheSource) {
    Open("054");
    Visit("fuseBox", "boxView");
    // With junction0 still unturned these settings light nothing. Its single turn then brings five
    // wires at once, and a second turn of junction6 adds wire 10 and with it the glow.
    TurnJunctions({{2, 1}, {3, 1}, {5, 3}, {6, 1}});
    EXPECT_EQ(LitWires(), std::vector<int>{});
    TurnJunctions({{0, 1}});
    // The outer parentheses keep the commas in the braces from splitting the macro's arguments.
    EXPECT_EQ(LitWires(), (std::vector{0, 3, 4, 5, 8}));
    EXPECT_FALSE(Seen("horseGlow"));
    TurnJunctions({{6, 1}});
    EXPECT_EQ(LitWires(), (std::vector{0, 3, 4, 5, 8, 10}));
    EXPECT_TRUE(Seen("horseGlow"));
    EXPECT_FALSE(At("horseUp").IsActive()) << "the ride isn't paid for";

    StartAgain();
    Open("054");
    Visit("fuseBox", "boxView");
    EXPECT_EQ(LitWires(), (std::vector{0, 3, 4, 5, 8, 10}));
    EXPECT_NEAR(At("junction5").Angle(), 90, 0.1f);
    TurnJunctions({{0, 1}});
    EXPECT_EQ(LitWires(), std::vector<int>{});
    EXPECT_FALSE(Seen("horseGlow"));
}

TEST_F(Chapter05CasesTest, TheLampNeedsTheEighthJunctionWhichARestartKeeps) {
    Open("054");
    Visit("fuseBox", "boxView");
    // The junction gets its turn before the socket has received it, so the turn has to outlast
    // both the placing and the restart.
    Named("junction7").stateValue = 3;
    TurnJunctions({{0, 1}, {3, 3}, {5, 2}});
    EXPECT_EQ(LitWires(), (std::vector{0, 5, 6, 7, 9}));
    EXPECT_FALSE(Seen("trail"));

    Named("socket").CheckAction_PckItem("p_junction");
    StartAgain();
    Open("054");
    Visit("fuseBox", "boxView");
    TurnJunctions({{1, 1}});
    EXPECT_EQ(LitWires(), (std::vector{0, 5, 6, 7, 9, 11}));
    EXPECT_TRUE(Seen("trail"));
}

TEST_F(Chapter05CasesTest, TheCashBoxForgetsWrongAndClearedDigits) {
    Open("050");
    Visit("toArcade", "arcade");
    Visit("cashBox", "boxView");
    // Without a working clearKey these taps would read 5, 2, 8, which is the code that opens the
    // box below.
    for (const char* key : {"key5", "key2", "clearKey", "key8"}) Press(key);
    EXPECT_EQ(At("digit1").Get<Text>()->text, "8");
    // Completes 822, a wrong code of full length.
    Press("key2", 2);
    EXPECT_TRUE(Seen("wrong"));
    Seconds(1);
    EXPECT_EQ(At("digit1").Get<Text>()->text, "");
    EXPECT_FALSE(Seen("opened"));
    for (const char* key : {"key5", "key2", "key8"}) Press(key);
    EXPECT_TRUE(Seen("opened"));
}

TEST_F(Chapter05CasesTest, TheClawTakesOnlyWhatLiesUnderItUntilNothingIsLeft) {
    StartClaw();
    GrabAt(-40);
    EXPECT_EQ(At("prizes").ChildCount(), 4u);
    // The first pair is spelled out because it fixes the element type that the bare braces after
    // it convert to.
    for (auto [x, toy] : {std::pair{205.0f, "dinoWon"}, {-90.0f, "teddyWon"}, {10.0f, "duckWon"}}) {
        GrabAt(x);
        EXPECT_TRUE(Named(toy).found) << toy;
    }
    EXPECT_TRUE(Seen("prizeSign"));
    EXPECT_FALSE(Seen("hamster"));
    GrabAt(110);
    EXPECT_FALSE(Seen("prizeSign"));
    EXPECT_TRUE(Seen("hamster"));
    EXPECT_FLOAT_EQ(At("hamster").Scale().x, 1);
    EXPECT_EQ(At("holder").ChildCount(), 0u);
}

TEST_F(Chapter05CasesTest, AHamsterWhoseFallARestartCutShortCanStillBeHad) {
    StartClaw();
    // Stops without waiting for the grab to end, so the restart comes as soon as the hamster
    // shows.
    StopClawAt(110);
    WaitFor([this] { return Seen("hamster"); });
    StartAgain();
    Open("050");
    Visit("machine", "machineView");
    EXPECT_FALSE(Seen("hamster"));
    EXPECT_TRUE(Seen("ZJ_t_cangshu"));
    Skip("game", "claw");
    Seconds(0.5f);
    EXPECT_TRUE(Seen("hamster"));
    EXPECT_NEAR(At("hamster").AnchoredPosition().y, -272, 1);
}

TEST_F(Chapter05CasesTest, TheHatsTakeTapsOnlyAfterSixSwapsAlsoWhenARestartCameBetween) {
    Open("040");
    Visit("table", "hatsView");
    Press("starter");
    // Long enough for the swapping to have begun, but short of its end.
    Seconds(2.2f);
    StartAgain();
    Open("040");
    Visit("table", "hatsView");
    EXPECT_TRUE(At("rabbitHat").Child("maozi_up")->IsActive());

    auto places = [this] { return std::vector{Named("leftHat").stateValue, Named("rabbitHat").stateValue, Named("rightHat").stateValue}; };
    for (const char* tapped : {"starter", "leftHat"}) {
        Press(tapped);
        int swaps = 0;
        // last lives in the lambda and holds the places seen at the previous check. Each
        // difference counts as one swap, so two swaps between two checks would count once.
        WaitFor([&, last = places()]() mutable {
            swaps += std::exchange(last, places()) != places();
            // The hats already took touches when leftHat is tapped in the second round, so that
            // tap must switch them off at once or the wait would end with no swaps.
            return Named("rabbitHat").GetGraphic()->takesTouches;
        });
        EXPECT_EQ(swaps, 6);
        EXPECT_TRUE(std::ranges::is_permutation(places(), std::vector{0, 1, 2}));
        // Places 0, 1 and 2 lie at x -323, 0 and 323, so the drawn hat has to agree with its
        // stored place.
        EXPECT_EQ(At("rabbitHat").AnchoredPosition(), (Vec2{323.0f * static_cast<float>(places()[1] - 1), -72}));
    }
}

TEST_F(Chapter05CasesTest, EveryMissedFlightEndsOnHisFeetAndMakesNoFurtherDoubles) {
    Open("051");
    Visit("seesaw", "seesawView");
    Press("weight100");
    // Both conditions are needed: he must be back on the panel and the cord ready for the next
    // try.
    auto standsAgain = [this] { return Detective().IsActive() && Named("cord").GetGraphic()->takesTouches; };
    Press("cord");
    EXPECT_FALSE(Seen("launch")) << "too light";
    WaitFor(standsAgain);
    Press("weight40");
    for (int parasol : {0, 1}) {  // with it, he drifts into the sandbags
        Named("parasol").stateValue = parasol;
        Press("cord");
        EXPECT_FALSE(Detective().IsActive());
        Seconds(1.6f);
        EXPECT_EQ(Seen("sky"), parasol == 1);
        WaitFor([this] { return Seen("upsideDown"); });
        WaitFor(standsAgain);
        // The same node serves both flights; a copy left behind by the first would make this 2.
        EXPECT_EQ(At("flyerNear").ChildCount(), 1u);
        EXPECT_FALSE(Seen("roof"));
    }
    Skip("flight", "fly");
    EXPECT_TRUE(Seen("roof"));
}

}  // namespace
}  // namespace cases
