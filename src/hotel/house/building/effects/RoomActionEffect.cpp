/*
 * Plays an opening once and then a queued loop, which runs until Hide returns the object to its
 * pool. Init resets position and scale, as reuse may find them changed.
 */
#include "hotel/house/building/effects/RoomActionEffect.h"

#include "hotel/house/simulation/HotelDisplayManager.h"

namespace hotel {

COMPONENT(RoomActionEffect)

void RoomActionEffect::Init() {
    constexpr Vec2 initPOS{70.89357f, -44.14203f};
    node->SetActive(true);
    node->SetLocalPosition(initPOS);
    node->SetScale(1);
    skeleton->Reset();
    skeleton->Play("chuxian", false);
    skeleton->Queue("animation", true);
}

void RoomActionEffect::Hide() { HotelDisplayManager::I().PushRoomActionEffect(this); }

}  // namespace hotel
