#pragma once
#include <cstdint>
#include <string>
#include <string_view>

// A duration, in steps of 100 nanoseconds.
struct TimeSpan {
    static constexpr int64_t SECOND = 10'000'000;
    int64_t ticks = 0;

    static TimeSpan Seconds(double seconds) { return {static_cast<int64_t>(seconds * SECOND)}; }
    static TimeSpan Minutes(double minutes) { return Seconds(minutes * 60); }
    static TimeSpan Hours(double hours) { return Seconds(hours * 3600); }
    static TimeSpan Days(double days) { return Seconds(days * 86400); }

    double TotalSeconds() const { return static_cast<double>(ticks) / SECOND; }
    double TotalMinutes() const { return TotalSeconds() / 60; }
    double TotalHours() const { return TotalSeconds() / 3600; }
    // The parts of the duration as it is written: 1.02:03:04 has 1 day, 2 hours, 3 minutes, 4 seconds.
    int Days() const { return static_cast<int>(ticks / SECOND / 86400); }
    int Hours() const { return static_cast<int>(ticks / SECOND / 3600 % 24); }
    int Minutes() const { return static_cast<int>(ticks / SECOND / 60 % 60); }
    int Seconds() const { return static_cast<int>(ticks / SECOND % 60); }

    auto operator<=>(const TimeSpan&) const = default;
    TimeSpan operator+(TimeSpan o) const { return {ticks + o.ticks}; }
    TimeSpan operator-(TimeSpan o) const { return {ticks - o.ticks}; }
    TimeSpan operator-() const { return {-ticks}; }

    // [-][d.]hh:mm:ss[.fffffff]
    std::string ToText() const;
    bool FromText(std::string_view text);
};

// A date and time of day without a time zone, in steps of 100 nanoseconds since the start of year 1.
struct DateTime {
    int64_t ticks = 0;

    static DateTime Of(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

    int Year() const;
    int Month() const;
    int Day() const;
    int DayOfYear() const;
    int DayOfWeek() const;  // 0 is Sunday
    int Hour() const { return static_cast<int>(ticks / TimeSpan::SECOND / 3600 % 24); }
    int Minute() const { return static_cast<int>(ticks / TimeSpan::SECOND / 60 % 60); }
    int Second() const { return static_cast<int>(ticks / TimeSpan::SECOND % 60); }
    DateTime Date() const { return {ticks - ticks % (86400 * TimeSpan::SECOND)}; }

    auto operator<=>(const DateTime&) const = default;
    DateTime operator+(TimeSpan span) const { return {ticks + span.ticks}; }
    DateTime operator-(TimeSpan span) const { return {ticks - span.ticks}; }
    TimeSpan operator-(DateTime o) const { return {ticks - o.ticks}; }

    // "MM/dd/yyyy HH:mm:ss", the form of every time mark in a save. Reading also takes a date alone; a text that is
    // no date gives false and leaves the value.
    std::string ToMark() const;
    bool FromMark(std::string_view text);
    // ISO 8601, the form of a date member in JSON.
    std::string ToText() const;
    bool FromText(std::string_view text);
};
