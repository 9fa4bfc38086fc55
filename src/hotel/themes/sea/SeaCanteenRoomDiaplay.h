#pragma once
#include "hotel/themes/sea/FreeSeatingDisplay.h"

namespace hotel {

// The restaurant of the sea hotel. Its first two tables stand on balconies, each with a door of its own.
class SeaCanteenRoomDiaplay : public FreeSeatingDisplay {
public:
    using FreeSeatingDisplay::FreeSeatingDisplay;

protected:
    std::vector<Piece> PiecesWithPlaces() const override;
    VisitorAnimationState AnimationOn(int seat) const override { return VisitorAnimationState::sea_order; }
    Place PlaceOf(int seat) const override;
    void PlaceBubble(int seat, VisitorDemand& bubble) override;
};

}  // namespace hotel
