/*
 * Compares the geometry functions with worked examples and with random shapes whose answer is
 * known from how they were built. Nearest points compete with other points of the same shape, hits
 * are aimed at a chosen target, and equations are made from chosen roots. Polygons are first
 * judged flat, where the sign of SideOf is enough, then placed in space, which also yields the
 * normal to expect. Rounds with thin triangles or tiny areas are skipped, because rounding would
 * decide them.
 */
#include "toolkit/core/geometry/Math3D.h"

#include "Shapes.h"
#include "toolkit/Raises.h"

namespace toolkit {
namespace {

using namespace Math3D;

void ExpectNear(Vec3 a, Vec3 b, float tolerance = 1e-4f) { EXPECT_LT((a - b).Length(), tolerance) << a.x << " " << a.y << " " << a.z; }

// Nothing on the shape is nearer than what is said to be nearest.
TEST(Math3D, FindsTheNearestPoint) {
    Draw draw;
    for (int round = 0; round < 10000; ++round) {
        Vec3 p = draw.Point(), a = draw.Point(), b = draw.Point();
        // Each shape gets a rival that surely lies on it: t stays within the segment, far runs
        // past both ends of the line, and its absolute value keeps to the front of the ray.
        float t = draw.Real(0, 1), far = draw.Real(-5, 5);
        // An ASSERT in a lambda leaves just the lambda, so the round goes on after a failure.
        auto isNearest = [&](Vec3 nearest, Vec3 any) { ASSERT_LE((nearest - p).Length(), (any - p).Length() + 1e-3f); };
        isNearest(ClosestPointOnLine(p, a, b), a + (b - a) * far);
        isNearest(ClosestPointOnLineSegment(p, a, b), a + (b - a) * t);
        isNearest(ClosestPointOnRay(p, a, b), a + b * std::abs(far));
        // Sorting the coordinates makes a valid box of any two points, and the way from a to b
        // then runs inside it.
        Vec3 min = VectorUtil::Min(a, b), max = VectorUtil::Max(a, b);
        isNearest(ClosestPointInAabb(p, min, max), a + (b - a) * t);
        Vec3 furthest = FurthestPositionInAabb(p, min, max);
        ASSERT_GE((furthest - p).Length(), (a + (b - a) * t - p).Length() - 1e-3f);
    }
    // The result counts from the centre: 5 - 4 gives 1, and 9 - 4 gives 5, which is cut to the
    // radius 2.
    ExpectNear(ClosestPointInSphere({5, 0, 0}, {4, 0, 0}, 2), {1, 0, 0});
    ExpectNear(ClosestPointInSphere({9, 0, 0}, {4, 0, 0}, 2), {2, 0, 0});
    ExpectNear(ClosestPointOnRay({-5, 1, 0}, {}, {1, 0, 0}), {});
    // From the middle all corners are equally far, and the upper one is taken.
    EXPECT_EQ(FurthestPositionInAabb({}, {-1, -1, -1}, {1, 1, 1}), (Vec3{1, 1, 1}));
}

TEST(Math3D, KnowsWhatLiesInATriangle) {
    Vec3 a{0, 0, 0}, b{2, 0, 0}, c{0, 2, 0};
    // The border belongs to the triangle in part: corners a and b and the edge between them are
    // outside, while corner c and the other two edges are inside.
    for (Vec3 outside : {a, b, Vec3{1, 0, 0}, Vec3{-0.1f, 1, 0}}) EXPECT_FALSE(IsPointInTriangle(a, b, c, outside));
    for (Vec3 inside : {c, Vec3{1, 1, 0}, Vec3{0, 1, 0}, Vec3{0.5f, 0.5f, 0}}) EXPECT_TRUE(IsPointInTriangle(a, b, c, inside));
    Draw draw;
    for (int round = 0; round < 10000; ++round) {
        Vec3 p0 = draw.Point(), p1 = draw.Point(), p2 = draw.Point();
        if (TriangleArea(p0, p1, p2) < 5) continue;
        // The three weights add up to 1 but may be negative, so points outside the triangle are
        // covered too.
        float u = draw.Real(-1, 1), v = draw.Real(-1, 1);
        Vec3 coordinates = PointToBarycentric(p0, p1, p2, p0 * u + p1 * v + p2 * (1 - u - v));
        ASSERT_LT((coordinates - Vec3{u, v, 1 - u - v}).Length(), 1e-3f);
    }
}

TEST(Math3D, MeasuresAnglesOnTheSideOfTheNormal) {
    // Seen from the tip of the normal, the angle runs counterclockwise from the last arm to the
    // first. Swapping the arms turns 90 into 270.
    EXPECT_FLOAT_EQ(InnerAngle({1, 0, 0}, {}, {0, 1, 0}, {0, 0, 1}), 270);
    EXPECT_FLOAT_EQ(InnerAngle({0, 1, 0}, {}, {1, 0, 0}, {0, 0, 1}), 90);
}

TEST(Math3D, MeasuresPolygons) {
    EXPECT_EQ(PlanarPolygonArea(SQUARE), 1);
    EXPECT_EQ(QuadrilateralArea(SQUARE[0], SQUARE[1], SQUARE[2], SQUARE[3]), 1);
    EXPECT_EQ(PlanarPolygonNormal(SQUARE), (Vec3{0, 0, 1}));
    // Points to the opposite side of PlanarPolygonNormal for the same outline, so the two cannot
    // stand in for each other.
    ExpectNear(ExactAveragedPolygonNormal(SQUARE), {0, 0, -1});
    // Too few points, or points in a line, have no normal and give the zero vector.
    EXPECT_EQ(PlanarPolygonNormal({{1, 2, 3}}), Vec3{});
    EXPECT_EQ(PlanarPolygonNormal({{0, 0, 0}, {0.1f, 0.1f, 0}, {0.3f, 0.3f, 0}, {0.7f, 0.7f, 0}}), Vec3{});
    // As many vertices turn in as out.
    EXPECT_EQ(PlanarPolygonNormal({{3, 0, 0}, {1, 1, 0}, {0, 3, 0}, {-1, 1, 0}, {-3, 0, 0}, {-1, -1, 0}, {0, -3, 0}, {1, -1, 0}}),
              (Vec3{0, 0, 1}));
    EXPECT_THROW(PlanarPolygonArea(std::vector<Vec3>()), OutOfRangeError);
    Draw draw;
    for (int round = 0; round < 3000; ++round) {
        std::vector<Vec3> polygon = SimplePolygon(draw, 3 + draw.Whole(12));
        double area = 0;
        // Signed triangles from the origin to each edge. What lies outside the polygon cancels
        // out, wherever the origin is.
        for (size_t i = 0; i < polygon.size(); ++i) area += SideOf({}, polygon[i], polygon[(i + 1) % polygon.size()]) / 2;
        if (area < 0.1) continue;
        Vec3 normal;
        PlaceInSpace(draw, polygon, normal);
        ASSERT_NEAR(PlanarPolygonArea(polygon), area, 1e-3);
        ASSERT_LT((PlanarPolygonNormal(polygon) - normal).Length(), 0.01f) << polygon.size();
    }
}

// Small whole coordinates, against the rule that no vertex lies beyond any edge.
TEST(Math3D, KnowsConvexPolygons) {
    EXPECT_TRUE(IsPolygonConvex(SQUARE));
    EXPECT_TRUE(IsPolygonConvex({{0, 0, 0}, {1, 0, 0}, {0, 1, 0}}));
    EXPECT_TRUE(IsPolygonConvex({{0, 0, 0}, {1, 0, 0}, {2, 0, 0}, {2, 2, 0}}));
    EXPECT_FALSE(IsPolygonConvex({{0, 0, 0}, {2, 0, 0}, {2, 1, 0}, {1, 1, 0}, {1, 2, 0}, {0, 2, 0}}));
    // The second argument picks vertices by index. This is the triangle 3, 1, 0, which runs
    // clockwise, and the pair {0, 1} below is too short for the same reason.
    EXPECT_TRUE(IsPolygonConvex(SQUARE, {3, 1, 0}));
    std::vector<Vec3> star;
    // Steps of 144 degrees. Every corner turns the same way, but five of them make 720 degrees,
    // two full rounds, so looking at the turns alone would take the star for convex.
    for (int i = 0; i < 5; ++i) star.push_back({std::cos(i * 2.513274f), std::sin(i * 2.513274f), 0});
    EXPECT_FALSE(IsPolygonConvex(star));
    ExpectRaises<ArgumentError>([] { IsPolygonConvex(SQUARE, {0, 1}); }, "", "A polygon cannot have less than 3 vertices.");
    EXPECT_THROW(IsPolygonConvex({{0, 0, 0}, {1, 0, 0}, VectorUtil::NaN3}), ArithmeticError);

    Draw draw;
    int convex = 0;
    for (int round = 0; round < 30000; ++round) {
        int count = 3 + draw.Whole(3);
        std::vector<Vec3> polygon;
        while (static_cast<int>(polygon.size()) < count) {
            Vec3 p{float(draw.Whole(5)), float(draw.Whole(5)), 0};
            // Keeps the vertices distinct, as a doubled one would make an edge without direction.
            if (std::ranges::find(polygon, p) == polygon.end()) polygon.push_back(p);
        }
        bool left = false, right = false;
        for (int i = 0; i < count; ++i)
            for (Vec3 p : polygon) {
                // Whole coordinates keep the sign exact. An outline with vertices on both sides of
                // its edges is not convex, and this also covers outlines that cross themselves.
                double side = SideOf(polygon[i], polygon[(i + 1) % count], p);
                left |= side > 0, right |= side < 0;
            }
        if (!left && !right) continue;  // all in a line
        convex += !(left && right);
        Vec3 normal;
        std::vector<Vec3> placed = polygon;
        PlaceInSpace(draw, placed, normal);
        ASSERT_EQ(IsPolygonConvex(polygon), !(left && right)) << round;
        ASSERT_EQ(IsPolygonConvex(placed), !(left && right)) << round;
    }
    // Guards the test itself: with hardly any convex polygons the comparison would say little.
    EXPECT_GT(convex, 1000);
}

TEST(Math3D, Intersects) {
    Draw draw;
    Vec3 hit;
    for (int round = 0; round < 10000; ++round) {
        Vec3 a = draw.Point(), b = draw.Point(), c = draw.Point(), from = draw.Point();
        // Together the shares stay at or below 0.8, so the target keeps clear of all three edges.
        float u = draw.Real(0.05f, 0.4f), v = draw.Real(0.05f, 0.4f);
        Vec3 target = a + (b - a) * u + (c - a) * v;
        Vec3 n = TriangleNormal(a, b, c), dir = target - from;
        if (TriangleArea(a, b, c) < 5 || std::abs(Dot(dir, n)) < 1) continue;
        ASSERT_TRUE(RayTriangleIntersect(from, dir, a, b, c, hit));
        ASSERT_LT((hit - target).Length(), 1e-2f);
        ASSERT_FALSE(RayTriangleIntersect(from, -dir, a, b, c, hit));
        // Aims 26 times as far from corner a as the target. The shares then add up to at least
        // 2.6, and beyond 1 the point lies past the opposite edge.
        ASSERT_FALSE(RayTriangleIntersect(from, target + (target - a) * 25 - from, a, b, c, hit));
        // The distance fits the normal before doubling, so the function has to normalize what it
        // gets. The result counts in lengths of dir, hence 1 at the target.
        ASSERT_NEAR(*LinePlaneIntersection(from, dir, n * 2, Dot(a, n)), 1, 1e-2f);
    }
    EXPECT_FALSE(LinePlaneIntersection({}, {1, 0, 0}, {0, 1, 0}, 5));
    // The plane lies behind the ray. A miss leaves the zero vector in hit, so the return value
    // must tell it from a hit at the origin.
    EXPECT_FALSE(RayPlaneIntersection({0, 0, 1}, {0, 0, 1}, {0, 0, 1}, {}, hit));
    EXPECT_EQ(hit, Vec3{});
    // Spheres that merely touch, 1 + 2 = 3, do not intersect, whereas a point on the surface
    // counts as inside.
    EXPECT_FALSE(IsIntersectingSphereSphere({}, 1, {3, 0, 0}, 2));
    EXPECT_TRUE(IsIntersectingSphereSphere({}, 1.01f, {3, 0, 0}, 2) && IsPointInSphere({3, 0, 0}, {}, 3));
}

TEST(Math3D, MeasuresVolumes) {
    std::vector<Vec3> corners;
    // The bits of the index are the coordinates: corner 5 is (1, 0, 1).
    for (int i = 0; i < 8; ++i) corners.push_back({float(i & 1), float(i >> 1 & 1), float(i >> 2)});
    std::vector<int> cube{0, 2, 1, 1, 2, 3, 4, 5, 6, 5, 7, 6, 0, 1, 4, 1, 5, 4, 2, 6, 3, 3, 6, 7, 0, 4, 2, 2, 4, 6, 1, 3, 5, 3, 7, 5};
    EXPECT_FLOAT_EQ(VolumeOfMesh(corners, cube), 1);
    // Reversing the whole list also reverses each triangle. The volume must stay positive even
    // when the faces point inwards.
    std::ranges::reverse(cube);
    EXPECT_FLOAT_EQ(VolumeOfMesh(corners, cube), 1);
    cube.pop_back();
    EXPECT_THROW(VolumeOfMesh(corners, cube), OutOfRangeError);
    EXPECT_FLOAT_EQ(SphereSegmentVolumeClamped(-1, 5), 4.18879f);
    EXPECT_FLOAT_EQ(SphereSegmentVolume(1, 1), 4.18879f / 2);
}

TEST(Math3D, TurnsDirectionsIntoAngles) {
    float azimuth, elevation, radius;
    struct Case {
        Vec3 v;
        float azimuth;
    };
    for (auto [v, expected] : {Case{{-1, 0, 0}, 180}, {{0, 0, 1}, 90}, {{0, 0, -1}, -90}, {{1, 0, 1}, 45}}) {
        CartesianToSpherical(v, azimuth, elevation, radius);
        EXPECT_FLOAT_EQ(azimuth, expected);
    }
    CartesianToSpherical({}, azimuth, elevation, radius);
    // Without a length there is no elevation, so callers have to expect NaN for the zero vector.
    EXPECT_TRUE(azimuth == 0 && radius == 0 && std::isnan(elevation));
    Draw draw;
    for (int round = 0; round < 10000; ++round) {
        Vec3 v = draw.Point();
        CartesianToSpherical(v, azimuth, elevation, radius);
        ASSERT_LT((SphericalToCartesian(azimuth, elevation) * radius - v).Length(), 1e-3f);
    }
}

TEST(Math3D, CutsPolylines) {
    std::vector<VertexPair> line{{{0, 0, 0}, {0, 0, 0}}, {{10, 0, 0}, {1, 0, 0}}, {{10, 10, 0}, {3, 0, 0}}};
    EXPECT_EQ(PolylineLength(line), 20);
    // The arguments are start and length, so the piece ends at 15, halfway along the second edge.
    // The second vector of a pair is interpolated alike: halfway from 1 to 3 is 2.
    EXPECT_EQ(PolylineSegment(line, 5, 10),
              (std::vector<VertexPair>{{{5, 0, 0}, {0.5f, 0, 0}}, {{10, 0, 0}, {1, 0, 0}}, {{10, 5, 0}, {2, 0, 0}}}));
    EXPECT_EQ(PolylineSegment(line, 2, 3), (std::vector<VertexPair>{{{2, 0, 0}, {0.2f, 0, 0}}, {{5, 0, 0}, {0.5f, 0, 0}}}));
    // Only 5 of the 30 are left from here, and the piece ends with the line.
    EXPECT_EQ(PolylineSegment(line, 15, 30).size(), 2u);
    EXPECT_TRUE(PolylineSegment(line, 30, 10).empty() && PolylineSegment(line, 0, -1).empty());
    // Doubling the first vertex makes an edge of length 0, which must neither divide by zero nor
    // add a point.
    line.insert(line.begin(), line[0]);
    EXPECT_EQ(PolylineSegment(line, 0, 5), (std::vector<VertexPair>{{{0, 0, 0}, {0, 0, 0}}, {{5, 0, 0}, {0.5f, 0, 0}}}));
    ExpectRaises<OutOfRangeError>([&] { PolylineSegment(line, -1, 1); }, "start", "Start cannot be negative.");
}

TEST(Math3D, SolvesEquations) {
    float x1, x2, x3;
    auto roots = [&](int count) {
        // The solver runs while the argument is evaluated, so x1 to x3 are already set when they
        // are read here.
        return std::vector<float>{float(count), std::round(x1 * 1000) / 1000, std::round(x2 * 1000) / 1000, std::round(x3 * 1000) / 1000};
    };
    EXPECT_EQ(roots(SolveCubic(-6, 11, -6, x1, x2, x3)), (std::vector<float>{3, 3, 1, 2}));
    // (x - 4)(x - 1)(x - 1): the double root counts once but fills two of the outputs.
    EXPECT_EQ(roots(SolveCubic(-6, 9, -4, x1, x2, x3)), (std::vector<float>{2, 4, 1, 1}));
    // A leading 0 leaves a quadratic. The count says 2, and x3 repeats the last root.
    EXPECT_EQ(roots(SolveCubic(0, 1, -3, 2, x1, x2, x3)), (std::vector<float>{2, 1, 2, 2}));
    EXPECT_EQ(roots(SolveCubic(-3, 2, 0, x1, x2, x3)), (std::vector<float>{3, 0, 1, 2}));
    EXPECT_TRUE(SolveQuadratic(0, -1, x1, x2) == 2 && x1 == -1 && x2 == 1);
    EXPECT_TRUE(SolveQuadratic(0, 1, x1, x2) == 0 && std::isnan(x1) && std::isnan(x2));
    // -1 means that every x solves the equation, 0 that none does.
    EXPECT_TRUE(SolveLinear(0, 0, x1) == -1 && std::isnan(x1) && SolveLinear(0, 5, x1) == 0 && std::isinf(x1));
    Draw draw;
    for (int round = 0; round < 10000; ++round) {
        // Roots at least 0.5 apart keep clear of double ones. The factors follow from multiplying
        // out (x - a)(x - b)(x - c).
        float a = draw.Real(-3, 3), b = a + draw.Real(0.5f, 3), c = b + draw.Real(0.5f, 3);
        ASSERT_EQ(SolveCubic(-(a + b + c), a * b + b * c + c * a, -a * b * c, x1, x2, x3), 3);
        // The solver promises no order: above, 3 came before 1 and 2.
        CommonUtil::Sort(x1, x2, x3);
        ASSERT_LT((Vec3{x1, x2, x3} - Vec3{a, b, c}).Length(), 2e-3f) << a << " " << b << " " << c;
    }
}

}  // namespace
}  // namespace toolkit
