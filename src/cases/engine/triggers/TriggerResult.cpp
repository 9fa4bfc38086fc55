#include "cases/engine/triggers/TriggerResult.h"

#include "cases/engine/triggers/JqTrigger.h"

namespace cases {

void TriggerResult::Run(JqTrigger& trigger) {
    if (trigger.window) Ask(*trigger.window);
}

}  // namespace cases
