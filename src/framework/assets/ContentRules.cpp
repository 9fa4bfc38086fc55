#include "framework/assets/ContentRules.h"

#include <fnmatch.h>

static std::vector<ContentRule>& Rules() {
    static std::vector<ContentRule> rules;
    return rules;
}

bool ContentRule::Covers(const std::string& table) const { return fnmatch(std::string(address).c_str(), table.c_str(), 0) == 0; }

const std::vector<ContentRule>& ContentRule::All() { return Rules(); }

bool ContentRule::Register(const ContentRule& rule) {
    Rules().push_back(rule);
    return true;
}
