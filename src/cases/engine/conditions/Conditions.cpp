/*
 * Decides whether the conditions of an event hold and collects the results of the group that made
 * them hold. A Check that has groups follows one pattern: a short form written on the condition
 * itself is answered first and adds no results, otherwise the groups are tried in order and the
 * first that holds adds its own. The comparisons, hit tests and group search are shared helpers,
 * so the Check methods mainly choose between the two forms. What is under the finger or under a
 * thing comes from the session's Input, and what the player has comes from the window of the
 * trigger.
 */
#include "cases/engine/conditions/Conditions.h"

#include "cases/engine/scripts/IJqTriggerAdapter.h"
#include "engine/base/Session.h"
#include "engine/touch/Input.h"

namespace cases {

namespace {

// The value found is on the left and the wanted one on the right: Greater with wanted 2 accepts 3
// but not 2. A value outside the listed kinds passes.
template <class T>
bool Compares(T seen, CompareType how, T wanted) {
    switch (how) {
        case CompareType::Less: return seen < wanted;
        case CompareType::Greater: return seen > wanted;
        case CompareType::Equals: return seen == wanted;
        case CompareType::LessEquals: return seen <= wanted;
        case CompareType::GreaterEquals: return seen >= wanted;
        case CompareType::NoEquals: return seen != wanted;
    }
    return true;
}

// Adds the results of the first group that holds. Without any group there is nothing to fail.
template <class Group, class Holds>
ConditionState FirstOf(std::vector<Group>& groups, GroupResults& groupResults, Holds holds) {
    // Order matters, since later groups are not looked at once one holds. The pointer handed out
    // leads into the group itself, so the vector must not change while the results are in use.
    for (Group& group : groups) {
        if (!holds(group)) continue;
        groupResults.push_back(&group.results);
        return ConditionState::Success;
    }
    return groups.empty() ? ConditionState::Success : ConditionState::Fail;
}

// Takes the results of the groups whether they hold or not, in contrast to FirstOf.
template <class Group>
void AddAll(std::vector<Group>& groups, GroupResults& all) {
    for (Group& group : groups) all.push_back(&group.results);
}

// A missing target fails the entry, whatever the comparison.
bool Holds(const StateTrigger& entry) { return entry.target && entry.Accepts(entry.target->stateValue); }
// Needs a target: TransformCheck::Check makes sure of one before it comes here.
bool Holds(const TransformTrigger& entry) {
    return Compares(entry.target->GetTransformValue(entry.tsfType, entry.axis), entry.compareType, entry.tsfValue);
}

// The type of the entry picks the overload of Holds. An empty list holds, so a group without
// entries succeeds and hides the groups after it.
template <class Entry>
bool AllHold(const std::vector<Entry>& entries) {
    return std::ranges::all_of(entries, [](const Entry& entry) { return Holds(entry); });
}

// An empty list holds even without a window; with a tag in it, a missing window fails.
bool HasAll(IJqTriggerAdapter* window, const std::vector<std::string>& items) {
    return std::ranges::all_of(items, [&](const std::string& tag) { return window && window->PckItemCollect(tag); });
}

// Whether the first of them lies on all the others, by its pivot or by its middle.
bool Touching(const std::vector<Ref<JqTrigger>>& items) {
    // With fewer than two there is nothing to lie on, so a single item fails rather than succeeds.
    if (items.size() < 2 || !items[0]) return false;
    Input& input = Session::Get<Input>();
    auto below = input.HitComponents<JqTrigger>(items[0]->node->Position());
    auto further = input.HitComponents<JqTrigger>(items[0]->GetPicCenterWorldPosition());
    // The two lists may repeat a thing, which does no harm to a search. One of the others may be
    // found under the pivot and another under the middle.
    below.insert(below.end(), further.begin(), further.end());
    return std::all_of(items.begin() + 1, items.end(), [&](const Ref<JqTrigger>& item) {
        return item && std::find(below.begin(), below.end(), item.Get()) != below.end();
    });
}

}  // namespace

bool StateTrigger::Accepts(int state) const { return Compares(state, compareType, stateValue); }

ConditionState JqTrigger::CheckCondition_ContactCheckPackItem(const Node& item, std::vector<ContactCheckTrigger>& groups,
                                                              GroupResults& groupResults) {
    // The carried node takes the part of the first item, so only contactItems[0] is sought below
    // it, and only at the position of the node, not at its middle as well.
    auto below = Session::Get<Input>().HitComponents<JqTrigger>(item.Position());
    return FirstOf(groups, groupResults, [&](ContactCheckTrigger& group) {
        return !group.contactItems.empty() && std::ranges::count(below, group.contactItems[0].Get()) > 0;
    });
}

namespace conditions {

ConditionState StateCheck::Check(JqTrigger&, GroupResults& groupResults) {
    // With a target of its own the condition is a single entry, and its groups are ignored.
    if (target) return When(Holds(StateTrigger{target, compareType, stateValue}));
    return FirstOf(stateCheckTriggers, groupResults, [](StateCheckTrigger& group) { return AllHold(group.stateTriggers); });
}
void StateCheck::AddResults(GroupResults& all) { AddAll(stateCheckTriggers, all); }

ConditionState TransformCheck::Check(JqTrigger&, GroupResults& groupResults) {
    if (target) return When(Holds(TransformTrigger{target, tsfType, axis, compareType, tsfValue}));
    for (TransformCheckTrigger& group : tsfTriggers) {
        // One missing target ends the whole search as a failure, even if a later group would hold.
        // It also keeps AllHold from reaching an entry without a target.
        if (std::ranges::any_of(group.tsfTriggers, [](auto& entry) { return !entry.target; })) break;
        if (!AllHold(group.tsfTriggers)) continue;
        groupResults.push_back(&group.results);
        return ConditionState::Success;
    }
    // Reached with groups only when none of them held or the search was broken off, so success is
    // left for a condition without groups.
    return When(tsfTriggers.empty());
}
void TransformCheck::AddResults(GroupResults& all) { AddAll(tsfTriggers, all); }

ConditionState ContactCheck::Check(JqTrigger&, GroupResults& groupResults) {
    // The short form wins as soon as it names one item, though Touching needs two to hold.
    if (!contactItems.empty()) return When(Touching(contactItems));
    return FirstOf(contactTriggers, groupResults, [](ContactCheckTrigger& group) { return Touching(group.contactItems); });
}
void ContactCheck::AddResults(GroupResults& all) { AddAll(contactTriggers, all); }

ConditionState PckItemsCheck::Check(JqTrigger& trigger, GroupResults& groupResults) {
    IJqTriggerAdapter* window = trigger.window.Get();
    if (!pckItems.empty()) return When(HasAll(window, pckItems));
    return FirstOf(pckItemsTriggers, groupResults, [&](PckItemCheckTrigger& group) { return HasAll(window, group.pckItems); });
}
void PckItemsCheck::AddResults(GroupResults& all) { AddAll(pckItemsTriggers, all); }

ConditionState SuspectCollect::Check(JqTrigger& trigger, GroupResults&) {
    return When(trigger.window && trigger.window->SuspectCollect(susKey));
}

ConditionState HintUnlock::Check(JqTrigger& trigger, GroupResults&) { return When(trigger.window && trigger.window->HintUnlock(hintID)); }

ConditionState MultiTouch::Check(JqTrigger&, GroupResults&) {
    // The cast gives both sides the type int, as Compares takes one type for both. GreaterEquals
    // with touchCount 2 holds for two fingers or three, not for one.
    return When(Compares(static_cast<int>(Session::Get<Input>().Fingers().size()), multiTouch.compareType, multiTouch.touchCount));
}

}  // namespace conditions
}  // namespace cases
