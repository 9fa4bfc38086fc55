#include "standins/Phone.h"

#include <SDL_clipboard.h>
#include <SDL_events.h>
#include <SDL_messagebox.h>

#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/base/Clock.h"
#include "engine/base/Json.h"
#include "engine/base/PlayCommand.h"
#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "engine/touch/Input.h"
#include "platform/bridge/CorvaneAgent.h"
#include "platform/bridge/NativeBridge.h"
#include "platform/bridge/Screen.h"

namespace standins {

Phone::Phone() : queue_(Session::Get<MainQueue>()) {
    Session::Get<Clock>();  // asked for the time until the end
    library_ = NativeFunction<AgentControls*(AgentDesktop*)>("CorvaneAgent_Desktop")(this);
    auto& input = Session::Get<Input>();
    input.onFocusLost.Add({this, [this] { library_->SetActive(false); }});
    input.onFocusGained.Add({this, [this] { library_->SetActive(true); }});
}

Phone::~Phone() { NativeFunction<AgentControls*(AgentDesktop*)>("CorvaneAgent_Desktop")(nullptr); }

std::string Phone::Settings() {
    std::ifstream file(Session::Current().Options().settingsFile);
    std::ostringstream text;
    if (file) text << file.rdbuf();
    return text.view().empty() ? "{}" : text.str();
}

std::string Phone::LogFile() {
    std::filesystem::path save = Session::Current().Options().saveFile;
    return save.empty() ? "" : save.replace_filename("native.log").string();
}

int64_t Phone::Ticks() { return Session::Get<Clock>().Ticks(); }

void Phone::Working(bool isWorking) {
    std::lock_guard hold(lock_);
    promise_ = isWorking ? queue_.Expect() : nullptr;
}

void Phone::Later(std::function<void()> task) {
    queue_.Post([here = Ref<Phone>(this), task = std::move(task)] {
        if (here) task();
    });
}

void Phone::Copy(std::string text) {
    Later([text] {
        if (HasScreen()) SDL_SetClipboardText(text.c_str());
        else Log::Info("Copied: " + text);
    });
}

void Phone::Open(std::string url) {
    Later([url] { CorvaneAgent::OpenURL(url); });
}

void Phone::Tell(std::string title, std::string text) {
    Later([=] {
        if (HasScreen()) SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, title.c_str(), text.c_str(), nullptr);
        else Log::Info(title + ": " + text);
    });
}

bool Phone::ShowAdvert(int64_t request, std::string placement) {
    Later([=, this] {
        Advert advert{request, placement};
        if (card) card(advert);
        else EndAdvert(advert, true);
    });
    return true;
}

void Phone::Quit() {
    SDL_Event quit{SDL_QUIT};
    SDL_PushEvent(&quit);  // as if the player had closed the window
}

// ---- play scripts ----

PLAY_COMMAND("param", "NAME VALUE", [](const PlayWords& words) {
    Session::Get<Phone>().Library().SetParameter(words.at(0), words.at(1));
}, true)

// A phone of another shape, and how much of it lies behind the camera and under round corners. Holds from the next start.
PLAY_COMMAND("screen", "WIDTH HEIGHT [TOP BOTTOM]", [](const PlayWords& words) {
    Session::Get<Scene>().SetWindowShape(std::stof(words.at(0)), std::stof(words.at(1)));
    if (words.size() > 3) Session::Get<Phone>().Library().SetSafeArea(std::stoi(words[2]), std::stoi(words[3]));
}, true)

PLAY_COMMAND("advert", "watched|cancelled|none|card", [](const PlayWords& words) {
    for (auto [name, answer] : {std::pair("watched", AdvertAnswer::watched), {"cancelled", AdvertAnswer::cancelled},
                                {"none", AdvertAnswer::none}, {"card", AdvertAnswer::card}})
        if (words.at(0) == name) return Session::Get<Phone>().Library().SetAdverts(answer);
    throw PlayFailure("watched, cancelled, none or card", words[0]);
}, true)

// A message of a travel friend: push type=1 action=2 tid=room
PLAY_COMMAND("push", "NAME=VALUE...", [](const PlayWords& words) {
    OrderedMap<std::string, std::string> texts;
    for (auto& word : words) texts[word.substr(0, word.find('='))] = word.substr(std::min(word.size(), word.find('=') + 1));
    Session::Get<Phone>().Library().Push(ToJson(texts));
})

PLAY_COMMAND("expect event", "NAME [N]", [](const PlayWords& words) {
    auto& library = Session::Get<Phone>().Library();
    int count = library.CountRecords(words.at(0));
    if (words.size() > 1 ? count != std::stoi(words[1]) : count == 0)
        throw PlayFailure((words.size() > 1 ? words[1] + " x " : "") + words[0], std::to_string(count) + " in\n" + library.Log());
})

}  // namespace standins
