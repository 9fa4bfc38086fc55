#pragma once
#include <string>

// The shipped settings with what the player's own file adds or changes. A file with a mistake is named, and left out.
std::string WithPlayerSettings(const std::string& shipped, const std::string& playersFile);
