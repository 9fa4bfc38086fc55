/*
 * Reads scripts into trees of lines and plays them in order. Read nests the lines of each block
 * under its head; PlayAll walks a list and keeps the trail, and PlayOne either handles a flow
 * command, which leads back to PlayAll, or hands the line to the player. The trail serves both
 * error messages and Folder, from which included files are found.
 */
#include "app/PlayFlow.h"

#include <fmt/format.h>

#include <algorithm>
#include <fstream>
#include <regex>

#include "app/PlayLine.h"

namespace {

constexpr int MOST_ROUNDS = 1000;
constexpr size_t DEEPEST = 50;

bool Is(const std::string& text, std::string_view command) { return PlayLine(text).Takes(command); }

bool IsOneOf(const std::string& text, std::initializer_list<std::string_view> commands) {
    return std::ranges::any_of(commands, [&](std::string_view command) { return Is(text, command); });
}

// The command must occur in the text. The space behind it stays: "while x" gives " x".
std::string After(const std::string& text, std::string_view command) { return text.substr(text.find(command) + command.size()); }

}  // namespace

std::vector<PlayFlow::Line> PlayFlow::Read(const std::filesystem::path& file, const std::string& argument) {
    std::ifstream stream(file);
    if (!stream) throw std::runtime_error("There is no script " + file.string());
    struct Block {
        Line* head;
        std::vector<Line>* lines;
    };
    std::vector<Line> lines;
    // The first entry stands for the script itself and has no head. The pointers stay valid
    // because lines are added only to the innermost open block, so no list grows while a block
    // inside it is open.
    std::vector<Block> open{{nullptr, &lines}};
    int number = 0;
    for (std::string text; std::getline(stream, text);) {
        ++number;
        static const std::regex placeholder("\\$1(?!\\.?\\d)");  // and no price
        // "$1" is replaced, while "$10" and "$1.99" stay as they are.
        text = std::regex_replace(text.erase(0, text.find_first_not_of(' ')), placeholder, argument);
        // This catches "else if" too, as its first word is "else", before the missing head would
        // be used.
        if (IsOneOf(text, {"end", "else"}) && open.size() == 1)
            throw std::runtime_error(fmt::format("{}:{}: no block is open", file.string(), number));
        if (Is(text, "end")) {
            open.pop_back();
        } else if (Is(text, "else if")) {
            // Becomes an "if" of its own inside the other's `otherwise`. It takes the place of the
            // open block instead of adding one, so a single "end" closes the whole chain.
            Line& choice = open.back().head->otherwise.emplace_back(Line{file, number, After(text, "else ")});
            open.back() = {&choice, &choice.body};
        } else if (Is(text, "else")) {
            open.back().lines = &open.back().head->otherwise;
        } else {
            Line& line = open.back().lines->emplace_back(Line{file, number, text});
            if (IsOneOf(text, {"if", "while", "repeat", "each kept"})) open.push_back({&line, &line.body});
        }
    }
    if (open.size() > 1) throw std::runtime_error(file.string() + ": a block has no end");
    return lines;
}

void PlayFlow::Play(const std::filesystem::path& file) { PlayAll(Read(file, "")); }

std::string PlayFlow::Where() const {
    std::string where;
    for (const Line& line : trail_) where += fmt::format("{}:{}: {}\n", line.file.lexically_normal().string(), line.number, line.text);
    return where;
}

// The trail stays as it is when a line raises: it tells where that was.
void PlayFlow::PlayAll(std::span<const Line> lines) {
    for (const Line& line : lines) {
        trail_.push_back({line.file, line.number, line.text});
        // Blocks count as well as includes: a tap in a "repeat" of an included script is at depth
        // 3.
        if (trail_.size() > DEEPEST) throw std::runtime_error("the scripts include each other without end");
        PlayOne(line);
        trail_.pop_back();
    }
}

void PlayFlow::PlayOne(const Line& line) {
    PlayLine words(line.text);
    if (words.Takes("if")) {
        PlayAll(player_.Holds(After(line.text, "if")) ? line.body : line.otherwise);
    } else if (words.Takes("while")) {
        for (int round = 0; player_.Holds(After(line.text, "while")); ++round) {
            // A thousand rounds may run; it raises only if the condition holds once more after
            // them.
            if (round == MOST_ROUNDS) throw std::runtime_error(fmt::format("it still holds after {} rounds", MOST_ROUNDS));
            PlayAll(line.body);
        }
    } else if (words.Takes("repeat")) {
        for (uint64_t left = words.Whole(); left > 0; --left) PlayAll(line.body);
    } else if (words.Takes("each kept")) {
        for (size_t index = 0; player_.TakeUpKeptSave(index); ++index) {
            // Where then tells which save was in use when a line raised.
            trail_.back().text = fmt::format("each kept, number {}", index);
            PlayAll(line.body);
        }
    } else if (words.Takes("include")) {
        // Relative to the script that holds this line, not to the one played first.
        auto file = Folder() / words.Word();
        PlayAll(Read(file, words.IsEmpty() ? "" : words.Word()));
    } else if (words.Takes("solve")) {
        auto file = Folder() / words.Word();
        Solve(file, Folder() / words.Word());
    } else {
        player_.Run(line.text);
    }
}

// Of a case's own script only what the fingers do up to the win: what it expects of the save holds for a new player alone.
void PlayFlow::Solve(const std::filesystem::path& file, const std::filesystem::path& wayIn) {
    std::vector<Line> lines = Read(file, ""), enter = Read(wayIn, file.stem());
    // Everything up to and including the first "case" line is left out; `wayIn` takes its place,
    // with the file's stem for its "$1".
    auto line = std::ranges::find_if(lines, [](const Line& one) { return Is(one.text, "case"); });
    if (line == lines.end()) throw std::runtime_error(file.string() + " starts no case");
    uint64_t starts = 0;
    for (bool isOutside = true; ++line != lines.end();) {
        if (IsOneOf(line->text, {"expect save", "expect event", "expect text", "shot", "film"})) continue;
        // Clock lines may run before the case is entered. The next other line enters it first, and
        // so does the first one after a restart or kill: ShareLuck gets 0 the first time, then 1.
        if (isOutside && !Is(line->text, "clock")) {
            PlayAll(enter);
            player_.ShareLuck(starts++);
            isOutside = false;
        }
        PlayAll({line, 1});
        // The wait itself is still played; what follows it is not.
        if (IsOneOf(line->text, {"until WinPanel", "until MultiRewardPanel"})) return;
        isOutside |= IsOneOf(line->text, {"restart", "kill"});
    }
    throw std::runtime_error(file.string() + " never waits for the win");
}
