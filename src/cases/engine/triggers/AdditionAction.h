#pragma once
#include "cases/engine/records/TriggerEnums.h"
#include "engine/base/OneOf.h"

namespace cases {

class JqTrigger;

// What goes on while a gesture lasts: a knob turns under the finger, a drawer follows, a picture grows. The gesture feeds
// it with one number a step. Its kinds stand in src/cases/engine/additions.
struct AdditionAction {
    virtual ~AdditionAction() = default;
    virtual void Start() {}
    virtual void Check(float step) = 0;

    static constexpr std::string_view KIND = "addActionType", USUAL = "ChangePosition";
    static constexpr std::string_view NAMED_BY = "";  // results have the same names
    FIELDS(AdditionAction)
};
#define ADDITION(...) KIND_OF(AdditionAction, __VA_ARGS__)  // stands where other records have FIELDS

}  // namespace cases
