/*
 * Sells the packs of one kind in a dialog. Show reads the kind and the internal flag, ShowPacks
 * builds the cells from them, and both ways on to another panel hide this one first.
 */
#include "store/screens/older/DecodeStorePanel.h"

#include "framework/panels/UIPanelManager.h"
#include "platform/services/SDKManager.h"
#include "store/core/StoreManager.h"
#include "store/screens/older/StoreOption.h"

namespace store {

COMPONENT(DecodeStorePanel)

static std::vector<GoodsEnum> PacksOf(StoreType type) {
    using enum GoodsEnum;
    switch (type) {
        case StoreType::Diamond: return {diamond_1, diamond_2, diamond_3, diamond_4};
        case StoreType::Tips: return {tip_1, tip_5, tip_6, tip_2, tip_3, tip_4};
        case StoreType::Ap: return {ap_30, ap_60, ap_90, ap_120};
        case StoreType::Coins: return {coins_1, coins_2, coins_3, coins_4};
        // Kinds without packs here give an empty list, for which ShowPacks hides the counters.
        default: return {};
    }
}

void DecodeStorePanel::OnStart() {
    okBtn->onClick.Add({this, [this] {
        HideThis();
        OpenStore(oriStoreType, false);
    }});
}

void DecodeStorePanel::Show(const Args& args) {
    // Read before the base shows the panel, so that what it sets off finds the new values.
    std::tie(oriStoreType, internal) = DECODE_STORE_PANEL.Read(args);
    DialogPanel::Show(args);
}

void DecodeStorePanel::ShowPacks() {
    std::vector<GoodsEnum> packs = PacksOf(oriStoreType);
    // The price of 0 makes StoreOption take the one in its table; DiamondCall is handed on as its
    // callback for too few diamonds.
    for (GoodsEnum goods : packs) NextCell<StoreOption>().InitDisplay(goods, false, 0, {this, &DecodeStorePanel::DiamondCall});
    okBtn->node->SetActive(!internal);
    counters->node->SetActive(!packs.empty());
    if (oriStoreType == StoreType::Diamond || oriStoreType == StoreType::Tips) SDKManager::OnEventQv_StoreShow();
}

void DecodeStorePanel::DiamondCall() {
    HideThis();
    if (internal || StoreManager::DiamondsUsedUp()) OpenStore(StoreType::Diamond, true);
    else UIPanelManager::I().ShowPanel(DIAMOND_GUIDE_PANEL);
}

}  // namespace store
