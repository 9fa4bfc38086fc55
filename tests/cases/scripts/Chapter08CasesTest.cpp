/*
 * Plays the cases 039, 069, 059 and 067 and checks what the scene shows afterwards. A test opens a
 * case by its key, lets simulated time pass, and reads node positions, visibility and trigger
 * states. Input takes two roads: taps and drags at world positions, or action keys handed straight
 * to the level script. The derived fixtures open case and view in SetUp, so that their tests start
 * at the puzzle itself. Many checks fall in the middle of a movement, so the waits between steps
 * belong to what is tested.
 */
#include "../engine/panel/CaseTest.h"
#include "cases/engine/scripts/DecodeLevelBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "engine/base/Random.h"
#include "engine/draw/RawImage.h"

namespace cases {
namespace {

// Nodes are found by name below the scene's node and dereferenced at once, so a test may name only
// nodes that the open case has. Shown asks the whole tree: an active node under a closed view
// counts as hidden.
class Chapter08CasesTest : public CaseTest {
protected:
    Node& At(const std::string& name) { return *Scene()->node->FindBelow(name); }
    JqTrigger& Named(const std::string& name) { return *At(name).Get<JqTrigger>(); }
    bool Shown(const std::string& name) { return At(name).IsActiveInTree(); }
    Vec2 Place(const std::string& name) { return At(name).LocalPosition(); }
    void Touch(const std::string& name) { Tap(Named(name).GetPicCenterWorldPosition()); }
    void Skip(const std::string& hint) { Scene()->HintSkip(hint); }
    // The using-declaration opens LevelBase to this function. The pointer to member still belongs
    // to the class that declares LevelBase, not to Inside, so it can be applied to a scene that is
    // no Inside.
    DecodeLevelBase& Script() {
        struct Inside : DecodeCtrl {
            using DecodeCtrl::LevelBase;
        };
        return *(Scene()->*&Inside::LevelBase);
    }
    // The keys go in one after another with no frame between them. A script that takes no string
    // actions makes the cast throw std::bad_cast.
    void Say(std::initializer_list<const char*> keys) {
        for (const char* key : keys) dynamic_cast<IActionEvent<std::string>&>(Script()).InvokeAction(nullptr, {key});
    }

    // Room 0 stands for no switch: the case stays in the room where it opened.
    void Begin(const std::string& key, int room = 0) {
        Open(key);
        if (room) Script().adapter->SwitchLevels(room);
        Seconds(2);
    }
    void Visit(const std::string& thing, const std::string& view) {
        Touch(thing);
        WaitFor([&] { return Shown(view); });
        Seconds(0.5f);
    }
};

// ---- 039 ----

TEST_F(Chapter08CasesTest, AWheelRollsOnPastItsLastFaceAndTheChestOpensBeforeTheLastRollEnds) {
    Begin("039", 2);
    Visit("chest", "chestView");
    auto turn = [&](int wheel) { Tap(At("Mima_" + std::to_string(wheel)).Parent()->Position()); };
    auto strip = [&] { return At("Mima_1").Get<RawImage>()->window.y; };
    for (int i = 0; i < 5; ++i) turn(1), Seconds(0.2f);
    turn(1);
    // Five turns brought the strip to 5/6. The sixth must carry it higher before it comes to rest
    // at 0, instead of winding back over all the faces.
    EXPECT_GT(strip(), 5 / 6.0f);
    turn(1);  // unheard while it rolls
    Seconds(0.2f);
    EXPECT_EQ(strip(), 0);

    // Wheel 5 gets two turns here and needs three, so the restart meets a code that is one step
    // short.
    for (int wheel : {1, 1, 1, 1, 2, 2, 3, 3, 3, 3, 3, 4, 5, 5}) turn(wheel), Seconds(0.2f);
    StartAgain();
    Begin("039");
    Visit("chest", "chestView");
    EXPECT_FLOAT_EQ(strip(), 4 / 6.0f);
    EXPECT_FALSE(Shown("opened"));
    // No time passes between this tap and the check, so the chest has to open while the wheel is
    // still rolling.
    turn(5);
    EXPECT_TRUE(Shown("opened"));

    auto showsItsCode = [&] {
        // The wait comes before each tap, so that no tap is lost to a roll still under way. The
        // states must stay at 4 and 3 all the same, because an open chest no longer turns its
        // wheels.
        for (int wheel : {1, 5}) Seconds(0.2f), turn(wheel);
        return Named("Mima_1").stateValue == 4 && Named("Mima_5").stateValue == 3;
    };
    EXPECT_TRUE(showsItsCode());
    StartAgain();
    Begin("039");
    Visit("chest", "chestView");
    EXPECT_TRUE(showsItsCode());
}

TEST_F(Chapter08CasesTest, TheTongsDoWhatTiltingDoes) {
    Begin("039", 2);
    Visit("bottleFar", "bottleView");
    // The tongs are offered to the trigger directly by their key, without a tap.
    EXPECT_TRUE(Named("bottle").CheckAction_PckItem("p_tongs"));
    Seconds(1);
    EXPECT_TRUE(Shown("scrap"));
}

// ---- 069 ----

TEST_F(Chapter08CasesTest, OneBulgeAtATimeRunsEachRouteWhileTheDogIsAway) {
    struct Route {
        const char* key;
        std::vector<std::string> bulges;
        float seconds;
        Vec2 end;
    };
    // All routes run in the same opened case, so each starts from what the one before it left
    // behind.
    const Route routes[] = {
        {"h_d_l", {"honggubao_1", "honggubao_2"}, 1, {-185, 143}},
        {"h_d_r", {"honggubao_1", "honggubao_3", "honggubao_4"}, 1.1f, {265, 120}},
        {"h_t_d", {"honggubao_4", "honggubao_3", "honggubao_1"}, 1.1f, {-35.5f, -90}},
        {"h_t_l", {"honggubao_4", "honggubao_3", "honggubao_2"}, 1.3f, {-185, 143}},
        {"h_l_d", {"honggubao_2", "honggubao_1"}, 1, {-35.5f, -95}},
        {"h_l_r", {"honggubao_2", "honggubao_3", "honggubao_4"}, 1.3f, {265, 120}},
        {"l_r_d", {"lvgubao_1", "lvgubao_2"}, 1, {-225, -115}},
    };
    Begin("069");
    for (const Route& route : routes) {
        SCOPED_TRACE(route.key);
        Say({route.key});
        std::vector<std::string> seen;
        int frames = 0;
        // This relies on Say hiding the dog at once; otherwise the loop would end with no frames
        // and no bulges. The limit of 200 keeps a dog that never returns from hanging the test.
        for (; !Scene()->SupportCtrl->node->IsActive() && frames < 200; ++frames, Frame()) {
            // A name is added only when it differs from the last one. If two bulges were active
            // together, they would be added in turn on every frame, and the list would no longer
            // match the route.
            for (Node* part : At("pipes").Children())
                if (part->Name().find("gubao") != std::string::npos && part->IsActive() && (seen.empty() || seen.back() != part->Name()))
                    seen.push_back(part->Name());
        }
        EXPECT_EQ(seen, route.bulges);
        // At 60 frames a second a route of 1.3 seconds takes 78 frames; 74 to 82 are accepted.
        EXPECT_NEAR(frames, route.seconds * 60, 4);
        EXPECT_EQ(Place(route.bulges.back()), route.end);
        EXPECT_FALSE(Shown(route.bulges.back()));
    }
}

TEST_F(Chapter08CasesTest, NobodyWalksWhileTheDogIsInThePipe) {
    Begin("069");
    auto walks = [&] {
        Vec2 before = Detective().Position();
        Tap(before + Vec2{0, -90});
        // The wait outlasts this route's ride of one second, so a tap that was merely put off
        // until the dog's return would show as a walk too.
        Seconds(1.2f);
        return Detective().Position() != before;
    };
    Say({"h_d_l"});
    EXPECT_FALSE(walks());
    EXPECT_TRUE(walks());
}

TEST_F(Chapter08CasesTest, TheGreenPipeShuddersLateAndComesToRest) {
    Begin("069");
    float rest = Place("lvguandao").y;
    Say({"shuiliu_l"});
    // The pipe is looked at 1.4, 1.6 and 3.5 seconds after the key: still at rest, raised, and at
    // rest again.
    Seconds(1.4f);
    EXPECT_EQ(Place("lvguandao").y, rest);
    Seconds(0.2f);
    EXPECT_GT(Place("lvguandao").y, rest);
    Seconds(1.9f);
    EXPECT_FLOAT_EQ(Place("lvguandao").y, rest);
}

TEST_F(Chapter08CasesTest, TheDogLeavesALedgeOnlyByThePipeAndTheCageFallsBehindHim) {
    Begin("069");
    // From here on the dog is the one who is led, so the tap on the floor below is meant for him.
    Scene()->SwitchPlayer(CurTargetType::Support, -1);
    auto ride = [&](int turns, const char* mouth) {
        while (turns--) Touch("signpost");
        Touch(mouth);
        Seconds(4);
    };
    auto height = [&] { return Scene()->SupportCtrl->node->LocalPosition().y; };
    ride(2, "floorMouth");
    EXPECT_FALSE(At("cage").IsActive());
    // The tap aims beside and below the ledge. Two seconds later he must still be above 150, as
    // only a pipe mouth brings him down.
    Tap(At("way").Position() + Vec2{-150, -100});
    Seconds(2);
    EXPECT_GT(height(), 150);
    ride(2, "rightMouth");
    EXPECT_TRUE(At("cage").IsActive());
    ride(2, "leftMouth");
    EXPECT_LT(height(), -100);
}

// ---- 059 ----

TEST_F(Chapter08CasesTest, LeversStopAtEachOtherAndAtTheFrame) {
    Begin("059");
    Visit("cabinet", "cabinetView");
    Say({"jiGuanKey_right", "jiGuanKey_left", "changjiGuan01_up", "jiGuanHen_left", "duanjiGuan02_down"});
    EXPECT_EQ(Place("jiguankey"), (Vec2{-331.5f, 31.5f}));
    EXPECT_EQ(Place("changjiguan1"), (Vec2{-207.5f, 115}));
    EXPECT_EQ(Place("jiguanhen"), (Vec2{-165, -132}));
    EXPECT_EQ(Place("duanjiguan2"), (Vec2{-121.5f, -8}));
    // Repeated pushes must not carry the lever past -214. The knob then takes it back up by 164,
    // to -50.
    Say({"changjiGuan02_down", "changjiGuan02_down", "changjiGuan02_down"});
    EXPECT_EQ(Place("changjiguan2"), (Vec2{-33.5f, -214}));
    Touch("resetKnob");
    EXPECT_EQ(Place("changjiguan2"), (Vec2{-33.5f, -50}));
}

TEST_F(Chapter08CasesTest, AKeyThatWasOnItsWayOutStillOpensTheCabinetAfterARestart) {
    Begin("059");
    Visit("cabinet", "cabinetView");
    Skip("levers");
    // No time has passed since the skip: the key is already at 178.5, but jieyao_1 takes no
    // touches yet. The restart cuts off the rest, which the reopened case has to complete by
    // itself.
    EXPECT_EQ(Place("jiguankey").x, 178.5f);
    EXPECT_FALSE(Named("jieyao_1").GetGraphic()->takesTouches);
    StartAgain();
    Begin("059");
    Visit("cabinet", "cabinetView");
    Seconds(1);
    EXPECT_FALSE(Shown("board"));
    EXPECT_TRUE(Named("jieyao_1").GetGraphic()->takesTouches);
}

class TubesTest : public Chapter08CasesTest {
protected:
    void SetUp() override {
        Start();
        Begin("059");
        // The two bottles get their state by hand, before the view opens, in place of the play
        // that leads to it.
        Named("shiguan4").stateValue = Named("shiguan5").stateValue = 1;
        Visit("bench", "benchView");
    }
    // "41" is bottle 4 into tube 1.
    void Pour(std::initializer_list<const char*> pours, float wait = 1.1f) {
        for (const char* pour : pours) {
            // "41" drags shiguan4 onto shiguan_1: the underscore tells tube from bottle. With a
            // wait of 0 the next drag starts while this pour is still under way.
            Drag(At(std::string("shiguan") + pour[0]).Position(), At(std::string("shiguan_") + pour[1]).Position());
            Seconds(wait);
        }
    }
    long Drops(const char* name) { return std::ranges::count_if(At(name).Children(), &Node::IsActiveInTree); }
    int Solved() { return Named("gamesuccess_end").stateValue; }
};

TEST_F(TubesTest, OfTwoPoursForTheLastSlotTheSecondStaysInItsBottle) {
    Pour({"11", "11", "11", "21"});  // the red bottle has only two
    EXPECT_EQ(Drops("shiguan_1"), 3);
    // Two drops from bottle 1 and one from bottle 2 leave a single slot. Both bottles are away at
    // once; bottle 3 fills the slot, and bottle 4 must return with its three drops.
    Pour({"31", "41"}, 0);
    EXPECT_FALSE(Shown("shiguan3") || Shown("shiguan4"));
    Seconds(1.1f);
    EXPECT_EQ(Drops("shiguan_1"), 4);
    EXPECT_EQ(Drops("shiguan3"), 1);
    EXPECT_EQ(Drops("shiguan4"), 3);
}

TEST_F(TubesTest, GreensThatWereRinsedAwayDoNotCount) {
    Pour({"52", "52", "41", "41", "42", "51", "52"});  // the right tube: blue and three greens
    EXPECT_EQ(Solved(), 0);
    Touch("tap");
    EXPECT_EQ(Drops("shiguan_2"), 0);
    Pour({"42"});
    EXPECT_EQ(Solved(), 0);
    // With the blue poured just before, tube 2 receives 4, 4, 5, 5, which is two blues and two
    // greens, and that solves it.
    Pour({"41", "42", "51", "52", "51", "52"});
    EXPECT_EQ(Solved(), 2);
    EXPECT_FALSE(Named("shiguan_1").CheckAction_PckItem("p_powder"));
    EXPECT_TRUE(Named("shiguan_2").CheckAction_PckItem("p_powder"));
    EXPECT_TRUE(Shown("jieyao_no"));
    EXPECT_FALSE(Shown("shiguan_2"));
}

// ---- 067 ----

class CrabGameTest : public Chapter08CasesTest {
protected:
    void SetUp() override {
        Start();
        Begin("067", 1);
        Visit("crab", "crabView");
    }
    // The board row by row: x is the player, o the crab.
    std::string Board() {
        std::string board;
        // Child 0 of a cell is the player's mark and child 1 the crab's. Their own active flags
        // are read, so the board can be read while its view is closed.
        for (Node* cell : At("Game1Map").Children())
            board += cell->Child(size_t{0})->IsActive() ? 'x' : cell->Child(size_t{1})->IsActive() ? 'o' : '.';
        return board;
    }
    void Mark(size_t cell) { Tap(At("Game1Map").Child(cell)->Position()); }
    // The crab's chance is seeded so that he answers there.
    void Round(size_t mine, int his) {
        Mark(mine);
        // Seeds are tried until the first two draws give his row and column: cell 5 needs 1, then
        // 2. The session's generator gets that seed after the player's mark and before the crab
        // draws. The loop has no other end, so his must be a cell from 0 to 8.
        for (uint64_t seed = 0;; ++seed) {
            Random trial;
            trial.Seed(seed);
            if (trial.Range(0, 3) != his / 3 || trial.Range(0, 3) != his % 3) continue;
            Session::Get<Random>().Seed(seed);
            return Seconds(0.6f);
        }
    }
};

TEST_F(CrabGameTest, AFullBoardBeginsAnewAtOnceAndTheCrabsLineAfterItsBlink) {
    Round(0, 1), Round(2, 4), Round(3, 5), Round(7, 6);
    EXPECT_EQ(Board(), "xoxxooox.");
    // This fills the ninth cell without a line for either side.
    Mark(8);
    Seconds(1);
    EXPECT_EQ(Board(), ".........");

    Round(0, 2), Round(1, 4), Round(8, 6);
    // The crab has 2, 4 and 6, a diagonal. A mark made while it blinks must not count, so cell 3
    // stays empty.
    Mark(3);
    Seconds(2.5f);
    EXPECT_EQ(Board(), "xxo.o.o.x");
    Seconds(0.6f);
    EXPECT_EQ(Board(), ".........");
    EXPECT_FALSE(Shown("JingGaiOpen"));
}

TEST_F(CrabGameTest, TheCrabMakesHisMoveEvenIfThePlayerWalksOffBeforeIt) {
    Mark(4);
    // It is the crab's turn, so this second mark must be ignored.
    Mark(0);
    Scene()->HideAllFocus();
    Seconds(1);
    EXPECT_EQ(Board(), "....x....");
    Visit("crab", "crabView");
    Seconds(0.2f);
    EXPECT_EQ(std::ranges::count(Board(), 'o'), 1);
    Skip("crab");
    EXPECT_TRUE(Shown("JingGaiOpen") && Named("Scene2ToScene3Trigger").GetGraphic()->takesTouches);
}

class MazeTest : public Chapter08CasesTest {
protected:
    void SetUp() override {
        Start();
        Begin("067", 2);
        Visit("fuses", "fusesView");
    }
    // As ten times its row plus its column; -1 outside.
    int Cell(const char* token) {
        for (int i = 0; i < 36; ++i)
            if ((At("Game2Map").Child(static_cast<size_t>(i))->Position() - At(token).Position()).Length() < 1) return i / 6 * 10 + i % 6;
        return -1;
    }
};

TEST_F(MazeTest, TheEelEntersAfterTheThirdKeyAndRepeatsEvenABump) {
    Say({"DOWN", "UP"});
    Seconds(2);
    EXPECT_EQ(Cell("playerObj"), 55);
    EXPECT_EQ(Cell("emObj"), -1);
    Say({"LEFT", "UP", "UP"});
    Seconds(0.5f);
    // The eel takes one step a second. Two of the five keys left the player at 55, so it is
    // expected there twice.
    for (int cell : {55, 55, 54, 44, 34}) {
        EXPECT_EQ(Cell("emObj"), cell);
        Seconds(1);
    }
    Say({"UP"});
    EXPECT_EQ(Cell("playerObj"), 34);
    Seconds(2);
    EXPECT_EQ(Cell("playerObj"), -1);
    EXPECT_EQ(Cell("emObj"), -1);
}

TEST_F(MazeTest, RunningIntoTheEelAtAnyFrameEndsInAReset) {
    // The eel moves from 55 to 54 after about 60 frames, just as the player goes from 54 to 55.
    // The range covers the frames around that step, where the two could pass through each other.
    for (int frames = 58; frames < 66; ++frames) {
        SCOPED_TRACE(frames);
        Say({"UP", "LEFT", "UP", "DOWN"});
        Frames(frames);
        Say({"RIGHT"});
        WaitFor([&] { return Cell("playerObj") == -1; }, 9);
    }
}

TEST_F(MazeTest, AResetLeavesNoSecondEelBehind) {
    Say({"UP", "LEFT", "UP", "Game2Init", "UP", "LEFT", "UP", "UP", "UP"});
    // A step left over from the first run could have taken the eel beyond 54 by now.
    Seconds(1.5f);
    EXPECT_EQ(Cell("emObj"), 54);
    Skip("maze");
    Say({"Game2Init", "LEFT"});
    EXPECT_EQ(Place("playerObj"), (Vec2{-240, 190}));
    EXPECT_TRUE(Script().adapter->PckItemCollect("p_stone"));
}

TEST_F(MazeTest, TheRedLightFlickersUntilThereIsPower) {
    auto changes = [&] {
        bool before = Shown("T11RedPower");
        // The span is barely over a second so that one change falls into it; two changes would
        // look like none.
        Seconds(1.02f);
        return before != Shown("T11RedPower");
    };
    EXPECT_TRUE(changes());
    At("T4HasPower").SetActive(true);
    Seconds(1.1f);
    EXPECT_FALSE(changes());
}

TEST_F(Chapter08CasesTest, TheDialGivesWayOnlyAtTheScratch) {
    Begin("067");
    auto drag = [&](float by) { Script().Drag({.delta = {by, 0}, .pressed = &At("RoObj")}); };
    drag(218), drag(24);  // to 251 degrees, and over it to 239
    EXPECT_TRUE(At("RoObj").IsActive());
    EXPECT_FALSE(Named("Gai").GetGraphic()->takesTouches);
    // By the angles above, 24 units turn the dial 12 degrees. Four units back therefore bring it
    // from 239 to 241, where it gives way.
    drag(-4);
    EXPECT_FALSE(At("RoObj").IsActive());
    EXPECT_TRUE(Named("Gai").GetGraphic()->takesTouches);
}

TEST_F(Chapter08CasesTest, TheFerryIsSolvedOnlyWithDogParcelAndOpenDoors) {
    Begin("067");
    const std::vector<std::string> goals{"TDog", "TargetItem", "Scene3TOpen"};
    // Each call writes all three states anew, 0 for the missing goal and 1 for the others. The
    // full set is tried last, because nothing here takes a completion back.
    auto solvedWithout = [&](const std::string& missing) {
        for (const std::string& goal : goals) Named(goal).stateValue = goal != missing;
        Say({"OnLevelCompleted"});
        return Scene()->ListData().completed;
    };
    for (const std::string& goal : goals) EXPECT_FALSE(solvedWithout(goal)) << goal;
    EXPECT_TRUE(solvedWithout(""));
}

}  // namespace
}  // namespace cases
