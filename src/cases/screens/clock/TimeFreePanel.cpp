/*
 * Offers unlimited time for a video or for diamonds. Both ways end in FreeTime, which notifies the
 * case panel and then closes this one.
 */
#include "cases/screens/clock/TimeFreePanel.h"

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/records/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "platform/language/I18n.h"
#include "platform/services/RewardedAdvert.h"

namespace cases {

namespace {
const RewardedAdvert TIME_FREE{"无限时间弹窗", "ad_case_timeFree", "adjust_ad_case_timeFree"};
}

void TimeFreePanel::UpdatePanel() {
    PausingPanel::UpdatePanel();
    TIME_FREE.Offered();
    Action<> watched{this, &TimeFreePanel::FreeTime};
    // The callback is captured by value, since the button uses it after this method has returned.
    adButton->Init("Case_text_unlimited", "Case_text_adloading", {this, [watched] { TIME_FREE.Watch(watched); }}, true);
}

void TimeFreePanel::DiamondBtnClick() {
    constexpr int PRICE = 10;
    // If the payment fails, the store opens with a tip and FreeTime is not reached, so the clock
    // stays.
    if (!PropertyManager::PayDiamonds(PRICE, "case_timeFree")) {
        UIPanelManager::I().ShowStorePanel(StoreType::Diamond, true, false);
        return ShowCaseTip("Shop_text_noDiamond");
    }
    FreeTime();
}

void TimeFreePanel::FreeTime() {
    UIPanelManager::I().Notification(DecodePanel_TimeFree);
    Close();
}

void TimeFreePanel::UpdateText() {
    closeText->SetText(I18n::GetText("Case_text_giveUp"));
    // Measured after the text is set, so the line fits the wording of the current language.
    lineRect->SetWidth(closeText->PreferredWidth());
}

COMPONENT(TimeFreePanel)

}  // namespace cases
