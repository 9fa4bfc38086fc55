#pragma once
#include "hotel/house/simulation/rooms/SeatRoomDisplay.h"

namespace hotel {

// A room whose guests stay at their furniture. A guest walks to its place, and from then on the furniture shows it, until it
// leaves. Unless a subclass says otherwise, each seat has a machine of its own.
class MachineRoomDisplay : public SeatRoomDisplay {
public:
    MachineRoomDisplay(int id, std::shared_ptr<RoomInfo> info, Rules rules = {}) : SeatRoomDisplay(id, std::move(info), rules) {}

    bool SetVisitor(Visitor* visitor, bool newVisitor, bool walk, int seat) override;
    void SetVisitorData(int vID, int seat, bool newVisitor) override;
    void ChangeEquip(FurnitureType type, int seat) override;
    void ShowDemand(const Demand& demand, int seat, bool init) override;
    void SetWaiter(const WaiterJob& job) override;

protected:
    struct Place {
        Furniture* machine = nullptr;
        int subIndex = 0;
        int layer = 0;           // 1: its guest and its waiter walk in the upper one
        bool otherDoor = false;  // they come and go by the opposite wall
    };

    // ---- what a kind of room settles ----
    virtual VisitorAnimationState AnimationOn(int seat) const = 0;  // whose record says how long the service lasts
    virtual Place PlaceOf(int seat) const;
    virtual void ChoosePlace(int seat) {}  // before PlaceOf is asked about a guest who is new or restored
    virtual void ShowWaiting(int seat);
    virtual void WalkIn(Visitor* visitor, int seat, Action<> arrived);
    virtual void WalkAway(Visitor* visitor, int seat);
    virtual void LeadWaiterToSeat(const WaiterJob& job);

    Node* ServedView(int seat) override;
    void PlaceBubble(int seat, VisitorDemand& bubble) override;
    void PlayService(int seat, bool newAction) override;
    void Stay(int seat) override { ShowGuest(seat); }
    Visitor* SendAway(int seat, bool forced) override;
    void VisitorEnter(Visitor* visitor, bool newVisitor, bool walk, int seat) override;

    void Reseat(int seat);  // after its furniture has been exchanged
    // On the floor of the seat's layer: below the guest's place, and below the waiter's.
    Vec2 GuestSpot(int seat) const;
    Vec2 WaiterSpot(int seat) const;

private:
    Vec2 DoorOf(const Place& place) const;
    void ShowGuest(int seat);
};

}  // namespace hotel
