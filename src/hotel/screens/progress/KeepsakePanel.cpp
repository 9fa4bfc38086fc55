#include "hotel/screens/progress/KeepsakePanel.h"

#include "framework/base/ModuleType.h"
#include "hotel/screens/Halo.h"

namespace hotel {

constexpr float FRAME_SCALE_MIN = 0.1f, FLIGHT_SECONDS = 0.5f;

void KeepsakePanel::Present(Node& keepsake) {
    Tween::KillAll(&keepsake);
    keepsake.SetScale(1);
    keepsake.SetLocalPosition({});
    holoRect->SetActive(true);
    TurnHalo(*holoRect, 180);
}

void KeepsakePanel::PutAway(Node& keepsake, Node* button, Action<> arrived) {
    Tween::KillAll(holoRect.Get());
    holoRect->SetActive(false);
    Tween::Scale(&keepsake, FRAME_SCALE_MIN, FLIGHT_SECONDS);
    Tween::Move(&keepsake, button ? button->WorldRect().Center() : keepsake.Position(), FLIGHT_SECONDS)
        .Ease(Ease::Linear)
        .SetModuleType(ModuleType::Hotel)
        .OnComplete(std::move(arrived));
}

}  // namespace hotel
