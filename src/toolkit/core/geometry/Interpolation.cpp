/*
 * Evaluates curves through data points in three ways: by straight lines, by a polynomial in
 * barycentric form and by the same polynomial's coefficients. Each constructor has the base class
 * check the points and fetch a pooled list, then fills it with what its Eval needs. Eval only
 * reads that list and throws once Dispose has given it back.
 */
#include "toolkit/core/geometry/Interpolation.h"

#include "toolkit/core/CollectionUtil.h"

namespace toolkit {
namespace {

constexpr const char* NO_POINT = "At least one data point is required.";
constexpr const char* NO_POINT_OF_POLYNOMIAL = "At least one data point is required for a polynomial interpolation.";

void RequirePolynomial(bool there) {
    if (!there) throw DisposedError("", "The polynomial interpolation container cannot be used after being disposed.");
}

// The product of the distances from one point's x to that of all others.
float WeightOf(Items<Vec2> points, int i) {
    // For x = 1, 2, 4 the weight of the first point is (1 - 2) * (1 - 4) = 3. Two points with the
    // same x make it 0, and it is used as a divisor.
    float product = 1;
    for (int j = 0; j < points.Count(); ++j)
        if (j != i) product *= points[i].x - points[j].x;
    return product;
}

}  // namespace

LinearInterpolation::LinearInterpolation(Items<Vec2> dataPoints) : PooledInterpolation(dataPoints, NO_POINT) {
    data->AddRange(dataPoints);
    // The pooled copy is sorted, not the caller's points. Eval searches it by x, and the range is
    // read off its two ends.
    data->Sort([](Vec2 a, Vec2 b) { return CompareTo(a.x, b.x) < 0; });
    range = {(*data)[0].x, (*data)[data->Count() - 1].x};
}

float LinearInterpolation::Eval(float t) const {
    if (!data) throw DisposedError("The linear interpolation has already been disposed.");
    const List<Vec2>& points = *data;
    if (CompareTo(t, range.Min) < 0) return points[0].y;
    // The upper end is answered here too, so that the search below is left with places that have a
    // next point for a + 1.
    if (CompareTo(t, range.Max) >= 0) return points[points.Count() - 1].y;
    int a = CollectionUtil::BinarySearchLocation(points, t, [](Vec2 point, float t) { return CompareTo(point.x, t); });
    Vec2 from = points[a], to = points[a + 1];
    return from.y + (to.y - from.y) * ((t - from.x) / (to.x - from.x));
}

PolynomialInterpolation::PolynomialInterpolation(Items<Vec2> dataPoints) : PooledInterpolation(dataPoints, NO_POINT_OF_POLYNOMIAL) {
    // The third component holds the weight. Computing it here, with a pass over all points for
    // each one, leaves Eval a single pass.
    for (int i = 0; i < dataPoints.Count(); ++i) data->Add({dataPoints[i].x, dataPoints[i].y, WeightOf(dataPoints, i)});
}

// In barycentric form.
float PolynomialInterpolation::Eval(float t) const {
    RequirePolynomial(data != nullptr);
    float above = 0, below = 0;
    for (auto [x, y, weight] : *data) {
        // At a data point the division below would be by 0, so its y is returned directly. For (0,
        // 1) and (2, 5) at t = 1 both b are -0.5, and -3 / -1 gives 3.
        if (t == x) return y;
        float b = 1 / (weight * (t - x));
        above += y * b, below += b;
    }
    return above / below;
}

// For each point, the polynomial that is its y there and 0 at all others, multiplied out and added up.
PolynomialInterpolation2::PolynomialInterpolation2(Items<Vec2> dataPoints) : PooledInterpolation(dataPoints, NO_POINT_OF_POLYNOMIAL) {
    const int count = dataPoints.Count();
    data->Resize(count);
    BorrowedList<float> product(count);  // of all (t - x), the highest power first
    for (int i = 0; i < count; ++i) {
        product->Clear();
        product->Add(1);
        for (int j = 0; j < count; ++j) {
            if (j == i) continue;
            product->Add(0);
            // Multiplies the product by (t - x). The appended 0 raises every power by one, and
            // going backwards keeps the entry at k - 1 unchanged until it is used. From (t - 2),
            // stored as 1, -2, the factor (t - 3) makes 1, -5, 6.
            for (int k = product->Count() - 1; k > 0; --k) (*product)[k] -= dataPoints[j].x * (*product)[k - 1];
        }
        float scale = dataPoints[i].y / WeightOf(dataPoints, i);
        for (int k = 0; k < count; ++k) (*data)[k] += scale * (*product)[k];
    }
}

float PolynomialInterpolation2::Eval(float t) const {
    RequirePolynomial(data != nullptr);
    int last = data->Count() - 1;
    // The constant comes last in the list, so the loop runs towards the front as the power grows.
    // Coefficients 1, -5, 6 at t = 4 give 6 - 20 + 16 = 2.
    float result = (*data)[last], power = t;
    for (int i = last - 1; i >= 0; --i, power *= t) result += power * (*data)[i];
    return result;
}

}  // namespace toolkit
