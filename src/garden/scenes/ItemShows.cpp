/*
 * Runs the little performances on garden items as coroutines: Play dresses or moves the figures,
 * waits by time or for a tween to end, and hides again what it switched on. The slide and the coin
 * also restore position, angle or opacity, because the same nodes serve the next visitor. Only the
 * ride and the slide use the visitor's looks.
 */
#include "garden/scenes/ItemShows.h"

#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "garden/model/GardenCommon.h"

namespace garden {

COMPONENT(RideShow)
COMPONENT(SlideShow)
COMPONENT(CoinShow)
COMPONENT(SelfieShow)
COMPONENT(Gopher)

namespace {
// A null visitor starts no animation, but the figure is shown all the same.
void Seat(Skeleton& rider, SkeletonAsset visitor) {
    rider.SetData(visitor);
    if (visitor) rider.Play(rider.animation, true);
    rider.node->SetActive(true);
}
}  // namespace

Routine RideShow::Play(SkeletonAsset visitor) {
    if (rider) Seat(*rider, visitor);
    for (auto& player : players) player->Play(during, true);
    co_await Seconds(STAY_SECONDS);
    for (auto& player : players) player->Play(afterwards, true);
    if (rider) rider->node->SetActive(false);
}

Routine SlideShow::Play(SkeletonAsset visitor) {
    Node* rider = visitor_slide->node;
    Vec2 top = rider->LocalPosition();
    Seat(*visitor_slide, visitor);
    Sequence run;
    run.Append(Tween::LocalMove(rider, {-145, -100}, 2).Ease(Ease::InExpo));
    run.AppendCall({rider, [rider] { rider->SetAngle(-20); }});
    run.Append(Tween::LocalMove(rider, {-240, -110}, 1).Ease(Ease::Linear));
    // The two moves take 2 + 1 = 3 seconds, so the rider rests at the bottom for 1.5 before it is
    // hidden and put back.
    co_await Seconds(4.5f);
    rider->SetActive(false);
    rider->SetLocalPosition(top);
    rider->SetAngle(0);
}

Routine CoinShow::Play(SkeletonAsset) {
    constexpr float SECONDS = 0.5f;
    Vec2 hand = yinbi->LocalPosition();
    yinbi->SetActive(true);
    // The middle point lifts the arc: a hand at (100, 200) gives (50, 260).
    Tween flight = Tween::Path(yinbi.Get(), {hand, hand * Vec2{0.5f, 1.3f}, shuihua->LocalPosition()}, SECONDS,
                               {.smooth = true, .space = PathOptions::Space::local});
    co_await Ended(flight);
    yinbi->SetActive(false);
    yinbi->SetLocalPosition(hand);
    shuihua->SetActive(true);
    co_await Ended(Tween::Opacity(shuihua.Get(), 0, SECONDS));
    shuihua->SetActive(false);
    shuihua->SetOpacity(1);
}

Routine SelfieShow::Play(SkeletonAsset) {
    constexpr float FIRST = 0.1f, EVERY = 2, FLASH = 0.3f;
    co_await Seconds(FIRST);
    // Flashes start at 0.1, 2.1 and so on up to 14.1 seconds, eight in all; each goes out after
    // 0.3, well before the next.
    for (float at = FIRST; at < STAY_SECONDS; at += EVERY) {
        Node* spot = zipai_guang[Session::Get<Random>().Range(0, static_cast<int>(zipai_guang.size()))].Get();
        spot->SetActive(true);
        After(FLASH, {spot, [spot] { spot->SetActive(false); }});
        co_await Seconds(EVERY);
    }
}

Routine Gopher::Live() {
    for (bool waves = true;; waves = !waves) {
        node->Get<Skeleton>()->Play(waves ? "huishou" : "wabao", true);
        co_await Seconds(10);
    }
}

}  // namespace garden
