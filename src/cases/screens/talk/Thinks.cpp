/*
 * Closes the monologue when the detective leaves this trigger, unless the thought belongs to a
 * close-up or to a place where he still stands.
 */
#include "cases/screens/talk/Thinks.h"

#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/scripts/IJqTriggerAdapter.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/ReadingTime.h"

namespace cases {

COMPONENT(Thinks)

void Thinks::OnLeave(Collider& other) {
    auto* trigger = node->Get<JqTrigger>();
    if (other.node->Tag() != DecodeCommon::DETECTIVE_TAG || !trigger || !trigger->window) return;
    const Component* thought = ReadingTime::I().ThoughtAt();
    const Collider* place = thought ? thought->node->Get<Collider>() : nullptr;
    bool isCloseUps = thought && thought->node->Tag() == DecodeCommon::CTRL_TAG;
    // Places can overlap: on leaving one, he may already stand in the one whose thought is
    // showing.
    bool isWhereHeIsNow = place && other.IsWorking() && place->Overlaps(other);
    if (!isCloseUps && !isWhereHeIsNow) trigger->window->CloseMonolog();
}

}  // namespace cases
