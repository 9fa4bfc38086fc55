/*
 * Takes guests out of the display pool, puts them into the first room and checks their skeletons,
 * skins, clips and walks. Tests that go through every guest in the resources catch art that lacks
 * something the code asks for by name. The others follow one figure through its poses, its
 * disguise or its return to the pool. A figure stays out of the pool until PushVisitor gives it
 * back, which the loops over states and skins do after each guest.
 */
#include "RunningHotel.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/figures/Walk.h"

namespace hotel {
namespace {

class Figures : public RunningHotel {
protected:
    static Visitor* OnStage(int guest, bool unknown = false) {
        Visitor* visitor = HotelDisplayManager::I().PopVisitor(guest, unknown, false);
        PutUnder(visitor->node, &*View(FIRST).VisitorContent);
        visitor->node->SetActive(true);
        return visitor;
    }
};

TEST_F(Figures, EveryGuestHasAClipForEveryState) {
    Open(FIRST);
    for (auto& [id, data] : HotelResources::I().GetVisitorDatas()) {
        Visitor* guest = OnStage(id);
        for (int state = 0; state <= static_cast<int>(VisitorAnimationState::sea_rider); ++state) {
            guest->Invoke({.animationState = VisitorAnimationState(state)});
            EXPECT_TRUE(guest->GetSkeleton()->Has(ClipOf(guest))) << id << " lacks " << ClipOf(guest);
        }
        HotelDisplayManager::I().PushVisitor(guest);
    }
}

TEST_F(Figures, EveryGuestUndressesForBedAndBathAndDressesAgain) {
    using enum VisitorAnimationState;
    Open(FIRST);
    for (auto& [id, data] : HotelResources::I().GetVisitorDatas()) {
        Visitor* guest = OnStage(id);
        Skeleton& figure = *guest->GetSkeleton();
        // The figure may have served another guest before, so its skin is checked before any state
        // is set.
        EXPECT_EQ(figure.skin, "default") << id << " wears what the last one did";
        EXPECT_TRUE(figure.data->FindSkin("sports")) << id;
        // Walking comes between the two so that the return from a changed skin is tested as well.
        // The name and the skin in the data are checked separately, since a figure could carry the
        // name of a skin it does not have.
        for (auto [state, skin] : {std::pair{sleep, "hatless"}, {walk, "default"}, {bathe, "towel"}}) {
            guest->Invoke({.animationState = state});
            EXPECT_EQ(figure.skin, skin) << id;
            EXPECT_TRUE(figure.data->FindSkin(skin)) << id << " lacks " << skin;
        }
        HotelDisplayManager::I().PushVisitor(guest);
    }
}

TEST_F(Figures, EveryGuestHasTheBonesThatFurniturePutsThingsOn) {
    Open(FIRST);
    for (auto& [id, data] : HotelResources::I().GetVisitorDatas())
        for (const char* bone : {"yaling", "yaling2", "maozi", "wanou"})
            EXPECT_GE(OnStage(id)->GetSkeleton()->data->FindBone(bone), 0) << id << " lacks " << bone;
}

TEST_F(Figures, AGuestPosesForPhotosInTurn) {
    Open(FIRST);
    Visitor* guest = OnStage(GUEST);
    guest->Invoke({.animationState = VisitorAnimationState::photo});
    // The first pose stands at the end again to show that the round starts over after the third.
    // Each pose has to give way within 92 updates.
    for (const char* pose : {"paizhao", "paizhao3", "paizhao4", "paizhao"}) {
        EXPECT_EQ(ClipOf(guest), pose);
        for (int frame = 0; frame < 92; ++frame) guest->OnUpdate();
    }
}

TEST_F(Figures, AnUnknownGuestShowsItselfAtItsWaypointAndKeepsItsSide) {
    Open(FIRST);
    Visitor* guest = OnStage(GUEST, true);
    auto own = HotelResources::I().GetVisitorSkeletonAsset(guest->displayData->aniName);
    bool arrived = false;
    // The guest starts at 200 and is to change at the middle point, 0. When its own skeleton
    // appears it must therefore be left of 0, still walking and still mirrored, with the way to
    // -300 before it.
    guest->WalkTo({{200, 0}, {0, 0}, {-300, 0}}, {guest, [&] { arrived = true; }},
                  {.resetPos = true, .multiStep = true, .showRealStep = 1});
    PassUntil([&] { return guest->GetSkeleton()->data == own; });
    EXPECT_LT(guest->node->LocalPosition().x, 0);
    EXPECT_TRUE(guest->GetSkeleton()->IsMirrored());
    EXPECT_EQ(ClipOf(guest), "zoulu");
    PassUntil([&] { return arrived; });
}

TEST_F(Figures, APieceThatIsGivenBackTwiceIsLentOnceAndForgetsItsWalk) {
    Open(FIRST);
    auto& pools = HotelDisplayManager::I();
    EXPECT_EQ(pools.PopVisitor(999, false, false), nullptr);
    Visitor* guest = OnStage(GUEST);
    bool arrived = false;
    guest->WalkTo({{0, 0}, {10, 0}}, {guest, [&] { arrived = true; }});
    pools.PushVisitor(guest);
    pools.PushVisitor(guest);
    int lent = 0;
    // Had the second return been stored too, the same figure would come out twice in these takes.
    // The sum counts how often it does.
    for (int take = 0; take < 12; ++take) lent += OnStage(EPIC_GUEST) == guest;
    EXPECT_EQ(lent, 1);
    // A walk of 10 units would be over by now and would have called back, so the flag shows that
    // the return to the pool dropped it.
    Pass(0.5);
    EXPECT_FALSE(arrived);
}

}  // namespace
}  // namespace hotel
