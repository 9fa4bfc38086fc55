/*
 * Checks the underwater scenery behind the sea hotel: how much of it each floor and quality level
 * brings, how the fish move, and that it grows with the building. The helpers read the live scene
 * on the current screen, so a test has to call Open before it uses them.
 */
#include "SeaHotel.h"
#include "framework/assets/Performance.h"
#include "framework/base/Utils.h"
#include "framework/widgets/LerpImage.h"
#include "hotel/themes/sea/scene/SceneSea.h"
#include "hotel/themes/sea/scene/SeaDecorations.h"

namespace hotel {
namespace {

class SeaScene : public SeaHotel {
protected:
    static constexpr int NO_ROOM = CABIN - 1;  // is built yet

    static SceneSea& Sea() { return *Screen().GetInTree<SceneSea>(); }
    // A path that leads nowhere counts as 0, so a missing container and an empty one look alike.
    static size_t Count(const char* path) { return Sea().node->Child(path) ? Sea().node->Child(path)->ChildCount() : 0; }
    static const std::vector<Color>& Colors() { return Sea().node->GetInTree<LerpImage>()->colorArray; }
    // As if there were so many floors.
    static void Deepen(size_t floors) { Sea().FloorsChanged(std::vector<Ref<Room>>(floors, View(CABIN).room)); }
};

TEST_F(SeaScene, EachFloorBringsItsOwnWaterAndCreatures) {
    Open(NO_ROOM, [] { Performance::Apply({.QualityLevel = 1}); });
    EXPECT_EQ(Colors(), std::vector(2, Utils::StringToColor("#4bbaf1")));
    EXPECT_EQ(Count("bubbleCon"), 10u);

    // Told twice of the same 11 floors, the sea must hold one set of creatures and not two: 10
    // bubbles a floor make 110.
    Deepen(11), Deepen(11);
    EXPECT_EQ(Colors().size(), 11u);
    EXPECT_EQ(Screen().Child("bgImg")->Get<Image>()->color, Utils::StringToColor("#123761"));
    EXPECT_EQ(Count("bubbleCon"), 110u);
    EXPECT_EQ(Count("coralCon"), 5u);
    EXPECT_EQ(Count("fishCon/fish_0"), 10u);
    EXPECT_EQ(Count("shadowCon/fish_0"), 7u);
    // Only the sum is fixed; how the two are split between the containers is left open.
    EXPECT_EQ(Count("fishCon/fish_8") + Count("shadowCon/fish_8"), 2u);
    EXPECT_EQ(Count("fishCon/fish_9"), 0u);
    EXPECT_EQ(Sea().node->Child("fishCon/fish_10")->AllInTree<EffectBubble>().size(), 20u);
    Pass(0.2);  // a fish that the figure lacks would be logged
}

TEST_F(SeaScene, ASlowDeviceGetsFewer) {
    Open(NO_ROOM, [] { Performance::Apply({.QualityLevel = 4}); });
    EXPECT_EQ(Count("fishCon/fish_0"), 2u);
    EXPECT_EQ(Count("shadowCon/fish_0"), 2u);
    EXPECT_EQ(Count("bubbleCon"), 2u);
}

TEST_F(SeaScene, FishStayWithTheirFloorLookAheadAndRestOutOfSight) {
    Open(DIVERS);
    Node &top = *Sea().node->Child("fishCon/fish_0"), &bottom = *Sea().node->Child("fishCon/fish_6");
    EXPECT_TRUE(top.IsActive());
    EXPECT_FALSE(bottom.IsActive());

    Pass(15);  // all have left their band once
    for (Node* fish : top.Children()) {
        float x = fish->Position().x;
        Pass(0.02);
        float step = fish->Position().x - x;
        // A step of 10 or more within 0.02 seconds is taken for a jump, whose direction means
        // nothing. Otherwise step and scale need the same sign: a step of -1 needs a negative
        // scale. A fish that stood still would fail too, as 0 isn't greater than 0.
        if (std::abs(step) < 10) EXPECT_GT(step * fish->Scale().x, 0);
        EXPECT_LE(std::abs(fish->LocalPosition().x), 640);
        EXPECT_LE(std::abs(fish->Position().y - View(CABIN).room->node->Position().y), 255);
    }
    LookAt(DIVERS);
    EXPECT_FALSE(top.IsActive());
    EXPECT_TRUE(bottom.IsActive());
}

TEST_F(SeaScene, TheHotelGrowsDownwardsAndTheSeaWithIt) {
    Open(CABIN);
    PropertyManager::Change().profit = 1e7;
    Panels().Notification(Hotel_unlockRoom, CABIN + 1, Controller(CABIN + 1).curRoomSaveData);
    Pass(0.5);
    Shot("growing");

    ASSERT_EQ(Rooms().size(), 3u);
    EXPECT_EQ(Rooms().back()->ID, SUITE);
    // The sea must reach from the last room's edge up to the lobby's, without a gap at either end.
    EXPECT_NEAR(Sea().node->WorldRect().y, Rooms().back()->node->WorldRect().y, 0.5);
    EXPECT_NEAR(Sea().node->WorldRect().Max().y, Lobby().node->WorldRect().y, 0.5);
    for (int floor = 0; floor < 3; ++floor)
        EXPECT_NEAR(Sea().node->Child("fishCon")->Child(floor)->Position().y, Rooms()[floor]->node->Position().y, 0.5);
}

}  // namespace
}  // namespace hotel
