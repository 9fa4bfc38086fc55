/*
 * Lets a thing follow the finger up to a limit. Begin notes where the pull starts, Follow works
 * out the offset from there, and Give replaces the last offset by the new one.
 */
#include "cases/engine/triggers/Pull.h"

#include <algorithm>

#include "cases/engine/triggers/Passage.h"
#include "engine/scene/Node.h"

namespace cases {

void Pull::Begin(Node& thing, Vec2 way, bool eitherWay, Vec2 finger) {
    thing_ = &thing;
    way_ = way;
    eitherWay_ = eitherWay;
    from_ = thing.Parent()->FromWorld(finger);
    given_ = {};
    share_ = 0;
}

void Pull::Follow(Vec2 finger) {
    if (!thing_) return;
    Vec2 moved = thing_->Parent()->FromWorld(finger) - from_;
    share_ = 0;
    Give({Along(moved.x, way_.x), Along(moved.y, way_.y)});
}

float Pull::Along(float moved, float way) {
    constexpr float ELASTIC = 0.1f;  // where it can go no farther
    if (way == 0) return 0;
    float share = moved / way, inside = std::clamp(share, eitherWay_ ? -1.0f : 0.0f, 1.0f);
    share_ = std::max(share_, std::abs(inside));
    // With a way of 100, a pull of 250 gives 100 + 10, and one of 50 the wrong way gives -5 unless
    // eitherWay is set.
    return way * (inside + std::clamp((share - inside) * ELASTIC, -ELASTIC, ELASTIC));
}

// Whatever else moves it meanwhile goes on.
void Pull::Give(Vec2 so) {
    thing_->SetAnchoredPosition(thing_->AnchoredPosition() + so - given_);
    given_ = so;
}

void Pull::Release() {
    if (!thing_) return;
    Vec2 away = given_;
    // Home first, as SpringBack plays the offset from there.
    Give({});
    if (away != Vec2{}) Passage::SpringBack(*thing_, away);
    thing_ = nullptr;
}

}  // namespace cases
