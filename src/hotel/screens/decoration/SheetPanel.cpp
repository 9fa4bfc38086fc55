#include "hotel/screens/decoration/SheetPanel.h"

#include "framework/base/FestivalManager.h"
#include "framework/base/ModuleType.h"

namespace hotel {

void SheetPanel::UpdatePanel() {
    for (auto& ornament : fesObjs_Xmas) ornament->SetActive(FestivalManager::Current() == EFestival::Xmas);
}

void SheetPanel::EnterAnimation() {
    float half = TweenTarget->Height() / 2;
    TweenTarget->SetAnchoredPosition({0, -half});
    Tweener_.Kill();
    Tweener_ = Tween::AnchoredMoveY(TweenTarget.Get(), half + Foot(), 0.5f).Ease(Ease::OutQuint).SetModuleType(ModuleType::Hotel);
    Tweener_.OnComplete({this, [this] {
        OnAnimationCompleted(PanelActionType::enter, false);
        if (IsShown()) Arrived();
    }});
}

}  // namespace hotel
