/*
 * Runs the gym and the spa, where several guests have a seat each and the machine shows the guest
 * in place of the walking figure. A seat's state, visitor and service count are read from the
 * records, while GuestIn finds a figure that walks in the room and Shows finds one on a machine.
 * The tests check that the two sides agree when guests arrive, are served, change machines or
 * leave. What a test writes in the function given to Open is the save that the hotel then starts
 * from.
 */
#include "RunningHotel.h"
#include "doors/HotelPanel.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/DiaryManager.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/simulation/demands/VisitorDemand.h"

namespace hotel {
namespace {

using State = RoomVisitorState;
using FunctionRooms = RunningHotel;

// Recognises the guest by its skeleton data among the active figures below the machine, because
// the visitor itself is gone from the room by then.
bool Shows(const Furniture& machine, int guest) {
    auto own = HotelResources::I().GetVisitorSkeletonAsset(HotelResources::I().GetVisitorDisplayData(guest)->aniName);
    return std::ranges::any_of(machine.node->AllInTree<Skeleton>(Node::Which::Active),
                               [&](Skeleton* figure) { return figure->data == own; });
}

TEST_F(FunctionRooms, AGuestForAnUpperSeatClimbsTheStairAndTheMachineTakesItOver) {
    Open(GYM, [] {
        // Everything but seat 3 of the gym is taken, so the next guest has to go there.
        for (int room = FIRST; room < GYM; ++room)
            if (room != SPA) Lodge(room);
        for (int seat : {0, 1, 2}) Lodge(SPA, seat), Lodge(GYM, seat);
    });
    HotelLogicManager::I().SpawnVisitorEnter(nullptr, 0, BaseHallVisitorType::enter);
    int guest = Seat(GYM, 3).CurVisitor;
    ASSERT_GT(guest, 0);
    PassUntil([] { return GuestIn(GYM); });
    EXPECT_FALSE(IsUpstairs(GYM, GuestIn(GYM)->node));
    PassUntil([] { return IsUpstairs(GYM, GuestIn(GYM)->node); });
    // The seat stays without a state while the guest is on its way, and becomes idle only when the
    // machine has taken it over.
    EXPECT_EQ(Seat(GYM, 3).VisitorState, State::none);
    PassUntil([] { return !GuestIn(GYM); });
    EXPECT_EQ(Seat(GYM, 3).VisitorState, State::idle);
    EXPECT_TRUE(Shows(*View(GYM).funcFurnPair[3], guest));
    EXPECT_EQ(Record(GYM).waitDemandSeatList.back(), 3);
}

TEST_F(FunctionRooms, AnotherMachineUnderATrainingGuestKeepsItsTimeAndPaysNothingAgain) {
    Open(GYM, [] { Lodge(GYM, 0), Lodge(GYM, 3); });
    // Training lasts 8 seconds whichever clip is drawn. After the 3 that pass below, 5 must
    // remain, also on the new machine.
    for (int state = 19; state <= 23; ++state) SetDuration(VisitorAnimationState(state), 8);
    SetStock(TRAIN, 5);
    for (int seat : {0, 3}) Ask(GYM, TRAIN, seat), Serve(GYM, seat);
    PassUntil([] { return Seat(GYM, 3).VisitorState == State::action; });
    Pass(3);
    double pay = OnTheFloor(GYM);

    auto& machine = *Record(GYM).CurFuncFurnSaveData[3];
    // Picks whichever of the two is not there, so the machine really changes. The notification is
    // needed because writing to the record does not tell the view.
    machine.ID = machine.ID == "gym_yoga" ? "gym_bike" : "gym_yoga";
    UIPanelManager::I().Notification(Hotel_furnitureChanged, Controller(GYM).curRoomSaveData);
    EXPECT_TRUE(Shows(*View(GYM).funcFurnPair[3], GUEST));
    EXPECT_NEAR(PassUntil([] { return Seat(GYM, 3).VisitorState == State::idle; }), 5, 0.1);
    Pass(0.1);
    EXPECT_EQ(Seat(GYM, 0).ServiceCount, 1);
    EXPECT_EQ(Seat(GYM, 3).ServiceCount, 1);
    EXPECT_EQ(OnTheFloor(GYM), pay);
    // Two services took two of the five items; the exchange of the machine must not take a third.
    EXPECT_EQ(Stock(TRAIN), 3);
}

TEST_F(FunctionRooms, ABubbleIsMarkedWithoutItsItemAndTheOthersHideWhileOneIsServed) {
    Open(GYM, [] { Lodge(GYM, 0), Lodge(GYM, 1); });
    SetStock(TRAIN, 1);
    for (int seat : {0, 1}) Ask(GYM, TRAIN, seat);
    auto bubbles = View(GYM).DemandCon->AllInTree<VisitorDemand>();
    auto marked = [&] { return bubbles.at(0)->node->FindBelow("bigMark")->IsActive(); };
    EXPECT_FALSE(marked());
    SetStock(TRAIN, 0);
    EXPECT_TRUE(marked());

    Controller(GYM).HideDemand(false, 0);
    for (VisitorDemand* bubble : bubbles) EXPECT_EQ(bubble->node->FindBelow("detailImg")->IsActive(), bubble == bubbles[0]);
}

TEST_F(FunctionRooms, ASeatIsFreeAfterItsThirdServiceWhileTheOthersGoOn) {
    Open(SPA, [] { Lodge(SPA, 0), Lodge(SPA, 1); });
    // Only seat 1 is served, so its guest alone reaches the third service.
    for (int service = 0; service < 3; ++service) ServeToTheEnd(SPA, "xq_spa_piao", 1);
    EXPECT_EQ(Seat(SPA, 1).CurVisitor, -1);
    EXPECT_EQ(DiaryManager::I().GetDiarySaveData(GUEST)->likingValue, 3 * HotelCommon::LIKING_VALUE_PER);
    EXPECT_EQ(Seat(SPA, 0).VisitorState, State::idle);
    EXPECT_TRUE(Contains(HotelCacheManager::I().Func_FreeSeat[SPA], 1));
    // The seat is free at once, while its guest is still walking out. The guest of seat 0 is shown
    // by its machine and does not keep GuestIn from becoming empty.
    EXPECT_TRUE(GuestIn(SPA));
    PassUntil([] { return !GuestIn(SPA); });
}

TEST_F(FunctionRooms, ADemandThatWasWatchedTwiceSendsOnlyItsOwnGuestAway) {
    Open(SPA, [] { Lodge(SPA, 0); });
    Ask(SPA, "xq_spa_piao", 0);
    Pass(0.1);
    // Watches the same demand a second time, so that its end can be reported twice.
    HotelCacheManager::I().DemandAddListener(true, SPA, 0);
    Play("clock +61s");
    Pass(0.1);
    EXPECT_EQ(Seat(SPA, 0).CurVisitor, -1);

    // A new guest takes the seat, then the late second report is played by hand. This guest has
    // asked for nothing and must stay.
    Lodge(SPA, 0);
    Controller(SPA).SetVisitorData(GUEST, 0, false);
    Controller(SPA).Invoke(RoomDisplay::VisitorExitForce, {0});
    Pass(1);
    EXPECT_EQ(Seat(SPA, 0).CurVisitor, GUEST);
}

TEST_F(FunctionRooms, ASavedDemandThatTheGymDoesNotKnowBecomesOneOfItsOwn) {
    // The first is a real service that the gym does not offer, the second is no service at all;
    // both must be replaced and keep their guests asking.
    const char* demands[] = {EAT, "of_another_version"};
    Open(GYM, [&] {
        for (int seat : {0, 1}) {
            Lodge(GYM, seat);
            Seat(GYM, seat).VisitorState = State::demand;
            Seat(GYM, seat).CurDemand = demands[seat];
        }
    });
    for (int seat : {0, 1}) {
        EXPECT_TRUE(Contains(HotelCommon::DEMAND_GYM_TYPES, Seat(GYM, seat).CurDemand)) << demands[seat];
        EXPECT_EQ(Seat(GYM, seat).VisitorState, State::demand);
    }
    EXPECT_EQ(View(GYM).DemandCon->ChildCount(), 2u);
}

}  // namespace
}  // namespace hotel
