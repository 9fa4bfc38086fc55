/*
 * Shows the bar and sets its width: 0.4 gives 70, 1.5 stays at 175.
 */
#include "hotel/house/building/rooms/CtrlSlider.h"

namespace hotel {

COMPONENT(CtrlSlider)

void CtrlSlider::SetProcess(float value) {
    node->SetActive(true);
    fillRect->SetWidth(Lerp(WIDTH_MIN, WIDTH_MAX, std::clamp(value, 0.0f, 1.0f)));
}

}  // namespace hotel
