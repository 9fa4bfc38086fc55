#include "store/screens/older/DecodeStorePanel.h"

#include "doors/StorePanels.h"
#include "framework/base/Common.h"
#include "framework/panels/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"
#include "platform/services/SDKManager.h"
#include "store/core/StoreManager.h"

namespace store {

static std::vector<GoodsEnum> PacksOf(StoreType type) {
    using enum GoodsEnum;
    switch (type) {
        case StoreType::Diamond: return {diamond_1, diamond_2, diamond_3, diamond_4};
        case StoreType::Tips: return {tip_1, tip_5, tip_6, tip_2, tip_3, tip_4};
        case StoreType::Ap: return {ap_30, ap_60, ap_90, ap_120};
        case StoreType::Coins: return {coins_1, coins_2, coins_3, coins_4};
        default: return {};
    }
}

COMPONENT(DecodeStorePanel)

void DecodeStorePanel::OnAwake() { On(DecodeStore_refreshProfit, {counters.Get(), &StoreCounters::Refresh}); }

void DecodeStorePanel::OnStart() {
    okBtn->onClick.Add({this, [this] {
        HideThis();
        UIPanelManager::I().ShowStorePanel(curStoreType, false, false);
    }});
}

void DecodeStorePanel::InitLayout() {
    DialogPanel::InitLayout();
    counters->node->SetAnchoredY(UICommon::TOP_POS_Y - UIPanelManager::I().GetSafeAreaTop());
}

void DecodeStorePanel::Show(const Args& args) {
    std::tie(curStoreType, internal) = DECODE_STORE_PANEL.Read(args);
    DialogPanel::Show(args);
}

void DecodeStorePanel::UpdatePanel() {
    optionPool.ReturnAll();
    okBtn->node->SetActive(!internal);
    for (GoodsEnum goods : PacksOf(curStoreType))
        optionPool.Take(optionPrefab, gridGroup.Get()).InitDisplay(goods, false, 0, {this, &DecodeStorePanel::DiamondCall});
    if (curStoreType == StoreType::Diamond || curStoreType == StoreType::Tips) SDKManager::OnEventQv_StoreShow();
    StoreManager::RegisterGoodsRefreshCall({this, &DecodeStorePanel::RefreshInfo});
    counters->node->SetActive(!optionPool.Live().empty());
    counters->ShowOnly(CurrencySection(curStoreType).goods);
    counters->Refresh();
    UpdateText();
}

void DecodeStorePanel::UpdateText() {
    titleText->SetText(I18n::GetText(CurrencySection(curStoreType).titleKey));
    for (auto& cell : optionPool.Live()) cell->OnRefreshText();
}

void DecodeStorePanel::RefreshInfo() {
    for (auto& cell : optionPool.Live()) cell->RefreshPrice();
}

void DecodeStorePanel::OnUpdate() {
    for (auto& cell : optionPool.Live()) cell->OnUpdate();
}

void DecodeStorePanel::OnHide() {
    optionPool.ReturnAll();
    StoreManager::UnRegisterGoodsRefreshCall({this, &DecodeStorePanel::RefreshInfo});
}

void DecodeStorePanel::DiamondCall() {
    HideThis();
    if (!internal && StoreManager::PurchasesTokenData().adTimes < Common::ADTIMES_PER_DAY)
        UIPanelManager::I().ShowPanel(DIAMOND_GUIDE_PANEL);
    else UIPanelManager::I().ShowStorePanel(StoreType::Diamond, true, internal);
}

}  // namespace store
