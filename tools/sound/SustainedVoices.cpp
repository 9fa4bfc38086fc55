/*
 * Renders held notes by reading a wave in circles. DrawWave adds an instrument's overtones into
 * one period, made afresh for each note's frequency. Play sends one or more slightly detuned
 * readers round it, adds noise, filters the sum and shapes its loudness. Pitch and filter settings
 * are renewed every STRIDE samples, while loudness and the readers move at each sample.
 */
#include <algorithm>
#include <numbers>

#include "sound/Voices.h"
#include "sound/Wave.h"

// Bowed, blown and electric sounds: waves drawn from their overtones, several players a little apart,
// a breath, a vibrato that comes late, and a filter that opens with the tone.

namespace sound {

namespace {

// Gives 1 at the centre and 0.37 one width away. The place is fixed in hertz, so which overtones
// it lifts depends on the note, as with the resonances of a body or a mouth.
float Bump(float frequency, float centre, float width) {
    float away = (frequency - centre) / width;
    return std::exp(-away * away);
}

// How loud overtone `n` is, which lies at frequency `f`; 1 is the note itself.
float Fall(int n, float steepness) { return std::pow(float(n), -steepness); }

float Strings(int n, float f) { return Fall(n, 1.05f) * (0.6f + 0.6f * Bump(f, 500, 300) + 0.4f * Bump(f, 2600, 1200)); }
float SoftPad(int n, float) { return Fall(n, 1.7f); }
// Even overtones are weak but gain with n: the factor is 0.11 at 2 and 0.27 at 10. The divisor
// halves the level at 3800 Hz.
float Clarinet(int n, float f) {
    float odd = n % 2 ? 1 : 0.07f + 0.02f * float(n);
    return odd * Fall(n, 0.9f) / (1 + std::pow(f / 3800, 4.0f));
}
float Flute(int n, float) { return n == 1 ? 1 : n == 2 ? 0.4f : n == 3 ? 0.2f : 0.6f * Fall(n, 2); }
float MutedTrumpet(int n, float f) { return Fall(n, 0.6f) * (0.5f + Bump(f, 1500, 700) + 0.3f * Bump(f, 3200, 900)); }
float Brass(int n, float f) { return Fall(n, 0.8f) * (0.6f + 0.7f * Bump(f, 1200, 900)); }
float Organ(int n, float) {
    // Indexed by overtone; entry 0 is a filler, since n starts at 1.
    constexpr float PIPES[] = {0, 1, 0.7f, 0.4f, 0.35f, 0, 0.16f, 0, 0.14f};
    return n <= 8 ? PIPES[n] : 0;
}
float Choir(int n, float f) { return Fall(n, 0.7f) * (0.05f + Bump(f, 420, 190) + 0.45f * Bump(f, 900, 260) + 0.1f * Bump(f, 2700, 500)); }
float Glass(int n, float) { return n == 1 ? 1 : n == 3 ? 0.14f : n == 4 ? 0.05f : 0; }
float Reed(int n, float f) { return Fall(n, 0.7f) * (0.5f + 0.8f * Bump(f, 900, 700)) / (1 + std::pow(f / 4200, 4.0f)); }
float Theremin(int n, float) { return n == 1 ? 1 : n == 2 ? 0.28f : n == 3 ? 0.1f : n == 4 ? 0.04f : 0; }

struct Sustained {
    const char* name;
    float (*overtone)(int number, float frequency);
    int players;
    float apart;            // cents between the outer players
    float attack, release;  // seconds
    float vibrato, speed;   // cents, and times a second
    float breath;           // share of noise
    float open;             // how far the filter opens, in multiples of the note; 0: no filter
    float tremble;          // 0 to 1: loudness shaken by the bow or the wind
    float slide;            // seconds in which a note comes from a little below
    float reverb, chorus;
};

const Sustained INSTRUMENTS[] = {
    {"strings", Strings, 5, 16, 0.16f, 0.35f, 9, 5.2f, 0.015f, 9, 0, 0, 0.4f, 0.6f},
    {"tremolo-strings", Strings, 4, 18, 0.07f, 0.2f, 5, 5.5f, 0.03f, 8, 0.65f, 0, 0.4f, 0.6f},
    {"pad", SoftPad, 5, 20, 0.7f, 1.2f, 3, 0.4f, 0, 7, 0, 0, 0.45f, 0.8f},
    {"choir", Choir, 5, 22, 0.35f, 0.6f, 14, 4.8f, 0.02f, 0, 0, 0, 0.5f, 0.7f},
    {"glass", Glass, 3, 9, 0.4f, 1.0f, 4, 3.1f, 0.004f, 0, 0.1f, 0, 0.5f, 0.5f},
    {"clarinet", Clarinet, 1, 0, 0.045f, 0.09f, 9, 4.9f, 0.02f, 16, 0, 0.03f, 0.3f, 0},
    {"flute", Flute, 1, 0, 0.07f, 0.1f, 16, 5.1f, 0.03f, 0, 0.06f, 0.02f, 0.35f, 0},
    {"muted-trumpet", MutedTrumpet, 1, 0, 0.035f, 0.09f, 13, 5.3f, 0.012f, 12, 0, 0.045f, 0.32f, 0},
    {"brass", Brass, 3, 12, 0.04f, 0.13f, 5, 5.0f, 0.01f, 9, 0, 0.02f, 0.25f, 0.3f},
    {"accordion", Reed, 2, 15, 0.05f, 0.1f, 3, 4.5f, 0.01f, 0, 0, 0, 0.2f, 0.15f},
    {"organ", Organ, 2, 5, 0.03f, 0.12f, 7, 5.6f, 0.012f, 0, 0.08f, 0, 0.5f, 0.4f},
    {"theremin", Theremin, 1, 0, 0.12f, 0.25f, 34, 5.6f, 0, 0, 0, 0.14f, 0.5f, 0},
};

Channel DrawWave(const Sustained& instrument, float frequency) {
    constexpr int SIZE = 2048;
    // The extra sample repeats the first, so reading between index and index + 1 needs no wrap.
    Channel wave(SIZE + 1);
    float power = 0;
    // The limit lies well under half the sample rate, so that overtones don't fold back as false
    // tones. At 440 Hz 29 of them fit.
    for (int n = 1; n <= 64 && frequency * float(n) < 13000; ++n) {
        float level = instrument.overtone(n, frequency * float(n));
        if (level < 0.0005f) continue;
        power += level * level;
        double turns = n * 0.381966;  // spread phases keep the wave's peaks low
        for (int i = 0; i <= SIZE; ++i) wave[i] += level * Sine(turns + double(n) * i / SIZE);
    }
    // Sines of different n add in power, so each wave ends up with the same RMS, about 0.35,
    // however rich it is.
    for (float& sample : wave) sample *= 0.5f / std::sqrt(power);
    return wave;
}

Channel Play(const Sustained& instrument, const Note& note, Random& random) {
    float frequency = Frequency(note.pitch);
    Channel wave = DrawWave(instrument, frequency);
    int size = int(wave.size()) - 1;
    // Three releases are six time constants of fadeOut, which leaves about 0.0025 of the loudness
    // at the end.
    Channel out(std::size_t((note.length + instrument.release * 3) * RATE));

    struct Player {
        double place, step;  // in the wave, and how far it goes at each sample
        float detune;
    };
    std::vector<Player> players;
    for (int i = 0; i < instrument.players; ++i) {
        // Spreads the players evenly from -1 to 1: five that are 16 cents apart get -8, -4, 0, 4
        // and 8, and each is then put off a little by chance.
        float side = instrument.players > 1 ? 2 * float(i) / float(instrument.players - 1) - 1 : 0;
        players.push_back({(0.5 + 0.499 * random.Next()) * size, 0, instrument.apart / 2 * (side + 0.15f * random.Next())});
    }

    Filter tone, breath;
    breath.Tune(std::min(frequency * 3, 6000.0f), 0.9f);
    float loud = 0, fadeIn = 1 - std::exp(-1 / (instrument.attack * 0.4f * RATE));
    float fadeOut = 1 - std::exp(-1 / (instrument.release * 0.5f * RATE));
    float shake = 0, shakeTarget = 0;
    float swell = 0.5f + 0.5f * random.Next();
    constexpr int STRIDE = 32;  // the slow movements are worked out this often
    for (std::size_t i = 0; i < out.size(); ++i) {
        float seconds = float(i) / RATE;
        bool held = seconds < note.length;
        // This also runs at i = 0, and has to: until then each player's step is 0 and the tone
        // filter isn't tuned.
        if (i % STRIDE == 0) {
            // Vibrato sets in after 0.18 s and is full at 0.68 s.
            float settled = std::clamp((seconds - 0.18f) / 0.5f, 0.0f, 1.0f);
            float bend = instrument.vibrato * settled * Sine(seconds * instrument.speed + swell);
            // Starts 60 cents flat and closes in: with a slide of 0.14 s, about 8 cents are left
            // after that time.
            if (instrument.slide > 0) bend -= 60 * std::exp(-seconds / (instrument.slide * 0.5f));
            for (Player& player : players) player.step = frequency * std::exp2((bend + player.detune) / 1200) / RATE * float(size);
            // A clarinet note of strength 0.7 opens from 3.8 to 12.2 times its frequency as loud
            // goes from 0 to 1.
            float open = instrument.open * (0.25f + 0.75f * loud) * note.strength;
            if (open > 0) tone.Tune(frequency * (1 + open), 0.7f);
            // A new target comes every 2560 samples, about 58 ms; shake drifts towards it, so the
            // loudness doesn't jump.
            if (instrument.tremble > 0 && i % (STRIDE * 80) == 0) shakeTarget = random.Next();
        }
        // The release starts from whatever the attack has reached, so a note that is cut short
        // fades without a step.
        loud += held ? (1 - loud) * fadeIn : -loud * fadeOut;
        float sound = 0;
        for (Player& player : players) {
            int index = int(player.place);
            sound += wave[index] + (wave[index + 1] - wave[index]) * float(player.place - index);
            player.place += player.step;
            if (player.place >= size) player.place -= size;
        }
        // Players out of step add in power, so the root keeps five about as loud as one.
        sound /= std::sqrt(float(players.size()));
        if (instrument.breath > 0) {
            breath.Step(random.Next());
            sound += breath.band * instrument.breath * 2;
        }
        if (instrument.open > 0) tone.Step(sound), sound = tone.low;
        if (instrument.tremble > 0) shake += (shakeTarget - shake) * 0.002f, sound *= 1 + instrument.tremble * shake;
        out[i] = sound * loud * note.strength;
    }
    return out;
}

}  // namespace

void AddSustainedVoices(VoiceMap& voices) {
    for (const Sustained& instrument : INSTRUMENTS) {
        // tremolo keeps its default of 0: tremble is already drawn into the notes.
        voices[instrument.name] = {
            .play = [&instrument](const Note& note, Random& random) { return Play(instrument, note, random); },
            .reverb = instrument.reverb,
            .chorus = instrument.chorus,
        };
    }
}

}  // namespace sound
