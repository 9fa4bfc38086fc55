#pragma once
#include "framework/widgets/LayoutTitle.h"
#include "store/goods/Pieces.h"
#include "store/screens/ScrollFocus.h"
#include "store/screens/StoreLayoutGroup.h"
#include "store/screens/StoreSections.h"

namespace store {

// The long list of a large store. A section comes, with its title, when its first cell asks for a place, and goes with the last.
class StoreList : public Component {
public:
    Node* Holder(EGoodsType goods, bool inGrid);  // for a cell: in the grid of what sells these, or across the section
    void Filled();                                // all cells are in their places
    void RemoveEmpty();                           // some have left
    void Clear();                                 // its owner has taken the cells back

    // The section comes to rest at the top of the view. The gifts are at the top of the list.
    void FocusOn(EGoodsType goods, bool hard);
    void RefreshText();
    void RefreshInfo();
    void EachFrame() override;

private:
    struct Section {
        Ref<StoreLayoutGroup> group;
        Optional<LayoutTitle> title;
    };

    Ref<ScrollView> scrollRect;
    Ref<StoreLayoutGroup> groupPrefab;
    Ref<LayoutTitle> titlePrefab;
    std::vector<Color> groupCols;  // the gifts have the first, then they take turns
    bool giftsHaveTitle = true, whiteTitles = false;
    float above = 0;  // what shows of the section before, when one rests at the top

    Pieces<StoreLayoutGroup> groupPool;
    Pieces<LayoutTitle> titlePool;
    OrderedMap<EGoodsType, Section> groupList;
    std::vector<Ref<ListPiece>> pieces;  // all cells and titles
    ScrollFocus focus;
    FIELDS(StoreList, scrollRect, groupPrefab, titlePrefab, groupCols, giftsHaveTitle, whiteTitles, above)
};

}  // namespace store
