/*
 * Walks through the screens around the haunted hotel as a player would, with Play tapping buttons
 * and waiting for panels, and compares the saved state with what is shown. Two tests travel
 * between the city hotel and the haunted one, the others deal with events, furniture, seats and
 * staff. The pauses between the commands belong to the order of steps: a panel has to be there
 * before it is tapped. Diamonds, stars and unlock floors are set beforehand, so that a certain
 * screen or event must follow.
 */
#include "HauntedHotel.h"
#include "engine/scene/Scene.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/house/simulation/HotelEventManager.h"
#include "hotel/house/simulation/WaiterManager.h"
#include "hotel/house/simulation/figures/EventAvatar.h"

namespace hotel {
namespace {

using enum FurnitureType;

class HauntedScreens : public HauntedHotel {
protected:
    static bool Shows(const std::string& panel) { return UIPanelManager::I().CheckPanelShow(panel); }
    static HotelTheme Theme() { return HotelManagers::I().HotelTheme(); }
    void Decorate(int room, FurnitureType type, int index = 0) {
        UIPanelManager::I().Notification(Hotel_displayMode);
        UIPanelManager::I().Notification(Hotel_decorateSlot, room, type, index);
        Pass(0.7);
    }
    // Returns right after the confirming tap, when the theme may not have changed yet; the callers
    // wait for the theme or the clouds themselves.
    void SwitchTo(const char* arrow) {
        Play("panel HotelSwitchPanel");
        Pass(0.6);
        Play(std::string("tap HotelSwitchPanel/") + arrow);
        Pass(0.8);
        Play("tap HotelSwitchPanel/sub2/okBtn");
    }
    // If the clouds aren't up yet, the wait ends at once and just the 2 s remain.
    void PassClouds() {
        PassUntil([] { return !Shows("CloudLoadingPanel"); });
        Pass(2);
    }
    // The city hotel at level 4, one star short of the next.
    void OpenAtLevelFour() {
        Open(SECOND, [] {
            Lodge(SECOND);
            PropertyManager::Change().starLevel = 4;
            // Entry 4 holds the stars at which level 4 ends. If that were 500, the hotel would
            // open with 499, and the single star that the tests add would raise the level.
            PropertyManager::Change().star = HotelCrossResources::GetStarDatas()[4].starValue - 1;
        });
    }
};

TEST_F(HauntedScreens, LevelFivePaysItsItemsOnceAndLeadsIntoTheHauntedHotel) {
    OpenAtLevelFour();
    TutorialManager::Change().hotel_themeUnlock_Terror = false;
    int candles = Stock("kb_sh_candle"), burgers = Stock(EAT);
    PropertyManager::UserAddStar(1);
    Pass(1.4);
    Play("tap StarLevelUpPanel/okBtn");
    EXPECT_EQ(Stock("kb_sh_candle"), candles + 3);  // before the celebration ends
    Pass(0.4);
    Play("tap StarLevelUpPanel/okBtn");
    Play("until ServiceRewardPanel");
    Pass(0.4);
    Play("tap 540 960");
    Play("until ThemeUnlockPanel");
    Pass(0.5);
    Shot("offer");
    // The reward panel only displays what came with the level, so the stock must not grow a second
    // time, neither here nor after the arrival.
    EXPECT_EQ(Stock("kb_sh_candle"), candles + 3);

    Play("tap ThemeUnlockPanel/closeBtn");
    Play("expect music Hotel_Terror");
    PassClouds();
    Shot("arrived");
    Play("expect Room_Terror/RoomUnlock/unlockBtn");
    EXPECT_EQ(ServicePurchaseManager::I().GetCacheCount(), 1);
    EXPECT_EQ(Stock(EAT), burgers);
    EXPECT_EQ(Stock("kb_sh_candle"), candles + 3);
    Play("tap sCarCon/btn");
    Pass(1);
    Shot("hearse");

    // The hotel last visited must survive a restart: Enter leads back to the haunted one, although
    // the test began in the city.
    Play("restart");
    Play("until MainPanel");
    Enter();
    EXPECT_EQ(Theme(), HotelTheme::terror);
}

TEST_F(HauntedScreens, AKillUnderTheCloudsEndsInTheOtherHotelAndTheFirstIsAsItWasLeft) {
    OpenAtLevelFour();
    PropertyManager::UserAddStar(1);
    // Dismisses the screens that follow the level-up one by one without taking up the offer, so
    // that the switch below starts from the normal theme.
    for (const char* close : {"key back", "tap 540 960", "tap StarDetailPanel/closeBtn"}) Pass(0.6), Play(close);
    Pass(1);
    ASSERT_EQ(Theme(), HotelTheme::normal);
    ServeToTheEnd(SECOND, EAT);
    double coins = OnTheFloor(SECOND), purse = Purse();

    SwitchTo("rightBtn");
    // Stops at the moment the theme changes, while the clouds still cover the screen. The
    // assertion after it makes sure that the kill really falls into the middle of the journey.
    PassUntil([] { return Theme() == HotelTheme::terror; });
    ASSERT_TRUE(Shows("CloudLoadingPanel"));
    KillFor("+1s");
    EXPECT_EQ(Theme(), HotelTheme::terror);
    Play("expect music Hotel_Terror");

    SwitchTo("leftBtn");
    PassClouds();
    Play("expect music Hotel_Normal");
    EXPECT_EQ(GuestIn(SECOND)->ID, GUEST);
    EXPECT_EQ(Record(SECOND).ServiceCount, 1);
    // Floor and purse are compared separately, so coins that were merely collected during the
    // absence would show up too.
    EXPECT_EQ(OnTheFloor(SECOND), coins);
    EXPECT_EQ(Purse(), purse);
}

TEST_F(HauntedScreens, EachEventComesIsTappedAndPaidForAndGoes) {
    Open(MUSEUM, [] { Lodge(ROOM); });
    PropertyManager::Change().diamond = 1000;
    // Looks for active nodes only, so an avatar that is kept but switched off doesn't count and
    // the last wait of the loop can end.
    auto character = [] { return Session::Get<Scene>().Root().GetInTree<EventAvatar>(Node::Which::Active); };
    for (auto& [id, event] : HotelResources::I().GetEventDataPair()) {
        // Floor 0 makes this event available and 99 shuts the others out, so the draw can bring
        // nothing else.
        for (auto& [otherID, other] : HotelResources::I().GetEventDataPair()) other->unlockFloor = other == event ? 0 : 99;
        eventful = true;
        Play("clock +10m");
        PassUntil(character);
        HotelEventManager::I().FocusEventRoom();
        Pass(event->type == HotelEventType::star ? 6 : 2);
        Play("tap EventAvatar");
        Pass(0.5);
        Shot("offer" + std::to_string(id));
        double purse = Purse();
        int stars = PropertyManager::UserStar();
        Play("tap HotelEventPanel/diamondButton");
        Pass(1);
        HotelEventManager::I().FocusEventRoom();
        Pass(0.5);
        Shot("event" + std::to_string(id));
        // Each type is recognised by its own effect. The default case expects a guest in ROOM + 1,
        // since ROOM was given one at the start.
        PassUntil([&] {
            switch (event->type) {
                case HotelEventType::coin: return Purse() > purse;
                case HotelEventType::star: return PropertyManager::UserStar() > stars;
                case HotelEventType::speed: return HotelPropertyManager::I().GetProfitMulti(false, RoomType::normal) > 1.5f;
                default: return GuestIn(ROOM + 1) != nullptr;
            }
        });
        // Switched off before the clock jumps past the event's duration, or a following event
        // could put a new avatar on the scene.
        eventful = false;
        Play("clock +" + std::to_string(event->value.duration) + "s");
        PassUntil([&] { return !character(); });
    }
}

TEST_F(HauntedScreens, ASuitFurnishesTheWholeRoom) {
    Open(ROOM);
    // Exactly the price of the suit, which is why nothing may be left after the purchase.
    PropertyManager::Change().diamond = 105;
    Decorate(ROOM, Terror_Bed);
    Shot("beds");
    Play("tap suitTab");
    Shot("suits");
    Play("tap inapp_fur_kb_1/diamondBtn");
    EXPECT_EQ(PropertyManager::UserGetDiamond(), 0);
    // The comma lets a second pass before every look at the top of the stack, so that pop-ups
    // which appear one after another are met. At most four are closed.
    for (int popUps = 0; popUps < 4 && (Pass(1), UIPanelManager::I().Stack().back() != HOTEL_DISPLAY_PANEL.name); ++popUps)
        Play("key back");
    Play("tap HotelDisplayPanel/inapp_fur_kb_1");
    for (auto& piece : Record(ROOM).Pieces()) {
        EXPECT_TRUE(piece->ID.starts_with("ft_ghost_sr")) << piece->ID;
        EXPECT_TRUE(View(ROOM).room->node->FindBelow("Furn_" + piece->ID)) << piece->ID;
    }
}

TEST_F(HauntedScreens, ExhibitsStagesAndCarsBringSeatsButLampAndSkyDoNot) {
    struct {
        int room;
        FurnitureType type;
        int index;
        size_t seats;
    } builds[] = {{MUSEUM, Terror_Museum, 2, 1},
                  {BALLROOM, Terror_Ballroom_Lamp, 0, 0},
                  {BALLROOM, Terror_Ballroom_Func, 2, 1},
                  {FAIR, Terror_Amuse_Sky, 0, 0},
                  {FAIR, Terror_Amuse_Coaster, 0, 1}};
    Open(FAIR, [] {
        for (int room : {MUSEUM, BALLROOM, FAIR}) {
            // Seats and pieces are taken away, except for the scene of the fair, so that any seat
            // found later was brought by the piece just built.
            Record(room).equipSeatPair.clear();
            for (auto& piece : Record(room).Pieces()) piece->openDisplay = piece->FurnitureType == Terror_Amuse_Scene;
        }
        PropertyManager::Change().starLevel = 10;  // no level interrupts
    });
    PropertyManager::UserAddProfit(1e7);
    for (auto& [room, type, index, seats] : builds) {
        Decorate(room, type, index);
        Play("tap lvUpBtn");
        Pass(0.6);
        Shot("built" + std::to_string(static_cast<int>(type)));
        EXPECT_TRUE(Record(room).GetFurnitureSaveData(type, index)->openDisplay);
        // This counts the seats of the whole room, so the ballroom's rows depend on their order: 0
        // after the lamp, then 1 after the stage.
        EXPECT_EQ(Record(room).equipSeatPair.size(), seats);
        // A seat goes by the index of its slot: building museum slot 2 brings seat 2, not seat 0.
        EXPECT_EQ(Record(room).GetRSSDBySeat(index) != nullptr, seats > 0);
    }
}

TEST_F(HauntedScreens, ItsOwnStaffIsHiredAndExplainsItsBadges) {
    Open(ROOM);
    PropertyManager::Change().diamond = 100;
    Play("panel NewWaiterPanel");
    Pass(0.5);
    Play("tap waiter311001/diamondBtn");
    Pass(0.5);
    // This badge belongs to 311002, whom the test hasn't hired; the hired one is 311001.
    Play("tap waiter311002/museum");
    Pass(0.3);
    Shot("staff");
    Play("expect text waiterBuffTip/text \"Museum of horrors: earns 15% more\"");
    EXPECT_EQ(WaiterManager::I().GetWaiterStatus(311001), WaiterStatus::work);
}

}  // namespace
}  // namespace hotel
