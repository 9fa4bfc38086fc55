/*
 * Looks up a scene's groups by key; GetEntity finds nothing until Init has run.
 */
#include "cases/engine/scripts/HelperCtrl.h"

namespace cases {

void HelperCtrl::Init() {
    EntityPairs = {};
    // These are pointers into `groups`, so changing that vector afterwards calls for another Init.
    for (const Entity& group : groups) EntityPairs[group.key] = &group;
}

const Entity* HelperCtrl::GetEntity(const std::string& key) const {
    auto* found = EntityPairs.Get(key);
    return found ? *found : nullptr;
}

COMPONENT(HelperCtrl)

}  // namespace cases
