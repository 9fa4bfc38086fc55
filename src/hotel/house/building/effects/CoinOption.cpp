/*
 * Sets up a bubble for one type of content and keeps it floating. Init stores the type, height and
 * picture and then calls Show, which reads them to start the float and switch on the matching
 * view. Show can also be called alone to restart the display without resetting the values.
 */
#include "hotel/house/building/effects/CoinOption.h"

#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "framework/base/Common.h"

namespace hotel {

COMPONENT(CoinOption)

void CoinOption::Init(OP_Type type, Picture detailSp, float fl) {
    TYPE = type;
    floatFloatY = fl;
    node->SetActive(true);
    if (type == OP_Type::plant) plantDetailImg->SetPicture(PlantSprite = detailSp);
    // Only the value of the bubble's own type is reset.
    if (type == OP_Type::star) StarValue = 0;
    if (type == OP_Type::coin) CoinProfit = {};
    Show();
}

void CoinOption::Show() {
    Random& random = Session::Get<Random>();
    tweener.Kill();
    cellRect->SetAnchoredPosition({});
    // The time grows with the height, so the speed stays the same: height 10 gives 10 / 20 * 0.7 =
    // 0.35 seconds. It swings between the middle and one side, picked at random.
    tweener = Tween::AnchoredMoveY(cellRect.Get(), random.Range(0, 2) ? floatFloatY : -floatFloatY, floatFloatY / floatY * dur)
                  .Ease(Ease::InOutSine)
                  .Loops(-1, Loop::yoyo);
    if (TYPE == OP_Type::diary) return;
    coinAnimator->node->SetActive(TYPE == OP_Type::coin);
    starAnimator->node->SetActive(TYPE == OP_Type::star);
    plantDetailImg->node->SetActive(TYPE == OP_Type::plant);
    // A random offset keeps neighbouring bubbles from moving in step.
    if (TYPE != OP_Type::plant)
        (TYPE == OP_Type::coin ? coinAnimator : starAnimator)->SetFloat(Common::CycleOffset, random.Range(0.0f, dur));
}

}  // namespace hotel
