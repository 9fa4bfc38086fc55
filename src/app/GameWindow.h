#pragma once
#include <string>

#include "app/StartGame.h"

struct SDL_Window;

// The game as people play it: a phone-shaped window, sound, and a save that stays.
class GameWindow {
public:
    explicit GameWindow(std::string contentFolder);
    ~GameWindow();
    // Until the player closes it. The program's exit status.
    int Play(const StartOptions& start);

private:
    bool TakeEvents(class DesktopPhone& phone);  // false: the window was closed

    std::string contentFolder_;
    SDL_Window* window_ = nullptr;
    void* drawing_ = nullptr;
};
