/*
 * Lists items in cells borrowed from two pools, one for skin colours and one for the rest. Show
 * returns the old cells, lays out the columns, fills new cells, then moves the tab highlight and
 * the scroll position. Refresh only updates the marks of the cells already listed. Taps go out
 * through onTab and onItem, and the grid never changes the outfit.
 */
#include "dressup/screens/ItemGrid.h"

#include "dressup/outfit/SkinStoreManager.h"

namespace dressup {

COMPONENT(ItemGrid)

namespace {
constexpr Vec2 DEFAULT_ITEM_GROUP_CELL_SIZE{228.5f, 320}, COLOR_ITEM_GROUP_CELL_SIZE{228.5f, 228.5f};
constexpr float SCROLL_RECT_PADDING_LR = 28, PART_BTN_SELECT_BG_DUA = 0.2f;
}  // namespace

void ItemGrid::Woken() {
    // The pools are built here, so Show must not run earlier: PoolOf dereferences them unchecked.
    cloakItemPool.emplace(partItemPrefab.Get(), tempRect.Get());
    colorItemPool.emplace(colorItemPrefab.Get(), tempRect.Get());
    skinPartBtns = node->AllInTree<SkinPartBtn>();
    for (SkinPartBtn* tab : skinPartBtns) tab->onClick.Add({this, [this, part = tab->Part] { onTab(part); }});
}

void ItemGrid::Show(ShopPart part, const std::vector<const CloakData*>& items, Gender gender, const CloakTryOnData& outfit, bool animate) {
    for (Ref<ItemCell>& cell : std::exchange(cells_, {})) {
        cell->node->SetParent(tempRect.Get(), Node::Keep::LocalValues);
        // The old Data still tells which pool the cell came from, so cells go back before any gets
        // a new item.
        PoolOf(cell->Data->part).PushOne(cell.Get());
    }
    partItemGroup->cell = part == ShopPart::skin_color ? COLOR_ITEM_GROUP_CELL_SIZE : DEFAULT_ITEM_GROUP_CELL_SIZE;
    CentreColumns();

    int selected = 0;
    for (const CloakData* item : items) {
        ItemCell* cell = PoolOf(item->part).PopOne();
        cell->node->SetParent(partItemGroup->node, Node::Keep::LocalValues);
        cell->node->SetName(item->skinName);
        // Data has to be set before Draw and RefreshUI, which both read it.
        cell->Data = item;
        cell->OnClick = onItem;
        cell->Draw(gender, SkinStoreManager::SkinColorOf(gender, outfit.curSkinDic));
        cell->RefreshUI(outfit);
        // The index is taken before the cell is added. If several items are worn, the last one
        // counts; if none is, the list opens at row 0.
        if (cell->IsSelect) selected = static_cast<int>(cells_.size());
        cells_.push_back(cell);
    }
    Highlight(part, animate);
    // With 4 columns, index 9 gives row 2. CentreColumns keeps columns at 1 or more, so this never
    // divides by zero.
    ScrollToRow(part == ShopPart::all ? 0 : selected / partItemGroup->columns);
}

void ItemGrid::CentreColumns() {
    GridGroup& grid = *partItemGroup;
    float width = scrollRect->node->Width(), step = grid.cell.x + grid.gap.x;
    // n columns have only n - 1 gaps, so one gap is added before dividing. With a width of 1080, a
    // gap of 10 and cells of 228.5, 1034 / 238.5 gives 4 columns; they take up 944, which leaves a
    // padding of 68 on each side.
    grid.columns = std::max(1, static_cast<int>((width - 2 * SCROLL_RECT_PADDING_LR + grid.gap.x) / step));
    grid.padding.left = grid.padding.right = static_cast<int>((width - (grid.columns * step - grid.gap.x)) / 2);
    grid.Rebuild();
}

void ItemGrid::Highlight(ShopPart part, bool animate) {
    auto tab = std::ranges::find(skinPartBtns, part, &SkinPartBtn::Part);
    // A part without a tab leaves the highlight where it is.
    if (tab == skinPartBtns.end()) return;
    Node* highlight = partBtnSelectBg.Get();
    float x = (*tab)->node->Position().x;
    Vec2 size{(*tab)->node->Width(), highlight->Height()};
    // A slide still running would go on pulling the highlight to the former tab.
    partBtnBgSeq.Kill();
    if (animate) {
        partBtnBgSeq = Sequence()
                           .Append(Tween::MoveX(highlight, x, PART_BTN_SELECT_BG_DUA))
                           .Join(Tween::Size(highlight, size, PART_BTN_SELECT_BG_DUA));
    } else {
        highlight->SetPosition({x, highlight->Position().y});
        highlight->SetSize(size);
    }
}

void ItemGrid::ScrollToRow(int row) {
    GridGroup& grid = *partItemGroup;
    float view = scrollRect->node->Height();
    // At least as tall as the view, so that the limit below can't turn negative for a short list.
    grid.node->SetHeight(std::max(grid.WantedSize(grid.node->Width()).y, view));
    // Row 2 with cells of 320, a gap of 10 and a top padding of 20 gives 640 + 20 + 10 = 670,
    // which leaves the gap above the row in view. Row 0 is set apart to keep the top padding
    // visible.
    float above = row == 0 ? 0 : grid.cell.y * row + grid.padding.top + grid.gap.y * (row - 1);
    scrollRect->StopMoving();
    // The last rows can't reach the top of the view; the scroll stops at the end of the list.
    grid.node->SetAnchoredY(std::min(above, grid.node->Height() - view));
}

void ItemGrid::Refresh(const CloakTryOnData& outfit) {
    for (Ref<ItemCell>& cell : cells_) cell->RefreshUI(outfit);
}

void ItemGrid::ShowTabs(const std::function<bool(ShopPart)>& isShown) {
    for (SkinPartBtn* tab : skinPartBtns) tab->node->SetActive(isShown(tab->Part));
}

Node* ItemGrid::FreeCell() const {
    auto free = std::ranges::find_if(cells_, [](auto& cell) { return cell->Data->isFree; });
    return free == cells_.end() ? nullptr : (*free)->node;
}

}  // namespace dressup
