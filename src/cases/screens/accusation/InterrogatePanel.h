#pragma once
#include <memory>

#include "cases/engine/records/LevelListData.h"
#include "cases/list/ApReduceGuide.h"
#include "cases/screens/accusation/ClueListDetail.h"
#include "cases/screens/accusation/LineUpRoom.h"
#include "cases/screens/accusation/SuspectItem.h"
#include "cases/screens/goals/ClueTypeOption.h"
#include "engine/motion/Routine.h"
#include "framework/panels/UIPanelBase.h"
#include "store/widgets/ADButton.h"

namespace cases {

// The end of a murder case: the suspects stand in a row, and the player accuses one, or as many as there are culprits. Then
// the case is solved, or lost.
class InterrogatePanel : public UIPanelBase, public ClickHandler {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;
    void InitLayout() override;
    void OnHide() override;
    bool Escape() override;
    void OnClick(const TouchEvent& touch) override;  // shows the whole solution at once, then what the epilogue offers

    FIELDS(InterrogatePanel, topConRect, title, view, pauseBtn, restartBtn, adButton, room, personLine, signRow, signPrefab, signTran,
           signText, qaTypeContent, clueTypeOption, clueListDetail, suspectDetail, nameText, detailText, okBtn, okText, winGroup, winText,
           waysOn, nextBtn, nextText, closeBtn, apReduceGuide)

private:
    void LineUp();
    void DeselectQuestions();
    void ShowQuestions();
    void SelectSuspect(SuspectItem* figure, const InterrogateAssetData& suspect);
    void ShowPicked(const std::string& last);
    void OkBtnClick();
    void Win();
    void MoveFigures();
    Routine ShowEnding();
    void Reward();
    void NextBtnClick();
    void AdBtnClick();

    Ref<Node> topConRect, view;
    Ref<TextBlend> title;
    Ref<ButtonPro> pauseBtn, restartBtn;
    Ref<ADButton> adButton;  // a hint for a video
    Ref<LineUpRoom> room;
    Ref<Node> personLine;
    Ref<Node> signRow;  // their names
    Ref<SuspectSign> signPrefab;
    Ref<Node> signTran;  // takes the place of the name of whoever was tapped last
    Ref<TextBlend> signText;
    Ref<Node> qaTypeContent;  // the questions, to read the answers again
    Ref<ClueTypeOption> clueTypeOption;
    Ref<ClueListDetail> clueListDetail;
    Ref<Node> suspectDetail;
    Ref<TextBlend> nameText, detailText;
    Ref<ButtonPro> okBtn;
    Ref<TextBlend> okText;
    Ref<Node> winGroup, waysOn;
    Ref<TextBlend> winText;
    Ref<ButtonPro> nextBtn, closeBtn;
    Ref<TextBlend> nextText;
    Ref<ApReduceGuide> apReduceGuide;

    InterrogateCommand command;
    std::shared_ptr<LevelListData> levelListData;
    std::vector<std::string> selectSuspect;  // the oldest first
    OrderedMap<std::string, Ref<SuspectItem>> suspectItems;
    std::vector<Ref<SuspectSign>> suspectSigns;
    bool nextClick = false, effectPlay = false, touched = false;
};

}  // namespace cases
