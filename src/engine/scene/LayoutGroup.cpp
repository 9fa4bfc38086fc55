/*
 * Lays out the counted children of a node as a column, a row or a grid. Each kind has two halves
 * that must agree: WantedSize adds up the room the content takes, and Place walks the same
 * children in the same order and hands each corner to Put. Corners are measured downwards from the
 * group's upper left; Put turns them into anchored positions, where y points up.
 */
#include "engine/scene/LayoutGroup.h"

#include "engine/scene/Node.h"

COMPONENT(VerticalGroup)
COMPONENT(HorizontalGroup)
COMPONENT(GridGroup)

Vec2 LayoutGroup::ScaleOf(const Node& child) {
    // A scale of -1 takes up as much room as 1, so only the amount counts.
    return child.scalesInPlace_ ? Vec2{1, 1} : Vec2{std::abs(child.Scale().x), std::abs(child.Scale().y)};
}

// `width` comes in the group's units and is divided by the scale to reach the child's own: 300 at
// scale 0.5 makes it 600 wide, which counts as 300 again on return.
Vec2 LayoutGroup::SizeOf(const Node& child, float width) {
    Vec2 scale = ScaleOf(child);
    Vec2 size = child.Size();
    if (auto* measured = child.Get<Measured>(); measured && (measured->fitWidth || measured->fitHeight)) {
        if (measured->fitWidth) size.x = measured->WantedSize(0).x;
        else if (width > 0 && scale.x > 0) size.x = width / scale.x;
        if (measured->fitHeight) size.y = measured->WantedSize(size.x).y;
    } else if (width > 0 && scale.x > 0) {
        size.x = width / scale.x;
    }
    return size * scale;
}

void LayoutGroup::Woken() {
    node->group_ = this;
    MustArrange();
}

void LayoutGroup::Destroyed() {
    // Another group may have taken the node over in Woken since, and its entry must stay.
    if (node->group_ == this) node->group_ = nullptr;
}

std::vector<Node*> LayoutGroup::Counted() const {
    std::vector<Node*> counted;
    for (Node* child : node->Children())
        if (child->IsActive() && !child->IgnoresLayout()) counted.push_back(child);
    return counted;
}

Vec2 LayoutGroup::Inner() const { return node->Size() - Vec2{float(padding.left + padding.right), float(padding.top + padding.bottom)}; }

// Align runs row by row, three to a row: middleRight is 5, so x is 5 % 3 * 0.5 = 1 and y is 5 / 3
// * 0.5 = 0.5.
Vec2 LayoutGroup::Share() const { return {(static_cast<int>(align) % 3) * 0.5f, (static_cast<int>(align) / 3) * 0.5f}; }

void LayoutGroup::Put(Node& child, Vec2 corner, Vec2 size, Vec2 scale) {
    // While this is set, SetSizeDelta in the child doesn't report the new size upwards, which
    // would queue this group again for its own work.
    placing_ = true;
    child.SetAnchors({0, 1}, {0, 1});
    child.SetSize({scale.x > 0 ? size.x / scale.x : child.Width(), scale.y > 0 ? size.y / scale.y : child.Height()});
    // A mirrored child turns about its pivot, so its corner lies on the pivot's other side.
    Vec2 pivot = child.Pivot();
    if (child.Scale().x < 0) pivot.x = 1 - pivot.x;
    if (child.Scale().y < 0) pivot.y = 1 - pivot.y;
    // With corner (10, 20), size (100, 40) and a centred pivot this gives (60, -40).
    child.SetAnchoredPosition({corner.x + size.x * pivot.x, -corner.y - size.y * (1 - pivot.y)});
    placing_ = false;
}

// ---- a column ----

Vec2 VerticalGroup::WantedSize(float width) const {
    float inner = width > 0 ? width - padding.left - padding.right : 0;
    Vec2 wanted;
    auto children = Counted();
    for (Node* child : children) {
        Vec2 size = SizeOf(*child, stretch ? inner : 0);
        wanted = {std::max(wanted.x, size.x), wanted.y + size.y};
    }
    if (!children.empty()) wanted.y += spacing * (children.size() - 1);
    return wanted + Vec2{float(padding.left + padding.right), float(padding.top + padding.bottom)};
}

void VerticalGroup::Place() {
    Vec2 room = Inner(), share = Share();
    // Content taller than the node starts at the top padding instead of rising above it.
    float y = padding.top + std::max(0.0f, node->Height() - WantedSize(node->Width()).y) * share.y;
    for (Node* child : Counted()) {
        Vec2 size = SizeOf(*child, stretch ? room.x : 0);
        Put(*child, {padding.left + (room.x - size.x) * share.x, y}, size, ScaleOf(*child));
        y += size.y + spacing;
    }
}

// ---- a row ----

Vec2 HorizontalGroup::WantedSize(float) const {
    Vec2 wanted;
    auto children = Counted();
    for (Node* child : children) {
        Vec2 size = SizeOf(*child, 0);
        wanted = {wanted.x + size.x, std::max(wanted.y, size.y)};
    }
    if (!children.empty()) wanted.x += spacing * (children.size() - 1);
    return wanted + Vec2{float(padding.left + padding.right), float(padding.top + padding.bottom)};
}

void HorizontalGroup::Place() {
    Vec2 room = Inner(), share = Share();
    float x = padding.left + std::max(0.0f, node->Width() - WantedSize(0).x) * share.x;
    for (Node* child : Counted()) {
        Vec2 size = SizeOf(*child, 0);
        if (stretch) size.y = room.y;
        float left = fromRight ? node->Width() - x - size.x : x;
        Put(*child, {left, padding.top + (room.y - size.y) * share.y}, size, ScaleOf(*child));
        x += size.x + spacing;
    }
}

// ---- a grid ----

int GridGroup::ColumnsIn(float width) const {
    if (columns > 0) return columns;
    float inner = width - padding.left - padding.right;
    // n cells need only n - 1 gaps, so one gap is added to the room: 320 with cells of 100 and
    // gaps of 10 gives 330 / 110 = 3 columns.
    float fitting = (inner + gap.x + 0.001f) / (cell.x + gap.x);
    return fitting > 1 && fitting < 1000 ? static_cast<int>(fitting) : 1;
}

Vec2 GridGroup::WantedSize(float width) const {
    int count = static_cast<int>(Counted().size());
    int across = std::min(count, ColumnsIn(width > 0 ? width : node->Width()));
    // Rounds up: 7 children in 3 columns need 3 rows. Without children `across` is 0 and mustn't
    // divide.
    int down = across ? (count + across - 1) / across : 0;
    Vec2 wanted{across * cell.x + std::max(0, across - 1) * gap.x, down * cell.y + std::max(0, down - 1) * gap.y};
    return wanted + Vec2{float(padding.left + padding.right), float(padding.top + padding.bottom)};
}

void GridGroup::Place() {
    auto children = Counted();
    int across = std::min(static_cast<int>(children.size()), ColumnsIn(node->Width()));
    Vec2 wanted = WantedSize(node->Width()), share = Share();
    Vec2 start{padding.left + (node->Width() - wanted.x) * share.x, padding.top + (node->Height() - wanted.y) * share.y};
    for (size_t i = 0; i < children.size(); ++i) {
        int column = static_cast<int>(i) % across, row = static_cast<int>(i) / across;
        if (fromRight) column = across - 1 - column;
        Put(*children[i], start + Vec2{column * (cell.x + gap.x), row * (cell.y + gap.y)}, cell, {1, 1});
    }
}
