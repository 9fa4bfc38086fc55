#pragma once
#include <memory>

#include "cases/engine/records/DecodeLevelCommand.h"
#include "cases/screens/accusation/ClueDetail.h"
#include "cases/screens/accusation/ClueResultData.h"
#include "cases/screens/accusation/ClueSortGridOption.h"
#include "cases/screens/accusation/ClueSortOption.h"
#include "engine/draw/Image.h"
#include "engine/scene/LayoutGroup.h"
#include "framework/panels/UIPanelBase.h"

namespace cases {

// One question of a murder case: the player drags clues into the answer and has it checked, for some energy. A hint marks
// the right ones.
class ClueSortOutPanel : public UIPanelBase, public DragHandler, public ClickHandler {
public:
    void OnAwake() override;
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;
    void InitLayout() override;
    void OnHide() override;
    bool Escape() override;

    void OnClick(const TouchEvent& touch) override;
    void OnDrag(const TouchEvent& touch) override;
    void OnEndDrag(const TouchEvent& touch) override;

    FIELDS(ClueSortOutPanel, topConRect, closeBtn, apBtn, tipBtn, okBtn, apText, tipsText, okText, costText, lackText, labelText, titleText,
           questionText, logoImg, questionRect, shelf, slotRow, slotPrefab, clueGrid, cluePrefab, clueDetail)

private:
    void RefreshCurrencies();
    void ShowSlots();
    void ShowGrid();
    void RefreshOKBtn();
    bool IsAnswer(const std::string& clue) const;
    bool HintIsBought() const;
    void ClearWrongSlots();
    std::vector<std::string> Placed() const;
    void ShowDetail(const ClueSortGridOption& clue);
    void LetGo();             // of the clue that is being dragged: it returns to its cell
    bool InTutorial() const;  // the first question of the first murder: guided, and free
    void GuideToTheAnswer();
    void OkBtnClick();
    void TipBtnClick();
    ClueResultData Check(const std::vector<std::string>& answer);

    Ref<Node> topConRect;
    Ref<ButtonPro> closeBtn, apBtn, tipBtn, okBtn;
    Ref<TextBlend> apText, tipsText;
    Ref<TextBlend> okText, costText, lackText;
    Ref<TextBlend> labelText, titleText, questionText;
    Ref<Image> logoImg;
    Ref<Node> questionRect, shelf;
    Ref<HorizontalGroup> slotRow;
    Ref<ClueSortOption> slotPrefab;
    Ref<GridGroup> clueGrid;
    Ref<ClueSortGridOption> cluePrefab;
    Ref<ClueDetail> clueDetail;

    std::shared_ptr<LevelConfigAssetData> curData;
    std::shared_ptr<DecodeLevelSaveData> curLevelSaveData;
    std::shared_ptr<const InterrogateAsset> curInterrogateAsset;
    std::shared_ptr<DecodeLevelCommand> curLevelCommand;
    QAAssetData qaData;
    int qaIndex = 0;
    std::vector<std::string> clues_;  // those in the grid, in its order
    std::vector<Ref<ClueSortOption>> clueSortList;
    Ref<ClueSortGridOption> curSelectOption;  // is being dragged,
    int finger_ = 0;                          // by this finger
};

}  // namespace cases
