/*
 * Drives the crocodile through its states, kept in the stateValue of eYu_land_: in the water, on
 * its way to the meat, eating, giving up or caught. Both hunts begin with the same climb, and
 * ClimbedOut then chooses between biting the detective and walking to the meat. Eating lasts until
 * Update has counted twelve seconds or the cage falls. Animation callbacks and one sequence,
 * eYuSeq_, carry the action from step to step, so a new walk has to kill the one before it.
 */
#include "cases/scripts/chapter09/Crocodile.h"

#include "cases/engine/records/DecodeClipData.h"
#include "cases/engine/walk/PlayerCtrl.h"
#include "cases/engine/walk/SupportCtrl.h"
#include "cases/kit/LvDetectiveDie.h"
#include "cases/kit/LvUtils.h"
#include "framework/base/ModuleType.h"

namespace cases {

namespace {
constexpr float EYU_EAT_DUA = 12, WALK_DUA = 2, HESITATION = 0.3f;
constexpr float EYU_GO_TO_MEAT_ORI_Y = -1, EYU_GO_TO_MEAT_TARGET_Y = 177;
// Its clips; eYu is the crocodile itself.
constexpr const char* EYU_ANIM_NAME_JUMP = "pashangqu";  // climbs out of the water
constexpr const char* EYU_ANIM_NAME_IDLE = "idle";
constexpr const char* EYU_ANIM_NAME_WALK = "zoulu";
constexpr const char* EYU_ANIM_NAME_EAT = "chi";           // snaps
constexpr const char* EYU_ANIM_NAME_EAT2 = "chi_xunhuan";  // chews on and on
constexpr const char* EYU_ANIM_NAME_STAND = "idle2";
constexpr int MOAT = 1;  // its room
}  // namespace

void Crocodile::Init(IJqTriggerAdapter* adapter, SoundClip eating, SoundClip bite) {
    adapter_ = adapter;
    audio_drink_ = eating;
    audio_crocodile_ = bite;
    eYu_land_ = &Thing("eYu_land");
    anim_eYu_water_ = adapter->GetTriggerScriptBySearchKey<Skeleton>("anim_eYu_water");
    anim_eYu_land_ = adapter->GetTriggerScriptBySearchKey<Skeleton>("anim_eYu_land");
    // One callback for each skeleton, called for whatever clip has ended; the handlers therefore
    // compare the clip's name first.
    anim_eYu_water_->onComplete.Add({this, &Crocodile::ClimbedOut});
    anim_eYu_land_->onComplete.Add({this, &Crocodile::Bitten});
    // Has to come last, as it reads and changes the things that were looked up above.
    Resume();
}

// No save keeps a walk: who was on his way anywhere is back in the water, and has had the meat.
void Crocodile::Resume() {
    // Eating and being caught are the two states that can be taken up again as they are.
    if (eYu_land_->stateValue == EATING || eYu_land_->stateValue == CAUGHT) return;
    eYu_land_->stateValue = IN_WATER;
    eYu_land_->node->SetAnchoredY(EYU_GO_TO_MEAT_ORI_Y);
    ShowOnLand(false);
    ClearBowl();
    Thing("tB1").stateValue = 0;
    Thing("check_zhentan_pass").ChangeRaycast(true);
}

void Crocodile::Update(float seconds) {
    if (eYu_land_->stateValue != EATING) return;
    eYuEatTimer_ += seconds;
    if (eYuEatTimer_ < EYU_EAT_DUA) return;
    // Leaving EATING at once keeps the next Update from starting the retreat again. A cage that
    // drops during this walk finds neither EATING nor TO_MEAT and does not restart it either.
    eYu_land_->stateValue = GIVING_UP;
    ClearBowl();
    ReturnToWater();
}

void Crocodile::ShowOnLand(bool onLand) {
    eYu_land_->ChangeSprites(&Thing("eYu_water"), !onLand);
    eYu_land_->ChangeSprites(eYu_land_.Get(), onLand);
}

// The place just before the cage among its siblings. SetAsLast undoes this when the crocodile
// comes out for a bite or walks back.
void Crocodile::GoBehindCage() { eYu_land_->node->SetSiblingIndex(Thing("sub1_longzi").node->SiblingIndex() - 1); }

void Crocodile::ClearBowl() {
    for (const char* meat : {"B1_rou", "rou_c"}) Thing(meat).HideItem();
}

void Crocodile::ClimbedOut(const std::string& animation) {
    if (animation != EYU_ANIM_NAME_JUMP) return;
    ShowOnLand(true);
    // Asked when the climb is over and not when it began, so the meat decides even if the climb
    // was started for the detective.
    if (MeatIsLaid()) return WalkToMeat();
    eYu_land_->node->SetAsLast();
    anim_eYu_land_->Play(EYU_ANIM_NAME_EAT, false);
    adapter_->PlaySound(audio_crocodile_, false, 1);
}

// ---- without meat ----

void Crocodile::GoForDetective() {
    // The detective is held from the climb on, and BackToDoors lets him move again after his death
    // has been played.
    adapter_->SwitchPlayerMove(false, true);
    adapter_->playerCtrl()->StopAnimation(SceneTargetDir::Right);
    anim_eYu_water_->Play(EYU_ANIM_NAME_JUMP, false);
}

void Crocodile::Bitten(const std::string& animation) {
    // The same clip opens the meal in Eat, so its end counts as a bite only when no meat is laid.
    if (animation != EYU_ANIM_NAME_EAT || MeatIsLaid()) return;
    adapter_->SwitchPlayerMove(false, false);
    anim_eYu_land_->Play(EYU_ANIM_NAME_STAND, false);
    Tween::Delay(this, HESITATION).SetModuleType(ModuleType::Decode).OnComplete({this, &Crocodile::KillDetective});
}

void Crocodile::KillDetective() {
    Thing("die_reset").ShowItem();
    ShowOnLand(eYu_land_->stateValue == CAUGHT);  // by a skip, during the bite
    anim_eYu_water_->Play(EYU_ANIM_NAME_IDLE, true);
    adapter_->GetTriggerScriptBySearchKey<LvDetectiveDie>("LvDetectiveDie")->Play(adapter_->playerCtrl(), {this, &Crocodile::BackToDoors});
}

void Crocodile::BackToDoors() {
    auto back = [this](TargetCtrl* figure, const char* door) {
        // The two figures can be in different rooms. One who is not at the moat stays where he is.
        if (adapter_->GetSeatInfo(figure->targetType)->sceneID == MOAT)
            LvUtils::MoveTargetToDoor(adapter_.Get(), figure, &Thing("sub1"), &Thing(door), SceneTargetDir::Right);
    };
    back(adapter_->supportCtrl(), "Support_Door1_1");
    back(adapter_->playerCtrl(), "Door1_1");
    adapter_->SwitchPlayerMove(true, false);
}

// ---- with meat ----

void Crocodile::GoForMeat() {
    Thing("tB1").stateValue = 1;
    anim_eYu_water_->Play(EYU_ANIM_NAME_JUMP, false);
}

void Crocodile::WalkToMeat() {
    eYu_land_->stateValue = TO_MEAT;
    GoBehindCage();
    eYuSeq_.Kill();
    // From the climb to the first snap it takes 0.3 + 2 = 2.3 seconds. During that time the state
    // is TO_MEAT, and a falling cage drives the crocodile off instead of catching it.
    eYuSeq_ = Sequence()
                  .AppendPause(HESITATION)
                  .AppendCall({this, [this] { anim_eYu_land_->Play(EYU_ANIM_NAME_WALK, true); }})
                  .Append(Tween::AnchoredMoveY(eYu_land_->node, EYU_GO_TO_MEAT_TARGET_Y, WALK_DUA).Ease(Ease::Linear))
                  .SetModuleType(ModuleType::Decode)
                  .OnComplete({this, &Crocodile::Eat});
}

void Crocodile::Eat() {
    eYu_land_->stateValue = EATING;
    eYuEatTimer_ = 0;
    adapter_->PlaySound(audio_drink_, true, 1);
    Thing("Block_eyu").node->SetActive(true);
    adapter_->RefreshRoadBlocks();
    anim_eYu_land_->Play(EYU_ANIM_NAME_EAT, false);
    // Queued behind the single snap, so the chewing starts when that clip has ended and then goes
    // on until another clip is played.
    anim_eYu_land_->Queue(EYU_ANIM_NAME_EAT2, true);
    SetChewing(true);
}

void Crocodile::ReturnToWater() {
    Thing("tB1").stateValue = 0;
    // The detective stands still for the whole retreat; Dive gives him back his movement.
    adapter_->SwitchPlayerMove(false, false);
    adapter_->StopSound(audio_drink_);
    eYu_land_->node->SetAsLast();
    Thing("Block_eyu_road").node->SetActive(false);
    adapter_->RefreshRoadBlocks();
    adapter_->RemoveTipMark("notEat");
    adapter_->TipMark("catchCrocodileFail");
    SetChewing(false);
    anim_eYu_land_->Play(EYU_ANIM_NAME_WALK, true);
    // A cage that falls too early leads here while the walk to the meat is still running, and that
    // walk would otherwise pull against this one and end in Eat.
    eYuSeq_.Kill();
    // The time is fixed and not the speed: a retreat from halfway also takes two seconds, only
    // more slowly.
    eYuSeq_ = Tween::AnchoredMoveY(eYu_land_->node, EYU_GO_TO_MEAT_ORI_Y, WALK_DUA)
                  .Ease(Ease::Linear)
                  .SetModuleType(ModuleType::Decode)
                  .OnComplete({this, &Crocodile::Dive});
}

void Crocodile::Dive() {
    eYu_land_->stateValue = IN_WATER;
    ShowOnLand(false);
    anim_eYu_water_->Play(EYU_ANIM_NAME_IDLE, true);
    adapter_->RefreshRoadBlocks();
    adapter_->SwitchPlayerMove(true, false);
    Thing("check_zhentan_pass").ChangeRaycast(true);
}

// ---- the cage ----

void Crocodile::DropCage() {
    // The cage catches only a crocodile that is eating. On its way to the meat it turns back, and
    // in the other states there is just the hint.
    if (eYu_land_->stateValue == EATING) {
        SetChewing(false);
        return Catch();
    }
    Thing("check_zhentan_pass").ChangeRaycast(true);
    adapter_->TipMark("catchCrocodileFail");
    if (eYu_land_->stateValue == TO_MEAT) ReturnToWater();
}

void Crocodile::Skip() {
    eYuSeq_.Kill();  // or its walk would lead it out of the cage again
    ShowOnLand(true);
    // The spot where the walk to the meat ends, so a skipped catch looks like a played one.
    eYu_land_->node->SetAnchoredY(EYU_GO_TO_MEAT_TARGET_Y);
    Catch();
    Thing("check_zhentan_pass").ChangeRaycast(false);
}

void Crocodile::Catch() {
    GoBehindCage();
    // With this state Update stops counting, so the crocodile no longer gives up, and Resume
    // leaves it in the cage.
    eYu_land_->stateValue = CAUGHT;
    Thing("catch_eYu").ShowItem();
}

}  // namespace cases
