/*
 * Checks which graphics a point hits and which handlers then hear of a touch, from the press to
 * the click or the end of a drag. Each test places plain images on the canvas, queues finger calls
 * on Input and steps the session to have them delivered. Listener components write what they
 * receive into one shared string, which the tests compare as a whole, so a missing, extra or
 * misplaced event fails. The last test does the same kind of stepping for the motion sensors and
 * keys.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>

#include "engine/base/Session.h"
#include "engine/draw/Image.h"
#include "engine/draw/Mask.h"
#include "engine/scene/Scene.h"
#include "engine/touch/Button.h"
#include "engine/touch/Input.h"

// Notes what reaches it, as "press button" or "drag panel".
struct Listener : Component, PressHandler, ClickHandler, DragHandler {
    // Shared by all listeners, so that events of different nodes stand in one order. Being static
    // it outlives a test, which is why the fixture clears it.
    static inline std::string heard;
    Action<> onPress, onRelease;
    void Hear(const char* what, const TouchEvent& touch) {
        // The first name is the node that handles the event, the last the one under the finger at
        // the press; they differ when a parent handles it for a child.
        heard += fmt::format("{} {} of {}; ", node->Name(), what, touch.pressed->Name());
    }
    // Hear comes first because onPress may destroy this node, whose name Hear still reads.
    void OnPress(const TouchEvent& touch) override { Hear("press", touch), onPress(); }
    void OnRelease(const TouchEvent& touch) override { Hear("release", touch), onRelease(); }
    void OnClick(const TouchEvent& touch) override { Hear("click", touch); }
    void OnBeginDrag(const TouchEvent& touch) override { Hear("begin", touch); }
    void OnDrag(const TouchEvent& touch) override { Hear("drag", touch); }
    void OnEndDrag(const TouchEvent& touch) override { Hear("end", touch); }
    FIELDS(Listener)
};
COMPONENT(Listener)

namespace {

class TouchTest : public testing::Test {
protected:
    Session session{{.testClock = true}};
    Input& input = Session::Get<Input>();
    Node& top = Session::Get<Scene>().On(Layer::top);

    TouchTest() { Listener::heard.clear(); }

    // A plain image, its middle at that point of the canvas.
    Node* Add(Node* parent, const std::string& name, Vec2 at, Vec2 size) {
        Node* node = parent->AddChild(name);
        node->SetSize(size);
        node->SetPosition(at);
        node->Add<Image>();
        return node;
    }
    void Steps(int count) {
        while (count--) session.Step();
    }
    // Press and release are queued together but delivered in separate frames, so a single step
    // would leave the release pending.
    void Tap(Vec2 point) {
        input.Press(0, point);
        input.Release(0);
        Steps(3);
    }
    // Empties the record as it returns it, so the next expectation sees only newer events.
    std::string Heard() { return std::exchange(Listener::heard, ""); }
    std::string Hits(Vec2 point) {
        std::string names;
        for (Graphic* graphic : input.HitAll(point)) names += graphic->node->Name() + " ";
        return names;
    }
};

TEST_F(TouchTest, HitsAreOrderedAsDrawnAndStopAtMasksAndHiddenThings) {
    Node* back = Add(&top, "back", {500, 500}, {400, 400});
    Node* child = Add(back, "child", {500, 500}, {100, 100});
    Add(&top, "front", {500, 500}, {50, 50});
    Add(&Session::Get<Scene>().On(Layer::bottom), "floor", {500, 500}, {1000, 1000});
    EXPECT_EQ(Hits({500, 500}), "front child back floor ");

    struct Case {
        const char* what;
        std::function<void()> change;
        const char* hits;
    };
    // The changes add up from case to case: the child refuses touches from the first case until
    // "masked" turns it on again, so the cases can't be reordered freely.
    for (auto& [what, change, hits] : std::vector<Case>{
             {"no touches", [&] { child->Get<Image>()->takesTouches = false; }, "front back floor "},
             {"opacity 0", [&] { back->SetOpacity(0); }, "front floor "},
             {"back again, and mirrored", [&] { back->SetOpacity(1), back->SetScale({-1, 1}); }, "front back floor "},
             {"untouchable", [&] { back->SetTouchable(false); }, "front floor "},
             {"inactive", [&] { back->SetTouchable(true), back->SetActive(false); }, "front floor "},
             {"masked",
              [&] { back->SetActive(true), child->Get<Image>()->takesTouches = true, back->Add<Mask>()->insets = {0, 0, 250, 0}; },
              "front back floor "},
             {"not maskable", [&] { child->Get<Image>()->maskable = false; }, "front child back floor "},
             {"shrunk to nothing, far away", [&] { back->SetScale(0), back->SetPosition({50, 50}); }, "front floor "},
         }) {
        Steps(1);
        change();
        // Hits were already asked for at this point, and an answer may be kept for the frame, so
        // the change is given a new frame before asking again.
        session.Step();
        EXPECT_EQ(Hits({500, 500}), hits) << what;
    }
}

TEST_F(TouchTest, AHitIsRememberedForTheFrameButNeverAnswersWhatIsGone) {
    Node* one = Add(&top, "one", {500, 500}, {100, 100});
    Add(&top, "two", {500, 500}, {100, 100});
    EXPECT_EQ(Hits({500, 500}), "two one ");
    one->Destroy();
    // No step in between: a destroyed node has to drop out even of an answer remembered in the
    // same frame.
    EXPECT_EQ(Hits({500, 500}), "two ");
}

TEST_F(TouchTest, EventsGoToTheNearestHandlerAndKnowWhatWasPressed) {
    Node* panel = Add(&top, "panel", {500, 500}, {800, 800});
    panel->Add<Listener>();
    Node* button = Add(panel, "button", {500, 500}, {200, 200});
    button->Add<Button>();
    Add(button, "label", {500, 500}, {100, 50});
    Tap({500, 500});
    // Each kind of event looks for its own handler: the button takes the click, while press and
    // release pass it by and reach the panel.
    EXPECT_EQ(Heard(), "panel press of label; panel release of label; ");
    Tap({200, 200});
    EXPECT_EQ(Heard(), "panel press of panel; panel release of panel; panel click of panel; ");
}

TEST_F(TouchTest, APressAndItsReleaseNeverShareAFrame) {
    Add(&top, "panel", {500, 500}, {800, 800})->Add<Listener>();
    input.Press(0, {500, 500});
    input.Release(0);
    input.Press(0, {400, 400});
    input.Release(0);
    const char* phases[] = {"began", "ended", "began", "ended", "none"};
    // One event of the finger per frame: four queued calls take four frames, and in the fifth the
    // finger is gone.
    for (const char* phase : phases) {
        session.Step();
        auto& fingers = input.Fingers();
        EXPECT_STREQ(phase, fingers.empty() ? "none" : fingers[0].phase == Input::TouchPhase::began ? "began" : "ended");
    }
    EXPECT_EQ(Heard(),
              "panel press of panel; panel release of panel; panel click of panel; "
              "panel press of panel; panel release of panel; panel click of panel; ");
}

TEST_F(TouchTest, AStartedDragCancelsTheClickAndASmallMoveDoesNot) {
    Add(&top, "panel", {500, 500}, {800, 800})->Add<Listener>();
    input.Press(0, {500, 500});
    Steps(1);
    // 7 each way is a distance of about 9.9, still under the drag threshold; the 20 further down
    // is over it.
    input.MoveTo(0, {507, 507});
    Steps(1);
    input.Release(0);
    Steps(1);
    EXPECT_EQ(Heard(), "panel press of panel; panel release of panel; panel click of panel; ");
    input.Press(0, {500, 500});
    Steps(1);
    input.MoveTo(0, {520, 500});
    Steps(1);
    // Back at the starting point, yet it stays a drag. Move and release may share a frame, and the
    // move is delivered first.
    input.MoveTo(0, {500, 500});
    input.Release(0);
    Steps(1);
    EXPECT_EQ(Heard(),
              "panel press of panel; panel begin of panel; panel drag of panel; panel drag of panel; "
              "panel release of panel; panel end of panel; ");
}

TEST_F(TouchTest, TheReleaseReachesWhatWasPressedEvenHiddenButIsNoClickThen) {
    Node* button = Add(&top, "button", {500, 500}, {200, 200});
    Listener* listener = button->Add<Listener>();
    // The node is hidden in the midst of its own press. It still gets the release, so that it can
    // undo its pressed state, but no click.
    listener->onPress = {listener, [=] { listener->node->SetActive(false); }};
    Tap({500, 500});
    EXPECT_EQ(Heard(), "button press of button; button release of button; ");
    button->SetActive(true);
    // Here the node is gone after the press, so there is nobody left to tell of the release.
    listener->onPress = {listener, [=] { listener->node->Destroy(); }};
    Tap({500, 500});
    EXPECT_EQ(Heard(), "button press of button; ");
}

TEST_F(TouchTest, WhoLeavesTheGameWithAFingerDownHasClickedNothing) {
    Add(&top, "buy", {500, 500}, {200, 200})->Add<Listener>();
    input.Press(0, {500, 500});
    Steps(1);
    // Losing the focus ends the touch without any call to Release: the handler hears a release but
    // no click.
    input.SetFocus(false);
    Steps(1);
    EXPECT_EQ(Heard(), "buy press of buy; buy release of buy; ");
}

TEST_F(TouchTest, AButtonThatShrinksUnderTheFingerIsClickedAndOneThatLeavesOrIsCoveredIsNot) {
    Add(&top, "back", {500, 500}, {1000, 1000});
    Node* popUp = Add(&top, "pop-up", {100, 500}, {10, 10});
    Node* button = Add(popUp, "button", {500, 500}, {200, 200});
    int clicks = 0;
    Button* behaviour = button->Add<Button>();
    behaviour->onClick.Add({behaviour, [&] { ++clicks; }});
    // Presses near the right edge of the button, which spans 400 to 600, applies the change while
    // the finger is down, and returns the clicks of this round alone.
    auto hold = [&](auto change) {
        input.Press(0, {590, 500});
        Steps(1);
        change();
        input.Release(0);
        Steps(2);
        return std::exchange(clicks, 0);
    };
    // At 0.8 the right edge moves in to 580, so the finger at 590 is outside, and it must still
    // count as a click.
    EXPECT_EQ(hold([&] { button->SetScale(0.8f); }), 1);
    button->SetScale(1);
    // The pop-up's middle is at 100, so doubling it carries the button's middle to about 900 and
    // its near edge to about 700. The finger is outside again, but only through scaling, so the
    // click holds.
    EXPECT_EQ(hold([&] { popUp->SetScale(2); }), 1);
    popUp->SetScale(1);
    EXPECT_EQ(hold([&] { behaviour->interactable = false; }), 0);
    behaviour->interactable = true;
    EXPECT_EQ(hold([&] { input.MoveTo(0, {650, 500}); }), 0);
    // 140 to the left is still on the button. Nothing here handles drags, so the long move doesn't
    // cost the click.
    EXPECT_EQ(hold([&] { input.MoveTo(0, {450, 500}); }), 1);
    EXPECT_EQ(hold([&] { button->SetPosition({500, 700}); }), 0);
    button->SetPosition({500, 500});
    // Must stay the last case, since the new image keeps covering the button.
    EXPECT_EQ(hold([&] { Add(&top, "another pop-up", {500, 500}, {900, 900}); }), 0);
}

TEST_F(TouchTest, EachOfFiveFingersHasItsOwnPress) {
    for (int i = 0; i < 6; ++i) Add(&top, std::to_string(i), {100.0f + 150 * i, 500}, {100, 100})->Add<Listener>();
    // The images are 150 apart and 100 wide, so each finger has one to itself. The sixth press is
    // ignored, and so is its release below.
    for (int i = 0; i < 6; ++i) input.Press(i, {100.0f + 150 * i, 500});
    Steps(1);
    EXPECT_EQ(input.Fingers().size(), 5u);
    for (int i = 5; i >= 0; --i) input.Release(i);
    // Throws away the presses; the releases are queued but not delivered yet.
    Heard();
    Steps(1);
    EXPECT_EQ(Heard(),
              "4 release of 4; 4 click of 4; 3 release of 3; 3 click of 3; 2 release of 2; 2 click of 2; "
              "1 release of 1; 1 click of 1; 0 release of 0; 0 click of 0; ");
}

TEST_F(TouchTest, SensorsAnswerAsAPhoneInAHand) {
    Steps(1);
    // Gives the largest increase on one axis from one frame to the next. The difference is signed,
    // so falls don't count, and last is kept between calls, so each call goes on where the
    // previous one stopped.
    auto largestRise = [&, last = input.Acceleration()](int frames) mutable {
        float largest = 0;
        while (frames--) {
            session.Step();
            Vec3 rise = input.Acceleration() - last;
            largest = std::max({largest, rise.x, rise.y, rise.z});
            last = input.Acceleration();
        }
        return largest;
    };
    input.Tilt({1, 0, 0});
    // A tilt has to build up over several frames, as 1 at once would exceed 0.2, while a shake
    // jumps in its first frame.
    EXPECT_LT(largestRise(60), 0.2f);
    EXPECT_EQ(input.Gravity(), (Vec3{1, 0, 0}));
    EXPECT_EQ(input.RotationRate().Length(), 0);
    input.Shake();
    EXPECT_GT(largestRise(1), 0.8f);
    EXPECT_LT(largestRise(5), 0.2f);

    input.Key("back");
    Steps(1);
    EXPECT_TRUE(input.WasPressed("back"));
    Steps(1);
    EXPECT_FALSE(input.WasPressed("back"));
}

}  // namespace
