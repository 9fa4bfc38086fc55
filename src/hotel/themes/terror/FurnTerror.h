#pragma once
#include "engine/motion/Tween.h"
#include "engine/skeleton/Skeleton.h"
#include "hotel/themes/terror/TerrorPiece.h"

class BoneFollower;
class Button;

namespace hotel {

// The furniture of a haunted guest room. Something stirs under the bed and looks out of the mirror, and can be tapped away.
// A bed's anchors are where to sit, where to lie and where the bar shows, and its effects are the made cover and the one over
// a sleeper. A sofa's effects go with the hat and with the doll.
class FurnTerror : public TerrorPiece {
public:
    void ShowCtrl(bool value);
    Node* GetCtrlAnchor() const { return anchors.at(IsBed() ? 2 : 0).Get(); }
    void SetCtrlClickAction(Action<> action) { ctrlClickCall = std::move(action); }

    void Started() override;
    void OnHide() override { shakeTween.Kill(); }
    Node* GetManAnchor(int) override { return anchors.at(IsBed() ? 1 : 0).Get(); }
    void VisitorDoAction(Visitor* visitor, VisitorAnimationState visitorAnimation, int subIndex) override;
    void PlayAnimationWithSpine(SkeletonAsset data, int subIndex) override;

private:
    bool IsBed() const { return FurnitureType == hotel::FurnitureType::Terror_Bed; }
    void ShowEffects(bool inUse) override;
    void ShowProp(size_t prop, Visitor& visitor, const char* bone);
    void Creep(bool value);
    void CreepOn(const std::string& ended);
    void Rattle(bool value);

    Optional<Button> ctrlBtn;
    std::vector<Ref<Node>> bedCtrlParts;   // of a bed without a creature: the second rattles, the fifth takes the others' place
    std::vector<Ref<Skeleton>> skeletons;  // the bed's creature; the mirror's reflection
    Ref<BoneFollower> boneFollower;
    Action<> ctrlClickCall;
    Tween shakeTween;
    int ctrlInterval = 0;

public:
    FIELDS(FurnTerror, ctrlBtn, bedCtrlParts, skeletons)
};

}  // namespace hotel
