/*
 * Spins a coin and flies it in half a second, either to a target node by routine or along a path
 * by tween; both ways end by handing it back to CommonResourcesManager.
 */
#include "framework/assets/CoinEffect.h"

#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "framework/assets/CommonResourcesManager.h"
#include "framework/base/Common.h"
#include "framework/base/Utils.h"

COMPONENT(CoinEffect)

static constexpr float SECONDS = 0.5f;

void CoinEffect::Show() {
    // Stops an earlier path flight, which would otherwise go on moving the node.
    tweener.Kill();
    node->SetActive(true);
    node->SetScale(1);
    animator->SetFloat(Common::CycleOffset, Session::Get<Random>().Range(0.0f, 0.7f));  // they don't spin in step
    animator->Play("spin");
}

void CoinEffect::Play(Action<> arrived, Node* target) {
    Show();
    RoutineHandle flight = Utils::MoveTo(ModuleType::Hotel, node, target, SECONDS, std::move(arrived));
    Run(node, {this, [this, flight]() -> Routine {
        co_await Until(flight);
        CommonResourcesManager::PushCoinEffect(this);
    }});
}

void CoinEffect::Play(std::vector<Vec2> path, Action<> arrived) {
    Show();
    // Must come before the path is moved into the tween; at throws when the path is empty.
    node->SetPosition(path.at(0));
    tweener = Tween::Path(node, std::move(path), SECONDS).OnComplete({this, [this, arrived] {
        arrived();
        CommonResourcesManager::PushCoinEffect(this);
    }});
}
