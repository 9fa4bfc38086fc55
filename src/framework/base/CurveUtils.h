#pragma once
#include <vector>

#include "engine/base/Math.h"

// Curves as lists of points, for things to fly and ride along.
class CurveUtils {
public:
    // From the first point to the last in about vertexCount steps, drawn towards those between.
    static std::vector<Vec2> BezierCurveWithUnlimitPoints(const std::vector<Vec2>& points, int vertexCount);
    static std::vector<Vec2> GetBezierCurveWithThreePoints(Vec2 p1, Vec2 p2, Vec2 p3, int vertexCount);
    static Vec2 UnlimitBezierCurve(std::vector<Vec2> points, float t);

    // A smooth line through the points: vertexCount + 1 points from each given one to the next, both included. A loop also
    // leads from the last back to the first.
    static std::vector<Vec2> DrawCatmullRomSpline(int vertexCount, bool loop, const std::vector<Vec2>& points);
    // Between p1 and p2, on a curve that comes from p0 and goes on to p3.
    static Vec2 GetCatmullRomPosition(float t, Vec2 p0, Vec2 p1, Vec2 p2, Vec2 p3);
};
