/*
 * Checks that the triggers of a case fit together and that the player can get to see each of them.
 * CheckNames(), CheckItemTags(), CheckResults() and CheckGestures() look at one trigger or event
 * at a time and compare it with the rest of the scene. CheckSight() instead plays the case through
 * in a simple form, with a Sight that gathers what has been shown and taken. None of them changes
 * the scene, so their order matters only for the order of the notes.
 */
#include <fmt/format.h>

#include <algorithm>
#include <iterator>

#include "cases/engine/triggers/BaseAnimation_Trigger.h"
#include "check/CaseScene.h"
#include "engine/skeleton/SkeletonData.h"

using namespace cases;

namespace {

void CheckNames(CaseScene& scene) {
    std::set<int> ids;
    std::set<std::string> searchKeys, focusKeys, deposits;
    for (JqTrigger* trigger : scene.triggers) {
        const Node* node = trigger->node;
        // A trigger with clauses, a sceneTrigger or a close-up must have an id above 0. The others
        // may go without, and ids of 0 or less aren't compared with each other.
        bool isSaved = !trigger->clauses.empty() || trigger->sceneTrigger || trigger->focus;
        if (trigger->id <= 0 && isSaved) scene.Note("It needs an id above 0:", node);
        // The sets fill as the triggers are gone through, so of two with the same id the second is
        // noted and the first is not.
        if (trigger->id > 0 && !ids.insert(trigger->id).second)
            scene.Note(fmt::format("Another trigger has the id {} too:", trigger->id), node);
        if (trigger->canSearch && !searchKeys.insert(trigger->searchKey).second)
            scene.Note("Another trigger has the same searchKey:", node);
        if (trigger->focus && !focusKeys.insert(trigger->focusKey).second) scene.Note("Another close-up has the same focusKey:", node);
        if (trigger->focusTrigger && !trigger->focusTrigger->focus) scene.Note("The focusTrigger isn't a close-up (focus=\"true\"):", node);
        if ((trigger->clueItem || trigger->packItem) && trigger->itemTag.empty()) scene.Note("An item needs an itemTag:", node);
        // An empty tag is caught before the insert, so it never gets into the set.
        if (trigger->depositItem && (trigger->depositTag.empty() || !deposits.insert(trigger->depositTag).second))
            scene.Note("A deposit needs a depositTag of its own:", node);
    }
}

void CheckItemTags(CaseScene& scene) {
    auto check = [&](const std::vector<std::string>& tags, const JqTrigger& trigger) {
        // A tag is good if any trigger in the scene packs such an item, whether or not the player
        // can reach it; that is for CheckSight() to find.
        for (const std::string& tag : tags)
            if (std::ranges::none_of(scene.triggers, [&](JqTrigger* item) { return item->packItem && item->itemTag == tag; }))
                scene.Note("There is no item \"" + tag + "\" for", trigger.node);
    };
    scene.EachEvent([&](const JqTrigger& trigger, const JqEvent& event) {
        if (event.actionType == ActionType::PckItem) check({event.packItemTag}, trigger);
        for (auto& condition : event.conditions)
            if (auto* items = condition.As<conditions::PckItemsCheck>()) {
                check(items->pckItems, trigger);
                // The groups hold lists of items of their own beside the common one, and a
                // misspelt tag in either would keep the condition from being met.
                for (auto& group : items->pckItemsTriggers) check(group.pckItems, trigger);
            }
    });
    scene.Each<results::DeletePckItems>([&](auto& trigger, auto&, auto& result) { check(result.delete_pckItems, trigger); });
}

void CheckFaces(CaseScene& scene, const DialogAsset& dialogue, const Node* where) {
    for (const DialogModel& bubble : dialogue.dialogs) {
        // A bubble without a head of its own shows the detective, so its face is looked for in his
        // portrait. Heads outside portrait/ are passed over.
        std::string head = bubble.customHead && bubble.head ? bubble.head.ToText() : "portrait/detective";
        if (bubble.face.empty() || !head.starts_with("portrait/")) continue;
        if (SkeletonAsset figure = SkeletonAsset::Find(head); !figure || !figure->FindAnimation(bubble.face))
            scene.Note(fmt::format("The portrait has no face \"{}\" for", bubble.face), where);
    }
}

// Without which a result does nothing; nullptr when it has all.
const char* Lacks(const OneOf<TriggerResult>& result) {
    using namespace results;
    // Gives nullptr when the thing is there, which the caller reads as nothing lacking. Kinds of
    // result that aren't listed below also end in nullptr, so a new kind with a required field
    // needs a line here.
    auto unless = [](bool there, const char* what) { return there ? nullptr : what; };
    if (auto* its = result.As<ChangesPlace>()) return unless(bool(its->tsfItem), "tsfItem");
    if (auto* its = result.As<ChangeSprite>()) return unless(!its->showItems.empty() || !its->hideItems.empty(), "showItems or hideItems");
    if (auto* its = result.As<AddToDragList>()) return unless(bool(its->dragItem), "dragItem");
    if (auto* its = result.As<CollectPckItem>()) return unless(bool(its->collect_pck_item), "collect_pck_item");
    if (auto* its = result.As<IncentiveVideo>()) return unless(bool(its->incentiveTrigger), "incentiveTrigger");
    if (auto* its = result.As<OsseoAnimation>()) return unless(bool(its->osseo), "osseo");
    if (auto* its = result.As<OpenDialog>()) return unless(its->dialogAsset && !its->dialogAsset->dialogs.empty(), "dialogAsset");
    if (auto* its = result.As<OpenMonolog>()) return unless(its->monologAsset && its->monoAnchorTri, "monologAsset and monoAnchorTri");
    return nullptr;
}

void CheckResults(CaseScene& scene) {
    scene.EachResult([&](const JqTrigger& trigger, auto&, auto& result) {
        if (const char* lacking = Lacks(result))
            scene.Note(fmt::format("{} does nothing without {}:", result.Name(), lacking), trigger.node);
    });
    scene.Each<results::OpenDialog>([&](const JqTrigger& trigger, auto&, auto& result) {
        if (result.dialogAsset) CheckFaces(scene, *result.dialogAsset, trigger.node);
    });
    scene.Each<results::Animation>([&](const JqTrigger& trigger, auto&, auto& result) {
        // Without an animItem the animation is looked for on the trigger's own node. Every kind
        // derived from BaseAnimation_Trigger counts, as long as the animID is the same.
        const Node* node = result.animItem ? result.animItem->node : trigger.node;
        bool there = std::ranges::any_of(node->Components(), [&](Component* component) {
            auto* animation = dynamic_cast<BaseAnimation_Trigger*>(component);
            return animation && animation->animID == result.animID;
        });
        if (!there) scene.Note(fmt::format("There is no animation {} on", result.animID), node);
    });
}

// What the player has got to see and take so far. Spread() only ever adds, so it can be repeated
// until the sizes stay the same.
struct Sight {
    std::set<const Node*> shown;  // though hidden at first
    std::set<std::string> items;  // that can be taken

    // Adds what these triggers show, open and give.
    template <class Acts>
    void Spread(const CaseScene& scene, Acts acts) {
        auto show = [&](const auto& trigger) {
            if (trigger) shown.insert(trigger->node);
        };
        // The things that lie about ready to be taken go in before the events, because some events
        // count only once their item is there.
        for (const JqTrigger* trigger : scene.triggers) {
            if (!acts(*trigger)) continue;
            show(trigger->focusTrigger);
            if (trigger->packItem) items.insert(trigger->itemTag);
        }
        scene.EachEvent([&](const JqTrigger& trigger, const JqEvent& event) {
            if (!acts(trigger)) return;
            show(event.addDragMove);
            for (auto& action : event.additionActions)
                if (auto* rubbed = action.As<additions::Erasure>()) show(rubbed->luErasureTri), show(rubbed->rdErasureTri);
        });
        scene.EachResult([&](const JqTrigger& trigger, const JqEvent& event, auto& result) {
            // Using an item does nothing until the player can have it. If the item turns up later
            // in the same pass, the event gets its turn in the next one.
            if (!acts(trigger) || (event.actionType == ActionType::PckItem && !items.contains(event.packItemTag))) return;
            for (JqTrigger* item : ShownBy(result)) shown.insert(item->node);
            if (auto* taken = result.template As<results::CollectPckItem>(); taken && taken->collect_pck_item)
                items.insert(taken->collect_pck_item->itemTag);
        });
    }
};

// Whether such a node is seen hangs on another one, so being inactive at first doesn't make it
// hidden for good.
bool FollowsAnother(const Node* node) {
    return std::ranges::any_of(node->Components(), [](const Component* component) {
        return &component->Kind() == ComponentType::Find("ShownWith") || &component->Kind() == ComponentType::Find("HiddenWith");
    });
}

// Plays on from what is there at first, until nothing new is seen. A room counts as seen: it has doors.
void CheckSight(CaseScene& scene) {
    Sight player;
    // Goes up to the root or to the room, without asking whether that one is active, since only
    // one room may be open at a time. Each hidden node on the way replaces the one before: for a
    // drawer hidden in a hidden cupboard the answer is the cupboard.
    auto hiddenBy = [&](const Node* node) {  // the outermost node that keeps it from sight
        const Node* by = nullptr;
        for (; node != &scene.root && node->Parent() != &scene.RoomArea(); node = node->Parent())
            if (!node->IsActive() && !player.shown.contains(node) && !FollowsAnother(node) && !scene.IsKnownToCode(node)) by = node;
        return by;
    };
    // The unequal start values force a first round. If that adds 2 nodes and the second adds none,
    // before and now are both 2 and the loop ends. It must end, as nothing is ever taken out and
    // the scene is finite.
    for (size_t before = 1, now = 0; before != now; now = player.shown.size() + player.items.size()) {
        before = now;
        player.Spread(scene, [&](const JqTrigger& trigger) { return !hiddenBy(trigger.node); });
    }
    std::set<const Node*> hidden, causes;
    for (const JqTrigger* trigger : scene.triggers)
        if (const Node* by = hiddenBy(trigger->node)) hidden.insert(by);
    // What a hidden thing would show will be seen once that is.
    Sight all;
    // Here every trigger acts, hidden or not, which tells what would be shown if all could be
    // reached.
    all.Spread(scene, [](const JqTrigger&) { return true; });
    // If a hidden lever would show a hidden box, the box is taken out and the lever alone is
    // noted, as the cause. Two things that would show only each other leave no cause, and then all
    // hidden ones are noted.
    std::ranges::set_difference(hidden, all.shown, std::inserter(causes, causes.end()));
    for (const Node* node : causes.empty() ? hidden : causes) scene.Note("Nothing that the player can do shows", node);
}

void CheckGestures(CaseScene& scene) {
    scene.EachEvent([&](const JqTrigger& trigger, const JqEvent& event) {
        // A gesture without a goValue needs a range to move in: from 0 to 0 it is noted, from 0 to
        // 100 it isn't.
        for (auto& action : event.additionActions)
            if (auto* its = action.As<additions::Moves>(); its && !its->goValue && its->minValue == its->maxValue)
                scene.Note("The gesture moves nothing without goValue, or from minValue to maxValue:", trigger.node);
    });
}

}  // namespace

void CheckTriggers(CaseScene& scene) {
    CheckNames(scene);
    CheckItemTags(scene);
    CheckResults(scene);
    CheckGestures(scene);
    CheckSight(scene);
}
