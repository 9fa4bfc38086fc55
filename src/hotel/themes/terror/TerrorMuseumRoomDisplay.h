#pragma once
#include "hotel/themes/RoamingRoomDisplay.h"

namespace hotel {

// The museum: a guest for each exhibit. For a service it climbs up to that, takes photographs, and comes down again.
class TerrorMuseumRoomDisplay : public RoamingRoomDisplay {
public:
    using RoamingRoomDisplay::InvokeAction;
    using RoamingRoomDisplay::RoamingRoomDisplay;

    void ShowOthers(bool value) override;
    void InvokeAction(const Record& data, const Demand& demand, Node* optionRect, bool newAction) override;

protected:
    void PlayService(int seat, bool newAction) override;
    void Stay(int seat) override;
    Visitor* SendAway(int seat, bool forced) override;

private:
    void TakePhotos(int seat);
    void ClimbDown(Visitor* visitor, Action<> arrived);
};

}  // namespace hotel
