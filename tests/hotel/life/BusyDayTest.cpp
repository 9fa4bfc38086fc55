#include <random>

#include "RunningHotel.h"
#include "doors/HotelPanel.h"
#include "engine/base/Clock.h"
#include "engine/scene/Scene.h"
#include "engine/store/Store.h"
#include "framework/panels/UIPanelManager.h"
#include "helpers/Soak.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/PayInFlight.h"

namespace hotel {
namespace {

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
    static void Arrive() {
        if (HotelCacheManager::I().HaveFreeRoom()) HotelLogicManager::I().SpawnVisitorEnter(nullptr, 0, BaseHallVisitorType::enter);
    }
    int Any(size_t count) { return static_cast<int>(chance() % count); }

    void DoAnything() {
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
        } else if (deed < 55) {
            Arrive();
        } else if (deed < 70) {
            Controller(room).SelectCoin(Any(10));
        } else if (deed < 80) {
            Redecorate(room);
        } else if (deed < 96) {
            Session::Get<Clock>().MoveNow(TimeSpan::Seconds(Any(45) - 12));
        } else if (deed < 98) {
            Leave();
            Enter();
        } else {
            // A kill may cost what is in flight and the last second: both are settled first.
            PayInFlight::I().Dispose();
            HotelDataManager::I().SaveProfitData();
            Session::Get<Store>().Flush();
            KillFor("+" + std::to_string(Any(40)) + "s");
            Settle();
        }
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
    // Stars would raise the level, and with it pop-ups and gifts.
    static void Settle() { PropertyManager::PropertySaveData().star = 0; }

    std::mt19937 chance{7};
    double owned = 0;
};

INSTANTIATE_TEST_SUITE_P(EachHotel, BusyDay, testing::Values(100011, 101007, 102007), testing::PrintToStringParamName());

TEST_P(BusyDay, NoGuestGetsStuckAndNoCoinGetsLost) {
    Open(TopRoom(), [] {
        for (int rank : {0, 4}) Hire(WAITER + FirstRoom() - FIRST + rank);
        for (auto& [id, service] : HotelResources::I().GetServiceDataPair()) SetStock(id, 100000);
    });
    lively = true;
    while (HotelCacheManager::I().HaveFreeRoom()) Arrive();
    owned = AllCoins() + WorthOfStock();
    double purse = Purse();

    int seconds = 150 * Soak();
    for (int second = 0; second < seconds; ++second) {
        DoAnything();
        Pass(0.1 * Any(16));
        Settle();
    }

    EXPECT_GT(AllCoins(), purse);
    PayInFlight::I().Dispose();
    EXPECT_NEAR(AllCoins() + WorthOfStock(), owned, 1);

    // Nobody new comes, nobody is served any more: in the end all have gone.
    for (auto& [id, service] : HotelResources::I().GetServiceDataPair()) SetStock(id, 0);
    for (int turn = 0; turn < 120 && !Guests().empty(); ++turn) {
        Play("clock +30s");
        HotelDataManager::I().DemandSaveData().SetSpawnDTMark();
        Pass(0.5);
    }
    for (const Place& stuck : Guests())
        ADD_FAILURE() << "Stuck in room " << stuck.room << ", seat " << stuck.seat << ", state " << int(stuck.state);
    for (int room = FirstRoom(); room <= TopRoom(); ++room) PassUntil([=] { return !GuestIn(room); });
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
