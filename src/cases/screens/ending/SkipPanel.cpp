/*
 * Trades hints or videos for skipping the case. UpdatePanel lays the card out by the number of
 * hints owned, and either button ends in DoSkip once the price is met. The count of watched videos
 * is kept in the case data and not in the panel, so it outlasts a closed panel.
 */
#include "cases/screens/ending/SkipPanel.h"

#include <fmt/format.h>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/records/UICommon.h"
#include "cases/list/LevelManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "platform/language/I18n.h"
#include "platform/services/ProfitReport.h"
#include "platform/services/RewardedAdvert.h"
#include "platform/services/SDKManager.h"

namespace cases {

namespace {
constexpr int TIPS_NUM = 2, VIDEOS = 2;
const RewardedAdvert SKIP{"解密跳过弹窗", "ad_case_decodeSkip", "adjust_ad_case_decodeSkip"};
}  // namespace

void SkipPanel::OnStart() { okBtn->onClick.Add({this, &SkipPanel::OkBtnClick}); }

void SkipPanel::Show(const Args& args) {
    std::tie(curListData) = UICommon::SKIP_PANEL.Read(args);
    PausingPanel::Show(args);
}

void SkipPanel::UpdateText() {
    detailText->SetText(I18n::GetText("Skip_content"));
    okBtnText->SetText(fmt::format("-{}", TIPS_NUM));
}

// Without enough hints only the video is offered, and the card is lower.
void SkipPanel::UpdatePanel() {
    constexpr float OK_Y = 231, AD_Y = 416, HEIGHT = 787, HEIGHT_WITHOUT_HINTS = 607;
    PausingPanel::UpdatePanel();
    SKIP.Offered();
    RefreshADBtn();
    bool enough = PropertyManager::UserGetTips() >= TIPS_NUM;
    okBtn->node->SetActive(enough);
    okBtn->node->SetAnchoredPosition({0, OK_Y});
    // Without the hint button the advert button moves down into its place, from 416 to 231.
    adButton->node->SetAnchoredPosition({0, enough ? AD_Y : OK_Y});
    // The text is laid out first because the height of the card is built on its height.
    detailText->SetLayout(TextBlend::Axis::Vertical);
    TweenTarget->SetHeight((enough ? HEIGHT : HEIGHT_WITHOUT_HINTS) + detailText->node->Height());
}

void SkipPanel::RefreshADBtn() {
    std::string label = fmt::format("{} ({}/{})", I18n::GetText("Shop_button_video"), curListData->skipAdCount, VIDEOS);
    adButton->Init(label, I18n::GetText("Case_text_adloading"), {this, &SkipPanel::AdBtnClick}, false);
}

void SkipPanel::OkBtnClick() {
    // Checked again at the click, since the number of hints may have changed after the panel was
    // drawn.
    if (PropertyManager::UserGetTips() < TIPS_NUM) return ShowCaseTip("Case_text_lenslack");
    PropertyManager::UserReduceTips(TIPS_NUM);
    SDKManager::OnEvent_UMeng_Property({"tips", TIPS_NUM, 1});
    ProfitReport{"decodeSkip", {}, curListData->ID, "hint"}.Spent({{LevelRewardType::hint, TIPS_NUM}});
    DoSkip();
}

void SkipPanel::AdBtnClick() {
    auto reward = [this] {
        // The first video raises the count from 0 to 1, and the label becomes (1/2) while the
        // panel stays. The second reaches 2, so the count returns to 0 and the case is skipped.
        if (++curListData->Change().skipAdCount < VIDEOS) {
            RefreshADBtn();
        } else {
            curListData->skipAdCount = 0;
            DoSkip();
        }
    };
    SKIP.Watch({this, reward}, RewardedAdvert::countedLast);
}

// The skip is recorded before the case panel hears that the level is completed, and this panel
// closes last.
void SkipPanel::DoSkip() {
    LevelManager::I().LevelSkip(*curListData);
    curListData->Change().skipFlag = true;
    UIPanelManager::I().Notification(DecodePanel_levelCompleted, false);
    Close();
}

COMPONENT(SkipPanel)

}  // namespace cases
