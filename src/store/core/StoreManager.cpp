#include "store/core/StoreManager.h"

#include <fmt/format.h>

#include <algorithm>

#include "doors/Hotel.h"
#include "engine/base/Log.h"
#include "framework/modules/ModuleManager.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "platform/bridge/AgentKeys.h"
#include "platform/language/I18n.h"
#include "platform/services/ProfitReport.h"
#include "platform/services/SDKManager.h"
#include "store/core/AddOnce.h"
#include "store/core/Currency.h"
#include "store/core/Listeners.h"
#include "store/core/OlderGoods.h"
#include "store/core/PurchasePath.h"
#include "store/core/StoreEvents.h"
#include "store/core/StoreGiftPopManager.h"

namespace store {

namespace {

// Also the owner of what waits for an advert: a screen that closes meanwhile loses the player nothing.
struct Till : Object {
    Signal<> detailRefreshCall;
    Signal<EGoodsType, EGift> newDetailRefreshCall;
    Signal<const std::string&> furnitureRefreshCall;
};
Till& TheTill() { return Session::Get<Till>(); }

// What diamonds buy: what analytics calls it, and the rows that have an attribution event.
struct Ware {
    EGoodsType kind;
    const char* purpose;
    int firstAttributed, lastAttributed;
};
constexpr Ware WARES[] = {{EGoodsType::coin, "coins", 0, 4},
                          {EGoodsType::tip, "tips", 4, 7},
                          {EGoodsType::ap, "stamina", 1, 3},
                          {EGoodsType::furniture, "furniture_set", 0, 13},
                          {EGoodsType::waiterGift, "waiter_set", 2, 6}};

void SellForAdvert(EGoodsType kind, int amount, bool mainStore, GoodsEnum shownAs = GoodsEnum::none) {
    StoreAdverts::AdvertInStore(kind, mainStore).Watch({&TheTill(), [=] { StoreAdverts::PayAdvert(kind, amount, shownAs); }});
}

void GiveDailyDiamonds() {
    if (std::exchange(StoreManager::ChangePurchases().delayGift, true)) return;
    const Currency& diamonds = *Currency::Of(EGoodsType::diamond);
    diamonds.Add(Common::GOODS_VALUE_DIAMOND_DAILY);
    diamonds.Pop(Common::GOODS_VALUE_DIAMOND_DAILY, GoodsEnum::diamond_daily);
    StoreEvents::Attribute(Common::GOODS_DIAMOND_DAILY);
    SDKManager::OnEvent_UMeng("kw_diamond_detail", "shop_detail", Common::GOODS_DIAMOND_DAILY);
}

void OnNativeMessage(const Message& message) {
    if (message.Key == MessageKey::AdvertWatched) StoreGiftPopManager::I().AdTimesAdd();
}

}  // namespace

START_UP(store, StoreManager::Init())
START_UP(frame, StoreManager::OnUpdate())

void StoreManager::Init() {
    SDKManager::Rules() = {[] { return StoreSaveData().noIncentive; }, &AddDailyADTimes};
    SDKManager::MessageListener().AddMessageReceivedListener(&OnNativeMessage);
    GoodsInfoWithID();
    PurchasePath::Connect();
    GetStoreInfo();
}

// ---- paying ----

struct StoreManager::Sale {
    EGoodsType kind;
    int subType;
    std::string id;
    int price;
    BigNum amount;
    GoodsEnum shownAs = GoodsEnum::none;
};

void StoreManager::Payment(EGoodsType goodsType, int subType, bool mainStore, int diamondCost, BigNum coinRewNum, Action<bool> call) {
    const GoodsInfo* row = Find(goodsType, subType);
    if (!row) return Log::Error(fmt::format("The store has no row {} of the kind {}", subType, static_cast<int>(goodsType)));
    if (row->costType == ECostType::purchase) return PurchasePath::Buy(row->id, std::move(call));
    if (row->costType == ECostType::incentive) {
        if (row->IsAdvertRow() && !(goodsType == EGoodsType::diamond && DiamondPerLimit())) SellForAdvert(goodsType, row->value, mainStore);
        return;
    }
    bool callerSaysPrice = goodsType == EGoodsType::furniture || goodsType == EGoodsType::waiterGift;
    Sale sale{goodsType, subType, row->id, callerSaysPrice ? diamondCost : row->Price(),
              goodsType == EGoodsType::coin ? coinRewNum : row->value};
    if (SellForDiamonds(sale, {&TheTill(), [call] { call(false); }})) call(true);
}

void StoreManager::Payment(GoodsEnum goodsType, bool mainStore, int diamondCost, BigNum, Action<> call) {
    using enum GoodsEnum;
    std::string id = IdOf(goodsType);
    if (goodsType == diamond_daily) return GiveDailyDiamonds();
    if (goodsType == gift || goodsType == apGift || goodsType == noads) return PurchasePath::Buy(id);
    for (const OlderGoods& goods : OLDER_GOODS) {
        if (!goods.Has(goodsType)) continue;
        EGoodsType kind = goods.kind;
        int index = Utils::Index(goodsType), subType = goods.firstRow + index - Utils::Index(goods.first);
        int price = Common::GOODS_COST_A[index], amount = GetAmount(goodsType);
        if (price > 0) SellForDiamonds({kind, subType, id, kind == EGoodsType::furniture ? diamondCost : price, amount, goodsType}, call);
        else if (subType == 0) SellForAdvert(kind, amount, mainStore, goodsType);
        else PurchasePath::Buy(id);
    }
}

bool StoreManager::SellForDiamonds(const Sale& sale, Action<> tooFew) {
    auto* ware = std::ranges::find(WARES, sale.kind, &Ware::kind);
    bool isSuit = static_cast<size_t>(sale.subType) < std::size(Common::GOODS_FURNITURES);
    if (ware == std::end(WARES) || sale.price < 0 || (sale.kind == EGoodsType::furniture && !isSuit)) {
        Log::Error(fmt::format("The store doesn't sell {} for {} diamonds", sale.id, sale.price));
        return false;
    }
    if (sale.kind == EGoodsType::coin && sale.amount.IsZero()) {
        UIPanelManager::I().ShowTips(I18n::GetText("Shop_text_noIncome"));
        return false;
    }
    if (!PropertyManager::PayDiamonds(sale.price, ware->purpose)) {
        tooFew();
        UIPanelManager::I().ShowTips(I18n::GetText("Shop_text_noDiamond"));
        return false;
    }
    Grant(sale.kind, sale.subType, sale.amount, sale.shownAs);
    if (sale.subType >= ware->firstAttributed && sale.subType <= ware->lastAttributed)
        StoreEvents::Attribute(fmt::format("shop_{}_{}", ware->purpose, sale.subType));
    SDKManager::OnEvent_UMeng("kw_diamond_detail", "shop_detail", sale.id);
    ProfitReport{"shop", sale.id}.Spent({{LevelRewardType::diamond, sale.price}});
    if (auto* currency = Currency::Of(sale.kind)) ProfitReport{"furniture", sale.id}.Gained({{currency->reward, sale.amount}});
    return true;
}

// ---- granting ----

void StoreManager::Grant(EGoodsType kind, int subType, BigNum amount, GoodsEnum shownAs) {
    if (auto* currency = Currency::Of(kind)) {
        currency->Add(amount, "shop");
        currency->Pop(amount, shownAs);
    } else if (kind == EGoodsType::furniture) {
        UnlockFurniture(Common::GOODS_FURNITURES[subType]);
        UIPanelManager::I().EnqueueRewardPop({IncentiveType::furniture, GoodsEnum(static_cast<int>(GoodsEnum::fur_xy) + subType)});
    } else if (kind == EGoodsType::waiterGift) {
        HasWaiterGift(EWaiterGift(subType));
        UIPanelManager::I().EnqueueRewardPop({IncentiveType::waiterGift, GoodsEnum::none, subType});
    }
}

void StoreManager::Reward(const BagContents& contents) {
    RewardPopData pop;
    for (auto [kind, amount] : contents) {
        int whole = static_cast<int>(amount);
        switch (kind) {
            case ERewardType::diamond: pop.levelReward[LevelRewardType::diamond] = whole; break;
            case ERewardType::tip: pop.levelReward[LevelRewardType::hint] = whole; break;
            case ERewardType::ap: pop.levelReward[LevelRewardType::stamina] = whole; break;
            case ERewardType::serviceCar: ChangeStoreData().serviceCar = amount; break;
            case ERewardType::offline: ChangeStoreData().offlineLimit = amount; break;
            case ERewardType::incentive: ChangeStoreData().noIncentive = true; break;
            case ERewardType::skin: ChangeStoreData().skin = true; break;
            case ERewardType::noad: break;
        }
    }
    for (auto [kind, amount] : pop.levelReward) Currency::Of(kind)->Add(amount, "shop_set");
    if (!pop.levelReward.empty()) UIPanelManager::I().EnqueueRewardPop(pop);
}

void StoreManager::UnlockFurniture(const std::string& fID) {
    if (AddOnce(ChangePurchases().Furnitures(), fID)) {
        AddOnce(ChangePurchases().FurnitureSuitReady(), fID);
        TheTill().furnitureRefreshCall(fID);
    }
    DealFurnitureSuitReady();
}

void StoreManager::HasWaiterGift(EWaiterGift gift) {
    SetOwned(gift);
    for (int waiter : WaitersOf(gift))
        if (AddOnce(ChangeStoreData().WaiterIDS(), waiter)) AddOnce(ChangeStoreData().WaiterIDSReady(), waiter);
    DealFurnitureSuitReady();
}

void StoreManager::DealFurnitureSuitReady() { ModuleManager::I().Notification(MSG_Hotel_GrantReadyFurniture); }

// ---- listeners ----

void StoreManager::GiftBought(EGift gift) {
    TheTill().detailRefreshCall();
    TheTill().newDetailRefreshCall(EGoodsType::gift, gift);
}

void StoreManager::RegisterDetailRefreshCall(Action<> listener) {
    Register(TheTill().detailRefreshCall, listener);
    listener();
}
void StoreManager::UnRegisterDetailRefreshCall(const Action<>& listener) { UnRegister(TheTill().detailRefreshCall, listener); }
void StoreManager::RegisterNewDetailRefreshCall(Action<EGoodsType, EGift> listener) { Register(TheTill().newDetailRefreshCall, listener); }
void StoreManager::UnRegisterNewDetailRefreshCall(const Action<EGoodsType, EGift>& listener) {
    UnRegister(TheTill().newDetailRefreshCall, listener);
}
void StoreManager::RegisterFurnitureRefreshCall(Action<const std::string&> listener) { Register(TheTill().furnitureRefreshCall, listener); }
void StoreManager::UnRegisterFurnitureRefreshCall(const Action<const std::string&>& listener) {
    UnRegister(TheTill().furnitureRefreshCall, listener);
}

}  // namespace store
