/*
 * Adapts loaded save records to the current tables and file layout. DropUnknown makes one Audit
 * and takes each known room through it, guests first and furniture second, then cleans the visitor
 * pool with the same Audit, so that all unknown names end up in one log line. The other functions
 * stand alone: they delete old files, rebuild seats, or merge an older waiter file into the
 * present record.
 */
#include "hotel/economy/SaveRepairs.h"

#include <fmt/ranges.h>

#include "framework/base/FileUtils.h"
#include "framework/player/UserManager.h"
#include "hotel/economy/HotelResources.h"

namespace hotel::SaveRepairs {

using namespace HotelCommon;

namespace {

// Looks names up in the tables, and remembers those that aren't there.
struct Audit {
    const HotelResources& tables = HotelResources::I();
    std::vector<std::string> unknown;

    // Returns the opposite of `found`, so that callers can test and note a name in one step; guest
    // 12 is noted as "guest 12".
    bool Lacks(bool found, const char* kind, const auto& name) {
        if (!found) AddOnce(unknown, fmt::format("{} {}", kind, name));
        return !found;
    }
    bool LacksGuest(int id) { return Lacks(bool(tables.GetVisitorData(id)), "guest", id); }
    // True means that the guest has to go. A visitor of 0 or less is an empty place, which lacks
    // nothing, and an unknown guest settles the matter before the demand is looked at.
    bool Lacks(const StaySaveData& stay, RoomType type) {
        if (stay.CurVisitor <= 0) return false;
        if (LacksGuest(stay.CurVisitor)) return true;
        if (stay.CurDemand.empty() || type == RoomType::spa || type == RoomType::gym) return false;  // RepairStays finds these another
        return Lacks(bool(tables.GetServiceData(stay.CurDemand)), "service", stay.CurDemand);
    }

    void Guests(RoomSaveData& room) {
        bool left = Lacks(room, room.RoomType);
        if (left) {
            // The room is itself a stay. Assigning through the base type resets only that part and
            // leaves the rest of the room's record alone.
            static_cast<StaySaveData&>(room) = {};
            room.RoomVisitorState = RoomVisitorState::none;
        }
        // The seat itself stays in the room. Its index must also leave the waiting seats, or a
        // cleared seat would still be listed there.
        for (auto& [index, seat] : room.equipSeatPair) {
            if (!Lacks(*seat, room.RoomType)) continue;
            seat->Clear();
            room.RemoveWaitSeat(index);
            left = true;
        }
        // Only a full room changes state, since it now has a place again; a locked one stays
        // locked.
        if (left && room.CurRoomState == RoomState::full) room.CurRoomState = RoomState::free;

        // Erasing returns the next place, so the loop steps on by itself only when it keeps an
        // entry.
        for (auto place = room.diaryBubblePairs.begin(); place != room.diaryBubblePairs.end();) {
            std::erase_if(place->second, [&](auto& page) { return LacksGuest(page.VisitorID); });
            place = place->second.empty() ? room.diaryBubblePairs.erase(place) : place + 1;
        }
    }

    // Adds what a freshly built room has and the saved one lacks, and never overwrites a saved
    // piece. With 2 slots saved and 4 in the fresh room, slots 2 and 3 are appended.
    static void AddLostSlots(RoomSaveData& room, const RoomSaveData& fresh) {
        auto topUp = [](auto& saved, auto& all) {
            for (size_t slot = saved.size(); slot < all.size(); ++slot) saved.push_back(all[slot]);
        };
        for (auto& [type, piece] : fresh.CurFurnitureSaveData)
            if (!room.CurFurnitureSaveData.contains(type)) room.CurFurnitureSaveData[type] = piece;
        topUp(room.CurFuncFurnSaveData, fresh.CurFuncFurnSaveData);
        for (auto& [type, pieces] : fresh.AllFurnSaveData) topUp(room.AllFurnSaveData[type], pieces);
    }

    void Furniture(RoomSaveData& room, const RoomData& data) {
        auto display = tables.GetRoomDisplayData(data.displayID);
        RoomSaveData fresh(data, display ? *display : RoomDisplayData());
        // Has to come before room.Pieces() is read, so that the added pieces are checked as well.
        AddLostSlots(room, fresh);
        auto firstPieces = fresh.Pieces();
        for (auto& piece : room.Pieces()) {
            // An empty ID is replaced too, but not logged, because Lacks isn't called for it.
            if (!piece->ID.empty() && !Lacks(bool(tables.GetFurnitureDisplayData(piece->ID)), "furniture", piece->ID)) continue;
            auto first = std::ranges::find(firstPieces, piece->FurnitureType, [](auto& one) { return one->FurnitureType; });
            // With no piece of that type in the fresh room there is nothing to put in its place,
            // so the unknown ID stays.
            if (first == firstPieces.end()) continue;
            piece->ID = (*first)->ID;
            piece->EquipType = (*first)->EquipType;
        }
    }
};

}  // namespace

// The flag works in steps: 1 deletes both groups of files, 2 only the second, and a higher one
// neither. A positive flag is reset at the end, so the deletion isn't repeated at the next call.
void DeleteOlderRecords() {
    int flag = UserManager::DeleFileFlag();
    if (flag <= 0) return;
    if (flag == 1)
        for (const char* key : {FurnitureSaveDataPath, UnlockDataPath}) FileUtils::DeleteData(key);
    if (flag <= 2)
        for (const char* key : {VisitorSaveDataPath_Normal, ServiceSaveDataPath_Normal, DemandSaveDataPath_Normal, TaskSaveDataPath,
                                HotelEventSaveDataPath_Normal})
            FileUtils::DeleteData(key);
    UserManager::ResetDeleFileFlag();
}

// Replaces the seats of each seaGuest room with new ones, 0 to 3. Whoever was saved on the old
// seats is lost, and the waiting list goes because its entries refer to those seats.
void ReseatSeaGuestRooms(const Table<int, RoomSaveData>& rooms) {
    constexpr int SEATS = 4;
    for (auto& [id, room] : rooms) {
        if (room->RoomType != RoomType::seaGuest) continue;
        room->equipSeatPair.clear();
        for (int seat = 0; seat < SEATS; ++seat) room->AddSeat(seat);
        room->waitDemandSeatList.clear();
    }
}

void MergeOlderWaiters(WaiterSaveData& waiters, HotelTheme theme) {
    constexpr int MOST_ADVERTS = 10;
    if (theme == HotelTheme::sea) return;
    // The older file is only read and not removed here, so merging twice would add its advert
    // counts twice.
    auto older = FileUtils::ReadOrNew<WaiterSaveData>(theme == HotelTheme::terror ? WaiterSaveDataPath_Terror : WaiterSaveDataPath_Normal);
    for (auto& [id, before] : older.dataInfoPair) {
        auto& info = waiters.dataInfoPair[id];
        // A waiter known to both records gets the sum up to the limit: 7 and 6 make 10. One known
        // only to the older record is taken over whole.
        if (info) info->adTimes = std::min(info->adTimes + before->adTimes, MOST_ADVERTS);
        else info = before;
        info->SetDTMark();
    }
    for (int id : older.owned) AddOnce(waiters.owned, id);
}

void DropUnknown(const Rows<RoomSaveData>& rooms, VisitorPoolSaveData& pool) {
    Audit audit;
    if (audit.tables.GetVisitorDatas().empty()) return;  // tables that didn't load are no reason to empty the hotel
    for (auto& room : rooms) {
        auto data = HotelCrossResources::GetRoomData(room->ID);
        // A room without table data is noted and left as it is, since there is nothing to check it
        // against.
        if (audit.Lacks(bool(data), "room", room->ID)) continue;
        audit.Guests(*room);
        audit.Furniture(*room, *data);
    }
    // The cache is cleared only when a guest really left the pool.
    if (std::erase_if(pool.Pool, [&](int guest) { return audit.LacksGuest(guest); })) pool.ClearCache();
    if (!audit.unknown.empty())
        Log::Warning(fmt::format("The hotel's save names what its tables lack, which is left out: {}", fmt::join(audit.unknown, ", ")));
}

}  // namespace hotel::SaveRepairs
