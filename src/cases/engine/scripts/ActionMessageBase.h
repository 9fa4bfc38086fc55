#pragma once
#include <memory>
#include <string>

#include "cases/engine/scripts/DecodeLevelBase.h"

namespace cases {

// Finds the script of a case or comic by its key. A script joins with one line in its .cpp:
//
//     CASE_SCRIPT(decode, "002", Level_002)
class ActionMessageBase {
public:
    using Make = std::shared_ptr<DecodeLevelBase> (*)();
    // nullptr for all that run on their triggers alone.
    static std::shared_ptr<DecodeLevelBase> GetDecodeLevelBaseWithName(TriggerCtrlType kind, const std::string& name);
    static bool Add(TriggerCtrlType kind, const std::string& name, Make make);
};

#define CASE_SCRIPT(kind, name, Class)                                                \
    [[maybe_unused]] static const bool Class##Joins_ = cases::ActionMessageBase::Add( \
        cases::TriggerCtrlType::kind, name, []() -> std::shared_ptr<cases::DecodeLevelBase> { return std::make_shared<Class>(); });

}  // namespace cases
