/*
 * Counts down 3, 2, 1, shows the start text, then fades out while its text flies to a button of
 * the case panel. One sequence member serves both the count and the exit, so each stops what ran
 * before. CloseCall runs when the panel is hidden.
 */
#include "cases/screens/clock/TimeLimitPanel.h"

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/records/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"

namespace cases {

void TimeLimitPanel::Show(const Args& args) {
    std::tie(CloseCall) = UICommon::TIME_LIMIT_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void TimeLimitPanel::UpdatePanel() {
    constexpr float TEXT_BG_ORI_Y = 50, TimeInterval = 0.8f, TimeScale = 1.6f, TimeScaleDur = 0.15f, BEGIN_MARGIN = 100;
    constexpr int PASSES = 4;
    beginText->SetText(I18n::GetText("Case_button_start"));
    beginBgRect->SetWidth(beginText->PreferredWidth() + BEGIN_MARGIN);
    sequence.Kill();
    // The exit leaves the panel transparent, untouchable and its text shrunk and moved, so all of
    // that is undone before a new count.
    node->SetOpacity(1);
    node->SetTouchable(true);
    textBg->SetAnchoredPosition({0, TEXT_BG_ORI_Y});
    textBg->SetScale(1);
    tarBtnRect = UIPanelManager::I().NotificationFunc(DecodePanel_Func_targetBtn);
    // The first Step turns 4 into 3 at once; the passes then bring 2, 1 and 0. Four passes of 0.95
    // seconds last 3.8.
    TimeIndex = PASSES;
    Step();
    for (auto& counting : {face, guideRect}) counting->SetActive(true);
    guideRect->SetScale(TimeScale);
    Sequence count;
    count.Append(Tween::Scale(guideRect.Get(), 1, TimeScaleDur)).AppendPause(TimeInterval);
    count.Loops(PASSES).OnPass({this, &TimeLimitPanel::Step});
    count.OnComplete({this, [this] { HideThis(); }});
    sequence = count;
}

void TimeLimitPanel::Step() {
    --TimeIndex;
    guideText->SetText(std::to_string(TimeIndex));
    guideText->node->SetActive(TimeIndex > 0);
    // Zero and below both show the start text, so a further Step does not change the picture.
    beginBgRect->SetActive(TimeIndex <= 0);
}

void TimeLimitPanel::QuitAnimation(bool destroy, bool force) {
    constexpr float FlyDur = 0.5f, FLY_AT = 0.2f;
    sequence.Kill();
    if (force) return UIPanelBase::QuitAnimation(destroy, force);
    node->SetTouchable(false);  // the room is bright again
    Sequence fly;
    fly.Append(Tween::Opacity(node, 0, FlyDur));
    fly.InsertCall(FLY_AT, {this, [this] {
        for (auto& counting : {face, guideRect}) counting->SetActive(false);
    }});
    // Without a target the text shrinks where it is. The fade ends at 0.5 seconds, the flight at
    // 0.7.
    if (tarBtnRect) fly.Insert(FLY_AT, Tween::Move(textBg.Get(), tarBtnRect->Position(), FlyDur));
    fly.Insert(FLY_AT, Tween::Scale(textBg.Get(), 0.2f, FlyDur));
    fly.OnComplete({this, [this, destroy, force] { UIPanelBase::QuitAnimation(destroy, force); }});
    sequence = fly;
}

// The callback is taken out before it runs, so hiding again cannot run it twice.
void TimeLimitPanel::OnHide() { std::exchange(CloseCall, {})(); }

COMPONENT(TimeLimitPanel)

}  // namespace cases
