#pragma once
#include "engine/touch/Collider.h"

namespace cases {

// Beside a trigger: its place is above the detective who stands there. Whoever else thinks has the bubble at his own head.
// When the detective leaves, what was thought in the room ends.
class Thinks : public Component, public CollisionHandler {
public:
    void OnLeave(Collider& other) override;
    FIELDS(Thinks)
};

}  // namespace cases
