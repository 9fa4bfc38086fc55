#pragma once
#include "toolkit/core/CommonUtil.h"

namespace toolkit {

// All values from Min to Max, both included.
template <class T>
struct Interval {
    Interval() = default;
    Interval(T min, T max) : Min(min), Max(max) {
        if (CompareTo(min, max) > 0) throw ArgumentError("max", "Max needs to be larger or equal than min.");
    }

    bool Contains(const T& element) const { return CompareTo(Min, element) <= 0 && CompareTo(Max, element) >= 0; }

    // Below and above as a whole.
    friend bool operator<(const Interval& interval, const T& value) { return CompareTo(interval.Max, value) < 0; }
    friend bool operator>(const Interval& interval, const T& value) { return CompareTo(interval.Min, value) > 0; }
    friend bool operator<(const T& value, const Interval& interval) { return interval > value; }
    friend bool operator>(const T& value, const Interval& interval) { return interval < value; }

    T Min{}, Max{};
};

}  // namespace toolkit
