#include <fstream>
#include <functional>
#include <sstream>

#include "CaseTest.h"
#include "cases/engine/panel/DecodeManager.h"
#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "engine/scene/FieldText.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/sound/SoundSource.h"
#include "framework/player/AudioManager.h"

namespace cases {
namespace {

std::string told;  // to the case's script

class ListeningScript : public DecodeLevelBase, public IActionEvent<std::string> {
    void InvokeAction(JqTrigger* trigger, const std::vector<std::string>& words) override {
        told = fmt::format("{} {}", trigger->node->Name(), fmt::join(words, " "));
    }
};
CASE_SCRIPT(decode, "testtwo", ListeningScript)

// Every kind of result, in a case with two figures and two rooms: results.xml.
class ResultsTest : public CaseTest, public Object {
protected:
    void SetUp() override {
        CaseTest::SetUp();
        AudioManager::Init();
        std::stringstream xml;
        xml << std::ifstream("tests/cases/engine/panel/results.xml").rdbuf();
        Session::Get<Templates>().Add("cases/testtwo/CtrlPanel", xml.str());
    }
    void OpenAnew() {
        told.clear();
        StartUp::OpenCase("testtwo");
        Panel().CurLevelCommand->curLvConfigAsset->hasMap = true;
        Arrive();
        Seconds(0.5f);
    }
    JqTrigger& At(const std::string& name) { return *Scene()->node->FindBelow(name)->Get<JqTrigger>(); }
    DecodeLevelSaveData& Saved() { return *Scene()->CurLevelSaveData; }
    bool Shows(const char* view) {
        Node* found = Scene()->node->Parent()->Parent()->FindBelow(view);
        return found && found->IsActiveInTree();
    }
    static bool Sounds(const char* clip) {
        return std::ranges::any_of(Session::Get<::Scene>().Root().AllInTree<SoundSource>(),
                                   [&](SoundSource* source) { return source->clip.Name() == clip && source->IsPlaying(); });
    }
};

TEST_F(ResultsTest, EachDoesInARealCaseWhatItSays) {
    struct Row {
        std::string name;
        std::function<std::string()> look;
        std::string before, after;
        std::function<void()> first = nullptr;  // so that there is something to see
    };
    auto says = [](auto value) { return fmt::format("{}", value); };
    auto thing = [&]() -> Node& { return *At("thing").node; };
    auto away = [&] { return says(At("away").node->IsActive()); };
    auto shows = [&](const AnyPanel& panel) { return [&, panel] { return says(UIPanelManager::I().CheckPanelShow(panel)); }; };
    std::string guided;
    int vibrations = 0;
    Log::Listener hear = [](const Log::Entry& entry, void* count) { *static_cast<int*>(count) += entry.message == "The phone vibrates"; };
    Log::Listen(hear, &vibrations);
    const std::vector<Row> table{
        {"Animation", away, "false", "true"},
        {"OsseoAnimation",
         [&] {
        auto* now = Scene()->node->FindBelow("figure")->Get<Skeleton>()->Current();
        return now ? now->animation : "";
    }, "", "rage"},
        {"ChangeSprite", [&] { return says(thing().IsActive()) + away(); }, "truefalse", "falsetrue"},
        {"ChangeState", [&] { return says(At("thing").stateValue); }, "0", "-2"},
        {"ChangeLogicID", [&] { return says(At("thing").curentLogicID); }, "0", "1"},
        {"ResetDurTimmer", [&] { return says(At("thing").conditionTimerPro); }, "9", "0", [&] { At("thing").conditionTimerPro = 9; }},
        {"ChangePosition", [&] { return says(thing().AnchoredPosition().x); }, "0", "10"},
        {"ChangeScale", [&] { return says(thing().Scale().y); }, "1", "3"},
        {"ChangeRotate", [&] { return fmt::format("{:.0f}", thing().Angle()); }, "0", "330"},
        {"ChangeColor", [&] { return WriteColor(At("thing").GetCurrentColor()); }, "#FFFFFFFF", "#FF000080"},
        {"ChangeSibling", [&] { return says(thing().SiblingIndex() == 0); }, "false", "true"},
        {"ChangeRayCast", [&] { return says(At("thing").GetGraphic()->takesTouches); }, "true", "false"},
        {"AddToDragList", [&] { return says(thing().Scale().x); }, "1", "2"},
        {"RemoveTpDragList", [&] { return says(thing().AnchoredPosition().y); }, "-300", "-300"},
        {"RefreshText", [&] { return Scene()->node->FindBelow("label")->Get<TextBlend>()->text; }, "", "Together"},
        {"PlaySound", [&] { return says(Sounds("page")); }, "false", "true"},
        {"MobileVibration", [&] { return says(vibrations); }, "0", "1"},

        {"PlayerComeIn", [&] { return says(Detective().Scale().x); }, "0.9", "0.5"},
        {"SupportComeIn", [&] { return says(Scene()->SupportCtrl->node->IsActiveInTree()); }, "false", "true"},
        {"PlayerMove", away, "false", "true"},
        {"PlayerPosition", [&] { return says(Detective().AnchoredPosition().x == 5); }, "false", "true"},
        {"SwitchPlayerMove",
         [&] {
        Vec2 stands = Detective().Position();
        Tap(stands + Vec2{-200, -60});
        Seconds(0.5f);
        return says(Detective().Position() != stands);
    }, "true", "false"},
        {"PlayerAnimation", [&] { return says(Scene()->PlayerCtrl->curPlayerState == PlayerState::dance); }, "false", "true"},
        {"PlayerAlphaTrans", [&] { return says(Scene()->PlayerCtrl->PlayerSk->color.a < 1); }, "false", "true"},
        {"ChangePlayerScale", [&] { return says(Scene()->PlayerCtrl->PlayerSk->node->WorldRect().h < 250); }, "false", "true"},
        {"ChangeDetictiveSkin", [&] { return says(Scene()->PlayerCtrl->CurSkin() == DetectiveSkin::zombie); }, "false", "true"},
        {"SwitchPlayer", [&] { return says(Scene()->GetCurTarget()->isPlayer); }, "true", "false",
         [&] { Scene()->SupportComeIn(1, SceneTargetDir::Down, {}); }},
        {"DisplaySwitchRoleBtn", [&] { return says(Panel().switchRoleBtn->node->IsActive()); }, "true", "false"},
        {"ResetTargetSeatSceneID", [&] { return says(Saved().targetSeatPair[CurTargetType::Player].sceneID); }, "0", "-1"},
        {"SwitchLevels", [&] { return says(Saved().curSubIndex); }, "0", "1"},
        {"ChangeDoor", [&] { return says(Saved().door_Entrance) + says(Saved().door_Exit); }, "-1-1", "21"},
        {"ChangePass_Exit", [&] { return says(Saved().pass_Exit); }, "-1", "1"},
        {"DoorMark", [&] { return says(Saved().doorOpenMarkPair.contains(1)); }, "false", "true"},
        {"RefreshRoadBlock",
         [&] {
        Scene()->PlayerPosition({-300, -200}, SceneTargetDir::Down, CurTargetType::Player);
        Scene()->PlayerMove({-300, -330}, nullptr, CurTargetType::Player);
        Seconds(2);
        return says(Distance(Detective().AnchoredPosition(), {-300, -330}) < 30);
    }, "false", "true", [&] { At("sofa").node->SetActive(false); }},
        {"UnlockMap", [&] { return says(Saved().showMap); }, "false", "true"},
        {"UnlockMapLevelID", [&] { return says(Saved().mapUnLockIDs.size()); }, "0", "1"},

        {"OpenDialog", [&] { return says(Shows("DialogCtrl")); }, "false", "true"},
        {"OpenMonolog", [&] { return says(Shows("MonologCtrl")); }, "false", "true"},
        {"CloseMonolog", [&] { return says(Shows("MonologCtrl")); }, "false", "false"},
        {"DialogMarkCtrl", [&] { return says(Saved().dialogMark.size()); }, "0", "1"},
        {"CollectPckItem", [&] { return says(Saved().pckItemList.size()); }, "0", "1"},
        {"DeletePckItems", [&] { return says(Saved().pckItemList.size()); }, "1", "0", [&] { At("coin").CallCollectPckItem(); }},
        {"ReturnPckItem", [&] { return says(At("ReturnPckItem").CheckAction_PckItem("key")); }, "false", "false"},
        {"PlayCapture", [&] { return says(Scene()->node->FindBelow("CaptureCtrl") != nullptr); }, "false", "true"},
        {"TipMark", [&] { return says(Saved().tipMarks.size()); }, "0", "1"},
        {"RemoveTipMark", [&] { return says(Saved().tipMarks.size()); }, "0", "0"},
        {"TipMarkStep", [&] { return says(Saved().tipStepMarksWithIDPair["h1"].size()); }, "0", "1"},
        {"ResetTipMarkStep", [&] { return says(Saved().tipStepPair["h1"]); }, "0", "3"},

        {"DisplayCtrlFadeImg", [&] { return says(Panel().ctrlFadeImg->takesTouches); }, "true", "false"},
        {"CtrlContent", [&] { return says(Scene()->ctrlRect->Child(size_t{0})->IsActive()); }, "true", "false"},
        {"DramaCtrlMask", [&] { return says(Panel().drama_ctrlMask->IsActive()); }, "true", "false"},
        {"TutorialNextStep", [&] { return guided; }, "", "bed",
         [&] { Scene()->SetTutorialNextStepCall({this, [&](const std::string& step) { guided = step; }}); }},
        {"SetTimeLimitTotal", [&] { return says(Panel().ListData().timeLimitTotal); }, "0", "90"},
        {"InvokeAction", [&] { return told; }, "", "thing open door"},
        {"RestartLevel", [&] { return says(Saved().tipMarks.size()); }, "1", "0", [&] { Scene()->TipMark("a"); }},
        {"LevelFreeze", shows(UICommon::LOSE_PANEL), "false", "true"},
        {"LevelCompleted", shows(UICommon::WIN_PANEL), "false", "true"},
    };
    // An opening scene and a comic know these, an advert comes from outside, and one has nothing to hide any more.
    constexpr std::string_view ELSEWHERE[] = {"DramaFinish", "ComicsFinish", "IncentiveVideo", "FocusMarkHide"};
    for (auto& [kind, type] : Kinds::Of(TriggerResult::KIND).types)
        EXPECT_TRUE(std::ranges::count(table, kind, &Row::name) || std::ranges::count(ELSEWHERE, kind)) << kind << " is not tested";

    for (const Row& row : table) {
        SCOPED_TRACE(row.name);
        OpenAnew();
        if (row.first) row.first();
        EXPECT_EQ(row.look(), row.before);
        At(row.name).CheckAction_Creat();
        Seconds(0.5f);
        if (row.name == "PlayerMove") Seconds(3);
        if (row.name == "RestartLevel") Arrive();
        EXPECT_EQ(row.look(), row.after);
        UIPanelManager::I().DecodeExit(false);
        Frames(5);
        DecodeManager::I().GetDecodeLevelSaveData("testtwo")->ClearData();
    }
    Log::StopListening(hear, &vibrations);
}

}  // namespace
}  // namespace cases
