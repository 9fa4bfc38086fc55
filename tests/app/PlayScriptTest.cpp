/*
 * Tests the script player from outside: short scripts are written to a folder, played against the
 * built content, and judged by what they print and whether they hold. One table pairs faulty
 * scripts with the message each must give, and a random run feeds broken lines to a single running
 * player. The last two tests follow a save through restart and kill, and the clock through a time
 * when the game is closed.
 */
#include "app/PlayScript.h"

#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "helpers/Damaged.h"
#include "helpers/TestFolder.h"

namespace {

// What a script prints, and whether it holds.
std::string Play(const std::string& lines) {
    // Each call has a folder of its own, so the save written below is the same for each script:
    // two rooms, Spa at index 0 and Bar at index 1, a share of 0.5 and 3 visits.
    TestFolder folder;
    auto script = folder.Write("test.play", lines);
    folder.Write("save.json", R"({"Record": {"rooms": [{"name": "Spa"}, {"name": "Bar"}], "share": 0.5}, "Visits": 3})");
    testing::internal::CaptureStdout();
    // Play has to run in a statement of its own. Inside the sum below, the order in which the
    // operands are evaluated isn't fixed, and the output could be collected before the script has
    // run.
    bool holds = PlayScript(script, "build/content", "").Play();
    return testing::internal::GetCapturedStdout() + (holds ? "holds" : "fails");
}

TEST(PlayScriptTest, AFailureSaysWhereWhatWasExpectedAndWhatWasThere) {
    struct Case {
        const char *lines, *said;
    };
    // Several rows lean on the save that Play writes. Visits is 3, so "while save Visits >= 3"
    // stays true and is stopped after 1000 rounds, whereas "if save Visits >= 4" skips its block,
    // and the first complaint is about "swim" and not about "fly".
    for (auto& [lines, said] : std::vector<Case>{
             {"gallery\nexpect title\n\nfly away", "test.play:4: fly away\n  \"fly\" is no command"},
             {"gallery\nexpect text Gallery/title \"Garden\"", "expected: \"Garden\"\n  found:    \"Gallery\"\n  picture:"},
             {"gallery\nexpect look Gallery/title Gallery Garden", "expected: Garden, in this order\n  found:    \"Gallery\"\n"},
             {"gallery\nexpect no look Gallery/title Garden Gallery", "expected: no Gallery\n  found:    \"Gallery\"\n"},
             {"gallery\nexpect on Gallery/back Gallery/title", "expected: its middle in "},
             {"gallery\nexpect sound hse_coin", "expected: to hear hse_coin\n  found:    silence"},
             {"gallery\ntap nobody", "expected: nobody on the screen\n  found:    nothing of that name"},
             {"gallery\ntap phone/feelings", "found:    hidden: center/Gallery"},
             {"gallery\ntap Gallery/back", "lies over it"},
             {"gallery\nexpect no Gallery/title", "expected: it not to be seen"},
             {"gallery\ntap Gallery/title twice", "too many arguments: tap PLACE"},
             {"gallery\nwait", "an argument is missing"},
             {"gallery\ntype x", "expected: a field that is being typed in"},
             {"gallery\nuntil Dragon 0.5", "expected: Dragon on the screen"},
             {"load save.json\nexpect save Record.rooms.1.name Spa", "expected: Spa\n  found:    Bar"},
             {"load save.json\nexpect save Record.rooms.7.name Spa", "no rooms/7/name in {"},
             {"gallery\ncharge of", "expected: charge on, or charge off"},
             {"online perhaps\nwait 1", "the earlier line \"online perhaps\" is wrong"},
             {"gallery\nrepeat 2\nif not title\nwait 1\nelse\n  tap nobody\nend\nend", "test.play:3: if not title\n"},
             {"load save.json\nwhile save Visits >= 3\nend", "it still holds after 1000 rounds"},
             {"load save.json\nif save Visits >= 4\nfly\nend\nswim", "\"swim\" is no command"},
             {"gallery\nif title", "a block has no end"},
             {"include test.play", "include each other without end"},
             {"load save.json\nkeep\nfresh\neach kept\nexpect save Record.share 1\nend", "expected: 1\n  found:    0.5"},
             {"load nothing.json", "nothing.json can't be read"},
             {"case test\npanel SkipPanel", "test.play:2: panel SkipPanel\n  SkipPanel needs more than its name"},
         }) {
        std::string all = Play(lines);
        EXPECT_NE(all.find(said), all.npos) << lines << "\n" << all;
        // Play adds the verdict after the printed text, so the end of the string tells a script
        // that failed from one that printed a message and still held.
        EXPECT_TRUE(all.ends_with("fails")) << lines;
    }
}

// Takes a random line from the list, damages it and runs it, 1000 times over in one player. State
// left by one line is thus still there for the next. An exception counts as a proper refusal; a
// crash or an endless wait would stop the test.
TEST(PlayScriptTest, DamagedLinesNeitherCrashNorHang) {
    const char* lines[] = {"wait 0.1",
                           "until title 0.1",
                           "tap 540 960",
                           "tap Gallery/back",
                           "twice 540 960 0.1",
                           "hold 540 960 0.1",
                           "drag 10 20 500 500 0.1",
                           "swipe title left 300",
                           "pinch 540 960 0.5",
                           "press Gallery/back",
                           "release Gallery/back",
                           "tilt 0 -1 0",
                           "charge on",
                           "shake",
                           "key volume+",
                           "type \"a \\\"b\\\" c\"",
                           "clock 2026-03-01 10:00:00",
                           "clock +2h30m",
                           "screen 1080 2400 100 60",
                           "packs 2 noWifi",
                           "locale de_DE:en_GB",
                           "advert watched",
                           "param wait 3",
                           "push type=1 action=2 tid=room",
                           "expect title",
                           "expect no title",
                           "expect text title \"Gallery\"",
                           "expect look title Gallery",
                           "expect no look title Garden",
                           "expect on title title",
                           "expect save UserSettingData.version 2",
                           "expect errors 0",
                           "expect event QvCommonData 1",
                           "show",
                           "show title",
                           "gallery ui/Button",
                           "monkey 2 3"};
    PlayScript script("damaged.play", "build/content", "");
    script.Run("gallery");
    // The fixed seed makes this generator give the same numbers on every run, so a failure can be
    // repeated.
    std::mt19937 random(9);
    int refused = 0;
    // Lines such as show may print, and capturing the output keeps 1000 rounds of it out of the
    // test's log.
    testing::internal::CaptureStdout();
    for (int i = 0; i < 1000; ++i) {
        try {
            script.Run(Damaged(lines[random() % std::size(lines)], random));
        } catch (const std::exception&) {
            ++refused;
        }
    }
    testing::internal::GetCapturedStdout();
    // Both bounds matter. More than half of the lines have to be refused, or the damage isn't
    // being noticed, and at least one has to be accepted, or the player may be refusing
    // everything.
    EXPECT_GT(refused, 500);
    EXPECT_LT(refused, 1000);
}

// The save must read the same after a restart and after a kill. Numbers are compared by value,
// since 0.50 matches the stored 0.5, and a remark after # is no part of the expected value.
TEST(PlayScriptTest, TheSaveOutlastsTheGame) {
    EXPECT_EQ(Play("load save.json\n"
                   "expect save Record.rooms.1.name Bar\n"
                   "expect save Record.share 0.50\n"
                   "restart\n"
                   "expect save Visits 3\n"
                   "kill\n"
                   "expect save Visits 3   # and so it stays\n"),
              "holds");
}

TEST(ScriptedPhoneTest, TimePassesWhileTheGameIsClosed) {
    ScriptedPhone phone("build/content");
    phone.Wipe(1, {.gallery = "gallery/Gallery"});
    // Looks the Clock up at each call, so that no reference to it is held across Close and Open.
    auto date = [] { return Session::Get<Clock>().Now().ToMark(); };
    phone.SetDate(DateTime::Of(2026, 3, 1, 10));
    phone.Open();
    EXPECT_EQ(date(), "03/01/2026 10:00:00");
    phone.MoveDate(TimeSpan::Hours(1));
    phone.Pass(60);
    // Read after Pass, so the difference below covers just the time away. The date goes from 10:00
    // by one hour and 60 seconds to 11:01, and by 8 hours to 19:01, while the ticks grow by 8 *
    // 3600 * 1000 = 28800000, give or take 1000.
    int64_t ticks = Session::Get<Clock>().Ticks();
    phone.Close();
    phone.MoveDate(TimeSpan::Hours(8));
    phone.Open();
    EXPECT_EQ(date(), "03/01/2026 19:01:00");
    EXPECT_NEAR(double(Session::Get<Clock>().Ticks() - ticks), 8 * 3600 * 1000, 1000) << "the player really was away";
}

}  // namespace
