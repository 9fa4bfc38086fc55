#pragma once
#include "cases/engine/panel/CaseViews.h"
#include "cases/engine/panel/DecodeTriggerAdapter.h"
#include "cases/engine/panel/HintGuide.h"
#include "engine/touch/TouchEvent.h"

namespace cases {

// Runs a case's scene: shows one room at a time, sends the figures to what the player taps, opens close-ups, lets items be
// dragged onto things, and does what the triggers ask for. Its screen hands it the touches and ticks it.
class DecodeCtrl : public DecodeTriggerAdapter {
public:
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

    void OnUpdate() override;
    void OnDestrory() override;
    void ResourcesLoadCompleted() override;

    // Writes down how the case stands, once a second and when it is asked for. Not at a moment from which one couldn't go on.
    void SaveLevelProgress();
    // Ends whatever is going on and saves.
    void LeaveCase();
    void SaveSoon() { sinceKept_ = SAVE_EVERY; }  // once this frame's triggers have done all that they do

    // ---- what its triggers ask for ----
    cases::PlayerCtrl* playerCtrl() override { return PlayerCtrl.Get(); }
    cases::SupportCtrl* supportCtrl() override { return SupportCtrl.Get(); }
    TargetCtrl* targetCtrl() override { return GetCurTarget(); }
    void PlayerComeIn(float scale, SceneTargetDir direction, Color color) override;
    void SupportComeIn(float scale, SceneTargetDir direction, Color color) override;
    void PlayerMove(Vec3 position, JqTrigger* shownOnArrival, CurTargetType type) override;
    void PlayerPosition(Vec3 position, SceneTargetDir direction, CurTargetType type) override;
    void SwitchPlayerMove(bool canMove, bool kill) override;
    void BringIntoView(const JqTrigger& trigger) override;
    void PlayerAnimation(PlayerState state, bool mirrored) override { PlayerCtrl->PlayAnimation(state, mirrored); }
    void PlayerAlphaTrans(float seconds) override { PlayerCtrl->PlayAlphaAnim(seconds); }
    void ChangePlayerScale(float scale, bool animate) override { PlayerCtrl->PlayScaleAnim(scale, animate); }
    void ChangeDetectiveSkin(DetectiveSkin skin) override { PlayerCtrl->ChangeSkin(skin); }
    void SwitchPlayer(CurTargetType type, int sceneID) override;  // None: to the other figure; -1: to the room where it stands
    void DisplaySwitchRoleBtn(bool show) override;
    void SaveTargetSeat(TargetCtrl* figure, bool leaving) override;
    void ResetTargetSeatSceneID(CurTargetType type) override;
    void SwitchLevels(int sceneID) override;
    void ChangeDoor(JqTrigger* entrance, JqTrigger* exit) override;
    void ChangePassExit(JqTrigger* trigger) override { Hints.OnPassExit(trigger); }
    void DoorMarkCtrl(JqTrigger* trigger, bool open) override;
    void UnlockMapLevelID(const std::string& sceneID) override;
    void OpenDialog(std::shared_ptr<DialogAsset> asset) override;
    void DialogMarkCtrl(JqTrigger* trigger, bool show) override;
    void TipMark(const std::string& key) override;
    void RemoveTipMark(const std::string& key) override;
    void TipMarkStep(const std::string& hintID, int step) override;
    void ResetTipMarkStep(const std::string& hintID, int step) override;
    void RestartLevel() override;
    void TutorialNextStep(const std::string& value) override;

    void OperateReset();                       // a lost case goes on
    void HintSkip(const std::string& hintID);  // its puzzle solves itself
    void HideAllFocus();
    bool MayLeave();  // whether the player may go to another room or change the figure just now
    HintGuide Hints{*this};

    // For the guide through the first case: hears the triggers' TutorialNextStep, and of the first walk that ends.
    void SetTutorialNextStepCall(Action<const std::string&> call) { TutorialNextCallBack = std::move(call); }
    void SetStandStillCall(Action<> call) { StandStillCallBack = std::move(call); }  // somebody is sent who may not walk
    void TutorialHideCtrl(bool value) { TutorialHideCtrlValue = value; }

    FIELDS(DecodeCtrl)

private:
    friend class HintGuide;
    enum class Area { none, scene, closeUp, inventory };
    static Area AreaOf(const TouchEvent& touch);

    // ---- walking ----
    void WalkTo(Vec2 point, JqTrigger* trigger);
    void Arrived(JqTrigger* reached);
    void CoverCloseUp();
    void HideLastFocus();
    void EndErrand();

    // ---- figures ----
    TargetCtrl* TargetOf(CurTargetType type) const;
    void TargetComeIn(TargetCtrl* figure, JqTrigger* door, float scale, SceneTargetDir direction, Color color);
    void StepAside(TargetCtrl& figure, const JqTrigger& door);
    JqTrigger* FindDoor(CurTargetType type, const std::string& pair = {}) const;
    void PutAtDoor(TargetCtrl& figure, const JqTrigger& door);

    // ---- touches ----
    void SoundTouch(const Node* thing);  // unless something has sounded since the press
    int soundsBefore_ = 0;
    void DropItem(Vec2 point);
    void Refuse();
    bool IsSettled() const;

    std::vector<Node*> subLevelContents;  // the rooms
    int curSubIndex = -1;
    std::string curFocusKey;     // the open close-up
    Ref<JqTrigger> lastTrigger;  // what the player pressed last, or arrived at
    Ref<JqTrigger> doorTrigger_Entrance;
    bool toTrigger = false;         // the walk leads to lastTrigger
    bool isErrand_ = false;         // a trigger asked for the walk, not the player
    Ref<JqTrigger> shownOnArrival;  // by an errand
    bool CanMovePlayer = true;

    static constexpr float eventTimeCold = 30;
    float eventTimmer = 0;      // since the last touch
    bool triggerEvent = false;  // no idle event any more, until a room starts

    Ref<InventoryCell> curSelectPckGridOption;
    Ref<PckItem> curSelectPckItem;  // is being dragged
    int itemFinger_ = 0;
    int refusals_ = 0;

    OrderedMap<int, Ref<DialogMark>> dialogMarkPair;  // by trigger
    OrderedMap<int, Ref<DoorMark>> doorMarkPair;

    Action<const std::string&> TutorialNextCallBack;
    Action<> StandStillCallBack;
    bool TutorialHideCtrlValue = false;

    static constexpr float SAVE_EVERY = 1;
    float sinceKept_ = 0;
    std::vector<int> pressing_;  // fingers on close-ups
};

}  // namespace cases
