#include "sound/Score.h"

#include <algorithm>
#include <charconv>
#include <fstream>
#include <iterator>
#include <map>
#include <sstream>
#include <stdexcept>

#include "sound/Harmony.h"
#include "sound/Voices.h"
#include "sound/Wave.h"

namespace sound {

namespace {

using Words = std::vector<std::string>;

// What one player has to do at some beat of a pattern: a word like "C5", "*" or "kh".
struct Step {
    double beat, length;
    std::string word;
};

struct Pattern {
    int line = 0;
    int bars = 0;
    float strength = 1;
    std::vector<Step> steps;
};

struct Section {
    std::map<std::string, Pattern> patterns;  // by instrument; "chords" among them
};

struct Player {
    int part = 0;
    int around = 60;             // where its chords lie
    int last = 60;               // the melody's last note: the next one is near it
    std::vector<int> voicing;
};

struct ChordAt {
    double beat;
    Chord chord;
};

class ScoreReader {
public:
    explicit ScoreReader(const std::filesystem::path& file) : file(file) {}

    Score Read() {
        std::ifstream in(file);
        if (!in) throw std::runtime_error(file.string() + ": cannot be read");
        for (std::string text; std::getline(in, text);) {
            ++line;
            std::istringstream stream(text);
            Words words(std::istream_iterator<std::string>(stream), {});
            if (!words.empty() && words[0][0] != '#') ReadLine(words, text);
        }
        if (score.music) PlayForm();
        else if (score.parts.empty()) Fail("nothing to play: neither a form nor an 'at' line");
        return std::move(score);
    }

private:
    [[noreturn]] void Fail(const std::string& message) const {
        throw std::runtime_error(file.string() + ":" + std::to_string(line) + ": " + message);
    }

    [[noreturn]] void FailToPlay(const std::string& word) const {
        Fail("'" + word + "' is neither a note nor anything else that can be played");
    }

    float Number(const std::string& word) const {
        float value = 0;
        const char* first = word.data() + (word[0] == '+');
        auto [end, error] = std::from_chars(first, word.data() + word.size(), value);
        if (error != std::errc() || end != word.data() + word.size()) Fail("'" + word + "' is not a number");
        return value;
    }

    float Number(const std::string& word, float least, float most) const {
        float value = Number(word);
        if (value < least || value > most) {
            std::ostringstream range;
            range << "'" << word << "' should lie between " << least << " and " << most;
            Fail(range.str());
        }
        return value;
    }

    // "F#4", and "F#" for the one nearest to `near`.
    int NotePitch(const std::string& word, int near) const {
        std::string_view rest = word;
        int pitch = ReadNoteName(rest);
        if (pitch < 0) FailToPlay(word);
        if (rest.empty()) return pitch + 12 * ((near - pitch + 5 + 120) / 12 - 10);
        if (rest.size() > 1 || rest[0] < '0' || rest[0] > '8') Fail("'" + word + "' has no octave from 0 to 8");
        bool borrowed = word[0] == 'C' && word[1] == 'b';  // Cb4 lies below C4
        bool carried = word[0] == 'B' && word[1] == '#';
        return pitch + 12 * (rest[0] - '0' + 1 - borrowed + carried);
    }

    void ReadLine(const Words& words, const std::string& text) {
        const std::string& what = words[0];
        auto one = [&](float least, float most) {
            if (words.size() != 2) Fail("'" + what + "' takes one number");
            return Number(words[1], least, most);
        };
        if (what == "label") score.labels.insert(score.labels.end(), words.begin() + 1, words.end());
        else if (what == "tempo") tempo = one(30, 300);
        else if (what == "swing") swing = one(50, 75) / 100;
        else if (what == "beats") beatsPerBar = int(one(2, 12));
        else if (what == "level") score.level = one(-20, 4);
        else if (what == "room") score.room = one(0.2f, 8);
        else if (what == "tape") score.tape = one(0, 1);
        else if (what == "loop") score.length = one(0.1f, 60);
        else if (what == "instrument") ReadInstrument(words);
        else if (what == "section") ReadSection(words);
        else if (what == "form") form.assign(words.begin() + 1, words.end()), formLine = line, score.music = true;
        else if (what == "at") ReadEffect(words);
        else ReadPattern(words, text);
    }

    const Voice& FindVoice(const std::string& name) const {
        auto voice = Voices().find(name);
        if (voice == Voices().end()) Fail("there is no instrument '" + name + "'");
        return voice->second;
    }

    void ReadInstrument(const Words& words) {
        if (words.size() < 3) Fail("an instrument needs a name and a sound");
        FindVoice(words[2]);
        Part part{.instrument = words[2]};
        Player player{.part = int(score.parts.size())};
        for (std::size_t i = 3; i < words.size(); i += 2) {
            if (i + 1 == words.size()) Fail("'" + words[i] + "' lacks its value");
            if (words[i] == "around") player.around = player.last = NotePitch(words[i + 1], 60);
            else if (!ReadPlace(part, words[i], words[i + 1])) Fail("an instrument has no '" + words[i] + "'");
        }
        if (!players.emplace(words[1], player).second) Fail("there are two instruments '" + words[1] + "'");
        score.parts.push_back(part);
    }

    bool ReadPlace(Part& part, const std::string& name, const std::string& value) const {
        if (name == "volume") part.volume = Number(value, -40, 12);
        else if (name == "pan") part.pan = Number(value, -100, 100) / 100;
        else if (name == "reverb") part.reverb = Number(value, 0, 400) / 100;
        else return false;
        return true;
    }

    void ReadSection(const Words& words) {
        bool like = words.size() == 4 && words[2] == "like";
        if (words.size() != 2 && !like) Fail("write 'section NAME' or 'section NAME like OTHER'");
        if (like && !sections.count(words[3])) Fail("there is no section '" + words[3] + "' above");
        Section section = like ? sections[words[3]] : Section();
        if (!sections.emplace(words[1], section).second) Fail("there are two sections '" + words[1] + "'");
        current = &sections[words[1]];
        pattern = nullptr;
    }

    // "keys -2 | * . . * | ... |", "keys -" for silence, and "| ... |" for more bars of the line above.
    void ReadPattern(const Words& words, const std::string& text) {
        if (!current) Fail("'" + words[0] + "' is no setting, and no section has begun");
        if (words[0][0] != '|') {
            if (words[0] != "chords" && !players.count(words[0])) Fail("there is no instrument '" + words[0] + "'");
            pattern = &current->patterns[words[0]];
            *pattern = {.line = line};
            if (words.size() == 2 && words[1] == "-") return;
            if (words.size() > 1 && words[1][0] != '|') pattern->strength = FromDecibels(Number(words[1], -20, 6));
        }
        if (!pattern) Fail("bars without an instrument");
        std::size_t bar = text.find('|'), end;
        if (bar == text.npos || text.find_last_not_of(" \t\r") != text.rfind('|')) Fail("bars stand between '|' signs");
        for (; (end = text.find('|', bar + 1)) != text.npos; bar = end) {
            std::string_view rest = std::string_view(text).substr(bar + 1, end - bar - 1);
            ReadSteps(rest, pattern->bars * beatsPerBar, beatsPerBar, false);
            ++pattern->bars;
        }
    }

    // Steps share the time evenly; a group in brackets shares the time of one step.
    void ReadSteps(std::string_view& text, double beat, double length, bool group) {
        struct Item {
            std::string_view word, inside;
        };
        std::vector<Item> items;
        bool closed = false;
        while (!closed) {
            text.remove_prefix(std::min(text.find_first_not_of(" \t"), text.size()));
            if (text.empty()) break;
            if (text[0] == ']') {
                if (!group) Fail("']' without '['");
                closed = true;
                text.remove_prefix(1);
            } else if (text[0] == '[') {
                std::size_t end = 0, depth = 0;
                do {
                    if (text[end] == '[') ++depth;
                    if (text[end] == ']') --depth;
                } while (depth && ++end < text.size());
                if (depth) Fail("'[' without ']'");
                items.push_back({{}, text.substr(1, end)});
                text.remove_prefix(end + 1);
            } else {
                std::size_t end = std::min(text.find_first_of(" \t[]"), text.size());
                items.push_back({text.substr(0, end), {}});
                text.remove_prefix(end);
            }
        }
        if (items.empty()) Fail("a bar or group is empty; write '.' for a rest");
        double share = length / double(items.size());
        for (Item& item : items) {
            if (item.word.empty()) ReadSteps(item.inside, beat, share, true);
            else if (item.word == "_") Hold(beat, share);
            else if (item.word != ".") pattern->steps.push_back({beat, share, std::string(item.word)});
            beat += share;
        }
    }

    void Hold(double beat, double length) {
        if (pattern->steps.empty()) Fail("'_' has no note to hold");
        Step& last = pattern->steps.back();
        if (last.beat + last.length < beat - 0.001) Fail("'_' follows a rest");
        last.length += length;
    }

    // "at 0.1 bell E7 for 0.5 volume -3": a sound at a time, for effects.
    void ReadEffect(const Words& words) {
        if (words.size() < 4) Fail("write 'at SECONDS SOUND PITCH'");
        const Voice& voice = FindVoice(words[2]);
        Note note{.start = Number(words[1], 0, 100), .length = 0.2};
        Part part{.instrument = words[2]};
        int times = 1;
        float over = 0, spread = 0;
        for (std::size_t i = 4; i < words.size(); i += 2) {
            if (i + 1 == words.size()) Fail("'" + words[i] + "' lacks its value");
            const std::string &name = words[i], &value = words[i + 1];
            if (name == "for") note.length = Number(value, 0.001f, 60);
            else if (name == "attack") note.attack = Number(value, 0, 20);
            else if (name == "strength") note.strength = Number(value, 0, 100) / 100;
            else if (name == "times") times = int(Number(value, 1, 2000));
            else if (name == "over") over = Number(value, 0, 60);
            else if (name == "spread") spread = Number(value, 0, 48);
            else if (!ReadPlace(part, name, value)) Fail("a sound has no '" + name + "'");
        }
        std::size_t arrow = words[3].find('>');
        note.pitch = voice.drums ? float(words[3][0]) : EffectPitch(words[3].substr(0, arrow));
        note.glide = arrow == words[3].npos ? note.pitch : EffectPitch(words[3].substr(arrow + 1));
        for (int i = 0; i < times; ++i) {
            Note copy = note;
            if (times > 1) {
                copy.start += over * (i + 0.5 + 0.5 * random.Next()) / times;
                float shift = spread * random.Next();
                copy.pitch += shift;
                copy.glide += shift;
                copy.strength *= 0.75f + 0.25f * random.Next();
            }
            part.notes.push_back(copy);
        }
        score.parts.push_back(part);
    }

    float EffectPitch(const std::string& word) const {
        if (word.empty()) Fail("a pitch is missing");
        return word[0] >= '0' && word[0] <= '9' ? PitchOf(Number(word, 20, 18000)) : float(NotePitch(word, 60));
    }

    void PlayForm() {
        double beat = 0;
        for (const std::string& name : form) {
            line = formLine;
            auto found = sections.find(name);
            if (found == sections.end()) Fail("there is no section '" + name + "'");
            const Section& section = found->second;
            int bars = 0;
            for (auto& [player, pattern] : section.patterns) bars = std::max(bars, pattern.bars);
            if (auto chords = section.patterns.find("chords"); chords != section.patterns.end()) bars = chords->second.bars;
            if (!bars) Fail("section '" + name + "' has no bars");
            std::vector<ChordAt> chords = ReadChords(section);
            for (auto& [player, pattern] : section.patterns)
                if (player != "chords") PlayPattern(players[player], pattern, chords, beat, bars * beatsPerBar);
            beat += bars * beatsPerBar;
        }
        score.length = beat * 60 / tempo;
    }

    std::vector<ChordAt> ReadChords(const Section& section) {
        std::vector<ChordAt> chords;
        auto found = section.patterns.find("chords");
        if (found == section.patterns.end()) return chords;
        line = found->second.line;
        for (const Step& step : found->second.steps) {
            Chord chord;
            if (!ReadChord(step.word, chord)) Fail("there is no chord '" + step.word + "'");
            chords.push_back({step.beat, chord});
        }
        return chords;
    }

    void PlayPattern(Player& player, const Pattern& pattern, const std::vector<ChordAt>& chords, double start, double beats) {
        line = pattern.line;
        if (!pattern.bars) return;
        double length = pattern.bars * beatsPerBar;
        if (std::fmod(beats, length) > 0.01) {
            Fail(std::to_string(pattern.bars) + " bars don't fill a section of " + std::to_string(int(beats) / beatsPerBar));
        }
        for (double round = 0; round < beats; round += length) {
            for (const Step& step : pattern.steps) {
                double beat = round + step.beat;
                if (beat >= beats) break;
                double end = std::min(beat + step.length, beats);
                bool followsChords = std::string_view("*=~").find(step.word[0]) != std::string_view::npos;
                for (const ChordAt& change : chords) {
                    if (!followsChords || change.beat <= beat + 0.001 || change.beat >= end - 0.001) continue;
                    PlayStep(player, pattern, step.word, chords, start, beat, change.beat);
                    beat = change.beat;
                }
                PlayStep(player, pattern, step.word, chords, start, beat, end);
            }
        }
    }

    double Seconds(double beat) const {
        double whole = std::floor(beat + 0.001);
        if (std::abs(beat - whole - 0.5) < 0.001) beat = whole + swing;
        return beat * 60 / tempo;
    }

    float Accent(double beat) {
        double inBar = std::fmod(beat, beatsPerBar);
        float accent = inBar < 0.01 ? 0.74f : std::abs(inBar - std::round(inBar)) < 0.01 ? 0.68f : 0.62f;
        return accent * (1 + 0.07f * random.Next());
    }

    void PlayStep(Player& player, const Pattern& pattern, std::string word, const std::vector<ChordAt>& chords, double start,
                  double beat, double end) {
        Note note{.start = Seconds(start + beat), .length = Seconds(start + end) - Seconds(start + beat),
                  .strength = Accent(beat) * pattern.strength};
        Part& part = score.parts[player.part];
        bool drums = Voices().find(part.instrument)->second.drums;
        if (word.back() == '!') note.strength *= 1.3f, word.pop_back();
        else if (word.back() == '?') note.strength *= 0.55f, word.pop_back();
        if (word.empty()) Fail("an accent without a note");
        double late = (random.Next() + random.Next()) * (drums ? 0.003 : 0.006);  // nobody plays like a clock
        note.start += late;

        auto add = [&](float pitch) {
            note.pitch = note.glide = pitch;
            part.notes.push_back(note);
            note.start += 0.003 + 0.003 * random.Next();
        };
        if (drums) {
            for (char drum : word) add(float(drum));
            return;
        }
        if (word[0] >= 'A' && word[0] <= 'G') {
            std::istringstream notes(word);
            for (std::string name; std::getline(notes, name, '+');) {
                player.last = NotePitch(name, player.last);
                add(float(player.last));
            }
            return;
        }

        bool early = word.size() > 1 && word[0] == '>';  // plays the coming chord already
        if (early) word.erase(0, 1);
        bool degree = word.find_first_not_of("0123456789") == word.npos;
        bool voices = word.find_first_not_of("abcdefghijkl") == word.npos;
        if (!degree && !voices && word != "*" && word != "=" && word != "~" && word != "^" && word != "v") FailToPlay(word);
        if (chords.empty()) Fail("'" + word + "' needs a line of chords in its section");
        std::size_t index = 0;
        while (index + 1 < chords.size() && chords[index + 1].beat <= beat + 0.001) ++index;
        const Chord& next = chords[(index + 1) % chords.size()].chord;
        const Chord& chord = early ? next : chords[index].chord;

        auto nearby = [&](int pitch) { return pitch + 12 * ((player.around - pitch + 5 + 120) / 12 - 10); };
        if (word == "^") return add(float(nearby(next.bass) - 1));
        if (word == "v") return add(float(nearby(next.bass) + 1));
        if (word == "0") return add(float(nearby(chord.bass)));
        if (degree) return add(float(nearby(chord.root) + chord.Degree(int(Number(word, 1, 21)))));

        player.voicing = Voicing(chord, word == "=" ? chord.PlainTones() : chord.tones, player.around, player.voicing);
        if (!voices) {
            for (int pitch : player.voicing) {
                add(float(pitch));
                if (word == "~") note.start += 0.045;
            }
            return;
        }
        for (char letter : word) {
            std::size_t voice = std::size_t(letter - 'a'), count = player.voicing.size();
            add(float(player.voicing[voice % count] + 12 * int(voice / count)));
        }
    }

    std::filesystem::path file;
    int line = 0, formLine = 0;
    Score score;
    double tempo = 90, swing = 0.5;
    int beatsPerBar = 4;
    Words form;
    std::map<std::string, Player> players;
    std::map<std::string, Section> sections;
    Section* current = nullptr;
    Pattern* pattern = nullptr;
    Random random{7};
};

}

Score ReadScore(const std::filesystem::path& file) { return ScoreReader(file).Read(); }

}
