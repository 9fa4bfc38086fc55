#pragma once
#include <memory>
#include <vector>

#include "engine/assets/Picture.h"
#include "engine/base/Action.h"
#include "engine/base/Math.h"
#include "hotel/records/HotelEnums.h"

class Node;

// The orders that the simulation, the rooms and the lobby give each other and the figures. Paths are local positions.
namespace hotel {

class EventAvatar;
class RoomDisplay;
class Visitor;
class Waiter;
struct ServiceData;
struct VisitorData;

constexpr int NO_SEAT = -1;  // the seat of a room's only guest

// ---- guests ----

struct VisitorCommand {
    VisitorAnimationState animationState = VisitorAnimationState::none;
    int filpX = 0;  // 1 faces right, -1 left, 0 as it is
    std::vector<Vec2> pathArray;
    int startIndex = -1;  // the point of a new wander path to jump to
    WalkState walkState = WalkState::none;
    bool setDestination = false;  // walks the path once, instead of wandering between its first two points
    bool showEnterIcon = false, showNoRoomIcon = false;
    float duration = 0;
    bool resetPos = false;   // jumps to the first point
    bool multiStep = false;  // turns at the waypoints
    Action<> callBack;
    float delay = 0, completedDelay = 0;
    bool isWait = false;    // idles on arrival
    int showRealStep = -1;  // the waypoint at which an unknown guest reveals itself
    Picture served;         // lies in its hands, in place of what the animation shows there
};

enum class BaseHallVisitorType { idle, enter, hover, exit, wait, pause, wait_to_enter, wait_to_exit, pause_to_idle, close_detail_go_on };
enum class BaseHallVisitorGoOn { none, wait, enter };

struct BaseHallVisitorCommand {
    Ref<Visitor> visitor;
    std::shared_ptr<VisitorData> visitorData;
    BaseHallVisitorType type = BaseHallVisitorType::idle;
    bool reset = false;  // fresh from the pool, not in the lobby yet
    int side = 0;
    Action<> callBack;
    float delay = 0, completedDelay = 0;
    int waitIndex = 0;
    BaseHallVisitorGoOn goOn = BaseHallVisitorGoOn::none;  // after its pop-up has closed
};

struct DemandCommand {
    int roomID = 0;
    int seatIndex = NO_SEAT;
    int visitorID = 0;
    std::shared_ptr<ServiceData> data;
};

// ---- waiters ----

enum class WaiterStatus { idle, work, rest };
enum class WaiterAssignmentType { coin, demand, spa, gym, capture, rescue };
enum class WaiterSite { baseHall, room };
enum class WaiterAnimationState { idle, walk, services, completed };
enum class BaseHallWaiterType { forward, back, working };

struct WaiterCommad {
    BaseHallWaiterType actionType = BaseHallWaiterType::forward;
    WaiterAnimationState animationState = WaiterAnimationState::idle;
    WaiterAssignmentType assignType = WaiterAssignmentType::coin;
    std::vector<Vec2> pathArray;
    Ref<Node> hideCon, fontCon;  // behind and before the lobby's staff door
    bool resetPos = false;
    bool baseHallDoorCtrl = true;
    int endFilpX = 0;
    float duration = 0, delay = 0;
    Action<> callBack;
};

struct BaseHallWaiterCommand {
    Ref<Waiter> waiter;
    BaseHallWaiterType type = BaseHallWaiterType::forward;
    WaiterAssignmentType assignType = WaiterAssignmentType::coin;
    Action<> callBack;
    bool resetPos = false;
    float delay = 0;
};

// One job of one waiter.
struct WaiterAssignment {
    int seatIndex = NO_SEAT;
    int stepCount = 0;   // the room counts who is ready
    bool flipX = false;  // the room's door is on the other side
    Ref<RoomDisplay> roomDisplay;
    Ref<Waiter> waiter;
    WaiterAssignmentType type = WaiterAssignmentType::coin;
    WaiterSite site = WaiterSite::baseHall;
    Action<> callBack;
    bool resetPos = false;
    bool backFlag = false;  // done or called off: the waiter is leaving
};
using WaiterJob = std::shared_ptr<WaiterAssignment>;

// ---- event characters ----

enum class EventAvatarActionType { baseHall, baseHall_Stay, wander, recover };
enum class EventAvatarAnimationState { none, idle, walk, action };
enum class EventAvatarWanderState { none, pause, continue_ };

struct EventAvatarCommand {
    static constexpr int ARRIVING = 0, LEAVING = 1;

    HotelEventType eventType{};
    EventAvatarActionType actionType = EventAvatarActionType::baseHall;
    EventAvatarAnimationState animationState = EventAvatarAnimationState::none;
    bool animationLoop = false;
    EventAvatarWanderState wanderState = EventAvatarWanderState::none;
    std::vector<Vec2> pathArray;
    bool resetPos = false;
    float duration = 0;
    Action<> callBack;
    Ref<EventAvatar> avatar;
    int motive = ARRIVING;
    bool completed = false;  // its offer was accepted
    int filpX = 0;
};

}  // namespace hotel
