#pragma once
#include <vector>

#include "engine/base/Fields.h"

// How a change runs from 0 to 1. Flash runs once, straight, to its target.
enum class Ease {
    Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart, OutQuart,
    InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc, InElastic,
    OutElastic, InOutElastic, InBack, OutBack, InOutBack, InBounce, OutBounce, InOutBounce, Flash
};
ENUM_NAMES(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart, OutQuart,
           InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc, InElastic,
           OutElastic, InOutElastic, InBack, OutBack, InOutBack, InBounce, OutBounce, InOutBounce, Flash)

float Eased(Ease ease, float share);

// A curve drawn by a designer: points with the slopes at which it arrives and leaves.
struct CurveKey {
    float time = 0, value = 0, slopeIn = 0, slopeOut = 0;
    FIELDS(CurveKey, time, value, slopeIn, slopeOut)
};
struct Curve {
    std::vector<CurveKey> keys;
    float At(float time) const;
    FIELDS(Curve, keys)
};
