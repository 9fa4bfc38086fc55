/*
 * Plays small scenes written in XML and checks what their triggers set off. A test opens a scene
 * through the fixture, sends touches or lets frames pass, and then compares the adapter's record,
 * a trigger's state or the place of a node. Because reading the record empties it, the order of
 * the expectations matters: an expected empty string proves that nothing came since the last
 * reading. Times are in seconds of the test clock, at 60 frames each, and are chosen a little
 * before and a little after a limit.
 */
#include "TriggerTest.h"

#include "cases/engine/additions/Additions.h"
#include "cases/engine/conditions/Conditions.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/GameUtility.h"
#include "cases/engine/triggers/ReadingTime.h"
#include "engine/draw/Image.h"
#include "helpers/LoggedErrors.h"

namespace cases {
namespace {

std::string One(const std::string& trigger, const std::string& inside) {
    return "<Node stretch=\"0\"><Image name=\"it\" size=\"200 200\"><JqTrigger id=\"1\" " + trigger + ">" + inside +
           "</JqTrigger></Image></Node>";
}

// What was written for another kind would do nothing, and nobody would know.
TEST_F(TriggerTest, AResultTakesOnlyItsOwnFields) {
    auto mistake = [&](const std::string& result) -> std::string {
        try {
            Open(One("", "<Click>\n" + result + "</Click>"));
        } catch (const TemplateError& error) {
            return error.what();
        }
        return "none";
    };
    EXPECT_EQ(mistake("<TipMark tipMarkKey=\"a\"/>"), "none");
    EXPECT_EQ(mistake("<TipMark tipStep=\"1\"/>"), "scene.xml:2: TipMark has no field named tipStep");
    // The general element with a resultType must build the same result as the element named after
    // it, and must be as strict about an unknown type.
    EXPECT_EQ(mistake("<results resultType=\"TipMark\" tipMarkKey=\"a\"/>"), "none");
    EXPECT_EQ(mistake("<results resultType=\"Tip\"/>"), "scene.xml:2: there is no resultType Tip");
}

TEST_F(TriggerTest, LivesThroughItsClauses) {
    const char* inside =
        "<clauses><Click><ChangeState operationType=\"Add\" stateValue=\"1\"/></Click></clauses>"
        "<clauses><Click><ChangeState operationType=\"Add\" stateValue=\"10\"/><ChangeLogicID/></Click></clauses>";
    Open(One("", inside));
    for (int i = 0; i < 4; ++i) Tap("it");
    // The first tap adds 1, the second adds 10, and the other two find no clause: 11. The second
    // clause moves the number on twice, once by its ChangeLogicID and once by being done, so it
    // goes from 1 to 3 and not to 2.
    EXPECT_EQ(At("it").stateValue, 11);
    EXPECT_EQ(At("it").curentLogicID, 3);  // behind its last clause it answers nothing

    Open(One("loopLogic=\"true\"", inside));
    for (int i = 0; i < 4; ++i) Tap("it");  // the second clause goes on twice, over the first
    // With a loop, two steps on from the second of two clauses lead back to the second. So the
    // first tap adds 1 and the three others add 10 each, 31 in all.
    EXPECT_EQ(At("it").stateValue, 1 + 10 + 10 + 10);
}

TEST_F(TriggerTest, ClicksCountOnlyInQuickSuccession) {
    Open(One("loopLogic=\"true\"", "<Click clickCount=\"3\"><PlayCapture/></Click>"));
    for (int i = 0; i < 2; ++i) Tap("it");
    // The pause breaks the row, so the two taps before it are lost. The fourth tap is then the
    // second of a new row, and the fifth one completes the three.
    Wait(0.3f);
    for (int i = 0; i < 2; ++i) Tap("it");
    EXPECT_EQ(adapter->Said(), "");
    Tap("it");
    EXPECT_EQ(adapter->Said(), "PlayCapture");
}

TEST_F(TriggerTest, AWaitBeginsWithItsClause) {
    Open(One("", R"(
        <clauses><Click/><WaitTime waitTime="30"/></clauses>
        <clauses><WaitTime waitTime="1"><PlayCapture/></WaitTime></clauses>)"));
    // These five seconds pass while the first clause is live. If the second clause's wait of one
    // second counted from the opening of the scene, it would be over at the tap; it must count
    // from the tap, so nothing comes after 0.9 s and the capture comes by 1.1 s.
    Wait(5);
    Tap("it");
    Wait(0.9f);
    EXPECT_EQ(adapter->Said(), "");
    Wait(0.2f);
    EXPECT_EQ(adapter->Said(), "PlayCapture");
}

TEST_F(TriggerTest, WhatFollowsATalkWaitsForTheReaderAlsoInALoop) {
    Open(One("loopLogic=\"true\"", R"(
        <clauses><WaitTime waitTime="0.1"><PlayCapture/></WaitTime></clauses>
        <clauses><Dialog_EffectCall dialogAssetKey="talk"/></clauses>)"));
    // One round of the loop. The capture of the first clause has come by the time the talk is
    // heard, and the talk's end leads back to that clause. Its wait of 0.1 s would then be over at
    // once, yet nothing may come for 1.5 s, because the reader is given time first.
    auto hear = [&] {
        ReadingTime::I().Says(At("it"));
        Wait(0.3f);
        Press({-450, -800});  // to see all letters
        Release();
        Wait(0.2f);
        EXPECT_EQ(adapter->Said(), "PlayCapture");
        ReadingTime::I().HasSaid(0);
        At("it").CheckAction_OnDialogEffectEnd("talk");
        Wait(1.5f);
        EXPECT_EQ(adapter->Said(), "");
    };
    hear();
    // Together with the 1.5 s before, this is enough for the reading time to run out, so the
    // capture that the second round expects comes without a touch.
    Wait(0.6f);
    hear();
    // This press comes while the reading time still runs, and must end it within the same frame.
    Press({-450, -800});  // who reads fast goes on
    EXPECT_EQ(adapter->Said(), "PlayCapture");
}

TEST_F(TriggerTest, PulledItsWayAThingIsTappedAndSpringsBack) {
    Open(One("loopLogic=\"true\" pull=\"0 -140\"", "<Click><PlayCapture/></Click>"));
    Vec2 home = Place("it");
    Drag("it", {60, -90});
    // The pull goes straight down, so the 60 to the side are dropped, and the 90 downwards are
    // within the limit of 140.
    EXPECT_EQ(At("it").node->Position(), home + Vec2(0, -90));
    Release();
    EXPECT_EQ(adapter->Said(), "PlayCapture");
    Steps(2);
    // Two frames after the release the thing is still off its place. If the second pull took that
    // place for its home, the thing would come to rest too low.
    Drag("it", {0, -90});  // while it still springs back
    Release();
    Wait(1);
    EXPECT_EQ(Place("it"), home);
    EXPECT_EQ(adapter->Said(), "PlayCapture");

    Drag("it", {0, 90});
    // Against its way the thing gives less than 20 for a finger that moves 90, and letting go is
    // then no click.
    EXPECT_LT(Place("it").y, home.y + 20);
    Release();
    EXPECT_EQ(adapter->Said(), "");
}

TEST_F(TriggerTest, AFingerThatMovesFarSlidesAndDoesntClick) {
    Open(One("loopLogic=\"true\"", R"(
        <Click><TipMark tipMarkKey="click"/></Click>
        <Slide slideDir="Right"><TipMark tipMarkKey="right"/></Slide>
        <Slide slideDir="Up"><TipMark tipMarkKey="up"/></Slide>
        <Slide slideDir="None"><TipMark tipMarkKey="any"/></Slide>)"));
    // A slide begins between 99 and 101 of movement; below that the release is a click. The longer
    // axis decides the direction, so {150, 30} is "Right" and not "Up". A slideDir of "None"
    // answers each slide here, whatever its direction, along with the event that names the
    // direction.
    for (auto& [by, said] : std::vector<std::pair<Vec2, const char*>>{{{99, 0}, "TipMark click"},
                                                                      {{101, 0}, "TipMark right; TipMark any"},
                                                                      {{150, 30}, "TipMark right; TipMark any"},
                                                                      {{0, 120}, "TipMark up; TipMark any"}}) {
        Drag("it", by);
        Release();
        EXPECT_EQ(adapter->Said(), said) << by.x;
    }
}

TEST_F(TriggerTest, APictureIsTouchedWhereItsColliderIs) {
    Open(R"(<Node stretch="0"><Collider2DImage name="it" size="200 200">
        <CircleCollider radius="40"/><JqTrigger id="1" loopLogic="true"><Click><PlayCapture/></Click></JqTrigger></Collider2DImage></Node>)");
    // 60 from the middle is still on the picture, which reaches 100 to each side, but outside the
    // circle with its radius of 40.
    Press(Place("it") + Vec2{60, 0}), Release();
    EXPECT_EQ(adapter->Said(), "");
    Tap("it");
    EXPECT_EQ(adapter->Said(), "PlayCapture");
}

TEST_F(TriggerTest, AnItemIsTakenOnceAndNeverShownAgain) {
    Open(One("clueItem=\"true\" itemTag=\"letter\"",
             "<GoalItemFound><ChangeSprite hideItems=\"it\"/></GoalItemFound><Show><PlayCapture/></Show><Click><PlayCapture/></Click>"));
    Tap("it");
    // The find is all that is noted: the Click event written beside it stays silent for an item
    // that is taken.
    EXPECT_EQ(adapter->Said(), "ClickGoalItemHandle it");
    EXPECT_FALSE(At("it").node->IsActive());
    // Neither showing the item nor opening the scene anew may bring it back. Reopen() makes a new
    // adapter whose `items` is empty, so that it was taken must come from the saved data. The Show
    // event must not fire either, as the empty record at the end tells.
    At("it").ShowItem();
    EXPECT_FALSE(At("it").node->IsActive());
    Reopen();
    EXPECT_FALSE(At("it").node->IsActive());
    EXPECT_EQ(adapter->Said(), "");
}

TEST_F(TriggerTest, FailedConditionsLeadOnOnlyWhereTheClauseSaysSo) {
    // Starts in the middle of the clause's start tag, so that the same text serves twice: whole,
    // it carries failBreak, and cut from the first '>' on, it doesn't. The adapter has no hints,
    // so HintUnlock fails both times.
    const std::string inside = R"( failBreak="true"><Click><HintUnlock hintID="h"/><PlayCapture/></Click></clauses>)";
    Open(One("", "<clauses" + inside));
    Tap("it");
    // With failBreak the failed click uses up the clause and the number goes from 0 to 1. Without
    // it the number stays 0 and the same clause can be tried again. The results are played in
    // neither case.
    EXPECT_EQ(At("it").curentLogicID, 1);
    Open(One("", "<clauses" + inside.substr(inside.find('>'))));
    Tap("it");
    EXPECT_EQ(At("it").curentLogicID, 0);
    EXPECT_EQ(adapter->Said(), "");
}

// They are those of the clause that was live when the action came.
TEST_F(TriggerTest, SomeActionsReachEveryEventOfAClause) {
    Open(One("", R"(<clauses failBreak="true">
        <Shake><TipMark tipMarkKey="first"/></Shake><Shake><HintUnlock hintID="h"/><PlayCapture/></Shake><Shake><TipMark tipMarkKey="third"/></Shake>
        </clauses><clauses><Shake><PlayCapture/></Shake></clauses>)"));
    input.Shake(), Steps();
    // The second event fails for want of the hint, which doesn't keep the third from being heard.
    // No capture may come from the second clause, although the number passes it while the events
    // are worked through.
    EXPECT_EQ(adapter->Said(), "TipMark first; TipMark third");
    // Each of the three events moves the number on by one, the failed one because of failBreak.
    EXPECT_EQ(At("it").curentLogicID, 3);
}

TEST_F(TriggerTest, AGroupsResultsComeBeforeThoseOfItsEvent) {
    // The groups are tried in their order and the first that holds ends the search. The state is
    // 0, so the group asking for 1 fails and the second holds. The third has no condition and
    // would hold as well, but is not reached.
    Open(One("", R"(<Click>
        <StateCheck>
          <stateCheckTriggers><stateTriggers target="it" stateValue="1"/><TipMark tipMarkKey="fails"/></stateCheckTriggers>
          <stateCheckTriggers><stateTriggers target="it" stateValue="0"/><TipMark tipMarkKey="holds"/></stateCheckTriggers>
          <stateCheckTriggers><TipMark tipMarkKey="too late"/></stateCheckTriggers>
        </StateCheck>
        <TipMark tipMarkKey="own"/></Click>)"));
    Tap("it");
    EXPECT_EQ(adapter->Said(), "TipMark holds; TipMark own");
}

TEST_F(TriggerTest, TimersWaitForSomeActionsAndNotForOthers) {
    // A click fires while a duration still runs; being asked each frame waits for it.
    Open(One("", R"(<clauses><Click><DurationTime dTime="2"/><PlayCapture/></Click></clauses>
                    <clauses><None><DurationTime dTime="1"/><CloseMonolog/></None></clauses>)"));
    Tap("it");
    EXPECT_EQ(adapter->Said(), "PlayCapture");
    // The second clause has been live since the tap, so its one second is counted from there:
    // nothing after 0.9 s, the call after 1.1 s. The two seconds written at the click delay
    // neither clause.
    Wait(0.9f);
    EXPECT_EQ(adapter->Said(), "");
    Wait(0.2f);
    EXPECT_EQ(adapter->Said(), "CloseMonolog");
}

TEST_F(TriggerTest, AHoldOfTwoFingersStartsOverWhenOneSlipsOff) {
    Open(One("", R"(<MultiPress><DurationTime dTime="2" perspective="true"/><PlayCapture/></MultiPress>)"));
    Vec2 center = Place("it");
    Press(center, 0), Press(center + Vec2{50, 0}, 1);
    Wait(1.5f);
    // 300 from the middle is off the picture, which ends the hold; coming back begins a new one.
    // Added up, 1.5 and 1.8 seconds would be more than the 2 that are asked, so the silence after
    // them shows that the first part was dropped. The capture comes by 2.1 s after the return.
    MoveTo(center + Vec2{300, 0}, 1);
    MoveTo(center + Vec2{50, 0}, 1);
    Wait(1.8f);
    EXPECT_EQ(adapter->Said(), "");
    Wait(0.3f);
    EXPECT_EQ(adapter->Said(), "PlayCapture");
}

TEST_F(TriggerTest, TheLogTellsOnceAFingerWhyAHoldIsNotHeard) {
    Open(One("", R"(<MultiPress><DurationTime dTime="2"/><PlayCapture/></MultiPress>)"));
    // Puts one more finger down, holds it for half a second and returns what was logged meanwhile.
    // The listener captures nothing and gets the vector through its `void*`; it must be taken off
    // with the same pair before `lines` goes out of scope.
    auto logged = [&](Vec2 fromCenter, int finger) {
        std::vector<std::string> lines;
        Log::Listener hear = [](const Log::Entry& entry, void* to) { static_cast<decltype(lines)*>(to)->push_back(entry.message); };
        Log::Listen(hear, &lines);
        Press(Place("it") + fromCenter, finger), Wait(0.5f);
        Log::StopListening(hear, &lines);
        return lines;
    };
    // The messages say that the number of fingers is wrong, that the target was not touched, that
    // "it" is touched, and that all fingers touch. The trigger is asked in some thirty frames
    // during each hold, so these counts fail if a message is repeated every frame.
    EXPECT_EQ(logged({}, 0), std::vector<std::string>{"手指数目不对"});
    EXPECT_EQ(std::ranges::count(logged({300, 0}, 1), "没遇触摸到"), 1);
    Release(1);
    auto held = logged({50, 0}, 1);
    // Two, since each of the two fingers on the picture gets its own line.
    EXPECT_EQ(std::ranges::count(held, "触摸目标物体it"), 2);
    EXPECT_EQ(std::ranges::count(held, "都触摸到"), 1);
}

TEST_F(TriggerTest, OneClauseCanAnswerTwoAndThreeFingers) {
    Open(One("loopLogic=\"true\"", R"(
        <MultiPress multiPressFingers="2"><DurationTime dTime="1" perspective="true"/><PlayCapture/></MultiPress>
        <MultiPress multiPressFingers="3"><DurationTime dTime="1" perspective="true"/><CloseMonolog/></MultiPress>
        <MultiSlide sDir="Left" slideFingers="2"><ComicsFinish/></MultiSlide>
        <MultiSlide sDir="Right" slideFingers="3"><DramaFinish/></MultiSlide>)"));
    Vec2 center = Place("it");
    auto press = [&](int fingers) {
        // Every Press takes a frame, so three fingers are two for a moment on their way down. The
        // hold for two must not fire from that, which is why the record after three fingers has to
        // be "CloseMonolog" alone.
        for (int i = 0; i < fingers; ++i) Press(center + Vec2{i * 10.0f, 0}, i);
    };
    auto release = [&](int fingers) {
        // The record is read after the last finger is up, so whatever the lifting itself set off
        // would show too.
        for (int i = 0; i < fingers; ++i) Release(i);
        return adapter->Said();
    };
    press(2), Wait(1.5f);
    EXPECT_EQ(release(2), "PlayCapture");
    press(3), Wait(1.5f);
    EXPECT_EQ(release(3), "CloseMonolog");
    // Finger 0 alone moves, by 110, and this is enough for a slide of all the fingers that are
    // down. Their number chooses between the two slides.
    press(2), MoveTo(center - Vec2{110, 0});
    EXPECT_EQ(adapter->Said(), "ComicFinish");
    release(2);
    press(3), MoveTo(center + Vec2{110, 0});
    EXPECT_EQ(adapter->Said(), "DramaFinish");
}

TEST_F(TriggerTest, APinchCountsWhenItBeginsOnTheTriggerOrAroundIt) {
    Open(R"(<Node stretch="0"><Image name="closeUp" stretch="0"><JqTrigger id="2"/>
        <Image name="it" size="200 200"><JqTrigger id="1" loopLogic="true"><DoubleFingerZoom><PlayCapture/>
          <additionActions addActionType="DoubleFingerZoom" tsfItem="." axis="1 1" speed="5" maxScale="3"/></DoubleFingerZoom></JqTrigger></Image>
      </Image></Node>)");
    Vec2 center = Place("it");
    // Puts two fingers down and draws the second one 100 to the right in ten steps. The scale is
    // set back to 1 first, so that one pinch doesn't count for the next. The record is returned
    // only if the picture has grown to more than twice its size, so a case passes when both the
    // result and the addition have worked.
    auto pinch = [&](Vec2 first, Vec2 second, int liftedFirst = 0) {
        At("it").node->SetScale(1);
        Press(first, 0), Press(second, 1);
        for (int i = 1; i <= 10; ++i) MoveTo(second + Vec2{i * 10.0f, 0}, 1);
        Release(liftedFirst), Release(1 - liftedFirst);
        return At("it").node->Scale().x > 2 ? adapter->Said() : "nothing";
    };
    // The picture reaches 100 to each side, so all three offsets lie outside it.
    Vec2 above{0, 500}, left{-150, 0}, right{150, 0};
    EXPECT_EQ(pinch(center + above, center + above + right), "nothing");
    EXPECT_EQ(pinch(center, center + right), "PlayCapture");
    // Here it is the second finger that is on the picture, and it is also lifted first: neither
    // order may matter.
    EXPECT_EQ(pinch(center + left, center, 1), "PlayCapture");
    // No finger is on the picture, but it lies between them.
    EXPECT_EQ(pinch(center + left, center + right), "PlayCapture");

    // Added last, the lid lies over the picture and has a trigger of its own, so the pinch belongs
    // to the lid and must not reach what is below.
    Node* lid = scene->AddChild("lid");
    lid->Add<Image>(), lid->Add<JqTrigger>(), lid->SetSize({300, 300});
    EXPECT_EQ(pinch(center, center + right), "nothing");
}

// Its clause is live only while the finger is down.
TEST_F(TriggerTest, AKnobDoesntJumpToTheNextFinger) {
    Open(One("loopLogic=\"true\"", R"(<clauses><PressDown/></clauses><clauses><PressUp/>
        <Rotate><additionActions addActionType="ChangeRotate" tsfItem="." goValue="true" canBack="true" axis="0 0 1"/></Rotate></clauses>)"));
    Vec2 center = Place("it");
    for (int turns = 1; turns <= 2; ++turns) {
        // From the right of the middle to above it is a quarter turn. The second finger goes down
        // on the right again, where the first one began; the knob must add to the 90 degrees it
        // has, giving 180, and not turn back to where the finger is. The release leads the loop
        // back to the first clause, ready for the next press.
        Press(center + Vec2{50, 0}), MoveTo(center + Vec2{0, 50}), Release();
        EXPECT_NEAR(At("it").node->Angle(), 90 * turns, 0.01);
    }
}

TEST_F(TriggerTest, RubbingCountsEachChangeOfDirection) {
    Open(One("loopLogic=\"true\"",
             R"(<Erasure><erasure dir="UD" disLimit="50" offTime="0"/><ChangeState operationType="Add" stateValue="1"/></Erasure>)"));
    Press(Place("it"));
    // A stroke counts once it is longer than 50 in one direction. -40 is too short, -100 makes the
    // first, -160 goes on the same way and adds nothing, back up to -100 is 60 the other way and
    // makes the second, and down again the third.
    for (auto [y, strokes] : {std::pair{-40.0f, 0}, {-100, 1}, {-160, 1}, {-100, 2}, {-160, 3}}) {
        MoveTo(Place("it") + Vec2{0, y});
        EXPECT_EQ(At("it").stateValue, strokes) << y;
    }
}

TEST_F(TriggerTest, ADraggedItemFollowsTheFingerInsideItsLimit) {
    Open(R"(<Node stretch="0">
        <Image name="table" size="400 400"><JqTrigger id="2"/></Image>
        <Image name="it" size="100 100">
          <JqTrigger id="1" loopLogic="true">
            <clauses><PressDown><AddToDragList dragItem="it" dragLimitRect="table" dragItemEndReset="true"/></PressDown></clauses>
          </JqTrigger>
        </Image>
        <Image name="above" size="10 10" touchable="false"/></Node>)");
    Node& item = *At("it").node;
    Vec2 table = Place("table"), home = item.Position();
    Press(Place("it"));
    // While it is held the item lies in front of its siblings, so it goes from index 1 to 2, past
    // "above". After the release it must be at 1 again.
    EXPECT_EQ(item.SiblingIndex(), 2u);
    for (auto& [finger, place] : std::vector<std::pair<Vec2, Vec2>>{
             {{40, 30}, {40, 30}}, {{500, 0}, {150, 0}}, {{-500, 0}, {-200, 0}}, {{0, 500}, {0, 150}}, {{0, -500}, {0, -150}}}) {
        // The item's middle follows the finger until its edge meets the table's. On the right,
        // above and below, that is half the table less half the item: 200 - 50 = 150.
        MoveTo(table + finger);
        EXPECT_EQ(item.Position(), table + place);
    }
    // What is saved meanwhile is where it will return to.
    std::vector<DecodeClipData> saved = stage->triggers.GetCurrentClipDatas();
    // The last move has left the item at (0, -150), but the saved place is (0, 0).
    EXPECT_EQ(saved[1].pos, (std::vector<double>{0, 0}));
    Release();
    EXPECT_EQ(item.Position(), home);
    EXPECT_EQ(item.SiblingIndex(), 1u);
}

// As under a banner.
TEST_F(TriggerTest, LimitsAndMiddlesShrinkWithTheScene) {
    Open(R"(<Node stretch="0" scale="0.5">
        <Image name="table" size="400 400"><JqTrigger id="2"/></Image>
        <Image name="it" size="100 100" pivot="0 0">
          <JqTrigger id="1" loopLogic="true" stOffSet="0 -80"><PressDown><AddToDragList dragItem="it" dragLimitRect="table"/></PressDown></JqTrigger>
        </Image></Node>)");
    Vec2 table = Place("table");
    // The pivot is the lower left corner and the item is 50 wide on the screen, so its middle is
    // 25 up and to the right of its position.
    EXPECT_EQ(Place("it"), table + Vec2(25, 25));
    // The offset of -80 shrinks by half to -40 and is counted from the position, not from the
    // middle.
    EXPECT_EQ(At("it").GetSceneTriggerPosition(), table + Vec2(0, -40));
    Drag("it", {500, 500});
    // The table reaches 200 * 0.5 = 100 from its middle and the item takes 50 beyond its corner,
    // so the corner stops at 50.
    EXPECT_EQ(At("it").node->Position(), table + Vec2(50, 50));
}

TEST_F(TriggerTest, AThingFliesToATargetThatMoves) {
    Open(R"(<Node><Node name="thing"/><Node name="target" at="300 0"/></Node>)");
    Node *thing = scene->Child("thing"), *target = scene->Child("target");
    int arrivals = 0;
    ::Run(scene, GameUtility::MoveTo(thing, target, {2, 2}, 0.5f, {scene, [&] { ++arrivals; }}));
    Wait(0.25f);
    // Half the time is half the way, 150 of 300. One frame covers 10, so the tolerance of 11
    // allows for a frame more or less.
    EXPECT_NEAR(thing->AnchoredPosition().x, 150, 11);
    // The target moves in mid-flight. The thing must end where the target is now, and the callback
    // must come once, although frames go on after the arrival.
    target->SetAnchoredPosition({0, 300});
    Wait(0.3f);
    EXPECT_EQ(thing->Position(), target->Position());
    EXPECT_EQ(arrivals, 1);
}

TEST_F(TriggerTest, ADrawerFollowsItsGestureBetweenItsBounds) {
    additions::ChangePosition drawer;
    Open(One("", ""));
    drawer.tsfItem = &At("it");
    drawer.maxValue = {200, 0, 0};
    Node& node = *At("it").node;
    // Hands the addition a step directly, without a gesture, and returns where the node is
    // afterwards.
    auto pull = [&](float step) { return drawer.Check(step), node.AnchoredPosition().x; };
    EXPECT_EQ(pull(150), 150);
    // Without canBack a step backwards is ignored and the place kept. The next step would lead to
    // 300 and is cut to 200.
    EXPECT_EQ(pull(-50), 150);
    EXPECT_EQ(pull(150), 200);
    drawer.canBack = true;
    // Now the way back counts from the bound, 200 - 50 = 150, and not from the 300 that were asked
    // for. The lower end stops at 0.
    EXPECT_EQ(pull(-50), 150);
    EXPECT_EQ(pull(-500), 0);

    // Bounds of the node's own value hold however often it is started anew.
    drawer.goValue = true;
    // Three starts with 150 each would reach 450 if every start measured its bounds from the place
    // it finds.
    for (int i = 0; i < 3; ++i) drawer.Start(), pull(150);
    EXPECT_EQ(pull(1), 200);
}

TEST_F(TriggerTest, AThingTellsWhatBecomesOfAnItem) {
    Open(One("loopLogic=\"true\"", R"(
        <PckItem packItemTag="key" does="dip"><StateCheck target="." stateValue="2"/></PckItem>
        <PckItem packItemTag="saw" does="wipe"><ReturnPckItem/><ChangeState stateValue="2"/></PckItem>)"));
    // Flattens the answer so that a failed comparison covers all three parts at once.
    auto drop = [&](const char* item) {
        ItemAnswer answer = At("it").CheckAction_PckItem(item);
        return std::tuple(answer.isUsed, answer.isGivenBack, answer.does);
    };
    const std::vector<Motion> nothing, wipe{Motion::wipe}, dip{Motion::dip};
    EXPECT_EQ(drop("spoon"), std::tuple(false, false, nothing));
    // The key has an event, but its state check fails, so the answer is the same as for the spoon,
    // which has none; in particular it names no motion.
    EXPECT_EQ(drop("key"), std::tuple(false, false, nothing));
    // The saw is given back and therefore doesn't count as used. It also sets the state to 2,
    // which is what makes the same key work in the next line, so the order of these drops matters.
    EXPECT_EQ(drop("saw"), std::tuple(false, true, wipe));
    EXPECT_EQ(drop("key"), std::tuple(true, false, dip));
}

TEST_F(TriggerTest, AnItemTouchesTheFirstTriggerOfAGroup) {
    Open(
        R"(<Node><Image name="pot"><JqTrigger id="1"/></Image><Image name="pan" at="300 0"><JqTrigger id="2"/></Image><Node name="item"/></Node>)");
    // The item lies on the pot, and the pan is 300 away. The empty group can't hold, the second
    // fails because its first trigger is the pan, even though the pot is in it too, and the third
    // holds. Only the results of that one may be handed out.
    std::vector<ContactCheckTrigger> groups{{}, {{&At("pan"), &At("pot")}}, {{&At("pot")}}};
    GroupResults held;
    EXPECT_EQ(JqTrigger::CheckCondition_ContactCheckPackItem(*scene->Child("item"), groups, held), ConditionState::Success);
    EXPECT_EQ(held, GroupResults{&groups[2].results});
}

TEST_F(TriggerTest, DimmedThingsOfAnAreaBrightenAndStayAsTransparent) {
    Open(
        R"(<Node><Image name="bed" tag="Scene" color="#FF000080"><JqTrigger id="1"/></Image><Image name="key" tag="Ctrl"><JqTrigger id="2"/></Image></Node>)");
    for (const char* name : {"bed", "key"}) TriggerCtrl::ChangeColor(At(name), false);
    stage->triggers.ShowHideTrigger(0);
    // The bed, tagged "Scene", becomes white but keeps its transparency of 80. The key, tagged
    // "Ctrl", is not brightened and keeps the dimmed grey.
    EXPECT_EQ(WriteColor(At("bed").GetCurrentColor()), "#FFFFFF80");
    EXPECT_EQ(WriteColor(At("key").GetCurrentColor()), "#4D4D4DFF");
}

TEST_F(TriggerTest, HidingWhatHidesItselfEnds) {
    Open(R"(<Node>
        <Node name="a"><JqTrigger id="1"><Hide><ChangeSprite hideItems="b"/></Hide></JqTrigger></Node>
        <Node name="b"><JqTrigger id="2"><Hide><ChangeSprite hideItems="a; b"/></Hide></JqTrigger></Node></Node>)");
    // Hiding "a" hides "b", whose own event hides "a" and "b" again. The test ends only if a thing
    // that is already being hidden doesn't start its event anew.
    At("a").HideItem();
    EXPECT_FALSE(At("a").node->IsActive());
    EXPECT_FALSE(At("b").node->IsActive());
}

TEST_F(TriggerTest, ThingsThatShowEachOtherWithoutEndAreTold) {
    Open(R"(<Node>
        <Node name="a" active="false"><JqTrigger id="1" loopLogic="true"><Show><ChangeSprite hideItems="b"/><ChangeSprite showItems="b"/></Show></JqTrigger></Node>
        <Node name="b"><JqTrigger id="2" loopLogic="true"><Show><ChangeSprite hideItems="a"/><ChangeSprite showItems="a"/></Show></JqTrigger></Node></Node>)");
    LoggedErrors errors;
    // Each Show event first hides the other thing and then shows it, so every round is a real
    // change and the loops keep the events live. The chain has to be cut off, and one error must
    // tell of it, not one for each round.
    At("a").ShowItem();
    EXPECT_EQ(errors.lines.size(), 1u);
}

TEST_F(TriggerTest, OneCloseUpIsOpenAtATime) {
    Open(R"(<Node>
        <Node name="desk"><JqTrigger id="1" focus="true" focusKey="desk"/></Node>
        <Node name="safe" active="false"><JqTrigger id="2" focus="true" focusKey="safe"/></Node></Node>)");
    stage->triggers.ShowFocus("safe");
    EXPECT_FALSE(At("desk").node->IsActive());
    EXPECT_TRUE(At("safe").node->IsActive());
    stage->triggers.HideFocus("safe");  // who closes it fades it out first
    EXPECT_TRUE(At("safe").node->IsActive());
    stage->triggers.HideAllFocus();
    EXPECT_FALSE(At("safe").node->IsActive());
}

TEST_F(TriggerTest, ScriptsHearTheFormsThatTheyHave) {
    // Takes the forms it derives from and has none for strings, so the "string" call in the scene
    // must pass without a trace and without stopping the calls after it.
    struct Script : DecodeLevelBase,
                    IActionEvent<>,
                    IActionEvent<int>,
                    IActionEvent<bool>,
                    IActionEvent<EngineObject>,
                    IActionEvent<Value> {
        std::string heard;
        void InvokeAction(JqTrigger*) override { heard += "plain; "; }
        void InvokeAction(JqTrigger*, const std::vector<int>& numbers) override { heard += fmt::format("{}; ", fmt::join(numbers, " ")); }
        void InvokeAction(JqTrigger*, const std::vector<bool>& truths) override { heard += fmt::format("{}; ", fmt::join(truths, " ")); }
        void InvokeAction(JqTrigger*, const std::vector<EngineObject>& objects) override { heard += objects[0].Name() + "; "; }
        void InvokeAction(JqTrigger*, const std::vector<Value>& lists) override {
            // The numbers are the first list and the strings the second, although the scene names
            // the strings first: 7 is the first number and "b" the second string.
            heard += fmt::format("{} lists, {} {}; ", lists.size(), lists[0].As<std::vector<int>>()[0],
                                 lists[1].As<std::vector<std::string>>()[1]);
        }
    } script;
    Open(One("", R"(<Click>
        <InvokeAction/>
        <InvokeAction paramType="int_" actParamsInt="4;5"/>
        <InvokeAction paramType="bool_" actParamsBool="true;false"/>
        <InvokeAction paramType="string" actParamsString="nobody hears this"/>
        <InvokeAction paramType="Object" actParamsObject="it"/>
        <InvokeAction paramType="objectArray" actParamsString="a;b" actParamsInt="7"/></Click>)"),
         {}, &script);
    Tap("it");
    EXPECT_EQ(script.heard, "plain; 4 5; true false; it; 2 lists, 7 b; ");
}

TEST_F(TriggerTest, ASceneReturnsAsItWasLeft) {
    const char* SCENE = R"(<Node>
        <Image name="it" at="5 6" size="200 200">
          <Animator><clip name="sway" loop="true"><track property="angle" curve="0:-4 1.5:4 3:-4"/><track property="at.x" curve="0:0 1:30 3:0"/></clip></Animator>
          <JqTrigger id="1" loopLogic="true"><clauses/><clauses/></JqTrigger>
        </Image>
        <Node name="plain"><JqTrigger id="2"/></Node></Node>)";
    Open(SCENE);
    // This reference belongs to the scene that the first Reopen() destroys, so it must not be used
    // after that.
    JqTrigger& it = At("it");
    it.ChangeLogicID(1);
    it.ChangeStateValue(OperationType::Set, 7);
    it.ChangeRotate({0, 0, 30}, false);
    it.ChangeScale({2, 3, 1}, false);
    it.ChangeColor({1, 0, 0, 0.5f});
    it.ChangeRaycast(false);
    At("plain").HideItem();
    auto left = JsonUtils::ToJson(stage->triggers.GetCurrentClipDatas());
    EXPECT_NE(left.find(R"({"jqID":1,"logicID":1,"stateValue":7,"active":true,"imgRaycast":false,"color":"#FF000080","pos":[5.0,6.0],)"),
              std::string::npos)
        << left;
    // The plain node has no picture, so its colour is saved as null.
    EXPECT_NE(left.find(R"("active":false,"imgRaycast":false,"color":null)"), std::string::npos) << left;
    // What a clip adds is not the scene's own, however often it is saved in the middle of it.
    for (int i = 0; i < 20; ++i) {
        // The clip lasts 3 s, so steps of 0.37 s catch it at ever different points of its swing.
        // If its part of the angle or the place were saved, twenty rounds would add up and the
        // text would differ from `left`.
        Wait(0.37f);
        Reopen();
    }
    EXPECT_EQ(JsonUtils::ToJson(stage->triggers.GetCurrentClipDatas()), left);
}

}  // namespace
}  // namespace cases
