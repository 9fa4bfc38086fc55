/*
 * Plays the puzzles of four murder cases through taps, drags and dropped items, then checks states
 * and pictures. MurderCasesTest holds the shared steps, and three fixtures add those of one case
 * each. Much depends on timing: a test checks in the middle of an animation that nothing has
 * changed too early, or restarts there to see what was kept. After StartAgain a test opens the
 * case again before it looks at nodes.
 */
#include "../engine/panel/CaseTest.h"
#include "cases/engine/records/UICommand.h"
#include "engine/draw/Image.h"

namespace cases {
namespace {

class MurderCasesTest : public CaseTest {
protected:
    Node& At(const std::string& name) { return *Panel().node->FindBelow(name); }
    // A reference, so that a test can set up a position as well as read it.
    int& State(const std::string& name) { return At(name).Get<JqTrigger>()->stateValue; }
    void Touch(const std::string& name) { Tap(At(name).Get<JqTrigger>()->GetPicCenterWorldPosition()); }
    void GoTo(const std::string& thing, const std::string& view) {
        Seconds(1);
        Touch(thing);
        WaitFor([&] { return At(view).IsActiveInTree(); });
        Seconds(0.6f);
    }
};

TEST_F(MurderCasesTest, TheChestsWheelsGoRoundAndShowTheirDigitsAfterARestart) {
    auto shown = [this] {
        std::string digits;
        for (const char* wheel : {"wheel1", "wheel2", "wheel3", "wheel4"}) digits += At(wheel).Get<Image>()->picture.ToText().back();
        return digits;
    };
    Open("Murder007");
    Seconds(1);
    Touch("stairs");
    WaitFor([this] { return At("lampRoom").IsActive(); });
    GoTo("chest", "chestView");
    // Ten turns bring the first wheel round to 0 again; one turn of the second and two of the
    // fourth make 0102.
    for (int turn = 0; turn < 10; ++turn) Touch("turn1");
    for (const char* wheel : {"turn2", "turn4", "turn4"}) Touch(wheel);
    EXPECT_EQ(shown(), "0102");

    StartAgain();
    Open("Murder007");
    EXPECT_EQ(shown(), "0102");
}

class PerfumeTest : public MurderCasesTest {
protected:
    using Contents = std::vector<int>;
    void GoToTubes() {
        Open("Murder008");
        GoTo("bench", "tubesView");
    }
    void Pour(char from, char into) {
        for (char tube : {from, into}) Touch(std::string("tube") + tube);
    }
    Contents Held() { return {State("tubeA"), State("tubeB"), State("tubeC"), State("tubeD")}; }
    // Reads the drawn layers as numbers like those of Held. The lowest layer gives the first
    // digit, and a colour's place among its siblings plus one is the digit: the first colour below
    // three layers of the second reads 1222. An empty tube reads 0.
    Contents Seen() {
        Contents all;
        for (Node* tube : At("tubes").Children()) {
            int content = 0;
            for (size_t layer = 0; layer < 4; ++layer)
                for (Node* colour : tube->Child(layer)->Children())
                    if (colour->IsActive()) content = content * 10 + static_cast<int>(colour->SiblingIndex()) + 1;
            all.push_back(content);
        }
        return all;
    }
};

TEST_F(PerfumeTest, LayersMoveWhenTheTubeHasTiltedAndStayAfterARestart) {
    GoToTubes();
    State("tubeA") = 1222;
    Vec2 place = At("tubeA").LocalPosition();
    Pour('A', 'C');
    Seconds(1.35f);
    // After 1.35 s the states are still the old ones. C has room for two more layers, so of the
    // three 2s on top of A only two will move: 1222 and 12 become 12 and 1222.
    EXPECT_EQ(Held(), (Contents{1222, 2132, 12, 33}));
    Seconds(0.2f);
    EXPECT_EQ(Seen(), (Contents{12, 2132, 1222, 33}));
    Seconds(0.3f);
    EXPECT_NE(At("tubeA").LocalPosition(), place);
    Seconds(0.2f);
    EXPECT_EQ(At("tubeA").LocalPosition(), place);

    Pour('A', 'C');  // full
    Pour('B', 'A');
    // Stops before the moment of pouring, so the restart must find B's 2132 untouched; the same
    // pour, left to finish, then moves one 2 and gives 213 and 122.
    Seconds(1.2f);
    StartAgain();
    GoToTubes();
    EXPECT_EQ(Seen(), (Contents{12, 2132, 1222, 33}));
    EXPECT_EQ(At("tubeB").LocalPosition().y, place.y) << "it was in the air";
    Pour('B', 'A');
    Seconds(2);
    EXPECT_EQ(Seen(), (Contents{122, 213, 1222, 33}));
}

TEST_F(PerfumeTest, OnlyTheTopColourIsPouredAndOnlyOntoItsLikeOrIntoAnEmptyTube) {
    struct Row {
        int from, into, left, got;
    };
    GoToTubes();
    // The last digit is the top. 2133 into an empty tube gives up both 3s and keeps 21, while 12
    // onto 21 would put a 2 on a 1 and changes nothing.
    for (Row row : {Row{3, 13, 0, 133}, {2133, 0, 21, 33}, {2222, 0, 0, 2222}, {12, 21, 12, 21}, {0, 2, 0, 2}}) {
        State("tubeA") = row.from, State("tubeB") = row.into;
        Pour('A', 'B');
        Seconds(2);
        EXPECT_EQ(Held(), (Contents{row.left, row.got, 12, 33})) << row.from << " onto " << row.into;
    }
}

TEST_F(PerfumeTest, BeginningAnewStopsEveryPourAndASkipGivesThePureViolet) {
    GoToTubes();
    Pour('A', 'D');
    Pour('B', 'C');
    Touch("again");
    Seconds(2);
    EXPECT_EQ(Seen(), (Contents{1213, 2132, 12, 33}));

    Pour('A', 'D');
    Scene()->HintSkip("poured");
    Seconds(2);
    // The tubes start with four layers of each colour, and so they end: four 1s in C, four 3s in
    // D, and the 2s split between A and B.
    EXPECT_EQ(Seen(), (Contents{222, 2, 1111, 3333}));
    EXPECT_FALSE(At("tubeC").IsActive());
    EXPECT_TRUE(At("pure").IsActive());
    EXPECT_EQ(At("pure").Position(), At("tubeC").Position());

    Touch("pure");
    Seconds(2);
    StartAgain();
    GoToTubes();
    EXPECT_FALSE(At("pure").IsActive()) << "it was taken";
}

class WaxworksTest : public MurderCasesTest {
protected:
    // Joins the names of the active children in sibling order, so the railings read as one word.
    std::string Order(const char* row) {
        std::string names;
        for (Node* child : At(row).Children())
            if (child->IsActive()) names += child->Name();
        return names;
    }
    void TouchRailings(std::string_view names) {
        for (char name : names) Tap(At("railings").Child(std::string{name})->Position());
    }
    bool Drop(const char* item, const char* on) { return At(on).Get<JqTrigger>()->CheckAction_PckItem(item).isUsed; }
    void Reopen() {
        StartAgain();
        Open("Murder009");
    }
};

TEST_F(WaxworksTest, TheGateKeepsItsOrderAndOpensOnlyToTheCrownBeforeBothLions) {
    Open("Murder009");
    GoTo("gate", "gateView");
    // Touching the same railing twice takes the choice back. Then 2 and 5 change places, 12345 to
    // 15342, and the lone 4 is a choice still pending when the case is reopened.
    TouchRailings("44");
    EXPECT_EQ(Order("railings"), "12345");
    TouchRailings("25");
    TouchRailings("4");
    Reopen();
    EXPECT_EQ(Order("railings"), "15342");
    EXPECT_EQ(Order("railingsFar"), "15342");
    EXPECT_EQ(At("railings").Child("4")->Get<Image>()->color.r, 1) << "the choice is forgotten";

    GoTo("gate", "gateView");
    TouchRailings("35");
    EXPECT_EQ(Order("railingsFar"), "13542");
    EXPECT_FALSE(At("planks").Get<Image>()->takesTouches);
    // 13542 with 1 and 4 exchanged is 43512, the order that opens the gate; after that 2 and 3
    // stay where they are.
    TouchRailings("14");
    EXPECT_TRUE(At("planks").Get<Image>()->takesTouches);
    TouchRailings("23");
    EXPECT_EQ(Order("railings"), "43512");
}

TEST_F(WaxworksTest, AWrongCrateShutsAgainAndTheLastRightOneUnpacksAlsoAfterARestart) {
    Open("Murder009");
    UIPanelManager::I().Notification(DecodePanel_switchLevelInvoke, 1);
    Seconds(2);
    GoTo("crates", "cratesView");
    // Crate 5 is the wrong one: it is still open at 0.45 s and shut at 0.65 s, while crate 6 stays
    // open.
    for (const char* crate : {"crate2", "crate6", "crate5"}) Touch(crate);
    Seconds(0.45f);
    EXPECT_TRUE(At("crate5").Child(0)->IsActive());
    Seconds(0.2f);
    EXPECT_FALSE(At("crate5").Child(0)->IsActive());
    EXPECT_TRUE(At("crate6").Child(0)->IsActive());
    EXPECT_FALSE(At("unpacked").IsActive());

    Reopen();
    GoTo("crates", "cratesView");
    // One more crate is enough, so the right ones opened before the restart still count.
    Touch("crate7");
    EXPECT_TRUE(At("unpacked").IsActive());
    EXPECT_FALSE(At("deliveryNote").IsActive());
}

TEST_F(WaxworksTest, TheBalanceLiftsTheShutterWithTheThirdWeightAlsoWhenInterrupted) {
    Open("Murder009");
    for (const char* weight : {"p_doorWeight", "p_crateWeight"}) {
        Drop(weight, "pan");
        Seconds(0.4f);
    }
    EXPECT_NEAR(At("beam").Angle(), 10, 0.01);
    // 350 is 10 degrees the other way: the pan turns against the beam by the same angle.
    EXPECT_NEAR(At("counterPan").Angle(), 350, 0.01);
    EXPECT_TRUE(At("shutter").IsActive());
    // Reopened at once, without the 0.4 s that the other weights were given, yet the weight must
    // lie there and the shutter be gone.
    Drop("p_drainWeight", "pan");
    Reopen();
    Seconds(0.4f);
    EXPECT_FALSE(At("shutter").IsActive());
    EXPECT_TRUE(At("weights").Child(2)->IsActive());
}

TEST_F(WaxworksTest, WaxThatHasRunStaysWhereItIsAlsoWhenItCoolsAndAfterARestart) {
    Open("Murder009");
    UIPanelManager::I().Notification(DecodePanel_switchLevelInvoke, 2);
    Seconds(3);
    GoTo("thermostat", "heatView");
    float chin = At("beard").LocalPosition().y;
    for (const char* button : {"warmer", "warmer", "warmer", "cooler"}) Touch(button);
    Seconds(4);
    float slipped = At("beard").LocalPosition().y;
    EXPECT_LT(slipped, chin - 20);
    // More heat may no longer move the wax by more than 1, although it slipped by over 20 before.
    Touch("warmer");
    Seconds(2);
    EXPECT_NEAR(At("beard").LocalPosition().y, slipped, 1);
    Reopen();
    EXPECT_NEAR(At("beard").LocalPosition().y, slipped, 1);
}

TEST_F(WaxworksTest, TheSyringeHoldsThePowdersInTheOrderTakenAlsoWhenInterrupted) {
    Open("Murder009");
    Drop("p_syringe", "whiteSpot");
    Seconds(0.5f);
    Drop("p_syringe", "yellowSpot");
    EXPECT_FALSE(At("white").IsActive());
    Seconds(0.5f);
    Reopen();
    // White is 3, yellow 1 and red 2, so taking them in that order gives 31 and then 312. With
    // only two powders the tea refuses the syringe.
    EXPECT_EQ(Order("dose"), "31");
    EXPECT_FALSE(At("yellow").IsActive());
    EXPECT_FALSE(Drop("p_syringe", "tea"));

    Drop("p_syringe", "redSpot");
    Seconds(1.6f);
    EXPECT_EQ(State("syringe"), 312);
    EXPECT_EQ(Order("dose"), "312");
    EXPECT_FLOAT_EQ(At("plunger").AnchoredPosition().x, 40 + 10 + 20 + 30);
    EXPECT_TRUE(Drop("p_syringe", "tea"));
    Seconds(0.5f);
    // The water isn't ready yet; a restart at this point must still end with it ready and fully
    // opaque.
    EXPECT_FALSE(At("water").Get<Image>()->takesTouches);
    Reopen();
    UIPanelManager::I().Notification(DecodePanel_switchLevelInvoke, 2);
    Seconds(3);
    EXPECT_TRUE(At("water").Get<Image>()->takesTouches);
    EXPECT_EQ(At("water").Get<Image>()->color.a, 1);
}

class ComposerTest : public MurderCasesTest {
protected:
    void GoToDesk() {
        Open("Murder010");
        GoTo("desk", "deskView");
        At("pins").Get<JqTrigger>()->HideItem();
    }
    void SetDrawers(float upper, float lower) {
        At("upper").SetLocalPosition({upper, 0});
        At("lower").SetLocalPosition({lower, 0});
        // Moving the nodes directly is no touch; the tap on the upper drawer lets the scene look
        // at where they are.
        Tap(At("upper").ToWorld({-100, -115}));
    }
    Vec2 PushGear(Vec2 to) {
        Drag(At("CiLun").Position(), At("maze").ToWorld(to));
        Vec2 place = At("CiLun").LocalPosition();
        return {std::round(place.x), std::round(place.y)};
    }
};

TEST_F(ComposerTest, AWrongKeyIsNotTheFirstNoteOfANewTry) {
    Open("Murder010");
    GoTo("grand", "pianoView");
    // GEAF is the tune. In GEGEAF the second G is wrong and isn't taken as a new start, so the
    // GEAF at its end opens nothing. Each tune's failure is checked at the start of the next
    // round.
    for (std::string_view tune : {"GEGEAF", "GECAF", "GEAF"}) {
        EXPECT_FALSE(At("open").IsActive()) << "before " << tune;
        for (char key : tune) Touch(std::string("key") + key);
    }
    EXPECT_TRUE(At("open").IsActive());
}

TEST_F(ComposerTest, DrawersSnapOnlyWhenBothAreNearTheirLengths) {
    GoToDesk();
    // Each pair has one drawer in range and the other out. The ranges don't lie evenly round the
    // snapped lengths 113 and 176: for the upper drawer 100 is refused, but 149 is accepted below.
    for (Vec2 pulled : {Vec2{100, 160}, {150, 160}, {125, 120}, {125, 200}}) {
        SetDrawers(pulled.x, pulled.y);
        EXPECT_FALSE(At("CiLun").Get<Image>()->takesTouches) << pulled.x << " " << pulled.y;
    }
    SetDrawers(149, 121);
    EXPECT_FLOAT_EQ(At("upper").LocalPosition().x, 113);
    EXPECT_FLOAT_EQ(At("lower").LocalPosition().x, 176);
    EXPECT_TRUE(At("CiLun").Get<Image>()->takesTouches);
}

TEST_F(ComposerTest, TheGearKeepsToItsGrooveBothWaysAndCannotBeTakenOnTheWay) {
    GoToDesk();
    SetDrawers(113, 176);
    // Each push starts where the last one ended, so the order matters. The groove fixes one
    // coordinate and the pointer the other: on the level stretch at 10 a pull to -130, -80 ends at
    // -130, 10, and on the upright one at -160 a pull to -250, -50 ends at -160, -50.
    EXPECT_EQ(PushGear({-300, 0}), (Vec2{-185, 75}));
    EXPECT_EQ(PushGear({-20, 40}), (Vec2{-95, 40}));
    EXPECT_EQ(PushGear({-130, -80}), (Vec2{-130, 10}));
    EXPECT_EQ(PushGear({-250, -50}), (Vec2{-160, -50}));
    EXPECT_EQ(PushGear({-120, 100}), (Vec2{-120, 10}));
    Touch("CiLun");
    EXPECT_FALSE(At("CiLun").Get<JqTrigger>()->found);

    EXPECT_EQ(PushGear({-300, -20}), (Vec2{-160, -20}));
    // Three short of the corner the gear is put right on it, and from there the next push can go
    // sideways.
    EXPECT_EQ(PushGear({-160, -107}), (Vec2{-160, -110})) << "it looks arrived";
    EXPECT_EQ(PushGear({-120, -110}), (Vec2{-120, -110}));

    Vec2 place = At("CiLun").Position(), third = At("third").Get<JqTrigger>()->GetPicCenterWorldPosition();
    Drag(third, third + Vec2{200, 0});
    EXPECT_EQ(At("CiLun").Position(), place);
}

TEST_F(ComposerTest, ASkipFreesTheGearAndTheThirdDrawerOpensAlsoWhenInterrupted) {
    GoToDesk();
    Scene()->HintSkip("openMaze");
    Seconds(0.5f);
    EXPECT_EQ(PushGear({200, -100}), (Vec2{15, -200}));
    Touch("CiLun");
    Seconds(1);
    EXPECT_TRUE(At("CiLun").Get<JqTrigger>()->found);
    // The restart follows at once, so the open third drawer has to be kept even though its
    // movement had no time to end.
    At("axle").Get<JqTrigger>()->CheckAction_PckItem("p16");

    StartAgain();
    GoToDesk();
    EXPECT_FALSE(At("CiLun").IsActive());
    EXPECT_FLOAT_EQ(At("third").LocalPosition().x, 300);
    EXPECT_FLOAT_EQ(At("upper").LocalPosition().x, 0);
    EXPECT_TRUE(At("blankPad").IsActive());
}

}  // namespace
}  // namespace cases
