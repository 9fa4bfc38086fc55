/*
 * Collects the rules that TABLE and CONTENT_RULE register, and matches table addresses against
 * their patterns.
 */
#include "framework/assets/ContentRules.h"

#include "framework/base/Common.h"
#include "framework/panels/CurvesManager.h"

#include <fnmatch.h>

static std::vector<ContentRule>& Rules() {
    // Created on first use, because other .cpp files register during static initialization, in no
    // dependable order.
    static std::vector<ContentRule> rules;
    return rules;
}

bool ContentRule::Covers(const std::string& table) const { return fnmatch(std::string(address).c_str(), table.c_str(), 0) == 0; }

const std::vector<ContentRule>& ContentRule::All() { return Rules(); }

bool ContentRule::Register(const ContentRule& rule) {
    Rules().push_back(rule);
    return true;
}

// Of the libraries below this one, which can't declare their own.
TABLE(Common::PREFAB_UTILS_CURVES, CustomCurves)
