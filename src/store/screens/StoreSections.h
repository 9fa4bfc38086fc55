#pragma once
#include <optional>

#include "store/core/GoodsInfo.h"

namespace store {

// A kind of goods as the stores know it.
struct StoreSection {
    EGoodsType goods;
    const char* titleKey;
    const char* tab = nullptr;           // the name of the button that leads here; without one, that of the section before
    EStoreType type = EStoreType::None;  // by which the game opens the main store here
    StoreType asked = StoreType::None;   // the same in the other stores
};

// The main store's list, and its tabs, in their order.
constexpr StoreSection STORE_SECTIONS[] = {
    {EGoodsType::gift, "Shop_giftpack", "giftsTab", EStoreType::Gift, StoreType::Gift},
    {EGoodsType::diamond, "Shop_diamond", "diamondsTab", EStoreType::Diamond, StoreType::Diamond},
    {EGoodsType::coin, "Shop_coin", nullptr, EStoreType::Coin, StoreType::Coins},
    {EGoodsType::tip, "Shop_text_item", "itemsTab", EStoreType::Tip, StoreType::Tips},
    {EGoodsType::ap, "Shop_stamina", nullptr, EStoreType::Ap, StoreType::Ap},
    {EGoodsType::furniture, "Shop_text_furnitureSuit", nullptr, EStoreType::Furniture, StoreType::Furnitures}};

// The first, when there is no such section.
const StoreSection& SectionOf(EGoodsType goods);
const StoreSection& SectionOf(EStoreType type);
const StoreSection& SectionOf(StoreType asked);
const StoreSection& CurrencySection(StoreType asked);  // what is no currency reads as coins

}  // namespace store
