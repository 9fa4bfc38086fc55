/*
 * Carries a guest through the water in three stages. Spawn brings the bubble to the guest while it
 * grows, SetVisitor and SetLimit put the guest inside and let it swim, and End brings it down to
 * height 0. Tweens drive the first and last stage and the tick drives the middle one, so End
 * clears `free` before it starts its own movement.
 */
#include "hotel/themes/sea/scene/SeaBubble.h"

#include "framework/base/ModuleType.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/figures/Walk.h"

namespace hotel {

COMPONENT(SeaBubble)

void SeaBubble::Spawn(Vec2 from, Vec2 to, Action<> arrived) {
    moveTween.Kill();
    scaleTween.Kill();
    node->SetScale(0);
    node->SetLocalPosition(from);
    moveTween = Tween::LocalMove(node, to, 1).Ease(Ease::Linear).SetModuleType(ModuleType::Hotel).OnComplete(std::move(arrived));
    // Growing takes 0.2 seconds longer than the way, so it is still going on when `arrived` runs.
    scaleTween = Tween::Scale(node, 1, 1.2f).Ease(Ease::OutBack).SetModuleType(ModuleType::Hotel);
}

void SeaBubble::SetVisitor(Visitor& visitor) {
    scaleTween.Kill();  // from here on its scale says which way it looks
    PutUnder(visitor.node, &*visitorCon);
    visitor.node->SetLocalPosition({});
}

void SeaBubble::End(Action<> landed) {
    free = false;
    moveTween.Kill();
    // It sinks at 1.3 times its swimming speed, 230 * 1.3 = 299, so from a height of 598 it lands
    // after 2 seconds.
    moveTween = Tween::LocalMoveY(node, 0, std::abs(node->LocalPosition().y) / (MoveSpeed() * 1.3f))
                    .Ease(Ease::OutSine)
                    .SetModuleType(ModuleType::Hotel)
                    .OnComplete(std::move(landed));
}

Vec2 SeaBubble::Reflect(Vec2 input, Vec2 normal) const {
    // A direction along an axis would bounce straight back, so a random one takes its place.
    if (input.x == 0 || input.y == 0) input = Chance().InUnitCircle();
    Vec2 mirrored = input - normal * (2 * Dot(input, normal));
    Vec2 diagonal{mirrored.x > 0 ? 1.0f : -1.0f, mirrored.y > 0 ? 1.0f : -1.0f};
    // Mixes the normal with the diagonal nearest the mirrored way. Hitting the lower limit with
    // (0.6, -0.8) mirrors to (0.6, 0.8), whose diagonal is (1, 1); halfway from the normal (0, 1)
    // that gives (0.5, 1). The caller brings it to unit length.
    return Lerp(normal, diagonal, Chance().Range(0.1f, 0.9f));
}

}  // namespace hotel
