#pragma once
#include <string>
#include <vector>

#include "cases/engine/triggers/DragList.h"
#include "cases/engine/triggers/JqEvent.h"
#include "cases/engine/triggers/Pull.h"
#include "cases/engine/triggers/TriggerGestures.h"
#include "engine/scene/Node.h"
#include "engine/touch/Collider.h"

class Graphic;

namespace cases {

class BaseAnimation_Trigger;
struct ContactCheckTrigger;
class DecodeLevelBase;
class IJqTriggerAdapter;

// When an event fires: only when all its conditions hold, or also while one of them still waits.
enum class Rule { Success, NotFailed };

// What becomes of an item that is dropped on a thing.
struct ItemAnswer {
    bool isUsed = false, isGivenBack = false;  // neither: the thing has no answer to it
    std::vector<Motion> does;                  // there, in the player's sight
    explicit operator bool() const { return isUsed; }
};

// A thing in a case scene that answers the player: an object to tap, a drawer, a door, a clue, a close-up. It lives through
// its clauses one by one; an event of the live clause answers an action, checks its conditions, runs its results and leads
// on to the next clause. Behind the last one it answers nothing more, unless it loops. How to write one: docs/cases.md.
class JqTrigger : public Component, public CollisionHandler {
public:
    // ---- who it is ----
    int id = 0;              // above 0 and unique in its scene
    bool canSearch = false;  // case scripts find it by `searchKey`
    std::string searchKey;
    bool focus = false;  // a close-up, opened by `focusKey`
    std::string focusKey;

    // ---- where the figures go ----
    bool supportMode = false;  // the support avatar has a standing point of its own here
    bool door = false, supportDoor = false;
    Vec2 doorOffSet;            // where one arrives
    std::string doorPair;       // the door on the other side has the same
    bool isTargetCtrl = false;  // a figure that walks: its road block isn't laid
    bool roadBlock = false;     // nobody walks through `rbSize` at `rbOffSet`
    Vec2 rbOffSet, rbSize;
    bool pathLink = false;  // whoever walks here comes out at the other one with the same `plKey`
    std::string plKey;
    Vec2 plOffSet;
    bool sceneTrigger = false;         // the detective walks to it when it is tapped, and then
    Optional<JqTrigger> focusTrigger;  //   this close-up opens
    Vec2 stOffSet;                     // where he stands, from the trigger
    SceneTargetDir stDir = SceneTargetDir::None;
    Vec2 supportStOffSet;
    SceneTargetDir supportStDir = SceneTargetDir::None;

    // ---- marks and bubbles at it ----
    bool focusMark = false;  // read by nothing
    SceneTargetDir focusMarkDir = SceneTargetDir::None;
    Vec2 focusMarkOffSet;
    bool tipsHandle = false;  // hints point at it
    Vec2 tipOffSet;
    SceneTargetDir tipDir = SceneTargetDir::None;
    bool monologAnchor = false;  // read by nothing
    Vec2 monologOffSet, monologSize;
    bool dialogMark = false;  // read by nothing
    Vec2 dialogMarkOffSet;
    bool dialogMarkFilpX = false;
    bool doorMark = false;
    Vec2 doorMarkOffSet;
    bool doorMarkFilpX = false;

    // ---- when results show or hide it ----
    std::vector<Motion> comes, leaves;  // several follow one another

    // ---- when a finger pulls at it ----
    Vec2 pull;  // it follows that far, and springs back; pulled that way it is as good as tapped
    bool pullEitherWay = false;
    Optional<JqTrigger> pullItem;  // follows in its place

    // ---- its state ----
    bool sceneMask = false;  // a press on it doesn't send the detective there
    int curentLogicID = 0;   // the live clause
    int stateValue = 0;      // free for conditions, results and scripts

    // ---- an item to take ----
    bool clueItem = false, packItem = false, depositItem = false;
    std::string depositTag, itemTag;
    bool found = false;      // taken: nothing shows it again, until the case is opened anew
    bool reuseItem = false;  // may return to its place, which is kept in these
    Vec3 packItemOriPos;
    Optional<Node> packItemOriParent;
    bool packItemRaycastTarget = false;
    int packItemOriIndex = 0;

    bool loopLogic = false;  // the first clause follows the last
    std::vector<Clause> clauses;
    std::vector<JqEvent> events;  // the short way to write a trigger of one clause; empty while the case runs

    void Woken() override;

    // ---- its place and look ----
    Graphic* GetGraphic() const;    // what its node draws; nullptr when nothing
    Color GetCurrentColor() const;  // opaque white when it draws nothing
    std::string GetSpriteName() const;
    Vec2 GetCenterWorldPosition() const { return node->Position(); }
    Vec2 GetPicCenterWorldPosition() const;
    Vec2 GetSceneTriggerPosition() const;  // on the canvas, where the detective stands at it
    Vec2 GetStOffset(bool isPlayer) const { return isPlayer || !supportMode ? stOffSet : supportStOffSet; }
    SceneTargetDir GetStDir(bool isPlayer) const { return isPlayer || !supportMode ? stDir : supportStDir; }
    float GetTransformValue(TransformType type, Axis axis) const;

    // ---- how it answers ----
    Ref<IJqTriggerAdapter> window;
    enum Operation { RELEASED = -1, PRESSED, DRAGGED };
    int operationState = RELEASED;
    float conditionTimer = 0;     // of the live clause: see DurationTime
    float conditionTimerPro = 0;  // runs on over clauses: see DurationTimePro

    void SetWindow(IJqTriggerAdapter* adapter, DecodeLevelBase* script);
    std::vector<JqEvent*> CheckJqEvents(Clause& clause, ActionType type) const;
    ConditionState CheckCondition(JqEvent& event, GroupResults& groupResults);
    // Each asking lets its time go on by a frame.
    ConditionState CheckCondition_Duration(float seconds);
    ConditionState CheckCondition_DurationPro(float seconds);
    // The first group on whose first trigger the item lies.
    static ConditionState CheckCondition_ContactCheckPackItem(const Node& item, std::vector<ContactCheckTrigger>& groups,
                                                              GroupResults& groupResults);
    void ChangeLogicID(int value);  // below 1: the next clause
    void ChangeLogicID(JqTrigger* trigger, int index) { (trigger ? trigger : this)->ChangeLogicID(index); }
    void ClearConditionTimer(bool force);
    void ResetDurTimmerForce() { conditionTimerPro = 0; }

    // ---- each frame, while its node is active ----
    void OnUpdate(bool shaken);  // asks all of these, and for gestures
    void CheckAction_None() { First(ActionType::None, Rule::Success); }
    void CheckClickHandle();
    void CheckAction_WaitTime();
    void CheckAction_PhoneCharging();
    void CheckAction_Shake() {
        Every(ActionType::Shake, [](const JqEvent&) { return true; });
    }

    // ---- touches ----
    bool AnswersTouch();  // just now
    void CheckAction_PressDown(int finger = 0);
    void CheckAction_PressUp();
    bool IsTap(Vec2 moved) const;  // of a finger that has moved so far since its press
    SoundClip TapSound();          // of the next tap; none when the scene names none
    void CheckAction_Click();
    void CheckAction_BeginDrag();
    void OnDrag(Vec2 point);
    void CheckAction_Drag();
    void CheckAction_EndDrag() { First(ActionType::EndDrag, Rule::NotFailed); }
    void OnEndDrag(Vec2 point) { drag_.Release(); }
    void OnPointerUp();
    void CheckAction_Slide(Vec2 offset);

    // ---- items ----
    void CallCollectPckItem();  // takes it, as a tap does
    void CollectPckItem(JqTrigger* trigger);
    void CheckAction_GoalItemFound() { First(ActionType::GoalItemFound, Rule::NotFailed); }
    ItemAnswer CheckAction_PckItem(const std::string& tag);  // one is dropped on it
    bool Awaits(const std::string& item);
    bool MayUse(const std::string& item);  // its answer isn't just a refusal

    // ---- what happens around it ----
    void CheckAction_Hide() { First(ActionType::Hide, Rule::NotFailed); }
    void CheckAction_Show() { First(ActionType::Show, Rule::NotFailed); }
    void CheckAction_Creat();
    void CheckAction_IncentiveVideo(int triggerID);
    void CheckAction_KeyKey(const std::string& key);  // "++" and "--" are the volume keys
    void CheckAction_OnTargetMoveCompleted() { First(ActionType::OnTargetMoveCompleted, Rule::Success); }
    void CheckAction_OnPlayerComeIn() { First(ActionType::PlayerComeIn, Rule::Success); }
    void CheckAction_OnSceneStart() { First(ActionType::SceneStart, Rule::Success); }
    void Recover();                          // its room has started: a restart may have come between its clauses
    const TriggerResult* LastWords() const;  // of what it has done so far, the last that opened or closed words
    void CheckAction_OnTriggerEventTimeOut() { First(ActionType::TriggerEventTimeOut, Rule::Success); }
    void CheckAction_OnOperateReset() { First(ActionType::OperateReset, Rule::Success); }
    void CheckAction_OnFocusShow() { First(ActionType::OnFocusShow, Rule::Success); }
    void CheckAction_OnFocusHide() { First(ActionType::OnFocusHide, Rule::Success); }
    void CheckAction_OnHintSkip(const std::string& hintID);
    void CheckAction_OnSuspectCollect() { First(ActionType::OnSuspectCollect, Rule::Success); }
    void CheckAction_OnDialogFocusChanged() { First(ActionType::Dialog_FocusChanged, Rule::Success); }
    void CheckAction_OnDialogEffectEnd(const std::string& dialogKey);
    bool AwaitsEndOf(const std::string& dialogKey);
    void CheckAction_OnSwitchRole(CurTargetType target);
    void OnEnter(Collider& other) override { Contact(other, ActionType::OnPlayerEnter); }
    void OnLeave(Collider& other) override { Contact(other, ActionType::OnPlayerExit); }
    void OnStay(Collider& other) override { Contact(other, ActionType::OnPlayerStay); }

    // ---- what results and scripts do to it ----
    void TriggerResultHandle(TriggerResults& results);
    void ShowItem();  // not an item that was taken
    void HideItem();
    void ChangeStateValue(OperationType operation, int value);
    void ChangeColor(Color color);
    void ChangePosition(Vec3 position, bool increment);
    void ChangeRotate(Vec3 angles, bool increment);
    void ChangeScale(Vec3 scale, bool increment);
    void ChangeRaycast(bool takesTouches);
    void ChangeSibing(int index);  // below 0: in front of all
    void ChangeSprites(JqTrigger* trigger, bool show);
    void AnimaitonOperate(AnimationOperationType operation, int animID, JqTrigger* callTrigger);
    void AnimaitonOperate(JqTrigger* trigger, AnimationOperationType operation, int animID, JqTrigger* callTrigger);
    void MobileVibration(int count);
    void RefreshRoadBlocks();
    // `item` follows the finger until its release.
    void AddToDragList(JqTrigger* item, JqTrigger* limit, bool changeScale, float itemScale, bool endReset, bool moveScene);
    void RemoveDragList(JqTrigger* item);
    const DragList& Drag() const { return drag_; }
    void ReturnPckItem() { tempReturnPckItem_ = true; }

    FIELDS(JqTrigger, id, canSearch, searchKey, focus, focusKey, supportMode, door, supportDoor, doorOffSet, doorPair, isTargetCtrl,
           roadBlock, rbOffSet, rbSize, pathLink, plKey, plOffSet, sceneTrigger, focusTrigger, stOffSet, stDir, supportStOffSet,
           supportStDir, focusMark, focusMarkDir, focusMarkOffSet, tipsHandle, tipOffSet, tipDir, monologAnchor, monologOffSet, monologSize,
           dialogMark, dialogMarkOffSet, dialogMarkFilpX, doorMark, doorMarkOffSet, doorMarkFilpX, comes, leaves, pull, pullEitherWay,
           pullItem, sceneMask, curentLogicID, stateValue, clueItem, packItem, depositItem, depositTag, itemTag, found, reuseItem,
           packItemOriPos, packItemOriParent, packItemRaycastTarget, packItemOriIndex, loopLogic, clauses, events)

private:
    friend class TriggerGestures;
    enum class Outcome { Fired, Failed, Waits };
    enum class After { nothing, words, talk };

    Clause* LiveClause();
    JqEvent* FirstEvent(ActionType type);
    template <class T>
    JqEvent* FirstAbout(ActionType type, T JqEvent::* subject, const T& wanted);
    Outcome Check(const Clause& clause, JqEvent& event, Rule rule);
    void Fire(JqEvent& event, const GroupResults& groupResults);
    void Answer(JqEvent* event, Rule rule);
    void First(ActionType type, Rule rule) { Answer(FirstEvent(type), rule); }
    template <class IsMeant>
    void Every(ActionType type, IsMeant isMeant) {
        if (Clause* clause = LiveClause())
            for (JqEvent* event : CheckJqEvents(*clause, type))
                if (isMeant(*event)) Check(*clause, *event, Rule::NotFailed);
    }
    void Contact(Collider& other, ActionType type);
    bool IsItem() const { return clueItem || packItem || depositItem; }
    Vec2 Pointer();  // where the finger is that pressed it

    DragList drag_;
    Pull pull_;
    TriggerGestures gestures_{*this};
    int finger_ = 0;
    Vec2 pointer_;
    After after_ = After::nothing;  // what led to the live clause
    int currentClickCount_ = 0;
    int showing_ = 0;  // its Show events that are under way, one inside the other
    float duralbeClickTimer_ = 0, condTimer_ = 0;
    bool firstClick_ = true, firstDrag_ = true, isDischarging_ = false, tempReturnPckItem_ = false, hiding_ = false;
};

}  // namespace cases
