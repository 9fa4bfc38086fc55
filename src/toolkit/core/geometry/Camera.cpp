/*
 * Derives the six planes around the view and the rays through pixels from a camera's place,
 * directions and angle. Slopes feeds both with half the width and height of the view one unit
 * ahead. CameraUtil follows such a ray and then uses the plane normals to step out of sight.
 */
#include "toolkit/core/geometry/Camera.h"

namespace toolkit {

Vec2 Camera::Slopes() const {
    float slope = std::tan(fieldOfView * 0.5f * 3.14159265f / 180);
    return {slope * static_cast<float>(pixelWidth) / static_cast<float>(pixelHeight), slope};
}

std::array<Plane, 6> Camera::Planes() const {
    Vec3 right = Cross(forward, up);
    Vec2 slopes = Slopes();
    return {Plane(right + forward * slopes.x, position),       Plane(-right + forward * slopes.x, position),
            Plane(up + forward * slopes.y, position),          Plane(-up + forward * slopes.y, position),
            Plane(forward, position + forward * nearDistance), Plane(-forward, position + forward * farDistance)};
}

Ray Camera::ScreenPointToRay(Vec2 pixel) const {
    Vec2 slopes = Slopes();
    float x = (2 * pixel.x / static_cast<float>(pixelWidth) - 1) * slopes.x,
          y = (2 * pixel.y / static_cast<float>(pixelHeight) - 1) * slopes.y;
    Vec3 direction = forward + Cross(forward, up) * x + up * y;
    // Before Ray normalizes it, the direction goes exactly 1 forward, so nearDistance times it
    // ends on the near plane even for a pixel at the edge.
    return {position + direction * nearDistance, direction};
}

Vec3 CameraUtil::GetPointOutsideFrustum(const Camera& camera, Vec3 size, float distance, float horizontalPosition, float verticalPosition) {
    float h = std::clamp(horizontalPosition, 0.0f, 1.0f), v = std::clamp(verticalPosition, 0.0f, 1.0f);
    auto [left, right, bottom, top, near, far] = camera.Planes();
    Ray ray = camera.ScreenPointToRay({h * static_cast<float>(camera.pixelWidth - 1), v * static_cast<float>(camera.pixelHeight - 1)});
    // At h = 0 the right normal drops out, at h = 1 the left one. The step back is half the
    // diagonal of size, which covers it however it is turned.
    Vec3 inwards = left.normal * (1 - h) + right.normal * h + bottom.normal * (1 - v) + top.normal * v;
    return ray.GetPoint(distance) - inwards * (size.Length() / 2);
}

}  // namespace toolkit
