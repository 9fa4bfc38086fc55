/*
 * Checks that touchable pictures say what they sound like, that sounds played once fade out before
 * they end, and that looped ones are stopped somewhere. CheckSounds() first gathers all sounds
 * that some result stops, then goes through the places that play one. What DiesAway() finds is
 * kept for each sound, so a file is decoded once however often it is played.
 */
#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <numeric>

#include "check/CaseScene.h"
#include "engine/draw/Image.h"
#include "engine/sound/Samples.h"
#include "framework/player/MaterialSound.h"
#include "framework/player/SoundWhenShown.h"

using namespace cases;

namespace {

// Compares the mean square of the last samples with that of a level at 1% of full scale, about 328
// of 32767. A sound shorter than LAST is still divided by LAST, as if silence filled the rest. One
// without a file has nothing to break off.
bool DiesAway(const SoundInfo& sound) {
    constexpr size_t LAST = 2 * SAMPLE_RATE / 12;
    constexpr double SILENT = 0.01 * 32767;
    if (sound.file.empty()) return true;
    Samples all = Decode(*ReadOgg(ReadFile(Session::Get<Catalogue>().PathOf(sound.file))), sound.length + 1);
    auto last = all.end() - static_cast<ptrdiff_t>(std::min(all.size(), LAST));
    double power = std::transform_reduce(last, all.end(), 0.0, std::plus<>(), [](double sample) { return sample * sample; });
    return power < SILENT * SILENT * LAST;
}

// What a finger can touch, in the scene and in the inventory.
void CheckTouches(CaseScene& scene) {
    std::set<const PictureInfo*> silent;
    // The set holds the pictures already noted, so a picture used in many places is noted at the
    // first one only.
    auto check = [&](const Image* seen, const Node* where) {
        if (seen && seen->picture && !MaterialSound(*seen) && silent.insert(seen->picture.Info()).second)
            scene.Note(fmt::format("{} doesn't say what it sounds like (docs/pictures.md):", seen->picture.ToText()), where);
    };
    for (const Image* seen : scene.root.AllInTree<Image>())
        if (seen->takesTouches) check(seen, seen->node);
    for (const JqTrigger* trigger : scene.triggers) {
        std::string item = scene.Beside(trigger->itemTag);
        // An item without a template has no picture to ask about here; CheckFinds() is what notes
        // that it is missing.
        if (trigger->packItem && Session::Get<Templates>().Has(item))
            check(Session::Get<Templates>().Get(item).Tree().GetInTree<Image>(), trigger->node);
    }
}

}  // namespace

void CheckSounds(CaseScene& scene) {
    CheckTouches(scene);
    std::map<const SoundInfo*, bool> diesAway;
    std::set<const SoundInfo*> stopped;
    // This pass comes before the plays are looked at, so a stop counts wherever in the scene it
    // stands. Any operation other than Play is taken as a stop.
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
        // A loop needn't die away at its end, but it needs a stop.
        if (!sound.soundLoop) once(sound.soundClip, trigger.node);
        else if (!stopped.contains(sound.soundClip.Info())) scene.Note("Nothing stops " + sound.soundClip.Name() + ":", trigger.node);
    });
}
