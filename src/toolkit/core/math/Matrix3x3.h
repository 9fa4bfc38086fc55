/*
 * Sets up the 3x3 case of SquareMatrix for both precisions, adding construction from nine elements
 * and conversion between double and float.
 */
#pragma once
#include "toolkit/core/math/SquareMatrix.h"

namespace toolkit {

// Pairs each precision with its own vector type.
template <class T>
using Vector3Of = std::conditional_t<std::is_same_v<T, double>, Vector3d, Vec3>;

// Matrix3x3d of doubles, Matrix3x3f of floats.
template <class T>
class Matrix3x3 final : public SquareMatrix<Matrix3x3<T>, Vector3Of<T>, T, 3> {
    using Base = SquareMatrix<Matrix3x3, Vector3Of<T>, T, 3>;
    using Other = Matrix3x3<std::conditional_t<std::is_same_v<T, double>, float, double>>;

public:
    using Base::Base;
    Matrix3x3() = default;
    // Elements come row by row: the second argument is row 0, column 1, and the fourth starts row
    // 1.
    Matrix3x3(T x00, T x01, T x02, T x10, T x11, T x12, T x20, T x21, T x22)
        : Base(typename Base::Grid{{{x00, x01, x02}, {x10, x11, x12}, {x20, x21, x22}}}) {}
    // From the other precision; implicit where nothing is lost.
    explicit(!std::is_same_v<T, double>) Matrix3x3(const Other& other)
        : Base(Base::Filled([&, all = other.All()](int r, int c) { return static_cast<T>(all[r][c]); })) {}
};

using Matrix3x3d = Matrix3x3<double>;
using Matrix3x3f = Matrix3x3<float>;

}  // namespace toolkit
