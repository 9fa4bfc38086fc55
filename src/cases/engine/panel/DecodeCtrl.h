#pragma once
#include "cases/engine/panel/CarriedItem.h"
#include "cases/engine/panel/DecodeTriggerAdapter.h"
#include "cases/engine/panel/Figures.h"
#include "cases/engine/panel/HintGuide.h"
#include "cases/engine/panel/ThingMarks.h"
#include "cases/engine/panel/Walk.h"

namespace cases {

// Runs a case's scene: shows one room and one close-up at a time, and saves how they stand. It is the door for all who speak to
// the scene: its screen hands it the touches and ticks it, its triggers and script ask it for what they need. Behind it each
// has one task: Walk, Figures, CarriedItem, ThingMarks, HintGuide.
class DecodeCtrl : public DecodeTriggerAdapter {
public:
    int curSubIndex = -1;     // the room
    std::string curFocusKey;  // the close-up; empty: none is open
    Ref<JqTrigger> doorTrigger_Entrance;
    HintGuide Hints{*this};

    void Play(cases::DecodePanel& panel, const RunningCase& running);
    void SceneStart() { SubLevelStart(CurLevelCommand->subLevelIndex); }
    void SubLevelStart(int room);
    int RoomCount() const;  // also before Play

    // ---- touches ----
    void OnPointerDown(const TouchEvent& touch);
    void OnPointerUp(const TouchEvent& touch);
    void OnPointerClick(const TouchEvent& touch);
    void OnBeginDrag(const TouchEvent& touch);
    void OnDrag(const TouchEvent& touch);
    void OnEndDrag(const TouchEvent& touch);
    void SoundTouch(const Node* thing);  // unless something has sounded since the touch began

    void OnUpdate() override;
    void OnDestrory() override;
    void ResourcesLoadCompleted() override;

    // Writes down how the case stands, once a second and when it is asked for. Not at a moment from which one couldn't go on.
    void SaveLevelProgress();
    // Ends whatever is going on and saves.
    void LeaveCase();
    void SaveSoon() { sinceKept_ = SAVE_EVERY; }  // once this frame's triggers have done all that they do

    // ---- close-ups ----
    void Arrived(JqTrigger* thing) override;
    void CoverCloseUp();  // and closes it, once nobody sees it
    void HideLastFocus();
    void HideAllFocus();

    // ---- what its triggers ask for ----
    cases::PlayerCtrl* playerCtrl() override { return PlayerCtrl.Get(); }
    cases::SupportCtrl* supportCtrl() override { return SupportCtrl.Get(); }
    TargetCtrl* targetCtrl() override { return GetCurTarget(); }
    void PlayerComeIn(float scale, SceneTargetDir direction, Color color) override;
    void SupportComeIn(float scale, SceneTargetDir direction, Color color) override;
    void PlayerMove(Vec3 position, JqTrigger* shown, CurTargetType type) override { walk_.Send(position, shown, type); }
    void PlayerPosition(Vec3 position, SceneTargetDir direction, CurTargetType type) override;
    void SwitchPlayerMove(bool canMove, bool kill) override { walk_.Allow(canMove, kill); }
    void BringIntoView(const JqTrigger& trigger) override;
    void ReopenCloseUp() override;
    void PlayerAnimation(PlayerState state, bool mirrored) override { PlayerCtrl->PlayAnimation(state, mirrored); }
    void PlayerAlphaTrans(float seconds) override { PlayerCtrl->PlayAlphaAnim(seconds); }
    void ChangePlayerScale(float scale, bool animate) override { PlayerCtrl->PlayScaleAnim(scale, animate); }
    void ChangeDetectiveSkin(DetectiveSkin skin) override { PlayerCtrl->ChangeSkin(skin); }
    void SwitchPlayer(CurTargetType type, int sceneID) override { figures_.SwitchPlayer(type, sceneID); }
    void DisplaySwitchRoleBtn(bool show) override;
    void SaveTargetSeat(TargetCtrl* figure, bool leaving) override { figures_.SaveSeat(figure, leaving); }
    void ResetTargetSeatSceneID(CurTargetType type) override;
    void SwitchLevels(int sceneID) override;
    void ChangeDoor(JqTrigger* entrance, JqTrigger* exit) override;
    void ChangePassExit(JqTrigger* trigger) override { Hints.OnPassExit(trigger); }
    void UnlockMapLevelID(const std::string& sceneID) override;
    void OpenDialog(std::shared_ptr<DialogAsset> asset) override;
    void CtrlContent(bool show, bool takesTouches) override;
    void DoorMarkCtrl(JqTrigger* trigger, bool open) override { marks_.MarkDoor(trigger, open); }
    void DialogMarkCtrl(JqTrigger* trigger, bool show) override { marks_.MarkSpeaker(trigger, show); }
    Consequences* OfDrop() const override { return carried_.OfDrop(); }
    void TipMark(const std::string& key) override { Hints.TipMark(key); }
    void RemoveTipMark(const std::string& key) override { Hints.RemoveTipMark(key); }
    void TipMarkStep(const std::string& hintID, int step) override { Hints.TipMarkStep(hintID, step); }
    void ResetTipMarkStep(const std::string& hintID, int step) override { Hints.ResetTipMarkStep(hintID, step); }
    void RestartLevel() override;
    void TutorialNextStep(const std::string& value) override;

    // ---- what its screen asks for ----
    void OperateReset();                                                          // a lost case goes on
    void HintSkip(const std::string& hintID) { TriggerCtrl.OnHintSkip(hintID); }  // its puzzle solves itself
    bool MayLeave() { return walk_.MayLeave(); }  // whether the player may go to another room or change the figure just now

    // For the guide through the first case: hears the triggers' TutorialNextStep, and of the first walk that ends.
    void SetTutorialNextStepCall(Action<const std::string&> call) { TutorialNextCallBack = std::move(call); }
    void SetStandStillCall(Action<> call) { StandStillCallBack = std::move(call); }
    void TutorialHideCtrl(bool value) { TutorialHideCtrlValue = value; }

    // ---- what those behind it ask of each other ----
    void WalkTo(Vec2 point, JqTrigger* trigger) { walk_.To(point, trigger); }
    bool IsWalking() const { return PathFinder.Moving(); }
    void StoodStill() { StandStillCallBack(); }  // somebody is sent who may not walk
    const std::shared_ptr<Errand>& CurErrand() const { return walk_.CurErrand(); }
    void Deliver(const Errand& errand) { carried_.Deliver(errand); }
    void OnSwitchRole(CurTargetType moved) { TriggerCtrl.OnSwitchRole(moved); }  // all things hear whom the player moves

    FIELDS(DecodeCtrl)

private:
    enum class Area { none, scene, closeUp, inventory };
    static Area AreaOf(const TouchEvent& touch);
    void TargetComeIn(TargetCtrl& figure, JqTrigger* door, float scale, SceneTargetDir direction, Color color);
    JqTrigger* WhereToThink(JqTrigger* anchor) override;
    bool IsSettled() const;

    Walk walk_{*this, PathFinder};
    Figures figures_{*this};
    CarriedItem carried_{*this};
    ThingMarks marks_{*this};

    std::vector<Node*> subLevelContents;  // the rooms
    std::string leftOpen_;                // the close-up that was open when the game was closed, until its room has started
    std::vector<int> pressing_;           // fingers on close-ups
    bool saidOnTheWay_ = false;           // the thought that is open
    int soundsBefore_ = 0;

    static constexpr float eventTimeCold = 30;
    float eventTimmer = 0;      // since the last touch
    bool triggerEvent = false;  // no idle event any more, until a room starts
    bool isClosing_ = false;    // the close-ups show a closing picture

    static constexpr float SAVE_EVERY = 1;
    float sinceKept_ = 0;

    Action<const std::string&> TutorialNextCallBack;
    Action<> StandStillCallBack;
    bool TutorialHideCtrlValue = false;
};

}  // namespace cases
