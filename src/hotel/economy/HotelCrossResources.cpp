/*
 * Loads the room, star and furniture tables into one session-wide object and answers lookups from
 * it. LoadResources queues the theme's tables along with the unlock table, and the loaded call
 * sets ready; unlocks and prices can also be read on demand. ChangeTheme drops the theme's tables
 * but keeps unlocks and prices, whose addresses don't depend on a theme.
 */
#include "hotel/economy/HotelCrossResources.h"

#include "framework/player/PropertyManager.h"
#include "hotel/economy/QueueTable.h"
#include "hotel/economy/ThemedCommon.h"

namespace hotel {

using namespace HotelCommon;

namespace {

struct Tables : Object {
    bool ready = false;
    HotelTheme theme{};
    RoomDatas roomLists;
    Table<int, RoomData> rooms, otherRooms;
    std::vector<StarData> stars;
    Table<std::string, FurnitureUnLockData> unlocks;
    OrderedMap<FurnitureType, Rows<FurnitureUnLockData>> unlocksByType;
    std::optional<OrderedMap<FurnitureType, FurnitureSaleInfo>> prices;
    std::optional<Table<std::string, FurnitureSaleInfoRES>> pricesRES;

    // Rooms above and under ground share one index, while roomLists keeps them apart; the index
    // and the lists point to the same objects.
    void TakeRooms(RoomDatas lists) {
        roomLists = std::move(lists);
        rooms = IndexBy(roomLists.overGround, &RoomData::ID);
        for (auto& room : roomLists.underGround) rooms[room->ID] = room;
    }
    void TakeUnlocks(Rows<FurnitureUnLockData> rows) {
        // Indexed before the erase, so that DELE_CURTAIN_ID can still be looked up by its ID but
        // doesn't appear under its type.
        unlocks = IndexBy(rows, &FurnitureUnLockData::ID);
        std::erase_if(rows, [](auto& row) { return row->ID == DELE_CURTAIN_ID; });
        unlocksByType = GroupBy(rows, &FurnitureUnLockData::type);
    }
};

Tables& TheTables() { return Session::Get<Tables>(); }

template <class Shape>
Shape ReadNow(const std::string& address) {
    auto file = Session::Get<Assets>().Get<JsonTable>(address);
    // A missing or empty file gives an empty table instead of an error.
    return file && !file->bytes.empty() ? JsonUtils::ToObject<Shape>(file->bytes) : Shape();
}

std::string UnlockAddress() { return TableAddress(ADDRESS_CONFIG_PATH_COMMON, "FurnitureUnLockData"); }

Tables& WithUnlocks() {
    Tables& tables = TheTables();
    // An empty result is not remembered here: the next call reads again.
    if (tables.unlocks.empty()) tables.TakeUnlocks(ReadNow<Rows<FurnitureUnLockData>>(UnlockAddress()));
    return tables;
}

}  // namespace

void HotelCrossResources::LoadResources(bool invoke) {
    Tables& tables = TheTables();
    if (tables.theme != ShownTheme()) ChangeTheme();  // the hotel was left in the middle of a switch
    if (tables.ready) return;
    tables.theme = ShownTheme();

    auto queueRooms = [&](HotelTheme theme, auto use) {
        QueueTable<RoomDatas>(ResourcesType::hotel_Temp, TableAddress(ConfigPathOf(theme), "RoomData"), &tables, use);
    };
    if (tables.unlocks.empty())
        QueueTable<Rows<FurnitureUnLockData>>(ResourcesType::hotel, UnlockAddress(), &tables, [&](auto rows) { tables.TakeUnlocks(rows); });
    if (tables.rooms.empty()) queueRooms(tables.theme, [&](RoomDatas lists) { tables.TakeRooms(std::move(lists)); });
    // Rooms of all the other themes go into one index, without those underground.
    for (HotelTheme theme : ALL_THEMES)
        if (theme != tables.theme)
            queueRooms(theme, [&](const RoomDatas& lists) {
                for (auto& room : lists.overGround) tables.otherRooms[room->ID] = room;
            });
    if (tables.stars.empty())
        QueueTable<std::vector<StarData>>(ResourcesType::hotel_Temp, TableAddress(ADDRESS_CONFIG_PATH(), "StarData"), &tables,
                                          [&](auto stars) { tables.stars = std::move(stars); });
    // Set only by the loaded call, so a caller has to wait for ResourceReady after queuing.
    AddressablesUtils::AddLoadedCall({&tables, [&] { tables.ready = true; }});
    if (invoke) AddressablesUtils::LoadingInvoke();
}

bool HotelCrossResources::ResourceReady() { return TheTables().ready; }

void HotelCrossResources::ChangeTheme() {
    Tables& tables = TheTables();
    // roomLists and theme stay as they are until the next load, so GetRoomDatas may still hold the
    // former theme's rooms; HasRooms tells the difference.
    tables.rooms.clear();
    tables.otherRooms.clear();
    tables.stars.clear();
    tables.ready = false;
}

// Filled tables aren't enough: after a switch they may still belong to the former theme.
bool HotelCrossResources::HasRooms() { return !TheTables().rooms.empty() && TheTables().theme == ShownTheme(); }

const Rows<RoomData>& HotelCrossResources::GetRoomDatas(bool overGround) {
    return overGround ? TheTables().roomLists.overGround : TheTables().roomLists.underGround;
}

std::shared_ptr<RoomData> HotelCrossResources::GetRoomData(int id) { return Lookup(TheTables().rooms, id); }
std::shared_ptr<RoomData> HotelCrossResources::GetOtherRoomData(int id) { return Lookup(TheTables().otherRooms, id); }
const std::vector<StarData>& HotelCrossResources::GetStarDatas() { return TheTables().stars; }

const StarData* HotelCrossResources::CurrentStarData() {
    auto& stars = GetStarDatas();
    // With six rows, level 9 gives row 5 and a level below 0 gives row 0. The pointer leads into
    // the table and must not be kept across ChangeTheme.
    return stars.empty() ? nullptr : &stars[std::clamp<int>(PropertyManager::UserStarLv(), 0, std::ssize(stars) - 1)];
}

std::shared_ptr<FurnitureUnLockData> HotelCrossResources::GetFurnitureUnLockData(const std::string& id) {
    return Lookup(WithUnlocks().unlocks, id);
}

Rows<FurnitureUnLockData> HotelCrossResources::GetFurnitureUnlockDatasWithType(FurnitureType type) {
    return Lookup(WithUnlocks().unlocksByType, type);
}

const OrderedMap<FurnitureType, FurnitureSaleInfo>& HotelCrossResources::FurnSaleInfoPair() {
    auto& prices = TheTables().prices;
    // The optional records that the file was read, so even an empty result is kept and not read
    // again.
    if (!prices) prices = ReadNow<OrderedMap<FurnitureType, FurnitureSaleInfo>>("Config/FurnitureSaleInfo");
    return *prices;
}

const Table<std::string, FurnitureSaleInfoRES>& HotelCrossResources::FurnSaleInfoPairRES() {
    auto& prices = TheTables().pricesRES;
    if (!prices) prices = IndexBy(ReadNow<Rows<FurnitureSaleInfoRES>>("Config/FurnitureSaleInfo_RES"), &FurnitureSaleInfoRES::id);
    return *prices;
}

}  // namespace hotel
