#pragma once
#include "framework/base/GoodsTables.h"
#include "framework/base/Utils.h"

// The goods of the older stores, whose amounts and prices stand in GoodsTables.h.
namespace store {

// The packs and suits of one kind, which follow each other. In the order of the older full store.
struct OlderGoods {
    GoodsEnum first, last;
    EGoodsType kind;
    int firstRow;  // of the catalogue: what the first of them is there

    bool Has(GoodsEnum goods) const { return goods >= first && goods <= last; }
};
constexpr OlderGoods OLDER_GOODS[] = {{GoodsEnum::diamond_1, GoodsEnum::diamond_4, EGoodsType::diamond, 0},
                                      {GoodsEnum::tip_1, GoodsEnum::tip_4, EGoodsType::tip, 0},
                                      {GoodsEnum::tip_5, GoodsEnum::tip_7, EGoodsType::tip, 4},
                                      {GoodsEnum::ap_30, GoodsEnum::ap_120, EGoodsType::ap, 0},
                                      {GoodsEnum::coins_1, GoodsEnum::coins_5, EGoodsType::coin, 0},
                                      {GoodsEnum::fur_xy, GoodsEnum::fur_kb_3, EGoodsType::furniture, 0}};

// What the phone's shop and analytics call it.
inline std::string IdOf(GoodsEnum goods) {
    if (goods == GoodsEnum::gift) return Common::GOODS_GIFT;
    if (goods == GoodsEnum::apGift) return Common::GOODS_AP_GIFT;
    if (goods == GoodsEnum::noads) return Common::GOODS_NOADS;
    return Common::GoodsName(Utils::Index(goods));
}

}  // namespace store
