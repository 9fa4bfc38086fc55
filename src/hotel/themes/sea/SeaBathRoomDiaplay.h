#pragma once
#include "hotel/themes/sea/FreeSeatingDisplay.h"

namespace hotel {

// The bath of the sea hotel: one guest under the shower, two in the pool.
class SeaBathRoomDiaplay : public FreeSeatingDisplay {
public:
    using FreeSeatingDisplay::FreeSeatingDisplay;

protected:
    std::vector<Piece> PiecesWithPlaces() const override { return {{FurnitureType::Sea_Shower}, {FurnitureType::Sea_Tub}}; }
    VisitorAnimationState AnimationOn(int seat) const override;
};

}  // namespace hotel
