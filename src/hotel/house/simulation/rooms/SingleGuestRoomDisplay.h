#pragma once
#include "hotel/house/simulation/rooms/RoomDisplay.h"

namespace hotel {

// The life of a guest who has a room to itself: it wanders, thinks and sits, asks for a service, enjoys it at the furniture,
// and leaves after the third or when it has waited too long. A subclass says which service is enjoyed where, and how.
class SingleGuestRoomDisplay : public RoomDisplay {
public:
    using RoomDisplay::InvokeAction;
    using RoomDisplay::RoomDisplay;

    bool SetVisitor(Visitor* guest, bool newVisitor, bool walk, int funcIndex) override;
    void VisitorActionCompleted(int seatIndex, bool forceExit) override;
    void ShowOthers(bool value) override;
    void ShowDemand(const Demand& demand, int funcIndex, bool init) override;
    void HideDemand(bool hide, int funcIndex) override;
    void FocusThisRoom(bool value, int seatIndex) override;
    VisitorDemand* GetVisitorDemand() override;
    void RefreshDemandMark_ServicesCount(bool refreshMark) override;
    void RefreshDemandMark_Furniture(bool refreshMark) override;
    void InvokeAction(const Record& data, const Demand& demand, Node* optionRect, bool newAction) override;
    void InvokeAction(const Record& data, int funcIndex, bool newAction, Action<int> coinCall) override;
    std::pair<bool, WaiterAssignmentType> GetAssignTypeWithSeat(int seatIndex) override;
    void SetWaiter(const WaiterJob& job) override;

protected:
    // How a kind of service is enjoyed. Without furniture: where the guest stands. A facing of 0 stays as it is.
    struct Act {
        VisitorAnimationState animation = VisitorAnimationState::idle;
        FurnitureType furniture = FurnitureType::None;
        int facing = 0, facingAfter = 0;
        VisitorState state = VisitorState::action;
    };

    // ---- what a kind of room settles ----
    virtual Act ActOf(VisitorActionType action) const = 0;
    virtual FurnitureType NeededFurniture(VisitorActionType action) const { return ActOf(action).furniture; }
    virtual float DefaultDuration() const { return 3; }  // of a state that the tables lack
    virtual int FloorOf(FurnitureType type) const { return 0; }
    virtual std::vector<Vec2> WanderPath() const;  // its left and right end on the guest's floor
    virtual bool MayStopHere() const { return true; }
    virtual void SitDown(FurnitureType seat) = 0;  // the idle guest has reached it; ends in StandUp
    virtual void PresentDemand(bool init) { ShowDemandBubble(init); }
    virtual void PlayService(const Act& act, bool newAction);  // it is paid for: walks there, then StartAct
    virtual void StartAct(const Act& act, bool newAction);     // lasts aniDur; ends in EndAct
    virtual void EndAct(const Act& act, bool newAction);
    virtual void ResumeAfterFocus() { WalkOn(); }

    void VisitorEnter(Visitor* guest, bool newVisitor, bool walk, int funcIndex) override;
    void UpdateVisitor() override;
    void UpdateFurniture() override;
    void VisitorPause() override;
    void StopIdleAction() override;
    void VisitorDoAction(FurnitureType type, Action<> moveEndCall, bool newAction, VisitorState state) override;
    float GetDurationWithAnimationState(VisitorAnimationState state, bool serviceAction, bool newAction, int seatIndex) override;
    bool DemandValid(int seatIndex) override { return demandCommand && !demandFlag; }
    void RefreshUIView(const Record& data, int funcIndex) override { DropFromDemandList(funcIndex); }
    void VisitorDemandClick() override;
    void CheckWaiterReady(const WaiterJob& job) override;
    BurstTarget GetBurstTarget(int vID, int funcIndex) override;

    void ShowDemandBubble(bool init);
    void ExpectWaiter(const WaiterJob& job);  // the guest stops, and its demand is the waiter's
    void WalkOn(int facing = 0);
    void PutOnFloor();
    void PutOn(Node* anchor);
    void SitOn(FurnitureType seat, int facing);
    void StandUp();
    float IdleDuration(VisitorAnimationState state) { return GetDurationWithAnimationState(state, false, true, NO_SEAT); }

    Ref<Visitor> visitor;
    VisitorState visitorState = VisitorState::none;
    FurnitureType curIdleActionFurniture = FurnitureType::None;
    Ref<VisitorDemand> visitorDemand;
    Demand demandCommand;
    bool demandFlag = false;         // its item is in the air
    float timmer = 0, timeCold = 0;  // of the idle step: spent, and in all
    float aniDur = 0;

private:
    void ChooseIdleStep();
    FurnitureType NearestSeat(std::vector<FurnitureType> seats) const;
    float TargetX(FurnitureType type, VisitorState state) const;
    void RefreshMark();
    void CloseDemand();
    void Leave(bool forced);
};

}  // namespace hotel
