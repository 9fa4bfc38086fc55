/*
 * Checks the points of splines and Bezier curves against values worked out by hand.
 */
#include <gtest/gtest.h>

#include "framework/base/CurveUtils.h"
#include "framework/base/Utils.h"

TEST(CurveUtils, ASplineRunsThroughItsPoints) {
    std::vector<Vec2> points{{0, 0}, {10, 5}, {20, 0}, {30, 9}, {40, 0}};
    auto line = CurveUtils::DrawCatmullRomSpline(4, false, points), loop = CurveUtils::DrawCatmullRomSpline(4, true, points);
    // Each stretch gives 4 + 1 points with both its ends, so joints appear twice: 4 stretches make
    // 20, and the closing one makes 25.
    ASSERT_EQ(line.size(), 20u);
    ASSERT_EQ(loop.size(), 25u);
    for (size_t i = 0; i + 1 < points.size(); ++i) {
        EXPECT_EQ(line[i * 5], points[i]);
        EXPECT_EQ(line[i * 5 + 4], points[i + 1]);
    }
    // Halfway from (10, 5) to (20, 0): 9/16 * 5 - 1/16 * 9 = 2.25.
    EXPECT_NEAR(Distance(line[7], {15, 2.25f}), 0, 1e-4);  // 9/16 of the two beside it, less 1/16 of the next
    EXPECT_EQ(loop.back(), points[0]);
    EXPECT_TRUE(CurveUtils::DrawCatmullRomSpline(4, false, {{1, 1}}).empty());
}

TEST(CurveUtils, ABezierCurveIsDrawnTowardsItsInnerPoints) {
    const Vec2 from{0, 0}, over{50, 100}, to{100, 0};
    EXPECT_EQ(Utils::BezierCurveWithThree(from, over, to, 4), (std::vector<Vec2>{from, {25, 37.5f}, {50, 50}, {75, 37.5f}, to}));
    EXPECT_NEAR(Utils::BezierCurveWithThree(from, over, to, 10).back().x, 90, 0.01);  // ten tenths are a little more than 1
    EXPECT_EQ(CurveUtils::GetBezierCurveWithThreePoints(from, over, to, 10).back(), to);
    // Halfway, the four points weigh 1, 3, 3 and 1 eighths: x = 400 / 8 and y = 480 / 8.
    EXPECT_EQ(CurveUtils::BezierCurveWithUnlimitPoints({from, {0, 80}, {100, 80}, to}, 2)[1], (Vec2{50, 60}));
}
