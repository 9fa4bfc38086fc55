#include "cases/screens/talk/BubblePlace.h"

#include <algorithm>

#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/scripts/IJqTriggerAdapter.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/walk/TargetCtrl.h"
#include "cases/screens/talk/Speaks.h"
#include "cases/screens/talk/Thinks.h"
#include "doors/Decode.h"
#include "engine/draw/Mask.h"
#include "framework/modules/ModuleManager.h"

namespace cases {

COMPONENT(BubblePlace)

namespace {

// How far a bubble must move to the left to come out from under the piggy bank's button, with its cross.
float UnderPiggyBank(Rect bubble) {
    constexpr float CROSS = 48;
    Node* button = ModuleManager::I().Invoke(MSG_Decode_GetFirstPayBtn);
    if (!button || !button->IsActive()) return 0;
    bubble.w += CROSS;
    bubble.h += CROSS;
    return bubble.Overlaps(button->WorldRect()) ? bubble.Max().x - button->WorldRect().x : 0;
}

}  // namespace

void BubblePlace::Woken() { home_ = column->LocalPosition(); }

void BubblePlace::GoTo(JqTrigger& thing) {
    thing_ = &thing;
    fromFeet_.reset();
    node->SetParent(thing.node->Parent());
    spike->SetActive(thing.node->Get<Speaks>() != nullptr);
    tail->SetActive(!spike->IsActive());
    Follow();
}

void BubblePlace::Follow() {
    node->SetAsLast();
    Vec2 source = Source();
    if (source == node->Position() && source == source_) return;
    source_ = source;
    node->SetPosition(source);
    const Node* room = Room();
    if (!room || !bubble->IsActive()) return;
    Lay(*room, aside_);
    PointAtSource(*room);
}

// The detective thinks where he is awaited, also if he stands a step beside it. All others have the bubble at their heads.
Vec2 BubblePlace::Source() {
    constexpr float NEAR = 80;
    Vec2 place = thing_->node->ToWorld(thing_->monologOffSet);
    const TargetCtrl* figure = thing_->window && thing_->node->Get<Thinks>() ? thing_->window->targetCtrl() : nullptr;
    if (!figure || !figure->node->IsActiveInTree() || figure->PlayerSk->color.a == 0) return place;
    Vec2 feet = figure->node->Position(), awaited = thing_->node->ToWorld(thing_->monologOffSet - Vec2{0, ABOVE_FEET});
    if (figure->isPlayer && !fromFeet_ && (feet - awaited).Length() < NEAR) fromFeet_ = place - feet;
    if (figure->isPlayer && fromFeet_) return feet + *fromFeet_;
    const Skeleton& body = *figure->PlayerSk;
    return {feet.x, body.node->ToWorld(body.MeshBounds().Max()).y};
}

const Node* BubblePlace::Room() const {
    const Mask* mask = node->GetInParents<Mask>();
    return mask ? mask->node : nullptr;
}

// It leaves free what the player may want to touch, if there is room beside or above it.
void BubblePlace::Settle() {
    Release();
    const Node* room = Room();
    if (!room) return;
    constexpr float WORTH_MOVING = 0.2f;
    float width = bubble->Width() + home_.x, height = bubble->Height(), least = INFINITY;
    for (Vec2 aside : {Vec2{}, {0, height / 2}, {0, height}, {-width / 2, height}, {-width, 0}, {-width, height}}) {
        Lay(*room, aside);
        float covered = Covered(*room);
        if (covered < least - WORTH_MOVING) least = covered, aside_ = aside;
    }
    Lay(*room, aside_);
    PointAtSource(*room);
}

void BubblePlace::Release() {
    aside_ = {};
    column->SetLocalPosition(home_);
    tail->SetPosition(node->Position());
}

// So far from its usual place; farther where the room ends there.
void BubblePlace::Lay(const Node& room, Vec2 aside) {
    constexpr Vec2 MARGIN{48, 30}, SKIP_BUTTON{110, 130};  // which lies over the upper right corner, not over close-ups
    column->SetLocalPosition(home_ + aside);
    Vec2 min = room.WorldRect().Min() + MARGIN, max = room.WorldRect().Max() - MARGIN;
    Rect place = Bubble();
    bool inRoom = room.Tag() == DecodeCommon::SCENE_TAG;
    if (inRoom && place.Max().x > max.x + MARGIN.x - SKIP_BUTTON.x) max.y += MARGIN.y - SKIP_BUTTON.y;
    Vec2 over{std::max(place.Max().x - max.x, 0.0f), std::max(place.Max().y - max.y, 0.0f)};
    Vec2 under{std::max(min.x - place.x, 0.0f), std::max(min.y - place.y, 0.0f)};
    column->SetPosition(column->Position() - over + under);
    column->SetPosition(column->Position() - Vec2{UnderPiggyBank(Bubble()), 0});
}

void BubblePlace::PointAtSource(const Node& room) {
    constexpr float ROUNDED = 70;  // the spike stays on the straight part of the bubble's edge
    Vec2 moved = column->LocalPosition() - home_, from = node->Position(), corner = room.WorldRect().Min();
    from.y += std::min(moved.y, 0.0f);  // or a bubble moved down would cover the tail
    tail->SetPosition({std::max(from.x, corner.x), std::max(from.y, corner.y)});
    float farthest = std::max(ROUNDED, bubble->Width() - ROUNDED);
    spike->SetAnchoredPosition({std::clamp(ROUNDED - moved.x, ROUNDED, farthest), spike->AnchoredPosition().y});
}

// How many things that answer a touch lie under the bubble; in shares, where it covers only a part of them.
float BubblePlace::Covered(const Node& room) const {
    constexpr float SLIGHTLY = 0.15f;
    auto area = [](Rect rect) { return rect.w * rect.h; };
    float all = 0;
    for (JqTrigger* each : room.AllInTree<JqTrigger>(Node::Which::Active)) {
        const Graphic* body = each->GetGraphic();
        if (!body || !body->takesTouches || !each->AnswersTouch()) continue;
        Rect place = each->node->WorldRect();
        float share = area(place.Common(Bubble())) / area(place);
        if (share > SLIGHTLY) all += share;
    }
    return all;
}

}  // namespace cases
