#include "framework/base/Common.h"

#include "framework/base/FestivalManager.h"

namespace Common {

const std::vector<std::string> GOODS_IDS_DIAMOND = {
    "inapp_diamond_1", "inapp_diamond_2", "inapp_diamond_3", "inapp_diamond_4", "inapp_hint_1", "inapp_hint_2", "inapp_hint_3",
    "inapp_hint_4", "inapp_hint_5", "inapp_hint_6", "inapp_hint_7", "inapp_stamina_1", "inapp_stamina_2", "inapp_stamina_3",
    "inapp_stamina_4", "inapp_coin_1", "inapp_coin_2", "inapp_coin_3", "inapp_coin_4", "inapp_coin_5", "inapp_fur_xy", "inapp_fur_aj",
    "inapp_fur_xk", "inapp_fur_bj", "inapp_fur_lg", "inapp_fur_gift", "inapp_fur_kb_1", "inapp_fur_kb_2", "inapp_fur_kb_3",
    "inapp_fur_sea_guest_1", "inapp_fur_sea_guest_2", "inapp_fur_sea_guest_3", "inapp_fur_sea_vip_1", "inapp_fur_sea_vip_2",
    "inapp_fur_sea_vip_3"};

const std::vector<std::string> GOODS_FURNITURES = {
    "inapp_fur_xy", "inapp_fur_aj", "inapp_fur_xk", "inapp_fur_bj", "inapp_fur_lg", "inapp_fur_kb_1", "inapp_fur_kb_2", "inapp_fur_kb_3",
    "inapp_fur_sea_guest_1", "inapp_fur_sea_guest_2", "inapp_fur_sea_guest_3", "inapp_fur_sea_vip_1", "inapp_fur_sea_vip_2",
    "inapp_fur_sea_vip_3"};

const std::vector<int> GOODS_COST = {0,  0,  0,   0,   0,   0,    0,   0,   75,  180, 300, 0,   30,  45,
                                     60, 80, 180, 340, 640, 1250, 105, 105, 105, 105, 105, 105, 105, 105};
const std::vector<int> GOODS_OFF = {0, 0, 15, 25, 0, 0, 15, 25, 0, 0, 0, 0, 0, 0, 0, 0, 10, 15, 20, 25, 0, 0, 0, 0, 0, 0, 0, 0};

const std::string& GoodsName(int index) {
    // "inapp_fur_gift" stands among the names but is no entry of the catalogue.
    constexpr int GIFT = 25;
    return GOODS_IDS_DIAMOND.at(index < GIFT ? index : index + 1);
}

const std::vector<std::string>& FurnitureSuit(int suit) {
    static const std::vector<std::string> SUITS[] = {
        {"ft_xy_chuang", "ft_xy_zhuoyi", "ft_xy_shafa", "ft_xy_hua", "ft_xy_deng", "ft_xy_shuichi", "ft_xy_matong"},
        {"ft_aj_chuang", "ft_aj_zhuoyi", "ft_aj_shafa", "ft_aj_hua", "ft_aj_deng", "ft_aj_shuichi", "ft_aj_matong"},
        {"ft_xk_chuang", "ft_xk_zhuoyi", "ft_xk_shafa", "ft_xk_hua", "ft_xk_deng", "ft_xk_shuichi", "ft_xk_matong"},
        {"ft_bj_chuang", "ft_bj_zhuoyi", "ft_bj_shafa", "ft_bj_hua", "ft_bj_deng", "ft_bj_shuichi", "ft_bj_matong"},
        {"ft_lg_chuang", "ft_lg_zhuoyi", "ft_lg_shafa", "ft_lg_hua", "ft_lg_deng", "ft_lg_shuichi", "ft_lg_matong"},
        {"ft_ghost_srChuang", "ft_ghost_srChuangHu", "ft_ghost_srDiaoDeng", "ft_ghost_srJingZi", "ft_ghost_srYiZi", "ft_ghost_srYuGang",
         "ft_ghost_srZhuoZi_2"},
        {"ft_ghost_hdbilu07", "ft_ghost_hdchuang02", "ft_ghost_hdchuanhu01", "ft_ghost_hddeng", "ft_ghost_hdjingzi01", "ft_ghost_hdyizi02",
         "ft_ghost_hdyugang01"},
        {"ft_ghost_xxgbideng", "ft_ghost_xxgbilu", "ft_ghost_xxgchuanghu01", "ft_ghost_xxgguancai", "ft_ghost_xxgjingzi",
         "ft_ghost_xxgshafa02", "ft_ghost_xxgyugang02"},
        {"Sea_Table_2", "Sea_Bed_2"},
        {"Sea_Table_3", "Sea_Bed_3"},
        {"Sea_Table_4", "Sea_Bed_4"},
        {"Sea_BedVIP_2", "Sea_Byobu_2", "Sea_Bonsai_2", "Sea_TableVIP_2", "Sea_SofaVIP_2", "Sea_Lamp_2", "Sea_WindowVIP_2"},
        {"Sea_BedVIP_3", "Sea_Byobu_3", "Sea_Bonsai_3", "Sea_TableVIP_3", "Sea_SofaVIP_3", "Sea_Lamp_3", "Sea_WindowVIP_3"},
        {"Sea_BedVIP_4", "Sea_Byobu_4", "Sea_Bonsai_4", "Sea_TableVIP_4", "Sea_SofaVIP_4", "Sea_Lamp_4", "Sea_WindowVIP_4"},
    };
    static const std::vector<std::string> NONE;
    return suit >= 0 && suit < static_cast<int>(std::size(SUITS)) ? SUITS[suit] : NONE;
}

const std::vector<std::vector<int>> WAITER_GIFTS = {
    {310003, 310005}, {311001, 311003}, {310001, 310002, 310004}, {311002, 311004, 311005},
    {310001, 310002, 310003, 310004, 310005}, {311001, 311002, 311003, 311004, 311005}, {312001, 312002, 312003, 312004, 312005}};

const std::vector<std::string> MURDER_COLS = {"#99694A", "#245B87", "#7F181D", "#73441B", "#405F34"};

Color COL_REPEAT() { return {1, 1, 1, (FestivalManager::Current() == EFestival::Xmas ? 200 : 100) / 255.0f}; }

Color COL_BG() {
    if (FestivalManager::Current() == EFestival::Xmas) return {207 / 255.0f, 72 / 255.0f, 50 / 255.0f, 1};
    return {1, 202 / 255.0f, 42 / 255.0f, 1};
}

}  // namespace Common
