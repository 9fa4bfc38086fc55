/*
 * Taps the guest and the furniture at their places on the screen and checks how they answer. The
 * guest must be lodged before it is tapped, and what a tap does depends on whether it has a wish.
 */
#include <fmt/format.h>

#include "RunningHotel.h"
#include "framework/player/AudioManager.h"

namespace hotel {
namespace {

class Touches : public RunningHotel {
protected:
    void Tap(Vec2 point) { Play(fmt::format("tap {} {}", point.x, point.y)); }
    void TapGuest() { Tap(GuestIn(FIRST)->GetCaptureAnchorPos()); }
};

TEST_F(Touches, AGuestSmilesAtAFingerAndOpensItsWish) {
    Open(FIRST, [] { Lodge(FIRST); });
    Node& smile = *GuestIn(FIRST)->node->Child("faceSK");
    TapGuest();
    EXPECT_TRUE(smile.IsActive());
    Shot("smile");
    Play("expect no HotelServicesPanel");
    PassUntil([&] { return !smile.IsActive(); }, 2);
    Ask(FIRST, EAT);
    Pass(1);
    TapGuest();
    // With a wish open, the same tap leads to the services and no longer to a smile.
    EXPECT_FALSE(smile.IsActive());
    Play("until HotelServicesPanel 3");
}

TEST_F(Touches, FurnitureGivesWayAndIsHeard) {
    Open(FIRST);
    Node& sofa = *View(FIRST).room->node->Child("sofa")->GetInTree<Image>()->node;
    int before = AudioManager::SoundsBegun();
    Tap(sofa.WorldRect().Center());
    EXPECT_GT(AudioManager::SoundsBegun(), before);
    PassUntil([&] { return sofa.Scale().y < 0.95f; }, 0.2);
    // Tapped again while still squashed. The scale must return to exactly 1, not to the size at
    // the second tap.
    Tap(sofa.WorldRect().Center());
    Pass(0.7);
    EXPECT_EQ(sofa.Scale(), (Vec2{1, 1})) << "a second finger came before the first answer had ended";
}

}  // namespace
}  // namespace hotel
