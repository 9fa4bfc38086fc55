#include "store/core/PurchasePath.h"

#include "doors/Main.h"
#include "doors/Skin.h"
#include "doors/StorePanels.h"
#include "engine/store/KeepAtOnce.h"
#include "framework/base/Common.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "platform/language/I18n.h"
#include "platform/services/SDKManager.h"
#include "store/core/AddOnce.h"
#include "store/core/StoreManager.h"

namespace store {

namespace {

struct Waiting {
    std::string productId;
    Action<bool> payResultCall;
    Signal<> passBought;
};

void GrantStarterGift() {
    using namespace Common;
    PropertyManager::GiveDiamonds(GIFT_DIAMOND, "shop_set");
    PropertyManager::UserAddTips(GIFT_TIPS);
    PropertyManager::UserAddProfit(GIFT_COINS);
    PropertyManager::UserAddAP(GIFT_AP);
    UIPanelManager::I().EnqueueRewardPop({IncentiveType::gift, GoodsEnum::gift});
}

void WelcomeVip(const GoodsInfo& bag) {
    ModuleManager& modules = ModuleManager::I();
    // Otherwise the outfit is handed over when the case list or the hotel next opens, and the bag is found in the save.
    if (modules.Invoke(MSG_Skin_StoreResourcesReady)) modules.Notification(MSG_Skin_Pay_Package_Skin);
    modules.Notification(MSG_Main_VipMark);
    UIPanelManager::I().ShowPanel(NEW_REWARD_PANEL, bag);
}

}  // namespace

Signal<>& PurchasePath::PassBought() { return Session::Get<Waiting>().passBought; }

void PurchasePath::Connect() {
    if (Ref<Shop> shop = Session::Get<ShopOfThePhone>().shop) shop->Connect(&Bought);
}

void PurchasePath::Buy(const std::string& productId, Action<bool> call) {
    Ref<Shop> shop = Session::Get<ShopOfThePhone>().shop;
    const GoodsInfo* row = StoreManager::GoodsInfoWithID().Get(productId);
    if (!shop || !row) return UIPanelManager::I().ShowTips(I18n::GetText("Shop_text_noShop"));
    if (StoreManager::Owns(*row)) return;
    Session::Get<Waiting>().productId = productId;
    Session::Get<Waiting>().payResultCall = std::move(call);
    shop->Buy(productId);
}

void PurchasePath::Bought(const Purchase& purchase) {
    const GoodsInfo* row = StoreManager::GoodsInfoWithID().Get(purchase.productId);
    if (!row) return Log::Error("The shop has sold what the store doesn't know: " + purchase.productId);
    if (StoreManager::Owns(*row) || !AddOnce(StoreManager::ChangePurchases().Tokens(), purchase.token)) return;
    KeepAtOnce();

    if (row->type == EGoodsType::gift) {
        GrantGift(*row);
    } else if (row->type == EGoodsType::diamond) {
        GrantDiamonds(*row);
    } else if (row->type == EGoodsType::passVip) {
        StoreManager::ChangeStoreData().pass_Terror = true;
        PassBought()();
    } else {
        StoreManager::Grant(row->type, row->goodsType, row->value);
    }
    Waiting& waiting = Session::Get<Waiting>();
    if (waiting.productId == purchase.productId) std::exchange(waiting.payResultCall, {})(true);
}

void PurchasePath::GrantGift(const GoodsInfo& row) {
    auto gift = EGift(row.goodsType);
    StoreManager::SetOwned(gift);
    if (gift == EGift::gift) GrantStarterGift();
    if (gift == EGift::apGift) StoreManager::Grant(EGoodsType::ap, 0, Common::GOODS_VALUE_APGIFT, GoodsEnum::apGift);
    if (gift == EGift::noads) UIPanelManager::I().EnqueueRewardPop({IncentiveType::noads, GoodsEnum::noads});
    if (row.IsBag()) StoreManager::Reward(StoreManager::GoodsBagInfoPair(row.id));
    if (gift == EGift::bag_vip) WelcomeVip(row);
    if (StoreManager::Owns(EGift::noads)) SDKManager::HideBanner();
    StoreManager::GiftBought(gift);
}

void PurchasePath::GrantDiamonds(const GoodsInfo& row) {
    int amount = StoreManager::PaysDouble(row) ? 2 * row.value : row.value;
    bool isFirst = AddOnce(StoreManager::ChangeStoreData().BuyDiamonds(), row.id);
    StoreManager::Grant(EGoodsType::diamond, row.goodsType, amount);
    if (!isFirst) return;
    UIPanelManager::I().Notification(NewStore_InitDisplayOption);
    UIPanelManager::I().Notification(PureStore_InitDisplayOption);
}

}  // namespace store
