#pragma once
#include <vector>

#include "engine/base/Math.h"

class CurveUtils {
public:
    // A smooth line through the points: vertexCount + 1 points from each given one to the next, both included. A loop also
    // leads from the last back to the first.
    static std::vector<Vec2> DrawCatmullRomSpline(int vertexCount, bool loop, const std::vector<Vec2>& points);
};
