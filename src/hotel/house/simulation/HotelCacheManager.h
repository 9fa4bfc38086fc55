#pragma once
#include <map>
#include <memory>
#include <set>
#include <vector>

#include "engine/base/Clock.h"
#include "hotel/economy/HotelManagers.h"

namespace hotel {

struct RoomSaveData;

// Knows which rooms and seats are free, lived in, idle, asking or holding coins, so that nobody has to search the records,
// and watches how long each demand has waited. Nothing here is saved: whoever changes a room has it filed anew.
class HotelCacheManager : public HotelManager<HotelCacheManager, HotelSlot::cache> {
public:
    // Room ids, in the order in which they joined. "Guest" rooms hold one guest, "Func" rooms one on each seat.
    std::vector<int> FreeRoom_Guest, FreeRoom_Func, NoDemandRoom, NoDemandRoom_Guest, LivingRoom, DemandRoom, CoinRoom, OpenRoom, EventRoom;
    std::map<int, std::vector<int>> DemandRoomSeats, Func_FreeSeat, Func_LivingSeat;

    void Init() override {}
    void OnStart() override {
        if_Update = true;
        lastLook = Now();
    }
    void OnUpdate() override;
    void LateUpdate() override;

    // Also saves the rooms, unless `init`.
    void RoomStatusChanged(const std::shared_ptr<RoomSaveData>& room, bool init = false);
    void RemoveDemandForce(int room);
    // Starts or stops the watch of one demand, from the end of this frame.
    void DemandAddListener(bool start, int room, int seat);
    void RefreshCoinRoomList(int room, bool waiter);
    bool HaveFreeRoom() const { return !FreeRoom_Guest.empty() || !FreeRoom_Func.empty(); }

private:
    struct Changes {
        bool living = false;   // the room got its first guest or lost its last
        bool restart = false;  // the wait for the next guest begins anew
        int extra = 0;         // its guests beyond the first
    };
    using Seat = std::pair<int, int>;  // room, seat

    Changes FileSeats(RoomSaveData& room, bool init);
    Changes FileGuest(const RoomSaveData& room);
    void DemandTimmer(int room, int seat, TimeSpan held);  // `held`: of the time that passed, what doesn't count

    bool if_Update = false;
    DateTime lastLook;  // at the demands
    std::set<Seat> DemandListener;
    std::map<Seat, bool> DemandListenerCache;
};

}  // namespace hotel
