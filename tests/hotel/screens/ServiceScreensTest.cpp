/*
 * Plays the hotel's service screens as a player meets them: the sheet from which a guest's wish is
 * served, the pop-up that buys more of an item, the delivery car and the unlocking of a new
 * service. A test opens a hotel, fixes stock, diamonds, money or guide flags through the managers,
 * then taps nodes by their panel path and compares stock and balances with what the panels show.
 * Panels need time to open, so showing one is followed by a wait before the first tap. Some tests
 * also change shared data, such as the car's item limit or the A/B variant, and do so before the
 * panel concerned is shown.
 */
#include "../building/HotelOnScreen.h"
#include "doors/StorePanels.h"
#include "engine/draw/Image.h"
#include "framework/base/ABTestManager.h"
#include "framework/player/TutorialManager.h"
#include "framework/widgets/UVImage.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/services/CanMatch.h"
#include "hotel/screens/services/ServiceRewardOption.h"

namespace hotel {

namespace {

struct ServiceScreens : HotelOnScreen {
    static int Diamonds() { return PropertyManager::UserGetDiamond(); }
    // Writes the balance itself instead of adding to it, so a test can stand exactly one diamond
    // short of a price.
    static void SetDiamonds(int count) { PropertyManager::Change().diamond = count; }
    static ServicePurchaseManager& Car() { return ServicePurchaseManager::I(); }
    // Looks the live car panel up anew and reads the scrolling image in it, so the car panel has
    // to be open when this is called.
    static float RoadSpeed() { return Panels().Live(SERVICE_PURCHASE_PANEL.name)->node->GetInTree<UVImage>()->uSpeed; }

    // Makes the guest of FIRST ask, then sends the same demand as the payload of the notification
    // that opens the sheet. Sending nullptr instead opens the sheet for no guest in particular, as
    // the tab test does.
    void OpenSheetFor(const char* service) {
        Ask(FIRST, service);
        DemandCommand demand{FIRST, NO_SEAT, GUEST, HotelResources::I().GetServiceData(service)};
        Panels().Notification(Hotel_serviceMode, std::make_shared<DemandCommand>(demand));
        Pass(0.6);
    }
    void OpenCar() {
        Panels().ShowPanel(SERVICE_PURCHASE_PANEL);
        Pass(0.4);
    }
};

TEST_F(ServiceScreens, OnlyTheWantedItemServesAndOnlyOnce) {
    Open(FIRST, [] { Lodge(FIRST), SetStock(EAT, 2); });
    OpenSheetFor(EAT);
    // The test sets no stock for this item, so its count is read beforehand and compared at the
    // end.
    int water = Stock("xq_sw_shui");
    // An item the guest did not ask for is answered with a tip and takes nothing from stock.
    Play("tap HotelServicesPanel/xq_sw_shui");
    Play("expect TipsPanel");
    Play("tap HotelServicesPanel/xq_sw_hanbao");
    // A second tap with no wait after the first: of the 2 in stock one must be left, so it may not
    // serve again.
    Play("tap HotelServicesPanel/xq_sw_hanbao");
    // Money on the floor proves that the service went through before the stock is checked.
    PassUntil([] { return OnTheFloor(FIRST) > 0; });
    EXPECT_EQ(Stock(EAT), 1);
    EXPECT_EQ(Stock("xq_sw_shui"), water);
}

TEST_F(ServiceScreens, EachTabShowsItsOwnItemsAndIsLitMeanwhile) {
    Open(FIRST);
    Panels().Notification(Hotel_serviceMode, nullptr);
    Pass(0.6);
    const std::vector<std::pair<std::string, std::string>> tabs{{"cookBtn", EAT}, {"disportBtn", "xq_yl_book"}, {"washBtn", TOILET}};
    // Each of the three tabs is chosen in turn, and for each choice all three are looked at. Only
    // the chosen one may have its mask and its sample item on show; the other two must have
    // neither.
    for (auto& [chosen, item] : tabs) {
        Play("tap HotelServicesPanel/" + chosen);
        for (auto& [tab, other] : tabs) {
            std::string is = tab == chosen ? "expect " : "expect no ";
            Play(is + "HotelServicesPanel/" + tab + "/mask");
            Play(is + "HotelServicesPanel/" + other);
        }
    }
}

TEST_F(ServiceScreens, AnItemOnItsWayToAGuestGoesWithTheHotel) {
    Open(FIRST, [] { Lodge(FIRST), SetStock(EAT, 1); });
    OpenSheetFor(EAT);
    Play("tap HotelServicesPanel/xq_sw_hanbao");
    // A lambda, because the images have to be counted afresh before and after the hotel is left.
    auto flying = [] { return Panels().HotelHandleContent()->AllInTree<Image>().size(); };
    // Has to be fatal: with nothing in flight, the count of 0 after leaving would prove nothing.
    ASSERT_GT(flying(), 0u);
    Leave();
    Pass(0.1);
    EXPECT_EQ(flying(), 0u);
}

TEST_F(ServiceScreens, ADemandWaitsForItsFurniture) {
    Open(FIRST, [] { Lodge(FIRST), SetStock(SLEEP, 1); });
    // The pointer leads into the room's record, so switching openDisplay below takes the bed away
    // and gives it back without reopening the sheet.
    auto bed = Record(FIRST).GetFurnitureSaveData(FurnitureType::bed, 0);
    bed->openDisplay = false;
    OpenSheetFor(SLEEP);
    Play("tap HotelServicesPanel/xq_sh_pillow");
    // Leaves a whole second in which a wrongly accepted tap would have used up the one pillow.
    Pass(1);
    EXPECT_EQ(Stock(SLEEP), 1);
    bed->openDisplay = true;
    Play("tap HotelServicesPanel/xq_sh_pillow");
    PassUntil([] { return Stock(SLEEP) == 0; });
}

TEST_F(ServiceScreens, TheBackKeyKeepsTheSheetDuringItsGuide) {
    Open(FIRST, [] { Lodge(FIRST); });
    OpenSheetFor(EAT);
    // With ShowTutorial on and hotel_demand not yet done, the back key must leave the sheet open.
    TutorialManager::Now().ShowTutorial = true;
    TutorialManager::Change().hotel_demand = false;
    Play("key back");
    Play("expect HotelServicesPanel");
    // Only ShowTutorial is taken back. hotel_demand stays false, so the unfinished step alone does
    // not hold the sheet.
    TutorialManager::Now().ShowTutorial = false;
    Play("key back");
    Play("expect no HotelServicesPanel");
    Play("until MainPanel/serviceBtn");
}

TEST_F(ServiceScreens, RoomsServeWhatTheyHaveFurnitureFor) {
    using enum FurnitureType;
    using enum VisitorActionType;
    Open(FIRST);
    // The room in a case gets a type and no furniture. needs is the furniture type the match must
    // name, and unfurnished is whether it can serve all the same.
    struct Case {
        RoomType room;
        VisitorActionType action;
        FurnitureType needs;
        bool unfurnished;
    };
    // None does not settle the answer by itself: a bath in a normal room gives None and cannot be
    // served, while a bath in the gym gives None and can.
    for (Case c : {Case{RoomType::plus, toy, sofa, false},
                   {RoomType::normal, bath, None, false},
                   {RoomType::terror, toilet, None, false},
                   {RoomType::terror, stun, Terror_Window, true},
                   {RoomType::seaGuest, toy, None, true},
                   {RoomType::seaGuestVIP, toilet, Sea_Bonsai, false},
                   {RoomType::gym, bath, None, true}}) {
        RoomSaveData room;
        room.RoomType = c.room;
        FurnitureMatch match = CanMatch(room, c.action);
        // Comparing pairs reports both halves of a wrong match at once. The room is cast since a
        // scoped enum has no stream output of its own.
        EXPECT_EQ(std::pair(match.type, match.canServe), std::pair(c.needs, c.unfurnished)) << static_cast<int>(c.room);
    }

    RoomSaveData shared;
    shared.RoomType = RoomType::seaGuest;
    // Two beds in the list: entry 0 is open and entry 1 is not.
    for (bool open : {true, false})
        shared.AllFurnSaveData[Sea_Bed].push_back(std::make_shared<FurnitureSaveData>(FurnitureSaveData{"bed", Sea_Bed, 0, open}));
    // The open bed holds two. With 0 and then 1 sleeper there is still room, and after the second
    // seat is filled there is none.
    for (int seat : {0, 1}) {
        EXPECT_TRUE(CanMatch(shared, sleep).canServe);
        shared.AddSeat(seat);
        auto sleeper = shared.GetRSSDBySeat(seat);
        // A sleeper is counted from its seat's record, so visitor, demand and furniture type are
        // filled in by hand here.
        sleeper->CurVisitor = GUEST, sleeper->CurDemand = SLEEP, sleeper->FType = Sea_Bed;
    }
    EXPECT_FALSE(CanMatch(shared, sleep).canServe);
    // With the open bed full, the match points to entry 1, the bed that is not open yet.
    EXPECT_EQ(CanMatch(shared, sleep).index, 1);
}

TEST_F(ServiceScreens, WhatIsOutCanBeBoughtWithEnoughDiamonds) {
    Open(FIRST, [] { Lodge(FIRST), SetStock(EAT, 0); });
    OpenSheetFor(EAT);
    // Gives the picture's name as text, so the look while sold out can be kept and compared after
    // the purchase.
    auto plate = [] { return Panels().Live(HOTEL_SERVICE_PANEL.name)->node->FindBelow(EAT)->GetInTree<Image>()->picture.ToText(); };
    std::string unlit = plate();
    // One less than the 9 diamonds that three burgers cost.
    SetDiamonds(8);
    Play("tap HotelServicesPanel/xq_sw_hanbao");
    Pass(0.4);
    // The count starts at 1 and reduceBtn cannot lower it, so two additions make 3. At 3 diamonds
    // each that is 9.
    for (const char* button : {"reduceBtn", "addBtn", "addBtn"}) Play(std::string("tap ServiceItemPanel/") + button);
    Play("expect text ServiceItemPanel/diamondText 9");
    Play("shot item.png");
    Play("tap ServiceItemPanel/okBtn");
    // A refused purchase plays its sound, changes neither diamonds nor stock, and brings up the
    // store with a tip.
    Play("expect sound hse_noCoin");
    Pass(1);
    EXPECT_EQ(std::pair(Diamonds(), Stock(EAT)), std::pair(8, 0));
    EXPECT_TRUE(Panels().CheckPanelShow(PURE_STORE_PANEL));
    ExpectTip("Shop_text_noDiamond");
    // Closes the store. The item pop-up beneath it still has its count of 3, which the next tap on
    // okBtn buys.
    Play("key back");
    Pass(1);

    SetDiamonds(9);
    Play("tap ServiceItemPanel/okBtn");
    EXPECT_EQ(std::pair(Diamonds(), Stock(EAT)), std::pair(0, 3));
    Play("expect text HotelServicesPanel/xq_sw_hanbao/numText 3");
    EXPECT_NE(plate(), unlit);

    // In this variant the price starts at 5. Eleven additions would make 12 burgers for 60, but
    // the text stops at 50, so the count is capped at 10.
    ABTestManager::SetVariant(ABType_RES::B);
    Panels().ShowPanel(SERVICE_ITEM_PANEL, HotelResources::I().GetServiceData(EAT));
    Pass(0.4);
    Play("expect text ServiceItemPanel/diamondText 5");
    for (int i = 0; i < 11; ++i) Play("tap ServiceItemPanel/addBtn");
    Play("expect text ServiceItemPanel/diamondText 50");
}

TEST_F(ServiceScreens, ANewCarUnloadsABurgerWhichItsPopUpKeepsShowing) {
    Open(FIRST);
    auto before = std::pair(Stock(EAT), Purse());
    // Alters the row for the present star level before the car is opened; with a limit of 1 the
    // car is full at once and shows maxMark.
    HotelResources::I().GetServicePurchaseDataByStarLv(PropertyManager::UserStarLv())->itemLimit = 1;
    OpenCar();
    Play("expect ServicePurchasePanel/maxMark");
    Play("tap ServicePurchasePanel/rvOkBtn");
    Pass(0.5);
    // One burger more and the same money: the single item was unloaded as stock and not as coins.
    EXPECT_EQ(std::pair(Stock(EAT) - 1, Purse()), before);
    EXPECT_EQ(Car().GetCacheCount(), 0);
    UIPanelBase& reward = *Panels().Live(SERVICE_REWARD_PANEL.name);
    // Collecting has emptied the car's cache, so a redraw must take the reward from what the
    // pop-up itself keeps.
    reward.UpdatePanel();
    EXPECT_EQ(reward.node->AllInTree<ServiceRewardOption>(Node::Which::Active).size(), 1u);
}

TEST_F(ServiceScreens, TheCarIsHurriedOnceAndStopsWhenItIsFull) {
    Open(FIRST);
    SetDiamonds(100);
    HotelResources::I().GetServicePurchaseDataByStarLv(PropertyManager::UserStarLv())->itemLimit = 3;
    OpenCar();
    // The road scrolls at 0.2 in normal driving and at 1.6, eight times as fast, once the car is
    // hurried.
    EXPECT_FLOAT_EQ(RoadSpeed(), 0.2f);
    Play("tap ServicePurchasePanel/diamondButton");
    Pass(0.5);
    // Tapped while the car is already hurried. The first tap cost 15 of the 100 diamonds and this
    // one must cost nothing.
    Play("tap ServicePurchasePanel/diamondButton");
    EXPECT_EQ(Diamonds(), 85);
    EXPECT_FLOAT_EQ(RoadSpeed(), 1.6f);
    // Long enough for a hurried car to reach its limit of 3, whereupon the road stands still.
    Pass(6);
    EXPECT_NEAR(RoadSpeed(), 0, 1e-5);
    Play("expect ServicePurchasePanel/maxMark");
    Play("expect look ServicePurchasePanel/diamondButton 909090");
    // A full car cannot be hurried, so the balance stays at 85.
    Play("tap ServicePurchasePanel/diamondButton");
    EXPECT_EQ(Diamonds(), 85);

    double purse = Purse();
    Play("tap ServicePurchasePanel/rvOkBtn");
    EXPECT_GT(Purse(), purse);
    Pass(0.4);
    Play("key back");
    // The variant is switched before the car is shown again, so the panel comes up with the price
    // of 30.
    ABTestManager::SetVariant(ABType_RES::B);
    OpenCar();
    Play("tap ServicePurchasePanel/rvOkBtn");  // nothing to collect
    Play("expect text ServicePurchasePanel/diamondButton/priceText 30");
    // The amount comes from the manager, since it depends on the hotel's data and is no fixed
    // number.
    Play("expect text ServicePurchasePanel/adValueText +" + std::to_string(Car().GetFutureServiceData(true)));
    Play("shot car_b.png");
    Play("tap ServicePurchasePanel/diamondButton");
    Pass(1.5);
    Leave();  // with deliveries in the air
    // Coming back must work even though the deliveries were cut off. No expectation follows, as
    // getting through is the check.
    Enter();
}

TEST_F(ServiceScreens, TheCarsGuideNeedsNoAdvertAndCannotBeLeft) {
    Open(FIRST);
    // With no advert to be had, the guide's tap on rvAdBtn must still speed the car up.
    Play("advert none");
    TutorialManager::Now().HotelDemandTutorial = true;
    // The demand guide is marked as done and the car's guide as not done, which makes the car
    // panel start its guide.
    TutorialManager::Change().hotel_serviceCar = false;
    OpenCar();
    // Escape reports false, so the back key cannot close the panel in the middle of the guide.
    EXPECT_FALSE(Panels().Live(SERVICE_PURCHASE_PANEL.name)->Escape());
    Play("tap ServicePurchasePanel/rvAdBtn");
    EXPECT_TRUE(Car().GetSpeedUpState());
}

TEST_F(ServiceScreens, AnUnlockedServiceIsPaidForAndShown) {
    Open(FIRST);
    auto pizza = HotelResources::I().GetServiceData("xq_sw_pizza");
    // One coin short at first. The refused tap leaves the money alone, and after one more coin the
    // purse is emptied to exactly 0.
    PropertyManager::Change().profit = BigNum(pizza->cost - 1);
    Panels().Notification(Hotel_serviceMode, nullptr);
    Panels().ShowPanel(SERVICES_UNLOCK_PANEL, pizza);
    Pass(0.5);
    Play("shot unlock.png");
    Play("tap ServicesUnlockPanel/okBtn");
    Play("expect sound hse_noCoin");
    EXPECT_EQ(Purse(), pizza->cost - 1);
    PropertyManager::UserAddProfit(BigNum(1));
    Play("tap ServicesUnlockPanel/okBtn");
    EXPECT_EQ(Purse(), 0);
    EXPECT_TRUE(HotelDataManager::I().ServiceIsUnlock(pizza->ID));
    Pass(0.45);
    Play("shot get.png");
    // The pop-up closes by itself after 0.8 + 0.36 = 1.16 seconds. Since 0.45 of them have passed,
    // about 0.71 are left.
    EXPECT_NEAR(PassUntil([] { return !Panels().CheckPanelShow(SERVICE_GET_PANEL); }), 0.8 + 0.36 - 0.45, 0.15);
}

}  // namespace

}  // namespace hotel
