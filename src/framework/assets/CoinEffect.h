#pragma once
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "framework/panels/MonoBase.h"

// A spinning coin in flight. CommonResourcesManager lends it out, and gets it back when it has arrived, or when its target
// is gone.
class CoinEffect : public MonoBase {
public:
    void Show();
    void Play(Action<> arrived, Node* target);
    void Play(std::vector<Vec2> path, Action<> arrived);  // on the canvas

private:
    Ref<Animator> animator;
    Tween tweener;
    FIELDS(CoinEffect, animator)
};
