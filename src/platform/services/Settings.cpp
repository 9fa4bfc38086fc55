#include "platform/services/Settings.h"

#include <fstream>
#include <iterator>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"

namespace {

struct SettingsFile {
    OrderedMap<std::string, std::string> services;
    FIELDS(SettingsFile, services)
};

struct LoadedSettings {
    SettingsFile file;
    LoadedSettings() {
        std::ifstream stream(Session::Current().Options().settingsFile);
        std::string text{std::istreambuf_iterator<char>(stream), {}};
        if (text.empty()) return;
        try {
            JsonUtils::ToObject(text, file);
        } catch (const JsonError& error) {
            Log::Error("The settings file can't be read: " + std::string(error.what()));
        }
    }
};

}  // namespace

std::string Settings::Get(const std::string& name, const std::string& otherwise) {
    const std::string* value = Session::Get<LoadedSettings>().file.services.Get(name);
    return value ? *value : otherwise;
}
