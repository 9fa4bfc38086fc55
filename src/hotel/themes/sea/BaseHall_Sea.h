#pragma once
#include "hotel/house/building/lobby/BaseHall.h"

namespace hotel {

// The pier above the sea hotel. Guests come and go by a lift, which takes all who wait at its door and leaves when the last
// of them is in. The characters of events stay on the pier, and the lighthouse shows the star level.
class BaseHall_Sea : public BaseHall {
public:
    static constexpr float ELEVATOR_SPEED = 230;

    void Init(const Args& args) override;
    void OnUpdate() override;
    void UpdateStarLv() override;

    using BaseHall::Invoke;
    void Invoke(const BaseHallVisitorCommand& command) override;
    void Invoke(EventAvatarCommand command) override;

protected:
    VisitorCommand WalkOf(const BaseHallVisitorCommand& command) const override;
    VisitorCommand EntryWalk(const BaseHallVisitorCommand& command) const override;
    VisitorCommand WaitingWalk(const BaseHallVisitorCommand& command, bool reset) const override;

private:
    enum ElevatorAnchor { UPPER_DOOR, UPPER_STOP, LOWER_STOP, LOWER_DOOR };
    enum class Side { lower = -1, moving, upper };

    struct ElevatorData {
        Ref<Visitor> visitor;
        bool up = false;
        Action<> callBack;  // when it has walked off
    };

    Vec2 StreetEnd(int side) const;
    Node* LowerLayer() const { return &*visitorConRect.at(1); }
    Vec2 LowerPointOf(const Ref<Node>& mark) const { return LowerLayer()->FromWorld(mark->Position()); }
    void ComeToLowerDoor(const BaseHallVisitorCommand& command);

    void WaitToElevotar(const ElevatorData& rider);
    void CheckElevator();
    void ElevatorCtrl(bool up);
    void ElevatorManned(bool upper);
    void Board(const ElevatorData& rider);
    void Unload(const ElevatorData& rider);

    std::vector<Ref<Node>> logos, starLvs;  // by star level
    std::vector<Ref<Node>> elevatorAns, visitorConRect;
    Ref<Node> elevatorFloor;

    std::vector<ElevatorData> enterQueue, exitQueue, indoorList;
    Side elevatorSide = Side::lower;
    Tween eTween;
    Walkers downRectList;  // of the lower level and the cabin
    int loadingFlag = 0;   // how many are still walking in

public:
    FIELDS(BaseHall_Sea, logos, starLvs, elevatorAns, visitorConRect, elevatorFloor)
};

}  // namespace hotel
