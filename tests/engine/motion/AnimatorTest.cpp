/*
 * Plays the clips of a small door template on a test clock of sixty frames a second and checks
 * where its nodes stand, which clip is current and which events were called. Clip values are laid
 * over the node's own: `at.x` is added to its position and `scale` multiplies its scale. Event
 * callbacks append to `story`, and Told hands that over and empties it, so each check sees just
 * what came since the one before.
 */
#include "engine/motion/Animator.h"

#include <gtest/gtest.h>

#include "engine/base/Session.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "helpers/Damaged.h"

namespace {

// A door that opens when it is told to, with a lamp that blinks all the time.
constexpr const char* DOOR = R"(
<Node name="door" size="100 200" at="10 0">
  <Animator waits="true">
    <clip name="open" length="0.5">
      <track property="at.x" curve="linear 0:0 0.5:80"/>
      <track target="knob" property="scale" curve="linear 0:1 0.5:2"/>
    </clip>
    <clip name="stay" loop="true"><track property="at.x" curve="0:80 1:80"/></clip>
    <clip name="close"><track property="at.x" curve="linear 0:80 0.25:0"/></clip>
    <change trigger="Open" to="open"/>
    <change from="open" to="stay"/>
    <change from="stay" trigger="Close" to="close"/>
  </Animator>
  <Node name="knob" scale="-1 1"/>
</Node>)";

class AnimatorTest : public testing::Test {
protected:
    AnimatorTest() {
        Session::Get<Templates>().Add("door", DOOR);
        door = Session::Get<Templates>().Get("door").Make(&top);
        animator = door->Get<Animator>();
    }
    void Step(int frames = 1) {
        while (frames-- > 0) session.Step();
    }
    std::string Told() { return std::exchange(story, ""); }

    // Comes before `top`, which is fetched from the running session while the members are set up
    // in this order.
    Session session{{.testClock = true}};
    Node& top = Session::Get<Scene>().On(Layer::top);
    Node* door;
    Animator* animator;
    Object owner;
    std::string story;
};

TEST_F(AnimatorTest, FollowsTriggersAndEnds) {
    Step(10);
    EXPECT_EQ(animator->Current(), "");
    // No clip plays yet and `open` has no change for this trigger, so it has to be kept until
    // `stay` is reached.
    animator->SetTrigger("Close");  // waits for a clip that can close
    animator->SetTrigger("Open");
    // 15 frames are 0.25 seconds, half of `open`: 40 of the 80 units on top of the door's own 10
    // make 50. The knob's factor is 1.5, which keeps the minus sign of its mirrored x.
    Step(15);
    EXPECT_NEAR(door->AnchoredPosition().x, 50, 0.01f);
    EXPECT_EQ(door->Child("knob")->Scale(), (Vec2{-1.5f, 1.5f}));
    Step(15);
    EXPECT_EQ(animator->Current(), "stay");
    // `stay` has no track for the knob, so its own scale returns instead of the doubled one that
    // `open` ended with.
    EXPECT_EQ(door->Child("knob")->Scale(), (Vec2{-1, 1}));
    EXPECT_NEAR(door->AnchoredPosition().x, 90, 0.01f);
    // 15 frames are the 0.25 seconds of `close`, and one more is there for the change from `stay`.
    // The offset ends at 0, which leaves the door's own 10.
    Step(16);
    EXPECT_EQ(animator->Current(), "close");
    EXPECT_NEAR(door->AnchoredPosition().x, 10, 0.01f);
    EXPECT_FALSE(animator->IsPlaying());
}

TEST_F(AnimatorTest, GoesTogetherWithWhatOthersMove) {
    animator->Play("stay");
    for (int i = 0; i < 10; ++i) {
        // Once the clip is applied, the x read here contains its offset of 80. The write must move
        // the door's own place by 3 and not take in the 80 as well: 10 + 10 * 3 = 40 is left when
        // `close` has ended at 0.
        door->SetAnchoredX(door->AnchoredPosition().x + 3);
        Step();
    }
    animator->Play("close", 1);
    Step();
    EXPECT_NEAR(door->AnchoredPosition().x, 40, 0.01f);
}

TEST_F(AnimatorTest, CallsComeOnceInEveryPassAndAreBoundOnce) {
    // The same three callbacks are added three times, yet each may be heard just once in a pass.
    for (int i = 0; i < 3; ++i) {
        animator->AddEventWithTime("stay", 0, {&owner, [this] { story += "0"; }});
        animator->AddEventWithTime("stay", 0.34f, {&owner, [this] { story += "a"; }});
        animator->AddEndEvent("stay", {&owner, [this] { story += "!"; }});
    }
    animator->Play("stay");
    // Three seconds are three passes of the one-second clip, and the last frame already begins the
    // fourth, hence the single 0 at the end.
    Step(180);
    EXPECT_EQ(Told(), "0a!0a!0a!0");
    door->SetActive(false);
    Step(60);
    EXPECT_EQ(Told(), "");
    door->SetActive(true);
    Step(60);
    // The clip goes on from where it stood when the door was switched off, just after its start,
    // so no second 0 comes first.
    EXPECT_EQ(Told(), "a!0");
    animator->AddEndEvent("open", {&owner, [this] {
        story += "opened";
        // Destroys the node that carries the animator from inside the animator's own call. 60
        // frames are twice the length of `open`, so a second call would show.
        door->Destroy();
    }});
    animator->Play("open");
    Step(60);
    EXPECT_EQ(Told(), "opened");
}

TEST_F(AnimatorTest, AnOffsetPutsARunningLoopOutOfStep) {
    animator->AddEventWithTime("stay", 0.5f, {&owner, [this] { story += "half"; }});
    animator->Play("stay");
    Step(6);
    // Six frames are 0.1 of the clip, and the offset moves that to 0.8. Six frames later a change
    // from 0.7 to 0.2 gives 0.2 + 0.2 = 0.4. These jumps must not call the event at 0.5.
    animator->SetFloat("CycleOffset", 0.7f);
    EXPECT_NEAR(animator->Time(), 0.8f, 0.001f);
    Step(6);
    animator->SetFloat("CycleOffset", 0.2f);
    EXPECT_NEAR(animator->Time(), 0.4f, 0.001f);
    EXPECT_EQ(Told(), "");
}

TEST_F(AnimatorTest, AMissingClipCountsAsEnded) {
    animator->AddEndEvent("nothing", {&owner, [this] { story += "ended"; }});
    animator->Play("nothing");
    // The end isn't told from inside Play; it comes with a later step.
    EXPECT_EQ(Told(), "");
    Step(3);
    EXPECT_EQ(Told(), "ended");
}

TEST_F(AnimatorTest, DamagedClipsNeitherCrashNorHang) {
    // A fixed seed gives the same sequence of random numbers in each run, so a failure can be
    // repeated.
    std::mt19937 random(7);
    int played = 0;
    for (int i = 0; i < 1000; ++i) {
        // Twelve is the length of the text that is replaced. Without `waits` the clips get going
        // with no trigger, and the speed and offset are exercised as well.
        std::string lively = std::string(DOOR).replace(std::string_view(DOOR).find("waits=\"true\""), 12, "speed=\"1.5\" offset=\"0.3\"");
        try {
            Template damaged(Damaged(lively, random), "damaged.xml");
            Node* copy = damaged.Make(&top);
            // The damage may have taken the animator away and still left a template that can be
            // made.
            if (auto* moving = copy->Get<Animator>()) {
                Step(3);
                moving->SetTrigger("Open");
                Step(3);
                moving->Play("stay");
                Step(3);
                ++played;
            }
            copy->Destroy();
        } catch (const TemplateError&) {
        }
    }
    // Guards the test itself: if nearly all texts were refused with a TemplateError, hardly an
    // animator would have run.
    EXPECT_GT(played, 50);
}

TEST_F(AnimatorTest, ShortCurvesFindTheirSlopes) {
    auto at = [](const char* text, float time) {
        Curve curve;
        EXPECT_TRUE(curve.FromShort(text)) << text;
        return curve.At(time);
    };
    EXPECT_FLOAT_EQ(at("0:0 1:10", 0.5f), 5);
    // Without a leading word the curve starts flat, so at 0.1 it is below 0.5, where the straight
    // line of the next check is already at 1.
    EXPECT_LT(at("0:0 1:10", 0.1f), 0.5f);
    EXPECT_FLOAT_EQ(at("linear 0:0 1:10", 0.1f), 1);
    EXPECT_FLOAT_EQ(at("steps 0:1 1:2 2:3", 1.9f), 2);
    // A step takes its new value exactly at its own time and holds it until the next key.
    EXPECT_FLOAT_EQ(at("steps 0:1 1:2 2:3", 2), 3);
    EXPECT_FLOAT_EQ(at("0.5:7", 3), 7);
    Curve curve;
    // Times have to rise strictly and each key needs both its time and its value, so equal or
    // falling times and half a key are refused.
    for (const char* wrong : {"0:0 0:1", "1:0 0:1", "x", "0:0 1", "0:", "linear 5"}) EXPECT_FALSE(curve.FromShort(wrong)) << wrong;
}

}  // namespace
