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
};

// Semitones above C for a name such as "F#" at the start of `text`, which it is cut from; -1 for none.
int ReadNoteName(std::string_view& text);

// False when there is no such chord.
bool ReadChord(std::string_view symbol, Chord& chord);

// The chord's notes around a pitch, each as near as possible to those played before.
std::vector<int> Voicing(const Chord& chord, int around, const std::vector<int>& before);

}
