/*
 * Lays the player's own settings file over the shipped JSON and answers the merged text. The file
 * is first read strictly into a struct, then merged as plain JSON; a mistake is logged, and the
 * shipped text is returned unchanged.
 */
#include "app/PlayerSettings.h"

#include <fmt/format.h>

#include <algorithm>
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

static constexpr int MOST_COVERED = 200;  // pixels at either end: more than any phone's camera, and every case can be played

std::string WithPlayerSettings(const std::string& shipped, const std::string& playersFile) try {
    std::ifstream file(playersFile);
    std::string own{std::istreambuf_iterator<char>(file), {}};
    if (own.empty()) return shipped;
    AllSettings checked;
    // Unknown names are refused here. The struct serves only for checking, so its defaults never
    // reach the result.
    ReadJson(own, &checked, TypeOf<AllSettings>(), UnknownMembers::refused);
    auto merged = nlohmann::json::parse(shipped), changes = nlohmann::json::parse(own);
    // merge_patch would replace all the shipped settings with a value that is no object.
    if (!changes.is_object()) throw std::runtime_error("it is no object, {...}");
    for (auto [name, covered] : {std::pair("safeTop", checked.safeTop), {"safeBottom", checked.safeBottom}}) {
        // -5 becomes 0 and 500 becomes 200.
        int sound = std::clamp(covered, 0, MOST_COVERED);
        if (sound == covered) continue;
        Log::Error(fmt::format("{}: {} can't be {}, so it is {}", playersFile, name, covered, sound));
        changes[name] = sound;
    }
    merged.merge_patch(changes);
    return merged.dump();
} catch (const std::exception& mistake) {
    Log::Error(playersFile + " can't be read, so the shipped settings count: " + mistake.what());
    return shipped;
}
