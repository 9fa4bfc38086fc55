/*
 * Plays through a guest's stay in one haunted room: services enjoyed on furniture, a bed and a
 * mirror that can be tapped while haunted, and fainting at the window. A test lodges the guest,
 * sets the lengths of animations, asks and serves, and then lets game time run. PassUntil returns
 * the seconds it waited, so several expectations are timings and depend on every Pass before them.
 * Saved records and scene are checked side by side, in some tests again after a kill.
 */
#include "HauntedHotel.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/house/building/rooms/CtrlSlider.h"
#include "hotel/house/simulation/demands/VisitorDemand.h"
#include "hotel/house/simulation/figures/Waiter.h"

namespace hotel {
namespace {

using enum FurnitureType;
using Animation = VisitorAnimationState;

class HauntedRooms : public HauntedHotel {
protected:
    static constexpr const char *SOUP = "kb_sw_soup", *CANDLE = "kb_sh_candle", *SALTS = "kb_qt_salts";

    // The extra preparation runs after Lodge, within the callback given to Open, so it can rely on
    // the guest's record being there.
    void OpenWithGuest(const std::function<void()>& prepare = {}) {
        Open(ROOM, [&] {
            Lodge(ROOM);
            if (prepare) prepare();
        });
        LookAt(ROOM);
    }
    static Node* Place(FurnitureType type) { return View(ROOM).furniturePair[type]->node; }
    static bool IsHaunted(FurnitureType type) { return Place(type)->FindBelow("ctrlBtn")->IsActive(); }
    static bool ShowsBar() { return View(ROOM).DisplayCon->GetInTree<CtrlSlider>(); }
    static bool ShowsBubble() { return View(ROOM).DemandCon->GetInTree<VisitorDemand>(); }
    // Returns 3 s after the bed became haunted, and both the sleep and the haunting have used up
    // that time. The coins paid for the service are collected halfway, so that a test can count
    // those shaken out of the bed from 0.
    void FallAsleep(float seconds) {
        SetDuration(Animation::sleep, seconds);
        Ask(ROOM, CANDLE);
        Serve(ROOM);
        PassUntil([] { return IsHaunted(Terror_Bed); });
        Pass(1.5);
        Controller(ROOM).SelectCoin(0);
        Pass(1.5);
    }
    void Tap(const std::string& piece, int times) {
        for (; times > 0; --times) Play("tap " + piece + "/ctrlBtn");
    }
};

TEST_F(HauntedRooms, EachServiceIsEnjoyedOnItsFurnitureInEverySuit) {
    struct {
        const char *service, *clip;
        FurnitureType place;
    } services[] = {{SOUP, "shafa_chi", Terror_Sofa},          {"kb_sw_blood", "shafa_he", Terror_Sofa},
                    {CANDLE, "shuijiao", Terror_Bed},          {"kb_yl_scroll", "kanshu", Terror_Sofa},
                    {"kb_sh_potion", "xizao", Terror_Tub},     {"kb_yl_ball", "shafa_qiu", Terror_Sofa},
                    {"kb_yl_hat", "shafa_maozi", Terror_Sofa}, {"kb_yl_doll", "shafa_wanou", Terror_Sofa}};
    OpenWithGuest();
    GuestIn(ROOM)->visitorData->moveSpeed = 900;
    for (auto& [service, clip, place] : services) {
        // Set back for every service, so that the wait for 1 below marks the end of this one and
        // not of an earlier one.
        Record(ROOM).ServiceCount = 0;
        Ask(ROOM, service);
        Serve(ROOM);
        PassUntil([&] { return ClipOf(GuestIn(ROOM)) == clip; });
        for (auto& look : HotelResources::I().GetFurnitureUnlockDatasWithType(place)) {
            // The look changes under the guest in the middle of the action. No time passes before
            // the check, so the guest has to be moved into the new piece within the notification
            // itself.
            Put(ROOM, place, look->ID);
            EXPECT_TRUE(IsIn(GuestIn(ROOM), Place(place))) << service << " on " << look->ID;
            Pass(0.5);
            Shot(service + ("_" + look->ID));
        }
        PassUntil([] { return Record(ROOM).ServiceCount == 1; });
        EXPECT_EQ(GuestIn(ROOM)->node->Parent(), View(ROOM).VisitorContent.Get());
    }
}

TEST_F(HauntedRooms, AServiceWithoutFurnitureEndsWhereTheGuestStandsAlsoAfterARestart) {
    OpenWithGuest();
    auto spoil = [] { HotelResources::I().GetServiceData(SOUP)->actionType = VisitorActionType::toilet; };
    spoil();
    // With no piece to go to, the service is expected to last as long as the idle animation: 4 s,
    // with the guest staying within 5 units of where it stood.
    SetDuration(Animation::idle, 4);
    Ask(ROOM, SOUP);
    Serve(ROOM);
    PassUntil([] { return Record(ROOM).RoomVisitorState == RoomVisitorState::action; });
    Vec2 stands = GuestIn(ROOM)->node->LocalPosition();
    EXPECT_NEAR(PassUntil([] { return Record(ROOM).ServiceCount == 1; }), 4, 0.1);
    EXPECT_NEAR(GuestIn(ROOM)->node->LocalPosition().x, stands.x, 5);

    Ask(ROOM, "kb_qt_mic");  // has no action at all
    Serve(ROOM);
    Pass(1.5);
    // Killed 1.5 s into the service and reopened with no time added; it must still come to its end
    // and raise the count from 1 to 2.
    KillFor("+0s");
    PassUntil([] { return Record(ROOM).ServiceCount == 2; }, 4);
}

TEST_F(HauntedRooms, ThreeQuickTapsShakeCoinsOutOfTheBedAndTheSleepGoesOn) {
    OpenWithGuest();
    FallAsleep(15);
    Tap("bed", 2);
    EXPECT_TRUE(ShowsBar());
    Shot("bed");
    // A pause of 1.1 s makes the taps count from the start again. The next two, four in all,
    // therefore bring nothing, and the coins fall with the third in a row.
    Pass(1.1);
    EXPECT_FALSE(ShowsBar());
    Tap("bed", 2);
    EXPECT_EQ(OnTheFloor(ROOM), 0);
    Tap("bed", 1);
    EXPECT_NEAR(OnTheFloor(ROOM), 200 * HotelPropertyManager::I().GetProfitMulti(false, RoomType::normal), 0.01);
    EXPECT_FALSE(IsHaunted(Terror_Bed) || ShowsBar());
    // About 4.1 of the 15 s of sleep are over by now, so the sleeping clip must still be playing.
    EXPECT_EQ(ClipOf(GuestIn(ROOM)), "shuijiao");
}

TEST_F(HauntedRooms, TheBedIsHauntedForTwentySecondsButNotWhileItIsDecoratedNorAfterARestart) {
    OpenWithGuest();
    // Much longer than the haunting, so that what ends it below is its own time and not the guest
    // getting up.
    FallAsleep(40);
    Tap("bed", 2);
    UIPanelManager::I().Notification(Hotel_displayMode);
    EXPECT_FALSE(IsHaunted(Terror_Bed) || ShowsBar());
    Put(ROOM, Terror_Bed, "ft_ghost_xxgguancai");
    UIPanelManager::I().Notification(Hotel_leaveDisplayMode);
    Pass(1.2);
    Shot("coffin");
    Tap("bed", 1);
    EXPECT_TRUE(ShowsBar());
    // The haunting lasts 20 s from its start, of which 4.2 are gone: twice 1.5 in FallAsleep and
    // 1.2 after decorating.
    EXPECT_NEAR(PassUntil([] { return !IsHaunted(Terror_Bed); }), 20 - 4.2, 0.6);

    KillFor("+1s");
    EXPECT_TRUE(IsIn(GuestIn(ROOM), Place(Terror_Bed)));
    EXPECT_FALSE(IsHaunted(Terror_Bed));
}

TEST_F(HauntedRooms, WhatIsUnderTheBedGropesTwiceAndRestsForTwoSeconds) {
    OpenWithGuest();
    SetDuration(Animation::sleep, 15);
    Ask(ROOM, CANDLE);
    Serve(ROOM);
    PassUntil([] { return IsHaunted(Terror_Bed); });
    Skeleton& creature = *Place(Terror_Bed)->FindBelow("creature")->Get<Skeleton>();
    int ended = 0;
    creature.onComplete.Add({&creature, [&] { ++ended; }});
    float out = creature.DurationOf("shenchulai"), grope = creature.DurationOf("xunhuan");
    // One number for each clip that ends: coming out, two gropes, then a rest of 2 s that adds to
    // the next grope, and so on. The exchange clears the counter, so that every wait needs a new
    // end.
    for (float seconds : {out, grope, grope, 2 + grope, grope, 2 + grope})
        EXPECT_NEAR(PassUntil([&] { return std::exchange(ended, 0) > 0; }), seconds, 0.05);
}

TEST_F(HauntedRooms, TheMirrorShowsWhoSitsAtTheFireUntilItIsTappedAway) {
    OpenWithGuest([] {
        // Without bed and sofa on display the guest sits down at the fireplace, which is what the
        // mirror reacts to.
        for (auto seat : {Terror_Bed, Terror_Sofa}) Record(ROOM).GetFurnitureSaveData(seat, 0)->openDisplay = false;
    });
    for (auto state : {Animation::walk, Animation::think, Animation::think_sitDown}) SetDuration(state, 0.1f);
    PassUntil([] { return IsHaunted(Terror_Mirror); });
    Pass(0.5);
    Shot("mirror");
    Skeleton& reflection = *Place(Terror_Mirror)->GetInTree<Skeleton>();
    // Addresses are compared because the mirror has to use the very skeleton data of the guest,
    // not merely a similar figure.
    EXPECT_EQ(reflection.data.Address(), GuestIn(ROOM)->GetSkeleton()->data.Address());
    EXPECT_EQ(ClipOf(GuestIn(ROOM)), "dunxia");

    // Up from 0.1 s, so that the walk set off by the third tap is still going on when its clip is
    // checked.
    SetDuration(Animation::walk, 9);
    Tap("mirror", 3);
    EXPECT_GT(OnTheFloor(ROOM), 0);
    EXPECT_EQ(ClipOf(GuestIn(ROOM)), "zoulu");
    EXPECT_FALSE(reflection.node->IsActive());
    EXPECT_FALSE(Place(Terror_Fireplace)->FindBelow("blaze")->IsActive());
}

TEST_F(HauntedRooms, AGuestFaintsAtTheWindowBeforeItAsksAndIsUpAtOnceWhenServed) {
    OpenWithGuest();
    GuestIn(ROOM)->node->SetLocalPosition({-300, 0});
    Ask(ROOM, SALTS);
    // The demand is already made, but it neither shows nor can be served until the guest has
    // walked to the window and fainted.
    EXPECT_FALSE(ShowsBubble());
    EXPECT_FALSE(Controller(ROOM).GetAssignTypeWithSeat(NO_SEAT).first);
    PassUntil(ShowsBubble);
    Pass(1);
    Shot("fainted");
    KillFor("+1s");
    // After the kill the guest lies at the window straight away, without walking there and
    // fainting again.
    EXPECT_TRUE(ShowsBubble());
    EXPECT_NEAR(GuestIn(ROOM)->node->Position().x, View(ROOM).furniturePair[Terror_Window]->GetManAnchorPos(0).x, 1);

    Serve(ROOM);
    // Serving doesn't cut the fainting clip off in the same moment; 0.6 s later the service is
    // counted, paid for, and the guest walks.
    EXPECT_TRUE(ClipOf(GuestIn(ROOM)).starts_with("yundao"));
    Pass(0.6);
    EXPECT_EQ(Record(ROOM).ServiceCount, 1);
    EXPECT_GT(OnTheFloor(ROOM), 0);
    EXPECT_EQ(ClipOf(GuestIn(ROOM)), "zoulu");
}

TEST_F(HauntedRooms, AWaiterRevivesAGuestWhereItLies) {
    OpenWithGuest([] { Hire(311001), SetStock(SALTS, 1); });
    Ask(ROOM, SALTS);
    auto rescuer = [] { return View(ROOM).EventCon->GetInTree<Waiter>(); };
    PassUntil(rescuer);
    Pass(0.5);
    Shot("rescue");
    EXPECT_EQ(ClipOf(GuestIn(ROOM)), "yundao_idle");
    const Visitor& guest = *GuestIn(ROOM);
    // Multiplying by the side makes the result independent of where the guest faces. With the
    // guest at 100, a waiter at 76 for side 1 or at 124 for side -1 both give -24, which is behind
    // it.
    float ahead = (rescuer()->node->Position().x - guest.node->Position().x) * static_cast<float>(guest.curSide);
    EXPECT_NEAR(ahead, -24, 1) << "the rescuer kneels behind the guest";
    PassUntil([] { return Record(ROOM).ServiceCount == 1; });
    EXPECT_EQ(Stock(SALTS), 0);
    // While helping, the waiter hangs under EventCon; afterwards it must be back among the
    // visitors and at floor height.
    EXPECT_EQ(View(ROOM).VisitorContent->GetInTree<Waiter>()->node->LocalPosition().y, 0);
}

}  // namespace
}  // namespace hotel
