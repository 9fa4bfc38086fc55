#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Math.h"
#include "engine/base/PlayCommand.h"

// One line of a play script: words, texts in quotes, and from a # on a comment. They are taken one after the other.
class PlayLine {
public:
    explicit PlayLine(std::string_view text);

    bool IsEmpty() const { return at_ == words_.size(); }
    // Takes the command's name, of one word or two.
    bool Takes(std::string_view name);

    // The next argument; without one it raises an error.
    std::string Word();
    double Number();
    double Number(double otherwise) { return IsEmpty() ? otherwise : Number(); }
    // "540 960", or a node's path: where a finger goes for it.
    Vec2 Place();
    PlayWords Rest();

private:
    static bool IsNumber(const std::string& word);
    std::vector<std::string> words_;
    size_t at_ = 0;
};
