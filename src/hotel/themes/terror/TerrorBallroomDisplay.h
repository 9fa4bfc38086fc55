#pragma once
#include "hotel/house/simulation/rooms/MachineRoomDisplay.h"

namespace hotel {

// The ballroom: a dancer on each stage. Place 0 is the lamp's, and has no seat.
class TerrorBallroomDisplay : public MachineRoomDisplay {
public:
    using MachineRoomDisplay::MachineRoomDisplay;

    void SetWaiter(const WaiterJob& job) override;

protected:
    VisitorAnimationState AnimationOn(int seat) const override;
    Place PlaceOf(int seat) const override;
};

}  // namespace hotel
