#include "hotel/themes/PrefabFurniture.h"

#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/themes/ComplexFurniture.h"

namespace hotel {

COMPONENT(PrefabFurniture)

// The coaster's scene holds its track; a car that isn't bought keeps its place in the train.
void PrefabFurniture::HideDisplay() {
    if (furnitureType == FurnitureType::Terror_Amuse_Scene) return;
    if (!IsCar()) return Furniture::HideDisplay();
    show = false;
    anchors.at(MOVING)->SetActive(false);
}

void PrefabFurniture::Exchange(Ref<ComplexFurniture>& shown, Node* parent) {
    HotelDisplayManager& pools = HotelDisplayManager::I();
    if (shown) {
        shown->OnHide();
        pools.PushComplexFurniture(shown.Get());
    }
    shown = pools.PopComplexFurniture(curID + (!IsCar() ? "" : FuncIndex == 0 ? "_head" : "_body"));
    shown->node->SetParent(parent);
    shown->InitDisplay(furnitureType, FuncIndex);
}

void PrefabFurniture::Build(const FurnitureDisplayData&) {
    std::vector<ComplexWorkingStatus> before;
    if (piece) before = std::exchange(piece->WorkingStatus, {});
    Exchange(piece, IsCar() ? anchors.at(MOVING).Get() : node);
    if (IsCar()) Exchange(preview, anchors.at(PREVIEW).Get());
    if (work.empty()) work.resize(piece->WorkingStatus.size());

    for (int seat = 0; seat < std::ssize(before); ++seat) {
        ComplexWorkingStatus& was = before[seat];
        if (was.VisitorState == EVisitorState::action) piece->VisitorDoAction(&*was.Visitor, was.VisitorAnimation, seat);
        if (was.VisitorState == EVisitorState::sit) piece->VisitorDoSit(&*was.Visitor, seat);
        if (was.SpineAsset) piece->PlayAnimationWithSpine(was.SpineAsset, seat);
        if (was.Working) piece->PlayAnimation(false, seat);
    }
}

Bounds PrefabFurniture::GetBounds() { return piece ? piece->GetBounds(*node) : Bounds(); }
Node* PrefabFurniture::GetManAnchor(int subIndex) { return piece->GetManAnchor(subIndex); }
Node* PrefabFurniture::GetManSitAnchor(int subIndex) { return piece->GetManSitAnchor(subIndex); }
std::vector<Ref<Node>> PrefabFurniture::GetAnchors() { return piece->GetAnchors(); }

void PrefabFurniture::ShowOthers(bool value) {
    if (piece) piece->ShowOthers(value);
}

void PrefabFurniture::PlayAnimationWithSpine(SkeletonAsset data, int subIndex) { piece->PlayAnimationWithSpine(std::move(data), subIndex); }
void PrefabFurniture::VisitorDoSit(Visitor* visitor, int subIndex) { piece->VisitorDoSit(visitor, subIndex); }

void PrefabFurniture::VisitorDoAction(Visitor* visitor, VisitorAnimationState visitorAnimation, int subIndex) {
    piece->VisitorDoAction(visitor, visitorAnimation, subIndex);
}

void PrefabFurniture::ShowWork(const SeatWork&, bool newAction, int subIndex) { piece->PlayAnimation(newAction, subIndex); }
void PrefabFurniture::AnimationClear(int subIndex) { piece->AnimationClear(subIndex); }

}  // namespace hotel
