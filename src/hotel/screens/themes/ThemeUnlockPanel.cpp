#include "hotel/screens/themes/ThemeUnlockPanel.h"

#include "hotel/economy/HotelManagers.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/themes/ThemeAccess.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(ThemeUnlockPanel)

constexpr float OFF_HEIGHT_PANEL = 660;

void ThemeUnlockPanel::Show(const Args& args) {
    std::tie(curTheme) = THEME_UNLOCK_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void ThemeUnlockPanel::UpdateText() {
    bool built = ThemeIsBuilt(curTheme);
    const char* news = curTheme == HotelTheme::sea ? "Hotel_switch_text_seaGuide" : "Hotel_switch_text_terrorGuide";
    logoImg->SetPicture(logoSps.at(static_cast<int>(curTheme)));
    logoImg->SetNativeSize();
    okText->SetText(I18n::GetText(built ? "Hotel_switch_button_enter" : "Hotel_btn_iknow"));
    detailText->SetText(I18n::GetText(built ? news : "Hotel_switch_text_comingSoon"));
    TweenTarget->SetHeight(detailText->node->Height() + OFF_HEIGHT_PANEL);
}

void ThemeUnlockPanel::OkBtnClick() {
    HideThis(true);
    if (ThemeIsBuilt(curTheme)) HotelManagers::I().SwitchHotel(curTheme);
}

}  // namespace hotel
