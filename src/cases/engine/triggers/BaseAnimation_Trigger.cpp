/*
 * What the animations share: Begin makes one the current of its kind on the node, Restore takes up
 * a saved one by playing it anew or showing its end, and ShowCallTrigger passes on to the trigger
 * given at the start.
 */
#include "cases/engine/triggers/BaseAnimation_Trigger.h"

namespace cases {

int BaseAnimation_Trigger::callTriggerID() const { return callTrigger ? callTrigger->id : -1; }

void BaseAnimation_Trigger::Restore(const AnimationInfo& info, JqTrigger* shownAtEnd) {
    if (!info.called) return PlayAnimation(shownAtEnd);
    ended = true;
    ShowEnd();
}

void BaseAnimation_Trigger::Begin(JqTrigger* shownAtEnd, bool alone) {
    for (Component* component : node->Components()) {
        auto* other = dynamic_cast<BaseAnimation_Trigger*>(component);
        // The exact class counts, so animations of other kinds on the node are left as they are.
        // This one is in the loop too, which is why OnPlayMode is set only after it.
        if (!other || typeid(*other) != typeid(*this)) continue;
        other->ended = false;
        if (alone) other->OnPlayMode = false;
    }
    callTrigger = shownAtEnd;
    OnPlayMode = true;
}

void BaseAnimation_Trigger::ShowCallTrigger() {
    if (callTrigger) callTrigger->ShowItem();
}

}  // namespace cases
