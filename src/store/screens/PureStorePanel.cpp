#include "store/screens/PureStorePanel.h"

#include "doors/StorePanels.h"
#include "framework/base/ABTestManager.h"
#include "framework/panels/UIPanelManager.h"
#include "store/core/StoreGiftPopManager.h"

namespace store {

COMPONENT(PureStorePanel)
COMPONENT(MonetizeStorePanel)

void PureStorePanel::OnAwake() {
    OneKindStore::OnAwake();
    On(PureStore_InitDisplayOption, {this, [this] {
        if (node->IsActive()) UpdatePanel();
    }});
}

void PureStorePanel::Show(const Args& args) {
    OneKindStore::Show(args);
    if (oriStoreType == StoreType::Tips && !hideCall) hideCall = &StoreGiftPopManager::OfferCaseBag;
}

std::vector<int> PureStorePanel::SubTypes() const {
    return ABTestManager::Hotel_RES() && oriStoreType == StoreType::Tips ? std::vector{7, 1, 2, 3} : OneKindStore::SubTypes();
}

void PureStorePanel::DiamondCall() {
    if (oriStoreType != StoreType::Diamond) OpenStore(StoreType::Diamond, true);
}

void PureStorePanel::OkBtnClick() {
    HideThis();
    if (!UIPanelManager::I().CheckPanelShow(NEW_STORE_PANEL)) OpenStore(oriStoreType, false);
}

void MonetizeStorePanel::DiamondCall() {
    HideThis();
    OpenStore(StoreType::Diamond, true);
}

}  // namespace store
