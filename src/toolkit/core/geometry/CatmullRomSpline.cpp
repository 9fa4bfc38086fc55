/*
 * Turns control points into one cubic per span and answers questions about length, places and
 * nearest points from them. The cubics, their measured lengths and the total are caches that const
 * methods fill on first use: Build makes the spans, Length adds them up. Queries by position go
 * through At, which finds the span and the parameter within it; queries by point search every
 * span. Whatever changes points, alpha or tension must drop or repair these caches.
 */
#include "toolkit/core/geometry/CatmullRomSpline.h"

#include "toolkit/core/Shapes.h"

namespace toolkit {

CatmullRomSpline::CatmullRomSpline(Items<Vec3> points, float alpha, float tension) : alpha(alpha), tension(tension) {
    this->points.AddRange(points);
}

void CatmullRomSpline::SetShape(float& member, float value) {
    if (Approximately(member, value)) return;
    member = value;
    // An empty list of segments is the sign for Build to compute everything again. The total is
    // held apart from it and must be dropped as well.
    segments.Clear();
    length.reset();
}

void CatmullRomSpline::Set(int index, Vec3 value) {
    if (Approximately((points[index] - value).SqLength(), 0.0f)) return;
    points[index] = value;
    // Span s depends on points s - 1 to s + 2, so moving point 5 touches spans 3 to 6. Before the
    // first build there are no segments, the end becomes -1 and the loop does nothing.
    UpdateSegmentsLocally(std::max(0, index - 2), std::min(segments.Count() - 1, index + 1));
    length.reset();
}

// ---- the spans ----

void CatmullRomSpline::Build() const {
    if (segments.Count() > 0 || Count() < 2) return;
    // The lists get their full size first, because the update writes by index and is also used to
    // repair a few spans in place.
    tangents.Resize(Count());
    segments.Resize(Count() - 1);
    segmentLengths.Resize(Count() - 1);
    UpdateSegmentsLocally(0, Count() - 2);
}

void CatmullRomSpline::UpdateSegmentsLocally(int start, int end) const {
    auto knots = [&](Vec3 a, Vec3 b) { return std::pow((b - a).Length(), alpha); };
    for (int s = start; s <= end; ++s) {
        Vec3 p1 = points[s], p2 = points[s + 1], way = p2 - p1;
        float t12 = knots(p1, p2);
        // Without a neighbour beyond it, an end of the curve takes the straight way to the other
        // point as its tangent.
        Vec3 m1 = way, m2 = way;
        if (s > 0) {
            Vec3 p0 = points[s - 1];
            float t01 = knots(p0, p1);
            // Multiplying by t12 turns a slope per knot into one per span, as t runs from 0 to 1.
            // With alpha 0 all knots are 1 apart and this becomes (p2 - p0) / 2: for x = 0, 1, 3
            // the tangent at 1 is 1.5.
            m1 = way + ((p1 - p0) / t01 - (p2 - p0) / (t01 + t12)) * t12;
        }
        if (s + 2 < Count()) {
            Vec3 p3 = points[s + 2];
            float t23 = knots(p2, p3);
            m2 = way + ((p3 - p2) / t23 - (p3 - p1) / (t12 + t23)) * t12;
        }
        m1 = m1 * tension, m2 = m2 * tension;
        tangents[s] = m1, tangents[s + 1] = m2;
        // These coefficients make the cubic start at p1 with tangent m1 and end at p2 with tangent
        // m2. With tension 0 both tangents vanish and the span is a straight line.
        segments[s] = {(p1 - p2) * 2 + m1 + m2, way * 3 - m1 * 2 - m2, m1, p1};
        segmentLengths[s] = GetSegmentLength(s);
    }
}

float CatmullRomSpline::GetSegmentLength(int segment) const {
    float sum = 0;
    Vec3 previous = points[segment];
    for (int i = 1; i <= Segmentation; ++i) {
        // The last piece ends at the control point itself, so no rounding in the cubic at t = 1
        // enters the length.
        Vec3 next = i < Segmentation ? segments[segment].Point(1.0f / Segmentation * i) : points[segment + 1];
        sum += (next - previous).Length();
        previous = next;
    }
    return sum;
}

float CatmullRomSpline::Segment::Curvature(float t) const {
    Vec3 first = Tangent(t), second = a * (6 * t) + b * 2;
    float speed = first.Length();
    // The size of the cross product over the cubed speed does not depend on how fast t runs along
    // the curve. A circle of radius 2 would give 0.5.
    return Cross(first, second).Length() / (speed * speed * speed);
}

// ---- along the curve ----

float CatmullRomSpline::Length() const {
    Build();
    if (!length) {
        float sum = 0;
        if (Count() >= 2)
            for (float segmentLength : segmentLengths) sum += segmentLength;
        length = sum;
    }
    return *length;
}

// The way within a span is taken as its parameter.
CatmullRomSpline::Place CatmullRomSpline::At(float position) const {
    // Length also builds the spans, so callers need not. They must rule out fewer than two points
    // first, since without spans the segment returned is -1.
    position = std::clamp(position, 0.0f, Length());
    for (int s = 0; s < segments.Count(); ++s) {
        // With spans of length 2 and 3, position 3.5 leaves 1.5 in the second, so t = 0.5.
        // Position 2 still belongs to the first, with t = 1.
        if (!(position > segmentLengths[s])) return {s, position / segmentLengths[s]};
        position -= segmentLengths[s];
    }
    return {segments.Count() - 1, 1};
}

Vec3 CatmullRomSpline::GetPoint(float position) const {
    if (Count() == 0) return {};
    if (Count() == 1 || position < 0) return points[0];
    if (position > Length()) return points[Count() - 1];
    auto [segment, t] = At(position);
    return t == 1 ? points[segment + 1] : segments[segment].Point(t);
}

Vec3 CatmullRomSpline::GetTangent(float position) const {
    if (Count() < 2) return {0, 0, 1};
    auto [segment, t] = At(position);
    return segments[segment].Tangent(t);
}

float CatmullRomSpline::GetCurvature(float position) const {
    if (Count() < 2) return std::numeric_limits<float>::quiet_NaN();
    auto [segment, t] = At(position);
    return segments[segment].Curvature(t);
}

// ---- the nearest point ----

// The smallest squared distance, and where: coarse steps over the span, then fine ones around the best.
float CatmullRomSpline::GetSegmentDistance(int segment, Vec3 point, float& position) const {
    float best = std::numeric_limits<float>::infinity();
    position = 0;
    int nearest = -1;
    auto isNearer = [&](float t) {
        float distance = (segments[segment].Point(t) - point).SqLength();
        if (!(distance < best)) return false;
        best = distance, position = t;
        return true;
    };
    constexpr float STEPS = 20;
    for (int i = 0; i <= 20; ++i)
        if (isNearer(i / STEPS)) nearest = i;
    // The fine pass covers one coarse step to either side, cut off at the ends of the span. If t =
    // 7 / 20 was best, it runs from 0.3 to 0.4 in steps of 0.005. The best so far stays in force,
    // so this pass can only improve it.
    float low = nearest >= 1 ? (nearest - 1) / STEPS : 0, high = nearest <= 19 ? (nearest + 1) / STEPS : 1;
    for (int i = 0; i <= 20; ++i) isNearer(low + (high - low) * i / STEPS);
    return best;
}

Vec3 CatmullRomSpline::ClosestPoint(Vec3 point) const {
    if (Count() == 0) throw InvalidOperationError("The catmull rom spline needs at least one point to determine the closest point.");
    if (Count() == 1) return points[0];
    Build();
    float best = std::numeric_limits<float>::infinity();
    Place place{0, 0};
    for (int s = 0; s < segments.Count(); ++s) {
        float t, distance = GetSegmentDistance(s, point, t);
        if (distance < best) best = distance, place = {s, t};
    }
    return segments[place.segment].Point(place.t);
}

float CatmullRomSpline::ClosestPosition(Vec3 point) const {
    Build();
    float best = std::numeric_limits<float>::infinity(), before = 0, position = 0;
    for (int s = 0; s < segments.Count(); ++s) {
        float t, distance = GetSegmentDistance(s, point, t);
        // Uses the same measure as At, so GetPoint leads from this position back to the place
        // found, up to rounding. Without spans the result is 0.
        if (distance < best) best = distance, position = before + segmentLengths[s] * t;
        before += segmentLengths[s];
    }
    return position;
}

}  // namespace toolkit
