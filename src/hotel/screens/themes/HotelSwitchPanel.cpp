#include "hotel/screens/themes/HotelSwitchPanel.h"

#include "doors/TutorialPanel.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelManagers.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(HotelSwitchPanel)

void HotelSwitchPanel::OnStart() {
    leftBtn->onClick.Add({this, [this] { ChangeSub(true); }});
    rightBtn->onClick.Add({this, [this] { ChangeSub(false); }});
}

void HotelSwitchPanel::UpdatePanel() {
    subIndex = 0;
    subTheme = HotelCommon::ShownTheme();
    ShowContent(1);
    TutorialManager::Change().hotel_themeSwitch = true;
    UIPanelManager::I().Notification(Tutorial_nextStep, {TutMode::hotel_themeBtn});
}

void HotelSwitchPanel::ShowContent(int side) {
    // The very first time it moves on by itself, to show that there is more.
    Action<> grown;
    if (subTheme == HotelTheme::normal && !TutorialManager::Data().hotel_themeSwitch) grown = {this, [this] { ChangeSub(false); }};
    SlidingCard::Turn(*sub1, *sub2, subIndex++, node->Width() * side, grown)
        .InitDisplay(subTheme, {this, &HotelSwitchPanel::OKBtnClick}, {this, [this] { HideThis(); }});
    leftBtn->node->SetActive(subTheme != HotelTheme::normal);
    rightBtn->node->SetActive(subTheme != HotelTheme::other);
    auto coinsWait = [](HotelTheme theme) { return HotelPropertyManager::I().CoinsWaitIn(theme); };
    leftMark->SetActive(std::ranges::any_of(ALL_THEMES, [=, this](HotelTheme theme) { return theme < subTheme && coinsWait(theme); }));
    rightMark->SetActive(std::ranges::any_of(ALL_THEMES, [=, this](HotelTheme theme) { return theme > subTheme && coinsWait(theme); }));
}

void HotelSwitchPanel::ChangeSub(bool left) {
    if (subTheme == (left ? HotelTheme::normal : HotelTheme::other)) return;
    int side = left ? -1 : 1;
    subTheme = static_cast<HotelTheme>(static_cast<int>(subTheme) + side);
    ShowContent(side);
}

void HotelSwitchPanel::OKBtnClick() {
    if (HotelPropertyManager::I().ThemeIsUnlock(subTheme)) {
        HideThis();
        return HotelManagers::I().SwitchHotel(subTheme);
    }
    if (subTheme != HotelTheme::terror && subTheme != HotelTheme::sea)
        return UIPanelManager::I().ShowTips(I18n::GetText("Hotel_text_unlocked"));
    int level = subTheme == HotelTheme::sea ? HotelCommon::THEME_UNLOCK_SEA : HotelCommon::THEME_UMLOCK_TERROR;
    UIPanelManager::I().ShowTips(I18n::GetFormattedText("Hotel_tip_terrorunlock", {level}));
}

bool HotelSwitchPanel::Escape() {
    HideThis();
    return true;
}

}  // namespace hotel
