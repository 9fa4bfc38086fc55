/*
 * Gives vectors their common behaviour in two layers. VectorBase computes on the concrete type V
 * without virtual calls, reaching the components through Self() and making results through Alike.
 * VectorBox wraps a copy of such a vector behind IVectorOf, so that vectors of different kinds and
 * dimensions can be combined at run time. Converting a vector to AnyVector leads from the first
 * layer to the second, and Equals finds the way back with a cast.
 */
#pragma once
#include <cmath>

#include "toolkit/core/CommonUtil.h"
#include "toolkit/core/NumberText.h"
#include "toolkit/core/math/IVector.h"

namespace toolkit {

// Declared ahead because VectorBase names it in Equals and in the conversion, while the box is
// defined after it.
template <class V, class T>
class VectorBox;

// Of two components: NaN if either is; the right one when they are equal.
template <class T>
T GreaterComponent(T a, T b) {
    // Comparisons with NaN are false, hence the separate tests. Which operand wins a tie shows
    // with signed zeros: for a = 0.0 and b = -0.0 the result is -0.0.
    return std::isnan(a) ? a : std::isnan(b) || !(a > b) ? b : a;
}
template <class T>
T LesserComponent(T a, T b) {
    return std::isnan(a) ? a : std::isnan(b) || !(a < b) ? b : a;
}

// What all vectors with components of type T do alike. V brings Dimension(), At(index) without a test, Alike(component),
// a vector of its own kind and dimension, and EqualsSame(other).
template <class V, class T>
class VectorBase {
public:
    T operator[](int index) const {
        if (index < 0) throw OutOfRangeError("index", "The index must be positive.");
        // Reading past the end gives 0, which lets VectorBox combine different dimensions: (1,
        // 2)[2] is 0.
        return index < Self().Dimension() ? Self().At(index) : T(0);
    }

    T SqLength() const {
        T sum = 0;
        for (int i = 0; i < Self().Dimension(); ++i) sum += Self().At(i) * Self().At(i);
        return sum;
    }
    T Length() const { return std::sqrt(SqLength()); }
    bool IsZero() const { return CommonUtil::Equals(SqLength(), T(0)); }
    // The squared length is 1 exactly when the length is 1, so no root is needed.
    bool IsNormalized() const { return CommonUtil::Equals(SqLength(), T(1)); }
    bool IsNaN() const {
        return Any([](T c) { return std::isnan(c); });
    }
    bool IsInfinity() const {
        return Any([](T c) { return std::isinf(c); });
    }

    // One over each component: (2, 4) becomes (0.5, 0.25), and a component of 0 becomes infinite.
    V CompInv() const {
        return Each([](T c) { return 1 / c; });
    }
    V Inv() const {  // of length 1
        // The length is computed once, when the lambda is made. (3, 4) has length 5 and becomes
        // (0.6, 0.8); a zero vector becomes NaN, from 0 / 0.
        return Each([length = Length()](T c) { return c / length; });
    }
    V Abs() const {
        return Each([](T c) { return std::abs(c); });
    }
    V NegAbs() const {
        return Each([](T c) { return -std::abs(c); });
    }

    friend V operator-(const V& v) {
        return v.Each([](T c) { return -c; });
    }
    friend V operator*(const V& v, T scale) {
        return v.Each([=](T c) { return c * scale; });
    }
    friend V operator*(T scale, const V& v) { return v * scale; }

    // The argument's static type picks the branch at compile time. The same V is compared
    // directly, an AnyVector only if it boxes that same V, and other types are unequal without
    // looking at their values. An empty AnyVector gives false, as the cast of null is null.
    template <class Other>
    bool Equals(const Other& other) const {
        if constexpr (std::is_same_v<Other, V>) {
            return Self().EqualsSame(other);
        } else if constexpr (std::is_same_v<Other, AnyVector<T>>) {
            auto same = dynamic_cast<const VectorBox<V, T>*>(other.get());
            return same && Self().EqualsSame(same->value);
        } else {
            return false;
        }
    }
    int32_t GetHashCode() const {
        CommonUtil::HashSum hash;
        for (int i = 0; i < Self().Dimension(); ++i) hash.Add(Self().At(i));
        return hash.Code();
    }

    // Copies the vector into a new box, so later changes to the original don't show in it.
    operator AnyVector<T>() const { return std::make_shared<VectorBox<V, T>>(Self()); }

protected:
    // Builds a vector of the same kind and dimension by applying change to the components one by
    // one; this vector stays as it was.
    template <class Change>
    V Each(Change change) const {
        return Self().Alike([&](int i) { return change(Self().At(i)); });
    }
    // "Vector[1, 2.5, -3]"
    std::string Text(std::string name) const {
        for (int i = 0; i < Self().Dimension(); ++i) name += (i ? ", " : "[") + GeneralText(Self().At(i));
        return name + "]";
    }

private:
    template <class Test>
    bool Any(Test test) const {
        for (int i = 0; i < Self().Dimension(); ++i)
            if (test(Self().At(i))) return true;
        return false;
    }
    const V& Self() const { return static_cast<const V&>(*this); }
};

// A vector seen through its interface.
template <class V, class T>
class VectorBox final : public IVectorOf<T> {
public:
    explicit VectorBox(const V& value) : value(value) {}

    int Dimension() const override { return value.Dimension(); }
    bool IsNormalized() const override { return value.IsNormalized(); }
    bool IsZero() const override { return value.IsZero(); }
    bool Equals(const IVector* other) const override {
        // Null, another kind of vector or another precision fails the cast and gives false.
        auto same = dynamic_cast<const VectorBox*>(other);
        return same && value.Equals(same->value);
    }
    int32_t GetHashCode() const override { return value.GetHashCode(); }
    std::string ToString() const override { return value.ToString(); }
    void GetObjectData(KeyedRecord& record) const override { value.GetObjectData(record); }

    bool IsInfinity() const override { return value.IsInfinity(); }
    bool IsNaN() const override { return value.IsNaN(); }
    T operator[](int index) const override { return value[index]; }
    T Length() const override { return value.Length(); }
    T SqLength() const override { return value.SqLength(); }

    AnyVector<T> Add(const AnyVector<T>& other) const override {
        Require(other, "other");
        // The result takes the kind of the larger operand, and the smaller one reads as 0 past its
        // end: (1, 2) + (1, 2, 3) is (2, 4, 3).
        return Larger(*other).Alike([&](int i) { return value[i] + (*other)[i]; });
    }
    AnyVector<T> Subtract(const AnyVector<T>& other) const override {
        Require(other, "other");
        // Only the kind of the result depends on size, not the order of the operands: (1, 2) - (1,
        // 2, 3) is (0, 0, -3).
        return Larger(*other).Alike([&](int i) { return value[i] - (*other)[i]; });
    }
    T Dot(const AnyVector<T>& other) const override {
        Require(other, "other");
        // The limit matters for components that aren't finite. For (1, 2, infinity) and (1, 1),
        // stopping at the smaller gives 3, while going on adds infinity * 0, which is NaN.
        int dimension = V::STOPS_AT_SMALLER ? std::min(Dimension(), other->Dimension()) : Dimension();
        T sum = 0;
        for (int i = 0; i < dimension; ++i) sum += value[i] * (*other)[i];
        return sum;
    }
    AnyVector<T> Alike(const std::function<T(int)>& component) const override { return value.Alike(component); }

    // Constant, so a box shared by several owners keeps its value.
    const V value;

private:
    // With equal dimensions this box wins, so the left operand decides the kind of the result.
    const IVectorOf<T>& Larger(const IVectorOf<T>& other) const { return other.Dimension() > Dimension() ? other : *this; }
};

}  // namespace toolkit
