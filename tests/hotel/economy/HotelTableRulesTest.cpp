#include "hotel/economy/HotelTableRules.h"

#include <fmt/ranges.h>

#include <functional>
#include <set>

#include "hotel/economy/LoadedHotel.h"

namespace hotel {
namespace {

using HotelTables = LoadedHotel;

ServiceData& Service(HotelTableRules& tables, const char* id) { return *std::ranges::find(tables.services, id, &ServiceData::ID); }

TEST_F(HotelTables, EachMistakeThatWouldStrandAGuestOrAGuideIsTold) {
    using enum HotelTheme;
    using T = HotelTableRules&;
    struct {
        HotelTheme theme;
        void (*spoil)(T);
        const char* told;
    } cases[] = {
        {normal, [](T t) { Service(t, "xq_spa_piao").unlockLevel = 0; }, "stuck with the service: xq_spa_piao"},
        {normal, [](T t) { Service(t, "xq_sw_shui").type = ServiceType::drink; }, "offers the service: xq_sw_shui"},
        {normal, [](T t) { std::erase(t.cars.back().itemID, "xq_js_maojin"); }, "doesn't bring the service: xq_js_maojin"},
        {normal, [](T t) { std::swap(t.rooms[1].furnitures[2], t.rooms[1].furnitures[3]); }, "out of order in room: 100002"},
        {normal, [](T t) { t.rooms[0].unlockCoinCost = 199; }, "can't begin"},
        {normal, [](T t) { t.diaries[1].favorLimit[2] = 1; }, "liking that is needed falls"},
        {normal, [](T t) { t.diaries[1].diaryWithPage[4], t.diaries[1].diaryWithPage[5]; }, "no tab for the last page"},
        {normal, [](T t) { t.diaries[1].diaryWithPage[9]; }, "have a gap"},
        {normal, [](T t) { t.diaries[1].diaryWithGroup[9]; }, "have a gap"},
        {normal, [](T t) { t.diaries[1].favorLimit.pop_back(); }, "Not every entry can be found"},
        {normal, [](T t) { t.diaries[1].diaryBookType = 3; }, "no such book"},
        {normal, [](T t) { t.diaries[0].favorLimit[0] = 20; }, "waits in vain"},
        {normal, [](T t) { t.tasks[0].reward.clear(); }, "one goal and a reward"},
        {normal, [](T t) { std::erase_if(t.furniture, [](auto& one) { return one.ID == "Sea_Bed_3"; }); }, "no furniture: Sea_Bed_3"},
        {terror, [](T t) { Service(t, "kb_sw_soup").actionType = VisitorActionType::toilet; }, "stuck with the service: kb_sw_soup"},
        {terror, [](T t) { std::erase_if(t.services, [](auto& one) { return one.actionType != VisitorActionType::stun; }); },
         "nothing to ask"},
        {normal, [](T t) { t.roomDisplays[0].material = "hotel_rooms/cellar"; }, "no picture: hotel_rooms/cellar"},
        {normal, [](T t) { t.furniture[0].textures[1] = "hotel_furniture/cot"; }, "no picture: hotel_furniture/cot"},
        {normal, [](T t) { t.furniture.back().stamp = "hotel_furniture/cot"; }, "no picture: hotel_furniture/cot"},
        {normal, [](T t) { t.rooms[7].furnitures.pop_back(); }, "Not every seat has a machine in room: 100008"},
        {normal, [](T t) { t.pools[0].visitors = {300001}; }, "Nobody pays stars"},
        {normal, [](T t) { std::ranges::find(t.furniture, "ft_fg_lianzi", &FurnitureDisplayData::ID)->aniName.clear(); }, "never close"},
        {normal, [](T t) { t.starRewards.pop_back(); }, "no reward for level: 25"},
        {normal, [](T t) { std::erase_if(t.services, [](auto& one) { return one.ID == "xq_spa_piao"; }); }, "no service: xq_spa_piao"},
        {normal, [](T t) { t.rooms.erase(t.rooms.begin() + 4); }, "A guide waits for room: 100005"},
        {sea, [](T t) { std::erase_if(t.services, [](auto& one) { return HasFlag(one.flags, EServiceFlag::seaGuestVIP); }); },
         "nothing to ask"},
        {terror, [](T t) { t.stars.pop_back(); }, "differ from those"},
        {terror, [](T t) { t.pools[0].visitors.push_back(1); }, "no guest: 1"},
        {sea, [](T t) { Service(t, "sea_qt_plant").flags = EServiceFlag::seaGuest; }, "stuck with the service: sea_qt_plant"},
        {sea, [](T t) { t.miscellaneous.demand.timeCold[2] = 0; }, "time between"},
        {sea, [](T t) { t.cars.pop_back(); }, "no car for level"},
    };
    const HotelTableRules sound[] = {HotelTableRules(normal), HotelTableRules(terror), HotelTableRules(sea)};
    for (auto& tables : sound) EXPECT_EQ(tables.Mistakes(), std::vector<std::string>());
    for (auto& one : cases) {
        HotelTableRules tables = sound[static_cast<int>(one.theme)];
        one.spoil(tables);
        std::string told = fmt::format("{}", fmt::join(tables.Mistakes(), "\n"));
        EXPECT_NE(told.find(one.told), std::string::npos) << one.told << " isn't in: " << told;
    }
}

TEST_F(HotelTables, TheCityHasEveryKindOfRoomEventAndTaskAndNoTwoGuestsAlike) {
    HotelTableRules city(HotelTheme::normal);
    auto kinds = [](const auto& rows, auto kindOf) {
        std::set<std::decay_t<std::invoke_result_t<decltype(kindOf), decltype(rows[0])>>> seen;
        for (auto& row : rows) seen.insert(std::invoke(kindOf, row));
        return seen.size();
    };
    EXPECT_EQ(kinds(city.rooms, &RoomData::roomType), 4u);
    EXPECT_EQ(kinds(city.events, &HotelEventData::type), 4u);
    EXPECT_EQ(kinds(city.tasks, [](const TaskData& task) { return task.condition.begin()->first; }), 7u);
    EXPECT_EQ(kinds(city.visitorDisplays, &VisitorDisplayData::aniName), city.visitors.size());
    for (const char* sound : {"hse_guestcoming", "hse_demand", "hse_coin", "hse_collectCoin", "hse_lvUp", "hse_noCoin", "hse_flooropen"})
        EXPECT_TRUE(Tables().GetAudioClip(sound)) << sound;
}

TEST_F(HotelTables, LookUpsFollowTheShownThemeAndTheStarLevel) {
    auto keys = Tables().GetServiceKeysWithStarLv(2);
    EXPECT_EQ(Tables().GetServiceData(keys.front())->unlockLevel, 2);
    EXPECT_EQ(Tables().GetServiceData(keys.back())->unlockLevel, 0);
    EXPECT_EQ(Tables().GetDemandTimeCold(0), 0);
    EXPECT_EQ(Tables().GetDemandTimeCold(99), Tables().GetDemandTimeCold(8));
    for (auto& piece : Tables().GetFurnitureUnlockDatasWithType(FurnitureType::bathCurtain)) EXPECT_NE(piece->ID, "ft_fg_lianzi");
    EXPECT_TRUE(Tables().GetEventSkeletonAsset(HotelCommon::EVENT_ANI_STAR()));

    Show(HotelTheme::terror);
    for (auto& id : Tables().GetServiceKeysWithStarLv(9)) EXPECT_EQ(Tables().GetServiceData(id)->hotelTheme, HotelTheme::terror);
    EXPECT_FALSE(HotelCrossResources::GetRoomData(100001));
    EXPECT_TRUE(HotelCrossResources::GetOtherRoomData(100001));
    EXPECT_FALSE(Tables().GetWaiterData(310001));
    EXPECT_FALSE(Tables().GetEventSkeletonAsset(HotelCommon::EVENT_ANI_STAR_Normal));
    EXPECT_TRUE(Tables().GetEventSkeletonAsset(HotelCommon::EVENT_ANI_STAR()));
}

}  // namespace
}  // namespace hotel
