#pragma once
#include "hotel/house/simulation/rooms/SingleGuestRoomDisplay.h"

namespace hotel {

// A guest room of the standard hotel. The larger kind has its bed and its table upstairs, and its guest changes floors at
// the end of each stroll.
class GuestRoomDisplay : public SingleGuestRoomDisplay {
public:
    using SingleGuestRoomDisplay::SingleGuestRoomDisplay;

    void SetTutorialVisitor(Visitor* guest) override;
    void TutorialDiaryBubble(float roomScale) override;

protected:
    Act ActOf(VisitorActionType action) const override;
    int FloorOf(FurnitureType type) const override;
    std::vector<Vec2> WanderPath() const override;
    bool MayStopHere() const override;
    void SitDown(FurnitureType seat) override;
    void PlayService(const Act& act, bool newAction) override;
    void StartAct(const Act& act, bool newAction) override;
    void EndAct(const Act& act, bool newAction) override;
    void ResumeAfterFocus() override;
    void VisitorEnter(Visitor* guest, bool newVisitor, bool walk, int funcIndex) override;
    void VisitorFloorCall() override;
    void VisitorResetFloor() override { WalkOn(-1); }

private:
    bool HasTwoFloors() const;
    void ChangeFloor(int floor);
};

}  // namespace hotel
