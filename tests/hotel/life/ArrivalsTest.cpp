/*
 * Checks who comes to the hotel, when, and what they ask for. The tests write straight into the
 * saved pools and clocks, move the time, and let a moment pass so that the game catches up before
 * the guests or demands are counted. The later ones leave the clocks aside: they draw demands for
 * rooms built by hand, and follow the passers-by in the street up to the third tap that wins one
 * as a guest.
 */
#include "RunningHotel.h"
#include "engine/base/Clock.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/house/simulation/DemandDraw.h"

namespace hotel {
namespace {

class Arrivals : public RunningHotel {
protected:
    static size_t Guests() { return HotelCacheManager::I().LivingRoom.size(); }
    static DemandSaveData& Clocks() { return HotelDataManager::I().DemandSaveData.Change(); }
};

TEST_F(Arrivals, ThoseWhoWereDueWhileTheGameWasClosedComeAtOnceAndTheRestOfTheIntervalCounts) {
    Open(100005);
    EXPECT_EQ(Guests(), 0u);
    // One guest is due every 5 minutes. 17 minutes make three and leave 2 over; 170 s more come to
    // 290 s, still too few, and the last 10 s complete the 300 for the fourth.
    KillFor("+17m");
    EXPECT_EQ(Guests(), 3u);
    Play("clock +170s");
    Pass(0.1);
    EXPECT_EQ(Guests(), 3u);
    Play("clock +10s");
    Pass(0.1);
    EXPECT_EQ(Guests(), 4u);
    // A year holds over 100,000 intervals, yet just one more guest comes: the number of guests has
    // a limit, here 5.
    KillFor("+8760h");
    EXPECT_EQ(Guests(), 5u);
}

TEST_F(Arrivals, NobodyMeetsThemselves) {
    Open(100005);
    auto& pool = HotelDataManager::I().VisitorSaveData.Change();
    pool.Pool = {300001, 300002, 300003, 300004, 300005, 300006, 300007, 300008, 300009, 300010, 300011, 300012};
    for (int place = 0; place < std::ssize(pool.Pool); ++place) AddOnce(pool.cache, place);  // all were here before
    std::set<int> guests;
    while (HotelCacheManager::I().HaveFreeRoom()) {
        // Read before the spawn, because the new guest takes the room at the front of this list.
        int room = HotelCacheManager::I().FreeRoom_Guest.front();
        HotelLogicManager::I().SpawnVisitorEnter(nullptr, 0, BaseHallVisitorType::enter);
        EXPECT_TRUE(guests.insert(Record(room).CurVisitor).second);
    }
    EXPECT_EQ(TaskManager::TaskSaveData().clientEnter, std::ssize(guests));
}

TEST_F(Arrivals, AClockThatWasSetBackDelaysNobodyBeyondTheUsualInterval) {
    Open(FIRST);
    // The saved time now lies three days ahead of the clock. One usual interval of 5 minutes must
    // be enough for the first guest, not three days and 5 minutes.
    Session::Get<Clock>().MoveNow(-TimeSpan::Days(3));
    Pass(0.1);
    Play("clock +5m");
    Pass(0.1);
    EXPECT_EQ(Guests(), 1u);
}

TEST_F(Arrivals, DemandsComeOneAnIntervalAndTheClockRestsWhileNobodyIsIdle) {
    Open(SECOND, [] { Lodge(FIRST), Lodge(SECOND); });
    lively = true;
    auto& index = HotelCacheManager::I();
    int interval = Clocks().timeCold;
    // The interval depends on the number of guests, two here.
    EXPECT_EQ(interval, HotelResources::I().GetDemandTimeCold(2));
    EXPECT_NEAR(PassUntil([&] { return index.DemandRoom.size() == 1; }), interval, 0.1);
    EXPECT_NEAR(PassUntil([&] { return index.DemandRoom.size() == 2; }), interval, 0.1);
    Serve(FIRST);
    PassUntil([] { return Record(FIRST).RoomVisitorState == RoomVisitorState::idle; });
    // Both guests were asking before, so the clock stood still. Had it run on meanwhile, the wait
    // from the guest's return to idle would be shorter than a full interval.
    EXPECT_NEAR(PassUntil([] { return Record(FIRST).RoomVisitorState == RoomVisitorState::demand; }), interval, 0.1);
}

TEST_F(Arrivals, APassWithoutAnIntervalOrWithNothingToDrawEnds) {
    Open(SPA, [] { Lodge(SPA, 0); });
    Record(SPA).waitDemandSeatList.clear();
    // A length of 0 makes a demand due at any moment, while the cleared list leaves no seat to
    // draw for. What counts is that Pass returns at all.
    Clocks().timeCold = 0;
    Pass(0.1);
    EXPECT_TRUE(HotelCacheManager::I().DemandRoom.empty());
}

TEST_F(Arrivals, RoomsDrawOnlyWhatTheyHaveAPlaceFor) {
    Open(FIRST);
    // Rewrites the shared data of an existing service, so that its action and flag suit the case,
    // and hands back its ID.
    auto service = [](const char* id, VisitorActionType action, EServiceFlag flags) {
        auto data = HotelResources::I().GetServiceData(id);
        data->actionType = action, data->flags = flags;
        return std::string(id);
    };
    std::string fright = service(TOILET, VisitorActionType::stun, EServiceFlag::terror);
    std::string table = service(EAT, VisitorActionType::read, EServiceFlag::seaGuest);
    std::string sand = service(SLEEP, VisitorActionType::toy, EServiceFlag::seaGuest);
    auto drawn = [](const RoomSaveData& room, std::vector<std::string> ids) {
        std::set<std::string> seen;
        // Collects what 50 draws with equal weights bring. With two possible services the chance
        // of missing one is about 2 in 2^50, so the set can be compared exactly.
        for (int draw = 0; draw < 50; ++draw)
            if (auto demand = DrawDemand(room, {ids, std::vector<int>(ids.size(), 1)})) seen.insert(demand->data->ID);
        return seen;
    };
    using Set = std::set<std::string>;

    RoomSaveData haunted;
    haunted.RoomType = RoomType::terror;
    // A window that is in the save but not on display doesn't count as a place; the fright can be
    // drawn once openDisplay is set.
    auto window = haunted.CurFurnitureSaveData[FurnitureType::Terror_Window] = std::make_shared<FurnitureSaveData>();
    EXPECT_EQ(drawn(haunted, {fright, table}), Set{table});
    EXPECT_EQ(drawn(haunted, {fright}), Set{});
    window->openDisplay = true;
    EXPECT_EQ(drawn(haunted, {fright, table}), (Set{fright, table}));

    RoomSaveData dormitory;
    dormitory.RoomType = RoomType::seaGuest;
    for (int seat = 0; seat < 4; ++seat) dormitory.AddSeat(seat);
    dormitory.AddWaitSeat(3);
    // Seat 3 is the one that waits; the others use up places. One guest at the table leaves room
    // for a second, two shut it out, and the sand is taken after one.
    dormitory.GetRSSDBySeat(0)->CurDemand = table;
    EXPECT_EQ(drawn(dormitory, {fright, table, sand}), (Set{table, sand}));
    dormitory.GetRSSDBySeat(1)->CurDemand = table;
    EXPECT_EQ(drawn(dormitory, {fright, table, sand}), Set{sand});
    dormitory.GetRSSDBySeat(2)->CurDemand = sand;
    EXPECT_EQ(drawn(dormitory, {fright, table, sand}), Set{});
}

TEST_F(Arrivals, PassersByNeverRunOutAndEachDrawIsSaved) {
    Open(0);
    auto& pool = HotelDataManager::I().VisitorSaveData.Change();
    int enough = pool.extractAll + 12;  // three times as many as walk at once
    PassUntil([&] { return pool.extractAll >= enough; }, 120);
    // Compared with the save as soon as the wait ends, so a draw that was only counted in memory
    // would be noticed.
    Play("expect save VisitorSaveData2.extractAll " + std::to_string(pool.extractAll));
}

TEST_F(Arrivals, WhoLeavesARoomFreeIsToldOnceHowToWinAGuest) {
    Open(SECOND, [] { Lodge(FIRST); });
    Pass(25);
    Play("tap MainPanel/serviceBtn");
    Pass(6);
    Play("expect no TipsPanel");  // the list covers the street that it speaks of
    Play("key back");
    Pass(1);
    ExpectTip("Hotel_tip_passersBy");
    // Longer than the 32 s that led to the first tip, so a second one would have had time to
    // appear.
    Pass(35);
    Play("expect no TipsPanel");
}

TEST_F(Arrivals, APasserByStopsForATapAndStaysAfterTheThird) {
    Open(FIRST);
    Visitor* stranger = &*HotelLogicManager::I().VisitorCommandPair.begin()->second->visitor;
    PassUntil([&] { return std::abs(stranger->node->Position().x - 540) < 300; });
    auto bar = [&](const char* part) { return stranger->node->FindBelow(part); };
    EXPECT_FALSE(bar("progressBar")->IsActive());
    stranger->OnVisitorClick();
    EXPECT_TRUE(bar("progressBar")->IsActive());
    // One tap fills a third of the bar, which is the measure for the second tap below.
    float third = bar("progressRect")->Width();
    Vec2 stopped = stranger->node->Position();
    EXPECT_NEAR(PassUntil([&] { return stranger->node->Position() != stopped; }), 1, 0.06);
    stranger->OnVisitorClick();
    EXPECT_EQ(Guests(), 0u);
    EXPECT_FLOAT_EQ(bar("progressRect")->Width(), 2 * third);
    stranger->OnVisitorClick();
    EXPECT_FALSE(bar("progressBar")->IsActive());
    // The third tap enters the guest in the room's record at once, while its figure is still in
    // the street; the last wait is for the figure to arrive.
    EXPECT_EQ(Record(FIRST).CurVisitor, stranger->ID);
    auto covers = [&] { return stranger->node->FindBelow("touchArea")->Get<Image>()->takesTouches; };
    EXPECT_TRUE(covers()) << "a tap too many would open the garden";
    EXPECT_NEAR(PassUntil([&] { return !covers(); }), 1, 0.06);
    PassUntil([] { return GuestIn(FIRST); });
}

}  // namespace
}  // namespace hotel
