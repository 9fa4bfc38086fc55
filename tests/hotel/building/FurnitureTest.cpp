/*
 * Puts furniture into rooms of a running hotel and checks its picture, its frame and the time its
 * work takes. Exchange changes a record and then notifies the view, while the ended action counts
 * finished work and UntilEnded measures the wait for the next end. The last test builds a
 * production room from its own template instead of using one from the building.
 */
#include "HotelOnScreen.h"
#include "engine/draw/Image.h"
#include "engine/scene/Template.h"
#include "hotel/economy/HotelCrossResources.h"
#include "hotel/house/building/effects/ToiletEffect.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/furniture/FurnitureCtrlReceiver.h"
#include "hotel/house/building/rooms/FurnitureHighLight.h"
#include "hotel/house/building/rooms/PlantRoom.h"

namespace hotel {

struct Furnishing : HotelOnScreen, Object {
    int ends = 0;
    Action<> ended{this, [this] { ++ends; }};

    static Furniture& Piece(int room, FurnitureType type) { return *View(room).furniturePair[type]; }
    // The record is written first, since the notification hands out the room's save data and its
    // receivers must find the new ID there.
    static void Exchange(int room, FurnitureType type, const std::string& id, int seat = 0) {
        Record(room).GetFurnitureSaveData(type, seat)->ID = id;
        Panels().Notification(Hotel_furnitureChanged, HotelDataManager::I().GetRoomSaveData(room, false));
    }
    // Gives the seconds that pass until one more end. Ends from before the call do not count, so
    // work that finishes inside PlayAnimation has to be checked through ends itself.
    double UntilEnded() {
        int before = ends;
        return PassUntil([&] { return ends > before; });
    }
};

TEST_F(Furnishing, EveryPieceOfTheTablesCanBePutUpAndItsFrameStaysInTheRoom) {
    Open(PLUS);
    Rect room = View(PLUS).room->node->WorldRect();
    int pieces = 0;
    for (auto& [type, slot] : View(PLUS).furniturePair) {
        if (!HotelCommon::CanDisplay(type)) continue;
        for (auto& piece : HotelResources::I().GetFurnitureUnlockDatasWithType(type)) {
            SCOPED_TRACE(piece->ID);
            Exchange(PLUS, type, piece->ID);
            auto& textures = HotelResources::I().GetFurnitureDisplayData(piece->ID)->textures;
            EXPECT_EQ(slot->node->GetInTree<Image>(Node::Which::Active)->picture.ToText(), textures.at(0));
            EXPECT_TRUE(Frame(PLUS, type).node->WorldRect().Contains(slot->node->GetInTree<Image>()->node->WorldRect().Center()));
            EXPECT_TRUE(room.Contains(Frame(PLUS, type).node->Position()));
            ++pieces;
        }
    }
    // At least 48 pieces must have been tried, otherwise a loop that skipped its slots would pass
    // without checking anything.
    EXPECT_GE(pieces, 6 * 7 + 6);
}

TEST_F(Furnishing, TheCurtainClosesStaysShutAndOpensAlsoWhenItIsExchangedMeanwhile) {
    Open(FIRST);
    Furniture& curtain = Piece(FIRST, FurnitureType::bathCurtain);
    curtain.PlayAnimation(ended, 2, true, 0, false, 0);
    // Closing and opening take 0.6 seconds each around the 2 seconds of work, 3.2 in all.
    EXPECT_NEAR(UntilEnded(), 0.6 + 2 + 0.6, 0.06);

    curtain.PlayAnimation(ended, 2, false, 1, false, 0);
    Pass(1);
    ASSERT_NE(curtain.node->GetInTree<ToiletEffect>(), nullptr);
    EXPECT_EQ(curtain.node->GetInTree<ToiletEffect>()->type, 1);
    Exchange(FIRST, FurnitureType::bathCurtain, "ft_lg_lianzi");
    // With false as third argument no closing time is added, so the whole run is 2 + 0.6 seconds.
    // One second is gone already and 1.6 remain; the exchange must neither restart the clock nor
    // lose the callback.
    EXPECT_NEAR(UntilEnded(), 1 + 0.6, 0.06);
    EXPECT_EQ(curtain.node->GetInTree<ToiletEffect>(), nullptr);
}

TEST_F(Furnishing, WorkEndsOnceByItsTimeOrNotAtAllWhenStopped) {
    Open(FIRST);
    Furniture& bed = Piece(FIRST, FurnitureType::bed);
    bed.PlayAnimation(ended, 0, true, 0, false, 0);
    // No time has passed since the call, so work of zero length must report its end before
    // PlayAnimation returns.
    EXPECT_EQ(ends, 1);

    bed.PlayAnimation(ended, 2, true, 0, false, 0);
    Pass(1);
    Exchange(FIRST, FurnitureType::bed, "ft_xk_chuang");
    // The new bed has to take over the state of the work in progress: its cover stays hidden for
    // the remaining second and comes back at the end.
    EXPECT_FALSE(bed.node->Child("cover")->IsActive());
    EXPECT_NEAR(UntilEnded(), 1, 0.04);
    EXPECT_TRUE(bed.node->Child("cover")->IsActive());

    // The first wait starts a second one from its own callback. Only the inner wait is counted,
    // after 1 + 1 seconds, so clearing the timer after the callback instead of before would lose
    // it.
    bed.WaitTimmer({this, [&] { bed.WaitTimmer(ended, 1, 0); }}, 1, 0);
    EXPECT_NEAR(UntilEnded(), 2, 0.06);

    bed.WaitTimmer(ended, 1, 0);
    bed.StopAction(0);
    Pass(2);
    // The three ends are the work of zero length, the exchanged bed and the nested wait. The
    // stopped wait adds none, even after twice its time.
    EXPECT_EQ(ends, 3);
}

TEST_F(Furnishing, TheSaunaEndsWhenItsCoalsAreColdAndOtherMachinesOnTime) {
    Open(SPA);
    // Each machine is asked for 2 seconds. Seats 0 and 2 keep to that, while seat 1 reports its
    // end only after 1 + 3 + 1 = 5.
    for (auto [seat, seconds] : {std::pair{0, 2.0}, {1, 1 + (1 + 2) + 1.0}, {2, 2.0}}) {
        Furniture& machine = *View(SPA).funcFurnPair[seat];
        machine.SetVisitor(GUEST, 0);
        machine.PlayAnimation(ended, 2, true, 2, false, 0);
        EXPECT_NEAR(UntilEnded(), seconds, 0.06) << seat;
        EXPECT_EQ(machine.node->GetInTree<Skeleton>(Node::Which::Active), nullptr);
    }
}

TEST_F(Furnishing, EachSeatOfTheGymHasItsOwnFrameAndAMachineFromThePoolShowsGuestsAsTheRoomDoes) {
    using enum FurnitureType;
    Open(GYM, [] { Lodge(GYM, 1); });
    Panels().Notification(Hotel_displayMode);
    View(GYM).room->FurnitureFocus(gymFunction, 4);
    // Focus moves from seat 4 to seat 1. Seat 4 must fall back to display, and seat 1 must keep
    // its focus although its machine is exchanged right afterwards.
    View(GYM).room->FurnitureFocus(gymFunction, 1);
    Exchange(GYM, gymFunction, "gym_yoga", 1);
    EXPECT_EQ(Frame(GYM, gymFunction, 4).State(), HighLightState::display);
    EXPECT_EQ(Frame(GYM, gymFunction, 1).State(), HighLightState::focus);

    // Both the room's own figure and the skeleton on the machine count as the guest, so one of
    // them left hidden makes this false.
    auto guestSeen = [] {
        return Part(GYM, "GYM_Yoga").IsActive() && Part(GYM, "seat1").FindBelow("GYM_Yoga")->Child("skeleton")->IsActive();
    };
    // The yoga machine came in while decorating was on, so it must start with its guest hidden and
    // show it when the mode is left.
    EXPECT_FALSE(guestSeen());
    Panels().Notification(Hotel_leaveDisplayMode);
    EXPECT_TRUE(guestSeen());
}

TEST_F(Furnishing, AnEmptyPlaceBlinksWhatBelongsThereAndThenShowsItsPlusAgain) {
    Open(FIRST, [] { Record(FIRST).GetFurnitureSaveData(FurnitureType::bed, 0)->openDisplay = false; });
    Node& frame = *Frame(FIRST, FurnitureType::bed).node;
    Panels().Notification(Hotel_highlightFurniture, FIRST, FurnitureType::bed, NO_SEAT);
    EXPECT_EQ(frame.FindBelow("attentImg")->Get<Image>()->picture.ToText(), "hotel_rooms/wants_bed");
    // Eight blinks of 0.15 seconds and a rest of 5 make 6.2 seconds before the plus returns.
    EXPECT_NEAR(PassUntil([&] { return frame.FindBelow("norAdd")->IsActive(); }), 8 * 0.15 + 5, 0.05);
}

TEST_F(Furnishing, TheProductionRoomPutsEachMachineInItsRowAndHidesItsDoorOnceOpen) {
    Open(FIRST);
    // Two rows of two slots are enough to tell a machine's row from its place in the row. The slot
    // names are what the checks below look for.
    Template room(
        R"(<PlantRoom doorImgs="a;b;c;d" tAnchor="." bAnchor="." VisitorContent="." EventContent="." highLightContent="." coinContent="."
                                demandCon="." serviceBubbleCon=".">
        <Image name="bgImg"/><Image name="titleImg"/><TextBlend name="titleText"/>
        <Node name="furnConBack"><Use template="hotel/building/slots/Piece" name="back0" furnitureType="plantMachine"/>
                                 <Use template="hotel/building/slots/Piece" name="back1" furnitureType="plantMachine"/></Node>
        <Node name="furnConFront"><Use template="hotel/building/slots/Piece" name="front0" furnitureType="plantMachine"/>
                                  <Use template="hotel/building/slots/Piece" name="front1" furnitureType="plantMachine"/></Node>
        <Node name="doorAnimator"><Node name="a"/><Node name="b"/><Node name="c"/><Node name="d"/>
          <Animator waits="true"><clip name="doorOpen" length="0.5"/><change trigger="Open" to="doorOpen"/></Animator></Node>
      </PlantRoom>)",
        "PlantRoom");
    HotelCrossResources::GetRoomData(SECOND + 1)->roomType = Record(SECOND + 1).RoomType = RoomType::plant;
    // Only the second machine gets layer 1. The layer chooses the row and the index in the list
    // the slot, so index 0 lands in back0 and index 1 in front1, with the other two slots hidden.
    HotelResources::I().GetFurnitureDisplayData("ft_fg_shafa")->plantLayer = 1;
    auto record = std::make_shared<RoomSaveData>();
    record->RoomType = RoomType::plant;
    record->CurRoomState = RoomState::free;
    for (const char* id : {"ft_fg_hua", "ft_fg_shafa"})
        record->CurFuncFurnSaveData.push_back(
            std::make_shared<FurnitureSaveData>(FurnitureSaveData{id, FurnitureType::plantMachine, 0, true}));

    PlantRoom& plant = *room.Make(&Screen())->Get<PlantRoom>();
    plant.ID = SECOND + 1;
    plant.Init(record);
    for (auto [machine, used] : {std::pair{"back0", true}, {"back1", false}, {"front0", false}, {"front1", true}})
        EXPECT_EQ(plant.node->FindBelow(machine)->IsActive(), used) << machine;
    EXPECT_EQ(plant.GetTutCtrlReceiver(1)->node->Parent()->Name(), "front1");

    plant.DoorPlayAnimation(true, true);
    // Read without any time passing: the door image is in place as soon as the call returns, and
    // the animator disappears after the clip's 0.5 seconds.
    EXPECT_EQ(plant.node->FindBelow("a")->AnchoredPosition().x, -710);
    EXPECT_NEAR(PassUntil([&] { return !plant.node->Child("doorAnimator")->IsActive(); }), 0.5, 0.05);
}

}  // namespace hotel
