/*
 * Shows an amount of diamonds handed in by the opener and pays it out on the single button. The
 * same diamondValue feeds the texts, the payment and the reward pop-up, so they agree.
 */
#include "dressup/screens/SkinCompensatePanel.h"

#include "dressup/outfit/Compensation.h"
#include "dressup/outfit/UICommon.h"
#include "dressup/screens/Reports.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "platform/language/I18n.h"

namespace dressup {

COMPONENT(SkinCompensatePanel)

void SkinCompensatePanel::OnStart() { okBtn->onClick.Add({this, &SkinCompensatePanel::Take}); }

void SkinCompensatePanel::Show(const Args& args) {
    // Read before the base shows the panel, because UpdateText prints it: 50 appears as +50.
    std::tie(diamondValue) = SKIN_COMPENSATE_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void SkinCompensatePanel::UpdateText() {
    numText->SetText("+" + std::to_string(diamondValue));
    btnText->SetText(I18n::GetFormattedText("Dress_button_diamond", {diamondValue}));
}

void SkinCompensatePanel::Take() {
    // The old skins are settled before the diamonds are given, and the panel hides last.
    SettleOldSkins();
    PropertyManager::GiveDiamonds(diamondValue, "compensate");
    UIPanelManager::I().EnqueueRewardPop({.type = IncentiveType::diamond, .para = diamondValue});
    HideThis(true);
}

}  // namespace dressup
