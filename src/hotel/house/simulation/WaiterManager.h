#pragma once
#include <map>
#include <optional>

#include "engine/base/OrderedMap.h"
#include "engine/base/Signal.h"
#include "hotel/economy/HotelManagers.h"
#include "hotel/house/simulation/Commands.h"

namespace hotel {

struct WaiterData;

// The staff: who is on shift, who is free, and each job's way from the lobby into a room and back. What a waiter does in the
// room is the room's business.
class WaiterManager : public HotelManager<WaiterManager, HotelSlot::waiter> {
public:
    void Init() override;
    void OnUpdate() override { RefreshWaiterStatus(); }

    // ---- shifts ----
    const std::vector<int>& WaiterList() const { return waiterList; }  // on shift and without a job
    WaiterStatus GetWaiterStatus(int id) const;
    // Listeners hear how many are employed and how many there are, now and on each change. Removing none removes all.
    void AddWaiterCountChange(Action<int, int> listener);
    void RemoveWaiterCountChange(const Action<int, int>& listener = {});
    void AddWaiterStatusChange(Action<int> listener) { waiterStatusChangeCall.AddOnce(std::move(listener)); }
    void RemoveWaiterStatusChange(const Action<int>& listener = {});

    // ---- jobs ----
    const OrderedMap<int, WaiterJob>* GetAllAssignmentWithRoom(int room) const;  // by seat; nullptr for none
    bool RoomHasAssignment(int room, int seat) const;                            // or the player is serving there
    bool WaiterHasAssignment(int id) const { return assignmentPairWithWaiter.contains(id); }
    // Its figure that is still walking back through the lobby, or else a new one.
    Waiter* PopWaiterWithID(int id, bool& newWaiter);
    void AssignTask(const WaiterJob& job);
    void FreeWaiter(int id);
    void FreeAssignment(WaiterJob job);
    void FreeWaiterWithRoomID(int room, bool force, int seat);  // without force only one who came for coins
    void UserFocusRoom(int room, int seat, bool focus);
    void PushWaiter(Waiter* waiter);
    void RemoveWaiter(Waiter* waiter);

private:
    void RefreshWaiterStatus();
    WaiterStatus StatusByTheClock(const WaiterData& waiter);
    void ChangeWaiterStatus(int id, WaiterStatus status);
    void TellCount();
    WaiterJob JobAt(int room, int seat) const;
    void CrossLobby(const WaiterJob& job, BaseHallWaiterType way, Action<> arrived);
    void EnterRoom(const WaiterJob& job);
    void LeaveRoom(const WaiterJob& job);
    void GoHome(const WaiterJob& job);

    std::map<int, WaiterStatus> waiterStatusPair;
    std::vector<std::shared_ptr<WaiterData>> waiterDataPair;
    Signal<int> waiterStatusChangeCall;
    Signal<int, int> waiterCountChangeCall;
    std::vector<int> employee, waiterList;
    std::map<int, WaiterJob> assignmentPairWithWaiter;
    std::map<int, OrderedMap<int, WaiterJob>> assignmentPairWithRoom;
    std::map<int, std::vector<Ref<Waiter>>> waiterQueues;
    std::optional<std::pair<int, int>> curFocus;  // room, seat
};

}  // namespace hotel
