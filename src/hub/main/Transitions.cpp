/*
 * Runs the hub's festival decorations. OnUpdate spawns ghosts or flakes when IsDue allows it and
 * wakes the spider after random pauses, while BatFlay sends a whole swarm on request. A piece
 * comes from a pool, travels between anchors and goes back when its tween completes. Ghosts and
 * snow share one timer and one side flag, which works because one festival is current at a time.
 * Init takes effect once, until OnHide empties the pools and clears `ready`.
 */
#include "hub/main/Transitions.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "framework/base/FestivalManager.h"
#include "framework/player/AudioManager.h"

namespace hub {

COMPONENT(Transitions)

namespace {

constexpr size_t GHOST_MAX = 5, SNOW_MAX = 8;
constexpr int BAT_MIN = 30, BAT_MAX = 50;
constexpr float GHOSE_TIME_MIN = 3, GHOSE_TIME_MAX = 4, SNOW_TIME_MIN = 0.8f, SNOW_TIME_MAX = 2, SPIDER_TIME_MIN = 5, SPIDER_TIME_MAX = 8;
constexpr float DRIFT_SPEED_MIN = 100, DRIFT_SPEED_MAX = 350, BAT_SP_MIN = 2500, BAT_SP_MAX = 4500;
constexpr float SNOW_ROTATE_MIN = 2, SNOW_ROTATE_MAX = 4;  // seconds a half turn
constexpr const char *GHOST_ANIS[] = {"1", "2"}, *ANI_SPIDER = "zhizhu";

float Between(float low, float high) { return Session::Get<Random>().Range(low, high); }
// The upper end is left out, so a count of 2 gives 0 or 1, both valid places. The count must not
// be 0.
size_t OneOf(size_t count) { return Session::Get<Random>().Range(0, static_cast<int>(count)); }
bool Is(EFestival festival) { return FestivalManager::Current() == festival; }

}  // namespace

void Transitions::Woken() {
    ghostPool.Copies(ghostObj.Get());
    batPool.Copies(batObj.Get());
    snowPool.Copies(snowObj.Get());
    // Frozen is also the sign by which TickSpider knows that it may count the pause.
    spider->onComplete.Add({this, [this] { spider->frozen = true; }});
}

void Transitions::Init(const Args&) {
    if (std::exchange(ready, true)) return;
    node->SetActive(!Is(EFestival::None));
    halloweenObj->SetActive(Is(EFestival::Halloween));
    xmasObj->SetActive(Is(EFestival::Xmas));
    // With no wait set, the first piece comes on the next update.
    timeCold = 0;
    // A spider in the middle of its play is left to finish.
    if (!Is(EFestival::Halloween) || !spider->frozen) return;
    spider->Play(ANI_SPIDER, true);
    spiderTime = spiderTimeCold = 0;
}

void Transitions::OnHide() {
    ghostPool.DestroyAll();
    batPool.DestroyAll();
    snowPool.DestroyAll();
    ready = false;
}

void Transitions::OnUpdate() {
    // IsDue moves the shared timer on, so it must run at most once a frame; the festival check
    // comes first for that reason.
    if (Is(EFestival::Xmas) && IsDue(snowPool.Used().size(), SNOW_MAX, SNOW_TIME_MIN, SNOW_TIME_MAX)) SpawnFlake();
    if (!Is(EFestival::Halloween)) return;
    if (IsDue(ghostPool.Used().size(), GHOST_MAX, GHOSE_TIME_MIN, GHOSE_TIME_MAX)) SpawnGhost();
    TickSpider();
}

void Transitions::TickSpider() {
    if (!spider->frozen) return;
    spiderTime += Session::Get<Clock>().Delta();
    if (spiderTime < spiderTimeCold) return;
    spider->frozen = false;
    spiderTime = 0;
    // The next pause is drawn now but counted only when the spider has frozen again.
    spiderTimeCold = Between(SPIDER_TIME_MIN, SPIDER_TIME_MAX);
}

// ---- ghosts and snow ----

bool Transitions::IsDue(size_t flying, size_t most, float shortest, float longest) {
    // Time goes on counting while the limit is reached, so a new piece can follow as soon as one
    // has returned. Only a success resets the timer, draws the next wait and changes sides.
    timmer += Session::Get<Clock>().Delta();
    if (timmer < timeCold || flying >= most) return false;
    timmer = 0;
    timeCold = Between(shortest, longest);
    startsRight = !startsRight;
    return true;
}

// Local x = 0 parts the halves, so LEFT has to lie below it and RIGHT above.
float Transitions::AnyX(bool right) const { return right ? Between(0, At(RIGHT).x) : Between(At(LEFT).x, 0); }
float Transitions::AnyMiddleY() const { return Between(At(BAND_FROM).y, At(BAND_TO).y); }

Tween Transitions::Drift(Node* piece, std::array<Vec2, 3> way, Action<int> reached) {
    // Measured along the straight legs: 600 and 400 at speed 250 take 4 seconds. The smoothed path
    // is a little longer, so the piece moves slightly faster than that.
    float seconds = (Distance(way[0], way[1]) + Distance(way[1], way[2])) / Between(DRIFT_SPEED_MIN, DRIFT_SPEED_MAX);
    piece->SetLocalPosition(way[0]);
    return Tween::Path(piece, {way.begin(), way.end()}, seconds,
                       {.smooth = true, .space = PathOptions::Space::local, .reached = std::move(reached)});
}

// Up, over to the far side and back.
void Transitions::SpawnGhost() {
    Skeleton& ghost = ghostPool.Take(ghostCon.Get());
    ghost.Play(GHOST_ANIS[OneOf(std::size(GHOST_ANIS))], true);
    std::array way{Vec2{AnyX(startsRight), At(LOW).y}, Vec2{At(startsRight ? LEFT : RIGHT).x, AnyMiddleY()},
                   Vec2{AnyX(startsRight), At(HIGH).y}};
    // On reaching a point the ghost turns towards the next one, mirrored if that lies further
    // left. The last point has no next. `way` is copied, as the local array is gone by then.
    Action<int> turn{&ghost, [&ghost, way](size_t point) {
        if (point + 1 < way.size()) ghost.SetMirrored(way[point + 1].x < way[point].x);
    }};
    Drift(ghost.node, way, turn).OnComplete({&ghost, [this, &ghost] { ghostPool.Return(ghost); }});
}

// Straight down at first, then over to the other side.
void Transitions::SpawnFlake() {
    Snowflake& flake = snowPool.Take(snowCon.Get());
    flake.node->SetScale(Between(0.4f, 0.7f));
    flake.node->SetAngle(0);
    flake.InitDisplay(snowSps[OneOf(snowSps.size())]);
    float x = AnyX(startsRight);
    std::array way{Vec2{x, At(HIGH).y}, Vec2{x, AnyMiddleY()}, Vec2{AnyX(!startsRight), At(LOW).y}};
    Tween spin = Tween::Spin(flake.node, OneOf(2) ? 180 : -180, Between(SNOW_ROTATE_MIN, SNOW_ROTATE_MAX));
    spin.Ease(Ease::Linear).Loops(-1, Loop::incremental);
    Drift(flake.node, way).OnComplete({&flake, [this, &flake, spin]() mutable {
        // The spin has no end of its own and would go on turning the flake in the pool.
        spin.Kill();
        snowPool.Return(flake);
    }});
}

// ---- bats ----

void Transitions::BatFlay() {
    if (!Is(EFestival::Halloween)) return;
    AudioManager::PlayOnce(AudioCommon::hse_batFly);
    // The + 1 makes 50 possible, since the upper end is left out.
    for (int left = Session::Get<Random>().Range(BAT_MIN, BAT_MAX + 1); left > 0; --left) SpawnBat();
}

void Transitions::SpawnBat() {
    constexpr float BAT_DELAY_MAX = 0.5f, BAT_SCALE_MIN = 0.2f, WING_BEAT = 0.33f;
    auto anyPlace = [this](size_t first) {
        // Anchors come in threes, two for the range of x and one for the height: 0 to 2 for the
        // start, 3 to 5 for the end.
        auto at = [&](size_t i) { return batPathAnchors.at(first + i)->LocalPosition(); };
        return Vec2{Between(at(0).x, at(1).x), at(2).y};
    };
    Vec2 from = anyPlace(0), to = anyPlace(3);
    Skeleton& bat = batPool.Take(batCon.Get());
    // Each bat begins elsewhere in its wing beat, so the swarm does not flap in step.
    bat.SetTime(Between(0, WING_BEAT));
    bat.node->SetScale(Between(BAT_SCALE_MIN, 1));
    // Angle 0 means straight up: there atan2 gives -90, and the 90 added makes 0.
    bat.node->SetAngle(Degrees(std::atan2(from.y - to.y, from.x - to.x)) + 90);
    bat.node->SetLocalPosition(from);
    Tween::LocalMove(bat.node, to, Distance(from, to) / Between(BAT_SP_MIN, BAT_SP_MAX))
        .Ease(Ease::Linear)
        .After(Between(0, BAT_DELAY_MAX))
        .OnComplete({&bat, [this, &bat] { batPool.Return(bat); }});
}

}  // namespace hub
