/*
 * Implements arithmetic, comparison and record access for small vectors of doubles once, for a
 * class V that derives from FixedVector<V, N>. Reads go through At, which finds a field by its
 * position in V::COMPONENTS. Both pairs the components of two vectors and hands each result to
 * Filled, which writes them into a new V, so the operands stay as they are.
 */
#pragma once
#include <limits>

#include "toolkit/core/math/VectorBase.h"

namespace toolkit {

// What Vector2d, Vector3d and Vector4d have in common: plain values of N doubles. V lists its fields in COMPONENTS.
// == allows for rounding, Equals is exact.
template <class V, int N>
class FixedVector : public VectorBase<V, double> {
public:
    static constexpr bool STOPS_AT_SMALLER = false;  // a dot product with a smaller vector meets its missing zeros

    int Dimension() const { return N; }
    V Normalized() const { return this->Inv(); }
    V Inverse() const { return this->CompInv(); }
    V Offset(double offset) const {
        return this->Each([=](double c) { return c + offset; });
    }

    // (1, 2, 3) and (4, 5, 6) give 4 + 10 + 18 = 32.
    static double Dot(const V& left, const V& right) {
        double sum = left.At(0) * right.At(0);
        for (int i = 1; i < N; ++i) sum += left.At(i) * right.At(i);
        return sum;
    }
    static V ComponentProduct(const V& left, const V& right) {
        return Both(left, right, [](double l, double r) { return l * r; });
    }
    // Radians. NaN for a vector without length, and where rounding pushes the cosine beyond 1.
    static double Angle(const V& first, const V& second) { return std::acos(Dot(first, second) / (first.Length() * second.Length())); }
    static double SqDistance(const V& a, const V& b) { return (b - a).SqLength(); }
    static double Distance(const V& a, const V& b) { return std::sqrt(SqDistance(a, b)); }
    static V Lerp(const V& from, const V& to, double lerp) {
        return Both(from, to, [=](double f, double t) { return f + (t - f) * lerp; });
    }
    // A lerp of 1.5 is cut to 1, so a component going from 2 to 6 ends at 6, where Lerp would go
    // on to 8.
    static V LerpC(const V& from, const V& to, double lerp) {  // no further than either end
        return Lerp(from, to, GreaterComponent(LesserComponent(lerp, 1.0), 0.0));
    }
    static V Max(const V& left, const V& right) { return Both(left, right, GreaterComponent<double>); }
    static V Min(const V& left, const V& right) { return Both(left, right, LesserComponent<double>); }
    // The upper bound is applied last and wins where the bounds cross: 5 with min 8 and max 3
    // becomes 8, then 3.
    static V Clamp(const V& vector, const V& min, const V& max) { return Min(Max(vector, min), max); }
    // The longer and the shorter one; left when they are as long.
    static V LengthMax(const V& left, const V& right) { return left.SqLength() >= right.SqLength() ? left : right; }
    static V LengthMin(const V& left, const V& right) { return left.SqLength() <= right.SqLength() ? left : right; }

    friend V operator+(const V& left, const V& right) {
        return Both(left, right, [](double l, double r) { return l + r; });
    }
    friend V operator-(const V& left, const V& right) {
        return Both(left, right, [](double l, double r) { return l - r; });
    }
    friend double operator*(const V& left, const V& right) { return Dot(left, right); }
    // A divisor of 0 raises no error: by the IEEE rules (4, 0) / 0 gives infinity and NaN.
    friend V operator/(const V& v, double divisor) {
        return v.Each([=](double c) { return c / divisor; });
    }
    // With a tolerance equality isn't transitive: a == b and b == c don't prove a == c.
    friend bool operator==(const V& left, const V& right) {
        for (int i = 0; i < N; ++i)
            if (!CommonUtil::Equals(left.At(i), right.At(i))) return false;
        return true;
    }

    bool EqualsSame(const V& other) const {
        for (int i = 0; i < N; ++i)
            if (At(i) != other.At(i)) return false;
        return true;
    }
    std::string ToString() const { return this->Text("Vector"); }
    void GetObjectData(KeyedRecord& record) const {
        for (int i = 0; i < N; ++i) record.Add(KEYS[i], At(i));
    }

    // The index isn't tested and must lie between 0 and N - 1. The cast is valid only because V
    // derives from this class.
    double At(int index) const { return static_cast<const V&>(*this).*V::COMPONENTS[index]; }
    template <class Component>
    V Alike(const Component& component) const {
        return Filled(component);
    }

protected:
    template <class Component>
    static V Filled(const Component& component) {
        V made;
        for (int i = 0; i < N; ++i) made.*V::COMPONENTS[i] = component(i);
        return made;
    }
    static V Restored(const KeyedRecord& record) {
        return Filled([&](int i) { return record.Get<double>(KEYS[i]); });
    }

private:
    // GetObjectData writes under these names and Restored reads them back, so renaming one makes
    // stored records unreadable. Four names limit N to 4.
    static constexpr const char* KEYS[] = {"X", "Y", "Z", "W"};

    template <class Operation>
    static V Both(const V& left, const V& right, Operation operation) {
        return Filled([&](int i) { return operation(left.At(i), right.At(i)); });
    }
};

// Compares unequal to everything, itself included; test for it with std::isnan.
inline constexpr double NOT_A_NUMBER = std::numeric_limits<double>::quiet_NaN();

}  // namespace toolkit
