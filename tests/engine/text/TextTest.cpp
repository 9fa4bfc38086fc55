/*
 * Follows text from markup to carets. ReadMarkup or ReadPlain yields styled letters, Shape turns
 * them into clusters and glyphs, and ArrangeLines spreads the clusters over lines; some tests run
 * these stages directly, others ask a Text on a node for its sizes and carets. Letters are counted
 * in UTF-16 units, and each cluster keeps its first letter and its number of letters, which leads
 * from the layout back to the text.
 */
#include "engine/text/Text.h"

#include <gtest/gtest.h>

#include <cstring>

#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/text/Fonts.h"
#include "engine/text/ShapedText.h"
#include "engine/text/TextLayout.h"

namespace {

class TextTest : public testing::Test {
protected:
    Session session{{.testClock = true}};
    // Needs the session above it, since members are initialized in the order they are declared.
    Node& top = Session::Get<Scene>().On(Layer::top);

    Text* Make(std::string words, float width = 400) {
        Node* node = top.AddChild();
        node->SetSize({width, 200});
        Text* text = node->Add<Text>();
        text->SetText(std::move(words));
        return text;
    }
    // The lines at size 40, as a reader sees them.
    std::vector<std::u16string> LinesOf(const std::string& words, float width) {
        StyledText styled = ReadMarkup(words, 0);
        ShapedText shaped = Shape(styled, "regular", TextDirection::automatic, {});
        std::vector<std::u16string> lines;
        for (auto& line : ArrangeLines(shaped, 40, width, 1).lines) {
            std::u16string& read = lines.emplace_back();
            // line.to is one past the last cluster. Trailing spaces and line breaks belong to the
            // line they end, so they show up in the expected strings.
            for (uint32_t i = line.from; i < line.to; ++i)
                read += styled.letters.substr(shaped.clusters[i].letter, shaped.clusters[i].letters);
        }
        return lines;
    }
};

TEST_F(TextTest, IsMeasuredInTheCallThatChangesIt) {
    Text* text = Make("Key");
    Vec2 key = text->WantedSize(0);
    text->SetText("Key Key Key Key");
    Vec2 keys = text->WantedSize(0);
    // A width of 0 sets no limit, so all four words stand in one line, and the three spaces make
    // it more than four times as wide.
    EXPECT_GT(keys.x, key.x * 4);
    EXPECT_EQ(keys.y, key.y);
    // One and a half words of width leave room for just one word in each line, hence four lines.
    EXPECT_FLOAT_EQ(text->WantedSize(key.x * 1.5f).y, key.y * 4);
    text->SetFontSize(72);
    // Twice the width at 72 means that a new Text starts with a size of 36.
    EXPECT_FLOAT_EQ(text->WantedSize(0).x, keys.x * 2);
    // It fits into the width that it asks for, whatever that rounds to.
    for (float size = 10; size < 60; size += 0.37f) {
        text->SetFontSize(size);
        EXPECT_EQ(text->WantedSize(text->PreferredWidth()).y, text->WantedSize(0).y) << size;
    }
}

TEST_F(TextTest, GivesItsNodeTheSizeThatItWants) {
    Text* text = Make("Suspect");
    text->fitWidth = text->fitHeight = true;
    text->SetText("Suspects and witnesses");
    // No step runs between SetText and these checks, so the node must have its new size when the
    // call returns.
    EXPECT_FLOAT_EQ(text->node->Width(), text->PreferredWidth());
    EXPECT_FLOAT_EQ(text->node->Height(), text->PreferredHeight());
}

TEST_F(TextTest, TemplatesAndGroupsFollowItsSize) {
    Templates& templates = Session::Get<Templates>();
    templates.Add("list", R"(
<Node name="list" size="300 50">
  <VerticalGroup fitHeight="true" stretch="true"/>
  <Text name="first" text="One"/>
  <Text name="second" size="300 10" fitHeight="true" text="Two"/>
</Node>)");
    templates.Add("free", R"(<Node size="300 300"><Text name="free" text="Three"/></Node>)");
    Node* list = templates.Get("list").Make(&top);
    Text *first = list->Child("first")->Get<Text>(), *second = list->Child("second")->Get<Text>();
    float line = first->PreferredHeight();
    // The group replaces the height of 50 from the template with the sum of its two lines.
    EXPECT_FLOAT_EQ(list->Height(), 2 * line);
    second->SetText("A text that takes a few lines in a column that is so narrow");
    // Only the second text wraps; the group has to pass the new height on to the list within the
    // same call.
    EXPECT_FLOAT_EQ(list->Height(), line + second->WantedSize(300).y);
    EXPECT_GT(list->Height(), 3 * line);
    EXPECT_FLOAT_EQ(second->node->Width(), 300);

    // It follows a width that comes from outside.
    templates.Add(
        "wide",
        R"(<Node size="500 300"><Text name="wide" anchor="top wide" size="-20 50" fitHeight="true" text="A text that takes a few lines here"/></Node>)");
    Node* parent = templates.Get("wide").Make(&top);
    Node* wide = parent->Child("wide");
    // With this anchor the width of -20 means 20 less than the parent, so 500 gives 480. Going to
    // 200 and then to 900 makes the height grow and then shrink again.
    for (float width : {500.0f, 200.0f, 900.0f}) {
        parent->SetWidth(width);
        EXPECT_FLOAT_EQ(wide->Height(), wide->Get<Text>()->WantedSize(width - 20).y) << width;
    }

    Node* free = templates.Get("free").Make(&top)->Child("free");
    // This Text has no size in its template, so it takes both measures from its words.
    EXPECT_FLOAT_EQ(free->Width(), free->Get<Text>()->PreferredWidth());
    EXPECT_FLOAT_EQ(free->Height(), line);
}

TEST_F(TextTest, EveryScriptHasGlyphs) {
    for (const char* words :
         {"Ärger Straße", "Детектив", "Ντετέκτιβ", "المحقق", "הבלש", "นักสืบ", "जासूस", "侦探偵探", "探偵たんていタンテイ", "탐정"})
        for (const char* font : {"regular", "bold", "title"}) {
            ShapedText shaped = Shape(ReadPlain(words), font, TextDirection::automatic, {});
            // Glyph 0 is what a font shows for a character that it lacks.
            for (auto& glyph : shaped.glyphs) EXPECT_NE(glyph.id, 0u) << words << " in " << font;
        }
}

TEST_F(TextTest, LinesBreakWhereReadersOfTheLanguageExpectIt) {
    using Lines = std::vector<std::u16string>;
    EXPECT_EQ(LinesOf("The butler did it", 200), (Lines{u"The butler ", u"did it"}));
    // \r\n counts as one break and reaches the letters as a single \n; the empty line in between
    // is kept and holds only its own \n.
    EXPECT_EQ(LinesOf("one\ntwo\r\n\nthree", 900), (Lines{u"one\n", u"two\n", u"\n", u"three"}));
    // Without spaces; closing signs don't begin a line.
    EXPECT_EQ(LinesOf("侦探在旅馆里找到了钥匙。", 220), (Lines{u"侦探在旅馆", u"里找到了", u"钥匙。"}));
    // Thai is written without spaces between words, so these breaks have to come from knowing the
    // words.
    EXPECT_EQ(LinesOf("นักสืบพบกุญแจในโรงแรม", 200), (Lines{u"นักสืบพบ", u"กุญแจใน", u"โรงแรม"}));
    // No word stands alone at the end, but where the line above would be the shorter one.
    EXPECT_EQ(LinesOf("A bottle was found in it.", 400), (Lines{u"A bottle was found ", u"in it."}));
    EXPECT_EQ(LinesOf("No butler confessed.", 230), (Lines{u"No butler ", u"confessed."}));
    // A word longer than the line is cut rather than lost; a line holds one letter at least.
    EXPECT_EQ(LinesOf("Donaudampfschifffahrt", 200).size(), 3u);
    EXPECT_EQ(LinesOf("abc", 1).size(), 3u);
}

// What stands on the screen from left to right, each letter by its place in the text.
std::string Visual(const std::string& words, TextDirection direction = TextDirection::automatic) {
    ShapedText shaped = Shape(ReadPlain(words), "regular", direction, {});
    // Without a width limit everything stays in one line, so the left edges alone give the order.
    TextLayout layout = ArrangeLines(shaped, 40, 0, 1);
    std::vector<size_t> order(shaped.clusters.size());
    for (size_t i = 0; i < order.size(); ++i) order[i] = i;
    // A stable sort keeps clusters with the same left edge in the order of the text.
    std::stable_sort(order.begin(), order.end(), [&](size_t a, size_t b) { return layout.lefts[a] < layout.lefts[b]; });
    std::string seen;
    for (size_t i : order) seen += std::to_string(shaped.clusters[i].letter) + " ";
    return seen;
}

TEST_F(TextTest, DirectionsMixAsReadersExpect) {
    EXPECT_EQ(Visual("אבג"), "2 1 0 ");
    // The digits are letters 3 and 4. They keep their order from left to right while the Hebrew
    // around them runs the other way.
    EXPECT_EQ(Visual("אב 12 ג"), "6 5 3 4 2 1 0 ");
    EXPECT_EQ(Visual("ab אב"), "0 1 2 4 3 ");
    EXPECT_EQ(Visual("ab אב", TextDirection::rightToLeft), "4 3 2 0 1 ");
    // In a text set from right to left, a point after Latin letters stays on their right, but
    // after a bare number it moves to the left. A sign before a number stays at the left of its
    // digits.
    EXPECT_EQ(Visual("ab.", TextDirection::rightToLeft), "0 1 2 ");
    EXPECT_EQ(Visual("1.", TextDirection::rightToLeft), "1 0 ");
    EXPECT_EQ(Visual("+5", TextDirection::rightToLeft), "0 1 ");
    EXPECT_EQ(Visual("אב -5", TextDirection::rightToLeft), "3 4 2 1 0 ");
}

TEST_F(TextTest, ChineseCharactersTakeTheFormOfTheLanguage) {
    auto glyph = [](const char* language) {
        // The language is set for the whole session, so it must be chosen before shaping; the same
        // code point then leads to a different glyph.
        Session::Get<Fonts>().SetLanguage(language);
        return Shape(ReadPlain("骨"), "regular", TextDirection::automatic, {}).glyphs.at(0).id;
    };
    EXPECT_NE(glyph("zh-Hans"), glyph("ja"));
    EXPECT_NE(glyph("zh-Hans"), glyph("zh-Hant"));
}

TEST_F(TextTest, ClustersAreNeverTakenApart) {
    auto letters = [](const char* words) {
        std::vector<uint32_t> counts;
        // Gives the UTF-16 units in each cluster, so a character beyond 16 bits counts as 2 even
        // when it stands alone.
        for (auto& cluster : Shape(ReadPlain(words), "regular", TextDirection::automatic, {}).clusters) counts.push_back(cluster.letters);
        return counts;
    };
    using Counts = std::vector<uint32_t>;
    EXPECT_EQ(letters("e\u0301a"), (Counts{2, 1}));  // an accent on its letter
    EXPECT_EQ(letters("لا"), (Counts{2}));           // two letters, one shape
    EXPECT_EQ(letters("นี่"), (Counts{3}));            // vowel and tone above a consonant
    EXPECT_EQ(letters("क्षि"), (Counts{4}));          // a conjunct with its vowel
    EXPECT_EQ(letters("𠮷a"), (Counts{2, 1}));       // beyond 16 bits
}

TEST_F(TextTest, TagsStyleTheTextAndBrokenOnesStandAsTheyAre) {
    // The 1 is the number of sprites there are, so <sprite=0> is valid and <sprite=1> is already
    // one too far. A sprite stands in the text as the single letter U+FFFC.
    auto read = [](const char* words) { return ReadMarkup(words, 1).letters; };
    EXPECT_EQ(read("<b>A</b> <i>B</i> <size=40>C</size> <color=#FF0000>D</color>"), u"A B C D");
    EXPECT_EQ(read("<b>open to the end"), u"open to the end");
    EXPECT_EQ(read("<sprite=0> 12"), u"\uFFFC 12");
    // Each of these must come back letter by letter. The comparison widens them byte by byte,
    // which works because they are plain ASCII.
    for (const char* broken : {"</b>", "<b", "< b>", "<size=big>", "<size=0>", "<color=red>", "<color=#12345>", "<sprite=1>", "<sprite=-1>",
                               "1 < 2 > 1", "<>", "<</b>", "<size=40", "<u>x</u>"})
        EXPECT_EQ(read(broken), std::u16string(broken, broken + strlen(broken))) << broken;

    // The tags overlap instead of nesting, and each closing tag ends only its own kind. That gives
    // a plain a, a bold b at 50, a bold c without a size of its own, which reads as 0, and a plain
    // d.
    StyledText styled = ReadMarkup("a<size=50><b>b</size>c</b>d", 0);
    ASSERT_EQ(styled.stretches.size(), 4u);
    EXPECT_TRUE(styled.stretches[1].style.bold && styled.stretches[1].style.size == 50);
    EXPECT_TRUE(styled.stretches[2].style.bold && styled.stretches[2].style.size == 0);
    EXPECT_FALSE(styled.stretches[3].style.bold);

    Text* text = Make("Coins");
    float plain = text->PreferredWidth();
    text->SetText("<size=72>Coins</size>");
    EXPECT_FLOAT_EQ(text->PreferredWidth(), plain * 2);
    text->SetText("<b>Coins</b>");
    EXPECT_GT(text->PreferredWidth(), plain);
}

TEST_F(TextTest, BestFitTakesTheLargestSizeThatFits) {
    Text* text = Make("The butler found the key in the garden", 300);
    text->bestFit = true;
    text->minSize = 10;
    text->node->SetSize({300, 60});
    text->SetFontSize(60);
    // The fitted size has to lie strictly between minSize and the font size; at either end the
    // checks below would say nothing about the search.
    float fitted = text->DrawnSize();
    ASSERT_GT(fitted, 10);
    ASSERT_LT(fitted, 60);
    // With fitting off, the found size is set by hand: it must fit into the height of 60, and one
    // more must not.
    text->bestFit = false;
    text->SetFontSize(fitted);
    EXPECT_LE(text->PreferredHeight(), 60);
    text->SetFontSize(fitted + 1);
    EXPECT_GT(text->PreferredHeight(), 60);

    // No word is cut in two as long as a smaller size keeps it whole.
    text->bestFit = true;
    text->SetText("Wardrobe");
    // The height of 500 would allow a much larger size with the word broken over lines, so a small
    // result shows that the width decided.
    text->node->SetSize({100, 500});
    text->SetFontSize(60);
    EXPECT_LT(text->DrawnSize(), 30);
}

TEST_F(TextTest, CaretsStandBetweenLetters) {
    Text* text = Make("abc אבג");
    text->align = Align::middleLeft;
    Rect first = text->CaretAt(0), last = text->CaretAt(3);
    EXPECT_EQ(first.x, text->node->LocalRect().x);
    EXPECT_LT(first.x, last.x);
    EXPECT_GT(text->CaretAt(4).x, text->CaretAt(6).x);  // from right to left
    // Letter 4, where the direction turns, is left out of the round trip.
    for (size_t letter : {0, 1, 2, 3, 5, 6}) {
        Rect caret = text->CaretAt(letter);
        // The point is raised by 10 from the foot of the caret so that it lies inside the line and
        // not on its border.
        EXPECT_EQ(text->LetterAt(text->node->ToWorld({caret.x, caret.y + 10})), letter);
    }
}

TEST_F(TextTest, AnyTextAtAllIsLaidOut) {
    Random& random = Session::Get<Random>();
    // Both ends of a block belong to it. The blocks leave out D800 to DFFF, which are surrogates
    // and no characters of their own.
    const std::vector<std::pair<int, int>> blocks{
        {0, 0x7F},        {0, 0x2FF},       {0x300, 0x36F},   {0x590, 0x6FF},   {0x900, 0x97F},   {0xE00, 0xE7F},     {0x1100, 0x11FF},
        {0x2000, 0x206F}, {0x3000, 0x30FF}, {0x4E00, 0x9FFF}, {0xAC00, 0xD7FF}, {0xE000, 0xFFFF}, {0x10000, 0x10FFFF}};
    const std::vector<std::string> pieces{"<b>", "</b>", "<i>", "<size=70>", "</size>", "<sprite=0>", "<color=#00FF00>", "\n", " ", "<"};
    for (int round = 0; round < 1500; ++round) {
        std::string words;
        int length = random.Range(0, 60);
        for (int i = 0; i < length; ++i) {
            if (random.Range(0, 8) == 0) words += pieces[size_t(random.Range(0, int(pieces.size())))];
            // Every third round uses raw bytes, so broken UTF-8 has to get through the same
            // checks.
            if (round % 3 == 0) {
                words += char(random.Range(0, 256));
                continue;
            }
            auto [from, to] = blocks[size_t(random.Range(0, int(blocks.size())))];
            // Range leaves out its upper end, so 1 is added to make the last code of the block
            // possible.
            int code = random.Range(from, to + 1);
            // Writes the code as UTF-8 in one to four bytes, depending on its size.
            if (code < 0x80) words += char(code);
            else if (code < 0x800) words += {char(0xC0 | code >> 6), char(0x80 | (code & 63))};
            else if (code < 0x10000) words += {char(0xE0 | code >> 12), char(0x80 | (code >> 6 & 63)), char(0x80 | (code & 63))};
            else
                words += {char(0xF0 | code >> 18), char(0x80 | (code >> 12 & 63)), char(0x80 | (code >> 6 & 63)), char(0x80 | (code & 63))};
        }
        ShapedText shaped = Shape(ReadMarkup(words, 1), "regular", TextDirection::automatic, {1});
        size_t letters = 0;
        for (auto& cluster : shaped.clusters) {
            // Each cluster must begin where the one before it ended, so no letter is lost or
            // counted twice.
            ASSERT_EQ(cluster.letter, letters) << words;
            letters += cluster.letters;
        }
        ASSERT_EQ(letters, shaped.letters) << words;
        TextLayout layout = ArrangeLines(shaped, 40, 200, 1);
        uint32_t next = 0;
        for (auto& line : layout.lines) {
            ASSERT_EQ(line.from, next) << words;
            // A line may be wider than 200 only if it holds a single cluster, which can't be
            // divided, or begins with one of no width. The extra 0.1 allows for rounding.
            ASSERT_TRUE(line.width <= 200.1f || line.to == line.from + 1 || shaped.clusters[line.from].width == 0) << words;
            next = line.to;
        }
        ASSERT_EQ(next, shaped.clusters.size()) << words;

        // Every tenth round, 150 in all, also goes through a Text with its mesh and carets.
        if (round % 10) continue;
        Text* text = Make(words);
        text->CurrentMesh();
        Rect room = text->node->LocalRect();
        // The last value is the caret behind the final letter, so the count itself is included.
        for (size_t letter = 0; letter <= text->LetterCount(); ++letter) {
            Rect caret = text->CaretAt(letter);
            ASSERT_TRUE(caret.x >= room.x - 1 && caret.x <= room.x + room.w + 40) << words;
        }
    }
}

TEST_F(TextTest, AnArabicLineBeginsAtTheRightUnlessItsSideIsFixed) {
    Text* text = Make("مفتاح");
    text->SetAlign(Align::upperLeft);
    // The node is 400 wide around its middle, so 200 is its right edge, although the text asks for
    // the left.
    EXPECT_FLOAT_EQ(text->CaretAt(0).x, 200);
    text->keepSide = true;
    // The caret before the first Arabic letter stands at the right end of the word. It lies below
    // 0 only if the word is kept at the left and is shorter than half the node.
    EXPECT_LT(text->CaretAt(0).x, 0);
}

}  // namespace
