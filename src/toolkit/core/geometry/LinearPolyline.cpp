/*
 * Keeps a list of points and, beside it, the way from the first point to each one. Edits change
 * both lists together: they measure the one or two lines that are new and shift all later
 * distances by the difference. Queries by position search the distances for the line they fall on,
 * while queries by point try every line. The distances begin with 0 and have one entry per point,
 * or a single one when there are no points.
 */
#include "toolkit/core/geometry/LinearPolyline.h"

#include "toolkit/core/CollectionUtil.h"
#include "toolkit/core/geometry/Math3D.h"
#include "toolkit/core/math/VectorUtil.h"

namespace toolkit {

using VectorUtil::PreciseDistance;

LinearPolyline::LinearPolyline(Items<Vec3> points) {
    this->points.AddRange(points);
    RecalculateLength();
}

void LinearPolyline::RecalculateLength() {
    // The sum is kept in double, so that many short lines added to a long way lose little.
    distances = {0};
    distances.SetCapacity(std::max(1, Count()));
    double sum = 0;
    for (int i = 1; i < Count(); ++i) distances.Add(sum += (points[i] - points[i - 1]).Length());
}

void LinearPolyline::Shift(int from, double delta) {
    for (int i = from; i < distances.Count(); ++i) distances[i] += delta;
}

void LinearPolyline::Set(int index, Vec3 value) {
    if ((points[index] - value).SqLength() < 1e-6f) return;
    points[index] = value;
    if (Count() < 2) return;
    double before = index > 0 ? (value - points[index - 1]).Length() : 0;
    double after = index < Count() - 1 ? (points[index + 1] - value).Length() : 0;
    double way = index > 0 ? distances[index - 1] : 0;
    // The difference between the new and the old way to the next point applies to all points
    // behind it. The last point has none behind it, so nothing shifts.
    double delta = index < Count() - 1 ? way + before + after - distances[index + 1] : 0;
    distances[index] = way + before;
    Shift(index + 1, delta);
}

void LinearPolyline::Add(Vec3 point) { Insert(Count(), point); }

void LinearPolyline::Insert(int index, Vec3 point) {
    points.Insert(index, point);
    if (Count() < 2) return;
    double before = index > 0 ? PreciseDistance(point, points[index - 1]) : 0;
    double after = index < Count() - 1 ? PreciseDistance(points[index + 1], point) : 0;
    double way = index > 0 ? distances[index - 1] : 0;
    // The distances have not grown yet, so the entry at index still belongs to the point that now
    // follows. With x = 0, 3, 5, inserting -1 at index 1 gives 0 + 1 + 4 - 3 = 2, and the
    // distances 0, 3, 5 become 0, 1, 5, 7.
    double delta = index < Count() - 1 ? way + before + after - distances[index] : 0;
    distances.Insert(index, way + before);
    Shift(index + 1, delta);
}

void LinearPolyline::RemoveAt(int index) {
    points.RemoveAt(index);
    if (Count() < 2) {
        distances = {0};
        return;
    }
    distances.RemoveAt(index);
    if (index == Count()) return;
    // The next point has moved up to index and is now reached straight from the one before. If the
    // first point went, the way is 0 and the new first distance becomes 0: 0, 3, 5 turns into 0,
    // 2.
    double way = index > 0 ? distances[index - 1] + (points[index] - points[index - 1]).Length() : 0;
    Shift(index, way - distances[index]);
}

bool LinearPolyline::Remove(Vec3 point) {
    int index = IndexOf(point);
    if (index >= 0) RemoveAt(index);
    return index >= 0;
}

void LinearPolyline::Clear() {
    points.Clear();
    distances = {0};
}

void LinearPolyline::CopyTo(std::span<Vec3> array, int arrayIndex) const {
    if (arrayIndex < 0) throw OutOfRangeError("arrayIndex");
    if (array.size() < static_cast<size_t>(arrayIndex) + points.size())
        throw ArgumentError("array", "The array has no room for all points.");
    std::copy(points.data(), points.data() + points.size(), array.data() + arrayIndex);
}

void LinearPolyline::RequirePoints() const {
    if (Count() == 0) throw InvalidOperationError("The polyline has no points, thus cannot get a point at a position.");
}

// The last that begins no later and has a length, if any has.
int LinearPolyline::SegmentAt(float position) const {
    RequirePoints();
    if (position < 0 || position > Length()) throw OutOfRangeError("position");
    int segment = std::clamp(CollectionUtil::BinarySearchLocation(distances, position), 0, std::max(0, Count() - 2));
    while (segment > 0 && distances[segment + 1] == distances[segment]) --segment;
    return segment;
}

Vec3 LinearPolyline::GetPoint(float position) const {
    int c = SegmentAt(position);
    // When all points coincide, no line has a length to divide by.
    if (Length() == 0) return points[c];
    float t = static_cast<float>((position - distances[c]) / (distances[c + 1] - distances[c]));
    return points[c] + (points[c + 1] - points[c]) * t;
}

Vec3 LinearPolyline::GetTangent(float position) const {
    int c = SegmentAt(position);
    if (Length() == 0) return {0, 0, 1};
    return (points[c + 1] - points[c]) / static_cast<float>(distances[c + 1] - distances[c]);
}

LinearPolyline::Foot LinearPolyline::Closest(Vec3 point) const {
    RequirePoints();
    Vec3 best = points[0];
    float bestSq = std::numeric_limits<float>::infinity();
    int segment = 0;
    for (int i = 0; i + 1 < Count(); ++i) {
        // A line between equal points has no direction to project on, so its start stands for it.
        bool hasLength = (points[i + 1] - points[i]).SqLength() > 0;
        Vec3 closest = hasLength ? Math3D::ClosestPointOnLineSegment(point, points[i], points[i + 1]) : points[i];
        float sq = (closest - point).SqLength();
        if (sq < bestSq) best = closest, bestSq = sq, segment = i;
    }
    float position = static_cast<float>(distances[segment] + (best - points[segment]).Length());
    // Adding up and rounding to float could pass the end, and GetPoint throws beyond Length.
    return {best, std::min(position, Length())};
}

}  // namespace toolkit
