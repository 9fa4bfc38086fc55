#include "store/screens/PureStorePanel.h"

#include "doors/StorePanels.h"
#include "framework/base/ABTestManager.h"
#include "framework/panels/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"
#include "store/core/StoreGiftPopManager.h"
#include "store/core/StoreManager.h"

namespace store {

COMPONENT(PureStorePanel)
COMPONENT(MonetizeStorePanel)

void OneKindStore::OnAwake() { On(PureStore_refreshProperty, {counters.Get(), &StoreCounters::Refresh}); }

void OneKindStore::Show(const Args& args) {
    std::tie(oriStoreType, hideCall, internal, noBanner) = PURE_STORE_PANEL.Read(args);
    DialogPanel::Show(args);
}

const StoreSection& OneKindStore::Section() const { return CurrencySection(oriStoreType); }

std::vector<int> OneKindStore::SubTypes() const {
    constexpr size_t CELLS = 4;
    std::vector<int> first;
    for (auto& [subType, row] : StoreManager::GoodsInfoWithType(Section().goods))
        if (first.size() < CELLS) first.push_back(subType);
    return first;
}

void OneKindStore::UpdatePanel() {
    EGoodsType kind = Section().goods;
    Action<bool> PaymentResult{this, [this](bool paid) {
        if (!paid) TooFewDiamonds();
    }};
    StoreManager::CheckDaily();
    optionPool.ReturnAll();
    for (int subType : SubTypes())
        if (StoreManager::Find(kind, subType))
            optionPool.Take(optionPrefab, gridGroup.Get()).InitDisplay(kind, subType, false, {}, PaymentResult);
    StoreManager::RegisterGoodsRefreshCall({this, &OneKindStore::RefreshInfo});
    counters->ShowOnly(kind);
    counters->Refresh();
    UpdateText();
}

void OneKindStore::UpdateText() {
    titleText->SetText(I18n::GetText(Section().titleKey));
    for (auto& cell : optionPool.Live()) cell->OnRefreshText();
}

void OneKindStore::RefreshInfo() {
    for (auto& cell : optionPool.Live()) cell->RefreshInfo();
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

// ---- PureStorePanel ----

void PureStorePanel::OnAwake() {
    OneKindStore::OnAwake();
    On(PureStore_InitDisplayOption, {this, [this] {
        if (node->IsActive()) UpdatePanel();
    }});
}

void PureStorePanel::InitLayout() {
    OneKindStore::InitLayout();
    counters->node->SetAnchoredY(UICommon::TOP_POS_Y - UIPanelManager::I().GetSafeAreaTop());
}

void PureStorePanel::Show(const Args& args) {
    OneKindStore::Show(args);
    if (oriStoreType == StoreType::Tips && !hideCall) hideCall = &StoreGiftPopManager::OfferCaseBag;
}

std::vector<int> PureStorePanel::SubTypes() const {
    return ABTestManager::Hotel_RES() && oriStoreType == StoreType::Tips ? std::vector{7, 1, 2, 3} : OneKindStore::SubTypes();
}

void PureStorePanel::TooFewDiamonds() {
    if (oriStoreType != StoreType::Diamond) OpenStore(StoreType::Diamond, true);
}

void PureStorePanel::OkBtnClick() {
    HideThis();
    if (!UIPanelManager::I().CheckPanelShow(NEW_STORE_PANEL)) OpenStore(oriStoreType, false);
}

// ---- MonetizeStorePanel ----

void MonetizeStorePanel::TooFewDiamonds() {
    HideThis();
    OpenStore(StoreType::Diamond, true);
}

}  // namespace store
