#include "../../engine/panel/CaseTest.h"
#include "app/Sight.h"
#include "cases/engine/records/InterrogateAsset.h"
#include "engine/effects/Outline.h"
#include "helpers/PlayLines.h"

namespace cases {
namespace {

class ReviewTest : public CaseTest {
protected:
    void SetUp() override {
        CaseTest::SetUp();
        auto& guides = TutorialManager::Change();
        guides.decodeLevel_clueReady = guides.decodeLevel_clueSortDetail = guides.decodeLevel_interClue = true;
        Open("testmurder");
        progress->clueItemList = {"c_knife", "c_letter", "c_ring"};
        progress->suspectItemList = {"cook"};
        *murder = {.ending = EEnding::stage, .targetKey = {"cook"}, .datas = {{"cook"}, {"lady"}}};
        murder->QADatas = {{ClueQAType::lethal, "question_weapon", "answer_weapon", {"c_knife"}},
                           {ClueQAType::motive, "question_motive", "answer_motive", {"c_letter", "c_ring"}}};
        config->key = "testmurder";
        config->coin = 50;
        config->targetStamp = ::Picture::Find("icon:kitchen-knife");
        command->LevelListData = std::make_shared<LevelListData>();
    }
    Node& In(const AnyPanel& panel, const char* name) { return *UIPanelManager::I().Live(panel.name)->node->FindBelow(name); }
    void Press(const AnyPanel& panel, const char* name) {
        Seconds(0.5f);
        Tap(In(panel, name).Position());
    }
    bool Shows(const AnyPanel& panel) { return UIPanelManager::I().CheckPanelShow(panel); }

    UICommon::Config config = std::make_shared<LevelConfigAssetData>();
    UICommon::Progress progress = std::make_shared<DecodeLevelSaveData>();
    UICommon::Command command = std::make_shared<DecodeLevelCommand>();
    std::shared_ptr<InterrogateAsset> murder = std::make_shared<InterrogateAsset>();
};

TEST_F(ReviewTest, TheReviewLeadsToTheFirstOpenQuestion) {
    using namespace UICommon;
    progress->clueQCompleteList = {"question_weapon"};
    UIPanelManager::I().ShowPanel(CLUE_READY_PANEL, config, progress, murder, command);
    size_t withClues = In(CLUE_READY_PANEL, "optionGroup").ChildCount();
    Press(CLUE_READY_PANEL, "fileTab");
    Picture("review");
    EXPECT_EQ(Sight::LookOf(In(CLUE_READY_PANEL, "fileTab")).front(), "tab_on");
    EXPECT_EQ(Sight::LookOf(In(CLUE_READY_PANEL, "clueTab")).front(), "tab_off");
    EXPECT_EQ(In(CLUE_READY_PANEL, "optionGroup").ChildCount(), withClues - 2) << "one suspect in place of three clues";
    Press(CLUE_READY_PANEL, "okBtn");
    ASSERT_TRUE(Shows(CLUE_SORTOUT_PANEL));
    EXPECT_EQ(In(CLUE_SORTOUT_PANEL, "slotRow").ChildCount(), 2u);
    EXPECT_EQ(In(CLUE_SORTOUT_PANEL, "clueGrid").ChildCount(), 2u) << "the knife has answered its question";
}

TEST_F(ReviewTest, AnArrowLeadsFromTheChosenQuestionToItsWords) {
    using namespace UICommon;
    struct Row {
        AnyPanel panel;
        const char *questions, *arrow;
    };
    UIPanelManager::I().ShowPanel(DECODE_TARGET_CLUE_DETAIL_PANEL, config, progress, murder, command);
    UIPanelManager::I().ShowPanel(INTERROGATE_PANEL, {murder, config, progress->clueItemList, progress->suspectItemList});
    for (const Row& row :
         {Row{INTERROGATE_PANEL, "qaTypeContent", "arrow"}, {DECODE_TARGET_CLUE_DETAIL_PANEL, "clueTypeGroup", "analysisArrow"}}) {
        for (size_t question : {1, 0}) {
            Seconds(0.5f);
            Node& chosen = *In(row.panel, row.questions).Child(question);
            Tap(chosen.Position());
            EXPECT_EQ(In(row.panel, row.arrow).Position().x, chosen.Position().x) << row.arrow;
        }
        UIPanelManager::I().HidePanel(row.panel);
    }
}

TEST_F(ReviewTest, TheCollectedCluesLeadToTheLineUpWhoseCurtainsFallBeforeTheCoins) {
    using namespace UICommon;
    UIPanelManager::I().ShowPanel(CLUE_SORT_PANEL, {murder, config, {"c_knife", "c_letter", "c_ring", "c_knife"}});
    EXPECT_EQ(In(CLUE_SORT_PANEL, "secondRow").ChildCount(), 1u);
    Seconds(0.5f);
    Picture("collected");
    Press(CLUE_SORT_PANEL, "goOnBtn");
    for (const char* suspect : {"lady", "cook"}) {
        Press(INTERROGATE_PANEL, suspect);
        EXPECT_EQ(In(INTERROGATE_PANEL, "signTran").Position().x, In(INTERROGATE_PANEL, suspect).Position().x);
        EXPECT_EQ(Sight::LookOf(In(INTERROGATE_PANEL, "signRow")).size(), 2u) << "one plate, with the other's name";
        for (const char* other : {"lady", "cook"})  // who is picked shines
            EXPECT_EQ(In(INTERROGATE_PANEL, other).GetInTree<Outline>()->IsWorking(), other == suspect) << other;
    }
    Press(INTERROGATE_PANEL, "okBtn");
    Seconds(1.6f);
    Picture("curtains");
    EXPECT_NEAR(In(INTERROGATE_PANEL, "lightRight").Angle(), 340, 0.1f);
    EXPECT_FALSE(Shows(MULTI_REWARD_PANEL));
    UIPanelManager::I().Live(INTERROGATE_PANEL.name)->Escape();
    EXPECT_FALSE(Shows(DECODE_PAUSE_PANEL)) << "nobody leaves before the coins";
    WaitFor([this] { return Shows(MULTI_REWARD_PANEL); }, 4);
}

TEST_F(ReviewTest, AClueOnTheFingerSurvivesWhatAnotherFingerDoes) {
    using namespace UICommon;
    UIPanelManager::I().ShowPanel(CLUE_SORTOUT_PANEL, config, progress, murder, "question_motive", command);
    Seconds(0.5f);
    Node &panel = *UIPanelManager::I().Live(CLUE_SORTOUT_PANEL.name)->node, &grid = In(CLUE_SORTOUT_PANEL, "clueGrid");
    Node& slot = *In(CLUE_SORTOUT_PANEL, "slotRow").Child(size_t{0});
    Drag(grid.Child("c_knife")->Position(), slot.Position());
    ASSERT_EQ(grid.ChildCount(), 2u);

    Input& input = Session::Get<Input>();
    input.Press(0, grid.Child("c_ring")->Position());
    Frames(2);
    for (float height : {900, 910}) {
        input.MoveTo(0, {540, height});
        Frames(2);
    }
    ASSERT_TRUE(panel.Children().back()->Get<PckItem>());
    input.Press(1, slot.FindBelow("closeBtn")->Position());
    Frames(2);
    input.Release(1);
    Frames(2);
    input.Release(0);
    Frames(2);
    EXPECT_EQ(grid.ChildCount(), 3u) << "the knife is back";
    EXPECT_FALSE(panel.Children().back()->Get<PckItem>()) << "nothing is left lying on the screen";
}

TEST_F(ReviewTest, ChecksCostNothingUntilTheGuideThroughTheFirstIsDone) {
    using namespace UICommon;
    config->key = TutorialManager::TUT_15_LEVEL;
    progress->clueQCompleteList = {"question_cause"};  // in which it was broken off
    UIPanelManager::I().ShowPanel(CLUE_SORTOUT_PANEL, config, progress, murder, "question_motive", command);
    Seconds(0.5f);
    Node& slots = In(CLUE_SORTOUT_PANEL, "slotRow");
    Drag(In(CLUE_SORTOUT_PANEL, "c_knife").Position(), slots.Child(size_t{0})->Position());
    Drag(In(CLUE_SORTOUT_PANEL, "c_ring").Position(), slots.Child(size_t{1})->Position());
    auto costOfACheck = [this] {
        int before = PropertyManager::UserGetAP();
        Press(CLUE_SORTOUT_PANEL, "okBtn");
        EXPECT_TRUE(Shows(CLUE_RESULT_PANEL));
        UIPanelManager::I().HidePanel(CLUE_RESULT_PANEL);
        return before - PropertyManager::UserGetAP();
    };
    EXPECT_EQ(costOfACheck(), 0);
    TutorialManager::Change().decodeLevel_murder_question = true;
    EXPECT_EQ(costOfACheck(), 3);
}

TEST(LineUpRoom, OneOfTwoCulpritsHasTheLastWords) {
    PlayScript script("tests/play/cases/Murder009_wrong.play", "build/content", "");
    PlayLines(script, "case Murder009 Murder009_wrong.json;until InterrogatePanel;wait 1;tap personLine/bea;tap personLine/rex;tap okBtn",
              ';');
    PlayLines(script, "until lastWords 10", ';');
    auto x = [](const char* path) { return Sight::Find(path).Position().x; };
    EXPECT_NEAR(x("lastWords"), std::min(x("personLine/bea"), x("personLine/rex")), 1);
}

}  // namespace
}  // namespace cases
