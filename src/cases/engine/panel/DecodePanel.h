#pragma once
#include "cases/engine/panel/CaseViews.h"
#include "cases/engine/panel/DecodeCtrl.h"
#include "cases/engine/panel/DramaCtrl.h"
#include "engine/draw/Image.h"
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// The screen of a running case. It loads the case, plays its opening scene, shows the goal, and then lets the case's
// controller run; around it stand the buttons, and the views that the case opens.
// Whatever the player was doing, hiding it ends the case and leaves nothing behind.
class DecodePanel : public UIPanelBase, public RunningCase, public PressHandler, public ClickHandler, public DragHandler {
public:
    // ---- the template ----
    Ref<Node> caseArea;             // the scene is put here, below all else
    Ref<Node> dramaGroup;           // and the opening scene here
    Ref<Node> topBtnCon, RRBtnCon;  // the row at the top, the column at the right
    Ref<ButtonPro> backBtn, tarBtn, clueSortBtn, tipBtn, skipDramaBtn, mapBtn, suspectBtn, skipBtn, switchRoleBtn;
    Ref<Image> tarDetailImg, switchRoleImg;
    std::vector<Picture> switchRoleBtnSps;  // by the figure that is moved
    Ref<TextBlend> tipsText, tlText_detail, skipGuideText, clueReadyGuideText, switchReadyGuideText;
    Ref<Node> clueReadyGuideRect, switchReadyGuideRect;
    Ref<Node> tlRect_detail, timeFreeRect;  // the clock, and what replaces it once it was bought off
    Ref<Node> sceneMask, ctrlMask, drama_sceneMask, drama_ctrlMask;
    Ref<Node> ctrlRest;      // lies where the close-ups are, seen while none is open
    Ref<Image> ctrlFadeImg;  // covers them
    Ref<BankButton> FirstPayBtn;
    Ref<InventoryBar> PckOptionView;
    Ref<HintBox> TipTextCtrl;

    // ---- a panel's ----
    void OnAwake() override;
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;
    void InitLayout() override;
    void OnUpdate() override;
    void OnHide() override;
    bool Escape() override;
    void Destroyed() override { UnLoadLevel(); }

    void OnPress(const TouchEvent& touch) override;
    void OnRelease(const TouchEvent& touch) override;
    void OnClick(const TouchEvent& touch) override;
    void OnBeginDrag(const TouchEvent& touch) override;
    void OnDrag(const TouchEvent& touch) override;
    void OnEndDrag(const TouchEvent& touch) override;

    // ---- for the scene ----
    void OpenDialog(std::shared_ptr<DialogAsset> asset);
    void CloseDialog();
    void PutDialogAway();  // only if nothing more is to be said
    void OpenMonolog(JqTrigger* anchor, std::shared_ptr<MonologAsset> asset, Action<> suspectTaken);
    void CloseMonolog();
    void Capture(std::shared_ptr<PckItemCommand> found);  // the flash; and then what was found, if anything was
    void RepairMask(const Node& scene, const Node& closeUps);
    void FadeCtrlContent(bool uncover, Action<> then = {});
    // What is seen there just now gives way softly to what comes in its place.
    void BlendRoom(const Node& rooms) { FadeAway(rooms, 1); }
    void BlendCtrlContent(const Node& closeUps);
    void SwitchLevel(int room);  // -1: the player chooses on the map; without one he stays, and who isn't in the room yet comes in
    void UnlockMap(bool show);
    void DisplaySwitchRoleBtn(bool show);
    void ShowTipText(const std::string& hintID, std::shared_ptr<const TipInfo> step);
    void TipTextCloseClick();
    void HideTipMask();
    void ShowApGuide(Action<> paid);
    void HideApGuide();
    void TutorialNextStep(const std::string& value);
    void FirstBtnRefresh();
    void SkipDramaBtnClick();
    void LevelCompleted(bool real);
    void FreezeLevel();
    void Restart(bool winRestart, bool skipDrama);

    // ---- for the views ----
    Node* SwitchRoleBtnRect() const { return switchRoleBtn->node; }
    void SwitchRoleBtnRefresh();
    Node* GetPckFirstOption() const { return PckOptionView->GetFirstGridOption(); }
    void TutorialHideTop(bool show) { topBtnCon->SetActive(show); }
    cases::DecodeCtrl* Scene() const { return DecodeCtrl.Get(); }

    FIELDS(DecodePanel, caseArea, dramaGroup, topBtnCon, RRBtnCon, backBtn, tarBtn, clueSortBtn, tipBtn, skipDramaBtn, mapBtn, suspectBtn,
           skipBtn, switchRoleBtn, tarDetailImg, switchRoleImg, switchRoleBtnSps, tipsText, tlText_detail, skipGuideText,
           clueReadyGuideText, switchReadyGuideText, clueReadyGuideRect, switchReadyGuideRect, tlRect_detail, timeFreeRect, sceneMask,
           ctrlMask, drama_sceneMask, drama_ctrlMask, ctrlRest, ctrlFadeImg, FirstPayBtn, PckOptionView, TipTextCtrl)

private:
    enum class State {
        empty,
        choosing,  // the player picks the first room on the map
        loading,
        opening,  // its opening scene runs, if it has one
        playing
    };
    bool IsLoaded() const { return state >= State::opening; }

    // ---- loading ----
    void ReLoadingLevel(bool skipDrama);
    bool ChooseRoom();
    void ForgetProgress();
    void BeginAnew(bool skipDrama);
    void FixTargetStamp();
    void QueueAssets(bool skipDrama);
    void ResourcesCompleted();
    void UnLoadLevel();
    bool IsNewPlayersCase() const;
    bool HintsAreNew() const;  // to the player, who is shown them in this case
    // The scene, while the player is in it.
    cases::DecodeCtrl* Played() const { return state == State::playing ? DecodeCtrl.Get() : nullptr; }

    // ---- the opening ----
    void DestroyDrama();
    void DecodeCtrlStart();
    void ShowLevelGuide();
    void ShowTimeLimit();

    // ---- buttons and guides (DecodePanelCommands.cpp) ----
    void BackBtnClick();
    void TarBtnClick();
    void ClueSortBtnClick();
    void TipBtnClick();
    void SuspectBtnClick();
    void SwitchRoleBtnClick();
    void MapBtnClick();
    void AppResumeCall();
    void SwitchRoleGuide();
    enum class Guide { firstCase, hints, map, capture, murder };
    void ShowTutorial(Guide guide, const std::string& value = {});  // each once, in the case that it is made for
    bool CanAccuse() const;
    void ClueReady();
    void HideClueReadyGuide();
    void CheckClueReady(size_t clues, size_t suspects);
    void EnterInterrogatePanel();
    void ShowMap();
    void EnterRoom(int room);
    void RefreshMapBtn();
    bool AllAnswered() const;

    // ---- what it is told by other panels, and by its scene (DecodePanelCommands.cpp) ----
    void SaveProcess();
    Routine WinAfterSilence();
    void ShowClue(std::shared_ptr<PckItemCommand> found);
    void CoverCtrlContent();
    bool FadeAway(const Node& area, float opacity);
    void BuyTimeOff();
    void TipTextOkClick(const std::string& hint);

    // A view of that template over the close-ups, made when it is first wanted.
    template <class View>
    View& InCtrlContent(Ref<View>& view, const char* name);

    State state = State::empty;
    float offScale = 1, offPosY = 0;  // of the case, so that it fits the screen
    Tween dramaTween;                 // the opening scene fades away
    RoutineHandle clueReadyGuide_;    // until it is shown

    Ref<cases::DecodeCtrl> DecodeCtrl;
    Ref<cases::DramaCtrl> DramaCtrl;
    Ref<DialogView> DialogCtrl;
    Ref<MonologView> MonologCtrl;
    Ref<SuspectCard> SuspectOptionCtrl;
    Ref<EnergyGuide> ApGuideCtrl;
    Ref<CaseView> TipMaskCtrl;  // keeps touches from the scene while a hint is being read
    Ref<CaptureFlash> CaptureCtrl;
    Ref<FirstCaseGuide> tutorialCtrl;
};

}  // namespace cases
