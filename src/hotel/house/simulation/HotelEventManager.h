#pragma once
#include <map>

#include "engine/base/Signal.h"
#include "framework/base/Saved.h"
#include "hotel/economy/HotelManagers.h"
#include "hotel/economy/ThemedCommon.h"
#include "hotel/house/simulation/Commands.h"
#include "hotel/house/simulation/HotelEventSaveData.h"

namespace hotel {

struct HotelEventData;

// An event's character, while it is in the hotel.
struct EventAssignment {
    int roomID = 0, roomIndex = -1;  // that it is visiting
    Ref<EventAvatar> avatar;
    std::shared_ptr<HotelEventData> data;
    bool exitMark = false;  // leaves as soon as its pop-up closes
    bool accepted = false, leaving = false;
};

// Now and then a character comes with an offer: coins, stars, faster income or a crowd of guests. This runs the phases of
// that event by the clock, and sends its character in and out.
class HotelEventManager : public HotelManager<HotelEventManager, HotelSlot::event> {
public:
    static constexpr size_t UNLOCK_MIN = 2;  // open rooms

    void Init() override {}
    void Ready();  // the hotel stands: settles what ran out meanwhile
    void OnUpdate() override;

    void ActivateEvent();               // the player has paid for the offer
    void FocusEventAvatar(bool value);  // its pop-up opens or closes
    void FocusEventRoom();              // scrolls to it
    bool IsBehind(const Node& figure) const;
    bool IsUnderWay(HotelEventType type);  // accepted, and not over yet
    bool IsPublicityOfBeing() { return IsUnderWay(HotelEventType::publicity); }

    // `changed` is called at once and on each change of status; `countdown` each frame. Removing none removes all.
    void AddEventChangedCall(Action<> changed, Action<const std::string&> countdown);
    void RemoveEventChangedCall(const Action<>& changed, const Action<const std::string&>& countdown);

    const hotel::HotelEventSaveData& HotelEventSaveData() const { return *record_; }
    hotel::HotelEventSaveData& Change() { return record_.Change(); }

private:
    using Assignment = std::shared_ptr<EventAssignment>;

    std::shared_ptr<HotelEventData> CurrentEvent();
    Assignment CurrentAssignment();
    std::shared_ptr<HotelEventData> ExtractEvent() const;
    void StandStillBehindWindows();
    void BeginPhase(HotelEventStatus status, int seconds);
    void EndPhase();
    void AssignTask(const std::shared_ptr<HotelEventData>& event, bool spawn);
    void SpawnAssign(const std::shared_ptr<HotelEventData>& event, bool recover);
    void SendOut(Assignment assignment, bool completed, Action<> next);

    bool if_Update = false;
    Saved<hotel::HotelEventSaveData> record_{HotelCommon::HotelEventSaveDataPath()};
    Signal<> EventChangedCall;
    Signal<const std::string&> EventTimmerCall;
    std::map<HotelEventType, Assignment> assignPair;
    bool avatarPause = false;
    DateTime lastLook;
    TimeSpan coveredFor;  // not yet added to the record's mark
};

}  // namespace hotel
