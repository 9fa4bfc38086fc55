/*
 * Checks where UnstableTimeManager takes the time from, using real servers on the local machine
 * with prepared answers. SettingsOf puts their addresses into the phone's settings, and Listener
 * asks and records the states it hears as letters. The sources count in a fixed order: first time
 * server, web site, second time server, and at last the device's own clock.
 */
#include "platform/services/UnstableTimeManager.h"

#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/net/Network.h"
#include "helpers/Eventually.h"
#include "testing/Servers.h"
#include "testing/TestPhone.h"

namespace {

using State = UnstableTimeManager::State;
// The sources answer with one, two and three hours more than this, so the hour tells which of them
// was used.
const DateTime NOON = DateTime::Of(2026, 1, 1, 12);

std::string SettingsOf(const std::string& first, const std::string& site, const std::string& second) {
    return R"({"services":{"timeServer1":")" + first + R"(","timeSite":")" + site + R"(","timeServer2":")" + second + R"("}})";
}

// Asks, and tells what was heard meanwhile: W(ait), N(ice), F(ailed), and A for a time from the network.
struct Listener : Object {
    std::string heard;
    std::string Ask(TestPhone& phone) {
        auto& time = UnstableTimeManager::Instance();
        // The state serves as an index, so its values 0, 1 and 2 must keep meaning N, F and W.
        // AddOnce doesn't add the same listener again when Ask is repeated.
        time.Listeners.AddOnce({this, [this](State state) { heard += "NFW"[static_cast<int>(state)]; }});
        time.ActualListeners.AddOnce({this, [this](State) { heard += "A"; }});
        time.RequestTime();
        time.RequestTime();  // asks nobody a second time
        // Settles the phone on each try, as the answers reach the listeners that way.
        EXPECT_TRUE(Eventually([&] { return !time.WaitRequestTime(); }, [&] { phone.Settle(); }));
        return std::exchange(heard, "");
    }
};

TEST(UnstableTimeManager, TakesTheFirstSourceThatKnowsTheTime) {
    const DateTime first = NOON + TimeSpan::Hours(1), web = NOON + TimeSpan::Hours(2), second = NOON + TimeSpan::Hours(3);
    struct Case {
        const char* what;
        std::string ntp1, http, ntp2;
        std::optional<DateTime> time;  // none: the device's own
    };
    const std::string date = "HTTP/1.1 200 OK\r\nDate: Thu, 01 Jan 2026 14:00:00 GMT\r\n\r\n";
    // A redirect still counts as an answer, and its own Date is taken; the refusal below has the
    // same Date, which is ignored.
    const std::string moved = "HTTP/1.1 301 Moved\r\nLocation: /elsewhere\r\nDate: Thu, 01 Jan 2026 14:00:00 GMT\r\n\r\n";
    const std::string refused = "HTTP/1.1 500 Sorry\r\nDate: Thu, 01 Jan 2026 14:00:00 GMT\r\n\r\n";
    for (auto& [what, ntp1, http, ntp2, expected] : std::initializer_list<Case>{
             {"all work", TimeServerAnswer(first), date, TimeServerAnswer(second), first},
             {"an empty time", std::string(48, 0), date, TimeServerAnswer(second), web},
             {"a time long ago", TimeServerAnswer(DateTime::Of(2019, 1, 1)), date, TimeServerAnswer(second), web},
             {"half an answer", TimeServerAnswer(first, 40), moved, TimeServerAnswer(second), web},
             {"the site refuses", "no", refused, TimeServerAnswer(second), second},
             {"the site has no date", "no", "HTTP/1.1 200 OK\r\n\r\n", TimeServerAnswer(second), second},
             {"the site's date is nonsense", "no", "HTTP/1.1 200 OK\r\nDate: soon\r\n\r\n", TimeServerAnswer(second), second},
             {"the line is cut", "no", "", TimeServerAnswer(second), second},
             {"nobody knows", "no", refused, "no", {}}}) {
        SCOPED_TRACE(what);
        int asked = 0;
        DatagramServer one([&](const std::string& question) {
            ++asked;
            // Answers just a proper NTP request: 48 bytes beginning with 0x1B, which is binary 00
            // 011 011 and stands for version 3, client mode.
            return question.size() == 48 && question[0] == 0x1B ? ntp1 : "";
        });
        HttpServer site([&](int connection, const std::string&) { HttpServer::Say(connection, http); });
        DatagramServer two([&](const std::string&) { return ntp2; });
        // The servers come first, because their ports are part of the settings; the phone is also
        // gone before they are.
        TestPhone phone(SettingsOf("127.0.0.1:" + std::to_string(one.Port()), site.Url("/"), "127.0.0.1:" + std::to_string(two.Port())));
        auto& time = UnstableTimeManager::Instance();
        EXPECT_FALSE(time.Valid());
        EXPECT_EQ(time.Now(), 0);

        Listener listener;
        // Without any source the request still ends with N and a valid time, but the A is missing,
        // as that time is the device's.
        EXPECT_EQ(listener.Ask(phone), expected ? "WNA" : "WN");
        EXPECT_EQ(asked, 1);
        EXPECT_TRUE(time.Valid());
        DateTime now = time.NowDateTime(), wanted = expected.value_or(Session::Get<Clock>().Now());
        EXPECT_LE(std::abs((now - wanted).ticks), TimeSpan::SECOND / 1000) << now.ToText();

        Session::Get<Clock>().MoveNow(TimeSpan::Days(3));  // changes nothing
        phone.Pass(10);
        // The manager's time has moved by the ten seconds that passed and not by the three days
        // the device clock jumped. The tolerance is two milliseconds.
        EXPECT_LE(std::abs((time.NowDateTime() - wanted - TimeSpan::Seconds(10)).ticks), TimeSpan::SECOND / 500);
    }
}

// The first server never answers, the site too late: then the second server counts, and nothing that comes after it.
TEST(UnstableTimeManager, DoesntWaitForEver) {
    DatagramServer one([](const std::string&) { return ""; });
    std::atomic<bool> isTooLate = false, hasAnswered = false;
    HttpServer site([&](int connection, const std::string&) {
        // Holds the answer back until the test has its result, or until the server shuts down, so
        // that a failing test doesn't hang here.
        Eventually([&] { return isTooLate || site.IsEnding(); });
        HttpServer::Say(connection, 200, "", "Date: Thu, 01 Jan 2026 14:00:00 GMT\r\n");
        hasAnswered = true;
    });
    DatagramServer two([](const std::string&) { return TimeServerAnswer(NOON + TimeSpan::Hours(3)); });
    TestPhone phone(SettingsOf("127.0.0.1:" + std::to_string(one.Port()), site.Url("/"), "127.0.0.1:" + std::to_string(two.Port())));
    Listener listener;
    EXPECT_EQ(listener.Ask(phone), "WNA");
    isTooLate = true;
    EXPECT_TRUE(Eventually([&] { return hasAnswered.load(); }));
    phone.Settle();
    // 12 + 3 = 15 is the second server's hour; had the late answer been taken, it would be 14.
    EXPECT_EQ(UnstableTimeManager::Instance().NowDateTime().Hour(), 15);
    EXPECT_EQ(listener.heard, "");
}

TEST(UnstableTimeManager, WithoutANetworkItFailsAtOnceAndKeepsWhatItKnows) {
    DatagramServer server([](const std::string&) { return TimeServerAnswer(NOON); });
    TestPhone phone(SettingsOf("127.0.0.1:" + std::to_string(server.Port()), "", ""));
    Listener listener;
    EXPECT_EQ(listener.Ask(phone), "WNA");
    Session::Get<Network>().SetOnline(false);
    // Each of the two requests in Ask fails on the spot, hence two letters and no W.
    EXPECT_EQ(listener.Ask(phone), "FF");
    EXPECT_TRUE(UnstableTimeManager::Instance().Valid());
}

}  // namespace
