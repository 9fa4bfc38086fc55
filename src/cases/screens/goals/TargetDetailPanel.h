#pragma once
#include <memory>

#include "cases/engine/records/LevelConfigAsset.h"
#include "cases/screens/views/PausingPanel.h"
#include "engine/draw/Image.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// The card with the goal of a case and its rule of time. Every case begins with it.
class TargetDetailPanel : public PausingPanel {
public:
    void Show(const Args& args) override;
    void UpdateText() override;
    bool Escape() override;

    FIELDS(TargetDetailPanel, detailImg, titleText, goalText, tlGuideObj, tlNormalObj, tlTimeText, tlTimeFreeObj, norTimeObj, timeGuideText)

private:
    void Close() override;  // at first it only completes the text

    Ref<Image> detailImg;
    Ref<TextBlend> titleText, goalText;
    Ref<Node> tlGuideObj;   // of a case with a clock:
    Ref<Node> tlNormalObj;  //   what is left of its time
    Ref<TextBlend> tlTimeText;
    Ref<Node> tlTimeFreeObj;  //   or that it was bought off
    Ref<Node> norTimeObj;     // of all others: the best time
    Ref<TextBlend> timeGuideText;

    std::shared_ptr<LevelConfigAssetData> lvConfigData;
    Action<> tutAction;
    bool effectPlay = false;  // the goal is still being written
};

}  // namespace cases
