/*
 * Holds two end points together with the length between them, which the constructor measures once
 * for all later queries.
 */
#pragma once
#include "toolkit/core/geometry/IPolyline.h"

namespace toolkit {

// The straight way between two points.
class LineSegment final : public IPolyline {
public:
    LineSegment() = default;
    LineSegment(Vec3 start, Vec3 end);

    Vec3 Start() const { return start; }
    Vec3 End() const { return end; }
    // Assigning a whole new segment runs the constructor again. Writing the point alone would
    // leave the old length in place.
    void SetStart(Vec3 point) { *this = {point, end}; }
    void SetEnd(Vec3 point) { *this = {start, point}; }

    float Length() const override { return length; }
    Vec3 ClosestPoint(Vec3 point) const override;
    float ClosestPosition(Vec3 point) const override;
    Vec3 GetPoint(float position) const override;
    Vec3 GetTangent(float position) const override;

private:
    void RequireOn(float position) const;

    Vec3 start, end;
    float length = 0;
};

}  // namespace toolkit
