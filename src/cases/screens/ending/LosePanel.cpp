/*
 * Freezes the lost case, counts its waiting time down and opens it again. UpdatePanel sets the
 * freeze and reports the failure, OnUpdate checks the time left, and both the end of the wait and
 * a watched video lead to Continue. Closing goes to the list instead and leaves the case frozen.
 * The case data may be null, so each use is guarded.
 */
#include "cases/screens/ending/LosePanel.h"

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/records/UICommon.h"
#include "cases/list/LevelManager.h"
#include "cases/screens/talk/CaseText.h"
#include "engine/base/Clock.h"
#include "framework/base/Common.h"
#include "framework/base/Utils.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "platform/language/I18n.h"
#include "platform/services/RewardedAdvert.h"

namespace cases {

namespace {
const RewardedAdvert REVIVE{"失败界面", "ad_case_skip", "adjust_ad_case_skip"};
}

void LosePanel::Show(const Args& args) {
    auto [type, key] = UICommon::LOSE_PANEL.Read(args);
    curLoseType = type;
    levelListData = LevelManager::I().GetLevelData(key);
    PausingPanel::Show(args);
}

void LosePanel::UpdatePanel() {
    PausingPanel::UpdatePanel();
    AudioManager::PlayFanfare("hse_caseFalling");
    if (levelListData) {
        levelListData->Change().status = LevelStatus::freeze;
        levelListData->timeCold = DecodeCommon::LOSE_FREEZE_TIMECOLD;
        levelListData->SetDTMark();
        LevelManager::I().LevelFail(*levelListData);
    }
    REVIVE.Offered();
    adButton->Init("Case_button_adskip", "Case_text_adloading", {this, &LosePanel::AdBtnClick}, true);
}

void LosePanel::UpdateText() {
    // Any type other than Operate gets the second picture and the other pair of texts.
    bool wrongStep = curLoseType == LoseType::Operate;
    logoImg->SetPicture(logoSprites[wrongStep ? 0 : 1]);
    titleText->SetText(I18n::GetText(wrongStep ? "Case_text_fail" : "Case_text_losetitle"));
    detailText->SetText(wrongStep ? CaseText(DecodeCommon::Level_lose_operate) : I18n::GetText("Case_text_lose"));
}

void LosePanel::OnUpdate() {
    if (!levelListData) return;
    // Once Continue has set the status to open, this stops the countdown from running it again.
    if (levelListData->status != LevelStatus::freeze) return;
    TimeSpan left = levelListData->FreezeTimeLeft();
    if (left <= TimeSpan{}) Continue();
    else timmerText->SetText(Utils::ToStringFormat(left, Common::DT_FORMAT_MINUTE));
}

void LosePanel::Continue() {
    // Only a loss by a wrong step has its operation reset; the other kind resumes as it stands.
    if (curLoseType == LoseType::Operate) UIPanelManager::I().Notification(DecodePanel_operateReset);
    // HideThis and not Close, which would leave for the list.
    HideThis();
    if (levelListData) levelListData->Change().status = LevelStatus::open;
}

void LosePanel::AdBtnClick() { REVIVE.Watch({this, &LosePanel::Continue}, RewardedAdvert::countedLast); }

void LosePanel::Close() {
    PausingPanel::Close();
    UIPanelManager::I().DecodeExit(true);
}

COMPONENT(LosePanel)

}  // namespace cases
