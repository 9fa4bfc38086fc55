#pragma once
#include "toolkit/core/math/Matrix3x3.h"

namespace toolkit {

template <class T>
using Vector4Of = std::conditional_t<std::is_same_v<T, double>, Vector4d, Vec4>;

// Matrix4x4d of doubles, Matrix4x4f of floats: the transforms of space.
// A point is the row (x, y, z, 1) and moves by point * matrix; in a * b, a acts first. Angles are radians and turn
// counter-clockwise for one who looks from the axis's positive end. The camera looks along -z; depth runs from -1 at the near
// plane to 1 at the far one.
template <class T>
class Matrix4x4 final : public SquareMatrix<Matrix4x4<T>, Vector4Of<T>, T, 4> {
    using Base = SquareMatrix<Matrix4x4, Vector4Of<T>, T, 4>;
    using Other = Matrix4x4<std::conditional_t<std::is_same_v<T, double>, float, double>>;
    using Vector3 = Vector3Of<T>;

public:
    using Base::Base;
    Matrix4x4() = default;
    Matrix4x4(T x00, T x01, T x02, T x03, T x10, T x11, T x12, T x13, T x20, T x21, T x22, T x23, T x30, T x31, T x32, T x33)
        : Base(typename Base::Grid{{{x00, x01, x02, x03}, {x10, x11, x12, x13}, {x20, x21, x22, x23}, {x30, x31, x32, x33}}}) {}
    // From the other precision; implicit where nothing is lost.
    explicit(!std::is_same_v<T, double>) Matrix4x4(const Other& other)
        : Base(Base::Filled([&, all = other.All()](int r, int c) { return static_cast<T>(all[r][c]); })) {}

    static Matrix4x4 Identity(T scale = 1);
    static Matrix4x4 Translation(const Vector3& translation);
    static Matrix4x4 Scale(const Vector3& scale);
    using Base::Scale;
    static Matrix4x4 RotationX(T theta);
    static Matrix4x4 RotationY(T theta);
    static Matrix4x4 RotationZ(T theta);
    static Matrix4x4 Rotation(const Vector3& axis, T angle);
    // Brings the eye to the origin and the target onto the negative z axis.
    static Matrix4x4 LookAt(const Vector3& eye, const Vector3& target, const Vector3& up);

    static Matrix4x4 Frustum(T left, T right, T bottom, T top, T near, T far);
    static Matrix4x4 Perspective(T fov, T aspect, T near, T far);  // the whole vertical angle; width over height
    static Matrix4x4 Orthographic(T left, T right, T bottom, T top, T near, T far);
    static Matrix4x4 Orthographic(T width, T height, T near, T far);

    // Raises an invalid-operation error when there is none.
    Matrix4x4 Invert() const;
};

using Matrix4x4d = Matrix4x4<double>;
using Matrix4x4f = Matrix4x4<float>;

extern template class Matrix4x4<double>;
extern template class Matrix4x4<float>;

}  // namespace toolkit
