/*
 * Flies an icon to where the target is at the start, since its position is read only once, and
 * then reports.
 */
#include "hotel/house/simulation/demands/ServiceHandle.h"

#include "engine/draw/Image.h"
#include "engine/motion/Tween.h"
#include "framework/base/ModuleType.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/demands/ServiceIcon.h"

namespace hotel {

COMPONENT(ServiceHandle)

constexpr float FLIGHT_SECONDS = 0.5f;

void ServiceHandle::Init(const ServiceData& data, Node* target, Action<> completed) {
    completedCall = std::move(completed);
    ShowServiceIcon(*detailImg, data);
    node->SetActive(true);
    Tween::Move(node, target->Position(), FLIGHT_SECONDS)
        .SetModuleType(ModuleType::Hotel)
        .OnComplete({this, &ServiceHandle::PlayCompleted});
}

void ServiceHandle::PlayCompleted() {
    // Given back before the call; completedCall is emptied first, so the callback may start a new
    // flight with this handle.
    HotelDisplayManager::I().PushServiceHandle(this);
    std::exchange(completedCall, {})();
}

}  // namespace hotel
