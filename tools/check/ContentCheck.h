#pragma once
#include <map>
#include <string>
#include <vector>

// Loads everything that the content builder made, each asset in a game of its own, and notes what the game logs as wrong.
class ContentCheck {
public:
    // `content` is what designers edit, to name its files and lines; `built` what the builder made of it.
    ContentCheck(std::string content, std::string built) : content_(std::move(content)), built_(std::move(built)) {}

    // One line a mistake, its file first.
    std::vector<std::string> Run();
    int Assets() const { return assets_; }

private:
    void Load(const std::string& kind, const std::string& address, const std::string& file);
    void Note(const std::string& file, const std::string& message);

    std::string content_, built_;
    std::map<std::string, std::map<std::string, int>> places_;  // by message: files, and lines where they are known
    int assets_ = 0;
};
