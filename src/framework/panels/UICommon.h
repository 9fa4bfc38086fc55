#pragma once

// What the screens of all features have in common. The cases and the hotel have a UICommon of their own.
namespace UICommon {

// ---- bars and buttons at the screen's edges, in canvas units; the lower bar's height is UIPanelManager's ----
constexpr float MAIN_TOP_HEIGHT = 158, TOP_POS_Y = -120, TOP_BUTTON_POS_Y = -77.5f, BOTTOM_POS_Y = 240, BOTTOM_POS_Y_2 = 155;

// ---- panels that any feature may open ----
constexpr const char *TIPS_PANEL = "TipsPanel", *SETTING_PANEL = "SettingPanel", *LOADING_PANEL = "LoadingPanel",
                     *LANGUAGE_PANEL = "LanguagePanel", *NOTOPEN_PANEL = "NotOpenPanel", *EXIT_PANEL = "ExitPanel",
                     *SOCIAL_PANEL = "SocialPanel", *WECHAT_PANEL = "WeChatPanel", *SCREEN_TIME_PANEL = "ScreenTimePanel",
                     *SCREEN_TIME_ATTENT_PANEL = "ScreenTimeAttentPanel", *WARNING_PANEL = "WarningPanel",
                     *AGE_GUIDE_PANEL = "AgeGuidePanel", *NETWORK_TIPS_PANEL = "NetworkTipsPanel",
                     *CLOUD_LOADING_PANEL = "CloudLoadingPanel", *NEW_CLOTHES_PANEL = "NewClothesPanel", *LOGOUT_PANEL = "LogoutPanel",
                     *DELETE_TRAVEL_DATA_PANEL = "DeleteTravelDataPanel";

}  // namespace UICommon
