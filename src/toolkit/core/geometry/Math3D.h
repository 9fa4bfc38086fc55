#pragma once
#include <optional>
#include <utility>
#include <vector>

#include "toolkit/core/Items.h"
#include "toolkit/core/List.h"
#include "toolkit/core/Mesh.h"

// Geometry of space in single precision. Nothing here guards against degenerate input: it gives infinities and NaN.
namespace toolkit::Math3D {

// ---- the nearest and the furthest ----
// Where the foot of p lies on the line through a (0) and b (1).
float RelativeClosestPositionToLine(Vec3 p, Vec3 a, Vec3 b);
Vec3 ClosestPointOnLine(Vec3 p, Vec3 a, Vec3 b);
Vec3 ClosestPointOnLineSegment(Vec3 p, Vec3 start, Vec3 end);
Vec3 ClosestPointOnRay(Vec3 p, Vec3 start, Vec3 direction);
Vec3 ClosestPointInAabb(Vec3 p, Vec3 min, Vec3 max);
Vec3 ClosestPointInSphere(Vec3 p, Vec3 c, float r);  // as an offset from the centre
Vec3 FurthestPositionInAabb(Vec3 p, Vec3 min, Vec3 max);

// ---- triangles and quadrilaterals ----
Vec3 TriangleNormal(Vec3 p0, Vec3 p1, Vec3 p2);
float TriangleArea(Vec3 p0, Vec3 p1, Vec3 p2);
Vec3 TriangleCenter(Vec3 p0, Vec3 p1, Vec3 p2);
float QuadrilateralArea(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3);
// Tells for any number of points how much of each corner makes them up.
class Barycentric {
public:
    Barycentric(Vec3 p0, Vec3 p1, Vec3 p2)
        : p0(p0), e0(p1 - p0), e1(p2 - p0), d00(Dot(e0, e0)), d01(Dot(e0, e1)), d11(Dot(e1, e1)), denominator(d00 * d11 - d01 * d01) {}
    Vec3 Of(Vec3 point) const {
        Vec3 e2 = point - p0;
        float d20 = Dot(e2, e0), d21 = Dot(e2, e1);
        float v = (d11 * d20 - d01 * d21) / denominator;
        float w = (d00 * d21 - d01 * d20) / denominator;
        return {1 - v - w, v, w};
    }
    // The edge from p0 to p1 lies outside, with both its ends; the other two belong to the triangle.
    bool Contains(Vec3 point) const {
        auto [u, v, w] = Of(point);
        return u >= 0 && v >= 0 && u + v < 1;
    }

private:
    Vec3 p0, e0, e1;
    float d00, d01, d11, denominator;
};
Vec3 PointToBarycentric(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 point);
bool IsPointInTriangle(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 point);
// Degrees at `current`, measured on the polygon's inside: above 180 where the turn points away from the normal.
float InnerAngle(Vec3 prev, Vec3 current, Vec3 next, Vec3 normal);
bool IsLinearExtension(Vec3 v0, Vec3 v1, Vec3 v2, float maxError);

// ---- polygons ----
bool IsPolygonConvex(Items<Vec3> polygon);
bool IsPolygonConvex(Items<Vec3> vertices, Items<int> indices);
float PlanarPolygonArea(Items<Vec3> v);
Vec3 PlanarPolygonNormal(Items<Vec3> v, bool isConvex = false);
// The mean of the normals at all vertices, not of length 1. It points away from PlanarPolygonNormal.
Vec3 ExactAveragedPolygonNormal(Items<Vec3> v);
void TranslatePoints(List<Vec3>& points, Vec3 offset);

// ---- intersections ----
// How many directions from the start; below 0 behind it. Nothing for a parallel line.
std::optional<float> LinePlaneIntersection(Vec3 start, Vec3 direction, Vec3 planeNormal, float planeDistance);
bool RayPlaneIntersection(Vec3 orig, Vec3 dir, Vec3 normal, Vec3 planeOrig, Vec3& hit);
bool RayTriangleIntersect(Vec3 orig, Vec3 dir, Vec3 v0, Vec3 v1, Vec3 v2, Vec3& hit);
bool IsIntersectingSphereSphere(Vec3 c0, float r0, Vec3 c1, float r1);  // touching is not enough
bool IsPointInSphere(Vec3 itemPosition, Vec3 center, float radius);

// ---- volumes ----
float SignedVolumeOfTetrahedron(Vec3 p1, Vec3 p2, Vec3 p3);  // the fourth corner is the origin
float VolumeOfMesh(Items<Vec3> vertices, Items<int> triangles);
float VolumeOfMesh(const Mesh& mesh);
float SphereSegmentVolume(float radius, float height);
float SphereSegmentVolumeClamped(float radius, float height);

// ---- directions as angles, in degrees ----
void CartesianToSpherical(Vec3 v, float& azimuth, float& elevation, float& radius);
Vec3 SphericalToCartesian(float azimuth, float elevation);

// ---- lines of vertices, each with a companion that travels with it ----
using VertexPair = std::pair<Vec3, Vec3>;
float PolylineLength(Items<VertexPair> polyline);
// The part that begins after `start` and is `size` long.
std::vector<VertexPair> PolylineSegment(Items<VertexPair> polyline, float start, float size);

// ---- real roots; the result is their number ----
int SolveLinear(float u, float& x);                                                   // x + u = 0
int SolveLinear(float a, float b, float& x);                                          // ax + b = 0; -1: any x
int SolveQuadratic(float u, float v, float& x1, float& x2);                           // x² + ux + v = 0
int SolveQuadratic(float a, float b, float c, float& x1, float& x2);                  // ax² + bx + c = 0
int SolveCubic(float u, float v, float w, float& x1, float& x2, float& x3);           // x³ + ux² + vx + w = 0
int SolveCubic(float a, float b, float c, float d, float& x1, float& x2, float& x3);  // ax³ + bx² + cx + d = 0

}  // namespace toolkit::Math3D
