#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/LayoutTitle.h"
#include "store/goods/StoreDetailMultiOption.h"
#include "store/screens/NewStoreOption.h"
#include "store/screens/StoreCounters.h"
#include "store/screens/StoreDetailOption.h"
#include "store/screens/StoreHotLists.h"
#include "store/screens/StoreLayoutGroup.h"
#include "store/screens/StoreSections.h"

namespace store {

// The main store: everything that is on sale in one long list, with tabs that jump to its sections. It only lays the goods
// out and takes away what is sold; StoreManager is paid.
class NewStorePanel : public DialogPanel {
public:
    void OnAwake() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;
    void OnUpdate() override;
    void OnHide() override;

private:
    struct Section {
        Ref<StoreLayoutGroup> group;
        Ref<LayoutTitle> title;
    };

    void PlaceFrame();
    void SpawnOptionWithStoreType();
    void SpawnDetailOption(const StoreSection& section, const GoodsInfo& row);
    void SpawnStoreOption(const StoreSection& section, const GoodsInfo& row);
    StoreLayoutGroup& PopGroup(const StoreSection& section);
    void Clear();
    void Rebuild();
    template <class F>
    void ForEachCell(F visit) const;

    void RefreshShopInfo();
    void RefreshAdDetail();
    void RemoveSold();

    void ChangeSub(EGoodsType goods);
    void ResetBtnRect(EGoodsType chosen);
    void ChangeType(EGoodsType goods, bool hard);

    Ref<StoreCounters> counters;
    Ref<ScrollView> scrollRect;
    Ref<StoreHotLists> hotLists;
    Ref<Node> tabRow;
    Ref<ButtonPro> subBtnPrefab;
    std::vector<Picture> subBtnSps;  // of the chosen tab, and of the others
    std::vector<Color> btnCols;      // the same
    Ref<NewStoreOption> optionPrefab;
    Ref<StoreDetailOption> adDetailPrefab;
    Ref<StoreDetailMultiOption> giftPrefab;
    Ref<StoreLayoutGroup> groupPrefab;
    Ref<LayoutTitle> titlePrefab;

    Pieces<NewStoreOption> optionPool;
    Pieces<StoreDetailOption> adDetailPool;
    Pieces<StoreDetailMultiOption> giftPool;
    Pieces<StoreLayoutGroup> groupPool;
    Pieces<LayoutTitle> titlePool;
    OrderedMap<EGoodsType, Section> groupList;
    OrderedMap<EGoodsType, Ref<Node>> subBtns;  // by what the section sells that each leads to

    EStoreType targetType = EStoreType::None;
    Action<> hideCall;
    bool inDecode = false;  // over a case that shows its banner
    Tween scrollTween;
    FIELDS(NewStorePanel, counters, scrollRect, hotLists, tabRow, subBtnPrefab, subBtnSps, btnCols, optionPrefab, adDetailPrefab,
           giftPrefab, groupPrefab, titlePrefab)
};

}  // namespace store
