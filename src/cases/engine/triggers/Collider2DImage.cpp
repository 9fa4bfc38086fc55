/*
 * Tests a touch against the assigned collider, else the node's own, else as a plain picture does.
 */
#include "cases/engine/triggers/Collider2DImage.h"

namespace cases {

bool Collider2DImage::TakesTouchAt(Vec2 world) const {
    Collider* collider = currentCollider ? currentCollider.Get() : node->Get<Collider>();
    return collider ? collider->Contains(world) : Image::TakesTouchAt(world);
}

COMPONENT(Collider2DImage)

}  // namespace cases
