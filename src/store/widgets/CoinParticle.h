#pragma once
#include "engine/motion/Tween.h"
#include "framework/panels/MonoBase.h"

// One of the little things that fly to a counter.
class CoinParticle : public MonoBase {
public:
    enum class Kind { coin, star, clover, diamond };
    using MonoBase::Init;
    void Init(Kind kind);
    void Fly(Vec2 start, Vec2 target, float seconds, float delay, Action<> arrived);

    FIELDS(CoinParticle, coinAnimator, starAnimator, cloverObj, diamondObj)

private:
    Ref<Node> coinAnimator, starAnimator, cloverObj, diamondObj;
    Tween tweener;
};
