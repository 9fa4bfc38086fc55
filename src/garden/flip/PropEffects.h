#pragma once
#include "engine/motion/Tween.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/panels/MonoBase.h"

namespace garden {

enum class FPitem;

// What is seen and heard when a prop of the flip game goes off. It changes nothing on the board.
class PropEffects : public MonoBase {
public:
    void Play(FPitem prop, Vec2 at);

private:
    void PlayFigure(const char* animation, float speed, Vec2 at);
    void LaunchRockets(bool sideways, Vec2 at);

    Ref<Skeleton> skeleton_chuizi;  // the hammer's blow and the magnifier's light
    Ref<Node> tx_rocket, guanyin, rocket_top, rocket_down;
    Tween flight;
    FIELDS(PropEffects, skeleton_chuizi, tx_rocket, guanyin, rocket_top, rocket_down)
};

}  // namespace garden
