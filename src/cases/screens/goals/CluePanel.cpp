/*
 * Shows one clue, named by the tag in the command that Show reads, and closes it by shrinking the
 * card and moving it to a target node. The base class quits only after that flight, and hiding the
 * panel then runs the command's callback.
 */
#include "cases/screens/goals/CluePanel.h"

#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/UICommon.h"
#include "cases/screens/talk/CaseText.h"
#include "cases/screens/views/ItemPictures.h"

namespace cases {

void CluePanel::Show(const Args& args) {
    // Stops a flight that may still run from the last closing, since its end would quit the panel
    // just opened.
    Tween::KillAll(TweenTarget.Get());
    std::tie(std::ignore, PckItemCommand, moveTarget) = UICommon::CLUE_PANEL.Read(args);
    DialogPanel::Show(args);
}

void CluePanel::UpdatePanel() {
    constexpr float MAX_SIZE = 790;
    DialogPanel::UpdatePanel();
    ShowItemPicture(curPckItem, PckItemCommand->tag, bgImg.Get(), MAX_SIZE);
    maskImg->SetActive(true);
}

void CluePanel::UpdateText() {
    if (!PckItemCommand) return;
    titleText->SetText(CaseText(DecodeCommon::Clue_name, PckItemCommand->tag));
    detailText->SetText(CaseText(DecodeCommon::Clue_detail, PckItemCommand->tag));
}

void CluePanel::EnterAnimation() {
    // The flight leaves this node at the target, so each opening puts it back first.
    TweenTarget->SetAnchoredPosition({0, 95.5f});
    DialogPanel::EnterAnimation();
}

void CluePanel::QuitAnimation(bool destroy, bool force) {
    constexpr float SECONDS = 0.3f, HIDE_SCALE = 0.12f;
    Tween::KillAll(TweenTarget.Get());
    if (force || !moveTarget) return DialogPanel::QuitAnimation(destroy, false);
    // The dark mask goes before the card moves, so the case is visible during the flight;
    // UpdatePanel turns it on again.
    maskImg->SetActive(false);
    Tween::Scale(TweenTarget.Get(), HIDE_SCALE, SECONDS).Ease(Ease::Flash);
    // Move and scaling take the same 0.3 seconds, so the card is at its target and at 0.12 of its
    // size when the base quits.
    Tween::Move(TweenTarget.Get(), moveTarget->Position(), SECONDS).Ease(Ease::Flash).OnComplete({this, [this, destroy] {
        DialogPanel::QuitAnimation(destroy, false);
    }});
}

void CluePanel::OnHide() { PckItemCommand->animationCallBack(); }

COMPONENT(CluePanel)

}  // namespace cases
