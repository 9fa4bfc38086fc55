/*
 * Moves a content node within a viewport by finger, by wheel or by its own momentum, and passes
 * the touches on. Overshoot measures how far a step would uncover an edge, and Move applies the
 * corrected step in the viewport's units. During a drag OnDrag places the content while LateFrame
 * only measures its speed; afterwards LateFrame lets it coast at that velocity and brings an
 * overdrawn edge back. LateFrame also sends onMoved, at most once a frame.
 */
#include "engine/touch/ScrollView.h"

#include "engine/base/Clock.h"
#include "engine/base/Session.h"

COMPONENT(ScrollView)

namespace {
constexpr float SPRING = 20;           // how fast an overdrawn edge comes back
constexpr float STANDSTILL = 1;        // units a second
constexpr float VELOCITY_MEMORY = 10;  // how much of the finger's speed one second brings into the view's

// The further it is pulled, the less it gives, and never a whole view.
float Stretched(float by, float view) { return view <= 0 ? 0 : by / (1 + std::abs(by) * 0.55f / view) * 0.55f; }
}  // namespace

// ---- places ----

Rect ScrollView::ContentRect() const {
    Node& view = Viewport();
    Rect inside = content->LocalRect();
    // The corners go through world space and are sorted again, since a flipped or turned node can
    // swap them.
    Vec2 a = view.FromWorld(content->ToWorld(inside.Min())), b = view.FromWorld(content->ToWorld(inside.Max()));
    Rect rect = Rect::Between({std::min(a.x, b.x), std::min(a.y, b.y)}, {std::max(a.x, b.x), std::max(a.y, b.y)});
    // A content smaller than the view rests at the side on which its pivot lies.
    Vec2 missing{std::max(view.Width() - rect.w, 0.0f), std::max(view.Height() - rect.h, 0.0f)}, pivot = content->Pivot();
    // A content 60 high at the top of a view of 100, with pivot 1, gets 40 added below: the rect
    // then covers the view exactly and nothing counts as overdrawn.
    return {rect.x - missing.x * pivot.x, rect.y - missing.y * pivot.y, rect.w + missing.x, rect.h + missing.y};
}

Vec2 ScrollView::Overshoot(Vec2 moved) const {
    Rect view = Viewport().LocalRect(), rect = ContentRect();
    auto along = [](float contentMin, float contentMax, float viewMin, float viewMax) {
        // Negative if the far edge falls short, positive if the near one has come inside. Both
        // can't happen at once, as the rect is at least as large as the view. Subtracting the
        // result from the step puts the edge flush.
        if (contentMax < viewMax) return contentMax - viewMax;
        return std::max(contentMin - viewMin, 0.0f);
    };
    return {along(rect.x + moved.x, rect.x + rect.w + moved.x, view.x, view.x + view.w),
            along(rect.y + moved.y, rect.y + rect.h + moved.y, view.y, view.y + view.h)};
}

void ScrollView::Move(Vec2 by) {
    if (by != Vec2{}) content->SetPosition(Viewport().ToWorld(Place() + by));
}

Vec2 ScrollView::NormalizedPosition() const {
    Rect view = Viewport().LocalRect(), rect = ContentRect();
    // With 300 of content in a view of 100 and 50 hidden below, this is 50 / 200 = 0.25. Where
    // there is nothing to scroll it gives 1 instead of dividing by about 0.
    auto share = [](float hidden, float all) { return all > 0.01f ? hidden / all : 1; };
    return {share(view.x - rect.x, rect.w - view.w), share(view.y - rect.y, rect.h - view.h)};
}

void ScrollView::SetNormalizedPosition(Vec2 position) {
    Rect view = Viewport().LocalRect(), rect = ContentRect();
    Vec2 to{view.x - position.x * (rect.w - view.w), view.y - position.y * (rect.h - view.h)};
    // Doesn't go through Allowed, so it also moves along an axis that is switched off for fingers.
    Move(to - rect.Min());
}

void ScrollView::ScrollBy(Vec2 way) {
    if (dragged_) return;
    StopMoving();
    Move(Allowed(way - Overshoot(way)));
}

// ---- touches ----

template <class Handler>
void ScrollView::Tell(void (Handler::*news)(const TouchEvent&), const TouchEvent& touch) {
    auto* handler = dynamic_cast<Handler*>(eventHelper.Get());
    // The search starts at the parent, because this view is itself such a handler. Drags aren't
    // passed up, and a helper that lacks the handler type ends the matter.
    if (!eventHelper && !std::is_same_v<Handler, DragHandler> && node->Parent()) handler = node->Parent()->GetInParents<Handler>();
    if (handler) (handler->*news)(touch);
}

void ScrollView::OnPress(const TouchEvent& touch) { Tell(&PressHandler::OnPress, touch); }
void ScrollView::OnRelease(const TouchEvent& touch) { Tell(&PressHandler::OnRelease, touch); }
void ScrollView::OnClick(const TouchEvent& touch) { Tell(&ClickHandler::OnClick, touch); }

void ScrollView::OnDragPossible(const TouchEvent& touch) { StopMoving(); }

// Also while it doesn't move: the receiver may switch it on in answer.
void ScrollView::OnBeginDrag(const TouchEvent& touch) {
    if (!dragged_) {
        dragged_ = true;
        finger_ = touch.id;
        fingerStart_ = Viewport().FromWorld(touch.position);
        contentStart_ = Place();
    }
    Tell(&DragHandler::OnBeginDrag, touch);
}

void ScrollView::OnDrag(const TouchEvent& touch) {
    if (dragged_ && touch.id == finger_) {
        Node& view = Viewport();
        // Reckoned from the start of the drag, not from the last event, so the content returns
        // under the finger after an overdrawn edge.
        Vec2 way = contentStart_ + view.FromWorld(touch.position) - fingerStart_ - Place();
        Vec2 over = Overshoot(way);
        way -= over;
        // Pulled 100 past the edge of a view of 500, the content gives 100 / 1.11 * 0.55, about
        // 50.
        if (elastic) way += {Stretched(over.x, view.Width()), Stretched(over.y, view.Height())};
        Move(Allowed(way));
    }
    Tell(&DragHandler::OnDrag, touch);
}

void ScrollView::OnEndDrag(const TouchEvent& touch) {
    if (touch.id == finger_) dragged_ = false;
    Tell(&DragHandler::OnEndDrag, touch);
}

void ScrollView::Disabled() {
    dragged_ = false;
    StopMoving();
}

// ---- by itself ----

void ScrollView::LateFrame() {
    constexpr float STEP = Clock::STEP;
    Vec2 place = Place();
    if (dragged_) {
        Vec2 speed = (place - lastPlace_) / STEP;
        // Blending keeps one jerky frame from setting the final speed, and lets a finger that
        // rests before lifting bring it down. With a step of 1/60 s, a sixth of the new speed goes
        // in each frame.
        velocity = inertia ? Lerp(velocity, speed, std::min(STEP * VELOCITY_MEMORY, 1.0f)) : Vec2{};
    } else {
        Vec2 over = Overshoot({});
        auto axis = [&](float over, float& speed) {
            if (over != 0 && elastic) {
                // A spring that comes to rest without swinging.
                float pull = speed + SPRING * over, fade = std::exp(-SPRING * STEP);
                // The exact solution for one step, not an approximation, so it stays stable with
                // long steps. `over` grows one for one with the content's place, which makes to -
                // over the way to move.
                float to = (over + pull * STEP) * fade;
                speed = (speed - SPRING * pull * STEP) * fade;
                // The curve only nears 0, so the last bit is cut off.
                if (std::abs(to) < 0.1f) to = speed = 0;
                return to - over;
            }
            if (over != 0) return speed = 0, -over;
            // The power makes the loss independent of the frame's length: at 0.135, a speed of
            // 1000 is down to 135 after one second.
            speed *= std::pow(deceleration, STEP);
            if (std::abs(speed) < STANDSTILL) speed = 0;
            return speed * STEP;
        };
        Vec2 by{axis(over.x, velocity.x), axis(over.y, velocity.y)};
        if (!elastic) by -= Overshoot(by);
        Move(Allowed(by));
        place = Place();
    }
    if (place == lastPlace_) return;
    // Set before the signal, so that a move made by a listener is noticed and reported in the next
    // frame.
    lastPlace_ = place;
    onMoved(NormalizedPosition());
}
