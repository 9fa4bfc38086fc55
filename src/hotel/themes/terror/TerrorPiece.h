#pragma once
#include "hotel/themes/ComplexFurniture.h"

namespace hotel {

// What the haunted hotel's furniture has in common: one seat, and effects that show while it is in use.
class TerrorPiece : public ComplexFurniture {
public:
    void InitDisplay(hotel::FurnitureType type, int seat) override;
    Node* GetManAnchor(int) override { return anchors.at(0).Get(); }
    Node* GetManSitAnchor(int) override { return anchors.at(0).Get(); }
    void PlayAnimation(bool newAction, int subIndex) override;
    void AnimationClear(int subIndex) override;

protected:
    virtual void ShowEffects(bool inUse);

    std::vector<Ref<Node>> anchors, effectObjs;

public:
    FIELDS(TerrorPiece, anchors, effectObjs)
};

}  // namespace hotel
