#pragma once
#include <span>
#include <vector>

#include "engine/draw/Graphic.h"

// One side of a straight line: the points p with Dot(normal, p) >= edge.
struct HalfPlane {
    Vec2 normal;
    float edge = 0;
    // What lies to the left of the way from one point to another.
    static HalfPlane LeftOf(Vec2 from, Vec2 to);
    float Inside(Vec2 p) const { return Dot(normal, p) - edge; }  // negative: outside
};

// Cuts the triangles from that index on to what lies inside all of them.
void KeepInside(Mesh& mesh, size_t firstIndex, std::span<const HalfPlane> sides);
