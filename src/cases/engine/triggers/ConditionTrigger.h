#pragma once
#include "cases/engine/triggers/TriggerResult.h"

namespace cases {

// The results of the groups that held.
using GroupResults = std::vector<TriggerResults*>;

// What must hold for an event to fire. Each kind is a type in src/cases/engine/conditions; how to add one: docs/cases.md.
struct ConditionTrigger {
    virtual ~ConditionTrigger() = default;
    // Asked anew each time that its event may fire. The results of a group that holds go to `groupResults`.
    virtual ConditionState Check(JqTrigger& trigger, GroupResults& groupResults) = 0;
    virtual void AddResults(GroupResults& all) {}      // those of all its groups
    virtual bool StartsOver() const { return false; }  // its time, when a drag or a press of several fingers begins

    static constexpr std::string_view KIND = "conditionType", USUAL = "DurationTime";
    static constexpr std::string_view NAMED_BY = KIND;
    FIELDS(ConditionTrigger)

protected:
    static ConditionState When(bool holds) { return holds ? ConditionState::Success : ConditionState::Fail; }
};
#define CONDITION(...) KIND_OF(ConditionTrigger, __VA_ARGS__)  // stands where other records have FIELDS

}  // namespace cases
