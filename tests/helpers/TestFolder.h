#pragma once
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <initializer_list>
#include <stdexcept>
#include <string>
#include <utility>

// A folder that goes with its test, with these files in it. It lies in memory where it can: thousands of files needn't wait for a disk.
class TestFolder {
public:
    TestFolder(std::initializer_list<std::pair<std::string, std::string>> files = {}) {
        std::filesystem::path memory = "/dev/shm";
        std::string name = (std::filesystem::exists(memory) ? memory : std::filesystem::temp_directory_path()) / "test-XXXXXX";
        if (!mkdtemp(name.data())) throw std::runtime_error("There is no room for " + name);
        path = name;
        for (auto& [file, bytes] : files) Write(file, bytes);
    }
    ~TestFolder() {
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }
    TestFolder(const TestFolder&) = delete;

    std::filesystem::path operator/(const std::filesystem::path& name) const { return path / name; }
    // Makes the folders on the way.
    std::filesystem::path Write(const std::filesystem::path& name, std::string_view bytes) const {
        std::filesystem::create_directories((path / name).parent_path());
        std::ofstream(path / name, std::ios::binary) << bytes;
        return path / name;
    }

    std::filesystem::path path;
};
