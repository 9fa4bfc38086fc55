#include "hotel/screens/SlidingCard.h"

#include "framework/base/ModuleType.h"
#include "framework/panels/CurvesManager.h"

namespace hotel {

constexpr float SLIDE_SECONDS = 0.6f;

void SlidingCard::Started() {
    okBtn->onClick.Add({this, [this] { OkClickCall(); }});
    closeBtn->onClick.Add({this, [this] { CloseClickCall(); }});
}

void SlidingCard::Reset(bool show, Action<> grown) {
    tweener.Kill();
    node->SetActive(show);
    if (!show) return;
    node->SetAnchoredX(0);
    tweener = Tween::Scale(node, 0.5f, 1, CurvesManager::PANEL_ENTER_DURATION)
                  .Ease(CurvesManager::PANEL_ENTER_EASE)
                  .SetModuleType(ModuleType::Hotel)
                  .OnComplete(std::move(grown));
}

void SlidingCard::Play(bool show, float offset) {
    tweener.Kill();
    node->SetActive(true);
    node->SetScale(1);
    node->SetAnchoredX(show ? offset : 0);
    tweener = Tween::AnchoredMoveX(node, show ? 0 : -offset, SLIDE_SECONDS)
                  .Ease(Ease::InOutBack)
                  .SetModuleType(ModuleType::Hotel)
                  .OnComplete({this, [this, show] { node->SetActive(show); }});
}

}  // namespace hotel
