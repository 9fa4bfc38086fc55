/*
 * Turns a written tune into timed notes. PlayTune goes through the sections in order, reads the
 * chords of each and lets its players fill it with their patterns; Player::Play takes a pattern
 * step by step, PlayWord works out what a word asks for, and Add puts the notes in the part.
 * Players live through the whole tune, so voicing, melody and bass line carry over between
 * sections. Beats count from the section's start until NoteAt adds that start.
 */
#include "sound/Tune.h"

#include <algorithm>
#include <cmath>
#include <sstream>

#include "sound/Harmony.h"
#include "sound/Random.h"
#include "sound/Voices.h"

namespace sound {

namespace {

struct ChordAt {
    double beat;
    Chord chord;
};

// One musician, who remembers what the fingers played last.
class Player {
public:
    // part.instrument must be a key of Voices(), as the result of find() is used at once. The tune
    // is kept by reference and has to outlive the player.
    Player(const Instrument& instrument, const Tune& tune)
        : part(instrument.part),
          around(instrument.around),
          melody(instrument.around),
          tune(tune),
          drums(Voices().find(part.instrument)->second.drums) {}

    // The last of the chords is the first of what follows.
    void Play(const Pattern& pattern, const std::vector<ChordAt>& chords, double start, double beats) {
        place.line = pattern.line;
        if (!pattern.bars) return;
        int bars = int(beats) / tune.beatsPerBar;
        // A pattern has to fit a whole number of times: 2 bars play four times in a section of 8,
        // while 3 bars fail.
        if (bars % pattern.bars) place.Fail(std::to_string(pattern.bars) + " bars don't fill a section of " + std::to_string(bars));
        double length = pattern.bars * tune.beatsPerBar;
        for (double round = 0; round < beats; round += length) {
            for (const Step& step : pattern.steps) {
                double beat = round + step.beat, end = beat + step.length;
                bool followsChords = std::string_view("*=~").find(step.word[0]) != std::string_view::npos;
                for (const ChordAt& change : chords) {
                    // A held chord is struck again at each change inside it: "*" from beat 0 to 8,
                    // with chords at 0 and 4, becomes one note group from 0 to 4 and another from
                    // 4 to 8. The 0.001 absorbs rounding.
                    if (!followsChords || change.beat <= beat + 0.001 || change.beat >= end - 0.001) continue;
                    PlayWord(step.word, chords, beat, NoteAt(start, beat, change.beat, pattern.strength));
                    beat = change.beat;
                }
                PlayWord(step.word, chords, beat, NoteAt(start, beat, end, pattern.strength));
            }
        }
    }

    Part part;

private:
    double Seconds(double beat) const {
        double whole = std::floor(beat + 0.001);
        // Only the exact half of a beat swings: with a swing of 0.66, beat 1.5 moves to 1.66 while
        // 1.25 stays.
        if (std::abs(beat - whole - 0.5) < 0.001) beat = whole + tune.swing;
        return beat * 60 / tune.tempo;
    }

    Note NoteAt(double start, double beat, double end, float strength) {
        double inBar = std::fmod(beat, tune.beatsPerBar);
        float accent = inBar < 0.01 ? 0.74f : std::abs(inBar - std::round(inBar)) < 0.01 ? 0.68f : 0.62f;
        // The length is taken between two swung times, before the start is shaken, so shaking
        // moves a note without stretching it.
        Note note{.start = Seconds(start + beat), .length = Seconds(start + end) - Seconds(start + beat)};
        note.strength = strength * accent * (1 + 0.07f * random.Next());
        note.start += (random.Next() + random.Next()) * (drums.empty() ? 0.006 : 0.003);  // nobody plays like a clock
        return note;
    }

    void Add(Note& note, float pitch) {
        note.pitch = note.glide = pitch;
        part.notes.push_back(note);
        // Makes a bass line begin after this note; AddBass puts the old beginning back.
        bassLine = part.notes.size();
        note.start += 0.003 + 0.003 * random.Next();
    }

    // A bass line never falls by more than an octave: the notes that lead to the new one are played an octave lower.
    void AddBass(Note& note, int pitch) {
        float next = float(pitch);
        std::size_t begin = bassLine;
        // Walks back from the newest bass note until one fits. With 57 and 55 played and 40 to
        // come, 55 is above 52 and becomes 43, then 57 is above 55 and becomes 45.
        for (std::size_t i = part.notes.size(); i > begin && part.notes[i - 1].pitch > next + 12; --i)
            next = part.notes[i - 1].pitch = part.notes[i - 1].glide -= 12;
        Add(note, float(pitch));
        bassLine = begin;
    }

    void PlayWord(std::string word, const std::vector<ChordAt>& chords, double beat, Note note) {
        if (word.back() == '!') note.strength *= 1.3f, word.pop_back();
        else if (word.back() == '?') note.strength *= 0.55f, word.pop_back();
        if (word.empty()) place.Fail("an accent without a note");
        if (!drums.empty()) {
            if (word.find_first_not_of(drums) != word.npos) place.FailToPlay(word);
            // Each letter is a hit of its own, with its character code as the pitch.
            for (char drum : word) Add(note, float(drum));
        } else if (word[0] >= 'A' && word[0] <= 'G') {
            std::istringstream notes(word);
            for (std::string name; std::getline(notes, name, '+');) {
                if (!ReadPitch(name, melody, melody)) place.FailToPlay(name);
                Add(note, float(melody));
            }
        } else {
            PlayHarmony(word, chords, beat, note);
        }
    }

    void PlayHarmony(std::string word, const std::vector<ChordAt>& chords, double beat, Note note) {
        bool early = word.size() > 1 && word[0] == '>';  // plays the coming chord already
        if (early) word.erase(0, 1);
        bool degree = word.find_first_not_of("0123456789") == word.npos && word.size() < 3;
        bool fingers = word.find_first_not_of("abcdefghijkl") == word.npos;
        if (!degree && !fingers && (word.size() > 1 || std::string_view("*=~^v").find(word[0]) == std::string_view::npos))
            place.FailToPlay(word);
        if (chords.empty()) place.Fail("'" + word + "' needs a line of chords in its section");
        // Finds the chord that sounds at this beat. The closing chord from PlayTune is not picked
        // here, so index + 1 exists: with chords at 0 and 4 and the closing one at 8, beat 5 gives
        // index 1.
        std::size_t index = 0;
        while (index + 2 < chords.size() && chords[index + 1].beat <= beat + 0.001) ++index;
        const Chord& next = chords[index + 1].chord;
        const Chord& chord = early ? next : chords[index].chord;

        if (word == "^") return AddBass(note, Nearest(next.bass, around) - 1);
        if (word == "v") return AddBass(note, Nearest(next.bass, around) + 1);
        if (word == "0") return AddBass(note, Nearest(chord.bass, around));
        if (degree) {
            int step = std::max(1, std::stoi(word));
            // True only where the root changes on this very beat within the section. From C to G,
            // a 5 on the change plays G itself; a 5 one beat later keeps its degree.
            bool begins = index > 0 && beat < chords[index].beat + 0.001 && chords[index - 1].chord.root != chord.root;
            if (begins && !early && step < 8) step = 1;  // whatever a repeated line has there: without its root a chord sounds like another
            return AddBass(note, Nearest(chord.root, around) + chord.Degree(step));
        }

        // The last voicing goes in and the new one is kept, for words of letters too, so that each
        // chord is laid out with the one before it in view.
        voicing = Voicing(chord, word == "=" ? chord.PlainTones() : chord.tones, around, voicing);
        if (!fingers) {
            for (int pitch : voicing) {
                Add(note, float(pitch));
                if (word == "~") note.start += 0.045;
            }
            return;
        }
        for (char letter : word) {
            // Letters beyond the voicing go on in higher octaves: with three tones, d is the first
            // one octave up and h the second two octaves up.
            std::size_t finger = std::size_t(letter - 'a'), count = voicing.size();
            Add(note, float(voicing[finger % count] + 12 * int(finger / count)));
        }
    }

    int around;
    int melody;  // the last note: one written without its octave is near it
    std::vector<int> voicing;
    std::size_t bassLine = 0;  // from this note on, only bass notes were played
    const Tune& tune;
    // Members are set up in the order of their declaration, so tune must stay above this line.
    Place place = tune.form;
    const std::string& drums;  // the letters it knows
    Random random{7};
};

// A chord lasts until the next one; the length of its step isn't used. place is a copy, so the
// caller's line stays as it was.
std::vector<ChordAt> ReadChords(const Section& section, Place place) {
    std::vector<ChordAt> chords;
    auto found = section.find("chords");
    if (found == section.end()) return chords;
    place.line = found->second.line;
    for (const Step& step : found->second.steps) {
        Chord chord;
        if (!ReadChord(step.word, chord)) place.Fail("there is no chord '" + step.word + "'");
        chords.push_back({step.beat, chord});
    }
    return chords;
}

// Chords decide the length if there are any, otherwise the longest pattern does; Player::Play then
// checks that each pattern fits.
int BarsOf(const Section& section) {
    if (auto chords = section.find("chords"); chords != section.end()) return chords->second.bars;
    int bars = 0;
    for (auto& [player, pattern] : section) bars = std::max(bars, pattern.bars);
    return bars;
}

}  // namespace

void Place::Fail(const std::string& message) const {
    throw std::runtime_error(file.string() + ":" + std::to_string(line) + ": " + message);
}

void Place::FailToPlay(const std::string& word) const { Fail("'" + word + "' is neither a note nor anything else that can be played"); }

void PlayTune(const Tune& tune, Score& score) {
    std::map<std::string, Player> players;
    for (auto& [name, instrument] : tune.instruments) players.emplace(name, Player(instrument, tune));
    auto find = [&](const std::string& name) -> const Section& {
        auto section = tune.written.find(name);
        if (section == tune.written.end()) tune.form.Fail("there is no section '" + name + "'");
        return section->second;
    };
    double beat = 0;
    for (std::size_t i = 0; i < tune.sections.size(); ++i) {
        const Section& section = find(tune.sections[i]);
        double beats = BarsOf(section) * tune.beatsPerBar;
        if (!beats) tune.form.Fail("section '" + tune.sections[i] + "' has no bars");
        std::vector<ChordAt> chords = ReadChords(section, tune.form);
        if (!chords.empty()) {
            std::vector<ChordAt> following = ReadChords(find(tune.sections[(i + 1) % tune.sections.size()]), tune.form);
            // This closing chord is what "^", "v" and ">" look ahead to at the end of a section.
            // It is the first chord of the next section, or of the first section after the last,
            // as if the tune went round. If that section has no chords, this one's own first chord
            // serves.
            chords.push_back({beats, (following.empty() ? chords : following).front().chord});
        }
        // Each name here except "chords" must be among tune.instruments, or at() throws.
        for (auto& [player, pattern] : section)
            if (player != "chords") players.at(player).Play(pattern, chords, beat, beats);
        beat += beats;
    }
    for (auto& [name, player] : players) score.parts.push_back(std::move(player.part));
    // Reckoned from the written beats, so whatever rings on after the last bar isn't counted.
    score.length = beat * 60 / tune.tempo;
}

}  // namespace sound
