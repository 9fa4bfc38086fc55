/*
 * Splits a host program's text at each # into the numbers and parameter of the game to start, and
 * gives the entrance's node the fixed name it is found by.
 */
#include "platform/bridge/AbsGameEntrance.h"

#include <charconv>
#include <vector>

#include "engine/base/Log.h"
#include "engine/scene/Node.h"

namespace {
bool ReadNumber(std::string_view text, int64_t& number) {
    // The whole text must be a number: 12a, an empty part and one too large for int64_t fail.
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size();
}
}  // namespace

std::optional<GameInfo> GameInfo::Create(const std::string& param) {
    std::vector<std::string> parts{""};
    for (char letter : param)
        if (letter == '#') parts.emplace_back();
        else parts.back() += letter;
    GameInfo info;
    if (parts.size() < 2 || !ReadNumber(parts[0], info.Map) || !ReadNumber(parts[1], info.Archive)) {
        Log::Error("Analyzed Game Info Error:" + param);
        return {};
    }
    // 3#12# gives an empty parameter and 3#12 none; parts after the third are ignored.
    if (parts.size() > 2) info.Param = parts[2];
    return info;
}

void AbsGameEntrance::Woken() { node->SetName("_Tq_GE_"); }
