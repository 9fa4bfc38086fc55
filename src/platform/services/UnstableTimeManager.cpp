/*
 * Finds the time from a chain of sources and lets it run on with the device's ticks. RequestTime
 * starts a round, and AskNextSource goes from a time server to a web site's date, to a second time
 * server, and at last to the device's own date. Answered either accepts a network time or moves on
 * to the next source. Finish stores the time together with the tick count of that moment, and Now
 * adds the ticks that have passed since.
 */
#include "platform/services/UnstableTimeManager.h"

#include <cstdlib>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/net/Http.h"
#include "engine/net/Network.h"
#include "engine/net/Udp.h"
#include "platform/bridge/CorvaneAgent.h"
#include "platform/services/Settings.h"

namespace {

constexpr int64_t EARLIEST = 1'600'000'000'000;  // September 2020: what is older is no answer
const DateTime UNIX_START = DateTime::Of(1970, 1, 1);

int64_t ToMilliseconds(DateTime utc) { return (utc - UNIX_START).ticks / (TimeSpan::SECOND / 1000); }

// The time at which the server sent its answer: seconds since 1900 and a fraction, the highest byte first.
int64_t ReadTimeServer(const std::string& answer) {
    constexpr size_t SIZE = 48, SENT_AT = 40;
    constexpr int64_t SECONDS_TO_1970 = 2'208'988'800;
    // 0 is how a failed source is told to Answered.
    if (answer.size() < SIZE) return 0;
    uint64_t time = 0;
    // Without the cast a byte above 0x7F could be negative as a char and overwrite the higher
    // bits.
    for (size_t i = SENT_AT; i < SIZE; ++i) time = time << 8 | static_cast<uint8_t>(answer[i]);
    int64_t seconds = static_cast<int64_t>(time >> 32), fraction = static_cast<int64_t>(time & 0xFFFFFFFF);
    // The fraction counts in 2^32nds of a second. Seconds of 3'808'988'800 with a fraction of
    // 0x80000000 give 1'600'000'000 * 1000 + 500.
    return (seconds - SECONDS_TO_1970) * 1000 + (fraction * 1000 >> 32);
}

}  // namespace

bool UnstableTimeManager::Valid() const { return time_ > EARLIEST && CorvaneAgent::TickCount() >= tickCount_; }
// A time of 1'700'000'000'000 stored at tick 5'000 reads 1'700'000'003'000 at tick 8'000.
int64_t UnstableTimeManager::Now() const { return Valid() ? time_ + CorvaneAgent::TickCount() - tickCount_ : 0; }
DateTime UnstableTimeManager::NowDateTime() const {
    return Session::Get<Clock>().ToLocal(UNIX_START + TimeSpan{Now() * (TimeSpan::SECOND / 1000)});
}

void UnstableTimeManager::RequestTime() {
    if (request_) return;
    // `request_` stays false here, so the next call may try again.
    if (!Session::Get<Network>().IsOnline()) return Change(State::Failed);
    // Set before the listeners hear of Wait: one that calls RequestTime again is turned away
    // above.
    request_ = true;
    source_ = 0;
    Change(State::Wait);
    AskNextSource();
}

void UnstableTimeManager::AskNextSource() {
    // Moves on before asking, because a source without an address calls this method again at once.
    switch (source_++) {
        case 0: return AskTimeServer(Settings::Get("timeServer1"));
        case 1: return AskSite(Settings::Get("timeSite"));
        case 2: return AskTimeServer(Settings::Get("timeServer2"));
        // Goes past Answered, so ActualListeners don't hear of the device's own date.
        default: return Finish(CorvaneAgent::Timestamp());
    }
}

void UnstableTimeManager::AskTimeServer(const std::string& address) {
    constexpr int PORT = 123;
    constexpr float PATIENCE = 3;
    std::string question(48, 0);
    question[0] = 0x1B;  // version 3, from a client
    if (address.empty()) return AskNextSource();
    // "host:1123" asks port 1123 of "host"; without a colon the whole text is the host and PORT is
    // used.
    size_t colon = address.find(':');
    int port = colon == address.npos ? PORT : std::atoi(address.c_str() + colon + 1);
    Udp::Ask(address.substr(0, colon), port, question, PATIENCE,
             {this, [this](const std::string& answer) { Answered(ReadTimeServer(answer)); }});
}

void UnstableTimeManager::AskSite(const std::string& address) {
    if (address.empty()) return AskNextSource();
    Http::Send({.url = address, .timeout = 3.5f, .followsRedirects = false}, {this, [this](const HttpAnswer& answer) {
        if (answer.result != HttpAnswer::Result::success)
            Log::Warning("No time from the web: " + std::to_string(answer.status) + " " + answer.error);
        // Redirects aren't followed, so 301 and 302 arrive here themselves, and their date is as
        // good as a page's.
        bool isMeant = answer.status < 300 || answer.status == 301 || answer.status == 302;
        auto date = answer.Date();
        Answered(answer.result == HttpAnswer::Result::success && isMeant && date ? ToMilliseconds(*date) : 0);
    }});
}

void UnstableTimeManager::Answered(int64_t time) {
    if (time <= EARLIEST) return AskNextSource();
    Finish(time);
    ActualListeners(State::Nice);
}

void UnstableTimeManager::Finish(int64_t time) {
    time_ = time;
    tickCount_ = CorvaneAgent::TickCount();
    // Cleared before Change, so that a listener may start a new request.
    request_ = false;
    Change(State::Nice);
}

void UnstableTimeManager::Change(State state) {
    CurrentState = state;
    Listeners(state);
}
