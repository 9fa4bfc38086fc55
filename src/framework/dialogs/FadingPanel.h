#pragma once
#include "engine/motion/Ease.h"
#include "framework/panels/UIPanelBase.h"

// Base of notices that are read, fade away and close by themselves.
class FadingPanel : public UIPanelBase {
public:
    float hideDelay = 1, hideDuration = 0.8f;  // seconds that it stays, and that it fades
    Curve hideCurve;

    FIELDS(FadingPanel, hideDelay, hideDuration, hideCurve)

protected:
    // From now on, with a sound; later if reading it takes that many seconds. A fade that is going on begins anew.
    void FadeAway(Node* notice, float reading = 0);
};
