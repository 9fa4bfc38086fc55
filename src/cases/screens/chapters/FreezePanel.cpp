/*
 * Counts down the rest of a frozen case and runs the caller's Call as the reward for a video. Show
 * stores the case and Call before the base class shows the panel, and OnUpdate keeps the time
 * current.
 */
#include "cases/screens/chapters/FreezePanel.h"

#include "cases/engine/records/UICommon.h"
#include "framework/base/Common.h"
#include "framework/base/Utils.h"
#include "platform/services/RewardedAdvert.h"

namespace cases {

COMPONENT(FreezePanel)

static const RewardedAdvert THAW{"冷却界面", "ad_case_skip", "adjust_ad_case_skip"};

void FreezePanel::OnStart() {
    DialogPanel::OnStart();
    listBtn->onClick.Add({this, &FreezePanel::Close});
}

void FreezePanel::Show(const Args& args) {
    std::tie(levelData, Call) = UICommon::FREEZE_PANEL.Read(args);
    DialogPanel::Show(args);
}

void FreezePanel::UpdatePanel() {
    adButton->Init("Case_button_adskip", "Case_text_adloading", {this, &FreezePanel::AdBtnClick}, true);
    THAW.Offered();
    ShowTimeLeft();
}

void FreezePanel::ShowTimeLeft() {
    // When the time is up or the case is no longer frozen, the last text simply stays.
    if (!levelData || levelData->status != LevelStatus::freeze) return;
    if (TimeSpan left = levelData->FreezeTimeLeft(); left.ticks > 0)
        timmerText->SetText(Utils::ToStringFormat(left, Common::DT_FORMAT_MINUTE));
}

void FreezePanel::AdBtnClick() {
    auto reward = [this] {
        // The panel is told to close before Call takes over.
        Close();
        Call();
    };
    THAW.Watch({this, reward}, RewardedAdvert::countedLast);
}

}  // namespace cases
