/*
 * Judges by SDL's current video driver whether a player can see anything.
 */
#include "platform/bridge/Screen.h"

#include <SDL_video.h>

#include <string_view>

bool HasScreen() {
    const char* name = SDL_GetCurrentVideoDriver();
    // SDL gives null while video isn't started, which counts as no screen.
    std::string_view driver = name ? name : "";
    return !driver.empty() && driver != "offscreen" && driver != "dummy";
}
