/*
 * Parses the settings text once per session, at the first Get, and answers every lookup from the
 * resulting map.
 */
#include "platform/services/Settings.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "platform/bridge/SettingsText.h"

namespace {

struct SettingsFile {
    OrderedMap<std::string, std::string> services;
    FIELDS(SettingsFile, services)
};

struct LoadedSettings {
    SettingsFile file;
    LoadedSettings() {
        // An unreadable text is logged and goes no further, so lookups still work and fall back on
        // `otherwise`.
        try {
            JsonUtils::ToObject(Session::Get<SettingsText>().json, file);
        } catch (const JsonError& error) {
            Log::Error("The settings file can't be read: " + std::string(error.what()));
        }
    }
};

}  // namespace

std::string Settings::Get(const std::string& name, const std::string& otherwise) {
    // Null means that the name is missing; an entry with an empty text is returned as it is.
    const std::string* value = Session::Get<LoadedSettings>().file.services.Get(name);
    return value ? *value : otherwise;
}
