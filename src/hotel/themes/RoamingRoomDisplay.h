#pragma once
#include "hotel/house/simulation/figures/VisitorStatus.h"
#include "hotel/house/simulation/rooms/SeatRoomDisplay.h"

namespace hotel {

// A room whose guests stroll about and stop to think; they come to a waiter when called, and go to the furniture only for a
// service. A subclass plays that service, and has its guest Roam again or completes it.
class RoamingRoomDisplay : public SeatRoomDisplay {
public:
    RoamingRoomDisplay(int id, std::shared_ptr<RoomInfo> info, Rules rules = {}) : SeatRoomDisplay(id, std::move(info), rules) {}

    bool SetVisitor(Visitor* visitor, bool newVisitor, bool walk, int seat) override;
    void FocusThisRoom(bool value, int seat) override;
    void SetWaiter(const WaiterJob& job) override;
    void ShowOthers(bool value) override;

protected:
    struct Guest {
        Ref<Visitor> visitor;
        VisitorStatus status;
    };

    void VisitorEnter(Visitor* visitor, bool newVisitor, bool walk, int seat) override;
    void UpdateVisitor() override;
    Node* ServedView(int seat) override;
    void PlaceBubble(int seat, VisitorDemand& bubble) override;
    Visitor* SendAway(int seat, bool forced) override;  // from where it stands, in the layer that it is in

    void Roam(Guest& guest, int facing = 0);
    void PutOnFloor(Visitor& visitor, int layer = 0);  // keeping its x
    Visitor* Release(int seat);                        // the room forgets it

    std::map<int, Guest> guests;  // by seat

private:
    void Think(Guest& guest);
    float IdleDuration(VisitorAnimationState state) { return GetDurationWithAnimationState(state, false, true, NO_SEAT); }
};

}  // namespace hotel
