/*
 * Plays the delivery of asset packs and tells which have arrived. Fetch puts a delivery into
 * running_, and Deliver moves each one on in the background phase, writes the name of an arrived
 * pack into the save and drops finished ones from the list, while the caller watches the shared
 * PackDelivery. IsHere, and through it MissingFor and MissingBytes, goes by those saved names as
 * long as outside is set.
 */
#include "engine/assets/Packs.h"

#include <algorithm>
#include <charconv>
#include <iterator>
#include <set>
#include <sstream>
#include <utility>

#include "engine/assets/Catalogue.h"
#include "engine/base/Clock.h"
#include "engine/base/MainQueue.h"
#include "engine/base/PlayCommand.h"
#include "engine/base/Session.h"
#include "engine/store/Store.h"

static constexpr const char* KEY = "DeliveredPacks";  // in the save: names with spaces between
static constexpr std::string_view FOLDER = "packs/";

Packs::Packs() { Session::Current().Each(Phase::Background, {this, &Packs::Deliver}); }

std::vector<std::string> Packs::Names() const {
    std::vector<std::string> names;
    for (auto& asset : Session::Get<Catalogue>().All())
        if (asset.kind == "pack") names.emplace_back(asset.address);
    return names;
}

std::vector<std::string> Packs::Here() const {
    std::istringstream names(Session::Get<Store>().GetText(KEY).value_or(""));
    // Splits at white space, so a pack's name must not contain any.
    return {std::istream_iterator<std::string>(names), {}};
}

void Packs::SetHere(const std::vector<std::string>& packs) {
    std::string names;
    for (auto& pack : packs) names += (names.empty() ? "" : " ") + pack;
    Session::Get<Store>().SetText(KEY, names);
}

bool Packs::IsHere(const std::string& pack) const {
    if (!outside) return true;
    auto here = Here();
    return std::find(here.begin(), here.end(), pack) != here.end();
}

std::shared_ptr<const PackDelivery> Packs::Fetch(const std::string& pack) {
    auto found = std::find_if(running_.begin(), running_.end(), [&](auto& running) { return running.pack == pack; });
    if (found != running_.end()) return found->delivery;
    running_.push_back({pack, std::make_shared<PackDelivery>()});
    return running_.back().delivery;
}

void Packs::Deliver() {
    Outside way = outside.value_or(Outside{});
    for (auto& [pack, delivery] : running_) {
        delivery->waitsForWifi = !way.wifi && !mobileData_;
        // With seconds at 0 the divisor is one step, so the pack arrives in a single step instead
        // of dividing by zero.
        if (!delivery->waitsForWifi) delivery->progress += Clock::STEP / std::max(way.seconds, Clock::STEP);
        // A pack that the catalogue doesn't list fails at once, even while waiting for Wi-Fi.
        if (!Session::Get<Catalogue>().Find("pack", pack)) delivery->error = PackError::packUnavailable;
        else if (delivery->progress >= 0.5f) delivery->error = way.error;
        delivery->done = delivery->error != PackError::none || delivery->progress >= 1;
        if (!delivery->done || delivery->error != PackError::none) continue;
        delivery->progress = 1;
        auto here = Here();
        here.push_back(pack);
        SetHere(here);
    }
    std::erase_if(running_, [](auto& running) { return running.delivery->done; });
    // The permission lasts only until nothing is under way; later deliveries wait for Wi-Fi again.
    if (running_.empty()) mobileData_ = false;
}

void Packs::Remove(const std::string& pack, Action<bool> removed) {
    auto here = Here();
    bool was = std::erase(here, pack) > 0;
    SetHere(here);
    Session::Get<MainQueue>().Post([removed, was] { removed(was); });
}

void Packs::AskForMobileData(Action<bool> answered) {
    asking_.push_back(std::move(answered));
    if (asking_.size() > 1) return;
    Action<bool> answer{this, [this](bool allowed) {
        mobileData_ = allowed;
        // The list is emptied first, so an asker who asks again from its callback starts a new
        // question and doesn't disturb this loop.
        for (auto& asker : std::exchange(asking_, {})) asker(allowed);
    }};
    if (mobileDataQuestion) mobileDataQuestion(answer);
    else answer(true);
}

std::string Packs::MissingFor(const Asset& asset) const {
    if (!asset.file.starts_with(FOLDER)) return "";
    // The file packs/rooms/page.png gives rooms: from index 6 up to the slash at 11, 5 characters.
    std::string pack(asset.file.substr(FOLDER.size(), asset.file.find('/', FOLDER.size()) - FOLDER.size()));
    return IsHere(pack) ? "" : pack;
}

int64_t Packs::MissingBytes(std::string_view addressOrLabel) const {
    auto& catalogue = Session::Get<Catalogue>();
    std::set<std::string> missing;
    bool found = false;
    for (auto& asset : catalogue.All()) {
        if (asset.kind == "pack" || (asset.address != addressOrLabel && !asset.HasLabel(addressOrLabel))) continue;
        found = true;
        // Kept as a set, so a pack that holds several of the assets is counted once.
        if (std::string pack = MissingFor(asset); !pack.empty()) missing.insert(pack);
    }
    int64_t bytes = 0;
    for (auto& pack : missing) {
        int64_t size = 0;
        // The size is the first number of the pack's row; without a row or a number it stays 0.
        if (auto* row = catalogue.Find("pack", pack)) std::from_chars(row->numbers.data(), row->numbers.data() + row->numbers.size(), size);
        bytes += size;
    }
    return found ? bytes : -1;
}

// For example, packs 4 networkError makes deliveries take 4 seconds and fail half way. A word it
// doesn't know raises before outside is set, so the former setting stays.
PLAY_COMMAND("packs", "SECONDS [noWifi|ERROR]", [](const PlayWords& words) {
    Packs::Outside outside{.seconds = std::stof(words.at(0))};
    int64_t error = 0;
    if (words.size() > 1 && words[1] == "noWifi") outside.wifi = false;
    else if (words.size() > 1 && !TypeOf<PackError>().EnumValueOf(words[1], error))
        throw PlayFailure("a reason why packs don't arrive", words[1]);
    outside.error = static_cast<PackError>(error);
    Session::Get<Packs>().outside = outside;
}, true)
