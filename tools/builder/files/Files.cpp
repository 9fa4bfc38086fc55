/*
 * Reads and writes whole files, cuts names into folders and addresses, and hashes bytes. ReadFiles
 * first lists and sorts what it finds, then fills in the texts through ReadFile on several
 * threads.
 */
#include "builder/files/Files.h"

#include <algorithm>
#include <atomic>
#include <cstring>
#include <fstream>

#include "builder/files/Parallel.h"
#include "builder/files/Problem.h"

namespace builder {

std::string ReadFile(const Path& path) {
    // Opened at its end, so that tellg gives the size to reserve.
    std::ifstream file(path, std::ios::binary | std::ios::ate);
    if (!file) throw Problem(path.string(), 0, "can't be read");
    std::string bytes(size_t(file.tellg()), '\0');
    file.seekg(0);
    if (!file.read(bytes.data(), std::streamsize(bytes.size()))) throw Problem(path.string(), 0, "can't be read");
    return bytes;
}

void WriteFile(const Path& path, std::string_view bytes) {
    static std::atomic<int> count;
    std::filesystem::create_directories(path.parent_path());
    Path fresh = path;
    // The counter keeps two threads that write the same path from sharing one temporary file.
    fresh += ".new" + std::to_string(count++);
    std::ofstream file(fresh, std::ios::binary);
    file.write(bytes.data(), std::streamsize(bytes.size()));
    // Closing flushes what is still buffered, so the check below also sees a failure of that last
    // write.
    file.close();
    if (!file) throw Problem(path.string(), 0, "can't be written");
    std::filesystem::rename(fresh, path);
}

std::vector<SourceFile> ReadFiles(const Path& folder, const std::vector<std::string>& endings) {
    std::vector<SourceFile> files;
    if (!std::filesystem::exists(folder)) return files;
    for (auto& entry : std::filesystem::recursive_directory_iterator(folder))
        if (std::find(endings.begin(), endings.end(), entry.path().extension()) != endings.end())
            files.push_back({entry.path(), entry.path().lexically_relative(folder).generic_string()});
    // Directories are listed in no fixed order; sorting makes the result repeatable.
    std::sort(files.begin(), files.end(), [](auto& a, auto& b) { return a.name < b.name; });
    // The list no longer grows here and each call fills its own element, so no lock is needed.
    InParallel(files.size(), [&](size_t i) { files[i].text = ReadFile(files[i].path); }, 32);
    return files;
}

std::string FolderOf(const std::string& name) { return Path(name).parent_path().generic_string(); }

// Cuts at the first dot behind the last slash: "a.b/card.x.png" gives "a.b/card". Without a slash,
// npos + 1 wraps to 0 and the search begins at the front.
std::string AddressOf(const std::string& name) { return name.substr(0, name.find('.', name.rfind('/') + 1)); }

uint64_t Hash(std::string_view bytes, uint64_t seed) {
    auto mix = [](uint64_t a, uint64_t b) {
        auto product = (unsigned __int128)(a)*b;
        return uint64_t(product) ^ uint64_t(product >> 64);
    };
    // The length goes in because the last word is filled up with zeros: "a" and "a\0" would
    // otherwise hash alike.
    uint64_t hash = mix(seed ^ 0x9E3779B97F4A7C15u, bytes.size() ^ 0xD6E8FEB86659FD93u);
    while (!bytes.empty()) {
        uint64_t word = 0;
        size_t size = std::min(bytes.size(), sizeof word);
        std::memcpy(&word, bytes.data(), size);
        hash = mix(hash ^ word, 0xA0761D6478BD642Fu) + word;
        bytes.remove_prefix(size);
    }
    return mix(hash, 0xE7037ED1A0B428DBu);
}

std::string Hex(uint64_t number) {
    char text[17];
    std::snprintf(text, sizeof text, "%016llx", (unsigned long long)number);
    return text;
}

}  // namespace builder
