#pragma once
#include "engine/motion/Tween.h"
#include "engine/scene/Node.h"

// The hub's counters, which rewards fly to. The hub sets them.
class HubCounters {
public:
    Ref<Node> CoinContainer, APContainer, StarContainer, DiamondContainer;
    void CoinContainerShake() { Shake(CoinContainer, coinTweener); }
    void StarContainerShake() { Shake(StarContainer, starTweener); }

private:
    static void Shake(Ref<Node>& counter, Tween& running);

    Tween coinTweener, starTweener;
};
