#include "hotel/screens/money/NewOfflinePanel.h"

#include "framework/base/ABTestManager.h"
#include "framework/base/Utils.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/widgets/PurseTexts.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/economy/PayDiamonds.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/HotelPanels.h"
#include "platform/language/I18n.h"
#include "platform/services/OnlineParamManager.h"

namespace hotel {

COMPONENT(NewOfflinePanel)

using namespace HotelCommon;

constexpr const char *AD_TEXT = "Hotel_button_offlineAD", *DIAMOND_TEXT = "Hotel_button_offlineDiamond";

void NewOfflinePanel::OnAwake() { On(OfflinePanel_refreshProfit, {this, &NewOfflinePanel::RefreshTopBar}); }

void NewOfflinePanel::InitLayout() {
    OfflinePanel::InitLayout();
    topBar->SetAnchoredY(UICommon::TOP_POS_Y - UIPanelManager::I().GetSafeAreaTop());
}

void NewOfflinePanel::UpdatePanel() {
    bool daily = ABTestManager::Hotel_RES();
    for (Node* part : {normalCon.Get(), timeGuide.Get()}) part->SetActive(!daily);
    for (Node* part : {resCon.Get(), coinSpText->node}) part->SetActive(daily);
    OfflinePanel::UpdatePanel();
    RefreshTopBar();
}

void NewOfflinePanel::OnUpdate() {
    OfflinePanel::OnUpdate();
    if (ABTestManager::Hotel_RES()) ShowResetTime();
}

void NewOfflinePanel::RefreshTopBar() { PurseTexts{.energy = apText, .diamonds = diamondText}.Refresh(); }

// ---- offers ----

bool NewOfflinePanel::MayDouble() const { return !ABTestManager::Hotel_RES(); }

void NewOfflinePanel::ShowOffers(bool doubles) {
    if (ABTestManager::Hotel_RES()) return ShowDailyOffers();
    OfflinePanel::ShowOffers(doubles);
    ShowAmount(*diamondButton->node, *diamondValueText, doubles);
    diamondButton->Init(HotelRV_DiamondCost, doubles ? "Hotel_button_offlineDouble" : DIAMOND_TEXT,
                        {this, &NewOfflinePanel::DiamondBtnClick}, true);
}

void NewOfflinePanel::ShowDailyOffers() {
    HotelPropertyManager& hotel = HotelPropertyManager::I();
    hotel.CheckDaily();
    int limit = OnlineParamManager::OfflineMaxLimit(), parts = std::max(OnlineParamManager::OfflinePartPerAd(), 1);
    int adsLeft = limit - hotel.HotelStoreSaveData().adTimes_Offline, buysLeft = limit - hotel.HotelStoreSaveData().apTimes_Offline;
    resPartNum = hotel.GetOfflineProfitWithSecond(static_cast<int>(hotel.OfflineCap().TotalSeconds())) / static_cast<double>(parts);

    ShowDailyClaim(*resAdBtn->node, resPartNum, adsLeft);
    if (adsLeft > 0) {
        resAdBtn->Init(AD_TEXT, AD_LOADING_TEXT, {this, [this] { Watch({this, [this] { PayPartAndEarnings(true); }}); }}, true);
        AdvertOffered();
    } else {
        resAdBtn->InitWithDisable(AD_TEXT, true);
    }

    apMaxFlag = buysLeft <= 0;
    ShowDailyClaim(*resApBtn->node, resPartNum, buysLeft);
    resApBtn->node->Get<ButtonPro>()->interactable = !apMaxFlag;
    resApBtn->node->Get<Image>()->SetPicture(resApBtnSps.at(apMaxFlag));
    resApBtn->Init(HotelRV_DiamondCost, DIAMOND_TEXT, {this, &NewOfflinePanel::DiamondBtnClick}, true);

    BigNum perHour = hotel.GetOfflineProfitWithSecond(static_cast<int>(SecondPerHour));
    coinSpText->SetText(I18n::GetFormattedText("Hotel_text_offlineRate", {perHour.ToString()}));
    ShowResetTime();
}

void NewOfflinePanel::ShowDailyClaim(Node& button, BigNum part, int left) {
    Text& amount = *button.FindBelow("valueText")->Get<Text>();
    WriteGain(amount, part);
    amount.node->SetActive(left > 0);
    button.FindBelow("resetText")->SetActive(left <= 0);
    button.FindBelow("leftText")->Get<Text>()->SetText(std::to_string(std::max(left, 0)));
}

void NewOfflinePanel::ShowResetTime() {
    DateTime tomorrow = DateTime(*HotelPropertyManager::I().HotelStoreSaveData().offlineDT) + TimeSpan::Days(1);
    for (auto& text : resetTexts) text->SetText(Utils::ToStringFormat(std::max(tomorrow - Now(), TimeSpan()), R"(hh\:mm\:ss)"));
}

// ---- claims ----

void NewOfflinePanel::DiamondBtnClick() {
    if (apMaxFlag || !PayDiamonds(HotelRV_DiamondCost, "hotel_moreReward")) return;
    if (ABTestManager::Hotel_RES()) return PayPartAndEarnings(false);
    HotelPropertyManager::I().OfflineTimeADD(false);
    Pay(RaisedAmount());
}

void NewOfflinePanel::ResAPBtnClick() {
    if (apMaxFlag) return;
    if (PropertyManager::UserGetAP() < HotelRES_offlineApCost) {
        UIPanelManager::I().ShowStorePanel(StoreType::Ap, true, false);
        return UIPanelManager::I().ShowTips(I18n::GetText("Case_text_energylack"));
    }
    PropertyManager::UserReduceAP(HotelRES_offlineApCost);
    PayPartAndEarnings(false);
}

// Every claim ends the earnings: without them, a paid one could give less than the free one.
void NewOfflinePanel::PayPartAndEarnings(bool forAdvert) {
    HotelPropertyManager::I().OfflineTimeADD(forAdvert);
    Pay(resPartNum + Earned());
}

}  // namespace hotel
