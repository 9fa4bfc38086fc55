#include "platform/services/NetworkManager.h"

#include "engine/base/Log.h"
#include "engine/net/Network.h"
#include "framework/base/Common.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"
#include "platform/services/Settings.h"

namespace {

constexpr const char* NETWORK_TIPS_PANEL = "NetworkTipsPanel";
constexpr int MSG_Account_RefreshToken = 1;
constexpr int UNAUTHORISED = 401;

// On a server that isn't the game's: such an address may come from anybody.
bool IsElsewhere(const std::string& path) { return path.starts_with("https://") || path.starts_with("http://"); }

}  // namespace

// A request on its way; ends with the routine that waits for the answer.
struct NetworkManager::Exchange : Object {
    Exchange(NetworkManager& manager, int id, HttpRequest request) : manager(&manager), id(id) {
        Http::Send(std::move(request), {this, [this](const HttpAnswer& came) { answer = came; }});
    }
    ~Exchange() override {
        if (!answer && manager) manager->Take(id);
    }
    Ref<NetworkManager> manager;
    int id;
    std::optional<HttpAnswer> answer;
};

bool NetworkManager::Workable() {
    if (Session::Get<Network>().IsOnline()) return true;
    UIPanelManager::I().ShowPanel(NETWORK_TIPS_PANEL, {NetworkTipsMode::error});
    return false;
}

void NetworkManager::InitUserData(std::string uid, std::string token) {
    current_Uid = std::move(uid);
    current_Token = std::move(token);
}

void NetworkManager::Delete(ModuleType module, std::string path, Action<Result> answered) {
    Start({module, "DELETE", std::move(path), {}, {}, {this, [answered](Result result, const std::string&) { answered(result); }}});
}

// The player sees that something is on its way, until the last one is over: see Take.
int NetworkManager::Add(Request request) {
    UIPanelManager::I().ShowPanel(NETWORK_TIPS_PANEL, {NetworkTipsMode::loading});
    int id = taskIndex++;
    if (taskIndex == std::numeric_limits<int>::max()) taskIndex = 0;
    RequestCallPair[id] = std::move(request);
    return id;
}

void NetworkManager::Start(Request request) {
    if (!Workable()) return;
    ModuleType module = request.module;
    int id = Add(std::move(request));
    if (current_Uid.empty() || current_Token.empty()) AskForLogin(id);
    else Run(Utils::GetMono(module), Send(id));
}

void NetworkManager::RequestTimestamp(ModuleType module, Action<const std::optional<DateTime>&> answered) {
    if (Workable()) Run(Utils::GetMono(module), AskTime(Add({module}), std::move(answered)));
}

Routine NetworkManager::AskTime(int id, Action<const std::optional<DateTime>&> answered) {
    Exchange exchange(*this, id, {.url = Settings::Get("timeSite"), .timeout = 15, .followsRedirects = false});
    co_await Until([&exchange] { return exchange.answer.has_value(); });
    Take(id);
    answered(exchange.answer->Date());
}

Routine NetworkManager::Send(int id) {
    const Request& request = *RequestCallPair.Get(id);
    HttpRequest http{.method = request.method,
                     .url = request.path,
                     .headers = {{"Accept", "application/json"}},
                     .body = request.json,
                     .form = request.form,
                     .timeout = 15,
                     .followsRedirects = false};  // they would take the login to another server
    if (!IsElsewhere(request.path)) {
        if (size_t place = http.url.find("{0}"); place != http.url.npos) http.url.replace(place, 3, Http::Escaped(current_Uid));
        http.url.insert(0, Settings::Get("backend"));
        http.headers.insert(http.headers.end(), {{"Key", Settings::Get("backendKey")}, {"Version", Common::VERSION_CURRENT},
                                                 {"uid", current_Uid}, {"x-token", current_Token}});
    }
    if (!request.json.empty()) http.headers.emplace_back("Content-Type", "application/json");
    std::string token = current_Token;
    Exchange exchange(*this, id, std::move(http));
    co_await Until([&exchange] { return exchange.answer.has_value(); });
    Answer(id, token, *exchange.answer);
}

void NetworkManager::Answer(int id, const std::string& token, const HttpAnswer& answer) {
    LastDtOffset = answer.Date().value_or(LastDtOffset);
    Request* refused = answer.status == UNAUTHORISED ? RequestCallPair.Get(id) : nullptr;
    if (refused && !IsElsewhere(refused->path)) {
        if (token != current_Token) return InvokeRequestCall(id, false);  // somebody has logged in meanwhile
        UIPanelManager::I().ShowTips(I18n::GetText("Travel_text_tip1"));
        current_Token.clear();
        // A server that knows no login at all would be asked for ever.
        if (!std::exchange(refused->wasRefused, true)) return AskForLogin(id);
    }
    if (answer.result == Result::connectionError) UIPanelManager::I().ShowTips(I18n::GetText("Main_tip_cantconnect"));
    Result result = answer.result == Result::success && answer.status >= 300 ? Result::protocolError : answer.result;
    if (auto request = Take(id)) request->answered(result, answer.result == Result::connectionError ? "" : answer.body);
}

void NetworkManager::AskForLogin(int id) { ModuleManager::I().Notification(ModuleType::Account, MSG_Account_RefreshToken, {id}); }

void NetworkManager::InvokeRequestCall(int id, bool onlyRemove) {
    auto request = Take(id);
    if (!request) return;
    if (!onlyRemove) Start(std::move(*request));
    else if (request->wasRefused) request->answered(Result::protocolError, "");
}

std::optional<NetworkManager::Request> NetworkManager::Take(int id) {
    Request* there = RequestCallPair.Get(id);
    if (!there) return {};
    std::optional<Request> request = std::move(*there);
    RequestCallPair.erase(id);
    if (RequestCallPair.empty() && UIPanelManager::Exists()) UIPanelManager::I().HidePanel(NETWORK_TIPS_PANEL);
    return request;
}

bool NetworkManager::Read(const std::string& json, void* record, const Type& type) {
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
