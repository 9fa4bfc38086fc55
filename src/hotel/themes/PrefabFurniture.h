#pragma once
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/furniture/SeatWork.h"

namespace hotel {

class ComplexFurniture;

// The place of furniture that is a template of its own. It borrows the piece from the pools and times the work on each of
// its seats; when the piece is exchanged, the guests on it and their work go on with the new one.
class PrefabFurniture : public Furniture {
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

    void PlayAnimation(Action<> action, float duration, bool newAction, int type, bool force, int subIndex) override;
    void WaitTimmer(Action<> action, float duration, int subIndex) override;
    void StopAction(int subIndex) override;
    void ShowOthers(bool value) override;
    void PlayAnimationWithSpine(SkeletonAsset data, int subIndex) override;
    void VisitorDoSit(Visitor* visitor, int subIndex) override;
    void VisitorDoAction(Visitor* visitor, VisitorAnimationState visitorAnimation, int subIndex) override;
    void OnUpdate() override;

protected:
    void Build(const FurnitureDisplayData& displayData) override;

private:
    bool IsCar() const { return furnitureType == FurnitureType::Terror_Amuse_Coaster; }
    void Exchange(Ref<ComplexFurniture>& shown, Node* parent);
    void EndWork(int subIndex);

    std::vector<Ref<Node>> anchors;
    Ref<ComplexFurniture> piece;
    Ref<ComplexFurniture> preview;  // of a car: stays at the station, for decorating
    std::vector<SeatWork> work;

public:
    FIELDS(PrefabFurniture, anchors)
};

}  // namespace hotel
