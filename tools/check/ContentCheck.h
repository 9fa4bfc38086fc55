#pragma once
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

class Session;

// Loads everything that the content builder made, as the game does, and notes what the game logs as wrong.
class ContentCheck {
public:
    // `content` is what designers edit, to name its files and lines; `built` what the builder made of it.
    ContentCheck(std::string content, std::string built);
    ~ContentCheck();

    // One line a mistake, its file first.
    std::vector<std::string> Run();

private:
    void NewGame();
    void Load(const std::string& kind, const std::string& address, const std::string& file);
    void Note(const std::string& file, const std::string& message);
    std::string SourceOf(const std::string& file) const;  // what it was made of, or the folder of that
    std::string TextOf(const std::string& source) const;

    std::string content_, built_;
    std::unique_ptr<Session> game_;
    std::map<std::string, std::set<std::pair<std::string, int>>> places_;  // by message: files, and lines or 0
};
