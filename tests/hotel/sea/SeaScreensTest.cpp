#include "SeaHotel.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelCrossResources.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/house/building/rooms/FurnitureHighLight.h"
#include "hotel/house/simulation/WaiterManager.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/themes/ComplexFurniture.h"
#include "store/core/StoreManager.h"
#include "store/core/SuitPrice.h"

namespace hotel {
namespace {

using enum FurnitureType;

class SeaScreens : public SeaHotel {
protected:
    void SwitchWith(const std::string& button, HotelTheme theme) {
        Play("tap " + button);
        PassUntil([=] { return HotelCommon::ShownTheme() == theme; });
        PassUntil([] { return !Panels().Live("CloudLoadingPanel"); });
        Pass(0.5);
    }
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
    auto starsFor = [](int level) { return HotelCrossResources::GetStarDatas()[level - 1].starValue; };
    Open(FIRST, [&] {
        Lodge(FIRST);
        PropertyManager::PropertySaveData().star = starsFor(8) - 1;
        PropertyManager::PropertySaveData().starLevel = 7;
        PropertyManager::PropertySaveData().profit = 1e5;
    });
    TutorialManager::Data().hotel_themeUnlock_Sea = false;
    ServeToTheEnd(FIRST, EAT);
    double coins = OnTheFloor(FIRST);
    EXPECT_FALSE(HotelPropertyManager::I().ThemeIsUnlock(HotelTheme::sea));

    PropertyManager::UserAddStar(1);
    Pass(2.5);
    Play("tap StarLevelUpPanel/okBtn");
    Pass(0.5);
    Play("tap 540 960");
    Play("until ThemeUnlockPanel");
    Pass(0.6);
    Play("shot offer.png");
    SwitchWith("ThemeUnlockPanel/closeBtn", HotelTheme::sea);
    Play("expect music Hotel_Sea");
    Play("shot new.png");

    LookAt(CABIN);
    Play("tap RoomUnlock/unlockBtn");
    Play("clock +1h");
    PassUntil([] { return Record(CABIN).CurRoomState == RoomState::free; });
    EXPECT_EQ(Record(CABIN).equipSeatPair.size(), 4u);
    HotelLogicManager::I().SpawnVisitorEnter(nullptr, 0, BaseHallVisitorType::enter);
    int guest = Seat(CABIN, 0).CurVisitor;
    HotelDataManager::I().VisitorUnlock(guest);
    Pass(1.1);

    KillFor("+1s");
    EXPECT_EQ(HotelCommon::ShownTheme(), HotelTheme::sea);
    LookAt(CABIN);
    Play("shot bare.png");
    PageTo("leftBtn", HotelTheme::normal);
    EXPECT_EQ(GuestIn(FIRST)->ID, GUEST);
    EXPECT_EQ(Record(FIRST).ServiceCount, 1);
    EXPECT_EQ(OnTheFloor(FIRST), coins);
    PageTo("rightBtn", HotelTheme::sea);
    EXPECT_EQ(GuestIn(CABIN)->ID, guest);
}

TEST_F(SeaScreens, FurnitureThatIsBuiltOpensItsSeats) {
    Open(DIVERS, [] {
        for (int room : {BATH, CANTEEN, DIVERS}) {
            for (auto& piece : Record(room).Pieces()) piece->openDisplay = false;
            Record(room).equipSeatPair.clear();
        }
    });
    PropertyManager::UserAddProfit(1e7);
    struct {
        int room;
        FurnitureType type;
        int index;
        std::vector<int> seats;
    } builds[] = {{BATH, Sea_Flow, 0, {}}, {BATH, Sea_Tub, 0, {1, 2}}, {CANTEEN, Sea_CanteenTable, 3, {4, 5}}, {DIVERS, Sea_Mount, 1, {1}}};
    for (auto& build : builds) {
        LookAt(build.room);
        Play("shot unbuilt" + std::to_string(build.room) + ".png");
        Tap(*Frame(build.room, build.type, build.index).node);
        Pass(0.5);
        Play("shot build.png");
        Play("tap FurnitureOpenPanel/okBtn");
        PropertyManager::PropertySaveData().star = 0;  // a new level would bring its pop-ups
        Pass(0.5);
        std::vector<int> seats;
        for (auto& [index, seat] : Record(build.room).equipSeatPair) seats.push_back(index);
        EXPECT_EQ(seats, build.seats);
        EXPECT_TRUE(Piece(build.room, build.type, build.index).node->IsActive());
    }
}

TEST_F(SeaScreens, ThePiecesOfASuitFromTheStoreArePutUpOneByOne) {
    Open(SUITE);
    PropertyManager::PropertySaveData().diamond = 30;
    const auto& suit = *store::StoreManager::GoodsInfoWithID().Get("inapp_fur_sea_guest_2");
    store::StoreManager::Payment(suit.type, suit.goodsType, false, *store::SuitPrice(suit), {}, {});
    Pass(1.5);
    Play("shot bought.png");
    Play("key back");
    Pass(1);
    EXPECT_EQ(PropertyManager::UserGetDiamond(), 0);

    Decorate(CABIN, Sea_Bed, 1);
    Pass(0.7);
    Play("swipe HotelDisplayPanel/Sea_Bed_1 up 200");
    Pass(1.5);
    Play("tap HotelDisplayPanel/Sea_Bed_3");
    Pass(1);
    Play("shot golden.png");
    EXPECT_EQ(Slot(CABIN, Sea_Bed, 0).ID, "Sea_Bed_1");
    EXPECT_EQ(Piece(CABIN, Sea_Bed, 1).node->GetInTree<ComplexFurniture>()->Name, "Furn_Sea_Bed_3");
}

TEST_F(SeaScreens, AGuestIsServedWithFingersUnlessTheBunksAreFull) {
    Open(CABIN, [] { LodgeAll(CABIN, 3), Slot(CABIN, Sea_Bed, 1).openDisplay = false; });
    SetDuration(Animation::sleep, 60);
    SetStock(NAP, 3);
    for (int seat : {0, 1, 2}) {
        LookAt(CABIN);
        Ask(CABIN, NAP, seat);
        PassUntil([=] { return std::abs(GuestOn(CABIN, seat)->node->LocalPosition().x) < 200; });
        Tap(*Bubble(CABIN, seat).node->FindBelow("bigCon"));
        Pass(0.6);
        Play("shot serving.png");
        Play(std::string("tap HotelServicesPanel/") + NAP);
        Pass(1);
        EXPECT_EQ(Seat(CABIN, seat).VisitorState, seat < 2 ? State::action : State::demand);
    }
    EXPECT_EQ(Stock(NAP), 1);
}

TEST_F(SeaScreens, ItsOwnStaffAndSubmarineAreReachedFromThePier) {
    Open(DIVERS);
    Play("tap sCarCon/btn");
    Pass(1);
    Play("shot submarine.png");
    int stock = Stock(CARDS) + Stock(NAP) + Stock(ROD) + Stock(BUCKET) + Stock("sea_yl_bubbles");
    Play("tap rvOkBtn");
    Pass(1);
    Play("shot unloaded.png");
    EXPECT_GT(Stock(CARDS) + Stock(NAP) + Stock(ROD) + Stock(BUCKET) + Stock("sea_yl_bubbles"), stock);
    Play("tap 540 960");
    Pass(1);

    PropertyManager::PropertySaveData().diamond = 15;
    Play("tap waiterBtn");
    Pass(0.5);
    Play("tap waiter312002/diamondBtn");
    Pass(0.5);
    Play("shot staff.png");
    EXPECT_EQ(WaiterManager::I().GetWaiterStatus(DECK_BOY + 1), WaiterStatus::work);
    EXPECT_NEAR(HotelPropertyManager::I().GetProfitMulti(true, RoomType::spa), 1.15, 0.001);
}

}  // namespace
}  // namespace hotel
