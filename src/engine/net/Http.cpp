/*
 * Gives the rest of the engine plain calls for requests and passes them to the session's
 * HttpClient, and reads headers and dates out of answers.
 */
#include "engine/net/Http.h"

#include <curl/curl.h>
#include <strings.h>

#include "engine/base/Session.h"
#include "engine/net/HttpClient.h"

std::string HttpAnswer::Header(std::string_view name) const {
    // With several headers of the same name the first one counts.
    for (auto& [key, value] : headers)
        if (key.size() == name.size() && strncasecmp(key.data(), name.data(), name.size()) == 0) return value;
    return "";
}

std::optional<DateTime> HttpAnswer::Date() const {
    constexpr time_t YEAR_10000 = 253'402'300'800;
    time_t seconds = curl_getdate(Header("Date").c_str(), nullptr);
    // curl gives -1 for a missing or unreadable date. The upper bound keeps the year to four
    // digits.
    if (seconds < 0 || seconds >= YEAR_10000) return {};
    return DateTime::Of(1970, 1, 1) + TimeSpan{seconds * TimeSpan::SECOND};
}

Http::Id Http::Send(HttpRequest request, Action<const HttpAnswer&> answered) {
    return Session::Get<HttpClient>().Send(std::move(request), std::move(answered));
}

void Http::Cancel(Id id) { Session::Get<HttpClient>().Cancel(id); }

std::string Http::Escaped(std::string_view text) {
    static constexpr char HEX[] = "0123456789ABCDEF";
    std::string escaped;
    // Unsigned, so that bytes above 127 give a valid index: a space becomes %20, an é in UTF-8
    // %C3%A9.
    for (unsigned char c : text) {
        bool plain =
            (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '-' || c == '.' || c == '_' || c == '~';
        if (plain) escaped += static_cast<char>(c);
        else escaped += {'%', HEX[c >> 4], HEX[c & 15]};
    }
    return escaped;
}
