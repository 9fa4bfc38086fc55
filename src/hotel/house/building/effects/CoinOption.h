#pragma once
#include "engine/draw/Image.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "framework/base/BigNum.h"
#include "framework/panels/MonoBase.h"
#include "hotel/house/building/effects/OP_Type.h"

namespace hotel {

// A floating bubble of coins, stars or a product. What a touch on it does is up to whoever put it there.
class CoinOption : public MonoBase {
public:
    static constexpr float floatY = 20, dur = 0.7f;  // it floats so high in that time

    int ID = 0;
    OP_Type TYPE = OP_Type::coin;
    Action<int> SelectCall;
    BigNum CoinProfit;
    int StarValue = 0;
    Picture PlantSprite;

    using MonoBase::Init;
    void Init(OP_Type type, Picture detailSp = {}, float fl = floatY);
    void Show();
    void Select() { SelectCall(ID); }
    Vec2 GetRootPos() const { return cellRect->Position(); }

private:
    Ref<Animator> coinAnimator, starAnimator;
    Ref<Node> cellRect;
    Ref<Image> plantDetailImg;
    Tween tweener;
    float floatFloatY = floatY;
    FIELDS(CoinOption, coinAnimator, starAnimator, cellRect, plantDetailImg)
};

}  // namespace hotel
