#include <gtest/gtest.h>

#include <thread>

#include "framework/start/ErrorReports.h"
#include "framework/start/Performance.h"
#include "testing/TestPhone.h"

namespace {

TEST(Performance, EveryDeviceGetsTheTierItCanCarry) {
    using P = Performance;
    const std::pair<P::Device, P::Tier> cases[] = {
        {{1080, 60, 1600, 4}, {4, 30, 1, 720}}, {{1440, 120, 2800, 8}, {1, 60, 8, 1080}}, {{1080, 60, 2000, 8}, {2, 60, 5, 1080}},
        {{600, 60, 3000, 8}, {4, 30, 1, 600}},  {{1080, 60, 3000, 2}, {4, 30, 1, 1080}},
    };
    for (auto& [device, tier] : cases) EXPECT_EQ(P::TierOf(device), tier) << device.width << " " << device.megahertz;
}

TEST(ErrorReports, ErrorsOfEveryThreadReachTheLibrary) {
    TestPhone phone;
    Session::Get<ErrorReports>();
    Log::Error("Failed to retrieve asset pack 03");
    Log::Warning("not so bad");
    std::thread([] { Log::Error("the disk is full"); }).join();
    phone.Settle();
    std::string told = phone.Told();
    EXPECT_NE(told.find("the disk is full\n\nstackTrace >>> \n"), told.npos) << told;
    EXPECT_EQ(told.find("asset pack"), told.npos);
    EXPECT_EQ(told.find("not so bad"), told.npos);
}

}  // namespace
