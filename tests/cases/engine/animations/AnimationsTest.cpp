/*
 * Runs the animation triggers on one small scene and checks where the node ends, whether the end
 * is told once, and what is left after a restart. A test starts an animation by its animID with
 * Play, lets time pass and compares the text that Look makes of the node; Reopen stands for the
 * restart. Play hands over `done` as the call trigger. Its Show clause says PlayCapture to the
 * adapter, so an active `done` or that word proves that the end was told.
 */
#include "../triggers/TriggerTest.h"
#include "engine/base/Random.h"
#include "engine/draw/Image.h"
#include "engine/motion/Animator.h"
#include "engine/skeleton/Skeleton.h"

namespace cases {
namespace {

// Every kind moves the same trigger; `done` is shown at the end.
constexpr const char* SCENE = R"(<Node stretch="0">
  <Image name="it" at="10 20" size="100 100" opacity="0">
    <JqTrigger id="1"/>
    <DoMove_Trigger animID="1" loops="1" EndPosition="110 20"/>
    <DoRotate_Trigger animID="2" loops="1" EndRotate="0 0 720"/>
    <DoScale_Trigger animID="3" loops="1" EndScale="2 2"/>
    <DOColor_Trigger animID="4" loops="1" EndColor="#FF0000"/>
    <DOFade_Trigger animID="5" loops="1"/>
    <DoPath_Trigger animID="6" loops="1" pathType="Linear" wayPoints="110 20; 110 120"/>
    <DoAnimation_Trigger animID="7" loops="2" animationName="swing"/>
    <DoFrameAnim_Trigger animID="8" loops="1" interval="0.25" spriteAtlas="a;b;c;d"/>
    <DoMove_Trigger animID="11" loops="2" EndPosition="110 20" autoKill="true" duration="0"/>
    <DOFade_Trigger animID="12" loops="1" duration="0.2" autoKill="true"/>
    <DoAnimation_Trigger animID="15" animationName="sleep"/>
    <DoFrameAnim_Trigger animID="16" autoKill="true" interval="0.25" spriteAtlas="a;b"/>
    <DoFrameAnim_Trigger animID="13" loops="1" interval="0.25" spriteAtlas="d;a"/>
    <Animator waits="true"><clip name="swing"><track property="size.x" curve="0:0 0.5:50"/></clip>
      <clip name="sleep" loop="true"><track property="size.x" curve="0:0 0.5:-50 1:0"/></clip></Animator>
  </Image>
  <Skeleton name="figure" data="figure">
    <JqTrigger id="2"/>
    <DoOsseo_Trigger animID="9" loops="3" animationName="wave"/>
    <DoOsseo_Trigger animID="10" loop="true" freeze="true" animationName="walk"/>
    <DoOsseo_Trigger animID="14" animationName="walk"/>
  </Skeleton>
  <Node name="done" active="false"><JqTrigger id="3"><clauses><Show><PlayCapture/></Show></clauses></JqTrigger></Node>
</Node>)";

class AnimationsTest : public TriggerTest {
protected:
    AnimationsTest() {
        // The figure's data is added before Open, because the scene's Skeleton asks for it by
        // name. Both of its animations last 0.5 s, so the three waves of animation 9 take 1.5 s.
        Session::Get<Skeletons>().Add("figure",
                                      R"({"width": 10, "height": 20, "mix": 0, "bones": [{"name": "arm"}], "slots": [], "animations": {
            "wave": {"duration": 0.5, "bones": ["arm.angle linear 0:0 1:90"]}, "walk": {"duration": 0.5, "bones": ["arm.angle linear 0:0 1:90"]}}})");
        Open(SCENE);
    }
    void Play(int id, const char* on = "it") { At(on).AnimaitonOperate(AnimationOperationType::Play, id, &At("done")); }
    // Unlike Play it hands over no call trigger, so `done` can be shown only through an earlier
    // Play.
    void Do(AnimationOperationType operation, int id, const char* on = "it") { At(on).AnimaitonOperate(operation, id, nullptr); }
    // Looked up at each call, so it is the present node also after Open or Reopen.
    Node& It() { return *At("it").node; }
    // Puts what the animations change into one line of text. Numbers are rounded, so tiny
    // differences between two runs don't count. The picture isn't in it, so tests of frame
    // animations ask for that separately.
    std::string Look() {
        Node& it = It();
        auto* image = it.Get<Image>();
        return fmt::format("at {:.0f} {:.0f}, {:.0f} degrees, {:.1f} x, {}, opacity {:.1f}, {:.0f} wide", it.AnchoredPosition().x,
                           it.AnchoredPosition().y, it.Angle(), it.Scale().x, WriteColor(image->color), it.Opacity(), it.Width());
    }
};

TEST_F(AnimationsTest, EachKindEndsWhereItShouldAndShowsItsCallTrigger) {
    // Animation 2 turns by 720 degrees, two full turns, and so ends at 0. Animation 7 adds 50 to a
    // width of 100. Animation 8 is missing here because Look doesn't show pictures.
    const std::pair<int, const char*> cases[] = {
        {1, "at 110 20, 0 degrees, 1.0 x, #FFFFFFFF, opacity 0.0, 100 wide"},
        {2, "at 10 20, 0 degrees, 1.0 x, #FFFFFFFF, opacity 0.0, 100 wide"},
        {3, "at 10 20, 0 degrees, 2.0 x, #FFFFFFFF, opacity 0.0, 100 wide"},
        {4, "at 10 20, 0 degrees, 1.0 x, #FF0000FF, opacity 0.0, 100 wide"},
        {5, "at 10 20, 0 degrees, 1.0 x, #FFFFFFFF, opacity 1.0, 100 wide"},
        {6, "at 110 120, 0 degrees, 1.0 x, #FFFFFFFF, opacity 0.0, 100 wide"},
        {7, "at 10 20, 0 degrees, 1.0 x, #FFFFFFFF, opacity 0.0, 150 wide"},
    };
    for (auto& [id, end] : cases) {
        SCOPED_TRACE(id);
        Open(SCENE);
        Play(id);
        // After 0.4 s the animation must be under way, neither told nor at its end. At 1.1 s it
        // must be over: two swings of 0.5 s, for instance, take 1 s.
        Wait(0.4f);
        EXPECT_FALSE(At("done").node->IsActive());
        EXPECT_NE(Look(), end);
        Wait(0.7f);
        EXPECT_EQ(Look(), end);
        EXPECT_EQ(adapter->Said(), "PlayCapture");
        // After a restart it stands there still, and nothing is told twice.
        Reopen();
        EXPECT_EQ(Look(), end);
        Wait(1.1f);
        EXPECT_EQ(Look(), end);
        EXPECT_EQ(adapter->Said(), "");
    }
}

TEST_F(AnimationsTest, ASceneSavedAtAnyMomentPlaysToTheSameEnd) {
    Random& random = Session::Get<Random>();
    for (int round = 0; round < 40; ++round) {
        // Range leaves out its upper bound, so this draws 1 to 7.
        int id = random.Range(1, 8);
        SCOPED_TRACE(id);
        Open(SCENE);
        Play(id);
        // The first restart comes at least one step after the start. The second may come at once,
        // midway or after the end, so saving what was itself just restored is tried too.
        Steps(random.Range(1, 80));
        Reopen();
        Steps(random.Range(0, 80));
        Reopen();
        Wait(1.2f);
        std::string end = Look();
        EXPECT_TRUE(At("done").node->IsActive());
        // The same animation without a break gives the end to compare with.
        Open(SCENE);
        Play(id);
        Wait(1.2f);
        EXPECT_EQ(end, Look());
    }
}

TEST_F(AnimationsTest, StoppingPutsBackPausingHoldsKillingLeaves) {
    Play(1);
    Wait(0.5f);
    Do(AnimationOperationType::Pause, 1);
    Wait(1);
    // The way from 10 to 110 takes 1 s, so half of it is 60. The second spent in the pause must
    // add nothing; the 3 allows for the length of a step.
    EXPECT_NEAR(It().AnchoredPosition().x, 60, 3);
    Do(AnimationOperationType::Resume, 1);
    Wait(0.2f);
    Do(AnimationOperationType::Kill, 1);
    Wait(1);
    // With the 0.2 s after Resume it has run for 0.7 s: 10 + 0.7 * 100 = 80. Kill leaves it
    // standing there.
    EXPECT_NEAR(It().AnchoredPosition().x, 80, 3);
    Play(1);
    Wait(0.3f);
    Do(AnimationOperationType::Stop, 1);
    Wait(1);
    // This run began at 80, so Stop goes back to 80 and not to the 10 of the scene. An animation
    // cut short doesn't show its call trigger either.
    EXPECT_NEAR(It().AnchoredPosition().x, 80, 3);
    EXPECT_FALSE(At("done").node->IsActive());
}

TEST_F(AnimationsTest, WhatHasEndedCanBePutBackAlsoAfterARestart) {
    std::string before = Look();
    for (int id = 1; id <= 6; ++id) {
        SCOPED_TRACE(id);
        Open(SCENE);
        Play(id), Wait(1.1f);
        Reopen();
        // The start is asked for after the reopening, so the state before the animation has to be
        // saved along with its end.
        Do(AnimationOperationType::Stop, id);
        EXPECT_EQ(Look(), before);
    }
}

TEST_F(AnimationsTest, StoppingOrResumingWhatNeverRanChangesNothing) {
    std::string before = Look();
    for (int id : {1, 2, 3, 4, 6, 7, 8}) {
        Do(AnimationOperationType::Stop, id);
        if (id != 2) Do(AnimationOperationType::Resume, id);
    }
    Wait(1);
    EXPECT_EQ(Look(), before);
    // Look leaves out the picture, so that animation 8 put none there has to be checked by itself.
    EXPECT_EQ(It().Get<Image>()->picture.ToText(), "");
}

// Such as a door that opened and closed again.
TEST_F(AnimationsTest, OfTwoThatChangeTheSameTheLastOneCountsAfterARestart) {
    // Animation 8 ends with picture d and 13 with a, so after the restart a must win. Animation 4
    // changes the colour after 5 has raised the opacity, and must not undo that.
    Play(8), Wait(1.1f);
    Play(13), Wait(0.6f);
    Play(5), Wait(1.1f);
    Play(4), Wait(1.1f);
    EXPECT_EQ(It().Opacity(), 1);
    Reopen();
    EXPECT_EQ(It().Get<Image>()->picture.ToText(), "a");
    EXPECT_EQ(It().Opacity(), 1);
    // In the other order.
    Play(8), Wait(1.1f);
    // Animation 12 takes the opacity from 1 back to 0. The looping sleep of 15 is still running
    // when 7 takes over and leaves the node 150 wide.
    Play(12), Wait(0.3f);
    Play(15), Wait(0.3f);
    Play(7), Wait(1.1f);
    std::string end = Look();
    EXPECT_EQ(end, "at 10 20, 0 degrees, 1.0 x, #FF0000FF, opacity 0.0, 150 wide");
    Reopen();
    // Time has to pass here: if the sleep loop went on after the restart, it would have changed
    // the width by now.
    Wait(0.3f);
    EXPECT_EQ(It().Get<Image>()->picture.ToText(), "d");
    EXPECT_EQ(Look(), end);
}

// With a duration of 0 each pass takes 0.1 s. After the first the node is near 110, and at 0.22 s
// both passes are over and it is back at 10.
TEST_F(AnimationsTest, ThereAndBackIsTwoPassesAndTheShortestTakesATenth) {
    Play(11);
    Wait(0.1f);
    EXPECT_GT(It().AnchoredPosition().x, 100);
    Wait(0.12f);
    EXPECT_EQ(It().AnchoredPosition().x, 10);
    EXPECT_TRUE(At("done").node->IsActive());
}

TEST_F(AnimationsTest, PicturesFollowOneAnother) {
    std::string shown;
    Play(8);
    for (int i = 0; i < 6; ++i) {
        Wait(0.25f);
        // One step beyond the quarter second, so the change of picture that falls on it has taken
        // place.
        Steps();
        shown += It().Get<Image>()->picture.ToText();
        // At 0.75 s the last picture has just come up. Its own quarter second must pass before the
        // end is told.
        if (i == 2) EXPECT_FALSE(At("done").node->IsActive());
    }
    // Picture a is gone by the first look. b, c and d follow a quarter second apart, and d stays
    // when the animation is over.
    EXPECT_EQ(shown, "bcdddd");
    EXPECT_TRUE(At("done").node->IsActive());
    Reopen();
    EXPECT_EQ(It().Get<Image>()->picture.ToText(), "d");

    Play(16);
    Wait(0.3f);
    // Stopping while paused must also bring back the picture from before the start, here the d
    // that animation 8 left.
    Do(AnimationOperationType::Pause, 16), Do(AnimationOperationType::Stop, 16);
    EXPECT_EQ(It().Get<Image>()->picture.ToText(), "d");
}

TEST_F(AnimationsTest, AFigurePlaysSoManyTimesAndTellsOnce) {
    auto* figure = At("figure").node->Get<Skeleton>();
    Play(9, "figure");
    // Three waves of 0.5 s end at 1.5 s, so nothing is told at 1.4 s and the trigger is shown by
    // 1.6 s.
    Wait(1.4f);
    EXPECT_FALSE(At("done").node->IsActive());
    Wait(0.2f);
    EXPECT_EQ(adapter->Said(), "PlayCapture");
    for (int id : {9, 14}) {
        if (id == 14) Play(id, "figure"), Wait(0.6f);
        EXPECT_TRUE(At("done").node->IsActive());
        // Hidden by hand before the restart: were the ended animation told again, `done` would
        // come back within the two seconds.
        At("done").node->SetActive(false);
        Reopen();
        Wait(2);
        EXPECT_FALSE(At("done").node->IsActive());
    }

    // Another one takes over and shows the trigger after each pass, until it freezes.
    figure = At("figure").node->Get<Skeleton>();
    // Animation 10 loops without end, yet `done` is shown after its first pass of 0.5 s.
    Play(10, "figure");
    Wait(0.6f);
    EXPECT_TRUE(At("done").node->IsActive());
    Do(AnimationOperationType::Stop, 10, "figure");
    // Animation 10 is marked freeze="true", so Stop holds the figure still.
    EXPECT_TRUE(figure->frozen);
}

}  // namespace
}  // namespace cases
