/*
 * Sorts a device into a performance tier by its processors, clock rate and screen width. TierOf
 * only computes; Apply keeps the tier in the Session, where QualityLevel reads it, and sets how
 * many assets load at once.
 */
#include "framework/start/Performance.h"

#include <algorithm>

#include "engine/base/Session.h"
#include "framework/assets/AddressablesUtils.h"

Performance::Tier Performance::TierOf(const Device& device) {
    // Keeps the proportions: 1440 by 3200 brought down to a width of 720 gets a height of 1600.
    auto scaled = [&](int width) { return static_cast<int>(static_cast<float>(device.height) / (static_cast<float>(device.width) / width)); };
    Tier tier{.rendererLevel = device.qualityLevel, .width = device.width, .height = device.height};

    bool tooSmall = device.width < 641 || device.processors < 4;
    if (!tooSmall && device.megahertz > 1750 && device.width > 960) {
        bool high = device.megahertz >= 2400 && device.processors >= 6;
        tier.QualityLevel = high ? 1 : 2;
        tier.loadTaskCount = high ? device.processors : 5;
        tier.frameRate = std::clamp(device.refreshRate, 40, 60);
        if (device.width > 1080) tier.height = scaled(tier.width = 1080);
        return tier;
    }
    tier.QualityLevel = 4;
    tier.loadTaskCount = 1;
    tier.frameRate = std::clamp(device.refreshRate, 20, 30);
    // With six quality levels the cap is 3 above 1400 MHz and 2 otherwise; a device that is too
    // small gets 0 and keeps its own resolution.
    int most = 0;
    if (!tooSmall) {
        most = device.megahertz > 1400 ? device.qualityLevels / 2 : std::max(device.qualityLevels / 2 - 1, 0);
        tier.height = scaled(tier.width = std::min(device.width, 720));
    }
    tier.rendererLevel = std::min(device.qualityLevel, most);
    return tier;
}

namespace {
struct AppliedTier {
    Performance::Tier tier;
};
}  // namespace

void Performance::Apply(const Tier& tier) {
    Session::Get<AppliedTier>().tier = tier;
    AddressablesUtils::SetLoadTaskCount(tier.loadTaskCount);
}

int Performance::QualityLevel() { return Session::Get<AppliedTier>().tier.QualityLevel; }
