#include "sound/Voices.h"
#include "sound/Wave.h"

// Noise and plain tones that slide from pitch to pitch and die away: what effects are built from.

namespace sound {

namespace {

// Rises for the note's attack, then falls to nothing at its end.
float Loudness(const Note& note, double time) {
    if (time < note.attack) return float(time) / note.attack;
    float left = float((note.length - time) / (note.length - note.attack));
    return left * left;
}

float PitchAt(const Note& note, double time) { return note.pitch + (note.glide - note.pitch) * float(time / note.length); }

Channel Noise(const Note& note, Random& random, float resonance) {
    Channel out(std::size_t(note.length * RATE));
    Filter colour, again;  // twice: once alone leaves a hiss around every rumble
    for (std::size_t i = 0; i < out.size(); ++i) {
        double time = double(i) / RATE;
        if (i % 32 == 0) {
            colour.Tune(Frequency(PitchAt(note, time)), resonance);
            again.Tune(Frequency(PitchAt(note, time)), resonance);
        }
        colour.Step(random.Next());
        again.Step(colour.band);
        out[i] = again.band / resonance * Loudness(note, time) * note.strength;
    }
    return out;
}

// `edge` from 0 (a sine) to 1 (a buzz).
Channel Tone(const Note& note, float edge) {
    Channel out(std::size_t(note.length * RATE));
    double turns = 0, step = 0;
    for (std::size_t i = 0; i < out.size(); ++i) {
        double time = double(i) / RATE;
        if (i % 32 == 0) step = Frequency(PitchAt(note, time)) / RATE;
        turns += step;
        float softStart = Rise(float(i) / (0.003f * RATE));
        float tone = Sine(turns + edge * 0.35 * Sine(turns));
        if (edge > 0) tone += edge * 0.3f * Sine(turns * 2 + 0.2) + edge * 0.2f * Sine(turns * 3);
        out[i] = tone * Loudness(note, time) * softStart * note.strength;
    }
    return out;
}

}  // namespace

void AddRawVoices(VoiceMap& voices) {
    voices["noise"] = {.play = [](const Note& note, Random& random) { return Noise(note, random, 0.8f); }, .reverb = 0.1f};
    voices["wind"] = {.play = [](const Note& note, Random& random) { return Noise(note, random, 7); }, .reverb = 0.2f};
    voices["tone"] = {.play = [](const Note& note, Random&) { return Tone(note, 0); }, .reverb = 0.12f};
    voices["buzz"] = {.play = [](const Note& note, Random&) { return Tone(note, 1); }, .reverb = 0.12f};
}

}  // namespace sound
