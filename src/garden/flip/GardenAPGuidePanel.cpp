/*
 * Shows the time until garden energy grows and gives 30 points through the advert's callback,
 * which then closes the panel. UpdatePanel sets the layout and registers ShowCountdown with the
 * manager, whose calls keep the time current until OnHide removes it.
 */
#include "garden/flip/GardenAPGuidePanel.h"

#include "framework/base/Common.h"
#include "garden/model/GardenManager.h"
#include "platform/services/RewardedAdvert.h"

namespace garden {

COMPONENT(GardenAPGuidePanel)

namespace {
const RewardedAdvert REFILL{"花园体力弹窗", "ad_garden_ap", "adjust_ad_garden_ap"};
constexpr int REFILL_POINTS = 30;
}  // namespace

void GardenAPGuidePanel::UpdatePanel() {
    constexpr Vec2 ABOVE_COUNTDOWN{0, -174}, ALONE{0, -236};
    GardenPanel::UpdatePanel();
    bool grows = GardenManager::I().Data().showTimmer();
    logo->SetAnchoredPosition(grows ? ABOVE_COUNTDOWN : ALONE);
    timmerText->node->SetActive(grows);
    // Stands there until the first call of ShowCountdown.
    timmerText->SetText(Common::TIME_NONE);
    REFILL.Offered();
    OfferAdvert(*adButton, "Garden_button_fillenergy", {this, &GardenAPGuidePanel::Watch});
    GardenManager::I().AddApCallBack({this, &GardenAPGuidePanel::ShowCountdown});
}

void GardenAPGuidePanel::UpdateText() {
    timmerGuideText->SetText(Words("Garden_text_fillenergy", {GARDENAP_RECOVER_LIMIT, GARDENAP_RECOVER_TIMECOLD / 60}));
}

// Names the same object and method as the registration in UpdatePanel, so that the two match.
void GardenAPGuidePanel::OnHide() { GardenManager::I().RemoveApCallBack({this, &GardenAPGuidePanel::ShowCountdown}); }

void GardenAPGuidePanel::ShowCountdown(TimeSpan left) {
    // Asked again at each call, as the countdown may end while the panel is open.
    timmerText->SetText(GardenManager::I().Data().showTimmer() ? Countdown(left) : Common::TIME_NONE);
}

void GardenAPGuidePanel::Watch() {
    REFILL.Watch({this, [this] {
        GardenManager::I().AddGardenAp(REFILL_POINTS);
        Close();
    }});
}

}  // namespace garden
