/*
 * Drives the hotel panel by taps, drags and notifications and checks which rooms are shown, where
 * the building stops and which mode the frames are in. Tests that open a pop-up first put a
 * WatchedPanel in its place and then read the arguments it was shown with. Short passes of time
 * between the steps let the building finish its moves before positions are compared.
 */
#include "HotelOnScreen.h"
#include "doors/TutorialPanel.h"
#include "framework/player/TutorialManager.h"
#include "hotel/house/building/effects/CoinOption.h"
#include "hotel/house/building/rooms/FurnitureHighLight.h"
#include "hotel/records/HotelPanels.h"

namespace hotel {

using HotelScreen = HotelOnScreen;

TEST_F(HotelScreen, ShowsEveryRoomUpToTheLastRecordAndOneMoreOnceThatIsBought) {
    Open(0);
    EXPECT_EQ(Rooms().size(), 1u);

    struct Case {
        RoomState fifth;
        size_t shown;
    };
    // A locked fifth room is itself the last one shown, so there are 5. Once it is free the next
    // one appears above it, which makes 6. The repeated case checks that entering again does not
    // add a seventh.
    for (auto [fifth, shown] : {Case{RoomState::lock, 5}, Case{RoomState::free, 6}, Case{RoomState::free, 6}}) {
        Record(100005).CurRoomState = fifth;
        HotelDataManager::I().SaveRoomSaveData();
        Leave();
        Enter();
        ASSERT_EQ(Rooms().size(), shown);
        EXPECT_EQ(Rooms().back()->ID, FIRST);
        // Rooms are listed from the top and y grows upwards, so the front of the list has the
        // larger y.
        EXPECT_GT(Rooms().front()->node->Position().y, Rooms().back()->node->Position().y);
    }
}

TEST_F(HotelScreen, MovesStopAtTheEndsOfTheBuildingAndRoomsOutOfSightAreNotDrawn) {
    Open(GYM);
    EXPECT_NEAR(Lobby().node->WorldRect().y, 158, 0.5);
    EXPECT_EQ(View(GYM).room->node->Opacity(), 0);

    LookAt(SPA);
    // The room comes to rest at 960, the middle of a screen 1920 high.
    EXPECT_NEAR(View(SPA).room->node->Position().y, 960, 0.5);
    EXPECT_EQ(View(FIRST).room->node->Opacity(), 0);
    LookAt(100011);  // not shown yet
    // A room that is not on the screen is no target, so the building stays where the last move
    // left it.
    EXPECT_NEAR(View(SPA).room->node->Position().y, 960, 0.5);

    LookAt(-2);
    // At the upper end the roof's top edge meets the top of the screen, and the building scrolls
    // no further.
    EXPECT_NEAR(Screen().FindBelow("Roof")->WorldRect().Max().y, 1920, 0.5);
    EXPECT_EQ(View(GYM).room->node->Opacity(), 1);
}

TEST_F(HotelScreen, AnEmptyPlaceOpensItsPopUpAndWhileDecoratingEveryPlaceOpensTheSheet) {
    using enum FurnitureType;
    Open(SECOND, [] { Record(FIRST).GetFurnitureSaveData(sofa, 0)->openDisplay = false; });
    Watch(FURNITURE_OPEN_PANEL);
    Watch(HOTEL_DISPLAY_PANEL);
    // Outside decorating only an empty place shows its frame. The bed is there, so its frame is
    // hidden, while the emptied sofa can be tapped.
    EXPECT_FALSE(Frame(FIRST, bed).node->IsActive());
    Tap(*Frame(FIRST, sofa).node);
    EXPECT_EQ(FURNITURE_OPEN_PANEL.Read(ShownWith(FURNITURE_OPEN_PANEL)), std::tuple(FIRST, sofa, 0));
    Panels().HidePanel(FURNITURE_OPEN_PANEL);

    Panels().Notification(Hotel_displayMode);
    EXPECT_FALSE(View(FIRST).CoinContent->IsActive());
    Tap(*Frame(FIRST, sofa).node);
    Pass(0.4);
    // An empty place has its own pair of states, lock and lock_focus, where a furnished one has
    // display and focus. Moving the focus away must bring back the state of the same pair.
    EXPECT_EQ(Frame(FIRST, sofa).State(), HighLightState::lock_focus);
    EXPECT_NEAR(View(FIRST).room->node->WorldRect().y, 860, 0.5);

    Tap(*Frame(SECOND, bed).node);
    Pass(0.4);
    EXPECT_EQ(HOTEL_DISPLAY_PANEL.Read(ShownWith(HOTEL_DISPLAY_PANEL)), std::tuple(SECOND, bed, 0));
    EXPECT_EQ(Frame(FIRST, sofa).State(), HighLightState::lock);
    EXPECT_EQ(Frame(SECOND, bed).State(), HighLightState::focus);

    // A drag closes the sheet, and the mode stays.
    Play("drag 600 1200 600 1000");
    EXPECT_FALSE(Panels().CheckPanelShow(HOTEL_DISPLAY_PANEL));
    EXPECT_EQ(Frame(FIRST, bed).State(), HighLightState::display);

    // The fake hide also ends decorating: frames and coins are back as they were before the mode,
    // although the panel itself is now fully transparent.
    Panels().Notification(Hotel_fakeHide);
    EXPECT_FALSE(Frame(FIRST, bed).node->IsActive());
    EXPECT_TRUE(Frame(FIRST, sofa).node->IsActive());
    EXPECT_TRUE(View(FIRST).CoinContent->IsActive());
    EXPECT_EQ(Screen().Opacity(), 0);
}

TEST_F(HotelScreen, ServingHoldsTheRoomAboveTheSheetUntilTheBuildingIsDragged) {
    Open(SECOND, [] { Lodge(SECOND); });
    Watch(HOTEL_SERVICE_PANEL);
    Ask(SECOND, SLEEP);
    auto service = HotelResources::I().GetServiceData(SLEEP);
    Panels().Notification(Hotel_serviceMode, std::make_shared<DemandCommand>(DemandCommand{SECOND, NO_SEAT, GUEST, service}));
    Pass(0.4);
    EXPECT_EQ(ShownWith(HOTEL_SERVICE_PANEL).Get<ServiceType>(0), service->type);
    EXPECT_NEAR(View(SECOND).room->node->WorldRect().y, 711, 0.5);
    // The guest's place is noted after the move has settled. It must not change in 8 seconds of
    // serving, and the guest walks again only once the drag has closed the sheet.
    Vec2 held = GuestIn(SECOND)->node->LocalPosition();
    Pass(8);
    EXPECT_EQ(GuestIn(SECOND)->node->LocalPosition(), held);

    Play("drag 600 1200 600 1300");
    EXPECT_FALSE(Panels().CheckPanelShow(HOTEL_SERVICE_PANEL));
    PassUntil([&] { return GuestIn(SECOND)->node->LocalPosition() != held; });
}

TEST_F(HotelScreen, AFingerThatStartsOnACoinSweepsInsteadOfScrolling) {
    Open(PLUS, [] {
        // Each of the two rooms gets one entry of 30, so a sweep across both must bring 60.
        for (int room : {FIRST, SECOND}) HotelDataManager::I().GetRoomProfitData(room)->coinProfitPair[5] = BigNum(30);
    });
    double before = Purse();
    Vec2 lobby = Lobby().node->Position();
    Play("drag " + Place(Piles(SECOND, OP_Type::coin).at(0)->node->Position()) + " " +
         Place(Piles(FIRST, OP_Type::coin).at(0)->node->Position()));
    Pass(1.5);
    EXPECT_EQ(Purse(), before + 60);
    // The drag that began on a coin belongs to the sweep, so the lobby has not moved at all. The
    // next drag starts elsewhere and must scroll; of its 500 units at least 400 have to arrive.
    EXPECT_EQ(Lobby().node->Position(), lobby);

    Play("drag 600 1500 600 1000");
    EXPECT_LT(Lobby().node->Position().y, lobby.y - 400);
}

TEST_F(HotelScreen, TheGardenGateIsThereAlsoWhenTheHotelIsBuiltBehindClouds) {
    Open(FIRST);
    for (bool unlocked : {false, true}) {
        Leave();
        // Changed while the hotel is closed, so the gate has to read the flag when the panel is
        // built and cannot rely on being told later.
        TutorialManager::Change().garden_Unlock = unlocked;
        Panels().ShowPanel(HOTEL_PANEL, true);
        Pass(1);
        EXPECT_EQ(Panels().NotificationFunc(Hotel_gardenEntrance)->IsActive(), unlocked);
    }
}

TEST_F(HotelScreen, TheFirstRoomIsBoughtBuiltForNothingAndGivenItsTableFirst) {
    Open(0);
    Watch(TUTORIAL_PANEL);
    Watch(FURNITURE_OPEN_PANEL);
    auto step = [] { return ShownWith(TUTORIAL_PANEL).Get<TutMode>(0); };
    // Taps the very node the guide was shown with, as a player would who follows the pointer.
    auto tapTarget = [&] {
        Tap(*ShownWith(TUTORIAL_PANEL).Get<Node*>(2));
        Pass(0.5);
    };
    // Reset after opening and before the check, so that the check finds both steps still to be
    // done.
    TutorialManager::Change().hotel_unlockRoom = TutorialManager::Change().hotel_unlockFurniture = false;
    Play("advert none");
    Panels().Notification(Hotel_Tutorial_Check);
    Pass(0.1);
    ASSERT_EQ(step(), TutMode::hotel_unlockRoom);
    tapTarget();
    ASSERT_EQ(step(), TutMode::hotel_unlockRoom2);
    EXPECT_EQ(Rooms().size(), 2u);
    tapTarget();
    EXPECT_TRUE(Record(FIRST).IsLivedIn());
    ASSERT_EQ(step(), TutMode::hotel_unlockFurniture);

    // While the guide points at the table, a tap on another empty place must open nothing.
    Tap(*Frame(FIRST, FurnitureType::bed).node);
    EXPECT_FALSE(Panels().CheckPanelShow(FURNITURE_OPEN_PANEL));
    tapTarget();
    EXPECT_EQ(ShownWith(FURNITURE_OPEN_PANEL).Get<FurnitureType>(1), FurnitureType::diningTable);
}

TEST_F(HotelScreen, NoGuideBlocksAPlayerWhoseFirstRoomStandsAlready) {
    Open(FIRST);
    Watch(TUTORIAL_PANEL);
    TutorialManager::Change().hotel_unlockRoom = false;
    Panels().Notification(Hotel_Tutorial_Check);
    Pass(0.1);
    EXPECT_FALSE(Panels().CheckPanelShow(TUTORIAL_PANEL));
    EXPECT_FALSE(TutorialManager::Now().ShowTutorial);
    // The step is marked as done although no guide was shown, because the room it asks for exists
    // already.
    EXPECT_TRUE(TutorialManager::Data().hotel_unlockRoom);
}

}  // namespace hotel
