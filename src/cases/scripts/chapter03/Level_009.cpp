#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/KeyedCall.h"
#include "engine/motion/Animator.h"
#include "framework/player/AudioManager.h"

namespace cases {

// The Piano That Asks: four keys sink by themselves, each with its note, or all of them crash down at once.
class Level_009 : public DecodeLevelBase, public IActionEvent<EngineObject>, public IActionEvent<Value> {
    void InvokeAction(JqTrigger*, const std::vector<EngineObject>& objects) override {
        if (!anjianAnim_) anjianAnim_ = objects.at(0).As<Animator*>();
    }

    void InvokeAction(JqTrigger* trigger, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        if (!anjianAnim_ || (call.key != TUNE && call.key != CRASH)) return;
        tempShowTrigger_ = trigger;
        anjianAnim_->Play(call.key);
        if (call.key == CRASH) return AudioManager::PlaySound(call.objects.at(0).As<SoundClip>(), false);
        anjianClips_ = call.objects;
        if (!hasAddEvent_) Listen();
    }

    // The notes hang on the tune's clip, so a crash that cuts it short silences the rest.
    void Listen() {
        hasAddEvent_ = true;
        for (size_t i = 0; i < std::size(NOTE_TIMES); ++i)
            anjianAnim_->AddEventWithTime(TUNE, NOTE_TIMES[i],
                                          {this, [this, i] { AudioManager::PlaySound(anjianClips_.at(i).As<SoundClip>(), false); }});
        for (const char* clip : {TUNE, CRASH}) anjianAnim_->AddEndEvent(clip, {this, [this] { tempShowTrigger_->ShowItem(); }});
    }

    static constexpr const char *TUNE = "piano_anjian_anim", *CRASH = "piano_alldown_anim";
    static constexpr float NOTE_TIMES[] = {0.34f, 1, 1.68f, 2.34f};
    Ref<Animator> anjianAnim_;
    Ref<JqTrigger> tempShowTrigger_;
    std::vector<EngineObject> anjianClips_;
    bool hasAddEvent_ = false;
};
CASE_SCRIPT(decode, "009", Level_009)

}  // namespace cases
