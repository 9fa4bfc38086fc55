#include <algorithm>
#include <numbers>

#include "sound/Voices.h"
#include "sound/Wave.h"

// A plucked string is a short noise running round and round in it, a little duller at each turn.

namespace sound {

namespace {

struct Plucked {
    const char* name;
    float pick;      // brightness of the pluck, as a frequency in Hz
    float dullness;  // 0 to 1: how much each turn takes off the top
    float fade;      // seconds to fall by 60 decibels at middle C
    float place;     // where along the string the finger pulls
    float body;      // frequency at which the wood answers
    float damping;   // seconds to fall silent after the note's end
    float drive;     // 0 to 1: growl, so that small speakers carry the deep notes
    float reverb;
};

const Plucked INSTRUMENTS[] = {
    {"harp", 6000, 0.2f, 3.6f, 0.41f, 240, 0.9f, 0, 0.35f},           {"nylon-guitar", 5000, 0.24f, 2.6f, 0.23f, 210, 0.15f, 0, 0.2f},
    {"pizzicato", 3600, 0.42f, 0.6f, 0.3f, 330, 0.25f, 0, 0.3f},      {"koto", 7000, 0.12f, 2.2f, 0.09f, 380, 0.5f, 0, 0.25f},
    {"upright-bass", 1200, 0.33f, 1.6f, 0.22f, 130, 0.09f, 1, 0.06f},
};

// One turn of the string just after the finger lets go: every overtone that has no knot under the finger.
Channel Pull(const Plucked& instrument, float frequency, int length, float strength) {
    Channel string(std::size_t(length), 0.0f);
    float soft = instrument.pick * (0.4f + 0.9f * strength), energy = 0;
    for (int n = 1; n <= length / 2 && frequency * float(n) < 12000; ++n) {
        float dark = frequency * float(n) / soft;
        float level = std::sin(std::numbers::pi_v<float> * float(n) * instrument.place) / (float(n) * (1 + dark * dark));
        if (std::abs(level) < 0.0005f) continue;
        energy += level * level;
        for (int i = 0; i < length; ++i) string[i] += level * Sine(double(n) * i / length);
    }
    for (float& x : string) x *= 0.6f * strength / std::sqrt(energy);
    return string;
}

Channel Play(const Plucked& instrument, const Note& note, Random& random) {
    constexpr float PI = std::numbers::pi_v<float>;
    float frequency = Frequency(note.pitch);
    float fade = instrument.fade * std::exp2((60 - note.pitch) / 24);
    Channel out(std::size_t(std::min<double>(fade, note.length + instrument.damping * 3) * RATE) + 1);

    float dullness = instrument.dullness * std::min(1.0f, 0.5f + 130 / frequency);
    float turn = 2 * PI * frequency / RATE;
    float filterDelay = std::atan2(dullness * std::sin(turn), 1 - dullness * std::cos(turn)) / turn;
    float period = RATE / frequency - filterDelay;
    int length = int(period - 0.3f);
    float rest = period - float(length), allpass = (1 - rest) / (1 + rest);

    Channel pulled = Pull(instrument, frequency, length, note.strength);

    float keep = std::pow(10.0f, -3 / (frequency * fade)), dull = 0, before = 0, turned = 0;
    Filter wood;
    wood.Tune(instrument.body, 1.6f);
    float damper = 1, damperFade = std::exp(-1 / (instrument.damping * 0.5f * RATE));
    for (std::size_t i = 0, at = 0; i < out.size(); ++i, at = at + 1 == pulled.size() ? 0 : at + 1) {
        dull += (pulled[at] - dull) * (1 - dullness);
        turned = allpass * (dull - turned) + before;
        before = dull;
        pulled[at] = turned * keep;
        wood.Step(turned);
        float sound = (turned + wood.band * 0.7f) * damper;
        if (instrument.drive > 0) sound = std::tanh(sound * (1 + 2.5f * instrument.drive)) * 0.6f + 0.12f * sound * sound;
        out[i] = sound;
        if (i > note.length * RATE) damper *= damperFade;
    }
    Filter finger;
    finger.Tune(std::min(instrument.pick, 3000.0f), 0.7f);
    for (std::size_t i = 0; i < std::min<std::size_t>(out.size(), RATE / 40); ++i) {
        finger.Step(random.Next() * std::exp(-float(i) / (RATE * 0.004f)));
        out[i] = out[i] * Rise(float(i) / 60) + finger.band * 0.25f * note.strength;
    }
    return out;
}

}  // namespace

void AddPluckedVoices(VoiceMap& voices) {
    for (const Plucked& instrument : INSTRUMENTS) {
        voices[instrument.name] = {
            .play = [&instrument](const Note& note, Random& random) { return Play(instrument, note, random); },
            .reverb = instrument.reverb,
        };
    }
}

}  // namespace sound
