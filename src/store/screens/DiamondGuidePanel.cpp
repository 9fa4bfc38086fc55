#include "store/screens/DiamondGuidePanel.h"

#include "engine/base/Clock.h"
#include "framework/base/Common.h"
#include "framework/base/Utils.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/UserManager.h"
#include "platform/language/I18n.h"
#include "platform/services/SDKManager.h"
#include "store/core/StoreManager.h"

namespace store {

COMPONENT(DiamondGuidePanel)

using namespace Common;

namespace {
RewardedAdvert DiamondAdvert() { return StoreManager::AdvertFor(EGoodsType::diamond, "钻石弹窗激励"); }
int WatchedToday() { return StoreManager::PurchasesTokenData().adTimes; }
bool MustWait() { return WatchedToday() >= ADTIMES_PER_DAY || StoreManager::DiamondPerLimit(); }
}  // namespace

void DiamondGuidePanel::OnStart() {
    backBtn->onClick.Add({this, [this] { Close(); }});
    storeBtn->onClick.Add({this, [this] {
        Close();
        UIPanelManager::I().ShowStorePanel(StoreType::Diamond, false, false);
    }});
}

void DiamondGuidePanel::UpdatePanel() {
    const GoodsInfo* row = StoreManager::Find(EGoodsType::diamond, 0);
    diamondRewardValue = row ? row->value : DIAMOND_PER_VIDEO;
    adButton->Init("", "", {this, &DiamondGuidePanel::AdBtnClick}, false);
    SDKManager::AddIncentiveListener({this, &DiamondGuidePanel::UpdateBtn}, true);  // after the button, so that it has the last word
    DiamondAdvert().Offered();
    OnUpdate();
}

void DiamondGuidePanel::UpdateBtn(bool ready) {
    if (MustWait()) return adButton->Effect(false);
    if (!ready) return adText->SetText(I18n::GetText("Case_text_adloading"));
    adText->SetText(CorvaneSDKTextUtils::Format(
        UserManager::RTL() ? ADTIMES_PER_DAY_FORMAT_AR : ADTIMES_PER_DAY_FORMAT,
        {I18n::GetFormattedText("Case_button_diamondad2", {diamondRewardValue}), WatchedToday(), ADTIMES_PER_DAY}));
}

void DiamondGuidePanel::OnUpdate() {
    if (WatchedToday() < ADTIMES_PER_DAY) return;
    StoreManager::CheckDaily();
    if (WatchedToday() < ADTIMES_PER_DAY) return SDKManager::InvokeIncentiveListener();
    TimeSpan left = StoreManager::PurchasesTokenData().GetAdDTMark() + DIAMOND_VIDEO_INTERVAL - Session::Get<Clock>().Now();
    adText->SetText(Utils::ToStringFormat(left, DT_FORMAT_HOUR));
}

void DiamondGuidePanel::AdBtnClick() {
    if (!MustWait()) DiamondAdvert().Watch({this, [this] { StoreManager::PayAdvert(EGoodsType::diamond, diamondRewardValue); }});
}

void DiamondGuidePanel::OnHide() { SDKManager::RemoveIncentiveListener({this, &DiamondGuidePanel::UpdateBtn}); }

}  // namespace store
