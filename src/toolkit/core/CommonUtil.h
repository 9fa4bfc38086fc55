#pragma once
#include <bit>
#include <cmath>
#include <compare>
#include <cstdint>
#include <functional>
#include <ranges>
#include <string>
#include <type_traits>

#include "engine/base/Math.h"
#include "toolkit/core/Items.h"

namespace toolkit {

// Below 0, 0 or above 0 as a is less than, equal to or greater than b. Among floats NaN equals itself and is below all else.
template <class T>
int CompareTo(const T& a, const T& b) {
    if constexpr (std::is_floating_point_v<T>) {
        if (std::isnan(a) || std::isnan(b)) return std::isnan(b) - std::isnan(a);
    }
    if constexpr (std::three_way_comparable<T>) {
        auto order = a <=> b;  // one look at long keys instead of two
        return order == 0 ? 0 : order > 0 ? 1 : -1;
    } else {
        return a < b ? -1 : b < a;
    }
}

// The numeric conventions that the whole toolkit shares.
namespace CommonUtil {

inline constexpr double DoubleEpsilon = 1e-9;
inline constexpr float FloatEpsilon = 1e-6f;
inline constexpr int32_t SmallestScientificNumber = 1000;
inline constexpr int32_t NullHashCode = 999983;

// ---- tolerant equality: the same infinity, or no further apart than epsilon; NaN equals nothing ----
namespace detail {
template <class T>
bool Equals(T a, T b, T epsilon) {
    if (std::isinf(a) && a == b) return true;
    return std::abs(a - b) <= epsilon;
}
}  // namespace detail
inline bool Equals(float a, float b, float epsilon = FloatEpsilon) { return detail::Equals(a, b, epsilon); }
inline bool Equals(double a, double b, double epsilon = DoubleEpsilon) { return detail::Equals(a, b, epsilon); }

// ---- hash codes ----
// Of one value: both zeros alike, other numbers by their bits, none as NullHashCode, anything else by its GetHashCode() or
// std::hash.
template <class T>
int32_t HashOf(const T& value) {
    constexpr auto fold = [](uint64_t bits) {
        return static_cast<int32_t>(static_cast<uint32_t>(bits) ^ static_cast<uint32_t>(bits >> 32));
    };
    if constexpr (Nullable<T>) {
        if (value == nullptr) return NullHashCode;
    }
    if constexpr (std::is_same_v<T, double>) return value == 0 ? 0 : fold(std::bit_cast<uint64_t>(value));
    else if constexpr (std::is_same_v<T, float>) return value == 0 ? 0 : std::bit_cast<int32_t>(value);
    else if constexpr (std::is_integral_v<T> && sizeof(T) <= 4) return static_cast<int32_t>(value);
    else if constexpr (requires { value.GetHashCode(); }) return value.GetHashCode();
    else if constexpr (requires { value->GetHashCode(); }) return value->GetHashCode();
    else return fold(std::hash<T>()(value));
}

// Of several values, which are added one after the other.
class HashSum {
public:
    template <class T>
    void Add(const T& value) {
        sum_ = sum_ * 16777619u ^ static_cast<uint32_t>(HashOf(value));
    }
    int32_t Code() const { return static_cast<int32_t>(sum_); }

private:
    uint32_t sum_ = 2166136261u;
};
template <class... T>
int32_t HashCode(const T&... values)
    requires(sizeof...(T) >= 2)
{
    HashSum hash;
    (hash.Add(values), ...);
    return hash.Code();
}
// Of all elements of a range.
template <std::ranges::range Range>
int32_t HashCode(Range&& values) {
    Require(values, "values");
    HashSum hash;
    for (const auto& value : values) hash.Add(value);
    return hash.Code();
}

// ---- the greatest and the least; among equals the later operand, in an array the first greatest ----
template <class T>
const T& Max(const T& a, const T& b) {
    return CompareTo(a, b) > 0 ? a : b;
}
template <class T>
const T& Min(const T& a, const T& b) {
    return CompareTo(a, b) < 0 ? a : b;
}
template <class T>
const T& Max(const T& a, const T& b, const T& c) {
    return Max(Max(a, b), c);
}
template <class T>
const T& Min(const T& a, const T& b, const T& c) {
    return Min(Min(a, b), c);
}

namespace detail {
template <class T>
void RequireAll(Items<T> values) {
    if (values.IsAbsent() || values.Count() == 0) throw ArgumentError("values", "Values cannot be null or empty.");
    if constexpr (Nullable<T>)
        for (const T& value : values)
            if (value == nullptr) throw NullArgumentError("values", "All items must not be null.");
}
}  // namespace detail
template <class T>
T Max(Items<T> values) {
    detail::RequireAll(values);
    const T* greatest = &values[0];
    for (const T& value : values)
        if (CompareTo(value, *greatest) > 0) greatest = &value;
    return *greatest;
}
template <class T>
T Min(Items<T> values) {
    detail::RequireAll(values);
    if (values.Count() == 1) return values[0];
    const T* least = &Min(values[0], values[1]);
    for (int i = 2; i < values.Count(); ++i)
        if (CompareTo(values[i], *least) < 0) least = &values[i];
    return *least;
}

// The remainder of x by m, moved into 0 up to m. A modulus of 0 gives x.
inline int Mod(int x, int m) {
    if (m == 0) return x;
    int rest = m == -1 ? 0 : x % m;
    return rest < 0 ? rest + m : rest;
}

// Short text for people: 999, 3.1416, 1.2346e3.
std::string NumberString(int32_t number);
std::string NumberString(int64_t number);
std::string NumberString(float number);
std::string NumberString(double number);

// ---- a few variables ----
template <class T>
void Swap(T& a, T& b) {
    std::swap(a, b);
}
template <class T>
void Revert(T& t0, T& t1) {
    Swap(t0, t1);
}
template <class T>
void Revert(T& t0, T& t1, T& t2, T& t3) {
    Swap(t0, t3), Swap(t1, t2);
}

// Two to five variables, in ascending order afterwards. Each is compared with every later one.
template <class T>
void Sort(T& t0, T& t1) {
    if (CompareTo(t0, t1) > 0) Swap(t0, t1);
}
template <class T, class... Rest>
void Sort(T& first, T& second, T& third, Rest&... rest) {
    Sort(first, second), Sort(first, third);
    (Sort(first, rest), ...);
    Sort(second, third, rest...);
}
template <class T>
void SortDescending(T& t0, T& t1) {
    Sort(t1, t0);
}
template <class T>
void SortDescending(T& t0, T& t1, T& t2) {
    Sort(t2, t1, t0);
}
template <class T>
void SortDescending(T& t0, T& t1, T& t2, T& t3) {
    Sort(t3, t2, t1, t0);
}
template <class T>
void SortDescending(T& t0, T& t1, T& t2, T& t3, T& t4) {
    Sort(t4, t3, t2, t1, t0);
}

// The engine's vectors, by their components.
template <>
inline int32_t HashOf(const Vec2& v) {
    return HashCode(v.x, v.y);
}
template <>
inline int32_t HashOf(const Vec3& v) {
    return HashCode(v.x, v.y, v.z);
}
template <>
inline int32_t HashOf(const Vec4& v) {
    return HashCode(v.x, v.y, v.z, v.w);
}

}  // namespace CommonUtil
}  // namespace toolkit
