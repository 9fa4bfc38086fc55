/*
 * Swaps the material of the graphic on its own node: a default one when a collider enters, the
 * grey one when it leaves.
 */
#include "engine/draw/Graphic.h"
#include "engine/touch/Collider.h"

// Grey, unless another collider touches its own.
class GlowsOnContact : public Component, public CollisionHandler {
public:
    void OnEnter(Collider& other) override { node->Get<Graphic>()->SetMaterial({}); }
    void OnLeave(Collider& other) override { node->Get<Graphic>()->SetMaterial({MaterialKind::grey}); }
    FIELDS(GlowsOnContact)
};
COMPONENT(GlowsOnContact)
