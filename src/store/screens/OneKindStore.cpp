#include "store/screens/OneKindStore.h"

#include "doors/StorePanels.h"
#include "framework/panels/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"
#include "store/core/StoreManager.h"
#include "store/screens/PureStoreOption.h"

namespace store {

void OneKindStore::OnAwake() { On(PureStore_refreshProperty, {counters.Get(), &StoreCounters::Refresh}); }

void OneKindStore::InitLayout() {
    DialogPanel::InitLayout();
    counters->node->SetAnchoredY(UICommon::TOP_POS_Y - UIPanelManager::I().GetSafeAreaTop());
}

void OneKindStore::Show(const Args& args) {
    std::tie(oriStoreType, hideCall, internal, noBanner) = PURE_STORE_PANEL.Read(args);
    DialogPanel::Show(args);
}

void OneKindStore::UpdatePanel() {
    optionPool.ReturnAll();
    ShowPacks();
    StoreManager::RegisterGoodsRefreshCall({this, &OneKindStore::RefreshInfo});
    counters->ShowOnly(Section().goods);
    counters->Refresh();
    UpdateText();
}

void OneKindStore::ShowPacks() {
    EGoodsType kind = Section().goods;
    Action<bool> PaymentResult{this, [this](bool paid) {
        if (!paid) DiamondCall();
    }};
    StoreManager::CheckDaily();
    for (int subType : SubTypes())
        if (StoreManager::Find(kind, subType)) NextCell<PureStoreOption>().InitDisplay(kind, subType, false, {}, PaymentResult);
}

std::vector<int> OneKindStore::SubTypes() const {
    constexpr size_t CELLS = 4;
    std::vector<int> first;
    for (auto& [subType, row] : StoreManager::GoodsInfoWithType(Section().goods))
        if (first.size() < CELLS) first.push_back(subType);
    return first;
}

void OneKindStore::UpdateText() {
    titleText->SetText(I18n::GetText(Section().titleKey));
    for (auto& cell : optionPool.Live()) cell->OnRefreshText();
}

void OneKindStore::RefreshInfo() {
    for (auto& cell : optionPool.Live()) cell->RefreshInfo();
}

void OneKindStore::OnUpdate() {
    for (auto& cell : optionPool.Live()) cell->OnUpdate();
}

void OneKindStore::OnHide() {
    optionPool.ReturnAll();
    StoreManager::UnRegisterGoodsRefreshCall({this, &OneKindStore::RefreshInfo});
}

void OneKindStore::Close() {
    HideThis();
    std::exchange(hideCall, {})();
}

void OneKindStore::OpenStore(StoreType type, bool popUp) const {
    UIPanelManager::I().ShowStorePanel(type, popUp, internal, hideCall, noBanner);
}

}  // namespace store
