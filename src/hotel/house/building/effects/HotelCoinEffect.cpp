/*
 * Flies an effect to a moving target or along a path, then reports its arrival and returns it to a
 * pool. Both Play methods go through Begin, which stores the type and callback and picks the view,
 * and both end in PlayComplete. That one uses the stored type to choose the pool.
 */
#include "hotel/house/building/effects/HotelCoinEffect.h"

#include "engine/base/Random.h"
#include "framework/base/Utils.h"
#include "hotel/house/simulation/HotelDisplayManager.h"

namespace hotel {

namespace {
constexpr float START_SCALE = 0.2f, BURST_SECONDS = 0.5f, LONGEST_DELAY = 0.4f;
}

COMPONENT(HotelCoinEffect)

void HotelCoinEffect::Begin(OP_Type type, Action<> action, Picture detailSp) {
    TYPE = type;
    callBack = std::move(action);
    // A pooled object may still carry tweens of its last use, which would fight the new ones.
    moveTweener.Kill();
    scaleTweener.Kill();
    // A page of a diary has no views to switch, and the Optional parts are left untouched.
    if (type == OP_Type::diary) return;
    coinAnimator->SetActive(type == OP_Type::coin);
    starAnimator->SetActive(type == OP_Type::star);
    detailImg->node->SetActive(type == OP_Type::plant);
    detailImg->SetPicture(detailSp);
}

void HotelCoinEffect::Play(OP_Type type, Action<> action, Node* followTarget, Picture detailSp, float speed, bool scale) {
    Begin(type, std::move(action), detailSp);
    node->SetActive(true);
    node->SetScale(1);
    bubbleAnimation->SetTrigger("BREAK");
    if (scale) scaleTweener = Tween::Scale(node, START_SCALE, speed).Ease(Ease::Flash).SetModuleType(ModuleType::Hotel);
    Utils::MoveTo(ModuleType::Hotel, node, followTarget, speed, {this, &HotelCoinEffect::PlayComplete});
}

void HotelCoinEffect::Play(OP_Type type, std::vector<Vec2> path, Action<> action, Picture detailSp) {
    Begin(type, std::move(action), detailSp);
    // The path needs at least one point, as at throws on an empty one. It is read here, before the
    // path is moved into the tween.
    node->SetLocalPosition(path.at(0));
    node->SetScale(START_SCALE);
    // Hidden during the random delay, so it isn't seen waiting at the start; OnStart shows it.
    node->SetActive(false);
    // Effects started together spread out: each arrives after 0.5 to 0.9 seconds.
    float delay = Session::Get<Random>().Range(0.0f, LONGEST_DELAY);
    scaleTweener = Tween::Scale(node, 1, BURST_SECONDS).Ease(Ease::Linear).After(delay).SetModuleType(ModuleType::Hotel);
    moveTweener = Tween::Path(node, std::move(path), BURST_SECONDS, {.space = PathOptions::Space::local})
                      .After(delay)
                      .SetModuleType(ModuleType::Hotel)
                      .OnStart({this, [this] {
        node->SetActive(true);
    }}).OnComplete({this, &HotelCoinEffect::PlayComplete});
}

void HotelCoinEffect::PlayComplete() {
    // The callback is taken out of the field before it runs, so it is called once and the pooled
    // object holds on to nothing. It runs before the push.
    std::exchange(callBack, {})();
    if (TYPE == OP_Type::diary) HotelDisplayManager::I().PushDiaryEffect(this);
    else HotelDisplayManager::I().PushHotelCoinEffect(this);
}

}  // namespace hotel
