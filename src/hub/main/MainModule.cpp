/*
 * Carries messages from the module side over to the panels, so that other features can reach the
 * hub's screen without knowing it. Init registers a few handlers that do some work of their own,
 * and then a long row of one-to-one relays. Relay ties a module message to a panel message, and
 * ToScreen sends it on when it arrives, bringing back an answer if the message has one. MainHelper
 * takes the same road: its notification comes back in through a relay set up here.
 */
#include "hub/main/MainModule.h"

#include "doors/Main.h"
#include "doors/MainPanel.h"
#include "doors/Offers.h"
#include "doors/StorePanels.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "store/rewards/QuestionnaireManager.h"
#include "store/rewards/SignInPanel.h"

namespace hub {

MODULE(Main, MainModule)

namespace {

// One message about profit fans out into four, so the sender needn't know which displays show the
// player's property.
void RefreshCurrencies() {
    UIPanelManager& panels = UIPanelManager::I();
    panels.Notification(Main_Coin_refresh);
    panels.Notification(Main_refreshStar);
    panels.Notification(PureStore_refreshProperty);
    panels.Notification(NewStore_refreshProperty);
}

// The sign-in button in MainPanel passes false and opens the panel without asking. Here
// AllowSignIn must agree first.
void OfferSignIn() {
    if (store::SignInPanel::Instance().AllowSignIn()) store::SignInPanel::ShowPanel(true);
}

void AskAboutFloor(int floor) { store::QuestionnaireManager::ShowPanel(store::QuestionnaireTrigger::hotel, std::to_string(floor)); }

// The message's result type picks the branch while compiling. A void message is simply sent; any
// other goes through NotificationFunc, whose answer is returned to the module that asked.
template <class R, class... A>
R ToScreen(const PanelMessage<R(A...)>& message, A... values) {
    if constexpr (std::is_void_v<R>) UIPanelManager::I().Notification(message, values...);
    else return UIPanelManager::I().NotificationFunc(message, values...);
}

}  // namespace

// R and A are deduced from both messages at once, so a pair whose results or arguments differ
// won't compile. A new relay therefore needs the same signature on both sides.
template <class R, class... A>
void MainModule::Relay(const ModuleMessage<R(A...)>& heard, const PanelMessage<R(A...)>& told) {
    // The panel message is captured by copy, since the lambda runs long after the reference passed
    // to Relay may have ended.
    On(heard, {this, [told](A... values) { return ToScreen(told, values...); }});
}

void MainModule::Init() {
    UIPanelManager& panels = UIPanelManager::I();
    panels.AddPanelStackBase(MAIN_PANEL.name);
    for (const char* window : {SIGN_IN_PANEL.name, SIGN_IN_TWO_PANEL.name, COMMON_COMPENSATE_PANEL.name, REWARD_PANEL.name,
                               NEW_RATE_PANEL.name, STORE_GIFT_GUIDE_PANEL.name})
        panels.SetPopWindow(window);

    On(MSG_PROFIT_REFRESH, &RefreshCurrencies);
    On(MSG_Main_offerSignIn, &OfferSignIn);
    On(MSG_Main_floorBought, &AskAboutFloor);
    // An empty tab is passed on as it is, and MainPanel::Show takes it for the hotel.
    On(MSG_MAIN_PANEL_Open,
       {this, [](std::optional<int> tab, bool themeChanged) { UIPanelManager::I().ShowPanel(MAIN_PANEL, tab, themeChanged); }});

    // Not all pairs share a name: MSG_Main_FirstBtnCheck goes to Main_FirstPayBtn, and
    // MSG_Main_VipMark to Main_ShowVIP_Mark. Look up the pair here when following a message from
    // sender to screen.
    Relay(MSG_Main_dealFurnitureStar, Main_dealFurnitureStar);
    Relay(MSG_Main_storeRedMark, Main_storeRedMark);
    Relay(MSG_Main_Skin_Change, Main_Skin_Change);
    Relay(MSG_Main_Skin_RedMark, Main_Skin_RedMark);
    Relay(MSG_Main_fakeHide, Main_fakeHide);
    Relay(MSG_Main_murderRedMark, Main_murderRedMark);
    Relay(MSG_Main_hotel_open, Main_hotel_open);
    Relay(MSG_Main_tutorial_enter, Main_tutorial_enter);
    Relay(MSG_Main_changeStoreTypeForce, Main_changeStoreTypeForce);
    Relay(MSG_Main_DemandView_remove, Main_DemandView_remove);
    Relay(MSG_Main_DemandView_add, Main_DemandView_add);
    Relay(MSG_Main_taskMark, Main_taskMark);
    Relay(MSG_Main_hotelEventHideGuide, Main_hotelEventHideGuide);
    Relay(MSG_Main_tutorial_Offline, Main_tutorial_Offline);
    Relay(MSG_Main_decode_open, Main_decode_open);
    Relay(MSG_Main_tutorial_decode_enter, Main_tutorial_decode_enter);
    Relay(MSG_Main_tutorial_Display, Main_tutorial_Display);
    Relay(MSG_Main_DemandView_Refresh, Main_DemandView_Refresh);
    Relay(MSG_Main_tutorial_publicity_click_complete, Main_tutorial_publicity_click_complete);
    Relay(MSG_Main_mode_change, Main_mode_change);
    Relay(MSG_Main_DemandView_init, Main_DemandView_init);
    Relay(MSG_Main_hotelEvent_DetailInit, Main_hotelEvent_DetailInit);
    Relay(MSG_Main_StarDetail_hide, Main_StarDetail_hide);
    Relay(MSG_Main_questionnaire_refresh, Main_questionnaire_refresh);
    Relay(MSG_MAIN_Festival_BatFly, Main_Festival_BatFly);
    Relay(MSG_Main_DemandView_Attent, Main_DemandView_Attent);
    // MainPanel::HideBtnsWithPanel also sends Main_DiaryGuide directly, so its listeners hear from
    // two sides.
    Relay(MSG_Main_DiaryGuide_Show, Main_DiaryGuide);
    Relay(MSG_Main_Tut_Task, Main_Tut_Task);
    Relay(MSG_Main_HotelThemeBtn, Main_HotelThemeBtn);
    Relay(MSG_Main_FirstBtnCheck, Main_FirstPayBtn);
    Relay(MSG_Main_TestFlightBtn, Main_TestFlightBtn);
    Relay(MSG_Main_Travel_RefreshBtnShow, Main_Travel_RefreshBtnShow);
    Relay(MSG_Main_Travel_BtnShow, Main_Travel_BtnShow);
    Relay(MSG_Main_Travel_RoomInfoShow, Main_Travel_RoomInfoShow);
    Relay(MSG_Main_Travel_MailRedMark, Main_Travel_MailRedMark);
    Relay(MSG_Main_Skin_Enter_Store, Main_Skin_Enter_Store);
    Relay(MSG_Main_Travel_Open, Main_Travel_Open);
    Relay(MSG_Main_DemandView_Clear, Main_DemandView_Clear);
    Relay(MSG_Main_VipMark, Main_ShowVIP_Mark);
    Relay(MSG_Main_StoreShake, Main_StoreShake);
    Relay(MSG_Main_PassOpen, Main_PassOpen);
    Relay(MSG_Main_PassRedmark, Main_PassRedMark);

    // Going by their names, these ask for a button. They need no separate form, because ToScreen
    // returns whatever result a message declares.
    Relay(MSG_Main_Get_MurderBtn, Main_Get_MurderBtn);
    Relay(MSG_Main_getIllustratedBtn, Main_getIllustratedBtn);
    Relay(MSG_Main_GetServiceBtn, Main_GetServiceBtn);
    Relay(MSG_Main_getHotelBtn, Main_getHotelBtn);
    Relay(MSG_Main_HotelThemeBtnGet, Main_HotelThemeBtnGet);
    Relay(MSG_Main_Travel_Get_Btn, Main_Travel_Get_Btn);
    Relay(MSG_Main_GetPassBtn, Main_GetPassBtn);
}

// MainPanel::UpdatePanel asks for the Main module to be entered. The windows named in Init don't
// wait for that.
void MainModule::Enter() {
    for (const char* window : {QUESTIONNAIRE_PANEL.name, TEST_FLIGHT_PANEL.name}) UIPanelManager::I().SetPopWindow(window);
}

void MainModule::Exit() { UIPanelManager::I().HidePanel(MAIN_PANEL); }

void MainHelper::CheckQuestionnaireBtnShow() {
    // The order matters: FirstTime is asked only while hotel_questionnaire is unset, so its one
    // chance isn't used up for a player who has that flag.
    if (!TutorialManager::Data().hotel_questionnaire && TutorialManager::FirstTime(&TutorialData::hotel_questionBtnShow))
        ModuleManager::I().Notification(MSG_Main_questionnaire_refresh);
}

}  // namespace hub
