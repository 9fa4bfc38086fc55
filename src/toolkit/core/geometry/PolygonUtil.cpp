#include "toolkit/core/geometry/PolygonUtil.h"

#include <cmath>

#include "toolkit/core/geometry/Math3D.h"
#include "toolkit/pooling/ListPool.h"

namespace toolkit::PolygonUtil {
namespace {

// The outline that is left while ears are cut off it, as a ring.
class EarCutter {
public:
    EarCutter(Items<Vec3> vertices, Vec3 normal, List<int>& triangles) : normal_(normal), triangles_(triangles), count_(vertices.Count()) {
        ring_.reserve(count_);
        for (int i = 0; i < count_; ++i) ring_.push_back({vertices[i], 0, (i + count_ - 1) % count_, (i + 1) % count_});
        for (int i = 0; i < count_; ++i) Measure(i);
    }

    void Cut() {
        while (count_ > 3) {
            // The mean angle of a convex polygon: what is sharper is cut first, for triangles that aren't needles. Some
            // outlines have no such ear; then any convex vertex will do, but none on a straight edge.
            float mean = -360.0f / count_ + 180 + 1e-5f;
            if (!CutFirstEar(mean) && !CutFirstEar(std::nextafter(180.0f, 0.0f)))
                throw ArgumentError("", "This polygon cannot be triangulated.");
        }
        if (count_ == 3) Append(first_, ring_[first_].next, ring_[ring_[first_].next].next);
    }

private:
    struct Vertex {
        Vec3 position;
        float angle;
        int previous, next;
    };

    void Measure(int i) {
        Vertex& vertex = ring_[i];
        vertex.angle = Math3D::InnerAngle(ring_[vertex.previous].position, vertex.position, ring_[vertex.next].position, normal_);
    }

    bool CutFirstEar(float limit) {
        int candidate = first_;
        for (int i = 0; i < count_; ++i, candidate = ring_[candidate].next) {
            if (!IsEar(candidate, limit)) continue;
            auto [position, angle, previous, next] = ring_[candidate];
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

    bool IsEar(int candidate, float limit) const {
        auto [position, angle, previous, next] = ring_[candidate];
        bool isStraight = std::abs(std::fmod(angle - 0.001f, 180.0f)) <= 0.001f;
        if (isStraight || !(angle <= limit)) return false;
        Math3D::Barycentric ear(ring_[previous].position, position, ring_[next].position);
        for (int other = ring_[next].next; other != previous; other = ring_[other].next)
            if (ear.Contains(ring_[other].position)) return false;
        return true;
    }

    void Append(int a, int b, int c) { triangles_.Add(a), triangles_.Add(b), triangles_.Add(c); }

    std::vector<Vertex> ring_;  // by index; those cut off are skipped by their neighbours
    Vec3 normal_;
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
