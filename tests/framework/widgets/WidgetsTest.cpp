#include <gtest/gtest.h>

#include "engine/base/Session.h"
#include "engine/draw/Image.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/touch/Input.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/HollowOutImage.h"
#include "framework/widgets/MessageBoxLite.h"
#include "framework/widgets/RecycleScrollRect.h"
#include "framework/widgets/SliderPro.h"
#include "framework/widgets/TextBlend.h"
#include "framework/widgets/UVImage.h"

namespace {

class WidgetsTest : public testing::Test {
protected:
    void Frames(int count) {
        while (count--) session.Step();
    }
    void Tap(Vec2 point) {
        Session::Get<Input>().Press(0, point);
        session.Step();
        Session::Get<Input>().Release(0);
        session.Step();
    }
    Session session{{.testClock = true, .silent = true}};
    Node& top = Session::Get<Scene>().On(Layer::top);
};

TEST_F(WidgetsTest, AButtonShrinksAndSpringsBack) {
    Node* node = top.AddChild("button");
    node->Add<Image>();
    auto* button = node->Add<ButtonPro>();
    int clicks = 0, backs = 0;
    button->onClick.Add({button, [&] { ++clicks; }});
    button->SetPointUpCall({button, [&] { ++backs; }});
    Vec2 point = node->Position();
    Session::Get<Input>().Press(0, point);
    Frames(10);
    EXPECT_NEAR(node->Scale().x, 0.8f, 0.001);
    Session::Get<Input>().Release(0);
    Frames(10);
    EXPECT_NEAR(node->Scale().x, 1, 0.001);
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(backs, 1);

    for (int held : {4, 10}) {
        Session::Get<Input>().Press(0, point);
        Frames(held);
        node->SetActive(false);
        Frames(2);
        node->SetActive(true);
        EXPECT_EQ(node->Scale().x, 1) << "held for " << held << " frames";
        Session::Get<Input>().Release(0);
        Frames(10);
    }
}

TEST_F(WidgetsTest, TextsAppearLetterByLetter) {
    auto* text = top.AddChild()->Add<TextBlend>();
    text->SetText("Who did it?");
    int completed = 0;
    text->PlayEffect({text, [&] { ++completed; }});
    Frames(30);
    EXPECT_EQ(completed, 0);
    Frames(30);
    EXPECT_EQ(completed, 1);
    text->PlayEffect({text, [&] { ++completed; }});
    Frames(2);
    text->EffectEnd();
    Frames(6);
    EXPECT_EQ(completed, 2);
    text->PlayEffect({text, [&] { ++completed; }});
    Frames(2);
    text->SetText("And who, pray, did it?");  // in another language
    Frames(6);
    EXPECT_EQ(completed, 3);

    text->SetText("abcdefghij");
    text->PlayEffect({text, [&] { ++completed; }});
    Frames(47);
    EXPECT_EQ(completed, 3);
    Frames(2);  // 0.8 s
    EXPECT_EQ(completed, 4);

    text->SetText("And who, pray, did it?");
    text->SetLayoutWithFixed(TextBlend::Axis::Horizontal, 60);
    float wrapped = text->node->Height();
    EXPECT_LE(text->node->Width(), 60);
    text->SetAllLayout();
    EXPECT_LT(text->node->Height(), wrapped);
    text->RTL_Force = true;
    text->SetText("12");
    EXPECT_EQ(text->direction, TextDirection::rightToLeft);
}

TEST_F(WidgetsTest, OnlyTheTargetLetsTouchesThroughADimmedScreen) {
    Node* below = top.AddChild("below");
    below->SetPosition({300, 300});
    below->Add<Image>();
    auto* button = below->Add<ButtonPro>();
    int clicks = 0;
    button->onClick.Add({button, [&] { ++clicks; }});
    Node* dim = top.AddChild("dim");
    dim->Stretch();
    auto* hole = dim->Add<HollowOutImage>();
    hole->SetTarget({0, 0}, 100, 25);
    Tap({300, 300});
    EXPECT_EQ(clicks, 0);
    hole->SetTarget(below);
    Tap({300, 300});
    EXPECT_EQ(clicks, 1);

    // The frame and the filled hole together cover the whole image.
    auto area = [&] {
        float sum = 0;
        const Mesh& mesh = hole->CurrentMesh();
        for (size_t i = 0; i < mesh.indices.size(); i += 3) {
            Vec2 a = mesh.vertices[mesh.indices[i]].at, b = mesh.vertices[mesh.indices[i + 1]].at, c = mesh.vertices[mesh.indices[i + 2]].at;
            sum += std::abs(Cross(b - a, c - a)) / 2;
        }
        return sum;
    };
    for (bool round : {true, false}) {
        hole->HollowCircle = round;
        hole->cornerSize = {30, 10};
        hole->size = {50, 20};
        hole->Reverse = false;
        hole->Redraw();
        float frame = area();
        hole->Reverse = true;
        hole->Redraw();
        EXPECT_NEAR(frame + area(), 1080 * 1920, 20);
    }

    // It closes around its target: a square first, then a circle.
    int closed = 0;
    Action<> completed{hole, [&] { ++closed; }};
    hole->SetTarget({10, 20}, {500, 500}, {60, 40}, 0.2f, below, completed);
    Frames(14);
    EXPECT_NEAR(area(), 4 * 60 * 40, 1);
    hole->SetTarget({10, 20}, 500, 60, {200, 0}, {30, 0}, 0.2f, below, completed);
    Frames(14);
    EXPECT_NEAR(area(), 120 * 60 + 60 * 60 * 3.1416f, 20);
    EXPECT_EQ(closed, 2);
}

struct Cell : ItemEntity {
    void ItemShow(const Args& args) override { node->SetName(args.Get<std::string>(0)); }
    FIELDS(Cell)
};

TEST_F(WidgetsTest, ALongListHasCellsOnlyForWhatIsSeen) {
    Node* view = top.AddChild("view");
    view->SetSize({600, 1000});
    Node* content = view->AddChild("content");
    content->SetSize({600, 100});
    Node* cell = top.AddChild("cell");
    cell->Add<Cell>();
    auto* list = view->Add<RecycleScrollRect>();
    list->content = content;
    list->Setup(cell, {list, [](int index) { return Args{std::to_string(index)}; }});

    list->Init({.count = 3, .cellSize = {600, 152}, .spacing = {0, 16}, .top = 20, .bottom = 50});
    list->FocusItem(0);
    EXPECT_EQ(content->Height(), 1000);
    EXPECT_EQ(list->Entity(2)->node->AnchoredPosition().y, -432);

    list->Init({.count = 5000, .cellSize = {600, 100}});
    list->FocusItem(0);
    EXPECT_TRUE(list->Entity(0) && !list->Entity(12));
    list->FocusItem(2500);
    EXPECT_EQ(list->Entity(2500)->node->Name(), "2500");
    EXPECT_LE(list->LiveCount(), 12);
    EXPECT_FALSE(list->Entity(0));
    list->FocusItem(4999);
    EXPECT_TRUE(list->Entity(4999));
    list->OnHide();
    EXPECT_EQ(list->LiveCount(), 0);
    session.Step();
    EXPECT_TRUE(list->Entity(4999));

    list->Init({.count = 7, .layout = ItemLayout::Grid, .cellSize = {180, 100}, .spacing = {20, 10}});
    list->FocusItem(0);
    EXPECT_EQ(list->Entity(3)->node->AnchoredPosition(), (Vec2{100, -160}));
}

TEST_F(WidgetsTest, ABarFollowsItsValue) {
    Session::Get<Templates>().Add("bar", R"(<Node><Node name="barRect"/><Text name="text" size="99 20"/><SliderPro SliderEnum="score" barMaxWidth="200"/></Node>)");
    auto* slider = Session::Get<Templates>().Get("bar").Make(&top)->Get<SliderPro>();
    slider->Init(0, 20);
    slider->SetProcess(15);
    EXPECT_EQ(slider->node->Child("barRect")->Width(), 150);
    EXPECT_EQ(slider->node->Child("text")->Get<Text>()->text, "15/20");
    slider->SliderEnum = SliderKind::percent;
    slider->SetProcess(1.3f);
    EXPECT_EQ(slider->node->Child("barRect")->Width(), 200);
    EXPECT_EQ(slider->node->Child("text")->Get<Text>()->text, "130%");
}

TEST_F(WidgetsTest, ABubbleStaysInItsRegionAndPointsAtItsThing) {
    Session::Get<Templates>().Add("bubble", R"(<Node size="400 160" scale="0"><MessageBoxLite/><Node name="dot" at="0 -60"/><TextBlend name="text" size="560 60"/></Node>)");
    Node* region = top.AddChild("region");
    region->SetSize({1000, 1000});
    auto* box = Session::Get<Templates>().Get("bubble").Make(region)->Get<MessageBoxLite>();
    Rect room = region->WorldRect();
    for (float x : {10.0f, 500.0f, 990.0f}) {
        Vec2 thing{room.x + x, room.y + 300};
        box->Show(thing, "Come back tomorrow for a gift that is even larger than this one", 3);
        Frames(16);
        Rect place = box->node->WorldRect();
        EXPECT_GE(place.x, room.x - 0.01f);
        EXPECT_LE(place.Max().x, room.Max().x + 0.01f);
        EXPECT_NEAR(place.y, thing.y, 0.01);
        EXPECT_NEAR(box->node->Child("dot")->Position().x, thing.x, 0.01);
    }
    EXPECT_EQ(box->Id, 3);
    box->Hide();
    Frames(2);
    box->Show(room.Center(), "Hello", 4);  // in the middle of going
    Frames(20);
    EXPECT_TRUE(box->node->IsActive());
    box->Hide();
    Frames(12);
    EXPECT_FALSE(box->node->IsActive());
    EXPECT_EQ(box->Id, -1);
}

TEST_F(WidgetsTest, AFlickThrowsAListAtTwiceTheFingersSpeed) {
    Node* view = top.AddChild("view");
    view->SetSize({1000, 1000});
    view->Add<Image>();
    Node* content = view->AddChild("content");
    content->SetSize({1000, 50000});
    auto* list = view->Add<ScrollRectPro>();
    list->content = content;
    Input& input = Session::Get<Input>();
    auto swipe = [&](float each, int frames) {
        Vec2 at = view->Position();
        input.Press(0, at);
        Frames(1);
        for (int i = 0; i < frames; ++i) input.MoveTo(0, at += {0, each}), Frames(1);
        input.Release(0);
        Frames(1);
        return list->velocity.y;
    };
    EXPECT_GT(swipe(30, 10), 1.7f * 30 * 60);
    list->StopMoving();
    EXPECT_LT(swipe(8, 20), 8 * 60 + 1);  // too slow for a flick
}

TEST_F(WidgetsTest, ALandscapePassesBy) {
    auto* landscape = top.AddChild()->Add<UVImage>();
    landscape->SetSpeed(0.5f);
    Frames(60);
    EXPECT_NEAR(landscape->window.x, 0.5f, 0.01);
    Frames(90);
    EXPECT_NEAR(landscape->window.x, 0.25f, 0.01);
}

}  // namespace
