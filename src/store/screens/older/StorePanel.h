#pragma once
#include "engine/base/OrderedMap.h"
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/LayoutTitle.h"
#include "store/goods/Pieces.h"
#include "store/screens/ScrollFocus.h"
#include "store/screens/StoreLayoutGroup.h"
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
    void UpdateText() override;
    void OnUpdate() override;
    void OnHide() override;

private:
    void Clear();
    void Fill();
    Node* Holder(StoreType section, bool cell);  // makes the section, with its title, when it is first asked for
    void RemoveSection(StoreType section);
    std::vector<OlderCell*> Cells() const;

    void FocusOn(StoreType type, bool hard);
    void ResetBtnRect(StoreType focused);

    void RefreshShopInfo();
    void RefreshDetails();
    void RefreshFurnitureInfo(const std::string& suitId);

    Ref<Node> operateRect, fesObjs_Xmas;
    Ref<Image> bgImg, operateBgImg;
    std::vector<Picture> opeBgSps;              // all year, at Christmas
    std::vector<Picture> sprites, xmasSprites;  // of a tab: focused, not focused
    std::vector<Color> groupCols;
    Color focuCol, unFocuCol;
    std::vector<Ref<ButtonPro>> subBtns;
    Ref<ScrollView> scrollRect;
    Ref<VerticalGroup> AllLayout;
    Ref<StoreOption> optionPrefab;
    Ref<NoadsDetail> detailPrefab;
    Ref<StoreLayoutGroup> groupPrefab;
    Ref<LayoutTitle> titlePrefab;

    Pieces<StoreOption> optionPool;
    Pieces<NoadsDetail> detailPool;
    Pieces<StoreLayoutGroup> groupPool;
    Pieces<LayoutTitle> titlePool;
    OrderedMap<StoreType, Ref<StoreLayoutGroup>> groupList;
    OrderedMap<StoreType, Ref<LayoutTitle>> subTitles;
    StoreType curType = StoreType::None, targetType = StoreType::None;
    ScrollFocus focus;
    FIELDS(StorePanel, operateRect, fesObjs_Xmas, bgImg, operateBgImg, opeBgSps, sprites, xmasSprites, groupCols, focuCol, unFocuCol,
           subBtns, scrollRect, AllLayout, optionPrefab, detailPrefab, groupPrefab, titlePrefab)
};

}  // namespace store
