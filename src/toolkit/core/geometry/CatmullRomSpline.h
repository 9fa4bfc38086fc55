#pragma once
#include <optional>

#include "toolkit/core/Items.h"
#include "toolkit/core/List.h"
#include "toolkit/core/geometry/IPolyline.h"

namespace toolkit {

// A smooth curve through its control points. What it needs to know of itself is computed when it is first asked for; moving a
// point changes the four spans around it.
class CatmullRomSpline final : public IPolyline {
public:
    static constexpr int Segmentation = 20;  // straight pieces that measure a span

    // Alpha spaces the knots: 0 evenly, 1 by distance, 0.5 between them. Tension scales the tangents.
    explicit CatmullRomSpline(Items<Vec3> points, float alpha = 0.5f, float tension = 1);

    float Alpha() const { return alpha; }
    float Tension() const { return tension; }
    void SetAlpha(float value) { SetShape(alpha, value); }
    void SetTension(float value) { SetShape(tension, value); }

    int Count() const { return points.Count(); }
    Vec3 operator[](int index) const { return points[index]; }
    void Set(int index, Vec3 value);

    // Empty until something was asked for.
    const List<float>& SegmentLengths() const { return segmentLengths; }
    const List<Vec3>& Tangents() const { return tangents; }

    // Positions beyond the ends mean the ends.
    float Length() const override;
    Vec3 ClosestPoint(Vec3 point) const override;
    float ClosestPosition(Vec3 point) const override;
    Vec3 GetPoint(float position) const override;
    Vec3 GetTangent(float position) const override;  // not of length 1
    float GetCurvature(float position) const;

private:
    // The cubic of one span, from t = 0 to 1.
    struct Segment {
        Vec3 a, b, c, d;
        Vec3 Point(float t) const { return ((a * t + b) * t + c) * t + d; }
        Vec3 Tangent(float t) const { return (a * (3 * t) + b * 2) * t + c; }
        float Curvature(float t) const;
    };
    struct Place {
        int segment;
        float t;
    };

    void SetShape(float& member, float value);
    void Build() const;
    void UpdateSegmentsLocally(int start, int end) const;
    float GetSegmentLength(int segment) const;
    Place At(float position) const;
    float GetSegmentDistance(int segment, Vec3 point, float& position) const;

    List<Vec3> points;
    float alpha, tension;
    mutable List<Segment> segments;  // none until they are built
    mutable List<float> segmentLengths;
    mutable List<Vec3> tangents;
    mutable std::optional<float> length;
};

}  // namespace toolkit
