/*
 * Maps a script's kind and key to the function that makes it; each successful lookup calls that
 * function anew.
 */
#include "cases/engine/scripts/ActionMessageBase.h"

#include <map>

namespace cases {

namespace {
// Filled before main; never changed afterwards.
auto& Scripts() {
    // Built on first use, so scripts can join from other .cpp files in whatever order their
    // statics are initialised.
    static std::map<std::pair<TriggerCtrlType, std::string>, ActionMessageBase::Make> scripts;
    return scripts;
}
}  // namespace

bool ActionMessageBase::Add(TriggerCtrlType kind, const std::string& name, Make make) {
    // The first entry stays: a second one with the same kind and name is dropped, and Add returns
    // false.
    return Scripts().emplace(std::pair(kind, name), make).second;
}

std::shared_ptr<DecodeLevelBase> ActionMessageBase::GetDecodeLevelBaseWithName(TriggerCtrlType kind, const std::string& name) {
    auto found = Scripts().find({kind, name});
    return found == Scripts().end() ? nullptr : found->second();
}

}  // namespace cases
