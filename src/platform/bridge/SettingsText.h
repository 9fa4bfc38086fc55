#pragma once
#include <string>

// The JSON of this run's settings, for the game and the native library alike: what stands in the session's settings file,
// unless whoever starts the game has put something else here first.
struct SettingsText {
    SettingsText();
    std::string json;
};
