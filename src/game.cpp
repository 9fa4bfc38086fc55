// The game, in a window or played by a script.
#include <SDL.h>
#include <execinfo.h>
#include <fmt/format.h>
#include <unistd.h>

#include <csignal>
#include <cstring>
#include <filesystem>

#include "app/GameWindow.h"
#include "app/PlayScript.h"

namespace {

constexpr const char* USAGE =
    "game [--gallery [TEMPLATE]] [--case KEY]   plays, from the start or straight in a case\n"
    "game --script FILE... [--shots DIR]        is played by scripts, without a window\n"
    "     [--content DIR]                       what the content builder wrote\n";

struct Options {
    StartOptions start;
    std::vector<std::string> scripts;
    std::string shots, content;
};

// False when the words make no sense.
bool Read(int count, char** words, Options& options) {
    for (int i = 1; i < count; ++i) {
        std::string word = words[i];
        bool more = i + 1 < count;
        if (word == "--gallery") options.start.gallery = more && words[i + 1][0] != '-' ? words[++i] : "gallery/Gallery";
        else if (word == "--case" && more) options.start.caseKey = words[++i];
        else if (word == "--shots" && more) options.shots = words[++i];
        else if (word == "--content" && more) options.content = words[++i];
        else if (word == "--script" && more)
            while (i + 1 < count && strncmp(words[i + 1], "--", 2) != 0) options.scripts.push_back(words[++i]);
        else return false;
    }
    return true;
}

// Where the builder puts it, seen from where the compiler puts the game.
std::string DefaultContent() { return std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path() / "content"; }

[[noreturn]] void TellWhereItHangs(int) {
    constexpr char MESSAGE[] = "The game hangs. It is here:\n";
    void* frames[64];
    if (write(STDERR_FILENO, MESSAGE, sizeof MESSAGE - 1) > 0) backtrace_symbols_fd(frames, backtrace(frames, 64), STDERR_FILENO);
    _exit(1);
}

int PlayScripts(const Options& options) {
    signal(SIGALRM, TellWhereItHangs);
    int passed = 0, failed = 0;
    for (auto& file : options.scripts) ++(PlayScript(file, options.content, options.shots).Play() ? passed : failed);
    fmt::print("{} passed, {} failed\n", passed, failed);
    return failed > 0;
}

}  // namespace

int main(int count, char** words) {
    setvbuf(stdout, nullptr, _IOLBF, 0);
    Options options;
    if (!Read(count, words, options)) {
        fmt::print(stderr, "{}", USAGE);
        return 2;
    }
    if (options.content.empty()) options.content = DefaultContent();
    try {
        return options.scripts.empty() ? GameWindow(options.content).Play(options.start) : PlayScripts(options);
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}\n", error.what());
        return 1;
    }
}
