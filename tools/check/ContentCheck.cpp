#include "check/ContentCheck.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstring>
#include <filesystem>
#include <regex>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/scene/Template.h"
#include "engine/skeleton/SkeletonData.h"
#include "platform/language/I18n.h"
#include "platform/language/Localization.h"

namespace {

void LoadTemplate(const std::string& address) {
    auto made = Session::Get<Assets>().Get<Template>(address);
    if (!made) return;
    for (Localization* text : made->Tree().AllInTree<Localization>())
        if (!text->key.empty() && text->extName.empty() && !I18n::GetTextOrNull(text->key)) Log::Error("There is no text " + text->key);
}

void LoadSkeleton(const std::string& address) { Session::Get<Assets>().Get<SkeletonAsset>(address); }

void LoadTexts(const std::string&) { TextHolder::Main(); }

// The kinds of asset that can be wrong in ways which the builder doesn't see.
const std::map<std::string_view, void (*)(const std::string& address)> LOADERS = {
    {"template", LoadTemplate},
    {"skeleton", LoadSkeleton},
    {"text", LoadTexts},
};

}  // namespace

std::vector<std::string> ContentCheck::Run() {
    struct Row {
        std::string kind, address, file;
    };
    std::vector<Row> rows;
    {
        Session session({.contentFolder = built_, .testClock = true, .silent = true});
        for (const Asset& asset : Session::Get<Catalogue>().All())
            rows.push_back({std::string(asset.kind), std::string(asset.address), std::string(asset.file)});
    }
    for (auto& [kind, address, file] : rows)
        if (LOADERS.contains(kind)) Load(kind, address, file);

    // Whoever uses a wrong template has its mistakes too; they are told where their line is known.
    std::vector<std::string> mistakes;
    for (auto& [message, files] : places_) {
        bool known = std::any_of(files.begin(), files.end(), [](auto& place) { return place.second > 0; });
        for (auto& [file, line] : files) {
            if (line > 0) mistakes.push_back(fmt::format("{}/{}:{}: {}", content_, file, line, message));
            else if (!known) mistakes.push_back(fmt::format("{}/{}: {}", content_, file, message));
        }
    }
    std::sort(mistakes.begin(), mistakes.end());
    return mistakes;
}

void ContentCheck::Load(const std::string& kind, const std::string& address, const std::string& file) {
    ++assets_;
    std::vector<std::string> errors;
    auto listen = [](const Log::Entry& entry, void* errors) {
        if (entry.level >= Log::Level::Error) static_cast<std::vector<std::string>*>(errors)->push_back(entry.message);
    };
    Log::Listen(listen, &errors);
    {
        Session session({.contentFolder = built_, .testClock = true, .silent = true});
        try {
            LOADERS.at(kind)(address);
        } catch (const std::exception& error) {
            errors.push_back(error.what());
        }
    }
    Log::StopListening(listen, &errors);
    for (auto& error : errors) Note(file, error);
}

void ContentCheck::Note(const std::string& file, const std::string& message) {
    // "template ui/A: ui/A.xml:3: ui/B.xml:5: there is no component named Imagee" is a mistake of ui/B.xml.
    static const std::regex placed(R"((?:.*[ ])?([^ ]+\.xml):([0-9]+): (.*))");
    if (std::smatch found; std::regex_match(message, found, placed)) {
        places_[found.str(3)][found.str(1)] = std::stoi(found.str(2));
        return;
    }
    // "There is no picture ui/cart" names no line, but the file has one that says "ui/cart".
    std::string source = file.starts_with("packs/") ? file.substr(file.find('/', strlen("packs/")) + 1) : file, text;
    while (!source.empty() && !std::filesystem::exists(content_ + "/" + source)) source.erase(std::min(source.rfind('/'), source.size()));
    if (std::filesystem::is_regular_file(content_ + "/" + source)) text = ReadFile(content_ + "/" + source);
    size_t at = text.find("\"" + message.substr(message.rfind(' ') + 1) + "\"");
    places_[message][source] = at == text.npos ? 0 : 1 + int(std::count(text.begin(), text.begin() + long(at), '\n'));
}
