/*
 * Drives a running case from the first room to the last save. Play prepares the scene, then
 * SubLevelStart opens a room and lifts the pause under which OnUpdate does nothing. Touches are
 * sorted by the area they fall in: a close-up's go to the triggers, a scene's mostly become walks,
 * and Arrived turns a finished walk into an open close-up and the thing's action. Triggers can
 * switch rooms or end the scene while they run, which is why several methods ask IsHere again
 * after calling them. Progress is gathered into CurLevelSaveData and written when no finger or
 * errand is pending.
 */
#include "cases/engine/panel/DecodeCtrl.h"

#include <algorithm>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/DecodePanel.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/ReadingTime.h"
#include "cases/engine/triggers/TouchSound.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "framework/player/AudioManager.h"

namespace cases {

void DecodeCtrl::Play(cases::DecodePanel& panel, const RunningCase& running) {
    InitScene(panel, running, TriggerCtrlType::decode);
    // The rooms must be listed before ResourcesLoadCompleted, which hands their number to the
    // hints.
    subLevelContents = sceneRect->Children();
    ResourcesLoadCompleted();
    for (Node* room : subLevelContents) room->SetActive(room == subLevelContents.front());  // an opening fades out over it
}

// The base starts the triggers from the saved clip data first; figures, marks and hints build on
// that. SupportCtrl may be missing, the player's figure may not.
void DecodeCtrl::ResourcesLoadCompleted() {
    DecodeTriggerAdapter::ResourcesLoadCompleted();
    Hints.Init(subLevelContents.size());
    PlayerCtrl->Init(*GetSeatInfo(CurTargetType::Player), CurLevelSaveData->detectiveSkin);
    if (SupportCtrl) SupportCtrl->Init(*GetSeatInfo(CurTargetType::Support));
    for (auto& [type, seat] : CurLevelSaveData->targetSeatPair) seat.init = false;  // until they have come in
    marks_.Restore();
    if (Config().supportMode) GetCurTarget()->SwitchAnimation(true);
}

// Counts below the node itself, since sceneRect is not set until InitScene.
int DecodeCtrl::RoomCount() const { return static_cast<int>(node->Child(size_t{0})->ChildCount()); }

void DecodeCtrl::SubLevelStart(int room) {
    // The cast turns a negative room into a huge number, so one comparison refuses both ends: with
    // three rooms, -1 and 3 both throw.
    if (static_cast<size_t>(room) >= subLevelContents.size())
        throw std::logic_error("Case " + Config().key + " has no room " + std::to_string(room));
    walk_.EndErrand();
    // At the first start alone, the open close-up is noted before HideAllFocus closes it.
    // ReopenCloseUp can bring it back while the triggers' SceneStart runs; after that the note is
    // wiped.
    if (curSubIndex == -1) leftOpen_ = TriggerCtrl.OpenFocus();
    HideAllFocus();
    // There is nothing to blend from at the first start, nor when the same room starts again.
    if (curSubIndex != -1 && curSubIndex != room) DecodePanel->fades.BlendRoom(*sceneRect);
    for (Node* content : subLevelContents) content->SetActive(false);
    curSubIndex = CurLevelSaveData->curSubIndex = room;
    curSceneContent = subLevelContents[room];
    GetCurTarget()->node->SetActive(false);  // until it comes in
    curSceneContent->SetActive(true);
    DecodePanel->talk.HideTipMask();
    DecodePanel->talk.CloseDialog();
    DecodePanel->talk.CloseMonolog();
    doorTrigger_Entrance = GetJqTriggerByID(CurLevelSaveData->door_Entrance);
    JqTrigger* door = InitAStar();
    // A saved entrance counts if it lies in this room. Otherwise the door that InitAStar found
    // takes its place, which may be nullptr.
    if (!doorTrigger_Entrance || !doorTrigger_Entrance->node->IsBelow(curSceneContent.Get())) doorTrigger_Entrance = door;
    TriggerCtrl.SceneStart();
    leftOpen_.clear();
    if (!IsHere()) return;
    // Paused since InitScene; from here on OnUpdate does its work.
    pause = false;
    eventTimmer = 0;
    walk_.RoomStarted();
    Hints.RecoverTips();
}

void DecodeCtrl::OnUpdate() {
    DecodeTriggerAdapter::OnUpdate();
    if (pause || !IsHere()) return;
    // Whoever may not leave the closing picture has nothing more to do, and would only bring old thoughts back.
    node->SetTouchable(!isClosing_ || !ctrlContent->IsActive() || walk_.IsAllowed());
    float seconds = Session::Get<Clock>().Delta();
    // An unsettled moment leaves sinceKept_ as it is, so the save is tried again each frame until
    // it succeeds. SaveSoon uses the same path by filling the counter up.
    if (sinceKept_ += seconds; sinceKept_ >= SAVE_EVERY) SaveLevelProgress();
    if (triggerEvent) return;
    eventTimmer += seconds;
    if (eventTimmer < eventTimeCold) return;
    eventTimmer = 0;
    // Set before the call, so that a room switch made by the event can clear it again. The event
    // comes once after 30 seconds without a touch, and SwitchLevels arms it anew.
    triggerEvent = true;
    TriggerCtrl.TriggerEventTimeOut();
}

void DecodeCtrl::OnDestrory() {
    carried_.SceneEnds();
    DecodeTriggerAdapter::OnDestrory();
}

// ---- touches ----

DecodeCtrl::Area DecodeCtrl::AreaOf(const TouchEvent& touch) {
    // Climbs to the nearest node with a tag. The climb ends at the first tag found, even one that
    // stands for no area, and that gives none.
    const Node* at = touch.pressed.Get();
    while (at && at->Tag().empty()) at = at->Parent();
    if (!at) return Area::none;
    return at->Tag() == DecodeCommon::SCENE_TAG      ? Area::scene
           : at->Tag() == DecodeCommon::CTRL_TAG     ? Area::closeUp
           : at->Tag() == DecodeCommon::PCK_ITEM_TAG ? Area::inventory
                                                     : Area::none;
}

void DecodeCtrl::OnPointerDown(const TouchEvent& touch) {
    eventTimmer = 0;
    soundsBefore_ = AudioManager::SoundsBegun();
    Area area = AreaOf(touch);
    if (area == Area::closeUp) {
        // As long as a finger's id is listed here, IsSettled refuses to save.
        pressing_.push_back(touch.id);
        TriggerCtrl.OnPointerDown(touch);
    } else if (area == Area::scene) {
        auto* mark = touch.pressed->GetInParents<CaseView>();  // stands for what it is on
        auto* trigger = (mark ? mark->node->Parent() : touch.pressed.Get())->Get<JqTrigger>();
        // A thing with a sceneMask takes the touch at once, without a walk. Any other touch sends
        // the figure, with a null trigger when the place holds no thing.
        if (trigger && trigger->sceneMask) TriggerCtrl.OnPointerDown(touch);
        else WalkTo(touch.position, trigger);
        SoundTouch(touch.pressed.Get());
    }
}

void DecodeCtrl::OnPointerUp(const TouchEvent& touch) {
    // Erased before the area is looked at: an id left behind would block saving until LeaveCase
    // clears the list.
    std::erase(pressing_, touch.id);
    if (AreaOf(touch) != Area::closeUp) return;
    TriggerCtrl.OnPointerUp(touch);
    SoundTouch(touch.pressed.Get());
}

void DecodeCtrl::SoundTouch(const Node* thing) {
    // A count that differs from the one noted at the start of the touch means something has
    // sounded already: noted at 7 and now 8, the touch itself stays silent.
    if (!IsHere() || !thing || thing->GetInParents<DialogView>() || AudioManager::SoundsBegun() != soundsBefore_) return;
    AudioManager::PlayOnce(TouchSound(*thing), AudioType::decode);
}

void DecodeCtrl::OnPointerClick(const TouchEvent& touch) {
    auto* cell = AreaOf(touch) == Area::inventory ? touch.pressed->GetInParents<InventoryCell>() : nullptr;
    if (!cell || cell->Value.empty()) return;
    SoundTouch(touch.pressed.Get());
    DecodePanel->PckOptionView->ShowTips(cell->Value);
}

void DecodeCtrl::OnBeginDrag(const TouchEvent& touch) {
    if (AreaOf(touch) != Area::closeUp) return;
    TriggerCtrl.OnBeginDrag(touch);
    SoundTouch(touch.pressed.Get());
}

void DecodeCtrl::OnDrag(const TouchEvent& touch) {
    if (AreaOf(touch) == Area::closeUp) TriggerCtrl.OnDrag(touch);
    else carried_.Follow(touch);
}

void DecodeCtrl::OnEndDrag(const TouchEvent& touch) {
    if (AreaOf(touch) == Area::closeUp) return TriggerCtrl.OnEndDrag(touch);
    // Counted afresh, so that sounds begun during the drag don't silence the drop.
    soundsBefore_ = AudioManager::SoundsBegun();
    carried_.Drop(touch);
}

// ---- close-ups ----

void DecodeCtrl::ReopenCloseUp() {
    // The exchange empties leftOpen_, so a second call shows nothing again. Open thoughts are
    // closed in either case.
    if (!leftOpen_.empty()) {
        DecodePanel->fades.Uncover();
        TriggerCtrl.ShowFocus(curFocusKey = std::exchange(leftOpen_, {}));
    }
    CloseMonolog();
}

void DecodeCtrl::CoverCloseUp() { DecodePanel->fades.Cover({this, &DecodeCtrl::HideAllFocus}); }

void DecodeCtrl::Arrived(JqTrigger* thing) {
    // While the tutorial holds the close-ups back, one arrival is reported to it and goes no
    // further. The flag is used up by that.
    if (std::exchange(TutorialHideCtrlValue, false)) return TutorialNextCallBack("");
    // Taken before the null check, so that an arrival at an empty spot also uses up the mark
    // WhereToThink left. If it was set, the thought stays open below.
    bool goesOnThinking = std::exchange(saidOnTheWay_, false);
    if (!thing) return;
    DecodePanel->talk.CloseDialog();
    if (!goesOnThinking) DecodePanel->talk.CloseMonolog();
    // Blends unless the thing's close-up is already in sight, where nothing would change.
    if (!thing->focusTrigger || !thing->focusTrigger->node->IsActiveInTree()) DecodePanel->fades.BlendCloseUps(*ctrlRect);
    ctrlContent->SetActive(true);
    DecodePanel->fades.Uncover();
    if (thing->focusTrigger) {
        DecodePanel->talk.HideApGuide();
        curFocusKey = thing->focusTrigger->focusKey;
        ListData().AddUnlockFocus(curFocusKey);
        TriggerCtrl.ShowFocus(curFocusKey);
        if (!IsHere()) return;
        Hints.OnFocusOpened();
    } else {
        HideAllFocus();  // he was there at once, before the last close-up was covered
    }
    triggerEvent = true;
    // The action may lead into another room, so the old index is kept to notice that.
    int room = curSubIndex;
    if (thing->IsHere()) thing->CheckAction_OnTargetMoveCompleted();
    if (IsHere() && curSubIndex == room) Hints.OnArrived();  // whoever went through a door is only on the way
}

// HideLastFocus goes first because it also empties curFocusKey, which would otherwise still name a
// hidden close-up.
void DecodeCtrl::HideAllFocus() {
    HideLastFocus();
    TriggerCtrl.HideAllFocus();
}

void DecodeCtrl::HideLastFocus() {
    if (!curFocusKey.empty()) TriggerCtrl.HideFocus(std::exchange(curFocusKey, {}));
}

// ---- figures ----

void DecodeCtrl::PlayerComeIn(float scale, SceneTargetDir direction, Color color) {
    TargetComeIn(*PlayerCtrl, doorTrigger_Entrance.Get(), scale, direction, color);
    // Without a door the figure still comes in, but there is no action to run.
    if (doorTrigger_Entrance) doorTrigger_Entrance->CheckAction_OnPlayerComeIn();
}

void DecodeCtrl::SupportComeIn(float scale, SceneTargetDir direction, Color color) {
    // Unlike the player, the second figure stays out when no door is found for it.
    if (JqTrigger* door = Config().supportMode && SupportCtrl ? figures_.FindDoor(CurTargetType::Support) : nullptr)
        TargetComeIn(*SupportCtrl, door, scale, direction, color);
}

void DecodeCtrl::TargetComeIn(TargetCtrl& figure, JqTrigger* door, float scale, SceneTargetDir direction, Color color) {
    if (figures_.ComeIn(figure, door, scale, direction, color)) PathFinder.AddAdditionalRoad(GetAdditionalRoadTrigger());
}

void DecodeCtrl::ResetTargetSeatSceneID(CurTargetType type) {
    // Rooms count from 0, so -1 matches none and BringIntoView won't hand control to this figure.
    GetSeatInfo(type)->sceneID = -1;
    SaveSoon();
}

void DecodeCtrl::PlayerPosition(Vec3 position, SceneTargetDir direction, CurTargetType type) {
    TargetCtrl* figure = TargetOf(type);
    figure->node->SetAnchoredPosition({position.x, position.y});
    figure->StopAnimation(direction);
}

void DecodeCtrl::DisplaySwitchRoleBtn(bool show) { DecodePanel->buttons.DisplaySwitchRoleBtn(show); }

// ---- rooms ----

void DecodeCtrl::BringIntoView(const JqTrigger& trigger) {
    // A trigger outside the rooms, such as one in a close-up, finds no room and changes nothing.
    auto room = std::ranges::find_if(subLevelContents, [&](const Node* each) { return trigger.node->IsBelow(each); });
    if (room == subLevelContents.end() || *room == curSceneContent.Get()) return;
    int index = static_cast<int>(room - subLevelContents.begin());
    TargetCtrl* other = OtherTarget();
    // If the other figure already stands in that room, control passes to it and the current one
    // stays where it is. Otherwise the screen switches the room.
    if (other && GetSeatInfo(other->targetType)->sceneID == index) SwitchPlayer(other->targetType, index);
    else DecodePanel->SwitchLevel(index);
}

void DecodeCtrl::SwitchLevels(int sceneID) {
    DecodeTriggerAdapter::SwitchLevels(sceneID);
    triggerEvent = false;
    eventTimmer = 0;
    HideLastFocus();  // the map may have opened over it
}

// A null door leaves that side as it was. The entrance is set both as id and as reference, because
// SubLevelStart looks it up again by the saved id.
void DecodeCtrl::ChangeDoor(JqTrigger* entrance, JqTrigger* exit) {
    if (entrance) {
        CurLevelSaveData->door_Entrance = entrance->id;
        doorTrigger_Entrance = entrance;
    }
    if (exit) CurLevelSaveData->door_Exit = exit->id;
}

void DecodeCtrl::UnlockMapLevelID(const std::string& sceneID) {
    // Each id is listed once; a repeat asks for no save.
    if (std::ranges::count(CurLevelSaveData->mapUnLockIDs, sceneID)) return;
    CurLevelSaveData->mapUnLockIDs.push_back(sceneID);
    SaveSoon();
}

// ---- what is saved ----

// A save taken while a finger drags something, or while somebody is on an errand, would forget how that was to end.
bool DecodeCtrl::IsSettled() const { return pressing_.empty() && !walk_.CurErrand(); }

void DecodeCtrl::SaveLevelProgress() {
    if (!IsSettled()) return;
    sinceKept_ = 0;
    CurLevelSaveData->detectiveSkin = PlayerCtrl->CurSkin();
    CurLevelSaveData->clipDatas = TriggerCtrl.GetCurrentClipDatas();
    FinishFlights(CurLevelSaveData->clipDatas);
    SaveTargetSeat(PlayerCtrl.Get(), false);
    SaveTargetSeat(SupportCtrl.Get(), false);
    DecodeUtils::SaveData(*CurLevelSaveData, Config().key);
}

void DecodeCtrl::LeaveCase() {
    // The errand and the pressed fingers must be gone before the save, or IsSettled would refuse
    // it and the latest progress would be lost.
    walk_.EndErrand();
    LetGo();
    pressing_.clear();
    SaveLevelProgress();
}

// ---- how it goes on ----

void DecodeCtrl::OpenDialog(std::shared_ptr<DialogAsset> asset) {
    // The work sits in a callback handed to ReadingTime. It holds its own share of the asset,
    // which therefore lives until the callback is done with.
    ReadingTime::I().OpenWords(*node, {this, [this, asset] {
        CloseMonolog();  // also one that is still to come
        DecodePanel->fades.BlendCloseUps(*ctrlRect);
        HideLastFocus();
        ctrlContent->SetActive(false);
        DecodePanel->talk.OpenDialog(asset);
    }});
}

void DecodeCtrl::CtrlContent(bool show, bool takesTouches) {
    if (!show) DecodePanel->fades.BlendCloseUps(*ctrlRect);
    DecodeTriggerAdapter::CtrlContent(show, takesTouches);
    // Set when the content takes no touches and walking is forbidden too. OnUpdate then locks the
    // whole node while the content is shown, and unlocks it once walking is allowed again.
    isClosing_ = !takesTouches && !walk_.IsAllowed();
}

// What a close-up would have said, had he not left it at once, he thinks on his way. A talk is more than a thought.
JqTrigger* DecodeCtrl::WhereToThink(JqTrigger* anchor) {
    bool isCloseUps = anchor && anchor->node->IsBelow(ctrlRect.Get());
    // With the whole close-up area hidden, an anchor inside it has no place for a thought.
    if (isCloseUps && !ctrlContent->IsActive()) return nullptr;
    // Left means that the anchor is hidden, or that the player has sent the figure off and no
    // close-up is open. The thought then moves to the figure, if that is visible, and
    // saidOnTheWay_ tells Arrived not to close it.
    bool isLeft = isCloseUps && (!anchor->node->IsActiveInTree() || (walk_.IsPlayers() && curFocusKey.empty()));
    Node& figure = *GetCurTarget()->node;
    saidOnTheWay_ = isLeft && figure.IsActiveInTree();
    return saidOnTheWay_ ? figure.Get<JqTrigger>() : anchor;
}

void DecodeCtrl::TutorialNextStep(const std::string& value) {
    TutorialNextCallBack(value);
    DecodePanel->tutorials.TutorialNextStep(value);
}

void DecodeCtrl::OperateReset() {
    CurLevelSaveData->freeze = false;  // the next visit has nothing more to take back
    TriggerCtrl.ResetOperate();
}

void DecodeCtrl::RestartLevel() { DecodePanel->ending.Restart(false, true); }

COMPONENT(DecodeCtrl)

}  // namespace cases
