/*
 * Declares the page of a case's goals, which takes the case, its saved progress and the list of
 * goals from the arguments of Show. The options are built from that list and compared with the
 * saved progress at each update.
 */
#pragma once
#include <memory>

#include "cases/engine/records/DecodeLevelSaveData.h"
#include "cases/engine/records/InterrogateAsset.h"
#include "cases/screens/goals/TargetListOption.h"
#include "cases/screens/views/PausingPanel.h"
#include "engine/scene/LayoutGroup.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// The goals of a case that has several: those that were found in colour, the others in grey.
class MultiTargetDetailPanel : public PausingPanel {
public:
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;
    void InitLayout() override;

    FIELDS(MultiTargetDetailPanel, topConRect, viewContent, bgRect, layoutContent, rowPrefab, optionPrefab, tlObj, tlNormalObj, tlTimeText,
           tlTimeFreeObj, titleText, guideText)

private:
    // Needs multiTargetAsset set and targetOptionList empty; UpdatePanel checks both before the
    // call.
    void Build();
    void Close() override { HideThis(true); }

    Ref<Node> topConRect, viewContent, bgRect, layoutContent;
    Ref<HorizontalGroup> rowPrefab;
    Ref<TargetListOption> optionPrefab;
    // tlObj is on when the case has a limit. Of the other two just one is on, chosen by timeFree
    // in the case's record.
    Ref<Node> tlObj, tlNormalObj, tlTimeFreeObj;
    Ref<TextBlend> tlTimeText, titleText, guideText;

    std::shared_ptr<LevelConfigAssetData> curData;
    std::shared_ptr<DecodeLevelSaveData> curLevelSaveData;
    std::shared_ptr<const MultiTargetAsset> multiTargetAsset;
    // In the order of tarList; the Value of each is looked up in the saved clueItemList.
    std::vector<Ref<TargetListOption>> targetOptionList;
};

}  // namespace cases
