#pragma once
#include "engine/touch/ScrollView.h"

// The scroll view of every list: a flick throws it at twice the finger's speed since it last turned. A screen that
// wants to hear of the touches on it makes itself its eventHelper.
class ScrollRectPro : public ScrollView {
public:
    void OnDrag(const TouchEvent& touch) override;
    void OnEndDrag(const TouchEvent& touch) override;
    void LateFrame() override;
    // For a guide that points into it: whatever threw it, it rests at its top until `vertical` is on again.
    void HoldAtTop();
    FIELDS(ScrollRectPro)

private:
    Vec2 turnedAt_;
    double turnedWhen_ = 0;
    int way_ = 0;  // 1 up, -1 down, 0 not yet
    bool isFast_ = false;
};
