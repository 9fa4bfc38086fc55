// The detective is drawn after the door that he came in by, and changes places with road blocks only. So whoever is lower
// on the screen appears in front as long as flat things come first, and all that stands is a road block, from back to front.
#include <algorithm>

#include "check/CaseScene.h"
#include "engine/draw/Graphic.h"

using namespace cases;

namespace {

constexpr float SLACK = 15;  // half a cell of the floor

Rect PlaceOf(const Node& node) {
    Vec2 low = node.World().Point(node.Size() * node.Pivot() * -1), high = node.World().Point(node.Size() - node.Size() * node.Pivot());
    return {std::min(low.x, high.x), std::min(low.y, high.y), std::abs(high.x - low.x), std::abs(high.y - low.y)};
}

const JqTrigger* FindIn(Node& thing, bool JqTrigger::* flag) {
    for (const JqTrigger* trigger : thing.AllInTree<JqTrigger>(Node::Which::Active))
        if (trigger->*flag) return trigger;
    return nullptr;
}

// Who stands lower than this is drawn in front of the block.
float BackOf(const JqTrigger& block) {
    return block.node->Position().y + block.rbOffSet.y + block.rbSize.y * std::abs(block.node->Scale().y) / 2;
}

}  // namespace

void CheckFloor(CaseScene& scene, Node& room) {
    const JqTrigger* door = FindIn(room, &JqTrigger::door);
    if (!door) return;
    float floorBegins = PlaceOf(*door->node).y - SLACK;

    bool mayHide = false;  // the detective may be drawn earlier than what comes now
    std::vector<const JqTrigger*> blocks;
    for (Node* thing : room.Children()) {
        Rect place = PlaceOf(*thing);
        mayHide |= FindIn(*thing, &JqTrigger::door) != nullptr;
        if (!thing->IsActiveInTree() || scene.IsKnownToCode(thing) || place.w >= room.Width()) continue;

        if (const JqTrigger* block = FindIn(*thing, &JqTrigger::roadBlock)) {
            for (const JqTrigger* earlier : blocks)
                if (BackOf(*earlier) < BackOf(*block) - 2 * SLACK && PlaceOf(*earlier->node).Overlaps(PlaceOf(*block->node)))
                    scene.Note("It stands behind " + earlier->node->Name() + ", and must come before that:", thing);
            blocks.push_back(block);
            mayHide = true;
            continue;
        }

        Vec2 foot = thing->Position();
        bool liesOnABlock = !blocks.empty() && PlaceOf(*blocks.back()->node).Contains(foot - Vec2{0, 2 * SLACK});
        if (!thing->Get<Graphic>() || foot.y > floorBegins || liesOnABlock) continue;
        if (thing->Pivot().y == 0) scene.Note("What stands on the floor needs a roadBlock:", thing);
        else if (mayHide) scene.Note("What lies on the floor must come before doors and road blocks:", thing);
    }
}
