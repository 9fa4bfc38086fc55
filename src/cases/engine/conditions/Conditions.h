#pragma once
#include "cases/engine/triggers/JqTrigger.h"

namespace cases {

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

namespace conditions {

// ---- time: each asking lets it go on by a frame ----

struct DurationTime : ConditionTrigger {
    float dTime = 0;           // seconds since the clause began
    bool perspective = false;  // counted anew when a drag or a press of several fingers begins
    ConditionState Check(JqTrigger& trigger, GroupResults&) override { return trigger.CheckCondition_Duration(dTime); }
    bool StartsOver() const override { return perspective; }
    CONDITION(DurationTime, dTime, perspective)
};

struct DurationTimePro : ConditionTrigger {
    float durTime = 0;  // counts on over clauses, until ResetDurTimmer
    ConditionState Check(JqTrigger& trigger, GroupResults&) override { return trigger.CheckCondition_DurationPro(durTime); }
    CONDITION(DurationTimePro, durTime)
};

// ---- things of the scene. One group without results may be written shorter: <StateCheck target="#5" stateValue="1"/> ----

struct StateCheck : ConditionTrigger {
    std::vector<StateCheckTrigger> stateCheckTriggers;
    Optional<JqTrigger> target;
    CompareType compareType = CompareType::Equals;
    int stateValue = 0;
    ConditionState Check(JqTrigger& trigger, GroupResults& groupResults) override;
    void AddResults(GroupResults& all) override;
    CONDITION(StateCheck, stateCheckTriggers, target, compareType, stateValue)
};

struct TransformCheck : ConditionTrigger {
    std::vector<TransformCheckTrigger> tsfTriggers;
    Optional<JqTrigger> target;
    TransformType tsfType = TransformType::Position;
    Axis axis = Axis::X;
    CompareType compareType = CompareType::Equals;
    float tsfValue = 0;
    ConditionState Check(JqTrigger& trigger, GroupResults& groupResults) override;
    void AddResults(GroupResults& all) override;
    CONDITION(TransformCheck, tsfTriggers, target, tsfType, axis, compareType, tsfValue)
};

struct ContactCheck : ConditionTrigger {
    std::vector<ContactCheckTrigger> contactTriggers;
    std::vector<Ref<JqTrigger>> contactItems;
    ConditionState Check(JqTrigger& trigger, GroupResults& groupResults) override;
    void AddResults(GroupResults& all) override;
    CONDITION(ContactCheck, contactTriggers, contactItems)
};

// ---- what the player has ----

struct PckItemsCheck : ConditionTrigger {
    std::vector<PckItemCheckTrigger> pckItemsTriggers;
    std::vector<std::string> pckItems;
    ConditionState Check(JqTrigger& trigger, GroupResults& groupResults) override;
    void AddResults(GroupResults& all) override;
    CONDITION(PckItemsCheck, pckItemsTriggers, pckItems)
};

struct SuspectCollect : ConditionTrigger {
    std::string susKey;
    ConditionState Check(JqTrigger& trigger, GroupResults&) override;
    CONDITION(SuspectCollect, susKey)
};

struct HintUnlock : ConditionTrigger {
    std::string hintID;
    ConditionState Check(JqTrigger& trigger, GroupResults&) override;
    CONDITION(HintUnlock, hintID)
};

// ---- his phone ----

struct MultiTouch : ConditionTrigger {
    cases::MultiTouch multiTouch;
    ConditionState Check(JqTrigger&, GroupResults&) override;
    CONDITION(MultiTouch, multiTouch)
};

struct SupportsGyroscope : ConditionTrigger {
    bool supportGyro = false;
    ConditionState Check(JqTrigger&, GroupResults&) override { return When(supportGyro); }  // Input always knows how it is held
    CONDITION(SupportsGyroscope, supportGyro)
};

struct VisibleFrom : ConditionTrigger {
    cases::VisibleFrom visibleFrom;  // never looked at
    ConditionState Check(JqTrigger&, GroupResults&) override { return ConditionState::Success; }
    CONDITION(VisibleFrom, visibleFrom)
};

}  // namespace conditions
}  // namespace cases
