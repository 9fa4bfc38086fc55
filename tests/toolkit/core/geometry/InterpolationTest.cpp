/*
 * Checks each interpolation at its own data points, between them and, for the linear one, outside
 * its range. The two polynomial versions have to agree with a polynomial whose factors are known,
 * from which the points were taken. Life cycle and refusals are the same for these three kinds and
 * go through one template.
 */
#include "toolkit/core/geometry/Interpolation.h"

#include <memory>

#include "Shapes.h"
#include "toolkit/Raises.h"

namespace toolkit {
namespace {

TEST(LinearInterpolation, JoinsPointsInOrderOfX) {
    LinearInterpolation line({{2, 20}, {0, 0}, {1, 10}});
    struct Case {
        float t, y;
    };
    // Outside the range the nearest end holds: -1 gives 0 and 7 gives 20.
    for (auto [t, y] : {Case{0.5f, 5}, {1.5f, 15}, {-1, 0}, {2, 20}, {7, 20}, {1, 10}}) EXPECT_EQ(line.Eval(t), y);
    EXPECT_TRUE(line.Range().Min == 0 && line.Range().Max == 2);
    EXPECT_EQ(LinearInterpolation({{1, 3}, {1, 5}, {2, 7}}).Eval(0), LinearInterpolation({{1, 3}, {1, 5}, {2, 7}}).Eval(0.5f));
    // A second Dispose does nothing, and the range stays readable; evaluating is what fails from
    // here on.
    line.Dispose(), line.Dispose();
    EXPECT_EQ(line.Range().Max, 2);
    try {
        line.Eval(0);
        FAIL();
    } catch (const DisposedError& error) {
        EXPECT_EQ(error.object, "The linear interpolation has already been disposed.");
    }
}

TEST(PolynomialInterpolation, RunsThroughAllPoints) {
    EXPECT_EQ(PolynomialInterpolation({{0, 0}, {1, 1}, {2, 4}}).Eval(1), 1);
    EXPECT_EQ(PolynomialInterpolation2({{0, 0}, {1, 1}, {2, 4}}).Eval(1), 1);
    EXPECT_EQ(PolynomialInterpolation2({{0, 1}, {1, 1}}).Eval(17), 1);
    EXPECT_EQ(PolynomialInterpolation2({{3, 7}}).Eval(17), 7);
    Draw draw;
    for (int round = 0; round < 5000; ++round) {
        // A polynomial of up to the fourth power, and what points of it tell.
        std::vector<float> c(1 + draw.Whole(5));
        for (float& factor : c) factor = draw.Real(-2, 2);
        auto y = [&](float x) {
            double sum = 0;
            // Horner's scheme: the first factor belongs to the highest power, so {2, 3} means 2x +
            // 3.
            for (float factor : c) sum = sum * x + factor;
            return static_cast<float>(sum);
        };
        std::vector<Vec2> points;
        // Each point moves by at most 0.5 within its own step of 1, so no two share an x, which
        // would leave the polynomial undefined.
        for (size_t i = 0; i < c.size(); ++i) points.push_back({float(i) - 2 + draw.Real(0, 0.5f), 0});
        for (Vec2& point : points) point.y = y(point.x);
        // The result must not depend on the order of the points.
        std::ranges::shuffle(points, draw.random);
        float t = draw.Real(-3, 3);
        ASSERT_NEAR(PolynomialInterpolation(points).Eval(t), y(t), 0.02f);
        ASSERT_NEAR(PolynomialInterpolation2(points).Eval(t), y(t), 0.02f);
    }
}

template <class Kind>
void ExpectRefusals(const char* message) {
    ExpectRaises<NullArgumentError>([] { Kind(nullptr); }, "dataPoints");
    ExpectRaises<ArgumentError>([] { Kind(std::vector<Vec2>()); }, "dataPoints", message);
    Kind ended({{0, 1}});
    ended.Dispose();
    EXPECT_THROW(ended.Eval(0), DisposedError);
}

TEST(Interpolation, NeedsAPoint) {
    ExpectRefusals<LinearInterpolation>("At least one data point is required.");
    ExpectRefusals<PolynomialInterpolation>("At least one data point is required for a polynomial interpolation.");
    ExpectRefusals<PolynomialInterpolation2>("At least one data point is required for a polynomial interpolation.");
    EXPECT_THROW(CubicHermiteInterpolation().Eval(0), NotSupportedError);
}

}  // namespace
}  // namespace toolkit
