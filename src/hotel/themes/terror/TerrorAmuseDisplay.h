#pragma once
#include "hotel/themes/RoamingRoomDisplay.h"

namespace hotel {

class TerrorAmusement;

// The roller coaster's guests: each has a car, and one ride. The coaster runs as long as anybody's time does, and guests get
// on and off only between two laps.
class TerrorAmuseDisplay : public RoamingRoomDisplay {
public:
    TerrorAmuseDisplay(int id, std::shared_ptr<RoomInfo> info);

    using RoamingRoomDisplay::InvokeAction;
    void InvokeAction(const Record& data, int seat, bool newAction, Action<int> coinCall) override;  // no seat: after a restart
    void ChangeEquip(FurnitureType type, int seat) override;

protected:
    void UpdateVisitor() override;
    void PlayService(int seat, bool newAction) override;
    Visitor* SendAway(int seat, bool forced) override;

private:
    struct Ride {
        int seat;
        float secondsLeft;
    };

    void SetCoasterTrackContent();
    void CheckCoasterAction();
    void CoasterOnCompleted();

    const Ref<TerrorAmusement> AmusementRoom;
    std::vector<Ride> visitorWaitList;   // at their cars, in the order of their coming
    std::vector<Ride> visitorDoing;      // on board
    std::vector<int> visitorFinishList;  // on board until the lap ends
    bool coasterWorking = false;
};

}  // namespace hotel
