#pragma once
#include <fstream>
#include <string>

#include "engine/base/Fields.h"

// Everything that the game has told since it started, a line each: its name and what it consists of.
//
//     kw_ad_reward_show_all {"Platform":4,"Name":"kw_ad_reward_show_all","Data":{"Data":{"count":"1"}}}
class AgentLog {
public:
    explicit AgentLog(const std::string& file);

    // A message or call of the game. Reads the records that it knows, and says so where one is damaged.
    void AddMessage(int key, int state, uint8_t type, std::string_view bytes);
    void AddCall(int key, std::string_view bytes);
    void Add(const std::string& name, const std::string& what);

    std::string Text();

private:
    void AddRecord(const std::string& what, const Type& type, std::string_view bytes);

    std::fstream file_;
    std::string text_;  // without a file
};
