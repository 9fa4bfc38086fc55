/*
 * Builds a sequence of two scalings. Call it while the node rests, as the scale it has then is the
 * one it returns to.
 */
#include "framework/widgets/Spring.h"

#include "engine/scene/Node.h"

Tween Spring(Node& thing, Vec2 share) {
    Vec2 scale = thing.Scale();
    Sequence spring;
    spring.Append(Tween::Scale(&thing, scale * share, 0.1f)).Append(Tween::Scale(&thing, scale, 0.5f).Ease(Ease::OutElastic));
    return spring;
}
