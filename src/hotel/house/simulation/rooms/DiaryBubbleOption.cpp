/*
 * Runs a bubble's two endless motions, an up-and-down float and a halo's spin, and hands taps on
 * its button to the callback given to Init.
 */
#include "hotel/house/simulation/rooms/DiaryBubbleOption.h"

#include "engine/touch/Button.h"
#include "hotel/house/simulation/Chance.h"

namespace hotel {

COMPONENT(DiaryBubbleOption)

constexpr float FLOAT_HEIGHT = 20, FLOAT_SECONDS = 0.7f, HALO_DEGREES_A_SECOND = -180;

void DiaryBubbleOption::Started() {
    thisBtn->onClick.Add({this, [this] { ClickCall(this); }});
}

void DiaryBubbleOption::Init(int index, Action<DiaryBubbleOption*> clicked) {
    Index = index;
    ClickCall = std::move(clicked);
    node->SetActive(true);
    Show();
}

void DiaryBubbleOption::Show() {
    // Both tweens loop forever, so a repeated Show has to end the old pair before it resets the
    // pose, or two would pull at the same node.
    tweener.Kill();
    holoTweener.Kill();
    cellRect->SetAnchoredPosition({});
    holoRect->SetAngle(0);
    float height = FLOAT_HEIGHT * static_cast<float>(EitherSide());
    tweener = Tween::AnchoredMoveY(&*cellRect, height, FLOAT_SECONDS).Ease(Ease::InOutSine).Loops(-1, Loop::yoyo);
    holoTweener = Tween::Spin(&*holoRect, HALO_DEGREES_A_SECOND, 1).Ease(Ease::Linear).Loops(-1, Loop::incremental);
}

}  // namespace hotel
