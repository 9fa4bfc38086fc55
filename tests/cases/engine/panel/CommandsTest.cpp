/*
 * Checks separate rules of a running case, from its script and the bag to talks, time, hints,
 * energy and saving. A test opens a case first, because Scene, Panel and Thing reach into the live
 * panel. Many then rewrite a trigger's clauses or call the scene directly, to get a situation that
 * the case itself doesn't offer. The outcome is read from the nodes, the records or the saved
 * file.
 */
#include "CaseTest.h"
#include "cases/engine/panel/DecodeModule.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/results/CaseResults.h"
#include "cases/engine/results/FigureResults.h"
#include "cases/engine/results/SceneResults.h"
#include "cases/engine/scripts/ActionMessageBase.h"
#include "doors/Decode.h"
#include "engine/draw/Likeness.h"
#include "engine/scene/Template.h"
#include "framework/base/FileUtils.h"
#include "framework/modules/ModuleManager.h"

namespace cases {
namespace {

std::string story;  // what the script below heard

// Hears its triggers, and the scene as it was saved.
class TellingScript : public DecodeLevelBase {
public:
    // Node 21 is active as long as the drawer is shut, so this line tells in which state the
    // script finds the scene when it begins.
    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        story += "began with the drawer " + std::string(window->GetTriggerScriptByID(21)->node->IsActive() ? "shut " : "open ");
    }
    void OnUpdate() override { ++updates; }
    void OnPointerDown(const TouchEvent& touch) override { story += "pressed " + touch.pressed->Name() + " "; }
    void OnFocusShow(const std::string& key) override { story += "shows " + key + " "; }
    int updates = 0;
};
// Registered for the decode kind alone: asking for a drama script with the same key finds none, as
// the first test checks.
CASE_SCRIPT(decode, "test", TellingScript)

}  // namespace

TEST_F(CaseTest, ItsScriptHearsOfTheScene) {
    // The text outlives a test, and other tests here open the same case with the same script.
    story.clear();
    Open("test");
    TakeKey();
    EXPECT_EQ(story, "began with the drawer shut shows table pressed keyHere ");
    EXPECT_FALSE(ActionMessageBase::GetDecodeLevelBaseWithName(TriggerCtrlType::drama, "test"));
}

TEST_F(CaseTest, AnItemFollowsTheFingerOnceItHasRisen) {
    Open("test");
    TakeKey();
    Vec2 cell = Panel().GetPckFirstOption()->Position();
    auto* item = Panel().GetPckFirstOption()->GetInTree<PckItem>();
    Input& input = Session::Get<Input>();
    input.Press(0, cell);
    Frames(2);
    input.MoveTo(0, cell + Vec2{0, 50});
    Frames(2);
    // At exactly 50 units the item still lies in its cell; at 51 it has left it and sits under the
    // finger. From then on it follows sideways as well.
    EXPECT_TRUE(item->node->IsBelow(Panel().GetPckFirstOption()));
    input.MoveTo(0, cell + Vec2{0, 51});
    Frames(2);
    EXPECT_EQ(item->node->Position(), cell + Vec2(0, 51));
    input.MoveTo(0, cell + Vec2{90, 300});
    Frames(2);
    EXPECT_EQ(item->node->Position(), cell + Vec2(90, 300));
    input.Release(0);
    Frames(2);
    EXPECT_TRUE(item->node->IsBelow(Panel().GetPckFirstOption()));
    // Back in the bag it has its small size again, narrower than the cell.
    EXPECT_LT(item->node->WorldRect().w, Panel().GetPckFirstOption()->WorldRect().w);
}

TEST_F(CaseTest, WhatWasTakenTwiceCanBeUsedTwice) {
    Open("test");
    Thing(11).reuseItem = true;
    // The new event has no results, so the drawer stays where it is and, with loopLogic, can take
    // the second key too.
    Thing(21).clauses = {{.events = {JqEvent{.actionType = ActionType::PckItem, .packItemTag = "p_key"}}}};
    Thing(21).loopLogic = true;
    LookAt(3);
    for (int i = 0; i < 2; ++i) Tap(11), Seconds(1);
    LookAt(2);
    // The count is checked before each drop: two keys, then one, and after the loop the bag is
    // empty.
    for (int left : {2, 1}) {
        EXPECT_EQ(Scene()->CurLevelSaveData->pckItemList.size(), left);
        ASSERT_TRUE(Panel().GetPckFirstOption());
        Drag(Panel().GetPckFirstOption()->Position(), Thing(21).node->Position());
    }
    EXPECT_FALSE(Panel().GetPckFirstOption());
}

TEST_F(CaseTest, TheModuleAnswersForItsCases) {
    ModuleManager& modules = ModuleManager::I();
    // One solved case among the keys is enough for a yes, wherever it stands in the list.
    auto solved = [&](std::vector<std::string> keys) { return modules.Invoke(MSG_Ques_DecodeCheck_List, keys); };
    Open("test");
    EXPECT_FALSE(solved({"test", "nothing"}));
    EXPECT_EQ(modules.Invoke(MSG_Get_CurrentLvKey), "test");
    Seconds(2);
    Scene()->LevelCompleted();
    EXPECT_TRUE(solved({"nothing", "test"}));

    // What is open goes before the case begins anew; the case itself stays.
    UIPanelManager::I().ShowPanel("TimeOutPanel");
    modules.Notification(MSG_DecodePanel_restart, false, false);
    EXPECT_FALSE(UIPanelManager::I().Live("TimeOutPanel"));
    EXPECT_TRUE(UIPanelManager::I().Live("DecodePanel"));
    Arrive();
}

TEST_F(CaseTest, AMinuteIsCountedFromTheStartSignToTheEnd) {
    TutorialManager::Change().decodeLevel_1 = true;
    auto shows = [](const AnyPanel& panel) { return UIPanelManager::I().CheckPanelShow(panel); };
    StartUp::OpenCase("021");
    // The limit is put into the loaded configuration while the opening scene still runs, before
    // the clock has begun to count.
    Panel().CurLevelCommand->curLvConfigAsset->timeLimit = true;
    Panel().CurLevelCommand->curLvConfigAsset->timeLimitValue = 60;
    // This reference is read again after the case was left and reopened, so the record has to
    // outlive the panel's visit.
    LevelListData& record = Panel().ListData();
    WaitFor([&] { return shows(UICommon::DECODE_TARGET_DETAIL_PANEL); }, 30);  // after the opening scene
    Seconds(5);
    Arrive();
    Seconds(3);
    EXPECT_TRUE(shows(UICommon::TIME_LIMIT_PANEL));
    // Neither the five seconds with the goal open nor the three with the start sign have cost any
    // time.
    EXPECT_EQ(record.timeLimitTotal, 60);

    WaitFor([&] { return record.timeLimitTotal <= 42.5f; }, 30);
    UIPanelManager::I().DecodeExit(false);
    Seconds(5);
    Open("021");
    WaitFor([&] { return Panel().tlRect_detail->IsActive(); });
    // The five seconds outside the case didn't count: it goes on from about 42.5, which is shown
    // rounded up.
    EXPECT_EQ(Panel().tlText_detail->text, "00:43");

    WaitFor([&] { return shows(UICommon::TIME_BUBBLE_PANEL); }, 30);
    // The tolerance of 0.05 is three frames at 60 a second.
    EXPECT_NEAR(record.timeLimitTotal, 15, 0.05);
    WaitFor([&] { return shows(UICommon::TIME_OUT_PANEL); });
    EXPECT_NEAR(record.timeLimitTotal, 0, 0.05);
    // Once the time is out, a completion that comes late changes nothing: no record and no winning
    // panel.
    Scene()->LevelCompleted();
    EXPECT_FALSE(record.completed);
    EXPECT_FALSE(shows(UICommon::WIN_PANEL));
}

TEST_F(CaseTest, ARoomMayBeginWithADialogue) {
    Open("testrooms");
    Seconds(0.5f);
    // Thing 3 gets a copy of the result that opens thing 31's dialogue, so that the change of room
    // brings it at once. The fade between rooms must be gone all the same, or it would cover the
    // talk.
    Thing(3).clauses[0].events[0].results.push_back(Thing(31).clauses[0].events[0].results[0]);
    Scene()->SwitchLevels(1);
    Seconds(0.5f);
    EXPECT_TRUE(Scene()->node->FindBelow("DialogCtrl")->IsActiveInTree());
    EXPECT_FALSE(Panel().ctrlFadeImg->node->IsActive());
}

TEST_F(CaseTest, ATalkGivesWaySoftlyToTheNotebookAndIsntSeenAgainBehindIt) {
    Open("testrooms");
    Scene()->OpenDialog(std::make_shared<DialogAsset>(DialogAsset{"talk", {{.keys = {"Level_title"}}}}));
    Seconds(2);
    // Drawing and asking belong together here: the picture is taken first, then the panel is
    // searched for a likeness that is still fading.
    auto isFading = [this] {
        Session::Get<Renderer>().SavePicture(folder / "drawn.png", 54);  // only what was drawn leaves a likeness
        return Panel().node->GetInTree<Likeness>() != nullptr;
    };
    EXPECT_FALSE(isFading());
    Tap(2);
    WaitFor([this] { return Thing(20).node->IsActiveInTree(); });
    EXPECT_FALSE(Panel().node->FindBelow("DialogCtrl")->IsActive());
    // The talk was closed behind the close-up, so no likeness of it may appear over the close-up.
    EXPECT_FALSE(isFading());

    Scene()->OpenDialog(std::make_shared<DialogAsset>(DialogAsset{"talk", {{.keys = {"Level_title"}}}}));
    Seconds(2);
    // Called for its drawing alone. The talk must have been drawn before the tap closes it, or
    // there would be nothing to fade.
    isFading();
    Tap(Detective().Position() + Vec2{100, 0});
    EXPECT_TRUE(isFading());
}

TEST_F(CaseTest, ACloseUpHearsThatItIsHiddenWhenTheRoomChanges) {
    Open("testrooms");
    LookAt(2);
    Thing(20).clauses = {{.events = {JqEvent{.actionType = ActionType::OnFocusHide}}}};
    Scene()->SwitchLevels(1);
    // The clause has no results, so the step from 0 to 1 is the only sign that the event was
    // heard.
    EXPECT_EQ(Thing(20).curentLogicID, 1);
}

TEST_F(CaseTest, WhatWasThoughtInTheRoomEndsWhereHeLeavesAndACloseUpsThoughtStays) {
    Open("test");
    LookAt(3);
    // Makes an anchor for a thought 290 above the given feet. Its window is set by hand, because
    // the test makes this node and not the scene.
    auto placeAt = [this](Vec2 feet) {
        Node* place = Session::Get<Templates>().Get("room/Thought").Make(Scene()->curSceneContent.Get());
        place->SetPosition(feet + Vec2{0, 290});
        place->Get<JqTrigger>()->window = Scene();
        return place->Get<JqTrigger>();
    };
    Vec2 here = Detective().Position(), there = here + Vec2{0, 400};
    JqTrigger *thinksHere = placeAt(here), *thinksThere = placeAt(there);
    // Opens a thought at the anchor while he stands at `here`, moves him to `to` and tells whether
    // it closed within three frames. The three seconds before it let the thought of the last call
    // settle.
    auto isLeft = [&](JqTrigger& at, Vec2 to) {
        Detective().SetPosition(here);
        Seconds(3);
        results::OpenMonolog thought;
        thought.monologAsset = std::make_shared<MonologAsset>(MonologAsset{.keys = {"Level_title"}});
        thought.monoAnchorTri = &at;
        thought.Run(at);
        Detective().SetPosition(to);
        Frames(3);
        return !Panel().node->FindBelow("MonologCtrl")->IsActive();
    };
    EXPECT_TRUE(isLeft(*thinksHere, there));
    EXPECT_FALSE(isLeft(*thinksThere, there));  // it came together with him
    // Thing 11 lies in the close-up, so his distance from it in the room doesn't matter.
    EXPECT_FALSE(isLeft(Thing(11), there));
}

TEST_F(CaseTest, NoHintIsSpentOnTheOpeningScene) {
    TutorialManager::Change().decodeLevel_1 = true;  // its guide would be in the way
    StartUp::OpenCase("021");
    // Panel() dereferences what Live returns, so Live has to be asked first.
    WaitFor([this] { return UIPanelManager::I().Live("DecodePanel") && Panel().dramaGroup->IsActive() && Scene(); });
    Seconds(1);
    int hints = PropertyManager::UserGetTips();
    // With no hints at hand the next check would pass without proving anything.
    ASSERT_GT(hints, 0);
    Tap(Panel().tipBtn->node->Position());
    EXPECT_EQ(PropertyManager::UserGetTips(), hints);
    Tap(Panel().skipDramaBtn->node->Position());
    Arrive();
    Seconds(1);
    Tap(Panel().tipBtn->node->Position());
    EXPECT_EQ(PropertyManager::UserGetTips(), hints - 1);
}

TEST_F(CaseTest, ASolvedCaseBeginsAnewEvenIfTheGameIsKilledInItsOpeningScene) {
    TutorialManager::Change().decodeLevel_1 = true;
    // The mark "told" is the witness: if it is still there at the end, the old record has survived
    // the new beginning.
    DecodeUtils::SaveData({.tipMarks = {"told"}, .showDrama = true}, "021");
    Open("021");
    Scene()->LevelCompleted();
    StartUp::OpenCase("021");
    Seconds(4);
    ASSERT_TRUE(Panel().dramaGroup->IsActive());
    // The kill drops what the store hasn't written yet, so the fresh record must have been saved
    // before the opening scene ended.
    StartAgain(true);
    StartUp::OpenCase("021");
    EXPECT_EQ(Panel().CurLevelSaveData->tipMarks, std::vector<std::string>{});
}

TEST_F(CaseTest, ACloserLookIsPaidWithEnergy) {
    Open("test");
    int looks = 0;
    // Leaves 5. A look costs 3, so the first leaves 2 and the second can't be paid: it calls
    // nothing, takes nothing and keeps its button.
    PropertyManager::UserReduceAP(PropertyManager::UserGetAP() - 5);
    for (int i = 0; i < 2; ++i) {  // the second time it isn't enough
        Panel().talk.ShowApGuide({&Panel(), [&] { ++looks; }});
        Panel().fades.Uncover();
        Seconds(0.5f);
        Picture("energy");
        Node* button = Scene()->node->FindBelow("okBtn");
        Tap(button->Position());
        EXPECT_EQ(looks, 1);
        EXPECT_EQ(PropertyManager::UserGetAP(), 2);
        EXPECT_EQ(button->IsActiveInTree(), i == 1);
    }
}

TEST_F(CaseTest, ThePiggyBankShowsHowFullItIs) {
    Open("test");
    LevelSundrySaveData& bank = LevelRecords::I().sundry.Change();
    // Joins the names of all active looks except the pig itself, so two looks at once would give a
    // longer name and fail.
    auto shown = [&] {
        ModuleManager::I().Notification(MSG_FirstPayBtnHide);
        std::string names;
        for (Node* look : Panel().FirstPayBtn->node->Children())
            if (look->IsActiveInTree() && look->Name() != "piggy") names += look->Name();
        return names;
    };
    // 20 and 21 are the two sides of the step from "few" to "some".
    for (auto [diamonds, look] : {std::pair{0, ""}, {20, "few"}, {21, "some"}, {59, "many"}, {62, "full"}}) {
        bank.firstPayCount = diamonds;
        EXPECT_EQ(shown(), look);
    }
    Seconds(1);
    Picture("bank");
    // The flag hides every look, although the bank still holds 62.
    bank.firstFlag = true;
    EXPECT_EQ(shown(), "");
}

TEST_F(CaseTest, ACloseUpGoesWithTheThingItBelongsTo) {
    Open("test");
    // Another thing without one, which he needs no step for.
    Thing(2).focusTrigger = nullptr;
    // His standing place is a thing's position plus its offset. Thing 2's own position cancels out
    // here, which leaves the place where he already stands for thing 3.
    Thing(2).stOffSet = Thing(3).node->Position() + Thing(3).stOffSet - Thing(2).node->Position();
    LookAt(3);
    Tap(2);
    Seconds(0.5f);
    EXPECT_FALSE(Thing(10).node->IsActive());

    LookAt(3);
    Scene()->SubLevelStart(0);
    EXPECT_FALSE(Thing(10).node->IsActive());
}

// Were it written between two results, a game killed then would have lost the key for nothing.
TEST_F(CaseTest, WhatATriggerSavesAtOnceIsWhole) {
    Open("test");
    Panel().CurLevelSaveData->pckItemList = {"p_key"};
    // Gives the key put in by hand time to be saved, so that the file starts from a known state.
    Seconds(1.1f);
    auto expectSaved = [&](size_t items, int state) {
        // Read from the file and not from the live record, which has already changed by then.
        auto saved = FileUtils::ReadOrNew<DecodeLevelSaveData>(DecodeUtils::KeyOf("test"));
        EXPECT_EQ(saved.pckItemList.size(), items);
        for (const DecodeClipData& trigger : saved.clipDatas)
            if (trigger.jqID == 2) EXPECT_EQ(trigger.stateValue, state);
    };
    results::DeletePckItems uses;
    uses.delete_pckItems = {"p_key"};
    results::UnlockMapLevelID saves;
    saves.unlockMapLevelID = "1";
    results::ChangeState changes;
    changes.stateValue = 5;
    // The result that saves stands between two that change something, so a save made on the spot
    // would hold the first change without the second.
    TriggerResults all{uses, saves, changes};
    Thing(2).TriggerResultHandle(all);
    // Right after the run the file still has the old state whole, with the key and state 0. One
    // frame later it has both changes.
    expectSaved(1, 0);
    Frames(1);
    expectSaved(0, 5);
}

TEST_F(CaseTest, ATapAtTheRoomsSideLeavesAllOfHimInSight) {
    Open("testrooms");
    Seconds(1);
    Rect room = Detective().Parent()->WorldRect();
    // Five units inside the right edge, then the left: his middle can't stand there without part
    // of him leaving the room.
    for (float x : {room.Max().x - 5, room.x + 5}) {
        Tap({x, room.y + 50});
        Seconds(5);
        Rect body = Detective().WorldRect();
        // He stops short of the finger, but by no more than his own width.
        EXPECT_NEAR(body.Center().x, x, body.w);
        EXPECT_GE(body.x, room.x);
        EXPECT_LE(body.Max().x, room.Max().x);
    }
}

TEST_F(CaseTest, TheIdleEventComesOnceARoom) {
    Open("test");
    Thing(2).clauses = {{.events = {JqEvent{.actionType = ActionType::TriggerEventTimeOut}}}};
    Thing(2).loopLogic = false;
    Thing(2).curentLogicID = 0;
    Seconds(29);
    EXPECT_EQ(Thing(2).curentLogicID, 0);
    // 30.2 seconds without a touch have passed by now, so the event lies between 29 and that.
    Seconds(1.2f);
    EXPECT_EQ(Thing(2).curentLogicID, 1);
    // Set back so that a second event would be heard, yet another 31 idle seconds bring none.
    Thing(2).curentLogicID = 0;
    Seconds(31);
    EXPECT_EQ(Thing(2).curentLogicID, 0);
}

}  // namespace cases
