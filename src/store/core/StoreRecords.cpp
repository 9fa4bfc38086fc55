#include "store/core/StoreRecords.h"

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "framework/base/ABTestManager.h"
#include "framework/base/Common.h"
#include "framework/base/GoodsTables.h"
#include "framework/base/Saved.h"
#include "framework/base/Utils.h"
#include "framework/player/UserManager.h"

namespace store {

namespace {

struct Records {
    Saved<StoreSaveData> bought{Common::StoreSaveDataPath};
    Saved<PurchasesTokenData> purchases{Common::PurchasesTokenDataPath};
};

// Where the records say that it is owned, nowhere for what can't be. The records are const for whoever only reads.
template <class Bought, class Purchases, class User>
auto FlagOf(EGift gift, Bought& bought, Purchases& purchases, User& user) -> decltype(&bought.bag_vip) {
    switch (gift) {
        case EGift::apGift: return &purchases.apGift;
        case EGift::noads: return &user.noads;
        case EGift::gift: return &purchases.gift;
        case EGift::bag_lv1: return &bought.bag_lv1;
        case EGift::bag_lv2: return &bought.bag_lv2;
        case EGift::bag_lv3: return &bought.bag_lv3;
        case EGift::bag_decode: return &bought.bag_decode;
        case EGift::bag_vip: return &bought.bag_vip;
        default: return nullptr;
    }
}

// By EWaiterGift.
constexpr bool StoreSaveData::* WAITER_FLAGS[] = {
    &StoreSaveData::inapp_waiter_1, &StoreSaveData::inapp_waiter_2, &StoreSaveData::inapp_waiter_3, &StoreSaveData::inapp_waiter_4,
    &StoreSaveData::inapp_waiter_5, &StoreSaveData::inapp_waiter_6, &StoreSaveData::inapp_waiter_7};

DateTime TimeOf(const std::optional<std::string>& mark) { return mark ? Utils::StringToDateTime(*mark) : Now(); }

}  // namespace

DateTime PurchasesTokenData::GetAdDTMark() const { return TimeOf(adMarkDT); }
void PurchasesTokenData::SetAdDTMark() { adMarkDT = Utils::GetDateTimeStr(Now().Date()); }
DateTime PurchasesTokenData::GetAdDTMarkPer() const { return TimeOf(adMarkDTPer); }
void PurchasesTokenData::SetAdDTMarkPer() { adMarkDTPer = Utils::GetDateTimeStr(Now()); }

const StoreSaveData& StoreRecords::StoreSaveData() { return *Session::Get<Records>().bought; }
StoreSaveData& StoreRecords::ChangeStoreData() { return Session::Get<Records>().bought.Change(); }
const PurchasesTokenData& StoreRecords::PurchasesTokenData() { return *Session::Get<Records>().purchases; }
PurchasesTokenData& StoreRecords::ChangePurchases() { return Session::Get<Records>().purchases.Change(); }

void StoreRecords::SetOwned(EGift gift) {
    if (bool* owned = FlagOf(gift, ChangeStoreData(), ChangePurchases(), UserManager::Change())) *owned = true;
}

void StoreRecords::SetOwned(EWaiterGift gift) {
    if (auto index = static_cast<size_t>(gift); index < std::size(WAITER_FLAGS)) ChangeStoreData().*WAITER_FLAGS[index] = true;
}

bool StoreRecords::Owns(EGift gift) {
    if (gift == EGift::noads && ABTestManager::Hotel_RES() && StoreSaveData().noIncentive) return true;
    const bool* owned = FlagOf(gift, StoreSaveData(), PurchasesTokenData(), UserManager::UserData());
    return owned && *owned;
}

bool StoreRecords::Owns(EWaiterGift gift) {
    auto index = static_cast<size_t>(gift);
    return index < std::size(WAITER_FLAGS) && StoreSaveData().*WAITER_FLAGS[index];
}

bool StoreRecords::Owns(EFurniture suit) {
    auto index = static_cast<size_t>(suit);
    return index < std::size(Common::GOODS_FURNITURES) &&
           std::ranges::count(PurchasesTokenData().Furnitures(), Common::GOODS_FURNITURES[index]);
}

bool StoreRecords::Owns(const GoodsInfo& row) {
    switch (row.type) {
        case EGoodsType::gift: return Owns(EGift(row.goodsType));
        case EGoodsType::waiterGift: return Owns(EWaiterGift(row.goodsType));
        case EGoodsType::furniture: return Owns(EFurniture(row.goodsType));
        case EGoodsType::passVip: return StoreSaveData().pass_Terror;
        default: return false;
    }
}

bool StoreRecords::Owns(GoodsEnum goods) {
    switch (goods) {
        case GoodsEnum::gift: return Owns(EGift::gift);
        case GoodsEnum::apGift: return Owns(EGift::apGift);
        case GoodsEnum::noads: return Owns(EGift::noads);
        default: return goods >= GoodsEnum::fur_xy && Owns(SuitOf(goods));
    }
}

bool StoreRecords::PaysDouble(const GoodsInfo& row) {
    return ABTestManager::Hotel_RES() && row.type == EGoodsType::diamond && !row.IsAdvertRow() &&
           !std::ranges::count(StoreSaveData().BuyDiamonds(), row.id);
}

}  // namespace store
