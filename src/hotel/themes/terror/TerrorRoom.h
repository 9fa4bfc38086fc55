#pragma once
#include "hotel/house/building/rooms/Room.h"

namespace hotel {

// A guest room of the haunted hotel. Nothing haunts it while it is being decorated.
class TerrorRoom : public Room {
public:
    FIELDS(TerrorRoom)

protected:
    void DisplayMode(bool value) override;
};

}  // namespace hotel
