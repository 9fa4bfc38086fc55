#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

constexpr int SAMPLE_RATE = 44100;  // of every sound file and of the device

// Gives the samples of one playing sound in turn, as pairs: left, right.
class SampleReader {
public:
    virtual ~SampleReader() = default;
    // Fewer than asked for at the end.
    virtual int Read(float* pairs, int count) = 0;
    virtual void GoTo(float seconds) = 0;
};

// Decodes a sound while it plays: music. Raises std::runtime_error when the bytes are no such file.
std::unique_ptr<SampleReader> ReadOgg(std::string file);

// A short sound, decoded once and played by many.
using Samples = std::vector<int16_t>;  // pairs
Samples Decode(SampleReader& reader, float mostSeconds);
std::unique_ptr<SampleReader> ReadSamples(std::shared_ptr<const Samples> samples);
