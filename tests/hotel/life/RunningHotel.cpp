/*
 * Drives the real game for the hotel tests: it writes a save, loads it through the script, edits
 * the records in place and enters the hotel again so that the rooms are built from them. After
 * that, time moves only when a test asks for it, through Pass, which holds back wishes and events
 * before each frame unless the test has allowed them. The helpers below that lodge, ask and serve
 * write the same records and call the same managers as the game, so they need an entered hotel.
 * Ask comes before Serve, since serving reads the wish from the record.
 */
#include "RunningHotel.h"

#include "app/Sight.h"
#include "doors/HotelPanel.h"
#include "engine/base/Clock.h"
#include "engine/base/Json.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialData.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/house/building/effects/CoinOption.h"
#include "platform/language/I18n.h"
#include "store/core/StoreManager.h"

namespace hotel {

namespace {

// The four sea rooms have fixed counts. Any other room has one seat for each record of functional
// furniture, hence none when it has no such records.
int SeatCount(const RoomSaveData& room) {
    switch (room.RoomType) {
        case RoomType::seaGuest: return 4;
        case RoomType::seaBath: return 3;
        case RoomType::seaCanteen: return 6;
        case RoomType::seaDiver: return 2;
        default: return static_cast<int>(room.CurFuncFurnSaveData.size());
    }
}

}  // namespace

void RunningHotel::Open(int topRoom, const std::function<void()>& prepare) {
    // The theme is the number of thousands above the first room: 101001 / 1000 - 100001 / 1000 =
    // 1. A top room below FIRST is raised to FIRST and gives theme 0 rather than a negative one.
    std::string theme = std::to_string(std::max(topRoom, FIRST) / ROOMS_A_THEME - FIRST / ROOMS_A_THEME);
    std::string guides = JsonUtils::ToJson(TutorialData());
    // Turns each flag of a fresh TutorialData to true, whatever the flags are called. The search
    // ends because the inserted text never contains "false" again.
    for (size_t at; (at = guides.find("false")) != std::string::npos;) guides.replace(at, 5, "true");
    folder.Write("save.json", R"({"SignInData": {"LastSignIn": 1767268800000, "SignInCount": 1}, "TutorialData": )" + guides +
                                  R"(, "HotelThemeSaveData": {"CurHotelTheme": )" + theme + "}}");
    Play("load save.json");
    Play("until MainPanel");
    Enter();
    // The loop starts at the first room of the shown theme, so the rooms of other themes keep
    // their records as loaded.
    for (int id = FirstRoom(); id <= topRoom; ++id) {
        RoomSaveData& room = Record(id);
        room.CurRoomState = RoomState::free;
        for (auto& piece : room.Pieces()) piece->openDisplay = true;
        for (int seat = 0; seat < SeatCount(room); ++seat) room.AddSeat(seat);
        if (room.RoomType == RoomType::terrorBallroom) room.equipSeatPair.erase(0);  // the lamp's place
    }
    // Known guests bring no pop-ups.
    for (auto& [id, guest] : HotelResources::I().GetVisitorDatas()) HotelDataManager::I().VisitorUnlock(id);
    // Runs after the rooms are furnished and before the records are saved, so a test can take back
    // a piece or a seat that the loop has just given.
    if (prepare) prepare();
    HotelDataManager::I().SaveRoomSaveData();
    HotelDataManager::I().SaveProfitData();
    // The hotel on screen was built from the old records. Leaving and entering builds it anew from
    // the changed ones.
    Leave();
    Enter();
}

void RunningHotel::Leave() { ModuleManager::I().ModuleExit(ModuleType::Hotel | ModuleType::Illustrated); }

void RunningHotel::Enter() {
    Play("wait 0");
    // After Leave the panel has to be opened, while after a start it may be there already.
    if (!UIPanelManager::I().CheckPanelShow(HOTEL_PANEL)) Play("panel HotelPanel");
    // Controller and View dereference the room's display, so no test may go on before it exists.
    PassUntil([] { return HotelLogicManager::I().CheckRoomExist(FirstRoom()); });
    HotelPropertyManager::I().ClearOffline();  // or its pop-up would come
    PassUntil([] { return !UIPanelManager::I().CheckPanelShow("LoadingPanel"); });
    Pass(0.1);
}

// The clock moves while the game is dead, so the game finds the time gone by when it starts again.
void RunningHotel::KillFor(const std::string& time) {
    Play("kill");
    Play("clock " + time);
    Play("until MainPanel");
    Enter();
}

void RunningHotel::ExpectTip(const char* key) { EXPECT_EQ(Sight::TextOf(Sight::Find("TipsPanel/guideText")), I18n::GetText(key)); }

void RunningHotel::Hush() {
    // Renewing the mark before each frame keeps the time since the last wish near zero. The
    // manager may not exist yet, as frames can pass before the hotel is loaded.
    if (!lively && HotelDataManager::Exists()) HotelDataManager::I().DemandSaveData.Change().SetDTMark();
    // With the day's count of event adverts at its limit no event is offered; 0 makes room for
    // them again.
    store::StoreManager::ChangePurchases().ADTIMES_ALL_DEILY = eventful ? 0 : HotelCommon::EVENT_ADTIMES_LIMIT;
}

void RunningHotel::Pass(double seconds) {
    // Rounds to whole frames, so less than half a step passes no time at all, and
    // Pass(Clock::STEP) is exactly one frame.
    for (long frames = std::lround(seconds / Clock::STEP); frames > 0; --frames) {
        Hush();
        Play("wait 0.0166");
    }
}

// Looks before it waits: a condition that already holds costs no frame and returns 0. The time is
// counted in game steps, not by a real clock, and googletest reports the exception as a failure.
double RunningHotel::PassUntil(const std::function<bool()>& holds, double limit) {
    double seconds = 0;
    for (; !holds(); seconds += Clock::STEP) {
        if (seconds > limit) throw std::runtime_error("It didn't happen within " + std::to_string(limit) + " seconds");
        Pass(Clock::STEP);
    }
    return seconds;
}

bool RunningHotel::IsUpstairs(int room, const Node* figure) {
    auto floorOf = [](const Ref<Node>& layer) { return layer->Position().y; };
    // Upstairs begins at nine tenths of the way between the two layers: with floors at 0 and 100 a
    // figure must stand above 90, so one on the stairs doesn't count yet.
    return figure->Position().y > Lerp(floorOf(View(room).VisitorContent), floorOf(View(room).VisitorContentUp), 0.9f);
}

std::vector<CoinOption*> RunningHotel::Piles(int room, OP_Type type) {
    auto piles = View(room).CoinContent->AllInTree<CoinOption>();
    std::erase_if(piles, [type](CoinOption* pile) { return pile->TYPE != type; });
    return piles;
}

// Adds up the uncollected coins of all seats from the records, not from the piles on screen.
double RunningHotel::OnTheFloor(int room) {
    double sum = 0;
    for (auto& [seat, pile] : HotelDataManager::I().GetRoomProfitData(room)->coinProfitPair) sum += pile.ToDouble();
    return sum;
}

void RunningHotel::Lodge(int room, int seat, int guest) {
    // A guest on a seat leaves the room's own visitor and state alone; only a guest of the whole
    // room makes it full.
    if (seat != NO_SEAT) return void(Seat(room, seat).CurVisitor = guest);
    Record(room).CurVisitor = guest;
    Record(room).CurRoomState = RoomState::full;
}

// The call reads like a question, but it is what puts the waiter on the staff.
void RunningHotel::Hire(int waiter) { HotelDataManager::I().HasWaiter(waiter); }

void RunningHotel::SetStock(const std::string& service, int count) {
    // The purchase manager takes a direction and an amount instead of a total: from 3 to 1, more
    // is -2, passed on as false and 2.
    int more = count - Stock(service);
    ServicePurchaseManager::I().ServiceModified(more > 0, service, true, std::abs(more));
}

void RunningHotel::SetDuration(VisitorAnimationState state, float seconds) {
    // Divided by the current speed-up, so that the animation lasts the given time: 6 seconds at a
    // multiplier of 2 are stored as 3. Both ends of the pair are equal, which leaves no spread.
    seconds /= HotelPropertyManager::I().GetAnimationMulti();
    HotelResources::I().GetVisitorAnimationData(state)->duration = {seconds, seconds};
}

// Makes the guest wish for something at once. Somebody must be lodged there already, because the
// command carries the guest's id. For a seat, the wish and the state are written here and the seat
// leaves the waiting list before the bubble is shown.
void RunningHotel::Ask(int room, const std::string& service, int seat) {
    StaySaveData& stay = seat == NO_SEAT ? static_cast<StaySaveData&>(Record(room)) : Seat(room, seat);
    stay.SetDemandMark();
    if (seat != NO_SEAT) {
        stay.CurDemand = service;
        Seat(room, seat).VisitorState = RoomVisitorState::demand;
        Record(room).RemoveWaitSeat(seat);
    }
    DemandCommand demand{room, seat, stay.CurVisitor, HotelResources::I().GetServiceData(service)};
    Controller(room).ShowDemand(std::make_shared<DemandCommand>(demand), seat, false);
}

void RunningHotel::Serve(int room, int seat) {
    const StaySaveData& stay = seat == NO_SEAT ? static_cast<StaySaveData&>(Record(room)) : Seat(room, seat);
    DemandCommand demand{room, seat, stay.CurVisitor, HotelResources::I().GetServiceData(stay.CurDemand)};
    auto& logic = HotelLogicManager::I();
    // Focus is taken before serving and given back afterwards. While a room has it, no waiter
    // stays assigned there, so none can serve the same wish.
    logic.FocusRoom(room, seat, true);
    logic.InvokeVisitorDemand(Controller(room).curRoomSaveData, std::make_shared<DemandCommand>(demand), UIPanelManager::I().CanvasRoot());
    logic.FocusRoom(room, seat, false);
}

void RunningHotel::ServeToTheEnd(int room, const std::string& service, int seat) {
    Ask(room, service, seat);
    Serve(room, seat);
    // The wish is cleared from the record when the guest is done with the service, which may take
    // longer than the usual limit.
    PassUntil([=] { return (seat == NO_SEAT ? Record(room).CurDemand : Seat(room, seat).CurDemand).empty(); }, 40);
}

}  // namespace hotel
