/*
 * Moves a node straight ahead at a steady speed inside a rectangle and turns it back at the edges.
 * SetLimit has to come first: it gives the parent, the limits and a direction and sets `free`,
 * without which the tick does nothing. Derived classes change the speed or the turn, and clear
 * `free` when something else is to move the node. The rectangle is read from its four nodes at
 * every use, so it follows them when they move.
 */
#include "hotel/themes/sea/scene/SeaSwim.h"

#include "engine/base/Clock.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/records/HotelCommon.h"

namespace hotel {

namespace {

Vec2 TurnedByUpTo(Vec2 direction, float degrees) {
    float angle = Radians(Chance().Range(-degrees, degrees));
    // Adds a share of the direction's left-hand perpendicular: (0, 1) turned by 30 degrees becomes
    // about (-0.5, 0.87).
    return direction * std::cos(angle) + Vec2{-direction.y, direction.x} * std::sin(angle);
}

}  // namespace

COMPONENT(SeaSwim)

Rect SeaSwim::Water() const {
    return Rect::Between({bounds.at(0)->LocalPosition().x, bounds.at(2)->LocalPosition().y},
                         {bounds.at(1)->LocalPosition().x, bounds.at(3)->LocalPosition().y});
}

void SeaSwim::SetLimit(Node* parent, std::vector<Ref<Node>> limits, Start start) {
    PutUnder(node, parent);
    bounds = std::move(limits);
    // It sets off upwards, at most 40 degrees to either side.
    curDir = TurnedByUpTo({0, 1}, 40);
    free = true;
    if (start == Start::anywhere) node->SetLocalPosition(Water().Min() + Vec2{Water().w * Chance().Unit(), Water().h * Chance().Unit()});
}

void SeaSwim::OnUpdate() {
    if (!free) return;

    Vec2 at = node->LocalPosition() + curDir * MoveSpeed() * Session::Get<Clock>().Delta();
    Vec2 low = Water().Min(), high = Water().Max(), normal;
    if (at.x < low.x) at.x = low.x, normal = {1, 0};
    else if (at.x > high.x) at.x = high.x, normal = {-1, 0};
    // In a corner both coordinates are held at their limits, but the later check wins, so it turns
    // away from the lower or upper one.
    if (at.y < low.y) at.y = low.y, normal = {0, 1};
    else if (at.y > high.y) at.y = high.y, normal = {0, -1};
    // Reflect may return any length; without this the speed would change with each turn.
    if (normal != Vec2{}) curDir = Reflect(curDir, normal).Normalized();

    node->SetLocalPosition(at);
    node->SetScale(curDir.x >= 0 ? HotelCommon::SCALE_DEMAND_FLIP : HotelCommon::SCALE_DEMAND_NORMAL);
}

// Staying below 90 degrees keeps the new direction pointing away from the limit.
Vec2 SeaSwim::Reflect(Vec2, Vec2 normal) const { return TurnedByUpTo(normal, 80); }

}  // namespace hotel
