/*
 * Turns a value into the bar's width and its label; percent takes the value as the share itself.
 */
#include "framework/widgets/SliderPro.h"

#include <fmt/format.h>

COMPONENT(SliderPro)

void SliderPro::SetProcess(float value) {
    bool isScore = SliderEnum == SliderKind::score;
    float range = maxScore - minScore;
    // From 10 to 20, a score of 15 gives 0.5. An empty range counts as full and is not divided by.
    float share = !isScore ? value : range == 0 ? 1 : (value - minScore) / range;
    barRect->SetWidth(std::min(share, 1.0f) * barMaxWidth);
    if (text) text->SetText(isScore ? fmt::format("{:.7g}/{:.7g}", value, maxScore) : fmt::format("{:.7g}%", value * 100));
}
