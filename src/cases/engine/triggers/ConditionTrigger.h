#pragma once
#include "cases/engine/triggers/TriggerResult.h"

namespace cases {

// The results of the groups that held.
using GroupResults = std::vector<TriggerResults*>;

// A group holds when all its entries do. The first group that holds adds its own results to those of the event.
struct StateTrigger {
    Optional<JqTrigger> target;
    CompareType compareType = CompareType::Equals;
    int stateValue = 0;
    bool Accepts(int state) const;
    FIELDS(StateTrigger, target, compareType, stateValue)
};
struct StateCheckTrigger {
    std::vector<StateTrigger> stateTriggers;
    TriggerResults results;
    FIELDS(StateCheckTrigger, stateTriggers, results)
};
struct TransformTrigger {
    Optional<JqTrigger> target;
    TransformType tsfType = TransformType::Position;
    Axis axis = Axis::X;
    CompareType compareType = CompareType::Equals;
    float tsfValue = 0;
    FIELDS(TransformTrigger, target, tsfType, axis, compareType, tsfValue)
};
struct TransformCheckTrigger {
    std::vector<TransformTrigger> tsfTriggers;
    TriggerResults results;
    FIELDS(TransformCheckTrigger, tsfTriggers, results)
};
// The first one lies on all the others.
struct ContactCheckTrigger {
    std::vector<Ref<JqTrigger>> contactItems;
    TriggerResults results;
    FIELDS(ContactCheckTrigger, contactItems, results)
};
struct PckItemCheckTrigger {
    std::vector<std::string> pckItems;
    TriggerResults results;
    FIELDS(PckItemCheckTrigger, pckItems, results)
};

struct MultiTouch {
    CompareType compareType = CompareType::Equals;
    int touchCount = 1;
    FIELDS(MultiTouch, compareType, touchCount)
};
struct VisibleFrom {
    CompareType compareType = CompareType::Equals;
    int corners = 4;
    FIELDS(VisibleFrom, compareType, corners)
};

// What must hold for an event to fire. `conditionType` says which of the fields count.
struct ConditionTrigger {
    ConditionType conditionType = ConditionType::DurationTime;
    float dTime = 0;           // DurationTime: seconds since the clause began
    bool perspective = false;  //   counted anew when a drag or a press of several fingers begins
    std::vector<StateCheckTrigger> stateCheckTriggers;
    std::vector<ContactCheckTrigger> contactTriggers;
    std::vector<TransformCheckTrigger> tsfTriggers;
    float durTime = 0;  // DurationTimePro: counts on over clauses, until ResetDurTimmer
    MultiTouch multiTouch;
    VisibleFrom visibleFrom;  // never looked at
    bool supportGyro = false;
    std::string hintID;
    std::string susKey;
    std::vector<PckItemCheckTrigger> pckItemsTriggers;

    // The short way to write a check of one group without results: <StateCheck target="#5" stateValue="1"/>.
    Optional<JqTrigger> target;
    CompareType compareType = CompareType::Equals;
    int stateValue = 0;
    TransformType tsfType = TransformType::Position;
    Axis axis = Axis::X;
    float tsfValue = 0;
    std::vector<Ref<JqTrigger>> contactItems;
    std::vector<std::string> pckItems;
    static constexpr std::string_view NAMED_BY = "conditionType";

    // Each asking of a duration lets its time go on by a frame.
    ConditionState Check(JqTrigger& trigger, GroupResults& groupResults);

    FIELDS(ConditionTrigger, conditionType, dTime, perspective, stateCheckTriggers, contactTriggers, tsfTriggers, durTime, multiTouch,
           visibleFrom, supportGyro, hintID, susKey, pckItemsTriggers, target, compareType, stateValue, tsfType, axis, tsfValue,
           contactItems, pckItems)
};

}  // namespace cases
