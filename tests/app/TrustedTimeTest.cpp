/*
 * Plays the whole game against a local time server that answers noon, while the device's clock is
 * ahead. The trusted hour must stay 12 throughout, and the report of the difference must come in
 * the first session alone, neither after a return to the game nor after a restart.
 */
#include <gtest/gtest.h>

#include "app/StartGame.h"
#include "engine/base/Clock.h"
#include "engine/touch/Input.h"
#include "platform/services/UnstableTimeManager.h"
#include "testing/Servers.h"
#include "testing/TestPhone.h"

// The whole game, on a device whose clock the player has put forward.
TEST(TrustedTime, ADeviceAheadOfItsTimeIsToldOnceAnInstall) {
    const DateTime noon = DateTime::Of(2026, 1, 1, 12);
    // Atomic, so the server may call back on another thread while the test reads the count.
    std::atomic<int> asked = 0;
    DatagramServer server([&](const std::string&) { return ++asked, TimeServerAnswer(noon); });
    TestPhone phone(R"({"services":{"timeServer1":"127.0.0.1:)" + std::to_string(server.Port()) + "\"}}", "build/content");
    auto play = [&] {
        for (int frame = 0; frame < 10; ++frame) phone.Settle();
        EXPECT_EQ(UnstableTimeManager::Instance().NowDateTime().Hour(), 12);
        return phone.Told();
    };
    auto start = [&] {
        // 150 minutes ahead of the server's noon is 2.5 hours, the value looked for in kw_actual
        // below.
        Session::Get<Clock>().SetNow(noon + TimeSpan::Minutes(150));
        StartGame({.caseKey = "test"});
        return play();
    };
    std::string told = start();
    EXPECT_NE(told.find(R"({"kw_actual":"2.5"})"), told.npos) << told;
    EXPECT_NE(told.find(R"({"actual_all":"1"})"), told.npos) << told;

    // They leave the game to put it forward some more.
    Session::Get<Input>().SetFocus(false);
    Session::Get<Clock>().MoveNow(TimeSpan::Hours(5));
    Session::Get<Input>().SetFocus(true);
    EXPECT_EQ(play().find("kw_actual"), told.npos);
    // One question came from the start and one from the return of focus, so the time is asked for
    // again although nothing is reported again.
    EXPECT_EQ(asked, 2);

    phone.Restart();
    EXPECT_EQ(start().find("kw_actual"), told.npos);
}
