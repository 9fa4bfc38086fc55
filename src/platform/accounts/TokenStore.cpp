/*
 * Keeps one login in memory for the run and, where the run uses it, a copy in the desktop's
 * keyring through libsecret. The first use in a session builds Known, which takes the login from
 * the older plain file or else from the keyring. After that Read is answered from memory, while
 * Write and Delete change memory first and the keyring second.
 */
#include "platform/accounts/TokenStore.h"

#include <libsecret/secret.h>

#include <filesystem>
#include <fstream>
#include <iterator>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"

namespace {

struct Login {
    std::string uid, token;
    FIELDS(Login, uid, token)
};

// The save's path is the only attribute, so storing again replaces the entry of that save and
// leaves those of others.
const SecretSchema SCHEMA{"game.zentravo.Login", SECRET_SCHEMA_NONE, {{"save", SECRET_SCHEMA_ATTRIBUTE_STRING}}};

const char* Save() { return Session::Current().Options().saveFile.c_str(); }
// Runs without a save file or with the test clock leave the player's keyring alone.
bool UsesKeyring() { return *Save() && !Session::Current().Options().testClock; }

Login Parse(const std::string& json) { return JsonUtils::ToObjectEx<Login>({json}); }

Login FromKeyring() {
    // Null when nothing is found or the lookup fails; both count as no login.
    std::unique_ptr<gchar, decltype(&secret_password_free)> kept(
        UsesKeyring() ? secret_password_lookup_sync(&SCHEMA, nullptr, nullptr, "save", Save(), nullptr) : nullptr, &secret_password_free);
    return kept ? Parse(kept.get()) : Login{};
}

void ToKeyring(const Login& login) {
    if (UsesKeyring() && !secret_password_store_sync(&SCHEMA, SECRET_COLLECTION_DEFAULT, "Zentravo", JsonUtils::ToJson(login).c_str(),
                                                     nullptr, nullptr, "save", Save(), nullptr))
        Log::Info("There is no keyring: the login lasts until the game ends");
}

// Older versions kept it in plain text beside the save.
std::optional<Login> TakePlainFile() {
    std::string path = Save() + std::string(".login");
    std::ifstream file(path);
    // Without a save name the path would be a bare .login in the working directory, so nothing is
    // taken.
    if (!*Save() || !file) return {};
    Login login = Parse({std::istreambuf_iterator<char>(file), {}});
    std::error_code ignored;
    std::filesystem::remove(path, ignored);
    return login;
}

struct Known {
    Known() {
        std::optional<Login> plain = TakePlainFile();
        login = plain ? *plain : FromKeyring();
        if (plain) ToKeyring(login);
    }
    Login login;
};

}  // namespace

std::string TokenStore::Read(const std::string& uid) {
    const Login& login = Session::Get<Known>().login;
    return login.uid == uid ? login.token : "";
}

void TokenStore::Write(const std::string& uid, const std::string& token) { ToKeyring(Session::Get<Known>().login = {uid, token}); }

void TokenStore::Delete() {
    // Get builds Known if need be, which may first move a plain file's login into the keyring;
    // clearing the keyring afterwards removes that too.
    Session::Get<Known>().login = {};
    if (UsesKeyring()) secret_password_clear_sync(&SCHEMA, nullptr, nullptr, "save", Save(), nullptr);
}
