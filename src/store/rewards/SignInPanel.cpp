#include "store/rewards/SignInPanel.h"

#include "doors/StorePanels.h"
#include "framework/base/Common.h"
#include "framework/base/Saved.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "platform/language/I18n.h"
#include "platform/services/RewardedAdvert.h"
#include "store/rewards/SignInCard.h"
#include "store/widgets/ADButton.h"

namespace store {

COMPONENT(SignInPanel)

namespace {

const RewardedAdvert DOUBLE{"每日签到", "ad_hotel_daily", "adjust_ad_hotel_daily"};

struct Record {
    Saved<SignInData> data{Common::SignInDataPath};
};

UnstableTimeManager& Time() { return UnstableTimeManager::Instance(); }
void SayTaken() { UIPanelManager::I().ShowTips(I18n::GetText("Sign_text_got")); }

}  // namespace

const SignInData& SignInPanel::Instance() { return *Session::Get<Record>().data; }
SignInData& SignInPanel::Change() { return Session::Get<Record>().data.Change(); }

void SignInPanel::ShowPanel(bool pop) {
    TutorialManager::Now().PopDaily = true;
    auto& panel = Instance().FirstMode() ? SIGN_IN_PANEL : SIGN_IN_TWO_PANEL;
    if (pop) UIPanelManager::I().EnqueuePanelPop(panel);
    else UIPanelManager::I().ShowPanel(panel);
}

void SignInPanel::UpdatePanel() {
    InitAd();
    DOUBLE.Offered();
}

void SignInPanel::OnStart() {
    obtain->onClick.Add({this, [this] { SignIn(false); }});
    signed_->onClick.Add(&SayTaken);
    networkError->onClick.Add({&Time(), &UnstableTimeManager::RequestTime});
    Time().Listeners.Add({this, &SignInPanel::OnTime});
    OnTime(Time().CurrentState);
    if (!Time().Valid()) Time().RequestTime();
    if (IsShown()) Load();
}

void SignInPanel::InitAd() { ad->Init("Hotel_button_offlineDouble", "Case_text_adloading", {this, &SignInPanel::OnAdClick}, true); }

void SignInPanel::OnTime(UnstableTimeManager::State state) {
    using enum UnstableTimeManager::State;
    if (state == None) return;
    loading->SetActive(state == Wait);
    networkError->node->SetActive(state == Failed);
    if (state != Nice) return ad->Active(false);
    InitAd();
    if (!Load()) ShowPanel(false);
}

bool SignInPanel::Load() {
    using enum SignInCard::State;
    const SignInData& data = Instance();
    if (data.FirstMode() != firstMode) {
        Close();
        return false;
    }
    configs = firstMode ? SignInGenerateConfigure::GenOne() : SignInGenerateConfigure::GenTwo();
    bool isDue = data.AllowSignIn();
    for (int i = 0, taken = data.DaysTaken(); i < SignInData::WEEK; ++i)
        days.at(i)->Load(configs[i], i < taken ? Completed : i == taken && isDue ? Valid : Invalid, messageBox.Get());
    obtain->node->Parent()->SetActive(isDue);
    signed_->node->Parent()->SetActive(!isDue);
    return true;
}

void SignInPanel::OnAdClick() {
    if (Time().Valid() && Load() && Instance().AllowSignIn()) DOUBLE.Watch({this, [this] { SignIn(true); }}, RewardedAdvert::countedLast);
}

void SignInPanel::SignIn(bool doubled) {
    if (!Time().Valid() || !Load()) return;
    const DayConfig* day = Change().SignIn(configs, doubled);
    if (!day) return SayTaken();
    UIPanelManager::I().EnqueueRewardPop({.levelReward = day->Prizes(doubled)});
    Load();
}

}  // namespace store
