/*
 * Follows hired waiters through shifts, errands and interruptions. A guest with a wish and a
 * service in stock send a waiter to the room; he works there, the stock falls, and he brings the
 * coins to the purse. Taking focus of a room calls him off and giving it back sends him again,
 * which the tests use to interrupt him on the way and at work. Shifts are tested by moving the
 * clock instead of waiting.
 */
#include "RunningHotel.h"
#include "engine/scene/Scene.h"
#include "hotel/economy/DiaryManager.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/house/simulation/WaiterManager.h"
#include "hotel/house/simulation/figures/Waiter.h"

namespace hotel {
namespace {

using State = RoomVisitorState;

class Waiters : public RunningHotel {
protected:
    static Waiter* WaiterIn(int room) { return View(room).room->node->GetInTree<Waiter>(); }
    static size_t Walking() { return Session::Get<Scene>().Root().AllInTree<Waiter>(Node::Which::Active).size(); }
    // Moves the clock and lets a few frames pass, so that the manager notices the new time before
    // it is asked. The seconds add up from call to call.
    WaiterStatus StatusAfter(int seconds) {
        Play("clock +" + std::to_string(seconds) + "s");
        Pass(0.05);
        return WaiterManager::I().GetWaiterStatus(WAITER);
    }
};

TEST_F(Waiters, OneHiredForGoodWorksRestsAndWorksAgainWhileOneHiredOnceGoesHome) {
    Open(FIRST);
    auto waiter = HotelResources::I().GetWaiterData(WAITER);
    auto info = HotelDataManager::I().GetWaiterSaveDataInfo(WAITER);
    auto bonus = [] { return HotelPropertyManager::I().GetProfitMulti(true, RoomType::normal); };
    float without = bonus();
    // With one advert the waiter ends idle after his rest; with the full number he starts over.
    for (auto [adverts, inTheEnd] : {std::pair{1, WaiterStatus::idle}, {waiter->adMax, WaiterStatus::work}}) {
        info->adTimes = adverts;
        info->SetDTMark();
        Play("clock -24h");  // which makes the shift no longer
        Pass(0.05);
        // One second before the end of the shift he still works, and two seconds later he is one
        // second past it. Adding the whole rest time then ends the rest.
        EXPECT_EQ(StatusAfter(waiter->workTime - 1), WaiterStatus::work);
        EXPECT_GT(bonus(), without);
        EXPECT_EQ(StatusAfter(2), WaiterStatus::rest);
        EXPECT_EQ(bonus(), without);
        EXPECT_EQ(StatusAfter(waiter->restTime), inTheEnd);
    }
}

TEST_F(Waiters, OneServesWhatIsInStockAndBringsTheCoins) {
    Open(FIRST, [] { Lodge(FIRST), Hire(); });
    double purse = Purse();
    SetStock(EAT, 0);
    Ask(FIRST, EAT);
    Pass(1);
    // Without stock nobody sets out, even though a waiter is hired and a guest is asking.
    EXPECT_EQ(Walking(), 0u);

    SetStock(EAT, 1);
    PassUntil([] { return Record(FIRST).RoomVisitorState == State::action; });
    EXPECT_TRUE(WaiterIn(FIRST));
    EXPECT_EQ(Stock(EAT), 0);
    EXPECT_EQ(DiaryManager::I().GetDiarySaveData(GUEST)->likingValue, HotelCommon::LIKING_VALUE_PER);
    PassUntil([&] { return Purse() == purse + HotelResources::I().GetServiceData(EAT)->profit; }, 60);
    PassUntil([] { return Walking() == 0; });
    EXPECT_EQ(WaiterManager::I().WaiterList(), std::vector{WAITER});
}

TEST_F(Waiters, AGuestComesDownToMeetOne) {
    Open(PLUS, [] { Lodge(PLUS); });
    // The first wish is served by the player, with nobody hired yet, and leaves the guest
    // upstairs.
    ServeToTheEnd(PLUS, SLEEP);
    ASSERT_TRUE(IsUpstairs(PLUS, GuestIn(PLUS)->node));
    SetStock(SLEEP, 1);
    Ask(PLUS, SLEEP);
    // A slow guest makes the waiter wait below, so the meeting is tested in the harder order.
    GuestIn(PLUS)->visitorData->moveSpeed = 60;  // the waiter is the first to be ready
    Hire();
    PassUntil([] { return Record(PLUS).RoomVisitorState == State::action; }, 55);
    EXPECT_LT(Distance(GuestIn(PLUS)->node->Position(), View(PLUS).waiterAnchors[1]->Position()), 5);
}

TEST_F(Waiters, OneTurnsBackWhenThePlayerServesAndIsSentAgainAsTheSameFigure) {
    Open(FIRST, [] { Lodge(FIRST), Hire(); });
    SetStock(EAT, 1);
    Ask(FIRST, EAT);
    Pass(1.5);
    ASSERT_TRUE(WaiterManager::I().WaiterHasAssignment(WAITER));
    HotelLogicManager::I().FocusRoom(FIRST, NO_SEAT, true);
    Pass(0.2);
    EXPECT_FALSE(WaiterManager::I().WaiterHasAssignment(WAITER));

    HotelLogicManager::I().FocusRoom(FIRST, NO_SEAT, false);
    Pass(0.1);
    EXPECT_TRUE(WaiterManager::I().WaiterHasAssignment(WAITER));
    // Exactly one figure means that the returning waiter was turned round and no second one was
    // made.
    EXPECT_EQ(Walking(), 1u);
    PassUntil([] { return Stock(EAT) == 0; });
}

TEST_F(Waiters, OneClimbsToAnUpperSeatAndServesNobodyOnceCalledOff) {
    Open(GYM, [] { Lodge(GYM, 4), Hire(); });
    SetStock(TRAIN, 1);
    Ask(GYM, TRAIN, 4);
    // The waiter may not be in the room yet, so the lambda tests the pointer before it reads the
    // clip.
    auto working = [] { return WaiterIn(GYM) && WaiterIn(GYM)->node->GetInTree<Skeleton>()->Current()->animation == "laba"; };
    PassUntil(working);
    EXPECT_TRUE(IsUpstairs(GYM, WaiterIn(GYM)->node));
    HotelLogicManager::I().FocusRoom(GYM, 4, true);
    PassUntil([] { return !WaiterIn(GYM); });
    // Called off in the middle of his work, he has used nothing: the stock falls only when the
    // service is really given.
    EXPECT_EQ(Stock(TRAIN), 1);

    HotelLogicManager::I().FocusRoom(GYM, 4, false);
    PassUntil([] { return Seat(GYM, 4).VisitorState == State::action; });
    EXPECT_EQ(Stock(TRAIN), 0);
}

}  // namespace
}  // namespace hotel
