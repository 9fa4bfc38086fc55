#include "cases/kit/KeyedCall.h"

namespace cases {

KeyedCall::KeyedCall(const std::vector<Value>& lists) {
    for (const Value& list : lists) {
        if (list.Is<std::vector<std::string>>()) texts = list.As<std::vector<std::string>>(), key = texts.at(0);
        else if (list.Is<std::vector<int>>()) ints = list.As<std::vector<int>>();
        else if (list.Is<std::vector<EngineObject>>()) objects = list.As<std::vector<EngineObject>>();
    }
}

}  // namespace cases
