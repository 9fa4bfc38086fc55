/*
 * Runs the results that a case can trigger, one table row each, in a case built for the purpose.
 * The rows are first written as trigger nodes into the template of "testtwo". Then, for each row,
 * the case is opened anew, the row's look reads the state as text, its trigger is fired, and look
 * reads again; both texts must match the row. The template has to be in place before the first
 * opening, and the saved data is cleared after each row so that none depends on another.
 */
#include <functional>

#include "CaseTest.h"
#include "app/Sight.h"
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

// The test has no hold on the script object, so the words come out through this variable. OpenAnew
// empties it for each row.
std::string told;  // to the case's script

// Writes down the trigger's name and the words it was given, joined by spaces. The InvokeAction
// row passes 'open;door' on "thing" and expects "thing open door", so the semicolon must have
// split the words before they get here.
class ListeningScript : public DecodeLevelBase, public IActionEvent<std::string> {
    void InvokeAction(JqTrigger* trigger, const std::vector<std::string>& words) override {
        told = fmt::format("{} {}", trigger->node->Name(), fmt::join(words, " "));
    }
};
CASE_SCRIPT(decode, "testtwo", ListeningScript)

// Every kind of result, in a case with two figures and two rooms.
class ResultsTest : public CaseTest, public Object {
protected:
    void SetUp() override {
        CaseTest::SetUp();
        AudioManager::Init();
    }
    void OpenAnew() {
        told.clear();
        StartUp::OpenCase("testtwo");
        // Set before Arrive, so that the scene begins with a map whatever the case's own data
        // says.
        Panel().CurLevelCommand->curLvConfigAsset->hasMap = true;
        Arrive();
        Seconds(0.5f);
    }
    // The name must belong to a node with a JqTrigger below the scene, since nothing is checked
    // here. It serves for the things in results.xml as well as for the rows' own triggers.
    JqTrigger& At(const std::string& name) { return *Scene()->node->FindBelow(name)->Get<JqTrigger>(); }
    DecodeLevelSaveData& Saved() { return *Scene()->CurLevelSaveData; }
    bool Shows(const char* view) {
        // The search begins two levels above the scene's node, so that views lying beside the
        // scene are found too. One that doesn't exist yet counts as not shown.
        Node* found = Scene()->node->Parent()->Parent()->FindBelow(view);
        return found && found->IsActiveInTree();
    }
    static bool Sounds(const char* clip) {
        // Only a source playing at this moment counts. The PlaySound row loops its clip, so it
        // can't have run out before the second look.
        return std::ranges::any_of(Session::Get<::Scene>().Root().AllInTree<SoundSource>(),
                                   [&](SoundSource* source) { return source->clip.Name() == clip && source->IsPlaying(); });
    }
};

TEST_F(ResultsTest, EachDoesInARealCaseWhatItSays) {
    struct Row {
        // The name is the kind of result, the name of the node that triggers it and the key by
        // which the test finds that node, so it must be unique and spelled as the kind is.
        std::string name, scene;  // the result as a case writes it
        std::function<std::string()> look;
        // Where both are equal, the scene does something and takes it back: RemoveTipMark sets
        // mark 'a' and removes it, so the count is 0 again, and would be 1 if the removal did
        // nothing.
        std::string before, after;
        std::function<void()> first = nullptr;  // so that there is something to see
    };
    auto says = [](auto value) { return fmt::format("{}", value); };
    // The return type is spelled out because a plain lambda would return the node by value.
    auto thing = [&]() -> Node& { return *At("thing").node; };
    // This node is hidden at first. Results that call another trigger when they are done name it,
    // so its appearance shows that the call came.
    auto away = [&] { return says(At("away").node->IsActive()); };
    // The panel is copied into the inner lambda, which runs long after this call and its argument
    // are gone.
    auto shows = [&](const AnyPanel& panel) { return [&, panel] { return says(UIPanelManager::I().CheckPanelShow(panel)); }; };
    auto look = [&](const char* name) { return Sight::LookOf(*At(name).node); };
    auto hasBubble = [&](const char* name) { return std::ranges::count(look(name), "bubble") > 0; };
    std::string guided;
    int vibrations = 0;
    // A vibration leaves nothing to see in the scene, so its log line is counted, each match
    // adding 1. The lambda captures nothing and gets its counter through the pointer. The count
    // isn't reset between rows, so no row before MobileVibration may cause one.
    Log::Listener hear = [](const Log::Entry& entry, void* count) { *static_cast<int*>(count) += entry.message == "The phone vibrates"; };
    Log::Listen(hear, &vibrations);
    // The rows outlive many openings of the case. A look must therefore find its nodes each time
    // it is called and never keep one from an earlier opening.
    const std::vector<Row> table{
        {"Animation", "<Animation animItem='thing' animID='4' callItem='away'/>", away, "false", "true"},
        {"OsseoAnimation", "<OsseoAnimation osseo='figure' osseoAnimationName='rage'/>",
         [&] {
        // While no animation plays there is no current one, which reads as the empty text expected
        // before.
        auto* now = Scene()->node->FindBelow("figure")->Get<Skeleton>()->Current();
        return now ? now->animation : "";
    }, "", "rage"},
        {"ChangeSprite", "<ChangeSprite showItems='away' hideItems='thing'/>", [&] { return says(thing().IsActive()) + away(); },
         "truefalse", "falsetrue"},
        {"ChangeState", "<ChangeState stateTargetGo='thing' operationType='Minus' stateValue='2'/>",
         [&] { return says(At("thing").stateValue); }, "0", "-2"},
        {"ChangeLogicID", "<ChangeLogicID logicItem='thing' logicid='1'/>", [&] { return says(At("thing").curentLogicID); }, "0", "1"},
        {"ResetDurTimmer", "<ResetDurTimmer durTarItem='thing'/>", [&] { return says(At("thing").conditionTimerPro); }, "9", "0",
         [&] { At("thing").conditionTimerPro = 9; }},
        {"ChangePosition", "<ChangePosition tsfItem='thing' endValue='10 20' increment='true'/>",
         [&] { return says(thing().AnchoredPosition().x); }, "0", "10"},
        {"ChangeScale", "<ChangeScale tsfItem='thing' endValue='2 3'/>", [&] { return says(thing().Scale().y); }, "1", "3"},
        {"ChangeRotate", "<ChangeRotate tsfItem='thing' endValue='0 0 -30'/>", [&] { return fmt::format("{:.0f}", thing().Angle()); }, "0",
         "330"},
        {"ChangeColor", "<ChangeColor colorTargetGo='thing' targetColor='#FF000080'/>",
         [&] { return WriteColor(At("thing").GetCurrentColor()); }, "#FFFFFFFF", "#FF000080"},
        {"ChangeSibling", "<ChangeSibling sibingItem='thing' sibingindex='0'/>", [&] { return says(thing().SiblingIndex() == 0); }, "false",
         "true"},
        {"ChangeRayCast", "<ChangeRayCast raycastItems='thing'/>", [&] { return says(At("thing").GetGraphic()->takesTouches); }, "true",
         "false"},
        {"AddToDragList", "<AddToDragList dragItem='thing' dragChangeScale='true' dragItemScale='2'/>",
         [&] { return says(thing().Scale().x); }, "1", "2"},
        {"RemoveTpDragList", "<AddToDragList dragItem='thing' dragItemEndReset='true'/><RemoveTpDragList noDragItem='thing'/>",
         [&] { return says(thing().AnchoredPosition().y); }, "-300", "-300"},
        {"RefreshText", "<RefreshText refreshTextTarget='label' refreshTextKey='Level_title' refreshTextWidth='300'/>",
         [&] { return Scene()->node->FindBelow("label")->Get<TextBlend>()->text; }, "", "Together"},
        {"PlaySound", "<PlaySound soundClip='page' soundLoop='true'/>", [&] { return says(Sounds("page")); }, "false", "true"},
        {"MobileVibration", "<MobileVibration/>", [&] { return says(vibrations); }, "0", "1"},

        {"PlayerComeIn", "<PlayerComeIn playerScale='0.5'/>", [&] { return says(Detective().Scale().x); }, "0.9", "0.5"},
        {"SupportComeIn", "<SupportComeIn/>", [&] { return says(Scene()->SupportCtrl->node->IsActiveInTree()); }, "false", "true"},
        {"PlayerMove", "<PlayerMove playerMovePos='100 -200' moveCb='away'/>", away, "false", "true"},
        {"PlayerPosition", "<PlayerPosition playerPos='5 -260' playerPosRole='Player'/>",
         [&] { return says(Detective().AnchoredPosition().x == 5); }, "false", "true"},
        {"SwitchPlayerMove", "<SwitchPlayerMove killAction='true'/>",
         [&] {
        // This look is a trial: it taps the floor near him and tells whether he has moved half a
        // second later. The tap is relative to where he stands now, as the first look has already
        // moved him.
        Vec2 stands = Detective().Position();
        Tap(stands + Vec2{-200, -60});
        Seconds(0.5f);
        return says(Detective().Position() != stands);
    }, "true", "false"},
        {"PlayerAnimation", "<PlayerAnimation/>", [&] { return says(Scene()->PlayerCtrl->curPlayerState == PlayerState::dance); }, "false",
         "true"},
        {"PlayerAlphaTrans", "<PlayerAlphaTrans playerAlphaTransDua='9'/>",
         [&] { return says(Scene()->PlayerCtrl->PlayerSk->color.a < 1); }, "false", "true"},
        {"ChangePlayerScale", "<ChangePlayerScale changePlayerScale='0.5' changePlayerAnim='false'/>",
         [&] { return says(Scene()->PlayerCtrl->PlayerSk->node->WorldRect().h < 250); }, "false", "true"},
        {"ChangeDetictiveSkin", "<ChangeDetictiveSkin detectiveSkin='zombie'/>",
         [&] { return says(Scene()->PlayerCtrl->CurSkin() == DetectiveSkin::zombie); }, "false", "true"},
        {"SwitchPlayer", "<SwitchPlayer switchPlayerType='Support' switchPlayerSceneID='0'/>",
         [&] { return says(Scene()->GetCurTarget()->isPlayer); }, "true", "false",
         [&] { Scene()->SupportComeIn(1, SceneTargetDir::Down, {}); }},
        {"DisplaySwitchRoleBtn", "<DisplaySwitchRoleBtn displaySwitchRoleBtn='false'/>",
         [&] { return says(Panel().switchRoleBtn->node->IsActive()); }, "true", "false"},
        {"ResetTargetSeatSceneID", "<ResetTargetSeatSceneID/>", [&] { return says(Saved().targetSeatPair[CurTargetType::Player].sceneID); },
         "0", "-1"},
        {"SwitchLevels", "<SwitchLevels switchLevelID='1'/>", [&] { return says(Saved().curSubIndex); }, "0", "1"},
        {"ChangeDoor", "<ChangeDoor door_entrance='otherDoor' door_exit='door'/>",
         [&] { return says(Saved().door_Entrance) + says(Saved().door_Exit); }, "-1-1", "21"},
        {"ChangePass_Exit", "<ChangePass_Exit pass_exit='door'/>", [&] { return says(Saved().pass_Exit); }, "-1", "1"},
        {"DoorMark", "<DoorMark doorMarkTrigger='door' doorOpen='true'/>", [&] { return look("door").back(); }, "suo", "men3",
         [&] { Scene()->DoorMarkCtrl(&At("door"), false), Frames(1); }},
        {"RefreshRoadBlock", "<RefreshRoadBlock/>",
         [&] {
        // He is put back to the same spot for both looks, 130 units from his goal, and counts as
        // arrived within 30. The sofa is hidden beforehand, yet its place stays blocked until the
        // result refreshes the ways.
        Scene()->PlayerPosition({-300, -200}, SceneTargetDir::Down, CurTargetType::Player);
        Scene()->PlayerMove({-300, -330}, nullptr, CurTargetType::Player);
        Seconds(2);
        return says(Distance(Detective().AnchoredPosition(), {-300, -330}) < 30);
    }, "false", "true", [&] { At("sofa").node->SetActive(false); }},
        {"UnlockMap", "<UnlockMap/>", [&] { return says(Saved().showMap); }, "false", "true"},
        {"UnlockMapLevelID", "<UnlockMapLevelID unlockMapLevelID='cellar'/>", [&] { return says(Saved().mapUnLockIDs.size()); }, "0", "1"},

        {"OpenDialog", "<OpenDialog><dialogAsset key='talk'><dialogs keys='Level_title'/></dialogAsset></OpenDialog>",
         [&] { return says(Shows("DialogCtrl")); }, "false", "true"},
        {"OpenMonolog", "<OpenMonolog monoAnchorTri='thing' monologAsset='Level_title'/>", [&] { return says(Shows("MonologCtrl")); },
         "false", "true"},
        {"CloseMonolog", "<OpenMonolog monoAnchorTri='thing' monologAsset='Level_title'/><CloseMonolog/>",
         [&] { return says(Shows("MonologCtrl")); }, "false", "false"},
        {"DialogMarkCtrl", "<DialogMarkCtrl dialogMarkTrigger='thing'/><DialogMarkCtrl dialogMarkTrigger='sofa' dialogMarkShow='true'/>",
         [&] { return says(hasBubble("thing")) + says(hasBubble("sofa")); }, "truefalse", "falsetrue",
         [&] { Scene()->DialogMarkCtrl(&At("thing"), true); }},
        {"CollectPckItem", "<CollectPckItem collect_pck_item='coin'/>", [&] { return says(Saved().pckItemList.size()); }, "0", "1"},
        {"DeletePckItems", "<DeletePckItems delete_pckItems='p_key'/>", [&] { return says(Saved().pckItemList.size()); }, "1", "0",
         [&] { At("coin").CallCollectPckItem(); }},
        {"PlayCapture", "<PlayCapture/>", [&] { return says(Scene()->node->FindBelow("CaptureCtrl") != nullptr); }, "false", "true"},
        {"TipMark", "<TipMark tipMarkKey='safe open'/>", [&] { return says(Saved().tipMarks.size()); }, "0", "1"},
        {"RemoveTipMark", "<TipMark tipMarkKey='a'/><RemoveTipMark tipMarkKey='a'/>", [&] { return says(Saved().tipMarks.size()); }, "0",
         "0"},
        {"TipMarkStep", "<TipMarkStep tipID='h1' tipStep='2'/>", [&] { return says(Saved().tipStepMarksWithIDPair["h1"].size()); }, "0",
         "1"},
        {"ResetTipMarkStep", "<ResetTipMarkStep resetTipID='h1' resetTipStep='3'/>", [&] { return says(Saved().tipStepPair["h1"]); }, "0",
         "3"},

        {"DisplayCtrlFadeImg", "<DisplayCtrlFadeImg displayCtrlFadeImg='true'/>", [&] { return says(Panel().ctrlFadeImg->takesTouches); },
         "true", "false"},
        {"CtrlContent", "<CtrlContent showCtrlContent='false'/>", [&] { return says(Scene()->ctrlRect->Child(size_t{0})->IsActive()); },
         "true", "false"},
        {"DramaCtrlMask", "<DramaCtrlMask dramaShowCtrlMask='false'/>", [&] { return says(Panel().drama_ctrlMask->IsActive()); }, "true",
         "false"},
        {"TutorialNextStep", "<TutorialNextStep turMark='bed'/>", [&] { return guided; }, "", "bed",
         [&] { Scene()->SetTutorialNextStepCall({this, [&](const std::string& step) { guided = step; }}); }},
        {"SetTimeLimitTotal", "<SetTimeLimitTotal TimeLimitTotaValue='90'/>", [&] { return says(Panel().ListData().timeLimitTotal); }, "0",
         "90"},
        {"InvokeAction", "<InvokeAction actionTrigger='thing' paramType='string' actParamsString='open;door'/>", [&] { return told; }, "",
         "thing open door"},
        {"RestartLevel", "<RestartLevel/>", [&] { return says(Saved().tipMarks.size()); }, "1", "0", [&] { Scene()->TipMark("a"); }},
        {"LevelFreeze", "<LevelFreeze/>", shows(UICommon::LOSE_PANEL), "false", "true"},
        {"LevelCompleted", "<LevelCompleted/>", shows(UICommon::WIN_PANEL), "false", "true"},
    };
    // An opening scene and a comic know these, an item and an advert come from outside, and one has nothing to hide any more.
    constexpr std::string_view ELSEWHERE[] = {"DramaFinish", "ComicsFinish", "ReturnPckItem", "IncentiveVideo", "FocusMarkHide"};
    // A newly registered kind fails here until it has a row above or a place in ELSEWHERE. The
    // loop goes on after a failure and so names all that are missing.
    for (auto& [kind, type] : Kinds::Of(TriggerResult::KIND).types)
        EXPECT_TRUE(std::ranges::count(table, kind, &Row::name) || std::ranges::count(ELSEWHERE, kind)) << kind << " is not tested";

    std::string triggers;
    // Ids count up from 300 by the row's place in the table: Animation gets 300, OsseoAnimation
    // 301. A new row shifts those after it, which is why the test goes by name.
    for (const Row& row : table)
        triggers += fmt::format(R"(<Node name="{}"><JqTrigger id="{}"><Create>{}</Create></JqTrigger></Node>)", row.name,
                                300 + (&row - table.data()), row.scene);
    // The format is read from a file and can't be checked at compile time, hence fmt::runtime.
    // Braces meant literally in results.xml must be doubled.
    Session::Get<Templates>().Add("cases/testtwo/CtrlPanel",
                                  fmt::format(fmt::runtime(ReadFile("tests/cases/engine/panel/results.xml")), triggers));

    for (const Row& row : table) {
        SCOPED_TRACE(row.name);
        OpenAnew();
        // Comes after the opening, which would wipe out its preparations, and before the first
        // look, which relies on them.
        if (row.first) row.first();
        EXPECT_EQ(row.look(), row.before);
        At(row.name).CheckAction_Creat();
        Seconds(0.5f);
        // The callback comes only at the end of the walk, so this row gets three and a half
        // seconds in all.
        if (row.name == "PlayerMove") Seconds(3);
        // The restart begins the case anew, so he has to arrive once more before anything is read.
        if (row.name == "RestartLevel") Arrive();
        EXPECT_EQ(row.look(), row.after);
        UIPanelManager::I().DecodeExit(false);
        Frames(5);
        // Otherwise the next row would find what this one saved: the mark set by TipMark would
        // make RemoveTipMark start with 1 instead of 0.
        DecodeManager::I().GetDecodeLevelSaveData("testtwo")->ClearData();
    }
    // The listener points to a local counter and must go before that does. An ASSERT in this test
    // would return early and skip this line, so the checks above are all EXPECTs.
    Log::StopListening(hear, &vibrations);
}

}  // namespace
}  // namespace cases
