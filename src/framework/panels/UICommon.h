#pragma once

// What the screens of all features have in common. The cases and the hotel have a UICommon of their own.
namespace UICommon {

// ---- bars and buttons at the screen's edges, in canvas units; the lower bar's height is UIPanelManager's ----
constexpr float MAIN_TOP_HEIGHT = 158, TOP_POS_Y = -120, TOP_BUTTON_POS_Y = -77.5f, BOTTOM_POS_Y = 240, BOTTOM_POS_Y_2 = 155;

// ---- panels that any feature may open ----
constexpr const char *TIPS_PANEL = "TipsPanel", *SETTING_PANEL = "SettingPanel", *STORE_PANEL = "StorePanel",
                     *LOADING_PANEL = "LoadingPanel", *LANGUAGE_PANEL = "LanguagePanel", *NOTOPEN_PANEL = "NotOpenPanel",
                     *REWARD_PANEL = "RewardPanel", *RATE_PANEL = "RatePanel", *NEW_RATE_PANEL = "NewRatePanel", *EXIT_PANEL = "ExitPanel",
                     *AP_GUIDE_PANEL = "APGuidePanel", *TIPS_REWARD_PANEL = "TipsRewardPanel", *DIAMOND_GUIDE_PANEL = "DiamondGuidePanel",
                     *QUESTIONNAIRE_PANEL = "QuestionnairePanel", *SIGN_IN_PANEL = "SignInPanel", *SIGN_IN_TWO_PANEL = "SignInTwoPanel",
                     *SOCIAL_PANEL = "SocialPanel", *WECHAT_PANEL = "WeChatPanel", *DECODE_STORE_PANEL = "DecodeStorePanel",
                     *SCREEN_TIME_PANEL = "ScreenTimePanel", *SCREEN_TIME_ATTENT_PANEL = "ScreenTimeAttentPanel",
                     *WARNING_PANEL = "WarningPanel", *AGE_GUIDE_PANEL = "AgeGuidePanel", *NETWORK_TIPS_PANEL = "NetworkTipsPanel",
                     *CLOUD_LOADING_PANEL = "CloudLoadingPanel", *TEST_FLIGHT_PANEL = "TestFlightPanel",
                     *NEW_CLOTHES_PANEL = "NewClothesPanel", *NEW_STORE_PANEL = "NewStorePanel", *STORE_DETAIL_PANEL = "StoreDetailPanel",
                     *NEW_REWARD_PANEL = "NewRewardPanel", *STORE_GIFT_GUIDE_PANEL = "StoreGiftGuidePanel",
                     *PURE_STORE_PANEL = "PureStorePanel", *PASS_PANEL = "PassPanel", *PASS_REWARD_PANEL = "PassRewardPanel",
                     *PASS_GUIDE_PANEL = "PassGuidePanel", *PASS_SALE_PANEL = "PassSalePanel",
                     *PASS_SALE_GUIDE_PANEL = "PassSaleGuidePanel", *PASS_UNLOCK_GUIDE_PANEL = "PassUnlockGuidePanel",
                     *PASS_TIPS_PANEL = "PassTipsPanel", *MONETIZE_STORE_PANEL = "MonetizeStorePanel", *LOGOUT_PANEL = "LogoutPanel",
                     *DELETE_TRAVEL_DATA_PANEL = "DeleteTravelDataPanel", *COMMON_COMPENSATE_PANEL = "CommonCompensatePanel";

}  // namespace UICommon
