#pragma once
#include <optional>
#include <string>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "platform/services/SDKManager.h"

namespace store {

// Whom a campaign is for: its showType. Old players are those who have updated the game.
constexpr int FOR_NEW_PLAYERS = 1, FOR_OLD_PLAYERS = 2, FOR_EVERYONE = 3;

// What an online parameter says of a campaign; nothing when it is missing or makes no sense.
template <class Config>
std::optional<Config> ReadCampaign(const std::string& parameter) {
    std::string json = SDKManager::GetOnlineParam(parameter).value_or("");
    try {
        if (!json.empty()) return JsonUtils::ToObject<Config>(json);
    } catch (const JsonError& error) {
        Log::Warning("The online parameter " + parameter + " makes no sense: " + error.what());
    }
    return {};
}

}  // namespace store
