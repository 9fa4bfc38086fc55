#include "hotel/screens/money/OfflinePanel.h"

#include <fmt/format.h>

#include "doors/HotelPanel.h"
#include "doors/TutorialPanel.h"
#include "engine/base/Clock.h"
#include "framework/base/Utils.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/records/HotelCommon.h"
#include "platform/language/I18n.h"
#include "platform/services/ProfitReport.h"
#include "platform/services/RewardedAdvert.h"
#include "store/widgets/TipsRewardData.h"

namespace hotel {

COMPONENT(OfflinePanel)

constexpr float FILL_WIDTH_MIN = 56, FILL_WIDTH_MAX = 677, REFRESH_SECONDS = 1;

static RewardedAdvert MoreAdvert() { return {"累积双倍", "ad_hotel_moreReward", "adjust_ad_hotel_offline"}; }

void OfflinePanel::OnStart() { okBtn->onClick.Add({this, &OfflinePanel::OkBtnClick}); }

void OfflinePanel::UpdatePanel() {
    changeState = false;
    baseNum = HotelPropertyManager::I().GetOfflineProfitWithSecond(static_cast<int>(HotelCommon::OFFLINE_MAX.TotalSeconds()));
    ShowOffers(false);
    UIPanelManager::I().Notification(Tutorial_nextStep, {TutMode::hotel_offline});
    UpdateProcess();
}

void OfflinePanel::OnUpdate() {
    timmer += Session::Get<Clock>().Delta();
    if (timmer >= REFRESH_SECONDS) UpdateProcess();
}

void OfflinePanel::OnHide() {
    if (TutorialManager::Now().HotelDemandTutorial && !TutorialManager::Data().hotel_serviceCar)
        UIPanelManager::I().Notification(Hotel_Tutorial_ServiceCar);
}

void OfflinePanel::UpdateProcess() {
    timmer = 0;
    tempNum = Earned();
    TimeSpan away = std::max(Now() - HotelPropertyManager::I().GetOfflineDTMark(), TimeSpan());
    if (MayDouble() && !changeState && away >= HotelCommon::OFFLINE_MAX) ShowOffers(changeState = true);

    TimeSpan cap = HotelPropertyManager::I().OfflineCap();
    float share = away < cap ? static_cast<float>(away.TotalSeconds() / cap.TotalSeconds()) : 1;
    maxText->SetText(I18n::GetFormattedText("Hotel_text_offlineMax", {fmt::format("{:g}", cap.TotalHours())}));
    fillRect->SetWidth(std::lerp(FILL_WIDTH_MIN, FILL_WIDTH_MAX, share));
    bool days = ShowsDays() && away > TimeSpan::Days(1);
    timeText->SetText("<sprite=0>" + Utils::ToStringFormat(away, days ? R"(dd\.hh\:mm\:ss)" : R"(hh\:mm\:ss)"));
    coinText->SetText(tempNum.Power() == 0 ? std::to_string(static_cast<int>(tempNum.Mantissa())) : tempNum.ToString());
}

// ---- offers ----

void OfflinePanel::ShowOffers(bool doubles) {
    ShowAmount(*adButton->node, *adValueText, doubles);
    adButton->Init(doubles ? "Hotel_button_offlineDouble" : "Hotel_button_offlineAD", AD_LOADING_TEXT,
                   {this, [this] { Watch({this, [this] { Pay(RaisedAmount()); }}); }}, true);
    if (!doubles) AdvertOffered();
}

void OfflinePanel::ShowAmount(Node& button, Text& amount, bool doubles) {
    WriteGain(amount, baseNum);
    amount.node->SetActive(!doubles);
    button.Child("label")->SetAnchoredPosition(doubles ? POS_AD_TEXT_NORMAL : POS_AD_TEXT);
}

void OfflinePanel::WriteGain(Text& text, BigNum coins) { text.SetText("<sprite=0>+" + coins.ToString()); }

void OfflinePanel::AdvertOffered() { MoreAdvert().Offered(); }

void OfflinePanel::Watch(Action<> watched) { MoreAdvert().Watch(std::move(watched), RewardedAdvert::countedLast); }

// ---- claims ----

BigNum OfflinePanel::Earned() { return HotelPropertyManager::I().GetOfflineProfit(false); }

void OfflinePanel::OkBtnClick() {
    if (tempNum.IsZero()) Close();
    else Pay(tempNum, "hotel_offline");
}

void OfflinePanel::Pay(BigNum coins, const char* key) {
    HotelPropertyManager::I().ClearOffline();
    PropertyManager::UserAddProfit(coins);
    UIPanelManager::I().ShowTipsReward(TipsRewardData{TipsRewardMode::coin, node->Position(), HOTEL_PANEL.name, true});
    AudioManager::PlayCollectCoin();
    TaskManager::Check_CollectCoin(coins);
    Close();
    ProfitReport{key}.Gained({{LevelRewardType::coin, coins}});
}

}  // namespace hotel
