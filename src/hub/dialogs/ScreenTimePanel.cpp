/*
 * Offers the reward and sends the ok button to the phone's own pop-up. The amount in both texts
 * comes from rewardNum, so a reward of 10 shows as "+10".
 */
#include "hub/dialogs/ScreenTimePanel.h"

#include "framework/panels/UICommon.h"
#include "hub/dialogs/ScreenTimeManager.h"
#include "platform/language/CorvaneSDKTextUtils.h"
#include "platform/services/SDKManager.h"

namespace hub {

COMPONENT(ScreenTimePanel)

void ScreenTimePanel::OnStart() {
    DialogPanel::OnStart();
    okBtn->onClick.Add(&SDKManager::ScreenTimePopUp);
}

void ScreenTimePanel::Show(const Args& args) {
    constexpr const char* detail_value = "现在完成实名将获得{0}钻石的奖励哦！";
    std::tie(callBack) = UICommon::SCREEN_TIME_PANEL.Read(args);
    coinNumText->SetText(CorvaneSDKTextUtils::Format("+{0}", {ScreenTimeManager::rewardNum}));
    detailText->SetText(CorvaneSDKTextUtils::Format(detail_value, {ScreenTimeManager::rewardNum}));
    DialogPanel::Show(args);
}

void ScreenTimePanel::Close() {
    ScreenTimeDialog::Close();
    // Runs the completion only where closing is allowed; a confirmed identity goes through
    // CheckResult, which uses the action kept in Flow.
    if (ScreenTimeManager::Ignore()) callBack();
}

}  // namespace hub
