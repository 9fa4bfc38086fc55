#pragma once
#include <cstdint>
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

    // The next argument. Without one, or where it doesn't fit, they raise an error.
    std::string Word();
    double Number(double least = -10000, double most = 10000);
    double Seconds() { return Number(0, 3600); }  // for longer times there is `clock`
    double Seconds(double otherwise) { return IsEmpty() ? otherwise : Seconds(); }
    uint64_t Whole() { return static_cast<uint64_t>(Number(0, 1e9)); }
    uint64_t Whole(uint64_t otherwise) { return IsEmpty() ? otherwise : Whole(); }
    // "540 960", a node's path, or one of the words that choose a node: where a finger goes for it.
    Vec2 Place();
    PlayWords Rest();

private:
    std::vector<std::string> words_;
    size_t at_ = 0;
};
