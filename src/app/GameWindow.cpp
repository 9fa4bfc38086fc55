#include "app/GameWindow.h"

#include <SDL.h>

#include <filesystem>
#include <memory>
#include <stdexcept>

#include "app/DesktopPhone.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Scene.h"
#include "engine/store/Store.h"
#include "engine/touch/Input.h"

namespace {
constexpr int MOST_STEPS_CAUGHT_UP = 5;
constexpr float SHARE_OF_SCREEN = 0.85f;

void Check(bool works) {
    if (!works) throw std::runtime_error(std::string("The window can't be opened: ") + SDL_GetError());
}
}  // namespace

GameWindow::GameWindow(std::string contentFolder) : contentFolder_(std::move(contentFolder)) {
    Check(SDL_Init(SDL_INIT_VIDEO) == 0);
    if (std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen" && !SDL_getenv("SDL_VIDEODRIVER"))  // SDL's last resort
        throw std::runtime_error("There is no screen to play on. Without one, scripts can play: ./play --script FILE");
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);  // unused, and software draws much faster without
    SDL_Rect screen{0, 0, 1080, 1920};
    SDL_GetDisplayUsableBounds(0, &screen);
    int height = int(float(screen.h) * SHARE_OF_SCREEN), width = int(float(height) * Scene::REFERENCE_SIZE.x / Scene::REFERENCE_SIZE.y);
    window_ = SDL_CreateWindow("Zentravo", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                               SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    Check(window_);
    drawing_ = SDL_GL_CreateContext(window_);
    Check(drawing_);
    SDL_GL_SetSwapInterval(1);
}

GameWindow::~GameWindow() {
    if (drawing_) SDL_GL_DeleteContext(drawing_);
    if (window_) SDL_DestroyWindow(window_);
    SDL_Quit();
}

bool GameWindow::TakeEvents(DesktopPhone& phone) {
    int width, height;
    SDL_GetWindowSize(window_, &width, &height);
    Scene& scene = Session::Get<Scene>();
    scene.SetWindowShape(float(width), float(height));
    for (SDL_Event event; SDL_PollEvent(&event);) {
        if (event.type == SDL_QUIT) return false;
        if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_EXPOSED) Session::Get<Renderer>().Forget();
        phone.Take(event, float(width) / scene.CanvasSize().x, float(height));
    }
    return true;
}

int GameWindow::Play(const StartOptions& start) {
    std::unique_ptr<char, void (*)(void*)> own(SDL_GetPrefPath(nullptr, "detective"), SDL_free);
    std::filesystem::path folder = own ? own.get() : "";
    std::filesystem::path settings = folder / "settings.json";
    if (!std::filesystem::exists(settings)) settings = contentFolder_ + "/settings.json";
    Session session(
        {.contentFolder = contentFolder_, .saveFile = folder / "save", .settingsFile = settings, .seed = SDL_GetPerformanceCounter()});
    Session::Get<Store>();  // made first, so that it ends last
    DesktopPhone phone;
    TakeEvents(phone);
    StartGame(start);

    Renderer& renderer = Session::Get<Renderer>();
    const double frame = double(SDL_GetPerformanceFrequency()) * Clock::STEP;
    double due = double(SDL_GetPerformanceCounter());
    while (TakeEvents(phone)) {
        double now = double(SDL_GetPerformanceCounter());
        due = std::max(due, now - MOST_STEPS_CAUGHT_UP * frame);
        bool stepped = due <= now;
        for (; due <= now; due += frame) {
            phone.Frame();
            session.Step();
        }
        int width, height;
        SDL_GL_GetDrawableSize(window_, &width, &height);
        if (stepped && renderer.Draw(width, height)) SDL_GL_SwapWindow(window_);
        else SDL_Delay(Uint32(std::max((due - now) / frame * Clock::STEP * 1000, 1.0)));
    }
    Session::Get<Input>().SetFocus(false);  // on a phone a game goes to the background before it ends
    return 0;
}
