/*
 * Measures how loud a sound seems, how high it peaks and whether a loop clicks where it joins. For
 * loudness, Powers filters the samples and gathers their power in tenths of a second, Windows
 * averages these over overlapping stretches, and Gated averages the windows again without the
 * quiet ones. The phone's figure takes the same path with one more filter. SeamJump works on the
 * plain samples instead.
 */
#include "sound/Loudness.h"

#include <algorithm>
#include <functional>
#include <future>
#include <numbers>

namespace sound {

namespace {

// The coefficients are already divided by a0. The last two inputs and outputs are kept inside, so
// each channel needs filters of its own.
struct Biquad {
    double b0, b1, b2, a1, a2, x1 = 0, x2 = 0, y1 = 0, y2 = 0;

    double Step(double x) {
        double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
        x2 = x1, x1 = x, y2 = y1, y1 = y;
        return y;
    }
};

Biquad HighPass(double frequency, double resonance) {
    double k = std::tan(std::numbers::pi * frequency / RATE), a0 = 1 + k / resonance + k * k;
    return {1 / a0, -2 / a0, 1 / a0, 2 * (k * k - 1) / a0, (1 - k / resonance + k * k) / a0};
}

// The head's part in hearing: high notes seem louder.
Biquad HighShelf() {
    double k = std::tan(std::numbers::pi * 1681.97 / RATE), resonance = 0.70717524;
    double high = 1.58486, middle = std::pow(high, 0.4996667741545416), a0 = 1 + k / resonance + k * k;
    return {(high + middle * k / resonance + k * k) / a0, 2 * (k * k - high) / a0, (high - middle * k / resonance + k * k) / a0,
            2 * (k * k - 1) / a0, (1 - k / resonance + k * k) / a0};
}

// The tiny addend keeps silence finite, at about -120.7, instead of the logarithm of 0.
double Level(double power) { return -0.691 + 10 * std::log10(power + 1e-12); }

// The power of each tenth of a second, as the ear weighs it.
std::vector<double> Powers(const Channel& channel, double speakerFrom) {
    std::size_t block = RATE / 10;
    // Rounded up, so a last part shorter than a tenth has its own entry. It is still divided by a
    // whole block and so counts as quieter.
    std::vector<double> powers((channel.size() + block - 1) / block);
    Biquad shelf = HighShelf(), deep = HighPass(38.13547, 0.5003270), speaker = HighPass(speakerFrom, 0.7071);
    for (std::size_t i = 0; i < channel.size(); ++i) {
        double x = deep.Step(shelf.Step(channel[i]));
        if (speakerFrom > 0) x = speaker.Step(x);
        powers[i / block] += x * x / double(block);
    }
    return powers;
}

std::vector<double> Powers(const Stereo& sound, double speakerFrom) {
    // The left channel runs on a thread of its own, and get() waits for it before `sound` can go
    // away. The powers of both sides are added, not averaged.
    auto left = std::async(std::launch::async, [&] { return Powers(sound.left, speakerFrom); });
    std::vector<double> powers = Powers(sound.right, speakerFrom);
    std::ranges::transform(powers, left.get(), powers.begin(), std::plus());
    return powers;
}

// The mean power of every `count` tenths of a second in a row.
std::vector<double> Windows(const std::vector<double>& powers, std::size_t count) {
    std::vector<double> windows;
    // The first window is made even when the sound is shorter than `count`, so the result isn't
    // empty. Five powers with a count of 4 give two windows, from 0 and from 1.
    for (std::size_t i = 0; i == 0 || i + count <= powers.size(); ++i) {
        double sum = 0;
        for (std::size_t j = i; j < std::min(i + count, powers.size()); ++j) sum += powers[j];
        windows.push_back(sum / double(count));
    }
    return windows;
}

double Gated(const std::vector<double>& windows) {
    auto mean = [&](double gate) {
        double sum = 0, count = 0;
        for (double power : windows)
            if (Level(power) > gate) sum += power, ++count;
        return count ? sum / count : 0;
    };
    // Averages twice: windows above -70 set the second gate 10 below their own level, and only
    // windows above that count. A first level of -20 puts the gate at -30, so pauses don't pull
    // the result down.
    return Level(mean(std::max(-70.0, Level(mean(-70)) - 10)));
}

}  // namespace

Loudness Measure(const Stereo& sound) {
    Loudness result;
    // Without samples the defaults of Loudness stand, -70 and a peak of 0.
    if (!sound.Length()) return result;
    std::vector<double> powers = Powers(sound, 0), brief = Windows(powers, 2);
    result.whole = float(Gated(Windows(powers, 4)));
    result.loudest = float(Level(*std::max_element(brief.begin(), brief.end())));
    for (const Channel* channel : {&sound.left, &sound.right})
        for (float sample : *channel) result.peak = std::max(result.peak, std::abs(sample));
    return result;
}

float LoudnessOnPhone(const Stereo& sound) { return float(Gated(Windows(Powers(sound, 250), 4))); }

float SeamJump(const Stereo& loop) {
    // The second difference is what a click is made of: compare the seam's with those around it, or with the softest click heard.
    float worst = 0;
    std::ptrdiff_t length = std::ptrdiff_t(loop.Length());
    for (const Channel* channel : {&loop.left, &loop.right}) {
        auto bend = [&](std::ptrdiff_t i) {
            auto at = [&](std::ptrdiff_t k) { return (*channel)[std::size_t((k + length) % length)]; };
            return std::abs(at(i - 1) - 2 * at(i) + at(i + 1));
        };
        // These two bends reach across the seam, centred on the last sample and the first. The
        // loop below starts at 2 to keep the seam out of `usual`: a seam of 0.02 against a usual
        // 0.004 gives 5.
        float usual = 1e-3f, seam = std::max(bend(-1), bend(0));
        for (std::ptrdiff_t i = 2; i < 1000; ++i) usual = std::max({usual, bend(i), bend(-1 - i)});
        worst = std::max(worst, seam / usual);
    }
    return worst;
}

}  // namespace sound
