/*
 * Decides whether a condition holds, by the states, places, contacts, items, fingers or time that
 * its kind asks for. Check answers directly when the condition itself carries a target or items;
 * otherwise it tries the groups in order and hands on the results of the first that holds.
 * Conditions of time have a third answer, Runing, and keep their count in the trigger, so they
 * must be asked again until the time is up.
 */
#include "cases/engine/triggers/ConditionTrigger.h"

#include "cases/engine/scripts/IJqTriggerAdapter.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/touch/Input.h"

namespace cases {

namespace {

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
    // Reached only by a value outside the listed ones, which then counts as holding.
    return true;
}

ConditionState When(bool holds) { return holds ? ConditionState::Success : ConditionState::Fail; }

ConditionState Passed(float& timer, float seconds) {
    timer += Session::Get<Clock>().Delta();
    return timer < seconds ? ConditionState::Runing : ConditionState::Success;
}

// Adds the results of the first group that holds. Without any group there is nothing to fail.
template <class Group, class Holds>
ConditionState FirstOf(std::vector<Group>& groups, GroupResults& groupResults, Holds holds) {
    for (Group& group : groups) {
        if (!holds(group)) continue;
        // A pointer into the group itself, so the groups must stay where they are as long as the
        // caller uses the list.
        groupResults.push_back(&group.results);
        return ConditionState::Success;
    }
    return When(groups.empty());
}

// An entry without a target fails.
bool Holds(const StateTrigger& entry) { return entry.target && entry.Accepts(entry.target->stateValue); }
// The target is used unchecked, so callers must make sure that there is one, as Check does.
bool Holds(const TransformTrigger& entry) {
    return Compares(entry.target->GetTransformValue(entry.tsfType, entry.axis), entry.compareType, entry.tsfValue);
}

// A group without entries holds, since nothing in it can fail.
template <class Entry>
bool AllHold(const std::vector<Entry>& entries) {
    return std::all_of(entries.begin(), entries.end(), [](const Entry& entry) { return Holds(entry); });
}

bool HasAll(IJqTriggerAdapter* window, const std::vector<std::string>& items) {
    return std::all_of(items.begin(), items.end(), [&](const std::string& tag) { return window && window->PckItemCollect(tag); });
}

// Whether the first of them lies on all the others, by its pivot or by its middle.
bool Touching(const std::vector<Ref<JqTrigger>>& items) {
    // A single item touches nothing, so fewer than two always fail.
    if (items.size() < 2 || !items[0]) return false;
    Input& input = Session::Get<Input>();
    auto below = input.HitComponents<JqTrigger>(items[0]->node->Position());
    auto further = input.HitComponents<JqTrigger>(items[0]->GetPicCenterWorldPosition());
    // Both finds are pooled: the first item may lie on one of the others by its pivot and on
    // another by its middle.
    below.insert(below.end(), further.begin(), further.end());
    return std::all_of(items.begin() + 1, items.end(), [&](const Ref<JqTrigger>& item) {
        // An item that is gone fails the whole contact.
        return item && std::find(below.begin(), below.end(), item.Get()) != below.end();
    });
}

}  // namespace

bool StateTrigger::Accepts(int state) const { return Compares(state, compareType, stateValue); }

// Two timers, so that a DurationTime and a DurationTimePro condition of one trigger don't push
// each other on. Two conditions of the same kind do share theirs.
ConditionState JqTrigger::CheckCondition_Duration(float seconds) { return Passed(conditionTimer, seconds); }
ConditionState JqTrigger::CheckCondition_DurationPro(float seconds) { return Passed(conditionTimerPro, seconds); }

ConditionState JqTrigger::CheckCondition_ContactCheckPackItem(const Node& item, std::vector<ContactCheckTrigger>& groups,
                                                              GroupResults& groupResults) {
    // Only the item's pivot is tested here, and of each group only the first contact item.
    auto below = Session::Get<Input>().HitComponents<JqTrigger>(item.Position());
    return FirstOf(groups, groupResults, [&](ContactCheckTrigger& group) {
        return !group.contactItems.empty() && std::ranges::count(below, group.contactItems[0].Get()) > 0;
    });
}

ConditionState ConditionTrigger::Check(JqTrigger& trigger, GroupResults& groupResults) {
    IJqTriggerAdapter* window = trigger.window.Get();
    switch (conditionType) {
        case ConditionType::DurationTime: return trigger.CheckCondition_Duration(dTime);
        case ConditionType::DurationTimePro: return trigger.CheckCondition_DurationPro(durTime);
        case ConditionType::StateCheck:
            // A single target goes before the groups, which then aren't looked at and give no
            // results.
            if (target) return When(Holds(StateTrigger{target, compareType, stateValue}));
            return FirstOf(stateCheckTriggers, groupResults, [](StateCheckTrigger& group) { return AllHold(group.stateTriggers); });
        case ConditionType::ContactCheck:
            if (!contactItems.empty()) return When(Touching(contactItems));
            return FirstOf(contactTriggers, groupResults, [](ContactCheckTrigger& group) { return Touching(group.contactItems); });
        case ConditionType::TransformCheck:
            if (target) return When(Holds(TransformTrigger{target, tsfType, axis, compareType, tsfValue}));
            for (TransformCheckTrigger& group : tsfTriggers) {
                // The search ends at a group with an entry that lacks its target, because Holds
                // would use it. Of three groups where the second lacks one, the first can still
                // succeed, the third isn't reached, and the answer is Fail.
                if (std::any_of(group.tsfTriggers.begin(), group.tsfTriggers.end(), [](auto& entry) { return !entry.target; })) break;
                if (!AllHold(group.tsfTriggers)) continue;
                groupResults.push_back(&group.results);
                return ConditionState::Success;
            }
            return When(tsfTriggers.empty());
        case ConditionType::PckItemsCheck:
            if (!pckItems.empty()) return When(HasAll(window, pckItems));
            return FirstOf(pckItemsTriggers, groupResults, [&](PckItemCheckTrigger& group) { return HasAll(window, group.pckItems); });
        case ConditionType::MultiTouch:
            // Compares takes both values as one type, so the unsigned size is made an int like
            // touchCount.
            return When(Compares(static_cast<int>(Session::Get<Input>().Fingers().size()), multiTouch.compareType, multiTouch.touchCount));
        case ConditionType::SupportsGyroscope: return When(supportGyro);  // Input always knows how the phone is held
        case ConditionType::HintUnlock: return When(window && window->HintUnlock(hintID));
        case ConditionType::SuspectCollect: return When(window && window->SuspectCollect(susKey));
        // Sets no demand here: it goes on to Success.
        case ConditionType::VisibleFrom: break;
    }
    return ConditionState::Success;
}

}  // namespace cases
