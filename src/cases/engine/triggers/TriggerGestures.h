#pragma once
#include "cases/engine/records/TriggerEnums.h"

namespace cases {

class JqTrigger;
struct Clause;
struct JqEvent;

// What a trigger remembers of the fingers on it and of how the phone is held, and the actions that come from that.
class TriggerGestures {
public:
    explicit TriggerGestures(JqTrigger& trigger) : trigger_(trigger) {}

    // Each is asked every frame.
    void CheckAction_Gyroscope();
    void CheckAction_UVScroll();
    void CheckAction_GyroAttitude();
    void CheckAction_MultiFinger();
    void CheckAction_MultiSlide();
    void CheckAction_MultiPress();
    void CheckAction_DoubleFingerZoomPro();
    void CheckAction_Rotate();
    void CheckAction_Erasure();

    void Released();  // the next finger begins anew

private:
    static void StartAdditionAction(JqEvent& event);
    static void CheckAdditionAction(JqEvent& event, float step);
    bool AreOnIt(int fingers) const;  // the first so many
    static JqTrigger* Pinched(Vec2 first, Vec2 second);
    void OnErasure(JqEvent& event, const Clause& clause, float step);

    JqTrigger& trigger_;
    int slides_ = 0, holds_ = 0;  // MultiSlide, MultiPress: so many fingers, since they came
    Vec2 slideFrom_, slideLast_;
    Vec2 lastArm_;  // Rotate: from the trigger to the finger
    Vec2 lastPos_;  // Erasure
    SlideVector currentUDVector_ = SlideVector::nullVector, currentLRVector_ = SlideVector::nullVector;
    float eratimmer_ = 0;
    float lastDistance_ = 0;  // DoubleFingerZoom
    float gyroResult_ = 0;
    Vec2 scrolled_;
    bool zooms_ = false, turns_ = false, rubs_ = false;
};

}  // namespace cases
