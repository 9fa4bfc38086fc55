#include <random>

#include "RunningHotel.h"
#include "doors/HotelPanel.h"
#include "engine/base/Clock.h"
#include "engine/scene/Scene.h"
#include "framework/panels/UIPanelManager.h"
#include "helpers/Soak.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/house/building/effects/CoinOption.h"
#include "hotel/house/building/effects/HotelCoinEffect.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/HotelEventManager.h"
#include "hotel/house/simulation/figures/EventAvatar.h"

namespace hotel {
namespace {

// How many of that kind aren't in their pool. A pool itself grows only while all that it has is lent.
template <class Piece>
size_t Lent() {
    Node& root = Session::Get<Scene>().Root();
    return root.AllInTree<Piece>().size() - root.Child("HotelPoolParent")->AllInTree<Piece>().size();
}

// The fullest hotel, and a player who does anything at any time. SOAK=n makes the day n times as long.
class BusyDay : public RunningHotel, public testing::WithParamInterface<int> {
protected:
    static int TopRoom() { return GetParam(); }
    struct Place {
        int room, seat;
        StaySaveData* stay;
        RoomVisitorState state;
    };

    static std::vector<Place> Guests() {
        std::vector<Place> places;
        for (int id = FirstRoom(); id <= TopRoom(); ++id) {
            if (Record(id).CurVisitor > 0) places.push_back({id, NO_SEAT, &Record(id), Record(id).RoomVisitorState});
            for (auto& [index, seat] : Record(id).equipSeatPair)
                if (seat->CurVisitor > 0) places.push_back({id, index, seat.get(), seat->VisitorState});
        }
        return places;
    }
    static double AllCoins() {
        double sum = Purse();
        for (int room = FirstRoom(); room <= TopRoom(); ++room) sum += OnTheFloor(room);
        return sum;
    }
    // Every service takes one item, so what is missing from the stock is what was paid for.
    static double WorthOfStock() {
        double worth = 0;
        for (auto& [id, service] : HotelResources::I().GetServiceDataPair()) {
            bool paysDouble = service->flags == EServiceFlag::seaBath || service->flags == EServiceFlag::seaCanteen;
            worth += double(Stock(id)) * service->profit * (paysDouble ? 2 : 1);
        }
        return worth;
    }
    static double Wealth() { return AllCoins() + WorthOfStock(); }
    static void Arrive() {
        if (HotelCacheManager::I().HaveFreeRoom()) HotelLogicManager::I().SpawnVisitorEnter(nullptr, 0, BaseHallVisitorType::enter);
    }
    int Any(size_t count) { return static_cast<int>(chance() % count); }

    void DoAnything(bool mayLeave) {
        auto& logic = HotelLogicManager::I();
        auto asking = Guests();
        std::erase_if(asking, [](auto& place) { return place.state != RoomVisitorState::demand; });
        int room = FirstRoom() + Any(TopRoom() - FirstRoom() + 1), deed = Any(100);
        if (deed < 35 && !asking.empty()) {
            Place guest = asking[Any(asking.size())];
            logic.FocusRoom(guest.room, guest.seat, true);
            Pass(Any(10) * 0.1);
            if (deed < 28 && !guest.stay->CurDemand.empty()) Serve(guest.room, guest.seat);
            logic.FocusRoom(guest.room, guest.seat, false);
        } else if (deed < 50) {
            Arrive();
        } else if (deed < 58) {
            AnswerEvent();
        } else if (deed < 70) {
            Controller(room).SelectCoin(Any(10));
        } else if (deed < 80) {
            Redecorate(room);
        } else if (deed < 94 || !mayLeave) {
            Session::Get<Clock>().MoveNow(TimeSpan::Seconds(Any(45) - 12));
        } else if (deed < 97) {
            Leave();
            Enter();
        } else {
            SweepAndKill();
        }
    }
    // Accepts an offer; any other phase is cut short, so that a short day has several events.
    void AnswerEvent() {
        auto& events = HotelEventManager::I();
        auto& phase = events.Change();
        if (phase.status != HotelEventStatus::idle) return void(phase.timeCold = std::min(phase.timeCold, 5));
        auto event = HotelResources::I().GetEventData(phase.curID);
        if (event->type == HotelEventType::coin)
            owned += HotelPropertyManager::I().GetOfflineProfitWithSecond(event->value.coinOutput).ToDouble();
        event->value.incomeMultiple = 0;  // or the stock's worth would depend on when it is served
        events.FocusEventAvatar(true);
        events.ActivateEvent();
        events.FocusEventAvatar(false);
        ++eventsAccepted;
    }
    // A kill brings no coin and costs none, whatever is in the air.
    void SweepAndKill() {
        Pass(0.6);  // so that what was spent before is on the disk
        for (int room = FirstRoom(); room <= TopRoom(); ++room)
            if (Any(2)) Controller(room).SelectCoin(Any(10));
        for (int frames = Any(120); frames > 0; --frames) {
            Pass(Clock::STEP);
            ASSERT_NEAR(Wealth(), owned, 1);
        }
        KillFor("+" + std::to_string(Any(40)) + "s");
        ASSERT_NEAR(Wealth(), owned, 1);
        ++kills;
    }
    void Redecorate(int room) {
        auto pieces = Record(room).Pieces();
        auto& piece = *pieces[Any(pieces.size())];
        auto looks = HotelResources::I().GetFurnitureUnlockDatasWithType(piece.FurnitureType);
        if (looks.empty() || !HotelCommon::CanDisplay(piece.FurnitureType)) return;
        HotelLogicManager::I().ShowOthers(room, false);
        piece.ID = looks[Any(looks.size())]->ID;
        UIPanelManager::I().Notification(Hotel_furnitureChanged, Controller(room).curRoomSaveData);
        Pass(0.5);
        HotelLogicManager::I().ShowOthers(room, true);
    }
    // Stars would raise the level, and with it pop-ups and gifts. A purse of a million would round off parts of coins.
    void Settle() {
        constexpr int SPENDING = 100'000;
        PropertyManager::Change().star = 0;
        if (Purse() < 2 * SPENDING) return;
        PropertyManager::UserReduceProfit(SPENDING);
        owned -= SPENDING;
    }

    std::mt19937 chance{7};
    double owned = 0;
    int eventsAccepted = 0, kills = 0;
};

INSTANTIATE_TEST_SUITE_P(EachHotel, BusyDay, testing::Values(100011, 101007, 102007), testing::PrintToStringParamName());

TEST_P(BusyDay, NoGuestGetsStuckNoCoinGetsLostAndNoObjectsPileUp) {
    Open(TopRoom(), [] {
        for (int rank : {0, 4}) Hire(WAITER + FirstRoom() - FIRST + rank);
        for (auto& [id, service] : HotelResources::I().GetServiceDataPair()) SetStock(id, 100000);
    });
    lively = eventful = true;
    for (int guests = 0; guests < 500 && HotelCacheManager::I().HaveFreeRoom(); ++guests) Arrive();
    owned = Wealth();
    double purse = Purse();

    // Leaving clears the hotel away with all that it leaked, so the player stays for the second half of the day.
    auto mostObjectsInHalfADay = [this](bool mayLeave) {
        size_t most = 0;
        for (int deeds = 75 * Soak(); deeds > 0; --deeds) {
            DoAnything(mayLeave);
            Pass(0.1 * Any(16));
            Settle();
            most = std::max(most, Lent<MonoBase>());
        }
        return most;
    };
    size_t morning = mostObjectsInHalfADay(true), evening = mostObjectsInHalfADay(false);
    EXPECT_LE(evening, morning + morning / 4);  // one half has the busier moment
    EXPECT_GE(eventsAccepted, 2);
    EXPECT_GE(kills, 1);

    EXPECT_GT(AllCoins(), purse);
    EXPECT_NEAR(Wealth(), owned, 1);

    // Nobody new comes, nobody is served any more: in the end all have gone.
    eventful = false;
    for (auto& [id, service] : HotelResources::I().GetServiceDataPair()) SetStock(id, 0);
    for (int turn = 0; turn < 120 && !Guests().empty(); ++turn) {
        Play("clock +30s");
        HotelDataManager::I().DemandSaveData.Change().SetSpawnDTMark();
        Pass(0.5);
    }
    for (const Place& stuck : Guests())
        ADD_FAILURE() << "Stuck in room " << stuck.room << ", seat " << stuck.seat << ", state " << int(stuck.state);
    for (int room = FirstRoom(); room <= TopRoom(); ++room) PassUntil([=] { return !GuestIn(room); });

    // And all that came with them is back in the pools.
    for (int room = FirstRoom(); room <= TopRoom(); ++room) Controller(room).SelectCoin(0);
    Pass(3);
    EXPECT_EQ(Lent<CoinOption>(), 0u);
    EXPECT_EQ(Lent<HotelCoinEffect>(), 0u);
    EXPECT_LE(Lent<EventAvatar>(), 1u);
    PassUntil([] { return Lent<Visitor>() == HotelLogicManager::I().VisitorCommandPair.size(); });  // the passers-by
}

TEST_F(RunningHotel, AKillNeitherDoublesSweptCoinsNorTakesPayThatIsASecondOld) {
    Open(FIRST, [] { Lodge(FIRST), SetStock(EAT, 100); });
    Ask(FIRST, EAT), Serve(FIRST);
    PassUntil([] { return OnTheFloor(FIRST) > 0; });
    double paid = Purse() + OnTheFloor(FIRST);
    Pass(1);
    KillFor("+1m");
    EXPECT_EQ(Purse() + OnTheFloor(FIRST), paid);

    Controller(FIRST).SelectCoin(5);
    Pass(0.8);  // some have landed
    KillFor("+1s");
    EXPECT_LE(Purse() + OnTheFloor(FIRST), paid);
}

TEST_F(RunningHotel, GuestsWhoComeAndGoLeaveNoObjectsBehind) {
    Open(FIRST, [] { SetStock(EAT, 100); });
    auto objects = [] { return Session::Get<Scene>().Root().AllInTree<MonoBase>().size(); };
    auto oneStay = [this] {
        Lodge(FIRST);
        Record(FIRST).ServiceCount = 2;
        Controller(FIRST).SetVisitor(HotelDisplayManager::I().PopVisitor(GUEST, false, false), true, true, NO_SEAT);
        GuestIn(FIRST)->visitorData->moveSpeed = 900;
        SetDuration(VisitorAnimationState::eat, 1.5f);
        ServeToTheEnd(FIRST, EAT);
        Controller(FIRST).SelectCoin(0);
        Pass(5);
    };
    for (int stay = 0; stay < 4; ++stay) oneStay();
    size_t warm = objects();
    for (int stay = 0; stay < 6; ++stay) oneStay();
    EXPECT_LE(objects(), warm + 2);  // the room's two diary bubbles
}

}  // namespace
}  // namespace hotel
