#include "engine/text/Text.h"

#include <gtest/gtest.h>

#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "engine/text/ShapedText.h"
#include "engine/text/TextLayout.h"

namespace {

class TextTest : public testing::Test {
protected:
    Session session{{.testClock = true}};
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
    EXPECT_GT(keys.x, key.x * 4);
    EXPECT_EQ(keys.y, key.y);
    EXPECT_FLOAT_EQ(text->WantedSize(key.x * 1.5f).y, key.y * 4);
    text->SetFontSize(72);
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
    EXPECT_FLOAT_EQ(text->node->Width(), text->PreferredWidth());
    EXPECT_FLOAT_EQ(text->node->Height(), text->PreferredHeight());
}

TEST_F(TextTest, EveryScriptHasGlyphs) {
    for (const char* words : {"Ärger Straße", "Детектив", "Ντετέκτιβ", "المحقق", "הבלש", "นักสืบ", "जासूस", "侦探偵探", "探偵たんていタンテイ", "탐정"})
        for (const char* font : {"regular", "bold", "title"}) {
            ShapedText shaped = Shape(ReadPlain(words), font, TextDirection::automatic, {});
            for (auto& glyph : shaped.glyphs) EXPECT_NE(glyph.id, 0u) << words << " in " << font;
        }
}

TEST_F(TextTest, LinesBreakWhereReadersOfTheLanguageExpectIt) {
    using Lines = std::vector<std::u16string>;
    EXPECT_EQ(LinesOf("The butler did it", 200), (Lines{u"The butler ", u"did it"}));
    EXPECT_EQ(LinesOf("one\ntwo\r\n\nthree", 900), (Lines{u"one\n", u"two\n", u"\n", u"three"}));
    // Without spaces; closing signs don't begin a line.
    EXPECT_EQ(LinesOf("侦探在旅馆里找到了钥匙。", 220), (Lines{u"侦探在旅馆", u"里找到了钥", u"匙。"}));
    EXPECT_EQ(LinesOf("นักสืบพบกุญแจในโรงแรม", 200), (Lines{u"นักสืบพบ", u"กุญแจใน", u"โรงแรม"}));
    // A word longer than the line is cut rather than lost; a line holds one letter at least.
    EXPECT_EQ(LinesOf("Donaudampfschifffahrt", 200).size(), 3u);
    EXPECT_EQ(LinesOf("abc", 1).size(), 3u);
}

}  // namespace
