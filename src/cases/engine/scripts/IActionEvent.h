#pragma once
#include <vector>

#include "framework/base/Value.h"

namespace cases {

class JqTrigger;

// A case script derives from the forms in which its triggers call it (the result InvokeAction): IActionEvent<> hears the
// trigger alone, IActionEvent<std::string> gets the authored texts as well. The others are bool, int, float, EngineObject,
// and Value for all lists that aren't empty, each as one value: truths, floats, ints, texts, objects.
template <class... T>
struct IActionEvent {
    virtual ~IActionEvent() = default;
    virtual void InvokeAction(JqTrigger* trigger, const std::vector<T>&... values) = 0;
};

}  // namespace cases
