/*
 * Reads font tables from XML into the session's Fonts and judges the result by two things: the
 * width of one shaped Hebrew word and the error lines that were logged. The width shows which font
 * really served a name, because the two Hebrew files give different sums. The fixture collects
 * errors in one list for the whole test, so a test that has several steps clears the list before
 * the step it wants to judge.
 */
#include "engine/text/Fonts.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <fstream>

#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "engine/text/ShapedText.h"
#include "engine/text/Text.h"
#include "helpers/LoggedErrors.h"
#include "helpers/TestFolder.h"

namespace {

constexpr const char* HEBREW = "/usr/share/fonts/truetype/noto/NotoSansHebrew-Regular.ttf";
constexpr const char* SPARE = "/usr/share/fonts/truetype/noto/NotoSansHebrew-Bold.ttf";

class FontsTest : public testing::Test {
protected:
    Session session{{.testClock = true}};
    LoggedErrors errors;
    std::vector<std::string>& heard = errors.lines;
};

float WidthOf(const std::string& font) {
    float width = 0;
    for (auto& cluster : Shape(ReadPlain("בלש"), font, TextDirection::automatic, {}).clusters) width += cluster.width;
    return width;
}

TEST_F(FontsTest, ADamagedFileIsNamedAndTheNextOneTakesItsPlace) {
    Fonts& fonts = Session::Get<Fonts>();
    TestFolder folder;
    std::string file = folder / "damaged.ttf";
    fonts.Read(fmt::format(R"(<fonts><font name="sound"><file path="{}"/></font><font name="spare"><file path="{}"/></font></fonts>)",
                           HEBREW, SPARE),
               "fonts.xml");
    float sound = WidthOf("sound"), spare = WidthOf("spare");
    // The checks on damaged copies compare against these two widths; if they were equal, a
    // fallback could not be told from the damaged font itself.
    ASSERT_NE(sound, spare);
    int harmless = 0;

    std::ifstream stream(HEBREW, std::ios::binary);
    const std::string whole(std::istreambuf_iterator<char>(stream), {});
    ASSERT_GT(whole.size(), 1000u);
    Random& random = Session::Get<Random>();
    for (int copy = 0; copy < 1000; ++copy) {
        std::string damaged = whole;
        // Every fourth copy is cut short, perhaps to nothing; the others have 1 to 19 bytes
        // changed. XOR with a number from 1 to 255 always alters a byte, though a second hit on
        // the same place may undo the first.
        if (copy % 4 == 0) damaged.resize(size_t(random.Range(0, int(whole.size()))));
        else
            for (int i = random.Range(1, 20); i > 0; --i) damaged[size_t(random.Range(0, int(whole.size())))] ^= char(random.Range(1, 256));
        // The temporary stream closes at the end of this statement, so the whole copy is on disk
        // before the table names it.
        std::ofstream(file, std::ios::binary) << damaged;

        heard.clear();
        // The file path is the same in each round, but a new font name keeps a lookup from finding
        // the font of an earlier round.
        std::string name = fmt::format("copy{}", copy);
        fonts.Read(fmt::format(R"(<fonts><font name="{}" rest="spare"><file path="{}"/></font></fonts>)", name, file), "fonts.xml");
        float width = WidthOf(name);
        if (heard.empty()) {  // what was changed is never read
            ASSERT_EQ(width, sound);
            ++harmless;
            continue;
        }
        ASSERT_EQ(width, spare);
        ASSERT_EQ(heard.size(), 1u);
        ASSERT_TRUE(heard[0].starts_with("Font " + file + ": ")) << heard[0];
    }
    // Fewer than a tenth of the 1000 copies may pass unnoticed.
    EXPECT_LT(harmless, 100);
}

TEST_F(FontsTest, WrongTablesAreReportedWithTheirLine) {
    Fonts& fonts = Session::Get<Fonts>();
    fonts.Read("<fonts>\n<font name=\"a\"/>\n<font name=\"b\" rest=\"c\"/>\n</fonts>", "fonts.xml");
    ASSERT_GE(heard.size(), 2u);
    EXPECT_EQ(heard[0], "fonts.xml:2: a font needs a name and files");
    EXPECT_EQ(heard[1], "fonts.xml:3: there is no font c above");

    heard.clear();
    float regular = WidthOf("regular");
    EXPECT_EQ(WidthOf("fancy"), regular);
    // The second request for the same unknown name must not add another line to the log.
    EXPECT_EQ(WidthOf("fancy"), regular);
    EXPECT_EQ(heard, std::vector<std::string>{"There is no font fancy"});
}

TEST_F(FontsTest, WithoutAnyFontTextsStillHaveASize) {
    Fonts& fonts = Session::Get<Fonts>();
    fonts.Read(R"(<fonts><font name="gone"><file path="/nowhere.ttf"/></font></fonts>)", "fonts.xml");
    EXPECT_GT(WidthOf("gone"), 0);
    EXPECT_EQ(heard, std::vector<std::string>{"Font /nowhere.ttf: there is no such file"});
}

}  // namespace
