/*
 * Keeps the components in one array behind a shared pointer and computes with them. Arithmetic on
 * two vectors and conversions from other vector types go through Filled, which makes a fresh
 * array, so the result shares nothing with its operands. Where dimensions differ, Both and the
 * comparison run to the longer one and read through operator[], while DotP stops at the shorter.
 * VectorFactory picks a fixed type by the number of values and falls back on VectorNd.
 */
#pragma once
#include "toolkit/core/math/Vector4d.h"

namespace toolkit {

// A vector of any dimension, VectorNd or VectorNf. Copies share their components: what is set through one is seen through
// all. Missing components read as 0, also in comparisons.
template <class T>
class VectorN : public VectorBase<VectorN<T>, T> {
    // Decides which conversions are implicit: widening to double is, narrowing to float has to be
    // spelled out.
    static constexpr bool IS_DOUBLE = std::is_same_v<T, double>;

public:
    static constexpr bool STOPS_AT_SMALLER = true;

    // One dimension, holding 0: equal to every zero vector.
    static VectorN Zero() { return VectorN{T(0)}; }

    VectorN(std::initializer_list<T> values) : VectorN(Items<T>(values)) {}
    // Copies the components, so later changes to the caller's array don't show here.
    explicit VectorN(Items<T> values) {
        Require(values, "values");
        if (values.Count() == 0) throw ArgumentError("values", "A vector needs at least one dimension.");
        this->values = std::make_shared<std::vector<T>>(values.begin(), values.end());
    }
    explicit VectorN(const KeyedRecord& record) : VectorN(Adopt(record.GetOptional<std::vector<T>>("values").value_or(std::vector<T>()))) {}
    // Takes over the components.
    static VectorN Adopt(std::vector<T>&& values) { return VectorN(std::make_shared<std::vector<T>>(std::move(values))); }

    VectorN(Vec2 v) : VectorN{v.x, v.y} {}
    VectorN(Vec3 v) : VectorN{v.x, v.y, v.z} {}
    VectorN(Vec4 v) : VectorN{v.x, v.y, v.z, v.w} {}
    explicit(!IS_DOUBLE) VectorN(const Vector2d& v) : VectorN(Copied(v)) {}
    explicit(!IS_DOUBLE) VectorN(const Vector3d& v) : VectorN(Copied(v)) {}
    explicit(!IS_DOUBLE) VectorN(const Vector4d& v) : VectorN(Copied(v)) {}
    // Left out for the same type, where the copy constructor shares the array instead of
    // converting.
    template <class Other>
        requires(!std::is_same_v<Other, T>)
    explicit(!IS_DOUBLE) VectorN(const VectorN<Other>& v) : VectorN(Copied(v)) {}

    // Missing components are 0, surplus ones are dropped.
    explicit operator Vector2d() const { return {(*this)[0], (*this)[1]}; }
    explicit operator Vector3d() const { return {(*this)[0], (*this)[1], (*this)[2]}; }
    explicit operator Vector4d() const { return {(*this)[0], (*this)[1], (*this)[2], (*this)[3]}; }
    explicit operator Vec2() const { return Vec2(Vector2d(*this)); }
    explicit operator Vec3() const { return Vec3(Vector3d(*this)); }
    explicit operator Vec4() const { return Vec4(Vector4d(*this)); }

    int Dimension() const { return static_cast<int>(values->size()); }
    // Doesn't grow the vector: with dimension 3, the indices 0 to 2 can be set.
    void Set(int index, T value)
        requires IS_DOUBLE
    {
        if (index < 0) throw OutOfRangeError("index", "The index must be positive.");
        if (index >= Dimension()) throw OutOfRangeError("index", "The index must be less than the dimension.");
        (*values)[index] = value;
    }

    // What the longer vector has in surplus adds nothing: (1, 2, 3) and (4, 5) give 4 + 10 = 14.
    static T DotP(const VectorN& left, const VectorN& right) {
        T sum = 0;
        for (int i = 0; i < std::min(left.Dimension(), right.Dimension()); ++i) sum += left.At(i) * right.At(i);
        return sum;
    }
    static VectorN Max(const VectorN& left, const VectorN& right) { return Both(left, right, GreaterComponent<T>); }
    static VectorN Min(const VectorN& left, const VectorN& right) { return Both(left, right, LesserComponent<T>); }

    friend VectorN operator+(const VectorN& left, const VectorN& right) {
        return Both(left, right, [](T l, T r) { return l + r; });
    }
    // A missing component counts as 0 on either side: (5) - (1, 2) gives (4, -2).
    friend VectorN operator-(const VectorN& left, const VectorN& right) {
        return Both(left, right, [](T l, T r) { return l - r; });
    }
    friend T operator*(const VectorN& left, const VectorN& right) { return DotP(left, right); }
    // Divides once and multiplies by the reciprocal, so the last digit can differ from that of a
    // division per component. A divisor of 0 doesn't throw: the reciprocal is infinite.
    friend VectorN operator/(const VectorN& v, T divisor) { return v * (1 / divisor); }
    friend bool operator==(const VectorN& left, const VectorN& right) {
        // Runs to the longer dimension, so that (1, 2) equals (1, 2, 0) but not (1, 2, 3).
        for (int i = 0; i < std::max(left.Dimension(), right.Dimension()); ++i)
            if (!CommonUtil::Equals(left[i], right[i])) return false;
        return true;
    }

    bool EqualsSame(const VectorN& other) const { return *this == other; }
    std::string ToString() const { return this->Text(IS_DOUBLE ? "VectorNd" : "VectorNf"); }
    void GetObjectData(KeyedRecord& record) const { record.Add("values", *values); }

    // Unchecked: the index must be at least 0 and below Dimension().
    T At(int index) const { return (*values)[index]; }
    template <class Component>
    VectorN Alike(const Component& component) const {
        return Filled(Dimension(), component);
    }

private:
    explicit VectorN(std::shared_ptr<std::vector<T>> values) : values(std::move(values)) {}

    template <class Component>
    static VectorN Filled(int dimension, const Component& component) {
        std::vector<T> made(dimension);
        for (int i = 0; i < dimension; ++i) made[i] = component(i);
        return Adopt(std::move(made));
    }
    template <class Vector>
    static VectorN Copied(const Vector& v) {
        return Filled(v.Dimension(), [&](int i) { return static_cast<T>(v.At(i)); });
    }
    template <class Operation>
    static VectorN Both(const VectorN& left, const VectorN& right, Operation operation) {
        // Needs operator[] instead of At, since the shorter vector is read past its end.
        return Filled(std::max(left.Dimension(), right.Dimension()), [&](int i) { return operation(left[i], right[i]); });
    }

    std::shared_ptr<std::vector<T>> values;
};

using VectorNd = VectorN<double>;
using VectorNf = VectorN<float>;

// Makes the fitting vector for a number of values: a Vector2d, Vector3d or Vector4d, or else a VectorNd.
namespace VectorFactory {

// Null for a count other than 2, 3 or 4, which tells the callers to make a VectorNd.
template <class Values>
AnyVectorD BuildFixed(const Values& v) {
    switch (std::size(v)) {
        case 2: return Vector2d(v[0], v[1]);
        case 3: return Vector3d(v[0], v[1], v[2]);
        case 4: return Vector4d(v[0], v[1], v[2], v[3]);
        default: return nullptr;
    }
}
inline AnyVectorD Build(Items<double> values) {
    Require(values, "values");
    AnyVectorD fixed = BuildFixed(values);
    // The VectorNd is for 1 value or for 5 and more; with none, its constructor throws.
    return fixed ? fixed : VectorNd(values);
}
// Takes over the values.
inline AnyVectorD Adopt(std::vector<double>&& values) {
    AnyVectorD fixed = BuildFixed(values);
    // The array is moved only when no fixed vector was made; BuildFixed has merely read it.
    return fixed ? fixed : VectorNd::Adopt(std::move(values));
}

}  // namespace VectorFactory
}  // namespace toolkit
