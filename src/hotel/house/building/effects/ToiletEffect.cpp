/*
 * Loops one animation at its parent's origin until Hide. The type must be 0 or 1, as any other
 * value returns it to neither pool.
 */
#include "hotel/house/building/effects/ToiletEffect.h"

#include "hotel/house/simulation/HotelDisplayManager.h"

namespace hotel {

COMPONENT(ToiletEffect)

void ToiletEffect::Init() {
    node->SetActive(true);
    node->SetLocalPosition({});
    node->SetScale(1);
    skeleton->Reset();
    skeleton->Play("animation", true);
}

void ToiletEffect::Hide() {
    if (type == 0) HotelDisplayManager::I().PushToiletEffect(this);
    if (type == 1) HotelDisplayManager::I().PushWashEffect(this);
}

}  // namespace hotel
