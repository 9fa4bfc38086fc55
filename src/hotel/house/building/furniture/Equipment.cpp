/*
 * Gives the common base of all machines: identity, working state, bounds and the showing of guest
 * figures. InitDisplay prepares a machine, which may come from a pool, and ends by setting it
 * free. Derived kinds extend the virtual methods and use LoadVisitor and ChangeAnimation for their
 * figures.
 */
#include "hotel/house/building/furniture/Equipment.h"

#include "engine/skeleton/Skeleton.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/records/HotelCommon.h"

namespace hotel {

void Equipment::InitDisplay(const std::string& disID, FurnitureType fType, int fIndex) {
    ID = disID;
    furnitureType = fType;
    furnitureIndex = fIndex;
    node->SetActive(true);
    node->SetScale(1);
    node->SetLocalPosition({});
    // Virtual, so the derived kind's version runs here, after ID, type and index are set.
    ChangeState(EquipState::free, false, 0, 0);
}

void Equipment::ChangeState(EquipState state, bool newAction, float timeCold, int subIndex) {
    working = state != EquipState::free;
    // Set on becoming free and not cleared here, so it still tells of the break once work begins
    // again.
    if (!working) refreshMark = true;
}

Bounds Equipment::GetCtrlAreaBounds(const Node& parent) const { return Bounds::Around(parent, {ctrlArea.Get()}); }

Bounds Equipment::GetBounds(const Node& parent) const {
    std::vector<const Node*> all;
    for (auto& part : parts) all.push_back(part.Get());
    return Bounds::Around(parent, all, HotelCommon::FURNITURE_HIGHLIGHT_EXPAND);
}

void Equipment::LoadVisitor(Skeleton& figure, int vID) {
    HotelResources& resources = HotelResources::I();
    // A guest without display data leaves the figure's skeleton as it was.
    if (auto display = resources.GetVisitorDisplayData(vID)) figure.SetData(resources.GetVisitorSkeletonAsset(display->aniName));
}

void Equipment::ChangeAnimation(Skeleton& figure, const std::string& name) const {
    // Visibility is set even when the animation stays the same, so a changed showOthers still
    // takes effect.
    figure.node->SetActive(showOthers);
    if (!figure.Current() || figure.Current()->animation != name) figure.Play(name, true);
}

}  // namespace hotel
