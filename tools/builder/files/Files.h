#pragma once
#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace builder {

using Path = std::filesystem::path;

std::string ReadFile(const Path& path);

// Written beside its place first, then moved there: whoever reads meanwhile sees the old file or the new one, whole.
void WriteFile(const Path& path, std::string_view bytes);

// A file that somebody edits.
struct SourceFile {
    Path path;
    std::string name;  // below its top folder
    std::string text;
};

// All files below a folder that have one of these endings, by name. None when there is no such folder.
std::vector<SourceFile> ReadFiles(const Path& folder, const std::vector<std::string>& endings);

// "ui" for "ui/card.svg".
std::string FolderOf(const std::string& name);
// "ui/card" for "ui/card.svg".
std::string AddressOf(const std::string& name);

// What the build compares to know whether something changed.
uint64_t Hash(std::string_view bytes, uint64_t seed = 0);

std::string Hex(uint64_t number);

}  // namespace builder
