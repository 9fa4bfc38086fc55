#include "framework/panels/ScreenUtils.h"

#include <gtest/gtest.h>

#include "engine/draw/Image.h"
#include "engine/draw/RawImage.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Texture.h"
#include "engine/scene/Scene.h"
#include "engine/touch/Button.h"

namespace {

using namespace ScreenUtils;

class ScreenUtilsTest : public testing::Test {
protected:
    template <class G = Image>
    G* Add(Vec2 at, Vec2 size) {
        Node* node = Session::Get<Scene>().On(Layer::top).AddChild("box");
        G* graphic = node->Add<G>();
        node->SetSize(size);
        node->SetPosition(at);
        return graphic;
    }
    Session session{{.testClock = true}};
};

TEST_F(ScreenUtilsTest, FindsWhatLiesUnderAPointTopmostFirst) {
    Button* lower = Add({500, 500}, {400, 400})->node->Add<Button>();
    Button* upper = Add({500, 500}, {100, 100})->node->Add<Button>();
    Add({500, 500}, {800, 800});
    EXPECT_EQ(UiHittedAll<Button>({500, 500}), (std::vector{upper, lower}));
    EXPECT_EQ(UiHitted<Button>({500, 500}), upper);
    EXPECT_EQ(UiHitted<Button>({650, 500}), lower);
    EXPECT_EQ(UiHitted<Button>({850, 500}), nullptr);
}

TEST_F(ScreenUtilsTest, ADragOutsideTheScreenHasNoPlace) {
    Vec2 place;
    EXPECT_TRUE(GetRelativeMousePositionForDrag({.position = {30, 1800}}, place));
    EXPECT_FALSE(GetRelativeMousePositionForDrag({.position = {-30, 900}}, place));
    EXPECT_EQ(place, (Vec2{30, 1800}));
}

TEST_F(ScreenUtilsTest, ATextureOfTheScreenShowsItAgainAfterItHasChanged) {
    Renderer& renderer = Session::Get<Renderer>();
    Image* corner = Add({200, 300}, {400, 600});
    corner->SetColor({1, 0, 0, 1});
    auto before = toTexture2D(renderer, 108);
    EXPECT_EQ(before->Width(), 108);

    corner->SetColor({0, 0, 1, 1});
    EXPECT_NE(renderer.Picture(108).bytes, before->Read().bytes);
    Vec2 canvas = Session::Get<Scene>().CanvasSize();
    Add<RawImage>(canvas / 2, canvas)->SetTexture(before);
    EXPECT_EQ(renderer.Picture(108).bytes, before->Read().bytes);
}

}  // namespace
