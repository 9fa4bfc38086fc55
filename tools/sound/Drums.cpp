#include <algorithm>

#include "sound/Voices.h"
#include "sound/Wave.h"

// Each drum is a skin (a tone that drops), a brush or stick (coloured noise), and metal (high tones at odd distances).

namespace sound {

namespace {

struct Drum {
    char letter;
    float from, to, skin, skinFade;          // Hz, Hz, level, seconds
    float colour, sharp, noise, rise, fade;  // Hz, resonance, level, seconds, seconds
    float metal, metalFade;                  // level, seconds
};

const Drum DRUMS[] = {
    {'k', 120, 52, 1.0f, 0.11f, 1800, 0.7f, 0.12f, 0, 0.006f, 0, 0},        // kick with a soft beater
    {'s', 210, 170, 0.3f, 0.045f, 2600, 0.5f, 0.55f, 0.002f, 0.07f, 0, 0},  // snare, tapped with a brush
    {'b', 0, 0, 0, 0, 3000, 0.5f, 0.3f, 0.1f, 0.09f, 0, 0},                 // brush drawn over the snare
    {'d', 200, 160, 0.55f, 0.07f, 2400, 0.5f, 0.8f, 0, 0.11f, 0, 0},        // snare with sticks
    {'c', 820, 780, 0.5f, 0.018f, 2400, 1.5f, 0.4f, 0, 0.012f, 0, 0},       // stick across the rim
    {'h', 0, 0, 0, 0, 8000, 0.8f, 0.4f, 0, 0.022f, 0.12f, 0.025f},          // closed hi-hat
    {'o', 0, 0, 0, 0, 7500, 0.7f, 0.3f, 0, 0.13f, 0.16f, 0.16f},            // open hi-hat
    {'r', 0, 0, 0, 0, 6500, 1.0f, 0.13f, 0, 0.08f, 0.2f, 0.35f},            // ride cymbal
    {'g', 0, 0, 0, 0, 4500, 0.5f, 0.3f, 0.35f, 0.7f, 0.12f, 0.9f},          // cymbal that swells
    {'t', 130, 92, 1.0f, 0.16f, 900, 0.7f, 0.12f, 0, 0.02f, 0, 0},          // low tom
    {'u', 210, 150, 1.0f, 0.12f, 1200, 0.7f, 0.12f, 0, 0.02f, 0, 0},        // high tom
    {'f', 95, 62, 1.2f, 0.28f, 420, 0.7f, 0.5f, 0, 0.05f, 0, 0},            // great deep drum
    {'x', 0, 0, 0, 0, 6200, 1.2f, 0.4f, 0.018f, 0.022f, 0, 0},              // shaker
    {'n', 0, 0, 0, 0, 2100, 2.2f, 1.0f, 0.001f, 0.028f, 0, 0},              // fingers snap
    {'p', 0, 0, 0, 0, 1300, 1.3f, 1.0f, 0.004f, 0.05f, 0, 0},               // hands clap
    {'j', 0, 0, 0, 0, 9000, 1.0f, 0.12f, 0.006f, 0.05f, 0.3f, 0.09f},       // sleigh bells
    {'m', 0, 0, 0, 0, 8000, 1.0f, 0.3f, 0.004f, 0.06f, 0.2f, 0.07f},        // tambourine
    {'w', 1050, 1000, 0.8f, 0.03f, 1500, 3.0f, 0.3f, 0, 0.01f, 0, 0},       // wood block
    {'q', 2300, 2250, 0.4f, 0.008f, 4200, 2.0f, 0.5f, 0, 0.006f, 0, 0},     // tick of a clock
};

Channel Play(const Note& note, Random& random) {
    auto drum = std::find_if(std::begin(DRUMS), std::end(DRUMS), [&](auto& d) { return d.letter == char(note.pitch); });
    double seconds = std::max({drum->skinFade, drum->rise + drum->fade, drum->metalFade}) * 7;
    Channel out(std::size_t(seconds * RATE));

    constexpr float METAL[] = {3140, 4230, 5170, 6310, 7690, 9220};
    double turns = 0;
    Filter stick, thin;
    stick.Tune(drum->colour * (0.85f + 0.3f * note.strength), drum->sharp);
    thin.Tune(drum->colour * 0.4f, 0.7f);
    float pitched = 1 + 0.015f * random.Next();
    for (std::size_t i = 0; i < out.size(); ++i) {
        float time = float(i) / RATE;
        float sound = 0;
        if (drum->skin > 0) {
            float frequency = drum->to + (drum->from - drum->to) * std::exp(-time / 0.025f);
            turns += frequency * pitched / RATE;
            sound += drum->skin * Sine(turns) * std::exp(-time / drum->skinFade) * std::min(1.0f, time / 0.001f);
        }
        float noise = time < drum->rise ? time / drum->rise : std::exp(-(time - drum->rise) / drum->fade);
        stick.Step(random.Next());
        thin.Step(stick.band);
        sound += thin.high * noise * drum->noise;
        if (drum->metal > 0) {
            float ring = 0;
            for (float tone : METAL) ring += Sine(double(time) * tone * pitched);
            sound += ring * 0.3f * drum->metal * std::exp(-time / drum->metalFade) * std::min(1.0f, time / (drum->rise + 0.001f));
        }
        out[i] = sound * note.strength;
    }
    return out;
}

}  // namespace

void AddDrums(VoiceMap& voices) {
    std::string letters;
    for (const Drum& drum : DRUMS) letters += drum.letter;
    voices["drums"] = {.play = Play, .reverb = 0.12f, .drums = letters};
}

}  // namespace sound
