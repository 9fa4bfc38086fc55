/*
 * Restarts an animation only when its name changes, and shows each bag part once the item count
 * reaches that part's level.
 */
#include "hotel/screens/services/ServiceCar.h"

#include "hotel/records/HotelCommon.h"

namespace hotel {

COMPONENT(ServiceCar)

void ServiceCar::PlayAnimation(const std::string& name, bool loop) {
    if (std::exchange(curAni, name) != name) skeletonGraphic->Play(name, loop);
}

void ServiceCar::ShowBag(int items) {
    for (size_t i = 0; i < bgObjs.size(); ++i) bgObjs[i]->SetActive(items >= HotelCommon::PURCHASE_CAR_LEVELS[i]);
}

}  // namespace hotel
