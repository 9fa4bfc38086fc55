#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "store/goods/StoreDetailMultiOption.h"
#include "store/screens/NewStoreOption.h"
#include "store/screens/StoreCounters.h"
#include "store/screens/StoreDetailOption.h"
#include "store/screens/StoreHotLists.h"
#include "store/screens/StoreList.h"

namespace store {

// The main store: everything that is on sale in one long list, with tabs that jump to its sections. It only lays the goods
// out and takes away what is sold; StoreManager is paid.
class NewStorePanel : public DialogPanel {
public:
    void OnAwake() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override { list->RefreshText(); }
    void OnUpdate() override { hotLists->OnUpdate(); }
    void OnHide() override;

private:
    void PlaceFrame();
    void SpawnOptionWithStoreType();
    void SpawnDetailOption(const GoodsInfo& row);
    void SpawnStoreOption(const GoodsInfo& row);
    void Clear();
    void Rebuild();

    void RefreshAdDetail();
    void RemoveSold();

    void ChangeSub(EGoodsType goods);
    void ResetBtnRect(EGoodsType chosen);

    Ref<StoreCounters> counters;
    Ref<StoreList> list;
    Ref<StoreHotLists> hotLists;
    Ref<Node> tabRow;
    Ref<ButtonPro> subBtnPrefab;
    std::vector<Picture> subBtnSps;  // of the chosen tab, and of the others
    std::vector<Color> btnCols;      // the same
    Ref<NewStoreOption> optionPrefab;
    Ref<StoreDetailOption> adDetailPrefab;
    Ref<StoreDetailMultiOption> giftPrefab;

    Pieces<NewStoreOption> optionPool;
    Pieces<StoreDetailOption> adDetailPool;
    Pieces<StoreDetailMultiOption> giftPool;
    OrderedMap<EGoodsType, Ref<Node>> subBtns;  // by what the section sells that each leads to

    EStoreType targetType = EStoreType::None;
    Action<> hideCall;
    bool inDecode = false;  // over a case that shows its banner
    FIELDS(NewStorePanel, counters, list, hotLists, tabRow, subBtnPrefab, subBtnSps, btnCols, optionPrefab, adDetailPrefab, giftPrefab)
};

}  // namespace store
