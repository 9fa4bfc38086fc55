/*
 * Turns a few given points into a dense line. The Bezier half blends all points at each step and
 * touches only the ends for certain; the Catmull-Rom half works stretch by stretch and passes
 * through every given point.
 */
#include "framework/base/CurveUtils.h"

Vec2 CurveUtils::UnlimitBezierCurve(std::vector<Vec2> points, float t) {
    t = std::clamp(t, 0.0f, 1.0f);
    // Each pass blends neighbours and drops the last: 0, 10, 20 at t = 0.5 become 5, 15 and then
    // 10. It overwrites its own copy of the points.
    for (; points.size() > 1; points.pop_back())
        for (size_t i = 0; i + 1 < points.size(); ++i) points[i] = Lerp(points[i], points[i + 1], t);
    // An empty list throws here; BezierCurveWithUnlimitPoints returns before that.
    return points.at(0);
}

std::vector<Vec2> CurveUtils::BezierCurveWithUnlimitPoints(const std::vector<Vec2>& points, int vertexCount) {
    if (points.empty()) return {};
    std::vector<Vec2> line;
    // With vertexCount 4, t reaches exactly 1, so the last point comes twice. With 0 or less only
    // the last point is returned.
    for (float t = 0; vertexCount > 0 && t <= 1; t += 1 / static_cast<float>(vertexCount)) line.push_back(UnlimitBezierCurve(points, t));
    line.push_back(points.back());  // the steps may add up to a little more than 1
    return line;
}

std::vector<Vec2> CurveUtils::GetBezierCurveWithThreePoints(Vec2 p1, Vec2 p2, Vec2 p3, int vertexCount) {
    return BezierCurveWithUnlimitPoints({p1, p2, p3}, vertexCount);
}

Vec2 CurveUtils::GetCatmullRomPosition(float t, Vec2 p0, Vec2 p1, Vec2 p2, Vec2 p3) {
    return (p1 * 2 + (p2 - p0) * t + (p0 * 2 - p1 * 5 + p2 * 4 - p3) * (t * t) + (p1 * 3 - p0 - p2 * 3 + p3) * (t * t * t)) * 0.5f;
}

std::vector<Vec2> CurveUtils::DrawCatmullRomSpline(int vertexCount, bool loop, const std::vector<Vec2>& points) {
    std::vector<Vec2> line;
    auto count = static_cast<int>(points.size());
    auto add = [&](int p0, int p1, int p2, int p3) {
        for (int k = 0; k <= vertexCount; ++k) {
            float t = vertexCount ? static_cast<float>(k) / static_cast<float>(vertexCount) : 0;
            line.push_back(GetCatmullRomPosition(t, points[p0], points[p1], points[p2], points[p3]));
        }
    };
    // At the ends the missing neighbour is replaced by the end point itself. Inner points come
    // twice, closing one stretch and opening the next: 3 points with vertexCount 4 give 2 * 5 =
    // 10.
    for (int i = 0; i + 1 < count; ++i) add(std::max(i - 1, 0), i, i + 1, std::min(i + 2, count - 1));
    if (loop && count > 1) add(count - 2, count - 1, 0, 1);
    return line;
}
