#pragma once
#include <vector>

#include "engine/base/Fields.h"

// How a change runs from 0 to 1. Flash runs once, straight, to its target.
enum class Ease {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InElastic,
    OutElastic,
    InOutElastic,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce,
    Flash
};
ENUM_NAMES(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart, OutQuart,
           InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc, InElastic, OutElastic,
           InOutElastic, InBack, OutBack, InOutBack, InBounce, OutBounce, InOutBounce, Flash)

float Eased(Ease ease, float share);

// A curve drawn by a designer: points with the slopes at which it arrives and leaves. In the short form the curve finds
// its slopes by itself: "0:0 0.5:30 1:0" is smooth and rests at its peaks, "linear 0:0 1:360" runs straight between its
// points, "steps 0:0 0.5:1" jumps. One that ends with the value it begins with can be repeated without a corner.
struct CurveKey {
    float time = 0, value = 0, slopeIn = 0, slopeOut = 0;
    FIELDS(CurveKey, time, value, slopeIn, slopeOut)
};
struct Curve {
    std::vector<CurveKey> keys;  // in the order of their times; an infinite slope jumps
    float At(float time) const;
    bool FromShort(std::string_view text);
    FIELDS(Curve, keys)
};
