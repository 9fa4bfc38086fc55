/*
 * Reads the session's whole settings file into json.
 */
#include "platform/bridge/SettingsText.h"

#include <fstream>
#include <iterator>

#include "engine/base/Session.h"

SettingsText::SettingsText() {
    std::ifstream file(Session::Current().Options().settingsFile);
    json.assign(std::istreambuf_iterator<char>(file), {});
    // A missing file reads as empty too; both become an empty object.
    if (json.empty()) json = "{}";
}
