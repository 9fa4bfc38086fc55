#include "CaseTest.h"
#include "cases/engine/panel/DecodeModule.h"
#include "cases/engine/records/DecodeCommand.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/scripts/ActionMessageBase.h"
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
