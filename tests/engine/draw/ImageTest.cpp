/*
 * Draws images of each kind and compares single pixels with colours worked out from the small test
 * pictures. Show places an image by its rect on the canvas, At draws a frame, and InFrame reads
 * further points of it. Sizes are mostly round multiples of the pictures, so that the expected
 * edges are easy to compute. Further tests cover touches, which are answered without drawing, and
 * RawImage, which shows a window of a picture or a texture that changes at run time.
 */
#include "DrawTest.h"
#include "engine/draw/Image.h"
#include "engine/draw/PictureTextures.h"
#include "engine/draw/RawImage.h"
#include "engine/draw/Texture.h"

namespace {

class ImageTest : public DrawTest {
protected:
    // Sets the members directly, which is enough before the first frame; FilledShowsItsShare,
    // which changes them later, has to call Redraw.
    Image* Show(const char* picture, Rect at, ImageKind kind = ImageKind::sliced) {
        Image* image = Add(at)->Add<Image>();
        image->picture = Picture::Find(picture);
        image->kind = kind;
        return image;
    }
};

TEST_F(ImageTest, ShowsEachPartOfThePictureWhereItBelongs) {
    Image* image = Show("test/corners", {100, 200, 160, 160});
    // The 16 x 16 picture is drawn ten times as large, from (100, 200) to (260, 360), so each
    // quarter is 80 wide. The last two points lie 2 outside the left and the upper edge.
    EXPECT_EQ(At(120, 340), "FF0000");
    EXPECT_EQ(InFrame(240, 340), "00FF00");
    EXPECT_EQ(InFrame(120, 220), "0000FF");
    EXPECT_EQ(InFrame(240, 220), "FFFFFF");
    EXPECT_EQ(InFrame(98, 280), "000000");
    EXPECT_EQ(InFrame(180, 362), "000000");
    // The colour multiplies the picture: white turns into FF8000, and blue, multiplied by 0, into
    // black.
    image->SetColor({1, 0.5f, 0, 1});
    EXPECT_EQ(At(240, 220), "FF8000");
    EXPECT_EQ(InFrame(120, 220), "000000");
    image->SetPicture({});
    EXPECT_EQ(At(120, 220), "FF8000") << "without a picture it is a plain colour";
}

TEST_F(ImageTest, TrimmedPicturesKeepTheirPlace) {
    Image* image = Show("test/dot", {100, 100, 200, 100});  // ten times its size
    // The red part is 4 x 4 at (8, 2) of 20 x 10, counted from below. Ten times as large it covers
    // x from 180 to 220 and y from 120 to 160, and the four points after this one lie just
    // outside.
    EXPECT_EQ(At(200, 140), "FF0000");
    EXPECT_EQ(InFrame(174, 140), "000000");
    EXPECT_EQ(InFrame(226, 140), "000000");
    EXPECT_EQ(InFrame(200, 115), "000000");
    EXPECT_EQ(InFrame(200, 165), "000000");
    image->SetNativeSize();
    // The native size is that of the whole picture, not of the 4 x 4 pixels kept on the page.
    EXPECT_EQ(image->node->Size(), (Vec2{20, 10}));
}

TEST_F(ImageTest, SlicedBordersKeepTheirSizeAndShrinkWhereThereIsNoRoom) {
    Show("test/ring", {100, 100, 300, 200});
    // Two borders of 4 don't fit into a width of 4, so each shrinks to 2 and no middle is left.
    Show("test/ring", {500, 100, 4, 200});
    Show("test/ring", {600, 100, 160, 160}, ImageKind::simple);
    EXPECT_EQ(At(102, 200), "FFFF00");
    EXPECT_EQ(InFrame(397, 102), "FFFF00");
    EXPECT_EQ(InFrame(140, 130), "000000");
    EXPECT_EQ(InFrame(360, 270), "000000");
    EXPECT_EQ(InFrame(500, 200), "FFFF00");
    EXPECT_EQ(InFrame(503, 200), "FFFF00");
    // Ten times as large, the border is 40 wide and reaches x = 640.
    EXPECT_EQ(InFrame(630, 180), "FFFF00") << "stretched as a whole, the border grows";
}

TEST_F(ImageTest, TiledRepeatsInNativeSize) {
    // Tiles of 16 start at the lower left corner, at x = 100, 116 and 132, and the last column and
    // row are cut to 8. (128, 112) is 12 to the right and 12 up in the first row's second tile,
    // hence green.
    Show("test/corners", {100, 100, 40, 24}, ImageKind::tiled);
    EXPECT_EQ(At(104, 104), "0000FF");
    EXPECT_EQ(InFrame(120, 104), "0000FF");
    EXPECT_EQ(InFrame(136, 104), "0000FF");
    EXPECT_EQ(InFrame(128, 112), "00FF00");
    EXPECT_EQ(InFrame(120, 120), "0000FF");
}

TEST_F(ImageTest, FilledShowsItsShare) {
    // Radial filling runs clockwise from the top, or the other way with fromEnd. A fill of 0.625
    // is 225 degrees: the fifth point lies at about 201 and is shown, the sixth at about 249 is
    // not.
    struct Case {
        FillMethod method;
        bool fromEnd;
        float fill;
        const char* shown;  // of the eight points around the middle, clockwise from the top right one
    } cases[] = {
        {FillMethod::horizontal, false, 0.5f, "....####"}, {FillMethod::horizontal, true, 0.5f, "####...."},
        {FillMethod::vertical, false, 0.5f, "..####.."},   {FillMethod::vertical, true, 0.5f, "##....##"},
        {FillMethod::radial, false, 0.25f, "##......"},    {FillMethod::radial, true, 0.25f, "......##"},
        {FillMethod::radial, false, 0.5f, "####...."},     {FillMethod::radial, false, 0.625f, "#####..."},
        {FillMethod::radial, true, 0.875f, ".#######"},    {FillMethod::radial, false, 1, "########"},
        {FillMethod::radial, false, 0, "........"},        {FillMethod::horizontal, false, 0, "........"},
    };
    Image* image = Show("", {100, 100, 100, 100}, ImageKind::filled);
    for (auto& [method, fromEnd, fill, shown] : cases) {
        image->fillMethod = method;
        image->fillFromEnd = fromEnd;
        image->fill = fill;
        image->Redraw();
        Frame();
        std::string seen;
        // The points keep 15 away from both axes, so the edges of half and quarter fills pass
        // between them.
        for (Vec2 point : {Vec2{15, 40}, {40, 15}, {40, -15}, {15, -40}, {-15, -40}, {-40, -15}, {-40, 15}, {-15, 40}})
            seen += InFrame(150 + point.x, 150 + point.y) == "FFFFFF" ? '#' : '.';
        EXPECT_EQ(seen, shown) << int(method) << fromEnd << fill;
    }
}

TEST_F(ImageTest, KeepAspectFitsIntoTheMiddle) {
    // A square picture in 300 x 100 becomes 100 x 100, from x = 200 to 300.
    Show("test/corners", {100, 100, 300, 100})->keepAspect = true;
    EXPECT_EQ(At(190, 150), "000000");
    EXPECT_EQ(InFrame(210, 190), "FF0000");
    EXPECT_EQ(InFrame(290, 110), "FFFFFF");
    EXPECT_EQ(InFrame(310, 150), "000000");
}

TEST_F(ImageTest, SlantingEdgesHaveNoSteps) {
    Image* image = Show("", {200, 200, 300, 300});
    // Each column counts once, however many soft pixels it has. The range of y surrounds the upper
    // edge, which lies at 500 when straight and between about 493 and 512 when turned by 10
    // degrees.
    auto softColumns = [&] {  // in which the upper edge lies between black and white
        Frame();
        int soft = 0;
        for (int x = 300; x < 400; ++x)
            for (int y = 450; y < 560; ++y)
                if (std::string color = InFrame(float(x), float(y)); color != "FFFFFF" && color != "000000") {
                    ++soft;
                    break;
                }
        return soft;
    };
    EXPECT_EQ(softColumns(), 0);
    image->node->SetAngle(10);
    EXPECT_GT(softColumns(), 80);
    // A quarter turn puts the edges back on whole pixels.
    image->node->SetAngle(90);
    EXPECT_EQ(softColumns(), 0);
}

// No renderer here: touches are answered from the pixels in memory.
TEST_F(ImageTest, TransparentPixelsLetTouchesThrough) {
    Image* image = Show("test/dot", {100, 100, 200, 100});
    // Before touchAlpha is set, the whole rect takes touches, transparent or not.
    EXPECT_TRUE(image->TakesTouchAt({101, 101}));
    image->touchAlpha = 0.5f;
    EXPECT_FALSE(image->TakesTouchAt({101, 101}));
    // The red part spans 180 to 220 and 120 to 160; these points lie 2 on either side of its
    // edges.
    EXPECT_FALSE(image->TakesTouchAt({178, 140}));
    EXPECT_TRUE(image->TakesTouchAt({182, 122}));
    EXPECT_TRUE(image->TakesTouchAt({218, 158}));
    EXPECT_FALSE(image->TakesTouchAt({222, 140}));
    image->node->SetScale({-1, 1});
    image->node->SetAngle(90);
    EXPECT_TRUE(image->TakesTouchAt({210, 150}));
    image->kind = ImageKind::tiled;
    image->Redraw();
    // Peek, unlike Get, doesn't start the service, so this proves that none of the touches needed
    // a renderer.
    EXPECT_TRUE(Session::Peek<Renderer>() == nullptr);
}

TEST_F(ImageTest, AMissingPictureIsLoggedOnceAndKeepsTheSize) {
    LoggedErrors errors;
    Image* image = Add({100, 100, 50, 50})->Add<Image>();
    // Asking three times must still log a single line.
    for (int i = 0; i < 3; ++i) image->picture.FromText("test/nothing");
    image->SetNativeSize();
    image->touchAlpha = 0.5f;
    // With no pixels to ask, the whole rect takes touches.
    EXPECT_TRUE(image->TakesTouchAt({120, 120}));
    EXPECT_EQ(image->node->Size(), (Vec2{50, 50}));
    EXPECT_EQ(At(120, 120), "000000");
    EXPECT_EQ(errors.lines, std::vector<std::string>{"There is no picture test/nothing"});
    EXPECT_FALSE(Picture::Find("test/nothing"));
}

TEST_F(ImageTest, RawImageMovesAWindowThatRepeats) {
    RawImage* image = Add({100, 100, 100, 100})->Add<RawImage>();
    image->SetPicture(Picture::Find("test/corners"));
    EXPECT_EQ(At(110, 190), "FF0000");
    // Whole steps don't matter: y = 7 acts as 0, and below, -1 acts as 0 and -0.5 as 0.5, which is
    // the upper left quarter.
    image->SetWindow({0.5f, 7, 0.5f, 0.5f});  // the lower right quarter
    EXPECT_EQ(At(150, 150), "FFFFFF");
    image->SetWindow({-1, -0.5f, 0.5f, 0.5f});
    EXPECT_EQ(At(150, 150), "FF0000");
}

TEST_F(ImageTest, ShowsATextureTheGamePaints) {
    auto texture = std::make_shared<Texture>(Pixels(8, 8));
    RawImage* image = Add({100, 100, 80, 80})->Add<RawImage>();
    image->SetTexture(texture);
    EXPECT_EQ(image->WantedSize(0), (Vec2{8, 8}));
    EXPECT_EQ(At(140, 140), "000000");
    // Part counts rows from above, so these are 8 x 4 red pixels, and they fill the upper half of
    // the texture. The image shows them without a Redraw.
    texture->Update(0, 0, Picture::Find("test/corners").Read()->Part(0, 0, 8, 4));
    EXPECT_EQ(At(140, 170), "FF0000");
    EXPECT_EQ(InFrame(140, 110), "000000");

    Pixels glyph(8, 8, 1);
    // 128 of 255 is about half opaque, so green over black gives 008000.
    std::fill(glyph.bytes.begin(), glyph.bytes.end(), 128);
    image->SetTexture(std::make_shared<Texture>(glyph));
    image->SetColor({0, 1, 0, 1});
    EXPECT_EQ(At(140, 140), "008000") << "one channel is the opacity of white";
}

}  // namespace
