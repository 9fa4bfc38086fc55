#pragma once
#include "hotel/house/simulation/rooms/RoomDisplay.h"

namespace hotel {

struct RoomSeatSaveData;

// A room with a guest for each seat. Each seat goes round by itself: its guest waits, asks, is served by the player or a
// waiter, pays, and leaves after its last service or when it has waited too long. A subclass says where the guest is meanwhile.
class SeatRoomDisplay : public RoomDisplay {
public:
    struct Rules {
        int services = 3;           // of one stay
        int angryBelow = 2;         // a guest who gives up with so few services, this one counted, leaves angry
        int payments = 1;           // for one service, which counts as often for the tasks
        float defaultDuration = 3;  // of a state that the tables lack
    };

    SeatRoomDisplay(int id, std::shared_ptr<RoomInfo> info, Rules rules);

    void VisitorActionCompleted(int seat, bool forceExit) override;
    void ShowOthers(bool value) override;
    void ShowDemand(const Demand& demand, int seat, bool init) override;
    void HideDemand(bool hide, int seat) override;
    void RefreshDemandMark_ServicesCount(bool refreshMark) override;
    void InvokeAction(const Record& data, const Demand& demand, Node* optionRect, bool newAction) override;
    void InvokeAction(int seat, bool newAction, Action<int> coinCall) override;
    void InvokeAction(const Record& data, int seat, bool newAction, Action<int> coinCall) override;
    std::pair<bool, WaiterAssignmentType> GetAssignTypeWithSeat(int seat) override;

protected:
    // From when a demand shows until its service begins.
    struct OpenDemand {
        Ref<VisitorDemand> bubble;
        std::shared_ptr<ServiceData> service;
        bool answered = false;  // its item is in the air
        bool inStock = true;
    };

    // ---- what a kind of room settles ----
    virtual Node* ServedView(int seat) = 0;  // items fly to it, and pay bursts from it
    virtual void PlaceBubble(int seat, VisitorDemand& bubble) = 0;
    // The service is paid for, or goes on after a restart. Ends in VisitorActionCompleted.
    virtual void PlayService(int seat, bool newAction) = 0;
    virtual void Stay(int seat) {}                         // after a service that wasn't the last
    virtual Visitor* SendAway(int seat, bool forced) = 0;  // sets it walking out; its record is still there

    void UpdateFurniture() override;
    float GetDurationWithAnimationState(VisitorAnimationState state, bool serviceAction, bool newAction, int seat) override;
    bool DemandValid(int seat) override;
    void RefreshUIView(const Record& data, int seat) override { DropFromDemandList(seat); }
    void FuncVisitorDemandClick(const Demand& demand, int seat) override;
    void CheckWaiterReady(const WaiterJob& job) override;
    BurstTarget GetBurstTarget(int vID, int seat) override;

    RoomSeatSaveData& Seat(int seat) const;
    void AwaitDemand(int seat);
    bool ExpectWaiter(int seat);  // the demand is the waiter's from now on; false when the player was quicker

    const Rules rules;
    std::map<int, OpenDemand> demands;  // by seat

private:
    template <class Deed>
    void ForEachFurniture(Deed deed) const;
    void CloseDemand(int seat);
    void Leave(int seat, bool forced);

    int curFocusIndex = NO_SEAT;  // whose bubble alone shows
};

}  // namespace hotel
