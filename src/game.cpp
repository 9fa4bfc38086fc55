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
#include "engine/assets/Catalogue.h"
#include "engine/base/Session.h"
#include "standins/backend/BackendLink.h"

namespace {

struct Options {
    StartOptions start;
    std::vector<std::string> scripts;
    std::string shots, content, backend;
};

// Raises when the words make no sense.
void Read(int count, char** words, Options& options) {
    // The words after --gallery and --backend are optional and taken only if they don't begin with
    // a dash, so "--gallery --shots out" opens the default gallery and still reads --shots. After
    // --script, all words up to the next "--" are scripts.
    for (int i = 1; i < count; ++i) {
        std::string word = words[i];
        bool more = i + 1 < count;
        if (word == "--gallery") options.start.gallery = more && words[i + 1][0] != '-' ? words[++i] : "gallery/Gallery";
        else if (word == "--case" && more) options.start.caseKey = words[++i];
        else if (word == "--backend") options.backend = more && words[i + 1][0] != '-' ? words[++i] : "127.0.0.1:8750";
        else if (word == "--shots" && more) options.shots = words[++i];
        else if (word == "--content" && more) options.content = words[++i];
        else if (word == "--script" && more)
            while (i + 1 < count && strncmp(words[i + 1], "--", 2) != 0) options.scripts.push_back(words[++i]);
        else throw std::runtime_error(word + " isn't known, or lacks what follows it. See ./play --help");
    }
}

// Where the builder puts it, seen from where the compiler puts the game.
std::string DefaultContent() { return std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path() / "content"; }

void RequireContent(const std::string& folder) {
    if (!std::filesystem::exists(folder + "/catalogue.tsv"))
        throw std::runtime_error("There is no content in " + folder + ": ./play makes it");
}

// Opens a silent session just for this lookup. It ends with the function, before main opens the
// window.
void RequireCase(const Options& options) {
    Session session({.contentFolder = options.content, .silent = true});
    if (!Session::Get<Catalogue>().Find("table", "cases/" + options.start.caseKey + "/Config"))
        throw std::runtime_error("There is no case " + options.start.caseKey);
}

// Runs as a signal handler, hence write and backtrace_symbols_fd, which print straight to the
// descriptor without buffered output, and _exit, which skips destructors and exit handlers.
[[noreturn]] void TellWhereItHangs(int) {
    constexpr char MESSAGE[] = "The game hangs. It is here:\n";
    void* frames[64];
    if (write(STDERR_FILENO, MESSAGE, sizeof MESSAGE - 1) > 0) backtrace_symbols_fd(frames, backtrace(frames, 64), STDERR_FILENO);
    _exit(1);
}

int PlayScripts(const Options& options) {
    signal(SIGALRM, TellWhereItHangs);
    int passed = 0, failed = 0;
    // The conditional yields the counter itself, not a copy, so ++ raises passed or failed. A
    // failed script doesn't keep the next from running.
    for (auto& file : options.scripts) ++(PlayScript(file, options.content, options.shots).Play() ? passed : failed);
    fmt::print("{} passed, {} failed\n", passed, failed);
    return failed > 0;
}

}  // namespace

int main(int count, char** words) try {
    // Line buffering lets each line out at once, even when the output goes to a pipe or a file.
    setvbuf(stdout, nullptr, _IOLBF, 0);
    // Set before the options are read, so that --content can replace it. A game at /a/build/play
    // looks in /a/content.
    Options options{.content = DefaultContent()};
    Read(count, words, options);
    // Comes before the content check, so the backend can be served where no content has been made.
    // Further down, scripts win over the window, and a case is looked up only for the window.
    if (!options.backend.empty()) return standins::BackendLink::Serve(options.backend);
    RequireContent(options.content);
    if (!options.scripts.empty()) return PlayScripts(options);
    if (!options.start.caseKey.empty()) RequireCase(options);
    return GameWindow(options.content).Play(options.start);
} catch (const std::exception& error) {
    fmt::print(stderr, "{}\n", error.what());
    return 1;
}
