#pragma once
#include "cases/engine/panel/CaseButtons.h"
#include "cases/engine/panel/CaseEnd.h"
#include "cases/engine/panel/CaseFades.h"
#include "cases/engine/panel/CaseTalk.h"
#include "cases/engine/panel/CaseTutorials.h"
#include "cases/engine/panel/Evidence.h"
#include "cases/engine/panel/RunningCase.h"
#include "engine/draw/Image.h"
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

class DecodeCtrl;
class DramaCtrl;

// The screen of a running case. It loads the case, plays its opening scene, shows the goal, and then lets the case's
// controller run, each frame and with all touches. What lies around the scene and over it has owners of its own: see below.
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

    // ---- each has one task around the scene ----
    CaseButtons buttons{*this};
    CaseTalk talk{*this};
    CaseFades fades{*this};
    Evidence evidence{*this};
    CaseTutorials tutorials{*this};
    CaseEnd ending{*this};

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

    // ---- loading ----
    bool IsLoaded() const { return state >= State::opening; }
    const Ref<cases::DecodeCtrl>& Scene() const { return DecodeCtrl; }
    cases::DecodeCtrl* Played() const { return state == State::playing ? DecodeCtrl.Get() : nullptr; }  // while the player is in it
    void UnLoadLevel();
    void BeginAnew(bool skipDrama);
    void SaveProcess();
    void SkipDramaBtnClick();

    // ---- rooms and close-ups ----
    void SwitchLevel(int room);  // -1: the player chooses on the map; without one he stays, and who isn't in the room yet comes in
    void ShowMap();
    Node* MakeInCtrlContent(const std::string& view);  // which lies over the close-ups

    // ---- for the scene and the views in it ----
    Node* SwitchRoleBtnRect() const { return switchRoleBtn->node; }
    Node* GetPckFirstOption() const { return PckOptionView->GetFirstGridOption(); }
    void TutorialHideTop(bool show) { topBtnCon->SetActive(show); }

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

    // ---- loading ----
    void ReLoadingLevel(bool skipDrama);
    bool ChooseRoom();
    void ForgetProgress();
    void QueueAssets(bool skipDrama);
    void ResourcesCompleted();
    void PlayMusic();
    void AppResumeCall();
    void EnterRoom(int room);

    // ---- the opening ----
    void PlayDrama();
    void DestroyDrama();
    void DecodeCtrlStart();
    void ShowLevelGuide();
    void ShowTimeLimit();

    // ---- the time limit ----
    void InitTimeLimit();
    void BuyTimeOff();

    State state = State::empty;
    float offScale = 1, offPosY = 0;  // of the case, so that it fits the screen
    Tween dramaTween;                 // the opening scene fades away
    Ref<cases::DecodeCtrl> DecodeCtrl;
    Ref<cases::DramaCtrl> DramaCtrl;
};

}  // namespace cases
