#include "app/PlayerSettings.h"

#include <fstream>
#include <nlohmann/json.hpp>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "framework/assets/ContentRules.h"
#include "standins/agent/AgentSettings.h"

namespace {
struct AllSettings : AgentSettings {
    OrderedMap<std::string, std::string> services;
    FIELDS(AllSettings, services)
};
}  // namespace

TABLE("settings", AllSettings)

std::string WithPlayerSettings(const std::string& shipped, const std::string& playersFile) try {
    std::ifstream file(playersFile);
    std::string own{std::istreambuf_iterator<char>(file), {}};
    if (own.empty()) return shipped;
    AllSettings checked;
    ReadJson(own, &checked, TypeOf<AllSettings>(), UnknownMembers::refused);
    auto merged = nlohmann::json::parse(shipped);
    merged.merge_patch(nlohmann::json::parse(own));
    return merged.dump();
} catch (const std::exception& mistake) {
    Log::Error(playersFile + " can't be read, so the shipped settings count: " + mistake.what());
    return shipped;
}
