/*
 * Opens an OpenGL ES 3 window, lets the Renderer draw into it and reads single pixels back to see
 * what arrived. The window is 270 by 480 pixels, and a node of 540 by 960 units covers its lower
 * left quarter, 135 by 240 pixels, so the tests probe just inside and just outside those edges.
 * Each test changes the scene, steps the session where frames matter and then calls Draw, whose
 * result tells whether anything was drawn.
 */
#include <SDL.h>
#include <epoxy/gl.h>

#include "DrawTest.h"
#include "engine/draw/DrawingQuality.h"
#include "engine/draw/Image.h"
#include "engine/draw/PictureTextures.h"
#include "engine/draw/RawImage.h"

namespace {

// SDL's offscreen driver opens windows on machines without a display.
class WindowTest : public DrawTest {
protected:
    WindowTest() {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        // A failure here leaves `window` and `context` null, and the ASSERT_TRUE at the start of
        // each test reports it with SDL's error text.
        if (SDL_Init(SDL_INIT_VIDEO) != 0) return;
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_LoadLibrary(nullptr);  // keeps the driver, which leaves memory behind when it is unloaded
        window = SDL_CreateWindow("", 0, 0, 270, 480, SDL_WINDOW_OPENGL);
        context = window ? SDL_GL_CreateContext(window) : nullptr;
    }
    ~WindowTest() override {
        // The session goes first, while the context still exists, because GL objects can't be
        // released without one.
        session_ = nullptr;
        if (context) SDL_GL_DeleteContext(context);
        if (window) SDL_DestroyWindow(window);
    }
    // Reads from the framebuffer that is bound at the moment, with y counted upwards from the
    // bottom as OpenGL does. Alpha is left out: six digits and the closing zero fill `text`.
    std::string InWindow(int x, int y) {
        uint8_t pixel[4] = {};
        glReadPixels(x, y, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixel);
        char text[7];
        snprintf(text, sizeof text, "%02X%02X%02X", pixel[0], pixel[1], pixel[2]);
        return text;
    }
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
};

TEST_F(WindowTest, DrawsIntoTheWindowWhenSomethingChanged) {
    ASSERT_TRUE(context) << SDL_GetError();
    Image* image = Add({0, 0, 540, 960})->Add<Image>();
    image->SetColor({1, 0.5f, 0, 1});
    auto& renderer = Session::Get<Renderer>();
    EXPECT_TRUE(renderer.Draw(270, 480));
    // Half intensity is 127.5 of 255 and arrives as 128, hexadecimal 80.
    EXPECT_EQ(InWindow(100, 200), "FF8000");
    EXPECT_EQ(InWindow(200, 200), "000000");
    session_->Step();
    EXPECT_FALSE(renderer.Draw(270, 480));
    image->SetColor({0, 0, 1, 1});
    // Taking this picture must not use up the change of colour: the window hasn't shown it yet, so
    // the next Draw still has to return true.
    EXPECT_EQ(At(100, 200), "0000FF") << "a picture of the screen in between";
    session_->Step();
    EXPECT_TRUE(renderer.Draw(270, 480));
    EXPECT_EQ(InWindow(100, 200), "0000FF");
}

TEST_F(WindowTest, AWeakDeviceDrawsSmallerAndFillsTheWindow) {
    ASSERT_TRUE(context) << SDL_GetError();
    // The frame is drawn 90 pixels wide and stretched threefold. The image ends at 45 of 90, which
    // is 135 of 270 in the window, between the probes at 130 and 140.
    Session::Get<DrawingQuality>().width = 90;
    Add({0, 0, 540, 960})->Add<Image>()->SetColor({1, 0, 0, 1});
    Session::Get<Renderer>().Draw(270, 480);
    // The pixels have to come from the window itself, not from a smaller target that may still be
    // bound.
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    EXPECT_EQ(InWindow(130, 235), "FF0000");
    EXPECT_EQ(InWindow(140, 235), "000000");
    EXPECT_EQ(InWindow(130, 245), "000000");
}

TEST_F(WindowTest, KeepsTheLastFrameWhilePicturesArrive) {
    ASSERT_TRUE(context) << SDL_GetError();
    auto& renderer = Session::Get<Renderer>();
    Add({0, 0, 540, 960})->Add<Image>();
    EXPECT_TRUE(renderer.Draw(270, 480));
    Add({0, 0, 540, 960})->Add<Image>()->picture = Picture::Find("test/ring");
    for (int steps = 0; steps < 2; ++steps) {
        session_->Step();
        // The ring isn't loaded in the first round, so Draw leaves the old frame standing. The
        // wait at the end of that round lets the second one draw.
        if (steps == 0) EXPECT_FALSE(renderer.Draw(270, 480));
        else EXPECT_TRUE(renderer.Draw(270, 480));
        Session::Get<PictureTextures>().WaitUntilLoaded();
    }
    EXPECT_EQ(InWindow(67, 120), "000000");

    // With its file gone the dot can't be loaded, so Draw has to give up waiting for it within the
    // 30 steps below.
    std::filesystem::remove(folder_ / "test.page");
    Add({0, 0, 540, 960})->Add<Image>()->SetColor({1, 0, 0, 1});
    Add({0, 0, 10, 10})->Add<RawImage>()->SetPicture(Picture::Find("test/dot"));
    bool drawn = false;
    for (int steps = 0; steps < 30 && !drawn; ++steps) {
        session_->Step();
        drawn = renderer.Draw(270, 480);
    }
    EXPECT_TRUE(drawn) << "one that never comes doesn't stop the game";
    EXPECT_EQ(InWindow(67, 120), "FF0000");
}

}  // namespace
