/*
 * Turns an address or label into catalogue rows, has a worker read each row's file and finishes
 * the results on the main thread. A Part carries the work across: the worker fills in finish and
 * then sets read, and Finish, run in the background phase, calls it. The list loads_ holds what is
 * under way until it is done or released.
 */
#include "engine/assets/Assets.h"

#include <algorithm>

#include "engine/assets/Packs.h"
#include "engine/assets/Workers.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"

float AnyLoad::Progress() const {
    if (!state_ || state_->done) return state_ ? 1 : 0;
    size_t read = std::count_if(state_->parts.begin(), state_->parts.end(), [](auto& part) { return part->read.load(); });
    // Each part counts twice, once read and once finished, and one more stands for the callback:
    // two parts read and one finished give 3 / 5 = 0.6.
    return static_cast<float>(read + state_->finished) / static_cast<float>(2 * state_->parts.size() + 1);
}

void AnyLoad::Release() {
    if (!state_) return;
    // Copies share this state, so Finish sees the flag and runs no further part; a part would
    // write into the values that Clear removes.
    state_->released = true;
    state_->Clear();
    state_ = nullptr;
}

Assets::Assets() {
    Session::Get<Catalogue>();  // outlives the threads that read its rows
    Session::Get<Workers>();
    Session::Current().Each(Phase::Background, {this, &Assets::Finish});
}

std::vector<const Asset*> Assets::Find(std::string_view kind, std::string_view addressOrLabel) const {
    auto& catalogue = Session::Get<Catalogue>();
    if (const Asset* asset = catalogue.Find(kind, addressOrLabel)) return {asset};
    return catalogue.Labelled(kind, addressOrLabel);
}

std::vector<const Asset*> Assets::Wanted(std::string_view kind, std::string_view addressOrLabel) const {
    auto assets = Find(kind, addressOrLabel);
    if (assets.empty()) Log::Error("There is no " + std::string(kind) + " with the address or label " + std::string(addressOrLabel));
    return assets;
}

std::shared_ptr<AnyLoad::Part> Assets::Read(const Asset& asset, Reading read) {
    auto part = std::make_shared<AnyLoad::Part>();
    part->asset = &asset;
    Session::Get<Workers>().Run([part, read = std::move(read), path = Session::Get<Catalogue>().PathOf(asset.file),
                                 missing = Session::Get<Packs>().MissingFor(asset)] {
        try {
            if (!missing.empty()) throw std::runtime_error("the pack " + missing + " isn't on the device");
            part->finish = read(path);
        } catch (const std::exception& error) {
            // The error is kept and raised again on the main thread, when Finish calls the part.
            part->finish = [what = std::string(error.what())] { throw std::runtime_error(what); };
        }
        // Set last: the main thread touches finish only after it has seen this.
        part->read = true;
    });
    return part;
}

void Assets::Add(std::shared_ptr<AnyLoad::State> state) {
    state->askedAt = Session::Get<Clock>().Frames();
    loads_.push_back(std::move(state));
}

static std::string NameOf(const Asset& asset) { return std::string(asset.kind) + " " + std::string(asset.address); }

void Assets::Finish() {
    int64_t frame = Session::Get<Clock>().Frames();
    auto loads = loads_;  // whoever is called back may ask for more
    for (auto& load : loads) {
        if (load->askedAt == frame) continue;
        // A part that isn't read yet holds back the later ones of its load, though not other
        // loads.
        while (!load->released && load->finished < load->parts.size() && load->parts[load->finished]->read) {
            auto part = load->parts[load->finished++];
            Guarded(NameOf(*part->asset), part->finish);
        }
        if (load->released || load->finished < load->parts.size()) continue;
        load->parts.clear();
        // Set before the callback, so that All already gives the values inside it.
        load->done = true;
        Guarded("loaded assets", [&] { load->CallBack(); });
    }
    std::erase_if(loads_, [](auto& load) { return load->done || load->released; });
}

void Assets::ReadNow(std::string_view kind, std::string_view address, const std::function<void(const Asset&, const std::string&)>& read) {
    auto& catalogue = Session::Get<Catalogue>();
    const Asset* asset = catalogue.Find(kind, address);
    if (!asset) return Log::Error("There is no " + std::string(kind) + " " + std::string(address));
    Guarded(NameOf(*asset), [&] { read(*asset, catalogue.PathOf(asset->file)); });
}
