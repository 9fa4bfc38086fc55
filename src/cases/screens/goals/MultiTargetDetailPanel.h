#pragma once
#include <memory>

#include "cases/engine/records/DecodeLevelSaveData.h"
#include "cases/engine/records/InterrogateAsset.h"
#include "cases/screens/goals/TargetListOption.h"
#include "engine/scene/LayoutGroup.h"
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// The goals of a case that has several: those that were found in colour, the others in grey.
class MultiTargetDetailPanel : public UIPanelBase {
public:
    void OnStart() override;
    void Show(const Args& args) override;  // [LevelConfigAssetData, DecodeLevelSaveData, MultiTargetAsset]
    void UpdatePanel() override;
    void UpdateText() override;
    void InitLayout() override;
    void OnHide() override;
    bool Escape() override;

    FIELDS(MultiTargetDetailPanel, topConRect, closeBtn, viewContent, bgRect, layoutContent, rowPrefab, optionPrefab, tlObj, tlNormalObj, tlText,
           tlTimeText, tlTimeFreeObj, tlTimeFreeText, titleText, guideText)

private:
    void Build();

    Ref<Node> topConRect;
    Ref<ButtonPro> closeBtn;
    Ref<Node> viewContent, bgRect, layoutContent;
    Ref<HorizontalGroup> rowPrefab;
    Ref<TargetListOption> optionPrefab;
    Ref<Node> tlObj, tlNormalObj, tlTimeFreeObj;
    Ref<TextBlend> tlText, tlTimeText, tlTimeFreeText, titleText, guideText;

    std::shared_ptr<LevelConfigAssetData> curData;
    std::shared_ptr<DecodeLevelSaveData> curLevelSaveData;
    std::shared_ptr<const MultiTargetAsset> multiTargetAsset;
    std::vector<Ref<TargetListOption>> targetOptionList;
};

}  // namespace cases
