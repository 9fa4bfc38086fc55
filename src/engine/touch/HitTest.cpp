/*
 * Finds the graphics under a point by walking the node tree against the drawing order, and
 * compares two nodes by that same order: a child lies over its parent, a later sibling over an
 * earlier one.
 */
#include "engine/touch/HitTest.h"

#include <algorithm>

#include "engine/draw/Graphic.h"
#include "engine/draw/Mask.h"

static void Collect(const Node& node, Vec2 point, bool masked, std::vector<Graphic*>& hits) {
    static const ComponentType* const MASK = &ComponentTypeOf<Mask>();
    if (!node.IsActive() || !node.IsTouchable() || node.Opacity() <= 0) return;
    bool inside = node.ContainsPoint(point);
    if (!inside && node.Children().empty()) return;  // most nodes of a screen end here
    Graphic* graphic = nullptr;
    bool open = true;
    for (Component* component : node.Components()) {
        if (!component->IsWorking()) continue;
        if (component->Kind().isGraphic) graphic = static_cast<Graphic*>(component);
        else if (&component->Kind() == MASK) open &= static_cast<Mask*>(component)->Contains(point);
    }
    // What lies below a node is drawn over it, the last child on top.
    for (size_t i = node.Children().size(); i-- > 0;) Collect(*node.Children()[i], point, masked || !open, hits);
    // Comes after the children, so the node's own graphic is listed behind theirs. Only masks
    // further up count here: the node's own mask closes its children, not itself. A graphic that
    // isn't maskable is hit even where a mask is closed.
    if (inside && graphic && graphic->takesTouches && !(masked && graphic->maskable) && graphic->TakesTouchAt(point))
        hits.push_back(graphic);
}

std::vector<Graphic*> GraphicsAt(const Node& top, Vec2 point) {
    std::vector<Graphic*> hits;
    Collect(top, point, false, hits);
    return hits;
}

static std::vector<const Node*> PathTo(const Node& node) {
    std::vector<const Node*> path;
    for (const Node* at = &node; at; at = at->Parent()) path.insert(path.begin(), at);
    return path;
}

bool LiesOver(const Node& upper, const Node& lower) {
    auto a = PathTo(upper), b = PathTo(lower);
    // The first difference decides. For root/A/B and root/A/C, B and C are compared by sibling
    // index; for root/A/B and root/A, the second path ends first, so B lies over A.
    auto [x, y] = std::mismatch(a.begin(), a.end(), b.begin(), b.end());
    if (x == a.end()) return false;  // the same node, or one that the lower lies in
    return y == b.end() || (*x)->SiblingIndex() > (*y)->SiblingIndex();
}
