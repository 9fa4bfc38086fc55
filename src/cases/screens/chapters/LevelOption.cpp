/*
 * Fills a list entry from a case's config and its saved state, and hands taps and the end of a
 * freeze to the two callbacks, which the owner sets. Init stores both records first, because the
 * picture, the title and every refresh read them, and OnUpdate needs them as well.
 */
#include "cases/screens/chapters/LevelOption.h"

#include "cases/engine/records/LevelCommon.h"
#include "framework/base/Common.h"
#include "framework/base/Utils.h"
#include "platform/language/I18n.h"

namespace cases {

void LevelOption::Woken() {
    thisBtn->onClick.Add({this, [this] { ClickCall(*this); }});
}

void LevelOption::Init(std::shared_ptr<LevelConfigAssetData> config, std::shared_ptr<LevelListData> data) {
    curData = std::move(config);
    levelData = std::move(data);
    node->SetName("case_" + curData->key);
    detailImg->SetPicture(Stamp());
    apText->SetText(CorvaneSDKTextUtils::Format(Common::AP_REDUCE_TEXT_FORMAT, {curData->unlockCost}));
    RefreshData();
    Select(false);
    OnRefreshText();
}

void LevelOption::RefreshData() {
    bool frozen = levelData->status == LevelStatus::freeze;
    markCompleted->SetActive(levelData->success());
    markLock->SetActive(levelData->status == LevelStatus::lock);
    markWait->SetActive(levelData->status == LevelStatus::waitUnlock);
    markFreeze->SetActive(frozen);
    detailImg->SetColor(frozen ? Color{0, 0, 0} : Color{});
}

void LevelOption::OnUpdate() {
    if (levelData->status == LevelStatus::freeze) {
        TimeSpan left = levelData->FreezeTimeLeft();
        // At zero the callback runs on each update until the status is no longer freeze.
        // LevelPanel's handler sets it to open, which ends the repetition.
        if (left.ticks <= 0) TimmerEndCall(*this);
        else timmerText->SetText(Utils::ToStringFormat(left, Common::DT_FORMAT_MINUTE));
    }
    LevelListView::OnUpdate();
}

void LevelOption::OnRefreshText() {
    nameText->SetText(I18n::GetTextOrNull("Level_title_" + curData->key, LevelCommon::LANGUAGE_LEVELLIST).value_or(""));
}

}  // namespace cases
