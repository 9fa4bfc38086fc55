#pragma once
#include "store/screens/OneKindStore.h"

namespace store {

// The one that the game opens: see UIPanelManager::ShowStorePanel. When diamonds run short, it turns into their store.
class PureStorePanel : public OneKindStore {
public:
    void OnAwake() override;
    void OnStart() override { okBtn->onClick.Add({this, &PureStorePanel::OkBtnClick}); }
    void Show(const Args& args) override;

private:
    std::vector<int> SubTypes() const override;
    void DiamondCall() override;
    void OkBtnClick();

    Ref<ButtonPro> okBtn;  // on to the main store
    FIELDS(PureStorePanel, okBtn)
};

// Its larger twin, which leads nowhere else and gives way to it when diamonds run short.
class MonetizeStorePanel : public OneKindStore {
    void InitLayout() override { DialogPanel::InitLayout(); }  // its counters stay where the template has them
    void DiamondCall() override;
    FIELDS(MonetizeStorePanel)
};

}  // namespace store
