/*
 * Runs a puzzle in which a spider walks along tapped threads and gets on, falls back to its start
 * or reaches the goal. Tap closes isClick_ and asks the web's Follow where the thread leads;
 * Follow normally answers with Walk, whose completion lands in Arrive. From there the web opens
 * again, starts over through SetUp, or ends in Solve, which leaves isClick_ closed. Init has to
 * run once before the rest.
 */
#include "cases/scripts/chapter04/SpiderWeb.h"

#include <cmath>
#include <numbers>
#include <string_view>

#include "cases/engine/triggers/JqTrigger.h"
#include "engine/draw/Image.h"
#include "engine/sound/SoundSource.h"
#include "framework/base/ModuleType.h"
#include "framework/player/AudioManager.h"

namespace cases {

namespace {

constexpr float TURN = 0.3f, WALK = 0.5f, DANGLE = 0.5f;
constexpr Color BRIGHT, DIM{1, 1, 1, 0.35f};

// The angle at which the spider's picture looks at its prey.
float LookAt(const Node& spider, const Node& prey) {
    // The angle is measured from the upward axis: a spider straight above its prey gets 0 - 80 =
    // -80, one straight to the right of it gets -90 - 80 = -170.
    Vec2 away = spider.Position() - prey.Position();
    return -std::atan2(away.x, away.y) * 180 / std::numbers::pi_v<float> - 80;
}

}  // namespace

void SpiderWeb::Init(const std::vector<Node*>& objects) {
    spider_ = objects.at(0);
    // With a caughtCount_ of 3, objects 1 to 3 are prey, and object 4 is thread 0.
    for (size_t i = 1; i < objects.size(); ++i) (i <= caughtCount_ ? caught_ : threads_).push_back(objects[i]);
    for (auto& thread : threads_) {
        thread->Get<Image>()->touchAlpha = 0.5f;
        if (!spider_->IsActive()) thread->SetActive(false);  // the game may have ended while the web faded
    }
}

void SpiderWeb::SetUp() {
    // A walk still under way would otherwise finish in Arrive and act on a web that has just been
    // reset.
    walk_.Kill();
    isClick_ = true;
    ResetRules();
    walk_ = Sequence().Append(Tween::LocalMove(spider_.Get(), start_, TURN)).Join(Tween::WorldRotate(spider_.Get(), 0, TURN));
    for (auto& thread : threads_) thread->SetActive(true);
    Shade(BRIGHT);
}

void SpiderWeb::Shade(Color color) {
    for (auto& thread : threads_) Tween::Color(thread->Get<Image>(), color, 0.15f).SetModuleType(ModuleType::Decode);
}

void SpiderWeb::Tap(int thread) {
    if (std::exchange(isClick_, false)) Follow(thread);
}

void SpiderWeb::Walk(int thread, std::optional<float> turn, Vec2 to, Then then) {
    threads_.at(thread)->SetActive(false);
    Shade(DIM);
    Sequence walk;
    // Without a turn the spider keeps its angle and the way takes 0.5 s instead of 0.8; a drop
    // adds another 0.5 before Arrive.
    if (turn) walk.Append(Tween::WorldRotate(spider_.Get(), *turn, TURN));
    walk.Append(Tween::LocalMove(spider_.Get(), to, WALK));
    if (then == Then::drop) walk.AppendPause(DANGLE);
    walk_ = walk.OnComplete({this, [this, then] { Arrive(then); }}).SetModuleType(ModuleType::Decode);
}

void SpiderWeb::Arrive(Then then) {
    if (then == Then::solve) return Solve();
    isClick_ = true;
    if (then == Then::goOn) return Shade(BRIGHT);
    AudioManager::PlaySound(threads_.back()->Get<SoundSource>()->clip, false);
    threads_.back()->Get<JqTrigger>()->HideItem();  // the scene has a word for it
    SetUp();
}

void SpiderWeb::Solve() {
    for (auto& prey : caught_)
        if (prey) prey->Get<Image>()->takesTouches = true;
    spider_->Get<JqTrigger>()->HideItem();
    for (auto& thread : threads_)
        Tween::Color(thread->Get<Image>(), {1, 1, 1, 0}, FADE).OnComplete({this, [thread] {
            thread->SetActive(false);
        }}).SetModuleType(ModuleType::Decode);
}

void RoundWeb::Follow(int thread) {
    static constexpr struct {
        float turn;
        Vec2 to;
    } RIM[] = {{152, {-391, -13}}, {70, {-236, 151}}, {20, {158, 151}}, {-27, {308, -12}}, {-110, {127, -194}}, {-150, {-226, -194}}};
    constexpr Vec2 HUB{-29, -13};

    // The right threads are 0 to 5 in turn. Tapping 5 raises next_ to 6, the size of RIM, which
    // makes that walk the solving one; a spoke or a thread out of turn leads to HUB and a drop.
    if (thread == next_) return Walk(thread, RIM[thread].turn, RIM[thread].to, ++next_ < std::ssize(RIM) ? Then::goOn : Then::solve);
    if (caught_[0]) spider_->SetWorldAngle(LookAt(*spider_, *caught_[0]));
    Walk(thread, std::nullopt, HUB, Then::drop);
}

void TangledWeb::Follow(int thread) {
    constexpr Vec2 D1{-146, 38}, D2{225, 0}, D3{28, 168}, D4{30, -165}, D5{35, -173}, D6{47, -173};
    // No state is 0, so a next of 0 can stand for a fall, which leaves state_ for SetUp to reset.
    // The hundreds digit tells the progress: threads 0 and 1 lead from 110 over 210 to 310, where
    // thread 2 solves the web.
    constexpr int DROP = 0, LAST_THREAD = 2, AT_THE_GOAL = 3;
    static constexpr struct {
        int state;
        std::string_view threads;
        std::optional<float> turn;
        Vec2 to;
        int next;
    } MOVES[] = {
        // clang-format off
        {110, "0", 86, D1, 210},       {110, "1", 86, D1, 220},      {110, "2346", 86, D1, 120},   {110, "5", {}, D6, 111},
        {111, "01346", 50, D2, DROP},  {111, "2", 145, D1, 112},
        {112, "0346", 50, D2, DROP},   {112, "1", 60, D3, DROP},
        {120, "023456", 15, D2, DROP}, {120, "1", 60, D3, DROP},
        {210, "1", -42, D5, 310},      {210, "23456", 15, D2, DROP},
        {220, "0", -30, D4, 330},      {220, "1", -42, D5, 320},     {220, "23456", 60, D3, DROP},
        {310, "3456", 45, D2, DROP},   {330, "3456", 45, D2, DROP},
        // clang-format on
    };

    if (thread == LAST_THREAD && state_ / 100 == AT_THE_GOAL) return Solve();
    for (const auto& move : MOVES) {
        if (move.state != state_ || move.threads.find(static_cast<char>('0' + thread)) == move.threads.npos) continue;
        if (move.next != DROP) state_ = move.next;
        return Walk(thread, move.turn, move.to, move.next == DROP ? Then::drop : Then::goOn);
    }
}

void TangledWeb::Solve() {
    // The fades start first; the delay of the same length then moves the last prey behind its
    // siblings in their order once the threads are gone.
    SpiderWeb::Solve();
    Ref<Node> cone = caught_.back();
    Tween::Delay(cone.Get(), FADE).OnComplete({this, [cone] { cone->SetAsLast(); }}).SetModuleType(ModuleType::Decode);
}

}  // namespace cases
