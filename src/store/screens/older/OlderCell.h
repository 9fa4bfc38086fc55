#pragma once
#include "framework/base/Goods.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"
#include "store/goods/StoreCell.h"

namespace store {

// Base of what the older stores list: one of the goods of GoodsTables.h, which a tap buys.
class OlderCell : public StoreCell {
public:
    void Started() override { button->onClick.Add({this, &OlderCell::BtnClick}); }
    GoodsEnum Goods() const { return curType; }

protected:
    void SetGoods(GoodsEnum goods);
    void BtnClick();

    GoodsEnum curType = GoodsEnum::none;
    bool mainStore = true;
    int diamondCost = 0;
    Action<> callBack;  // when there are too few diamonds
    Ref<ButtonPro> button;
    FIELDS(OlderCell, button)
};

}  // namespace store
