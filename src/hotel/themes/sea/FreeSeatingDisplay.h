#pragma once
#include "hotel/house/simulation/rooms/MachineRoomDisplay.h"

namespace hotel {

// A room in which a guest takes any free place at the furniture, and keeps it until it leaves. Its services pay double.
class FreeSeatingDisplay : public MachineRoomDisplay {
public:
    FreeSeatingDisplay(int id, std::shared_ptr<RoomInfo> info)
        : MachineRoomDisplay(id, std::move(info), {.angryBelow = 3, .payments = 2, .defaultDuration = 5}) {}

    void ChangeEquip(FurnitureType type, int index) override;

protected:
    struct Piece {
        FurnitureType type;
        int fIndex = -1;  // where the kind has several
    };

    virtual std::vector<Piece> PiecesWithPlaces() const = 0;  // open or not

    Place PlaceOf(int seat) const override;
    void ChoosePlace(int seat) override;
    void ShowWaiting(int seat) override {}  // whoever sits there waits already
    Node* ServedView(int seat) override;
};

}  // namespace hotel
