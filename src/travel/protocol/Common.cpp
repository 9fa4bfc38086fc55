/*
 * Fills the backend's path patterns, looks up the first friend's ids in the settings with built-in
 * defaults, and tosses the coin.
 */
#include "travel/protocol/Common.h"

#include <fmt/format.h>

#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "engine/net/Http.h"
#include "platform/services/Settings.h"

namespace travel {

std::string Common::SYSTEM_ROLE_UID() { return Settings::Get("systemFriendUid", DEFAULT_FRIEND_UID); }
std::string Common::SYSTEM_ROLE_ROLE_ID() { return Settings::Get("systemFriendRoleId", DEFAULT_FRIEND_ROLE_ID); }

std::string Common::Path(std::string_view pattern, std::string_view first, std::string_view second) {
    // Dots alone would be read as moves within the path, so they are handled before the general
    // escaping: ".." becomes "%2E%2E".
    auto step = [](std::string_view text) { return text == "." ? "%2E" : text == ".." ? "%2E%2E" : Http::Escaped(text); };
    return fmt::format(fmt::runtime(pattern), step(first), step(second));
}

bool Common::Random() { return Session::Get<::Random>().Unit() < 0.5f; }

}  // namespace travel
