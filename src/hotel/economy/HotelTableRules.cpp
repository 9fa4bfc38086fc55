#include "hotel/economy/HotelTableRules.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Picture.h"
#include "engine/scene/Template.h"
#include "engine/skeleton/SkeletonData.h"
#include "framework/assets/ContentRules.h"
#include "framework/base/Common.h"
#include "framework/base/GoodsTables.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/ThemedCommon.h"
#include "hotel/records/RoomSaveData.h"
#include "platform/language/I18n.h"

namespace hotel {

using namespace HotelCommon;

namespace {

constexpr size_t SPA_SEATS = 3, GYM_SEATS = 6;  // as their templates have them

template <class Shape>
void Read(const char* path, const char* file, Shape& into) {
    if (auto table = Session::Get<Assets>().Get<JsonTable>(TableAddress(path, file))) JsonUtils::ToObject(table->bytes, into);
}

template <class T, class Key>
const T* Find(const std::vector<T>& rows, Key T::* key, const std::type_identity_t<Key>& value) {
    auto row = std::ranges::find(rows, value, key);
    return row == rows.end() ? nullptr : &*row;
}

// The fixed lists from which a kind of room draws its demands.
std::vector<const Ids*> DemandLists(RoomType type) {
    switch (type) {
        case RoomType::spa: return {&DEMAND_SPA_TYPES};
        case RoomType::gym: return {&DEMAND_GYM_TYPES};
        case RoomType::terrorMuseum: return {&DEMAND_MUSEUM_TYPES};
        case RoomType::terrorBallroom: return {&DEMAND_BALLROOM_TYPES};
        case RoomType::terrorAmuse: return {&DEMAND_COASTER_TYPES};
        case RoomType::seaBath: return {&DEMAND_SEA_BATH_SHOWER, &DEMAND_SEA_BATH_TUB};
        case RoomType::seaCanteen: return {&DEMAND_SEA_CANTEEN};
        case RoomType::seaDiver: return {&DEMAND_SEA_DIVER};
        default: return {};
    }
}

// What the guests of a room that draws from the star level's services have furniture for.
std::vector<VisitorActionType> Playable(RoomType type) {
    using enum VisitorActionType;
    switch (type) {
        case RoomType::terror: return {dance, sleep, wash, eat, drink, read, nswitch, toy, bath, stun};
        case RoomType::seaGuest: return {dance, sleep, read, nswitch, toy};
        case RoomType::seaGuestVIP: return {dance, sleep, toilet, read, nswitch, toy, stun};
        default: return {dance, sleep, toilet, wash, eat, drink, read, nswitch, toy};
    }
}

// Only the rooms of the sea look at a service's flags.
bool Draws(const RoomData& room, const ServiceData& service) {
    if (service.type == ServiceType::none || service.unlockLevel < 0) return false;
    if (room.roomType == RoomType::seaGuest) return HasFlag(service.flags, EServiceFlag::seaGuest);
    return room.roomType != RoomType::seaGuestVIP || HasFlag(service.flags, EServiceFlag::seaGuestVIP);
}

struct Checker {
    const HotelTableRules& tables;
    std::vector<std::string> mistakes;

    bool Need(bool holds, const char* mistake, const auto& subject) {
        if (!holds) AddOnce(mistakes, fmt::format("{}: {}", mistake, subject));
        return holds;
    }
    void NeedText(const std::string& key) { Need(I18n::GetTextOrNull(key).has_value(), "There is no text", key); }
    void NeedPicture(const std::string& address) { Need(bool(Picture::Find(address)), "There is no picture", address); }
    void NeedFigure(const std::string& address) { Need(Session::Get<Assets>().Has<SkeletonAsset>(address), "There is no figure", address); }
    const ServiceData* NeedService(const std::string& id) {
        auto* service = Find(tables.services, &ServiceData::ID, id);
        Need(service, "There is no service", id);
        return service;
    }
    const FurnitureDisplayData* NeedFurniture(const std::string& id) {
        auto* piece = Find(tables.furniture, &FurnitureDisplayData::ID, id);
        Need(piece && Find(tables.unlocks, &FurnitureUnLockData::ID, id), "There is no furniture", id);
        return piece;
    }
    template <class T, class Key>
    void NeedUnique(const std::vector<T>& rows, Key T::* key) {
        for (auto& row : rows) Need(Find(rows, key, row.*key) == &row, "An id stands twice", row.*key);
    }

    void Slots(const RoomData& room) {
        auto* display = Find(tables.roomDisplays, &RoomDisplayData::ID, room.displayID);
        if (!Need(display, "There is no room display", room.displayID)) return;
        NeedPicture(display->material);
        RoomSaveData fresh;
        try {
            fresh = RoomSaveData(room, *display);
        } catch (const std::out_of_range&) {
            Need(false, "No furniture is known for a slot of room", room.ID);
        }
        size_t pieces = 0;
        for (auto& piece : fresh.Pieces()) {
            if (auto* look = NeedFurniture(piece->ID)) Need(look->type == piece->FurnitureType, "It doesn't fit its slot", piece->ID);
            if (piece->FurnitureType == FurnitureType::stair || piece->FurnitureType == FurnitureType::Sea_Sand) continue;
            bool inPlace = pieces < room.furnitures.size() && room.furnitures[pieces++].furnitureType == piece->FurnitureType;
            Need(inPlace, "The slots are incomplete or out of order in room", room.ID);
        }
        Need(pieces == room.furnitures.size(), "The slots are incomplete or out of order in room", room.ID);
        Need(room.roomType != RoomType::terrorAmuse || std::ssize(fresh.CurFuncFurnSaveData) <= TERROR_AMUSE_COASTER_MAX,
             "Too many cars in room", room.ID);
        Need((room.roomType != RoomType::spa || pieces == SPA_SEATS) && (room.roomType != RoomType::gym || pieces == GYM_SEATS),
             "Not every seat has a machine in room", room.ID);
    }

    // Whatever its guests may ask for, the player can find in the panel and get from the car.
    void Demands(const RoomData& room) {
        auto needStock = [&](const ServiceData& service) {
            bool hasTab = service.type != ServiceType::none && service.type != ServiceType::drink;
            Need(hasTab && service.hotelTheme == tables.theme, "No tab of this hotel offers the service", service.ID);
            for (auto& car : tables.cars)
                if (car.starLevel >= std::max(room.unlockLevelLimit, service.unlockLevel))
                    Need(Contains(car.itemID, service.ID), "The car doesn't bring the service", service.ID);
        };
        for (const Ids* list : DemandLists(room.roomType))
            for (auto& id : *list)
                if (auto* service = NeedService(id)) {
                    needStock(*service);
                    Need(service->unlockLevel < 0, "Guest rooms would draw the service", id);
                }
        if (!DemandLists(room.roomType).empty()) return;

        bool hasDemand = false;
        for (auto& service : tables.services) {
            if (service.hotelTheme != tables.theme || !Draws(room, service)) continue;
            needStock(service);
            Need(Contains(Playable(room.roomType), service.actionType), "A guest would be stuck with the service", service.ID);
            hasDemand |= service.unlockLevel <= room.unlockLevelLimit && service.actionType != VisitorActionType::stun;
        }
        Need(hasDemand, "There is nothing to ask for in room", room.ID);
    }

    void Rooms() {
        NeedUnique(tables.rooms, &RoomData::ID);
        for (auto& room : tables.rooms) {
            Need(room.unlockTimeCold < SecondPerHour, "The countdown shows no hours in room", room.ID);
            Need(room.unlockLevelLimit < std::ssize(tables.stars), "No star level opens room", room.ID);
            Slots(room);
            Demands(room);
        }
        int named =
            tables.theme == HotelTheme::normal ? TutorialManager::HOTEL_THEME_ROOM_ID : TutorialManager::HOTEL_THEME_ROOM_ID_SEA_GUIDE;
        Need(tables.theme == HotelTheme::sea || Find(tables.rooms, &RoomData::ID, named), "A guide waits for room", named);
    }

    bool PaysStars(int id) const {
        auto* guest = Find(tables.visitors, &VisitorData::ID, id);
        return guest && guest->quality == AvatarQuality::epic;
    }

    void Levels() {
        Need(std::ssize(tables.stars) > THEME_UNLOCK_SEA, "The star levels end before level", THEME_UNLOCK_SEA);
        Need(std::ranges::equal(tables.stars, tables.standardStars, {}, &StarData::starValue, &StarData::starValue),
             "The star levels differ from those of", "Hotel_Normal");
        for (int level = 0; level < std::ssize(tables.stars); ++level) {
            Need(level == 0 || tables.stars[level].starValue > tables.stars[level - 1].starValue, "The stars don't rise at level", level);
            Need(Find(tables.pools, &VisitorPoolData::id, tables.stars[level].visitorPool), "There is no pool for level", level);
            Need(Find(tables.cars, &ServicePurchaseData::starLevel, level), "There is no car for level", level);
        }
        for (auto& pool : tables.pools) {
            Need(!pool.visitors.empty() && pool.operate > 0, "Nobody is drawn from pool", pool.id);
            Need(pool.tarID == 0 || Find(tables.pools, &VisitorPoolData::id, pool.tarID), "There is no pool", pool.tarID);
            for (int guest : pool.visitors) Need(Find(tables.visitors, &VisitorData::ID, guest), "There is no guest", guest);
        }
        if (auto* first = tables.stars.empty() ? nullptr : Find(tables.pools, &VisitorPoolData::id, tables.stars[0].visitorPool))
            Need(std::ranges::any_of(first->visitors, [this](int guest) { return PaysStars(guest); }), "Nobody pays stars in pool",
                 first->id);
        for (auto& car : tables.cars) {
            Need(!car.itemID.empty() && car.itemID.size() == car.itemWeight.size(), "Items and weights differ at level", car.starLevel);
            for (auto& id : car.itemID) NeedService(id);
        }
        auto& intervals = tables.miscellaneous.demand.timeCold;
        Need(!intervals.empty() && std::ranges::min(intervals) > 0, "Demands need time between them", "timeCold");
    }

    void Staff() {
        for (auto& waiter : tables.waiters) {
            Need(std::max(waiter.workTime, waiter.restTime) < SecondPerHour, "The countdown shows no hours for waiter", waiter.id);
            NeedText(waiter.nameKey), NeedPicture(waiter.head), NeedFigure(waiter.aniName);
        }
        for (auto& event : tables.events) Need(event.weight > 0 && event.value.coolDown[0] > 0, "It needs a weight and a rest", event.id);
    }

    void Guests() {
        NeedUnique(tables.visitors, &VisitorData::ID);
        for (auto& guest : tables.visitors) {
            Need(guest.moveSpeed > 0, "This guest would never arrive", guest.ID);
            Need(Find(tables.visitorDisplays, &VisitorDisplayData::ID, guest.ID), "There is no look for guest", guest.ID);
            Need(Find(tables.diaries, &VisitorDiaryData::id, guest.ID), "There is no diary for guest", guest.ID);
            for (auto& id : guest.hobbies) NeedService(id);
        }
        for (auto& look : tables.visitorDisplays)
            NeedText(look.nameKey), NeedText(look.detailKey), NeedPicture(look.stamp), NeedPicture(look.head), NeedFigure(look.aniName);
        for (auto& diary : tables.diaries) {
            for (auto* numbered : {&diary.diaryWithPage, &diary.diaryWithGroup})
                for (int number = 1; number <= std::ssize(*numbered); ++number)
                    Need(numbered->contains(number), "Pages or groups have a gap in diary", diary.id);
            Need(std::ssize(diary.diaryWithPage) <= DIARY_PAGE_MAX, "The handbook has no tab for the last page of diary", diary.id);
            Need(diary.diaryWithKey.size() == diary.diaryDetails.size(), "An entry stands twice in diary", diary.id);
            Need(diary.diaryBookType >= 0 && diary.diaryBookType < std::ssize(DIARY_BG_COLORS), "There is no such book for diary",
                 diary.id);
            Need(std::ranges::is_sorted(diary.favorLimit), "The liking that is needed falls in diary", diary.id);
            NeedPicture(diary.stamp);
            Need(diary.favorLimit.size() >= diary.diaryDetails.size(), "Not every entry can be found in diary", diary.id);
        }
    }

    // The city's furniture is drawn in its slot, and a roller coaster's cars are made by their ride.
    void NeedTemplate(const FurnitureDisplayData& piece) {
        using enum FurnitureType;
        if (piece.type < Terror_Bed || piece.type == Terror_Amuse_Coaster) return;
        bool isTable = piece.type == Sea_CanteenTable, isMachine = isTable || piece.type == Sea_Shower || piece.type == Sea_Tub;
        std::string address = fmt::format("hotel/{}/furniture/{}_{}{}", piece.type < Sea_Table ? "haunted" : "sea",
                                          isMachine ? "Equip" : "Furn", piece.ID, isTable ? "_Single" : "");
        Need(Session::Get<Assets>().Has<Template>(address), "There is no template", address);
    }

    void Goods() {
        NeedUnique(tables.services, &ServiceData::ID);
        for (auto& service : tables.services) NeedText(service.nameKey), NeedPicture(service.texture);
        NeedUnique(tables.furniture, &FurnitureDisplayData::ID);
        for (auto& piece : tables.furniture) {
            NeedText(piece.nameKey), NeedText(piece.detailKey), NeedPicture(piece.stamp), NeedTemplate(piece);
            for (auto& texture : piece.textures) NeedPicture(texture);
            Need(piece.type != FurnitureType::bathCurtain || !piece.aniName.empty(), "This curtain would never close", piece.ID);
        }
        for (auto& piece : tables.unlocks) {
            NeedFurniture(piece.ID);
            Need(tables.prices.contains(piece.type) && Find(tables.pricesRES, &FurnitureSaleInfoRES::id, piece.ID), "There is no price for",
                 piece.ID);
        }
        for (size_t suit = 0; suit < std::size(Common::GOODS_FURNITURES); ++suit)
            for (const char* id : Common::FurnitureSuit(EFurniture(suit))) NeedFurniture(id);
    }

    void Rewards() {
        for (auto& task : tables.tasks) {
            Need(task.condition.size() == 1 && !task.reward.empty(), "It needs one goal and a reward: task", task.id);
            NeedText(task.name), NeedText(task.des);
            for (auto& [id, count] : task.rewardService) NeedService(id);
        }
        for (int level = 1; level < std::ssize(tables.stars); ++level)
            Need(Find(tables.starRewards, &StarRewardData::level, level), "There is no reward for level", level);
        for (auto& level : tables.starRewards)
            for (auto& [id, count] : level.rewardService) NeedService(id);
        for (auto& level : tables.carCompensations)
            for (auto& item : level.items) NeedService(item.itemID);
    }

    // A new player builds the first room and its table, serves a burger, and finds a page of that guest's diary.
    void FirstRun() {
        const RoomData* first = tables.rooms.empty() ? nullptr : &tables.rooms[0];
        auto* table = first ? first->GetFurnitureData(FurnitureType::diningTable, 0) : nullptr;
        Need(table && first->ID == ROOM_BEGIN_ID && first->unlockLevelLimit == 0 &&
                 first->unlockCoinCost + table->FCoinCost <= Common::PROPERTY_INIT_COIN,
             "A new player can't begin with room", ROOM_BEGIN_ID);
        if (auto* burger = NeedService(SERVICE_DEFAULT_UNLOCK[0]))
            Need(burger->type == ServiceType::cook && burger->actionType == VisitorActionType::eat && burger->initialNum >= 1,
                 "The guide can't serve", burger->ID);
        auto* diary = Find(tables.diaries, &VisitorDiaryData::id, TutorialManager::HOTEL_VISITOR_TUT);
        Need(diary && !diary->favorLimit.empty() && diary->favorLimit[0] <= LIKING_VALUE_PER, "The guide waits in vain for the diary of",
             TutorialManager::HOTEL_VISITOR_TUT);
    }
};

void CheckTheme(const std::string& address) {
    for (HotelTheme theme : ALL_THEMES)
        if (address == TableAddress(ConfigPathOf(theme), "RoomData"))
            for (auto& mistake : HotelTableRules(theme).Mistakes()) Log::Error(mistake);
}

}  // namespace

HotelTableRules::HotelTableRules(HotelTheme theme) : theme(theme) {
    const char *own = ConfigPathOf(theme), *common = ADDRESS_CONFIG_PATH_COMMON;
    RoomDatas lists;
    Read(own, "RoomData", lists);
    for (auto& room : lists.overGround) rooms.push_back(*room);
    Read(own, "StarData", stars);
    Read(ADDRESS_CONFIG_PATH_Normal, "StarData", standardStars);
    Read(own, "VisitorPoolData", pools);
    Read(own, "ServicePurchaseData", cars);
    Read(own, "WaiterData", waiters);
    Read(own, "HotelEventData", events);
    Read(own, "MiscellaneousData", miscellaneous);
    Read(common, "RoomDisplayData", roomDisplays);
    Read(common, "ServicesData", services);
    Read(common, "VisitorData", visitors);
    Read(common, "VisitorDisplayData", visitorDisplays);
    Read(common, "VisitorDiaryData", diaries);
    Read(common, "FurnitureDisplayData", furniture);
    Read(common, "FurnitureUnLockData", unlocks);
    Read("Config/{0}", "FurnitureSaleInfo", prices);
    Read("Config/{0}", "FurnitureSaleInfo_RES", pricesRES);
    Read(common, "TaskData", tasks);
    Read(common, "TaskData_RES", tasks);
    Read(common, "StarRewardData", starRewards);
    Read(common, "CompensateCar", carCompensations);
}

std::vector<std::string> HotelTableRules::Mistakes() const {
    Checker check{*this};
    check.Rooms(), check.Levels(), check.Staff();
    if (theme == HotelTheme::normal) check.Guests(), check.Goods(), check.Rewards(), check.FirstRun();
    return check.mistakes;
}

CONTENT_RULE("Hotel_*/Config/RoomData", &CheckTheme)
TABLE("Hotel_*/Config/RoomData", RoomDatas)
TABLE("Hotel_*/Config/StarData", std::vector<StarData>)
TABLE("Hotel_*/Config/VisitorPoolData", std::vector<VisitorPoolData>)
TABLE("Hotel_*/Config/ServicePurchaseData", std::vector<ServicePurchaseData>)
TABLE("Hotel_*/Config/WaiterData", std::vector<WaiterData>)
TABLE("Hotel_*/Config/HotelEventData", std::vector<HotelEventData>)
TABLE("Hotel_*/Config/MiscellaneousData", MiscellaneousData)
TABLE("Hotel_Common/Config/RoomDisplayData", std::vector<RoomDisplayData>)
TABLE("Hotel_Common/Config/ServicesData", std::vector<ServiceData>)
TABLE("Hotel_Common/Config/VisitorData", std::vector<VisitorData>)
TABLE("Hotel_Common/Config/VisitorDisplayData", std::vector<VisitorDisplayData>)
TABLE("Hotel_Common/Config/VisitorDiaryData", std::vector<VisitorDiaryData>)
TABLE("Hotel_Common/Config/VisitorAnimationData", std::vector<VisitorAnimationData>)
TABLE("Hotel_Common/Config/FurnitureDisplayData", std::vector<FurnitureDisplayData>)
TABLE("Hotel_Common/Config/FurnitureUnLockData", std::vector<FurnitureUnLockData>)
TABLE("Hotel_Common/Config/TaskData*", std::vector<TaskData>)
TABLE("Hotel_Common/Config/StarRewardData", std::vector<StarRewardData>)
TABLE("Hotel_Common/Config/CompensateCar", std::vector<CompensateCar>)
TABLE("Hotel_Common/Config/Compensate", std::vector<CompensateData>)
TABLE("Config/FurnitureSaleInfo", OrderedMap<FurnitureType, FurnitureSaleInfo>)
TABLE("Config/FurnitureSaleInfo_RES", std::vector<FurnitureSaleInfoRES>)

}  // namespace hotel
