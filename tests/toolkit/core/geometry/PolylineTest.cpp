/*
 * Walks paths by distance from their start: a line segment, a polyline of straight lines and a
 * Catmull-Rom spline are asked for points, tangents and nearest positions, first at hand-computed
 * spots and then on random data. The random tests edit one object step by step and compare it with
 * a second one measured or built from scratch, so that whatever is carried over between edits
 * cannot drift unnoticed. The spline prepares its lengths and tangents when Length() is asked,
 * which is why several tests call it and drop the result. Random points come from a generator with
 * a fixed seed, so a failure repeats.
 */
#include "toolkit/core/geometry/CatmullRomSpline.h"
#include "toolkit/core/geometry/Line.h"
#include "toolkit/core/geometry/LineSegment.h"
#include "toolkit/core/geometry/LinearPolyline.h"

#include "Shapes.h"
#include "toolkit/Raises.h"

namespace toolkit {
namespace {

TEST(LineSegment, IsWalkedFromEndToEnd) {
    LineSegment segment({1, 0, 0}, {1, 0, 4});
    EXPECT_EQ(segment.GetPoint(1), (Vec3{1, 0, 1}));
    EXPECT_EQ(segment.GetTangent(4), (Vec3{0, 0, 1}));
    // The nearest position is a distance along the segment, held to its ends: z = 9 lies beyond
    // the length of 4 and gives 4.
    EXPECT_EQ(segment.ClosestPosition({5, 0, 2}), 2);
    EXPECT_EQ(segment.ClosestPosition({0, 0, 9}), 4);
    ExpectRaises<OutOfRangeError>([&] { segment.GetPoint(4.5f); }, "position",
                                  "The position must be non-negative and less than or equal to the length.");
    // Moving both ends must change the measured length too: from x = -1 to x = 1 it is 2, and the
    // origin in between is 5 away from the point at y = 5.
    segment.SetStart({-1, 0, 0}), segment.SetEnd({1, 0, 0});
    EXPECT_EQ(segment.Length(), 2);
    EXPECT_EQ(PolylineUtil::Distance(segment, {0, 5, 0}), 5);
    EXPECT_EQ(PolylineUtil::SqrDistance(segment, {0, 5, 0}), 25);
    EXPECT_THROW(Line({}, {1, 0, 0}).ClosestPoint({}), NotSupportedError);
}

TEST(LinearPolyline, IsWalkedFromPointToPoint) {
    LinearPolyline line;
    EXPECT_EQ(line.Length(), 0);
    const char* none = "The polyline has no points, thus cannot get a point at a position.";
    // Without points even position 0 is refused, and as an invalid operation instead of a position
    // out of range.
    ExpectRaises<InvalidOperationError>([&] { line.GetPoint(0); }, "", none);
    ExpectRaises<InvalidOperationError>([&] { line.ClosestPosition({}); }, "", none);
    line.Add({0, 0, 0});
    // One point has no direction, so the tangent falls back to the z axis, while position 0 is
    // valid and 0.5 already lies past the length of 0.
    EXPECT_EQ(line.GetTangent(0), (Vec3{0, 0, 1}));
    EXPECT_EQ(line.ClosestPoint({5, 5, 5}), Vec3{});
    EXPECT_THROW(line.GetPoint(0.5f), OutOfRangeError);
    line.Add({3, 0, 0}), line.Add({3, 4, 0});
    EXPECT_EQ(line.Length(), 7);
    // The lines are 3 and 4 long. Position 5 uses up the first 3 and goes 2 into the second, which
    // gives {3, 2, 0}.
    EXPECT_EQ(line.GetPoint(5), (Vec3{3, 2, 0}));
    EXPECT_EQ(line.GetTangent(5), (Vec3{0, 1, 0}));
    // Position 3 is the corner itself, where the tangent is that of the line that begins there.
    EXPECT_EQ(line.GetTangent(3), (Vec3{0, 1, 0}));
    EXPECT_EQ(line.ClosestPosition({2, 1, 0}), 2) << "as near to both lines: the earlier one";
    // A shift of 0.0005 still reads back as equal to the old point.
    line.Set(1, {3.0005f, 0, 0});
    EXPECT_EQ(line[1], (Vec3{3, 0, 0}));
    line.RemoveAt(0);
    EXPECT_EQ(line.Length(), 4);
    line.Insert(1, {3, 0, 4});
    // The inserted point splits the one line of length 4 into two: 4 along z, then sqrt(16 + 16)
    // back to {3, 4, 0}.
    EXPECT_FLOAT_EQ(line.Length(), 4 + std::sqrt(32.0f));
    std::vector<Vec3> copied(4);
    // Three points from index 1 just fill the four places, with the second point at index 2.
    // Starting at index 2 would need a fifth.
    line.CopyTo(copied, 1);
    EXPECT_EQ(copied[2], (Vec3{3, 0, 4}));
    EXPECT_THROW(line.CopyTo(copied, 2), ArgumentError);
    line.Clear();
    EXPECT_EQ(line.Length(), 0);
    // An insertion in the middle replaces the direct line of length 5 by lines of 4 and 3.
    line.Add({0, 0, 0}), line.Add({3, 4, 0}), line.Insert(1, {0, 4, 0});
    EXPECT_EQ(line.Length(), 7);
    EXPECT_EQ(line.GetPoint(4), (Vec3{0, 4, 0}));
}

TEST(LinearPolyline, StandsPointsInTheSamePlace) {
    // Lines of length 0 have no direction to project on, and a division by their length would give
    // NaN. The answers must still be the point and position 0, even when asked from NaN.
    LinearPolyline dot(std::vector<Vec3>(3, {1, 2, 3}));
    EXPECT_EQ(dot.ClosestPoint({5, 5, 5}), (Vec3{1, 2, 3}));
    EXPECT_EQ(dot.ClosestPosition({5, 5, 5}), 0);
    EXPECT_EQ(dot.GetPoint(0), (Vec3{1, 2, 3}));
    EXPECT_EQ(dot.ClosestPosition(VectorUtil::NaN3), 0);
    LinearPolyline doubled({{0, 0, 0}, {2, 0, 0}, {2, 0, 0}});
    EXPECT_EQ(doubled.GetPoint(2), (Vec3{2, 0, 0}));
    // The end lies on a line of length 0, so the tangent has to come from the line before it.
    EXPECT_EQ(doubled.GetTangent(2), (Vec3{1, 0, 0}));
}

TEST(LinearPolyline, RefusesWrongIndexesUnchanged) {
    LinearPolyline line({{0, 0, 0}, {3, 0, 0}});
    EXPECT_THROW(line.RemoveAt(2), OutOfRangeError);
    EXPECT_THROW(line.Insert(-1, {}), OutOfRangeError);
    EXPECT_THROW(line.Set(2, {}), OutOfRangeError);
    // The length is checked with the count, because a refused edit must leave both as they were.
    EXPECT_TRUE(line.Length() == 3 && line.Count() == 2);
}

TEST(LinearPolyline, KnowsItsLengthAfterAnyEdits) {
    Draw draw;
    for (int round = 0; round < 300; ++round) {
        LinearPolyline line;
        for (int edit = 0; edit < 40; ++edit) {
            int count = line.Count();
            // An empty polyline can only be added to, since the removing and setting cases need a
            // valid index. Inserting has two of the five cases, which lets the polyline grow, and
            // its index may equal the count, which appends.
            switch (count ? draw.Whole(5) : 0) {
                case 0: line.Add(draw.Point()); break;
                case 1:
                case 2: line.Insert(draw.Whole(count + 1), draw.Point()); break;
                case 3: line.RemoveAt(draw.Whole(count)); break;
                case 4: line.Set(draw.Whole(count), draw.Point()); break;
            }
            // The copy sums its lines anew, while the original keeps the length it arrived at
            // through the edits. They may differ by rounding, hence the tolerance.
            LinearPolyline fresh = line;
            fresh.RecalculateLength();
            ASSERT_NEAR(line.Length(), fresh.Length(), 1e-3f);
            if (line.Count() == 0) continue;
            float position = line.Length() * draw.Real(0, 1);
            // The edited length can be a little greater than the fresh one, and a position past
            // the end raises an error, so it is cut to the fresh length.
            ASSERT_LT((line.GetPoint(position) - fresh.GetPoint(std::min(position, fresh.Length()))).Length(), 1e-2f);
            Vec3 point = draw.Point();
            // Points are compared here, not positions: the two searches must agree on a place on
            // the line.
            ASSERT_LT((line.GetPoint(line.ClosestPosition(point)) - line.ClosestPoint(point)).Length(), 1e-2f);
        }
    }
}

TEST(CatmullRomSpline, IsStraightBetweenTwoPoints) {
    CatmullRomSpline spline({{0, 0, 0}, {10, 0, 0}});
    // The order matters: the list is still empty because nothing has asked for the length yet.
    EXPECT_EQ(spline.SegmentLengths().Count(), 0);
    EXPECT_FLOAT_EQ(spline.Length(), 10);
    EXPECT_LT((spline.GetPoint(5) - Vec3{5, 0, 0}).Length(), 1e-5f);
    // Spline tangents are not scaled to length 1: this one is the whole way from the first point
    // to the second.
    EXPECT_EQ(spline.GetTangent(5), (Vec3{10, 0, 0}));
    EXPECT_EQ(spline.GetCurvature(5), 0);
    // Positions outside the spline are held to its ends, where the polyline above raises an error.
    EXPECT_EQ(spline.GetPoint(-1), Vec3{});
    EXPECT_EQ(spline.GetPoint(11), (Vec3{10, 0, 0}));
}

TEST(CatmullRomSpline, MayHaveFewPoints) {
    CatmullRomSpline none(std::vector<Vec3>{}), one({{1, 2, 3}});
    // An empty spline answers with zeros and the z axis, but has no closest point to give and
    // raises an error for that.
    EXPECT_TRUE(none.Length() == 0 && none.GetPoint(1) == Vec3{} && none.ClosestPosition({}) == 0 && none.GetTangent(0) == (Vec3{0, 0, 1}));
    ExpectRaises<InvalidOperationError>([&] { none.ClosestPoint({}); }, "",
                                        "The catmull rom spline needs at least one point to determine the closest point.");
    EXPECT_TRUE(one.GetPoint(1) == (Vec3{1, 2, 3}) && one.ClosestPoint({}) == (Vec3{1, 2, 3}) && std::isnan(one.GetCurvature(0)));
}

TEST(CatmullRomSpline, SpacesItsKnots) {
    CatmullRomSpline spline({{0, 0, 0}, {1, 0, 0}, {1, 1, 0}}, 0, 2);
    spline.Length();
    // With alpha 0 the knots are evenly spaced, so the tangent at the middle point is the tension
    // times half the way between its neighbours: 2 * {1, 1, 0} / 2. Tension 1 halves it.
    EXPECT_LT((spline.Tangents()[1] - Vec3{1, 1, 0}).Length(), 1e-6f);
    spline.SetTension(1);
    spline.Length();
    EXPECT_LT((spline.Tangents()[1] - Vec3{0.5f, 0.5f, 0}).Length(), 1e-6f);
}

// A moved point has the spans up to the one after it made anew: the tangent at their end is then the one that arrives there.
TEST(CatmullRomSpline, RepairsFourSpans) {
    // Alpha 1 spaces the knots by distance: 4 from the third point to the fourth, then 1 to the
    // fifth. Tangents are scaled by their span, hence the factor of 4 below.
    std::vector<Vec3> points{{0, 0, 0}, {1, 0, 0}, {1, 1, 0}, {5, 1, 0}, {5, 2, 0}, {9, 9, 0}};
    CatmullRomSpline spline(points, 1);
    // Tangents have to exist before the move, or there would be nothing to repair and compare.
    spline.Length();
    List<Vec3> before = spline.Tangents();
    spline.Set(1, {1, -1, 0});
    EXPECT_NE(spline.Tangents()[2], before[2]);
    EXPECT_LT((spline.Tangents()[3] - before[3] * 4).Length(), 1e-5f);  // that span is four times as long as the next
    EXPECT_EQ(spline.Tangents()[4], before[4]);
}

// It runs through its points, and a moved point changes it as if it had been made anew.
TEST(CatmullRomSpline, StaysTrueWhenPointsMove) {
    Draw draw;
    for (int round = 0; round < 200; ++round) {
        std::vector<Vec3> points(2 + draw.Whole(8));
        for (Vec3& p : points) p = draw.Point();
        CatmullRomSpline spline(points, draw.Real(0, 1));
        for (int move = 0; move < 5; ++move) {
            int index = draw.Whole(static_cast<int>(points.size()));
            spline.Set(index, points[index] = draw.Point());
            CatmullRomSpline fresh(points, spline.Alpha());
            // Equality is exact here, so a repaired span must come from the same arithmetic as a
            // newly built one.
            ASSERT_EQ(spline.Length(), fresh.Length());
            ASSERT_TRUE(spline.SegmentLengths() == fresh.SegmentLengths());
            // Adding up the segment lengths gives the position of each point in turn. There is one
            // segment fewer than points, so the last point adds nothing.
            float position = 0;
            for (size_t i = 0; i < points.size(); ++i) {
                ASSERT_LT((spline.GetPoint(position) - points[i]).Length(), 1e-2f);
                if (i + 1 < points.size()) position += spline.SegmentLengths()[static_cast<int>(i)];
            }
            Vec3 from = draw.Point(), nearest = spline.ClosestPoint(from);
            ASSERT_LT((spline.GetPoint(spline.ClosestPosition(from)) - nearest).Length(), 1e-2f);
            // No sample along the spline may be clearly nearer than the point found. The slack of
            // 0.05 leaves room for a search that is not exact.
            for (int i = 0; i <= 100; ++i)
                ASSERT_LE((nearest - from).Length(), (spline.GetPoint(spline.Length() * i / 100) - from).Length() + 0.05f);
        }
    }
}

}  // namespace
}  // namespace toolkit
