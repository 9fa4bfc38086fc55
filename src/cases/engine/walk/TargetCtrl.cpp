/*
 * Plays the walking and standing animations of a figure and remembers its last stance.
 * curPlayerState names the walk that plays and is None while the figure stands. The other
 * StopAnimation overloads lead to the one with a state, which stores SaveState and SaveFilpX;
 * Shrug returns to that stance.
 */
#include "cases/engine/walk/TargetCtrl.h"

namespace cases {

namespace {
constexpr const char* SWITCH_ANIM_NAME = "qiehuan";
constexpr int SWITCH_ANIM_TIMES = 1;  // it is repeated
}  // namespace

void TargetCtrl::Init(const TargetSeatInfo& seat) {
    switchSk->Reset();
    StopAnimation(seat.playerState, seat.filpX);
}

void TargetCtrl::PlayAnimation(PlayerState walk, bool mirrored, bool loop) {
    PlayerSk->SetMirrored(mirrored);
    if (walk == curPlayerState) return;
    curPlayerState = walk;
    PlayerSk->Play(GetAnimationWithState(walk), loop);
}

void TargetCtrl::Walk(PlayerState walk, bool mirrored) {
    constexpr float FASTEST = 4;
    auto scale = [](const Node& node) { return node.World().Direction({0, 1}).Length(); };
    // The smaller the body against its parent, the quicker its steps: at half the size the speed
    // is 2, at a tenth it is held to 4.
    PlayerSk->speed = std::min(scale(*node->Parent()) / scale(*PlayerSk->node), FASTEST);
    PlayAnimation(walk, mirrored);
}

void TargetCtrl::StopAnimation() {
    int walk = static_cast<int>(curPlayerState);
    // A walk has an even number and its stance the next one: 4, cemian, ends in 5, cemian_idle. A
    // negative or odd state is left as it is.
    if (walk < 0 || walk % 2) return;
    StopAnimation(static_cast<PlayerState>(walk + 1), PlayerSk->IsMirrored());
}

void TargetCtrl::StopAnimation(PlayerState state, bool mirrored) {
    PlayerSk->SetMirrored(mirrored);
    PlayerSk->Play(GetAnimationWithState(state), true);
    PlayerSk->speed = 1;
    // Without this, PlayAnimation would take the same walk as still playing and leave the figure
    // in its stance.
    curPlayerState = PlayerState::None;
    SaveState = state;
    SaveFilpX = mirrored;
}

void TargetCtrl::StopAnimation(SceneTargetDir facing) {
    switch (facing) {
        case SceneTargetDir::None: return StopAnimation();
        case SceneTargetDir::Left: return StopAnimation(PlayerState::flank_idle, true);
        case SceneTargetDir::Right: return StopAnimation(PlayerState::flank_idle, false);
        case SceneTargetDir::Up: return StopAnimation(PlayerState::back_idle, false);
        case SceneTargetDir::Down: return StopAnimation(PlayerState::font_idle, false);
    }
}

void TargetCtrl::Shrug() {
    constexpr const char* SHRUG = "shrug";
    if (curPlayerState != PlayerState::None || !PlayerSk->Has(SHRUG)) return;
    PlayerSk->Play(SHRUG, false);
    PlayerSk->Queue(GetAnimationWithState(SaveState), true);
}

void TargetCtrl::SwitchAnimation(bool play) {
    switchSk->node->SetActive(play);
    // Drops the handler of an earlier call, or each end would be counted twice.
    switchSk->onComplete.Clear();
    if (!play) return;
    switchAnimCount_ = 0;
    switchSk->Play(SWITCH_ANIM_NAME, false);
    switchSk->onComplete.Add({this, &TargetCtrl::SwitchAnimationEnded});
}

void TargetCtrl::SwitchAnimationEnded(const std::string&) {
    // The first end finds 0 and plays again, the second finds 1 and hides it: two runs in all.
    if (switchAnimCount_++ < SWITCH_ANIM_TIMES) switchSk->Play(SWITCH_ANIM_NAME, false);
    else switchSk->node->SetActive(false);
}

std::string TargetCtrl::GetAnimationWithState(PlayerState state) {
    static constexpr const char* NAMES[] = {
        "zhengmian",    "zhengmian_idle", "beimian",    "beimian_idle",     "cemian",           "cemian_idle",        "zhengce",
        "zhengce_idle", "beice",          "beice_idle", "zhengmian_tiaowu", "zhengce_zuo_idle", "zhengce_zuo_shuohua"};
    auto index = static_cast<size_t>(state);
    return index < std::size(NAMES) ? NAMES[index] : "";
}

}  // namespace cases
