#pragma once
#include <sstream>

#include "app/PlayScript.h"

// Plays one line of the script after the other. Raises with the one that fails.
inline void PlayLines(PlayScript& script, const std::string& lines, char between = '\n') {
    std::istringstream all(lines);
    for (std::string line; std::getline(all, line, between);) {
        try {
            script.Run(line);
        } catch (const std::exception& error) {
            throw std::runtime_error(line + "\n  " + error.what());
        }
    }
}
