#pragma once
#include <filesystem>
#include <sstream>

#include "app/PlayScript.h"

// The file as one word of a line, also where a folder has a space in its name.
inline std::string Quoted(const std::filesystem::path& file) { return '"' + std::filesystem::absolute(file).string() + '"'; }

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
