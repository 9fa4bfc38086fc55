/*
 * Keeps the look of a piece in step with the working status of its places. Starting or clearing an
 * animation first runs ComplexFurniture's part and then ShowWork, which reads the status and
 * switches the effects. displayMode overrides this for a mount.
 */
#include "hotel/themes/sea/FurnitureSea.h"

#include "engine/skeleton/BoneFollower.h"
#include "engine/skeleton/Skeleton.h"
#include "hotel/house/simulation/figures/Visitor.h"

namespace hotel {

using enum FurnitureType;

COMPONENT(FurnitureSea)

void FurnitureSea::InitDisplay(hotel::FurnitureType type, int seat) {
    ComplexFurniture::InitDisplay(type, seat);
    // These kinds get one status more than ComplexFurniture gives them. It has to be there before
    // the loop below, which shows them all.
    if (type == Sea_Table || type == Sea_Bed || type == Sea_Tub) WorkingStatus.emplace_back();
    displayMode = false;
    for (int own = 0; own < std::ssize(WorkingStatus); ++own) ShowWork(own);
}

Node* FurnitureSea::GetManAnchor(int subIndex) {
    // These kinds have an anchor for each place; in the others any subIndex leads to the first.
    bool several = FurnitureType == Sea_Table || FurnitureType == Sea_Bed || FurnitureType == Sea_TableVIP || FurnitureType == Sea_Mount;
    return &*anchors.at(several ? subIndex : 0);
}

Node* FurnitureSea::GetManSitAnchor(int) { return &*anchors.at(FurnitureType == Sea_SofaVIP ? 0 : 1); }

void FurnitureSea::ShowOthers(bool value) {
    displayMode = !value;
    // Only a mount's look depends on displayMode, so only it is refreshed at once.
    if (FurnitureType == Sea_Mount) ShowWork(0);
}

void FurnitureSea::VisitorDoAction(Visitor* visitor, VisitorAnimationState visitorAnimation, int subIndex) {
    ComplexFurniture::VisitorDoAction(visitor, visitorAnimation, subIndex);
    if (FurnitureType != Sea_Mount) return;
    visitor->node->SetActive(false);  // a rider shows them both
    PlayAnimation(true, subIndex);
}

void FurnitureSea::PlayAnimation(bool newAction, int subIndex) {
    ComplexFurniture::PlayAnimation(newAction, subIndex);
    ShowWork(subIndex);
}

void FurnitureSea::AnimationClear(int subIndex) {
    ComplexFurniture::AnimationClear(subIndex);
    ShowWork(subIndex);
}

void FurnitureSea::ShowWork(int seat) {
    const ComplexWorkingStatus& status = WorkingStatus.at(seat);
    switch (FurnitureType) {
        case Sea_Bed:
        case Sea_BedVIP:
            // Effects go in pairs by seat: seat 0 has 0 and 1, seat 1 has 2 and 3.
            effectObjs.at(2 * seat)->SetActive(!status.Working);
            effectObjs.at(2 * seat + 1)->SetActive(status.Working);
            break;
        case Sea_Bonsai:
            followerGraphic->node->SetActive(status.Working);
            // The status may have no visitor, and then there is no skeleton to follow.
            if (status.Visitor) followerGraphic->Follow(status.Visitor->GetSkeleton(), followerGraphic->bone);
            break;
        // Hidden only while it works outside of displayMode.
        case Sea_Mount: effectObjs.at(0)->SetActive(displayMode || !status.Working); break;
        default:
            for (auto& effect : effectObjs) effect->SetActive(status.Working);
    }
}

}  // namespace hotel
