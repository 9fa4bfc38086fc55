#pragma once
#include "hotel/house/simulation/rooms/SingleGuestRoomDisplay.h"

namespace hotel {

class SeaBubble;

// The suite of the sea hotel, for one guest. One of its services lets the guest float about the room in a bubble.
class SeaGuestVIPRoomDisplay : public SingleGuestRoomDisplay {
public:
    using SingleGuestRoomDisplay::SingleGuestRoomDisplay;

protected:
    Act ActOf(VisitorActionType action) const override;
    void SitDown(FurnitureType seat) override { SitOn(seat, seat == FurnitureType::Sea_SofaVIP ? -1 : 0); }
    void StartAct(const Act& act, bool newAction) override;
    void UpdateVisitor() override;

private:
    void Float(bool fromAnywhere);
    void EndFloat();

    Ref<SeaBubble> seaBubble;
    float seaBubbleTimmer = 0;
    bool seaBubbleFlag = false;  // the guest floats, and its time runs
};

}  // namespace hotel
