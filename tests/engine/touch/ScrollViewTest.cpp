/*
 * Drives a scroll view with simulated fingers and checks where its content lies some frames later.
 * The fixture builds one tree from a template: a Receiver around a 600 by 1000 image that holds
 * the view and content 3000 high, so at rest the content's y runs from 0 at the top to 2000 at the
 * end. Touches are handed to Input and worked off as the session steps, so the tests alternate the
 * two before they read Y().
 */
#include "engine/touch/ScrollView.h"

#include <gtest/gtest.h>

#include "engine/base/Session.h"
#include "engine/draw/Image.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/touch/Input.h"

// Sits on the node above the view, so it can hear a touch either as the view's eventHelper or as a
// handler further up the tree. Words are appended as the calls arrive, which makes their order
// testable too.
struct Receiver : Component, PressHandler, ClickHandler, DragHandler {
    std::string heard;
    void OnPress(const TouchEvent&) override { heard += "press "; }
    void OnRelease(const TouchEvent&) override { heard += "release "; }
    void OnClick(const TouchEvent&) override { heard += "click "; }
    void OnBeginDrag(const TouchEvent&) override { heard += "begin "; }
    void OnDrag(const TouchEvent&) override { heard += "drag "; }
    void OnEndDrag(const TouchEvent&) override { heard += "end "; }
    FIELDS(Receiver)
};
COMPONENT(Receiver)

namespace {

constexpr const char* LIST = R"(
<Receiver><Image name="list" size="600 1000">
  <ScrollView/>
  <Node name="content" anchor="top wide" pivot="0.5 1" size="0 3000"/>
</Image></Receiver>)";

class ScrollViewTest : public testing::Test {
protected:
    Session session{{.testClock = true}};
    Input& input = Session::Get<Input>();
    Node* root = nullptr;
    ScrollView* view = nullptr;
    Receiver* receiver = nullptr;

    ScrollViewTest() {
        Session::Get<Templates>().Add("list", LIST);
        root = Session::Get<Templates>().Get("list").Make(&Session::Get<Scene>().On(Layer::top));
        view = root->GetInTree<ScrollView>();
        receiver = root->Get<Receiver>();
        Steps(1);
    }
    void Steps(int count) {
        while (count--) session.Step();
    }
    float Y() { return view->content->AnchoredPosition().y; }
    // The press gets a frame of its own, then the finger moves evenly, one position a frame: 700
    // to 1100 in 40 frames is 10 a frame. With release false the finger stays down and rests for
    // the last frame.
    void Drag(float from, float to, int frames, bool release = true) {
        input.Press(0, {540, from});
        Steps(1);
        for (int i = 1; i <= frames; ++i) {
            input.MoveTo(0, {540, from + (to - from) * i / frames});
            Steps(1);
        }
        if (release) input.Release(0);
        Steps(1);
    }
};

TEST_F(ScrollViewTest, TheContentFollowsTheFingerAndThenItsInertia) {
    Drag(700, 1100, 40, false);
    EXPECT_NEAR(Y(), 400, 21);  // what the threshold took
    input.Release(0);
    Steps(1);
    float atRelease = Y();
    Steps(300);
    EXPECT_GT(Y(), atRelease + 100);
    EXPECT_EQ(view->velocity, Vec2{});
    float atRest = Y();
    Drag(700, 1100, 5);
    view->StopMoving();
    atRest = Y();
    Steps(10);
    EXPECT_EQ(Y(), atRest);
}

TEST_F(ScrollViewTest, ASecondFingerDoesNotPullAsWell) {
    Drag(700, 1100, 20, false);
    float before = Y();
    input.Press(1, {540, 1100});
    Steps(1);
    input.MoveTo(1, {540, 700});
    Steps(2);
    EXPECT_EQ(Y(), before);
    input.Release(1);
    input.MoveTo(0, {540, 1150});
    Steps(2);
    // Finger 0 rested at 1100, so its move to 1150 shifts the content by exactly 50; finger 1 left
    // no offset behind.
    EXPECT_EQ(Y(), before + 50);
}

TEST_F(ScrollViewTest, AnEdgeGivesWayAndComesBack) {
    Drag(1100, 700, 20, false);
    // The finger pulls 400 past the top, but the elastic edge lets only a part of that through.
    EXPECT_LT(Y(), -50);
    EXPECT_GT(Y(), -250);
    input.Release(0);
    Steps(90);
    EXPECT_EQ(Y(), 0);

    view->elastic = false;
    Drag(1100, 700, 20, false);
    EXPECT_EQ(Y(), 0);
    input.Release(0);
    // Fast enough to run far past the end, so the view has to stop it at 3000 - 1000 = 2000.
    view->velocity = {0, 100000};
    Steps(60);
    EXPECT_NEAR(Y(), 2000, 0.01f);
}

TEST_F(ScrollViewTest, ThePositionCanBeReadAndSetByValue) {
    std::vector<float> told;
    view->onMoved.Add({view, [&](Vec2 position) { told.push_back(position.y); }});
    for (float share : {1.0f, 0.25f, 0.0f}) {
        view->SetNormalizedPosition({0, share});
        Steps(2);
        // A share of 1 is the top: 0.25 gives 2000 * 0.75 = 1500, and 0 gives 2000.
        EXPECT_NEAR(Y(), 2000 * (1 - share), 0.01f);
        EXPECT_NEAR(view->NormalizedPosition().y, share, 0.0001f);
    }
    EXPECT_EQ(told.size(), 2u);     // it was at the top already
    view->content->SetHeight(400);  // smaller than the view: rests at its pivot's side
    Steps(90);
    EXPECT_EQ(Y(), 0);
    EXPECT_EQ(view->NormalizedPosition().y, 1);
}

TEST_F(ScrollViewTest, TheReceiverHearsAllTouchesAlsoWhileScrollingIsOff) {
    view->vertical = false;
    view->eventHelper = receiver;
    Drag(700, 1100, 2);
    // Two moves of 200 each: the first passes the threshold and brings both begin and drag, the
    // second only drag. A drag leaves no click, and the release comes before the end.
    EXPECT_EQ(receiver->heard, "press begin drag drag release end ");
    EXPECT_EQ(Y(), 0);

    view->eventHelper = nullptr;
    receiver->heard.clear();
    input.Press(0, {540, 900});
    input.Release(0);
    Steps(3);
    EXPECT_EQ(receiver->heard, "press release click ") << "without a receiver whoever is above handles them";
}

TEST_F(ScrollViewTest, AFingerStopsWhatStillMoves) {
    Drag(600, 1000, 6);
    float released = Y();
    Steps(5);
    // Without this the last check would also pass if the content had come to rest before the
    // press.
    ASSERT_NE(Y(), released);
    input.Press(0, {540, 500});
    Steps(1);
    float stopped = Y();
    Steps(10);
    EXPECT_EQ(Y(), stopped);
}

}  // namespace
