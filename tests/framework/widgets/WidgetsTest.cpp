#include <gtest/gtest.h>

#include "engine/base/Session.h"
#include "engine/draw/Image.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/touch/Input.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/HollowOutImage.h"
#include "framework/widgets/RecycleScrollRect.h"
#include "framework/widgets/SliderPro.h"
#include "framework/widgets/TextBlend.h"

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

    Session::Get<Input>().Press(0, point);
    Frames(4);
    node->SetActive(false);
    node->SetActive(true);
    EXPECT_EQ(node->Scale().x, 1);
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

}  // namespace
