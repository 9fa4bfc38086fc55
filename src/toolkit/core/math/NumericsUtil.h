#pragma once
#include "toolkit/core/math/VectorUtil.h"

namespace toolkit::NumericsUtil {

// A function that estimates the derivative of f by the central difference: what f changes by from just before its argument
// to just after. For functions of a float or a double that give a number, and of a float that give a vector:
//
//     auto speed = NumericsUtil::ApproximateDerivative<float>([](float t) { return path.GetPoint(t); });
template <class T, class Function>
auto ApproximateDerivative(Function f, T epsilon = std::is_same_v<T, double> ? T(0.0001) : T(0.01f)) {
    return [f = std::move(f), epsilon](T t) {
        auto before = f(t - epsilon);
        auto after = f(epsilon + t);
        auto slope = [divisor = epsilon * 2](T b, T a) { return (b - a) / divisor; };
        if constexpr (EngineVector<decltype(before)>) return VectorUtil::Each(slope, after, before);
        else return slope(after, before);
    };
}

}  // namespace toolkit::NumericsUtil
