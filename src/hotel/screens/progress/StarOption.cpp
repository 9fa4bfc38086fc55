/*
 * Resets the count and floats the star 20 units up or down at random, back and forth; Show kills
 * the earlier tween first, lest two move the cell.
 */
#include "hotel/screens/progress/StarOption.h"

#include "engine/base/Random.h"
#include "engine/base/Session.h"

namespace hotel {

COMPONENT(StarOption)

constexpr float floatY = 20, dur = 0.7f;

void StarOption::Init(const Args&) {
    starNum = 0;
    node->SetActive(true);
    Show();
}

void StarOption::Show() {
    tweener.Kill();
    cellRect->SetAnchoredPosition({});
    float to = Session::Get<Random>().Range(0, 2) ? floatY : -floatY;
    tweener = Tween::AnchoredMoveY(cellRect.Get(), to, dur).Ease(Ease::InOutSine).Loops(-1, Loop::yoyo);
}

}  // namespace hotel
