#pragma once
#include <optional>

#include "store/core/GoodsInfo.h"

namespace store {

// A kind of goods as the stores know it.
struct StoreSection {
    EStoreType type;
    StoreType asked;
    EGoodsType goods;
    const char* titleKey;
    int tab;  // of the main store
};

// In the order of the main store's list.
constexpr StoreSection STORE_SECTIONS[] = {
    {EStoreType::Gift, StoreType::Gift, EGoodsType::gift, "Shop_giftpack", 0},
    {EStoreType::Diamond, StoreType::Diamond, EGoodsType::diamond, "Shop_diamond", 1},
    {EStoreType::Coin, StoreType::Coins, EGoodsType::coin, "Shop_coin", 1},
    {EStoreType::Tip, StoreType::Tips, EGoodsType::tip, "Shop_text_item", 2},
    {EStoreType::Ap, StoreType::Ap, EGoodsType::ap, "Shop_stamina", 2},
    {EStoreType::Furniture, StoreType::Furnitures, EGoodsType::furniture, "Shop_text_furnitureSuit", 2}};

const StoreSection& CurrencySection(StoreType asked);  // what is no currency reads as coins

}  // namespace store
