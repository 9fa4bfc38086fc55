#pragma once
#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>

namespace builder {

using Path = std::filesystem::path;

std::string ReadFile(const Path& path);

// Written beside its place first, then moved there: whoever reads meanwhile sees the old file or the new one, whole.
void WriteFile(const Path& path, std::string_view bytes);

// What the build compares to know whether something changed.
uint64_t Hash(std::string_view bytes, uint64_t seed = 0);

std::string Hex(uint64_t number);

}  // namespace builder
