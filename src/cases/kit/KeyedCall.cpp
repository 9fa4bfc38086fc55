#include "cases/kit/KeyedCall.h"

#include "cases/engine/triggers/JqTrigger.h"

namespace cases {

KeyedCall::KeyedCall(const std::vector<Value>& lists) {
    for (const Value& list : lists) {
        if (list.Is<std::vector<std::string>>()) texts = list.As<std::vector<std::string>>(), key = texts.at(0);
        else if (list.Is<std::vector<int>>()) ints = list.As<std::vector<int>>();
        else if (list.Is<std::vector<EngineObject>>()) objects = list.As<std::vector<EngineObject>>();
    }
}

std::vector<Ref<JqTrigger>> KeyedCall::Triggers() const {
    std::vector<Ref<JqTrigger>> triggers;
    for (const EngineObject& object : objects) triggers.emplace_back(object.As<JqTrigger*>());
    return triggers;
}

}  // namespace cases
