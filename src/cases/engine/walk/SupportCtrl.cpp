/*
 * Gives the second figure its own set of animations, looked up by state and played on the body's
 * skeleton.
 */
#include "cases/engine/walk/SupportCtrl.h"

namespace cases {

COMPONENT(SupportCtrl)

void SupportCtrl::PlayAnimation(SupportState state, bool loop) { PlayerSk->Play(GetAnimationWithState(state), loop); }

void SupportCtrl::CrouchAnimation() {
    PlayAnimation(SupportState::crouch, false);
    PlayerSk->Queue(GetAnimationWithState(SupportState::crouch_idle), false);
}

std::string SupportCtrl::GetAnimationWithState(SupportState state) {
    static constexpr const char* NAMES[] = {"cemian_idle", "paobu", "tiao", "dunxia", "dunxia2"};
    auto index = static_cast<size_t>(state);
    // A state beyond the table, a negative one included, gets an empty name.
    return index < std::size(NAMES) ? NAMES[index] : "";
}

}  // namespace cases
