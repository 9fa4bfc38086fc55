#pragma once
#include "engine/draw/Image.h"
#include "engine/touch/Collider.h"

namespace cases {

// A picture that is touched where its collider is, whatever its shape.
class Collider2DImage : public Image {
public:
    Optional<Collider> currentCollider;  // none: the one on its own node, if any

    bool TakesTouchAt(Vec2 world) const override;
    FIELDS(Collider2DImage, currentCollider)
};

}  // namespace cases
