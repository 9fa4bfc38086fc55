/*
 * Shows the effect's node at full size, flies it to the target in half a second, and hands it back
 * to CommonResourcesManager once the flight routine is over.
 */
#include "framework/assets/APEffect.h"

#include "engine/motion/Routine.h"
#include "framework/assets/CommonResourcesManager.h"
#include "framework/base/Utils.h"

COMPONENT(APEffect)

void APEffect::Show() {
    node->SetActive(true);
    node->SetScale(1);
}

void APEffect::Play(Action<> arrived, Node* target) {
    constexpr float SECONDS = 0.5f;
    Show();
    RoutineHandle flight = Utils::MoveTo(ModuleType::LvCommon, node, target, SECONDS, std::move(arrived));
    Run(node, {this, [this, flight]() -> Routine {
        co_await Until(flight);
        CommonResourcesManager::PushAPEffect(this);
    }});
}
