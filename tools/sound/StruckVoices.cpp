/*
 * Renders a struck note into a single channel. For the instruments in the table, Play adds up
 * fading sines, softens their start, mixes in a short burst of filtered noise for the mallet and,
 * where there is damping, silences the sound once the note's length is over. ElectricPiano gets
 * its overtones another way, by shaking the phase of a sine. AddStruckVoices enters both kinds in
 * the voice map under their names.
 */
#include <numbers>

#include "sound/Voices.h"
#include "sound/Wave.h"

// Bars, bells and strings that are hit: each rings in a handful of pure tones that die at their own pace.

namespace sound {

namespace {

struct Partial {
    float ratio;  // to the note's frequency
    float level;
    float fade;  // seconds until it is a third as loud, at middle C
};

struct Struck {
    const char* name;
    std::vector<Partial> partials;
    float touch;    // seconds that the mallet takes to make it sound
    float mallet;   // the knock of the hit
    float damping;  // seconds to fall silent when the note ends; 0 lets it ring
    float shimmer;  // cents between two strings or sides of one note
    float reverb, tremolo;
};

const Struck INSTRUMENTS[] = {
    {"vibraphone", {{1, 1, 2.2f}, {3.98f, 0.3f, 0.8f}, {10.1f, 0.08f, 0.2f}}, 0.002f, 0.05f, 0.35f, 0, 0.3f, 0.5f},
    {"marimba", {{1, 1, 0.36f}, {3.93f, 0.32f, 0.1f}, {9.4f, 0.12f, 0.035f}}, 0.0012f, 0.22f, 0, 0, 0.22f, 0},
    {"kalimba", {{1, 1, 0.7f}, {2.0f, 0.12f, 0.3f}, {5.6f, 0.13f, 0.06f}}, 0.001f, 0.14f, 0, 1, 0.25f, 0},
    {"music-box", {{1, 1, 0.9f}, {2.0f, 0.22f, 0.6f}, {5.42f, 0.2f, 0.22f}, {9.1f, 0.05f, 0.08f}}, 0.0006f, 0.08f, 0, 2, 0.3f, 0},
    {"celesta", {{1, 1, 0.9f}, {2.0f, 0.1f, 0.6f}, {4.0f, 0.2f, 0.3f}}, 0.0012f, 0.06f, 0.3f, 1, 0.3f, 0},
    {"glockenspiel", {{1, 1, 1.1f}, {2.76f, 0.35f, 0.45f}, {5.4f, 0.2f, 0.2f}, {8.9f, 0.08f, 0.08f}}, 0.0008f, 0.06f, 0, 0, 0.3f, 0},
    {"bell",
     {{0.5f, 0.3f, 2.6f},
      {1, 1, 1.9f},
      {1.19f, 0.35f, 1.5f},
      {1.5f, 0.2f, 1.1f},
      {2, 0.55f, 1.1f},
      {2.67f, 0.2f, 0.6f},
      {3.01f, 0.2f, 0.5f},
      {4.16f, 0.15f, 0.3f}},
     0.0008f,
     0.04f,
     0,
     2,
     0.4f,
     0},
    {"chime",
     {{1, 1, 1.2f}, {2.0f, 0.3f, 0.8f}, {3.0f, 0.18f, 0.5f}, {4.2f, 0.12f, 0.3f}, {6.8f, 0.06f, 0.12f}},
     0.0008f,
     0.03f,
     0,
     3,
     0.35f,
     0},
    {"wood", {{1, 1, 0.035f}, {2.57f, 0.5f, 0.02f}, {4.9f, 0.25f, 0.01f}}, 0.0005f, 0.4f, 0, 0, 0.12f, 0},
    {"metal",
     {{1, 1, 0.07f}, {1.47f, 0.8f, 0.06f}, {2.09f, 0.7f, 0.045f}, {2.56f, 0.6f, 0.04f}, {3.39f, 0.4f, 0.03f}, {4.65f, 0.3f, 0.02f}},
     0.0004f,
     0.3f,
     0,
     0,
     0.15f,
     0},
    {"felt-piano",
     {{1, 1, 1.5f},
      {2.001f, 0.6f, 1.2f},
      {3.003f, 0.34f, 0.9f},
      {4.007f, 0.24f, 0.7f},
      {5.013f, 0.15f, 0.55f},
      {6.02f, 0.11f, 0.45f},
      {7.03f, 0.07f, 0.4f},
      {8.05f, 0.05f, 0.3f}},
     0.007f,
     0.1f,
     0.14f,
     1.6f,
     0.25f,
     0},
};

Channel Play(const Struck& instrument, const Note& note, Random& random) {
    constexpr float PI = std::numbers::pi_v<float>;
    float frequency = Frequency(note.pitch);
    float height = std::exp2((60 - note.pitch) / 24);  // high notes are shorter: half as long after two octaves
    double longest = 0;
    // Seven time constants bring the slowest partial down to e^-7, under a thousandth. Damping
    // ends it sooner: a vibraphone note of 1 s at pitch 60 takes min(15.4, 1 + 0.35 * 4) = 2.4 s.
    // Without damping the note's length plays no part.
    for (const Partial& partial : instrument.partials) longest = std::max(longest, double(partial.fade * height) * 7);
    double seconds = instrument.damping > 0 ? std::min(longest, note.length + instrument.damping * 4) : longest;
    Channel out(std::size_t(seconds * RATE) + 1);

    for (const Partial& partial : instrument.partials) {
        // A hard hit brings out the high partials. Strength 0.7 keeps the table's levels; at 0.35
        // a partial of ratio 4 is halved once more, on top of the general loss of loudness.
        float bright = std::pow(note.strength / 0.7f, 0.5f * std::log2(std::max(partial.ratio, 1.0f)));
        // With shimmer, two copies at half level lie that many cents apart and beat slowly against
        // each other.
        for (int side = 0; side < (instrument.shimmer > 0 ? 2 : 1); ++side) {
            float tone = frequency * partial.ratio * std::exp2((side ? 0.5f : -0.5f) * instrument.shimmer / 1200);
            if (tone > 15000) continue;
            float turn = 2 * PI * tone / RATE;
            float fade = std::exp(-1 / (partial.fade * height * RATE));
            // Each sample turns the point (x, y) by one step and shrinks it a little, which draws
            // a fading sine without calling sin() in the loop. As y begins at 0, no partial starts
            // with a jump.
            float real = std::cos(turn) * fade, imaginary = std::sin(turn) * fade;
            float x = partial.level * bright * note.strength * (instrument.shimmer > 0 ? 0.5f : 1), y = 0;
            for (float& sample : out) {
                sample += y;
                float turned = x * real - y * imaginary;
                y = x * imaginary + y * real;
                x = turned;
            }
        }
    }

    // The ramp is meant to last touch seconds; the longest in the table, 0.007, fits into these 10
    // ms.
    for (std::size_t i = 0; i < std::min<std::size_t>(out.size(), RATE / 100); ++i) out[i] *= Rise(float(i) / (instrument.touch * RATE));

    Filter knock;
    knock.Tune(std::min(frequency * 2.5f, 5000.0f), 0.8f);
    // The noise has a time constant of 3 ms, so after 20 ms only about 0.001 of it is left to cut
    // off.
    std::size_t contact = std::min<std::size_t>(out.size(), RATE / 50);
    for (std::size_t i = 0; i < contact; ++i) {
        float hit = Rise(float(i) / (instrument.touch * RATE)) * std::exp(-float(i) / (RATE * 0.003f));
        knock.Step(random.Next() * hit);
        out[i] += knock.band * instrument.mallet * note.strength * 2;
    }
    if (instrument.damping > 0) {
        // The time constant is half the damping, so the four dampings allowed for above are eight
        // of them.
        float loud = 1, fade = std::exp(-1 / (instrument.damping * 0.5f * RATE));
        for (std::size_t i = std::size_t(note.length * RATE); i < out.size(); ++i) out[i] *= loud *= fade;
    }
    return out;
}

// A hammer on a tine beside a pickup: round when played softly, barking when hit.
Channel ElectricPiano(const Note& note, Random& random) {
    float frequency = Frequency(note.pitch);
    float fade = 1.6f * std::exp2((60 - note.pitch) / 26);
    double seconds = std::min(fade * 6.0, note.length + 0.4);
    Channel out(std::size_t(seconds * RATE));
    float body = 1, bark = 1, tine = 1, damper = 1;
    float bodyFade = std::exp(-1 / (fade * RATE)), barkFade = std::exp(-1 / (0.3f * RATE));
    float tineFade = std::exp(-1 / (0.07f * RATE)), damperFade = std::exp(-1 / (0.06f * RATE));
    double turns = 0, step = frequency / RATE;
    // A whole multiple keeps the tine in tune with the note, and the limit keeps it from passing
    // 7000 Hz: 14 at 440 Hz, 7 at 880 Hz.
    double tineRatio = std::min(14.0f, std::floor(7000 / frequency));
    float hardness = note.strength * note.strength;
    for (std::size_t i = 0; i < out.size(); ++i) {
        // Added to the phase below, this makes overtones: more for a hard hit, fewer as bark dies
        // away.
        float push = (0.06f + 0.27f * hardness * bark) * Sine(turns);
        float tone = Sine(turns + push) * body;
        float pickup = tone + 0.18f * tone * tone;
        out[i] = (pickup + 0.2f * hardness * tine * Sine(turns * tineRatio)) * note.strength * damper;
        turns += step;
        body *= bodyFade, bark *= barkFade, tine *= tineFade;
        if (i > note.length * RATE) damper *= damperFade;
    }
    for (std::size_t i = 0; i < std::min<std::size_t>(out.size(), 90); ++i) out[i] *= Rise(float(i) / 90);
    return out;
}

}  // namespace

void AddStruckVoices(VoiceMap& voices) {
    for (const Struck& instrument : INSTRUMENTS) {
        // The reference is to a row of the static table, not to a copy in the loop, so the stored
        // function can go on using it.
        voices[instrument.name] = {
            .play = [&instrument](const Note& note, Random& random) { return Play(instrument, note, random); },
            .reverb = instrument.reverb,
            .tremolo = instrument.tremolo,
        };
    }
    voices["electric-piano"] = {.play = ElectricPiano, .reverb = 0.2f, .chorus = 0.35f, .tremolo = 0.35f};
}

}  // namespace sound
