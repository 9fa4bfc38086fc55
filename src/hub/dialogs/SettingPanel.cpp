/*
 * Wires the settings rows to the user's data, the platform services and other panels. OnStart
 * binds the buttons once, while UpdatePanel sets which rows show, the switch pictures and the text
 * direction. Signing out and deleting data report back through actions handed to their panels, and
 * a deletion may leave travelFlag set for OnHide to act on.
 */
#include "hub/dialogs/SettingPanel.h"

#include "doors/Account.h"
#include "doors/Travel.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/UserManager.h"
#include "framework/widgets/ReadingRow.h"
#include "platform/services/OnlineParamManager.h"
#include "platform/services/SDKManager.h"

namespace hub {

COMPONENT(SettingPanel)

static void Rate() {
    SDKManager::Rate(SDKManager::Rate_External);
    SDKManager::OnEventQv_Array({{"event_name", "button_click"}, {"button_id", "setting_rate"}});
}

void SettingPanel::OnStart() {
    ListPanel::OnStart();
    lanBtn->onClick.Add({this, [] { UIPanelManager::I().ShowPanel(UICommon::LANGUAGE_PANEL); }});
    vibrateBtn->onClick.Add({this, &SettingPanel::VibrateBtnClick});
    musicBtn->onClick.Add({this, &SettingPanel::MusicBtnClick});
    rateBtn->onClick.Add(&Rate);
    shareBtn->onClick.Add(&SDKManager::Share);
    fdBtn->onClick.Add(&SDKManager::FeedBack);
    ppBtn->onClick.Add(&SDKManager::PrivatePolicy);
    tsBtn->onClick.Add(&SDKManager::TermsOfService);
    // The lambdas below copy these two actions, because the locals are gone by the time a button
    // is tapped.
    Action<> signedOut{this, &SettingPanel::RefreshLogBtn};
    Action<bool> deleted{this, &SettingPanel::DeleteCallBack};
    signOutBtn->onClick.Add({this, [signedOut] { UIPanelManager::I().ShowPanel(UICommon::LOGOUT_PANEL, signedOut); }});
    logoutBtn->onClick.Add({this, [deleted] { UIPanelManager::I().ShowPanel(UICommon::DELETE_TRAVEL_DATA_PANEL, deleted); }});
}

void SettingPanel::UpdatePanel() {
    using enum ESettingMenu;
    // Forgets an earlier deletion, so that OnHide enters the modules again only for one reported
    // after this.
    travelFlag = false;
    // These five rows depend on the online parameters alone; the sign-out row also needs a login
    // and is handled by RefreshLogBtn.
    for (auto [row, entry] :
         {std::pair{rateBtn, Rate}, {fdBtn, FeedBack}, {shareBtn, Share}, {ppBtn, PrivacyPolicy}, {tsBtn, TermsOfService}})
        row->node->SetActive(OnlineParamManager::Enable(entry));
    RefreshLogBtn();
    RefreshSwitches();
    UpdateText();
    ScrollToTop();
}

void SettingPanel::UpdateText() {
    for (Node* row : scrollRect->content->Children()) {
        row->Get<ReadingRow>()->FollowLanguage();
        bool hasArrow = row != vibrateBtn->node && row != musicBtn->node;  // a switch's tick is never turned round
        // Mirrors the arrow for right-to-left languages by a scale of -1, and sets 1 again when
        // the language changes back.
        if (hasArrow) row->FindBelow("sign")->SetScale({UserManager::RTL() ? -1.f : 1.f, 1});
    }
}

void SettingPanel::OnHide() {
    if (travelFlag) ModuleManager::I().ModuleEnter(ModuleType::Account | ModuleType::Travel);  // the deletion has ended both
}

void SettingPanel::VibrateBtnClick() {
    UserManager::Change().vibrate ^= true;
    RefreshSwitches();
}

void SettingPanel::MusicBtnClick() {
    UserManager::Change().music ^= true;
    // Read after the flip and inverted: turning music on gives Mute(false).
    AudioManager::Mute(!UserManager::UserData().music);
    RefreshSwitches();
}

void SettingPanel::RefreshSwitches() {
    // The order of sprites matters: vibration uses 0 for on and 1 for off, music 2 and 3. Fewer
    // than four pictures would make at() throw.
    vibrateImg->SetPicture(sprites.at(UserManager::UserData().vibrate ? 0 : 1));
    musicImg->SetPicture(sprites.at(UserManager::UserData().music ? 2 : 3));
}

void SettingPanel::RefreshLogBtn() {
    // Called again after a sign-out or a deletion, since either can change the login flag.
    signOutBtn->node->SetActive(ModuleManager::I().Invoke(MSG_Get_Account_LoginFlag) && OnlineParamManager::Enable(ESettingMenu::SignOut));
}

void SettingPanel::DeleteCallBack(bool wasTravelling) {
    RefreshLogBtn();
    // Only remembered here; OnHide enters the modules once this screen goes away.
    travelFlag = wasTravelling;
}

}  // namespace hub
