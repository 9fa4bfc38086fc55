#pragma once
#include "toolkit/core/Errors.h"
#include "toolkit/core/Shapes.h"

namespace toolkit {

// A line without ends.
struct Line {
    Vec3 origin;
    Vec3 direction;  // of length 1

    Line() = default;
    Line(Vec3 origin, Vec3 direction) : origin(origin), direction(Normalized(direction)) {}
    // Not offered: Math3D::ClosestPointOnLine answers it.
    Vec3 ClosestPoint(Vec3 point) const { throw NotSupportedError(); }
};

}  // namespace toolkit
