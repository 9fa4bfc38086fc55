#pragma once
#include "engine/draw/Image.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "framework/panels/MonoBase.h"
#include "hotel/house/building/effects/OP_Type.h"

namespace hotel {

// A coin, a star, a product or a page of a diary on its way. On arrival it calls, and goes back to its pool; when the
// hotel is left first, it never calls.
class HotelCoinEffect : public MonoBase {
public:
    // Its bubble bursts and it flies to the target, in `speed` seconds.
    void Play(OP_Type type, Action<> action, Node* followTarget, Picture detailSp = {}, float speed = 0.5f, bool scale = false);
    // After a moment it grows and follows the points, which are in its parent's space.
    void Play(OP_Type type, std::vector<Vec2> path, Action<> action, Picture detailSp = {});

private:
    void Begin(OP_Type type, Action<> action, Picture detailSp);
    void PlayComplete();

    Optional<Node> coinAnimator, starAnimator;
    Optional<Image> detailImg;
    Ref<Animator> bubbleAnimation;
    Tween moveTweener, scaleTweener;
    Action<> callBack;
    OP_Type TYPE = OP_Type::coin;
    FIELDS(HotelCoinEffect, coinAnimator, starAnimator, detailImg, bubbleAnimation)
};

}  // namespace hotel
