#pragma once
#include "engine/base/Math.h"
#include "engine/base/Ref.h"

class Node;

namespace cases {

// A thing gives way to the finger that pulls at it, and springs back at the release.
class Pull {
public:
    // `way`: in which direction and how far at most.
    void Begin(Node& thing, Vec2 way, bool eitherWay, Vec2 finger);
    void Follow(Vec2 finger);
    void Release();
    bool WentFar() const { return share_ > 0.3f; }  // the last one

private:
    float Along(float moved, float way);
    void Give(Vec2 so);

    Ref<Node> thing_;
    Vec2 way_, from_, given_;
    bool eitherWay_ = false;
    float share_ = 0;  // of the way
};

}  // namespace cases
