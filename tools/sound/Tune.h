#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "sound/Score.h"

namespace sound {

// Where in a score something stands, to complain about it.
struct Place {
    std::filesystem::path file;
    int line = 0;

    [[noreturn]] void Fail(const std::string& message) const;
    [[noreturn]] void FailToPlay(const std::string& word) const;
};

// A word like "C5", "*" or "kh", and when it is played.
struct Step {
    double beat, length;
    std::string word;
};

// What one instrument plays in a section, again and again until the section ends.
struct Pattern {
    int line = 0;
    int bars = 0;
    float strength = 1;
    std::vector<Step> steps;
};

using Section = std::map<std::string, Pattern>;  // by instrument; "chords" among them

struct Instrument {
    Part part;
    int around = 60;  // the pitch near which its chords lie
};

// A piece of music as it is written down.
struct Tune {
    Place form;                         // the line that names the sections in their order
    std::vector<std::string> sections;  // that order
    std::map<std::string, Section> written;
    std::map<std::string, Instrument> instruments;
    double tempo = 90, swing = 0.5;
    int beatsPerBar = 4;
};

// Plays a tune as people would: chords with little movement, nothing quite on the beat. Adds the parts and the length.
void PlayTune(const Tune& tune, Score& score);

}  // namespace sound
