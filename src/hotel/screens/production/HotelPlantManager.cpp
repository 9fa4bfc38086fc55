#include "hotel/screens/production/HotelPlantManager.h"

#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/simulation/HotelLogicManager.h"
#include "hotel/records/HotelPanels.h"

namespace hotel {

namespace {

std::shared_ptr<RoomDisplay> MakeController(int id, std::shared_ptr<RoomInfo> info) {
    return HotelPlantManager::Exists() ? std::make_shared<PlantRoomDisplay>(id, std::move(info), HotelPlantManager::I()) : nullptr;
}
const bool REGISTERED = RoomDisplay::Register(RoomType::plant, MakeController);

void ShowWork(int room, PlantEquipType product, bool working) {
    HotelLogicManager::I().FurnitureWorkState(room, product, working);
    UIPanelManager::I().Notification(HotelPlant_WorkState, product, working);
}

}  // namespace

HotelPlantManager& HotelPlantManager::I() {
    if (!Exists()) throw std::logic_error("No production room is open");
    return Create();
}

HotelPlantManager::HotelPlantManager() {
    for (auto& room : HotelCrossResources::GetRoomDatas(false)) {
        ServiceTypeWithRoomIDPair[room->serviceType] = room->ID;
        for (const FurnitureData& machine : room->furnitures)
            PlantTypeWithRoomIDPair[HotelCommon::ToPlantType(machine.equipType)] = room->ID;
    }
}

void HotelPlantManager::Ready() {
    ready = true;
    OnUpdate();
}

void HotelPlantManager::OnUpdate() {
    if (!ready) return;
    for (auto& [room, work] : record->plantAssignWithRoom)
        if (!work->plantQueue.empty()) Produce(room);
}

PlantAssignmentData& HotelPlantManager::GetAssignmentDataByRoom(int room) {
    if (auto& known = Lookup(record->plantAssignWithRoom, room)) return *known;
    return *(record.Change().plantAssignWithRoom[room] = std::make_shared<PlantAssignmentData>());
}

PlantOperateData& HotelPlantManager::GetOperateData(PlantEquipType product) {
    if (auto& known = Lookup(record->operateDataPairs, product)) return *known;
    PlantOperateData fresh{.type = product, .count = ServiceOf(product).initialNum};
    return *(record.Change().operateDataPairs[product] = std::make_shared<PlantOperateData>(fresh));
}

// ---- machines ----

void HotelPlantManager::PlantUnlock(PlantEquipType product) { AddOnce(record.Change().unlockPlantTypes, product); }

bool HotelPlantManager::UnlockPlantMachine(int room, FurnitureType type, int index) {
    if (HotelDataManager::I().GetRoomSaveData(room, true)->GetFurnitureSaveData(type, index)->openDisplay) return false;
    UIPanelManager::I().ShowPanel(FURNITURE_OPEN_PANEL, room, type, index);
    return true;
}

int HotelPlantManager::GetRoomIDByPlantType(PlantEquipType product) const {
    const int* room = PlantTypeWithRoomIDPair.Get(product);
    return room ? *room : -1;
}

int HotelPlantManager::GetRoomIDByServiceType(ServiceType type) const {
    const int* room = ServiceTypeWithRoomIDPair.Get(type);
    return room ? *room : -1;
}

bool HotelPlantManager::ProfitFlag(PlantEquipType product) {
    int room = GetRoomIDByPlantType(product);
    return room >= 0 && !Lookup(PlantProfitPair(room), product).empty();
}

// ---- lines ----

void HotelPlantManager::Order(PlantEquipType product, int units) {
    PlantOperateData& line = GetOperateData(product);
    line.queue += units;
    line.mission += units;
    if (line.markDT.empty()) line.markDT.Set();
    SavePlantSaveData();
}

std::vector<PlantEquipType> HotelPlantManager::BusyProducts(int room) {
    std::vector<PlantEquipType> busy = GetAssignmentDataByRoom(room).plantQueue;
    std::erase_if(busy, [this](PlantEquipType product) { return GetOperateData(product).queue < 1; });
    return busy;
}

void HotelPlantManager::CompletedPlantAssign(int room) {
    for (PlantEquipType product : BusyProducts(room)) {
        int units = GetOperateData(product).queue;
        GetOperateData(product).Clear();
        HotelLogicManager::I().FurnitureBurstStar(room, product, units, true);
        ShowWork(room, product, false);
        SavePlantSaveData();
    }
}

void HotelPlantManager::Produce(int room) {
    UIPanelManager& panels = UIPanelManager::I();
    for (PlantEquipType product : BusyProducts(room)) {
        PlantOperateData& line = GetOperateData(product);
        if (line.markDT.empty() || line.markDT.Get() > Now()) line.markDT.Set();
        double each = std::max(ServiceOf(product).cd, 1.0f), spent = (Now() - line.markDT.Get()).TotalSeconds();
        int finished = static_cast<int>(std::min<double>(spent / each, line.queue));
        if (finished > 0) {
            line.queue -= finished;
            line.markDT.Set(line.markDT.Get() + TimeSpan::Seconds(finished * each));
            if (line.queue == 0) line.Clear();
            HotelLogicManager::I().FurnitureBurstStar(room, product, finished, true);
            SavePlantSaveData();
        }
        ShowWork(room, product, line.queue > 0);
        panels.Notification(HotelPlant_TimeCold, product, static_cast<float>(each - std::fmod(spent, each)));
    }
    HotelLogicManager::I().PlantWorkSate(room, !BusyProducts(room).empty());
    panels.Notification(HotelPlant_RefreshQueue, std::nullopt);
}

// ---- stock ----

std::shared_ptr<ServiceData> HotelPlantManager::FindService(PlantEquipType product) {
    for (auto& [id, service] : HotelResources::I().GetServiceDataPair())
        if (service->plantType == product) return service;
    return nullptr;
}

const ServiceData& HotelPlantManager::ServiceOf(PlantEquipType product) {
    static const ServiceData NONE;
    auto service = FindService(product);
    return service ? *service : NONE;
}

void HotelPlantManager::ServiceCountAdd(const std::string& service, int count) {
    if (auto data = HotelResources::I().GetServiceData(service)) ServiceCountAdd(*data, count);
}

void HotelPlantManager::ServiceCountAdd(const ServiceData& service, int count) {
    GetOperateData(service.plantType).count += count;
    SavePlantSaveData();
    HotelLogicManager::I().ChangeServicesCount(service.ID);
    UIPanelManager::I().Notification(Service_updateOptionWithID, service.ID);
}

void HotelPlantManager::ServiceCountReduce(const ServiceData& service) {
    int& stock = GetOperateData(service.plantType).count;
    if (stock <= 0) return;
    --stock;
    SavePlantSaveData();
}

}  // namespace hotel
