#include "CaseTest.h"
#include "cases/engine/panel/DecodeModule.h"
#include "cases/engine/records/DecodeCommand.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/scripts/ActionMessageBase.h"
#include "framework/base/FileUtils.h"
#include "framework/modules/ModuleManager.h"

namespace cases {
namespace {

std::string story;  // what the script below heard

// Hears its triggers, and the scene as it was saved.
class TellingScript : public DecodeLevelBase {
public:
    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        story += "began with the drawer " + std::string(window->GetTriggerScriptByID(21)->node->IsActive() ? "shut " : "open ");
    }
    void OnUpdate() override { ++updates; }
    void OnPointerDown(const TouchEvent& touch) override { story += "pressed " + touch.pressed->Name() + " "; }
    void OnFocusShow(const std::string& key) override { story += "shows " + key + " "; }
    int updates = 0;
};
CASE_SCRIPT(decode, "test", TellingScript)

}  // namespace

TEST_F(CaseTest, ItsScriptHearsOfTheScene) {
    story.clear();
    Open("test");
    Tap(3);
    WaitFor([&] { return Thing(10).node->IsActiveInTree(); });
    Seconds(0.5f);
    Tap(11);
    EXPECT_EQ(story, "began with the drawer shut shows table pressed keyHere ");
    EXPECT_FALSE(ActionMessageBase::GetDecodeLevelBaseWithName(TriggerCtrlType::drama, "test"));
}

TEST_F(CaseTest, AnItemFollowsTheFingerOnceItHasRisen) {
    Open("test");
    Tap(3);
    WaitFor([&] { return Thing(10).node->IsActiveInTree(); });
    Seconds(0.5f);
    Tap(11);
    Seconds(1);
    Vec2 cell = Panel().GetPckFirstOption()->Position();
    auto* item = Panel().GetPckFirstOption()->GetInTree<PckItem>();
    Input& input = Session::Get<Input>();
    input.Press(0, cell);
    Frames(2);
    input.MoveTo(0, cell + Vec2{0, 50});
    Frames(2);
    EXPECT_TRUE(item->node->IsBelow(Panel().GetPckFirstOption()));
    input.MoveTo(0, cell + Vec2{0, 51});
    Frames(2);
    EXPECT_EQ(item->node->Position(), cell + Vec2(0, 51));
    input.Release(0);
    Frames(2);
    EXPECT_TRUE(item->node->IsBelow(Panel().GetPckFirstOption()));
}

TEST_F(CaseTest, WhatWasTakenTwiceCanBeUsedTwice) {
    Open("test");
    Thing(11).reuseItem = true;
    Thing(21).clauses = {{.events = {JqEvent{.actionType = ActionType::PckItem, .packItemTag = "p_key"}}}};
    Thing(21).loopLogic = true;
    Tap(3);
    WaitFor([&] { return Thing(10).node->IsActiveInTree(); });
    Seconds(0.5f);
    for (int i = 0; i < 2; ++i) Tap(11), Seconds(1);
    Tap(2);
    WaitFor([&] { return Thing(21).node->IsActiveInTree(); });
    Seconds(0.5f);
    for (int left : {2, 1}) {
        EXPECT_EQ(Scene()->CurLevelSaveData->pckItemList.size(), left);
        ASSERT_TRUE(Panel().GetPckFirstOption());
        Drag(Panel().GetPckFirstOption()->Position(), Thing(21).node->Position());
    }
    EXPECT_FALSE(Panel().GetPckFirstOption());
}

TEST_F(CaseTest, TheModuleAnswersForItsCases) {
    ModuleManager& modules = ModuleManager::I();
    auto solved = [&](std::vector<std::string> keys) { return modules.Invoke(ModuleType::Decode, MSG_Ques_DecodeCheck_List, {keys}); };
    Open("test");
    EXPECT_FALSE(solved({"test", "nothing"}));
    EXPECT_EQ(modules.Invoke(ModuleType::Decode, MSG_Get_CurrentLvKey).As<std::string>(), "test");
    Seconds(2);
    Scene()->Invoke(DecodeCtrl_levelFinish, {});
    EXPECT_TRUE(solved({"nothing", "test"}));

    // What is open goes before the case begins anew; the case itself stays.
    UIPanelManager::I().ShowPanel("TimeOutPanel");
    modules.Notification(ModuleType::Decode, MSG_DecodePanel_restart);
    EXPECT_FALSE(UIPanelManager::I().Live("TimeOutPanel"));
    EXPECT_TRUE(UIPanelManager::I().Live("DecodePanel"));
    Arrive();
}

TEST_F(CaseTest, ACaseWhoseTimeRanOutIsNotSolved) {
    Open("test");
    Scene()->ListData().restartMark = true;
    Scene()->Invoke(DecodeCtrl_levelFinish, {});
    EXPECT_FALSE(Scene()->ListData().completed);
}

TEST_F(CaseTest, NoHintIsSpentOnTheOpeningScene) {
    TutorialManager::Data().decodeLevel_1 = true;  // its guide would be in the way
    StartUp::OpenCase("021");
    WaitFor([this] { return UIPanelManager::I().Live("DecodePanel") && Panel().dramaGroup->IsActive() && Scene(); });
    Seconds(1);
    int hints = PropertyManager::UserGetTips();
    ASSERT_GT(hints, 0);
    Tap(Panel().tipBtn->node->Position());
    EXPECT_EQ(PropertyManager::UserGetTips(), hints);
    Tap(Panel().skipDramaBtn->node->Position());
    Arrive();
    Seconds(1);
    Tap(Panel().tipBtn->node->Position());
    EXPECT_EQ(PropertyManager::UserGetTips(), hints - 1);
}

TEST_F(CaseTest, ACloseUpGoesWithTheThingItBelongsTo) {
    Open("test");
    auto open = [this](int thing, int closeUp) {
        Tap(thing);
        WaitFor([&] { return Thing(closeUp).node->IsActiveInTree(); });
        Seconds(0.5f);
    };
    // Another thing without one, which he needs no step for.
    Thing(2).focusTrigger = nullptr;
    Thing(2).stOffSet = Thing(3).node->Position() + Thing(3).stOffSet - Thing(2).node->Position();
    open(3, 10);
    Tap(2);
    Seconds(0.5f);
    EXPECT_FALSE(Thing(10).node->IsActive());

    open(3, 10);
    Scene()->SubLevelStart(0);
    EXPECT_FALSE(Thing(10).node->IsActive());
}

// Were it written between two results, a game killed then would have lost the key for nothing.
TEST_F(CaseTest, WhatATriggerSavesAtOnceIsWhole) {
    Open("test");
    Panel().CurLevelSaveData->pckItemList = {"p_key"};
    Seconds(1.1f);
    auto expectSaved = [&](size_t items, int state) {
        auto saved = FileUtils::ReadOrNew<DecodeLevelSaveData>(DecodeUtils::KeyOf("test"));
        EXPECT_EQ(saved.pckItemList.size(), items);
        for (const DecodeClipData& trigger : saved.clipDatas)
            if (trigger.jqID == 2) EXPECT_EQ(trigger.stateValue, state);
    };
    std::vector<TriggerResult> results(3);
    results[0].resultType = ResultType::DeletePckItems;
    results[0].delete_pckItems = {"p_key"};
    results[1].resultType = ResultType::UnlockMapLevelID;
    results[1].unlockMapLevelID = "1";
    results[2].resultType = ResultType::ChangeState;
    results[2].stateValue = 5;
    Thing(2).TriggerResultHandle(results);
    expectSaved(1, 0);
    Frames(1);
    expectSaved(0, 5);
}

TEST_F(CaseTest, TheIdleEventComesOnceARoom) {
    Open("test");
    Thing(2).clauses = {{.events = {JqEvent{.actionType = ActionType::TriggerEventTimeOut}}}};
    Thing(2).loopLogic = false;
    Thing(2).curentLogicID = 0;
    Seconds(29);
    EXPECT_EQ(Thing(2).curentLogicID, 0);
    Seconds(1.2f);
    EXPECT_EQ(Thing(2).curentLogicID, 1);
    Thing(2).curentLogicID = 0;
    Seconds(31);
    EXPECT_EQ(Thing(2).curentLogicID, 0);
}

}  // namespace cases
