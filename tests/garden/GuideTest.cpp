/*
 * Follows the guides of the garden step by step as a new player meets them. After plays some lines
 * and then tells which guide is up and which node it points at, so each expectation is a tap and
 * the step that must follow. The steps build on one another within a test: a line left out or
 * moved changes what all later ones see.
 */
#include "InGarden.h"
#include "doors/Garden.h"
#include "hub/tutorial/GuideView.h"

using namespace garden;

namespace {

class GardenGuide : public InGarden {
protected:
    // Unlike Begin, this marks no guide as done. The tutorial panel that the start may have
    // brought up is hidden before entering, so that After sees the garden's own guides.
    void SetUp() override {
        NewPlayer();
        StartGame();
        UIPanelManager::I().HidePanel(TUTORIAL_PANEL, true, true);
        Enter();
    }
    // The guide that runs, and what it lets the player touch.
    std::string After(const std::string& lines) {
        // Gives "nothing" when no guide is shown, the bare mode when it has no target, as during
        // an animation, and otherwise "mode at node", such as "garden_get at 3".
        Play(lines);
        auto& panels = UIPanelManager::I();
        if (!panels.CheckPanelShow(TUTORIAL_PANEL)) return "nothing";
        Node* target = panels.Live(TUTORIAL_PANEL.name)->node->GetInTree<hub::GuideView>()->Target();
        return std::string(NameOf(panels.NotificationFunc(Tutorial_mode))) + (target ? " at " + target->Name() : "");
    }
};

}  // namespace

TEST_F(GardenGuide, LeadsThroughTheFirstBoardAndTheFirstFlower) {
    // Going back is tried here and on the board, and must not lead out of the guide.
    EXPECT_EQ(After("key back; wait 0.1"), "garden_enter at goFpGameBtn");
    EXPECT_EQ(After("tap goFpGameBtn; wait 0.1; key back; wait 0.1; expect FPGamePanel"), "garden_getfeiliao at 2");
    EXPECT_EQ(ModuleManager::I().Invoke(MSG_Garden_GetSeedBtn), &Sight::Find("gameBgGroup/3"));
    EXPECT_EQ(After("tap gameBgGroup/2; wait 0.5"), "garden_getseed at 3");
    EXPECT_EQ(After("tap gameBgGroup/3; wait 0.5"), "garden_get at 3");
    // The last card collected closes the board by itself; no back key is played.
    EXPECT_EQ(After("tap gameBgGroup/2; tap gameBgGroup/3; wait 0.5; expect no FPGamePanel"), "garden_goflowerroom at goFlowerRoomBtn");
    Play("expect save GardenFPgameSaveData.backData.FengLing 1; expect save GardenFPgameSaveData.backData.HuaFei_Lv1 1");

    EXPECT_EQ(After("tap goFlowerRoomBtn; wait 0.1"), "garden_plant at 0");
    EXPECT_EQ(After("tap FlowerRoomPanel/gameBgGroup/0; wait 0.3"), "garden_plant at FengLing");
    EXPECT_EQ(After("tap backGroup/0"), "garden_plant");
    EXPECT_EQ(After("wait 0.7"), "garden_plant at 0");
    EXPECT_EQ(After("tap FlowerRoomPanel/gameBgGroup/0"), "garden_plant");
    EXPECT_EQ(After("wait 2.8"), "garden_plant at gameBtn");
    // Here the back key works again, and closes first the board and then the flower room.
    EXPECT_EQ(After("tap gameBtn; wait 0.1; key back; wait 0.1; key back; wait 0.1; expect no FlowerRoomPanel"), "nothing");

    EXPECT_EQ(After("tap spring_table/lockBtn; key back; wait 0.1"), "garden_build");
    EXPECT_EQ(After("tap unlockArchitecturePanel/closeBtn; tap spring_table/lockBtn; expect save GardenData.Garden_Tut false"), "nothing");
}

TEST_F(GardenGuide, NeverLocksASecondVisit) {
    // The game is restarted in the middle of the guide. On the next visit the guide is not taken
    // up again: the garden is unlocked and even the last step counts as done.
    Play("expect save GardenData.Garden_Tut true; restart");
    StartGame();
    Enter();
    Play("expect save GardenData.Garden_Tut false; expect save TutorialData.garden_orderOver true");
}

TEST_F(GardenGuide, ShowsTheFirstOrder) {
    Guide::MarkDone(&TutorialData::garden_plant);
    Guide::Hide();
    Play("garden orders; tap goFlowerRoomBtn; wait 0.1");
    // The message starts the guide for orders directly, without a flower being grown first.
    ModuleManager::I().Notification(MSG_Garden_Tut_clickOrderBtn);
    EXPECT_EQ(After("wait 0.1"), "garden_order at orderBtn");
    EXPECT_EQ(After("tap orderBtn; wait 0.5"), "garden_order at 0");
    EXPECT_EQ(After("tap orderGroup/0; wait 0.5"), "garden_order at outBtn");
    EXPECT_EQ(After("tap outBtn; wait 1; expect adBtn"), "garden_orderOver");
    EXPECT_EQ(After("tap OrderItemPanel/closeBtn; expect save GardenData.Garden_Tut false"), "nothing");
}
