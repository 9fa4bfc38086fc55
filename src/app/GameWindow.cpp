/*
 * Runs the game in a desktop window at a fixed step, whatever the display's rate. The constructor
 * opens the window and its drawing context; Play then makes the session, starts the game and loops
 * over events, steps and drawing until the window is closed. A wide window shows the game in a
 * centred strip. Its margin is worked out twice: in window units for input and in pixels for
 * drawing, as the two differ on dense displays.
 */
#include "app/GameWindow.h"

#include <SDL.h>

#include <memory>
#include <stdexcept>

#include "app/DesktopPhone.h"
#include "app/PlayerSettings.h"
#include "engine/assets/Pictures.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Scene.h"
#include "engine/store/Store.h"
#include "engine/touch/Input.h"
#include "platform/bridge/SettingsText.h"

namespace {
constexpr int MOST_STEPS_CAUGHT_UP = 5;
constexpr float SHARE_OF_SCREEN = 0.85f;
constexpr int LEAST_WIDTH = 270, LEAST_HEIGHT = 480;

void Check(bool works) {
    if (!works) throw std::runtime_error(std::string("The window can't be opened: ") + SDL_GetError());
}

// No screen is made for more than a tablet's width: what a window has beyond that stays empty, half on either side.
int Margin(int width, int height) { return std::max(0, (width - height * 3 / 4) / 2); }

void SetIcon(SDL_Window* window) {
    std::shared_ptr<const Pixels> icon = Session::Get<Pictures>().Read(*Picture::Find("icon:magnifying-glass-tilted-left@128").Info());
    if (!icon || icon->bytes.empty()) return;
    // The surface only borrows the icon's pixels, so `icon` has to outlive it. SDL keeps its own
    // copy for the window, which is why the surface can be freed right after.
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(icon->bytes.data()), icon->width, icon->height, 32,
                                                              icon->width * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(window, surface);
    SDL_FreeSurface(surface);
}

// Empty where there is no home: nothing is kept then.
std::string PlayersFile(const std::string& name) {
    // SDL allocates this path, so SDL_free must release it. It ends with a separator, so the name
    // can simply be appended.
    std::unique_ptr<char, void (*)(void*)> folder(SDL_GetPrefPath(nullptr, "detective"), SDL_free);
    return folder ? folder.get() + name : "";
}
}  // namespace

GameWindow::GameWindow(std::string contentFolder) : contentFolder_(std::move(contentFolder)) {
    Check(SDL_Init(SDL_INIT_VIDEO) == 0);
    if (std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen" && !SDL_getenv("SDL_VIDEODRIVER"))  // SDL's last resort
        throw std::runtime_error("There is no screen to play on. Without one, scripts can play: ./play --script FILE");
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);  // unused, and software draws much faster without
    // These values stay if SDL can't tell the usable bounds.
    SDL_Rect screen{0, 0, 1080, 1920};
    SDL_GetDisplayUsableBounds(0, &screen);
    int height = int(float(screen.h) * SHARE_OF_SCREEN), width = int(float(height) * Scene::REFERENCE_SIZE.x / Scene::REFERENCE_SIZE.y);
    window_ = SDL_CreateWindow("Zentravo", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                               SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    Check(window_);
    SDL_SetWindowMinimumSize(window_, LEAST_WIDTH, LEAST_HEIGHT);
    drawing_ = SDL_GL_CreateContext(window_);
    Check(drawing_);
    SDL_GL_SetSwapInterval(1);
}

GameWindow::~GameWindow() {
    // The context goes before the window it was made for, and SDL itself last.
    if (drawing_) SDL_GL_DeleteContext(drawing_);
    if (window_) SDL_DestroyWindow(window_);
    SDL_Quit();
}

bool GameWindow::TakeEvents(DesktopPhone& phone) {
    int width, height;
    SDL_GetWindowSize(window_, &width, &height);
    // A window of 1600 x 1000 has room for a strip of 750, so the margin is 425 on either side.
    int margin = Margin(width, height);
    width -= 2 * margin;
    Scene& scene = Session::Get<Scene>();
    scene.SetWindowShape(float(width), float(height));
    for (SDL_Event event; SDL_PollEvent(&event);) {
        if (event.type == SDL_QUIT) return false;
        if (event.type == SDL_WINDOWEVENT &&
            (event.window.event == SDL_WINDOWEVENT_EXPOSED || event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED))
            Session::Get<Renderer>().Forget();
        if (event.type == SDL_MOUSEMOTION) event.motion.x -= margin;
        if (event.type == SDL_MOUSEBUTTONDOWN || event.type == SDL_MOUSEBUTTONUP) event.button.x -= margin;
        // Fingers come as shares of the whole window and leave as shares of the strip. With a
        // margin of 425 and a strip of 750, the strip's left edge at 0.265625 becomes 0, and the
        // middle stays 0.5.
        if (event.type >= SDL_FINGERDOWN && event.type <= SDL_FINGERMOTION)
            event.tfinger.x += (2 * event.tfinger.x - 1) * float(margin) / float(width);
        phone.Take(event, float(width) / scene.CanvasSize().x, float(height));
    }
    return true;
}

int GameWindow::Play(const StartOptions& start) {
    // A game started with a case key gets a save file of its own, so it leaves the usual save
    // alone.
    Session session({.contentFolder = contentFolder_,
                     .saveFile = PlayersFile(start.caseKey.empty() ? "save" : "save of case " + start.caseKey),
                     .settingsFile = contentFolder_ + "/settings.json",
                     .seed = SDL_GetPerformanceCounter()});
    Session::Get<Store>();  // made first, so that it ends last
    std::string& settings = Session::Get<SettingsText>().json;
    settings = WithPlayerSettings(settings, PlayersFile("settings.json"));
    SetIcon(window_);
    DesktopPhone phone;
    // Gives the scene the window's shape before the game starts.
    TakeEvents(phone);
    StartGame(start);

    Renderer& renderer = Session::Get<Renderer>();
    // The length of a step in ticks of the performance counter. `due` is the tick at which the
    // next step should run.
    const double frame = double(SDL_GetPerformanceFrequency()) * Clock::STEP;
    double due = double(SDL_GetPerformanceCounter());
    while (TakeEvents(phone)) {
        double now = double(SDL_GetPerformanceCounter());
        // After a long stall the time beyond five steps is dropped: if 20 were missed, `due` moves
        // to five steps before now. The game then runs late instead of rushing after the clock.
        due = std::max(due, now - MOST_STEPS_CAUGHT_UP * frame);
        // Has to be read before the loop, which always leaves `due` later than `now`.
        bool stepped = due <= now;
        for (; due <= now; due += frame) {
            phone.Frame();
            session.Step();
        }
        int width, height;
        SDL_GL_GetDrawableSize(window_, &width, &height);
        int margin = Margin(width, height);
        // Without a new step or a new picture it sleeps until about the next step. The least is a
        // millisecond, so that the loop doesn't spin.
        if (stepped && renderer.Draw(width - 2 * margin, height, margin)) SDL_GL_SwapWindow(window_);
        else SDL_Delay(Uint32(std::max((due - now) / frame * Clock::STEP * 1000, 1.0)));
    }
    Session::Get<Input>().SetFocus(false);  // on a phone a game goes to the background before it ends
    return 0;
}
