#include "store/screens/ScrollFocus.h"

#include <algorithm>

namespace store {

void ScrollFocus::To(ScrollView& list, float depth, bool hard) {
    float y = std::max(std::min(depth, list.content->Height() - list.Viewport().Height()), 0.f);
    scrollTween.Kill();
    list.StopMoving();
    if (hard) list.content->SetAnchoredY(y);
    else scrollTween = Tween::AnchoredMoveY(list.content.Get(), y, 0.35f).Ease(Ease::OutQuint);
}

}  // namespace store
