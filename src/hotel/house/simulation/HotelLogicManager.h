#pragma once
#include <map>
#include <optional>
#include <set>
#include <string>

#include "engine/base/DateTime.h"
#include "engine/base/OrderedMap.h"
#include "framework/base/Value.h"
#include "hotel/economy/HotelManagers.h"
#include "hotel/house/simulation/Commands.h"

class Button;

namespace hotel {

class Furniture;
struct EventAssignment;
struct RoomInfo;
struct RoomSaveData;

// Runs the hotel while its screen is shown: sends guests through the lobby into free rooms, gives them demands by the clock,
// and sends waiters. It keeps the controller of every room, and the screens reach those through it.
class HotelLogicManager : public HotelManager<HotelLogicManager, HotelSlot::logic> {
public:
    // The lobby's guests that are on their way, each with its order.
    OrderedMap<const Visitor*, std::shared_ptr<BaseHallVisitorCommand>> VisitorCommandPair;

    void Init() override;
    void Disposeable(bool disposing) override;
    void Ready();  // all rooms stand: those who came meanwhile arrive
    void OnUpdate() override;

    // ---- guests ----
    // Books a place, of which one must be free, for that guest of the lobby or for a new one.
    void SpawnVisitorEnter(Visitor* visitor, float delay, BaseHallVisitorType type);
    // Sends a guest out through the lobby; side 0 is either.
    void VisitorCtrl(Visitor* visitor, int side, BaseHallVisitorType baseHallType);
    bool UnlockNewVisitor(Visitor* visitor);  // true when its pop-up will show
    void AddVisitorUpdate(Visitor* visitor);
    void RemoveVisitorUpdate(Visitor* visitor);
    void SpawnALotOfVisitor();
    Visitor* PauseAllIdleVisitor();  // for a guide; answers the one nearest to the middle
    void AllPauseVisitorGoOn();

    // ---- rooms (HotelLogicRooms.cpp): nothing happens for one without a controller ----
    void AddRoomInfo(std::shared_ptr<RoomInfo> info);
    RoomDisplay* GetRoomDisplay(int room) const;
    bool CheckRoomExist(int room) const { return RoomDisplayPair.contains(room); }
    void ChangeRoomState(const std::shared_ptr<RoomSaveData>& room);
    void ChangeEquipment(int room, FurnitureType type, int seat);
    void FocusRoom(int room, int seat, bool value);
    void HideDemand(int room, bool value, int seat);
    void InvokeVisitorDemand(const std::shared_ptr<RoomSaveData>& room, const std::shared_ptr<DemandCommand>& demand, Node* optionRect);
    void ShowOthers(int room, bool value);
    void ChangeFurnitureStatus(int room);
    void Notification(int room, int id, const Args& args);
    void ChangeServicesCount(const std::string& service);
    void AddRoomDisplayWithService(const std::string& service, RoomDisplay* room);
    void RemoveRoomDisplayWithService(const std::string& service, RoomDisplay* room);
    void SetRoomFreeAction(int room, Action<> action);
    void TutorialDiaryBubble(int room, float roomScale);
    void SetTutorialRoomVisitor(int room);
    void TutorialNextStep();
    void FurnitureWorkState(int room, PlantEquipType kind, bool working);
    void FurnitureBurstStar(int room, PlantEquipType kind, int count, bool star);
    void PlantWorkSate(int room, bool working);
    Furniture* GetFurnitureByPlantType(int room, PlantEquipType kind) const;

    // ---- event characters (HotelLogicEvents.cpp) ----
    void EventAvatarEnter(const std::shared_ptr<EventAssignment>& assignment);
    void EventAvatarRecover(const EventAssignment& assignment);
    void EventAvatarPause(const EventAssignment& assignment, bool value);
    void EventAvaterActive(const EventAssignment& assignment, Action<> done);
    void EventAvatarExit(EventAssignment& assignment, Action<> left, bool completed);

private:
    struct LobbyGuest {
        Visitor* tempVisitor = nullptr;  // none: one is drawn
        BaseHallVisitorType type = BaseHallVisitorType::idle;
        float delay = 0;
        int side = 0;
        bool useExistsID = false;  // drawn from the guests that the player knows
        Action<int> action;        // gets its id when the lobby is done with it
        int waitIndex = 0;
    };
    struct DrawnGuest {
        int id = -1;
        int index = -1;  // among the known guests
        bool isHobby = false;
    };

    DrawnGuest SpawnBaseHallVisitor(LobbyGuest guest);
    DrawnGuest VisitorEnterData(int id, bool useExistsID);
    void Arrive(int room, int seat, int vID);
    void ResendAll(BaseHallVisitorType from, BaseHallVisitorType to);
    void UpdateVisitors();
    void SpawnDemand();
    bool RaiseDemand(int room);
    void SpawnPasserBy(bool publicity);
    void WaiterControl();
    void SpawnWaiter(RoomDisplay& room, WaiterAssignmentType type, int seat);
    void SpawnVisitorControl();
    void CatchUpArrivals();
    void OnTutorialDemandClick();

    OrderedMap<int, std::shared_ptr<RoomDisplay>> RoomDisplayPair;
    std::map<std::string, std::vector<Ref<RoomDisplay>>> roomDisplayWithServicePair;
    std::vector<Ref<Visitor>> visitorUpdateList, visitorUpdateRemoveList;
    std::set<int> baseHallVisitorCache;
    std::optional<DateTime> lastArrival;  // as the save had it: filing the rooms restarts that clock
    Ref<Button> tutorialButton;
    bool demandOfflineFlag = true;
    bool isTutorialVisitorPause = false;
    float timmer = 0, timeCold = 0;  // until the next passer-by
    int nextSide = 1;                // changes each time: two who set out together from one side would walk as one
};

}  // namespace hotel
