/*
 * Moves a saved event record through its phases: an offer, for some types a running time, and the
 * pause before the next. Ready settles the record at the start and opens the gate for OnUpdate,
 * which compares the clock with the record's mark and begins or ends a phase; ActivateEvent cuts
 * the offer short when the player accepts. The characters live beside the record in assignPair, by
 * event type, and may outlast their phase. HotelLogicManager moves them and calls back when they
 * have acted or left, and only then is an entry removed and a waiting successor let in.
 */
#include "hotel/house/simulation/HotelEventManager.h"

#include "doors/HotelPanel.h"
#include "doors/Main.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/house/simulation/HotelCacheManager.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/HotelLogicManager.h"
#include "hotel/house/simulation/Reports.h"
#include "hotel/house/simulation/UIManager.h"
#include "hotel/house/simulation/figures/EventAvatar.h"
#include "hotel/records/HotelTables.h"
#include "store/core/StoreManager.h"

namespace hotel {

namespace {

using Status = HotelEventStatus;
// These places share the int argument of Hotel_moveTo with the room ids, hence the negative
// numbers.
constexpr int LOBBY = -1, ROOF = -2, SEA_SCENE = -3;

// Without an event the pause is 0, so the next check of the clock can end it at once.
int DrawCoolDown(const HotelEventData* event) { return event ? Chance().Range(event->value.coolDown[0], event->value.coolDown[1]) : 0; }

void MoveTo(int place) { UIPanelManager::I().Notification(Hotel_moveTo, place); }

}  // namespace

std::shared_ptr<HotelEventData> HotelEventManager::CurrentEvent() { return HotelResources::I().GetEventData(HotelEventSaveData().curID); }

HotelEventManager::Assignment HotelEventManager::CurrentAssignment() {
    auto event = CurrentEvent();
    // The test comes first because operator[] would add an empty entry for an absent type, and
    // AssignTask and IsBehind take an entry for a character that is present.
    return event && assignPair.contains(event->type) ? assignPair[event->type] : nullptr;
}

bool HotelEventManager::IsUnderWay(HotelEventType type) {
    // The status is needed beside the id, since curID stays in the record during the pause. Coins
    // and stars never get the status action from ActivateEvent, so this can be true for speed and
    // publicity.
    auto event = HotelEventSaveData().status == Status::action ? CurrentEvent() : nullptr;
    return event && event->type == type;
}

void HotelEventManager::AddEventChangedCall(Action<> changed, Action<const std::string&> countdown) {
    EventChangedCall.AddOnce(changed);
    EventTimmerCall.AddOnce(std::move(countdown));
    // The signal speaks on the next change only, so the new listener is called directly to show
    // the present phase. That is why `changed` was copied into the signal, while countdown could
    // be moved.
    changed();
}

void HotelEventManager::RemoveEventChangedCall(const Action<>& changed, const Action<const std::string&>& countdown) {
    // The two arguments are judged apart: an empty `changed` with a set countdown drops all
    // listeners of the status, but just the one of the countdown.
    if (changed == nullptr) EventChangedCall.Clear();
    else EventChangedCall.Remove(changed);
    if (countdown == nullptr) EventTimmerCall.Clear();
    else EventTimmerCall.Remove(countdown);
}

// ---- phases ----

void HotelEventManager::Ready() {
    // Stands before the early returns, because OnUpdate has to run in the other states too:
    // without an event it draws one, and a pause ends by the clock.
    if_Update = true;
    auto& before = HotelEventSaveData();
    if (before.status != Status::idle && before.status != Status::action) return;
    auto event = CurrentEvent();
    if (event && Now() < before.End()) {
        // Time is left: an offer gets its character as a new arrival, running publicity gets it
        // back on its stage as recovered, and a running speed event gets none.
        if (before.status == Status::idle || IsPublicityOfBeing()) SpawnAssign(event, before.status == Status::action);
        return;
    }
    auto& record = Change();
    // The pause counts from the moment the phase should have ended, so End() has to be read before
    // timeCold is overwritten. An offer of 60 seconds begun at 12:00:00 gets the mark 12:01:00;
    // with a drawn pause of 90 seconds the pause ends at 12:02:30. After that the record is
    // cleared, and a new event can be drawn at once.
    record.markDT.Set(record.End());
    record.timeCold = DrawCoolDown(event.get());
    record.status = Status::timeCold;
    if (!event || Now() >= record.End()) record.Clear();
    // What ran out may have been a speed event, and its income factor must not outlive it.
    HotelPropertyManager::I().SetEventMulti(0);
    EventChangedCall();
}

void HotelEventManager::OnUpdate() {
    if (!if_Update || HotelCacheManager::I().OpenRoom.size() < UNLOCK_MIN) return;
    auto& record = HotelEventSaveData();
    if (record.status != Status::none) {
        // Comes before the sum, because it may add to coveredFor or move it into the mark. With 60
        // seconds begun 50 ago and 20 of them covered, 10 + 20 = 30 are left.
        StandStillBehindWindows();
        TimeSpan left = record.markDT.Left(TimeSpan::Seconds(record.timeCold)) + coveredFor;
        // Only the display stops at zero; the test below sees the true value, which is negative
        // when a frame comes late.
        if (!EventTimmerCall.IsEmpty()) EventTimmerCall(Utils::ToStringFormat(std::max(left, TimeSpan()), "mm\\:ss"));
        if (left <= TimeSpan()) EndPhase();
    } else if (auto event = ExtractEvent()) {
        // Clear also resets showDialog. The new id has to be in place before BeginPhase, which
        // calls the listeners.
        Change().Clear();
        Change().curID = event->id;
        BeginPhase(Status::idle, event->value.leaveTime);
        AssignTask(event, true);
    }
}

// Who waits with an offer can't be lost behind windows that the player didn't ask for. While the offer itself is read, time runs.
void HotelEventManager::StandStillBehindWindows() {
    TimeSpan passed = Now() - std::exchange(lastLook, Now());
    bool covered = HotelEventSaveData().status == Status::idle && !avatarPause && !UIManager::I().HotelIsInView();
    if (covered) {
        // A single step adds between zero and one second. The first call, a sleeping device or a
        // changed clock may give a huge or negative step: ten minutes asleep behind a window
        // prolong the offer by 1 second.
        coveredFor = coveredFor + std::clamp(passed, TimeSpan(), TimeSpan::Seconds(1));
    } else if (coveredFor > TimeSpan()) {
        TimeMark& mark = Change().markDT;
        // The covered time moves into the mark in one go, and coveredFor is emptied in the same
        // step; otherwise OnUpdate would count it twice.
        mark.Set(mark.Get() + std::exchange(coveredFor, {}));
    }
}

std::shared_ptr<HotelEventData> HotelEventManager::ExtractEvent() const {
    // Holds back new events only. OnUpdate asks here in the status none, so an event that is
    // already on isn't cut short.
    if (store::StoreManager::PurchasesTokenData().ADTIMES_ALL_DEILY >= HotelCommon::EVENT_ADTIMES_LIMIT) return nullptr;
    std::vector<int> ids, weights;
    for (auto& [id, event] : HotelResources::I().GetEventDataPair()) {
        if (event->unlockFloor > std::ssize(HotelCacheManager::I().OpenRoom)) continue;
        // ids and weights run in step: an event that is skipped has to be missing from both.
        ids.push_back(id);
        weights.push_back(event->weight);
    }
    return ids.empty() ? nullptr : HotelResources::I().GetEventData(Utils::GetRandomByWeight(ids, weights));
}

void HotelEventManager::BeginPhase(Status status, int seconds) {
    auto& record = Change();
    record.SetDTMark();
    // Covered time belongs to the phase that is over, and would lengthen the new one.
    coveredFor = {};
    record.timeCold = seconds;
    // Comes last, so that listeners find a complete record. A pause that follows a pause is no
    // change, and stays silent.
    if (std::exchange(record.status, status) != status) EventChangedCall();
}

void HotelEventManager::EndPhase() {
    auto& record = HotelEventSaveData();
    if (record.status == Status::timeCold) {
        // While a pop-up is open, the same pause starts over instead of passing to none, where
        // OnUpdate would draw the next event.
        BeginPhase(avatarPause ? Status::timeCold : Status::none, record.timeCold);
    } else {
        auto event = CurrentEvent();
        BeginPhase(Status::timeCold, DrawCoolDown(event.get()));
        // An offer or a running event is over: its character is told to go with no successor, and
        // the exit falls into the pause that has just begun.
        if (event) AssignTask(event, false);
    }
    HotelPropertyManager::I().SetEventMulti(0);
}

void HotelEventManager::ActivateEvent() {
    Assignment assignment = CurrentAssignment();
    if (!assignment) return;
    const HotelEventData& event = *assignment->data;
    assignment->exitMark = assignment->leaving = false;  // paid for is paid for, also when the offer ran out meanwhile
    assignment->accepted = true;

    // Speed and publicity last for a duration. Coins and stars are handed out at once, so their
    // record goes straight to the pause while the character is still acting; the coins are
    // reported in EventAvaterActive, where the amount is known.
    if (event.type == HotelEventType::speed || event.type == HotelEventType::publicity) {
        avatarPause = false;
        BeginPhase(Status::action, event.value.duration);
        ReportEvent(event.id);
    } else {
        BeginPhase(Status::timeCold, DrawCoolDown(&event));
    }
    if (event.type == HotelEventType::speed) {
        HotelPropertyManager::I().SetEventMulti(event.value.incomeMultiple);
        // Has to follow BeginPhase: with the status action it leads to the roof or the sea's
        // scene, before that it would go by the offer's rules.
        FocusEventRoom();
        ModuleManager::I().Notification(MSG_Main_hotelEventHideGuide, false);
    }
    // When the acting is over, the character leaves as completed and nothing follows it. The
    // captured pointer keeps the assignment alive until then.
    HotelLogicManager::I().EventAvaterActive(*assignment, {this, [this, assignment] { SendOut(assignment, true, {}); }});
}

// ---- the character ----

void HotelEventManager::AssignTask(const std::shared_ptr<HotelEventData>& event, bool spawn) {
    Action<> next;
    if (spawn) next = {this, [this, event] { SpawnAssign(event, false); }};
    // A type has one place in assignPair, so a successor waits until SendOut reports the old
    // character gone. With a pop-up open, the character is only marked, and FocusEventAvatar sends
    // it off on closing.
    auto present = assignPair.find(event->type);
    if (present == assignPair.end()) next();
    else if (avatarPause) present->second->exitMark = true;
    else SendOut(present->second, false, next);
}

void HotelEventManager::SpawnAssign(const std::shared_ptr<HotelEventData>& event, bool recover) {
    auto assignment = std::make_shared<EventAssignment>();
    assignment->avatar = HotelDisplayManager::I().PopEventAvatar(event->id);
    assignment->data = event;
    // Overwrites an entry of this type without sending its character out, which is why AssignTask
    // waits for the exit first.
    assignPair[event->type] = assignment;
    if (recover) HotelLogicManager::I().EventAvatarRecover(*assignment);
    else HotelLogicManager::I().EventAvatarEnter(assignment);
}

void HotelEventManager::SendOut(Assignment assignment, bool completed, Action<> next) {
    assignment->exitMark = false;
    // Set before the walk starts: from now on FocusEventAvatar neither pauses this character nor
    // sends it off a second time.
    assignment->leaving = true;
    HotelLogicManager::I().EventAvatarExit(*assignment,
                                           {this,
                                            [this, assignment, next] {
        avatarPause = false;
        // Erased before next runs, since next may put a new character under this very key.
        assignPair.erase(assignment->data->type);
        next();
    }},
                                           completed);
}

void HotelEventManager::FocusEventAvatar(bool value) {
    Assignment assignment = CurrentAssignment();
    if (!assignment) return;
    // Set before the return below, because EndPhase and the hold on the offer's time depend on it
    // whatever the character is doing.
    avatarPause = value;
    // The pop-up closes after the player has paid: that must not interrupt what was paid for.
    if (assignment->accepted || assignment->leaving) return;
    if (assignment->data->type != HotelEventType::star) HotelLogicManager::I().EventAvatarPause(*assignment, value);
    // The offer ran out while it was being read. avatarPause is false again by now, so AssignTask
    // gets through to SendOut.
    if (assignment->exitMark) AssignTask(assignment->data, false);
}

bool HotelEventManager::IsBehind(const Node& figure) const {
    return std::ranges::any_of(assignPair, [&](auto& present) {
        auto& avatar = present.second->avatar;
        return avatar && avatar->TakesTapsBehind(figure);
    });
}

void HotelEventManager::FocusEventRoom() {
    auto event = CurrentEvent();
    if (!event) return;
    HotelTheme theme = HotelCommon::ShownTheme();
    bool sea = theme == HotelTheme::sea, terror = theme == HotelTheme::terror;
    auto toItsRoom = [assignment = CurrentAssignment()] {
        if (assignment) MoveTo(assignment->roomID);
    };
    switch (event->type) {
        // Follows the rule for walking: in the sea theme the coin character stays in the lobby and
        // its roomID is never filled in.
        case HotelEventType::coin: return sea ? MoveTo(LOBBY) : toItsRoom();
        case HotelEventType::star: return MoveTo(LOBBY);
        case HotelEventType::publicity: return MoveTo(terror ? ROOF : LOBBY);
        case HotelEventType::speed:
            // An accepted speed event is shown at its scene. An offer is looked up in its room in
            // the sea and terror themes; in others the view stays where it is.
            if (HotelEventSaveData().status == Status::action) MoveTo(sea ? SEA_SCENE : ROOF);
            else if (sea || terror) toItsRoom();
    }
}

}  // namespace hotel
