/*
 * Reads the text of a score into a Score, one line at a time, and stops at the first mistake with
 * its file and line. Lines that begin with 'at' become parts immediately, while instruments,
 * sections and bars are gathered in a Tune, which PlayTune turns into parts once the last line is
 * read. Bars belong to the section and the instrument line most recently begun, so the order of
 * lines matters: an instrument comes before its bars, a section before those that copy it.
 */
#include "sound/Score.h"

#include <algorithm>
#include <charconv>
#include <fstream>
#include <iterator>
#include <sstream>

#include "sound/Harmony.h"
#include "sound/Random.h"
#include "sound/Tune.h"
#include "sound/Voices.h"
#include "sound/Wave.h"

namespace sound {

namespace {

using Words = std::vector<std::string>;

// Reads a score line by line. An effect's sounds are placed at once, a tune is played when all of it is known.
class ScoreReader {
public:
    // The place travels along with the reading, so that any method can report a mistake without
    // being told the line.
    explicit ScoreReader(const std::filesystem::path& file) : place{file} {}

    Score Read() {
        std::ifstream in(place.file);
        if (!in) throw std::runtime_error(place.file.string() + ": cannot be read");
        for (std::string text; std::getline(in, text);) {
            ++place.line;
            std::istringstream stream(text);
            Words words(std::istream_iterator<std::string>(stream), {});
            // Only a '#' at the start of the first word makes a comment; further on in a line it
            // is part of the text.
            if (!words.empty() && words[0][0] != '#') ReadLine(words, text);
        }
        // The form alone decides between tune and effect: sections without a form are never
        // played.
        score.music = !tune.sections.empty();
        if (score.music) PlayTune(tune, score);
        else if (score.parts.empty()) place.Fail("nothing to play: neither a form nor an 'at' line");
        return std::move(score);
    }

private:
    float Number(const std::string& word, float least, float most) const {
        float value = 0;
        // std::from_chars takes a minus but no plus, so the plus of "+3" is stepped over.
        const char* first = word.data() + (word[0] == '+');
        auto [end, error] = std::from_chars(first, word.data() + word.size(), value);
        // The whole word must be used up, or "5x" would pass as 5.
        if (error != std::errc() || end != word.data() + word.size()) place.Fail("'" + word + "' is not a number");
        if (value < least || value > most) {
            std::ostringstream range;
            range << "'" << word << "' should lie between " << least << " and " << most;
            place.Fail(range.str());
        }
        return value;
    }

    int Pitch(const std::string& word) const {
        int pitch = 0;
        if (!ReadPitch(word, 60, pitch)) place.Fail("'" + word + "' is no note");
        return pitch;
    }

    // Settings are matched first and whatever is left counts as a line of bars, so an instrument
    // named like a setting could never be given any. The number of beats is used as soon as bars
    // are read and must therefore stand above them.
    void ReadLine(const Words& words, const std::string& text) {
        const std::string& what = words[0];
        auto one = [&](float least, float most) {
            if (words.size() != 2) place.Fail("'" + what + "' takes one number");
            return Number(words[1], least, most);
        };
        if (what == "label") score.labels.insert(score.labels.end(), words.begin() + 1, words.end());
        else if (what == "level") score.level = one(-20, 4);
        else if (what == "room") score.room = one(0.2f, 8);
        else if (what == "tape") score.tape = one(0, 1);
        else if (what == "loop") score.length = one(0.1f, 60);
        else if (what == "at") ReadSound(words);
        else if (what == "tempo") tune.tempo = one(30, 300);
        else if (what == "swing") tune.swing = one(50, 75) / 100;
        else if (what == "beats") tune.beatsPerBar = int(one(2, 12));
        else if (what == "instrument") ReadInstrument(words);
        else if (what == "section") ReadSection(words);
        else if (what == "form") tune.sections.assign(words.begin() + 1, words.end()), tune.form = place;
        else ReadPattern(words, text);
    }

    const Voice& FindVoice(const std::string& name) const {
        auto voice = Voices().find(name);
        if (voice == Voices().end()) place.Fail("there is no instrument '" + name + "'");
        return voice->second;
    }

    // Calls `read` with each name and its value from `first` on; it answers whether it knows the name.
    template <class Read>
    void ReadPairs(const Words& words, std::size_t first, Part& part, Read read) const {
        // Words are taken two by two. Volume, pan and reverb mean the same for instruments and
        // single sounds and are handled here; other names go to `read`. Percentages become
        // factors: "pan -50" is stored as -0.5.
        for (std::size_t i = first; i < words.size(); i += 2) {
            const std::string& name = words[i];
            if (i + 1 == words.size()) place.Fail("'" + name + "' lacks its value");
            const std::string& value = words[i + 1];
            if (name == "volume") part.volume = Number(value, -40, 12);
            else if (name == "pan") part.pan = Number(value, -100, 100) / 100;
            else if (name == "reverb") part.reverb = Number(value, 0, 400) / 100;
            else if (!read(name, value)) place.Fail("'" + words[0] + "' has no '" + name + "'");
        }
    }

    // "instrument keys electric-piano volume -5 around G4"
    void ReadInstrument(const Words& words) {
        if (words.size() < 3) place.Fail("an instrument needs a name and a sound");
        // Called only for its check, so that a wrong sound is reported at this line and not when
        // the tune is played.
        FindVoice(words[2]);
        Instrument instrument{.part = {.instrument = words[2]}};
        ReadPairs(words, 3, instrument.part, [&](const std::string& name, const std::string& value) {
            if (name == "around") instrument.around = Pitch(value);
            return name == "around";
        });
        if (!tune.instruments.emplace(words[1], instrument).second) place.Fail("there are two instruments '" + words[1] + "'");
    }

    // "section A", and "section A' like A" for one that differs in a few lines
    void ReadSection(const Words& words) {
        bool like = words.size() == 4 && words[2] == "like";
        if (words.size() != 2 && !like) place.Fail("write 'section NAME' or 'section NAME like OTHER'");
        // Must come before the copy below, where looking up an unknown name would quietly create
        // an empty section.
        if (like && !tune.written.count(words[3])) place.Fail("there is no section '" + words[3] + "' above");
        auto [section, fresh] = tune.written.emplace(words[1], like ? tune.written[words[3]] : Section());
        if (!fresh) place.Fail("there are two sections '" + words[1] + "'");
        current = &section->second;
        // Bars without a name continue the line above; forgetting that line here keeps them from
        // being added to the previous section.
        pattern = nullptr;
    }

    // "keys -2 | * . . * | ... |", "keys -" for silence, and "| ... |" for more bars of the line above
    void ReadPattern(const Words& words, const std::string& text) {
        if (!current) place.Fail("'" + words[0] + "' is no setting, and no section has begun");
        if (words[0][0] != '|') {
            bool known = words[0] == "chords" || tune.instruments.count(words[0]);
            if (!known) place.Fail("there is no instrument '" + words[0] + "'");
            // A copied section already holds this pattern. It is emptied before the new bars come,
            // so a line replaces the copied one as a whole, and "keys -" leaves it silent.
            pattern = &(*current)[words[0]];
            *pattern = {.line = place.line};
            if (words.size() == 2 && words[1] == "-") return;
            if (words.size() > 1 && words[1][0] != '|') pattern->strength = FromDecibels(Number(words[1], -20, 6));
        }
        if (!pattern) place.Fail("bars without an instrument");
        std::size_t bar = text.find('|'), end;
        // The last visible character must be a '|', otherwise notes after it would be dropped
        // without a word. The '\r' is allowed for files with Windows line ends.
        if (bar == text.npos || text.find_last_not_of(" \t\r") != text.rfind('|')) place.Fail("bars stand between '|' signs");
        // Each '|' closes one bar and opens the next.
        for (; (end = text.find('|', bar + 1)) != text.npos; bar = end) {
            std::string_view rest = std::string_view(text).substr(bar + 1, end - bar - 1);
            // Beats count from the start of the pattern: with 4 beats to a bar the third bar
            // begins at beat 8. Continued lines carry on from the bars already there.
            ReadSteps(rest, pattern->bars * tune.beatsPerBar, tune.beatsPerBar);
            ++pattern->bars;
        }
    }

    // Steps share the time evenly; a group in brackets shares the time of one step.
    void ReadSteps(std::string_view text, double beat, double length) {
        std::vector<std::string_view> items;
        while (true) {
            // When only blanks are left, the search finds nothing and the minimum removes the
            // whole rest.
            text.remove_prefix(std::min(text.find_first_not_of(" \t"), text.size()));
            if (text.empty()) break;
            // A bracket ends a word even without a blank, so "*[* *]" is a step and a group. A
            // stray ']' gives a length of 0, which would otherwise repeat forever.
            std::size_t end = text[0] == '[' ? EndOfGroup(text) : std::min(text.find_first_of(" \t[]"), text.size());
            if (end == 0) place.Fail("']' without '['");
            items.push_back(text.substr(0, end));
            text.remove_prefix(end);
        }
        if (items.empty()) place.Fail("a bar or group is empty; write '.' for a rest");
        // In a bar of 4 beats, "* . [* *] *" has four items of 1 beat each. The group starts at
        // beat 2 and shares its beat among two steps of a half, at 2 and 2.5.
        double share = length / double(items.size());
        for (std::string_view item : items) {
            if (item[0] == '[') ReadSteps(item.substr(1, item.size() - 2), beat, share);
            else if (item == "_") Hold(beat, share);
            else if (item != ".") pattern->steps.push_back({beat, share, std::string(item)});
            beat += share;
        }
    }

    std::size_t EndOfGroup(std::string_view text) const {
        int depth = 0;
        for (std::size_t i = 0; i < text.size(); ++i) {
            // Counts nested brackets: in "[a [b c]] d" the depth goes 1, 2, 1, 0, and the result
            // points just behind the outer ']'.
            depth += text[i] == '[' ? 1 : text[i] == ']' ? -1 : 0;
            if (!depth) return i + 1;
        }
        place.Fail("'[' without ']'");
    }

    void Hold(double beat, double length) {
        if (pattern->steps.empty()) place.Fail("'_' has no note to hold");
        Step& last = pattern->steps.back();
        // The last step must reach up to this beat. A step at 0 of length 1 can be held at 1 but
        // not at 2. The small margin forgives the rounding of shares such as a third.
        if (last.beat + last.length < beat - 0.001) place.Fail("'_' follows a rest");
        last.length += length;
    }

    // "at 0.1 noise 400>900 for 0.5 volume -3": a sound at a time
    void ReadSound(const Words& words) {
        if (words.size() < 4) place.Fail("write 'at SECONDS SOUND PITCH'");
        Note note{.start = Number(words[1], 0, 600), .length = 0.2};
        Part part{.instrument = words[2]};
        if (const std::string& drums = FindVoice(words[2]).drums; !drums.empty()) {
            if (words[3].size() > 1 || drums.find(words[3]) == drums.npos) place.FailToPlay(words[3]);
            // For drums the pitch carries the character code of the letter, so it must not be
            // shifted or slid.
            note.pitch = note.glide = float(words[3][0]);
        } else {
            // Without an arrow the first part is the whole word, and the glide equals the pitch.
            std::size_t arrow = words[3].find('>');
            note.pitch = SoundPitch(words[3].substr(0, arrow));
            note.glide = arrow == words[3].npos ? note.pitch : SoundPitch(words[3].substr(arrow + 1));
        }
        int times = 1;
        float over = 0, spread = 0;
        ReadPairs(words, 4, part, [&](const std::string& name, const std::string& value) {
            if (name == "for") note.length = Number(value, 0.001f, 60);
            else if (name == "attack") note.attack = Number(value, 0, 20);
            else if (name == "strength") note.strength = Number(value, 0, 100) / 100;
            else if (name == "times") times = int(Number(value, 1, 2000));
            else if (name == "over") over = Number(value, 0, 60);
            else if (name == "spread") spread = Number(value, 0, 48);
            else return false;
            return true;
        });
        // Checked after all pairs, since "for" and "attack" may come in either order. An attack as
        // long as the sound would leave no time to fall, and the raw voices divide by that time.
        if (note.attack >= note.length) place.Fail("the attack is longer than the sound");
        if (spread > 0 && !FindVoice(words[2]).drums.empty()) place.Fail("a drum has no pitch to 'spread'");
        for (int i = 0; i < times; ++i) {
            part.notes.push_back(note);
            // The time is cut into equal slots with one note in each: 4 times over 2 s puts the
            // third note between 1 and 1.5 s after the start. A single sound stays exactly as
            // written.
            if (times > 1) Scatter(part.notes.back(), over * float(i) / float(times), over / float(times), spread);
        }
        score.parts.push_back(part);
    }

    void Scatter(Note& note, float after, float within, float spread) {
        // One shift for both ends keeps the width of a slide.
        float shift = spread * random.Next();
        note.start += after + within * (0.5f + 0.5f * random.Next());
        note.pitch += shift;
        note.glide += shift;
        // Gives between half and all of the written strength, never more.
        note.strength *= 0.75f + 0.25f * random.Next();
    }

    // A note, or a frequency in Hz.
    float SoundPitch(const std::string& word) const {
        bool frequency = !word.empty() && word[0] >= '0' && word[0] <= '9';
        return frequency ? PitchOf(Number(word, 20, 18000)) : float(Pitch(word));
    }

    Place place;
    Score score;
    Tune tune;
    // Points into `tune`; null until the first section begins.
    Section* current = nullptr;
    Pattern* pattern = nullptr;
    // A fixed seed scatters a score alike at each reading. All lines draw from the same row of
    // numbers, so a new repeated sound changes the scatter of those below it.
    Random random{7};
};

}  // namespace

Score ReadScore(const std::filesystem::path& file) { return ScoreReader(file).Read(); }

}  // namespace sound
