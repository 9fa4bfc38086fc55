#include "toolkit/core/geometry/PolygonUtil.h"

#include "toolkit/core/geometry/Math3D.h"
#include "toolkit/core/math/Vector3d.h"
#include "toolkit/pooling/ListPool.h"

namespace toolkit::PolygonUtil {
namespace {

// The outline that is left while ears are cut off it, as a ring.
class EarCutter {
public:
    EarCutter(Items<Vec3> vertices, Vec3 normal, List<int>& triangles)
        : normal_(normal), front_(Vector3d(normal).Normalized()), triangles_(triangles), count_(vertices.Count()) {
        ring_.reserve(count_);
        for (int i = 0; i < count_; ++i) ring_.push_back({vertices[i], 0, 0, (i + count_ - 1) % count_, (i + 1) % count_});
        for (int i = 0; i < count_; ++i) Measure(i);
    }

    void Cut() {
        constexpr float ANY_ANGLE = 360;
        constexpr double NEARLY_STRAIGHT = 1e-4;
        while (count_ > 3) {
            // The mean angle of a convex polygon: what is sharper is cut first, for triangles that aren't needles. Some
            // outlines have no such ear; then any will do, and one that is nearly flat only where there is no other.
            float mean = -360.0f / count_ + 180 + 1e-5f;
            if (!CutFirstEar(mean, NEARLY_STRAIGHT) && !CutFirstEar(ANY_ANGLE, NEARLY_STRAIGHT) && !CutFirstEar(ANY_ANGLE, 0)) Refuse();
        }
        auto [position, angle, turn, previous, next] = ring_[first_];
        if (Side(previous, first_, next) < 0) Refuse();  // seen from the back, ears lie outside, and this is what they leave
        Append(first_, next, previous);
    }

private:
    struct Vertex {
        Vec3 position;
        float angle;
        double turn;  // the sine: above 0 to the left, 0 straight on, below 0 to the right
        int previous, next;
    };

    [[noreturn]] static void Refuse() { throw ArgumentError("", "This polygon cannot be triangulated."); }

    // Above 0 where p lies to the left of the way from a to b, for one who looks at the front. Doubles hold the products of
    // floats without rounding: wherever it is asked from, a vertex that is on a line, or just beside it, stays there.
    double Side(int a, int b, int p) const {
        Vector3d from = ring_[a].position;
        return Vector3d::Cross(ring_[b].position - from, ring_[p].position - from) * front_;
    }

    // Where an outline touches itself, two vertices share a place.
    bool IsAt(int a, int b) const { return ring_[a].position == ring_[b].position; }

    void Measure(int i) {
        Vertex& vertex = ring_[i];
        Vec3 before = ring_[vertex.previous].position, after = ring_[vertex.next].position;
        vertex.angle = Math3D::InnerAngle(before, vertex.position, after, normal_);
        vertex.turn = Side(vertex.previous, i, vertex.next) / ((vertex.position - before).Length() * (after - vertex.position).Length());
    }

    bool CutFirstEar(float mostAngle, double leastTurn) {
        int candidate = first_;
        for (int i = 0; i < count_; ++i, candidate = ring_[candidate].next) {
            if (!IsEar(candidate, mostAngle, leastTurn)) continue;
            auto [position, angle, turn, previous, next] = ring_[candidate];
            Append(previous, candidate, next);
            ring_[previous].next = next;
            ring_[next].previous = previous;
            if (first_ == candidate) first_ = next;
            --count_;
            Measure(previous), Measure(next);
            return true;
        }
        return false;
    }

    bool IsEar(int candidate, float mostAngle, double leastTurn) const {
        auto [position, angle, turn, previous, next] = ring_[candidate];
        if (!(turn > leastTurn && angle <= mostAngle)) return false;
        // What reaches into the triangle does so with a vertex that doesn't turn left.
        double margin = -leastTurn * Side(previous, candidate, next);
        for (int other = ring_[next].next; other != previous; other = ring_[other].next)
            if (!(ring_[other].turn > leastTurn) && Side(next, previous, other) >= margin && Side(previous, candidate, other) >= margin &&
                Side(candidate, next, other) >= margin && !IsAt(other, previous) && !IsAt(other, candidate) && !IsAt(other, next))
                return false;
        return true;
    }

    void Append(int a, int b, int c) { triangles_.Add(a), triangles_.Add(b), triangles_.Add(c); }

    std::vector<Vertex> ring_;  // by index; those cut off are skipped by their neighbours
    Vec3 normal_;
    Vector3d front_;
    List<int>& triangles_;
    int count_, first_ = 0;
};

// Whether the line from a to b leaves the quadrilateral, since both other corners lie on one side of it.
bool IsOutside(Vec3 a, Vec3 b, Vec3 corner, Vec3 opposite) { return Dot(Cross(b - a, corner - a), Cross(b - a, opposite - a)) > 0; }

}  // namespace

void TriangulateWithCuttingEars(Items<Vec3> v, Vec3 normal, List<int>& triangles) {
    if (v.Count() == 3) {
        triangles.AddRange(std::initializer_list<int>{0, 1, 2});
    } else if (v.Count() == 4) {
        bool is02Outside = IsOutside(v[0], v[2], v[1], v[3]), is13Outside = IsOutside(v[1], v[3], v[2], v[0]);
        bool is13Shorter = (v[2] - v[0]).SqLength() > (v[3] - v[1]).SqLength();
        if (is02Outside != is13Outside ? is02Outside : is13Shorter) triangles.AddRange(std::initializer_list<int>{0, 1, 3, 1, 2, 3});
        else triangles.AddRange(std::initializer_list<int>{0, 1, 2, 0, 2, 3});
    } else if (v.Count() > 4) {
        EarCutter(v, normal, triangles).Cut();
    }
}

void TriangulateWithCuttingEars(Items<Vec3> vertices, List<int>& triangles) {
    TriangulateWithCuttingEars(vertices, Math3D::PlanarPolygonNormal(vertices), triangles);
}

std::vector<int> TriangulateWithCuttingEars(Items<Vec3> vertices, Vec3 normal) {
    BorrowedList<int> triangles(3 * vertices.Count() - 2);
    TriangulateWithCuttingEars(vertices, normal, *triangles);
    return {triangles->data(), triangles->data() + triangles->size()};
}

std::vector<int> TriangulateWithCuttingEars(Items<Vec3> vertices) {
    return TriangulateWithCuttingEars(vertices, Math3D::PlanarPolygonNormal(vertices));
}

void AppendTo(Mesh& mesh, const IPolygon<Vec3>& polygon) {
    BorrowedList<int> triangles;
    polygon.Triangulate(*triangles);
    for (int index : *triangles) {
        mesh.subMeshes[0].Add(mesh.vertices.Count());
        mesh.vertices.Add(polygon[index]);
    }
}

}  // namespace toolkit::PolygonUtil
