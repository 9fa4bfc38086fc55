/*
 * Shows how full the bank is and decides how it may be emptied. A full bank pays out at once and
 * offers no way back, while any other leads to the confirm panel first. Text, bar and decision
 * share the capped Saved().
 */
#include "cases/screens/bank/FirstGuidePanel.h"

#include <fmt/format.h>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/records/LevelCommon.h"
#include "cases/engine/records/UICommon.h"
#include "cases/list/LevelManager.h"
#include "cases/screens/views/FirstPayBtn.h"
#include "platform/language/I18n.h"

namespace cases {

COMPONENT(FirstGuidePanel)

namespace {
constexpr int FULL = LevelCommon::PAY_INCENTIVE_COUNT;
// The cap keeps the bar within its frame, and lets the test for a full bank hold when the count
// has gone past FULL.
int Saved() { return std::min(LevelRecords::I().sundry->firstPayCount, FULL); }
}  // namespace

void FirstGuidePanel::OnStart() {
    okBtn->onClick.Add({this, &FirstGuidePanel::OkBtnClick});
    backBtn->onClick.Add({this, &FirstGuidePanel::Close});
}

void FirstGuidePanel::UpdateText() {
    detailText->SetText(I18n::GetFormattedText("Daduzed_text_getdia", {FULL}));
    okText->SetText(I18n::GetFormattedText("Daduzed_button_getdia", {Saved()}));
}

void FirstGuidePanel::UpdatePanel() {
    constexpr float FILL_WIDTH_MIN = 44, FILL_WIDTH_MAX = 434, VIEW_HEIGHT = 982, VIEW_HEIGHT_MIN = 816, OK_Y = 369, OK_Y_MIN = 203;
    DialogPanel::UpdatePanel();
    // The spin never ends by itself, so the old one has to go before another starts.
    holoTweener.Kill();
    holoRect->SetAngle(0);
    holoTweener = Tween::Spin(holoRect.Get(), -180, 2).Ease(Ease::Linear).Loops(-1, Loop::incremental);
    processNumText->SetText(fmt::format("{}/{}", Saved(), FULL));
    ShowBankArt(lvObjs, Saved());
    // An empty bank still shows 44, a half full one 239.
    fillImg->SetWidth(FILL_WIDTH_MIN + (FILL_WIDTH_MAX - FILL_WIDTH_MIN) * Saved() / FULL);
    bool full = Saved() == FULL;
    backBtn->node->SetActive(!full);
    okBtn->node->Get<Image>()->SetPicture(full ? fullSp : earlySp);
    // Button and dialog both give up 166 when backBtn goes; change them together.
    okBtn->node->SetAnchoredPosition({0, full ? OK_Y_MIN : OK_Y});
    TweenTarget->SetHeight(full ? VIEW_HEIGHT_MIN : VIEW_HEIGHT);
}

void FirstGuidePanel::OkBtnClick() {
    if (Saved() == FULL) LevelManager::I().PayIncentiveReward(FULL);
    else UIPanelManager::I().ShowPanel(UICommon::FIRST_CONFIRM_PANEL);
    Close();
}

}  // namespace cases
