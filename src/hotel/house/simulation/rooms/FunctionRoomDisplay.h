#pragma once
#include "hotel/house/simulation/rooms/RoomDisplay.h"

namespace hotel {

struct RoomSeatSaveData;

// The spa and the gym: a guest on each machine. It walks to its seat, and from then on the machine shows it, until it
// leaves after its third service. The gym's seats from the fourth on are upstairs.
class FunctionRoomDisplay : public RoomDisplay {
public:
    using RoomDisplay::RoomDisplay;

    bool SetVisitor(Visitor* visitor, bool newVisitor, bool walk, int seat) override;
    void SetVisitorData(int vID, int seat, bool newVisitor) override;
    void VisitorActionCompleted(int seat, bool forceExit) override;
    void ShowOthers(bool value) override;
    void ChangeEquip(FurnitureType type, int seat) override;
    void ShowDemand(const Demand& demand, int seat, bool init) override;
    void HideDemand(bool hide, int seat) override;
    void RefreshDemandMark_ServicesCount(bool refreshMark) override;
    void InvokeAction(const Record& data, const Demand& demand, Node* optionRect, bool newAction) override;
    void InvokeAction(int seat, bool newAction, Action<int> coinCall) override;
    void InvokeAction(const Record& data, int seat, bool newAction, Action<int> coinCall) override;
    std::pair<bool, WaiterAssignmentType> GetAssignTypeWithSeat(int seat) override;
    void SetWaiter(const WaiterJob& job) override;

protected:
    void VisitorEnter(Visitor* visitor, bool newVisitor, bool walk, int seat) override;
    void UpdateFurniture() override;
    float GetDurationWithAnimationState(VisitorAnimationState state, bool serviceAction, bool newAction, int seat) override;
    bool DemandValid(int seat) override;
    void RefreshUIView(const Record& data, int seat) override { DropFromDemandList(seat); }
    void FuncVisitorDemandClick(const Demand& demand, int seat) override;
    void CheckWaiterReady(const WaiterJob& job) override;
    BurstTarget GetBurstTarget(int vID, int seat) override;

private:
    struct OpenDemand {
        Ref<VisitorDemand> bubble;
        std::shared_ptr<ServiceData> service;
        bool answered = false;  // its item is in the air
        bool inStock = true;
    };

    RoomSeatSaveData& Seat(int seat) const;
    Furniture& Machine(int seat) const;
    Vec2 OnFloor(Vec2 position, int seat) const;  // below that point, on the seat's floor
    VisitorAnimationState AnimationOn(int seat) const;
    void AwaitDemand(int seat);
    void CloseDemand(int seat);
    void ClimbToSeat(const WaiterJob& job);
    void Leave(int seat, bool forced);

    std::map<int, OpenDemand> demands;  // by seat
    int curFocusIndex = NO_SEAT;        // whose bubble alone shows
};

}  // namespace hotel
