#pragma once
#include <optional>
#include <string>

#include "engine/base/Json.h"
#include "engine/motion/Routine.h"
#include "engine/net/Http.h"
#include "framework/base/Manager.h"
#include "framework/base/ModuleType.h"

// Talks to the game's server for the online features, in the name of the player who is logged in. While nobody is, or when
// the server no longer knows the login, a request waits until the account module has logged in.
//
// Requests travel side by side, and are answered once each, as their answers arrive. One ends without an answer
// when there is no network from the start, when it was never sent since the player doesn't log in, and with the routines of
// its module.
class NetworkManager : public ManagerOf<NetworkManager> {
public:
    using Result = HttpAnswer::Result;
    // Gets the record that the server sent; nothing when it sent none, or none that can be read.
    template <class T>
    using Answered = Action<Result, const std::optional<T>&>;

    void Init() override {}

    // Whether there is a network. If not, the player is told.
    bool Workable();
    bool ExpectsAnswers() const;
    void InitUserData(std::string uid, std::string token);  // both empty: nobody is logged in

    // A "{0}" in the path stands for the player's id. A whole address is asked as it is, and without the login unless it lies in the game's
    // file store.
    template <class T>
    void Get(ModuleType module, std::string path, Answered<T> answered) {
        Start({module, "GET", std::move(path), {}, {}, Reader(std::move(answered))});
    }
    void Delete(ModuleType module, std::string path, Action<Result> answered);
    template <class T, class Data>
    void Post(ModuleType module, std::string path, const Data& data, Answered<T> answered) {
        Start({module, "POST", std::move(path), JsonUtils::ToJson(data), {}, Reader(std::move(answered))});
    }
    template <class T>
    void Post(ModuleType module, std::string path, std::nullptr_t, Answered<T> answered) {
        Start({module, "POST", std::move(path), "null", {}, Reader(std::move(answered))});
    }
    template <class T>
    void PostForm(ModuleType module, std::string path, std::vector<HttpForm> form, Answered<T> answered) {
        Start({module, "POST", std::move(path), {}, std::move(form), Reader(std::move(answered))});
    }

    // The date of the time service; nothing when it tells none. Needs no login.
    void RequestTimestamp(ModuleType module, Action<const std::optional<DateTime>&> answered);

    // Sends a request that has waited for a login, or gives it up.
    void InvokeRequestCall(int id, bool onlyRemove);

    // The server's clock when it answered last, in UTC; 1970 before that.
    DateTime LastDtOffset = DateTime::Of(1970, 1, 1);

private:
    using TextAnswered = Action<Result, const std::string&>;
    struct Request {
        ModuleType module;
        std::string method, path, json;
        std::vector<HttpForm> form;
        TextAnswered answered;
        bool waitsForLogin = false;
        bool wasRefused = false;  // the server didn't know the login
    };
    struct Exchange;

    template <class T>
    TextAnswered Reader(Answered<T> answered) {
        return {this, [answered](Result result, const std::string& text) {
            std::optional<T> record;
            if (!text.empty() && !Read(text, &record.emplace(), TypeOf<T>())) {
                record.reset();
                if (result == Result::success) result = Result::dataError;
            }
            answered(result, record);
        }};
    }
    static bool Read(const std::string& json, void* record, const Type& type);

    void Start(Request request);
    int Add(Request request);
    void Try(int id);
    HttpRequest ToHttp(const Request& request) const;
    Routine Send(int id);
    Routine AskTime(int id, Action<const std::optional<DateTime>&> answered);
    std::optional<Request> Take(int id);

    OrderedMap<int, Request> RequestCallPair;  // all that haven't been answered, the oldest first
    int taskIndex = 0;
    std::string current_Uid, current_Token;
    int loginNumber = 0;  // changes with them, also when a new login gives the same token
};

namespace NetUtils {
// Adds a parameter to an address, the first one behind a question mark. Name and value may hold anything.
std::string AddParam(const std::string& url, const std::string& name, const std::string& value, bool first);
// Whether it lies below the address that the settings name as the game's file store.
bool IsInFileStore(const std::string& url);
}  // namespace NetUtils
