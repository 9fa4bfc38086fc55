#pragma once
#include <memory>

#include "cases/engine/panel/CaseViews.h"
#include "cases/engine/records/DecodeLevelCommand.h"
#include "cases/engine/records/DecodeLevelSaveData.h"
#include "cases/engine/records/TipAsset.h"
#include "cases/screens/map/SubLevelAsset.h"
#include "cases/screens/map/SubLevelOption.h"
#include "framework/base/ObjPool.h"
#include "framework/dialogs/DialogPanel.h"

namespace cases {

// The map of a case with several rooms: a tap leads to one. Where a hint leads, an arrow points.
class SubLevelPanel : public DialogPanel {
public:
    void Show(const Args& args) override;
    void InitLayout() override;
    void OnHide() override;

    FIELDS(SubLevelPanel, tipText, topConRect, bgRect, tempTran, viewContent, subLvOptionPrefab, selectOption)

private:
    void Load();
    void Clear();
    void Fill();
    bool LeadsToHint(const SubLevelAssetData& place) const;
    void Go(int room);
    void Close() override;

    Ref<TextBlend> tipText;  // hints left
    Ref<Node> topConRect, bgRect;
    Ref<Node> tempTran;  // idle places wait in it
    Ref<Node> viewContent;
    Ref<SubLevelOption> subLvOptionPrefab;  // what all places are copies of
    Ref<SubLevelOption> selectOption;       // where the player is

    std::unique_ptr<ObjPool<SubLevelOption>> optionPool;
    std::vector<Ref<SubLevelOption>> optionList;
    std::shared_ptr<DecodeLevelCommand> curLevelCommand;
    std::shared_ptr<DecodeLevelSaveData> curLevelSaveData;
    std::shared_ptr<DecodeTipInfo> decodeTipInfo;
    std::shared_ptr<const SubLevelAsset> subLevelAsset;
    Ref<HintArrow> tipArrow;
};

}  // namespace cases
