/*
 * Splits a script line into words once, then hands them out from left to right. Takes matches the
 * command at the start and sets the position behind it; Word, and the methods built on it, move on
 * from there and raise an error when nothing is left.
 */
#include "app/PlayLine.h"

#include <fmt/format.h>

#include <algorithm>

#include "app/ScriptedHand.h"
#include "app/Sight.h"
#include "engine/base/Words.h"
#include "engine/scene/Node.h"

PlayLine::PlayLine(std::string_view text) {
    for (size_t i = 0; i < text.size();) {
        if (std::isspace(static_cast<unsigned char>(text[i]))) {
            ++i;
            continue;
        }
        // Only at the start of a word: "a#b" stays whole.
        if (text[i] == '#') break;
        std::string word;
        if (text[i] == '"') {
            for (++i; i < text.size() && text[i] != '"'; ++i) {
                // A backslash before n gives a line break; before anything else, that character
                // itself, such as a quote.
                if (text[i] == '\\' && i + 1 < text.size()) word += text[++i] == 'n' ? '\n' : text[i];
                else word += text[i];
            }
            // Steps over the closing quote. An empty pair of quotes still counts as a word.
            if (i++ == text.size()) throw std::runtime_error("a text in quotes doesn't end");
        } else {
            while (i < text.size() && !std::isspace(static_cast<unsigned char>(text[i]))) word += text[i++];
        }
        words_.push_back(std::move(word));
    }
}

bool PlayLine::Takes(std::string_view name) {
    auto count = 1 + std::count(name.begin(), name.end(), ' ');
    // Compares whole words from the line's start, so "iffy" isn't "if". A miss leaves the position
    // alone, and other names can be tried.
    if (std::ssize(words_) < count || fmt::format("{}", fmt::join(words_.begin(), words_.begin() + count, " ")) != name) return false;
    at_ = count;
    return true;
}

std::string PlayLine::Word() {
    if (IsEmpty()) throw std::runtime_error("an argument is missing");
    return words_[at_++];
}

double PlayLine::Number(double least, double most) {
    std::string word = Word();
    double number = 0;
    if (!ReadNumber(word, number)) throw std::runtime_error("\"" + word + "\" is no number");
    if (number < least || number > most) throw std::runtime_error(fmt::format("{} isn't between {} and {}", word, least, most));
    return number;
}

Vec2 PlayLine::Place() {
    double number;
    // Only looks ahead: a number without a second one is read as a path.
    bool isPoint = at_ + 1 < words_.size() && ReadNumber(words_[at_], number) && ReadNumber(words_[at_ + 1], number);
    if (!isPoint) {
        std::string path = Word();
        if (path == "like") {
            std::string model = Word();
            return ScriptedHand::OnAny(Word(), model);
        }
        if (path == "near") {
            Vec2 middle = Sight::Find(Word()).WorldRect().Center();
            // "near okBtn 10 -20" is the node's middle moved by 10 and -20.
            return middle + Place();
        }
        return path == "hole" ? ScriptedHand::InHole() : path == "any" ? ScriptedHand::OnAny(Word()) : ScriptedHand::On(path);
    }
    float x = static_cast<float>(Number());
    return {x, static_cast<float>(Number())};
}

PlayWords PlayLine::Rest() {
    PlayWords rest(words_.begin() + static_cast<long>(at_), words_.end());
    at_ = words_.size();
    return rest;
}
