/*
 * Loads the guest's look only when the visitor changes, but puts the machine in use on every call.
 */
#include "hotel/house/building/furniture/SoloEquipment.h"

namespace hotel {

void SoloEquipment::InitVisitor(int vID, AnimationCall, int) {
    if (std::exchange(curVisitor, vID) != vID) LoadVisitor(*skeleton, vID);
    ChangeState(EquipState::inUse, false, 0, 0);
}

void SoloEquipment::ShowOthers(bool value) {
    Equipment::ShowOthers(value);
    if (working) skeleton->node->SetActive(value);
}

}  // namespace hotel
