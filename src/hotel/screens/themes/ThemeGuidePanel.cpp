#include "hotel/screens/themes/ThemeGuidePanel.h"

#include "doors/Main.h"
#include "doors/TutorialPanel.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/records/HotelPanels.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(ThemeGuidePanel)

constexpr const char* LETTERS[] = {"Hotel_switch_text_terrorLetter", "Hotel_text_gardenLetter", "Hotel_switch_text_seaLetter"};
constexpr float GUIDE_MARGIN = 744, FLIGHT_SECONDS = 0.3f;

void ThemeGuidePanel::OnStart() {
    okBtn->onClick.Add({this, [this] { HideThis(true); }});
}

void ThemeGuidePanel::Show(const Args& args) {
    std::tie(type) = THEME_GUIDE_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void ThemeGuidePanel::UpdateText() {
    logoImg->SetPicture(logoSps.at(static_cast<int>(type)));
    detailText->SetText(I18n::GetText(LETTERS[static_cast<int>(type)]));
    TweenTarget->SetHeight(detailText->node->Height() + GUIDE_MARGIN);
}

void ThemeGuidePanel::QuitAnimation(bool destroy, bool force) {
    Node* gate = type == ThemeGuide::garden ? UIPanelManager::I().NotificationFunc(Hotel_gardenEntrance) : nullptr;
    if (!gate) return UIPanelBase::QuitAnimation(destroy, force);
    Tweener_.Kill();
    panelBG->SetAlpha(0);
    Tween::Scale(TweenTarget.Get(), 0.1f, FLIGHT_SECONDS).Ease(Ease::Linear);
    Tween::Move(TweenTarget.Get(), gate->Position(), FLIGHT_SECONDS).Ease(Ease::Linear).OnComplete({this, [this, destroy, force] {
        UIPanelBase::QuitAnimation(destroy, force);
    }});
}

bool ThemeGuidePanel::Escape() {
    HideThis(true);
    return true;
}

void ThemeGuidePanel::OnHide() {
    if (type != ThemeGuide::switchButton) return;
    Node* button = ModuleManager::I().Invoke(MSG_Main_HotelThemeBtnGet);
    UIPanelManager::I().ShowPanel(TUTORIAL_PANEL, {TutMode::hotel_themeBtn, button});
}

}  // namespace hotel
