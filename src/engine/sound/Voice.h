#pragma once
#include <atomic>
#include <memory>
#include <vector>

#include "engine/sound/Samples.h"

// One sound that is heard. The main thread says how; the thread of the sound device looks when it mixes.
class Voice {
public:
    Voice(bool loop, float volume) : loop_(loop), volume_(volume) {}
    void SetVolume(float volume) { volume_ = volume; }
    void SetPaused(bool paused) { paused_ = paused; }
    void Stop() { stopped_ = true; }
    bool IsEnded() const { return ended_; }

private:
    friend class Voices;
    bool MixInto(float* pairs, int count);

    const bool loop_;
    std::atomic<float> volume_;
    std::atomic<bool> paused_{false}, stopped_{false}, ended_{false};

    // The device's thread alone:
    std::unique_ptr<SampleReader> reader_;
    float gain_ = 0;  // follows the volume without a click
    Voice* next_ = nullptr;
};

// All that is heard at the moment. Neither thread ever waits for the other.
class Voices {
public:
    // Main thread.
    void Add(std::shared_ptr<Voice> voice, std::unique_ptr<SampleReader> reader);
    void FreeEnded();

    // The device's thread.
    void Mix(float* pairs, int count);

private:
    std::vector<std::shared_ptr<Voice>> all_;
    std::atomic<Voice*> added_{nullptr};
    Voice* heard_ = nullptr;
};
