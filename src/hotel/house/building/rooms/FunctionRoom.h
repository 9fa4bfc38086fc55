#pragma once
#include "hotel/house/building/rooms/Room.h"

namespace hotel {

// The spa and the gym: a machine for each seat.
class FunctionRoom : public Room {
public:
    FIELDS(FunctionRoom)

protected:
    void SpawnHighLight() override;
    int SeatOf(const Furniture& furniture) const override;
};

}  // namespace hotel
