#pragma once
#include <algorithm>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Clock.h"
#include "framework/base/NullIfEmpty.h"

// What the hotel's save records are made of.
namespace hotel {

// A moment that may not have been marked yet. The save keeps it to the second, as text; memory keeps it exactly.
class TimeMark {
public:
    bool empty() const { return !marked_; }
    void clear() { *this = {}; }
    void Set(std::optional<DateTime> time = {}) { time_ = time ? *time : Now(), marked_ = true; }  // now, unless said
    DateTime Get() const { return time_; }                                                         // unmarked: the first moment there is
    DateTime OrFirstAsked() const;         // unmarked: the moment at which this was first called
    TimeSpan Left(TimeSpan length) const;  // of a timer that began at it; see Utils::TimeLeft

    std::string ToText() const { return marked_ ? time_.ToMark() : ""; }
    bool FromText(std::string_view text);

private:
    mutable DateTime time_;
    bool marked_ = false;
};

// A moment that a change of the phone's time zone doesn't move. The save keeps the local time and how far that is from UTC, which
// older saves lack: 2026-01-13T22:18:38+01:00.
class ZonedTime {
public:
    bool empty() const { return utc_ == DateTime(); }
    void Set(TimeSpan ago = {});
    TimeSpan Ago() const;  // less than nothing when the clock was set back

    std::string ToText() const;
    bool FromText(std::string_view text);

private:
    DateTime utc_;
};

template <class T>
using SavedList = NullIfEmpty<std::vector<T>>;
template <class K, class V>
using SavedMap = NullIfEmpty<OrderedMap<K, V>>;

// Lists that serve as sets.
template <class List, class T>
bool Contains(const List& list, const T& value) {
    return std::find(std::begin(list), std::end(list), value) != std::end(list);
}
template <class List, class T>
bool AddOnce(List& list, const T& value) {  // false when it was there
    if (Contains(list, value)) return false;
    list.push_back(value);
    return true;
}

}  // namespace hotel
