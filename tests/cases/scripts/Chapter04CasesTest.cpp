/*
 * Plays the puzzles of chapter four and checks their timing, the order of moves they accept and
 * what survives a restart. Touch and Visit tap the screen, while Click calls a trigger's action
 * directly and so works without the view being open. Much of the outcome is read from trigger
 * states, from which nodes are active and from where they stand. Tests that use StartAgain must
 * open the case again before they look at it.
 */
#include <set>

#include "../engine/panel/CaseTest.h"
#include "engine/draw/Image.h"
#include "engine/draw/Mask.h"

namespace cases {
namespace {

class Chapter04CasesTest : public CaseTest {
protected:
    Node& At(const std::string& name) { return *Scene()->node->FindBelow(name); }
    JqTrigger& Trigger(const std::string& name) { return *At(name).Get<JqTrigger>(); }
    bool Shown(const std::string& name) { return At(name).IsActive(); }
    void Click(const std::string& name) { Trigger(name).CheckAction_Click(); }
    void Touch(const std::string& name) { Tap(At(name).WorldRect().Center()); }
    void Begin(const std::string& key) { Open(key), Seconds(1); }
    void Visit(const std::string& thing, const std::string& view) {
        Touch(thing);
        WaitFor([&] { return Shown(view); });
        Seconds(0.5f);
    }
    void Skip(const std::string& hint) { Scene()->HintSkip(hint); }
    // Compares by distance, so a place may be off by less than one unit.
    void ExpectAt(const std::string& name, Vec2 place) { EXPECT_LT((At(name).AnchoredPosition() - place).Length(), 1) << name; }

    // The number of the hole in which the mole can be hit; 0 when there is none.
    int MolesHole() {
        for (int i = 1; i <= 9; ++i)
            if (Trigger("hole" + std::to_string(i)).stateValue == 1) return i;
        return 0;
    }
    void BeginBopping() {
        Begin("037");
        Visit("molehill", "holesView");
        Trigger("unarmed").CheckAction_PckItem("p_mallet");
    }
    // The pause after each click gives the spider time to finish its walk; a thread clicked sooner
    // is ignored.
    void Walk(const std::vector<int>& threads) {
        for (int thread : threads) Click("thread" + std::to_string(thread)), Seconds(0.85f);
    }
    bool CanBeTaken(const std::string& name) { return At(name).Get<Image>()->takesTouches; }
};

TEST_F(Chapter04CasesTest, TheMoleIsQuickerAfterEachHitAndAMissInBetweenDoesNotStopHim) {
    BeginBopping();
    for (int hits = 0; hits < 5; ++hits) {
        int frames = 0;
        while (!MolesHole() && frames < 300) Frame(), ++frames;
        // The wait shrinks by 24 frames with each hit: 120, 96, 72, 48 and 24, with four frames of
        // tolerance. It is counted from the end of the 59 frames that follow the previous hit.
        EXPECT_NEAR(frames, 120 - 24 * hits, 4) << hits;
        Touch("hole" + std::to_string(MolesHole()));
        // The mole does not use the ninth hole, so this tap is a sure miss. It must neither count
        // as a hit nor hold up his next appearance.
        Touch("hole9");
        Frames(59);
        EXPECT_EQ(Trigger("bops").stateValue, hits + 1);
    }
    EXPECT_FALSE(Shown("mole"));
    ExpectAt("hammer", {300, 100});
    Seconds(1);
    EXPECT_EQ(MolesHole(), 0);
}

TEST_F(Chapter04CasesTest, TheMoleShunsTheNinthHoleCannotBeHitWhileSinkingAndCanBeSkipped) {
    BeginBopping();
    // One hit short of the five that end the game, so a tap wrongly counted below would show as a
    // 5.
    Trigger("bops").stateValue = 4;
    std::set<int> used;
    for (int i = 0; i < 30; ++i) {
        WaitFor([&] { return MolesHole() != 0; });
        std::string hole = "hole" + std::to_string(MolesHole());
        used.insert(MolesHole());
        // The hole is remembered first and touched only when its state has left 1, while the mole
        // is on his way down.
        WaitFor([&] { return MolesHole() == 0; });
        Touch(hole);
    }
    EXPECT_GT(used.size(), 4u);
    EXPECT_FALSE(used.contains(9));
    EXPECT_EQ(Trigger("bops").stateValue, 4);
    Skip("bop");
    Seconds(2);
    EXPECT_TRUE(Shown("truce"));
    EXPECT_EQ(MolesHole(), 0);
}

TEST_F(Chapter04CasesTest, ABeamTakesSixtyFramesAndIsNotLeftHalfWayByTheNext) {
    Begin("010");
    Visit("battery", "boxView");
    // The hidden share of a beam: 1 is fully covered, 0 fully shown. After 15 of 60 frames 0.75 is
    // still covered.
    auto hidden = [&](const char* beam) { return At(beam).Get<Mask>()->insets.w / At(beam).Height(); };
    Trigger("charged").ShowItem();
    Frames(15);
    EXPECT_NEAR(hidden("beamRight"), 0.75f, 0.001f);
    // Starting another beam finishes the one under way at once, so the right beam jumps from 0.75
    // to 0.
    Click("switchLeft");
    EXPECT_EQ(hidden("beamRight"), 0);
    EXPECT_EQ(hidden("beamLeft"), 1);
    Click("switchMiddle");
    Click("switchRight");
    // Here the right beam is going out: it was fully shown, and 45 of 60 frames cover 0.75 of it
    // again.
    Frames(45);
    EXPECT_NEAR(hidden("beamRight"), 0.75f, 0.001f);

    Skip("stand");
    EXPECT_FALSE(Shown("met"));
    WaitFor([&] { return Shown("met"); });
    EXPECT_LT((Detective().Position() - At("stone").Position()).Length(), 20);
}

TEST_F(Chapter04CasesTest, AGnomeGoesOnlyForwardAndOverOneAtMost) {
    Begin("031");
    Visit("bridge", "bridgeView");
    // Taps are plank numbers from 0 to 6. For "24" the row goes from rrrwbbb to rrwrbbb, and then
    // the b on plank 4 passes over one r to give rrbrwbb. "0" changes nothing because two stand in
    // the way, and the second 3 in "23" nothing because the move would lead back.
    const std::pair<std::string, std::string> games[] = {{"", "rrrwbbb"},   {"0", "rrrwbbb"},   {"3", "rrrwbbb"},
                                                         {"1", "rwrrbbb"},  {"5", "rrrbbwb"},   {"23", "rrwrbbb"},
                                                         {"24", "rrbrwbb"}, {"456", "rrrbbbw"}, {"2100", "wrrrbbb"}};
    for (auto& [taps, expected] : games) {
        // The frog sets the row back to its start, so the games do not build on one another.
        Click("frog");
        for (char plank : taps) Click(std::string("plank") + plank);
        std::string row;
        for (int i = 0; i < 7; ++i)
            for (Node* child : At("plank" + std::to_string(i)).Children())
                if (child->IsActive()) row += child->Name();
        EXPECT_EQ(row, expected) << taps;
    }
}

TEST_F(Chapter04CasesTest, TheLockBeginsAgainAtTheFirstWrongHandleAndRemembersItsPresses) {
    Begin("036");
    Visit("glassDoor", "lockView");
    // The two states together count the correct presses so far. The order is LLLRR, and a wrong
    // press sets the sum back to 0, as the R in "LLR" does.
    auto press = [&](std::string_view sides) {
        for (char side : sides) Click(side == 'L' ? "leftHandle" : "rightHandle");
        return Trigger("leftHandle").stateValue + Trigger("rightHandle").stateValue;
    };
    for (const char* wrong : {"R", "LR", "LLR", "LLLL", "LLLRL"}) EXPECT_EQ(press(wrong), 0) << wrong;
    EXPECT_EQ(press("LL"), 2);
    StartAgain();
    Begin("036");
    // The two presses made before the restart still count, so L and R are the third and fourth,
    // and one more R opens the lock.
    EXPECT_EQ(press("LR"), 4);
    EXPECT_FALSE(Shown("ending"));
    press("R");
    EXPECT_TRUE(Shown("ending"));
}

TEST_F(Chapter04CasesTest, TheChimneysPuffTheCodeAndAWholeRoundDropsTheDiamond) {
    Begin("036");
    Visit("stove", "stoveView");
    Trigger("stoveNear").CheckAction_PckItem("p_matches");
    std::string seen;
    // The first wait is a tenth shorter, so the samples fall a tenth before each multiple of 0.6
    // seconds and stay clear of the changes. Three puffs on the left and two on the right spell
    // the order of the lock's handles.
    for (int i = 0; i < 12; ++i) Seconds(i ? 0.6f : 0.5f), seen += Shown("leftPuff") ? 'L' : Shown("rightPuff") ? 'R' : '.';
    EXPECT_EQ(seen, ".L.L.L.R.R..");
    Seconds(0.6f);
    EXPECT_FALSE(Shown("diamond"));
    Seconds(1.2f);
    // The diamond is there by the time the left chimney puffs again, at the start of the second
    // round.
    EXPECT_TRUE(Shown("diamond") && Shown("leftPuff"));
    Visit("glassDoor", "lockView");
    bool puffing = Shown("leftPuff");
    Seconds(0.6f);
    EXPECT_EQ(Shown("leftPuff"), puffing) << "nobody watches";
}

TEST_F(Chapter04CasesTest, APotDroppedOnNothingGoesBackAndSkippedPotsStayRight) {
    Begin("036");
    Visit("shelf", "potsView");
    Drag(At("cactus").Position(), At("brick").Position());
    ExpectAt("cactus", {197, -110});
    Skip("pots");
    EXPECT_TRUE(Shown("arrow"));
    // The first run looks right after the skip, the second after a restart.
    for (int run = 0; run < 2; ++run) {
        ExpectAt("cactus", {-197, -110});
        ExpectAt("tulipShadow", {197, 130});
        EXPECT_FALSE(CanBeTaken("fern"));
        StartAgain();
        Begin("036");
    }
}

TEST_F(Chapter04CasesTest, TheFirstSpiderTakesOneThreadAtATimeAndOnlyInOrder) {
    Begin("060");
    Click("thread1");
    // Clicked with no pause after thread1, so the spider is still on its way and this click must
    // be lost.
    Walk({2});
    EXPECT_TRUE(Shown("thread2")) << "it was still walking";
    // 9 is out of order after 2 and 3. The spider gets as far as (-29, -13), then returns to its
    // start, and the twelve threads are whole again.
    Walk({2, 3, 9});
    ExpectAt("spider", {-29, -13});
    Seconds(0.6f);
    ExpectAt("spider", {-219, -204});
    for (int i = 1; i <= 12; ++i) EXPECT_TRUE(Shown("thread" + std::to_string(i))) << i;
    Walk({1, 2, 3, 4, 5});
    EXPECT_FALSE(CanBeTaken("firefly1"));
    Walk({6});
    EXPECT_TRUE(CanBeTaken("firefly1"));
}

TEST_F(Chapter04CasesTest, TheSecondSpiderDropsAtEveryDeadEnd) {
    Begin("060");
    // Each path is paired with the place where the spider gets stuck. Paths share threads such as
    // 14 and 15, so a drop must also restore the web for the next one.
    const std::pair<std::vector<int>, Vec2> deadEnds[] = {
        {{13, 15}, {225, 0}}, {{16, 14}, {28, 168}}, {{18, 15, 14}, {28, 168}}, {{14, 17}, {28, 168}}, {{13, 14, 19}, {225, 0}}};
    for (auto& [threads, end] : deadEnds) {
        Walk(threads);
        ExpectAt("secondSpider", end);
        Seconds(0.9f);
        ExpectAt("secondSpider", {-200, -125});
    }
    EXPECT_FALSE(CanBeTaken("cone"));
    Walk({14, 13, 15});
    Seconds(0.3f);
    EXPECT_TRUE(CanBeTaken("cone") && CanBeTaken("firefly2") && CanBeTaken("firefly3"));
    EXPECT_EQ(At("tangledThreads").Children().back(), &At("cone"));
    EXPECT_FALSE(Shown("thread15"));
}

TEST_F(Chapter04CasesTest, AfterARestartAFadedWebStaysAwayAndATornOneIsWhole) {
    Begin("060");
    // 1 and 2 leave the first web half done, while 13, 14 and 15 solve the second. The restart
    // must mend the one and keep the other solved.
    Walk({1, 2, 13, 14, 15});  // the second web is still fading
    StartAgain();
    Begin("060");
    for (const char* view : {"woodView", "roundWeb", "tangledWeb"}) At(view).SetActive(true);
    Seconds(0.5f);
    EXPECT_TRUE(Shown("thread1") && Shown("thread2"));
    EXPECT_FALSE(Shown("thread16")) << "unseen, it would still take taps";
    EXPECT_TRUE(CanBeTaken("cone"));
}

TEST_F(Chapter04CasesTest, TheFogStaysInItsPlaceHoweverFastOneWalks) {
    Begin("060");
    Visit("gate", "woodView");
    // Five frames are too few for a walk to end, so the clicks overlap. They add up to one step
    // up, where no fog is due; the next three bring it to two, where it is.
    for (const char* arrow : {"up", "up", "down"}) Click(arrow), Frames(5);
    Seconds(0.6f);
    EXPECT_FALSE(Shown("fog"));
    Click("down"), Click("up"), Click("up");
    Seconds(2.6f);
    EXPECT_TRUE(Shown("fog"));
    EXPECT_NEAR(At("fog").Get<Image>()->color.a, 0.8f, 0.01f);
    ExpectAt("near", {0, -380});
}

}  // namespace
}  // namespace cases
