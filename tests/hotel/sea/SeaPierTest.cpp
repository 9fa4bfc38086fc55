/*
 * Follows guests over the pier and the lift of the sea hotel's lobby, and then the events that
 * take place there. Send puts a visitor on its way in or out and counts it in `through` at the
 * end, so tests can wait for a whole crowd. The lift is judged by its exact position at one of two
 * stops and by the visitors who hang below its node. The event tests build on the same fixture:
 * Accept lets one kind of event come, pays for it and returns its values for the checks that
 * follow.
 */
#include "SeaHotel.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/HotelEventManager.h"
#include "hotel/house/simulation/figures/EventAvatar.h"
#include "hotel/themes/sea/scene/SeaSwim.h"

namespace hotel {
namespace {

class SeaPier : public SeaHotel {
protected:
    static Node& Mark(const char* name) { return *Lobby().node->FindBelow(name); }
    static Node& Lift() { return Mark("elevatorFloor"); }
    // An exact comparison, so a moving lift is at neither stop. The tests use this to notice its
    // departure.
    static bool LiftIsAt(const char* stop) { return Lift().AnchoredPosition() == Mark(stop).AnchoredPosition(); }

    // Counts in `through` when it has got to the other side.
    Visitor* Send(BaseHallVisitorType type, float delay = 0) {
        Visitor* guest = HotelDisplayManager::I().PopVisitor(SAILOR, false, false);
        Lobby().Invoke(BaseHallVisitorCommand{guest, guest->visitorData, type, true, -1, {guest, [this] { ++through; }}, delay});
        return guest;
    }
    int through = 0;
};

TEST_F(SeaPier, TheLiftComesUpForThoseWhoArriveAndLeavesWhenTheLastIsIn) {
    Open(CABIN);
    EXPECT_TRUE(LiftIsAt("lowerStop"));
    // The second guest starts 0.3 seconds later, and the lift has to wait for it as well.
    Visitor *first = Send(BaseHallVisitorType::enter), *second = Send(BaseHallVisitorType::enter, 0.3f);
    PassUntil([] { return !LiftIsAt("lowerStop"); });
    // 532 units at 230 a second take about 2.31 seconds.
    EXPECT_NEAR(PassUntil([] { return LiftIsAt("upperStop"); }), (592 - 60) / 230.0, 0.05);
    PassUntil([] { return !LiftIsAt("upperStop"); });
    for (Visitor* guest : {first, second}) {
        // Riders become children of the lift, so their local x is their distance from its middle,
        // at most 50 either way.
        EXPECT_EQ(guest->node->Parent(), &Lift());
        EXPECT_LE(std::abs(guest->node->LocalPosition().x), 50);
    }
    Pass(0.8);
    Shot("lift");

    PassUntil([] { return LiftIsAt("lowerStop"); });
    // Reaching the lower stop is not the end of the way: a guest counts as through once it gets to
    // the tunnel.
    EXPECT_EQ(through, 0);
    PassUntil([this] { return through == 2; });
    EXPECT_NEAR(Distance(second->node->Position(), Mark("tunnel").Position()), 0, 0.5);
}

TEST_F(SeaPier, WhoLeavesRidesUpAndNobodyIsLeftBehindInACrowd) {
    Open(CABIN);
    Visitor* leaving = Send(BaseHallVisitorType::exit);
    PassUntil([this] { return through == 1; });
    EXPECT_TRUE(LiftIsAt("upperStop"));
    EXPECT_EQ(leaving->node->LocalPosition(), Vec2(700, 520));

    // Sixteen more, in and out by turns and 0.7 seconds apart, the last after 10.5 seconds. With
    // the first guest that makes 17.
    for (int i = 0; i < 16; ++i) Send(i % 2 ? BaseHallVisitorType::exit : BaseHallVisitorType::enter, 0.7f * static_cast<float>(i));
    Pass(9);
    Shot("crowd");
    PassUntil([this] { return through == 17; }, 40);
    // No children left means that nobody is still standing in the lift.
    EXPECT_EQ(Lift().ChildCount(), 0u);
}

TEST_F(SeaPier, ACallFromTheOtherDoorDoesNotTakeTheLiftFromUnderThoseWhoBoard) {
    Open(CABIN);
    // Calls from both doors overlap for a long time: the last of the 40 sets out after 42.9
    // seconds.
    for (int i = 0; i < 40; ++i) Send(i % 2 ? BaseHallVisitorType::exit : BaseHallVisitorType::enter, 1.1f * static_cast<float>(i));
    float outside = 0;
    PassUntil([&] {
        // Measured only between the stops, since riders may still be walking on or off while the
        // lift stands. The largest distance over the whole run is kept.
        if (!LiftIsAt("upperStop") && !LiftIsAt("lowerStop"))
            for (Visitor* rider : Lift().AllInTree<Visitor>()) outside = std::max(outside, std::abs(rider->node->LocalPosition().x));
        return through == 40;
    }, 80);
    EXPECT_LE(outside, 50);
}

TEST_F(SeaPier, ANewGuestGoesOnFromWhereItsPopUpStoppedIt) {
    Open(CABIN);
    // Both the saved list and the set kept in memory are emptied, so that the next guest counts as
    // new and brings up its pop-up.
    HotelDataManager::I().ChangeUnlockData().VisitorIDS.clear();
    HotelDataManager::I().UnlockVisitor.clear();
    HotelLogicManager::I().SpawnVisitorEnter(nullptr, 0, BaseHallVisitorType::enter);
    // The guest just spawned is taken from the last entry.
    Ref<Visitor> guest = std::prev(HotelLogicManager::I().VisitorCommandPair.end())->second->visitor;
    Play("until VisitorUnlockPanel 15");
    Pass(1.5);
    Vec2 stopped = guest->node->LocalPosition();
    Play("key back");
    PassUntil([&] { return guest->node->LocalPosition() != stopped; });
    // The first step after the pop-up must start where the guest stood; one who began the way
    // again would be further off than 10.
    EXPECT_LT(Distance(guest->node->LocalPosition(), stopped), 10);
    PassUntil([] { return GuestIn(CABIN); });
}

TEST_F(SeaPier, TheLighthouseShowsTheStarLevel) {
    Open(CABIN);
    // The labels end at 10, so level 12 shows level10.
    for (auto [level, label] : {std::pair(8, "level8"), {12, "level10"}}) {
        PropertyManager::Change().starLevel = level;
        Lobby().UpdateStarLv();
        EXPECT_TRUE(Mark(label).IsActive());
        // Exactly two parts of the sign are on, the label among them. A label left over from the
        // level before would make three.
        EXPECT_EQ(std::ranges::count_if(Mark("sign").Children(), &Node::IsActive), 2);
    }
    PropertyManager::Change().starLevel = 0;
}

// ---- events ----

class SeaEvents : public SeaPier {
protected:
    static EventAvatar* Character() { return Screen().GetInTree<EventAvatar>(Node::Which::Active); }

    // Waits for it, taps its character and pays.
    HotelEventValueData Accept(HotelEventType type) {
        Open(SUITE, [] { LodgeAll(CABIN, 1); });
        HotelEventValueData offer;
        // Events of the other types are put behind floor 99, so that only the wanted one can come.
        for (auto& [id, event] : HotelResources::I().GetEventDataPair())
            if (event->type == type) offer = event->value;
            else event->unlockFloor = 99;
        // Enough diamonds to pay with diamondButton further down.
        PropertyManager::Change().diamond = 15;
        eventful = true;
        PassUntil(Character);
        Pass(8);  // until its words no longer cover the middle of the screen
        HotelEventManager::I().FocusEventRoom();
        Pass(0.5);
        std::string name = std::to_string(static_cast<int>(type));
        Shot("comes" + name);
        // Who passes in front of it would take the tap.
        auto isInTheWay = [](Visitor* guest) { return Distance(guest->node->Position(), Character()->node->Position()) < 180; };
        // Waits until no visitor is within 180 units of the character.
        PassUntil([&] { return std::ranges::none_of(Screen().AllInTree<Visitor>(), isInTheWay); });
        Tap(*Character()->node);
        Pass(0.5);
        Shot("offers" + name);
        Play("tap HotelEventPanel/diamondButton");
        Pass(1.2);
        Shot("acts" + name);
        return offer;
    }
};

TEST_F(SeaEvents, TheChestOpensOnThePierPaysAndIsGone) {
    auto offer = Accept(HotelEventType::coin);
    EXPECT_EQ(Character()->node->Position(), Mark("eventAnchor").Position());
    EXPECT_TRUE(Character()->node->FindBelow("cap2")->IsActive());
    EXPECT_LT(PassUntil([] { return !Character(); }), 1);
    Pass(3);
    // Besides the 200, the chest pays what the hotel earns in coinOutput seconds.
    EXPECT_NEAR(Purse(), 200 + HotelPropertyManager::I().GetOfflineProfitWithSecond(offer.coinOutput).ToDouble(), 1);
}

TEST_F(SeaEvents, TheCrocodileGivesItsStarsAndWalksOff) {
    auto offer = Accept(HotelEventType::star);
    PassUntil([] { return !Character(); });
    EXPECT_EQ(PropertyManager::UserStar(), offer.starOutput);
}

TEST_F(SeaEvents, TheCarpSwimsInTheSeaForAsLongAsItsEventLasts) {
    // Searches anew at each call, because the restart below builds the scene again and an old
    // pointer would be stale.
    auto carp = [] { return Screen().GetInTree<SeaSwim>(); };
    auto offer = Accept(HotelEventType::speed);
    // The character has left the pier; from here on the carp in the sea stands for the event.
    EXPECT_FALSE(Character());
    KillFor("+10s");
    Rect sea = carp()->node->Parent()->Parent()->LocalRect();
    // Looks once a second for 20 seconds: the carp must have moved each time and still be inside
    // the sea.
    for (int second = 0; second < 20; ++second) {
        Vec2 before = carp()->node->LocalPosition();
        Pass(1);
        EXPECT_NE(carp()->node->LocalPosition(), before);
        EXPECT_TRUE(sea.Contains(carp()->node->LocalPosition()));
    }
    HotelEventManager::I().FocusEventRoom();
    Pass(0.4);
    Shot("carp");
    // Moves the clock on by the event's whole duration, after which the carp must be gone within a
    // second.
    Play("clock +" + std::to_string(offer.duration) + "s");
    PassUntil([&] { return !carp(); }, 1);
}

TEST_F(SeaEvents, ThePenguinPlaysOnThePierAndItsCrowdTakesTheLift) {
    Accept(HotelEventType::publicity);
    Pass(3.5);
    Shot("queue");
    // The cabin has one guest from the start. `!!` turns the pointer into 0 or 1, so a sum above 1
    // means that somebody new has arrived in either room.
    PassUntil([] { return View(CABIN).room->node->AllInTree<Visitor>().size() + !!GuestIn(SUITE) > 1; }, 40);
    KillFor("+5s");
    // After the restart the penguin must be back at its place and still playing.
    EXPECT_EQ(Character()->node->Position(), Mark("eventAnchor").Position());
    EXPECT_EQ(Character()->node->GetInTree<Skeleton>()->Current()->animation, "yanzou");
}

}  // namespace
}  // namespace hotel
