/*
 * Tests the saved records of rooms and demands alone, without a running hotel. A room is built
 * from a type and a list of furniture slots, then looked up by kind and index, asked for its seats
 * or sent through JSON and back. The session brings a test clock that moves only through Wait, so
 * times can be compared exactly.
 */
#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/base/Json.h"
#include "engine/base/Session.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/HotelSaveData.h"
#include "hotel/records/RoomData.h"
#include "hotel/records/RoomSaveData.h"

namespace hotel {
namespace {

using enum FurnitureType;

struct SaveRecords : testing::Test {
    Session session{{.testClock = true}};
    static void Wait(int minutes) { Session::Get<Clock>().MoveNow(TimeSpan::Minutes(minutes)); }
    // The first part describes the room, the second names the pieces it gets by default. The
    // curtain and the stair have recognisable ids, so the tests can see where these ended up.
    static RoomSaveData NewRoom(RoomType type, std::vector<FurnitureData> slots = {}) {
        return {{.ID = 7, .roomType = type, .furnitures = slots}, {.curtain = "curtain", .stair = "stair"}};
    }
};

TEST_F(SaveRecords, ARoomComesBackFromItsJsonWithKindsByNameAndUnusedListsAsNull) {
    RoomSaveData room = NewRoom(RoomType::normal);
    room.AddSeat(2);
    room.GetRSSDBySeat(2)->SetDemandMark();
    std::string json = JsonUtils::ToJson(room);
    // The map's keys are the names of the kinds, while the FurnitureType inside each piece stays a
    // number. Lists that the room doesn't use are written as null, not left out.
    for (const char* piece :
         {R"("CurFurnitureSaveData":{"bathCurtain":{"ID":"curtain","FurnitureType":0,"EquipType":0,"openDisplay":true})",
          R"("painting":{"ID":"ft_fg_hua","FurnitureType":7,"EquipType":0,"openDisplay":false}})",
          R"("CurFuncFurnSaveData":null,"AllFurnSaveData":null)", R"("demandMarkStr":"01/01/2026 12:00:00")"})
        EXPECT_NE(json.find(piece), std::string::npos) << piece << " in " << json;

    auto read = JsonUtils::ToObject<RoomSaveData>(json);
    // Comparing the texts covers all written fields at once, including those that the pieces above
    // don't mention.
    EXPECT_EQ(JsonUtils::ToJson(read), json);
    EXPECT_EQ(read.GetRSSDBySeat(2)->GetDemandMark(), Now());
    // A mark that was never set reads as the default time instead of failing.
    EXPECT_EQ(read.GetUnlockMark(), DateTime());
}

TEST_F(SaveRecords, EachKindOfRoomFindsItsPiecesByKindAndIndex) {
    // The index counts among the slots of the same kind, not in the whole list: the coaster is
    // third in its room and still has index 0. It isn't the slot's own number either, as the
    // second gym machine has number 3 and index 1. "none" stands for a null result.
    struct {
        RoomType room;
        std::vector<FurnitureData> slots;
        FurnitureType kind;
        int index;
        std::string id;
    } cases[] = {
        {RoomType::plus, {}, television, -1, "ft_bj_dianshi"},
        {RoomType::normal, {}, television, -1, "none"},
        {RoomType::gym, {{gymFunction, 0}, {gymFunction, 3}}, gymFunction, 1, "gym_treadmill"},
        {RoomType::gym, {{gymFunction, 0}}, stair, 0, "stair"},
        {RoomType::terrorAmuse,
         {{Terror_Amuse_Sky}, {Terror_Amuse_Scene}, {Terror_Amuse_Coaster}},
         Terror_Amuse_Coaster,
         0,
         "ft_ghost_gscjichu"},
        {RoomType::terrorAmuse, {{Terror_Amuse_Sky}, {Terror_Amuse_Scene}, {Terror_Amuse_Coaster}}, Terror_Amuse_Coaster, 1, "none"},
        {RoomType::seaGuest, {{Sea_Table}, {Sea_Bed}, {Sea_Bed}}, Sea_Bed, 1, "Sea_Bed_1"},
        {RoomType::seaGuestVIP, {}, Sea_SofaVIP, 0, "Sea_SofaVIP_1"},
    };
    for (auto& one : cases) {
        auto piece = NewRoom(one.room, one.slots).GetFurnitureSaveData(one.kind, one.index);
        EXPECT_EQ(piece ? piece->ID : "none", one.id);
    }
}

TEST_F(SaveRecords, GuestsThinkOnlyOnBuiltFurnitureOfTheirFloor) {
    RoomSaveData room = NewRoom(RoomType::plus);
    // Only these two pieces are built. The sofa belongs to floor 0 and the table to floor 1.
    for (FurnitureType kind : {sofa, diningTable}) room.GetFurnitureSaveData(kind, 0)->openDisplay = true;
    EXPECT_EQ(room.GetThinkSeat(0), std::vector{sofa});
    EXPECT_EQ(room.GetThinkSeat(1), std::vector{diningTable});
    // A floor without built pieces gives an empty list, but a spa gives no list at all, so callers
    // must tell the two apart.
    EXPECT_EQ(room.GetThinkSeat(2), std::vector<FurnitureType>());
    EXPECT_FALSE(NewRoom(RoomType::spa).GetThinkSeat(0));
}

TEST_F(SaveRecords, TheBallroomCountsItsMachinesAfterItsLampAndCanteenTablesShareNoSeat) {
    RoomData ballroom{.furnitures = {{Terror_Ballroom_Lamp, 0, 5}, {Terror_Ballroom_Func, 1, 10}, {Terror_Ballroom_Func, 1, 20}}};
    // Index 0 is the lamp's place and yields a cost of 0, neither the lamp's 5 nor the first
    // machine's 10. The machines start at 1, so index 2 is the second one and costs 20.
    EXPECT_EQ(ballroom.GetFurnitureData(Terror_Ballroom_Func, 0)->FCoinCost, 0);
    EXPECT_EQ(ballroom.GetFurnitureData(Terror_Ballroom_Func, 2)->FCoinCost, 20);

    std::vector<std::pair<int, int>> seats;
    for (int table = 0; table < 4; ++table) seats.push_back(HotelCommon::GetSeatRange(Sea_CanteenTable, table));
    // Each pair is a first seat and the one after the last: the tables have 1, 1, 2 and 2 seats,
    // six in all. Were the end included, neighbouring tables would share a seat.
    EXPECT_EQ(seats, (std::vector<std::pair<int, int>>{{0, 1}, {1, 2}, {2, 4}, {4, 6}}));
}

TEST_F(SaveRecords, APauseMovesTheDemandClockByItsLengthLessAnInnerPause) {
    DemandSaveData clock;
    clock.SetPauseDTMark();
    EXPECT_FALSE(clock.RepairDTMark()) << "a clock that never ran can't be paused";
    DateTime start = clock.GetDTMark();
    clock.SetPauseDTMark();
    Wait(10);
    // The inner pause begins ten minutes into the outer one and lasts three. The outer pause is
    // thus 13 minutes long, and 13 - 3 = 10 are added to the mark.
    EXPECT_TRUE(clock.SetPauseFakeDTMark());
    Wait(3);
    EXPECT_TRUE(clock.RepairPauseDTMark());
    EXPECT_TRUE(clock.RepairDTMark());
    EXPECT_EQ(clock.GetDTMark(), start + TimeSpan::Minutes(10));
    // The pause was used up by the first repair, so a second one must not move the mark again.
    EXPECT_FALSE(clock.RepairDTMark());
}

}  // namespace
}  // namespace hotel
