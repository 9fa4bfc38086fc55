/*
 * A start mark one day ahead is capped at the full 600 seconds; 120 frames of a sixtieth later 598
 * remain, so the first call must have moved the start to now.
 */
#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "framework/base/Utils.h"

TEST(TimeLeft, IsNeverMoreThanTheTimersLengthAndRunsOnFromThere) {
    Session session{{.testClock = true}};
    const TimeSpan length = TimeSpan::Minutes(10);
    std::string mark = (Session::Get<Clock>().Now() + TimeSpan::Days(1)).ToMark();  // the clock was set back a day
    EXPECT_EQ(Utils::TimeLeft(mark, length), length);
    for (int frame = 0; frame < 120; ++frame) session.Step();
    EXPECT_NEAR(Utils::TimeLeft(mark, length).TotalSeconds(), 598, 0.1);
}
