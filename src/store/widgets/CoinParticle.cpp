/*
 * Shows the one picture out of four that fits the kind, then tweens the particle from start to
 * target.
 */
#include "store/widgets/CoinParticle.h"

#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "engine/motion/Animator.h"
#include "framework/base/Common.h"

COMPONENT(CoinParticle)

void CoinParticle::Init(Kind kind) {
    coinAnimator->SetActive(kind == Kind::coin);
    starAnimator->SetActive(kind == Kind::star);
    cloverObj->SetActive(kind == Kind::clover);
    diamondObj->SetActive(kind == Kind::diamond);
    // Each starts at a random point of its cycle, so that those of one burst don't turn in step.
    for (auto& turning : {coinAnimator, starAnimator})
        if (turning->IsActive()) turning->Get<Animator>()->SetFloat(Common::CycleOffset, Session::Get<Random>().Range(0.0f, 0.7f));
}

void CoinParticle::Fly(Vec2 start, Vec2 target, float seconds, float delay, Action<> arrived) {
    // Particles are reused, so an earlier tween must not go on moving this one.
    tweener.Kill();
    node->SetActive(true);
    node->SetScale(1);
    node->SetPosition(start);
    tweener = Tween::Move(node, target, seconds).After(delay).Ease(Ease::Flash).OnComplete(std::move(arrived));
}
