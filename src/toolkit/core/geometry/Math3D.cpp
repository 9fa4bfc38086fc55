/*
 * Answers questions of plain geometry with free functions that keep no state between calls. The
 * nearest-point functions all rest on one projection onto a line, held to the segment or ray where
 * needed. Polygon area and normal come from one summed vector, and the triangle hit test chains
 * the plane test with the barycentric one. The root solvers pass an equation down a degree when
 * its leading factor is about 0, and otherwise divide by that factor and solve the shorter form.
 */
#include "toolkit/core/geometry/Math3D.h"

#include <cmath>

#include "toolkit/core/math/VectorUtil.h"

namespace toolkit::Math3D {
namespace {

constexpr float RADIANS = 0.017453292f, DEGREES = 57.29578f;
constexpr float NOT_A_NUMBER = std::numeric_limits<float>::quiet_NaN();

float Clamp01(float t) { return t < 0 ? 0 : t > 1 ? 1 : t; }  // NaN stays

// std::pow gives NaN for a negative base with a fractional exponent, so the sign is taken off
// first and put back after.
float CubeRoot(float y) { return y < 0 ? -std::pow(-y, 0.33333334f) : std::pow(y, 0.33333334f); }

// Adding the count once makes -1 wrap to the last vertex; an index below -Count() would still come
// out negative.
const Vec3& Cyclic(Items<Vec3> v, int index) { return v[(index + v.Count()) % v.Count()]; }

}  // namespace

// With a = (0,0,0), b = (4,0,0) and p = (1,3,0) this is 4 / 16 = 0.25, a quarter of the way. When
// a and b coincide it is 0 / 0, which is NaN.
float RelativeClosestPositionToLine(Vec3 p, Vec3 a, Vec3 b) { return -Dot(a - p, b - a) / (b - a).SqLength(); }

Vec3 ClosestPointOnLine(Vec3 p, Vec3 a, Vec3 b) { return a + (b - a) * RelativeClosestPositionToLine(p, a, b); }

Vec3 ClosestPointOnLineSegment(Vec3 p, Vec3 start, Vec3 end) {
    return start + (end - start) * Clamp01(RelativeClosestPositionToLine(p, start, end));
}

Vec3 ClosestPointOnRay(Vec3 p, Vec3 start, Vec3 direction) {
    // std::max gives back its first argument when the second is NaN, so a direction of length 0
    // yields the start itself, whereas a segment of length 0 yields NaN.
    return start + direction * std::max(0.0f, RelativeClosestPositionToLine(p, start, start + direction));
}

Vec3 ClosestPointInAabb(Vec3 p, Vec3 min, Vec3 max) { return VectorUtil::ClampComponents(p, min, max); }

Vec3 ClosestPointInSphere(Vec3 p, Vec3 c, float r) { return ClampLength(p - c, r); }

Vec3 FurthestPositionInAabb(Vec3 p, Vec3 min, Vec3 max) {
    // Each axis is decided on its own, and a tie goes to max. For p = 1 between 0 and 4 the
    // distances are 1 and 3, so 4 is taken.
    return VectorUtil::Each([](float p, float min, float max) { return std::abs(min - p) > std::abs(max - p) ? min : max; }, p, min, max);
}

// ---- triangles and quadrilaterals ----

Vec3 TriangleNormal(Vec3 p0, Vec3 p1, Vec3 p2) { return Normalized(Cross(p1 - p0, p2 - p1)); }

float TriangleArea(Vec3 p0, Vec3 p1, Vec3 p2) { return 0.5f * Cross(p0 - p1, p2 - p1).Length(); }

Vec3 TriangleCenter(Vec3 p0, Vec3 p1, Vec3 p2) { return (p0 + p1 + p2) * 0.33333334f; }

// Half the cross product of the diagonals: in a unit square they are (1,1) and (-1,1), whose cross
// product is 2, so the area is 1.
float QuadrilateralArea(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3) { return 0.5f * Cross(p2 - p0, p3 - p1).Length(); }

Vec3 PointToBarycentric(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 point) { return Barycentric(p0, p1, p2).Of(point); }

bool IsPointInTriangle(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 point) { return Barycentric(p0, p1, p2).Contains(point); }

float InnerAngle(Vec3 prev, Vec3 current, Vec3 next, Vec3 normal) {
    float between = Angle(next - current, prev - current);
    Vec3 turn = Normalized(Cross(Normalized(current - prev), Normalized(next - current)));  // none on a straight edge
    // On a straight edge `between` is 180 and both branches give 180, so the missing turn does no
    // harm there.
    return Angle(turn, normal) < 90 ? between : 360 - between;
}

// The cross product's length is twice the triangle's area, so maxError bounds an area and not a
// distance: the same bend passes more easily on short edges than on long ones.
bool IsLinearExtension(Vec3 v0, Vec3 v1, Vec3 v2, float maxError) { return Cross(v1 - v0, v2 - v0).SqLength() <= maxError * maxError; }

// ---- polygons ----

namespace {

// A polygon is convex when it turns to one side only, and once around: a star turns to one side too, but twice around.
template <class VertexAt>
bool IsConvex(int count, VertexAt vertexAt) {
    if (count < 3) throw ArgumentError("", "A polygon cannot have less than 3 vertices.");
    std::vector<Vec3> edges;  // of length 1; vertices in the same place have none between them
    for (int i = 0; i < count; ++i) {
        Vec3 edge = vertexAt((i + 1) % count) - vertexAt(i);
        // A NaN length would fail the test below and the edge would silently drop out, so it is
        // caught here.
        if (VectorUtil::IsNaN(edge)) throw ArithmeticError("The direction of an edge is not a number.");
        float length = edge.Length();
        if (length > 0) edges.push_back(edge / length);
    }
    Vec3 side;
    float turned = 0;
    // With no edges left, because all vertices share a place, the loop doesn't run and the answer
    // is true.
    for (size_t i = 0; i < edges.size(); ++i) {
        Vec3 edge = edges[i], next = edges[(i + 1) % edges.size()];
        Vec3 turn = Cross(edge, next);
        turned += Angle(edge, next);
        if (turn.SqLength() < 1e-10f) continue;  // straight on, but for rounding
        // The first real turn sets the side that the later ones are held against.
        if (side == Vec3{}) side = turn;
        if (Dot(side, turn) < 0) return false;
    }
    // Degrees: a square turns 4 * 90 = 360, a five-pointed star 5 * 144 = 720. The limit lies
    // midway, which leaves room for rounding.
    return turned < 540;
}

}  // namespace

bool IsPolygonConvex(Items<Vec3> polygon) {
    return IsConvex(polygon.Count(), [&](int i) { return polygon[i]; });
}

bool IsPolygonConvex(Items<Vec3> vertices, Items<int> indices) {
    return IsConvex(indices.Count(), [&](int i) { return vertices[indices[i]]; });
}

// Along the normal, as long as the area.
static Vec3 AreaVector(Items<Vec3> v) {
    // A fan of triangles around the first vertex, which must exist. Parts outside a concave
    // outline count against the rest: (4,0), (1,1), (0,4), (0,0) gives -4 + 8 = 4.
    Vec3 first = v[0], sum;
    for (int i = 1; i <= v.Count() - 2; ++i) sum = sum + Cross(v[i] - first, v[i + 1] - first) * 0.5f;
    return sum;
}

float PlanarPolygonArea(Items<Vec3> v) { return AreaVector(v).Length(); }

Vec3 PlanarPolygonNormal(Items<Vec3> v, bool isConvex) {
    if (v.Count() < 3) return {};
    // Only the corner at v[1] is looked at, so the caller must be right about isConvex: at an
    // inward corner the normal would point the opposite way.
    if (isConvex || v.Count() == 3) return TriangleNormal(v[0], v[1], v[2]);
    Vec3 area = AreaVector(v);
    float size = area.Length(), reach = 0;
    // The squared distance is an area like `size`, so their ratio stays the same when the polygon
    // is scaled.
    for (Vec3 vertex : v) reach = std::max(reach, (vertex - v[0]).SqLength());
    return size > reach * 1e-6f ? area / size : Vec3{};  // all vertices in a line have none, however large or small
}

Vec3 ExactAveragedPolygonNormal(Items<Vec3> v) {
    if (v.Count() < 3) return {};
    Vec3 sum;
    // Each corner weighs the same whatever its edges' length. Inward corners count against the
    // others: one among five leaves a length of (4 - 1) / 5 = 0.6.
    for (int i = 0; i < v.Count(); ++i) sum = sum + Normalized(Cross(v[i] - Cyclic(v, i - 1), v[i] - Cyclic(v, i + 1)));
    return sum / static_cast<float>(v.Count());
}

void TranslatePoints(List<Vec3>& points, Vec3 offset) {
    for (Vec3& point : points) point = point + offset;
}

// ---- intersections ----

std::optional<float> LinePlaneIntersection(Vec3 start, Vec3 direction, Vec3 planeNormal, float planeDistance) {
    // planeDistance is measured along the normal at length 1, so a longer normal changes nothing
    // but its direction.
    Vec3 n = Approximately(planeNormal.SqLength(), 1.0f) ? planeNormal : Normalized(planeNormal);
    float across = Dot(direction, n);
    if (Approximately(across, 0.0f)) return std::nullopt;
    // From (0,5,0) along (0,-2,0) to the plane at 1 with its normal upwards: (1 - 5) / -2 = 2
    // directions.
    return (planeDistance - Dot(start, n)) / across;
}

bool RayPlaneIntersection(Vec3 orig, Vec3 dir, Vec3 normal, Vec3 planeOrig, Vec3& hit) {
    float across = Dot(dir, normal);
    if (Approximately(across, 0.0f)) {
        hit = {};
        return false;
    }
    float t = Dot(planeOrig - orig, normal) / across;
    // Set even when the plane lies behind the origin and the result is false; only a parallel ray
    // leaves zeros.
    hit = orig + dir * t;
    return t >= 0;
}

bool RayTriangleIntersect(Vec3 orig, Vec3 dir, Vec3 v0, Vec3 v1, Vec3 v2, Vec3& hit) {
    // Both faces can be hit, since turning the normal round changes the sign above and below the
    // fraction alike. After a miss, `hit` may still hold the point on the plane.
    return RayPlaneIntersection(orig, dir, TriangleNormal(v0, v1, v2), v0, hit) && IsPointInTriangle(v0, v1, v2, hit);
}

bool IsIntersectingSphereSphere(Vec3 c0, float r0, Vec3 c1, float r1) { return (c1 - c0).SqLength() < (r0 + r1) * (r0 + r1); }

bool IsPointInSphere(Vec3 itemPosition, Vec3 center, float radius) { return (itemPosition - center).SqLength() <= radius * radius; }

// ---- volumes ----

float SignedVolumeOfTetrahedron(Vec3 p1, Vec3 p2, Vec3 p3) {
    return (p1.x * p2.y * p3.z - p1.x * p3.y * p2.z - p2.x * p1.y * p3.z + p2.x * p3.y * p1.z + p3.x * p1.y * p2.z - p3.x * p2.y * p1.z) *
           0.16666667f;
}

float VolumeOfMesh(Items<Vec3> vertices, Items<int> triangles) {
    // Tetrahedra from the origin to each triangle: those facing the origin cancel what the far
    // ones count too much. That needs a closed mesh whose triangles all wind the same way.
    float sum = 0;
    for (int i = 0; i < triangles.Count(); i += 3)
        sum += SignedVolumeOfTetrahedron(vertices[triangles[i]], vertices[triangles[i + 1]], vertices[triangles[i + 2]]);
    return std::abs(sum);
}

float VolumeOfMesh(const Mesh& mesh) { return VolumeOfMesh(mesh.vertices, mesh.Triangles()); }

float SphereSegmentVolume(float radius, float height) { return PI * height * height * (3 * radius - height) / 3; }

float SphereSegmentVolumeClamped(float radius, float height) {
    float r = std::abs(radius);
    // At 2 * r the formula gives the whole sphere and beyond it the value shrinks again, to 0 at 3
    // * r, hence the limit. The radius loses its sign first because std::clamp needs its bounds in
    // order.
    return SphereSegmentVolume(r, std::clamp(height, 0.0f, 2 * r));
}

// ---- directions as angles ----

void CartesianToSpherical(Vec3 v, float& azimuth, float& elevation, float& radius) {
    // Keeps a vector straight up or down from dividing 0 by 0 below.
    if (v.x == 0) v.x = SMALLEST_FLOAT;
    radius = v.Length();
    // The arctangent can't tell opposite directions apart, so half a turn is added for negative x:
    // (-1,0,-1) gives 45 + 180 = 225. The azimuth thus runs from -90 to 270, not from 0 to 360.
    azimuth = (std::atan(v.z / v.x) + (v.x < 0 ? PI : 0)) * DEGREES;
    elevation = std::asin(v.y / radius) * DEGREES;
}

Vec3 SphericalToCartesian(float azimuth, float elevation) {
    float a = azimuth * RADIANS, e = elevation * RADIANS;
    return {std::cos(e) * std::cos(a), std::sin(e), std::cos(e) * std::sin(a)};
}

// ---- lines of vertices ----

float PolylineLength(Items<VertexPair> polyline) {
    float length = 0;
    // Only the first of each pair counts for the length; companions don't.
    for (int i = 1; i < polyline.Count(); ++i) length += (polyline[i].first - polyline[i - 1].first).Length();
    return length;
}

std::vector<VertexPair> PolylineSegment(Items<VertexPair> polyline, float start, float size) {
    if (start < 0) throw OutOfRangeError("start", "Start cannot be negative.");
    std::vector<VertexPair> segment;
    if (size < 0) return segment;
    float remaining = size;  // measured from the vertex before, once the segment has begun
    // On vertices at 0, 10 and 20 with start 4 and size 10, the part begins at 4 and `remaining`
    // becomes 14; the vertex at 10 is kept and leaves 4, so it ends at 14. A line that is too
    // short gives a shorter part, or none if it ends before the start.
    for (int i = 1; i < polyline.Count(); ++i) {
        auto& [from, fromCompanion] = polyline[i - 1];
        auto& [to, toCompanion] = polyline[i];
        float length = (to - from).Length();
        auto at = [&](float t) { return VertexPair(from + (to - from) * t, fromCompanion + (toCompanion - fromCompanion) * Clamp01(t)); };
        if (segment.empty()) {
            if (start > length || length == 0) {  // nothing begins between two vertices in the same place
                start -= length;
                continue;
            }
            segment.push_back(at(start / length));
            remaining += start;
        }
        if (!(length < remaining)) {
            segment.push_back(at(remaining / length));
            break;
        }
        segment.push_back(polyline[i]);
        remaining -= length;
    }
    return segment;
}

// ---- roots ----

int SolveLinear(float u, float& x) {
    x = -u;
    return 1;
}

int SolveLinear(float a, float b, float& x) {
    // Written before the tests, so x is only a root when the result is 1.
    x = -b / a;
    if (!Approximately(a, 0.0f)) return 1;
    return Approximately(b, 0.0f) ? -1 : 0;
}

int SolveQuadratic(float u, float v, float& x1, float& x2) {
    float discriminant = u * u - 4 * v;
    if (discriminant < 0) {
        x1 = x2 = NOT_A_NUMBER;
        return 0;
    }
    float middle = -0.5f * u;
    if (Approximately(discriminant, 0.0f)) {
        x1 = x2 = middle;
        return 1;
    }
    float half = 0.5f * std::sqrt(discriminant);
    // The smaller root comes first: u = -5 and v = 6 give 2.5 - 0.5 = 2 and 2.5 + 0.5 = 3.
    x1 = middle - half, x2 = middle + half;
    return 2;
}

int SolveQuadratic(float a, float b, float c, float& x1, float& x2) {
    if (!Approximately(a, 0.0f)) return SolveQuadratic(b / a, c / a, x1, x2);
    int count = SolveLinear(b, c, x1);
    x2 = x1;
    return count;
}

// After Cardano.
int SolveCubic(float u, float v, float w, float& x1, float& x2, float& x3) {
    // Without w, x can be factored out: 0 is a root and a quadratic is left for the others.
    if (Approximately(w, 0.0f)) {
        x1 = 0;
        return 1 + SolveQuadratic(u, v, x2, x3);
    }
    // Putting x = y - u / 3 removes the square and leaves y³ + 3qy - 2r = 0; `shift` undoes this
    // at the end.
    float q = (3 * v - u * u) / 9;
    float r = (4.5f * v - u * u) * u / 27 - 0.5f * w;
    float discriminant = q * q * q + r * r;
    float shift = u / 3;
    if (Approximately(discriminant, 0.0f)) {
        float s = CubeRoot(r);
        x1 = 2 * s - shift;
        // Two roots coincide and count once. For x³ - 3x + 2, s is -1, which gives -2 and twice 1.
        x2 = x3 = -s - shift;
        return 2;
    }
    if (discriminant > 0) {
        float root = std::sqrt(discriminant);
        x1 = CubeRoot(r + root) + CubeRoot(r - root) - shift;
        x2 = x3 = NOT_A_NUMBER;
        return 1;
    }
    // A negative discriminant means q is below 0, so both square roots exist; the clamp catches
    // rounding past 1. The roots lie a third of a turn apart and aren't sorted: x³ - 6x² + 11x - 6
    // gives 3, 1, 2.
    float theta = std::acos(std::clamp(r / std::sqrt(-q * q * q), -1.0f, 1.0f));
    float m = 2 * std::sqrt(-q);
    x1 = m * std::cos(theta / 3) - shift;
    x2 = m * std::cos(theta / 3 + 2.0943952f) - shift;
    x3 = m * std::cos(theta / 3 + 4.1887903f) - shift;
    return 3;
}

int SolveCubic(float a, float b, float c, float d, float& x1, float& x2, float& x3) {
    if (!Approximately(a, 0.0f)) return SolveCubic(b / a, c / a, d / a, x1, x2, x3);
    int count = SolveQuadratic(b, c, d, x1, x2);
    x3 = x2;
    return count;
}

}  // namespace toolkit::Math3D
