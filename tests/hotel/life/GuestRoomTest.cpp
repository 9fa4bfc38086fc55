/*
 * Follows guests in their rooms from a demand through the service to pay, idling and departure,
 * with restarts, clock jumps and focus changes in between. Ask opens a demand and Serve taps it;
 * the item flies first, and only when it arrives does the service start, take stock and leave
 * coins on the floor. Three services complete a stay, which frees the room and may leave a diary
 * page. Many tests fix durations, profits or stock beforehand, so that the waits and sums they
 * expect follow from those numbers. KillFor restarts the game from its save, so what is checked
 * after it must have been kept there or worked out from the clock.
 */
#include "RunningHotel.h"
#include "doors/HotelPanel.h"
#include "doors/TutorialPanel.h"
#include "engine/base/Clock.h"
#include "engine/scene/Scene.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/DiaryManager.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/house/building/effects/CoinOption.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/simulation/UIManager.h"
#include "hotel/house/simulation/demands/VisitorDemand.h"
#include "hotel/house/simulation/rooms/DiaryBubbleOption.h"
#include "platform/language/I18n.h"

namespace hotel {
namespace {

using State = RoomVisitorState;

class GuestRoom : public RunningHotel {
protected:
    void OpenWithGuest(int room, int guest = GUEST) {
        Open(room, [=] { Lodge(room, NO_SEAT, guest); });
    }
    static bool Is(int room, State state) { return Record(room).RoomVisitorState == state; }
    void PassUntilPlaying(int room, const std::string& clip) {
        PassUntil([&] { return ClipOf(GuestIn(room)) == clip; });
    }
};

TEST_F(GuestRoom, AServiceTakesOneItemAndPaysFivePilesAsItStarts) {
    OpenWithGuest(FIRST);
    // A fixed profit of 100 makes five piles of 20.
    HotelResources::I().GetServiceData(EAT)->profit = 100;
    SetStock(EAT, 2);
    double purse = Purse();
    Ask(FIRST, EAT);
    Serve(FIRST);
    Serve(FIRST);  // a second tap, while the item is in the air
    EXPECT_EQ(OnTheFloor(FIRST), 0);

    Pass(1.6);
    EXPECT_TRUE(Is(FIRST, State::action));
    // The task counts one service although the bubble was tapped twice, just as the stock falls by
    // one only.
    EXPECT_EQ(TaskManager::CheckCompleted(*TaskManager::PopTaskData()).processText, "1/2");
    EXPECT_EQ(Stock(EAT), 1);
    ASSERT_EQ(Piles(FIRST, OP_Type::coin).size(), 5u);
    for (CoinOption* pile : Piles(FIRST, OP_Type::coin)) {
        EXPECT_EQ(pile->CoinProfit, BigNum(20));
        EXPECT_TRUE(pile->node->FindBelow("coinAnimator")->IsActive());
        EXPECT_FALSE(pile->node->FindBelow("starAnimator")->IsActive());
    }
    EXPECT_TRUE(Piles(FIRST, OP_Type::star).empty());
    // The pay stays on the floor until it is collected, so the purse has not changed yet.
    EXPECT_EQ(Purse(), purse);

    KillFor("+1s");
    EXPECT_EQ(Piles(FIRST, OP_Type::coin).size(), 5u);
    EXPECT_EQ(OnTheFloor(FIRST), 100);
}

TEST_F(GuestRoom, AnEpicGuestAlsoLeavesOnePileOfStars) {
    OpenWithGuest(FIRST, EPIC_GUEST);
    // Fixes the worth of the pile, so that the one pile brings 3 stars.
    const_cast<StarData*>(HotelCrossResources::CurrentStarData())->serviceStar = 3;
    int stars = PropertyManager::UserStar();
    Ask(FIRST, EAT);
    Serve(FIRST);
    Pass(1.6);
    ASSERT_EQ(Piles(FIRST, OP_Type::star).size(), 1u);
    Piles(FIRST, OP_Type::star)[0]->Select();
    Pass(1.5);
    EXPECT_EQ(PropertyManager::UserStar(), stars + 3);
}

TEST_F(GuestRoom, PilesLeaveByTheirDistanceFromTheTappedOneAndCountWhenTheyLand) {
    // The amounts are powers of two, so each sum tells exactly which piles have landed.
    Open(FIRST, [] { HotelDataManager::I().GetRoomProfitData(FIRST)->CoinProfitPair() = {{0, 1}, {2, 2}, {4, 4}, {7, 8}, {9, 16}}; });
    auto counter = [] { return PropertyManager::ShownProfit().ToDouble(); };
    double purse = Purse();
    Controller(FIRST).SelectCoin(4);
    EXPECT_EQ(OnTheFloor(FIRST), 0);
    // The purse gets all 31 at the tap; only the shown counter waits for the coins.
    EXPECT_EQ(Purse(), purse + 31);
    EXPECT_EQ(TaskManager::TaskSaveData().collectCoin, BigNum(31));
    double waited = 0;
    // Each step away from seat 4 delays a pile by 0.08 seconds, and the flight takes 0.5. Seat 2
    // is two steps away and lands at 0.66, bringing 4 + 2 = 6; seat 7 follows with 14, seat 0 with
    // 15 and seat 9, five steps away, with 31 at 0.9.
    for (auto [delay, sum] : {std::pair{0.0, 4}, {0.16, 6}, {0.24, 14}, {0.32, 15}, {0.4, 31}}) {
        waited += PassUntil([&] { return counter() >= purse + sum; });
        EXPECT_NEAR(waited, delay + 0.5, 0.06);
        EXPECT_EQ(counter(), purse + sum);
    }
    EXPECT_TRUE(Piles(FIRST, OP_Type::coin).empty());
}

TEST_F(GuestRoom, PayThatFindsNoFreeSeatJoinsOtherPiles) {
    Open(FIRST, [] {
        Lodge(FIRST);
        // Eight of the ten seats are taken, which leaves room for two of the five new piles.
        for (int seat = 0; seat < 8; ++seat) HotelDataManager::I().GetRoomProfitData(FIRST)->coinProfitPair[seat] = 1;
    });
    HotelResources::I().GetServiceData(EAT)->profit = 100;
    Ask(FIRST, EAT);
    Serve(FIRST);
    Pass(1.6);
    EXPECT_EQ(Piles(FIRST, OP_Type::coin).size(), 10u);
    auto& piles = HotelDataManager::I().GetRoomProfitData(FIRST)->coinProfitPair;
    // Two piles of 20 find free seats and three join piles of 1, making 21. The floor then holds 5
    // x 1 + 3 x 21 + 2 x 20 = 108.
    EXPECT_EQ(std::ranges::count_if(piles, [](auto& pile) { return pile.second == BigNum(21); }), 3);
    EXPECT_EQ(OnTheFloor(FIRST), 108);

    // Takes all the piles, so the next five must find seats of their own.
    Controller(FIRST).SelectCoin(0);
    PassUntil([] { return Is(FIRST, State::idle); });
    Ask(FIRST, EAT);
    Serve(FIRST);
    Pass(1.6);
    EXPECT_EQ(Piles(FIRST, OP_Type::coin).size(), 5u) << "collected coins make room for new ones";
}

TEST_F(GuestRoom, LeavingWhileCoinsFlyLosesNoneAndBringsNoneBack) {
    Open(FIRST, [] { HotelDataManager::I().GetRoomProfitData(FIRST)->CoinProfitPair() = {{0, 60}, {9, 40}}; });
    double purse = Purse();
    Controller(FIRST).SelectCoin(0);
    // The coins are still in the air, as a flight takes about half a second. The money must be
    // counted once, and the piles must not be read back from the save on return.
    Pass(0.2);
    Leave();
    Enter();
    Pass(1.5);
    EXPECT_EQ(Purse(), purse + 100);
    EXPECT_TRUE(Piles(FIRST, OP_Type::coin).empty());
}

TEST_F(GuestRoom, NewsOfGuestsWaitsForTheEndOfAPopUp) {
    OpenWithGuest(FIRST);
    Play("panel NewOfflinePanel");
    // The news comes while the pop-up is open, so it must be held back and shown soon after that
    // closes, neither lost nor drawn over it.
    UIManager::I().ShowNews(I18n::GetText("Hotel_text_guestleaving"));
    Pass(1);
    Play("expect no TipsPanel");
    Play("hide panel NewOfflinePanel");
    Pass(0.5);
    ExpectTip("Hotel_text_guestleaving");
}

TEST_F(GuestRoom, AGuestLeavesAfterItsThirdServiceAndTheNextComesFiveMinutesLater) {
    OpenWithGuest(FIRST);
    // Makes the stay longer than four minutes, so a wait counted from the guest's arrival would
    // end too early.
    Play("clock +4m");
    ServeToTheEnd(FIRST, EAT);
    ServeToTheEnd(FIRST, SLEEP);
    EXPECT_TRUE(Is(FIRST, State::idle));
    ServeToTheEnd(FIRST, TOILET);
    // Taken as the third service ends, since the five minutes count from here. The record is
    // already free, though the figure is still on its way to the door.
    DateTime left = Now();
    EXPECT_EQ(Record(FIRST).CurRoomState, RoomState::free);
    EXPECT_EQ(Record(FIRST).CurVisitor, -1);
    EXPECT_TRUE(GuestIn(FIRST)->node->FindBelow("faceSK")->IsActive());
    ExpectTip("Hotel_text_guestleaving");
    PassUntil([] { return !GuestIn(FIRST); });

    // Of the 300 seconds 2 remain, and the next guest must not come before they are over.
    Session::Get<Clock>().SetNow(left + TimeSpan::Seconds(298));
    EXPECT_NEAR(PassUntil([] { return Record(FIRST).CurRoomState == RoomState::full; }), 2, 0.1);
    PassUntil([] { return Is(FIRST, State::idle) && GuestIn(FIRST); });
}

TEST_F(GuestRoom, AnIgnoredGuestLeavesAfterAMinuteInWhichTheTimeOfChoosingDoesNotCount) {
    OpenWithGuest(FIRST);
    Ask(FIRST, EAT);
    Pass(0.1);
    HotelLogicManager::I().FocusRoom(FIRST, NO_SEAT, true);
    // Lets the hotel run a moment with the room in focus, before and after the jump, so that the
    // ten minutes fall wholly within the time of choosing.
    Pass(0.1);
    Play("clock +10m");
    Pass(0.1);
    HotelLogicManager::I().FocusRoom(FIRST, NO_SEAT, false);
    Play("clock +58s");
    // Only 0.1 seconds before the focus and the 58 after it count, which leaves 1.9 of the minute.
    EXPECT_NEAR(PassUntil([] { return Is(FIRST, State::exit); }), 1.9, 0.1);
    ExpectTip("Hotel_service_text_angry");
    EXPECT_FALSE(GuestIn(FIRST)->node->FindBelow("faceSK")->IsActive());
    // An angry departure must also remove the bubble and the room's entry among the open demands,
    // or something would be left to tap.
    EXPECT_EQ(View(FIRST).DemandCon->ChildCount(), 0u);
    EXPECT_TRUE(HotelCacheManager::I().DemandRoom.empty());
}

TEST_F(GuestRoom, WhileAGuideHoldsThePlayerAGuestWaits) {
    OpenWithGuest(FIRST);
    Ask(FIRST, EAT);
    Play("clock +58s");
    Pass(0.1);
    // The count stands at 58.1 seconds when the guide opens. The ten minutes under it must add
    // nothing, so 1.9 seconds are left once it is hidden.
    UIPanelManager::I().ShowPanel(TUTORIAL_PANEL, {TutMode::hotel_display, Controller(FIRST).roomInfo->room->node});
    Play("clock +10m");
    Pass(0.1);
    EXPECT_TRUE(Is(FIRST, State::demand));
    UIPanelManager::I().HidePanel(TUTORIAL_PANEL);
    EXPECT_NEAR(PassUntil([] { return Is(FIRST, State::exit); }), 1.9, 0.3);
}

TEST_F(GuestRoom, TheBubbleIsMarkedWhileTheItemOrTheFurnitureIsMissing) {
    Open(FIRST, [] {
        Lodge(FIRST);
        // The save has the bed not displayed, so the bubble is marked even with an item in stock.
        Record(FIRST).CurFurnitureSaveData[FurnitureType::bed]->openDisplay = false;
    });
    auto marked = [] { return Controller(FIRST).GetVisitorDemand()->node->FindBelow("bigMark")->IsActive(); };
    SetStock(SLEEP, 1);
    Ask(FIRST, SLEEP);
    EXPECT_TRUE(marked());
    Record(FIRST).CurFurnitureSaveData[FurnitureType::bed]->openDisplay = true;
    // The record was changed directly, so the room has to be told before it looks at its furniture
    // again.
    UIPanelManager::I().Notification(Hotel_furnitureChanged, Controller(FIRST).curRoomSaveData);
    EXPECT_FALSE(marked());
    SetStock(SLEEP, 0);
    EXPECT_TRUE(marked());
}

TEST_F(GuestRoom, AServiceThatTheEndOfTheGameInterruptsGoesOnByTheClockAndIsNotPaidAgain) {
    OpenWithGuest(FIRST);
    // Long enough for the restart to fall in the middle: 4 seconds pass, 3 more go by while the
    // game is closed, and the rest is slept afterwards.
    SetDuration(VisitorAnimationState::sleep, 20);
    SetStock(SLEEP, 2);
    Ask(FIRST, SLEEP);
    Serve(FIRST);
    PassUntil([] { return Is(FIRST, State::action); });
    DateTime began = Now();
    Pass(4);
    double pay = OnTheFloor(FIRST);

    KillFor("+3s");
    EXPECT_EQ(ClipOf(GuestIn(FIRST)), "shuijiao");
    PassUntil([] { return Is(FIRST, State::idle); });
    EXPECT_NEAR((Now() - began).TotalSeconds(), 20, 2);  // the save keeps whole seconds, and the hotel rests while it loads
    EXPECT_EQ(Stock(SLEEP), 1);
    EXPECT_EQ(OnTheFloor(FIRST), pay);

    Ask(FIRST, SLEEP);
    Serve(FIRST);
    // Long enough for the item to land, so this service has been started and paid for. The 20
    // seconds of absence then cover what is left, and the guest must be idle on return with the
    // service counted.
    Pass(2);
    KillFor("+20s");
    EXPECT_EQ(std::pair(Stock(SLEEP), OnTheFloor(FIRST)), std::pair(0, 2 * pay));
    EXPECT_TRUE(Is(FIRST, State::idle));
    EXPECT_EQ(Record(FIRST).ServiceCount, 2);
}

TEST_F(GuestRoom, EveryServiceIsEnjoyedAtItsFurnitureAndEnds) {
    Open(PLUS, [] { Lodge(FIRST), Lodge(PLUS); });
    // One service with the clip it plays, the furniture it is enjoyed at, and whether that stands
    // on the upper floor of PLUS.
    struct Case {
        const char *service, *clip;
        FurnitureType furniture;
        bool upstairs;
    };
    using enum FurnitureType;
    for (auto [service, clip, furniture, upstairs] : {Case{EAT, "chifan", diningTable, true},
                                                      {"xq_yl_book", "kanshu", sofa, false},
                                                      {SLEEP, "shuijiao", bed, true},
                                                      {TOILET, "daiji", nightstool, false},
                                                      {"xq_yl_radio", "tiaowu", diningTable, true},
                                                      {"xq_sh_soap", "daiji", washbasin, false},
                                                      {"xq_sw_shui", "heshui", diningTable, true},
                                                      {"xq_yl_game", "kanshu_youxiji", sofa, false},
                                                      {"xq_yl_toy", "kanshu_muma", sofa, false}})
        for (int room : {FIRST, PLUS}) {
            SCOPED_TRACE(service + (" in " + std::to_string(room)));
            // Shortens every state from 3 to 15 to 2 seconds, skipping numbers without animation
            // data.
            for (int state = 3; state <= 15; ++state)
                if (HotelResources::I().GetVisitorAnimationData(VisitorAnimationState(state))) SetDuration(VisitorAnimationState(state), 2);
            GuestIn(room)->visitorData->moveSpeed = 900;
            // A guest leaves after its third service; without this reset it would be gone long
            // before the ninth.
            Record(room).ServiceCount = 0;
            Ask(room, service);
            Serve(room);
            PassUntil([=] { return Is(room, State::action); });
            PassUntilPlaying(room, clip);
            Furniture& piece = *View(room).furniturePair[furniture];
            // A dancer stands at an anchor of its own, the others at the first place for a person.
            // The string makes the comparison one of text and not of pointers.
            Vec2 place = clip == std::string("tiaowu") ? piece.GetDanceAnchorPos() : piece.GetManAnchorPos(0);
            EXPECT_NEAR(GuestIn(room)->node->Position().x, place.x, 1);
            if (room == PLUS) EXPECT_EQ(IsUpstairs(room, GuestIn(room)->node), upstairs);
            PassUntil([=] { return Is(room, State::idle); });
            // Whatever height the furniture lifted the guest to, it must stand on its floor again
            // afterwards.
            EXPECT_EQ(GuestIn(room)->node->LocalPosition().y, 0);
        }
}

TEST_F(GuestRoom, AServiceWithoutFurnitureEndsWhereTheGuestStandsAlsoAfterARestart) {
    Open(FIRST, [] { Lodge(FIRST); });
    Ask(FIRST, TRAIN);
    Serve(FIRST);
    PassUntil([] { return Is(FIRST, State::action); });
    // The room has nothing for training, so the guest must end the service about where it began
    // it, within 5 units.
    float stands = GuestIn(FIRST)->node->LocalPosition().x;
    PassUntil([] { return Record(FIRST).ServiceCount == 1; });
    EXPECT_NEAR(GuestIn(FIRST)->node->LocalPosition().x, stands, 5);

    Ask(FIRST, TRAIN);
    Serve(FIRST);
    Pass(1.5);
    // The restart has to fall within the service. No time passes while the game is closed, so the
    // service must be taken up again and finished rather than left hanging.
    ASSERT_TRUE(Is(FIRST, State::action));
    KillFor("+0s");
    PassUntil([] { return Record(FIRST).ServiceCount == 2; });
}

TEST_F(GuestRoom, AGuestWhoSleptUpstairsLiesThereAfterARestartAndComesDownToLeave) {
    // Two services are already counted, so the guest leaves after this sleep.
    Open(PLUS, [] { Lodge(PLUS), Record(PLUS).ServiceCount = 2; });
    SetDuration(VisitorAnimationState::sleep, 25);
    Ask(PLUS, SLEEP);
    Serve(PLUS);
    ASSERT_FALSE(IsUpstairs(PLUS, GuestIn(PLUS)->node));
    // Waits for each tread in turn, so a guest that floated up past the stair would never meet
    // this and the test would fail.
    for (auto& tread : View(PLUS).furniturePair[FurnitureType::stair]->GetStairAnchors())
        PassUntil([&] { return Distance(GuestIn(PLUS)->node->Position(), tread->Position()) < 5; });
    PassUntilPlaying(PLUS, "shuijiao");
    KillFor("+1s");
    // After the restart the guest must lie upstairs at once, without another walk up the stair.
    EXPECT_EQ(ClipOf(GuestIn(PLUS)), "shuijiao");
    EXPECT_TRUE(IsUpstairs(PLUS, GuestIn(PLUS)->node));

    Vec2 last = GuestIn(PLUS)->node->Position();
    PassUntil([] { return Is(PLUS, State::exit); });
    // Notes the guest's position as long as there is one; the false after the comma keeps the wait
    // going. What remains is the last place it was seen, which must be the door.
    PassUntil([&] { return !GuestIn(PLUS) || (last = GuestIn(PLUS)->node->Position(), false); });
    EXPECT_LT(Distance(last, View(PLUS).anchors[RoomDisplay::DOOR]->Position()), 10);
}

TEST_F(GuestRoom, AGuestWhoIsStoppedOnTheStairGoesOnWithoutAJump) {
    OpenWithGuest(PLUS);
    Visitor* guest = GuestIn(PLUS);
    // Heights are measured in the room's own content, where 0 is the lower floor, so they can be
    // compared with that of the upper one.
    auto height = [&] { return View(PLUS).VisitorContent->FromWorld(guest->node->Position()).y; };
    float upstairs = View(PLUS).VisitorContent->FromWorld(View(PLUS).VisitorContentUp->Position()).y;
    SetDuration(VisitorAnimationState::walk, 1000);
    // Catches the guest on the middle fifth of the stair, well away from both floors, where a
    // wrong position after the stop would show.
    PassUntil([&] { return ClipOf(guest) == "zoulu" && height() > 0.4f * upstairs && height() < 0.6f * upstairs; }, 90);
    Ask(PLUS, EAT);
    HotelLogicManager::I().FocusRoom(PLUS, NO_SEAT, true);
    Vec2 last = guest->node->Position();
    Pass(1);
    EXPECT_EQ(guest->node->Position(), last);

    HotelLogicManager::I().FocusRoom(PLUS, NO_SEAT, false);
    PassUntil([&] {
        // Exchange hands back the position of the check before and stores the new one, so each
        // single step is measured. A jump to either floor would be far more than 5.
        EXPECT_LT(Distance(std::exchange(last, guest->node->Position()), guest->node->Position()), 5);
        return height() < 1 || height() > upstairs - 1;
    });
}

TEST_F(GuestRoom, AServiceEndsWhileItsRoomIsOutOfSight) {
    OpenWithGuest(GYM - 1);
    Ask(GYM - 1, TOILET);
    Serve(GYM - 1);
    // Moves the view away from the rooms. The service must start and end all the same, and the
    // opacity of 0 shows that the room is still hidden at the end.
    UIPanelManager::I().Notification(Hotel_moveTo, -1);
    PassUntil([] { return Is(GYM - 1, State::action); });
    PassUntil([] { return Is(GYM - 1, State::idle); });
    EXPECT_EQ(View(GYM - 1).room->node->Opacity(), 0);
    EXPECT_EQ(ClipOf(GuestIn(GYM - 1)), "zoulu");
}

TEST_F(GuestRoom, AGuestWhoLikesTheHotelLeavesAPageThatWaitsUntilItIsTapped) {
    // Starts two services into the stay, so a single one brings the departure and its page.
    Open(FIRST, [] { Lodge(FIRST), Record(FIRST).ServiceCount = 2; });
    ServeToTheEnd(FIRST, EAT);
    Pass(1.2);
    // The page must come back from the save, as an unread bubble that is still locked in the
    // diary.
    KillFor("+1s");
    auto* bubble = View(FIRST).CoinContent->GetInTree<DiaryBubbleOption>();
    ASSERT_TRUE(bubble);
    std::string page = Record(FIRST).diaryBubblePairs[bubble->Index].at(0).DiaryKey;
    EXPECT_FALSE(DiaryManager::I().GetDiarySaveData(GUEST)->DiaryIsUnlock(page));

    UIPanelManager::I().SetPopWindow(HOTEL_PANEL.name);  // the page's pop-up stays in the queue
    Play("tap DiaryBubbleOption/bubble");
    EXPECT_TRUE(DiaryManager::I().GetDiarySaveData(GUEST)->DiaryIsUnlock(page));
    // The tap must clear the record too, or the bubble would return with the next start.
    EXPECT_TRUE(Record(FIRST).diaryBubblePairs.empty());
    Play("expect no DiaryBubbleOption");
}

TEST_F(GuestRoom, AReadPageMakesRoomForTheNext) {
    Open(FIRST, [] {
        Lodge(FIRST);
        Record(FIRST).ServiceCount = 2;
        auto& pages = HotelResources::I().GetVisitorDiaryData(GUEST)->diaryDetails;
        // Fills places 0 and 1 with the guest's first two pages, so both have to be read before
        // the next is left.
        for (int place : {0, 1}) Record(FIRST).diaryBubblePairs[place].push_back({GUEST, pages.at(place).diaryText});
    });
    UIPanelManager::I().SetPopWindow(HOTEL_PANEL.name);  // the pages' pop-ups stay in the queue
    for (int page = 0; page < 2; ++page) Play("tap any DiaryBubbleOption/bubble");
    Play("expect no DiaryBubbleOption");
    ServeToTheEnd(FIRST, EAT);
    Pass(1.2);
    Play("expect DiaryBubbleOption/bubble");
}

TEST_F(GuestRoom, ASaveWithAnUnknownGuestOrAServiceWithoutANameLeavesNobodyStuck) {
    Open(SECOND, [] {
        // No guest has the number 999, so the room must become free instead of waiting for a
        // figure that cannot be made.
        Lodge(FIRST, NO_SEAT, 999);
        Lodge(SECOND);
        // In action but with no demand set, so there is nothing to finish; the guest must fall
        // back to idle and stay in the room.
        Record(SECOND).RoomVisitorState = State::action;
    });
    EXPECT_EQ(Record(FIRST).CurRoomState, RoomState::free);
    EXPECT_TRUE(Is(SECOND, State::idle));
    EXPECT_TRUE(GuestIn(SECOND));
}

}  // namespace
}  // namespace hotel
