#include "cases/engine/walk/Floor.h"

#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/walk/QuadTree.h"
#include "cases/engine/walk/TargetCtrl.h"

namespace cases {

namespace {

constexpr float SCENETRIGGER_OFFSET_OUT = 20;  // how far before and behind its standing point a trigger is reached at least,
constexpr float SCENETRIGGER_OFFSET_MAX = 60;  //   and how far beside it at most
constexpr float SCENETRIGGER_OFFSET = 50;      // all around, when the figure doesn't turn there

Vec2 StandingPoint(const Node& scene, const JqTrigger& thing, bool isPlayer) {
    return scene.FromWorld(thing.node->Position()) + thing.GetStOffset(isPlayer);
}

// Around that point, up to the thing's edge.
Quad StandingPlace(const Node& scene, const JqTrigger& thing, bool isPlayer) {
    constexpr float OUT = SCENETRIGGER_OFFSET_OUT, AROUND = SCENETRIGGER_OFFSET;
    Vec2 at = StandingPoint(scene, thing, isPlayer);
    Rect itself = RectIn(scene, *thing.node);
    float w = std::min(itself.w / 2, SCENETRIGGER_OFFSET_MAX), h = std::min(itself.h / 2, SCENETRIGGER_OFFSET_MAX);
    switch (thing.GetStDir(isPlayer)) {
        case SceneTargetDir::None: return {at.x - AROUND, at.y - AROUND, at.x + AROUND, at.y + AROUND};
        case SceneTargetDir::Left: return {std::min(itself.Max().x, at.x - OUT), at.y - h, at.x + OUT, at.y + h};
        case SceneTargetDir::Right: return {at.x - OUT, at.y - h, std::max(itself.x, at.x + OUT), at.y + h};
        case SceneTargetDir::Up: return {at.x - w, at.y - OUT, at.x + w, std::max(itself.y, at.y + OUT)};
        case SceneTargetDir::Down: return {at.x - w, std::min(itself.Max().y, at.y - OUT), at.x + w, at.y + OUT};
    }
    return {};
}

}  // namespace

Rect RectIn(const Node& scene, const Node& node) {
    Rect world = node.WorldRect();
    return Rect::Between(scene.FromWorld(world.Min()), scene.FromWorld(world.Max()));
}

Rect BlockedFloor(const Node& scene, const JqTrigger& roadBlock) {
    const Node& node = *roadBlock.node;
    float angle = Radians(node.Angle());
    Affine turn{std::cos(angle), std::sin(angle), -std::sin(angle), std::cos(angle), {}};
    Vec2 size = roadBlock.rbSize * node.Scale() / 2, x = turn.Direction({size.x, 0}), y = turn.Direction({0, size.y});
    Vec2 half{std::abs(x.x) + std::abs(y.x), std::abs(x.y) + std::abs(y.y)};
    Vec2 mirror{std::cos(Radians(node.Angles().y)), std::cos(Radians(node.Angles().x))};
    Vec2 middle = scene.FromWorld(node.Position()) + turn.Direction(roadBlock.rbOffSet) * mirror;
    return Rect::Between(middle - half, middle + half);
}

JqTrigger* ThingReached(const Node& scene, const TargetCtrl& figure) {
    Vec2 here = scene.FromWorld(figure.node->Position());
    JqTrigger* nearest = nullptr;
    float least = INFINITY;
    for (JqTrigger* thing : scene.AllInTree<JqTrigger>(Node::Which::Active)) {
        Graphic* graphic = thing->sceneTrigger ? thing->GetGraphic() : nullptr;
        if (!graphic || !graphic->takesTouches || !StandingPlace(scene, *thing, figure.isPlayer).Contains(here)) continue;
        float distance = Distance(here, StandingPoint(scene, *thing, figure.isPlayer));
        if (distance <= least) nearest = thing, least = distance;
    }
    return nearest;
}

}  // namespace cases
