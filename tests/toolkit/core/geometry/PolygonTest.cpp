/*
 * Takes outlines apart into triangles and puts triangles together into outlines, and checks that
 * nothing is lost on either way. Fixed cases pin down the exact order of the indices, while random
 * polygons are measured by count, facing and total area. The random tests of both directions draw
 * on the same helpers for simple polygons and for placing them in space. Other cases change or
 * merge a single polygon and then read its vertices and measures again. ExpectWhole is the common
 * check for triangulation; its failures end only that function, so the loops ask for them after
 * each call.
 */
#include "toolkit/core/geometry/Polygon.h"

#include <array>
#include <numeric>

#include "Shapes.h"
#include "toolkit/Ints.h"
#include "toolkit/Raises.h"
#include "toolkit/core/geometry/Math3D.h"
#include "toolkit/core/geometry/PolygonUtil.h"
#include "toolkit/core/math/Vector3d.h"

namespace toolkit {
namespace {

using Points = std::vector<Vec3>;

// An L of area 3. Its corner at index 3, (1, 1), points inwards.
const Points ANGLE{{0, 0, 0}, {2, 0, 0}, {2, 1, 0}, {1, 1, 0}, {1, 2, 0}, {0, 2, 0}};

Points Vertices(const Polygon& polygon) {
    Points vertices;
    for (Vec3 vertex : polygon) vertices.push_back(vertex);
    return vertices;
}

TEST(Triangulation, CutsTheFirstSharpEar) {
    struct Case {
        Points polygon;
        Ints triangles;
    };
    // The order of the indices is part of the expectation. In the last but one outline, vertex 1
    // lies on a straight edge and would be a flat ear, so 4, 0, 1 is cut first and vertex 1 serves
    // as a corner of the others. Two points give no triangle and no error.
    for (auto& [polygon, triangles] : {Case{{{0, 0, 0}, {1, 0, 0}, {0, 1, 0}}, {0, 1, 2}},
                                       {SQUARE, {0, 1, 2, 0, 2, 3}},
                                       {{{0, 0, 0}, {2, 0, 0}, {3, 1, 0}, {2, 2, 0}}, {0, 1, 3, 1, 2, 3}},
                                       {{{0, 0, 0}, {2, 0, 0}, {2, 1, 0}, {1, 2, 0}, {0, 1, 0}}, {4, 0, 1, 4, 1, 2, 2, 3, 4}},
                                       {ANGLE, {0, 1, 2, 0, 2, 3, 5, 0, 3, 3, 4, 5}},
                                       {{{0, 0, 0}, {1, 0, 0}, {2, 0, 0}, {2, 2, 0}, {0, 2, 0}}, {4, 0, 1, 1, 2, 3, 1, 3, 4}},
                                       {{{0, 0, 0}, {1, 0, 0}}, {}}})
        EXPECT_EQ(PolygonUtil::TriangulateWithCuttingEars(polygon, {0, 0, 1}), triangles);
}

TEST(Triangulation, RefusesTheBack) {
    List<int> triangles;
    ExpectRaises<ArgumentError>([&] { PolygonUtil::TriangulateWithCuttingEars(ANGLE, {0, 0, -1}, triangles); }, "",
                                "This polygon cannot be triangulated.");
    // Seen from the back, the inward corner 3 looks like an ear and is cut before the rest proves
    // impossible. The list keeps that triangle, so a caller cannot count on it being untouched
    // after the error.
    EXPECT_EQ(triangles, (List<int>{2, 3, 4}));
}

// Together the triangles are the polygon: as many as there must be, all with their front up, of the same area in sum. The
// smallest may be that share of the whole. From the back there is nothing to cut.
void ExpectWhole(const Points& polygon, Vec3 normal, double smallest) {
    Ints triangles;
    // Called without a normal, so the function has to find the front by itself.
    ASSERT_NO_THROW(triangles = PolygonUtil::TriangulateWithCuttingEars(polygon));
    ASSERT_EQ(triangles.size(), (polygon.size() - 2) * 3);
    auto areaOf = [&](int a, int b, int c) {
        // Positive when the triangle faces along the normal. Computed in doubles, because the
        // areas of thin triangles would drown in float rounding.
        return Vector3d::Cross(Vector3d(polygon[b]) - polygon[a], Vector3d(polygon[c]) - polygon[a]) * normal / 2;
    };
    double area = 0, whole = 0;
    // A plain fan from vertex 0. In a dented polygon some parts are negative, and the sum is still
    // its area.
    for (int i = 2; i < static_cast<int>(polygon.size()); ++i) whole += areaOf(0, i - 1, i);
    for (size_t t = 0; t < triangles.size(); t += 3) {
        double part = areaOf(triangles[t], triangles[t + 1], triangles[t + 2]);
        ASSERT_GT(part, whole * smallest);
        area += part;
    }
    ASSERT_NEAR(area, whole, whole * 1e-6);
    // Outlines of three or four vertices are exempt from having to fail from the back.
    if (polygon.size() > 4) ASSERT_THROW(PolygonUtil::TriangulateWithCuttingEars(polygon, -normal), ArgumentError);
}

TEST(Triangulation, CutsEverySimplePolygon) {
    // Slightly below zero, so that flat triangles pass and rounding may tip them a little.
    constexpr double ANY = -1e-6;
    ExpectWhole({{-1, 0, 0}, {0, 1, 0}, {1, 0, 0}, {0, 10, 0}}, {0, 0, 1}, ANY);
    ExpectWhole({{5, 6, 0}, {6, 6, 0}, {8, 7, 0}, {0, 5, 0}, {1, 4, 0}, {7, 0, 0}}, {0, 0, 1}, ANY);     // without a sharp ear
    ExpectWhole({{0, 0, 0}, {4, -1e-4f, 0}, {10, 0, 0}, {6, 1e-4f, 0}, {3, 1e-4f, 0}}, {0, 0, 1}, ANY);  // thin as a hair
    // A frame round two holes: the ways to them lead to and fro, so that the outline touches itself.
    ExpectWhole({{0, 6, 0},
                 {0, 0, 0},
                 {12, 0, 0},
                 {12, 12, 0},
                 {0, 6, 0},
                 {2, 6, 0},
                 {5, 3, 0},
                 {7, 7, 0},
                 {9, 1, 0},
                 {8, 2, 0},
                 {7, 7, 0},
                 {5, 3, 0},
                 {3, 1, 0},
                 {2, 6, 0}},
                {0, 0, 1}, ANY);
    Draw draw;
    for (int round = 0; round < 10000; ++round) {
        // Many small ones, some of 40 vertices.
        Points polygon = SimplePolygon(draw, round % 60 ? 4 + draw.Whole(10) : 40);
        Vec3 normal{0, 0, 1};
        if (round % 2) PlaceInSpace(draw, polygon, normal);
        // Measured before the shrinking below, so that the limit means the same in every round.
        if (Math3D::PlanarPolygonArea(polygon) < 1) continue;
        // Lengths of a thousandth make areas of a millionth, which would expose a fixed tolerance
        // in the triangulation.
        if (round % 3 == 0)
            for (Vec3& p : polygon) p = p * 0.001f;
        ExpectWhole(polygon, normal, ANY);
        // An ASSERT inside ExpectWhole returns from there and not from this loop, which would
        // otherwise run on.
        if (HasFatalFailure()) FAIL() << round;
    }
}

// Floor plans: columns side by side, with a vertex at every step. Many lie on straight edges, or right on a diagonal; where
// the grid's step is no sum of halves, just beside them. None of that may make a triangle flat.
TEST(Triangulation, CutsOutlinesOnAGrid) {
    Draw draw;
    for (int round = 0; round < 6000; ++round) {
        Points polygon, ceiling;
        // Adds one column: first up or down to its height in steps of 1, then one to the right.
        // From (1, 0) a column of height 2 adds (1, 1), (1, 2) and (2, 2). The comparison of
        // heights relies on whole numbers, so scaling has to wait until the outline is done.
        auto walk = [](Points& way, int x, int y) {
            while (!way.empty() && way.back().y != y) way.push_back(way.back() + Vec3{0, way.back().y < y ? 1.0f : -1.0f, 0});
            if (way.empty()) way.push_back({0, float(y), 0});
            way.push_back({float(x + 1), float(y), 0});
        };
        // The floor lies at 0 or below and the ceiling at 1 or above, so the two cannot touch.
        for (int x = 0, width = 2 + draw.Whole(4); x < width; ++x) walk(polygon, x, -draw.Whole(3)), walk(ceiling, x, 1 + draw.Whole(3));
        // The floor runs to the right and the ceiling back to the left, which makes one
        // counterclockwise outline.
        polygon.insert(polygon.end(), ceiling.rbegin(), ceiling.rend());
        std::ranges::rotate(polygon, polygon.begin() + draw.Whole(static_cast<int>(polygon.size())));
        // Neither 0.1 nor 1/7 is exact in binary, which moves vertices slightly off the lines they
        // should lie on.
        for (Vec3& p : polygon) p = p * std::array{1.0f, 0.1f, 1 / 7.0f}[round % 3];
        Vec3 normal{0, 0, 1};
        if (round % 2) PlaceInSpace(draw, polygon, normal);
        ExpectWhole(polygon, normal, 1e-5);
        if (HasFatalFailure()) FAIL() << round;
    }
}

TEST(Triangulation, MakesAMesh) {
    std::vector<Polygon> polygons{Polygon({}, {1, 0, 0}, {0, 1, 0}), Polygon(SQUARE)};
    Mesh mesh = PolygonUtil::ToMesh(polygons);
    EXPECT_EQ(mesh.name, "Generated polygon mesh");
    // Triangles share no vertices, not even within the square: 3 for the first polygon and 6 for
    // the second.
    EXPECT_EQ(mesh.Triangles(), (List<int>{0, 1, 2, 3, 4, 5, 6, 7, 8}));
    EXPECT_EQ(mesh.vertices[8], (Vec3{0, 1, 0}));
    EXPECT_EQ(VectorUtil::Bounds(mesh.vertices), (Box{{0, 0, 0}, {1, 1, 0}}));
    polygons.clear();
    ExpectRaises<ArgumentError>([&] { PolygonUtil::ToMesh(polygons); }, "polygons", "At least one polygon is required to build a mesh.");
}

TEST(Polygon, RemembersNoWrongMeasure) {
    Polygon polygon(SQUARE);
    // Reads every measure before the first change, so that a value kept from then would show up
    // below.
    EXPECT_TRUE(polygon.Area() == 1 && polygon.Center() == (Vec3{0.5f, 0.5f, 0}) && polygon.Normal() == (Vec3{0, 0, 1}));
    polygon.Flip();
    EXPECT_EQ(Vertices(polygon), (Points{{0, 1, 0}, {1, 1, 0}, {1, 0, 0}, {0, 0, 0}}));
    EXPECT_EQ(polygon.Normal(), (Vec3{0, 0, -1}));
    polygon.Translate({1, 0, 0});
    EXPECT_EQ(polygon.Center(), (Vec3{1.5f, 0.5f, 0}));
    // Flipped and moved, vertex 0 was (1, 1). Raising it to 3 makes a trapezoid of width 1 with
    // sides 3 and 1, so the area is 2.
    polygon.Set(0, {1, 3, 0});
    EXPECT_EQ(polygon.Area(), 2);
    polygon.InsertVertex(0, {1, 3, 0});
    // The first call takes away the copy, the second the raised vertex itself. What remains is
    // half a unit square, with no vertex to spare.
    polygon.RemoveVertexAt(0), polygon.RemoveVertexAt(0);
    EXPECT_EQ(polygon.Area(), 0.5f);
    ExpectRaises<InvalidOperationError>([&] { polygon.RemoveVertexAt(0); }, "",
                                        "Can't remove vertex from polygon. A polygon needs at least 3 vertices.");
}

TEST(Polygon, DropsVerticesOnStraightEdges) {
    Polygon polygon({{0, 0, 0}, {1, 0, 0}, {2, 0, 0}, {2, 1, 0}, {0, 1, 0}});
    polygon.SimplifyShape();
    EXPECT_EQ(Vertices(polygon), (Points{{0, 0, 0}, {2, 0, 0}, {2, 1, 0}, {0, 1, 0}}));
}

TEST(Polygon, MergesWhereOutlinesMeet) {
    struct Case {
        Points one, other, merged;
    };
    // The merged outline takes the way round the neighbour in place of the shared edge. In the
    // last case two edges in a row are shared, and the vertex between them, (2, 2), disappears.
    for (auto& [one, other, merged] : {Case{{{0, 0, 0}, {1, 0, 0}, {1, 1, 0}}, {{0, 0, 0}, {1, 1, 0}, {0, 1, 0}}, SQUARE},
                                       {{{0, 0, 0}, {4, 0, 0}, {4, 2, 0}, {3, 2, 0}, {1, 2, 0}},
                                        {{1, 2, 0}, {3, 2, 0}, {2, 3, 0}},
                                        {{0, 0, 0}, {4, 0, 0}, {4, 2, 0}, {3, 2, 0}, {2, 3, 0}, {1, 2, 0}}},
                                       {{{0, 0, 0}, {4, 0, 0}, {4, 2, 0}, {2, 2, 0}, {0, 2, 0}},
                                        {{0, 2, 0}, {2, 2, 0}, {4, 2, 0}, {2, 4, 0}},
                                        {{0, 0, 0}, {4, 0, 0}, {4, 2, 0}, {2, 4, 0}, {0, 2, 0}}}}) {
        Polygon polygon(one), neighbour(other);
        EXPECT_TRUE(polygon.TryMerge(&neighbour, 1e-4f));
        EXPECT_EQ(Vertices(polygon), merged);
    }
    // The two meet in a single point, which is not enough, and a polygon does not merge with
    // itself.
    Polygon triangle({}, {1, 0, 0}, {1, 1, 0}), touching({}, {-1, 0, 0}, {-1, -1, 0});
    EXPECT_FALSE(triangle.TryMerge(&touching, 1e-4f) || triangle.TryMerge(&triangle, 1e-4f));
    ExpectRaises<NullArgumentError>([&] { triangle.TryMerge(nullptr, 1); }, "other");
    // The cast picks the constructor that copies from a pointer.
    ExpectRaises<NullArgumentError>([&] { Polygon{static_cast<const Polygon*>(nullptr)}; }, "other");
}

// Wherever its outline begins, and from both sides.
TEST(Polygon, HasNothingToTakeFromItsLikeness) {
    Draw draw;
    for (int round = 0; round < 500; ++round) {
        Points vertices = SimplePolygon(draw, 3 + draw.Whole(10)), same = vertices;
        std::ranges::rotate(same, same.begin() + draw.Whole(static_cast<int>(same.size())));
        Polygon polygon(vertices), likeness(same);
        if (round % 2) likeness.Flip();
        // Merging with the same outline succeeds although there is nothing to add, and the
        // vertices must keep their order and their start.
        ASSERT_TRUE(polygon.TryMerge(&likeness, 1e-4f)) << round;
        ASSERT_EQ(Vertices(polygon), vertices) << round;
    }
}

// Four triangles round the centre of a square, in every order of their vertices.
TEST(Polygonize, ClosesAFan) {
    Points vertices{{0, 0, 0}, {2, 0, 0}, {2, 2, 0}, {0, 2, 0}, {1, 1, 0}};
    const Ints fan[] = {{1, 4, 0}, {2, 4, 1}, {3, 4, 2}, {0, 4, 3}};
    int orders[6][3] = {{0, 1, 2}, {0, 2, 1}, {1, 0, 2}, {1, 2, 0}, {2, 0, 1}, {2, 1, 0}};
    // Reads code as four digits to the base 6, one order for each triangle: 7 is 1 + 1 * 6, so the
    // first two triangles take order 1 and the others order 0. Three of the six orders turn a
    // triangle over, so neighbours may face opposite ways.
    for (int code = 0; code < 6 * 6 * 6 * 6; ++code) {
        Ints triangles;
        for (int t = 0, rest = code; t < 4; ++t, rest /= 6)
            for (int corner : orders[rest % 6]) triangles.push_back(fan[t][corner]);
        std::vector<Polygon> polygons = Polygon::PolygonizeTriangles(vertices, triangles);
        // The last triangle closes the ring round vertex 4, which has to vanish without leaving a
        // hole or a second polygon.
        ASSERT_EQ(polygons.size(), 1u) << code;
        ASSERT_EQ(polygons[0].Area(), 4) << code;
    }
}

TEST(Polygonize, LosesNothing) {
    Draw draw;
    for (int round = 0; round < 3000; ++round) {
        Points polygon = SimplePolygon(draw, 4 + draw.Whole(10));
        if (Math3D::PlanarPolygonArea(polygon) < 1) continue;
        Ints triangles = PolygonUtil::TriangulateWithCuttingEars(polygon), shuffled;
        Ints order(triangles.size() / 3);
        std::iota(order.begin(), order.end(), 0);
        std::ranges::shuffle(order, draw.random);
        // Begins each triangle at a random corner but goes round the same way, so its front stays
        // where it was.
        for (int t : order)
            for (int corner = 0, first = draw.Whole(3); corner < 3; ++corner) shuffled.push_back(triangles[t * 3 + (first + corner) % 3]);
        std::vector<Polygon> merged = Polygon::PolygonizeTriangles(polygon, shuffled);
        ASSERT_EQ(merged.size(), 1u) << round;
        // The same number of vertices means that those on straight edges survive too.
        ASSERT_EQ(merged[0].VertexCount(), static_cast<int>(polygon.size())) << round;
        ASSERT_NEAR(merged[0].Area(), Math3D::PlanarPolygonArea(polygon), 1e-2f) << round;
    }
}

// Fields of up to 3 x 3 squares, each of two triangles. They close rings round the vertices inside, in any order.
TEST(Polygonize, LeavesOnlyTheOutline) {
    Draw draw;
    for (int round = 0; round < 3000; ++round) {
        int width = 1 + draw.Whole(3), height = 1 + draw.Whole(3);
        Points vertices;
        std::vector<std::array<int, 3>> triangles;
        for (int i = 0; i < (width + 1) * (height + 1); ++i) {
            // Rows hold width + 1 vertices, so up is the vertex right above: with a width of 2,
            // vertex 4 lies above vertex 1.
            int x = i % (width + 1), y = i / (width + 1), up = i + width + 1;
            vertices.push_back({float(x), float(y), 0});
            // The last column and the top row have vertices but begin no square.
            if (x == width || y == height) continue;
            // Cuts the square along one diagonal or the other, with the front up in both cases.
            if (draw.Whole(2)) triangles.insert(triangles.end(), {{i, i + 1, up}, {i + 1, up + 1, up}});
            else triangles.insert(triangles.end(), {{i, i + 1, up + 1}, {up, i, up + 1}});
        }
        std::ranges::shuffle(triangles, draw.random);
        Ints indices;
        for (auto& triangle : triangles) indices.insert(indices.end(), triangle.begin(), triangle.end());
        std::vector<Polygon> merged = Polygon::PolygonizeTriangles(vertices, indices);
        ASSERT_EQ(merged.size(), 1u) << round;
        ASSERT_EQ(merged[0].Area(), width * height) << round;
        // Vertices on the straight sides stay and those inside go: a field of 3 x 3 has 16, of
        // which 12 lie on the outline.
        ASSERT_EQ(merged[0].VertexCount(), 2 * (width + height)) << round;
    }
}

}  // namespace
}  // namespace toolkit
