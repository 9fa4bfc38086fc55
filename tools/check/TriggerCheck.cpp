#include <fmt/format.h>

#include <algorithm>
#include <iterator>
#include <set>
#include <tuple>

#include "cases/engine/triggers/BaseAnimation_Trigger.h"
#include "check/CaseScene.h"
#include "engine/draw/Graphic.h"

using namespace cases;

namespace {

void CheckNames(CaseScene& scene) {
    std::set<int> ids;
    std::set<std::string> searchKeys, focusKeys, items;
    for (JqTrigger* trigger : scene.triggers) {
        const Node* node = trigger->node;
        bool isSaved = !trigger->clauses.empty() || trigger->sceneTrigger || trigger->focus;
        if (trigger->id <= 0 && isSaved) scene.Note("It needs an id above 0:", node);
        if (trigger->id > 0 && !ids.insert(trigger->id).second) scene.Note(fmt::format("Another trigger has the id {} too:", trigger->id), node);
        if (trigger->canSearch && !searchKeys.insert(trigger->searchKey).second) scene.Note("Another trigger has the same searchKey:", node);
        if (trigger->focus && !focusKeys.insert(trigger->focusKey).second) scene.Note("Another close-up has the same focusKey:", node);
        if (trigger->focusTrigger && !trigger->focusTrigger->focus) scene.Note("The focusTrigger isn't a close-up (focus=\"true\"):", node);
        if ((trigger->clueItem || trigger->packItem) && trigger->itemTag.empty()) scene.Note("An item needs an itemTag:", node);
        if (trigger->packItem) items.insert(trigger->itemTag);
    }
    for (JqTrigger* trigger : scene.triggers)
        for (const Clause& clause : trigger->clauses)
            for (const JqEvent& event : clause.events)
                if (event.actionType == ActionType::PckItem && !items.contains(event.packItemTag))
                    scene.Note("There is no item \"" + event.packItemTag + "\" for", trigger->node);
}

void CheckResults(CaseScene& scene) {
    scene.EachResult([&](JqTrigger& trigger, const JqEvent&, const TriggerResult& result) {
        auto needs = [&](bool there, const char* field) {
            if (!there) scene.Note(fmt::format("{} does nothing without {}:", TypeOf<ResultType>().EnumNameOf(int64_t(result.resultType)), field), trigger.node);
        };
        switch (result.resultType) {
            case ResultType::ChangePosition:
            case ResultType::ChangeRotate:
            case ResultType::ChangeScale: return needs(bool(result.tsfItem), "tsfItem");
            case ResultType::ChangeSprite: return needs(!result.showItems.empty() || !result.hideItems.empty(), "showItems or hideItems");
            case ResultType::AddToDragList: return needs(bool(result.dragItem), "dragItem");
            case ResultType::CollectPckItem: return needs(bool(result.collect_pck_item), "collect_pck_item");
            case ResultType::OsseoAnimation: return needs(bool(result.osseo), "osseo");
            case ResultType::OpenDialog: return needs(result.dialogAsset && !result.dialogAsset->dialogs.empty(), "dialogAsset");
            case ResultType::OpenMonolog: return needs(result.monologAsset && result.monoAnchorTri, "monologAsset and monoAnchorTri");
            case ResultType::Animation: {
                const Node* node = result.animItem ? result.animItem->node : trigger.node;
                auto& all = node->Components();
                bool there = std::any_of(all.begin(), all.end(), [&](Component* component) {
                    auto* animation = dynamic_cast<BaseAnimation_Trigger*>(component);
                    return animation && animation->animID == result.animID;
                });
                if (!there) scene.Note(fmt::format("There is no animation {} on", result.animID), node);
                return;
            }
            default: return;
        }
    });
}

// Of most kinds, a clause answers with its first event only.
void CheckEvents(CaseScene& scene) {
    constexpr ActionType ALL_ANSWER[] = {ActionType::PckItem,    ActionType::Slide,      ActionType::Shake,     ActionType::MultiFinger,
                                         ActionType::MultiSlide, ActionType::MultiPress, ActionType::Gyroscope, ActionType::GyroAttitude};
    for (JqTrigger* trigger : scene.triggers)
        for (const Clause& clause : trigger->clauses) {
            std::set<std::tuple<ActionType, std::string, std::string, CurTargetType>> first;
            for (const JqEvent& event : clause.events)
                if (!std::ranges::count(ALL_ANSWER, event.actionType) &&
                    !first.emplace(event.actionType, event.dialogAssetKey, event.tarHintID, event.curTarget).second)
                    scene.Note(fmt::format("Only the first {} of a clause is asked, and there are more on", TypeOf<ActionType>().EnumNameOf(int64_t(event.actionType))), trigger->node);
        }
}

// A picture on top of a thing takes its touches, unless it has a trigger of its own.
void CheckTouches(CaseScene& scene) {
    constexpr ActionType TOUCHED[] = {ActionType::Click, ActionType::PressDown, ActionType::PressUp, ActionType::BeginDrag, ActionType::Drag, ActionType::Slide};
    for (JqTrigger* trigger : scene.triggers) {
        bool touched = trigger->sceneTrigger || trigger->packItem || trigger->clueItem;
        for (const Clause& clause : trigger->clauses)
            for (const JqEvent& event : clause.events) touched |= std::ranges::count(TOUCHED, event.actionType) > 0;
        if (!touched || !trigger->GetGraphic()) continue;
        const Node* top = trigger->node;
        for (const Graphic* picture : trigger->node->AllInTree<Graphic>())
            if (picture->takesTouches && picture->node->IsActive() && picture->node->ContainsPoint(trigger->node->WorldRect().Center())) top = picture->node;
        if (!top->Get<JqTrigger>()) scene.Note("Without takesTouches=\"false\", " + top->Name() + " keeps the touches from", trigger->node);
    }
}

struct Sight {
    std::set<const Node*> shown;  // though hidden at first
    std::set<std::string> items;  // that can be taken

    // Adds what these triggers show, open and give.
    template <class Acts>
    void Spread(const CaseScene& scene, Acts acts) {
        auto show = [&](const auto& trigger) {
            if (trigger) shown.insert(trigger->node);
        };
        for (const JqTrigger* trigger : scene.triggers) {
            if (!acts(*trigger)) continue;
            show(trigger->focusTrigger);
            if (trigger->packItem) items.insert(trigger->itemTag);
            for (const Clause& clause : trigger->clauses)
                for (const JqEvent& event : clause.events)
                    for (const AdditionAction& action : event.additionActions) show(action.luErasureTri), show(action.rdErasureTri);
        }
        scene.EachResult([&](const JqTrigger& trigger, const JqEvent& event, const TriggerResult& result) {
            if (!acts(trigger) || (event.actionType == ActionType::PckItem && !items.contains(event.packItemTag))) return;
            for (auto& item : result.showItems) show(item);
            for (auto& item : {result.callItem, result.moveCb, result.dragItem}) show(item);
            if (result.collect_pck_item) items.insert(result.collect_pck_item->itemTag);
        });
    }
};

// Plays on from what is there at first, until nothing new is seen. A room counts as seen: it has doors.
void CheckSight(CaseScene& scene) {
    Sight player;
    auto hiddenBy = [&](const Node* node) {  // the outermost node that keeps it from sight
        const Node* by = nullptr;
        for (; node != &scene.root && node->Parent() != scene.root.Child(size_t{0}); node = node->Parent())
            if (!node->IsActive() && !player.shown.contains(node)) by = node;
        return by;
    };
    for (size_t before = 1, now = 0; before != now; now = player.shown.size() + player.items.size()) {
        before = now;
        player.Spread(scene, [&](const JqTrigger& trigger) { return !hiddenBy(trigger.node); });
    }
    std::set<const Node*> hidden, causes;
    for (const JqTrigger* trigger : scene.triggers)
        if (const Node* by = hiddenBy(trigger->node)) hidden.insert(by);
    // What a hidden thing would show will be seen once that is.
    Sight all;
    all.Spread(scene, [](const JqTrigger&) { return true; });
    std::ranges::set_difference(hidden, all.shown, std::inserter(causes, causes.end()));
    for (const Node* node : causes.empty() ? hidden : causes) scene.Note("Nothing that the player can do shows", node);
}

}  // namespace

void CheckTriggers(CaseScene& scene) {
    CheckNames(scene);
    CheckResults(scene);
    CheckEvents(scene);
    CheckTouches(scene);
    if (!scene.HasScript()) CheckSight(scene);
}
