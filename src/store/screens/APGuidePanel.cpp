#include "store/screens/APGuidePanel.h"

#include "doors/StorePanels.h"
#include "framework/base/Utils.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "platform/language/I18n.h"
#include "store/core/StoreAdverts.h"
#include "store/core/StoreGiftPopManager.h"

namespace store {

COMPONENT(APGuidePanel)

static RewardedAdvert EnergyAdvert() { return StoreAdverts::AdvertFor(EGoodsType::ap, "体力,等待恢复"); }

void APGuidePanel::Show(const Args& args) {
    std::tie(internal) = AP_GUIDE_PANEL.Read(args);
    DialogPanel::Show(args);
}

void APGuidePanel::UpdatePanel() {
    UpdateText();
    EnergyAdvert().Offered();
    PropertyManager::AddApCallBack({this, &APGuidePanel::ApTimmerAction});
    ApTimmerAction({});
}

void APGuidePanel::UpdateText() {
    timmerGuideText->SetText(I18n::GetFormattedText("Case_text_energyrecover", {Common::REAL_AP_RECOVER_TIMECOLD / 60, 1}));
    adButton->Init(I18n::GetFormattedText("Case_button_energyad2", {Common::REWARD_AP}), I18n::GetText("Case_text_adloading"),
                   {this, &APGuidePanel::AdBtnClick}, false);
}

void APGuidePanel::ApTimmerAction(TimeSpan left) {
    bool grows = PropertyManager::PropertySaveData().showTimmer();
    timmerText->SetText(grows ? Utils::ToStringFormat(left, Common::DT_FORMAT_MINUTE) : Common::TIME_NONE);
    timmerText->node->SetActive(grows);
    timmerGuideText->node->SetActive(grows);
    titleText->SetActive(!grows);
}

void APGuidePanel::OnHide() { PropertyManager::RemoveApCallBack({this, &APGuidePanel::ApTimmerAction}); }

// The reward's pop-up comes last, and so lies over the offer.
void APGuidePanel::AdBtnClick() {
    EnergyAdvert().Watch({this, [this] {
        Close();
        StoreAdverts::PayAdvert(EGoodsType::ap, Common::REWARD_AP, GoodsEnum::ap_30, std::nullopt);
    }});
}

void APGuidePanel::MoreBtnClick() {
    HideThis();
    UIPanelManager::I().ShowStorePanel(StoreType::Ap, true, internal, &StoreGiftPopManager::OfferEnergyGift, false, true);
}

void APGuidePanel::Close() {
    HideThis();
    StoreGiftPopManager::OfferEnergyGift();
}

}  // namespace store
