#include "store/widgets/CoinParticle.h"

COMPONENT(CoinParticle)

void CoinParticle::Show(Kind kind) {
    coinAnimator->SetActive(kind == Kind::coin);
    starAnimator->SetActive(kind == Kind::star);
    cloverObj->SetActive(kind == Kind::clover);
    diamondObj->SetActive(kind == Kind::diamond);
}

void CoinParticle::Fly(Vec2 start, Vec2 target, float seconds, float delay, Action<> arrived) {
    tweener.Kill();
    node->SetActive(true);
    node->SetScale(1);
    node->SetPosition(start);
    tweener = Tween::Move(node, target, seconds).After(delay).Ease(Ease::Flash).OnComplete(std::move(arrived));
}
