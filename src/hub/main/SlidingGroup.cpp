#include "hub/main/SlidingGroup.h"

namespace hub {

COMPONENT(SlidingGroup)

void SlidingGroup::Slide(bool show) {
    constexpr float btnDuration = 0.2f;
    if (!state_ && !show) return Place(false);  // it has never been seen
    if (std::exchange(state_, show) == show) return;
    slide_.Kill();
    node->SetActive(true);
    node->SetTouchable(show);  // what its buttons open may be gone already
    node->SetAnchoredPosition(show ? hidden : shown);
    slide_ = Tween::AnchoredMove(node, show ? shown : hidden, btnDuration).Ease(Ease::OutSine);
    slide_.OnComplete({this, [this, show] { node->SetActive(show); }});
}

void SlidingGroup::Place(bool show) {
    state_ = show;
    slide_.Kill();
    node->SetActive(show);
    node->SetTouchable(show);
    node->SetAnchoredPosition(show ? shown : hidden);
}

}  // namespace hub
