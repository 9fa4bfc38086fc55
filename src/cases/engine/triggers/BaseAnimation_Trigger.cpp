#include "cases/engine/triggers/BaseAnimation_Trigger.h"

#include "cases/engine/triggers/JqTrigger.h"

namespace cases {

int BaseAnimation_Trigger::callTriggerID() const { return callTrigger ? callTrigger->id : -1; }

void BaseAnimation_Trigger::ShowCallTrigger() {
    if (callTrigger) callTrigger->ShowItem();
}

}  // namespace cases
