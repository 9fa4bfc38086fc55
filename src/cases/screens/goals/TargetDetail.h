#pragma once
#include <memory>

#include "cases/engine/records/DecodeLevelCommand.h"
#include "cases/engine/records/DecodeLevelSaveData.h"
#include "cases/screens/goals/ClueTypeOption.h"
#include "framework/panels/MonoBase.h"

namespace cases {

// The upper part of a murder case's file: the goal, and the questions, one of them chosen. Its button leads on to where the
// question is answered.
class TargetDetail : public MonoBase {
public:
    void InitDisplay(std::shared_ptr<LevelConfigAssetData> config, std::shared_ptr<const InterrogateAsset> asset,
                     std::shared_ptr<DecodeLevelSaveData> saved, std::shared_ptr<DecodeLevelCommand> command);
    void Refresh();
    void ShowTutorial();

    FIELDS(TargetDetail, titleText, goalText, detailImg, clueTypeGroup, clueTypeOption, analysisBtn, analysisText, analysisArrow,
           questionDetail, questionDetailText, questionComplete, questionCompleteText)

private:
    void Setup();
    void ClueTypeOptionOnClicked(const QAAssetData& question);
    void AnalysisBtnOnClick();
    bool InFirstMurder() const;

    Ref<TextBlend> titleText, goalText;
    Ref<Image> detailImg;
    Ref<Node> clueTypeGroup;             // the row of questions
    Ref<ClueTypeOption> clueTypeOption;  // what all of them are copies of
    Ref<ButtonPro> analysisBtn;
    Ref<TextBlend> analysisText;
    Ref<Node> analysisArrow;  // below the chosen one
    Ref<Node> questionDetail;
    Ref<TextBlend> questionDetailText;
    Ref<Node> questionComplete;
    Ref<TextBlend> questionCompleteText;

    std::shared_ptr<LevelConfigAssetData> curData;
    std::shared_ptr<const InterrogateAsset> curInterrogateAsset;
    std::shared_ptr<DecodeLevelSaveData> curLevelSaveData;
    std::shared_ptr<DecodeLevelCommand> curLevelCommand;
    OrderedMap<std::string, Ref<ClueTypeOption>> clueTypeDic;
    OrderedMap<std::string, QAAssetData> qaDataDic;
    std::string curSelectQuestion;
};

}  // namespace cases
