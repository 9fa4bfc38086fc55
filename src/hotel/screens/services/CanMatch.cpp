/*
 * Decides from a table whether a room can serve an action, and names the furniture concerned.
 * CanMatch takes the first entry that fits both room and action, then checks that its piece is
 * open. The shared sea room has limits on top: two places at the table, and two in each open bed,
 * where waiters already on their way count as well.
 */
#include "hotel/screens/services/CanMatch.h"

#include <algorithm>

#include "hotel/economy/HotelResources.h"
#include "hotel/house/simulation/WaiterManager.h"
#include "hotel/records/RoomSaveData.h"

namespace hotel {

namespace {

using enum FurnitureType;
using enum VisitorActionType;

// One rule: in this room, these actions need this piece.
struct Need {
    RoomType room;
    std::vector<VisitorActionType> actions;
    FurnitureType furniture;
    const char* tipKey;  // none: it is served without
};

// The rooms that aren't named here serve everything; those that are, nothing but this.
const Need NEEDS[] = {
    {RoomType::normal, {dance, eat, drink}, diningTable, "Hotel_text_tablebuy"},
    {RoomType::normal, {sleep}, bed, "Hotel_text_bedbuy"},
    {RoomType::normal, {toilet}, nightstool, "Hotel_text_toiletbuy"},
    {RoomType::normal, {wash}, washbasin, "Hotel_text_washbasinbuy"},
    {RoomType::normal, {read, nswitch, toy}, sofa, "Hotel_text_sofabuy"},
    {RoomType::terror, {dance, eat, drink, read, nswitch, toy}, Terror_Sofa, "Hotel_text_sofabuy"},
    {RoomType::terror, {sleep}, Terror_Bed, "Hotel_text_bedbuy"},
    {RoomType::terror, {wash, bath}, Terror_Tub, "Hotel_text_bathtubbuy"},
    {RoomType::terror, {stun}, Terror_Window, nullptr},
    {RoomType::seaGuest, {dance, read, nswitch}, Sea_Table, "Hotel_text_tablebuy"},
    {RoomType::seaGuest, {sleep}, Sea_Bed, "Hotel_text_bedbuy"},
    {RoomType::seaGuest, {toy}, None, nullptr},
    {RoomType::seaGuestVIP, {dance, eat, drink, read, nswitch}, Sea_SofaVIP, "Hotel_text_chairbuy"},
    {RoomType::seaGuestVIP, {sleep}, Sea_BedVIP, "Hotel_text_bedbuy"},
    {RoomType::seaGuestVIP, {toilet}, Sea_Bonsai, "Hotel_text_plantbuy"},
    {RoomType::seaGuestVIP, {toy}, None, nullptr},
    {RoomType::seaGuestVIP, {stun}, Sea_TableVIP, "Hotel_text_deskbuy"},
};

constexpr int PLACES_A_PIECE = 2;  // at a shared room's table, and in each of its beds

// A piece that has no save data counts as closed.
bool IsOpen(const RoomSaveData& room, FurnitureType type, int index = 0) {
    auto piece = room.GetFurnitureSaveData(type, index);
    return piece && piece->openDisplay;
}

// Counts the waiters still on the way out to a seat whose current demand is a sleep service. Jobs
// without a seat, returning waiters and unknown services count as nothing.
int WaitersBringingSleep(const RoomSaveData& room) {
    auto* jobs = WaiterManager::I().GetAllAssignmentWithRoom(room.ID);
    if (!jobs) return 0;
    int count = 0;
    for (auto& [seatIndex, job] : *jobs) {
        auto seat = job->seatIndex >= 0 && !job->backFlag ? room.GetRSSDBySeat(job->seatIndex) : nullptr;
        auto service = seat ? HotelResources::I().GetServiceData(seat->CurDemand) : nullptr;
        count += service && service->actionType == sleep;
    }
    return count;
}

// Replaces the canServe it is given, as either bed will do and CanMatch has looked only at bed 0.
FurnitureMatch MatchSharedBeds(const RoomSaveData& room, FurnitureMatch match) {
    int openBeds = 0;
    for (int index : {0, 1}) {
        if (!IsOpen(room, Sea_Bed, index)) continue;
        ++openBeds;
        // Points at the other bed, so with one bed open the index names the closed one. With both
        // open it ends at 0, and with none it keeps its default of 0.
        match.index = 1 - index;
    }
    // With both beds open the limit is 4: two working seats and one waiter make 3, so another
    // guest fits, but a fourth fills the room. With no open bed 0 < 0 fails.
    match.canServe = room.GetWorkingSeat(Sea_Bed) + WaitersBringingSleep(room) < PLACES_A_PIECE * openBeds;
    return match;
}

}  // namespace

FurnitureMatch CanMatch(const RoomSaveData& room, VisitorActionType action) {
    // A plus room follows the rules of a normal one.
    RoomType kind = room.RoomType == RoomType::plus ? RoomType::normal : room.RoomType;
    for (const Need& need : NEEDS) {
        if (need.room != kind || !std::ranges::count(need.actions, action)) continue;
        FurnitureMatch match{!need.tipKey || IsOpen(room, need.furniture), need.tipKey, need.furniture};
        // The &= keeps a closed table refused, however many places are free.
        if (need.furniture == Sea_Table) match.canServe &= room.GetWorkingSeat(Sea_Table) < PLACES_A_PIECE;
        return need.furniture == Sea_Bed ? MatchSharedBeds(room, match) : match;
    }
    // Reached when no entry fits. A room type absent from the table serves the action; a listed
    // one refuses it without a tip, as with toilet in a terror room.
    return {.canServe = !std::ranges::count(NEEDS, kind, &Need::room)};
}

}  // namespace hotel
