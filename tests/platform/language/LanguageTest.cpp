/*
 * Checks how texts are found for a language, how they follow a change of language and how
 * arguments are put into them. The helpers at the top build tables and packages byte by byte. The
 * fixture writes three languages and a catalogue into a temporary folder, and each of its tests
 * opens a session before asking I18n for a text. The later tests hand bytes straight to the
 * readers, whole and damaged, or call Format alone.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "engine/assets/Assets.h"
#include "engine/base/PlayCommand.h"
#include "engine/base/Random.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/text/Text.h"
#include "helpers/LoggedErrors.h"
#include "helpers/TestFolder.h"
#include "platform/language/I18n.h"
#include "platform/language/Localization.h"

using namespace std::string_literals;

namespace {

using Rows = std::vector<std::pair<std::string, std::optional<std::string>>>;

// Writes the lowest byte first: Number(300, 2) gives the bytes 2C 01. Higher bytes that don't fit
// into size are dropped.
std::string Number(uint32_t number, int size) {
    std::string bytes;
    for (int i = 0; i < size; ++i) bytes += char(number >> 8 * i);
    return bytes;
}
// After eight bytes of header each item holds a zero byte, the key's length in one byte, the
// text's length plus one in two bytes, the key and the text. {"a", "1"} becomes 00 01 02 00 61 31.
// The added one keeps 0 free for a key without a text. Keys may have up to 255 bytes and texts up
// to 65534.
std::string Table(const Rows& rows) {
    std::string bytes = "QLTA\1\0\0\0"s;
    for (auto& [key, text] : rows)
        bytes += "\0"s + char(key.size()) + Number(text ? uint32_t(text->size() + 1) : 0, 2) + key + text.value_or("");
    return bytes;
}
// The index lists size, name length and name of each file, and the contents follow in the same
// order. No offsets are stored, so a file begins where the sizes before it add up to. Each row
// must have its bytes, as they are read without a check.
std::string Package(const Rows& files) {
    std::string index, data;
    for (auto& [name, bytes] : files) index += Number(uint32_t(bytes->size()), 4) + char(name.size()) + name, data += *bytes;
    return "CSFP\1\0\0\0"s + Number(uint32_t(index.size()), 4) + index + data;
}
TextBytes BytesOf(const std::string& text) { return {nullptr, text}; }

// Serves as the "i18n" table of both the folder and the packages. Thai is left out on purpose of
// the tests that ask for a language not offered.
const Rows INDEX{{"Arabic", "العربية"}, {"English", "English"}, {"German", "Deutsch"}};

class LanguageTest : public testing::Test, public Object {
public:
    LanguageTest() {
        // The stream is closed when the constructor ends, so the catalogue is complete before a
        // test can call Start.
        std::ofstream catalogue(folder / "catalogue.tsv");
        auto write = [&](const std::string& name, const Rows& rows) {
            std::ofstream(folder / name) << Table(rows);
            // A row gives the name the game asks for and then the file's name within the folder,
            // parted by tabs.
            catalogue << "text\tCorvaneI18n/" << name << "\t" << name << "\t\t\n";
        };
        write("i18n", INDEX);
        write("English", {{"Case_text_lose", "You lost"}, {"Count", "{0} of {1}"}, {"None", {}}});
        write("German", {{"Case_text_lose", "Verloren"}, {"Count", "{0} von {1}"}, {"None", {}}});
        write("Arabic", {{"Case_text_lose", "خسرت"}, {"Count", "{1} / {0}"}, {"None", {}}});
    }
    // Replaces the session, so a language chosen in one case does not reach the next.
    void Start() {
        session.reset();
        session.emplace(SessionOptions{.contentFolder = folder.path, .testClock = true});
    }

    TestFolder folder;
    // Declared after folder and so destroyed before it.
    std::optional<Session> session;
};

}  // namespace

TEST_F(LanguageTest, TheDevicesLanguageIsTakenWhereThereAreTexts) {
    struct {
        const char *locales, *device, *shown;
    } cases[] = {
        {"de_DE.UTF-8", "German", "Verloren"},
        {"ar_EG", "Arabic", "خسرت"},
        {"xx_YY", "English", "You lost"},
        {"xx_YY:de", "German", "Verloren"},
        {"zh_TW:en_US", "ChineseTraditional", "You lost"},
        {"zh_CN", "ChineseSimplified", "You lost"},
        {"_US", "English", "You lost"},
        {"C", "English", "You lost"},
    };
    // The device's language and the texts shown are separate: zh_TW:en_US is ChineseTraditional,
    // yet without a Chinese table the English text appears. An unknown xx_YY gives way to the next
    // locale in the list, and to English when there is none.
    for (auto& [locales, device, shown] : cases) {
        Start();
        PlayCommand::Find("locale")->run({locales});
        EXPECT_EQ(I18n::RequestSystemLanguage().Name, device) << locales;
        EXPECT_EQ(I18n::GetText("Case_text_lose"), shown) << locales;
    }
    // The session of the last case is still open, and its "C" leaves no locale in the list.
    EXPECT_TRUE(Locale::SystemLocales().empty());
}

TEST_F(LanguageTest, TextsAndWhatIsMissing) {
    Start();
    EXPECT_EQ(I18n::GetFormattedText("Count", {3, "12"}), "3 of 12");
    // A key that is there without a text reads as empty here, while GetTextOrNull gives nothing
    // for it, just as for an unknown key.
    EXPECT_EQ(I18n::GetText("None"), "");
    EXPECT_EQ(I18n::GetTextOrNull("None"), std::nullopt);
    EXPECT_EQ(I18n::GetTextOrNull("Missing"), std::nullopt);
    EXPECT_EQ(I18n::GetTextOrNull("Count", "DECODE"), std::nullopt);
    // Gives the exception's words, or the text itself if nothing is thrown, so a comparison fails
    // readably either way.
    auto error = [](auto ask) -> std::string {
        try {
            return ask();
        } catch (const ResourcesNotFoundException& error) {
            return error.what();
        }
    };
    EXPECT_EQ(error([] { return I18n::GetText("Missing"); }), "Missingnot found.");
    EXPECT_EQ(error([] { return I18n::GetText("Count", "DECODE"); }), "not found ext: DECODE");

    auto package = [](const char* text) {
        return std::make_shared<TextPackage>(TextPackage{"a", Package({{"i18n", Table(INDEX)}, {"English", Table({{"Clue", text}})}})});
    };
    I18n::Instance().AddExt("DECODE", package("First"));
    // Adding under the same name replaces the package, as the next line finds "A 04" and not
    // "First".
    I18n::Instance().AddExt("DECODE", package("A {0:D2}"));
    EXPECT_EQ(I18n::GetFormattedTextFromExt("DECODE", "Clue", {4}), "A 04");
    // A key missing from a package that is there gives an empty text, while a missing package or a
    // key missing from the game's own texts throws.
    EXPECT_EQ(I18n::GetText("Missing", "DECODE"), "");
    I18n::Instance().SetLocaleHolder(SystemLanguageExtend::Arabic, false);
    EXPECT_EQ(I18n::GetText("Clue", "DECODE"), "A {0:D2}");  // what a package lacks comes from English
    I18n::Instance().RemoveExt("DECODE");
    EXPECT_FALSE(I18n::Instance().HasExt("DECODE"));
}

TEST_F(LanguageTest, EveryTextFollowsTheLanguageAtOnce) {
    Start();
    Template page(R"(<Node>
        <Text name="shown"><Localization key="Case_text_lose"/></Text>
        <Node name="hidden" active="false"><Text name="text"><Localization key="Case_text_lose"/></Text></Node>
        <Text name="empty"><Localization key="Missing" immuneError="true"/></Text>
    </Node>)",
                  "page.xml");
    Node* node = page.Make(&Session::Get<Scene>().On(Layer::center));
    session->Step();
    auto text = [&](const char* path) { return node->Child(path)->Get<Text>()->text; };
    EXPECT_EQ(text("shown"), "You lost");
    int changes = 0;
    // Counts only the calls that report a real change of language.
    I18n::Instance().OnLanguageChanged = {this, [&](const IConfigures& configures) { changes += configures.LanguageChange; }};
    // English is already in use, so setting it again must not count as a change.
    I18n::Instance().SetLocaleHolder(SystemLanguageExtend::English, true);
    I18n::Instance().SetLocaleHolder(SystemLanguageExtend::Thai, true);  // not offered
    EXPECT_EQ(changes, 0);
    I18n::Instance().SetLocaleHolder(SystemLanguageExtend::CreateFrom("German"), true);
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(text("shown"), "Verloren");
    // No Step lies between the change and these checks, and this node is inactive, so the new text
    // can't depend on the node's updates.
    EXPECT_EQ(text("hidden/text"), "Verloren");
    EXPECT_EQ(text("empty"), "");
}

TEST_F(LanguageTest, ADamagedTableIsNamedOnceAndEnglishStandsIn) {
    // Three bytes are too few even for the four letters that begin a table.
    folder.Write("German", "QLT");
    Start();
    I18n::Init(SystemLanguageExtend::CreateFrom("German"));
    LoggedErrors errors;
    EXPECT_EQ(I18n::GetText("Case_text_lose"), "You lost");
    EXPECT_EQ(I18n::GetText("Count"), "{0} of {1}");
    // Two texts were asked for, but the damaged table is reported once.
    EXPECT_EQ(errors.lines, std::vector<std::string>{"text CorvaneI18n/German: LanguageTextAsset not supported."});
}

TEST_F(LanguageTest, WithoutTextsEachReadsAsItsKey) {
    // This session has no content folder, so there are no tables to look in.
    session.emplace();
    EXPECT_EQ(I18n::GetText("Main_button_shop"), "Main_button_shop");
    EXPECT_EQ(I18n::Instance().CurrentHolder().DisplayLanguages.size(), 1u);
}

TEST(Languages, ByNumberAndName) {
    EXPECT_EQ(SystemLanguageExtend::Of(0xF000001).Name, "Hindi");
    EXPECT_EQ(SystemLanguageExtend::Of(0xF000003), SystemLanguageExtend::Unknown);
    EXPECT_EQ(SystemLanguageExtend::Of(-1), SystemLanguageExtend::Unknown);
    // Names are compared with their case, so "english" is unknown. Only with true as second
    // argument does an unknown name throw.
    EXPECT_EQ(SystemLanguageExtend::CreateFrom("english"), SystemLanguageExtend::Unknown);
    EXPECT_THROW(SystemLanguageExtend::CreateFrom("Klingon", true), std::invalid_argument);
}

TEST(LanguageTables, ReadsItemsAsTheyAre) {
    // The first added item begins with 1 instead of 0. It is passed over as four bytes, whatever
    // its lengths say, since "c" right behind it is found. Then "c" has the length 1, an empty
    // text, and the second "a" the length 3, the two characters "22".
    std::string bytes = Table({{"a", "1"}, {"b", {}}}) + "\1\5\x09\0"s + "\0\1\1\0c"s + "\0\1\3\0a22"s;
    LanguageTextAsset table(BytesOf(bytes));
    EXPECT_EQ(**table.Find("a"), "22");  // the later one counts
    // Find has three outcomes: a null pointer for an unknown key, an empty optional for a key
    // without a text, and a text that may itself be empty.
    EXPECT_EQ(*table.Find("b"), std::nullopt);
    EXPECT_EQ(**table.Find("c"), "");
    EXPECT_EQ(table.Find("d"), nullptr);
    std::string later = "QLTA\2\0\0\0whatever"s;
    // A table with another number in its header is taken as empty, while one with the wrong
    // letters is refused.
    EXPECT_TRUE(LanguageTextAsset(BytesOf(later)).Keys().empty());
    EXPECT_THROW(LanguageTextAsset(BytesOf("PNG.....")), BadLanguageTextAsset);
}

TEST(LanguageTables, DamagedFilesAreRefused) {
    // The 300 letters need both bytes of the length: 301 is stored as 2D 01.
    std::string table = Table({{"key", "text"}, {"other", {}}, {"third", std::string(300, 'x')}});
    std::string package = Package({{"i18n", Table(INDEX)}, {"English", table}, {"Empty", ""}});
    EXPECT_EQ(FilePackageTextAsset(BytesOf(package)).GetFile("English").bytes, table);
    EXPECT_EQ(FilePackageTextAsset(BytesOf(package)).GetFile("Empty").bytes, "");
    EXPECT_THROW(FilePackageTextAsset(BytesOf(package)).GetFile("Thai"), std::out_of_range);

    Session session;
    auto& random = Session::Get<Random>();
    int refused = 0;
    // Bytes that still begin with QL are read as a table and all others as a package, so a table
    // cut to one byte takes the second way. An exception of another kind escapes and fails the
    // test.
    auto read = [&](const std::string& bytes) {
        try {
            if (bytes.starts_with("QL")) LanguageTextAsset table(BytesOf(bytes));
            else TextHolder(std::make_shared<TextPackage>(TextPackage{"a", bytes})).FindText("key", SystemLanguageExtend::English);
        } catch (const BadLanguageTextAsset&) {
            ++refused;
        } catch (const std::logic_error&) {
        }  // names an unknown language, or lacks a file
    };
    for (const std::string& whole : {table, package}) {
        for (size_t length = 0; length < whole.size(); ++length) read(whole.substr(0, length));
        for (int i = 0; i < 4000; ++i) {
            std::string bytes = whole;
            // Range has to leave out its upper end, or the index could be one past the last byte.
            // So one to five bytes change, possibly the same one twice.
            for (int changes = random.Range(1, 6); changes--;) bytes[random.Range(0, int(bytes.size()))] = char(random.Next() >> 32);
            read(bytes);
        }
    }
    // Makes sure that the damage really reaches the checks, as the loops would also pass if
    // nothing were ever refused.
    EXPECT_GT(refused, 1000);
}

TEST(TextFormat, PutsArgumentsIntoTheirPlaces) {
    using CorvaneSDKTextUtils::Format;
    EXPECT_EQ(Format("{1:D2}:{0:D2} {{x}}", {5, 12}), "12:05 {x}");
    // A positive width puts the text to the right and a negative one to the left.
    EXPECT_EQ(Format("[{0,4}][{0,-4}]", {7}), "[   7][7   ]");
    struct {
        const char* format;
        double number;
        const char* text;
    } cases[] = {
        {"{0}", 2.5, "2.5"},
        {"{0}", 1e15, "1000000000000000"},
        {"{0:0.00}", 2, "2.00"},
        {"{0:0.00}", 2.675, "2.68"},
        {"{0:0.00}", 9.999, "10.00"},
        {"{0:0.##}", 2.5, "2.5"},
        {"{0:0.##}", 2.001, "2"},
        {"{0:0}", 0.5, "1"},
        {"{0:0}%", 12.4, "12%"},
        {"{0:+0}", 3, "+3"},
        {"{0:F1}", -0.04, "0.0"},
        {"{0:F1}", -0.05, "-0.1"},
        {"{0:N0}", 1234567, "1,234,567"},
        {"{0:#,##0}", 999, "999"},
        {"{0:#,##0}", 1000, "1,000"},
        {"{0:D3}", -7, "-007"},
    };
    // Rounding works on the decimal digits and takes halves away from zero: 2.675 becomes 2.68
    // although the double lies just below it, and -0.05 becomes -0.1. A result of zero loses its
    // sign, as -0.04 shows, and D3 doesn't count the sign among its three digits.
    for (auto& [format, number, text] : cases) EXPECT_EQ(Format(format, {number}), text) << format;
    // A float is written with the digits it needs as a float. Widened to double first, it would
    // show 0.1 with a tail of further digits.
    EXPECT_EQ(Format("{0}", {0.1f}), "0.1");
    for (auto wrong : {"{", "}", "{0", "{a}", "{1}", "{}", "{0:0.a0}", "{0:D-1}", "{-1}", "{0,}"})
        EXPECT_THROW(Format(wrong, {1}), std::invalid_argument) << wrong;
}
