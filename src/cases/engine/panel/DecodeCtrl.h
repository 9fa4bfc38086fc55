#pragma once
#include "cases/engine/panel/CaseViews.h"
#include "cases/engine/panel/DecodeCtrlBase.h"
#include "cases/engine/panel/HintGuide.h"
#include "engine/touch/TouchEvent.h"

namespace cases {

// Runs a case's scene: shows one room at a time, sends the figures to what the player taps, opens close-ups, lets items be
// dragged onto things, and does what the triggers ask for. Its screen hands it the touches and ticks it.
class DecodeCtrl : public DecodeCtrlBase {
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

    void Invoke(int command, const Args& args) override;  // see DecodeCommand
    void OnUpdate() override;
    void OnDestrory() override;
    void ResourcesLoadCompleted() override;

    // Writes down how the case stands, once a second and when it is asked for. Not at a moment from which one couldn't go on.
    void SaveLevelProgress();
    // Ends whatever is going on and saves.
    void LeaveCase();
    void SaveSoon() { sinceKept_ = SAVE_EVERY; }  // once this frame's triggers have done all that they do

    // None: to the other figure; -1: to the room where it stands.
    void SwitchRole(CurTargetType type, int room);
    void HideAllFocus();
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
    void MoveTarget(const Args& args);
    void EndErrand();

    // ---- figures ----
    TargetCtrl* TargetOf(CurTargetType type) const;
    void TargetComeIn(TargetCtrl* figure, JqTrigger* door, const Args& look);
    void StepAside(TargetCtrl& figure, const JqTrigger& door);
    JqTrigger* FindDoor(CurTargetType type, const std::string& pair = {}) const;
    void PutAtDoor(TargetCtrl& figure, const JqTrigger& door);
    void SaveTargetSeat(TargetCtrl* figure, bool leaving);

    // ---- marks ----
    void ShowDialogMark(JqTrigger* trigger, bool show);
    void ShowDoorMark(JqTrigger* trigger, bool open);

    void DropItem(Vec2 point);
    void Refuse();
    bool IsSettled() const;

    std::vector<Node*> subLevelContents;  // the rooms
    int curSubIndex = -1;
    std::string curFocusKey;     // the open close-up
    Ref<JqTrigger> lastTrigger;  // what the player pressed last, or arrived at
    Ref<JqTrigger> doorTrigger_Entrance;
    bool toTrigger = false;         // the walk leads to lastTrigger
    Ref<JqTrigger> shownOnArrival;  // by a walk that a trigger asked for
    bool CanMovePlayer = true;

    static constexpr float eventTimeCold = 30;
    float eventTimmer = 0;      // since the last touch
    bool triggerEvent = false;  // no idle event any more, until a room starts

    Ref<InventoryCell> curSelectPckGridOption;
    Ref<PckItem> curSelectPckItem;  // is being dragged
    int itemFinger_ = 0;
    int refusals_ = 0;

    OrderedMap<int, Ref<CaseView>> dialogMarkPair;  // by trigger
    OrderedMap<int, Ref<DoorMark>> doorMarkPair;

    Action<const std::string&> TutorialNextCallBack;
    Action<> StandStillCallBack;
    bool TutorialHideCtrlValue = false;

    static constexpr float SAVE_EVERY = 1;
    float sinceKept_ = 0;
    std::vector<int> pressing_;  // fingers on close-ups
};

}  // namespace cases
