#pragma once
#include "engine/base/Session.h"
#include "framework/base/Saved.h"
#include "hotel/house/simulation/rooms/PlantRoomDisplay.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/HotelTables.h"
#include "hotel/screens/production/HotelPlantSaveData.h"

namespace hotel {

// Runs the machines of the production rooms by the clock: ordered units wait in a machine's line, and burst out of it one by
// one. It exists once the hotel's screen has opened those rooms.
class HotelPlantManager : public Production {
public:
    static HotelPlantManager& Create() { return Session::Get<HotelPlantManager>(); }
    static bool Exists() { return Session::Peek<HotelPlantManager>() != nullptr; }
    static HotelPlantManager& I();  // raises until then

    HotelPlantManager();
    void Ready();  // catches up on the time away
    void OnUpdate();

    PlantAssignmentData& GetAssignmentDataByRoom(int room);
    PlantOperateData& GetOperateData(PlantEquipType product);
    Piles& PlantProfitPair(int room) override { return GetAssignmentDataByRoom(room).plantProfitPair; }
    void SavePlantSaveData() override { record.Change(); }

    // ---- machines ----
    bool PlantIsUnlock(PlantEquipType product) { return Contains(record->unlockPlantTypes, product); }
    void PlantUnlock(PlantEquipType product);
    static bool UnlockPlantMachine(int room, FurnitureType type, int index);  // offers to build it; false when it stands
    int GetRoomIDByPlantType(PlantEquipType product) const;                   // -1 for none
    int GetRoomIDByServiceType(ServiceType type) const;
    bool ProfitFlag(PlantEquipType product);  // some of it waits to be collected

    // ---- lines ----
    void Order(PlantEquipType product, int units);
    std::vector<PlantEquipType> BusyProducts(int room);
    void CompletedPlantAssign(int room);  // all at once

    // ---- stock ----
    static std::shared_ptr<ServiceData> FindService(PlantEquipType product);  // the first that names it
    const ServiceData& ServiceOf(PlantEquipType product) override;
    void ServiceCountAdd(const std::string& service, int count);
    void ServiceCountAdd(const ServiceData& service, int count) override;
    void ServiceCountReduce(const ServiceData& service);

private:
    void Produce(int room);

    Saved<HotelPlantSaveData> record{HotelCommon::HotelPlantSaveDataPath};
    OrderedMap<PlantEquipType, int> PlantTypeWithRoomIDPair;
    OrderedMap<ServiceType, int> ServiceTypeWithRoomIDPair;
    bool ready = false;
};

}  // namespace hotel
