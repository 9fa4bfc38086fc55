#pragma once
#include <span>

#include "toolkit/core/Items.h"
#include "toolkit/core/List.h"
#include "toolkit/core/geometry/IPolyline.h"

namespace toolkit {

// Straight lines from point to point. It knows the way to every point, and each edit repairs only what lies behind it.
class LinearPolyline final : public IPolyline {
public:
    LinearPolyline() = default;
    explicit LinearPolyline(Items<Vec3> points);

    // ---- the points ----
    int Count() const { return points.Count(); }
    bool IsReadOnly() const { return false; }
    Vec3 operator[](int index) const { return points[index]; }
    void Set(int index, Vec3 value);  // a move of less than 0.001 is none
    void Add(Vec3 point);
    void Insert(int index, Vec3 point);
    void RemoveAt(int index);
    bool Remove(Vec3 point);
    void Clear();
    bool Contains(Vec3 point) const { return points.Contains(point); }
    int IndexOf(Vec3 point) const { return points.IndexOf(point); }
    void CopyTo(std::span<Vec3> array, int arrayIndex) const;
    auto begin() const { return points.begin(); }
    auto end() const { return points.end(); }

    // Measures every line anew. Edits do without.
    void RecalculateLength();

    // ---- the way along them ----
    float Length() const override { return static_cast<float>(distances[distances.Count() - 1]); }
    Vec3 ClosestPoint(Vec3 point) const override { return Closest(point).point; }
    float ClosestPosition(Vec3 point) const override { return Closest(point).position; }
    Vec3 GetPoint(float position) const override;
    Vec3 GetTangent(float position) const override;

private:
    struct Foot {
        Vec3 point;
        float position;
    };
    Foot Closest(Vec3 point) const;
    void RequirePoints() const;
    int SegmentAt(float position) const;
    void Shift(int from, double delta);

    List<Vec3> points;
    List<double> distances{0};  // from the first point to each; a single 0 when there are none
};

}  // namespace toolkit
