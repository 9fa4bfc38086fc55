/*
 * Opens the screen time dialog and the age guide in a running game and counts how often they
 * report back. The tests hand over the same kind of callback, which raises done, so a report too
 * many shows up as a wrong number.
 */
#include <gtest/gtest.h>

#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "helpers/WholeStory.h"
#include "hub/dialogs/ScreenTimeManager.h"

namespace hub {
namespace {

struct ScreenTimeTest : testing::Test, Object {
    WholeStory game;
    int done = 0;
    Action<> count{this, [this] { ++done; }};
};

TEST_F(ScreenTimeTest, StaysUntilThePhoneAnswersAndPaysOnce) {
    game.Start({});
    ScreenTimeManager::Init(count);
    ScreenTimeManager::CheckResult(0);
    game.Play("wait 0.5 \n expect no ScreenTimePanel/closeBtn \n expect text coinNumText +10 \n key back \n expect ScreenTimePanel");
    EXPECT_EQ(done, 0);
    ScreenTimeManager::CheckResult(1);
    // The repeated answer must change nothing: done stays at 1, and the 10 diamonds at the end are
    // those of a single reward.
    ScreenTimeManager::CheckResult(1);
    game.Play("expect no ScreenTimePanel");
    EXPECT_EQ(done, 1);

    game.Play("restart \n until LevelPanel 30");
    ScreenTimeManager::Init(count);
    game.Play("expect no ScreenTimePanel \n expect errors 0");
    // After the restart Init reports back without showing the panel, which takes done from 1 to 2.
    EXPECT_EQ(done, 2);
    EXPECT_EQ(PropertyManager::UserGetDiamond(), 10);
}

TEST_F(ScreenTimeTest, CanBeDeclinedWhereThatIsAllowed) {
    game.Play("param ScreenTimeIgnore 1");
    game.Start({});
    ScreenTimeManager::Init(count);
    game.Play("wait 0.5 \n tap ScreenTimePanel/closeBtn \n expect no ScreenTimePanel");
    EXPECT_EQ(done, 1);
    EXPECT_TRUE(ScreenTimeManager::CanPop());
    ScreenTimeManager::Attent();
    game.Play("key back \n expect no ScreenTimeAttentPanel");
}

TEST_F(ScreenTimeTest, TheAgeGuideTellsOnceThatItWasClosed) {
    game.Start({});
    UIPanelManager::I().ShowPanel("AgeGuidePanel", {count});
    game.Play("key back \n expect no AgeGuidePanel");
    EXPECT_EQ(done, 1);
}

}  // namespace
}  // namespace hub
