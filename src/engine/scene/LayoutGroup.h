#pragma once
#include "engine/scene/Component.h"
#include "engine/scene/Measured.h"

struct Padding {
    int left = 0, right = 0, top = 0, bottom = 0;
    bool operator==(const Padding&) const = default;
};
FIELDS_OF(Padding, left, right, top, bottom)

enum class Align { upperLeft, upperCenter, upperRight, middleLeft, middleCenter, middleRight, lowerLeft, lowerCenter, lowerRight };
ENUM_NAMES(Align, upperLeft, upperCenter, upperRight, middleLeft, middleCenter, middleRight, lowerLeft, lowerCenter, lowerRight)

// Places the active children of its node; scaled children count by their scaled size. Nobody needs to ask for it: places
// are right as soon as somebody reads one, also in the call that changed a text or added a child. While it is switched off
// with SetEnabled, its children stay where they are, or go where they are moved.
class LayoutGroup : public Component, public Measured {
public:
    Padding padding;
    float spacing = 0;
    Align align = Align::upperLeft;
    // Children take the group's width in a column, its height in a row.
    bool stretch = false;
    // Rows, also those of a grid, begin at the right.
    bool fromRight = false;

    // After changing a field above while the game runs.
    void Rebuild() { MustArrange(); }

    void Woken() override;
    void Enabled() override { MustArrange(); }
    void Destroyed() override;

    FIELDS(LayoutGroup, padding, spacing, align, fitWidth, fitHeight, stretch, fromRight)

protected:
    friend class Node;
    Node* MeasuredNode() const override { return node; }
    std::vector<Node*> Counted() const;
    Vec2 Inner() const;                      // the room between the paddings
    static Vec2 ScaleOf(const Node& child);  // that counts
    // What the child measures in the group's units: what it wants where it fits itself, else what it has.
    static Vec2 SizeOf(const Node& child, float width);
    // Gives the child that size (at that scale) and that upper left corner, measured from the group's.
    void Put(Node& child, Vec2 corner, Vec2 size, Vec2 scale);
    bool IsArranging() const override { return IsHere() && IsEnabled(); }
    // How much of the free room lies before the content, along x and along y from the top: 0, a half or all.
    Vec2 Share() const;

    bool placing_ = false;
};

// Children from top to bottom.
class VerticalGroup : public LayoutGroup {
public:
    Vec2 WantedSize(float width) const override;
    FIELDS(VerticalGroup)

protected:
    void Place() override;
};

// Children from left to right.
class HorizontalGroup : public LayoutGroup {
public:
    Vec2 WantedSize(float width) const override;
    FIELDS(HorizontalGroup)

protected:
    void Place() override;
};

// Cells of one size, row by row: as many columns as fit, or as many as said. One that is scaled shrinks in its place.
class GridGroup : public LayoutGroup {
public:
    Vec2 cell{100, 100};
    Vec2 gap;
    int columns = 0;

    Vec2 WantedSize(float width) const override;
    FIELDS(GridGroup, cell, gap, columns)

protected:
    int ColumnsIn(float width) const;
    void Place() override;
};
