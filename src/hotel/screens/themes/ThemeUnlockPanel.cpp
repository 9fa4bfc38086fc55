#include "hotel/screens/themes/ThemeUnlockPanel.h"

#include "hotel/economy/HotelManagers.h"
#include "hotel/records/HotelPanels.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(ThemeUnlockPanel)

constexpr float UNLOCK_MARGIN = 660;

void ThemeUnlockPanel::Show(const Args& args) {
    std::tie(curTheme) = THEME_UNLOCK_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void ThemeUnlockPanel::UpdateText() {
    const char* news = curTheme == HotelTheme::sea ? "Hotel_switch_text_seaGuide" : "Hotel_switch_text_terrorGuide";
    logoImg->SetPicture(logoSps.at(static_cast<int>(curTheme)));
    logoImg->SetNativeSize();
    detailText->SetText(I18n::GetText(news));
    TweenTarget->SetHeight(detailText->node->Height() + UNLOCK_MARGIN);
}

void ThemeUnlockPanel::OkBtnClick() {
    HideThis(true);
    HotelManagers::I().SwitchHotel(curTheme);
}

}  // namespace hotel
