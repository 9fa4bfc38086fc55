/*
 * Gathers pointers to an event's own results and then to those of its conditions' groups. They
 * point into the event, so they hold only while its lists stay unchanged.
 */
#include "cases/engine/triggers/JqEvent.h"

namespace cases {

GroupResults JqEvent::AllResults() {
    GroupResults all{&results};
    for (ConditionTrigger& condition : conditions) {
        for (auto& group : condition.stateCheckTriggers) all.push_back(&group.results);
        for (auto& group : condition.contactTriggers) all.push_back(&group.results);
        for (auto& group : condition.tsfTriggers) all.push_back(&group.results);
        for (auto& group : condition.pckItemsTriggers) all.push_back(&group.results);
    }
    return all;
}

}  // namespace cases
