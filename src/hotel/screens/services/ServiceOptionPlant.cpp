/*
 * Shows how many of a service the player holds and draws the cell as usable only above zero; the
 * lock state leaves it unchanged.
 */
#include "hotel/screens/services/ServiceOptionPlant.h"

#include "hotel/economy/ServicePurchaseManager.h"

namespace hotel {

COMPONENT(ServiceOptionPlant)

void ServiceOptionPlant::UpdateOptionState(PlantServiceOptionState state) {
    if (state == PlantServiceOptionState::lock) return;
    int count = ServicePurchaseManager::I().GetServiceCount(ServiceData->ID);
    Draw(count > 0, false, ORI_POSY);
    numText->SetText(std::to_string(count));
    ShowName();
}

}  // namespace hotel
