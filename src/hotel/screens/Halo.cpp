/*
 * Starts an endless, even spin on a node from angle zero, after ending the tweens already on it.
 */
#include "hotel/screens/Halo.h"

#include "engine/scene/Node.h"
#include "framework/base/ModuleType.h"

namespace hotel {

Tween TurnHalo(Node& halo, float degreesPerSecond) {
    Tween::KillAll(&halo);
    halo.SetAngle(0);
    return Tween::Spin(&halo, degreesPerSecond, 1).Ease(Ease::Linear).Loops(-1, Loop::incremental).SetModuleType(ModuleType::Hotel);
}

}  // namespace hotel
