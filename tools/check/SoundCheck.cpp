#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <numeric>

#include "check/CaseScene.h"
#include "engine/sound/Samples.h"

using namespace cases;

namespace {

bool IsHeard(JqEvent& event, int depth = 0);

bool IsHeard(const OneOf<TriggerResult>& result, int depth) {
    using namespace results;
    if (auto* sound = result.As<PlaySound>()) return sound->soundOpeType == AnimationOperationType::Play;
    if (result.As<InvokeAction>()) return true;  // the script's matter
    if (result.As<CollectPckItem>() || result.As<PlayCapture>() || result.As<LevelFreeze>() || result.As<LevelCompleted>()) return true;
    auto* change = result.As<ChangeSprite>();
    constexpr int FARTHEST = 3;  // what is shown may show the next thing, and so on
    if (!change || depth == FARTHEST) return false;
    auto tells = [&](const std::vector<Ref<JqTrigger>>& items, ActionType comes) {
        for (auto& item : items) {
            if (!item) continue;
            for (Clause& clause : item->clauses)
                for (JqEvent& event : clause.events)
                    if (event.actionType == comes && IsHeard(event, depth + 1)) return true;
        }
        return false;
    };
    return tells(change->showItems, ActionType::Show) || tells(change->hideItems, ActionType::Hide);
}

// Whatever its conditions say.
bool IsHeard(JqEvent& event, int depth) {
    auto heard = [&](const TriggerResults* results) {
        return std::ranges::any_of(*results, [&](auto& result) { return IsHeard(result, depth); });
    };
    GroupResults groups = event.AllResults();
    if (event.clickSoundClip || heard(groups.front())) return true;
    groups.erase(groups.begin());
    std::erase_if(groups, [](auto* results) { return results->empty(); });
    return !groups.empty() && std::ranges::all_of(groups, heard);
}

bool Answers(JqEvent& event) {
    return std::ranges::any_of(event.AllResults(), [](auto* results) {
        return std::ranges::any_of(*results, [](auto& result) { return !result.template As<results::CloseMonolog>(); });
    });
}

// A press may leave the sound to a script, or to what follows it: the tap, the drag, the release.
void CheckTouches(CaseScene& scene) {
    for (JqTrigger* trigger : scene.triggers)
        for (Clause& clause : trigger->clauses)
            for (JqEvent& event : clause.events) {
                bool press = event.actionType == ActionType::PressDown;
                if ((!press && event.actionType != ActionType::Click) || !Answers(event) || IsHeard(event)) continue;
                auto follows = [&](JqEvent& other) { return &other != &event && IsHeard(other); };
                if (press && (scene.IsKnownToCode(trigger->node) || std::ranges::any_of(clause.events, follows))) continue;
                scene.Note(press ? "A press is silent on" : "A tap is silent without clickSoundClip on", trigger->node);
            }
}

bool DiesAway(const SoundInfo& sound) {
    constexpr size_t LAST = 2 * SAMPLE_RATE / 12;
    constexpr double SILENT = 0.01 * 32767;
    if (sound.file.empty()) return true;
    Samples all = Decode(*ReadOgg(ReadFile(Session::Get<Catalogue>().PathOf(sound.file))), sound.length + 1);
    auto last = all.end() - static_cast<ptrdiff_t>(std::min(all.size(), LAST));
    double power = std::transform_reduce(last, all.end(), 0.0, std::plus<>(), [](double sample) { return sample * sample; });
    return power < SILENT * SILENT * LAST;
}

void CheckEnds(CaseScene& scene) {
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
    scene.EachEvent([&](const JqTrigger& trigger, const JqEvent& event) { once(event.clickSoundClip, trigger.node); });
    scene.Each<results::PlaySound>([&](const JqTrigger& trigger, auto&, auto& sound) {
        if (sound.soundOpeType != AnimationOperationType::Play) return;
        if (!sound.soundLoop) once(sound.soundClip, trigger.node);
        else if (!stopped.contains(sound.soundClip.Info())) scene.Note("Nothing stops " + sound.soundClip.Name() + ":", trigger.node);
    });
}

}  // namespace

void CheckSounds(CaseScene& scene) {
    CheckTouches(scene);
    CheckEnds(scene);
}
