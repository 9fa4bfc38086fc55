/*
 * Puts mesh effects on images and checks the result by the colours of single points, given in
 * scene units with y upwards. At or Frame has to follow a change before InFrame is used, since
 * InFrame looks at the picture taken last. The effects sit on the same node as the image that they
 * alter.
 */
#include "../draw/DrawTest.h"
#include "engine/draw/Image.h"
#include "engine/effects/ColorGradient.h"
#include "engine/effects/FlipImageEffect.h"
#include "engine/effects/Outline.h"
#include "engine/effects/Shine.h"

namespace {

class MeshEffectTest : public DrawTest {
protected:
    Image* Show(const char* picture, Rect at) {
        Image* image = Add(at)->Add<Image>();
        image->picture = Picture::Find(picture);
        return image;
    }
};

TEST_F(MeshEffectTest, OutlineFollowsTheShape) {
    Image* image = Show("test/dot", {100, 100, 200, 100});  // red from (180, 120) to (220, 160)
    Outline* outline = image->node->Add<Outline>();
    outline->SetColor({1, 1, 0, 1});
    outline->SetWidth(20);
    EXPECT_EQ(At(200, 140), "FF0000");
    // Four points lie 9 units outside the middle of a side. The last is 6 out on both axes, about
    // 8.5 from the corner, so the outline has to go round corners too.
    for (Vec2 point : {Vec2{171, 140}, {229, 140}, {200, 111}, {200, 169}, {174, 114}}) EXPECT_EQ(InFrame(point.x, point.y), "FFFF00");
    EXPECT_EQ(InFrame(150, 140), "000000");
    outline->SetEnabled(false);
    EXPECT_EQ(At(170, 140), "000000");
}

TEST_F(MeshEffectTest, FlipMirrorsInsideTheRectangle) {
    FlipImageEffect* flip = Show("test/corners", {100, 100, 160, 160})->node->Add<FlipImageEffect>();
    flip->SetHorizontal(true);
    EXPECT_EQ(At(120, 240), "00FF00");
    // With both flips the upper left shows what was at the lower right, and the lower right shows
    // the red of the upper left.
    flip->SetVertical(true);
    EXPECT_EQ(At(120, 240), "FFFFFF");
    EXPECT_EQ(InFrame(240, 120), "FF0000");
}

TEST_F(MeshEffectTest, GradientBlendsItsColoursAndTurns) {
    ColorGradient* gradient = Show("", {100, 100, 200, 200})->node->Add<ColorGradient>();
    gradient->SetColors({{1, 0, 0, 1}, {0, 1, 0, 1}, {0, 0, 1, 1}});
    // Cuts two hexadecimal digits out of the colour: channel 1 of "FF8000" is "80", which gives
    // 128.
    auto channel = [&](float x, float y, int channel) { return std::stoi(InFrame(x, y).substr(size_t(channel) * 2, 2), nullptr, 16); };
    Frame();
    // The three colours stand at y 100, 200 and 300. At 102 red has lost 2 of its 100 units: 0.98
    // * 255 is about 250.
    EXPECT_NEAR(channel(200, 102, 0), 250, 4);
    EXPECT_NEAR(channel(200, 150, 0), 128, 4);
    EXPECT_NEAR(channel(200, 150, 1), 128, 4);
    EXPECT_NEAR(channel(110, 200, 1), 254, 4);
    EXPECT_NEAR(channel(290, 250, 2), 128, 4);
    gradient->SetRotation(90);  // upwards is to the left now
    Frame();
    EXPECT_NEAR(channel(298, 200, 0), 250, 4);
    EXPECT_NEAR(channel(102, 200, 2), 250, 4);
    // An angle beyond a full turn counts as its rest, 45 degrees, which brings the first colour to
    // the lower right corner.
    gradient->SetRotation(360 + 45);
    Frame();
    EXPECT_NEAR(channel(298, 102, 0), 253, 4);
}

TEST_F(MeshEffectTest, ShineRunsOverTheOpaquePartAndPauses) {
    Image* image = Show("test/dot", {100, 100, 200, 100});
    Shine* shine = image->node->Add<Shine>();
    shine->color = {1, 1, 1, 1};
    bool wasWhite = false;
    for (int frame = 0; frame < 60; ++frame) {
        session_->Step();
        if (frame % 4) continue;
        // Colours of six capital digits sort as numbers do. The dot is FF0000 without the shine,
        // so a greater text than FFC000 means that much green has been added.
        wasWhite |= At(200, 140) > "FFC000";
        // The shine must leave the transparent part of the picture alone.
        EXPECT_EQ(InFrame(150, 140), "000000");
    }
    EXPECT_TRUE(wasWhite);
    EXPECT_EQ(At(200, 140), "FF0000") << "in its pause";
}

}  // namespace
