#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "cases/engine/scripts/EngineObject.h"
#include "engine/text/Text.h"

namespace cases {

// What was typed on a pad whose keys call the case's script.
struct TypedCode {
    std::string_view answer;
    std::string typed = {};

    bool IsRight() const { return typed == answer; }
    bool IsFull() const { return typed.size() >= answer.size(); }
    void Type(const std::string& character) { typed = IsFull() ? character : typed + character; }
    // A character to each of the first texts.
    void Spell(const std::vector<EngineObject>& texts) const {
        for (size_t i = 0; i < answer.size(); ++i) texts.at(i).As<Text*>()->SetText(i < typed.size() ? typed.substr(i, 1) : "");
    }
};

}  // namespace cases
