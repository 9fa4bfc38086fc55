#pragma once
#include <array>

#include "toolkit/core/Shapes.h"

namespace toolkit {

// Looks at space from a place. What it sees is a pyramid without its tip.
struct Camera {
    Vec3 position;
    Vec3 forward{0, 0, -1}, up{0, 1, 0};  // of length 1, at a right angle
    float fieldOfView = 60;               // degrees from bottom to top
    float nearDistance = 0.3f, farDistance = 1000;
    int pixelWidth = 1080, pixelHeight = 1920;

    // Left, right, bottom, top, near, far. Their normals point at what is seen.
    std::array<Plane, 6> Planes() const;
    // From the near plane on. Pixel (0, 0) is at the bottom left.
    Ray ScreenPointToRay(Vec2 pixel) const;

private:
    Vec2 Slopes() const;  // of the right and the upper side
};

namespace CameraUtil {

// Where something of that size is out of sight, right beside the view: from left to right and from bottom to top of the
// picture (0 to 1 each), at a distance behind the near plane.
Vec3 GetPointOutsideFrustum(const Camera& camera, Vec3 size, float distance, float horizontalPosition, float verticalPosition);

}  // namespace CameraUtil
}  // namespace toolkit
