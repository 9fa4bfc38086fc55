#pragma once
#include "cases/engine/walk/TargetCtrl.h"

namespace cases {

// What only the second figure does.
enum class SupportState { flank_idle, run, jump, crouch, crouch_idle };

// The second figure of those cases that are solved by two.
class SupportCtrl : public TargetCtrl {
public:
    SupportCtrl() : TargetCtrl(CurTargetType::Support) {}

    using TargetCtrl::PlayAnimation;
    void PlayAnimation(SupportState state, bool loop);
    void CrouchAnimation();

    using TargetCtrl::GetAnimationWithState;
    static std::string GetAnimationWithState(SupportState state);
    FIELDS(SupportCtrl)
};

}  // namespace cases
