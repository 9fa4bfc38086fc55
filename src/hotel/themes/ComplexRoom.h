#pragma once
#include "engine/motion/Animator.h"
#include "hotel/house/building/rooms/Room.h"

namespace hotel {

// A room that has a kind of furniture several times. Its controller finds a piece by its seat or, where the template says
// `complex`, in the list of its kind.
class ComplexRoom : public Room {
protected:
    int SeatOf(const Furniture& furniture) const override;
    void FileFurniture(RoomInfo& info) override;

private:
    std::vector<Ref<Animator>> bgEffectAnims;  // set out of step
    bool complex = false;

public:
    FIELDS(ComplexRoom, bgEffectAnims, complex)
};

}  // namespace hotel
