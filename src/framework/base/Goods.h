#pragma once
#include "engine/base/Fields.h"

// Everything that can be sold, won or given, as the saves and the tables number it.
enum class GoodsEnum {
    none = -5,
    diamond_daily = -4,
    gift = -3,
    apGift = -2,
    noads = -1,
    diamond_1 = 0,
    diamond_2,
    diamond_3,
    diamond_4,
    tip_1,
    tip_2,
    tip_3,
    tip_4,
    tip_5 = 100,
    tip_6,
    tip_7,
    ap_30,
    ap_60,
    ap_90,
    ap_120,
    coins_1,
    coins_2,
    coins_3,
    coins_4,
    coins_5,
    fur_xy,
    fur_aj,
    fur_xk,
    fur_bj,
    fur_lg,
    fur_kb_1,
    fur_kb_2,
    fur_kb_3,
    fur_sea_guest_1,
    fur_sea_guest_2,
    fur_sea_guest_3,
    fur_sea_vip_1,
    fur_sea_vip_2,
    fur_sea_vip_3
};
ENUM_NAMES(GoodsEnum, none, diamond_daily, gift, apGift, noads, diamond_1, diamond_2, diamond_3, diamond_4, tip_1, tip_2, tip_3, tip_4,
           tip_5, tip_6, tip_7, ap_30, ap_60, ap_90, ap_120, coins_1, coins_2, coins_3, coins_4, coins_5, fur_xy, fur_aj, fur_xk, fur_bj,
           fur_lg, fur_kb_1, fur_kb_2, fur_kb_3, fur_sea_guest_1, fur_sea_guest_2, fur_sea_guest_3, fur_sea_vip_1, fur_sea_vip_2,
           fur_sea_vip_3)

// The suits of furniture, in the order of their goods.
enum class EFurniture {
    fur_xy,
    fur_aj,
    fur_xk,
    fur_bj,
    fur_lg,
    fur_kb_1,
    fur_kb_2,
    fur_kb_3,
    fur_sea_guest_1,
    fur_sea_guest_2,
    fur_sea_guest_3,
    fur_sea_vip_1,
    fur_sea_vip_2,
    fur_sea_vip_3
};
constexpr EFurniture SuitOf(GoodsEnum goods) { return EFurniture(static_cast<int>(goods) - static_cast<int>(GoodsEnum::fur_xy)); }

// What a reward pop-up gives.
enum class IncentiveType {
    none = -1,
    diamond,
    tips,
    ap,
    coin,
    furniture,
    noads,
    gift,
    apGift,
    star,
    skinMan,
    skinWoman,
    signFurniture,
    waiterGift
};
ENUM_NAMES(IncentiveType, none, diamond, tips, ap, coin, furniture, noads, gift, apGift, star, skinMan, skinWoman, signFurniture,
           waiterGift)

// What a solved case pays.
enum class LevelRewardType { coin, diamond, stamina, star, hint, skinMan, skinWoman, furniture };
ENUM_NAMES(LevelRewardType, coin, diamond, stamina, star, hint, skinMan, skinWoman, furniture)

// The kind of a row in the goods catalogue.
enum class EGoodsType { gift, diamond, coin, tip, ap, furniture, waiter, waiterGift, passVip };
ENUM_NAMES(EGoodsType, gift, diamond, coin, tip, ap, furniture, waiter, waiterGift, passVip)

// The pages of the store: as the game asks for them, and as the store itself numbers them.
enum class StoreType { None, Gift, Diamond, Tips, Ap, Coins, Furnitures, Noads };
enum class EStoreType { None, Gift, Diamond, Coin, Tip, Ap, Furniture };
