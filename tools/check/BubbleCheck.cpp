// Bubbles that open, and that nobody gets to read.
#include <fmt/format.h>

#include <algorithm>

#include "check/CaseScene.h"

using namespace cases;

namespace {

// ---- closed at once ----

bool Closes(const OneOf<TriggerResult>& result, const JqTrigger& anchor) {
    using namespace results;
    if (auto* change = result.As<ChangeSprite>())
        return std::ranges::any_of(change->hideItems, [&](auto& hidden) { return IsIn(anchor.node, hidden->node); });
    return result.As<CloseMonolog>() || result.As<OpenMonolog>() || result.As<OpenDialog>() || result.As<SwitchLevels>();
}

// The results of the group that holds run first, then the event's own.
void CheckClosedAtOnce(CaseScene& scene, const JqTrigger& trigger, JqEvent& event) {
    for (auto* group : event.AllResults()) {
        GroupResults inOrder{group};
        if (group != &event.results) inOrder.push_back(&event.results);
        const JqTrigger* anchor = nullptr;
        for (auto* results : inOrder)
            for (const auto& result : *results) {
                if (anchor && Closes(result, *anchor))
                    return scene.Note(fmt::format("{} closes the bubble that has just been opened by", result.Name()), trigger.node);
                if (auto* bubble = result.As<results::OpenMonolog>()) anchor = bubble->monoAnchorTri.Get();
            }
    }
}

// ---- under the notebook ----

const JqTrigger* CloseUpAround(const Node* node) {
    for (; node; node = node->Parent())
        if (auto* trigger = node->Get<JqTrigger>(); trigger && trigger->focus) return trigger;
    return nullptr;
}

struct Shown {
    std::set<const JqEvent*> by;
    std::vector<const Node*> anchors;  // of its bubbles
    std::set<const JqTrigger*> closeUps;
    bool uncovered = false;  // the notebook was taken away
};

// What an event shows, also by the things that it shows.
void Follow(JqEvent& event, Shown& all) {
    if (!all.by.insert(&event).second) return;
    for (auto* results : event.AllResults())
        for (const auto& result : *results) {
            if (auto* bubble = result.As<results::OpenMonolog>(); bubble && bubble->monoAnchorTri)
                all.anchors.push_back(bubble->monoAnchorTri->node);
            if (auto* notebook = result.As<results::DisplayCtrlFadeImg>()) all.uncovered |= notebook->displayCtrlFadeImg;
            for (JqTrigger* shown : ShownBy(result)) {
                if (shown->focus) all.closeUps.insert(shown);
                for (Clause& clause : shown->clauses)
                    for (JqEvent& answer : clause.events)
                        if (answer.actionType == ActionType::Show) Follow(answer, all);
            }
        }
}

// The notebook lies over the area of close-ups until the detective has come to a thing, and then only that thing's opens.
void CheckCovered(CaseScene& scene, const JqTrigger& trigger, JqEvent& event) {
    using enum ActionType;
    constexpr ActionType FROM_AFAR[] = {PressDown, PckItem, SceneStart, PlayerComeIn, OnSwitchRole};
    bool hasCome = event.actionType == OnTargetMoveCompleted;
    if (!trigger.node->IsBelow(&scene.RoomArea()) || !(hasCome || std::ranges::count(FROM_AFAR, event.actionType))) return;
    Shown shown;
    Follow(event, shown);
    for (const Node* anchor : shown.anchors) {
        const JqTrigger* closeUp = CloseUpAround(anchor);
        if (anchor->IsBelow(&scene.RoomArea()) || (hasCome && (!closeUp || trigger.focusTrigger == closeUp))) continue;
        if (shown.uncovered && (!closeUp || shown.closeUps.contains(closeUp))) continue;
        return scene.Note(fmt::format("The bubble at {} may be out of sight at {} of", anchor->Name(), NameOf(event.actionType)),
                          trigger.node);
    }
}

}  // namespace

void CheckBubbles(CaseScene& scene) {
    scene.EachEvent([&](const JqTrigger& trigger, JqEvent& event) {
        CheckClosedAtOnce(scene, trigger, event);
        CheckCovered(scene, trigger, event);
    });
}
