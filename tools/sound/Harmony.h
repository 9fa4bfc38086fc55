#pragma once

#include <array>
#include <string_view>
#include <vector>

namespace sound {

// A chord symbol such as "Dm9" or "C13/G": its scale over the root, and the notes that give it its colour.
struct Chord {
    int root = 0, bass = 0;  // semitones above C
    std::array<int, 7> scale{};
    std::vector<int> tones;  // degrees of the scale, from 1

    // Semitones above the root; degree 8 is the root an octave higher.
    int Degree(int degree) const;

    // The three notes that say which chord it is; for richer chords the bass has the root.
    std::vector<int> PlainTones() const;
};

// The pitch of that note, so many semitones above C, which is nearest to `near`.
int Nearest(int note, int near);

// "F#4", or "F#" for the one nearest to `near`. 60 is middle C. False when it is no note.
bool ReadPitch(std::string_view word, int near, int& pitch);

// False when there is no such chord.
bool ReadChord(std::string_view symbol, Chord& chord);

// These degrees of the chord around a pitch, each as near as possible to the notes played before.
std::vector<int> Voicing(const Chord& chord, const std::vector<int>& tones, int around, const std::vector<int>& before);

}  // namespace sound
