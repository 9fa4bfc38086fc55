#pragma once
#include "cases/engine/walk/TargetCtrl.h"
#include "engine/motion/Tween.h"

namespace cases {

// The detective in a case. He wears what the player chose, grows and shrinks in a cloud of smoke, and turns invisible.
class PlayerCtrl : public TargetCtrl {
public:
    PlayerCtrl() : TargetCtrl(CurTargetType::Player) {}

    Ref<Node> zhentan;  // what is scaled
    Ref<Skeleton> smoke;

    void Init(const TargetSeatInfo& seat, DetectiveSkin skin);
    DetectiveSkin CurSkin() const { return curSkin_; }
    void ChangeSkin(DetectiveSkin skin);
    // In shares of his authored size.
    void PlayScaleAnim(float scale, bool animated);
    void PlayAlphaAnim(float seconds);

    FIELDS(PlayerCtrl, zhentan, smoke)

private:
    void ScaleSmoke();

    DetectiveSkin curSkin_ = DetectiveSkin::normal;
    float oriDetectiveScale_ = 1, detectiveScale_ = 1, smokeOriScale_ = 1;
    Tween scaleSeq_;
};

}  // namespace cases
