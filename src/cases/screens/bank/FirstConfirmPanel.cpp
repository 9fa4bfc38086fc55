/*
 * Confirms an early payout. The OK button reads the count again when tapped, pays it out through
 * LevelManager and closes.
 */
#include "cases/screens/bank/FirstConfirmPanel.h"

#include "cases/list/LevelManager.h"
#include "platform/language/I18n.h"

namespace cases {

COMPONENT(FirstConfirmPanel)

void FirstConfirmPanel::OnStart() {
    backBtn->onClick.Add({this, &FirstConfirmPanel::Close});
    okBtn->onClick.Add({this, [this] {
        LevelManager::I().PayIncentiveReward(LevelRecords::I().sundry->firstPayCount);
        Close();
    }});
}

void FirstConfirmPanel::UpdateText() {
    constexpr float OFF_HEIGHT = 600;
    int saved = LevelRecords::I().sundry->firstPayCount;
    okText->SetText(I18n::GetFormattedText("Daduzed_button_getdia", {saved}));
    detailText->SetText(I18n::GetFormattedText("Daduzed_text_notyet", {saved}));
    detailText->SetLayout(TextBlend::Axis::Vertical);
    // The dialog grows with the translated text: 200 of text makes it 800 high.
    TweenTarget->SetHeight(detailText->PreferredHeight() + OFF_HEIGHT);
}

}  // namespace cases
