/*
 * Adds a flick to the scroll view. OnDrag notes where and when the finger last turned up or down,
 * and OnEndDrag makes a velocity from the way since then.
 */
#include "framework/widgets/ScrollRectPro.h"

#include "engine/base/Clock.h"
#include "engine/base/Session.h"

COMPONENT(ScrollRectPro)

void ScrollRectPro::OnDrag(const TouchEvent& touch) {
    constexpr float FLICK = 10;  // units a frame
    isFast_ = std::abs(touch.delta.y) >= FLICK;
    // A move without height keeps the way, so a short rest isn't taken for a turn.
    int way = touch.delta.y > 0 ? 1 : touch.delta.y < 0 ? -1 : way_;
    if (way != way_) {
        way_ = way;
        turnedAt_ = touch.position;
        turnedWhen_ = Session::Get<Clock>().RealTime();
    }
    ScrollView::OnDrag(touch);
}

void ScrollRectPro::OnEndDrag(const TouchEvent& touch) {
    auto seconds = static_cast<float>(Session::Get<Clock>().RealTime() - turnedWhen_);
    // 300 units in 0.5 seconds give 1200 a second. The last move decides on isFast_, so a finger
    // that slows down before it lifts sets nothing here.
    if (isFast_ && seconds > 0) velocity = (touch.position - turnedAt_) * (2 / seconds);
    // With 0, the next drag's first move up or down notes a new start.
    way_ = 0;
    isFast_ = false;
    ScrollView::OnEndDrag(touch);
}

void ScrollRectPro::HoldAtTop() {
    StopMoving();
    SetNormalizedPosition({0, 1});
    vertical = false;
}

// A place that is no number would hide the list for good: nothing moves it from there.
void ScrollRectPro::LateFrame() {
    if (std::isnan(content->AnchoredPosition().y)) {
        content->SetAnchoredPosition({});
        StopMoving();
    }
    ScrollView::LateFrame();
}
