#pragma once
#include <filesystem>
#include <span>
#include <string>
#include <vector>

// The order in which the lines of a script are played: its blocks, and the scripts that it includes. See docs/play-scripts.md.
class PlayFlow {
public:
    // What the lines are played with.
    struct Player {
        virtual void Run(const std::string& line) = 0;
        virtual bool Holds(const std::string& condition) = 0;
        virtual bool TakeUpKeptSave(size_t index) = 0;  // false: there are no more
        virtual void ShareLuck(uint64_t starts) = 0;    // chance is as it is for a new player after that many restarts
    };

    explicit PlayFlow(Player& player) : player_(player) {}

    void Play(const std::filesystem::path& file);  // raises what a line raises
    // The line that is being played, and those that included it: "file:3: tap okBtn".
    std::string Where() const;
    std::filesystem::path Folder() const { return trail_.empty() ? "" : trail_.back().file.parent_path(); }

private:
    struct Line {
        std::filesystem::path file;
        int number = 0;
        std::string text;
        std::vector<Line> body, otherwise;
    };
    static std::vector<Line> Read(const std::filesystem::path& file, const std::string& argument);
    void PlayAll(std::span<const Line> lines);
    void PlayOne(const Line& line);
    void Solve(const std::filesystem::path& file, const std::filesystem::path& wayIn);

    Player& player_;
    std::vector<Line> trail_;
};
