/*
 * Holds the results that do more than forward one call: moving a skeleton, handling a sound, and
 * calling the case's script. A script call has two stages: SpawnAction chooses the list and binds
 * it into actionMessage, and Run later only fires that. The lists are copied when bound, so a
 * change to them reaches the script only after another SpawnAction.
 */
#include "cases/engine/results/CaseResults.h"
#include "cases/engine/results/FigureResults.h"
#include "cases/engine/results/SceneResults.h"
#include "cases/engine/scripts/DecodeLevelBase.h"
#include "cases/engine/scripts/IActionEvent.h"

namespace cases::results {

void OsseoAnimation::Run(JqTrigger& trigger) {
    if (!osseo) return;
    // An empty name wins over the operation type: even Stop then calls Empty. With a name, only
    // Stop and Play do anything.
    if (osseoAnimationName.empty()) osseo->Empty();
    else if (osseoAnimationOperationType == AnimationOperationType::Stop) osseo->ClearTracks();
    else if (osseoAnimationOperationType == AnimationOperationType::Play) osseo->Play(osseoAnimationName, osseoAnimationLoop);
}

// soundLoop and volume count for Play alone; the other operations pass just the clip.
void PlaySound::Ask(IJqTriggerAdapter& window) {
    switch (soundOpeType) {
        case AnimationOperationType::Play: return window.PlaySound(soundClip, soundLoop, volume);
        case AnimationOperationType::Stop: return window.StopSound(soundClip);
        case AnimationOperationType::Pause: return window.PauseSound(soundClip);
        case AnimationOperationType::Resume: return window.ResumeSound(soundClip);
        case AnimationOperationType::Kill: return window.KillSound(soundClip);
    }
}

// The match is exact: "True" or "1" returns false and leaves value false, while "false" returns
// true with value false.
bool Flag::FromText(std::string_view text) {
    value = text == "true";
    return value || text == "false";
}

// ---- calls of the case's script ----

namespace {

template <class... T>
Action<> CallTo(DecodeLevelBase* script, const Ref<JqTrigger>& trigger, const std::vector<T>&... values) {
    // The list types select the interface: one int list needs IActionEvent<int>, no list needs
    // IActionEvent<>. A script without that form yields an empty action.
    auto* form = dynamic_cast<IActionEvent<T...>*>(script);
    if (!form) return nullptr;
    // form is a bare pointer into script, so the call is good only while the script lives.
    return {script, [form, trigger, values...] { form->InvokeAction(trigger.Get(), values...); }};
}

}  // namespace

void InvokeAction::SpawnAction(DecodeLevelBase* script) {
    // Cleared first, so that no call to an earlier script stays behind when script is null.
    actionMessage = nullptr;
    if (!script) return;
    std::vector<bool> truths;
    for (Flag flag : actParamsBool) truths.push_back(flag.value);
    switch (paramType) {
        case ActionParamType::void_: actionMessage = CallTo(script, actionTrigger); break;
        case ActionParamType::bool_: actionMessage = CallTo(script, actionTrigger, truths); break;
        case ActionParamType::int_: actionMessage = CallTo(script, actionTrigger, actParamsInt); break;
        case ActionParamType::float_: actionMessage = CallTo(script, actionTrigger, actParamsFloat); break;
        case ActionParamType::string: actionMessage = CallTo(script, actionTrigger, actParamsString); break;
        case ActionParamType::Object: actionMessage = CallTo(script, actionTrigger, actParamsObject); break;
        // Each list that isn't empty becomes one Value, in the fixed order of the add calls below.
        // Empty ones leave no gap: with only ints {1, 2} and strings {"a"}, all[0] is the int list
        // and all[1] the string list.
        case ActionParamType::objectArray: {
            std::vector<Value> all;
            auto add = [&](const auto& list) {
                if (!list.empty()) all.push_back(list);
            };
            add(truths), add(actParamsFloat), add(actParamsInt), add(actParamsString), add(actParamsObject);
            actionMessage = CallTo(script, actionTrigger, all);
        }
    }
}

}  // namespace cases::results
