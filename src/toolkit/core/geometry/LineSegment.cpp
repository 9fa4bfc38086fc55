/*
 * Answers the polyline questions for a single straight line, leaving the nearest point to Math3D
 * and turning positions into fractions of the stored length.
 */
#include "toolkit/core/geometry/LineSegment.h"

#include "toolkit/core/geometry/Math3D.h"

namespace toolkit {

LineSegment::LineSegment(Vec3 start, Vec3 end) : start(start), end(end), length((end - start).Length()) {}

Vec3 LineSegment::ClosestPoint(Vec3 point) const { return Math3D::ClosestPointOnLineSegment(point, start, end); }

float LineSegment::ClosestPosition(Vec3 point) const {
    // The relative position is scaled to a way and held between the ends, so the result passes
    // RequireOn.
    return std::clamp(Math3D::RelativeClosestPositionToLine(point, start, end) * length, 0.0f, length);
}

Vec3 LineSegment::GetPoint(float position) const {
    RequireOn(position);
    return start + (end - start) * (position / length);
}

Vec3 LineSegment::GetTangent(float position) const {
    RequireOn(position);
    return (end - start) / length;
}

// Positions off the segment throw here, whereas the spline moves them to its ends.
void LineSegment::RequireOn(float position) const {
    if (position < 0 || position > length)
        throw OutOfRangeError("position", "The position must be non-negative and less than or equal to the length.");
}

}  // namespace toolkit
