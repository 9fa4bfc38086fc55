/*
 * Maps goods to places in a table and to the amount one piece holds; goods outside it give 0, but
 * for two with fixed amounts.
 */
#include "framework/base/Goods.h"

static constexpr int VALUES[] = {15, 75, 180, 400, 1, 5, 12, 20, 5, 12, 20, 30, 60, 90, 120, 2400, 6000,
                                 12000, 24000, 50000, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1};

int GoodsIndex(GoodsEnum goods) {
    int value = static_cast<int>(goods);
    // Closes the gap in the numbering after tip_4 = 7: tip_5 = 100 becomes 8 and fur_sea_vip_3 =
    // 125 becomes 33.
    return value >= 100 && value <= 125 ? value - 92 : value;
}

int GoodsCount(GoodsEnum goods) {
    if (goods == GoodsEnum::diamond_daily) return 15;
    if (goods == GoodsEnum::apGift) return 9999;
    int index = GoodsIndex(goods);
    return index >= 0 && index < static_cast<int>(std::size(VALUES)) ? VALUES[index] : 0;
}
