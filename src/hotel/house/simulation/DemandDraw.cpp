/*
 * Picks the next demand in two steps. DrawDemand settles who asks, the room's guest or the first
 * seat in the waiting list, and DrawService picks a service id by the room's type, either from the
 * weighted pool or from a fixed list of that type. Terror and sea guest rooms first narrow the
 * pool to what they can serve at the moment. Nothing is written to the room here: the caller has
 * to carry out the demand.
 */
#include "hotel/house/simulation/DemandDraw.h"

#include <climits>

#include "framework/base/Utils.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/house/simulation/Commands.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/HotelSaveData.h"
#include "hotel/records/HotelTables.h"
#include "hotel/records/RoomSaveData.h"

namespace hotel {

namespace {

using namespace HotelCommon;

// Ids and weights are copied in pairs, so the two lists stay in step. Weights needn't be rescaled:
// of 5, 3 and 2 without the second, the others keep their ratio of 5 to 2. Each id in the pool
// must have a service record, since the result is dereferenced unchecked.
template <class Test>
std::string DrawWhere(const ServicesPoolData& pool, Test fits) {
    ServicesPoolData candidates;
    for (size_t i = 0; i < pool.ids.size(); ++i) {
        if (!fits(*HotelResources::I().GetServiceData(pool.ids[i]))) continue;
        candidates.ids.push_back(pool.ids[i]);
        candidates.weights.push_back(pool.weights[i]);
    }
    return Utils::GetRandomByWeight(candidates.ids, candidates.weights);
}

// The flags are bits, so one service can suit several kinds of room.
bool IsFor(const ServiceData& service, EServiceFlag room) { return static_cast<int>(service.flags) & static_cast<int>(room); }

// The furniture of the sea's dormitory that a service takes up, and how many it has room for.
std::pair<FurnitureType, int> SeaPlaceOf(VisitorActionType action) {
    switch (action) {
        case VisitorActionType::dance:
        case VisitorActionType::read:
        case VisitorActionType::nswitch: return {FurnitureType::Sea_Table, 2};
        case VisitorActionType::sleep: return {FurnitureType::Sea_Bed, 4};
        case VisitorActionType::toy: return {FurnitureType::Sea_Sand, 1};
        default: return {FurnitureType::None, INT_MAX};
    }
}

// Counts the open demands by furniture, not by service: one guest who dances and one who reads
// fill both places of Sea_Table, so nswitch is refused while sleep may still be drawn. A service
// without furniture has INT_MAX as its limit and always passes.
bool HasSeaPlace(const RoomSaveData& room, const ServiceData& wanted) {
    auto [place, limit] = SeaPlaceOf(wanted.actionType);
    return limit > std::ranges::count_if(room.equipSeatPair, [&](auto& seat) {
        auto open = HotelResources::I().GetServiceData(seat.second->CurDemand);
        return open && SeaPlaceOf(open->actionType).first == place;
    });
}

// In a room with a single guest `seat` is null. Only seaBath reads it, to tell the shower from the
// tub, so that type has to be one of the MultiVisitor types.
std::string DrawService(const RoomSaveData& room, const RoomSeatSaveData* seat, const ServicesPoolData& pool) {
    switch (room.RoomType) {
        case RoomType::normal:
        case RoomType::plus: return Utils::GetRandomByWeight(pool.ids, pool.weights);
        case RoomType::terror: {
            auto window = room.GetFurnitureSaveData(FurnitureType::Terror_Window, 0);
            // Without an open window, stun is left out of the draw.
            bool hasWindow = window && window->openDisplay;
            return DrawWhere(pool, [&](auto& service) { return hasWindow || service.actionType != VisitorActionType::stun; });
        }
        case RoomType::seaGuestVIP: return DrawWhere(pool, [](auto& service) { return IsFor(service, EServiceFlag::seaGuestVIP); });
        case RoomType::seaGuest:
            return DrawWhere(pool, [&](auto& service) { return IsFor(service, EServiceFlag::seaGuest) && HasSeaPlace(room, service); });
        case RoomType::spa: return AnyOf(DEMAND_SPA_TYPES);
        case RoomType::gym: return AnyOf(DEMAND_GYM_TYPES);
        case RoomType::terrorMuseum: return AnyOf(DEMAND_MUSEUM_TYPES);
        case RoomType::terrorBallroom: return AnyOf(DEMAND_BALLROOM_TYPES);
        case RoomType::terrorAmuse: return AnyOf(DEMAND_COASTER_TYPES);
        case RoomType::seaBath: return AnyOf(seat->FType == FurnitureType::Sea_Shower ? DEMAND_SEA_BATH_SHOWER : DEMAND_SEA_BATH_TUB);
        case RoomType::seaCanteen: return AnyOf(DEMAND_SEA_CANTEEN);
        case RoomType::seaDiver: return AnyOf(DEMAND_SEA_DIVER);
        default: return {};
    }
}

}  // namespace

std::shared_ptr<DemandCommand> DrawDemand(const RoomSaveData& room, const ServicesPoolData& pool) {
    DemandCommand demand{.roomID = room.ID, .visitorID = room.CurVisitor};
    std::shared_ptr<RoomSeatSaveData> seat;
    if (MultiVisitor(room.RoomType)) {
        // The seat is only read, not taken off the list, so a second call before the list changes
        // picks the same seat again.
        if (!room.waitDemandSeatList.empty()) seat = room.GetRSSDBySeat(demand.seatIndex = room.waitDemandSeatList.front());
        if (!seat) return nullptr;
        demand.visitorID = seat->CurVisitor;
    }
    demand.data = HotelResources::I().GetServiceData(DrawService(room, seat.get(), pool));
    return demand.data ? std::make_shared<DemandCommand>(demand) : nullptr;
}

}  // namespace hotel
