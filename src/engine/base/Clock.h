#pragma once
#include <cstdint>

#include "engine/base/DateTime.h"

// The only source of time. Game time moves by one step a frame; the device's date can be set in tests.
class Clock {
public:
    static constexpr float STEP = 1.0f / 60;
    static const DateTime TEST_START;  // the date when a test begins

    Clock();

    // Seconds that this frame lasts: STEP times the time scale, and without it.
    float Delta() const { return STEP * scale_; }
    float RealDelta() const { return STEP; }
    // Seconds of game time since the start, and the number of frames.
    double Time() const { return time_; }
    double RealTime() const { return static_cast<double>(frames_) * STEP; }
    int64_t Frames() const { return frames_; }
    float Scale() const { return scale_; }
    void SetScale(float scale) { scale_ = scale; }

    // The device's date: where the player is, and in UTC.
    DateTime Now() const;
    DateTime UtcNow() const;
    DateTime ToLocal(DateTime utc) const;
    // Milliseconds that only ever grow, whatever happens to the date, and also while the device sleeps.
    int64_t Ticks() const;

    // For tests and scripts: moves the device's date, as a player can in the settings of the phone.
    void SetNow(DateTime now);
    void MoveNow(TimeSpan by) { moved_ = moved_ + by; }

    void Advance();

private:
    bool test_;
    double uptime_;
    float scale_ = 1;
    double time_ = 0;
    int64_t frames_ = 0;
    TimeSpan moved_;
};

DateTime Now();  // the device's date

// Times in seconds that differ by less than this are the same: sums of frames and of a designer's seconds never agree exactly.
constexpr double SAME_TIME = 1e-4;
