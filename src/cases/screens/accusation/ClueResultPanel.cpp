/*
 * Shows the outcome of an answer and turns the next click into a step onward. The result's type,
 * read in Show, decides everything: UpdateText takes the picture, texts and buttons from it,
 * UpdatePanel the sound, and the two click handlers where to go. Both handlers close this panel
 * before they notify or open others.
 */
#include "cases/screens/accusation/ClueResultPanel.h"

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/records/UICommon.h"
#include "cases/screens/talk/CaseText.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "platform/language/I18n.h"
#include "platform/services/RewardedAdvert.h"

namespace cases {

namespace {
struct Look {
    const char *yellow, *blue;  // texts of the buttons; nullptr: there is none
};
// The type is used as the index, so the rows must stay in the order of ClueResultType. A new type
// needs a row here, or UpdateText reads past the end.
constexpr Look LOOKS[] = {{"Case_button_toanalyse", nullptr},
                          {"Identity_text_backto", "Identity_text_tryagain"},
                          {nullptr, "Identity_button_findsuspect"},
                          {nullptr, "Identity_button_toidentity"}};  // by ClueResultType

}  // namespace

void ClueResultPanel::OnStart() {
    yellowBtn->onClick.Add({this, &ClueResultPanel::YellowBtnClick});
    blueBtn->onClick.Add({this, &ClueResultPanel::BlueBtnClick});
}

void ClueResultPanel::Show(const Args& args) {
    std::tie(resultData) = UICommon::CLUE_RESULT_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void ClueResultPanel::UpdateText() {
    // FindSuspect and ToPointOut count as right as well: they follow a right answer that was the
    // last one.
    bool right = resultData.type != ClueResultType::Error;
    logoImg->SetPicture(logoSprites[right ? 0 : 1]);
    titleText->SetText(I18n::GetText(right ? "Case_text_rightAnalyse" : "Case_text_falseAnalyse"));
    detailText->SetText(I18n::GetText(right ? "Case_text_youareright" : "Case_text_youarewrong"));
    winGuideText->SetText(right ? CaseText(resultData.qaData.winGuide) : "");
    const Look& look = LOOKS[static_cast<int>(resultData.type)];
    yellowBtn->node->SetActive(look.yellow);
    blueBtn->node->SetActive(look.blue);
    if (look.yellow) yellowText->SetText(I18n::GetText(look.yellow));
    if (look.blue) blueText->SetText(I18n::GetText(look.blue));
}

void ClueResultPanel::UpdatePanel() {
    UIPanelBase::UpdatePanel();
    bool right = resultData.type != ClueResultType::Error;
    // Returns here for a right answer, so the fanfare and the advert's offer belong to a wrong one
    // only.
    if (right) return AudioManager::PlayOnce(SoundClip::Find("deduced"), AudioType::decode);
    AudioManager::PlayFanfare("hse_caseFalling");
    RewardedAdvert{"失败界面,指认问答", "ad_case_skip"}.Offered();
}

void ClueResultPanel::YellowBtnClick() {
    Escape();
    // Only Correct and Error have a yellow button, so the second message is the one for a wrong
    // answer.
    UIPanelManager::I().Notification(resultData.type == ClueResultType::Correct ? SortOutPanel_back_to_detail : SortOutPanel_back_to_level);
}

// After a wrong answer this only closes the panel, which leaves the question open for another try.
void ClueResultPanel::BlueBtnClick() {
    Escape();
    if (resultData.type == ClueResultType::FindSuspect) {
        UIPanelManager::I().Notification(SortOutPanel_back_to_level);
        ShowCaseTip("Identity_text_missing", TipsMode::decode);
    }
    if (resultData.type != ClueResultType::ToPointOut) return;
    UIPanelManager::I().HidePanel(UICommon::CLUE_SORTOUT_PANEL);
    // The command is dereferenced unchecked, so whoever shows this panel with ToPointOut must
    // supply it.
    UIPanelManager::I().ShowPanel(UICommon::INTERROGATE_PANEL, *resultData.interrogateCommand);
}

bool ClueResultPanel::Escape() {
    HideThis();
    return true;
}

COMPONENT(ClueResultPanel)

}  // namespace cases
