#include "cases/engine/walk/DrawingOrder.h"

#include <climits>

#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/walk/Floor.h"

namespace cases {

namespace {

constexpr float NEAR = 60;  // what stands that close beside a figure counts

bool IsRoadBlock(const Node& node) {
    auto* trigger = node.Get<JqTrigger>();
    return trigger && trigger->roadBlock;
}

// What stands for the node among the children of `parent`: itself, or what it is a part of.
const Node* Among(const Node* parent, const Node* node) {
    while (node && node->Parent() != parent) node = node->Parent();
    return node;
}

}  // namespace

void DrawingOrder::Begin(Node& scene) {
    scene_ = &scene;
    Vec2 half = scene.Size() / 2;
    blocks_ = {8, 4, {-half.x, -half.y, half.x, half.y}};
}

void DrawingOrder::Add(JqTrigger& roadBlock) {
    Rect place = RectIn(*scene_, *roadBlock.node);
    blocks_.Insert(&roadBlock, {place.x, place.y, place.Max().x, place.Max().y});
}

void DrawingOrder::Update(Node& figure) const {
    Rect body = RectIn(*scene_, figure);
    std::vector<Ref<JqTrigger>> near;
    blocks_.SearchArea({body.x - NEAR, body.y, body.Max().x + NEAR, body.Max().y}, near);

    int over = -1, under = INT_MAX;  // the last that the figure stands before, and the first that hides it
    for (const Ref<JqTrigger>& block : near) {
        const Node* rival = block ? Among(figure.Parent(), block->node) : nullptr;
        if (!rival || rival == &figure) continue;
        int index = static_cast<int>(rival->SiblingIndex());
        if (body.y < BlockedFloor(*scene_, *block).Max().y) over = std::max(over, index);
        else under = std::min(under, index);
    }
    int own = static_cast<int>(figure.SiblingIndex());
    if (own < over) {
        while (const Node* next = figure.Parent()->Child(over + 1)) {  // also before what lies on it
            if (IsRoadBlock(*next)) break;
            ++over;
        }
        figure.SetSiblingIndex(over);
    } else if (own > under && over < under) {
        figure.SetSiblingIndex(under);
    }
}

}  // namespace cases
