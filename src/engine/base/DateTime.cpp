/*
 * Converts between counts of 100-nanosecond steps and calendar parts or text. Dates read from text
 * go through Make, which checks the parts and writes the result only when all are valid, so a
 * failed reading leaves the old value. ISO text is tried first and falls back to the form of the
 * save marks. Durations have a reader of their own with the same promise, and share Fraction with
 * the dates.
 */
#include "engine/base/DateTime.h"

#include <fmt/format.h>

#include <chrono>
#include <cstdio>

namespace {

using Days = std::chrono::sys_days;
// Its initialiser is a constant expression, so it is ready before the dates that other files build
// at startup with DateTime::Of, as Clock.cpp does.
const Days YEAR_1 = std::chrono::year(1) / 1 / 1;
constexpr int64_t DAY = 86400 * TimeSpan::SECOND;

std::chrono::year_month_day Calendar(int64_t ticks) { return YEAR_1 + std::chrono::days(ticks / DAY); }

bool Make(DateTime& result, int year, int month, int day, int hour, int minute, int second) {
    std::chrono::year_month_day date{std::chrono::year(year), std::chrono::month(month), std::chrono::day(day)};
    if (year < 1 || year > 9999 || !date.ok() || hour < 0 || hour > 23 || minute < 0 || minute > 59 || second < 0 || second > 59)
        return false;
    result.ticks = (Days(date) - YEAR_1).count() * DAY + (hour * 3600 + minute * 60 + second) * TimeSpan::SECOND;
    return true;
}

// ".25" is 2,500,000 steps.
int64_t Fraction(std::string_view digits) {
    int64_t ticks = 0, unit = TimeSpan::SECOND / 10;
    for (char c : digits) {
        if (c < '0' || c > '9') break;
        ticks += (c - '0') * unit;
        // After seven digits unit is 0, so finer ones add nothing.
        unit /= 10;
    }
    return ticks;
}

}  // namespace

// A date that doesn't exist, such as 30 February, gives ticks 0, the start of year 1.
DateTime DateTime::Of(int year, int month, int day, int hour, int minute, int second) {
    DateTime result;
    Make(result, year, month, day, hour, minute, second);
    return result;
}

int DateTime::Year() const { return static_cast<int>(Calendar(ticks).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(Calendar(ticks).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(Calendar(ticks).day())); }
int DateTime::DayOfYear() const {
    Days start = Calendar(ticks).year() / 1 / 1;
    return static_cast<int>((YEAR_1 + std::chrono::days(ticks / DAY) - start).count()) + 1;
}
// Day 0, 1 January of year 1, is a Monday, hence the 1 added.
int DateTime::DayOfWeek() const { return static_cast<int>((ticks / DAY + 1) % 7); }

std::string DateTime::ToMark() const {
    return fmt::format("{:02}/{:02}/{:04} {:02}:{:02}:{:02}", Month(), Day(), Year(), Hour(), Minute(), Second());
}

bool DateTime::FromMark(std::string_view text) {
    int month = 0, day = 0, year = 0, hour = 0, minute = 0, second = 0, read = 0;
    std::string copy(text);
    // %n isn't counted in found. It notes where the date ended, and again where the time ended if
    // all of it was read, so the next line can refuse anything but spaces after that. An hour
    // without minutes gives 4 and fails.
    int found = std::sscanf(copy.c_str(), "%d/%d/%d%n %d:%d:%d%n", &month, &day, &year, &read, &hour, &minute, &second, &read);
    if ((found != 3 && found != 6) || copy.find_first_not_of(' ', read) != std::string::npos) return false;
    return Make(*this, year, month, day, hour, minute, second);
}

std::string DateTime::ToText() const {
    std::string text = fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}", Year(), Month(), Day(), Hour(), Minute(), Second());
    if (int64_t fraction = ticks % TimeSpan::SECOND) {
        text += fmt::format(".{:07}", fraction);
        // 2,500,000 steps are written as ".2500000" and cut to ".25". The fraction isn't 0 here,
        // so a digit always remains.
        text.erase(text.find_last_not_of('0') + 1);
    }
    return text;
}

bool DateTime::FromText(std::string_view text) {
    int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0;
    std::string copy(text);
    int found = std::sscanf(copy.c_str(), "%d-%d-%d%*1[T ]%d:%d:%d", &year, &month, &day, &hour, &minute, &second);
    // 3 is a date alone and 5 a time without seconds; 4 would be an hour without minutes.
    if (found < 3 || found == 4) return FromMark(text);
    if (!Make(*this, year, month, day, hour, minute, second)) return false;
    if (size_t point = text.find('.'); point != std::string_view::npos) ticks += Fraction(text.substr(point + 1));
    return true;
}

std::string TimeSpan::ToText() const {
    // The parts are taken from the positive value, or each of them would carry its own minus sign.
    int64_t all = ticks < 0 ? -ticks : ticks;
    TimeSpan plain{all};
    std::string text = ticks < 0 ? "-" : "";
    if (plain.Days()) text += fmt::format("{}.", plain.Days());
    text += fmt::format("{:02}:{:02}:{:02}", plain.Hours(), plain.Minutes(), plain.Seconds());
    if (int64_t fraction = all % SECOND) text += fmt::format(".{:07}", fraction);
    return text;
}

bool TimeSpan::FromText(std::string_view text) {
    bool negative = !text.empty() && text[0] == '-';
    std::string copy(text.substr(negative));
    int days = 0, hours = 0, minutes = 0, seconds = 0, read = 0;
    size_t colon = copy.find(':'), point = copy.find('.');
    const char* clock = copy.c_str();
    // Without a colon the whole text is a number of days: "3" is three days.
    if (colon == std::string::npos) {
        if (std::sscanf(clock, "%d%n", &days, &read) != 1 || read != static_cast<int>(copy.size())) return false;
    } else {
        // A point before the first colon ends the days, as in "1.02:03:04"; a later one starts the
        // fraction.
        if (point < colon) {
            if (std::sscanf(clock, "%d.", &days) != 1) return false;
            clock += point + 1;
        }
        // Seconds may be missing: read then stays behind the minutes. Only the end or a fraction
        // may follow.
        int found = std::sscanf(clock, "%d:%d%n:%d%n", &hours, &minutes, &read, &seconds, &read);
        if (found < 2 || (clock[read] != '\0' && clock[read] != '.')) return false;
    }
    if (days < 0 || hours < 0 || hours > 23 || minutes < 0 || minutes > 59 || seconds < 0 || seconds > 59) return false;
    ticks = days * DAY + (hours * 3600 + minutes * 60 + seconds) * SECOND;
    if (colon != std::string::npos && clock[read] == '.') ticks += Fraction(clock + read + 1);
    // The sign comes last so that it covers the fraction too: "-00:00:01.5" is -15,000,000 steps.
    if (negative) ticks = -ticks;
    return true;
}
