#pragma once
#include "doors/StorePanels.h"
#include "store/screens/OneKindStore.h"

namespace store {

// The older small store, which sells by GoodsTables.h.
class DecodeStorePanel : public OneKindStore {
public:
    void OnAwake() override { On(DecodeStore_refreshProfit, {counters.Get(), &StoreCounters::Refresh}); }
    void OnStart() override;
    void Show(const Args& args) override;

private:
    void ShowPacks() override;
    void DiamondCall() override;

    Ref<ButtonPro> okBtn;  // on to the main store
    FIELDS(DecodeStorePanel, okBtn)
};

}  // namespace store
