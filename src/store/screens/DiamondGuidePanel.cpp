#include "store/screens/DiamondGuidePanel.h"

#include "framework/base/Common.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"
#include "platform/services/SDKManager.h"
#include "store/core/StoreManager.h"

namespace store {

COMPONENT(DiamondGuidePanel)

namespace {
RewardedAdvert DiamondAdvert() { return StoreManager::AdvertFor(EGoodsType::diamond, "钻石弹窗激励"); }
bool MustWait() { return StoreManager::DiamondsUsedUp() || StoreManager::DiamondPerLimit(); }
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
    diamondRewardValue = row ? row->value : Common::DIAMOND_PER_VIDEO;
    adButton->Init("", "", {this, &DiamondGuidePanel::AdBtnClick}, false);
    SDKManager::AddIncentiveListener({this, &DiamondGuidePanel::UpdateBtn}, true);  // after the button, so that it has the last word
    DiamondAdvert().Offered();
    OnUpdate();
}

void DiamondGuidePanel::UpdateBtn(bool ready) {
    if (MustWait()) return adButton->Effect(false);
    if (!ready) return adText->SetText(I18n::GetText("Case_text_adloading"));
    adText->SetText(StoreManager::WithDiamondCount(I18n::GetFormattedText("Case_button_diamondad2", {diamondRewardValue})));
}

void DiamondGuidePanel::OnUpdate() {
    if (!StoreManager::DiamondsUsedUp()) return;
    adText->SetText(StoreManager::TimeToNewDay());
    if (!StoreManager::DiamondsUsedUp()) SDKManager::InvokeIncentiveListener();
}

void DiamondGuidePanel::AdBtnClick() {
    if (!MustWait()) DiamondAdvert().Watch({this, [this] { StoreManager::PayAdvert(EGoodsType::diamond, diamondRewardValue); }});
}

void DiamondGuidePanel::OnHide() { SDKManager::RemoveIncentiveListener({this, &DiamondGuidePanel::UpdateBtn}); }

}  // namespace store
