/*
 * Turns the texts of a push message into a ToastData, or into nothing if a required one is absent
 * or the time is malformed.
 */
#include "travel/protocol/ToastData.h"

#include <charconv>

namespace travel {

std::optional<ToastData> ToastData::Read(const StringDictNativeData::Dict& texts) {
    for (const char* key : {"type", "action", "tid", "ownerId", "ownerExtId", "createdAt"})
        if (!texts.contains(key)) return {};
    auto text = [&](const char* key) { return texts.contains(key) ? texts.Get(key)->value_or("") : ""; };

    ToastData toast{text("type"), text("action"), text("tid"), text("ownerId"), text("ownerExtId"), 0, text("ext")};
    std::string time = text("createdAt");
    auto [end, error] = std::from_chars(time.data(), time.data() + time.size(), toast.CreatedAt);
    // An empty time passes and leaves CreatedAt at 0, while "12x" is refused because parsing stops
    // before the end.
    if (!time.empty() && (error != std::errc() || end != time.data() + time.size())) return {};
    return toast;
}

int64_t ToastData::Milliseconds(DateTime time) { return (time - DateTime::Of(1970, 1, 1)).ticks / (TimeSpan::SECOND / 1000); }

}  // namespace travel
