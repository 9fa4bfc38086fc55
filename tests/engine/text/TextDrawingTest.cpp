/*
 * Checks what a Text gives to the renderer: one test looks at the lit part of a whole picture, the
 * others count the vertices of a mesh. Each visible glyph is a quad of four vertices and a space
 * has none, so the count tells which letters are drawn. The mesh is asked for again after a change
 * and has to reflect it without a session step.
 */
#include <gtest/gtest.h>

#include "engine/assets/Pixels.h"
#include "engine/base/Session.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Texture.h"
#include "engine/scene/Scene.h"
#include "engine/text/Text.h"

namespace {

class TextDrawingTest : public testing::Test {
protected:
    Session session{{.testClock = true}};

    Text* Make(const std::string& words, float size) {
        Node* node = Session::Get<Scene>().On(Layer::top).AddChild();
        node->SetSize({1000, 400});
        Text* text = node->Add<Text>();
        text->fontSize = size;
        text->SetText(words);
        return text;
    }
};

// What is lit of a picture, in shares of it.
Rect LitPart(const Pixels& picture) {
    // The edges start crossed over, so the first lit pixel sets all four; right and bottom lie one
    // past the last lit pixel. If nothing is lit, the returned width and height are -1.
    int left = picture.width, right = 0, top = picture.height, bottom = 0;
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x)
            if (picture.At(x, y)[0] > 100)
                left = std::min(left, x), right = std::max(right, x + 1), top = std::min(top, y), bottom = std::max(bottom, y + 1);
    float width = float(picture.width), height = float(picture.height);
    // Rows count down from the top but the result counts up from the bottom. In a picture 100 high
    // with rows 20 to 39 lit, y is 1 - 40 / 100 = 0.6 and the height 0.2.
    return {float(left) / width, 1 - float(bottom) / height, float(right - left) / width, float(bottom - top) / height};
}

TEST_F(TextDrawingTest, StandsInTheMiddleInEveryWindow) {
    Text* text = Make("HOTEL", 120);
    float width = text->PreferredWidth();
    for (int window : {1080, 700, 431}) {
        Rect lit = LitPart(Session::Get<Renderer>().Picture(window));
        float pixel = 1.0f / float(window);
        EXPECT_NEAR(lit.Center().x, 0.5f, 2 * pixel + 0.003f) << window;
        EXPECT_NEAR(lit.Center().y, 0.5f, 2 * pixel) << window;
        // The text is measured in scene units, of which 1080 span the picture, so its share of the
        // width must be the same in every window.
        EXPECT_NEAR(lit.w, width / 1080, 0.02f) << window;
    }
}

TEST_F(TextDrawingTest, AFullPageOfGlyphsIsFollowedByAnother) {
    Text* first = Make("First", 40);
    auto page = first->CurrentMesh().texture;
    std::string letters;
    for (char letter = '!'; letter <= '~'; ++letter) (letters += letter) += ' ';
    std::vector<Text*> texts;
    // 27 sizes with 94 different signs each make 2538 glyphs, which must be more than one page
    // holds.
    for (float size = 40; size < 120; size += 3) {
        texts.push_back(Make(letters, size));
        // The letters include < and >, which are to be drawn as they are. The switch has to come
        // before the mesh is built.
        texts.back()->tags = false;
        texts.back()->CurrentMesh();
    }
    EXPECT_NE(texts.back()->CurrentMesh().texture, page);
    // A new page must not disturb a text that uses the old one.
    EXPECT_EQ(first->CurrentMesh().texture, page);
    for (Text* text : texts) EXPECT_EQ(text->CurrentMesh().vertices.size(), ('~' - '!' + 1) * 4u) << text->fontSize;

    // More than a page holds is drawn less sharply, but whole.
    std::string many;
    // Spells each code point as three bytes of UTF-8: 0x4E00 becomes E4 B8 80.
    for (int code = 0x4E00; code < 0x4E00 + 1500; ++code)
        many += {char(0xE0 | code >> 12), char(0x80 | (code >> 6 & 63)), char(0x80 | (code & 63))};
    EXPECT_EQ(Make(many, 100)->CurrentMesh().vertices.size(), 1500 * 4u);
}

TEST_F(TextDrawingTest, LinesThatDontFitAreCutOff) {
    Text* text = Make("1\n2\n3\n4", 40);
    text->cut = true;
    // 0.6 of four lines is room for 2.4, so two whole lines remain. With a height of 10 not even
    // one fits, yet the first is still drawn.
    text->node->SetHeight(text->PreferredHeight() * 0.6f);
    EXPECT_EQ(text->CurrentMesh().vertices.size(), 2 * 4u);
    text->node->SetHeight(10);
    EXPECT_EQ(text->CurrentMesh().vertices.size(), 4u);
}

TEST_F(TextDrawingTest, LettersAppearOneByOne) {
    Text* text = Make("e\u0301t\u00E9 ok", 40);
    ASSERT_EQ(text->LetterCount(), 7u);
    std::vector<size_t> quads;
    for (size_t letters = 0; letters <= 7; ++letters) {
        text->ShowLetters(letters);
        quads.push_back(text->CurrentMesh().vertices.size() / 4);
    }
    // The accent is a letter of its own in the count but shares a glyph with its e, so that glyph
    // appears whole with the first letter. The fifth letter is the space and adds no quad.
    EXPECT_EQ(quads, (std::vector<size_t>{0, 1, 1, 2, 3, 3, 4, 5}));
}

}  // namespace
