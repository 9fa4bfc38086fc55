/*
 * Shows a case's goal with its time limit and best time. The goal text plays an effect, and
 * effectPlay is true while it runs: Close then ends the effect first and closes only when called
 * again. The action given to Show runs just before the panel closes.
 */
#include "cases/screens/goals/TargetDetailPanel.h"

#include <fmt/format.h>

#include "cases/engine/panel/DecodeManager.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/UICommon.h"
#include "cases/screens/talk/CaseText.h"
#include "platform/language/I18n.h"

namespace cases {

namespace {
// Minutes are not turned into hours: 75 gives " 01:15" and 3700 gives " 61:40". Below 1 there is
// no time yet, and the placeholder is shown.
std::string BestTime(int seconds) {
    return seconds < 1 ? DecodeCommon::SUCESS_TIME_NONE : fmt::format(" {:02}:{:02}", seconds / 60, seconds % 60);
}
}  // namespace

void TargetDetailPanel::Show(const Args& args) {
    std::tie(lvConfigData, tutAction) = UICommon::DECODE_TARGET_DETAIL_PANEL.Read(args);
    if (!lvConfigData) return;
    detailImg->SetPicture(lvConfigData->targetStamp);
    detailImg->node->SetActive(bool(lvConfigData->targetStamp));
    PausingPanel::Show(args);
}

void TargetDetailPanel::UpdateText() {
    if (!lvConfigData) return;
    titleText->SetText(CaseText(DecodeCommon::Level_title));
    goalText->SetText(CaseText(DecodeCommon::Level_detail));
    // Set before the effect starts, so that an effect which ends at once can still clear it.
    effectPlay = true;
    goalText->PlayEffect({this, [this] { effectPlay = false; }});

    auto record = LevelRecords::I().GetLevelData(lvConfigData->key);
    bool timeFree = record && record->timeFree;
    tlGuideObj->SetActive(lvConfigData->timeLimit);
    norTimeObj->SetActive(!lvConfigData->timeLimit);
    tlTimeFreeObj->SetActive(timeFree);
    tlNormalObj->SetActive(!timeFree);
    tlTimeText->SetText(DecodeManager::I().GetTimeLimitValue());
    // A case without a record passes 0 and so gets the placeholder.
    timeGuideText->SetText(I18n::GetText("Case_text_lasttime") + BestTime(record ? record->sucessTime : 0));
}

bool TargetDetailPanel::Escape() {
    effectPlay = false;  // the back key doesn't wait for it
    return PausingPanel::Escape();
}

void TargetDetailPanel::Close() {
    // This call only ends the effect; the panel stays open and tutAction is kept for the call that
    // closes it.
    if (effectPlay) return goalText->EffectEnd();
    // The member is emptied before the action runs, so one Show can't run it twice.
    std::exchange(tutAction, {})();
    PausingPanel::Close();
}

COMPONENT(TargetDetailPanel)

}  // namespace cases
