#pragma once
#include "hotel/themes/RoamingRoomDisplay.h"

namespace hotel {

// A cabin for four, who share a table, two bunks and a sandpit. A demand is ready for a waiter only while its furniture is
// there and has room.
class SeaGuestRoomDisplay : public RoamingRoomDisplay {
public:
    SeaGuestRoomDisplay(int id, std::shared_ptr<RoomInfo> info) : RoamingRoomDisplay(id, std::move(info), {.angryBelow = 3}) {}

    void VisitorActionCompleted(int seat, bool forceExit) override;
    void ChangeEquip(FurnitureType type, int seat) override { RefreshDemandMark_Furniture(true); }

    void RefreshDemandMark_ServicesCount(bool refreshMark) override;
    void RefreshDemandMark_Furniture(bool refreshMark) override;
    std::pair<bool, WaiterAssignmentType> GetAssignTypeWithSeat(int seat) override;
    void SetAssignmentCall(int seat) override { ExpectWaiter(seat); }

protected:
    void RoomFreeAction() override;
    void PlayService(int seat, bool newAction) override;

private:
    struct Act;

    static Act ActOf(VisitorActionType action);
    bool FurnitureReady(VisitorActionType action) const;
    int FreeBerths() const;
    int WaitersBringingSleep() const;

    void TakePlace(RoomSeatSaveData& record, FurnitureType type) const;
    void EndAct(int seat);
};

}  // namespace hotel
