/*
 * Runs a bubble that slides in, shakes its clock, then draws back until only a small logo shows,
 * while its gradient keeps turning. Show must read the height before UpdatePanel places the
 * bubble.
 */
#include "cases/screens/clock/TimeBubblePanel.h"

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/records/UICommon.h"
#include "engine/base/Clock.h"
#include "platform/language/I18n.h"

namespace cases {

void TimeBubblePanel::OnStart() {
    bubbleBtn->onClick.Add({this, [] { UIPanelManager::I().ShowPanel(UICommon::TIME_FREE_PANEL); }});
}

void TimeBubblePanel::Show(const Args& args) {
    std::tie(tarY) = UICommon::TIME_BUBBLE_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void TimeBubblePanel::UpdateText() { guideText->SetText(I18n::GetText("Case_text_unlimited")); }

void TimeBubblePanel::UpdatePanel() {
    constexpr float X_ORI = 228, X_TAR = -115, X_HIDE = 44, CLOCK_ROTATE = 8;
    UIPanelBase::UpdatePanel();
    // Tweens of an earlier showing are stopped first, or they would pull at the same nodes.
    OnHide();
    clockLogo->SetActive(false);
    for (Node* shown : {clockShake.Get(), adLogo.Get(), guideText->node}) shown->SetActive(true);
    clockShake->SetAngle(0);
    btnRect->SetAnchoredPosition({X_ORI, tarY});
    tweener = Tween::AnchoredMoveX(btnRect.Get(), X_TAR, 0.3f).Ease(Ease::OutBack);

    // Six swings of 0.1 seconds are an even number, so the clock ends upright. A pass takes 0.3 +
    // 0.6 + 0.6 + 0.6 = 2.1 seconds, three take 6.3.
    auto swing = [this] { return Tween::Rotate(clockShake.Get(), CLOCK_ROTATE, 0.1f).Ease(Ease::Flash).Loops(6, Loop::yoyo); };
    Sequence shake;
    shake.AppendPause(0.3f).Append(swing()).AppendPause(0.6f).Append(swing());
    shake.Loops(3);
    shakeSequence = shake;

    Sequence retreat;
    retreat.InsertCall(3.6f, {this, [this] {
        for (Node* hidden : {clockShake.Get(), adLogo.Get(), guideText->node}) hidden->SetActive(false);
        clockLogo->SetActive(true);
    }});
    retreat.Insert(3.6f, Tween::AnchoredMoveX(btnRect.Get(), X_HIDE, 0.2f).Ease(Ease::Flash));
    // This delay comes on top of the 3.6 seconds inside the sequence, so the bubble draws back
    // after 7.2, when the shaking is over.
    retreat.After(3.6f);
    sequence = retreat;
}

void TimeBubblePanel::OnUpdate() {
    constexpr float SPEED = 200;  // degrees a second
    // Past 180 the angle starts again at -180, which keeps it bounded; a turn takes 1.8 seconds.
    float rotation = gradient->rotation > 180 ? -180 : gradient->rotation;
    gradient->SetRotation(rotation + Session::Get<Clock>().Delta() * SPEED);
}

void TimeBubblePanel::OnHide() {
    for (Tween* running : {&tweener, &shakeSequence, &sequence}) running->Kill();
}

COMPONENT(TimeBubblePanel)

}  // namespace cases
