#include "framework/base/CurveUtils.h"

// Between p1 and p2, on a curve that comes from p0 and goes on to p3.
static Vec2 Between(float t, Vec2 p0, Vec2 p1, Vec2 p2, Vec2 p3) {
    return (p1 * 2 + (p2 - p0) * t + (p0 * 2 - p1 * 5 + p2 * 4 - p3) * (t * t) + (p1 * 3 - p0 - p2 * 3 + p3) * (t * t * t)) * 0.5f;
}

std::vector<Vec2> CurveUtils::DrawCatmullRomSpline(int vertexCount, bool loop, const std::vector<Vec2>& points) {
    std::vector<Vec2> line;
    auto count = static_cast<int>(points.size());
    auto add = [&](int p0, int p1, int p2, int p3) {
        for (int k = 0; k <= vertexCount; ++k)
            line.push_back(Between(vertexCount ? static_cast<float>(k) / static_cast<float>(vertexCount) : 0, points[p0], points[p1], points[p2], points[p3]));
    };
    for (int i = 0; i + 1 < count; ++i) add(std::max(i - 1, 0), i, i + 1, std::min(i + 2, count - 1));
    if (loop && count > 1) add(count - 2, count - 1, 0, 1);
    return line;
}
