/*
 * Tests how a whole scene comes together: order, opacity, masks, materials and the list of draw
 * calls made from them. Box adds a plain coloured rect, and the expected colours are blended by
 * hand from such boxes. Most tests change the tree between two frames, so they also show that a
 * change reaches the next frame. The last ones build a DrawList directly to see when it stays
 * equal, how many calls it needs and what an exception costs.
 */
#include "DrawTest.h"
#include "engine/draw/FadesAsOne.h"
#include "engine/draw/Image.h"
#include "engine/draw/Likeness.h"
#include "engine/draw/Mask.h"
#include "engine/draw/RawImage.h"
#include "engine/draw/Texture.h"

namespace {

class SceneDrawingTest : public DrawTest {
protected:
    Image* Box(Rect at, Color color, Node* parent = nullptr) {
        Image* image = Add(at, parent)->Add<Image>();
        image->SetColor(color);
        return image;
    }
    static constexpr Color RED{1, 0, 0, 1}, GREEN{0, 1, 0, 1}, BLUE{0, 0, 1, 1};
};

TEST_F(SceneDrawingTest, LaterSiblingsAndLayersLieOnTop) {
    Image* red = Box({100, 100, 100, 100}, RED);
    Image* green = Box({150, 100, 100, 100}, GREEN);
    // Blue is a child of red, so it is drawn before green, red's later sibling, and stays hidden
    // until red moves to the end.
    Box({180, 100, 10, 100}, BLUE, red->node);
    EXPECT_EQ(At(160, 150), "00FF00");
    EXPECT_EQ(InFrame(185, 150), "00FF00");
    red->node->SetAsLast();
    EXPECT_EQ(At(160, 150), "FF0000");
    EXPECT_EQ(InFrame(185, 150), "0000FF");
    // Moving to another parent keeps the place on the canvas. The box now lies below all of `top`,
    // and shows at (220, 150) once the other green one is gone.
    Box({150, 100, 100, 100}, GREEN)->node->SetParent(&Session::Get<Scene>().On(Layer::bottom));
    EXPECT_EQ(At(160, 150), "FF0000");
    green->node->Destroy();
    EXPECT_EQ(At(220, 150), "00FF00");
}

TEST_F(SceneDrawingTest, OpacityMultipliesDownTheTree) {
    Image* outer = Box({100, 100, 100, 100}, RED);
    Image* inner = Box({120, 120, 20, 20}, GREEN, outer->node);
    outer->node->SetOpacity(0.5f);
    EXPECT_EQ(At(110, 110), "800000");
    // Green inherits 0.5 and lies over 800000: half of 80 leaves 40 of red, and half of FF adds 80
    // of green.
    EXPECT_EQ(InFrame(130, 130), "408000") << "blended over what lies below it";
    inner->node->SetOpacity(0);
    EXPECT_EQ(At(130, 130), "800000");
    outer->node->SetOpacity(1);
    outer->node->SetActive(false);
    EXPECT_EQ(At(110, 110), "000000");
    outer->node->SetActive(true);
    outer->SetEnabled(false);
    EXPECT_EQ(At(110, 110), "000000");
}

TEST_F(SceneDrawingTest, NothingShinesThroughWhatFadesAsOne) {
    Box({0, 0, 1080, 1920}, BLUE);
    Node* group = Add({100, 100, 400, 400});
    Box({100, 100, 100, 100}, RED, group);
    Image* green = Box({150, 100, 100, 100}, GREEN, group);
    Box({160, 300, 10, 10}, RED);
    group->Add<FadesAsOne>();
    EXPECT_EQ(At(170, 150), "00FF00");
    group->SetOpacity(0.5f);
    // The group is put together first and then blended as one: half green, half blue, and nothing
    // of the red box below the green one.
    EXPECT_EQ(At(170, 150), "00807F");
    EXPECT_EQ(InFrame(110, 150), "80007F");
    EXPECT_EQ(InFrame(400, 400), "0000FF");
    EXPECT_EQ(InFrame(165, 305), "FF0000") << "what comes after it is drawn as ever";
    green->node->Add<FadesAsOne>();
    green->node->SetOpacity(0.5f);
    // 0.5 within 0.5 leaves a quarter: 40 of green over BF of blue.
    EXPECT_EQ(At(220, 150), "0040BF") << "one in another";
    green->node->SetParent(top);
    // Green is now a later sibling of the group: red at half over blue gives 80007F, then green at
    // half over that gives 40803F.
    EXPECT_EQ(At(170, 150), "40803F") << "one after another";
    group->Parent()->SetOpacity(0);
    EXPECT_EQ(At(170, 150), "000000");
}

TEST_F(SceneDrawingTest, MasksCutWhatLiesBelowThem) {
    Node* window = Add({200, 200, 200, 100});
    Mask* mask = window->Add<Mask>();
    Image* box = Box({100, 100, 400, 400}, RED, window);
    EXPECT_EQ(At(201, 201), "FF0000");
    EXPECT_EQ(InFrame(399, 299), "FF0000");
    for (Vec2 outside : {Vec2{198, 250}, {401, 250}, {300, 198}, {300, 301}}) EXPECT_EQ(InFrame(outside.x, outside.y), "000000");
    // Takes 20 off the left and 30 off the top, which moves these edges to x = 220 and y = 270.
    mask->insets = {20, 0, 0, 30};
    EXPECT_EQ(At(218, 250), "000000");
    EXPECT_EQ(InFrame(300, 272), "000000");
    EXPECT_EQ(InFrame(222, 268), "FF0000");
    box->maskable = false;
    EXPECT_EQ(At(198, 250), "FF0000");
    box->maskable = true;

    // Turned, mirrored and nested masks cut along their own edges.
    mask->insets = {};
    window->SetAngle(45);
    window->SetScale({-1, 1});
    EXPECT_EQ(At(300, 250), "FF0000");
    // The long side now runs along this diagonal. The point is 85 from the middle, within the half
    // length of 100; the next one is as far off across it, where the half height is just 50.
    EXPECT_EQ(InFrame(360, 310), "FF0000");
    EXPECT_EQ(InFrame(360, 190), "000000");
    Node* inner = Add({300, 250, 500, 500}, window);
    inner->SetAngle(0);
    inner->Add<Mask>();
    box->node->SetParent(inner);
    EXPECT_EQ(At(320, 270), InFrame(360, 310));
    EXPECT_EQ(At(360, 190), "000000");
    // 300 is more than the width of 200, so no area is left; the mask must then hide everything
    // rather than turn inside out.
    window->Get<Mask>()->insets = {300, 0, 0, 0};
    EXPECT_EQ(At(300, 250), "000000") << "closed";
}

TEST_F(SceneDrawingTest, MaterialsPaintTheSamePictureDifferently) {
    Image* image = Add({100, 100, 640, 640})->Add<Image>();
    image->picture = Picture::Find("test/corners");
    struct Case {
        const char* material;
        const char *upperLeft, *lowerRight, *lowerLeft;
    } cases[] = {
        {"plain", "FF0000", "FFFFFF", "0000FF"},      {"grey", "4C4C4C", "FFFFFF", "1D1D1D"},
        {"grey 0.5", "A62626", "FFFFFF", "0F0F8E"},   {"fill 1 0.5 0.25", "FF8040", "FF8040", "FF8040"},
        {"scroll 0.5", "00FF00", "0000FF", "FFFFFF"}, {"scroll 7 -3.5", "0000FF", "00FF00", "FF0000"},
    };
    for (auto& [text, upperLeft, lowerRight, lowerLeft] : cases) {
        Material material;
        ASSERT_TRUE(material.FromText(text));
        image->SetMaterial(material);
        Frame();
        EXPECT_EQ(InFrame(250, 600), upperLeft) << text;
        EXPECT_EQ(InFrame(600, 250), lowerRight) << text;
        EXPECT_EQ(InFrame(250, 250), lowerLeft) << text;
    }
    for (const char* wrong : {"gray", "grey x", "fog 1 2 3 4 5", ""}) EXPECT_FALSE(Material().FromText(wrong)) << wrong;
}

TEST_F(SceneDrawingTest, FogOpensAroundTwoPoints) {
    Box({0, 0, 1080, 1920}, RED);
    Add({500, 900, 10, 10})->Add<Image>()->picture = Picture::Find("test/corners");
    Image* fog = Box({0, 0, 1080, 1920}, {0, 0, 0, 1});
    // The points are shares of the 1080 x 1920 box: (270, 480) and (810, 1440).
    fog->SetMaterial({MaterialKind::fog, {0.25f, 0.25f, 0.75f, 0.75f}});
    for (bool likeness : {false, true}) {
        SCOPED_TRACE(likeness ? "its likeness" : "itself");
        // With `top` switched off, what is seen in the second round comes from the likeness alone.
        if (likeness) Likeness::Of(*top), top->SetActive(false);
        EXPECT_EQ(At(270, 480), "FF0000");
        EXPECT_EQ(InFrame(810, 1440), "FF0000");
        EXPECT_EQ(InFrame(270, 1440), "000000");
        EXPECT_EQ(InFrame(270 + 100, 480), "FF0000");
        EXPECT_EQ(InFrame(270, 480 + 400), "000000");
    }
}

TEST_F(SceneDrawingTest, ALikenessAlsoShowsWhatWasStillLoaded) {
    Add({100, 100, 640, 640})->Add<Image>()->picture = Picture::Find("test/corners");
    // Taken before any frame was drawn, so the picture has to reach the likeness once it is
    // loaded.
    Likeness::Of(*top);
    top->SetActive(false);
    EXPECT_EQ(At(250, 600), "FF0000");
}

// A pattern as fine as the pixels would flicker when it is drawn small.
TEST_F(SceneDrawingTest, SmallPicturesAreAverages) {
    Pixels stripes(64, 64, 1);
    for (int y = 0; y < 64; ++y)
        for (int x = 0; x < 64; x += 2) *stripes.At(x, y) = 255;
    RawImage* image = Add({100, 100, 64, 64})->Add<RawImage>();
    image->SetTexture(std::make_shared<Texture>(stripes));
    EXPECT_NE(At(130, 130), InFrame(131, 130));
    // The image is centred on (132, 132), so the columns 130 to 133 lie inside at each size. Half
    // of them white must average 128, without the stripes showing.
    for (float size : {32, 20, 16}) {
        image->node->SetSize({size, size});
        Frame();
        for (int x = 130; x < 134; ++x) EXPECT_NEAR(std::stoi(InFrame(float(x), 130).substr(0, 2), nullptr, 16), 128, 3) << size;
    }
    image->node->SetSize({64, 64});
    EXPECT_NE(At(130, 130), InFrame(131, 130));
}

TEST_F(SceneDrawingTest, AnUnchangedScreenIsNotDrawnAgain) {
    Image* image = Add({100, 100, 50, 50})->Add<Image>();
    image->picture = Picture::Find("test/corners");
    // Lies outside the canvas and adds no vertices, nor does the fully transparent box below; just
    // the four of the first image remain.
    Add({2000, 100, 50, 50})->Add<Image>();
    Image* clear = Box({100, 100, 50, 50}, {1, 1, 1, 0});
    Frame();
    DrawList first, second;
    // Keeps the list built before in `first` and compares a new one with it, so the first call
    // merely sets the starting point.
    auto changed = [&] {
        std::swap(first, second);
        second.Build(Session::Get<Scene>().Root());
        return !(first == second);
    };
    changed();
    EXPECT_EQ(second.Vertices().size(), 4u) << "what can't be seen isn't drawn";
    EXPECT_FALSE(changed());
    clear->node->SetPosition({300, 300});
    EXPECT_FALSE(changed());
    image->node->SetPosition({300, 300});
    EXPECT_TRUE(changed());
    image->SetMaterial({MaterialKind::grey});
    EXPECT_TRUE(changed());
    EXPECT_FALSE(changed());
}

TEST_F(SceneDrawingTest, NeighboursOfOnePageAreOneCall) {
    for (int i = 0; i < 50; ++i)
        Add({float(i * 10), 100, 50, 50})->Add<Image>()->picture = Picture::Find(i % 2 ? "test/corners" : "test/ring");
    Frame();
    DrawList list;
    list.Build(Session::Get<Scene>().Root());
    EXPECT_EQ(list.Runs().size(), 1u);
}

TEST_F(SceneDrawingTest, AGraphicMayBreakWithoutTheOthers) {
    struct Broken : Graphic {
        void BuildMesh(Mesh& mesh) override {
            // This quad is added before the exception and must not be drawn: a mesh left half
            // built is dropped as a whole.
            mesh.AddQuad({0, 0, 100, 100}, {}, 0xFFFFFFFF);
            throw std::runtime_error("no");
        }
    };
    LoggedErrors errors;
    Add({100, 100, 10, 10})->Add<Broken>();
    Box({200, 100, 100, 100}, RED);
    EXPECT_EQ(At(250, 150), "FF0000");
    EXPECT_EQ(InFrame(110, 110), "000000");
    EXPECT_EQ(errors.lines.size(), 1u);
}

}  // namespace
