#include "hotel/screens/themes/HotelSwitchSubContent.h"

#include "framework/base/Utils.h"
#include "hotel/economy/HotelManagers.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(HotelSwitchSubContent)

constexpr float OffsetHeight = 656, OffsetHeight_Unknown = 544, POS_Y_TITLE_NORMAL = -538, POS_Y_TITLE_UNKNOWN = -392,
                TITLE_WIDTH_MAX = 380;

void HotelSwitchSubContent::InitDisplay(HotelTheme theme, Action<> ok, Action<> close) {
    OkClickCall = std::move(ok);
    CloseClickCall = std::move(close);
    bool comingSoon = theme == HotelTheme::other, open = HotelPropertyManager::I().ThemeIsUnlock(theme);
    logoImg->SetPicture(logoSprites.at(static_cast<int>(theme)));
    logoImg->SetNativeSize();
    titleImg->node->SetActive(!comingSoon);
    ShowTitle(theme);

    const char* description = ByTheme(theme, "Hotel_switch_text_initial", "Hotel_switch_text_terror", "Hotel_switch_text_seabed");
    detailText->SetText(I18n::GetText(comingSoon ? "Hotel_switch_text_comingSoon" : description));
    detailText->node->SetAnchoredY(comingSoon ? POS_Y_TITLE_UNKNOWN : POS_Y_TITLE_NORMAL);
    node->SetHeight(detailText->node->Height() + (comingSoon ? OffsetHeight_Unknown : OffsetHeight));

    lockMark->SetActive(!open && !comingSoon);
    btnLockMark->SetActive(!open);
    coinsMark->SetActive(HotelPropertyManager::I().CoinsWaitIn(theme));
    okBtn->node->SetActive(!comingSoon && theme != HotelCommon::ShownTheme());
    btnImg->SetPicture(btnSprites[!open]);
    okText->SetText(I18n::GetText(open ? "Hotel_switch_button_enter" : "Hotel_text_newhotelunlock"));
}

void HotelSwitchSubContent::ShowTitle(HotelTheme theme) {
    bool hasLogo = theme == HotelTheme::terror || theme == HotelTheme::sea;
    titleImg->SetColor(Utils::GetColor(ByTheme(theme, "578AEA", "46557E", "4DABFF")));
    titleText->SetText(
        I18n::GetText(ByTheme(theme, "Hotel_switch_title_initial", "Hotel_switch_title_terror", "Hotel_switch_title_seabed")));
    titleText->node->SetWidth(std::min(titleText->WantedSize(node->Width()).x, TITLE_WIDTH_MAX));
    titleText->node->SetAnchoredPosition({hasLogo ? 20.f : 0, 0});
    titleLogoImg->node->SetActive(hasLogo);
    if (!hasLogo) return;
    titleLogoImg->SetPicture(titleLogoSps[theme == HotelTheme::sea]);
    titleLogoImg->SetNativeSize();
}

}  // namespace hotel
