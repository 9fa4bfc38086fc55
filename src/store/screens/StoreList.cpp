/*
 * Makes sections on demand and keeps them in groupList by kind. A store asks Holder for the place
 * of a cell, calls Filled when it is done, and RemoveEmpty after cells have left; both collect
 * pieces anew for EachFrame and RefreshText.
 */
#include "store/screens/StoreList.h"

#include "store/goods/StoreCell.h"

namespace store {

COMPONENT(StoreList)

Node* StoreList::Holder(EGoodsType goods, bool inGrid) {
    using enum StoreLayoutGroup::Type;
    // A new key gives an empty entry, which is filled below; a later call for the same kind
    // returns early.
    auto& [group, title] = groupList[goods];
    if (group) return group->Holder(inGrid);
    group = &groupPool.Take(groupPrefab, node);
    if (goods != EGoodsType::gift || giftsHaveTitle) {
        title = &titlePool.Take(titlePrefab, group->Holder(false));
        title->InitDisplay(SectionOf(goods).titleKey);
        if (whiteTitles) title->SetTextColor(0);
    }
    // The section's own title is already counted: without a gift title the gifts get colour 0 and
    // the next section colour 1.
    group->InitDisplay(scrollRect->Viewport().Width(), groupCols.at(titlePool.Live().size() % groupCols.size()),
                       goods == EGoodsType::gift        ? GROUP_TYPE_GIFT
                       : goods == EGoodsType::furniture ? GROUP_TYPE_MAX
                                                        : GROUP_TYPE_MIN);
    return group->Holder(inGrid);
}

void StoreList::Filled() {
    for (auto& group : groupPool.Live()) group->RepairLayout();
    std::vector<ListPiece*> found = node->AllInTree<ListPiece>();
    pieces.assign(found.begin(), found.end());
}

void StoreList::RemoveEmpty() {
    // Walks a copy, because erase changes groupList on the way.
    for (auto& [goods, section] : OrderedMap(groupList)) {
        if (section.group->node->GetInTree<StoreCell>()) continue;
        if (section.title) titlePool.Return(section.title);
        groupPool.Return(section.group);
        groupList.erase(goods);
    }
    Filled();
}

void StoreList::Clear() {
    pieces.clear();
    titlePool.ReturnAll();
    groupPool.ReturnAll();
    groupList.clear();
}

void StoreList::FocusOn(EGoodsType goods, bool hard) {
    float depth = 0;
    // The gifts, and a kind without a section, leave depth at 0.
    if (const Section* section = goods == EGoodsType::gift ? nullptr : groupList.Get(goods)) {
        Node& group = *section->group->node;
        // Measures to the upper edge of the section, then stops short by above.
        depth = ScrollFocus::DepthOf(*scrollRect, group) - group.LocalRect().Max().y - above;
    }
    focus.To(*scrollRect, depth, hard);
}

void StoreList::RefreshText() {
    for (auto& piece : pieces) piece->OnRefreshText();
}

void StoreList::RefreshInfo() {
    for (auto* cell : node->AllInTree<StoreCell>()) cell->RefreshInfo();
}

void StoreList::EachFrame() {
    Rect band = scrollRect->Viewport().WorldRect();
    for (auto& piece : pieces) {
        piece->OnUpdate();
        piece->Visible(band.Max().y, band.Min().y);
    }
}

}  // namespace store
