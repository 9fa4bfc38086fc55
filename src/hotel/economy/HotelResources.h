#pragma once
#include "engine/assets/Picture.h"
#include "engine/skeleton/SkeletonData.h"
#include "engine/sound/SoundClip.h"
#include "framework/assets/ResourcesType.h"
#include "hotel/economy/HotelCrossResources.h"
#include "hotel/economy/HotelManagers.h"
#include "hotel/records/VisitorDiary.h"

class Template;

namespace hotel {

// Loads what the hotel and its handbook are made of, and looks it up. It comes in three sets, each let go as a whole: the
// handbook's, what all themes share, and the shown theme's. What isn't there, or isn't loaded, reads as null or empty.
class HotelResources : public HotelManager<HotelResources, HotelSlot::resources> {
public:
    void Init() override {}
    void Disposeable(bool disposing) override;

    void LoadResources(Action<> call);             // everything
    void LoadResourcesIllustrated(Action<> call);  // the handbook's, behind the loading screen when something is missing
    void ChangeTheme();

    // ---- services ----
    std::shared_ptr<ServiceData> GetServiceData(const std::string& id) const { return Lookup(services_, id); }
    const Table<std::string, ServiceData>& GetServiceDataPair() const { return services_; }
    const Rows<ServiceData>& GetServiceDatasWithType(ServiceType type) const { return Lookup(servicesByType_, type); }
    std::vector<std::string> GetServiceKeysWithStarLv(int level) const;  // the shown theme's up to that level, the highest first
    std::shared_ptr<ServicePurchaseData> GetServicePurchaseDataByStarLv(int level) const { return Lookup(theme_.cars, level); }
    int GetDemandTimeCold(int livedInRooms) const;

    // ---- guests ----
    std::shared_ptr<VisitorData> GetVisitorData(int id) const { return Lookup(visitors_, id); }
    const Table<int, VisitorData>& GetVisitorDatas() const { return visitors_; }
    const Rows<VisitorData>& GetVisitorDatasWithQuality(AvatarQuality quality) const { return Lookup(visitorsByQuality_, quality); }
    std::shared_ptr<VisitorDisplayData> GetVisitorDisplayData(int id) const { return Lookup(visitorDisplays_, id); }
    const Table<int, VisitorDisplayData>& GetVisitorDisplayDatas() const { return visitorDisplays_; }
    std::shared_ptr<VisitorAnimationData> GetVisitorAnimationData(VisitorAnimationState state) const { return Lookup(animations_, state); }
    std::shared_ptr<VisitorDiaryData> GetVisitorDiaryData(int id) const { return Lookup(diaries_, id); }
    std::shared_ptr<VisitorPoolData> GetVisitorPoolData(int id) const { return Lookup(theme_.pools, id); }

    // ---- rooms and furniture ----
    std::shared_ptr<RoomDisplayData> GetRoomDisplayData(int id) const { return Lookup(roomDisplays_, id); }
    std::shared_ptr<FurnitureDisplayData> GetFurnitureDisplayData(const std::string& id) const { return Lookup(furnitureDisplays_, id); }
    std::shared_ptr<FurnitureUnLockData> GetFurnitureUnLockData(const std::string& id) const {
        return HotelCrossResources::GetFurnitureUnLockData(id);
    }
    Rows<FurnitureUnLockData> GetFurnitureUnlockDatasWithType(FurnitureType type) const {
        return HotelCrossResources::GetFurnitureUnlockDatasWithType(type);
    }
    // No table is indexed by the machines of the production room.
    std::shared_ptr<ServiceData> GetServiceDataByPlantType(PlantEquipType) const { return nullptr; }
    std::shared_ptr<FurnitureDisplayData> GetFurnitureDisplayDataByPlantType(PlantEquipType) const { return nullptr; }

    // ---- staff, events and progress ----
    std::shared_ptr<WaiterData> GetWaiterData(int id) const { return Lookup(theme_.waiters, id); }
    const Table<int, WaiterData>& GetWaiterDataPair(HotelTheme theme) const { return Lookup(theme_.waitersByTheme, theme); }
    std::shared_ptr<HotelEventData> GetEventData(int id) const { return Lookup(theme_.events, id); }
    const Table<int, HotelEventData>& GetEventDataPair() const { return theme_.events; }
    std::shared_ptr<StarRewardData> GetStarRewardData(int level) const { return Lookup(starRewards_, level); }
    ServiceCounts GetStarRewards(int levelBefore, int level) const;  // of each level above levelBefore, up to level
    const Rows<TaskData>& GetTaskDatas() const { return tasks_; }
    const Rows<CompensateData>& GetCompensateDatas() const { return compensations_; }
    const Table<int, CompensateCar>& GetCompensateCarDatas() const { return carCompensations_; }

    // ---- templates, by the name of their root: the common ones first, then the theme's. Raises when there is none ----
    const Template& GetPrefabByName(const std::string& name) const;
    SoundClip GetAudioClip(const std::string& name) const { return SoundClip::Find(name); }

    // ---- figures: by the name of a file with the set's label, or by a whole address ----
    SkeletonAsset GetVisitorSkeletonAsset(const std::string& name) const;
    SkeletonAsset GetFurnitureSkeletomAsset(const std::string& name) const { return Figure(theme_.furnitureFigures, name); }
    SkeletonAsset GetWaiterSkeletonAsset(const std::string& name) const { return Figure(theme_.waiterFigures, name); }
    SkeletonAsset GetEventSkeletonAsset(const std::string& name) const { return Figure(theme_.eventFigures, name); }
    SkeletonAsset GetOthersSkeletonAsset(const std::string& name) const { return Figure(otherFigures_, name); }
    SkeletonAsset GetUnknownVisitorSkeletonAsset() const;  // any of the theme's

    // ---- pictures: by a whole address, as the tables give it, or by the name of one in the folder said here ----
    Picture GetRoomSprite(const std::string& name) const { return Sprite("hotel", name); }
    Picture GetFurnitureSprite(const std::string& name, FurnitureType type) const;  // of the standard theme's kinds only
    Picture GetWaiterHeadSprite(const std::string& name) const { return Sprite("portrait", name); }
    Picture GetVisitorHeadSprite(const std::string& name) const { return Sprite("portrait", name); }
    Picture GetStampSpriteVisitor(const std::string& name) const { return Sprite("portrait", name); }
    Picture GetStampDiarySpriteVisitor(const std::string& name) const { return Sprite("portrait", name); }
    Picture GetDiaryPhoto(const std::string& name) const { return Sprite("portrait", name); }
    Picture GetStampSpriteFurniture(const std::string& name) const { return Sprite("furniture", name); }
    Picture GetServiceSprite(const std::string& name) const { return Sprite("hotel", name); }
    Picture GetUIGizmosSprite(const std::string& name) const { return Sprite("hotel", name); }
    Picture GetDiaryBookSprite(const std::string& name) const { return Sprite("handbook", name); }

private:
    using Figures = OrderedMap<std::string, SkeletonAsset>;
    using Prefabs = Table<std::string, const Template>;
    void CheckIllustratedResourcesCommon();
    void LoadCommonResources();
    void LoadThemeResources();
    template <class Key, class T>
    void Queue(ResourcesType group, const char* file, Table<Key, T>& table, Key T::* key);
    void Queue(ResourcesType group, const char* label, Figures& figures);
    void Queue(ResourcesType group, const char* label, Prefabs& prefabs);
    static SkeletonAsset Figure(const Figures& figures, const std::string& name);
    static Picture Sprite(const char* folder, const std::string& name);

    Table<std::string, ServiceData> services_;
    OrderedMap<ServiceType, Rows<ServiceData>> servicesByType_;
    OrderedMap<int, Rows<ServiceData>> servicesByLevel_;
    Table<int, VisitorData> visitors_;
    OrderedMap<AvatarQuality, Rows<VisitorData>> visitorsByQuality_;
    Table<int, VisitorDisplayData> visitorDisplays_;
    Table<int, VisitorDiaryData> diaries_;
    Table<std::string, FurnitureDisplayData> furnitureDisplays_;
    Figures otherFigures_;

    Table<int, RoomDisplayData> roomDisplays_;
    Table<VisitorAnimationState, VisitorAnimationData> animations_;
    Rows<TaskData> tasks_;
    Rows<CompensateData> compensations_;
    Table<int, CompensateCar> carCompensations_;
    Table<int, StarRewardData> starRewards_;
    Figures visitorFigures_;
    Prefabs prefabs_;

    struct {
        Table<int, HotelEventData> events;
        Table<int, WaiterData> waiters;
        OrderedMap<HotelTheme, Table<int, WaiterData>> waitersByTheme;
        MiscellaneousData miscellaneous;
        Table<int, ServicePurchaseData> cars;
        Table<int, VisitorPoolData> pools;
        Figures furnitureFigures, visitorFigures, waiterFigures, unknownFigures, eventFigures;
        Prefabs prefabs;
    } theme_;
};

}  // namespace hotel
