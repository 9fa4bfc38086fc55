#pragma once
#include <string>
#include <vector>

#include "cases/engine/scripts/EngineObject.h"
#include "framework/base/Value.h"

namespace cases {

class JqTrigger;

// What a scene says to its script with paramType="objectArray", sorted by kind. What it left out is empty.
struct KeyedCall {
    explicit KeyedCall(const std::vector<Value>& lists);
    std::vector<Ref<JqTrigger>> Triggers() const;  // of its objects

    std::string key;                 // the first of its texts
    std::vector<std::string> texts;  // all of them
    std::vector<int> ints;
    std::vector<EngineObject> objects;
};

}  // namespace cases
