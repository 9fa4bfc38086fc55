/*
 * Shows the goal of a case and a row of question buttons, and below them the text of the chosen
 * question. InitDisplay stores the data, builds the buttons if there are none, and calls Refresh,
 * which draws everything that depends on the choice and on the saved answers. A click on a
 * question only changes curSelectQuestion and refreshes. The analysis button opens the next panel
 * with that same choice.
 */
#include "cases/screens/goals/TargetDetail.h"

#include <algorithm>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/UICommon.h"
#include "cases/screens/talk/CaseText.h"
#include "framework/player/TutorialManager.h"
#include "platform/language/I18n.h"

namespace cases {

void TargetDetail::InitDisplay(std::shared_ptr<LevelConfigAssetData> config, std::shared_ptr<const InterrogateAsset> asset,
                               std::shared_ptr<DecodeLevelSaveData> saved, std::shared_ptr<DecodeLevelCommand> command) {
    curData = std::move(config);
    curInterrogateAsset = std::move(asset);
    curLevelSaveData = std::move(saved);
    curLevelCommand = std::move(command);
    detailImg->SetPicture(curData->targetStamp);
    detailImg->node->SetActive(bool(curData->targetStamp));
    titleText->SetText(CaseText(DecodeCommon::Level_title));
    goalText->SetText(CaseText(DecodeCommon::Level_detail));
    analysisText->SetText(I18n::GetText("Case_button_analyse"));
    questionCompleteText->SetText(I18n::GetText("Identity_text_cluefin"));
    // The buttons are cloned and the heights raised only while there are no buttons, since a
    // repeat would add both again. Refresh needs the maps that Setup fills.
    if (clueTypeDic.empty()) Setup();
    Refresh();
}

// The block of the question is as high as the longest one needs it, so that nothing jumps when another is chosen.
void TargetDetail::Setup() {
    analysisBtn->onClick.Add({this, &TargetDetail::AnalysisBtnOnClick});
    // The present height is the lower bound, so the block never shrinks. If it is 100 and the
    // longest text needs 160, the text gets 160 and both nodes around it grow by 60.
    float least = questionDetailText->node->Height(), height = least;
    for (const QAAssetData& question : curInterrogateAsset->QADatas) {
        auto* option = clueTypeOption->node->Clone(clueTypeGroup.Get())->Get<ClueTypeOption>();
        option->node->SetActive(true);
        option->Init(question);
        option->clickCall = {this, &TargetDetail::ClueTypeOptionOnClicked};
        clueTypeDic[question.QdetailKey] = option;
        qaDataDic[question.QdetailKey] = question;
        // Both texts are measured, since winGuide takes the question's place once it is answered.
        // The label ends up with the last text measured, which the Refresh after Setup replaces.
        for (const std::string& key : {question.QdetailKey, question.winGuide}) {
            questionDetailText->SetText(CaseText(key));
            height = std::max(height, questionDetailText->PreferredHeight());
        }
    }
    questionDetailText->node->SetHeight(height);
    questionDetail->SetHeight(questionDetail->Height() + height - least);
    node->SetHeight(node->Height() + height - least);
    // The map's first question is chosen at the start; without questions the key stays empty.
    if (!clueTypeDic.empty()) curSelectQuestion = clueTypeDic.begin()->first;
}

void TargetDetail::ClueTypeOptionOnClicked(const QAAssetData& question) {
    curSelectQuestion = question.QdetailKey;
    Refresh();
}

void TargetDetail::Refresh() {
    constexpr float QUESTION_DETAIL_TEXT_DEFAULT_Y = -62, QUESTION_DETAIL_TEXT_COMPLETE_Y = -180;
    const auto& answered = curLevelSaveData->clueQCompleteList;
    // An answered question is one whose QdetailKey is in the saved list, so the keys of
    // clueTypeDic can be looked up there directly.
    auto isAnswered = [&](const std::string& key) { return std::find(answered.begin(), answered.end(), key) != answered.end(); };
    for (auto& [key, option] : clueTypeDic) {
        option->SetSelected(key == curSelectQuestion);
        option->SetComplete(isAnswered(key));
    }
    auto* chosen = clueTypeDic.Get(curSelectQuestion);
    // Without a chosen button there is nothing for the arrow to point at and no text to show.
    if (!chosen) return;
    // Only x follows the chosen button; the arrow keeps its own height.
    analysisArrow->SetPosition({(*chosen)->node->Position().x, analysisArrow->Position().y});
    bool done = isAnswered(curSelectQuestion);
    analysisBtn->node->SetActive(!done);
    questionComplete->SetActive(done);
    // An answered question shows its completion mark in place of the button, and its text moves
    // down from -62 to -180.
    questionDetailText->node->SetAnchoredY(done ? QUESTION_DETAIL_TEXT_COMPLETE_Y : QUESTION_DETAIL_TEXT_DEFAULT_Y);
    // The key of a question is also the key of its text, so an open one needs no lookup in
    // qaDataDic.
    questionDetailText->SetText(CaseText(done ? qaDataDic[curSelectQuestion].winGuide : curSelectQuestion));
}

// True only in this one case, and there only until the flag in the tutorial data is set.
bool TargetDetail::InFirstMurder() const {
    return curData->key == TutorialManager::TUT_15_LEVEL && !TutorialManager::Data().decodeLevel_murder_clue_detail;
}

void TargetDetail::AnalysisBtnOnClick() {
    // The save data is shared, not copied, so answers added to it there show here at the next
    // Refresh.
    UIPanelManager::I().ShowPanel(UICommon::CLUE_SORTOUT_PANEL, curData, curLevelSaveData, curInterrogateAsset, curSelectQuestion,
                                  curLevelCommand);
    // The tutorial points at this button, so pressing it completes that step.
    if (InFirstMurder()) CaseTutorialDone();
}

void TargetDetail::ShowTutorial() {
    if (InFirstMurder()) ShowCaseTutorial(TutMode::murder_clueDetail, {analysisBtn->node});
}

COMPONENT(TargetDetail)

}  // namespace cases
