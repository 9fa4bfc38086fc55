/*
 * Turns a written score into a finished stereo sound and stores it. Parts are played on several
 * threads, each brought to its own loudness, and then summed in the order of the score, once dry
 * and once into a send that feeds one shared reverb. The sum is cleared, taped, levelled and
 * limited; the limiter comes after the last gain, so that nothing lifts a peak over the ceiling
 * again. Seeds come from part numbers, so the timing of threads can't alter the result.
 */
#include "sound/RenderScore.h"

#include <algorithm>
#include <functional>
#include <future>
#include <numbers>
#include <optional>
#include <semaphore>

#include "sound/Loudness.h"
#include "sound/Mixing.h"
#include "sound/Score.h"
#include "sound/SoundFile.h"
#include "sound/Voices.h"

namespace sound {

namespace {

// The game plays music at 0.7 of its volume and effects in full: they stand out a little, and briefly.
constexpr float MUSIC_LOUDNESS = -17, EFFECT_LOUDNESS = -18;
constexpr float CEILING = 0.84f;  // the encoder may overshoot a little

void SetLoudness(Stereo& sound, float now, float wanted) {
    // Near silence stays as it is, since it would otherwise get an enormous gain. From -23 to -17
    // is 6 decibels, about twice the amplitude.
    if (now > -69) Scale(sound, FromDecibels(wanted - now));
}

std::size_t LengthOf(const Score& score) {
    if (score.Loops()) return std::size_t(std::llround(score.length * RATE));
    double end = 0;
    for (const Part& part : score.parts)
        for (const Note& note : part.notes) end = std::max(end, note.start + note.length);
    // A last note that ends at 3 s in a room of 1.6 s gives 6.6 s. CutSilence later removes what
    // stays unused.
    return std::size_t((end + 2 + score.room) * RATE);
}

Stereo PlayPart(const Part& part, const Voice& voice, std::size_t length, bool loop, std::uint32_t seed) {
    Stereo sound(length);
    Random random(seed);
    // Pan -1 gives angle 0, all left; pan 0 gives about 0.71 on both sides. The squares add up to
    // 1, so the power stays the same wherever a part stands.
    float angle = (part.pan + 1) * std::numbers::pi_v<float> / 4;
    float left = std::cos(angle), right = std::sin(angle);
    for (const Note& note : part.notes) {
        Channel samples = voice.play(note, random);
        std::ptrdiff_t start = std::llround(note.start * RATE);
        // In a loop, a note at -0.1 s lands 0.1 s before the end; without one it is moved to 0.
        if (loop) start = (start + std::ptrdiff_t(length)) % std::ptrdiff_t(length);
        std::size_t at = std::size_t(std::max<std::ptrdiff_t>(start, 0));
        for (float sample : samples) {
            if (at == length) {
                if (!loop) break;
                at = 0;  // what rings beyond the end is heard at the start
            }
            sound.left[at] += sample * left;
            sound.right[at++] += sample * right;
        }
    }
    return sound;
}

void Add(Stereo& sum, const Stereo& sound, float share) {
    for (std::size_t i = 0; i < sum.Length(); ++i) {
        sum.left[i] += sound.left[i] * share;
        sum.right[i] += sound.right[i] * share;
    }
}

void CutSilence(Stereo& sound) {
    constexpr float SILENT = 0.0015f;
    std::size_t end = sound.Length();
    while (end > 1 && std::abs(sound.left[end - 1]) < SILENT && std::abs(sound.right[end - 1]) < SILENT) --end;
    // A hundredth of a second of the quiet tail stays. The fade covers twice that and ends at
    // exactly zero, so the cut makes no click.
    end = std::min(end + RATE / 100, sound.Length());
    sound.left.resize(end), sound.right.resize(end);
    std::size_t fade = std::min<std::size_t>(end, RATE / 50);
    for (std::size_t i = 0; i < fade; ++i) {
        float loud = float(i) / float(fade);
        sound.left[end - 1 - i] *= loud, sound.right[end - 1 - i] *= loud;
    }
}

Stereo PlayAsMixed(const Score& score, std::size_t number, std::size_t length) {
    const Part& part = score.parts[number];
    const Voice& voice = Voices().find(part.instrument)->second;
    Stereo sound = PlayPart(part, voice, length, score.Loops(), std::uint32_t(number + 1));
    if (voice.tremolo > 0) Tremolo(sound, voice.tremolo);
    if (voice.chorus > 0) Chorus(sound, voice.chorus, score.Loops());
    // Measured after tremolo and chorus, as both can change the loudness. A volume of -5 asks for
    // -28.
    Loudness loudness = Measure(sound);
    SetLoudness(sound, score.music ? loudness.whole : loudness.loudest, -23 + part.volume);
    return sound;
}

// Three tunes at once keep all processors busy; more would only take memory, 600 MB each.
class Turn {
public:
    Turn() { tunes.acquire(); }
    Turn(const Turn&) = delete;
    ~Turn() { tunes.release(); }

private:
    static inline std::counting_semaphore<> tunes{3};
};

Stereo Play(const Score& score) {
    constexpr std::size_t AT_ONCE = 6;  // players, so that a score that was changed is heard soon; each takes 70 MB
    std::optional<Turn> turn;
    if (score.music) turn.emplace();
    bool loop = score.Loops();
    Stereo sum(LengthOf(score)), send(sum.Length());
    std::vector<std::future<Stereo>> played;
    for (std::size_t i = 0; i < score.parts.size(); ++i) {
        // A sliding window: parts 0 to 5 start together, part 6 once part 0 has been added. The
        // size before the push is the number of the new part.
        while (played.size() < std::min(score.parts.size(), i + AT_ONCE))
            played.push_back(std::async(std::launch::async, PlayAsMixed, std::cref(score), played.size(), sum.Length()));
        Stereo sound = played[i].get();
        const Part& part = score.parts[i];
        Add(sum, sound, 1);
        Add(send, sound, Voices().find(part.instrument)->second.reverb * part.reverb);
    }
    Add(sum, Reverb(send, score.room, loop), 1);
    Clear(sum, loop);
    Tape(sum, score.tape, loop);
    if (score.music) {
        SetLoudness(sum, Measure(sum).whole, MUSIC_LOUDNESS);
        Compress(sum, loop);
    }
    // Measured afresh, because Compress has moved the loudness set before it.
    Loudness loudness = Measure(sum);
    if (score.music) SetLoudness(sum, loudness.whole, MUSIC_LOUDNESS + score.level);
    else SetLoudness(sum, loudness.loudest, EFFECT_LOUDNESS + score.level);
    Limit(sum, CEILING, loop);
    if (!loop) CutSilence(sum);
    return sum;
}

}  // namespace

void RenderScore(const std::filesystem::path& score, const std::filesystem::path& file) { WriteSound(Play(ReadScore(score)), file); }

std::vector<std::string> ScoreLabels(const std::filesystem::path& score) { return ReadScore(score).labels; }

}  // namespace sound
