/*
 * Plays through the sea hotel by way of its panels: unlocking it and switching between hotels,
 * serving guests, buying and replacing furniture, hiring staff and fetching goods by submarine.
 * Tests put the records into a known state, act through taps and notifications, let time pass and
 * then read the records and the live nodes. The waits are part of each sequence, since panels,
 * guests and transitions need time before the next tap or check can meet them.
 */
#include <set>

#include "SeaHotel.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelCrossResources.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/house/building/rooms/FurnitureHighLight.h"
#include "hotel/house/simulation/WaiterManager.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/themes/sea/scene/SeaRider.h"

namespace hotel {
namespace {

using enum FurnitureType;

class SeaScreens : public SeaHotel {
protected:
    // The tap only starts the switch, so the shown theme is polled and not read at once; whatever
    // follows can rely on the new hotel being there.
    void SwitchWith(const std::string& button, HotelTheme theme) {
        Play("tap " + button);
        PassUntil([=] { return HotelCommon::ShownTheme() == theme; });
        Pass(3);  // the clouds part
    }
    // A wait of 1.1 seconds comes before both taps on the arrow and once more after the last, so
    // no tap falls into a page that is still turning. Then the hotel on the sub1 card is entered.
    void PageTo(const std::string& arrow, HotelTheme theme) {
        Panels().ShowPanel(HOTEL_SWITCH_PANEL);
        for (int page = 0; page < 2; ++page) Pass(1.1), Play("tap HotelSwitchPanel/" + arrow);
        Pass(1.1);
        SwitchWith("HotelSwitchPanel/sub1/okBtn", theme);
    }
    static void Decorate(int room, FurnitureType type, int index = 0) {
        Panels().Notification(Hotel_displayMode);
        Panels().Notification(Hotel_decorateSlot, room, type, index);
    }
};

TEST_F(SeaScreens, LevelEightOpensItAndEachHotelStaysAsItWasLeft) {
    // Levels count from 1 and the table from 0: level 8 is entry 7.
    auto starsFor = [](int level) { return HotelCrossResources::GetStarDatas()[level - 1].starValue; };
    Open(FIRST, [&] {
        Lodge(FIRST);
        // One star short of level 8 while the level is still 7, so that the single star added
        // further down tips it over.
        PropertyManager::Change().star = starsFor(8) - 1;
        PropertyManager::Change().starLevel = 7;
        PropertyManager::Change().profit = 1e5;
    });
    TutorialManager::Change().hotel_themeUnlock_Sea = false;
    ServeToTheEnd(FIRST, EAT);
    // Kept for the end of the test: the same coins must lie there after the clock has moved on by
    // an hour and the hotel has been left and entered again.
    double coins = OnTheFloor(FIRST);
    EXPECT_FALSE(HotelPropertyManager::I().ThemeIsUnlock(HotelTheme::sea));

    PropertyManager::UserAddStar(1);
    Pass(2.5);
    Play("tap StarLevelUpPanel/okBtn");
    Pass(0.5);
    Play("tap 540 960");
    Play("until ThemeUnlockPanel");
    Pass(0.6);
    Shot("offer");
    SwitchWith("ThemeUnlockPanel/closeBtn", HotelTheme::sea);
    Play("expect music Hotel_Sea");
    Shot("new");

    LookAt(CABIN);
    Play("tap RoomUnlock/unlockBtn");
    Play("clock +1h");
    PassUntil([] { return Record(CABIN).CurRoomState == RoomState::free; });
    EXPECT_EQ(Record(CABIN).equipSeatPair.size(), 4u);
    HotelLogicManager::I().SpawnVisitorEnter(nullptr, 0, BaseHallVisitorType::enter);
    // Who gets spawned isn't fixed, so the ID is read from the seat to recognise the same guest
    // after the trip to the other hotel.
    int guest = Seat(CABIN, 0).CurVisitor;
    HotelDataManager::I().VisitorUnlock(guest);
    Pass(1.1);

    KillFor("+1s");
    EXPECT_EQ(HotelCommon::ShownTheme(), HotelTheme::sea);
    LookAt(CABIN);
    Shot("bare");
    PageTo("leftBtn", HotelTheme::normal);
    EXPECT_EQ(GuestIn(FIRST)->ID, GUEST);
    EXPECT_EQ(Record(FIRST).ServiceCount, 1);
    EXPECT_EQ(OnTheFloor(FIRST), coins);
    PageTo("rightBtn", HotelTheme::sea);
    EXPECT_EQ(GuestIn(CABIN)->ID, guest);
}

TEST_F(SeaScreens, AMarkLeadsToTheHotelWhoseSafeIsFull) {
    Open(CABIN, [] { Lodge(CABIN, 0, SAILOR); });
    PageTo("leftBtn", HotelTheme::normal);
    Play("tap MainPanel/hotelTab");
    Pass(1.1);
    Play("expect no hotelMoreBtn/mark");
    Play("clock +2h");
    Pass(1.1);
    Play("expect hotelMoreBtn/mark");
    Play("tap hotelMoreBtn");
    Pass(0.5);
    Shot("full_elsewhere");
    Play("expect no HotelSwitchPanel/leftMark");
    // Walks to the right card by card: after the first step sub2 has no coin mark, after the
    // second sub1 has one. The right arrow must be marked before each step, and no longer after
    // the last.
    for (const char* card : {"sub2", "sub1"}) {
        Play("expect HotelSwitchPanel/rightMark");
        Play("tap HotelSwitchPanel/rightBtn");
        Pass(1.1);
        // The std::string makes this a comparison of text; two const char* would be compared by
        // address.
        Play(fmt::format("expect {} HotelSwitchPanel/{}/coinsMark", card == std::string("sub1") ? "" : "no", card));
    }
    Shot("full_safe");
    Play("expect no HotelSwitchPanel/rightMark");
    Play("expect no HotelSwitchPanel/leftMark");
}

TEST_F(SeaScreens, AFullHotelShowsNobodyTwice) {
    Open(DIVERS, [] { PropertyManager::Change().starLevel = 13; });
    KillFor("+24h");
    // A multiset keeps repeats, so its size counts the guests, while the set's size counts the
    // different ones. Both being 24 means that nobody appears twice.
    std::multiset<int> guests;
    for (int room = CABIN; room <= DIVERS; ++room) {
        if (Record(room).CurVisitor > 0) guests.insert(Record(room).CurVisitor);
        // Seats go in without a check, so two empty ones holding the same value would fail the
        // test as well.
        for (auto& [index, seat] : Record(room).equipSeatPair) guests.insert(seat->CurVisitor);
    }
    EXPECT_EQ(guests.size(), 24u);
    EXPECT_EQ(std::set(guests.begin(), guests.end()).size(), 24u);
}

TEST_F(SeaScreens, FurnitureThatIsBuiltOpensItsSeats) {
    Open(DIVERS, [] {
        // These rooms start with closed pieces and no seats at all, so a seat found later must
        // come from a piece built by this test.
        for (int room : {BATH, CANTEEN, DIVERS}) {
            for (auto& piece : Record(room).Pieces()) piece->openDisplay = false;
            Record(room).equipSeatPair.clear();
        }
    });
    PropertyManager::UserAddProfit(1e7);
    // Each row gives a piece and all the seats its room has afterwards. Records aren't cleared
    // between rows: the bath still has no seats after Sea_Flow, and has 1 and 2 once the tub is
    // built as well.
    struct {
        int room;
        FurnitureType type;
        int index;
        std::vector<int> seats;
    } builds[] = {{BATH, Sea_Flow, 0, {}}, {BATH, Sea_Tub, 0, {1, 2}}, {CANTEEN, Sea_CanteenTable, 3, {4, 5}}, {DIVERS, Sea_Mount, 1, {1}}};
    for (auto& build : builds) {
        LookAt(build.room);
        Shot("unbuilt" + std::to_string(build.room));
        Tap(*Frame(build.room, build.type, build.index).node);
        Pass(0.5);
        Shot("build");
        Play("tap FurnitureOpenPanel/okBtn");
        PropertyManager::Change().star = 0;  // a new level would bring its pop-ups
        Pass(0.5);
        std::vector<int> seats;
        for (auto& [index, seat] : Record(build.room).equipSeatPair) seats.push_back(index);
        EXPECT_EQ(seats, build.seats);
        EXPECT_TRUE(Piece(build.room, build.type, build.index).node->IsActive());
    }
}

TEST_F(SeaScreens, EveryPieceOfTheTablesCanStandInItsSlot) {
    Open(DIVERS);
    std::set<std::string> shown;
    for (int room = CABIN; room <= DIVERS; ++room)
        for (auto& slot : Record(room).Pieces())
            for (auto& look : HotelResources::I().GetFurnitureUnlockDatasWithType(slot->FurnitureType)) {
                // insert hands back the element whether it is new or was there already, so this
                // both notes the look and puts it into the slot. A look that fits several slots
                // counts once among the 58.
                slot->ID = *shown.insert(look->ID).first;
                EXPECT_NO_THROW(Refurnish(room)) << slot->ID;
                EXPECT_FALSE(Piece(room, slot->FurnitureType).GetBounds().size == Vec2()) << slot->ID;
            }
    EXPECT_EQ(shown.size(), 58u);
}

TEST_F(SeaScreens, APieceIsReplacedUnderItsGuestsWhoseServiceGoesOn) {
    Open(DIVERS, [] {
        LodgeAll(BATH, 3), LodgeAll(CANTEEN, 6), LodgeAll(DIVERS, 2);
        PropertyManager::Change().starLevel = 10;
    });
    // Pays for one look in each of the four rows below.
    PropertyManager::Change().diamond = 4 * 15;
    // The guest has to be still in action after the swap. From Give to that check the waits alone
    // add up to 4.2 seconds, or 11.2 in DIVERS, so 15 seconds are enough.
    for (Animation use : {Animation::shower, Animation::sea_bath, Animation::sea_order, Animation::eat, Animation::sea_rider})
        SetDuration(use, 15);
    struct {
        int room;
        FurnitureType type;
        int index;
        std::string service, look;
        long guests;
    } changes[] = {{BATH, Sea_Shower, 0, "sea_sh_linyu", "Sea_Shower_2", 1},
                   {BATH, Sea_Tub, 0, "sea_sh_shampoo", "Sea_Tub_2", 2},
                   {CANTEEN, Sea_CanteenTable, 3, "sea_sw_lm", "Sea_CanteenTable_2", 2},
                   {DIVERS, Sea_Mount, 1, "sea_yl_yangqi", "Sea_Mount_2", 0}};
    for (auto& [room, type, index, service, look, guests] : changes) {
        SCOPED_TRACE(look);
        // Looks the piece up anew at each call, because the node found before a replacement may
        // not be the one shown after it.
        auto figures = [&] {
            return std::ranges::count_if(Piece(room, type, index).node->AllInTree<Skeleton>(Node::Which::Active),
                                         [](Skeleton* figure) { return figure->Has("chifan"); });
        };
        // Seats are numbered through the whole room, so the right one is found by the type and
        // index of its piece. A negative fIndex is taken as 0. Where two seats share a piece, the
        // last in the loop wins; where none matches, the piece's index is used.
        int seat = index;
        for (auto& [place, record] : Record(room).equipSeatPair)
            if (record->FType == type && std::max(record->fIndex, 0) == index) seat = place;
        Give(room, service, seat);
        Pass(room == DIVERS ? 8 : 1);

        Decorate(room, type, index);
        Pass(0.7);
        Play("tap HotelDisplayPanel/" + look + "/diamondBtn");
        Pass(1);
        Play("tap HotelDisplayPanel/" + look);
        Pass(0.5);
        EXPECT_EQ(Slot(room, type, index).ID, look);
        // No guest is seen at the piece while the display panel is open, though the service runs
        // on. Once the panel is closed, the expected number must be back and the seat still in
        // action.
        EXPECT_EQ(figures(), 0);
        Play("tap displayCloseBtn");
        Pass(1);
        Shot(look);
        EXPECT_EQ(figures(), guests);
        EXPECT_EQ(Seat(room, seat).VisitorState, State::action);
        // The guest isn't found under the mount, whose row expects 0 figures, so the new look is
        // checked on the rider's own skeleton.
        if (room == DIVERS) {
            EXPECT_EQ(Screen().GetInTree<SeaRider>()->node->GetInTree<Skeleton>()->data,
                      HotelResources::I().GetFurnitureSkeletomAsset("seahorse_shell"));
        }
        // The service must also come to its end after the swap, and be out of the way before the
        // next row.
        PassUntil([&] { return Seat(room, seat).VisitorState != State::action; }, 40);
    }
    EXPECT_TRUE(Piece(DIVERS, Sea_Mount, 1).node->FindBelow("steed")->IsActive());
}

TEST_F(SeaScreens, ARoomOffersItsOwnSuitsAndOneFurnishesAllOfIt) {
    Open(BATH, [] { PropertyManager::Change().star = 2000, PropertyManager::Change().starLevel = 10; });
    // The prices of the two suits, so a balance of 0 at the end shows that nothing else was
    // charged.
    PropertyManager::Change().diamond = 30 + 105;
    for (auto [room, type, index, suit] : {std::tuple(CABIN, Sea_Bed, 1, "guest"), {SUITE, Sea_Lamp, 0, "vip"}}) {
        std::string offer = std::string("HotelDisplayPanel/inapp_fur_sea_") + suit + "_1";
        Decorate(room, type, index);
        Pass(0.7);
        Play("tap HotelDisplayPanel/suitTab");
        Play("tap " + offer + "/diamondBtn");
        Pass(1.5);
        Play("key back");
        Pass(0.5);
        Play("tap " + offer);
        Pass(1);
        Shot(std::string("suit_") + suit);
        // Comparing two truths checks both directions: sand and window must not end in _2, and the
        // other pieces must.
        for (auto& piece : Record(room).Pieces())
            EXPECT_EQ(piece->ID.ends_with("_2"), piece->FurnitureType != Sea_Sand && piece->FurnitureType != Sea_Window) << piece->ID;
    }
    EXPECT_EQ(PropertyManager::UserGetDiamond(), 0);
    Play("expect text HotelDisplayPanel/diamondBtn/label 0");

    Decorate(BATH, Sea_Tub);
    Play("expect no HotelDisplayPanel/suitTab");
}

TEST_F(SeaScreens, AGuestIsServedWithFingersUnlessTheBunksAreFull) {
    Open(CABIN, [] { LodgeAll(CABIN, 3), Slot(CABIN, Sea_Bed, 1).openDisplay = false; });
    // Sleep outlasts the whole loop, so no bunk comes free before the third guest asks.
    SetDuration(Animation::sleep, 60);
    // The stock would do for all three guests, so the third is held back by the missing bunk
    // alone. Two servings leave 1.
    SetStock(NAP, 3);
    for (int seat : {0, 1, 2}) {
        LookAt(CABIN);
        Ask(CABIN, NAP, seat);
        PassUntil([=] { return std::abs(GuestOn(CABIN, seat)->node->LocalPosition().x) < 200; });
        Tap(*Bubble(CABIN, seat).node->FindBelow("bigCon"));
        Pass(0.6);
        Shot("serving");
        Play(std::string("tap HotelServicesPanel/") + NAP);
        Pass(1);
        EXPECT_EQ(Seat(CABIN, seat).VisitorState, seat < 2 ? State::action : State::demand);
    }
    EXPECT_EQ(Stock(NAP), 1);
}

TEST_F(SeaScreens, ItsOwnStaffAndSubmarineAreReachedFromThePier) {
    Open(DIVERS);
    // Which of the goods arrives is left open, so five stocks are added up and only the sum has to
    // rise by one.
    auto seaStock = [] { return Stock(CARDS) + Stock(NAP) + Stock(ROD) + Stock(BUCKET) + Stock("sea_yl_bubbles"); };
    int before = seaStock();
    Play("tap sCarCon/btn");
    Pass(26);  // one delivery
    Shot("submarine");
    Play("tap rvOkBtn");
    Pass(1);
    Shot("unloaded");
    EXPECT_EQ(seaStock(), before + 1);
    Play("tap 540 960");
    Pass(1);

    PropertyManager::Change().diamond = 15;
    Play("tap waiterBtn");
    Pass(0.5);
    Play("tap waiter312002/diamondBtn");
    Pass(0.5);
    Shot("staff");
    EXPECT_EQ(WaiterManager::I().GetWaiterStatus(DECK_BOY + 1), WaiterStatus::work);
    // The waiter just hired raises the profit of spa rooms by 15 percent.
    EXPECT_NEAR(HotelPropertyManager::I().GetProfitMulti(true, RoomType::spa), 1.15, 0.001);
}

}  // namespace
}  // namespace hotel
