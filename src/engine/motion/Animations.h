#pragma once
#include <vector>

#include "engine/base/Ref.h"

// A component that moves by itself while it works.
class Animated {
public:
    virtual ~Animated() = default;
    virtual void Animate(float seconds) = 0;

protected:
    enum class Turn { clips, skeletons };
    void Begin(Turn turn);
    void Rest(Turn turn);
    friend class Animations;
};

// Moves them on once a frame, after the tweens: clips first, then skeletons, which may hang on what a clip has moved.
class Animations : public Object {
public:
    Animations();

private:
    friend class Animated;
    void Step();
    std::vector<Animated*> lists_[2];
};
