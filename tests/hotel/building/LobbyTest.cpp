/*
 * Sends guests, waiters and event characters through the lobby and checks where they end, and
 * follows what events pay from the floor into the purse. The arrived action is passed along as a
 * callback and counted, so UntilArrived can wait for the next arrival. Other tests cover the
 * lobby's signs, the roof and the camera flash, two of them on nodes they make or take from a pool
 * themselves.
 */
#include "HotelOnScreen.h"
#include "engine/scene/Template.h"
#include "hotel/house/building/effects/Capture.h"
#include "hotel/house/building/effects/CoinOption.h"
#include "hotel/house/building/lobby/Roof.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/figures/EventAvatar.h"
#include "hotel/house/simulation/figures/Waiter.h"

namespace hotel {

struct InTheLobby : HotelOnScreen, Object {
    int arrivals = 0;
    Action<> arrived{this, [this] { ++arrivals; }};

    static Vec2 Mark(const char* name) { return Lobby().node->FindBelow(name)->LocalPosition(); }
    // Waits for one more arrival than there are now, so a callback that fires before this call is
    // missed.
    void UntilArrived() {
        int before = arrivals;
        PassUntil([&] { return arrivals > before; });
    }
    // With reset set the guest starts from the entrance side rather than from where the figure
    // stands. Commands that follow for the same guest can reuse the struct with another type.
    BaseHallVisitorCommand NewGuest(BaseHallVisitorType type) {
        return {.visitor = HotelDisplayManager::I().PopVisitor(GUEST, false, false),
                .visitorData = HotelResources::I().GetVisitorData(GUEST),
                .type = type,
                .reset = true,
                .side = -1,
                .callBack = arrived};
    }
};

TEST_F(InTheLobby, GuestsQueueInAZigzagWithTheNearestInFrontAndGoOnFromThere) {
    using enum BaseHallVisitorType;
    Open(FIRST);
    std::vector<BaseHallVisitorCommand> queue;
    for (int place : {0, 1, 2}) {
        queue.push_back(NewGuest(wait));
        queue.back().waitIndex = place;
        Lobby().Invoke(queue.back());
    }
    PassUntil([&] { return arrivals == 3; });
    for (int place : {0, 1, 2}) {
        Node& guest = *queue[place].visitor->node;
        // Places alternate sides and go down by 100 each: place 0 is at (40, -100) from the
        // threshold, place 1 at (-40, -200) and place 2 at (40, -300).
        EXPECT_TRUE(SamePlace(guest.LocalPosition(), Mark("threshold") + Vec2{place == 1 ? -40.0f : 40.0f, -100.0f * (place + 1)}))
            << place;
        // A later sibling is drawn over an earlier one, so the guest further down must come later.
        if (place > 0) EXPECT_GT(guest.SiblingIndex(), queue[place - 1].visitor->node->SiblingIndex());
    }

    queue[0].type = wait_to_enter;
    // Without the reset the guest walks on from the queue.
    queue[0].reset = false;
    Lobby().Invoke(queue[0]);
    UntilArrived();
    EXPECT_TRUE(SamePlace(queue[0].visitor->node->LocalPosition(), Mark("behindPillar")));

    queue[1].type = wait_to_exit;
    Lobby().Invoke(queue[1]);
    EXPECT_TRUE(queue[1].visitor->node->FindBelow("noRoomIcon")->IsActive());
    UntilArrived();
    // Past the right edge of a screen 1080 wide, with 60 more so that the figure is out of sight.
    EXPECT_GT(queue[1].visitor->node->Position().x, 1080 + 60);
}

TEST_F(InTheLobby, AWaiterCalledBackAnywhereOnTheWayEndsBehindTheStaffDoor) {
    Open(FIRST);
    Waiter* waiter = HotelDisplayManager::I().PopWaiter(WAITER);
    waiter->node->SetActive(true);
    // The call back comes at four different moments of the walk, and each must end in the same
    // parent and at the same mark. The reset at the start of each round keeps the rounds
    // independent.
    for (double walked : {0.03, 0.15, 1.5, 4.0}) {
        Lobby().Invoke(BaseHallWaiterCommand{.waiter = waiter, .type = BaseHallWaiterType::forward, .resetPos = true});
        Pass(walked);
        Lobby().Invoke(BaseHallWaiterCommand{.waiter = waiter, .type = BaseHallWaiterType::back, .callBack = arrived});
        UntilArrived();
        EXPECT_EQ(waiter->node->Parent()->Name(), "WaiterHideContent") << walked;
        EXPECT_TRUE(SamePlace(waiter->node->LocalPosition(), Mark("staffInside"))) << walked;
    }
    // At the moment of arrival the door is still away from its closed place at -408, and it
    // reaches that exactly within the next 2 seconds.
    EXPECT_LT(Mark("DoorRect").x, -408);
    Pass(2);
    EXPECT_EQ(Mark("DoorRect").x, -408);
}

TEST_F(InTheLobby, StarsOfAnEventWaitForTheTenthAndAreAllPaid) {
    Open(FIRST);
    int before = PropertyManager::UserStar();
    Lobby().BurstEventPay(HotelEventType::star, Lobby().node, 25, 1);
    auto lying = [] { return Lobby().node->AllInTree<CoinOption>(); };
    PassUntil([&] { return lying().size() == 10; });
    std::multiset<int> values;
    for (CoinOption* star : lying()) values.insert(star->StarValue);
    // 25 stars are shared among 10 pieces: each gets 25 / 10 = 2, and the remainder of 5 goes to
    // one of them, which makes 7.
    EXPECT_EQ(values, (std::multiset{7, 2, 2, 2, 2, 2, 2, 2, 2, 2}));
    EXPECT_NEAR(PassUntil([&] { return lying().empty(); }), 1.52, 0.04);
    Pass(0.6);
    EXPECT_EQ(PropertyManager::UserStar(), before + 25);
}

TEST_F(InTheLobby, WhatAnEventPaysIsKeptWheneverTheHotelIsLeft) {
    Open(FIRST);
    // The moments are spread over the payment. Whichever of them the hotel is left at, the full 50
    // must be in the purse straight after Leave.
    for (double seconds : {0.1, 1.0, 1.9, 3.0}) {
        double before = Purse();
        Lobby().BurstEventPay(HotelEventType::coin, Lobby().node, BigNum(50), 1);
        Pass(seconds);
        Leave();
        EXPECT_EQ(Purse(), before + 50) << seconds;
        Enter();
    }
}

TEST_F(InTheLobby, SafeStaffAndCarShowWhatThePlayerHasJustDone) {
    Open(FIRST, [] {
        Lodge(FIRST);
        for (int item = 0; item < 5; ++item) ServicePurchaseManager::I().ServiceCacheModified(true, EAT);
        PropertyManager::Change().diamond = 15;
    });
    // Each deed is a sign to expect, a button that opens a panel, the act in it, a way to close it
    // and the sign expected afterwards. The first needs no closing step, so it has a wait of
    // nothing there.
    struct {
        const char *before, *opens, *does, *closes, *after;
    } deeds[] = {
        {"text offLineText 20", "offlineBtn", "NewOfflinePanel/okBtn", "wait 0", "text offLineText 0"},
        {"spGuideRect", "sCarCon/btn", "rvOkBtn", "tap 540 960", "no spGuideRect"},
        {"text waiterGuideText Staff", "waiterBtn", "waiter310001/diamondBtn", "key back", "text waiterGuideText 1/5"},
    };
    Play("clock +5m");
    Pass(1.1);
    Play("expect text GardenEntrance/text 40");
    for (auto& [before, opens, does, closes, after] : deeds) {
        Play(std::string("expect ") + before);
        Play(std::string("tap ") + opens);
        Pass(0.7);
        Play(std::string("tap ") + does);
        Pass(1.1);
        Play(closes);
        Pass(1.1);
        Play(std::string("expect ") + after);
    }
}

TEST_F(InTheLobby, TheRoofShowsTheStarLevelAlsoBeyondItsSigns) {
    Open(FIRST);
    for (auto [level, sign] : {std::pair{0, "0"}, {3, "3"}, {99, "99"}}) {
        PropertyManager::Change().starLevel = level;
        Panels().Notification(Hotel_refreshStarLV);
        auto shown = Screen().FindBelow("Roof")->AllInTree<Text>(Node::Which::Active);
        // Exactly one text may be active; a sign left on from the level before would make it two.
        ASSERT_EQ(shown.size(), 1u);
        EXPECT_EQ(shown[0]->text, sign);
    }
}

TEST_F(InTheLobby, OnTheHauntedRoofACharacterHasArrivedAtOnceAndOnlyOnce) {
    Open(FIRST);
    Template haunted(R"(<RoofTerror tAnchor="." bAnchor="." ghostBtn="."><Button/><Node name="eventAnchor" at="70 30"/></RoofTerror>)",
                     "Roof");
    // The template's RoofTerror is fetched as a Roof, so the command goes through the common
    // interface.
    Roof& roof = *haunted.Make(&Screen())->Get<Roof>();
    EventAvatar* witch = HotelDisplayManager::I().PopEventAvatar(HotelResources::I().GetEventDataPair().begin()->first);
    roof.EventCommand(std::make_shared<EventAvatarCommand>(
        EventAvatarCommand{.actionType = EventAvatarActionType::baseHall_Stay, .callBack = arrived, .avatar = witch}));
    // No time has passed, so the callback must have run inside EventCommand. The second check, 2
    // seconds later, catches one that fires again.
    EXPECT_EQ(arrivals, 1);
    Pass(2);
    EXPECT_EQ(arrivals, 1);
    EXPECT_TRUE(SamePlace(witch->node->Position(), roof.node->Position() + Vec2{70, 30}));
}

TEST_F(InTheLobby, ACameraFlashesAgainAfterARestUntilItIsHidden) {
    Open(FIRST);
    Capture* camera = HotelDisplayManager::I().PopCapture();
    camera->node->SetParent(Lobby().node);
    camera->PlayCapture();
    Node& last = *camera->node->Child("flash4");
    EXPECT_NEAR(PassUntil([&] { return last.IsActive(); }), 0.65, 0.04);
    // The last flash stays for 0.15 seconds and the rest of 0.8 follows before it goes out.
    EXPECT_NEAR(PassUntil([&] { return !last.IsActive(); }), 0.15 + 0.8, 0.04);
    camera->Hide();
    // One round takes about 0.65 + 0.95 = 1.6 seconds, so in 3 seconds a repeat that survived Hide
    // would have had time to show the camera again.
    Pass(3);
    EXPECT_FALSE(camera->node->IsActive());
}

}  // namespace hotel
