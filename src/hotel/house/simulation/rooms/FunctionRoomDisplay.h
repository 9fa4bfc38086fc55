#pragma once
#include "hotel/house/simulation/rooms/MachineRoomDisplay.h"

namespace hotel {

// The spa and the gym: a guest on each machine. The gym's seats from the fourth on are up a stair.
class FunctionRoomDisplay : public MachineRoomDisplay {
public:
    using MachineRoomDisplay::MachineRoomDisplay;

    std::pair<bool, WaiterAssignmentType> GetAssignTypeWithSeat(int seat) override;

protected:
    VisitorAnimationState AnimationOn(int seat) const override;
    Place PlaceOf(int seat) const override;
    void WalkIn(Visitor* visitor, int seat, Action<> arrived) override;
    void WalkAway(Visitor* visitor, int seat) override;
    void LeadWaiterToSeat(const WaiterJob& job) override;

private:
    void ClimbToSeat(const WaiterJob& job);
};

}  // namespace hotel
