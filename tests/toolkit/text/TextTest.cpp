/*
 * Holds the CSV writer and the streaming replacement to exact output. The CSV cases compare whole
 * texts and the names of rejected null arguments. Stream collects what a replacement lets out, so
 * a test can see between two writes what is still held back; random texts are then checked against
 * an ordinary search.
 */
#include <list>
#include <random>

#include "toolkit/Raises.h"
#include "toolkit/text/CsvHelper.h"
#include "toolkit/text/StreamReplacement.h"

namespace toolkit {
namespace {

struct Guest {
    std::string name;
    int nights;
};
using Column = CsvHelper::Column<Guest>;

TEST(CsvHelper, WritesATable) {
    // The first three names each bring one reason for quotes: a comma, a quote to be doubled, a
    // line break. A leading space is no reason.
    std::list<Guest> guests{{"Ann, Lady", 2}, {"Bob \"the\" Cat", 3}, {"two\nlines", 4}, {" plain", 5}};
    std::vector<Column> columns{{"Name", [](auto& guest) { return guest.name; }},
                                {"Nights", [](auto& guest) { return std::to_string(guest.nights); }}};
    EXPECT_EQ(CsvHelper::ToCsv<Guest>(guests, columns),
              "Name,Nights,\n\"Ann, Lady\",2,\n\"Bob \"\"the\"\" Cat\",3,\n\"two\nlines\",4,\n plain,5,\n");
    EXPECT_EQ(CsvHelper::ToCsv<Guest>(guests, std::vector<Column>()), "");
    EXPECT_EQ(CsvHelper::GetCsvValue("\r"), "\"\r\"");
    // Both arguments are null here, and the first one is reported.
    ExpectRaises<NullArgumentError>([] { CsvHelper::ToCsv<Guest>(Items<Guest>(nullptr), nullptr); }, "items");
    ExpectRaises<NullArgumentError>([&] { CsvHelper::ToCsv<Guest>(guests, nullptr); }, "columnDefinitions");
}

struct Stream {
    std::string written;
    StreamReplacement replacement;
    // The callback keeps this, so a Stream must stay where it was built.
    Stream(std::string mask, std::string by) : replacement([this](char c) { written += c; }, std::move(mask), std::move(by)) {}
};

TEST(StreamReplacement, HoldsBackWhatMayBeTheMask) {
    Stream stream("ab", "X");
    // The second a lets the first one out, ab becomes X, and the last a waits for Flush.
    stream.replacement.Write("aab-a");
    EXPECT_EQ(stream.written, "aX-");
    stream.replacement.Flush();
    EXPECT_EQ(stream.written, "aX-a");
    stream.replacement.Write('a');
    // Reset drops the waiting a; otherwise the next b would complete a mask.
    stream.replacement.Reset();
    stream.replacement.Write("bab");
    EXPECT_EQ(stream.written, "aX-abX");

    Stream longer("aab", "X");
    // The third a frees just one, since the last two can still begin aab.
    for (char c : {'a', 'a', 'a', 'b'}) longer.replacement.Write(c);
    EXPECT_EQ(longer.written, "aX");

    Stream changed("aaab", "X");
    changed.replacement.Write("aaa");
    changed.replacement.SetMask("aa");  // what is held back has one already
    EXPECT_EQ(changed.written, "X");
    changed.replacement.Write("a");
    EXPECT_EQ(changed.written, "XX");

    ExpectRaises<ArgumentError>([&] { changed.replacement.SetMask(""); }, "", "The mask must contain at least one character.");
    EXPECT_EQ(changed.replacement.Mask(), "aa");
    ExpectRaises<NullArgumentError>([&] { changed.replacement.SetOutput(nullptr); }, "");
    ExpectRaises<NullArgumentError>([] { StreamReplacement(nullptr, "", ""); }, "output");
}

TEST(StreamReplacement, ReplacesLikeASearch) {
    std::mt19937 random(31);
    auto text = [&](size_t length) {
        std::string text(length, 'a');
        for (char& c : text) c = "ab"[random() % 2];
        return text;
    };
    for (int round = 0; round < 10000; ++round) {
        std::string mask = text(1 + random() % 5), input = text(random() % 40), expected = input;
        // Adding 1 steps over the X just put in: aa in aaa gives Xa.
        for (size_t at = 0; (at = expected.find(mask, at)) != expected.npos; at += 1) expected.replace(at, mask.size(), "X");
        Stream stream(mask, "X");
        stream.replacement.Write(input);
        stream.replacement.Flush();
        ASSERT_EQ(stream.written, expected) << mask << " in " << input;
    }
}

}  // namespace
}  // namespace toolkit
