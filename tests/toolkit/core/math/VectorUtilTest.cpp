/*
 * Checks the free functions on plain float and integer vectors, and the numeric derivative.
 * Component functions and distances are tried at the limits of their types, bounds against random
 * points that must lie inside, and the slope against functions whose derivative is known.
 */
#include <random>

#include <gtest/gtest.h>

#include "toolkit/core/math/NumericsUtil.h"

namespace toolkit {
namespace {

using namespace VectorUtil;

TEST(VectorUtil, WorksByComponent) {
    // INT32_MIN has no positive counterpart in 32 bits, so it stays as it is.
    EXPECT_EQ(AbsComponents(Vec2Int{INT32_MIN, -5}), (Vec2Int{INT32_MIN, 5}));
    EXPECT_FALSE(std::signbit(AbsComponents(Vec4{0, 0, 0, -0.0f}).w));
    // 65536 * 65536 is 2^32 and wraps to 0.
    EXPECT_EQ(ScaleComponents(Vec3Int{65536, 2, 3}, Vec3Int{65536, 4, -5}), (Vec3Int{0, 8, -15}));
    // Argument order matters with NaN: in the first vector it gives way to the other value, in the
    // second it is returned.
    EXPECT_EQ(Min(Vec2{NAN_FLOAT, 1}, Vec2{2, 3}), (Vec2{2, 1}));
    Vec2 second = Min(Vec2{2, 1}, Vec2{NAN_FLOAT, 3});
    EXPECT_TRUE(std::isnan(second.x) && second.y == 1);
    // The lower bound is tested first: 5 is below 10 and becomes 10. 11 isn't, but it exceeds the
    // upper bound 0 and becomes 0.
    EXPECT_EQ(ClampComponents(Vec3{5, 11, 0}, Vec3{10, 10, 1}, Vec3{0, 0, 2}), (Vec3{10, 0, 1}));
    EXPECT_TRUE(IsNaN(ClampComponents(NaN3, Vec3{}, Vec3{})));
}

TEST(VectorUtil, MeasuresDistances) {
    // The difference is 2^31, one too large for an int, and its square is 2^62.
    EXPECT_FLOAT_EQ(SqrDistance(Vec2Int{INT32_MAX, 0}, Vec2Int{-1, 0}), 4.611686e18f);
    EXPECT_EQ(SqrDistance(Vec4{1, 2, 3, 4}, Vec4{}), 30);
    EXPECT_EQ(PreciseDistance({0, 0, 0}, {1, 1, 1}), 1.7320508075688772);
    EXPECT_TRUE(IsInSphere({2, 0, 0}, {}, 2) && IsInSphere({2, 0, 0}, {}, -2) && !IsInSphere({2.001f, 0, 0}, {}, 2));
    // The last argument is the full size, so the box reaches 1 to each side, borders included. A
    // negative size contains nothing.
    EXPECT_TRUE(IsInAabb({1, -1, 1}, {}, {2, 2, 2}));
    EXPECT_FALSE(IsInAabb({0, 0, NAN_FLOAT}, {}, {2, 2, 2}) || IsInAabb({0, 0, 0}, {}, {2, 2, -2}));
}

TEST(VectorUtil, EnclosesAllPoints) {
    EXPECT_EQ(Bounds(Items<Vec2>{}), (std::pair<Vec2, Vec2>()));
    EXPECT_EQ(Bounds(Items<Vec2>{{1, 5}, {3, 2}}), (std::pair<Vec2, Vec2>({1, 2}, {3, 5})));
    EXPECT_EQ(Bounds(Items<Vec3Int>{{1, 2, 3}}), (BoxInt{{1, 2, 3}, {}}));
    // The box holds the lowest corner and the size: y runs from -2 to 0, which gives 2. A single
    // point has size zero.
    EXPECT_EQ(Bounds(Items<Vec3Int>{{0, 0, 0}, {4, -2, 1}}), (BoxInt{{0, -2, 0}, {4, 2, 1}}));
    std::mt19937 random(1);
    std::uniform_real_distribution<float> place(-10, 10);
    for (int round = 0; round < 1000; ++round) {
        std::vector<Vec3> points(1 + random() % 20);
        for (Vec3& p : points) p = {place(random), place(random), place(random)};
        Box box = Bounds(Items<Vec3>(points));
        for (Vec3 p : points) ASSERT_TRUE(box.Contains(p) && box.SqDistance(p) == 0);
        // Containing the points would also be true of too large a box, so some point must lie on
        // its border.
        ASSERT_TRUE(std::ranges::any_of(points, [&](Vec3 p) { return p.x == box.min.x; }));
        ASSERT_TRUE(std::ranges::any_of(points, [&](Vec3 p) { return p.z == box.max.z; }));
    }
}

TEST(NumericsUtil, EstimatesTheSlope) {
    auto square = NumericsUtil::ApproximateDerivative<double>([](double t) { return t * t; });
    EXPECT_NEAR(square(3), 6, 1e-10);
    auto cube = NumericsUtil::ApproximateDerivative<float>([](float t) { return t * t * t; });
    // The slope of a cube measured over t - h and t + h is 3t² + h². The expected 3.0001 at t = 1
    // therefore stands for a step of 0.01.
    EXPECT_NEAR(cube(1), 3.0001f, 2e-5f);
    auto path = NumericsUtil::ApproximateDerivative<float>([](float t) { return Vec3{t, 2 * t, t * t}; });
    EXPECT_LT((path(0.5f) - Vec3{1, 2, 1}).Length(), 1e-4f);
    std::vector<float> calls;
    auto recorded = NumericsUtil::ApproximateDerivative<float>([&](float t) { return calls.push_back(t), t; }, 0.5f);
    recorded(2);
    // The function is called once on each side of t, the lower side first: 2 - 0.5 and 2 + 0.5.
    EXPECT_EQ(calls, (std::vector<float>{1.5f, 2.5f}));
    // A step of zero divides zero by zero.
    EXPECT_TRUE(std::isnan(NumericsUtil::ApproximateDerivative<double>([](double t) { return t; }, 0)(1)));
}

}  // namespace
}  // namespace toolkit
