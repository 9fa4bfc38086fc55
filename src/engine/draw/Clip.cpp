/*
 * Cuts a mesh's triangles along straight lines, for masks and partly filled pictures. KeepInside
 * takes the triangles out, passes each through the sides in turn and writes back what is left as a
 * fan, with Between making the new corners.
 */
#include "engine/draw/Clip.h"

HalfPlane HalfPlane::LeftOf(Vec2 from, Vec2 to) {
    // A quarter turn to the left: a way of (1, 0) gives the normal (0, 1).
    Vec2 way = to - from, normal{-way.y, way.x};
    return {normal, Dot(normal, from)};
}

static Vertex Between(const Vertex& a, const Vertex& b, float t) {
    Vertex middle{Lerp(a.at, b.at, t), Lerp(a.uv, b.uv, t), 0};
    for (int shift = 0; shift < 32; shift += 8) {
        float channel = Lerp(float(a.color >> shift & 255), float(b.color >> shift & 255), t);
        middle.color |= uint32_t(channel + 0.5f) << shift;
    }
    return middle;
}

void KeepInside(Mesh& mesh, size_t firstIndex, std::span<const HalfPlane> sides) {
    std::vector<uint32_t> triangles(mesh.indices.begin() + long(firstIndex), mesh.indices.end());
    mesh.indices.resize(firstIndex);
    auto silhouettes = mesh.silhouettes;
    auto earlier = mesh.earlier;
    // Ranges must start and end between triangles. The old positions are compared, since those in
    // the mesh have already moved.
    auto moveRanges = [&](size_t before) {
        for (size_t i = 0; i < silhouettes.size(); ++i) {
            if (silhouettes[i].from == before) mesh.silhouettes[i].from = mesh.indices.size();
            if (silhouettes[i].to == before) mesh.silhouettes[i].to = mesh.indices.size();
        }
        for (size_t i = 0; i < earlier.size(); ++i)
            if (earlier[i].to == before) mesh.earlier[i].to = mesh.indices.size();
    };
    std::vector<uint32_t> shape, cut;
    for (size_t i = 0; i + 2 < triangles.size(); i += 3) {
        moveRanges(firstIndex + i);
        shape.assign(&triangles[i], &triangles[i] + 3);
        for (const HalfPlane& side : sides) {
            cut.clear();
            for (size_t corner = 0; corner < shape.size(); ++corner) {
                uint32_t from = shape[corner], to = shape[(corner + 1) % shape.size()];
                float a = side.Inside(mesh.vertices[from].at), b = side.Inside(mesh.vertices[to].at);
                if (a >= 0) cut.push_back(from);
                // A corner exactly on the line counts as inside and adds no second point. With a =
                // 3 and b = -1 the cut is at 3 / 4 of the way.
                if ((a < 0 && b > 0) || (a > 0 && b < 0)) {
                    cut.push_back(uint32_t(mesh.vertices.size()));
                    mesh.vertices.push_back(Between(mesh.vertices[from], mesh.vertices[to], a / (a - b)));
                }
            }
            shape.swap(cut);
            if (shape.size() < 3) break;
        }
        // A fan suffices because a triangle cut by half planes stays convex.
        for (size_t corner = 2; corner < shape.size(); ++corner)
            mesh.indices.insert(mesh.indices.end(), {shape[0], shape[corner - 1], shape[corner]});
    }
    moveRanges(firstIndex + triangles.size());
}
