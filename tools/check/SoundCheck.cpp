#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <numeric>

#include "check/CaseScene.h"
#include "engine/sound/Samples.h"
#include "framework/player/SoundWhenShown.h"

using namespace cases;

namespace {

bool DiesAway(const SoundInfo& sound) {
    constexpr size_t LAST = 2 * SAMPLE_RATE / 12;
    constexpr double SILENT = 0.01 * 32767;
    if (sound.file.empty()) return true;
    Samples all = Decode(*ReadOgg(ReadFile(Session::Get<Catalogue>().PathOf(sound.file))), sound.length + 1);
    auto last = all.end() - static_cast<ptrdiff_t>(std::min(all.size(), LAST));
    double power = std::transform_reduce(last, all.end(), 0.0, std::plus<>(), [](double sample) { return sample * sample; });
    return power < SILENT * SILENT * LAST;
}

}  // namespace

void CheckSounds(CaseScene& scene) {
    std::map<const SoundInfo*, bool> diesAway;
    std::set<const SoundInfo*> stopped;
    scene.Each<results::PlaySound>([&](auto&, auto&, auto& sound) {
        if (sound.soundOpeType != AnimationOperationType::Play) stopped.insert(sound.soundClip.Info());
    });
    auto once = [&](const SoundClip& clip, const Node* node) {
        if (!clip) return;
        auto [known, fresh] = diesAway.try_emplace(clip.Info());
        if (fresh) known->second = DiesAway(*clip.Info());
        if (!known->second) scene.Note("Played once, " + clip.Name() + " breaks off:", node);
    };
    for (auto* heard : scene.root.AllInTree<SoundWhenShown>())
        if (!heard->loop) once(heard->clip, heard->node);
    scene.EachEvent([&](const JqTrigger& trigger, const JqEvent& event) { once(event.clickSoundClip, trigger.node); });
    scene.Each<results::PlaySound>([&](const JqTrigger& trigger, auto&, auto& sound) {
        if (sound.soundOpeType != AnimationOperationType::Play) return;
        if (!sound.soundLoop) once(sound.soundClip, trigger.node);
        else if (!stopped.contains(sound.soundClip.Info())) scene.Note("Nothing stops " + sound.soundClip.Name() + ":", trigger.node);
    });
}
