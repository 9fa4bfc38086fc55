#pragma once
#include <optional>
#include <vector>

#include "toolkit/core/Items.h"
#include "toolkit/core/Shapes.h"
#include "toolkit/core/geometry/IPolygon.h"

namespace toolkit {

// A polygon in space that can be edited and merged with its neighbours. It remembers its area, centre and normal.
class Polygon final : public IPolygon<Vec3> {
public:
    Polygon(Vec3 v0, Vec3 v1, Vec3 v2) : vertices{v0, v1, v2} {}
    explicit Polygon(Items<Vec3> vertices) { this->vertices.AddRange(vertices); }
    explicit Polygon(const Polygon* other);

    int VertexCount() const override { return vertices.Count(); }
    const Vec3& operator[](int index) const override { return vertices[index]; }
    void Set(int index, Vec3 value);
    void InsertVertex(int index, Vec3 vertex);
    void RemoveVertexAt(int index);
    auto begin() const { return vertices.begin(); }
    auto end() const { return vertices.end(); }

    float Area() const;
    Vec3 Center() const;
    Vec3 Normal() const;
    void Triangulate(List<int>& triangles) const override;

    void Flip();  // the front becomes the back
    void Translate(Vec3 offset);
    void SimplifyShape();  // drops vertices on straight edges
    // Takes in another polygon that shares an edge or several in a row; false when it doesn't.
    bool TryMerge(const Polygon* other, float maxError);

    // Merges triangles that share edges: a polygon for each connected part.
    static std::vector<Polygon> PolygonizeTriangles(Items<Vec3> vertices, Items<int> triangles);

private:
    // The outline that two polygons have in common: from vertex `start` on, `edges` edges, which the other follows from
    // `otherStart` in its own direction (1) or against it (-1).
    struct SharedRun {
        int start, otherStart, edges, direction;
    };
    std::optional<SharedRun> FindSharedRun(const Polygon& other, float maxError) const;
    const Vec3& Cyclic(int index) const;
    void Changed();

    List<Vec3> vertices;
    mutable std::optional<float> area;
    mutable std::optional<Vec3> center, normal;
};

}  // namespace toolkit
