#pragma once
#include "hotel/economy/Table.h"
#include "hotel/records/HotelTables.h"
#include "hotel/records/RoomData.h"

namespace hotel {

// The tables that outlive the hotel's managers, since the store and the star counter need them while no hotel is shown:
// rooms, star levels, and what furniture costs. What isn't there, or isn't loaded, reads as null or empty.
class HotelCrossResources {
public:
    static void LoadResources(bool invoke);  // queues what is missing; `invoke` also starts the loading pass
    static bool ResourceReady();
    static void ChangeTheme();

    static bool HasRooms();
    static const Rows<RoomData>& GetRoomDatas(bool overGround);
    static std::shared_ptr<RoomData> GetRoomData(int id);       // of the shown theme
    static std::shared_ptr<RoomData> GetOtherRoomData(int id);  // of another one's tower

    static const std::vector<StarData>& GetStarDatas();
    static const StarData* CurrentStarData();  // of the player's level, or the last when that lies beyond the table

    // These are read at once when they are missing: furniture is sold and granted at any time.
    static std::shared_ptr<FurnitureUnLockData> GetFurnitureUnLockData(const std::string& id);
    static Rows<FurnitureUnLockData> GetFurnitureUnlockDatasWithType(FurnitureType type);
    static const OrderedMap<FurnitureType, FurnitureSaleInfo>& FurnSaleInfoPair();
    static const Table<std::string, FurnitureSaleInfoRES>& FurnSaleInfoPairRES();
};

}  // namespace hotel
