#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace sound {

// Plays a written tune or effect and stores it as Ogg Vorbis, or as WAV when `file` ends so.
// The same score gives the same bytes. A mistake in it throws std::runtime_error, naming file and line.
void RenderScore(const std::filesystem::path& score, const std::filesystem::path& file);

// The labels under which the game loads this clip.
std::vector<std::string> ScoreLabels(const std::filesystem::path& score);

}  // namespace sound
