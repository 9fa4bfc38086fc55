#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "store/goods/Pieces.h"
#include "store/screens/StoreCounters.h"
#include "store/screens/StoreSections.h"
#include "store/screens/older/StoreOption.h"

namespace store {

// The older small store: the packs of one currency, by the tables of GoodsTables.h.
class DecodeStorePanel : public DialogPanel {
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
    void RefreshInfo();
    void DiamondCall();

    Ref<StoreCounters> counters;
    Ref<ButtonPro> okBtn;  // on to the main store
    Ref<TextBlend> titleText;
    Ref<Node> gridGroup;
    Ref<StoreOption> optionPrefab;
    Pieces<StoreOption> optionPool;
    StoreType curStoreType = StoreType::None;
    bool internal = false;
    FIELDS(DecodeStorePanel, counters, okBtn, titleText, gridGroup, optionPrefab)
};

}  // namespace store
