/*
 * Links the agent, which handles the game's messages on a thread of its own, with the main thread,
 * where cards, pictures and the clipboard are handled. Requests from the agent that touch these go
 * through Later into the main queue; outcomes of adverts and input focus go back through library_.
 * lock_ guards the login service and the promise, which several threads use. The play commands at
 * the end steer the same AgentControls from scripts and check what has been logged.
 */
#include "standins/Phone.h"

#include <SDL_clipboard.h>
#include <SDL_events.h>
#include <fmt/format.h>

#include <algorithm>
#include <filesystem>
#include <sstream>

#include "engine/base/Clock.h"
#include "engine/base/Json.h"
#include "engine/base/PlayCommand.h"
#include "engine/base/Session.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Scene.h"
#include "engine/touch/Input.h"
#include "platform/bridge/CorvaneAgent.h"
#include "platform/bridge/NativeBridge.h"
#include "platform/bridge/Screen.h"
#include "platform/bridge/SettingsText.h"
#include "platform/language/I18n.h"

namespace standins {

static void CopyText(const std::string& text) {
    if (HasScreen()) SDL_SetClipboardText(text.c_str());
    else Log::Info("Copied: " + text);
}

// The screen as the player sees it, where they look for pictures; beside the save when they have no such place.
static std::string SavePictureOfTheGame() {
    namespace fs = std::filesystem;
    const char* home = std::getenv("HOME");
    // A null HOME must not reach fs::path, which can't be built from one.
    fs::path pictures = fs::path(home && HasScreen() ? home : "") / "Pictures";
    fs::path folder = fs::is_directory(pictures) ? pictures : fs::path(Session::Current().Options().saveFile).parent_path();
    std::string now = Session::Get<Clock>().Now().ToText().substr(0, 19);  // 2026-01-01T12:00:00
    // Some file systems refuse colons: 2026-01-01T12:00:00 becomes "2026-01-01 12.00.00". Two
    // pictures within one second of this clock share a name.
    std::replace(now.begin(), now.end(), ':', '.');
    std::replace(now.begin(), now.end(), 'T', ' ');
    fs::path file = folder / ("Zentravo " + now + ".png");
    Session::Get<Renderer>().SavePicture(file);
    return file;
}

// /a/save.json and "game.log" give /a/game.log. Without a save file the result is empty, not the
// bare name, which would lie in the working directory.
std::string Phone::BesideSave(const char* name) {
    std::filesystem::path save = Session::Current().Options().saveFile;
    return save.empty() ? "" : save.replace_filename(name).string();
}

Phone::Phone() : queue_(Session::Get<MainQueue>()), information_(BesideSave("game.log")) {
    Session::Get<Clock>();  // asked for the time until the end
    // From here on the agent may call back from its own thread, even before this constructor ends.
    // All members are initialised by then, and anything new those calls need must be ready before
    // this line too.
    library_ = NativeFunction<AgentControls*(AgentDesktop*)>("CorvaneAgent_Desktop")(this);
    auto& input = Session::Get<Input>();
    input.onFocusLost.Add({this, [this] { library_->SetActive(false); }});
    input.onFocusGained.Add({this, [this] { library_->SetActive(true); }});
}

// Runs before the members are destroyed, so the queue and the lock still exist for the agent's
// last calls.
Phone::~Phone() { NativeFunction<AgentControls*(AgentDesktop*)>("CorvaneAgent_Desktop")(nullptr); }

std::string Phone::Settings() { return Session::Get<SettingsText>().json; }

std::string Phone::LogFile() { return BesideSave("native.log"); }

int64_t Phone::Ticks() { return Session::Get<Clock>().Ticks(); }

// Called by whichever thread posts to the agent, and by the agent's own when its tasks run out,
// hence the lock. The promise is held just as long as there are tasks.
void Phone::Working(bool isWorking) {
    std::lock_guard hold(lock_);
    promise_ = isWorking ? queue_.Expect() : nullptr;
}

void Phone::LogInWith(std::function<std::optional<Login>()> service) {
    std::lock_guard hold(lock_);
    loginService_ = std::move(service);
}

// Without a service the result is empty, and the agent takes the user and token of the settings.
// The service is copied and then called without the lock, as it may take long: Working needs this
// lock too, and the agent calls it while holding its own, so a slow login would stop every thread
// that posts.
std::optional<AgentDesktop::Login> Phone::LogIn() {
    std::unique_lock hold(lock_);
    auto service = loginService_;
    hold.unlock();
    return service ? service() : std::nullopt;
}

void Phone::Later(std::function<void()> task) {
    // The tasks capture a bare this, so the Ref has to be asked before they run: one that comes up
    // after the end of the Phone is dropped.
    queue_.Post([here = Ref<Phone>(this), task = std::move(task)] {
        if (here) task();
    });
}

void Phone::Copy(std::string text) {
    Later([text] { CopyText(text); });
}

void Phone::Open(std::string url) {
    Later([url] { CorvaneAgent::OpenURL(url); });
}

void Phone::ShowPage(std::string name, std::string title) {
    // "terms" without a title reads Phone_title_terms and Phone_text_terms. The texts are looked
    // up inside the task, on the main thread.
    Later([=, this] { Show({title.empty() ? I18n::GetText("Phone_title_" + name) : title, I18n::GetText("Phone_text_" + name)}); });
}

void Phone::Share(std::string file) {
    Later([=, this] {
        std::string picture = file.empty() ? SavePictureOfTheGame() : file;
        CopyText(picture);
        // The marks isolate the path as left-to-right text; within a right-to-left sentence its
        // slashes and dots would change places. The clipboard gets the path without them.
        constexpr const char *FROM_LEFT = "\u2066", *END = "\u2069";  // also on an Arabic screen
        Show({I18n::GetText("Phone_title_share"), I18n::GetFormattedText("Phone_text_share", {FROM_LEFT + picture + END})});
    });
}

void Phone::Show(const Page& page) {
    if (pageCard) pageCard(page);
    else Log::Info(page.title + ": " + page.text);
}

bool Phone::ShowAdvert(int64_t request, std::string placement) {
    // True is returned before anything is on the screen, so the agent doesn't answer by itself.
    // The answer follows through EndAdvert: from the card, or at once as watched if there is none.
    Later([=, this] {
        Advert advert{request, placement};
        if (advertCard) advertCard(advert);
        else EndAdvert(advert, true);
    });
    return true;
}

void Phone::Quit() {
    // SDL takes events from any thread, so this needs no Later.
    SDL_Event quit{SDL_QUIT};
    SDL_PushEvent(&quit);  // as if the player had closed the window
}

// ---- play scripts ----

PLAY_COMMAND("param", "NAME VALUE", [](const PlayWords& words) { Session::Get<Phone>().Library().SetParameter(words.at(0), words.at(1)); },
             true)
PLAY_COMMAND("group", "EXPERIMENT GROUP",
             [](const PlayWords& words) { Session::Get<Phone>().Library().SetGroup(words.at(0), words.at(1)); }, true)

// A phone of another shape, and how much of it lies behind the camera and under round corners. Holds from the next start.
PLAY_COMMAND("screen", "WIDTH HEIGHT [TOP BOTTOM]", [](const PlayWords& words) {
    float width = std::stof(words.at(0)), height = std::stof(words.at(1));
    // Put as a negation so that NaN, which std::stof can return, is refused as well. 1080 by 2400
    // passes; 100 by 2000 doesn't, as the longer side must stay below 20 times the shorter.
    if (!(width > 0 && height > 0 && width < 20 * height && height < 20 * width))
        throw PlayFailure("the shape of a phone", words[0] + " " + words[1]);
    Session::Get<Scene>().SetWindowShape(width, height);
    if (words.size() > 3) Session::Get<Phone>().Library().SetSafeArea(std::stoi(words[2]), std::stoi(words[3]));
}, true)

PLAY_COMMAND("advert", "watched|cancelled|none|card", [](const PlayWords& words) {
    for (auto [name, answer] : {std::pair("watched", AdvertAnswer::watched),
                                {"cancelled", AdvertAnswer::cancelled},
                                {"none", AdvertAnswer::none},
                                {"card", AdvertAnswer::card}})
        if (words.at(0) == name) return Session::Get<Phone>().Library().SetAdverts(answer);
    throw PlayFailure("watched, cancelled, none or card", words[0]);
}, true)

// A message of a travel friend: push type=1 action=2 tid=room
PLAY_COMMAND("push", "NAME=VALUE...", [](const PlayWords& words) {
    OrderedMap<std::string, std::string> texts;
    // The first = divides: a=b=c gives a the text b=c.
    for (auto& word : words) texts[word.substr(0, word.find('='))] = word.substr(std::min(word.size(), word.find('=') + 1));
    Session::Get<Phone>().Library().Push(JsonUtils::ToJson(texts));
})

// The whole word: amount=1 isn't in amount=15.
static bool Says(const std::string& line, const std::string& word) {
    // std::isalnum is undefined for negative values, and the bytes of UTF-8 text may be negative
    // as char, hence the cast.
    auto goesOn = [&](size_t at) { return at < line.size() && (line[at] == '_' || std::isalnum(static_cast<unsigned char>(line[at]))); };
    // A hit that goes on doesn't end the search: in "amount=15 amount=1" the first is followed by
    // 5, the second by the end of the line.
    for (size_t at = 0; (at = line.find(word, at)) != line.npos; ++at)
        if (!goesOn(at + word.size())) return true;
    return false;
}

// How many records of that name went out; with further words, those that say them: expect event counting target_key=cat 1
PLAY_COMMAND("expect event", "NAME [WORD...] [N]", [](const PlayWords& given) {
    PlayWords words = given;
    std::optional<int> wanted;
    // A last word of digits is the count, unless it is the only word and so the name. "counting
    // target_key=cat 1" leaves two words and wants 1.
    if (words.size() > 1 && words.back().find_first_not_of("0123456789") == std::string::npos) {
        wanted = std::stoi(words.back());
        words.pop_back();
    }
    // The space keeps "level" from counting lines of "level_up". Log waits for what was told
    // before, so no earlier event is missed.
    std::string log = Session::Get<Phone>().Library().Log(), name = words.at(0) + " ";
    std::istringstream lines(log);
    int count = 0;
    for (std::string line; std::getline(lines, line);)
        count += line.starts_with(name) && std::ranges::all_of(words, [&](const std::string& word) { return Says(line, word); });
    // Without a number one record is enough; 0 demands that there be none.
    if (wanted ? count == *wanted : count > 0) return;
    throw PlayFailure(fmt::format("{} {}", wanted ? std::to_string(*wanted) + " x" : "an event", fmt::join(words, " ")),
                      std::to_string(count) + " in\n" + log);
})

}  // namespace standins
