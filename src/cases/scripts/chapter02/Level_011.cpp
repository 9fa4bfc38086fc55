/*
 * Drives a soldier and two figures of a cat through skeleton animations. Calls with an object hand
 * over the figures, told apart by name; calls with strings end the meal; calls with values bring
 * the sleep sound and let the second cat join the first. Each cat has its own count of finished
 * passes, raised by its completion handler, which starts the next round at four. The second cat's
 * handler also starts and stops the sound.
 */
#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/KeyedCall.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/player/AudioManager.h"

namespace cases {

// Nobody at the Border: the cat eats a biscuit and sleeps three times as long, over and over, until a tin soldier charges
// her tin. Her figure in the close-up keeps in step with the one in the room, and snores.
class Level_011 : public DecodeLevelBase, public IActionEvent<EngineObject>, public IActionEvent<std::string>, public IActionEvent<Value> {
    void InvokeAction(JqTrigger*, const std::vector<EngineObject>& objects) override {
        const EngineObject& figure = objects.at(0);
        if (figure.Name() == "Anim_shibing") Charge(*figure.As<Skeleton*>());
        else if (figure.Name() == "Anim_cat_c") BeginLunch(*figure.As<Skeleton*>());
        else if (figure.Name() == "Anim_cat_t") tCatSk_ = figure.As<Skeleton*>();
    }

    void InvokeAction(JqTrigger*, const std::vector<std::string>& keys) override {
        if (keys.empty()) return;
        if (keys[0] == "eat2" && sceneCatSk_) EatLastBiscuit();
        if (keys[0] == "eat3" && tCatSk_) {
            tCatSk_->onComplete.Remove({this, &Level_011::OnTCatComplete});
            tCatSk_->Play(IDLE, true);
        }
    }

    void InvokeAction(JqTrigger*, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        // Done for any key, so each of these calls must carry a sound as its first object.
        sleepClip_ = call.objects.at(0).As<SoundClip>();
        playingSleepAudio_ = false;
        if (call.key == "eat1" && sceneCatSk_ && tCatSk_) JoinSceneCat();
    }

    static void Charge(Skeleton& soldier) {
        soldier.Play("chuji", false);
        soldier.Queue("shouji", false);
        soldier.Queue(IDLE, true);
    }

    static void EatAndSleep(Skeleton& cat) {
        cat.Play(EAT, false);
        cat.Queue(SLEEP, true);
    }

    void BeginLunch(Skeleton& cat) {
        sceneCatSk_ = &cat;
        sceneCatEatAnimCount_ = 0;
        // Removed before it is added again below, so a second call doesn't leave two handlers that
        // count each pass twice.
        cat.onComplete.Remove({this, &Level_011::OnSceneCatComplete});
        EatAndSleep(cat);
        cat.onComplete.Add({this, &Level_011::OnSceneCatComplete});
    }

    void OnSceneCatComplete(const std::string&) {
        // The end of eating makes the count 1, and the sleep passes make it 2, 3 and 4; at 4 the
        // round starts over.
        if (++sceneCatEatAnimCount_ < CAT_EAT_ANIM_LENGTH) return;
        sceneCatEatAnimCount_ = 0;
        EatAndSleep(*sceneCatSk_);
    }

    void EatLastBiscuit() {
        // Without this the three bites and the idle passes would be counted too, and the fourth
        // would start the meal again.
        sceneCatSk_->onComplete.Remove({this, &Level_011::OnSceneCatComplete});
        sceneCatSk_->Play(BITE, false);
        sceneCatSk_->Queue(BITE, false);
        sceneCatSk_->Queue(BITE, false);
        sceneCatSk_->Queue(IDLE, true);
    }

    void JoinSceneCat() {
        tCatSk_->onComplete.Remove({this, &Level_011::OnTCatComplete});
        // Taking over the count makes both rounds end together: joining at 2, in the second sleep
        // pass, leaves two passes to go.
        tCatEatAnimCount_ = sceneCatEatAnimCount_;
        const Skeleton::Entry& now = *sceneCatSk_->Current();
        if (now.animation == EAT) {
            EatAndSleep(*tCatSk_);
            // The time is set after the animation has begun, as it applies to the one now playing.
            tCatSk_->SetTime(now.time);
        } else if (now.animation == SLEEP) {
            // Here the eating pass is already over, so the sound can't wait for its completion.
            Snore();
            tCatSk_->Play(SLEEP, true);
            tCatSk_->SetTime(now.time);
        }
        tCatSk_->onComplete.Add({this, &Level_011::OnTCatComplete});
    }

    void OnTCatComplete(const std::string&) {
        // Passes 1 to 3 end with sleep to follow, so the sound starts at the first, and the flag
        // in Snore makes the other two do nothing.
        if (++tCatEatAnimCount_ < CAT_EAT_ANIM_LENGTH) return Snore();
        tCatEatAnimCount_ = 0;
        playingSleepAudio_ = false;
        AudioManager::StopSound(sleepClip_);
        EatAndSleep(*tCatSk_);
    }

    void Snore() {
        // The sound loops, so starting it again would lay a second one over the first.
        if (playingSleepAudio_) return;
        playingSleepAudio_ = true;
        AudioManager::PlaySound(sleepClip_, true);
    }

    static constexpr const char *IDLE = "idle", *SLEEP = "shuijiao", *EAT = "chi_binggan", *BITE = "chi_binggan3";
    static constexpr int CAT_EAT_ANIM_LENGTH = 4;  // passes in a round: one of eating, three of sleep
    Ref<Skeleton> sceneCatSk_, tCatSk_;
    int sceneCatEatAnimCount_ = 0, tCatEatAnimCount_ = 0;
    SoundClip sleepClip_;
    bool playingSleepAudio_ = false;
};
CASE_SCRIPT(decode, "011", Level_011)

}  // namespace cases
