/*
 * Resolves sound names to infos from the catalogue and keeps them for the session. A clip is just
 * a pointer to such an info, so clips of one name compare equal. Find leaves an unknown name
 * empty, while FromText gives it an info without a file, which keeps the name for ToText.
 */
#include "engine/sound/SoundClip.h"

#include <charconv>
#include <cmath>
#include <map>

#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/sound/Mixer.h"

namespace {

// The sounds that this run has asked for.
class Sounds : public Object {
public:
    const SoundInfo* Find(std::string_view name) {
        // An entry without a file was made by Missing, and to Find it still counts as no sound.
        if (auto found = known_.find(name); found != known_.end()) return found->second.file.empty() ? nullptr : &found->second;
        const Asset* asset = Session::Get<Catalogue>().Find("sound", name);
        if (!asset) return nullptr;
        SoundInfo info{std::string(name), std::string(asset->file)};
        auto& numbers = asset->numbers;
        std::from_chars(numbers.data(), numbers.data() + numbers.size(), info.length);
        // Written as a negation so that NaN is caught as well; text that is no number leaves the
        // length at 0.
        if (!(info.length > 0 && std::isfinite(info.length))) {
            Log::Error("The catalogue has no length for the sound " + info.name);
            info.length = 0;
        }
        return Keep(std::move(info));
    }
    const SoundInfo* Missing(std::string_view name) {
        if (auto found = known_.find(name); found != known_.end()) return &found->second;
        Log::Error("There is no sound " + std::string(name));
        return Keep({std::string(name)});
    }

private:
    // The nodes of a std::map stay where they are when others are added, so pointers in clips
    // remain valid.
    const SoundInfo* Keep(SoundInfo info) { return &known_.emplace(info.name, info).first->second; }
    std::map<std::string, SoundInfo, std::less<>> known_;
};

}  // namespace

SoundClip SoundClip::Find(std::string_view name) {
    SoundClip clip;
    clip.info_ = Session::Get<Sounds>().Find(name);
    return clip;
}

bool SoundClip::FromText(std::string_view name) {
    *this = Find(name);
    if (!info_ && !name.empty()) info_ = Session::Get<Sounds>().Missing(name);
    return true;
}

std::function<SoundClip()> AssetKind<SoundClip>::Read(const Asset& asset, const std::string&) {
    return [name = asset.address] {
        SoundClip clip = SoundClip::Find(name);
        Session::Get<Mixer>().Prepare(*clip.Info());
        return clip;
    };
}
