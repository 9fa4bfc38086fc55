/*
 * Turns note names and chord symbols into numbers and chooses the notes a hand would play for
 * them. ReadChord splits a symbol into root, quality and bass and fills a Chord from a table;
 * Chord::Degree then turns degrees into half steps, and Voicing tries many arrangements of them
 * and keeps the one that Effort rates lowest. Roots and basses are 0 to 11 without an octave,
 * while played pitches count from 60 as middle C. Nothing is remembered between calls: the caller
 * passes in the notes played before.
 */
#include "sound/Harmony.h"

#include <algorithm>
#include <cstdlib>
#include <numeric>

namespace sound {

namespace {

// `name` is what remains of a symbol without its root and bass. `scale` holds half steps for
// degrees 1 to 7, and `tones` are degrees, where 9 is the second an octave higher.
struct Quality {
    std::string_view name;
    std::array<int, 7> scale;
    std::vector<int> tones;
};

// Names are compared whole, so the order of rows doesn't matter. The sus chords repeat their
// second or fourth in the place of the third, so that degree 3, which PlainTones asks for, stays
// within the chord.
const Quality QUALITIES[] = {
    {"", {0, 2, 4, 5, 7, 9, 11}, {1, 3, 5}},           {"6", {0, 2, 4, 5, 7, 9, 11}, {1, 3, 5, 6}},
    {"69", {0, 2, 4, 5, 7, 9, 11}, {3, 5, 6, 9}},      {"add9", {0, 2, 4, 5, 7, 9, 11}, {1, 2, 3, 5}},
    {"maj7", {0, 2, 4, 5, 7, 9, 11}, {1, 3, 5, 7}},    {"maj9", {0, 2, 4, 5, 7, 9, 11}, {1, 3, 7, 9}},
    {"maj7#11", {0, 2, 4, 6, 7, 9, 11}, {3, 4, 7, 9}}, {"m", {0, 2, 3, 5, 7, 8, 10}, {1, 3, 5}},
    {"m6", {0, 2, 3, 5, 7, 9, 11}, {1, 3, 5, 6}},      {"m69", {0, 2, 3, 5, 7, 9, 11}, {3, 5, 6, 9}},
    {"m7", {0, 2, 3, 5, 7, 9, 10}, {1, 3, 5, 7}},      {"m9", {0, 2, 3, 5, 7, 9, 10}, {1, 3, 7, 9}},
    {"m11", {0, 2, 3, 5, 7, 9, 10}, {3, 4, 7, 9}},     {"madd9", {0, 2, 3, 5, 7, 8, 10}, {1, 2, 3, 5}},
    {"mmaj7", {0, 2, 3, 5, 7, 9, 11}, {1, 3, 5, 7}},   {"mmaj9", {0, 2, 3, 5, 7, 9, 11}, {3, 5, 7, 9}},
    {"m7b5", {0, 1, 3, 5, 6, 8, 10}, {1, 3, 5, 7}},    {"dim7", {0, 2, 3, 5, 6, 8, 9}, {1, 3, 5, 7}},
    {"aug", {0, 2, 4, 6, 8, 9, 11}, {1, 3, 5}},        {"7", {0, 2, 4, 5, 7, 9, 10}, {1, 3, 5, 7}},
    {"9", {0, 2, 4, 5, 7, 9, 10}, {1, 3, 7, 9}},       {"13", {0, 2, 4, 5, 7, 9, 10}, {1, 3, 6, 7}},
    {"7b9", {0, 1, 4, 5, 7, 8, 10}, {3, 5, 7, 9}},     {"7#9", {0, 3, 4, 6, 7, 8, 10}, {3, 5, 7, 9}},
    {"7#5", {0, 2, 4, 6, 8, 9, 10}, {1, 3, 5, 7}},     {"7#11", {0, 2, 4, 6, 7, 9, 10}, {3, 4, 7, 9}},
    {"7alt", {0, 1, 4, 6, 8, 8, 10}, {3, 5, 7, 9}},    {"sus2", {0, 2, 2, 5, 7, 9, 10}, {1, 2, 5}},
    {"sus4", {0, 2, 5, 5, 7, 9, 10}, {1, 4, 5}},       {"7sus4", {0, 2, 5, 5, 7, 9, 10}, {1, 4, 5, 7}},
    {"9sus4", {0, 2, 5, 5, 7, 9, 10}, {2, 4, 5, 7}},   {"5", {0, 2, 4, 5, 7, 9, 10}, {1, 5}},
};

// Semitones above C for a name such as "F#" at the start of `text`, which loses it; -1 for none.
int ReadNoteName(std::string_view& text) {
    if (text.empty() || text[0] < 'A' || text[0] > 'G') return -1;
    constexpr int WHITE_KEYS[] = {9, 11, 0, 2, 4, 5, 7};
    int pitch = WHITE_KEYS[text[0] - 'A'];
    text.remove_prefix(1);
    // Signs add up, and the result is wrapped into one octave: Cb is 0 - 1 = -1 and becomes 11.
    // The octave lost by this is made good in ReadPitch.
    for (; !text.empty() && (text[0] == '#' || text[0] == 'b'); text.remove_prefix(1)) pitch += text[0] == '#' ? 1 : -1;
    return (pitch + 12) % 12;
}

constexpr double HARSH = 100;  // rather than this, the whole hand moves

// How far the fingers move, and how harsh the result is: half steps, also an octave apart, and thirds in the deep.
double Effort(const std::vector<int>& notes, int around, const std::vector<int>& before) {
    double mean = std::accumulate(notes.begin(), notes.end(), 0.0) / double(notes.size());
    double effort = std::abs(mean - around) * 1.2;
    // Voices are paired from the lowest up. Where one hand has more notes, the extra ones cost
    // nothing, and with no notes before only the distance from `around` counts.
    for (std::size_t i = 0; i < std::min(notes.size(), before.size()); ++i) effort += std::abs(notes[i] - before[i]);
    for (std::size_t high = 1; high < notes.size(); ++high)
        for (std::size_t low = 0; low < high; ++low) {
            int distance = notes[high] - notes[low];
            if (distance == 1 || distance == 13) effort += HARSH;
        }
    if (notes.size() > 1 && notes[0] < 50 && notes[1] - notes[0] < 5) effort += 4;
    return effort;
}

}  // namespace

// Degrees start at 1. In a major scale, degree 9 is scale[8 % 7] + 12 * (8 / 7) = 2 + 12 = 14.
int Chord::Degree(int degree) const { return scale[(degree - 1) % 7] + 12 * ((degree - 1) / 7); }

std::vector<int> Chord::PlainTones() const {
    auto has = [this](int tone) { return std::find(tones.begin(), tones.end(), tone) != tones.end(); };
    bool majorSeventh = scale[6] == 11, flatNinth = has(9) && scale[1] == 1;  // a half step beside the root
    // "C9" gives 1, 3, 7 and "C7b9" gives 3, 5, 7, without the root that would rub against the
    // flat ninth. "Cmaj7" and chords without a seventh fall back to 1, 3, 5.
    if (!has(7) || majorSeventh) return {1, 3, 5};
    return flatNinth ? std::vector{3, 5, 7} : std::vector{1, 3, 7};
}

int Nearest(int note, int near) {
    // The distance down from `near` to the note, 0 to 11; above 6 the note an octave higher is
    // closer. For note 0 near 67 it is 7, so 60 gives way to 72. At exactly 6 the lower note wins.
    int distance = ((near - note) % 12 + 12) % 12;
    return near - distance + (distance > 6 ? 12 : 0);
}

bool ReadPitch(std::string_view word, int near, int& pitch) {
    // Looked up before ReadNoteName takes the letters away. Cb4 is 11 + 12 * (4 + 1 - 1) = 59, and
    // B#3 is 0 + 12 * (3 + 1 + 1) = 60.
    bool below = word.starts_with("Cb"), above = word.starts_with("B#");  // Cb4 lies under C4
    int note = ReadNoteName(word);
    if (note < 0 || word.size() > 1) return false;
    if (word.empty()) return pitch = Nearest(note, near), true;
    if (word[0] < '0' || word[0] > '8') return false;
    pitch = note + 12 * (word[0] - '0' + 1 - below + above);
    return true;
}

// On false the chord may already have a new root or bass beside its old scale and tones, so it
// shouldn't be used.
bool ReadChord(std::string_view symbol, Chord& chord) {
    chord.root = ReadNoteName(symbol);
    if (chord.root < 0) return false;
    chord.bass = chord.root;
    if (auto slash = symbol.find('/'); slash != symbol.npos) {
        std::string_view bass = symbol.substr(slash + 1);
        chord.bass = ReadNoteName(bass);
        if (chord.bass < 0 || !bass.empty()) return false;
        symbol = symbol.substr(0, slash);
    }
    auto quality = std::find_if(std::begin(QUALITIES), std::end(QUALITIES), [&](auto& q) { return q.name == symbol; });
    if (quality == std::end(QUALITIES)) return false;
    chord.scale = quality->scale;
    chord.tones = quality->tones;
    return true;
}

std::vector<int> Voicing(const Chord& chord, const std::vector<int>& tones, int around, const std::vector<int>& before) {
    std::vector<int> best;
    double least = 1e9;
    std::size_t count = tones.size();
    // Needs at least one tone. Each tone takes a turn as the lowest, in four octaves, close and
    // open; for `around` = 60 the lowest note starts between 36 and 83.
    for (std::size_t lowest = 0; lowest < count; ++lowest) {
        for (int octave = around / 12 - 2; octave <= around / 12 + 1; ++octave) {
            for (bool open : {false, true}) {
                std::vector<int> notes;
                for (std::size_t i = 0; i < count; ++i) {
                    // Tones that would fall below the one before go up by octaves. Dm7 from its
                    // third in octave 5 gives 65, 69, then 60 raised to 72 and 62 raised to 74.
                    int note = (chord.root + chord.Degree(tones[(lowest + i) % count])) % 12 + 12 * octave;
                    while (!notes.empty() && note <= notes.back()) note += 12;
                    notes.push_back(note);
                }
                if (open && count == 4) {  // the second voice from the top goes down an octave
                    // 65, 69, 72, 74 becomes 60, 65, 69, 74. It is sorted again because Effort
                    // pairs voices by position and the check below takes notes[0] as the deepest.
                    notes[2] -= 12;
                    std::sort(notes.begin(), notes.end());
                }
                double effort = Effort(notes, around, before);
                int deepest = (notes[0] - chord.root + 12) % 12;
                if (notes[0] < 54 && (deepest == 1 || deepest == 2)) effort += HARSH;  // a deep ninth is heard as the root
                if (effort < least) least = effort, best = notes;
            }
        }
    }
    return best;
}

}  // namespace sound
