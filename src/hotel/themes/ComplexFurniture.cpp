#include "hotel/themes/ComplexFurniture.h"

#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/records/HotelCommon.h"

namespace hotel {

namespace {

void PutOn(Node* anchor, Visitor& visitor) {
    if (!anchor) return;
    PutUnder(visitor.node, anchor);
    visitor.node->SetAngle(0);
    visitor.node->SetLocalPosition({});
}

}  // namespace

COMPONENT(ComplexFurniture)

void ComplexFurniture::InitDisplay(hotel::FurnitureType type, int seat) {
    FurnitureType = type;
    SeatIndex = seat;
    node->SetActive(true);
    node->SetLocalPosition({});
    node->SetScale(1);
    node->SetAngle(0);
    WorkingStatus.assign(1, {});
}

Bounds ComplexFurniture::GetBounds(const Node& parent) const {
    std::vector<const Node*> all;
    for (auto& part : parts) all.push_back(part.Get());
    return Bounds::Around(parent, all, HotelCommon::FURNITURE_HIGHLIGHT_EXPAND);
}

void ComplexFurniture::VisitorDoSit(Visitor* visitor, int subIndex) {
    ComplexWorkingStatus& status = WorkingStatus.at(subIndex);
    status.Visitor = visitor;
    status.VisitorState = EVisitorState::sit;
    PutOn(GetManSitAnchor(0), *visitor);
}

void ComplexFurniture::VisitorDoAction(Visitor* visitor, VisitorAnimationState visitorAnimation, int subIndex) {
    ComplexWorkingStatus& status = WorkingStatus.at(subIndex);
    status.Visitor = visitor;
    status.VisitorState = EVisitorState::action;
    status.VisitorAnimation = visitorAnimation;
    PutOn(GetManAnchor(subIndex), *visitor);
}

}  // namespace hotel
