#include "hotel/economy/DiaryManager.h"
#include "hotel/economy/LoadedHotel.h"

namespace hotel {
namespace {

using HotelRecords = LoadedHotel;

TEST_F(HotelRecords, CoinsLieOnTheFloorUntilThePlayerComesBack) {
    Records().GetRoomProfitData(100001)->coinProfitPair[3] = 20;
    Reopen();
    EXPECT_EQ(Records().RoomsWithCoins(), std::vector{100001});
}

TEST_F(HotelRecords, AskingForRoomsBeforeTheirTableIsLoadedDoesNotHideThem) {
    Build(100001);
    HotelManagers::I().Dispose();
    HotelCrossResources::ChangeTheme();
    EXPECT_TRUE(Records().RoomSaveDataPair().empty());
    Load();
    EXPECT_TRUE(Records().GetRoomSaveData(100001, true)->IsLivedIn());
}

TEST_F(HotelRecords, WhatTheTablesLackLeavesTheSaveAndTheRestStays) {
    auto room = Build(100001), spa = Build(100006);
    room->CurRoomState = RoomState::full;
    room->CurVisitor = 42;
    *room->GetFurnitureSaveData(FurnitureType::bed, 0) = {"gone", FurnitureType::bed, 0, true};
    room->GetFurnitureSaveData(FurnitureType::sofa, 0)->ID = "ft_xy_shafa";
    for (auto [seat, guest] : {std::pair{0, 42}, {1, 300001}}) {
        spa->AddSeat(seat);
        spa->GetRSSDBySeat(seat)->CurVisitor = guest;
    }
    Build(100002)->ID = 99;
    Records().SaveRoomSaveData();
    Reopen();
    Records().OnStart();

    room = Records().GetRoomSaveData(100001, false), spa = Records().GetRoomSaveData(100006, false);
    EXPECT_EQ(std::pair(room->CurVisitor, room->CurRoomState), std::pair(-1, RoomState::free));
    EXPECT_EQ(room->GetFurnitureSaveData(FurnitureType::bed, 0)->ID, "ft_fg_chuang");
    EXPECT_TRUE(room->GetFurnitureSaveData(FurnitureType::bed, 0)->openDisplay);
    EXPECT_EQ(room->GetFurnitureSaveData(FurnitureType::sofa, 0)->ID, "ft_xy_shafa");
    EXPECT_EQ(spa->GetRSSDBySeat(0)->CurVisitor, -1);
    EXPECT_EQ(spa->GetRSSDBySeat(1)->CurVisitor, 300001);
    Records().SaveRoomSaveData();
    EXPECT_EQ(Records().RoomSaveDataPair().size(), 2u);
    EXPECT_EQ(FileUtils::ReadOrNew<Rows<RoomSaveData>>("RoomSaveData2").size(), 3u);
}

TEST_F(HotelRecords, OlderWaitersAndSeaRoomsAreRepairedOnce) {
    FileUtils::SaveData("WaiterSaveData", R"({"dataInfoPair":{"1":{"ID":1,"adTimes":8},"2":{"ID":2,"adTimes":3}},"owned":[2]})");
    FileUtils::SaveData("WaiterSaveData2", R"({"dataInfoPair":{"1":{"ID":1,"adTimes":5}},"owned":null})");
    for (int visit = 0; visit < 2; ++visit, Reopen()) {
        EXPECT_EQ(Records().GetWaiterSaveDataInfo(1)->adTimes, 10);
        EXPECT_EQ(Records().GetWaiterSaveDataInfo(2)->adTimes, 3);
        EXPECT_EQ(Records().WaiterSaveData().owned, std::vector{2});
    }

    FileUtils::SaveData("RoomSaveDataSea", R"([{"ID":102001,"RoomType":9}])");
    Show(HotelTheme::sea);
    Records().GetRoomSaveData(102001, false)->equipSeatPair.Get(3)->get()->CurVisitor = 300001;
    Reopen();
    EXPECT_EQ(Records().GetRoomSaveData(102001, false)->GetRSSDBySeat(3)->CurVisitor, 300001);
}

TEST_F(HotelRecords, ThePoolOfGuestsFollowsItsChainAndStartsAgainAtANewLevel) {
    auto& levels = HotelCrossResources::GetStarDatas();
    auto first = Tables().GetVisitorPoolData(levels[0].visitorPool);
    auto& pool = Records().VisitorSaveData.Change();
    auto reload = [&](int drawn) {
        pool.extractAll = drawn;
        pool.cache = {0};
        Records().ReloadVisitorPool();
        return std::pair(pool.curPoolID, pool.cache.empty());
    };
    EXPECT_EQ(reload(0), std::pair(first->id, true));
    EXPECT_EQ(reload(first->operate - 1), std::pair(first->id, false));
    EXPECT_EQ(reload(first->operate), std::pair(first->tarID, true));
    EXPECT_EQ(reload(1'000'000), std::pair(first->tarID, false));
    Level() = 1;
    EXPECT_EQ(reload(50), std::pair(levels[1].visitorPool, true));
    EXPECT_EQ(pool.extractAll, 0);
}

TEST_F(HotelRecords, KnownGuestsAreListedOnlyInTheThemesThatTheyVisit) {
    Tables().GetVisitorData(300001)->themeFlag = EThemeFlag::normal;
    Tables().GetVisitorData(300002)->themeFlag = EThemeFlag(7);
    EXPECT_TRUE(Records().VisitorUnlock(300001));
    EXPECT_TRUE(Records().VisitorUnlock(300002));
    EXPECT_FALSE(Records().VisitorUnlock(300002));
    Show(HotelTheme::sea);
    Records().ReloadVisitorUnlock();
    EXPECT_EQ(Records().UnlockVisitor, std::vector{300002});
    EXPECT_EQ(Records().IlluSaveData->visitor, (std::vector{300001, 300002}));
}

TEST_F(HotelRecords, ADiaryIsDrawnGroupByGroupAsLikingGrowsAndAPageIsDueOnceCollected) {
    constexpr int GUEST = 300002;
    auto data = Tables().GetVisitorDiaryData(GUEST);
    data->favorLimit = {10, 20, 20};
    data->diaryDetails = {{1, 1, "a"}, {1, 1, "b"}, {2, 2, "c"}, {2, 2, "d"}};
    data->CollectDiaryInfo();
    auto draw = [] {
        auto* entry = DiaryManager::I().Extract(GUEST);
        return entry ? entry->group : 0;
    };
    EXPECT_EQ(draw(), 0);
    DiaryManager::I().LikingADD(GUEST);
    EXPECT_EQ((std::vector{draw(), draw()}), (std::vector{1, 0}));
    DiaryManager::I().LikingADD(GUEST);
    Reopen();
    EXPECT_EQ((std::vector{draw(), draw(), draw()}), (std::vector{1, 2, 0}));

    auto diary = DiaryManager::I().GetDiarySaveData(GUEST);
    EXPECT_EQ(diary->unlockDiary.size(), 3u);
    diary->DiaryCacheUnlock("a");
    EXPECT_TRUE(Records().TutDiary_Reward().empty());
    diary->DiaryCacheUnlock("b");
    EXPECT_EQ(Records().TutDiary_Reward(), (std::vector{GUEST, 1}));
    diary->DiaryGetReward_page("300002_1");
    EXPECT_FALSE(Records().AllDiaryIsUnlock(*diary));
}

}  // namespace
}  // namespace hotel
