#include "app/PlayLine.h"

#include <charconv>

#include "app/ScriptedHand.h"

PlayLine::PlayLine(std::string_view text) {
    for (size_t i = 0; i < text.size();) {
        if (std::isspace(static_cast<unsigned char>(text[i]))) {
            ++i;
            continue;
        }
        if (text[i] == '#') break;
        std::string word;
        if (text[i] == '"') {
            for (++i; i < text.size() && text[i] != '"'; ++i) {
                if (text[i] == '\\' && i + 1 < text.size()) word += text[++i] == 'n' ? '\n' : text[i];
                else word += text[i];
            }
            if (i++ == text.size()) throw std::runtime_error("a text in quotes doesn't end");
        } else {
            while (i < text.size() && !std::isspace(static_cast<unsigned char>(text[i]))) word += text[i++];
        }
        words_.push_back(std::move(word));
    }
}

bool PlayLine::Takes(std::string_view name) {
    size_t space = name.find(' '), count = space == name.npos ? 1 : 2;
    if (words_.size() < count || words_[0] != name.substr(0, space) || (count == 2 && words_[1] != name.substr(space + 1))) return false;
    at_ = count;
    return true;
}

bool PlayLine::IsNumber(const std::string& word) {
    double number;
    auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    return error == std::errc() && end == word.data() + word.size();
}

std::string PlayLine::Word() {
    if (IsEmpty()) throw std::runtime_error("an argument is missing");
    return words_[at_++];
}

double PlayLine::Number() {
    std::string word = Word();
    if (!IsNumber(word)) throw std::runtime_error("\"" + word + "\" is no number");
    return std::stod(word);
}

Vec2 PlayLine::Place() {
    bool isPoint = at_ + 1 < words_.size() && IsNumber(words_[at_]) && IsNumber(words_[at_ + 1]);
    if (!isPoint) return ScriptedHand::On(Word());
    float x = static_cast<float>(Number());
    return {x, static_cast<float>(Number())};
}

PlayWords PlayLine::Rest() {
    PlayWords rest(words_.begin() + static_cast<long>(at_), words_.end());
    at_ = words_.size();
    return rest;
}
