#pragma once
#include "hotel/themes/ComplexFurniture.h"

class BoneFollower;

namespace hotel {

// Furniture of the sea hotel, which shows that it is in use: a bed by its blankets, a plant by the water from its guest's can,
// a mount by being gone, and all else by its effects.
class FurnitureSea : public ComplexFurniture {
public:
    void InitDisplay(hotel::FurnitureType type, int seat) override;
    void ShowOthers(bool value) override;

    Node* GetManAnchor(int subIndex) override;
    Node* GetManSitAnchor(int subIndex) override;

    void VisitorDoAction(Visitor* visitor, VisitorAnimationState visitorAnimation, int subIndex) override;
    void PlayAnimation(bool newAction, int subIndex) override;
    void AnimationClear(int subIndex) override;

private:
    void ShowWork(int seat);

    Optional<BoneFollower> followerGraphic;
    std::vector<Ref<Node>> anchors;
    std::vector<Ref<Node>> effectObjs;  // of a bed, for each seat: made, and slept in
    bool displayMode = false;           // the player is decorating, and has to see the mount

public:
    FIELDS(FurnitureSea, followerGraphic, anchors, effectObjs)
};

}  // namespace hotel
