/*
 * Keeps moments in the save as text and measures time from them. TimeMark works in the game's
 * local time, while ZonedTime holds UTC in memory and converts only when it is written or read.
 */
#include "hotel/records/SaveFields.h"

#include <fmt/format.h>

#include <cstdio>

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "framework/base/Utils.h"

namespace hotel {

DateTime TimeMark::OrFirstAsked() const {
    // The moment is kept but not marked, so ToText still writes nothing and the next load starts
    // afresh.
    if (!marked_ && time_ == DateTime()) time_ = Now();
    return time_;
}

TimeSpan TimeMark::Left(TimeSpan length) const { return Utils::TimeLeft(time_, length); }

bool TimeMark::FromText(std::string_view text) {
    clear();
    marked_ = time_.FromMark(text);
    return true;  // one mark that can't be read isn't worth the whole record
}

// ---- whatever the time zone ----

void ZonedTime::Set(TimeSpan ago) { utc_ = Session::Get<Clock>().UtcNow() - ago; }

TimeSpan ZonedTime::Ago() const { return Session::Get<Clock>().UtcNow() - utc_; }

std::string ZonedTime::ToText() const {
    if (empty()) return utc_.ToText();
    DateTime local = Session::Get<Clock>().ToLocal(utc_);
    // The sign is written apart from the size, so three and a half hours behind becomes -03:30.
    TimeSpan ahead = local - utc_, size = std::max(ahead, -ahead);
    return fmt::format("{}{}{:02}:{:02}", local.ToText(), ahead < TimeSpan() ? '-' : '+', size.Hours(), size.Minutes());
}

bool ZonedTime::FromText(std::string_view text) {
    DateTime local;
    if (!local.FromText(text)) return false;
    Clock& clock = Session::Get<Clock>();
    TimeSpan ahead = clock.Now() - clock.UtcNow();
    int hours = 0, minutes = 0;
    // Searching from the T keeps the hyphens of the date from passing for a sign. Without a zone,
    // the phone's present offset is used.
    size_t zone = text.find_first_of("+-", text.find('T'));
    if (zone != text.npos && std::sscanf(std::string(text.substr(zone + 1)).c_str(), "%2d:%2d", &hours, &minutes) == 2) {
        ahead = TimeSpan::Minutes(hours * 60 + minutes);
        if (text[zone] == '-') ahead = -ahead;
    }
    // 22:18:38+01:00 becomes 21:18:38 in UTC. The empty moment isn't shifted, or empty() would no
    // longer know it.
    utc_ = local == DateTime() ? local : local - ahead;
    return true;
}

}  // namespace hotel
