/*
 * Keeps one login, user and token, as JSON in a file named after the save, or in the session's
 * memory when the run has no save file. Write replaces the file as a whole by way of a second one,
 * and Read gives the token out only for the user it was stored with.
 */
#include "platform/accounts/TokenFile.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>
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
// Of a run that saves nothing.
struct Unsaved {
    Login login;
};

std::string Path() {
    const std::string& save = Session::Current().Options().saveFile;
    return save.empty() ? "" : save + ".login";
}

// False, with the reason in errno, when it isn't all on the disk.
bool WriteForOwnerOnly(const std::string& path, const std::string& text) {
    // O_EXCL refuses a file that already exists, so mode 0600 holds from the first byte and no
    // older file's rights are taken over.
    int file = open(path.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600);
    if (file < 0) return false;
    bool written = write(file, text.data(), text.size()) == static_cast<ssize_t>(text.size()) && fsync(file) == 0;
    return (close(file) == 0) & written;
}

}  // namespace

std::string TokenFile::Read(const std::string& uid) {
    Login login = Session::Get<Unsaved>().login;
    // Without a save file the path is empty, nothing opens, and the login from memory stands.
    std::ifstream file(Path());
    std::string text{std::istreambuf_iterator<char>(file), {}};
    if (!text.empty()) try {
            JsonUtils::ToObject(text, login);
        } catch (const JsonError&) {
            Log::Warning("The login can't be read any more");
        }
    return login.uid == uid ? login.token : "";
}

void TokenFile::Write(const std::string& uid, const std::string& token) {
    std::string path = Path(), fresh = path + ".new";
    if (path.empty()) {
        Session::Get<Unsaved>().login = {uid, token};
        return;
    }
    // Removes what an interrupted write may have left, since O_EXCL would fail on it.
    unlink(fresh.c_str());
    // The rename swaps the files in one step, so a reader finds either the old login or the new
    // one, whole.
    if (!WriteForOwnerOnly(fresh, JsonUtils::ToJson(Login{uid, token})) || rename(fresh.c_str(), path.c_str()) != 0)
        Log::Warning(std::string("The login can't be kept: ") + std::strerror(errno));
}

void TokenFile::Delete() {
    Session::Get<Unsaved>().login = {};
    std::error_code none;
    std::filesystem::remove(Path(), none);
}
