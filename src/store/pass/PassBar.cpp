/*
 * Sets the width of the fill and the text from the same two numbers.
 */
#include "store/pass/PassBar.h"

#include <fmt/format.h>
#include <algorithm>
#include <cmath>

namespace store {

COMPONENT(PassBar)

void PassBar::Show(int current, int target) {
    // With widths of 20 and 100, 3/5 gives 68; a target of 0 that is met never reaches the
    // division.
    float ratio = current >= target ? 1 : static_cast<float>(current) / static_cast<float>(target);
    fillRect->SetWidth(current > 0 ? std::lerp(minWidth, maxWidth, ratio) : 0);
    sliderText->SetText(fmt::format("{}/{}", current, target));
}

}  // namespace store
