#pragma once
#include "hotel/themes/RoamingRoomDisplay.h"

namespace hotel {

class SeaRider;

// The diving station: a mount for each seat. A guest who is served rides out into the open sea, comes back, and leaves.
class SeaDiverDisplay : public RoamingRoomDisplay {
public:
    SeaDiverDisplay(int id, std::shared_ptr<RoomInfo> info)
        : RoamingRoomDisplay(id, std::move(info), {.services = 1, .defaultDuration = 10}) {}

    void ShowOthers(bool value) override;
    void ChangeEquip(FurnitureType type, int seat) override;

protected:
    void PlayService(int seat, bool newAction) override;
    void UpdateVisitor() override;
    Visitor* SendAway(int seat, bool forced) override;

private:
    struct Dive {
        Ref<SeaRider> rider;
        std::optional<float> secondsLeft;  // none on the way back
        bool inSea = false;
    };

    Furniture& MountOf(int seat) const;
    void Mount(int seat);
    SeaRider& BeginDive(int seat, float seconds);
    void Dress(int seat);
    void RiderEnterCall(int seat, bool fromAnywhere);

    std::map<int, Dive> dives;  // by seat
};

}  // namespace hotel
