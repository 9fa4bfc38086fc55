#pragma once
#include "hotel/house/building/furniture/HostFurniture.h"

namespace hotel {

class ComplexFurniture;

// The place of furniture that is a template of its own. When the piece is exchanged, the guests on it move to the new one.
class PrefabFurniture : public HostFurniture {
public:
    enum CarHolder { MOVING, PREVIEW };  // the anchors of a coaster's car

    ComplexFurniture* Piece() const { return piece.Get(); }  // none before the first Init

    void HideDisplay() override;
    Bounds GetCtrlAreaBounds() override { return GetBounds(); }
    Bounds GetBounds() override;
    Node* GetManAnchor(int subIndex) override;
    Node* GetManSitAnchor(int subIndex) override;
    Vec2 GetWaiterAnchor(int subIndex) override { return GetManAnchorPos(subIndex); }
    std::vector<Ref<Node>> GetAnchors() override;
    std::vector<Ref<Node>> GetStairAnchors() override { return anchors; }

    void ShowOthers(bool value) override;
    void PlayAnimationWithSpine(SkeletonAsset data, int subIndex) override;
    void VisitorDoSit(Visitor* visitor, int subIndex) override;
    void VisitorDoAction(Visitor* visitor, VisitorAnimationState visitorAnimation, int subIndex) override;

protected:
    void Build(const FurnitureDisplayData& displayData) override;
    void ShowWork(const SeatWork& begun, bool newAction, int subIndex) override;
    void AnimationClear(int subIndex) override;

private:
    bool IsCar() const { return furnitureType == FurnitureType::Terror_Amuse_Coaster; }
    void Exchange(Ref<ComplexFurniture>& shown, Node* parent);

    std::vector<Ref<Node>> anchors;
    Ref<ComplexFurniture> piece;
    Ref<ComplexFurniture> preview;  // of a car: stays at the station, for decorating

public:
    FIELDS(PrefabFurniture, anchors)
};

}  // namespace hotel
