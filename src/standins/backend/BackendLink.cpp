/*
 * Connects the game on a desktop with a travel backend, either one named in the settings or one
 * that it starts itself. The constructor settles the address, writes it into the settings and
 * registers the login and Poll. Poll asks for push messages, Deliver hands them to the phone's
 * library, and the number of the last one goes out with the next question as a receipt. The Login
 * is shared with another thread, and its lock guards the last uid and token. Serve runs a backend
 * alone, without a game.
 */
#include "standins/backend/BackendLink.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "engine/base/PlayCommand.h"
#include "engine/base/Session.h"
#include "engine/net/Http.h"
#include "engine/net/Network.h"
#include "platform/bridge/SettingsText.h"
#include "platform/services/NetworkManager.h"
#include "standins/Phone.h"

namespace standins {

namespace {

namespace files = std::filesystem;
using Texts = OrderedMap<std::string, std::string>;

constexpr int POLL_FRAMES = 60;

Backend::Options OptionsFrom(Texts& services, const std::string& file) {
    auto setting = [&](const char* name, const char* otherwise) { return services.contains(name) ? services[name] : otherwise; };
    return {file, setting("backendKey", ""), setting("systemFriendUid", travel::Common::DEFAULT_FRIEND_UID),
            setting("systemFriendRoleId", travel::Common::DEFAULT_FRIEND_ROLE_ID)};
}

OrderedMap<std::string, RawJson> AllSettings() {
    return JsonUtils::ToObjectEx<OrderedMap<std::string, RawJson>>({Session::Get<SettingsText>().json});
}
Texts Services() { return JsonUtils::ToObjectEx<Texts>(AllSettings()["services"]); }

void SetServices(const Texts& services) {
    // Reads everything and replaces one entry, so the other settings keep their text.
    auto settings = AllSettings();
    settings["services"] = {JsonUtils::ToJson(services)};
    Session::Get<SettingsText>().json = JsonUtils::ToJson(settings);
}

// What the player's account with a platform is on a phone. Only the player may read the file.
std::string DeviceSecret(const std::string& file) {
    std::string secret;
    if (std::ifstream(file) >> secret) return secret;
    secret = RandomSecret();
    // The file is made with its narrow rights before the secret is in it. The stream below then
    // opens an existing file, which keeps them.
    close(creat(file.c_str(), S_IRUSR | S_IWUSR));
    std::ofstream(file) << secret;
    return secret;
}

}  // namespace

struct BackendLink::Login {
    std::string site, key, secretFile;
    // Guards only `last`. The other texts are set before the login is registered and don't change
    // afterwards.
    std::mutex lock;
    BackendLogin last;

    std::optional<AgentDesktop::Login> Renew() {
        // Runs without the lock, as it may wait for the network for seconds and Poll would stall
        // the game meanwhile.
        auto fresh = BackendServer::LogIn(site, key, DeviceSecret(secretFile));
        if (!fresh) return AgentDesktop::Login();
        std::lock_guard hold(lock);
        last = *fresh;
        return AgentDesktop::Login{last.uid, last.token};
    }
};

BackendLink::BackendLink() : login_(std::make_shared<Login>()) {
    Texts services = Services();
    if (services["backend"].empty())
        services["backend"] = own_.emplace(OptionsFrom(services, Phone::BesideSave("backend.db"))).Site() + "api/";

    std::string backend = services["backend"];
    login_->site = backend.substr(0, backend.rfind("api/"));
    login_->key = services["backendKey"];
    login_->secretFile = Phone::BesideSave("device");
    if (services["fileStore"].empty()) services["fileStore"] = login_->site + "files/";
    SetServices(services);

    // The function holds its own share of the Login, so a late call still finds it after this link
    // is gone.
    Session::Get<Phone>().LogInWith([login = login_] { return login->Renew(); });
    Session::Current().Each(Phase::Background, {this, &BackendLink::Poll});
}

// Each question says up to which message all has arrived. So none is asked while the game still fetches what the last ones told of,
// and after an interruption whatever the backend still has comes once more.
void BackendLink::Poll() {
    if (!Session::Get<Phone>().IsTakingPushes() || !Session::Get<Network>().IsOnline()) {
        arrived_ = 0;
        return;
    }
    // The pause counts down only while no question is open: after an answer, the 60th call is the
    // first that may ask. If the game still expects answers then, the count goes below 0, and the
    // next free call asks at once.
    if (isAsking_ || --framesToPause_ > 0 || NetworkManager::I().ExpectsAnswers()) return;
    std::lock_guard hold(login_->lock);
    if (login_->last.token.empty()) return;
    isAsking_ = true;
    Http::Send({.url = login_->site + "pushes?after=" + std::to_string(arrived_),
                .headers = {{"Key", login_->key}, {"uid", login_->last.uid}, {"x-token", login_->last.token}},
                .followsRedirects = false},
               {this, &BackendLink::Deliver});
}

void BackendLink::Deliver(const HttpAnswer& answer) {
    isAsking_ = false;
    framesToPause_ = POLL_FRAMES;
    Phone& phone = Session::Get<Phone>();
    // With 0 the next question confirms nothing, so the backend deletes nothing and sends all that
    // waits.
    if (answer.result != HttpAnswer::Result::success) arrived_ = 0;
    if (!phone.IsTakingPushes()) return;  // they wait at the backend
    for (const BackendPush& push : JsonUtils::ToObjectEx<std::vector<BackendPush>>({answer.body})) {
        phone.Library().Push(JsonUtils::ToJson(push.texts));
        // Set only once the message is handed over, since the next question lets the backend
        // delete everything up to this number.
        arrived_ = push.number;
    }
}

int BackendLink::Serve(const std::string& address) {
    Texts services;
    if (const char* key = std::getenv("BACKEND_KEY")) services["backendKey"] = key;
    // The last colon counts, so the host may contain some itself.
    size_t colon = address.rfind(':');
    if (colon == address.npos) throw std::runtime_error("The backend's address is HOST:PORT, not " + address);
    BackendServer server(OptionsFrom(services, "backend.db"), address.substr(0, colon), std::stoi(address.substr(colon + 1)));
    fmt::print(
        "The backend keeps its records in {}. Games find it by this in their settings:\n{{\"services\": {{\"backend\": \"{}api/\"}}}}\n",
        files::absolute("backend.db").string(), server.Site());
    // The server answers on its own thread. pause returns after a handled signal, hence the loop.
    for (;;) pause();
}

// Holds from the next start.
PLAY_COMMAND("backend", "ADDRESS", [](const PlayWords& words) {
    Texts services = Services();
    services["backend"] = words.at(0);
    SetServices(services);
}, true)

}  // namespace standins
