#pragma once
#include "engine/base/Math.h"

namespace toolkit {

// A curve that can be walked: a position is the way along it from its start.
class IPolyline {
public:
    virtual ~IPolyline() = default;
    virtual float Length() const = 0;
    virtual Vec3 ClosestPoint(Vec3 point) const = 0;
    virtual float ClosestPosition(Vec3 point) const = 0;
    virtual Vec3 GetPoint(float position) const = 0;
    virtual Vec3 GetTangent(float position) const = 0;
};

namespace PolylineUtil {
inline float SqrDistance(const IPolyline& polyline, Vec3 point) { return (point - polyline.ClosestPoint(point)).SqLength(); }
inline float Distance(const IPolyline& polyline, Vec3 point) { return (point - polyline.ClosestPoint(point)).Length(); }
}  // namespace PolylineUtil

}  // namespace toolkit
