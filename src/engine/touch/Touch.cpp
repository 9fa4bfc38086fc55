#include "engine/touch/Touch.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/touch/HitTest.h"
#include "engine/touch/Input.h"

template <class Handler>
void Receivers<Handler>::Tell(void (Handler::*news)(const TouchEvent&), const TouchEvent& touch) const {
    for (auto& [component, handler] : list_)
        if (component) Guarded(component->Kind().name, [&, handler = handler] { (handler->*news)(touch); });
}

static Node* NodeAt(Vec2 point) {
    Graphic* hit = Session::Get<Input>().Hit(point);
    return hit ? hit->node : nullptr;
}

// Its way from the top, which no size changes: a pop-up that grows has not moved its buttons.
static Vec2 WayTo(const Node* node) {
    Vec2 way;
    for (; node; node = node->Parent()) way += node->LocalPosition();
    return way;
}

Touch::Touch(int id, Vec2 point, Node* pressed) : press_(pressed), click_(pressed), drag_(pressed) {
    event_.id = id;
    event_.position = event_.pressPosition = point;
    event_.pressed = event_.under = pressed;
    event_.pressTime = Session::Get<Clock>().Time();
    clickWay_ = WayTo(click_.Place());
}

void Touch::Begin() {
    drag_.Tell(&DragHandler::OnDragPossible, event_);
    press_.Tell(&PressHandler::OnPress, event_);
}

void Touch::Reach(Vec2 point) {
    event_.delta = point - event_.position;
    event_.position = point;
    event_.under = NodeAt(point);
}

void Touch::MoveTo(Vec2 point) {
    Reach(point);
    if (!event_.dragging && !drag_.IsEmpty() && Distance(point, event_.pressPosition) > Input::DRAG_THRESHOLD) {
        event_.dragging = true;
        drag_.Tell(&DragHandler::OnBeginDrag, event_);
    }
    if (event_.dragging) drag_.Tell(&DragHandler::OnDrag, event_);
}

void Touch::End(bool mayClick) {
    Reach(event_.position);
    bool click = mayClick && IsClick();
    press_.Tell(&PressHandler::OnRelease, event_);
    if (click) click_.Tell(&ClickHandler::OnClick, event_);
    if (event_.dragging) drag_.Tell(&DragHandler::OnEndDrag, event_);
}

// The finger is still on what it pressed. A button that shrank away from under a resting finger counts; one that has
// moved away, or that something has covered meanwhile, doesn't.
bool Touch::IsClick() const {
    Node* place = click_.Place();
    if (event_.dragging || !place) return false;
    Node* under = event_.under.Get();
    if (under && Receivers<ClickHandler>(under).Place() == place) return true;
    auto rests = [](Vec2 now, Vec2 before) { return Distance(now, before) <= Input::DRAG_THRESHOLD; };
    return rests(event_.position, event_.pressPosition) && rests(WayTo(place), clickWay_) && !(under && LiesOver(*under, *place));
}
