/*
 * Turns a search key into the node of its trigger, or nullptr when none is found.
 */
#include "cases/engine/triggers/IJqTriggerAdapter.h"

#include "cases/engine/triggers/JqTrigger.h"

namespace cases {

Node* IJqTriggerAdapter::NodeWithSearchKey(const std::string& key) {
    JqTrigger* trigger = GetTriggerScriptBySearchKey(key);
    return trigger ? trigger->node : nullptr;
}

}  // namespace cases
