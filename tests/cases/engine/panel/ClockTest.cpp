/*
 * Runs the clock of DecodeManager without a scene, so that its text, its warning and its end can
 * be checked alone. Begin hands it a record and two callbacks, and Seconds then steps the session
 * and the clock by hand. The tests read what came back from the text, the count of warnings and
 * the record, so Begin has to come first.
 */
#include <gtest/gtest.h>

#include "cases/engine/panel/DecodeManager.h"
#include "engine/scene/Template.h"
#include "framework/panels/UIPanelManager.h"

namespace cases {

struct BarePanel : UIPanelBase {
    FIELDS(BarePanel)
};
COMPONENT(BarePanel)

// The clock of a case with a limit of 60 seconds, of which `left` remain.
class ClockTest : public testing::Test {
protected:
    void Begin(float left) {
        config.timeLimit = true;
        config.timeLimitValue = 60;
        data->timeLimitTotal = left;
        clock.TimeLimitInit(config, data, {&clock, [this](const std::string& text) { shown = text; }}, {&clock, [this] { ++bubbles; }});
        clock.TimeLimitBegin();
    }
    // The session steps before the clock looks, so that each of the 60 passes a second brings new
    // time.
    void Seconds(double seconds) {
        for (int i = 0; i < seconds * 60; ++i) session.Step(), clock.OnUpdate();
    }

    Session session{{.testClock = true}};
    DecodeManager& clock = DecodeManager::I();
    LevelConfigAssetData config;
    std::shared_ptr<LevelListData> data = std::make_shared<LevelListData>("clock", 0, false);
    std::string shown;
    int bubbles = 0;
};

TEST_F(ClockTest, GoesOnWhereItStopped) {
    Begin(42.5f);
    Seconds(0.1);
    // About 42.4 seconds are left, and a begun second is shown whole.
    EXPECT_EQ(shown, "00:43");
    Begin(0);
    Seconds(0.1);
    // A record with nothing left begins with the full limit.
    EXPECT_EQ(shown, "01:00");
}

TEST_F(ClockTest, WarnsOnceThenEndsTheCase) {
    Session::Get<Templates>().Add("UIPanel/TimeOutPanel", "<BarePanel/>");
    Begin(16);
    Seconds(0.9);
    // 15.1 seconds are left here, just above the 15 at which the warning comes.
    EXPECT_EQ(bubbles, 0);
    Seconds(10);
    EXPECT_EQ(bubbles, 1);
    EXPECT_FALSE(data->restartMark);
    Seconds(6);
    EXPECT_TRUE(data->restartMark);
    EXPECT_TRUE(UIPanelManager::I().CheckPanelShow("TimeOutPanel"));
}

TEST_F(ClockTest, StandsStillWhileItIsPausedAndEndsNoSolvedCase) {
    Begin(5);
    clock.timePause = true;
    Seconds(10);
    // An exact comparison, since a pause may not take even a frame's time.
    EXPECT_EQ(data->timeLimitTotal, 5);
    clock.timePause = false;
    data->completed = true;
    Seconds(10);
    EXPECT_EQ(bubbles, 0);
    EXPECT_FALSE(data->restartMark);
}

}  // namespace cases
