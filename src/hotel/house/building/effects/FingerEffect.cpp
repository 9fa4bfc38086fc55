/*
 * Loops a finger animation: a drag repeats by itself, while a tap is two animations that start
 * each other.
 */
#include "hotel/house/building/effects/FingerEffect.h"

namespace hotel {

namespace {
constexpr const char *PRESS = "dianji", *RELEASE = "songkai", *DRAG = "huadong";
}

COMPONENT(FingerEffect)

void FingerEffect::Show(FingerCtrlType type) {
    node->SetActive(true);
    skeleton->Reset();
    if (type == FingerCtrlType::drag) return skeleton->Play(DRAG, true);
    // PRESS is followed by RELEASE and RELEASE by PRESS, so neither is played as a loop.
    skeleton->onComplete.Add({this, [this](const std::string& ended) { skeleton->Play(ended == PRESS ? RELEASE : PRESS, false); }});
    skeleton->Play(PRESS, false);
}

}  // namespace hotel
