#pragma once
#include <string>

#include "doors/Message.h"
#include "engine/base/Action.h"

enum class TipsMode;
enum class NetworkTipsMode { error, loading };

// What the screens of all features have in common. The cases and the hotel have a UICommon of their own.
namespace UICommon {

// ---- bars and buttons at the screen's edges, in canvas units; the lower bar's height is UIPanelManager's ----
constexpr float MAIN_TOP_HEIGHT = 158, TOP_POS_Y = -120, TOP_BUTTON_POS_Y = -77.5f, BOTTOM_POS_Y = 240, BOTTOM_POS_Y_2 = 155;

// ---- panels that any feature may open ----
constexpr Panel<> SETTING_PANEL{"SettingPanel"}, LANGUAGE_PANEL{"LanguagePanel"}, LOADING_PANEL{"LoadingPanel"}, EXIT_PANEL{"ExitPanel"};
constexpr Panel<> NOTOPEN_PANEL{"NotOpenPanel"}, NEW_CLOTHES_PANEL{"NewClothesPanel"}, WARNING_PANEL{"WarningPanel"};
constexpr Panel<> SOCIAL_PANEL{"SocialPanel"}, WECHAT_PANEL{"WeChatPanel"};
constexpr Panel<std::string, TipsMode> TIPS_PANEL{"TipsPanel"};
constexpr Panel<NetworkTipsMode> NETWORK_TIPS_PANEL{"NetworkTipsPanel"};
// Called once the clouds are closed; what flies out of them, by the hotel's theme; called once they are open again.
constexpr Panel<Action<>, int, Action<>> CLOUD_LOADING_PANEL{"CloudLoadingPanel"};
constexpr Panel<Action<>> SCREEN_TIME_PANEL{"ScreenTimePanel"};  // called when the player declines
constexpr Panel<> SCREEN_TIME_ATTENT_PANEL{"ScreenTimeAttentPanel"};
constexpr Panel<Action<>> AGE_GUIDE_PANEL{"AgeGuidePanel"};                       // called once it is closed
constexpr Panel<Action<>> LOGOUT_PANEL{"LogoutPanel"};                            // called once the player is logged out
constexpr Panel<Action<bool>> DELETE_TRAVEL_DATA_PANEL{"DeleteTravelDataPanel"};  // once deleted: whether travel was on the screen

}  // namespace UICommon
