#pragma once
#include "hotel/house/simulation/rooms/SingleGuestRoomDisplay.h"

namespace hotel {

class CtrlSlider;
class FurnTerror;

// A guest room of the haunted hotel. The bed is haunted while its guest sleeps, and the mirror while it warms itself at the
// fire: three quick taps shake coins out of either. What it sees in the window makes the guest faint until help comes.
class TerrorRoomDisplay : public SingleGuestRoomDisplay {
public:
    using SingleGuestRoomDisplay::SingleGuestRoomDisplay;

    void Invoke(int id, const Args& args) override;
    void VisitorActionCompleted(int seatIndex, bool forceExit) override;
    std::pair<bool, WaiterAssignmentType> GetAssignTypeWithSeat(int seatIndex) override;
    void SetWaiter(const WaiterJob& job) override;

protected:
    Act ActOf(VisitorActionType action) const override;
    FurnitureType NeededFurniture(VisitorActionType action) const override;
    float DefaultDuration() const override { return 5; }
    void SitDown(FurnitureType seat) override;
    void PresentDemand(bool init) override;
    void PlayService(const Act& act, bool newAction) override;
    void StartAct(const Act& act, bool newAction) override;
    void EndAct(const Act& act, bool newAction) override;

    void UpdateVisitor() override;
    void VisitorPause() override;
    void StopIdleAction() override;
    void CheckWaiterReady(const WaiterJob& job) override;

private:
    FurnTerror& Haunted() const;
    void CtrlShow(FurnitureType type);
    void CtrlHide();
    void DropProgress();
    void FurnitureCtrlClick();

    FurnitureType curCtrlFurnType = FurnitureType::None;  // what is haunted
    Ref<CtrlSlider> ctrlSlider;
    int ctrlTaps = 0;
    float ctrlTimmer = 0;  // since the last of them
    bool decorating = false;
};

}  // namespace hotel
