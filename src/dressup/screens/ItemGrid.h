#pragma once
#include "dressup/screens/ItemCell.h"
#include "dressup/screens/SkinPartBtn.h"
#include "engine/scene/LayoutGroup.h"
#include "framework/base/ObjPool.h"
#include "framework/widgets/ScrollRectPro.h"

namespace dressup {

// The lower half of the set-up and of the dressing room: a tab for each part over a list of cells. It tells what was tapped,
// and its screen says what to list.
class ItemGrid : public Component {
public:
    Signal<ShopPart> onTab;
    Action<const CloakData&> onItem;
    Ref<ScrollRectPro> scrollRect;

    // Scrolls to the row of what the figure has on. The tabs' highlight slides or jumps.
    void Show(ShopPart part, const std::vector<const CloakData*>& items, Gender gender, const CloakTryOnData& outfit, bool animate);
    void Refresh(const CloakTryOnData& outfit);
    void ShowTabs(const std::function<bool(ShopPart)>& isShown);
    Node* FreeCell() const;  // the first with a free item; nullptr when there is none

    void Woken() override;

private:
    void CentreColumns();
    void Highlight(ShopPart part, bool animate);
    void ScrollToRow(int row);
    ObjPool<ItemCell>& PoolOf(ShopPart part) { return part == ShopPart::skin_color ? *colorItemPool : *cloakItemPool; }

    Ref<Node> tempRect, partBtnSelectBg, partItemPrefab, colorItemPrefab;
    Ref<GridGroup> partItemGroup;
    std::vector<SkinPartBtn*> skinPartBtns;
    std::optional<ObjPool<ItemCell>> cloakItemPool, colorItemPool;
    std::vector<Ref<ItemCell>> cells_;
    Tween partBtnBgSeq;
    FIELDS(ItemGrid, scrollRect, tempRect, partBtnSelectBg, partItemPrefab, colorItemPrefab, partItemGroup)
};

}  // namespace dressup
