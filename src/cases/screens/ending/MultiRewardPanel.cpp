/*
 * Shows the coins that CaseReward holds, lets a video double them and pays them out on closing.
 * The amount stays in CaseReward until Close calls Land, so doubling has to come first. Hiding
 * stops the turning light and asks for the interstitial advert.
 */
#include "cases/screens/ending/MultiRewardPanel.h"

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/CaseReward.h"
#include "cases/engine/records/UICommon.h"
#include "framework/base/Common.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"
#include "platform/services/RewardedAdvert.h"
#include "platform/services/SDKManager.h"

namespace cases {

namespace {
const RewardedAdvert DOUBLE{"通关双倍", "ad_case_moreReward", "adjust_ad_case_moreReward"};
}

void MultiRewardPanel::Show(const Args& args) {
    std::tie(curLvIndex) = UICommon::MULTI_REWARD_PANEL.Read(args);
    DialogPanel::Show(args);
}

void MultiRewardPanel::UpdateText() { guideText->SetText(I18n::GetFormattedText("Main_text_coin", {BigNum(CaseReward::I().Coins())})); }

void MultiRewardPanel::InitLayout() {
    constexpr float GAP = 8;
    DialogPanel::InitLayout();
    // Keeps the card 8 units above the banner and the safe area at the bottom.
    TweenTarget->SetAnchoredY(GAP + UIPanelManager::I().GetSafeAreaBottom() + SDKManager::GetBannerHeight());
}

void MultiRewardPanel::UpdatePanel() {
    DialogPanel::UpdatePanel();
    bgTweener.Kill();
    bgRect->SetAngle(0);
    // Incremental loops go on from the angle reached, so the light turns steadily at 180 degrees a
    // second and doesn't jump back.
    bgTweener = Tween::Spin(bgRect.Get(), 180, 1).Ease(Ease::Linear).Loops(-1, Loop::incremental);
    DOUBLE.Offered();
    adButton->Init("Main_button_2reward", "Case_text_adloading", {this, &MultiRewardPanel::AdBtnClick}, true);
}

void MultiRewardPanel::AdBtnClick() {
    DOUBLE.Watch({this, [this] {
        CaseReward::I().Double();
        Close();
    }});
}

void MultiRewardPanel::Close() {
    HideThis();
    // When Land returns 0 there is nothing to show and no pop-up is queued.
    if (int coins = CaseReward::I().Land()) UIPanelManager::I().EnqueueRewardPop({IncentiveType::coin, GoodsEnum::none, BigNum(coins)});
}

void MultiRewardPanel::OnHide() {
    bgTweener.Kill();
    SDKManager::ShowInterstitialAds(curLvIndex, Common::InterstitialAd_completed);
}

COMPONENT(MultiRewardPanel)

}  // namespace cases
