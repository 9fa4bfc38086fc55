#include "../engine/panel/CaseTest.h"
#include "app/Sight.h"
#include "cases/screens/goals/ClueCells.h"
#include "cases/screens/views/ItemPictures.h"
#include "cases/screens/views/SceneMarks.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"

namespace cases {
namespace {

// The views that no screen has at present, each made from its template over a running case.
class SpareViewsTest : public CaseTest, public Object {
protected:
    void SetUp() override {
        CaseTest::SetUp();
        Open("testmurder");
        Seconds(1);
    }
    template <class T>
    T& Make(const char* address) {
        return *MakeCaseView<T>(address, &Session::Get<::Scene>().Root());
    }

    std::string heard;
};

TEST_F(SpareViewsTest, ButtonsTellWhatTheyStandFor) {
    Session::Get<Templates>().Add("TipsHandle", R"(<Image size="100 100"><ButtonPro/><TipsHandle thisBtn="."/></Image>)");
    auto& hint = Make<TipsHandle>("TipsHandle");
    hint.clickCall = {this, [this] { heard += "hint"; }};

    auto& clue = Make<ClueListOption>("cases/views/ClueListOption");
    clue.ClickCall = {this, [this](Node*, const std::string& key, bool) { heard += key; }};
    EXPECT_FALSE(clue.HasDetail());
    clue.Init("c_knife", MakeItemPicture("c_knife", Panel().node));
    EXPECT_TRUE(clue.HasDetail());
    EXPECT_EQ(clue.node->FindBelow("detailImg")->ChildCount(), 1u);
    EXPECT_EQ(Sight::TextOf(*clue.node->FindBelow("nameText")), "A knife");

    auto& question = Make<QATypeOption>("cases/views/QATypeOption");
    question.clickCall = {this,
                          [this](Node*, const QAAssetData& asked, QATypeOption* cell) { heard += asked.QdetailKey, cell->ChangeState(1); }};
    question.Init({ClueQAType::motive, "why"});
    auto icon = [&] { return question.node->Get<Image>()->picture.ToText(); };
    EXPECT_EQ(icon(), "case/game_clue_motivation");

    for (auto [node, told] : {std::pair<Node*, const char*>{hint.node, "hint"}, {clue.node, "c_knife"}, {question.node, "why"}}) {
        heard.clear();
        node->SetAsLast();
        Seconds(0.5f);
        Tap(node->Position());
        EXPECT_EQ(heard, told);
    }
    EXPECT_EQ(icon(), "case/game_clue_motivation_hl");
}

TEST_F(SpareViewsTest, AMarkStandsBesideItsThingAndATipsBubbleFitsItsWords) {
    auto& mark = Make<FocusMarkCtrl>("cases/marks/FocusMarkCtrl");
    Node* scene = Scene()->node;
    JqTrigger& thing = *scene->AllInTree<JqTrigger>().at(0);
    thing.focusMarkOffSet = {30, 80};
    using enum SceneTargetDir;
    for (auto [direction, angle] : {std::pair{None, 0}, {Right, 90}, {Up, 180}, {Left, 270}}) {
        thing.focusMarkDir = direction;
        mark.Init(thing, *scene);
        EXPECT_NEAR(std::fmod(mark.node->Angle() + 360, 360), angle, 0.01);
        EXPECT_NEAR(Distance(scene->FromWorld(mark.node->Position()), scene->FromWorld(thing.node->Position()) + Vec2{30, 80}), 0, 0.01);
    }

    auto& tip = Make<PckTipCtrl>("cases/views/PckTipCtrl");
    Node& words = *tip.node->FindBelow("tipText");
    tip.Init("A key");
    float oneLine = words.Height();
    EXPECT_LT(words.Width(), 150);
    tip.Init("A key that fits none of the many doors of this house, nor those of the next");
    EXPECT_GT(words.Height(), 2 * oneLine);
    EXPECT_EQ(tip.node->Size() - words.Size(), (Vec2{44, 44}));
}

}  // namespace
}  // namespace cases
