#pragma once
#include "cases/engine/records/UICommon.h"
#include "cases/screens/goals/CaseFilePanel.h"
#include "engine/draw/Image.h"

namespace cases {

// A review of a murder before its questions: the goal, and below it the clues or the suspects.
class ClueReadyPanel : public CaseFilePanel {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdateText() override;
    void UpdatePanel() override;

    FIELDS(ClueReadyPanel, detailImg, titleText, detailText, clueTab, fileTab, okBtn)

private:
    void ChangeTab(FoundList::Kind kind);
    void OkBtnClick();

    Ref<Image> detailImg;
    Ref<TextBlend> titleText, detailText;
    Ref<ButtonPro> clueTab, fileTab, okBtn;

    UICommon::Config curData;
    UICommon::Progress curLevelSaveData;
    UICommon::Murder curInterrogateAsset;
    UICommon::Command curLevelCommand;
};

}  // namespace cases
