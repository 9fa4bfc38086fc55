/*
 * Shapes a stereo sound with swaying, echoes, filters and control of its level. Reverb returns a
 * new sound, the room's answer alone, and the other effects change the sound they are given.
 * Effects that remember earlier samples go through Run, which lets a loop carry on from its own
 * end, and swaying speeds come from WholeTurns so that they join up too. Limit looks ahead as well
 * as back, so it wraps around the loop by itself.
 */
#include "sound/Mixing.h"

#include <algorithm>
#include <array>
#include <deque>

#include "sound/Wave.h"

namespace sound {

namespace {

// Runs an effect over the sound. For a loop it has heard the end before, so that is what it remembers at the start.
template <class Effect>
void Run(Stereo& sound, bool loop, Effect effect) {
    std::size_t end = loop ? std::min<std::size_t>(sound.Length(), 8 * RATE) : 0;
    for (std::size_t i = sound.Length() - end; i < sound.Length(); ++i) {
        // The warm-up works on copies: only the effect's memory is wanted, and the end must still
        // be untouched when the second pass gets there. It passes real positions, so sways are in
        // their right place as well.
        float left = sound.left[i], right = sound.right[i];
        effect(i, left, right);
    }
    for (std::size_t i = 0; i < sound.Length(); ++i) effect(i, sound.left[i], sound.right[i]);
}

// The speed nearest to `perSecond` that has come full circle at the end of the sound.
double WholeTurns(const Stereo& sound, double perSecond) {
    // In turns per sample, and at least one turn in the whole sound. At 0.43 per second, 10
    // seconds hold 4.3 turns, which becomes 4.
    return std::max(1.0, std::round(perSecond * sound.Seconds())) / double(std::max<std::size_t>(sound.Length(), 1));
}

// A ring in which `at` marks the newest sample, so Ago(0) is the last one written. A delay must
// stay shorter than the memory; the 4 spare samples leave room for rounding and for the neighbour
// read between samples.
class Delay {
public:
    explicit Delay(double seconds) : memory(std::size_t(seconds * RATE) + 4) {}

    void Write(float sample) {
        at = at + 1 == memory.size() ? 0 : at + 1;
        memory[at] = sample;
    }

    float Ago(std::size_t samples) const { return memory[at >= samples ? at - samples : at + memory.size() - samples]; }

    // Between two samples, for delays that move.
    float Ago(float samples) const {
        std::size_t whole = std::size_t(samples);
        float rest = samples - float(whole);
        // A delay of 100.25 takes three quarters of sample 100 and one quarter of sample 101, so a
        // moving delay glides instead of jumping.
        return Ago(whole) + (Ago(whole + 1) - Ago(whole)) * rest;
    }

private:
    std::vector<float> memory;
    std::size_t at = 0;
};

// Smears a click into a soft cloud.
class Diffuser {
public:
    explicit Diffuser(double seconds) : delay(seconds), length(std::size_t(seconds * RATE)) {}

    float Step(float input) {
        float old = delay.Ago(length), fresh = input + old * 0.6f;
        // The same 0.6 feeds back here and is taken off below, which makes an all-pass filter: it
        // spreads sound in time but leaves the strength of each pitch alone.
        delay.Write(fresh);
        return old - fresh * 0.6f;
    }

private:
    Delay delay;
    std::size_t length;
};

}  // namespace

void Tremolo(Stereo& sound, float amount) {
    double turn = WholeTurns(sound, 4.2);
    for (std::size_t i = 0; i < sound.Length(); ++i) {
        // The sides move against each other: an amount of 0.4 takes each between 0.8 and 1.2, one
        // up while the other is down.
        float side = 0.5f * amount * Sine(turn * double(i));
        sound.left[i] *= 1 + side;
        sound.right[i] *= 1 - side;
    }
}

void Chorus(Stereo& sound, float amount, bool loop) {
    Delay left(0.03), right(0.03);
    double slow = WholeTurns(sound, 0.43), quick = WholeTurns(sound, 0.71);
    // The delayed copy adds about amount squared to the power, and this takes it off again, so
    // more chorus isn't louder.
    float own = 1 / std::sqrt(1 + amount * amount);
    Run(sound, loop, [&, amount](std::size_t i, float& l, float& r) {
        float dryLeft = l, dryRight = r;
        left.Write(l), right.Write(r);
        float sway = Sine(slow * double(i)), shake = Sine(quick * double(i) + 0.25);
        // Each side hears the other's delayed sound, and the slow sway has opposite signs, so one
        // side's delay grows while the other's shrinks.
        l = (dryLeft + amount * right.Ago(0.0125f * RATE + 90 * sway + 25 * shake)) * own;
        r = (dryRight + amount * left.Ago(0.0165f * RATE - 90 * sway + 25 * shake)) * own;
    });
}

Stereo Reverb(const Stereo& sound, float seconds, bool loop) {
    constexpr int LINES = 8;
    // Uneven lengths keep the echoes of different lines from falling together.
    constexpr double LENGTHS[LINES] = {0.0297, 0.0371, 0.0411, 0.0437, 0.0503, 0.0571, 0.0617, 0.0683};
    std::vector<Delay> lines;
    std::array<float, LINES> keep, dull{};
    for (int i = 0; i < LINES; ++i) {
        lines.emplace_back(LENGTHS[i] + 0.002);
        // Sets each line's loss so that all fade by 60 dB in `seconds`. For 2 seconds, the line of
        // 0.0503 s keeps 10^(-3 * 0.0503 / 2) = 0.84 a pass, and after about 40 passes a
        // thousandth is left.
        keep[i] = std::pow(10.0f, float(-3 * LENGTHS[i] / seconds));
    }
    std::vector<Diffuser> diffuse[2] = {{Diffuser(0.0047), Diffuser(0.0083), Diffuser(0.0126)},
                                        {Diffuser(0.0051), Diffuser(0.0078), Diffuser(0.0133)}};
    Delay before[2] = {Delay(0.02), Delay(0.024)};
    Filter deep[2];
    for (Filter& filter : deep) filter.Tune(220, 0.7f);  // rooms that answer the bass sound muddy
    Stereo room = sound;
    double turn = WholeTurns(sound, 0.5);
    float even = 0.8f * std::sqrt(1 - keep[4] * keep[4]);  // long rooms aren't louder
    Run(room, loop, [&](std::size_t i, float& l, float& r) {
        // Read before this sample is written: the room answers about 18 ms later on the left and
        // 22 ms on the right, within the 20 and 24 ms the delays hold.
        float in[2] = {before[0].Ago(std::size_t(RATE / 55)), before[1].Ago(std::size_t(RATE / 45))};
        before[0].Write(l), before[1].Write(r);
        for (int side = 0; side < 2; ++side) {
            deep[side].Step(in[side]);
            in[side] = deep[side].high;
            for (Diffuser& diffuser : diffuse[side]) in[side] = diffuser.Step(in[side]);
        }
        std::array<float, LINES> out;
        for (int k = 0; k < LINES; ++k) {
            double length = LENGTHS[k] * RATE;
            // Two lines sway by up to 12 samples, which keeps the tail from ringing on fixed
            // pitches. The 0.002 s added to each line leaves room for this.
            out[k] = k < 2 ? lines[k].Ago(float(length) + 12 * Sine(turn * double(i) + 0.5 * k)) : lines[k].Ago(std::size_t(length));
        }
        l = 0.4f * in[0] + even * (out[0] - out[2] + out[4] - out[6]);  // the nearest walls answer first
        r = 0.4f * in[1] + even * (out[1] - out[3] + out[5] - out[7]);
        // Applies the line's loss and smooths the result, so high notes die away sooner with every
        // pass.
        for (int k = 0; k < LINES; ++k) out[k] = dull[k] += (out[k] * keep[k] - dull[k]) * 0.62f;
        for (int half = 1; half < LINES; half *= 2)  // every line feeds every other one equally
            for (int k = 0; k < LINES; ++k)
                if (!(k & half)) {
                    // Each sum and difference keeps the power: 1 and 0 become 0.707 and 0.707,
                    // whose squares add up to 1 again. Without the factor every round would make
                    // the tail louder.
                    float a = out[k], b = out[k | half];
                    out[k] = (a + b) * 0.70710678f, out[k | half] = (a - b) * 0.70710678f;
                }
        for (int k = 0; k < LINES; ++k) lines[k].Write(out[k] + in[k % 2] * 0.5f);
    });
    return room;
}

void Tape(Stereo& sound, float amount, bool loop) {
    // Must leave early: even with an amount of 0, the code below would delay the sound by 6 ms and
    // filter its top.
    if (amount <= 0) return;
    Delay left(0.02), right(0.02);
    double slow = WholeTurns(sound, 0.55), quick = WholeTurns(sound, 6.3);
    Filter top[2];
    // An amount of 0.5 puts the corner at 16000 - 4250 = 11750 Hz.
    for (Filter& filter : top) filter.Tune(16000 - 8500 * amount, 0.62f);
    Run(sound, loop, [&](std::size_t i, float& l, float& r) {
        left.Write(l), right.Write(r);
        float place = 0.006f * RATE + amount * (45 * Sine(slow * double(i)) + 0.8f * Sine(quick * double(i)));
        top[0].Step(left.Ago(place)), top[1].Step(right.Ago(place));
        l = top[0].low, r = top[1].low;
    });
}

void Clear(Stereo& sound, bool loop) {
    Filter deep[2], top[2];
    for (Filter& filter : deep) filter.Tune(55, 0.7f);
    for (Filter& filter : top) filter.Tune(1700, 0.6f);
    Run(sound, loop, [&](std::size_t, float& l, float& r) {
        deep[0].Step(l), deep[1].Step(r);
        top[0].Step(deep[0].high), top[1].Step(deep[1].high);
        // What is left above 55 Hz, with 0.7 of its top added once more, so notes far above 1700
        // Hz come out about 1.7 times as strong.
        l = deep[0].high + 0.7f * top[0].high, r = deep[1].high + 0.7f * top[1].high;
    });
}

void Compress(Stereo& sound, bool loop) {
    constexpr float THRESHOLD = 0.03f;  // mean square, a little above an ordinary passage
    float power = 0, gain = 1;
    Run(sound, loop, [&](std::size_t, float& l, float& r) {
        float now = l * l + r * r;
        // The measured power rises six times as fast as it falls, so loud moments are caught soon
        // and the level doesn't pump between beats.
        power += (now - power) * (now > power ? 0.0012f : 0.0002f);
        // Twice the threshold gives 0.5^0.28 = 0.82. One gain serves both sides, so the sound
        // doesn't lean to one of them.
        float wanted = power > THRESHOLD ? std::pow(THRESHOLD / power, 0.28f) : 1;
        gain += (wanted - gain) * 0.003f;
        l *= gain, r *= gain;
    });
}

void Limit(Stereo& sound, float ceiling, bool loop) {
    std::ptrdiff_t length = std::ptrdiff_t(sound.Length()), reach = RATE / 250;
    if (length <= 4 * reach) {  // too short to turn down gently
        float peak = 0;
        for (std::ptrdiff_t i = 0; i < length; ++i) peak = std::max({peak, std::abs(sound.left[i]), std::abs(sound.right[i])});
        if (peak > ceiling) Scale(sound, ceiling / peak);
        return;
    }
    // A loop looks across its seam, other sounds repeat their first or last sample. Adding
    // `length` once is enough, since `i` starts at -2 * reach and short sounds have already
    // returned.
    auto index = [&](std::ptrdiff_t i) { return loop ? (i + length) % length : std::clamp<std::ptrdiff_t>(i, 0, length - 1); };
    auto need = [&](std::ptrdiff_t i) {
        i = index(i);
        return std::min(1.0f, ceiling / std::max({std::abs(sound.left[i]), std::abs(sound.right[i]), 1e-9f}));
    };
    // The lowest gain needed within reach, then its mean over as much: never above what any peak needs.
    Channel lowest(std::size_t(length + 2 * reach));
    // Positions and gains both rise from front to back, so the front is the lowest gain in the
    // window. Older gains that aren't lower than the new one can't matter again and are dropped.
    std::deque<std::pair<std::ptrdiff_t, float>> window;
    // Starts early so that the window is full when the first value is stored. lowest[i] then
    // covers i - 2 * reach to i.
    for (std::ptrdiff_t i = -2 * reach; i < length + 2 * reach; ++i) {
        float gain = need(i);
        while (!window.empty() && window.back().second >= gain) window.pop_back();
        window.emplace_back(i, gain);
        while (window.front().first < i - 2 * reach) window.pop_front();
        if (i >= 0) lowest[std::size_t(i)] = window.front().second;
    }
    double sum = 0;
    for (std::ptrdiff_t i = 0; i < 2 * reach; ++i) sum += lowest[std::size_t(i)];
    // The mean runs over lowest[i] to lowest[i + 2 * reach - 1]. Each of these windows contains
    // sample i, so none of the values, nor their mean, is above what it needs. The gain starts to
    // fall about 8 ms before a peak.
    for (std::ptrdiff_t i = 0; i < length; ++i) {
        float gain = float(sum / double(2 * reach));
        sound.left[i] *= gain, sound.right[i] *= gain;
        if (i + 2 * reach < std::ptrdiff_t(lowest.size())) sum += lowest[std::size_t(i + 2 * reach)] - lowest[std::size_t(i)];
    }
}

}  // namespace sound
