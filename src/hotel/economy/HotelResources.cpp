#include "hotel/economy/HotelResources.h"

#include "doors/Decode.h"
#include "engine/base/Random.h"
#include "framework/assets/ResourcesUtils.h"
#include "framework/base/ABTestManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/QueueTable.h"
#include "platform/language/I18n.h"
#include "platform/services/EventManager.h"

namespace hotel {

using namespace HotelCommon;

namespace {

constexpr ResourcesType HANDBOOK = ResourcesType::Illustrated, COMMON = ResourcesType::hotel, THEME = ResourcesType::hotel_Temp;

std::string Address(ResourcesType group, const char* file) {
    return TableAddress(group == THEME ? ADDRESS_CONFIG_PATH() : ADDRESS_CONFIG_PATH_COMMON, file);
}

bool IsAddress(const std::string& name) { return name.find_first_of("/:") != std::string::npos; }
std::string FileName(const std::string& address) { return address.substr(address.rfind('/') + 1); }

void Release(std::initializer_list<ResourcesType> groups) {
    for (ResourcesType group : groups) {
        AddressablesUtils::ReleaseAll(group);
        ResourcesUtils::UnloadAll(group);
    }
    EventManager::EventTimmer(ETimmerType::Hotel, false);
}

}  // namespace

template <class Key, class T>
void HotelResources::Queue(ResourcesType group, const char* file, Table<Key, T>& table, Key T::* key) {
    if (table.empty()) QueueTable<Rows<T>>(group, Address(group, file), this, [&table, key](auto rows) { table = IndexBy(rows, key); });
}

void HotelResources::Queue(ResourcesType group, const char* label, Figures& figures) {
    if (!figures.empty() || !*label || !AddressablesUtils::Has<SkeletonAsset>(label)) return;
    AddressablesUtils::LoadAssetsAsync<SkeletonAsset>(group, label, {this, [&figures](const std::vector<SkeletonAsset>& loaded) {
        for (auto& one : loaded) figures[FileName(one.Address())] = one;
    }});
}

void HotelResources::Queue(ResourcesType group, const char* label, Prefabs& prefabs) {
    if (!prefabs.empty() || !AddressablesUtils::Has<Template>(label)) return;
    AddressablesUtils::LoadAssetsAsync<Template>(group, label,
                                                 {this, [&prefabs](const std::vector<std::shared_ptr<const Template>>& loaded) {
        for (auto& one : loaded)
            if (one) prefabs[one->Tree().Name()] = one;
    }});
}

void HotelResources::LoadResources(Action<> call) {
    CheckIllustratedResourcesCommon();
    HotelCrossResources::LoadResources(false);
    LoadCommonResources();
    if (TutorialManager::Data().decodeLevel_1) ModuleManager::I().Notification(MSG_LevelListLoadResources, false, {});
    LoadThemeResources();
    AddressablesUtils::AddLoadedCall(call);
    AddressablesUtils::LoadingInvoke();
}

void HotelResources::LoadResourcesIllustrated(Action<> call) {
    CheckIllustratedResourcesCommon();
    if (!AddressablesUtils::CheckLoading()) return call();
    UIPanelManager::I().ShowLoading();
    AddressablesUtils::AddLoadedCall({this, [call] { UIPanelManager::I().EndLoading(call); }});
    AddressablesUtils::LoadingInvoke();
}

void HotelResources::CheckIllustratedResourcesCommon() {
    Queue(HANDBOOK, "Spine_Others_Common", otherFigures_);
    if (!I18n::Instance().HasExt(LANGUAGE_DIARY))
        AddressablesUtils::LoadAssetAsync<TextPackage>(HANDBOOK, Address(HANDBOOK, "Language_Diary"),
                                                       {this, [](const std::shared_ptr<const TextPackage>& texts) {
            if (texts) I18n::Instance().AddExt(LANGUAGE_DIARY, texts);
        }});
    if (services_.empty())
        QueueTable<Rows<ServiceData>>(HANDBOOK, Address(HANDBOOK, "ServicesData"), this, [this](auto rows) {
            services_ = IndexBy(rows, &ServiceData::ID);
            servicesByType_ = GroupBy(rows, &ServiceData::type);
            std::erase_if(rows, [](auto& row) { return row->type == ServiceType::none; });
            servicesByLevel_ = GroupBy(rows, &ServiceData::unlockLevel);
        });
    if (visitors_.empty())
        QueueTable<Rows<VisitorData>>(HANDBOOK, Address(HANDBOOK, "VisitorData"), this, [this](auto rows) {
            visitors_ = IndexBy(rows, &VisitorData::ID);
            visitorsByQuality_ = GroupBy(rows, &VisitorData::quality);
        });
    Queue(HANDBOOK, "VisitorDisplayData", visitorDisplays_, &VisitorDisplayData::ID);
    Queue(HANDBOOK, "FurnitureDisplayData", furnitureDisplays_, &FurnitureDisplayData::ID);
    Queue(HANDBOOK, "VisitorDiaryData", diaries_, &VisitorDiaryData::id);
}

void HotelResources::LoadCommonResources() {
    Queue(COMMON, ADDRESS_HOTEL_PREFABS_COMMON, prefabs_);
    Queue(COMMON, "Spine_Visitor_Common", visitorFigures_);
    Queue(COMMON, "RoomDisplayData", roomDisplays_, &RoomDisplayData::ID);
    if (tasks_.empty())
        QueueTable<Rows<TaskData>>(COMMON, Address(COMMON, ABTestManager::Hotel_RES() ? "TaskData_RES" : "TaskData"), this,
                                   [this](auto rows) { tasks_ = std::move(rows); });
    Queue(COMMON, "VisitorAnimationData", animations_, &VisitorAnimationData::type);
    Queue(COMMON, "CompensateCar", carCompensations_, &CompensateCar::starLevel);
    if (compensations_.empty())
        QueueTable<Rows<CompensateData>>(COMMON, Address(COMMON, "Compensate"), this,
                                         [this](auto rows) { compensations_ = std::move(rows); });
    Queue(COMMON, "StarRewardData", starRewards_, &StarRewardData::level);
}

void HotelResources::LoadThemeResources() {
    Queue(THEME, ADDRESS_SPINE_FURNITURE(), theme_.furnitureFigures);
    Queue(THEME, ADDRESS_SPINE_VISITOR_THEME(), theme_.visitorFigures);
    Queue(THEME, "HotelEventData", theme_.events, &HotelEventData::id);
    QueueTable<Rows<WaiterData>>(THEME, Address(THEME, "WaiterData"), this, [this](auto rows) {
        theme_.waiters = IndexBy(rows, &WaiterData::id);
        for (auto& waiter : rows) theme_.waitersByTheme[waiter->hotelTheme][waiter->id] = waiter;
    });
    QueueTable<MiscellaneousData>(THEME, Address(THEME, "MiscellaneousData"), this, [this](auto data) { theme_.miscellaneous = data; });
    Queue(THEME, ADDRESS_SPINE_WAITER(), theme_.waiterFigures);
    Queue(THEME, ADDRESS_HOTEL_PREFABS(), theme_.prefabs);
    Queue(THEME, "ServicePurchaseData", theme_.cars, &ServicePurchaseData::starLevel);
    Queue(THEME, ADDRESS_SPINE_VISITOR_UNKONWN(), theme_.unknownFigures);
    Queue(THEME, ADDRESS_SPINE_EVENT(), theme_.eventFigures);
    Queue(THEME, "VisitorPoolData", theme_.pools, &VisitorPoolData::id);
}

void HotelResources::ChangeTheme() {
    theme_ = {};
    otherFigures_.clear();
    Release({THEME});
}

void HotelResources::Disposeable(bool) { Release({HANDBOOK, COMMON, THEME}); }

std::vector<std::string> HotelResources::GetServiceKeysWithStarLv(int level) const {
    std::vector<std::string> keys;
    for (; level >= 0; --level)
        for (auto& service : Lookup(servicesByLevel_, level))
            if (service->hotelTheme == ShownTheme()) keys.push_back(service->ID);
    return keys;
}

ServiceCounts HotelResources::GetStarRewards(int levelBefore, int level) const {
    ServiceCounts all;
    while (++levelBefore <= level)
        if (auto reward = GetStarRewardData(levelBefore))
            for (auto& [service, count] : reward->rewardService) all[service] += count;
    return all;
}

int HotelResources::GetDemandTimeCold(int livedInRooms) const {
    auto& seconds = theme_.miscellaneous.demand.timeCold;
    int last = std::min<int>(livedInRooms, std::ssize(seconds));
    return last > 0 ? seconds[last - 1] : 0;
}

const Template& HotelResources::GetPrefabByName(const std::string& name) const {
    if (auto& found = Lookup(prefabs_.contains(name) ? prefabs_ : theme_.prefabs, name)) return *found;
    throw std::out_of_range("No hotel is open that has the template " + name);
}

SkeletonAsset HotelResources::Figure(const Figures& figures, const std::string& name) {
    return IsAddress(name) ? SkeletonAsset::Find(name) : Lookup(figures, name);
}

SkeletonAsset HotelResources::GetVisitorSkeletonAsset(const std::string& name) const {
    return Figure(visitorFigures_.contains(name) ? visitorFigures_ : theme_.visitorFigures, name);
}

SkeletonAsset HotelResources::GetUnknownVisitorSkeletonAsset() const {
    auto& figures = theme_.unknownFigures;
    if (figures.empty()) return {};
    return figures.begin()[Session::Get<Random>().Range(0, static_cast<int>(figures.size()))].second;
}

Picture HotelResources::Sprite(const char* folder, const std::string& name) {
    return Picture::Find(IsAddress(name) ? name : folder + ("/" + name));
}

Picture HotelResources::GetFurnitureSprite(const std::string& name, FurnitureType type) const {
    return type <= FurnitureType::plantMachine && ShownTheme() == HotelTheme::normal ? Sprite("furniture", name) : Picture();
}

}  // namespace hotel
