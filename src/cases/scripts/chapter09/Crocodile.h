#pragma once
#include <string>

#include "cases/engine/scripts/IJqTriggerAdapter.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/motion/Tween.h"
#include "engine/skeleton/Skeleton.h"

namespace cases {

// The guard of the moat: one figure in the water, another on land. Once out, it eats the meat if there is some, and else
// the detective. The cage catches it only during its meal.
class Crocodile : public Object {
public:
    void Init(IJqTriggerAdapter* adapter, SoundClip eating, SoundClip bite);
    void Update(float seconds);

    void GoForDetective();
    void GoForMeat();
    void DropCage();
    void Skip();

private:
    enum State { IN_WATER, TO_MEAT, EATING, GIVING_UP, CAUGHT };  // the number of the one on land

    JqTrigger& Thing(const std::string& key) const { return *adapter_->GetTriggerScriptBySearchKey(key); }
    bool MeatIsLaid() const { return Thing("tB1").stateValue != 0; }
    void SetChewing(bool chewing) { Thing("anim_eYu_land").stateValue = chewing; }
    void ShowOnLand(bool onLand);
    void GoBehindCage();
    void ClearBowl();

    void Resume();
    void ClimbedOut(const std::string& animation);
    void Bitten(const std::string& animation);
    void KillDetective();
    void BackToDoors();
    void WalkToMeat();
    void Eat();
    void ReturnToWater();
    void Dive();
    void Catch();

    SceneWindow adapter_;
    Ref<JqTrigger> eYu_land_;
    Ref<Skeleton> anim_eYu_water_, anim_eYu_land_;
    SoundClip audio_drink_, audio_crocodile_;
    float eYuEatTimer_ = 0;
    Tween eYuSeq_;  // its walk
};

}  // namespace cases
