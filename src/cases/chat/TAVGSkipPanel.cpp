/*
 * Ties the pop-up's buttons to their ways out: resuming just closes it, while the skip handed to
 * the advert tells the chat first and then closes it. Each showing reports its offer under the
 * same place as the advert that is later watched.
 */
#include "cases/chat/TAVGSkipPanel.h"

#include "cases/chat/TAVGCommon.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/services/RewardedAdvert.h"

namespace cases {

COMPONENT(TAVGSkipPanel)

namespace {
RewardedAdvert AdvertAt(const std::string& place) { return {place, "ad_case_tavgSkip", "adjust_ad_case_tavgSkip"}; }
}  // namespace

void ReportChatSkipOffered(const std::string& place) { AdvertAt(place).Offered(); }

void InitChatSkip(ADButton& button, const std::string& place, Action<> close) {
    Action<> skip{&button, [close] {
        UIPanelManager::I().Notification(TAVGEvent::Main_AD_Skip);
        close();
    }};
    // Both are captured by copy, because the press comes after this call has returned.
    button.Init("Hotel_guide_button_skip", "Case_text_adloading", {&button, [place, skip] { AdvertAt(place).Watch(skip); }}, true);
}

void TAVGSkipPanel::OnStart() { resumeBtn->onClick.Add({this, &TAVGSkipPanel::Close}); }

void TAVGSkipPanel::Show(const Args& args) {
    constexpr const char* PLACE = "TAVG跳过弹窗";
    auto [partner] = TAVG_SKIP_PANEL.Read(args);
    DialogPanel::Show(args);
    roleImg->SetPicture(partner);
    ReportChatSkipOffered(PLACE);
    InitChatSkip(*adBtn, PLACE, {this, &TAVGSkipPanel::Close});
}

}  // namespace cases
