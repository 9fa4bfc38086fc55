#pragma once
#include <string>

// Names, servers and keys of the outside services: the texts under "services" in the settings file that the game is started
// with. None of them is part of the program.
class Settings {
public:
    static std::string Get(const std::string& name, const std::string& otherwise = "");
};
