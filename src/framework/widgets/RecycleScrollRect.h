#pragma once
#include <map>
#include <optional>

#include "framework/base/ObjPool.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ScrollRectPro.h"

enum class ItemLayout { Horizontal, Vertical, Grid };

struct LayoutData {
    int count = 0;
    ItemLayout layout = ItemLayout::Vertical;
    Vec2 cellSize, spacing;
    struct {
        float left = 0, right = 0, top = 0, bottom = 0;
    } padding;
};

struct ItemData {
    int Index = -1;
    Vec2 Pos;  // the cell's centre, from the content's top left corner
};

// One row or cell of a long list, filled anew whenever it shows another item.
class IItemEntity : public MonoBase {
public:
    struct ItemData ItemData;

    virtual void ItemShow(const Args& args) {}
    virtual void ItemHide() {}
    virtual void Refresh(const Args& args) {}  // for the list's owner, when an item has changed while it is seen
    FIELDS(IItemEntity)
};

// The screen that owns a long list.
class ItemManager {
public:
    virtual ~ItemManager() = default;
    virtual const Node* Prefab() = 0;             // what cells are copies of, with an IItemEntity on it
    virtual Args GetEntityParams(int index) = 0;  // for the ItemShow of that item
    // Two marks between which cells are there. None: the viewport's edges.
    virtual std::vector<Ref<Node>> Anchors() { return {}; }
};

// A list of any length that has cells only for what is seen. Its owner calls Init with the number of items, then
// FocusItem(0).
class RecycleScrollRect : public ScrollRectPro {
public:
    // The same number of items again changes nothing. With another, cells that stay in view go on showing what they did,
    // unless OnHide came first.
    template <std::derived_from<ItemManager> Owner>
    void Init(Owner* manager, const LayoutData& layout) {
        owner_ = manager;
        manager_ = manager;
        Arrange(layout);
    }
    void FocusItem(int index);  // brings it to the middle, as far as the list's ends allow
    void OnHide();              // gives all cells back; they return in the list's next frame

    const std::map<int, Ref<IItemEntity>>& EntityPair() const { return live_; }  // the cells by their item

    void LateFrame() override;
    FIELDS(RecycleScrollRect)

private:
    void Arrange(const LayoutData& layout);
    void Refresh();
    void Show(int index);
    void Park(IItemEntity* cell);
    bool IsAcross() const { return layout_.layout == ItemLayout::Horizontal; }
    Vec2 Step() const { return layout_.cellSize + layout_.spacing; }
    Vec2 PlaceOf(int index) const;
    Vec2 InContent(Vec2 world) const;  // measured as places are
    std::pair<int, int> Seen() const;  // the first item, and the one behind the last

    Ref<Object> owner_;
    ItemManager* manager_ = nullptr;  // the same, for as long as it is there
    LayoutData layout_;
    int columns_ = 1;
    std::optional<ObjPool<IItemEntity>> pool_;
    Ref<Node> idle_;
    std::map<int, Ref<IItemEntity>> live_;
};
