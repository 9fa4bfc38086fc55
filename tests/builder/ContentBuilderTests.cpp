/*
 * Runs the content builder on small folders written by each test and checks what it makes of them:
 * picture pages, icons, texts, sounds, packs and the catalogue that lists them. A test writes
 * sources, builds, and then looks up rows of catalogue.tsv or puts a picture together again from
 * its row and page. Further tests cover repeated builds, where the output of the last one decides
 * what is written anew, and mistakes, which must name the file and line. The last group feeds
 * randomly damaged files to the builder and its readers, which may refuse them but not crash or
 * hang.
 */
#include "builder/ContentBuilder.h"

#include <gtest/gtest.h>

#include <functional>
#include <random>
#include <sstream>

#include "builder/TextTables.h"
#include "builder/pictures/Bitmap.h"
#include "builder/pictures/IconSet.h"
#include "builder/pictures/Palettes.h"
#include "helpers/TestFolder.h"

using namespace builder;
namespace fs = std::filesystem;

namespace {

// A small content folder of its own for each test.
class ContentBuilderTest : public testing::Test {
protected:
    void SetUp() override {
        // The icons are chosen so that their pixels are easy to predict in a 32 by 32 square. The
        // dot is filled through a gradient that is defined after its use, bar covers just the left
        // half, and bar-right is an alias that mirrors it onto the right half.
        Write("icons.json", R"({"prefix": "x", "icons": {
            "dot": {"body": "<g fill=\"url(#a)\"><circle cx=\"16\" cy=\"16\" r=\"16\"/></g><linearGradient id=\"a\"><stop stop-color=\"#f00\"/></linearGradient>"},
            "bar": {"body": "<rect width=\"16\" height=\"32\" fill=\"#00f\"/>"}
        }, "aliases": {"bar-right": {"parent": "bar", "hFlip": true}}})");
    }

    void Write(const std::string& name, const std::string& text) { WriteFile(root / name, text); }

    void WriteSvg(const std::string& name, const std::string& attributes, const std::string& inside) {
        Write("content/art/" + name + ".svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" " + attributes + ">\n" + inside + "\n</svg>");
    }

    // Each call makes a new ContentBuilder, so whatever one build knows of an earlier one must
    // come from the disk.
    std::vector<std::string> Build() {
        return ContentBuilder({.content = root / "content", .output = root / "out", .sources = root / "src", .icons = root / "icons.json"})
            .Build();
    }

    // What the builder says of a mistake, with paths below the test's folder.
    std::string Mistake() {
        try {
            Build();
        } catch (const std::exception& error) {
            std::string text = error.what(), folder = root.string() + "/";
            // Cuts out each occurrence of the folder and not just the first, because one message
            // can tell of several files.
            for (size_t at; (at = text.find(folder)) != text.npos;) text.erase(at, folder.size());
            return text;
        }
        // Reached when the build succeeds, so a test that expects a mistake fails on this word. In
        // the tests, the Mistake() after << runs a second build, but only if the check has failed.
        return "none";
    }

    std::string Out(const std::string& name) { return ReadFile(root / "out" / name); }

    // The row of an asset without its address.
    std::string Row(const std::string& kind, const std::string& address) {
        std::istringstream rows(Out("catalogue.tsv"));
        // The closing tab makes the address match as a whole: without it, a/p1 would also find the
        // row of a/p10.
        std::string start = kind + "\t" + address + "\t";
        for (std::string row; std::getline(rows, row);)
            if (row.starts_with(start)) return row.substr(start.size());
        return "none";
    }

    // A picture as the game puts it together from the catalogue and the page.
    Bitmap Picture(const std::string& address) {
        std::istringstream row(Row("picture", address));
        std::string file, labels;
        // The first two fields are read up to their tabs, because the second may be empty and >>
        // would then skip it and take a number in its place.
        std::getline(row, file, '\t');
        std::getline(row, labels, '\t');
        int x, y, width, height, fullWidth, fullHeight, left, bottom;
        row >> x >> y >> width >> height >> fullWidth >> fullHeight >> left >> bottom;
        Bitmap page = Bitmap::Unpack(Out(file)), picture(fullWidth, fullHeight);
        // The row gives the distance from the bottom, while At counts rows from the top, so the
        // first row is fullHeight - bottom - height. For a/trimmed below that is 60 - 44 - 7 = 9.
        // What lies outside the trimmed part keeps the value a new Bitmap has.
        for (int i = 0; i < height; ++i)
            for (int j = 0; j < width; ++j) picture.At(left + j, fullHeight - bottom - height + i) = page.At(x + j, y + i);
        return picture;
    }

    TestFolder folder;
    // Members are initialised in the order they are declared, so folder has to stay above this
    // reference to its path.
    const fs::path& root = folder.path;
};

// Red sits in the lowest byte, then green, then blue, with opacity in the highest.
constexpr uint32_t RED = 0xFF0000FF, BLUE = 0xFFFF0000, GREEN = 0xFF00FF00;

// Builds one picture for each way of placing it on a page and compares both pixels and rows. The
// trimmed shape is 30 by 5 at 20, 10 and is stored with one clear pixel around it: 32 by 7, left
// 20 - 1 = 19, bottom 60 - 15 - 1 = 44. The sliced one has a border and keeps its full 40 by 30,
// although its shape fills only part of it. The pattern with a page of its own isn't trimmed
// either, though its first column is clear.
TEST_F(ContentBuilderTest, PicturesComeBackWholeFromTheirPages) {
    WriteSvg("a/trimmed", "width='100' height='60' data-pivot='0.5 0'", "<rect x='20' y='10' width='30' height='5' fill='#f00'/>");
    WriteSvg("a/sliced", "width='40' height='30' data-border='1 2 3 4'", "<rect x='5' y='5' width='10' height='10' fill='#00f'/>");
    WriteSvg("a/empty", "width='10' height='10'", "");
    WriteSvg("a/pattern", "width='64' height='32' data-page='own' data-sound='tap_wood'",
             "<rect x='1' width='63' height='32' fill='#0f0'/>");
    WriteSvg("a/half", "width='8' height='8'", "<rect width='8' height='8' fill='#f00' opacity='.5'/>");
    Build();

    Bitmap trimmed = Picture("a/trimmed");
    EXPECT_EQ(trimmed.At(20, 10), RED);
    EXPECT_EQ(trimmed.At(49, 14), RED);
    EXPECT_EQ(trimmed.At(50, 14), 0u);
    EXPECT_EQ(trimmed.At(20, 15), 0u);
    EXPECT_TRUE(Row("picture", "a/trimmed").ends_with(" 32 7 100 60 19 44 0 0 0 0 0.5 0")) << Row("picture", "a/trimmed");
    EXPECT_TRUE(Row("picture", "a/sliced").ends_with(" 40 30 40 30 0 0 1 2 3 4 0.5 0.5")) << Row("picture", "a/sliced");
    EXPECT_EQ(Picture("a/sliced").At(14, 14), BLUE);
    EXPECT_EQ(Picture("a/empty").At(5, 5), 0u);
    EXPECT_EQ(Row("picture", "a/pattern"), "atlas/a/pattern-0.page\ttap_wood\t0 0 64 32 64 32 0 0 0 0 0 0 0.5 0.5");
    // Half of 255 rounds to 128, which is 0x80, in the red byte. The mask leaves out the opacity.
    EXPECT_EQ(Picture("a/half").At(4, 4) & 0xFFFFFF, 0x80u) << "colours are multiplied by opacity";
}

// Fills one page with 60 pictures of different sizes, red and green in turn, and checks that each
// one's colour goes on for 4 pixels beyond its edges. Smoothing at an edge then can't mix in the
// colour of a neighbour.
TEST_F(ContentBuilderTest, NeighboursOnAPageDontTouch) {
    // The sizes run from 10 to 49 wide and 10 to 39 high. Number 6, for example, is 10 + 42 % 40 =
    // 12 wide and 10 + 66 % 30 = 16 high. The rectangle is larger than any of them, so each
    // picture is filled to its edges.
    for (int i = 0; i < 60; ++i)
        WriteSvg("a/p" + std::to_string(i),
                 "width='" + std::to_string(10 + i * 7 % 40) + "' height='" + std::to_string(10 + i * 11 % 30) + "'",
                 "<rect width='100' height='100' fill='" + std::string(i % 2 ? "#f00" : "#0f0") + "'/>");
    Build();
    Bitmap page = Bitmap::Unpack(Out("atlas/a-0.page"));
    for (int i = 0; i < 60; ++i) {
        std::istringstream row(Row("picture", "a/p" + std::to_string(i)));
        std::string file;
        int x, y, width, height;
        // These pictures have no labels, so >> can pass over the empty field between the two tabs.
        row >> file >> x >> y >> width >> height;
        for (int j = -4; j < height + 4; ++j)
            for (int k = -4; k < width + 4; ++k) ASSERT_EQ(page.At(x + k, y + j), i % 2 ? RED : GREEN) << i;
    }
    // Keeps the packing from wasting space: the page has to stay below 126000 pixels.
    EXPECT_LT(page.width * page.height, 60 * 35 * 30 * 2);
}

// Checks what svg files take from elsewhere. A picture that names a family is drawn once for each
// of its palettes, with the palette's name added to the address, and the colours under common can
// be used in each of them. The filters in palettes.xml are found by their id from any svg here.
TEST_F(ContentBuilderTest, PalettesIconsAndSharedFiltersAreDrawn) {
    Write("content/art/palettes.xml", R"(<palettes>
        <common ink="#0000ff"/>
        <family name="room"><palette name="red" wall="#ff0000"/><palette name="green" wall="#00ff00"/></family>
        <filters><filter id="hide"><feFlood flood-opacity="0"/></filter><filter id="blur"><feGaussianBlur stdDeviation="3"/></filter></filters>
    </palettes>)");
    WriteSvg("room/wall", "width='20' height='10' data-palettes='room'",
             "<rect width='10' height='10' fill='$wall'/><rect x='10' width='10' height='10' fill='$ink'/>");
    WriteSvg("room/hidden", "width='20' height='10'", "<rect width='20' height='10' fill='#f00' filter='url(#hide)'/>");
    // The shape reaches 20 units past the picture on each side. If it were cut to the picture
    // before being blurred, the corner at 0, 9 would fade instead of staying fully red.
    WriteSvg("room/cut", "width='20' height='10'", "<rect x='-20' y='-20' width='60' height='50' fill='#f00' filter='url(#blur)'/>");
    // One tag breaks its line straight after the word icon, which must be read like the others.
    WriteSvg(
        "room/icons", "width='96' height='32'",
        "<icon name='dot' width='32' height='32'/>\n<icon\nname='bar' x='32' width='32' height='32'/><icon name='bar-right' x='64' width='32' height='32' opacity='1'/>");
    Build();
    EXPECT_EQ(Picture("room/wall_red").At(5, 5), RED);
    EXPECT_EQ(Picture("room/wall_green").At(5, 5), GREEN);
    EXPECT_EQ(Picture("room/wall_green").At(15, 5), BLUE);
    EXPECT_EQ(Picture("room/hidden").At(5, 5), 0u);
    EXPECT_EQ(Picture("room/cut").At(0, 9), RED) << "a filter knows that the shape goes on";
    // Each icon is 32 wide. The bar starts at 32 and is blue up to 47, so 40 is blue and 56 is
    // clear. The mirrored one starts at 64 and is blue from 80, so 72 is clear and 88 is blue.
    Bitmap icons = Picture("room/icons");
    EXPECT_EQ(icons.At(16, 16), RED);
    EXPECT_EQ(icons.At(40, 16), BLUE);
    EXPECT_EQ(icons.At(56, 16), 0u);
    EXPECT_EQ(icons.At(72, 16), 0u);
    EXPECT_EQ(icons.At(88, 16), BLUE);
}

// The name in CloseUp.xml is what asks for the wide version. 200 is ten times the width of 20, so
// the height becomes 100 and the border between the colours moves from 10 to 100. An enlarged
// bitmap would mix the colours there, while a new drawing has pure red at 99 and pure blue at 100.
TEST_F(ContentBuilderTest, APictureThatIsNamedWithAWidthIsDrawnAnewThatWide) {
    WriteSvg("room/flag", "width='20' height='10'",
             "<rect width='10' height='10' fill='#f00'/><rect x='10' width='10' height='10' fill='#00f'/>");
    Write("content/CloseUp.xml", R"(<Image picture="room/flag@200"/>)");
    Build();
    Bitmap flag = Picture("room/flag@200");
    ASSERT_EQ(std::pair(flag.width, flag.height), std::pair(200, 100));
    EXPECT_EQ(flag.At(99, 99), RED) << "the edge is as sharp as before";
    EXPECT_EQ(flag.At(100, 0), BLUE);
}

// The limit is 128: at 129 wide a picture leaves the page of its folder, atlas/ui-0.page, and gets
// one named after its own address.
TEST_F(ContentBuilderTest, OnlySmallPicturesShareAPage) {
    WriteSvg("ui/small", "width='128' height='128'", R"(<rect width="128" height="128"/>)");
    WriteSvg("ui/large", "width='129' height='128'", R"(<rect width="129" height="128"/>)");
    Build();
    EXPECT_TRUE(Row("picture", "ui/small").starts_with("atlas/ui-0.page\t"));
    EXPECT_TRUE(Row("picture", "ui/large").starts_with("atlas/ui/large-0.page\t"));
}

// An icon is put on the page of the deepest folder that holds all its uses, so a screen needn't
// load pages of other places. The dot is used in hotel/panels and hotel/rooms and goes to hotel,
// while bar@40 is used only in hotel/rooms and stays there. Each width counts as a picture of its
// own.
TEST_F(ContentBuilderTest, AnIconLiesWhereItIsUsed) {
    Write("content/hotel/panels/A.xml", "<A picture='icon:dot'/>");
    Write("content/hotel/rooms/B.xml", "<B picture='icon:dot' small='icon:bar@40'/>");
    // Sources count as uses under the same folder names as content, so this and the table below
    // both speak for garden. The cat is no known icon and would fail the build if remarks were
    // searched as well.
    Write("src/garden/Garden.cpp", "// not \"icon:cat\"\nShow(\"icon:bar\");");
    // Neither a bare "icon:" nor a word that merely ends in icon is a use.
    Write("content/garden/Table.json", "[\"icon:bar\", \"icon:\", \"lexicon:nothing\"]");
    Write("content/travel/Table.json", "[\"icon:bar-right\"]");
    // A use at the top of content shares no folder with the one in travel, so the icon goes to the
    // common page, atlas/icons.
    Write("content/Common.json", "[\"icon:bar-right\"]");
    Build();
    EXPECT_TRUE(Row("picture", "icon:dot").starts_with("atlas/hotel-0.page\t"));
    EXPECT_TRUE(Row("picture", "icon:bar@40").starts_with("atlas/hotel/rooms-0.page\t"));
    EXPECT_TRUE(Row("picture", "icon:bar").starts_with("atlas/garden-0.page\t"));
    EXPECT_TRUE(Row("picture", "icon:bar-right").starts_with("atlas/icons-0.page\t"));
    // An icon that is named without a width is drawn 192 wide.
    EXPECT_EQ(Picture("icon:dot").width, 192);
    EXPECT_EQ(Picture("icon:bar@40").width, 40);
}

// Compares the times of the files in the output between builds, so a file that is rewritten with
// the same bytes would fail the test too.
TEST_F(ContentBuilderTest, OnlyWhatChangedIsMadeAgain) {
    WriteSvg("a/one", "width='10' height='10'", "<rect width='10' height='10' fill='#f00'/>");
    WriteSvg("b/two", "width='10' height='10'", "<rect width='10' height='10' fill='#f00'/>");
    Write("content/x/T.xml", "<T/>");
    Build();
    auto written = [&](const std::string& name) { return fs::last_write_time(root / "out" / name); };
    auto a = written("atlas/a-0.page"), b = written("atlas/b-0.page"), t = written("x/T.xml"), catalogue = written("catalogue.tsv");

    // Only the colour changes. Size and place on the page stay as they were, so the catalogue has
    // the same rows and must not be written again.
    WriteSvg("a/one", "width='10' height='10'", "<rect width='10' height='10' fill='#00f'/>");
    Build();
    EXPECT_GT(written("atlas/a-0.page"), a);
    EXPECT_EQ(written("atlas/b-0.page"), b);
    EXPECT_EQ(written("x/T.xml"), t);
    EXPECT_EQ(written("catalogue.tsv"), catalogue);
    EXPECT_EQ(Picture("a/one").At(5, 5), BLUE);

    // Output whose source is gone has to go too, along with its row and any folder left empty.
    fs::remove_all(root / "content/art/b");
    fs::remove(root / "content/x/T.xml");
    Build();
    EXPECT_FALSE(fs::exists(root / "out/atlas/b-0.page"));
    EXPECT_FALSE(fs::exists(root / "out/x"));
    EXPECT_EQ(Row("picture", "b/two"), "none");
}

// Two sources are changed properly and a third is broken. The good changes must not reach the
// output either, or the game would find a mixture of two builds. Had the new picture been written,
// the pixel at 5, 5 would be blue.
TEST_F(ContentBuilderTest, AFailedBuildChangesNothing) {
    WriteSvg("a/one", "width='10' height='10'", "<rect width='10' height='10' fill='#f00'/>");
    Write("content/x/T.xml", "<T/>");
    Build();
    WriteSvg("a/one", "width='20' height='20'", "<rect width='10' height='10' fill='#00f'/>");
    Write("content/x/T.xml", "<U/>");
    Write("content/x/Wrong.xml", "<U>");
    EXPECT_TRUE(Mistake().starts_with("content/x/Wrong.xml:1: ")) << Mistake();
    EXPECT_EQ(Picture("a/one").At(5, 5), RED);
    EXPECT_EQ(Out("x/T.xml"), "<T/>");
}

// Two outputs are built from the same content with one shared folder. The equivalent check asks
// whether both paths lead to the same file on the disk, which equal copies wouldn't pass.
TEST_F(ContentBuilderTest, AnotherTreeTakesWhatIsMade) {
    WriteSvg("a/one", "width='10' height='10'", "<rect width='10' height='10' fill='#f00'/>");
    for (const char* tree : {"first", "second"})
        ContentBuilder({.content = root / "content",
                        .output = root / tree,
                        .sources = root / "src",
                        .icons = root / "icons.json",
                        .shared = root / "shared"})
            .Build();
    EXPECT_TRUE(fs::equivalent(root / "first/atlas/a-0.page", root / "second/atlas/a-0.page"));
    // With both trees and the art gone, nothing uses the old page any longer, so the next build
    // has to clear it from the shared folder.
    fs::remove_all(root / "first");
    fs::remove_all(root / "second");
    fs::remove_all(root / "content/art");
    Write("content/x/T.xml", "<T/>");
    ContentBuilder({.content = root / "content",
                    .output = root / "first",
                    .sources = root / "src",
                    .icons = root / "icons.json",
                    .shared = root / "shared"})
        .Build();
    EXPECT_EQ(std::distance(fs::directory_iterator(root / "shared"), {}), 2) << "only what some tree still uses";
}

// The builder removes what it no longer needs, so it must refuse a folder with files it didn't
// make and leave them as they are.
TEST_F(ContentBuilderTest, FilesOfOthersAreLeftAlone) {
    Write("content/x/T.xml", "<T/>");
    Write("out/diary.txt", "dear diary");
    EXPECT_TRUE(Mistake().starts_with("out: has files that no builder made")) << Mistake();
    EXPECT_EQ(Out("diary.txt"), "dear diary");
    // The output goes as well, so that the diary isn't what the second mistake is about.
    fs::remove_all(root / "out");
    fs::remove_all(root / "content");
    EXPECT_EQ(Mistake(), "content: isn't a folder");
}

// Texts are read from one file for each language and fill their gaps from English. German lacks
// Empty in the main table and the whole of Level/List, hence one missing text for each. The German
// file ends its lines with \r\n, and no \r may get into the table, while a written \n in a text
// becomes a real line break.
TEST_F(ContentBuilderTest, TextsBecomeTheTablesThatTheGameReads) {
    Write("content/texts/English.tsv", "language\tEnglish\n# a remark\nHello\tGood\\nday\nEmpty\t\n");
    Write("content/texts/German.tsv", "language\tDeutsch\r\nHello\tGuten Tag\r\n");
    Write("content/texts/Level/List/English.tsv", "One\t1\n");
    EXPECT_EQ(Build(), std::vector<std::string>{"German lacks texts, so English ones stand in: 1 of the main ones, 1 of Level/List"});

    using namespace std::string_literals;
    // The suffix s keeps the zero bytes. As plain C strings these pieces would end at the first
    // one.
    std::string german = "QLTA\1\0\0\0"s + "\0\x08\x08\0languageDeutsch"s + "\0\x05\x0A\0HelloGuten Tag"s + "\0\x05\x01\0Empty"s;
    std::string names = "QLTA\1\0\0\0"s + "\0\x07\x08\0EnglishEnglish"s + "\0\x06\x08\0GermanDeutsch"s;
    std::string one = "QLTA\1\0\0\0"s + "\0\x03\x02\0One1"s;
    EXPECT_EQ(Out("texts/CorvaneI18n/German.bytes"), german);
    EXPECT_NE(Out("texts/CorvaneI18n/English.bytes").find("HelloGood\nday"), std::string::npos);
    EXPECT_EQ(Out("texts/CorvaneI18n/i18n.bytes"), names);
    // A table in a subfolder becomes a single file with the language names and each language's
    // texts. The table called one appears twice, as German has the English texts here. names is 43
    // bytes long, so its size fits in one char.
    EXPECT_EQ(Out("texts/Level/List.bytes"), "CSFP\1\0\0\0"s + "\x20\0\0\0"s + char(names.size()) + "\0\0\0\4i18n"s +
                                                 "\x10\0\0\0\7English"s + "\x10\0\0\0\6German"s + names + one + one);
    EXPECT_EQ(Row("text", "Level/List"), "texts/Level/List.bytes\t\t");
}

// Labels come from a labels.txt whose patterns are relative to its own folder, and an asset that
// matches several lines gets their labels in the order of the lines. A pack takes the files of its
// folders, apart from those named in except, and the pages of icons that are used only there.
TEST_F(ContentBuilderTest, AssetsHaveLabelsAndPacks) {
    Write("content/garden/panels/A.xml", "<A/>");
    Write("content/garden/panels/B.xml", "<B/>");
    Write("content/cases/03/Scene.xml", "<S icon='icon:dot'/>");
    Write("content/garden/labels.txt", "# what the garden loads\nGardenPanels: panels/*\nFirst: panels/A\n");
    Write("content/packs.xml", "<packs except='Cover.xml'><pack name='x_chapter03' folders='cases/03'/></packs>");
    Write("content/cases/03/Cover.xml", "<C/>");
    Build();
    // The cover lies in the pack's folder but is excepted, so it keeps its ordinary path.
    EXPECT_EQ(Row("template", "cases/03/Cover"), "cases/03/Cover.xml\t\t");
    EXPECT_EQ(Row("template", "garden/panels/A"), "garden/panels/A.xml\tGardenPanels First\t");
    EXPECT_EQ(Row("template", "garden/panels/B"), "garden/panels/B.xml\tGardenPanels\t");
    EXPECT_EQ(Row("template", "cases/03/Scene"), "packs/x_chapter03/cases/03/Scene.xml\t\t");
    EXPECT_TRUE(Row("picture", "icon:dot").starts_with("packs/x_chapter03/atlas/cases/03-0.page"));
    // The size in the pack's row is the sum of its files, here the scene and the page with the
    // dot.
    uintmax_t size = fs::file_size(root / "out/packs/x_chapter03/cases/03/Scene.xml") +
                     fs::file_size(root / "out/packs/x_chapter03/atlas/cases/03-0.page");
    EXPECT_EQ(Row("pack", "x_chapter03"), "packs/x_chapter03\t\t" + std::to_string(size));
}

// Each row is a file, its text and how the message must begin. An unclosed tag is told at the line
// where the wrong closing tag stands, and a key that is given twice at its second place. Remarks
// at the top of a json file count as lines. In the path with q, the arc before it has its two
// flags and the next number run together as 01.5, which is allowed, so only q with three numbers
// instead of four is refused.
TEST_F(ContentBuilderTest, AMistakeIsToldWithItsFileAndLine) {
    struct {
        const char *file, *text, *told;
    } cases[] = {
        {"art/a/x.svg", "<svg width='10'\n height='10'>\n<g></svg>", "content/art/a/x.svg:3: "},
        {"art/a/x.svg", "<svg height='10'/>", "content/art/a/x.svg:1: <svg> needs a whole width"},
        {"art/a/x.svg", "<svg width='10' height='10'>\n<path fill='$wall'/></svg>",
         "content/art/a/x.svg:2: no palette has the colour $wall"},
        {"art/a/x.svg", "<svg width='10' height='10'>\n\n<icon name='cat'/></svg>", "content/art/a/x.svg:3: there is no icon \"cat\""},
        {"art/a/x.svg", "<svg width='10' height='10'>\n<path fill='url(#a)'/></svg>", "content/art/a/x.svg:2: nothing has the id \"a\""},
        {"art/a/x.svg", "<svg width='10' height='10'>\n<path d='M1-2a1 1 0 01.5.5zq1 2 3Z'/></svg>",
         "content/art/a/x.svg:2: this piece of the path can't be drawn: \"q1 2 3\""},
        {"art/a/x.svg", "<svg width='10' height='10'>\n<path d='M1 2 x3'/></svg>",
         "content/art/a/x.svg:2: this piece of the path can't be drawn: \"x\""},
        {"art/a/x.svg", "<svg width='10' height='10' data-border='1 2 3'/>", "content/art/a/x.svg:1: data-border needs 4 numbers"},
        {"art/a/x.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='10' height='10'>\n<g a='1'\na='2'/></svg>",
         "content/art/a/x.svg:3: "},
        {"hotel/A.xml", "<A>\n<B>\n</A>", "content/hotel/A.xml:3: "},
        {"hotel/A.xml", "<A>\n<B p='icon:cat'/>\n</A>", "content/hotel/A.xml:2: there is no icon \"cat\""},
        {"hotel/A.xml", "<A p='icon:dot@20000'/>", "content/hotel/A.xml:1: an icon can be 8 to 2048 wide"},
        {"hotel/A.json", "{\n\"a\": 1,\n}", "content/hotel/A.json:3: "},
        {"hotel/A.json", "// Written by a program.\n{\n\"a\": 1,\n}", "content/hotel/A.json:4: "},
        {"texts/English.tsv", "language\tEnglish\nno tab", "content/texts/English.tsv:2: a key, a tab and a text are needed"},
        {"texts/English.tsv", "language\tEnglish\na\tb\na\tc", "content/texts/English.tsv:3: \"a\" stands in line 2 already"},
        {"texts/English.tsv", "language\tEnglish\na\t\\x", "content/texts/English.tsv:2: a backslash"},
        {"labels.txt", "\nLabel: nowhere", "content/labels.txt:2: nothing has the address nowhere"},
        {"packs.xml", "<packs>\n<pack/></packs>", "content/packs.xml:2: a pack needs a name"},
    };
    for (auto& [file, text, told] : cases) {
        // The file of the case before has to go, or its mistake could be the one that is told.
        fs::remove_all(root / "content");
        Write(std::string("content/") + file, text);
        EXPECT_TRUE(Mistake().starts_with(told)) << Mistake() << "\ninstead of " << told;
    }
}

// Copies of a text, each with up to three wounds.
std::vector<std::string> Damaged(const std::string& text) {
    // The seed is fixed, so each call with the same text gives the same copies.
    std::mt19937 random(1);
    // Gives a number from 0 to count - 1. A count of 0 would wrap around to a huge range, which is
    // why the loop below stops as soon as a copy is empty.
    auto pick = [&](size_t count) { return std::uniform_int_distribution<size_t>(0, count - 1)(random); };
    std::vector<std::string> copies(1000, text);
    for (std::string& copy : copies) {
        for (size_t wounds = 1 + pick(3); wounds-- > 0 && !copy.empty();) {
            size_t at = pick(copy.size());
            switch (pick(4)) {
                // The four wounds overwrite a byte, erase up to 19, repeat up to 19 from elsewhere
                // in the text, or cut off the rest. Some leave the text as it was, such as erasing
                // 0 bytes, so a copy may still be valid.
                case 0: copy[at] = char(pick(256)); break;
                case 1: copy.erase(at, pick(20)); break;
                case 2: copy.insert(at, copy.substr(pick(copy.size()), pick(20))); break;
                case 3: copy.resize(at); break;
            }
        }
    }
    return copies;
}

// Puts 1000 damaged copies of each of three files into one content folder and builds them
// together. The message must name both art/a and hotel, so the builder has to go on after a
// mistake and gather those of other files.
TEST_F(ContentBuilderTest, DamagedFilesNeitherCrashNorHangIt) {
    Write("content/art/palettes.xml", "<palettes><family name='f'><palette name='p' wall='#f00'/></family></palettes>");
    const std::pair<std::string, std::string> kinds[] = {
        {"art/a/#.svg",
         "<svg xmlns='http://www.w3.org/2000/svg' width='20' height='20' data-border='1 2 3 4' data-palettes='f'>"
         "<rect width='9' height='9' fill='$wall'/><icon name='dot' width='9' height='9'/></svg>"},
        {"hotel/#.xml", "<A picture='icon:bar@40'><B text='x &amp; y'/></A>"},
        {"hotel/#.json", "{\"a\": [1, 2.5, \"x\\n\"], \"b\": null}"},
    };
    for (auto& [name, text] : kinds) {
        // Each copy becomes a file of its own, with its number in place of the #.
        auto copies = Damaged(text);
        for (size_t i = 0; i < copies.size(); ++i)
            Write("content/" + std::string(name).replace(name.find('#'), 1, std::to_string(i)), copies[i]);
    }
    std::string mistakes = Mistake();
    for (auto& [name, text] : kinds) EXPECT_NE(mistakes.find("content/" + name.substr(0, name.find('#'))), std::string::npos) << name;
}

// Damages the lists that a build reads first and hands them straight to their readers, 1000 copies
// of each. The lambdas hold file by reference, so it has to be set before each read().
TEST_F(ContentBuilderTest, DamagedListsNeitherCrashNorHangIt) {
    Path file;
    int count = 0;
    const std::tuple<const char*, std::string, std::function<void()>> kinds[] = {
        {"texts", "language\tEnglish\nHello\tGood\\nday\n", [&] { TextTable read(file); }},
        {"packs", "<packs><pack name='p' folders='hotel'/></packs>", [&] { Packs read(file); }},
        {"palettes",
         "<palettes><common a='b'/><family name='f'><palette name='p' wall='#f00'/></family><filters><filter id='x'/></filters></palettes>",
         [&] { Palettes read(file); }},
        {"labels", "Label: a b\nOther: *\n",
         [&] {
        Catalogue catalogue;
        // The labels refer to a and b, so both must be in the catalogue, or even the undamaged
        // text would be refused.
        catalogue.Add({"table", "a", "a.json", ""});
        catalogue.Add({"table", "b", "b.json", ""});
        catalogue.ReadLabels(file, "");
    }},
        {"icons", ReadFile(root / "icons.json"),
         [&] {
        IconSet read(file);
        // Drawing is part of the test, since damage inside a body may show only there. Has comes
        // first because a wound can also remove an icon's name.
        for (std::string name : {"dot", "bar", "bar-right"})
            if (read.Has(name)) read.Draw(name, "", "");
    }},
    };
    for (auto& [name, text, read] : kinds) {
        int refused = 0;
        for (auto& copy : Damaged(text)) {
            file = root / std::to_string(count++);  // replacing one would wait for the disk
            WriteFile(file, copy);
            try {
                read();
            } catch (const std::exception&) {
                ++refused;
            }
        }
        // Some copies have to be refused, which shows that the reader looks at what it gets. No
        // upper limit is set, as harmless wounds are possible.
        EXPECT_GT(refused, 0) << name;
    }
}

// A score is played into an Ogg file, which starts with OggS, and its label line goes into the
// row. The sound's address is ping without its folder, unlike that of a picture. An unknown
// instrument is a mistake told with its line.
TEST_F(ContentBuilderTest, ScoresBecomeSounds) {
    Write("content/effects/ping.score", "label CommonAudio\nat 0 glockenspiel E7 for 0.1\n");
    Build();
    EXPECT_TRUE(Row("sound", "ping").starts_with("effects/ping.ogg\tCommonAudio\t")) << Row("sound", "ping");
    EXPECT_TRUE(Out("effects/ping.ogg").starts_with("OggS"));
    Write("content/effects/ping.score", "label CommonAudio\nat 0 trombonium E7 for 0.1\n");
    EXPECT_TRUE(Mistake().starts_with("content/effects/ping.score:2: ")) << Mistake();
}

}  // namespace
