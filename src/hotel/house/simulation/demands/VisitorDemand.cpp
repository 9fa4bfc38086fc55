/*
 * Switches a bubble between two layouts, of which only the big one takes taps. Init fills the
 * icons of both at once, so that UserCtrl can swap them without the service data, and starts with
 * the big one.
 */
#include "hotel/house/simulation/demands/VisitorDemand.h"

#include "engine/draw/Image.h"
#include "engine/touch/Button.h"
#include "hotel/house/simulation/demands/ServiceIcon.h"
#include "hotel/records/HotelCommon.h"

namespace hotel {

COMPONENT(VisitorDemand)

constexpr float SMALL_SIZE = 40;

void VisitorDemand::Started() {
    demandBtn->onClick.Add({this, [this] { ClickCall(); }});
}

void VisitorDemand::Init(const ServiceData& data, int tempIndex) {
    FuncIndex = tempIndex;
    UserCtrl(true);
    ShowServiceIcon(*detailImg, data);
    ShowServiceIcon(*smallDetail, data, SMALL_SIZE);
    node->SetActive(true);
}

void VisitorDemand::UserCtrl(bool ctrl) {
    CurCtrl = demandBtn->interactable = ctrl;
    bigCon->SetActive(ctrl);
    smallCon->SetActive(!ctrl);
}

void VisitorDemand::HideDemand(bool hide) {
    bigMask->SetActive(hide);
    smallMask->SetActive(hide);
    detailImg->node->SetActive(!hide);
    smallDetail->node->SetActive(!hide);
}

void VisitorDemand::ShowMark(bool value) { bigMark->SetActive(value); }

void VisitorDemand::Follow(Vec2 position) {
    using namespace HotelCommon;
    SetPosition(position);
    // Read after the move, since the anchored position follows from it.
    bool mirrored = node->AnchoredPosition().x > DEMADND_RIGHT_MAX;
    node->SetScale(mirrored ? SCALE_DEMAND_FLIP : SCALE_DEMAND_NORMAL);
    // The icons are turned back inside a mirrored bubble. copysign sets the sign instead of
    // toggling it: 0.5 becomes -0.5 and stays so on the next call.
    for (Node* readable : {detailImg->node, bigMask.Get(), smallDetail->node, smallMask.Get()}) {
        Vec2 scale = readable->Scale();
        readable->SetScale({std::copysign(scale.x, mirrored ? -1.0f : 1.0f), scale.y});
    }
}

std::pair<Button*, Node*> VisitorDemand::GetDemandBtn() const { return {demandBtn.Get(), detailImg->node}; }

}  // namespace hotel
