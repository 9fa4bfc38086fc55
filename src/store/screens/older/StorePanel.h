#pragma once
#include "framework/panels/UIPanelBase.h"
#include "store/screens/StoreList.h"
#include "store/screens/older/NoadsDetail.h"
#include "store/screens/older/StoreOption.h"

namespace store {

// The older full store, a tab of the hub: all goods of GoodsTables.h in one list, under three tabs that jump into it.
class StorePanel : public UIPanelBase {
public:
    void OnAwake() override;
    void OnStart() override;
    void InitLayout() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override { list->RefreshText(); }
    void OnHide() override;

private:
    void Clear();
    void Fill();
    void RemoveSold();
    void ChangeType(StoreType type, bool hard);
    void ResetBtnRect(StoreType focused);

    Ref<Node> operateRect, fesObjs_Xmas;
    Ref<Image> bgImg, operateBgImg;
    std::vector<Picture> opeBgSps;              // all year, at Christmas
    std::vector<Picture> sprites, xmasSprites;  // of a tab: focused, not focused
    Color focuCol, unFocuCol;
    std::vector<Ref<ButtonPro>> subBtns;
    Ref<VerticalGroup> AllLayout;
    Ref<StoreList> list;
    Ref<StoreOption> optionPrefab;
    Ref<NoadsDetail> detailPrefab;

    Pieces<StoreOption> optionPool;
    Pieces<NoadsDetail> detailPool;
    StoreType curType = StoreType::None, targetType = StoreType::None;
    FIELDS(StorePanel, operateRect, fesObjs_Xmas, bgImg, operateBgImg, opeBgSps, sprites, xmasSprites, focuCol, unFocuCol, subBtns,
           AllLayout, list, optionPrefab, detailPrefab)
};

}  // namespace store
