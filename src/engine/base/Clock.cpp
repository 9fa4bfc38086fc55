/*
 * Counts frames into game time and tells the date from the machine's clock or, in a test, from the
 * frames alone. Advance moves both game times on by a frame. What moved_ adds shifts the dates,
 * but neither Ticks nor game time.
 */
#include "engine/base/Clock.h"

#include <chrono>
#include <ctime>

#include "engine/base/Session.h"

const DateTime Clock::TEST_START = DateTime::Of(2026, 1, 1, 12);

namespace {

const DateTime UNIX_START = DateTime::Of(1970, 1, 1);

DateTime MachineUtc() {
    using Step = std::chrono::duration<int64_t, std::ratio<1, TimeSpan::SECOND>>;
    return UNIX_START + TimeSpan{std::chrono::duration_cast<Step>(std::chrono::system_clock::now().time_since_epoch()).count()};
}

}  // namespace

Clock::Clock() : test_(Session::Current().Options().testClock), uptime_(Session::Current().Options().uptime) {}

DateTime Clock::UtcNow() const {
    if (test_) return TEST_START + TimeSpan::Seconds(uptime_ + RealTime()) + moved_;
    return MachineUtc() + moved_;
}

DateTime Clock::Now() const { return ToLocal(UtcNow()); }

DateTime Clock::ToLocal(DateTime utc) const {
    if (test_) return utc;  // a test's player lives in UTC
    std::time_t seconds = (utc - UNIX_START).ticks / TimeSpan::SECOND;
    std::tm local{};
    // The offset is the one in force at that moment, so summer time is included.
    localtime_r(&seconds, &local);
    return utc + TimeSpan{local.tm_gmtoff * TimeSpan::SECOND};
}

int64_t Clock::Ticks() const {
    if (test_) return static_cast<int64_t>((uptime_ + RealTime()) * 1000);
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);  // std::chrono's clocks stand still while a laptop sleeps
    return time.tv_sec * 1000 + time.tv_nsec / 1'000'000;
}

// Now() already contains moved_, so the difference is added to it: moved by 1 hour and set 2 hours
// later makes 3.
void Clock::SetNow(DateTime now) { moved_ = moved_ + (now - Now()); }

void Clock::Advance() {
    ++frames_;
    // At scale 2 this adds 1/30 second, while RealTime() still gains 1/60.
    time_ += Delta();
}

DateTime Now() { return Session::Get<Clock>().Now(); }
