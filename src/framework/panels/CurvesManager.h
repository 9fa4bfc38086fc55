#pragma once
#include "engine/motion/Ease.h"

// The eases that a designer drew, in content/Utils/Curves.json.
struct CustomCurves {
    Curve CoasterCurve;  // how much of its track the roller coaster has behind it
    FIELDS(CustomCurves, CoasterCurve)
};

// How things move on every screen.
class CurvesManager {
public:
    static constexpr float BUTTON_SCALE_VALUE = 0.8f, BUTTON_SCALE_RECOVER = 1, BUTTON_SCALE_DURATION = 0.1f;
    static constexpr float PANEL_ENTER_DURATION = 0.35f, PANEL_ENTER_DURATION_SLOW = 0.5f, HOTEL_TWEEN_DURATION = 0.35f;
    static constexpr Ease BUTTON_SCALE_EASE = Ease::Flash, PANEL_ENTER_EASE = Ease::OutQuint, HOTEL_TWEEN_EASE = Ease::OutQuint,
                          CLUE_FLY_EASE = Ease::Flash;

    static const struct CustomCurves& CustomCurves();
};
