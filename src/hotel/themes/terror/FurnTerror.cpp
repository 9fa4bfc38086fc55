/*
 * Switches what a haunted room's furniture shows: sofa props that follow a guest's bone, the
 * mirror's reflection, and the haunting of the bed. VisitorDoAction and PlayAnimationWithSpine
 * bring in props and reflection, and ShowEffects(false) undoes them, detaching the prop and ending
 * the haunting too. ShowCtrl turns the haunting and its button on and off; a bed with a skeleton
 * creeps, one with only parts rattles.
 */
#include "hotel/themes/terror/FurnTerror.h"

#include "engine/skeleton/BoneFollower.h"
#include "engine/touch/Button.h"
#include "framework/base/ModuleType.h"
#include "hotel/house/simulation/figures/Visitor.h"

namespace hotel {

namespace {

using enum FurnitureType;

constexpr const char *BONE_HAT = "maozi", *BONE_DOLL = "wanou", *BED_CTRL_1 = "shenchulai", *BED_CTRL_2 = "xunhuan";
constexpr int CtrlIntervalMax = 2;  // gropes between two rests
constexpr float REST_SECONDS = 2, ShakeRotete = -10;
constexpr size_t RATTLING = 1, HAUNTING = 4;

}  // namespace

COMPONENT(FurnTerror)

void FurnTerror::Started() {
    if (ctrlBtn) ctrlBtn->onClick.Add({this, [this] { ctrlClickCall(); }});
}

// ---- being used ----

void FurnTerror::ShowEffects(bool inUse) {
    // A sofa's effect depends on what the guest does, so ShowProp chooses it instead.
    if (inUse && FurnitureType == Terror_Sofa) return;
    TerrorPiece::ShowEffects(inUse);
    if (IsBed()) effectObjs.at(0)->SetActive(!inUse);
    if (inUse) return;
    if (boneFollower) std::exchange(boneFollower, nullptr)->Follow(nullptr, "");
    for (auto& skeleton : skeletons) skeleton->node->SetActive(false);
    ShowCtrl(false);
}

void FurnTerror::VisitorDoAction(Visitor* visitor, VisitorAnimationState visitorAnimation, int) {
    ComplexFurniture::VisitorDoAction(visitor, visitorAnimation, 0);
    if (FurnitureType != Terror_Sofa) return;
    if (visitorAnimation == VisitorAnimationState::magicHat) ShowProp(0, *visitor, BONE_HAT);
    if (visitorAnimation == VisitorAnimationState::doll) ShowProp(1, *visitor, BONE_DOLL);
}

void FurnTerror::ShowProp(size_t prop, Visitor& visitor, const char* bone) {
    for (size_t i = 0; i < effectObjs.size(); ++i) effectObjs[i]->SetActive(i == prop);
    boneFollower = effectObjs.at(prop)->Get<BoneFollower>();
    boneFollower->Follow(visitor.GetSkeleton(), bone);
}

void FurnTerror::PlayAnimationWithSpine(SkeletonAsset data, int) {
    // The base gets a copy first, because the data is moved into the mirror's skeleton below.
    ComplexFurniture::PlayAnimationWithSpine(data, 0);
    if (FurnitureType != Terror_Mirror) return;
    skeletons.at(0)->node->SetActive(true);
    skeletons[0]->SetData(std::move(data));
}

// ---- haunting ----

void FurnTerror::ShowCtrl(bool value) {
    if (ctrlBtn) ctrlBtn->node->SetActive(value);
    if (IsBed() && !skeletons.empty()) Creep(value);
    else if (IsBed() && !bedCtrlParts.empty()) Rattle(value);
}

void FurnTerror::Creep(bool value) {
    Skeleton& creature = *skeletons[0];
    creature.node->SetActive(value);
    if (!value) return;
    ctrlInterval = 0;
    creature.onComplete.AddOnce({this, &FurnTerror::CreepOn});
    creature.Play(BED_CTRL_1, false);
    creature.Queue(BED_CTRL_2, false);
}

// The opening animation is ignored, since Creep has already queued the first grope behind it.
// After that grope the count is 1 and the next follows without delay; after the second it is back
// at 0, and the delay is the grope's length plus 2 seconds.
void FurnTerror::CreepOn(const std::string& ended) {
    if (ended != BED_CTRL_2) return;
    ctrlInterval = (ctrlInterval + 1) % CtrlIntervalMax;
    Skeleton& creature = *skeletons[0];
    creature.Queue(BED_CTRL_2, false, ctrlInterval == 0 ? creature.DurationOf(BED_CTRL_2) + REST_SECONDS : 0);
}

void FurnTerror::Rattle(bool value) {
    for (size_t i = 0; i < bedCtrlParts.size(); ++i)
        if (i != RATTLING) bedCtrlParts[i]->SetActive(value == (i == HAUNTING));
    Node* lid = bedCtrlParts.at(RATTLING).Get();
    shakeTween.Kill();
    // A shake killed half way would leave the lid tilted.
    lid->SetAngle(0);
    if (!value) return;
    // Six swings of 0.1 seconds: an even number of yoyo loops ends where it began, so the second
    // shake starts level again.
    auto shake = [lid] { return Tween::Rotate(lid, ShakeRotete, 0.1f).Ease(Ease::Flash).Loops(6, Loop::yoyo); };
    Sequence rattle;
    rattle.Append(shake()).AppendPause(0.6f).Append(shake());
    shakeTween = rattle.After(1).Loops(-1).SetModuleType(ModuleType::Hotel);
}

}  // namespace hotel
