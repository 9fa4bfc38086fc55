#pragma once
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

using PlayWords = std::vector<std::string>;

// A command of play scripts. The runner brings those that every game has; each feature adds its own from its folder:
//
//     PLAY_COMMAND("advert", "watched|cancelled|none", [](const PlayWords& words) { Adverts().SetAnswer(words.at(0)); })
//
// `words` are the command's arguments. What goes wrong is raised, best as a PlayFailure.
struct PlayCommand {
    std::string_view name;       // one word, or two: "expect event"
    std::string_view arguments;  // shown when they don't fit
    void (*run)(const PlayWords& words);
    // Says how the world outside the game answers from now on. That doesn't end with the game: such lines are repeated
    // whenever it starts again.
    bool lasts = false;

    static const std::vector<PlayCommand>& All();
    static const PlayCommand* Find(std::string_view name);  // nullptr when there is none
    static bool Register(const PlayCommand& command);
};

class PlayFailure : public std::runtime_error {
public:
    PlayFailure(const std::string& expected, const std::string& found)
        : std::runtime_error("expected: " + expected + "\n  found:    " + found) {}
};

// In a .cpp.
#define PLAY_COMMAND(name, ...) PLAY_COMMAND_AT(__LINE__, name, __VA_ARGS__)
#define PLAY_COMMAND_AT(line, name, ...) PLAY_COMMAND_NAMED(line, name, __VA_ARGS__)
#define PLAY_COMMAND_NAMED(line, name, ...) \
    [[maybe_unused]] static const bool PlayCommandIsKnown##line##_ = PlayCommand::Register({name, __VA_ARGS__});
