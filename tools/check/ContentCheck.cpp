/*
 * Loads the assets of the kinds in LOADERS into a silent test Session and gathers what is logged
 * as an error or thrown meanwhile. Run lists the assets, Load calls the loader of each while it
 * listens to the log, and Note looks for the source file and line behind each message. The places
 * are kept by message, so a mistake that shows up through several assets at one place is told
 * once. The loaders work on the current Session, which NewGame replaces after an asset with
 * errors.
 */
#include "check/ContentCheck.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstring>
#include <filesystem>
#include <regex>

#include "check/CaseCheck.h"
#include "check/Lines.h"
#include "engine/assets/Assets.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/scene/Template.h"
#include "engine/skeleton/SkeletonData.h"
#include "framework/assets/ContentRules.h"
#include "framework/widgets/ButtonPro.h"
#include "platform/language/I18n.h"
#include "platform/language/Localization.h"

namespace {

void LoadTemplate(const std::string& address) {
    auto made = Session::Get<Assets>().Get<Template>(address);
    if (!made) return;
    for (Localization* text : made->Tree().AllInTree<Localization>())
        if (!text->key.empty() && text->extName.empty() && !I18n::GetTextOrNull(text->key)) Log::Error("There is no text " + text->key);
    for (ButtonPro* button : made->Tree().AllInTree<ButtonPro>())
        if (button->buttonType == ButtonType::doScale && button->node->Scale() != Vec2{1, 1})
            Log::Error("A pressed button springs back to scale 1: a size, not a scale, for " + button->node->Name());
    // "cases/021/CtrlPanel" goes to MistakesOfCase with the folder "cases/021". The folder has to
    // be passed, because a call through a function pointer knows no default arguments.
    auto* mistakesOf = address.ends_with("/CtrlPanel") ? MistakesOfCase : address.ends_with("/DramaPanel") ? MistakesOfOpening : nullptr;
    if (!mistakesOf || !address.starts_with("cases/")) return;
    auto& catalogue = Session::Get<Catalogue>();
    std::string xml = ReadFile(catalogue.PathOf(catalogue.Find("template", address)->file));
    for (const std::string& mistake : mistakesOf(xml, address.substr(0, address.rfind('/')))) Log::Error(mistake);
}

// Loading is the whole check: whatever is logged or thrown on the way reaches the listener or the
// catch in Load.
void LoadSkeleton(const std::string& address) { Session::Get<Assets>().Get<SkeletonAsset>(address); }

void LoadTexts(const std::string&) { TextHolder::Main(); }

void ReadStrictly(const std::string& json, const Type& type, const std::string& file) {
    // The elements are max_align_t to align the record for its type, and the extra one makes up
    // for the division rounding down: with 16 bytes each, a record of 40 gets 40 / 16 + 1 = 3
    // elements, 48 bytes.
    std::vector<std::max_align_t> record(type.bytes / sizeof(std::max_align_t) + 1);
    type.construct(record.data());
    try {
        ReadJson(json, record.data(), type, UnknownMembers::refused);
    } catch (const JsonError& error) {
        Log::Error(std::regex_replace(error.what(), std::regex("JSON, line ([0-9]+), character [0-9]+"), file + ":$1"));
    }
    type.destruct(record.data());
}

void LoadTable(const std::string& address) {
    auto& catalogue = Session::Get<Catalogue>();
    const Asset& table = *catalogue.Find("table", address);
    // Every rule that covers the address is applied, not just the first. One with a `check` of its
    // own replaces the strict reading, and a table that no rule covers isn't read here.
    for (const ContentRule& rule : ContentRule::All()) {
        if (!rule.Covers(address)) continue;
        if (rule.check) rule.check(address);
        else ReadStrictly(ReadFile(catalogue.PathOf(table.file)), rule.type(), address + ".json");
    }
}

// The kinds of asset that can be wrong in ways which the builder doesn't see.
const std::map<std::string_view, void (*)(const std::string& address)> LOADERS = {
    {"template", LoadTemplate},
    {"skeleton", LoadSkeleton},
    {"table", LoadTable},
    {"text", LoadTexts},
};

}  // namespace

ContentCheck::ContentCheck(std::string content, std::string built) : content_(std::move(content)), built_(std::move(built)) {}

ContentCheck::~ContentCheck() = default;

std::vector<std::string> ContentCheck::Run() {
    struct Row {
        std::string kind, address, file;
    };
    // The rows own copies of their strings, because Load may replace the Session, and the
    // catalogue that the originals belong to goes with it.
    std::vector<Row> rows;
    NewGame();
    for (const Asset& asset : Session::Get<Catalogue>().All())
        if (LOADERS.contains(asset.kind)) rows.push_back({std::string(asset.kind), std::string(asset.address), std::string(asset.file)});
    for (auto& [kind, address, file] : rows) Load(kind, address, file);
    game_.reset();

    // Whoever uses a wrong template has its mistakes too. They are told where their line is known, or else once.
    std::vector<std::string> mistakes;
    for (auto& [message, files] : places_) {
        size_t before = mistakes.size();
        for (auto& [file, line] : files)
            if (line > 0) mistakes.push_back(fmt::format("{}/{}:{}: {}", content_, file, line, message));
        if (mistakes.size() == before) mistakes.push_back(fmt::format("{}/{}: {}", content_, files.begin()->first, message));
    }
    std::sort(mistakes.begin(), mistakes.end());
    return mistakes;
}

void ContentCheck::NewGame() {
    // Assigning alone would build the new Session while the old one still lives; the reset ends
    // the old one first.
    game_.reset();
    game_ = std::make_unique<Session>(SessionOptions{.contentFolder = built_, .testClock = true, .silent = true});
}

void ContentCheck::Load(const std::string& kind, const std::string& address, const std::string& file) {
    std::vector<std::string> errors;
    // It captures nothing, so that it can be passed as a plain function; the list comes in through
    // the pointer instead.
    auto listen = [](const Log::Entry& entry, void* errors) {
        if (entry.level >= Log::Level::Error) static_cast<std::vector<std::string>*>(errors)->push_back(entry.message);
    };
    Log::Listen(listen, &errors);
    try {
        LOADERS.at(kind)(address);
    } catch (const std::exception& error) {
        errors.push_back(error.what());
    }
    // `errors` is local, so the log must let go of it before Load returns. The catch above keeps
    // an exception of a loader from skipping this.
    Log::StopListening(listen, &errors);
    for (auto& error : errors) Note(file, error);
    if (!errors.empty()) NewGame();  // a game logs some mistakes only once, and the next asset may have the same
}

void ContentCheck::Note(const std::string& file, const std::string& message) {
    // "template ui/A: ui/A.xml:3: ui/B.xml:5: there is no component named Imagee" is a mistake of ui/B.xml.
    static const std::regex placed(R"((?:.*[ ])?([^ ]+\.\w+):([0-9]+): (.*))");
    if (std::smatch found; std::regex_match(message, found, placed)) {
        places_[found.str(3)].emplace(found.str(1), std::stoi(found.str(2)));
        return;
    }
    // "There is no picture ui/cart" names no line, but the file has one that says "ui/cart".
    std::string word = message.substr(message.rfind(' ') + 1), source = SourceOf(file);
    // The line is 0 when the word isn't found, also when the source is a folder, for which TextOf
    // gives no text.
    int line = LineOf(TextOf(source), word);
    // A rule may look at other tables besides its own, and tells their names: there they are values.
    if (line == 0 && source.ends_with(".json"))
        for (const Asset& table : Session::Get<Catalogue>().All()) {
            if (table.kind != "table") continue;
            std::string other = SourceOf(std::string(table.file)), text = TextOf(other);
            int found = LineOf(text, word);
            // A table that has the word as a member name, as in "cart":, is passed over.
            if (found == 0 || text.find('"' + word + "\":") != text.npos) continue;
            source = other, line = found;
            break;
        }
    places_[message].emplace(source, line);
}

std::string ContentCheck::SourceOf(const std::string& file) const {
    // Drops the name of the pack: "packs/a/ui/cart.png" becomes "ui/cart.png".
    std::string source = file.starts_with("packs/") ? file.substr(file.find('/', strlen("packs/")) + 1) : file;
    while (!source.empty() && !std::filesystem::exists(content_ + "/" + source)) source.erase(std::min(source.rfind('/'), source.size()));
    return source;
}

std::string ContentCheck::TextOf(const std::string& source) const {
    return std::filesystem::is_regular_file(content_ + "/" + source) ? ReadFile(content_ + "/" + source) : "";
}
