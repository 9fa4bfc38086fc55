/*
 * Keeps a polygon as a ring of vertices and works out area, centre and normal when they are first
 * asked for, holding them until an edit makes them stale. Merging looks for the run of edges two
 * outlines share, puts the rest of the other outline in its place, then removes edges that run to
 * and fro. Building polygons from triangles repeats that merge for each triangle.
 */
#include "toolkit/core/geometry/Polygon.h"

#include "toolkit/core/CollectionUtil.h"
#include "toolkit/core/geometry/Math3D.h"
#include "toolkit/core/geometry/PolygonUtil.h"

namespace toolkit {

using CommonUtil::Mod;

Polygon::Polygon(const Polygon* other) {
    Require(other, "other");
    vertices = other->vertices;
}

const Vec3& Polygon::Cyclic(int index) const { return vertices[Mod(index, vertices.Count())]; }

// Whatever writes to `vertices` must call this or reset what it invalidates, or the getters go on
// returning old values.
void Polygon::Changed() {
    area.reset();
    center.reset();
    normal.reset();
}

void Polygon::Set(int index, Vec3 value) {
    vertices[index] = value;
    Changed();
}

void Polygon::InsertVertex(int index, Vec3 vertex) {
    vertices.Insert(index, vertex);
    Changed();
}

void Polygon::RemoveVertexAt(int index) {
    if (vertices.Count() < 4) throw InvalidOperationError("Can't remove vertex from polygon. A polygon needs at least 3 vertices.");
    vertices.RemoveAt(index);
    Changed();
}

float Polygon::Area() const {
    if (!area) area = Math3D::PlanarPolygonArea(vertices);
    return *area;
}

Vec3 Polygon::Center() const {
    if (!center) {
        Vec3 sum;
        for (Vec3 vertex : vertices) sum = sum + vertex;
        // The mean of the vertices, not the centroid of the area: extra vertices on one side pull
        // it there.
        center = sum / static_cast<float>(vertices.Count());
    }
    return *center;
}

Vec3 Polygon::Normal() const {
    if (!normal) normal = Math3D::PlanarPolygonNormal(vertices);
    return *normal;
}

void Polygon::Triangulate(List<int>& triangles) const { PolygonUtil::TriangulateWithCuttingEars(vertices, Normal(), triangles); }

void Polygon::Flip() {
    vertices.Reverse();
    // Area and centre don't depend on the order of the vertices, so they stay.
    if (normal) normal = -*normal;
}

void Polygon::Translate(Vec3 offset) {
    CollectionUtil::ForAll(vertices, [=](Vec3 vertex) { return vertex + offset; });
    // Moving changes neither area nor normal.
    center.reset();
}

void Polygon::SimplifyShape() {
    for (int i = 0; i < vertices.Count() && vertices.Count() > 3;) {
        if (!Math3D::IsLinearExtension(Cyclic(i - 1), vertices[i], Cyclic(i + 1), 1e-5f)) {
            ++i;
            continue;
        }
        // The next vertex slides into place i, so i stays where it is.
        vertices.RemoveAt(i);
        Changed();
    }
}

// ---- merging ----

std::optional<Polygon::SharedRun> Polygon::FindSharedRun(const Polygon& other, float maxError) const {
    const int n = VertexCount(), m = other.VertexCount();
    auto matches = [&](int i, int j) { return (Cyclic(i) - other.Cyclic(j)).SqLength() <= maxError * maxError; };
    for (int i = 0; i < n; ++i)
        for (int j = 0; j < m; ++j) {
            if (!matches(i, j)) continue;
            // Neighbours that face the same way run along a shared edge in opposite directions,
            // which gives -1.
            int direction = matches(i + 1, j + 1) ? 1 : matches(i + 1, j - 1) || matches(i - 1, j + 1) ? -1 : matches(i - 1, j - 1) ? 1 : 0;
            if (direction == 0) continue;  // they touch here, no more
            const int most = std::min(n, m) - 1;
            int forward = 0, backward = 0;
            while (forward < most && matches(i + forward + 1, j + direction * (forward + 1))) ++forward;
            while (forward + backward < most && matches(i - backward - 1, j - direction * (backward + 1))) ++backward;
            // `start` may be negative here and `otherStart` out of range too; TryMerge wraps both.
            return SharedRun{i - backward, j - direction * backward, forward + backward, direction};
        }
    return std::nullopt;
}

bool Polygon::TryMerge(const Polygon* other, float maxError) {
    Require(other, "other");
    if (other == this) return false;
    std::optional<SharedRun> run = FindSharedRun(*other, maxError);
    const int n = VertexCount(), m = other->VertexCount();
    if (!run) return false;
    if (run->edges == n - 1 && run->edges == m - 1) return true;  // the same outline: nothing to add

    // This outline, where the rest of the other's takes the place of the run's inner vertices.
    List<Vec3> merged;
    for (int i = 0; i < n; ++i) {
        // Steps from the run's start. Two triangles with one shared edge: at 0 the vertex is added
        // and then the other's third corner, at 1 and 2 the remaining vertices, four in all.
        int way = Mod(i - run->start, n);
        if (way == 0 || way >= run->edges) merged.Add(vertices[i]);
        if (way == 0)
            for (int j = 1; j < m - run->edges; ++j) merged.Add(other->Cyclic(run->otherStart - run->direction * j));
    }
    vertices = std::move(merged);
    // Where a second shared edge is left, the outline runs to and fro on it.
    for (int i = 0; i < vertices.Count() && vertices.Count() > 4;) {
        if ((Cyclic(i - 1) - Cyclic(i + 1)).SqLength() > maxError * maxError) {
            ++i;
            continue;
        }
        // Vertex i is the tip of a spike; it goes together with one of the two that share a place.
        // That can bring another spike together, so the search starts over.
        vertices.RemoveAt(i);
        vertices.RemoveAt(Mod(i, vertices.Count()));
        i = 0;
    }
    Changed();
    return true;
}

std::vector<Polygon> Polygon::PolygonizeTriangles(Items<Vec3> vertices, Items<int> triangles) {
    std::vector<Polygon> polygons;
    for (int t = 0; t < triangles.Count(); t += 3) {
        Polygon grown(vertices[triangles[t]], vertices[triangles[t + 1]], vertices[triangles[t + 2]]);
        // Backwards, so that erasing a polygon doesn't move those still to be tried. One triangle
        // can join several.
        for (size_t i = polygons.size(); i-- > 0;)
            if (grown.TryMerge(&polygons[i], 1e-4f)) polygons.erase(polygons.begin() + i);
        polygons.push_back(std::move(grown));
    }
    return polygons;
}

}  // namespace toolkit
