/*
 * Describes the goods in tables that run side by side: one index, 0 to 33 as GoodsIndex gives it,
 * means the same good in each, though some tables end early and the list of ids has an extra
 * entry. Suits of furniture are found by EFurniture instead, through FurnitureSuit. New goods
 * therefore have to be entered at the same place in every table that reaches that far.
 */
#pragma once
#include <span>

#include "framework/base/Goods.h"

// What the store's older goods are made of.
namespace Common {

// ---- by Utils::Index of the goods ----
// How much one piece is; its price in diamonds and its discount in percent, which end before the suits of the sea.
constexpr int GOODS_VALUES_A[] = {15,    75,    180,   400, 1, 5, 12, 20, 5, 12, 20, 30, 60, 90, 120, 2400, 6000,
                                  12000, 24000, 50000, 1,   1, 1, 1,  1,  1, 1,  1,  1,  1,  1,  1,   1,    1};
// Ends at index 27, fur_kb_3, so check the index before reading; GOODS_VALUES_A goes on to 33. The
// diamonds, tip_1 to tip_4 and ap_30 have 0 here.
constexpr int GOODS_COST_A[] = {0,  0,  0,   0,   0,   0,    0,   0,   75,  180, 300, 0,   30,  45,
                                60, 80, 180, 340, 640, 1250, 105, 105, 105, 105, 105, 105, 105, 105};
// The prices above already include the discount. coins_1 gives 2400 for 80, or 30 a diamond; 6000
// coins would then cost 200, and 10 percent off makes the 180 of coins_2. As long as GOODS_COST_A,
// it needs the same check.
constexpr int GOODS_OFF_A[] = {0, 0, 15, 25, 0, 0, 15, 25, 0, 0, 0, 0, 0, 0, 0, 0, 10, 15, 20, 25, 0, 0, 0, 0, 0, 0, 0, 0};

// Has one entry more than there are goods: read it through GoodsName.
constexpr const char* GOODS_IDS_DIAMOND_A[] = {
    "inapp_diamond_1",       "inapp_diamond_2",       "inapp_diamond_3",     "inapp_diamond_4",     "inapp_hint_1",
    "inapp_hint_2",          "inapp_hint_3",          "inapp_hint_4",        "inapp_hint_5",        "inapp_hint_6",
    "inapp_hint_7",          "inapp_stamina_1",       "inapp_stamina_2",     "inapp_stamina_3",     "inapp_stamina_4",
    "inapp_coin_1",          "inapp_coin_2",          "inapp_coin_3",        "inapp_coin_4",        "inapp_coin_5",
    "inapp_fur_xy",          "inapp_fur_aj",          "inapp_fur_xk",        "inapp_fur_bj",        "inapp_fur_lg",
    "inapp_fur_gift",        "inapp_fur_kb_1",        "inapp_fur_kb_2",      "inapp_fur_kb_3",      "inapp_fur_sea_guest_1",
    "inapp_fur_sea_guest_2", "inapp_fur_sea_guest_3", "inapp_fur_sea_vip_1", "inapp_fur_sea_vip_2", "inapp_fur_sea_vip_3"};

// What analytics calls the goods; nothing for those outside the tables.
constexpr const char* GoodsName(int index) {
    // Place of inapp_fur_gift in the ids, which has no counterpart in GoodsEnum.
    constexpr int FURNITURE_GIFT = 25;
    // The bound is the number of goods, not of ids, so that index + 1 stays inside the longer
    // list. Goods with negative numbers, such as noads, end here too.
    if (index < 0 || index >= std::ssize(GOODS_VALUES_A)) return "";
    // From the extra entry on, the ids lie one place further: index 24 is still inapp_fur_lg, 25
    // reads entry 26, inapp_fur_kb_1, and 33 reads the last, 34.
    return GOODS_IDS_DIAMOND_A[index < FURNITURE_GIFT ? index : index + 1];
}

// ---- suits of furniture ----
constexpr const char* GOODS_FURNITURES[] = {
    "inapp_fur_xy",          "inapp_fur_aj",        "inapp_fur_xk",        "inapp_fur_bj",          "inapp_fur_lg",
    "inapp_fur_kb_1",        "inapp_fur_kb_2",      "inapp_fur_kb_3",      "inapp_fur_sea_guest_1", "inapp_fur_sea_guest_2",
    "inapp_fur_sea_guest_3", "inapp_fur_sea_vip_1", "inapp_fur_sea_vip_2", "inapp_fur_sea_vip_3"};

// The five suits from XY to LG list their pieces in one order, so the same position means the same
// kind of piece in each.
constexpr const char* FURNITURE_SUIT_XY[] = {"ft_xy_chuang", "ft_xy_zhuoyi",  "ft_xy_shafa", "ft_xy_hua",
                                             "ft_xy_deng",   "ft_xy_shuichi", "ft_xy_matong"};
constexpr const char* FURNITURE_SUIT_AJ[] = {"ft_aj_chuang", "ft_aj_zhuoyi",  "ft_aj_shafa", "ft_aj_hua",
                                             "ft_aj_deng",   "ft_aj_shuichi", "ft_aj_matong"};
constexpr const char* FURNITURE_SUIT_XK[] = {"ft_xk_chuang", "ft_xk_zhuoyi",  "ft_xk_shafa", "ft_xk_hua",
                                             "ft_xk_deng",   "ft_xk_shuichi", "ft_xk_matong"};
constexpr const char* FURNITURE_SUIT_BJ[] = {"ft_bj_chuang", "ft_bj_zhuoyi",  "ft_bj_shafa", "ft_bj_hua",
                                             "ft_bj_deng",   "ft_bj_shuichi", "ft_bj_matong"};
constexpr const char* FURNITURE_SUIT_LG[] = {"ft_lg_chuang", "ft_lg_zhuoyi",  "ft_lg_shafa", "ft_lg_hua",
                                             "ft_lg_deng",   "ft_lg_shuichi", "ft_lg_matong"};
// The kb suits keep no common order: the key with yugang is sixth here and last in the next two.
// Don't match their pieces by position.
constexpr const char* FURNITURE_SUIT_kb_1[] = {"ft_ghost_srChuang", "ft_ghost_srChuangHu", "ft_ghost_srDiaoDeng", "ft_ghost_srJingZi",
                                               "ft_ghost_srYiZi",   "ft_ghost_srYuGang",   "ft_ghost_srZhuoZi_2"};
constexpr const char* FURNITURE_SUIT_kb_2[] = {"ft_ghost_hdbilu07",   "ft_ghost_hdchuang02", "ft_ghost_hdchuanhu01", "ft_ghost_hddeng",
                                               "ft_ghost_hdjingzi01", "ft_ghost_hdyizi02",   "ft_ghost_hdyugang01"};
constexpr const char* FURNITURE_SUIT_kb_3[] = {"ft_ghost_xxgbideng", "ft_ghost_xxgbilu",    "ft_ghost_xxgchuanghu01", "ft_ghost_xxgguancai",
                                               "ft_ghost_xxgjingzi", "ft_ghost_xxgshafa02", "ft_ghost_xxgyugang02"};
// Two pieces where the other suits have seven, so loops have to go by the size of the span. The
// number in the keys is one above the suit's: sea_guest_1 holds the pieces ending in _2.
constexpr const char* FURNITURE_SUIT_sea_guest_1[] = {"Sea_Table_2", "Sea_Bed_2"};
constexpr const char* FURNITURE_SUIT_sea_guest_2[] = {"Sea_Table_3", "Sea_Bed_3"};
constexpr const char* FURNITURE_SUIT_sea_guest_3[] = {"Sea_Table_4", "Sea_Bed_4"};
// The sea_vip suits count in the same way, from _2 to _4, and share one order of pieces.
constexpr const char* FURNITURE_SUIT_sea_vip_1[] = {"Sea_BedVIP_2",  "Sea_Byobu_2", "Sea_Bonsai_2",   "Sea_TableVIP_2",
                                                    "Sea_SofaVIP_2", "Sea_Lamp_2",  "Sea_WindowVIP_2"};
constexpr const char* FURNITURE_SUIT_sea_vip_2[] = {"Sea_BedVIP_3",  "Sea_Byobu_3", "Sea_Bonsai_3",   "Sea_TableVIP_3",
                                                    "Sea_SofaVIP_3", "Sea_Lamp_3",  "Sea_WindowVIP_3"};
constexpr const char* FURNITURE_SUIT_sea_vip_3[] = {"Sea_BedVIP_4",  "Sea_Byobu_4", "Sea_Bonsai_4",   "Sea_TableVIP_4",
                                                    "Sea_SofaVIP_4", "Sea_Lamp_4",  "Sea_WindowVIP_4"};

// The hotel's keys of a suit's pieces.
constexpr std::span<const char* const> FurnitureSuit(EFurniture suit) {
    // Has to follow the order of EFurniture, since the suit's number is the index. The spans only
    // point at the arrays above, which last as long as the program.
    constexpr std::span<const char* const> SUITS[] = {FURNITURE_SUIT_XY,          FURNITURE_SUIT_AJ,          FURNITURE_SUIT_XK,
                                                      FURNITURE_SUIT_BJ,          FURNITURE_SUIT_LG,          FURNITURE_SUIT_kb_1,
                                                      FURNITURE_SUIT_kb_2,        FURNITURE_SUIT_kb_3,        FURNITURE_SUIT_sea_guest_1,
                                                      FURNITURE_SUIT_sea_guest_2, FURNITURE_SUIT_sea_guest_3, FURNITURE_SUIT_sea_vip_1,
                                                      FURNITURE_SUIT_sea_vip_2,   FURNITURE_SUIT_sea_vip_3};
    // A negative suit turns into a huge index and fails the check below. SuitOf(coins_5), for
    // example, is -1 and yields an empty span.
    auto index = static_cast<size_t>(suit);
    return index < std::size(SUITS) ? SUITS[index] : std::span<const char* const>();
}

// ---- the waiters of each gift ----
constexpr int WAITER_GIFT_1[] = {310003, 310005};
constexpr int WAITER_GIFT_2[] = {311001, 311003};
// Shares nobody with WAITER_GIFT_1; the two together make up the five of WAITER_GIFT_5.
constexpr int WAITER_GIFT_3[] = {310001, 310002, 310004};
constexpr int WAITER_GIFT_4[] = {311002, 311004, 311005};
constexpr int WAITER_GIFT_5[] = {310001, 310002, 310003, 310004, 310005};
// Likewise the sum of WAITER_GIFT_2 and WAITER_GIFT_4, so somebody who has one of those already
// has part of this.
constexpr int WAITER_GIFT_6[] = {311001, 311002, 311003, 311004, 311005};
// The waiters from 312001 on are in no other gift of these tables.
constexpr int WAITER_GIFT_7[] = {312001, 312002, 312003, 312004, 312005};

}  // namespace Common
