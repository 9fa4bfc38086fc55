#pragma once
#include "cases/engine/records/TriggerEnums.h"
#include "engine/base/OneOf.h"

namespace cases {

class DecodeLevelBase;
class IJqTriggerAdapter;
class JqTrigger;

// One step that a fired event performs. Each kind is a type in src/cases/engine/results; how to add one: docs/cases.md.
struct TriggerResult {
    std::string descript;  // the author's note

    virtual ~TriggerResult() = default;
    // What it does to the scene. One that asks something of the case around the scene has Ask instead.
    virtual void Run(JqTrigger& trigger);
    virtual void Ask(IJqTriggerAdapter& window) {}
    virtual bool ChangesWords() const { return false; }  // it opens words, or takes away those that are there
    virtual bool GivesItemBack() const { return false; }
    virtual void SpawnAction(DecodeLevelBase* script) {}  // it may call the case's script, if there is one
    virtual void Recover(JqTrigger& trigger) {}           // does again, after a restart, what no save keeps

    static constexpr std::string_view KIND = "resultType", USUAL = "Animation";
    static constexpr std::string_view NAMED_BY = KIND;
    FIELDS(TriggerResult, descript)

protected:
    // A target that is left out is the trigger that fires.
    static JqTrigger& Or(JqTrigger& trigger, const Ref<JqTrigger>& target) { return target ? *target : trigger; }
};
#define RESULT(...) KIND_OF(TriggerResult, __VA_ARGS__)  // stands where other records have FIELDS

using TriggerResults = std::vector<OneOf<TriggerResult>>;

}  // namespace cases
