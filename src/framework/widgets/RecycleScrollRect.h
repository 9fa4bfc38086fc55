#pragma once
#include <functional>

#include "framework/base/ObjPool.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ScrollRectPro.h"

enum class ItemLayout { Horizontal, Vertical, Grid };

struct LayoutData {
    int count = 0;
    ItemLayout layout = ItemLayout::Vertical;
    Vec2 cellSize, spacing;
    float left = 0, right = 0, top = 0, bottom = 0;
};

// One row or cell of a long list, filled anew whenever it shows another item.
class ItemEntity : public MonoBase {
public:
    int index = -1;
    virtual void ItemShow(const Args& args) {}
    virtual void ItemHide() {}
    FIELDS(ItemEntity)
};

// A list of any length that has cells only for what is seen. Its owner gives the cell's template, and the arguments for each
// item as it comes into view; then calls Init with the number of items, and FocusItem(0).
class RecycleScrollRect : public ScrollRectPro {
public:
    void Setup(Node* cell, Callback<Args, int> entityParams);
    // The same number of items again changes nothing.
    void Init(LayoutData layout);
    void FocusItem(int index);
    void OnHide();   // gives all cells back; the next refresh shows them again
    void Refresh();

    ItemEntity* Entity(int index) const;  // the live cell of an item, or nullptr
    int LiveCount() const { return static_cast<int>(live_.size()); }

    void LateFrame() override;
    FIELDS(RecycleScrollRect)

private:
    Vec2 PlaceOf(int index) const;  // the centre, from the content's top left corner
    bool IsSeen(int index) const;
    void Park(ItemEntity* cell);

    LayoutData layout_;
    int columns_ = 1;
    Callback<Args, int> entityParams_;
    std::unique_ptr<ObjPool<ItemEntity>> pool_;
    Ref<Node> idle_;
    std::vector<Ref<ItemEntity>> live_;
    Vec2 shownAt_{-1, -1};
};
