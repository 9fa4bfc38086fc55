#include <gtest/gtest.h>

#include "engine/base/Session.h"
#include "engine/draw/Image.h"
#include "engine/draw/Texture.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/touch/Input.h"
#include "framework/player/UserManager.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/GraphicMerge.h"
#include "framework/widgets/HollowOutImage.h"
#include "framework/widgets/InputFieldBlend.h"
#include "framework/widgets/LerpImage.h"
#include "framework/widgets/MessageBoxLite.h"
#include "framework/widgets/RecycleScrollRect.h"
#include "framework/widgets/ScrollRectHotel.h"
#include "framework/widgets/SliderPro.h"
#include "framework/widgets/TextBlend.h"
#include "framework/widgets/UVImage.h"
#include "platform/language/I18n.h"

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
    auto letters = [&] { return text->CurrentMesh().vertices.size() / 4; };
    EXPECT_EQ(letters(), 1u);
    Frames(42);
    EXPECT_EQ(letters(), 9u);
    Frames(2);  // 0.72 s
    EXPECT_EQ(letters(), 10u);
    Frames(3);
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
            Vec2 a = mesh.vertices[mesh.indices[i]].at, b = mesh.vertices[mesh.indices[i + 1]].at,
                 c = mesh.vertices[mesh.indices[i + 2]].at;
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

struct Cell : IItemEntity {
    void ItemShow(const Args& args) override { node->SetName(args.Get<std::string>(0)); }
    FIELDS(Cell)
};

// A list 600 wide and 1000 high.
struct LongListTest : WidgetsTest, Object, ItemManager {
    LongListTest() {
        view->SetSize({600, 1000});
        list->content = view->AddChild("content");
        list->content->SetSize({600, 100});
        cell->Add<Cell>();
        cell->SetActive(false);
    }
    const Node* Prefab() override { return cell; }
    Args GetEntityParams(int index) override { return {std::to_string(index)}; }
    std::vector<Ref<Node>> Anchors() override { return marks; }

    void Show(const LayoutData& layout, int item) {
        list->Init(this, layout);
        list->FocusItem(item);
    }
    Node& CellOf(int item) { return *list->EntityPair().at(item)->node; }
    std::string Live() {
        auto& cells = list->EntityPair();
        for (auto& [item, entity] : cells) EXPECT_TRUE(entity->node->IsActiveInTree() && entity->node->Name() == std::to_string(item));
        EXPECT_EQ(list->content->ChildCount(), cells.size());
        return cells.empty() ? "none" : std::to_string(cells.begin()->first) + " to " + std::to_string(cells.rbegin()->first);
    }

    Node *view = top.AddChild("view"), *cell = top.AddChild("cell");
    RecycleScrollRect* list = view->Add<RecycleScrollRect>();
    std::vector<Ref<Node>> marks;
};

TEST_F(LongListTest, HasCellsOnlyForWhatIsSeen) {
    Show({.count = 5000, .cellSize = {600, 120}}, 0);
    EXPECT_EQ(Live(), "0 to 8");
    list->FocusItem(2500);
    EXPECT_EQ(Live(), "2496 to 2504");
    EXPECT_NEAR(CellOf(2500).Position().y, view->Position().y, 0.5);
    list->velocity = {0, 5000};
    Frames(300);
    EXPECT_GT(list->EntityPair().begin()->first, 2510);
    EXPECT_LE(view->AllInTree<Cell>().size(), 10u) << "cells are used again";
    list->FocusItem(4999);
    list->FocusItem(5000);
    EXPECT_EQ(Live(), "4991 to 4999");
    list->OnHide();
    EXPECT_EQ(Live(), "none");
    Frames(1);
    EXPECT_EQ(Live(), "4991 to 4999");
    list->Init(this, {.count = 0, .cellSize = {600, 120}});
    Frames(1);
    EXPECT_EQ(Live(), "none");
}

TEST_F(LongListTest, LaysItsItemsOutInRowsColumnsOrBoth) {
    Show({.count = 3, .cellSize = {600, 152}, .spacing = {0, 16}, .padding = {.top = 20, .bottom = 50}}, 0);
    EXPECT_EQ(list->content->Height(), 1000);
    EXPECT_EQ(CellOf(2).AnchoredPosition().y, -432);
    Show({.count = 7, .layout = ItemLayout::Grid, .cellSize = {180, 100}, .spacing = {20, 10}}, 0);
    EXPECT_EQ(CellOf(2).AnchoredPosition(), (Vec2{500, -50}));
    EXPECT_EQ(CellOf(3).AnchoredPosition(), (Vec2{100, -160}));
    Show({.count = 4, .layout = ItemLayout::Grid, .cellSize = {700, 100}}, 0);  // not even one fits
    EXPECT_EQ(CellOf(3).AnchoredPosition(), (Vec2{300, -350}));
    list->horizontal = true;
    Show({.count = 100, .layout = ItemLayout::Horizontal, .cellSize = {250, 100}}, 50);
    EXPECT_EQ(Live(), "49 to 51");
}

TEST_F(LongListTest, ItsOwnerMayNameAnotherWindow) {
    for (float y : {250, -250}) {
        marks.push_back(view->AddChild("mark"));
        marks.back()->SetLocalPosition({0, y});
    }
    Show({.count = 100, .cellSize = {600, 120}}, 50);
    EXPECT_EQ(Live(), "48 to 52");
}

TEST_F(LongListTest, ComesBackFromAPlaceThatIsNoNumber) {
    Show({.count = 100, .cellSize = {600, 120}}, 0);
    list->content->SetAnchoredY(NAN);
    Frames(60);
    EXPECT_EQ(Live(), "91 to 99");
}

TEST_F(WidgetsTest, TheHotelHearsOfDragsOnItsFloorsButNotOfTaps) {
    struct Screen : Component, ClickHandler, DragHandler {
        std::string heard;
        void OnClick(const TouchEvent&) override { heard += "tap "; }
        void OnEndDrag(const TouchEvent&) override { heard += "drag "; }
    };
    Session::Get<Templates>().Add("floors", R"(<Image size="900 900"><ScrollRectHotel/><Node name="content" size="900 5000"/></Image>)");
    auto* screen = top.AddChild()->Add<Screen>();
    Node* floors = Session::Get<Templates>().Get("floors").Make(&top);
    floors->Get<ScrollRectHotel>()->eventHelper = screen;
    Tap(floors->Position());
    Input& input = Session::Get<Input>();
    input.Press(0, floors->Position());
    input.MoveTo(0, floors->Position() + Vec2{0, 100});
    input.Release(0);
    Frames(4);
    EXPECT_EQ(screen->heard, "drag ");
}

TEST_F(WidgetsTest, ColoursBlendFromTheLowerEdgeToTheUpper) {
    const std::vector<Color> colors{{1, 0, 0, 1}, {0, 1, 0, 1}, {0, 0, 1, 1}};
    auto* sky = top.AddChild()->Add<LerpImage>();
    sky->SetColor({0, 0, 0, 1});
    EXPECT_EQ(sky->CurrentMesh().vertices.at(0).color, Packed(sky->color));
    sky->SetColorArray(colors);
    EXPECT_EQ(sky->CurrentMesh().indices.size(), 12u);
    for (const Vertex& vertex : sky->CurrentMesh().vertices) EXPECT_EQ(vertex.color, Packed(colors.at(size_t(vertex.at.y + 50) / 50)));
    sky->SetColorArray({colors[0]});
    EXPECT_TRUE(sky->CurrentMesh().indices.empty());
}

TEST_F(WidgetsTest, SeveralImagesBecomeOnePictureThatFollowsThem) {
    Session::Get<Templates>().Add("merged", R"(<Node><GraphicMerge name="all">
        <GraphicMergeOrigin name="low" at="10 10" size="20 20" color="#FF0000"/>
        <GraphicMergeOrigin name="high" at="25 25" size="30 30" color="#0000FF80"/></GraphicMerge></Node>)");
    Node* all = Session::Get<Templates>().Get("merged").Make(&top)->Child("all");
    Vec2 before = all->Child("high")->Position();
    auto picture = [&] { return all->Get<Graphic>()->CurrentMesh().texture; };
    auto bgra = [&](int x, int y) { return std::vector<int>(picture()->Read().At(x, 39 - y), picture()->Read().At(x, 39 - y) + 4); };
    Frames(1);
    EXPECT_EQ(all->Size(), (Vec2{40, 40}));
    EXPECT_EQ(all->Child("high")->Position(), before);
    EXPECT_EQ(bgra(5, 5), (std::vector{0, 0, 255, 255}));
    EXPECT_EQ(bgra(15, 15), (std::vector{128, 0, 127, 255}));
    EXPECT_EQ(bgra(5, 35), (std::vector{0, 0, 0, 0}));
    auto painted = picture();
    Frames(2);
    EXPECT_EQ(picture(), painted) << "nothing has changed";
    all->Child("low")->Get<Image>()->SetColor({0, 1, 0, 1});
    Frames(1);
    EXPECT_EQ(bgra(5, 5), (std::vector{0, 255, 0, 255}));
}

TEST(Widgets, TextsAndFieldsFollowTheLanguagesDirection) {
    Session session({.contentFolder = "build/content", .testClock = true, .silent = true});
    Node& top = Session::Get<Scene>().On(Layer::top);
    I18n::Init(SystemLanguageExtend::English);
    auto* field = Session::Get<Templates>().Get("ui/Field").Make(&top)->Get<InputFieldBlend>();
    field->InitPlaceHolder("Room");
    field->SetValue("12");
    EXPECT_LT(field->label->MeshBounds().Max().x, 0);

    UserManager::SetLanguage(SystemLanguageExtend::Arabic);
    std::string heard;
    field->Init();
    EXPECT_EQ(field->Value(), "");
    EXPECT_GT(field->hint->MeshBounds().x, 0) << "what began at the left edge begins at the right one";
    field->AddValueChangedListener({field, [&](const std::string& value) { heard = value; }});
    field->Open();
    Session::Get<Input>().Type("4711");
    session.Step();
    EXPECT_EQ(heard, "4711");
    EXPECT_GT(field->label->MeshBounds().x, 0);
}

TEST_F(WidgetsTest, ABarFollowsItsValue) {
    Session::Get<Templates>().Add(
        "bar", R"(<Node><Node name="barRect"/><Text name="text" size="99 20"/><SliderPro SliderEnum="score" barMaxWidth="200"/></Node>)");
    auto* slider = Session::Get<Templates>().Get("bar").Make(&top)->Get<SliderPro>();
    slider->Init(0, 20);
    slider->SetProcess(15);
    EXPECT_EQ(slider->node->Child("barRect")->Width(), 150);
    EXPECT_EQ(slider->node->Child("text")->Get<Text>()->text, "15/20");
    slider->SliderEnum = SliderKind::percent;
    slider->SetProcess(1.3f);
    EXPECT_EQ(slider->node->Child("barRect")->Width(), 200);
    EXPECT_EQ(slider->node->Child("text")->Get<Text>()->text, "130%");
    slider->SliderEnum = SliderKind::score;
    slider->Init(0, 0);
    slider->SetProcess(0);
    EXPECT_EQ(slider->node->Child("barRect")->Width(), 200) << "nothing was asked for";
}

TEST_F(WidgetsTest, ABubbleStaysInItsRegionAndPointsAtItsThing) {
    Session::Get<Templates>().Add(
        "bubble",
        R"(<Node size="400 160" scale="0"><MessageBoxLite/><Node name="dot" at="0 -60"/><TextBlend name="text" size="560 60"/></Node>)");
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
    landscape->kind = ImageKind::filled;
    landscape->SetFill(0.4f);
    Frames(60);
    EXPECT_NEAR(landscape->window.x, 0.25f, 0.01);
    const Mesh& mesh = landscape->CurrentMesh();
    float end = -50;
    for (uint32_t corner : mesh.indices) end = std::max(end, mesh.vertices[corner].at.x);
    EXPECT_NEAR(end, -50 + 40, 0.01);
}

}  // namespace
