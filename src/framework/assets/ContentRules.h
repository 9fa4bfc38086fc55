#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Fields.h"

// What the content check holds a feature's tables to. Each is said in a .cpp of the feature, beside the code that relies on it:
//
//     TABLE("garden/FlowerData", std::vector<FlowerData>)     // must read as this, without a member that it doesn't know
//     TABLE("hotel/*/RoomData", RoomTable)                    // a star stands for anything
//     CONTENT_RULE("garden/FlowerData", &EveryFlowerBlooms)   // called with the address of each such table
//
// A rule runs in a game that hasn't started, loads what it needs from Assets, and says each mistake with Log::Error. When its
// last word stands in quotes in that table, or in another one, the mistake is told with that line.
struct ContentRule {
    std::string_view address;
    TypeGetter type = nullptr;
    void (*check)(const std::string& address) = nullptr;

    bool Covers(const std::string& table) const;

    static const std::vector<ContentRule>& All();
    static bool Register(const ContentRule& rule);
};

#define TABLE(address, ...) CONTENT_RULE_AT(__COUNTER__, address, &TypeOf<__VA_ARGS__>)
#define CONTENT_RULE(address, ...) CONTENT_RULE_AT(__COUNTER__, address, nullptr, __VA_ARGS__)
#define CONTENT_RULE_AT(number, ...) CONTENT_RULE_NAMED(number, __VA_ARGS__)
#define CONTENT_RULE_NAMED(number, ...) [[maybe_unused]] static const bool RuleIsKnown##number##_ = ContentRule::Register({__VA_ARGS__});
