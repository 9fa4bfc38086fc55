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
    const char* tab = nullptr;  // the name of the button that leads here; without one, that of the section before
};

// The main store's list, and its tabs, in their order.
constexpr StoreSection STORE_SECTIONS[] = {
    {EStoreType::Gift, StoreType::Gift, EGoodsType::gift, "Shop_giftpack", "giftsTab"},
    {EStoreType::Diamond, StoreType::Diamond, EGoodsType::diamond, "Shop_diamond", "diamondsTab"},
    {EStoreType::Coin, StoreType::Coins, EGoodsType::coin, "Shop_coin"},
    {EStoreType::Tip, StoreType::Tips, EGoodsType::tip, "Shop_text_item", "itemsTab"},
    {EStoreType::Ap, StoreType::Ap, EGoodsType::ap, "Shop_stamina"},
    {EStoreType::Furniture, StoreType::Furnitures, EGoodsType::furniture, "Shop_text_furnitureSuit"}};

const StoreSection& CurrencySection(StoreType asked);  // what is no currency reads as coins

}  // namespace store
