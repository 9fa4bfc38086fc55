/*
 * Looks for events that can't come, conditions that can't hold and touches that don't arrive, by
 * comparing what each trigger waits for with what the scene's results can do. CheckEvents runs the
 * checks, and each notes its findings on the node of the trigger concerned. Nothing is played: the
 * scene is judged as it was made, together with the results it contains. Where a script or
 * component might step in, Lacks and CanHold give the scene the benefit of the doubt.
 */
#include <fmt/format.h>

#include <algorithm>
#include <tuple>

#include "cases/engine/records/DecodeCommon.h"
#include "check/CaseScene.h"
#include "engine/draw/Graphic.h"

using namespace cases;

namespace {

bool IsTouch(ActionType action) {
    using enum ActionType;
    // Lacks asks for a picture, and mostly a close-up, for these kinds, and CheckTouches looks at
    // what lies on top. A kind of touch missing from this list would get neither check.
    constexpr ActionType TOUCHES[] = {Click, PressDown, PressUp, BeginDrag, Drag, EndDrag, Slide, Rotate, Erasure};
    return std::ranges::count(TOUCHES, action) > 0;
}

// Of most kinds, a clause answers with its first event only.
void CheckFirstOfItsKind(CaseScene& scene) {
    using enum ActionType;
    constexpr ActionType ALL_ANSWER[] = {PckItem, Slide, Shake, MultiFinger, MultiSlide, MultiPress, Gyroscope, GyroAttitude};
    for (JqTrigger* trigger : scene.triggers)
        for (const Clause& clause : trigger->clauses) {
            // Events count as the same only if all four values agree: two Clicks that differ in
            // nothing else are noted, two Dialog_EffectCalls with different keys are not. Three
            // equal ones give two notes, as each after the first fails to be inserted.
            std::set<std::tuple<ActionType, std::string, std::string, CurTargetType>> first;
            for (const JqEvent& event : clause.events)
                if (!std::ranges::count(ALL_ANSWER, event.actionType) &&
                    !first.emplace(event.actionType, event.dialogAssetKey, event.tarHintID, event.curTarget).second)
                    scene.Note(fmt::format("Only the first {} of a clause is asked, and there are more on", NameOf(event.actionType)),
                               trigger->node);
        }
}

// What the results of a scene can bring about.
struct Causes {
    // Gathered once before the events are gone through, so that Lacks only has to look things up
    // instead of searching all results for each event.
    std::set<const JqTrigger*> hidden, entrances, offered;
    std::set<std::string> dialogs;

    explicit Causes(const CaseScene& scene) {
        scene.Each<results::ChangeSprite>([&](auto&, auto&, auto& result) {
            for (auto& item : result.hideItems) hidden.insert(item.Get());
        });
        scene.Each<results::ChangeDoor>([&](auto&, auto&, auto& result) { entrances.insert(result.door_entrance.Get()); });
        scene.Each<results::IncentiveVideo>([&](auto&, auto&, auto& result) { offered.insert(result.incentiveTrigger.Get()); });
        scene.Each<results::OpenDialog>([&](auto&, auto&, auto& result) {
            if (result.dialogAsset) dialogs.insert(result.dialogAsset->key);
        });
    }
};

// Without which the event never comes; nullptr when it can.
const char* Lacks(const CaseScene& scene, const Causes& causes, const JqTrigger& trigger, const JqEvent& event) {
    auto unless = [](bool there, const char* what) { return there ? nullptr : what; };
    const Node* node = trigger.node;
    // A node also counts as hidden at some time if code knows it or one above it, since code may
    // do so without any ChangeSprite.
    bool hides = causes.hidden.contains(&trigger) || scene.IsKnownToCode(node);
    switch (event.actionType) {
        // Showing needs a hidden state to start from: either the node begins inactive, or
        // something hides it first.
        case ActionType::Show: return unless(hides || !node->IsActive(), "active=\"false\"");
        case ActionType::Hide: return unless(hides, "a result that hides it");
        case ActionType::GoalItemFound: return unless(trigger.packItem || trigger.clueItem || trigger.depositItem, "packItem or clueItem");
        case ActionType::OnTargetMoveCompleted: return unless(trigger.sceneTrigger, "sceneTrigger=\"true\"");
        case ActionType::PlayerComeIn: return unless(trigger.door || causes.entrances.contains(&trigger), "door=\"true\"");
        case ActionType::OnFocusShow:
        case ActionType::OnFocusHide: return unless(trigger.focus, "focus=\"true\"");
        case ActionType::OnPlayerEnter:
        case ActionType::OnPlayerStay:
        case ActionType::OnPlayerExit: return unless(node->Get<Collider>(), "a collider");
        case ActionType::IncentiveVideo: return unless(causes.offered.contains(&trigger), "a result that offers the advert");
        // The key has to be that of a dialogue which some OpenDialog in this scene opens; an empty
        // key matches none.
        case ActionType::Dialog_EffectCall:
            return unless(!event.dialogAssetKey.empty() && causes.dialogs.contains(event.dialogAssetKey), "a dialogue of its key");
        default: break;
    }
    if (!IsTouch(event.actionType)) return nullptr;
    if (!trigger.GetGraphic()) return "a picture to touch";
    // From here on only things in the rooms are left, without the tag for controls. There
    // PressDown comes with sceneMask, and any other touch is taken to need a close-up.
    if (!node->IsBelow(&scene.RoomArea()) || node->Tag() == DecodeCommon::CTRL_TAG) return nullptr;
    return event.actionType == ActionType::PressDown ? unless(trigger.sceneMask, "sceneMask=\"true\"") : "a close-up around it";
}

void CheckCauses(CaseScene& scene) {
    Causes causes(scene);
    scene.EachEvent([&](const JqTrigger& trigger, const JqEvent& event) {
        // The text that Lacks returns completes the sentence, as in "Hide never comes without a
        // result that hides it:", so a new case there has to be worded to fit.
        if (const char* lacking = Lacks(scene, causes, trigger, event))
            scene.Note(fmt::format("{} never comes without {}:", NameOf(event.actionType), lacking), trigger.node);
    });
}

// A picture on top of a thing takes its touches, unless it has a trigger of its own; and its tag says where they go.
void CheckTouches(CaseScene& scene) {
    for (JqTrigger* trigger : scene.triggers) {
        // These three make a thing touchable even when none of its clauses has an event of touch.
        bool touched = trigger->sceneTrigger || trigger->packItem || trigger->clueItem;
        for (const Clause& clause : trigger->clauses)
            for (const JqEvent& event : clause.events) touched |= IsTouch(event.actionType);
        // A touch event without a picture is already noted by Lacks.
        if (!touched || !trigger->GetGraphic()) continue;
        // Later pictures replace earlier ones, so `top` ends as the last active one in the tree's
        // order that takes touches and covers the middle of the trigger. Only that one point is
        // tried. If no picture qualifies, it stays the trigger's own node, which passes the test
        // below.
        const Node* top = trigger->node;
        for (const Graphic* picture : trigger->node->AllInTree<Graphic>())
            if (picture->takesTouches && picture->node->IsActive() && picture->node->ContainsPoint(trigger->node->WorldRect().Center()))
                top = picture->node;
        if (!top->Get<JqTrigger>()) scene.Note("Without takesTouches=\"false\", " + top->Name() + " keeps the touches from", trigger->node);
        const std::string& tag = trigger->node->Tag();
        if (!tag.empty() && tag != DecodeCommon::SCENE_TAG && tag != DecodeCommon::CTRL_TAG)
            scene.Note("The tag " + tag + " keeps the touches from", trigger->node);
    }
}

// Tells whether an entry's state can come about at all, at the start or later. Say the target
// starts at 0 and the entry accepts only 2: a result that sets 1 doesn't help, one that sets 2
// does, and one with another operation counts at once, as its sums aren't followed. A script in
// the case makes any state possible, but an entry without a target never holds.
bool CanHold(const CaseScene& scene, const StateTrigger& entry) {
    if (!entry.target) return false;
    bool can = entry.Accepts(entry.target->stateValue) || scene.IsKnownToCode(entry.target->node) || scene.HasScript();
    scene.Each<results::ChangeState>([&](const JqTrigger& trigger, auto&, auto& result) {
        // A ChangeState without stateTargetGo changes the trigger that it belongs to.
        if (entry.target == (result.stateTargetGo ? result.stateTargetGo.Get() : &trigger))
            can |= result.operationType != OperationType::Set || entry.Accepts(result.stateValue);
    });
    return can;
}

bool AsksNothing(const OneOf<ConditionTrigger>& condition) {
    using namespace conditions;
    if (auto* its = condition.As<StateCheck>()) return !its->target && its->stateCheckTriggers.empty();
    if (auto* its = condition.As<TransformCheck>()) return !its->target && its->tsfTriggers.empty();
    // A contact takes two, so a single item asks nothing unless contactTriggers has entries.
    if (auto* its = condition.As<ContactCheck>()) return its->contactItems.size() < 2 && its->contactTriggers.empty();
    if (auto* its = condition.As<PckItemsCheck>()) return its->pckItems.empty() && its->pckItemsTriggers.empty();
    // Kinds of condition not named above are never reported.
    return false;
}

void CheckConditions(CaseScene& scene) {
    scene.EachEvent([&](const JqTrigger& trigger, const JqEvent& event) {
        for (auto& condition : event.conditions) {
            if (AsksNothing(condition)) scene.Note(fmt::format("{} doesn't say what it asks about:", condition.Name()), trigger.node);
            auto* check = condition.As<conditions::StateCheck>();
            if (!check) continue;
            // The check's own target and the entries of all its groups go into one list. Each is
            // judged by itself, not whether they can hold together.
            std::vector<StateTrigger> entries;
            if (check->target) entries.push_back({check->target, check->compareType, check->stateValue});
            for (auto& group : check->stateCheckTriggers)
                entries.insert(entries.end(), group.stateTriggers.begin(), group.stateTriggers.end());
            for (const StateTrigger& entry : entries)
                if (!CanHold(scene, entry))
                    scene.Note(fmt::format("Nothing gives {} the state that is asked for by",
                                           entry.target ? entry.target->node->Name() : "a target"),
                               trigger.node);
        }
    });
}

// Whoever walks away from a talk doesn't hear its end, and the story that waits for it stands still.
void CheckHeld(CaseScene& scene) {
    // Goes through the clauses in order and carries two things from one to the next: whether the
    // player is held, and which talk was opened while they weren't. If clause 1 opens talk "a"
    // with nobody held and clause 2 awaits the end of "a", that is noted; a SwitchPlayerMove with
    // PlayerCanMove false ahead of the OpenDialog prevents it.
    for (JqTrigger* trigger : scene.triggers) {
        bool isHeld = trigger->loopLogic;  // it can be asked to talk again
        std::string loose;                 // the talk that the last clause has opened, when nobody was held
        for (Clause& clause : trigger->clauses) {
            for (const JqEvent& event : clause.events)
                if (event.actionType == ActionType::Dialog_EffectCall && event.dialogAssetKey == loose)
                    scene.Note("Without SwitchPlayerMove one can walk away from the talk whose end is awaited by", trigger->node);
            auto awaits = [&](ActionType type) { return std::ranges::count(clause.events, type, &JqEvent::actionType) > 0; };
            if (awaits(ActionType::Dialog_EffectCall) && awaits(ActionType::WaitTime))
                scene.Note("A WaitTime cuts short the talk whose end is awaited by", trigger->node);
            // Only now, after this clause's events were compared with the talk of the clause
            // before; cleared earlier, there would be nothing to compare with.
            loose.clear();
            for (JqEvent& event : clause.events)
                for (auto& result : event.results) {
                    // The order of the results matters, as `isHeld` is read when the talk opens.
                    // It also outlasts the clause, until another SwitchPlayerMove changes it.
                    if (auto* stand = result.As<results::SwitchPlayerMove>()) isHeld = !stand->PlayerCanMove;
                    else if (auto* talk = result.As<results::OpenDialog>(); talk && talk->dialogAsset && !isHeld)
                        loose = talk->dialogAsset->key;
                }
        }
    }
}

}  // namespace

// No check reads what another has noted, so their order only decides the order of the mistakes.
void CheckEvents(CaseScene& scene) {
    CheckFirstOfItsKind(scene);
    CheckCauses(scene);
    CheckTouches(scene);
    CheckConditions(scene);
    CheckHeld(scene);
}
