#pragma once

#include <filesystem>

#include "sound/Stereo.h"

namespace sound {

// Ogg Vorbis, or 16-bit WAV for a name that ends in ".wav".
void WriteSound(const Stereo& sound, const std::filesystem::path& file);

Stereo ReadOgg(const std::filesystem::path& file);

// In seconds, without decoding it.
double LengthOfOgg(const std::filesystem::path& file);

}  // namespace sound
