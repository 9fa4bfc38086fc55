#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/Action.h"
#include "engine/base/DateTime.h"

struct HttpForm {
    std::string name, value, fileName, contentType;  // a file when fileName is set
};
struct HttpRequest {
    std::string method = "GET";
    std::string url;  // http and https only
    std::vector<std::pair<std::string, std::string>> headers;
    std::string body;
    std::vector<HttpForm> form;  // sent as multipart when not empty
    float timeout = 15;          // seconds, for the whole answer
    bool followsRedirects = true;
};
struct HttpAnswer {
    enum class Result {
        success = 1,
        connectionError,  // no whole answer came
        protocolError,    // the server refused: a status of 400 or more
        dataError         // the answer can't be unpacked, or is beyond all measure
    };
    Result result = Result::connectionError;
    int status = 0;
    std::string body, error;
    std::vector<std::pair<std::string, std::string>> headers;
    std::string Header(std::string_view name) const;  // whatever its case; empty when there is none
    std::optional<DateTime> Date() const;             // the server's clock, in UTC
};

// Requests run in the background and answer on the main thread: once, or never when cancelled or when the owner is gone.
class Http {
public:
    using Id = int;
    static Id Send(HttpRequest request, Action<const HttpAnswer&> answered);
    static void Cancel(Id id);
    static std::string Escaped(std::string_view text);  // for a part of an address
};
