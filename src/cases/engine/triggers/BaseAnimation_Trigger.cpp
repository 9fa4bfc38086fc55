#include "cases/engine/triggers/BaseAnimation_Trigger.h"

namespace cases {

int BaseAnimation_Trigger::callTriggerID() const { return callTrigger ? callTrigger->id : -1; }

void BaseAnimation_Trigger::Restore(const AnimationInfo& info, JqTrigger* shownAtEnd) {
    if (!info.called) return PlayAnimation(shownAtEnd);
    ended = true;
    ShowEnd();
}

void BaseAnimation_Trigger::ShowCallTrigger() {
    if (callTrigger) callTrigger->ShowItem();
}

}  // namespace cases
