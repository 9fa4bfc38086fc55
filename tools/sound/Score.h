#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace sound {

struct Note {
    double start = 0, length = 0;  // seconds
    float pitch = 60;              // 60 is middle C, 1 is a semitone; for drums the letter of the drum
    float glide = 60;              // the pitch at its end, for sounds that slide
    float strength = 0.7f;         // 0 to 1
    float attack = 0;              // seconds until noise and tones are at their full strength
};

// One player: an instrument, its place in the room and everything it plays.
struct Part {
    std::string instrument;
    float volume = 0;  // decibels by which it sounds louder than other parts, whatever the instrument
    float pan = 0;     // -1 left to 1 right
    float reverb = 1;  // factor on what suits the instrument
    std::vector<Note> notes;
};

// A tune or an effect, ready to be played.
struct Score {
    std::vector<std::string> labels;
    double length = 0;  // seconds; 0: until the last note has died away
    bool music = false;
    float level = 0;    // decibels above the usual level of music or effects
    float room = 1.6f;  // seconds that the reverb takes to fade
    float tape = 0;     // 0 to 1: the waver and the soft top of an old tape
    std::vector<Part> parts;

    bool Loops() const { return length > 0; }
};

// Throws std::runtime_error with file and line at the first mistake.
Score ReadScore(const std::filesystem::path& file);

}  // namespace sound
