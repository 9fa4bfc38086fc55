#include "hotel/screens/tasks/TaskRewardEffect.h"

#include "engine/motion/Tween.h"
#include "framework/base/ModuleType.h"

namespace hotel {

COMPONENT(TaskRewardEffect)

constexpr float MOVE_X = 100, MOVE_Y = 400, DURATION = 0.6f, DELAY = 0.05f;

void TaskRewardEffect::Play(const Image& reward, int index, Action<> done) {
    node->SetActive(false);
    detailImg->SetPicture(reward.picture);
    detailImg->SetAlpha(1);
    detailImg->node->SetSize(reward.node->Size());
    node->SetLocalPosition({});

    float bend = index % 2 ? MOVE_X : -MOVE_X, start = index * DELAY;
    std::vector<Vec2> arc;
    for (float t : {0.f, 0.25f, 0.5f, 0.75f, 1.f}) arc.push_back({2 * t * (1 - t) * bend, t * MOVE_Y});
    Sequence()
        .InsertCall(start, {this, [this] { node->SetActive(true); }})
        .Insert(start, Tween::Path(node, arc, DURATION, {.space = PathOptions::Space::local}).Ease(Ease::OutSine))
        .Insert(start, Tween::Alpha(detailImg.Get(), 0, DURATION).Ease(Ease::InQuad))
        .SetModuleType(ModuleType::Hotel)
        .OnComplete(std::move(done));
}

}  // namespace hotel
