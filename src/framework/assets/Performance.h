#pragma once

// How much a device can do. Decided once at start-up; features with many effects thin them out above tier 2.
class Performance {
public:
    struct Device {
        int width = 1080, refreshRate = 60;  // of the screen
        int megahertz = 2400, processors = 8;
    };
    struct Tier {
        int QualityLevel = 1;  // 1 high, 2 upper middle, 4 low
        int frameRate = 60;
        int loadTaskCount = 10;
        int width = 1080;  // that the screen is drawn at
        bool operator==(const Tier&) const = default;
    };
    static Tier TierOf(const Device& device);

    static void Apply(const Tier& tier);
    static int QualityLevel();
};
