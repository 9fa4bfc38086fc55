#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <fstream>
#include <map>
#include <random>

#include "helpers/Damaged.h"
#include "helpers/TestFolder.h"
#include "sound/Harmony.h"
#include "sound/Loudness.h"
#include "sound/RenderScore.h"
#include "sound/Score.h"
#include "sound/SoundFile.h"

using namespace sound;
namespace fs = std::filesystem;

namespace {

const TestFolder FOLDER;

// Comics last for half a minute, and the waltz is the end of its case.
bool IsForAMoment(const fs::path& tune) { return tune.stem() == "chapter_chasing Theme" || tune.stem() == "tillys_waltz"; }

}  // namespace

// As the content builder has played them, and as the player's phone decodes them.
TEST(Scores, EveryClipOfTheGameSitsWellWithTheOthers) {
    constexpr float MUSIC_IN_GAME = -20;  // after the game has turned it down
    for (fs::path folder : {"music", "effects"}) {
        for (auto& entry : fs::directory_iterator("content" / folder)) {
            SCOPED_TRACE(entry.path().stem());
            Score score = ReadScore(entry.path());
            Stereo sound = ReadOgg("build/content" / folder / entry.path().filename().replace_extension(".ogg"));
            Loudness loudness = Measure(sound);
            EXPECT_LT(loudness.peak, 0.99f) << "clips";
            if (score.Loops()) EXPECT_LT(SeamJump(sound), 2.5f) << "clicks when it starts again";
            EXPECT_GT(LoudnessOnPhone(sound), loudness.whole - 7) << "is too deep for a phone";
            if (score.music) {
                EXPECT_GE(sound.Seconds(), IsForAMoment(entry.path()) ? 40 : 180) << "tires";
                EXPECT_NEAR(loudness.whole, -17, 2.1f);
            } else {
                EXPECT_LT(loudness.loudest, MUSIC_IN_GAME + 5) << "drowns the music";
                EXPECT_GT(loudness.loudest, MUSIC_IN_GAME - 16) << "can't be heard";
            }
        }
    }
}

// A passage returns when nearly all of its notes do, at the same distance. Drums may: they are the ground that a tune walks on.
static float MostThatReturns(const Score& score) {
    constexpr double PASSAGE = 6, SOON = 180, TOGETHER = 0.05;
    constexpr int FEWEST = 12;
    auto after = [&](double from, double to) { return std::fmod(to - from + 2 * score.length, score.length); };
    std::vector<std::pair<double, std::pair<const Part*, float>>> notes;
    std::map<std::pair<const Part*, float>, std::vector<double>> starts;
    for (const Part& part : score.parts)
        for (const Note& note : part.notes)
            if (part.instrument != "drums") {
                notes.push_back({note.start, {&part, note.pitch}});
                starts[notes.back().second].push_back(note.start);
            }
    std::ranges::sort(notes);
    float most = 0;
    for (std::size_t first = 0; first < notes.size(); first += FEWEST)
        for (double again : starts[notes[first].second]) {
            double distance = after(notes[first].first, again);
            if (distance < 0.5 || distance >= SOON) continue;
            int played = 0, returned = 0;
            for (std::size_t i = first; played < FEWEST || after(notes[first].first, notes[i].first) < PASSAGE;
                 i = (i + 1) % notes.size()) {
                auto [start, what] = notes[i];
                ++played;
                returned += std::ranges::any_of(starts[what], [&](double other) {
                    double apart = after(start + distance, other);
                    return std::min(apart, score.length - apart) < TOGETHER;
                });
            }
            most = std::max(most, float(returned) / float(played));
        }
    return most;
}

TEST(Scores, NoTuneSaysAnythingTwiceWithinThreeMinutes) {
    for (auto& entry : fs::directory_iterator("content/music"))
        if (Score score = ReadScore(entry.path()); !IsForAMoment(entry.path()))
            EXPECT_LT(MostThatReturns(score), 0.9f) << entry.path().stem();
}

TEST(Scores, WhoeverBlowsCanBreathe) {
    for (auto& entry : fs::directory_iterator("content/music"))
        for (const Part& part : ReadScore(entry.path()).parts) {
            if (part.instrument != "clarinet" && part.instrument != "flute" && part.instrument != "muted-trumpet" &&
                part.instrument != "brass")
                continue;
            double breath = 0, end = -1, longest = 0;
            for (const Note& note : part.notes) {
                if (note.start > end + 0.1) breath = note.start;
                end = note.start + note.length;
                longest = std::max(longest, end - breath);
            }
            EXPECT_LT(longest, 12) << entry.path().stem() << ": " << part.instrument;
        }
}

// The gauges themselves: what a broadcaster's meter shows for a pure tone, and a loop cut in the middle of a wave.
TEST(Scores, MeasuresLoudnessAndSeams) {
    auto tone = [](int length) {
        Stereo sound{std::size_t(length)};
        for (int i = 0; i < length; ++i) sound.left[i] = sound.right[i] = 0.0708f * std::sin(2 * 3.14159265 * 1000 * i / RATE);
        return sound;
    };
    EXPECT_NEAR(Measure(tone(5 * RATE)).whole, -23, 0.1);
    EXPECT_NEAR(Measure(tone(5 * RATE)).peak, 0.0708, 0.001);
    EXPECT_LT(SeamJump(tone(RATE)), 1.1f);
    EXPECT_GT(SeamJump(tone(RATE + 11)), 5);
}

TEST(Scores, TheSameScoreGivesTheSameBytes) {
    auto bytes = [](const fs::path& file) {
        std::ifstream in(file, std::ios::binary);
        return std::string(std::istreambuf_iterator<char>(in), {});
    };
    fs::path score = "content/effects/hse_coin.score";
    RenderScore(score, FOLDER / "first.ogg");
    RenderScore(score, FOLDER / "second.ogg");
    EXPECT_FALSE(bytes(FOLDER / "first.ogg").empty());
    EXPECT_EQ(bytes(FOLDER / "first.ogg"), bytes(FOLDER / "second.ogg"));
}

// The notes come out where and as high as they are written: a tuning fork, played by counting its waves.
TEST(Scores, PlaysTheWrittenPitches) {
    for (std::string voice : {"vibraphone", "electric-piano", "harp", "upright-bass", "clarinet", "tone"}) {
        SCOPED_TRACE(voice);
        RenderScore(FOLDER.Write("fork.score", "room 0.2\nat 0 " + voice + " A3 for 1 reverb 0\n"), FOLDER / "fork.ogg");
        Channel wave = ReadOgg(FOLDER / "fork.ogg").left;
        // The distance at which the wave looks most like itself is its period.
        auto likeness = [&](int distance) {
            double sum = 0;
            for (int i = RATE / 4; i < RATE / 4 + 8000; ++i) sum += wave[i] * wave[i + distance];
            return sum;
        };
        int best = 150;
        for (int distance = 150; distance < 260; ++distance)
            if (likeness(distance) > likeness(best)) best = distance;
        EXPECT_NEAR(RATE / double(best), 220, 1.6);
    }
}

static std::string PlayedByBass(const std::string& sections) {
    Score score = ReadScore(FOLDER.Write("bass.score", "instrument bass upright-bass around C3\n" + sections));
    std::string played;
    for (const Note& note : score.parts.at(0).notes) played += std::to_string(int(note.pitch)) + " ";
    return played;
}

TEST(Scores, BassLeadsToTheChordThatFollowsAlsoFromOneSectionToTheNext) {
    EXPECT_EQ(PlayedByBass("section A\nchords | C | D |\nbass | 1 ^ |\nsection B\nchords | F |\nbass | 1 ^ |\nform A B\n"),
              "48 49 50 52 53 47 ");
}

TEST(Scores, BassNeverFallsByMoreThanAnOctave) {
    EXPECT_EQ(PlayedByBass("section A\nchords | C | F# |\nbass | 1 8 7 |\nform A\n"), "48 48 47 42 54 53 ");
    EXPECT_EQ(PlayedByBass("section A\nchords | C | F# |\nbass | 0 [C5 .] |\nform A\n"), "48 72 42 72 ") << "what isn't the bass stays";
}

TEST(Scores, ChordsFollowEachOtherWithoutHarshnessAndWithoutANinthInTheDeep) {
    std::vector<Chord> chords;
    for (std::string root : {"C", "C#", "D", "Eb", "E", "F", "F#", "G", "Ab", "A", "Bb", "B"})
        for (std::string quality : {"maj7", "maj9", "m7", "m9", "9", "13", "7b9"})
            ASSERT_TRUE(ReadChord(root + quality, chords.emplace_back()));
    for (const Chord& first : chords)
        for (const Chord& second : chords) {
            std::vector<int> notes = Voicing(second, second.tones, 60, Voicing(first, first.tones, 60, {}));
            for (int low : notes)
                for (int high : notes) EXPECT_FALSE(high - low == 1 || high - low == 13) << first.root << " to " << second.root;
            int deepest = (notes[0] - second.root + 12) % 12;
            EXPECT_FALSE(notes[0] < 54 && (deepest == 1 || deepest == 2)) << first.root << " to " << second.root;
        }
}

TEST(Scores, MistakesNameFileAndLine) {
    struct Case {
        const char *text, *message;
    };
    for (const Case& mistake : {
             Case{"tempo fast", ":1: 'fast' is not a number"},
             Case{"tempo 9000", ":1: '9000' should lie between 30 and 300"},
             Case{"instrument a harpp", ":1: there is no instrument 'harpp'"},
             Case{"instrument a harp\nsection A\nb | C4 |", ":3: there is no instrument 'b'"},
             Case{"instrument a harp\nsection A\na | C4 H4 |\nform A", ":3: 'H4' is neither"},
             Case{"instrument a harp\nsection A\na | C4 [D4 |\nform A", ":3: '[' without ']'"},
             Case{"instrument a drums\nsection A\na | k z |\nform A", ":3: 'z' is neither"},
             Case{"instrument a harp\nsection A\na | C4 | * |\nform A", ":3: '*' needs a line of chords"},
             Case{"instrument a harp\nsection A\nchords | Cmaj77 |\na | * |\nform A", ":3: there is no chord 'Cmaj77'"},
             Case{"instrument a harp\nsection A\na | _ C4 |\nform A", ":3: '_' has no note to hold"},
             Case{"section A\nform A B", ":2: section 'A' has no bars"},
             Case{"at 0 harp", ":1: write 'at SECONDS SOUND PITCH'"},
             Case{"at 0 harp C4 louder 3", ":1: 'at' has no 'louder'"},
             Case{"at 0 tone 400 for 0.1 attack 0.2", ":1: the attack is longer"},
             Case{"at 0 drums p times 9 over 1 spread 3", ":1: a drum has no pitch to 'spread'"},
             Case{"instrument a harp\nsection A\na | C4 | D4 |\nsection B like A\nchords | C | C | C |\nform B", ":3: 2 bars don't fill"},
             Case{"", ":0: nothing to play"},
         }) {
        SCOPED_TRACE(mistake.text);
        fs::path file = FOLDER.Write("mistake.score", mistake.text);
        try {
            RenderScore(file, FOLDER / "mistake.ogg");
            ADD_FAILURE() << "was played";
        } catch (const std::runtime_error& error) {
            EXPECT_TRUE(std::string(error.what()).starts_with(file.string() + mistake.message)) << error.what();
        }
    }
}

TEST(Scores, DamagedOnesNeitherCrashNorHang) {
    const std::string scores[] = {
        "label A\nlevel -4\nroom 0.6\nat 0 glockenspiel B6 for 0.1 volume -3 strength 60\nat 0.065 metal G7 volume -8\n",
        "tempo 92\nswing 62\nroom 0.2\ntape 0.35\ninstrument vibes vibraphone volume 0 pan 20\ninstrument brush drums volume -11\n"
        "section A\nchords | Fmaj9 | Dm9 |\nvibes | . C5 [A4 C5] E5 | _ _ [D5 C5] A4 |\nbrush | kb sh b sh |\nform A A\n",
    };
    std::mt19937 random(1);
    for (auto& score : scores) {
        EXPECT_NO_THROW(RenderScore(FOLDER.Write("whole.score", score), FOLDER / "whole.ogg"));
        int refused = 0;
        for (int i = 0; i < 1000; ++i) {
            try {
                fs::path file = FOLDER.Write(std::to_string(i) + ".score", Damaged(score, random));
                ReadScore(file);
                if (i % 20 == 0) RenderScore(file, FOLDER / "damaged.ogg");
            } catch (const std::runtime_error&) {
                ++refused;
            }
        }
        EXPECT_GT(refused, 0);
    }
}
