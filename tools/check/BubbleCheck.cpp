// Bubbles that open, and that nobody gets to read.
#include <fmt/format.h>

#include <algorithm>

#include "cases/engine/records/DecodeCommon.h"
#include "cases/screens/talk/MonologCtrl.h"
#include "cases/screens/talk/Thinks.h"
#include "check/CaseScene.h"
#include "engine/draw/Mask.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Scene.h"

using namespace cases;

namespace {

// ---- closed at once ----

bool Closes(const OneOf<TriggerResult>& result, const JqTrigger& anchor) {
    using namespace results;
    // Hiding things closes the bubble only if its anchor lies in one of them. The results named
    // below count as closing it wherever it is.
    if (auto* change = result.As<ChangeSprite>())
        return std::ranges::any_of(change->hideItems, [&](auto& hidden) { return IsIn(anchor.node, hidden->node); });
    return result.As<CloseMonolog>() || result.As<OpenMonolog>() || result.As<OpenDialog>() || result.As<SwitchLevels>();
}

// The results of the group that holds run first, then the event's own.
void CheckClosedAtOnce(CaseScene& scene, const JqTrigger& trigger, JqEvent& event) {
    for (auto* group : event.AllResults()) {
        GroupResults inOrder{group};
        // The event's own results are one of the groups as well, and are not run through twice.
        if (group != &event.results) inOrder.push_back(&event.results);
        const JqTrigger* anchor = nullptr;
        for (auto* results : inOrder)
            for (const auto& result : *results) {
                // Asked before the anchor is set, so a result isn't held against the bubble that
                // it opens itself. When two bubbles open in a row, the second one is noted. The
                // return leaves it at one note for an event.
                if (anchor && Closes(result, *anchor))
                    return scene.Note(fmt::format("{} closes the bubble that has just been opened by", result.Name()), trigger.node);
                if (auto* bubble = result.As<results::OpenMonolog>()) anchor = bubble->monoAnchorTri.Get();
            }
    }
}

// ---- under the notebook ----

const JqTrigger* CloseUpAround(const Node* node) {
    // Begins with the node itself, so a close-up counts as around its own node, and the innermost
    // one wins.
    for (; node; node = node->Parent())
        if (auto* trigger = node->Get<JqTrigger>(); trigger && trigger->focus) return trigger;
    return nullptr;
}

// Filled by Follow across a whole chain of events. `by` holds the events already followed.
struct Shown {
    std::set<const JqEvent*> by;
    std::vector<const Node*> anchors;  // of its bubbles
    std::set<const JqTrigger*> closeUps;
    bool uncovered = false;  // the notebook was taken away
};

// What an event shows, also by the things that it shows.
void Follow(JqEvent& event, Shown& all) {
    // Things can show each other in a circle. An event that was seen before ends the descent,
    // which would otherwise never stop.
    if (!all.by.insert(&event).second) return;
    for (auto* results : event.AllResults())
        for (const auto& result : *results) {
            if (auto* bubble = result.As<results::OpenMonolog>(); bubble && bubble->monoAnchorTri)
                all.anchors.push_back(bubble->monoAnchorTri->node);
            // It is enough that one result in the chain takes the notebook away; a later one
            // doesn't undo that here.
            if (auto* notebook = result.As<results::DisplayCtrlFadeImg>()) all.uncovered |= notebook->displayCtrlFadeImg;
            for (JqTrigger* shown : ShownBy(result)) {
                if (shown->focus) all.closeUps.insert(shown);
                // A thing that is shown answers with its own Show events, so their bubbles and
                // close-ups count as this event's too.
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
    // Only things in the room matter here, with an event that happens from afar or on arrival.
    // Other kinds of event are left alone.
    if (!trigger.node->IsBelow(&scene.RoomArea()) || !(hasCome || std::ranges::count(FROM_AFAR, event.actionType))) return;
    Shown shown;
    Follow(event, shown);
    for (const Node* anchor : shown.anchors) {
        const JqTrigger* closeUp = CloseUpAround(anchor);
        // Bubbles in the room are never under the notebook. After arrival, only a bubble in a
        // close-up other than the one this thing opens is in doubt.
        if (anchor->IsBelow(&scene.RoomArea()) || (hasCome && (!closeUp || trigger.focusTrigger == closeUp))) continue;
        // Once the notebook is away, a bubble outside close-ups can be seen, and one inside can if
        // the same chain shows its close-up.
        if (shown.uncovered && (!closeUp || shown.closeUps.contains(closeUp))) continue;
        return scene.Note(fmt::format("The bubble at {} may be out of sight at {} of", anchor->Name(), NameOf(event.actionType)),
                          trigger.node);
    }
}

// ---- over what they speak of ----

// The bubbles themselves tell how large they are and where they settle, in rooms and close-ups as large as in the game.
class Bubbles {
public:
    explicit Bubbles(CaseScene& scene) : scene_(scene), view_(Made()) {
        // The first child of the root is the room and the second the area of close-ups. Both get
        // the same width but a height and a tag of their own.
        for (auto [area, height] : {std::pair{0, DecodeCommon::SCENE_HEIGHT}, {1, DecodeCommon::CTRL_HEIGHT}}) {
            Node* window = scene.root.Child(static_cast<size_t>(area));
            window->SetSize({DecodeCommon::SCENE_WIDTH, height});
            window->SetTag(area == 0 ? DecodeCommon::SCENE_TAG : DecodeCommon::CTRL_TAG);
            window->GetOrAdd<Mask>();
        }
        for (Animator* clip : scene.root.AllInTree<Animator>()) clip->TakeBack();  // to where things stay
    }
    ~Bubbles() { view_->node->Destroy(); }

    void Check(const JqTrigger& trigger, JqEvent& event) {
        for (auto* group : event.AllResults()) {  // each runs with the event's own
            std::vector<const OneOf<TriggerResult>*> results;
            for (auto* list : {group, &event.results})
                for (const auto& result : *list) results.push_back(&result);
            bool isTouched = event.actionType == ActionType::Click || event.actionType == ActionType::PressDown;
            // Gathered from all results before anything is taken out, so the order of showing and
            // hiding within the event doesn't matter.
            std::set<const JqTrigger*> free;  // what it speaks of: what was touched, or comes
            if (isTouched) free.insert(&trigger);
            for (auto* result : results)
                for (JqTrigger* shown : ShownBy(*result)) free.insert(shown);
            // What the event hides is gone when the bubble is read, so the bubble may lie over it.
            for (auto* result : results)
                if (auto* change = result->As<results::ChangeSprite>())
                    for (auto& hidden : change->hideItems)
                        std::erase_if(free, [&](const JqTrigger* thing) { return hidden && IsIn(thing->node, hidden->node); });
            for (auto* result : results)
                if (auto* bubble = result->As<results::OpenMonolog>(); bubble && bubble->monoAnchorTri && bubble->monologAsset)
                    Check(trigger, *bubble, free);
        }
    }

private:
    static MonologCtrl* Made() {
        return Session::Get<Templates>().Get("cases/views/MonologCtrl").Make(&Session::Get<Scene>().On(Layer::center))->Get<MonologCtrl>();
    }

    void Check(const JqTrigger& trigger, results::OpenMonolog& opened, const std::set<const JqTrigger*>& free) {
        const auto& keys = opened.monologAsset->keys;
        // Without a table of texts, only monologs whose first key begins with "p_" are measured.
        if (keys.empty() || opened.monologAsset->isSuspect || (!hasTexts_ && !keys.front().starts_with("p_"))) return;
        JqTrigger* anchor = opened.monoAnchorTri.Get();
        // The walk up ends at the root of the scene, so the anchor has to lie below it. Only
        // places that were closed are listed, and just these are closed again at the end.
        std::vector<Node*> closed;  // places that are seen when somebody speaks there
        for (Node* place = anchor->node->Parent(); place != &scene_.root; place = place->Parent())
            if (!place->IsActive()) closed.push_back(place), place->SetActive(true);
        // Init has to come first, since it puts the bubble where the next line measures it, and
        // the places around the anchor must be open by then.
        view_->Init(anchor, opened.monologAsset, {});
        Rect bubble = view_->Bubble();
        // More than half of the place must be hidden. Of a thing of 100 by 100, a common part of
        // 60 by 90 covers it, while 50 by 100 is exactly half and doesn't.
        auto covers = [&](Rect place) {
            constexpr float HALF = 0.5f;
            Rect common = place.Common(bubble);
            return common.w * common.h > HALF * place.w * place.h;
        };
        auto note = [&](const std::string& what) {
            // Several events or groups can lead to the same bubble over the same thing; the set
            // leaves one note of it.
            if (noted_.insert({anchor, what}).second)
                scene_.Note(fmt::format("The bubble at {} covers {}, says", anchor->node->Name(), what), trigger.node);
        };
        // The parent is asked and not the thing, which may still be hidden because this event is
        // what shows it. Room and close-ups are separate areas, so only things on the anchor's
        // side are compared. This has to run while the closed places are still open.
        for (const JqTrigger* thing : free)
            if (thing->GetGraphic() && thing->node->Parent()->IsActiveInTree() && IsInARoom(*thing) == IsInARoom(*anchor) &&
                covers(thing->node->WorldRect()))
                note(thing->node->Name());
        Vec2 head = anchor->node->Position();
        // Whoever thinks is taken as a box 160 wide around the anchor: at x = 500 it reaches from
        // 420 to 580.
        if (anchor->node->Get<Thinks>() && covers({head.x - 80, head.y - BubblePlace::ABOVE_FEET, 160, BubblePlace::ABOVE_FEET}))
            note("who thinks it");
        // Puts the view back on the layer where it was made, so the next check starts from the
        // same state.
        view_->node->SetParent(&Session::Get<Scene>().On(Layer::center));
        for (Node* place : closed) place->SetActive(false);
    }

    bool IsInARoom(const JqTrigger& thing) const { return thing.node->IsBelow(&scene_.RoomArea()); }

    CaseScene& scene_;
    // Set from scene_, so it has to be declared after it.
    const bool hasTexts_ = scene_.Table<TextPackage>("") != nullptr;
    MonologCtrl* view_;
    std::set<std::pair<const JqTrigger*, std::string>> noted_;
};

}  // namespace

void CheckBubbles(CaseScene& scene) {
    scene.EachEvent([&](const JqTrigger& trigger, JqEvent& event) {
        CheckClosedAtOnce(scene, trigger, event);
        CheckCovered(scene, trigger, event);
    });
    // Made only after the first pass, because its constructor resizes the areas and takes the
    // clips back, while the checks above only read the scene.
    Bubbles bubbles(scene);
    scene.EachEvent([&](const JqTrigger& trigger, JqEvent& event) { bubbles.Check(trigger, event); });
}
