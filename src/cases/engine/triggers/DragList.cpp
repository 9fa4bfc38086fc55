/*
 * Carries one item with the finger. Add notes its place, scale and order among its siblings and
 * brings it to the front; Follow moves it, held inside the limit if there is one; Release gives
 * back the order, and with endReset place and scale too.
 */
#include "cases/engine/triggers/DragList.h"

#include "cases/engine/records/DecodeClipData.h"
#include "cases/engine/triggers/GameUtility.h"
#include "cases/engine/triggers/JqTrigger.h"

namespace cases {

void DragList::Add(JqTrigger* item, JqTrigger* limit, bool endReset, bool moveScene) {
    // Must come first: the notes below overwrite those of the item before. The same item added
    // again also gets its old place back before that is noted anew.
    Release();
    item_ = item;
    limit_ = limit;
    endReset_ = endReset;
    movesScene_ = moveScene;
    lastSibingIndex_ = item->node->SiblingIndex();
    beginPos_ = item->node->AnchoredPosition();
    beginScale_ = item->node->Scale();
    item->node->SetAsLast();
}

void DragList::Follow(Vec2 point) {
    if (movesScene_ || !item_) return;
    item_->ShowItem();
    Node& item = *item_->node;
    if (limit_) {
        // On the left only the pivot stays inside, on the other sides the whole item.
        auto worldSize = [](const Node& node) {
            const Affine& world = node.World();
            return node.Size() * Vec2{std::hypot(world.xx, world.xy), std::hypot(world.yx, world.yy)};
        };
        Vec2 half = worldSize(*limit_->node) * 0.5f, center = limit_->node->Position();
        // How far the item reaches beyond its pivot, in world units: 100 wide with its pivot in
        // the middle gives 50, so with the limit's right edge at 400 the point stops at 350.
        Vec2 beyond = (Vec2{1, 1} - item.Pivot()) * worldSize(item);
        Vec2 min = center - half, max = center + half;
        if (point.x + beyond.x > max.x) point.x = max.x - beyond.x;
        else if (point.x < min.x) point.x = min.x;
        if (point.y + beyond.y > max.y) point.y = max.y - beyond.y;
        else if (point.y - beyond.y < min.y) point.y = min.y + beyond.y;
    }
    item.SetPosition(point);
}

void DragList::Release() {
    // The item may be gone by now; then there is nothing to put back.
    if (JqTrigger* item = item_.Get()) {
        if (endReset_) {
            item->node->SetScale(beginScale_);
            item->node->SetAnchoredPosition(beginPos_);
        }
        item->node->SetSiblingIndex(lastSibingIndex_);
    }
    movesScene_ = false;
    item_ = nullptr;
}

void DragList::Save(DecodeClipData& data) const {
    // Where the item was when the drag began, not where the finger has taken it.
    data.pos = GameUtility::VectorToList(beginPos_);
    data.scale = GameUtility::VectorToList(Vec3{beginScale_.x, beginScale_.y, 1});
}

}  // namespace cases
