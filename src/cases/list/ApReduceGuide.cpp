/*
 * Flies a fading text along a path of nodes and calls back at the end of the path.
 */
#include "cases/list/ApReduceGuide.h"

namespace cases {

void ApReduceGuide::Play(const std::string& text, Action<> completed) {
    constexpr float SECONDS = 1;
    tweener.Kill();
    // Hide leaves the fade running, so it is ended here before the colour is made opaque again.
    Tween::KillAll(valueText.Get());
    node->SetActive(true);
    node->SetScale(1);
    valueText->SetText(text);
    valueText->SetColor({1, 1, 1, 1});
    std::vector<Vec2> points;
    for (auto& point : pathTran) points.push_back(point->Position());
    // The path needs at least one node, since front() has nothing to give on an empty list.
    node->SetPosition(points.front());
    Tween::Alpha(valueText.Get(), 0, SECONDS);
    tweener = Tween::Path(node, points, SECONDS).Ease(Ease::OutQuad).OnComplete(std::move(completed));
}

void ApReduceGuide::Hide() {
    tweener.Kill();
    node->SetActive(false);
}

COMPONENT(ApReduceGuide)

}  // namespace cases
