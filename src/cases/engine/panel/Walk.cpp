#include "cases/engine/panel/Walk.h"

#include <algorithm>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/DecodeCtrl.h"
#include "cases/engine/panel/DecodePanel.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "framework/player/AudioManager.h"

namespace cases {

namespace {

// The floor reaches to the room's edges, and a figure is wider than its feet.
Vec2 AwayFromTheSides(Vec2 point, const Node& room) {
    constexpr float HALF_A_FIGURE = 100;
    Vec2 place = room.FromWorld(point);
    float farthest = room.Width() / 2 - HALF_A_FIGURE;
    return room.ToWorld({std::clamp(place.x, -farthest, farthest), place.y});
}

}  // namespace

void Walk::To(Vec2 point, JqTrigger* trigger) {
    TargetCtrl* figure = ctrl_.GetCurTarget();
    if (!CanMovePlayer) return ctrl_.StoodStill();
    if (!figure->node->IsActive()) return;
    if (lastTrigger != trigger) {
        ctrl_.CoverCloseUp();
        lastTrigger = trigger;
        ctrl_.HideLastFocus();
    }
    EndErrand();
    if (!CanMovePlayer) return;
    isSent_ = false;
    Action<JqTrigger*> arrived{&ctrl_, [this](JqTrigger* reached) { Arrived(reached); }};
    bool isWay = false;
    if (trigger && trigger->sceneTrigger) {
        isWay = way_.PointDown(trigger->node->Position(), figure, trigger->GetStOffset(figure->isPlayer), arrived,
                               trigger->GetStDir(figure->isPlayer), true);
    } else {
        ctrl_.DecodePanel->talk.CloseDialog();
        ctrl_.CoverCloseUp();
        isWay = way_.PointDown(AwayFromTheSides(point, *ctrl_.sceneRect), figure, {}, arrived);
    }
    if (isWay) return AudioManager::PlayOnce(SoundClip::Find("set_off"), AudioType::decode);
    figure->Shrug();
    ShowCaseTip("Case_text_no_way", TipsMode::decode);
}

void Walk::Arrived(JqTrigger* reached) {
    if (reached) lastTrigger = reached;
    ctrl_.Arrived(lastTrigger && lastTrigger->sceneTrigger ? lastTrigger.Get() : nullptr);
}

void Walk::Send(Vec3 position, JqTrigger* shown, CurTargetType type) {
    EndErrand();
    ctrl_.DecodePanel->talk.PutDialogAway();  // it would cover the close-up that may open on arrival
    if (shown) errand_ = std::make_shared<Errand>(shown);
    isSent_ = true;
    way_.PointDown(ctrl_.sceneRect->ToWorld({position.x, position.y}), ctrl_.TargetOf(type), {}, {&ctrl_, [this] { EndErrand(); }});
    if (!way_.Moving()) EndErrand();
}

// Also when the player sends him elsewhere: the case couldn't go on without what he was to bring to light.
void Walk::EndErrand() {
    if (auto errand = std::exchange(errand_, nullptr); errand && errand->shown) ctrl_.Deliver(*errand);
}

bool Walk::MayLeave() {
    if (CanMovePlayer) EndErrand();  // what it brings to light may want to be watched
    return CanMovePlayer;
}

void Walk::Allow(bool canMove, bool kill) {
    CanMovePlayer = canMove;
    if (!kill && (canMove || isSent_)) return;
    way_.KillAction();  // he would go through a door from which he may not walk back
    EndErrand();
}

}  // namespace cases
