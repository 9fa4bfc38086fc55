#pragma once
#include "engine/motion/Tween.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/panels/MonoBase.h"

enum class TUT_HAND { press, release, click };

// The hand that shows new players what to do: it taps, or drags something from here to there, again and again.
class TutorialHandCtrl : public MonoBase {
public:
    void Play(TUT_HAND kind, bool flipX, bool killTween);
    void Play(Vec2 start, Vec2 target);  // on the canvas
    void Hide();

    FIELDS(TutorialHandCtrl, skeleton)

private:
    Ref<Skeleton> skeleton;
    Tween tweener;
};
