#pragma once
#include <gtest/gtest.h>

#include <functional>

#include "app/PlayScript.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/player/PropertyManager.h"
#include "helpers/TestFolder.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/ServicePurchaseManager.h"
#include "hotel/house/building/rooms/Room.h"
#include "hotel/house/building/rooms/RoomInfo.h"
#include "hotel/house/simulation/HotelCacheManager.h"
#include "hotel/house/simulation/HotelLogicManager.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/rooms/RoomDisplay.h"

namespace hotel {

class CoinOption;
enum class OP_Type;

// The real game on the hotel's screen, its guides done. Guests ask for nothing by themselves until `lively` is set,
// and no event comes until `eventful` is.
class RunningHotel : public testing::Test {
protected:
    static constexpr int FIRST = 100001, SECOND = 100002, PLUS = 100004, SPA = 100006, GYM = 100008;
    static constexpr int ROOMS_A_THEME = 1000;  // ids
    static constexpr int GUEST = 300001, EPIC_GUEST = 300006, WAITER = 310001;
    static constexpr const char *EAT = "xq_sw_hanbao", *SLEEP = "xq_sh_pillow", *TOILET = "xq_sh_paper", *TRAIN = "xq_js_maojin";

    void TearDown() override { Play("expect errors 0"); }

    // All rooms of its hotel up to that one are built and furnished; `prepare` changes the records before the hotel is entered.
    void Open(int topRoom, const std::function<void()>& prepare = {});
    void Leave();
    void Enter();
    void KillFor(const std::string& time);  // "+3s"; and enters again

    void Play(const std::string& line) { script.Run(line); }
    void ExpectTip(const char* key);
    void Shot(const std::string& name) {  // drawing is slow, so only when SHOTS names a folder
        if (std::getenv("SHOTS")) Play("shot " + name + ".png");
    }
    void Pass(double seconds);
    // The seconds that it took; fails the test when that is more than the limit.
    double PassUntil(const std::function<bool()>& holds, double limit = 30);

    static int FirstRoom() { return FIRST + ROOMS_A_THEME * static_cast<int>(HotelCommon::ShownTheme()); }
    static RoomSaveData& Record(int room) { return *HotelDataManager::I().GetRoomSaveData(room, true); }
    static RoomSeatSaveData& Seat(int room, int seat) { return *Record(room).GetRSSDBySeat(seat); }
    static RoomDisplay& Controller(int room) { return *HotelLogicManager::I().GetRoomDisplay(room); }
    static RoomInfo& View(int room) { return *Controller(room).roomInfo; }
    static Visitor* GuestIn(int room) { return View(room).room->node->GetInTree<Visitor>(); }
    static std::string ClipOf(const Visitor* guest) { return guest->GetSkeleton()->Current()->animation; }
    static bool IsUpstairs(int room, const Node* figure);
    static std::vector<CoinOption*> Piles(int room, OP_Type type);
    static double OnTheFloor(int room);
    static double Purse() { return PropertyManager::UserGetProfit().ToDouble(); }
    static int Stock(const std::string& service) { return ServicePurchaseManager::I().GetServiceCount(service); }

    // In `prepare`.
    static void Lodge(int room, int seat = NO_SEAT, int guest = GUEST);
    static void Hire(int waiter = WAITER);

    static void SetStock(const std::string& service, int count);
    static void SetDuration(VisitorAnimationState state, float seconds);
    static void Ask(int room, const std::string& service, int seat = NO_SEAT);
    static void Serve(int room, int seat = NO_SEAT);  // as the panel of services does
    void ServeToTheEnd(int room, const std::string& service, int seat = NO_SEAT);

    TestFolder folder;
    PlayScript script{folder.path / "hotel.play", "build/content", std::getenv("SHOTS") ? std::getenv("SHOTS") : folder.path};
    bool lively = false, eventful = false;

private:
    void Hush();
};

}  // namespace hotel
