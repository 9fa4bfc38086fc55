/*
 * Puts an arrow beside a node and turns it that way. Both Init overloads store the target, let
 * PointAt reparent and reset the arrow, and set the position last, so it counts under the new
 * parent. PointAt starts with the moving skeleton, and ChangeMark swaps in the other one. The play
 * command at the end uses Target and PointsAt to check where an arrow leads.
 */
#include "cases/screens/views/TipArrowCtrl.h"

#include "cases/engine/triggers/JqTrigger.h"
#include "cases/screens/views/SceneMarks.h"
#include "engine/base/PlayCommand.h"
#include "engine/scene/Scene.h"
#include "framework/panels/UIPanelManager.h"

namespace cases {

namespace {

// The direction is where the arrow points, so it stands on the opposite side: Left gives +100 in
// x, to the right of the thing.
Vec2 Beside(SceneTargetDir direction) {
    constexpr float RECT_ARROW_OFFSET = 100;
    return direction == SceneTargetDir::Left    ? Vec2{RECT_ARROW_OFFSET, 0}
           : direction == SceneTargetDir::Right ? Vec2{-RECT_ARROW_OFFSET, 0}
           : direction == SceneTargetDir::Up    ? Vec2{0, -RECT_ARROW_OFFSET}
                                                : Vec2{0, RECT_ARROW_OFFSET};
}

}  // namespace

void TipArrowCtrl::Init(JqTrigger& thing) {
    target_ = thing.node;
    PointAt(thing.node->Parent(), thing.tipDir);
    // Both local positions count from the same parent, because PointAt has just made the arrow a
    // sibling of the thing.
    node->SetLocalPosition(thing.node->LocalPosition() + thing.tipOffSet);
}

void TipArrowCtrl::Init(Node& place, SceneTargetDir direction, Vec2 offset) {
    target_ = &place;
    // With a canvas 1000 high and an arrow 80 high, a place above y = 860 has no room, as 860 +
    // 100 + 40 = 1000.
    bool atTheTop = place.Position().y + Beside(SceneTargetDir::Down).y + node->Height() / 2 > UIPanelManager::I().RealCanvasSize().y;
    if (direction == SceneTargetDir::Down && atTheTop) direction = SceneTargetDir::Up;  // there is no room above it
    PointAt(place.Parent(), direction);
    // A zero offset means that none was given. Any other replaces the usual distance, even after
    // the direction was turned.
    node->SetPosition(place.Position() + (offset == Vec2{} ? Beside(direction) : offset));
}

void TipArrowCtrl::PointAt(Node* parent, SceneTargetDir direction) {
    node->SetIgnoresLayout(true);
    node->SetActive(true);
    node->SetParent(parent);
    node->SetAsLast();
    node->SetScale(1);
    node->SetAngle(0);
    moveArrow->node->SetAngle(AngleOf(direction));
    markTran->node->SetAngle(AngleOf(direction));
    moveArrow->node->SetActive(true);
    markTran->node->SetActive(false);
    moveArrow->Play("animation", true);
}

void TipArrowCtrl::ChangeMark() {
    moveArrow->node->SetActive(false);
    markTran->node->SetActive(true);
    markTran->Play("animation", true);
}

COMPONENT(TipArrowCtrl)

// As it is drawn, its tip is at its place and points down.
bool TipArrowCtrl::PointsAt(const Node& thing) const {
    const Node& drawn = *(moveArrow->node->IsActive() ? moveArrow : markTran)->node;
    Rect place = thing.WorldRect();
    Vec2 tip = node->Position(), ahead = drawn.World().Direction({0, -1});
    // Outside the rectangle, anything less than a right angle off the centre counts as pointing at
    // it.
    return place.Contains(tip) || Dot(ahead, place.Center() - tip) > 0;
}

PLAY_COMMAND("expect arrow", "NAME", [](const PlayWords& words) {
    for (const TipArrowCtrl* arrow : Session::Get<Scene>().Root().AllInTree<TipArrowCtrl>(Node::Which::Active))
        if (arrow->Target() && arrow->Target()->Name() == words.at(0) && arrow->PointsAt(*arrow->Target())) return;
    throw PlayFailure("a hint's arrow at " + words.at(0), "none");
})

}  // namespace cases
