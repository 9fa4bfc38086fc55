#pragma once
#include <vector>

#include "engine/base/Ref.h"

// A component that moves by itself while it works.
class Animated {
public:
    virtual ~Animated() = default;
    virtual void Animate(float seconds) = 0;
};

// Moves them on once a frame, after the tweens: clips first, then skeletons, which may hang on what a clip has moved.
class Animations : public Object {
public:
    enum Turn { clips, skeletons };

    Animations();
    void Add(Turn turn, Animated* animated) { lists_[turn].push_back(animated); }
    void Remove(Turn turn, Animated* animated);

private:
    void Step();
    std::vector<Animated*> lists_[2];
};
