#include <gtest/gtest.h>

#include "framework/start/Performance.h"

namespace {

TEST(Performance, EveryDeviceGetsTheTierItCanCarry) {
    using P = Performance;
    const std::pair<P::Device, P::Tier> cases[] = {
        {{1080, 2340, 60, 1600, 4, 6, 5}, {4, 3, 30, 1, 720, 1560}},
        {{1440, 3200, 120, 2800, 8, 6, 5}, {1, 5, 60, 8, 1080, 2400}},
        {{1080, 1920, 60, 2000, 8, 6, 5}, {2, 5, 60, 5, 1080, 1920}},
        {{600, 1024, 60, 3000, 8, 6, 5}, {4, 0, 30, 1, 600, 1024}},
        {{1080, 1920, 60, 3000, 2, 6, 5}, {4, 0, 30, 1, 1080, 1920}},
        {{1080, 1920, 60, 1200, 8, 6, 1}, {4, 1, 30, 1, 720, 1280}},
    };
    for (auto& [device, tier] : cases) EXPECT_EQ(P::TierOf(device), tier) << device.width << " " << device.megahertz;
}

}  // namespace
