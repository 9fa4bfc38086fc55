/*
 * Sorts a device into a quality tier from its screen and processor, and applies that tier to
 * drawing and to the number of parallel loads.
 */
#include "framework/assets/Performance.h"

#include <algorithm>

#include "engine/base/Session.h"
#include "engine/draw/DrawingQuality.h"
#include "framework/assets/AddressablesUtils.h"

Performance::Tier Performance::TierOf(const Device& device) {
    if (device.width < 641 || device.processors < 4) return {4, std::clamp(device.refreshRate, 20, 30), 1, device.width};
    if (device.megahertz <= 1750 || device.width <= 960) return {4, std::clamp(device.refreshRate, 20, 30), 1, std::min(device.width, 720)};
    // Reached by devices that pass both checks above. With 8 processors at 2000 MHz and a 1440
    // wide, 120 Hz screen, the result is tier 2, 60 frames, 5 loads and a width of 1080.
    bool high = device.megahertz >= 2400 && device.processors >= 6;
    return {high ? 1 : 2, std::clamp(device.refreshRate, 40, 60), high ? device.processors : 5, std::min(device.width, 1080)};
}

namespace {
struct AppliedTier {
    int qualityLevel = Performance::Tier().QualityLevel;
};
}  // namespace

void Performance::Apply(const Tier& tier) {
    Session::Get<AppliedTier>().qualityLevel = tier.QualityLevel;
    Session::Get<DrawingQuality>() = {tier.frameRate, tier.width};
    AddressablesUtils::SetLoadTaskCount(tier.loadTaskCount);
}

int Performance::QualityLevel() { return Session::Get<AppliedTier>().qualityLevel; }
