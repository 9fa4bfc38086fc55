#pragma once
#include "framework/base/BigNum.h"
#include "framework/base/Goods.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace store {

// Base of what the older stores list: one of the goods of GoodsTables.h, which a tap buys.
class OlderCell : public MonoBase {
public:
    GoodsEnum Goods() const { return curType; }
    virtual void RefreshPrice() = 0;
    void Visible(float upper, float lower);  // shows it only between these heights of the canvas
    void Started() override { button->onClick.Add({this, &OlderCell::BtnClick}); }

protected:
    void SetGoods(GoodsEnum goods);
    void BtnClick();
    static std::string MoneyPrice(const std::string& productId);
    static bool AdvertsUsedUp();        // those for diamonds, today
    static std::string TimeToNewDay();  // which it begins when the time has come

    GoodsEnum curType = GoodsEnum::none;
    bool mainStore = true;
    int diamondCost = 0;
    Action<> callBack;  // when there are too few diamonds
    Ref<ButtonPro> button;
    FIELDS(OlderCell, button)
};

}  // namespace store
