/*
 * Sends requests to the game's server and hands the answers back to the callers. A request is
 * stored in RequestCallPair under an id; Try then either asks for a login or starts the Send
 * routine, whose Exchange holds the HTTP call until the answer is there. Take removes the request
 * and closes the loading panel after the last one. The login and its number are shared by all
 * requests, so a refusal that one of them hears makes later ones wait for a new login too.
 */
#include "platform/services/NetworkManager.h"

#include "doors/Account.h"
#include "engine/base/Log.h"
#include "engine/net/Network.h"
#include "framework/base/Common.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"
#include "platform/services/Settings.h"

namespace {

constexpr float TIMEOUT = 15;
constexpr int HTTP_CODE_401 = 401;

bool IsWholeAddress(const std::string& path) { return path.starts_with("https://") || path.starts_with("http://"); }

// On a server that isn't the game's: such an address may come from anybody.
bool IsElsewhere(const std::string& path) { return IsWholeAddress(path) && !NetUtils::IsInFileStore(path); }

void ShowNetworkTips(NetworkTipsMode mode) { UIPanelManager::I().ShowPanel(UICommon::NETWORK_TIPS_PANEL, mode); }

}  // namespace

// One try of a request. It lives in the routine that waits for the answer, and the request ends with it.
struct NetworkManager::Exchange : Object {
    Exchange(NetworkManager& manager, int id, HttpRequest request) : manager(&manager), id(id) {
        request.timeout = TIMEOUT;
        request.followsRedirects = false;  // they would take the login to another server
        // Only stores the answer. The waiting routine acts on it once its Until condition holds,
        // so the caller's action doesn't run inside the HTTP callback.
        Http::Send(std::move(request), {this, [this](const HttpAnswer& came) { answer = came; }});
    }
    ~Exchange() override {
        // Covers a routine that is ended early: its request still leaves the list, so the loading
        // panel doesn't stay up for it. After a normal answer the id is already gone and Take
        // finds nothing. A request that is tried again must stay in the list under its id.
        if (manager && !isTriedAgain) manager->Take(id);
    }
    Ref<NetworkManager> manager;
    int id;
    std::optional<HttpAnswer> answer;
    bool isTriedAgain = false;
};

bool NetworkManager::Workable() {
    if (Session::Get<Network>().IsOnline()) return true;
    ShowNetworkTips(NetworkTipsMode::error);
    return false;
}

// Requests parked for a login don't count, as they may wait for as long as nobody logs in. One
// parked and one sent give true.
bool NetworkManager::ExpectsAnswers() const {
    for (auto& [id, request] : RequestCallPair)
        if (!request.waitsForLogin) return true;
    return false;
}

void NetworkManager::InitUserData(std::string uid, std::string token) {
    current_Uid = std::move(uid);
    current_Token = std::move(token);
    ++loginNumber;
}

void NetworkManager::Delete(ModuleType module, std::string path, Action<Result> answered) {
    Start({module, "DELETE", std::move(path), {}, {}, {this, [answered](Result result, const std::string& text) {
        // The server can answer with success and still refuse in the body. Only a "result" of
        // false turns success into protocolError; an earlier failure keeps its own result.
        bool isRefused = JsonUtils::ToObjectEx<OrderedMap<std::string, RawJson>>({text})["result"].text == "false";
        answered(result == Result::success && isRefused ? Result::protocolError : result);
    }}});
}

int NetworkManager::Add(Request request) {
    // The counter wraps before it could overflow: after the id max - 1 it reaches max and is set
    // to 0, so max itself is never given out.
    int id = taskIndex++;
    if (taskIndex == std::numeric_limits<int>::max()) taskIndex = 0;
    RequestCallPair[id] = std::move(request);
    return id;
}

void NetworkManager::Start(Request request) {
    if (Workable()) Try(Add(std::move(request)));
}

// The player sees that something is on its way, until the last one is over: see Take.
void NetworkManager::Try(int id) {
    ShowNetworkTips(NetworkTipsMode::loading);
    Request& request = RequestCallPair[id];
    // Worked out anew on each try. InvokeRequestCall ignores a request that isn't marked as
    // waiting, so the mark must stand before the notification goes out with the id.
    request.waitsForLogin = current_Uid.empty() || current_Token.empty();
    if (request.waitsForLogin) ModuleManager::I().Notification(MSG_Account_RefreshToken, id);
    else Run(Utils::GetMono(request.module), Send(id));
}

void NetworkManager::RequestTimestamp(ModuleType module, Action<const std::optional<DateTime>&> answered) {
    if (!Workable()) return;
    ShowNetworkTips(NetworkTipsMode::loading);
    // The entry holds nothing but the module. It is there so that the loading panel counts this
    // request too; the action travels with the routine instead.
    Run(Utils::GetMono(module), AskTime(Add({module}), std::move(answered)));
}

Routine NetworkManager::AskTime(int id, Action<const std::optional<DateTime>&> answered) {
    Exchange exchange(*this, id, {.url = Settings::Get("timeSite")});
    co_await Until([&exchange] { return exchange.answer.has_value(); });
    // Off the list before the action runs, so a request that the action starts brings the loading
    // panel up again after it was closed here.
    Take(id);
    answered(exchange.answer->Date());
}

HttpRequest NetworkManager::ToHttp(const Request& request) const {
    HttpRequest http{request.method, request.path, {{"Accept", "application/json"}}, request.json, request.form};
    if (!IsWholeAddress(request.path)) {
        // Done before the backend's address goes in front, so only the path is searched, and only
        // its first "{0}" is replaced. With the id 42, "/users/{0}" becomes "/users/42".
        if (size_t place = http.url.find("{0}"); place != http.url.npos) http.url.replace(place, 3, Http::Escaped(current_Uid));
        http.url.insert(0, Settings::Get("backend"));
    }
    // A relative path never counts as elsewhere, so requests to the backend carry the key and the
    // login, as do whole addresses inside the file store.
    if (!IsElsewhere(request.path)) {
        http.headers.insert(
            http.headers.end(),
            {{"Key", Settings::Get("backendKey")}, {"Version", Common::VERSION_CURRENT}, {"uid", current_Uid}, {"x-token", current_Token}});
    }
    if (!request.json.empty()) http.headers.emplace_back("Content-Type", "application/json");
    return http;
}

Routine NetworkManager::Send(int id) {
    // Remembered before the wait, because the login can change while the answer is on its way.
    int sentWith = loginNumber;
    Exchange exchange(*this, id, ToHttp(RequestCallPair[id]));
    co_await Until([&exchange] { return exchange.answer.has_value(); });
    const HttpAnswer& answer = *exchange.answer;
    LastDtOffset = answer.Date().value_or(LastDtOffset);

    if (answer.status == HTTP_CODE_401 && !IsElsewhere(RequestCallPair[id].path)) {
        // Say two requests went out with login number 5 and both get a 401. The first still finds
        // 5, shows the tip and clears the login, which makes it 6. The second finds 6 and leaves
        // the login alone, so it can't wipe a new one that came in between.
        if (sentWith == loginNumber) {  // the first to hear that this login is over
            UIPanelManager::I().ShowTips(I18n::GetText("Travel_text_tip1"));
            InitUserData("", "");
        }
        // Only once: a server that knows no login at all would be asked for ever.
        exchange.isTriedAgain = !std::exchange(RequestCallPair[id].wasRefused, true);
        if (exchange.isTriedAgain) co_return Try(id);
    }

    if (answer.result == Result::connectionError) UIPanelManager::I().ShowTips(I18n::GetText("Main_tip_cantconnect"));
    // An answer that arrived with a status of 300 or more is a failure: a 404, a redirect, which
    // isn't followed, or the second 401 in a row.
    Result result = answer.result == Result::success && answer.status >= 300 ? Result::protocolError : answer.result;
    // The body goes along with a protocolError too, so the caller may get a record beside the
    // failure. Take's result lives until the end of this statement, which keeps the action alive
    // while it runs.
    Take(id)->answered(result, answer.result == Result::connectionError ? "" : answer.body);
}

void NetworkManager::InvokeRequestCall(int id, bool onlyRemove) {
    Request* waiting = RequestCallPair.Get(id);
    // A late or repeated call does nothing, since the request is gone or already on its way.
    if (!waiting || !waiting->waitsForLogin) return;
    if (!onlyRemove) return Try(id);
    // Given up for good. A request that the server refused once gets its answer now, while one
    // that was never sent ends silently.
    if (auto request = Take(id); request->wasRefused) request->answered(Result::protocolError, "");
}

std::optional<NetworkManager::Request> NetworkManager::Take(int id) {
    Request* there = RequestCallPair.Get(id);
    if (!there) return {};
    // Moved out before the erase, because the pointer leads into the list.
    std::optional<Request> request = std::move(*there);
    RequestCallPair.erase(id);
    if (RequestCallPair.empty() && UIPanelManager::Exists()) UIPanelManager::I().HidePanel(UICommon::NETWORK_TIPS_PANEL);
    return request;
}

bool NetworkManager::Read(const std::string& json, void* record, const Type& type) {
    // The record may be half filled when reading throws, so Reader drops it on false.
    try {
        ReadJson(json, record, type);
        return true;
    } catch (const JsonError& error) {
        Log::Warning(std::string("The server's answer can't be read: ") + error.what());
        return false;
    }
}

std::string NetUtils::AddParam(const std::string& url, const std::string& name, const std::string& value, bool first) {
    return url + (first ? "?" : "&") + Http::Escaped(name) + "=" + Http::Escaped(value);
}

bool NetUtils::IsInFileStore(const std::string& url) {
    std::string store = Settings::Get("fileStore");
    // Otherwise an unset store would become "/" and match every path that begins with a slash.
    if (store.empty()) return false;
    return url.starts_with(store.ends_with('/') ? store : store + '/');  // without the slash, a longer host name would pass
}
