#include "cases/engine/panel/DecodeCtrl.h"

#include <algorithm>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/DecodePanel.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/TouchSound.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/touch/Input.h"
#include "framework/player/AudioManager.h"

namespace cases {

namespace {

// The floor reaches to the room's edges, and a figure is wider than its feet.
Vec2 AwayFromTheSides(Vec2 point, const Node& room) {
    constexpr float HALF_A_FIGURE = 100;
    Vec2 place = room.FromWorld(point);
    float farthest = room.Width() / 2 - HALF_A_FIGURE;
    return room.ToWorld({std::clamp(place.x, -farthest, farthest), place.y});
}

}  // namespace

void DecodeCtrl::Play(cases::DecodePanel& panel, const RunningCase& running) {
    InitScene(panel, running, TriggerCtrlType::decode);
    subLevelContents = sceneRect->Children();
    ResourcesLoadCompleted();
    for (Node* room : subLevelContents) room->SetActive(room == subLevelContents.front());  // an opening fades out over it
}

void DecodeCtrl::ResourcesLoadCompleted() {
    DecodeTriggerAdapter::ResourcesLoadCompleted();
    Hints.Init(subLevelContents.size());
    PlayerCtrl->Init(*GetSeatInfo(CurTargetType::Player), CurLevelSaveData->detectiveSkin);
    if (SupportCtrl) SupportCtrl->Init(*GetSeatInfo(CurTargetType::Support));
    for (auto& [type, seat] : CurLevelSaveData->targetSeatPair) seat.init = false;  // until they have come in
    for (int id : std::exchange(CurLevelSaveData->dialogMark, {})) DialogMarkCtrl(GetJqTriggerByID(id), true);
    for (auto [id, open] : std::vector(CurLevelSaveData->doorOpenMarkPair.begin(), CurLevelSaveData->doorOpenMarkPair.end()))
        DoorMarkCtrl(GetJqTriggerByID(id), open);
    if (Config().supportMode) GetCurTarget()->SwitchAnimation(true);
}

int DecodeCtrl::RoomCount() const { return static_cast<int>(node->Child(size_t{0})->ChildCount()); }

void DecodeCtrl::SubLevelStart(int room) {
    if (static_cast<size_t>(room) >= subLevelContents.size())
        throw std::logic_error("Case " + Config().key + " has no room " + std::to_string(room));
    EndErrand();
    HideAllFocus();
    for (Node* content : subLevelContents) content->SetActive(false);
    curSubIndex = CurLevelSaveData->curSubIndex = room;
    curSceneContent = subLevelContents[room];
    GetCurTarget()->node->SetActive(false);  // until it comes in
    curSceneContent->SetActive(true);
    DecodePanel->HideTipMask();
    DecodePanel->CloseDialog();
    DecodePanel->CloseMonolog();
    doorTrigger_Entrance = GetJqTriggerByID(CurLevelSaveData->door_Entrance);
    JqTrigger* door = InitAStar();
    if (!doorTrigger_Entrance || !doorTrigger_Entrance->node->IsBelow(curSceneContent.Get())) doorTrigger_Entrance = door;
    TriggerCtrl.SceneStart();
    if (!IsHere()) return;
    pause = false;
    eventTimmer = 0;
    lastTrigger = nullptr;
    Hints.RecoverTips();
}

void DecodeCtrl::OnUpdate() {
    DecodeTriggerAdapter::OnUpdate();
    if (pause || !IsHere()) return;
    float seconds = Session::Get<Clock>().Delta();
    if (sinceKept_ += seconds; sinceKept_ >= SAVE_EVERY) SaveLevelProgress();
    if (triggerEvent) return;
    eventTimmer += seconds;
    if (eventTimmer < eventTimeCold) return;
    eventTimmer = 0;
    triggerEvent = true;
    TriggerCtrl.TriggerEventTimeOut();
}

void DecodeCtrl::OnDestrory() {
    if (curSelectPckItem) curSelectPckItem->node->Destroy();
    DecodeTriggerAdapter::OnDestrory();
}

// ---- touches ----

DecodeCtrl::Area DecodeCtrl::AreaOf(const TouchEvent& touch) {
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
        pressing_.push_back(touch.id);
        TriggerCtrl.OnPointerDown(touch);
    } else if (area == Area::scene) {
        auto* mark = touch.pressed->GetInParents<CaseView>();  // stands for what it is on
        auto* trigger = (mark ? mark->node->Parent() : touch.pressed.Get())->Get<JqTrigger>();
        if (trigger && trigger->sceneMask) TriggerCtrl.OnPointerDown(touch);
        else WalkTo(touch.position, trigger);
        SoundTouch(touch.pressed.Get());
    }
}

void DecodeCtrl::OnPointerUp(const TouchEvent& touch) {
    std::erase(pressing_, touch.id);
    if (AreaOf(touch) != Area::closeUp) return;
    TriggerCtrl.OnPointerUp(touch);
    SoundTouch(touch.pressed.Get());
}

void DecodeCtrl::SoundTouch(const Node* thing) {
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
    Area area = AreaOf(touch);
    if (area == Area::closeUp) return TriggerCtrl.OnDrag(touch);
    if (area == Area::inventory && !curSelectPckItem) {
        auto* cell = touch.pressed->GetInParents<InventoryCell>();
        bool risen = touch.position.y - touch.pressPosition.y > DecodeCommon::PCK_ITEM_SELECT_LIMIT_Y;
        if (!risen || !cell || cell->Value.empty() || cell->curPckType != PckItemType::usable || !cell->curPckItem) return;
        DecodePanel->PckOptionView->CloseTips();
        cell->ChangeMask(true);
        curSelectPckGridOption = cell;
        curSelectPckItem = cell->curPckItem;
        curSelectPckItem->Value = cell->Value;
        curSelectPckItem->node->SetParent(DecodePanel->node);
        curSelectPckItem->node->SetScale(1);
        itemFinger_ = touch.id;
        SoundTouch(curSelectPckItem->node);
    }
    if (curSelectPckItem && touch.id == itemFinger_) curSelectPckItem->node->SetPosition(touch.position);
}

void DecodeCtrl::OnEndDrag(const TouchEvent& touch) {
    if (AreaOf(touch) == Area::closeUp) TriggerCtrl.OnEndDrag(touch);
    else if (curSelectPckItem && touch.id == itemFinger_) DropItem(touch.position);
}

static bool IsAwaitedIn(const JqTrigger& closeUp, const std::string& item) {
    return std::ranges::any_of(closeUp.node->AllInTree<JqTrigger>(), [&](JqTrigger* thing) {
        const Node* at = thing->node;
        while (at != closeUp.node && at->IsActive()) at = at->Parent();
        return at == closeUp.node && thing->Awaits(item);
    });
}

void DecodeCtrl::DropItem(Vec2 point) {
    std::string item = curSelectPckItem->Value;
    curSelectPckItem = nullptr;
    if (curSelectPckGridOption) curSelectPckGridOption->RecoveItem();
    curSelectPckGridOption = nullptr;
    auto* target = Session::Get<Input>().HitComponent<JqTrigger>(point);
    if (!target) return;
    soundsBefore_ = AudioManager::SoundsBegun();
    bool isUsed = target->CheckAction_PckItem(item);
    if (!IsHere()) return;
    SoundTouch(target->node);
    if (isUsed) UsePckItem(item);
    else if (target->GaveItemBack()) return;
    else if (target->focusTrigger && IsAwaitedIn(*target->focusTrigger, item)) WalkTo(point, target);
    else Refuse();
}

// For all that a case has no answer of its own to.
void DecodeCtrl::Refuse() {
    static constexpr const char* WORDS[] = {"Case_text_refused1", "Case_text_refused2", "Case_text_refused3"};
    if (TargetCtrl* figure = GetCurTarget()) figure->Shrug();
    ShowCaseTip(WORDS[refusals_++ % std::size(WORDS)], TipsMode::decode);
}

// ---- walking ----

void DecodeCtrl::CoverCloseUp() { DecodePanel->FadeCtrlContent(false, {this, &DecodeCtrl::HideAllFocus}); }

void DecodeCtrl::WalkTo(Vec2 point, JqTrigger* trigger) {
    TargetCtrl* figure = GetCurTarget();
    if (!CanMovePlayer) return StandStillCallBack();
    if (!figure->node->IsActive()) return;
    if (lastTrigger != trigger) {
        CoverCloseUp();
        lastTrigger = trigger;
        HideLastFocus();
    }
    EndErrand();
    if (!CanMovePlayer) return;
    toTrigger = trigger && trigger->sceneTrigger;
    isErrand_ = false;
    Action<JqTrigger*> arrived{this, &DecodeCtrl::Arrived};
    bool isWay = false;
    if (toTrigger) {
        isWay = PathFinder.PointDown(trigger->node->Position(), figure, trigger->GetStOffset(figure->isPlayer), arrived,
                                     trigger->GetStDir(figure->isPlayer), true);
    } else {
        DecodePanel->CloseDialog();
        CoverCloseUp();
        isWay = PathFinder.PointDown(AwayFromTheSides(point, *sceneRect), figure, {}, arrived);
    }
    if (isWay) return AudioManager::PlayOnce(SoundClip::Find("set_off"), AudioType::decode);
    figure->Shrug();
    ShowCaseTip("Case_text_no_way", TipsMode::decode);
}

void DecodeCtrl::Arrived(JqTrigger* reached) {
    if (std::exchange(TutorialHideCtrlValue, false)) return TutorialNextCallBack("");
    if (!toTrigger && reached) {
        toTrigger = true;
        lastTrigger = reached;
    }
    JqTrigger* target = toTrigger ? lastTrigger.Get() : nullptr;
    if (!target) return;
    DecodePanel->CloseDialog();
    DecodePanel->CloseMonolog();
    ctrlContent->SetActive(true);
    DecodePanel->FadeCtrlContent(true);
    if (target->focusTrigger) {
        DecodePanel->HideApGuide();
        curFocusKey = target->focusTrigger->focusKey;
        ListData().AddUnlockFocus(curFocusKey);
        TriggerCtrl.ShowFocus(curFocusKey);
        if (!IsHere()) return;
        Hints.OnFocusOpened();
    } else {
        HideAllFocus();  // he was there at once, before the last close-up was covered
    }
    triggerEvent = true;
    int room = curSubIndex;
    if (target->IsHere()) target->CheckAction_OnTargetMoveCompleted();
    if (IsHere() && curSubIndex == room) Hints.OnArrived();  // whoever went through a door is only on the way
}

void DecodeCtrl::HideAllFocus() {
    TriggerCtrl.HideAllFocus();
    curFocusKey.clear();
}

void DecodeCtrl::HideLastFocus() {
    if (!curFocusKey.empty()) TriggerCtrl.HideFocus(std::exchange(curFocusKey, {}));
}

void DecodeCtrl::PlayerMove(Vec3 position, JqTrigger* shown, CurTargetType type) {
    EndErrand();
    DecodePanel->PutDialogAway();  // it would cover the close-up that may open on arrival
    shownOnArrival = shown;
    isErrand_ = true;
    PathFinder.PointDown(sceneRect->ToWorld({position.x, position.y}), TargetOf(type), {}, {this, [this] { EndErrand(); }});
    if (!PathFinder.Moving()) EndErrand();
}

// Also when the player sends him elsewhere: the case couldn't go on without what he was to bring to light.
void DecodeCtrl::EndErrand() {
    if (JqTrigger* shown = std::exchange(shownOnArrival, nullptr).Get()) shown->ShowItem();
}

bool DecodeCtrl::MayLeave() {
    if (CanMovePlayer) EndErrand();  // what it brings to light may want to be watched
    return CanMovePlayer;
}

void DecodeCtrl::SwitchPlayerMove(bool canMove, bool kill) {
    CanMovePlayer = canMove;
    if (!kill && (canMove || isErrand_)) return;
    PathFinder.KillAction();  // he would go through a door from which he may not walk back
    EndErrand();
}

void DecodeCtrl::BringIntoView(const JqTrigger& trigger) {
    auto room = std::ranges::find_if(subLevelContents, [&](const Node* each) { return trigger.node->IsBelow(each); });
    if (room == subLevelContents.end() || *room == curSceneContent.Get()) return;
    int index = static_cast<int>(room - subLevelContents.begin());
    TargetCtrl* other = OtherTarget();
    if (other && GetSeatInfo(other->targetType)->sceneID == index) SwitchPlayer(other->targetType, index);
    else DecodePanel->SwitchLevel(index);
}

// ---- figures ----

TargetCtrl* DecodeCtrl::TargetOf(CurTargetType type) const {
    bool support = type == CurTargetType::Support && Config().supportMode && SupportCtrl;
    return support ? static_cast<TargetCtrl*>(SupportCtrl.Get()) : PlayerCtrl.Get();
}

JqTrigger* DecodeCtrl::FindDoor(CurTargetType type, const std::string& pair) const {
    bool support = Config().supportMode && type == CurTargetType::Support;
    for (JqTrigger* trigger : curSceneContent->AllInTree<JqTrigger>())
        if ((support ? trigger->supportDoor : trigger->door) &&
            (pair.empty() ? trigger->node->IsActiveInTree() : trigger->doorPair == pair))
            return trigger;
    return nullptr;
}

void DecodeCtrl::PutAtDoor(TargetCtrl& figure, const JqTrigger& door) {
    figure.node->SetLocalPosition(curSceneContent->FromWorld(door.node->Position()) + door.doorOffSet);
}

void DecodeCtrl::PlayerComeIn(float scale, SceneTargetDir direction, Color color) {
    TargetComeIn(PlayerCtrl.Get(), doorTrigger_Entrance.Get(), scale, direction, color);
    if (doorTrigger_Entrance) doorTrigger_Entrance->CheckAction_OnPlayerComeIn();
}

void DecodeCtrl::SupportComeIn(float scale, SceneTargetDir direction, Color color) {
    if (JqTrigger* door = Config().supportMode && SupportCtrl ? FindDoor(CurTargetType::Support) : nullptr)
        TargetComeIn(SupportCtrl.Get(), door, scale, direction, color);
}

void DecodeCtrl::TargetComeIn(TargetCtrl* figure, JqTrigger* door, float scale, SceneTargetDir direction, Color color) {
    TargetSeatInfo& seat = *GetSeatInfo(figure->targetType);
    if (seat.sceneID != -1 && seat.sceneID != curSubIndex && figure != GetCurTarget()) return;
    Node& place = *figure->node;
    bool stoodHere = seat.sceneID == curSubIndex;
    if (!stoodHere && !door) throw std::logic_error("Room " + curSceneContent->Name() + " has no door to come in by");
    seat.sceneID = curSubIndex;
    seat.init = true;
    place.SetActive(true);
    figure->ChangeColor(color);
    place.SetParent(curSceneContent.Get());
    place.SetScale(scale);
    if (stoodHere) {
        place.SetLocalPosition({seat.localPosition.x, seat.localPosition.y});
        figure->StopAnimation(seat.playerState, seat.filpX);
        place.SetSiblingIndex(seat.siblingIndex);
    } else {
        place.SetSiblingIndex(door->node->SiblingIndex() + 1);
        PutAtDoor(*figure, *door);
        figure->StopAnimation(direction);
        StepAside(*figure, *door);
        SaveTargetSeat(figure, false);
    }
    PathFinder.AddAdditionalRoad(GetAdditionalRoadTrigger());
}

// Where the other figure stands in front of the door, the one that enters takes the door beside it.
void DecodeCtrl::StepAside(TargetCtrl& figure, const JqTrigger& door) {
    constexpr float TARGET_COINCIDE_WH = 80;
    TargetCtrl* other = OtherTarget() ? TargetOf(figure.isPlayer ? CurTargetType::Support : CurTargetType::Player) : nullptr;
    if (!other) return;
    TargetSeatInfo& seat = *GetSeatInfo(other->targetType);
    Vec2 away = curSceneContent->FromWorld(door.node->Position()) - Vec2{seat.localPosition.x, seat.localPosition.y};
    if (seat.sceneID != curSubIndex || std::abs(away.x) > TARGET_COINCIDE_WH / 2 || away.y < 0 || away.y > TARGET_COINCIDE_WH) return;
    JqTrigger* beside = FindDoor(other->targetType, door.doorPair);
    if (!beside) return;
    PutAtDoor(figure, *beside);
    other->node->SetParent(curSceneContent.Get());
    figure.node->SetAsLast();
    other->node->SetAsLast();
    figure.node->SetSiblingIndex(beside->node->SiblingIndex() + 1);
    other->node->SetSiblingIndex(door.node->SiblingIndex() + 1);
    seat.siblingIndex = static_cast<int>(other->node->SiblingIndex());
}

void DecodeCtrl::SaveTargetSeat(TargetCtrl* figure, bool leaving) {
    if (!figure || (!figure->isPlayer && !Config().supportMode)) return;
    TargetSeatInfo& seat = *GetSeatInfo(figure->targetType);
    if (!seat.init) return;
    Vec2 at = figure->node->LocalPosition();
    seat.localPosition = {at.x, at.y};
    seat.siblingIndex = static_cast<int>(figure->node->SiblingIndex());
    seat.playerState = figure->SaveState;
    seat.filpX = figure->SaveFilpX;
    seat.init = !leaving;
}

void DecodeCtrl::ResetTargetSeatSceneID(CurTargetType type) {
    GetSeatInfo(type)->sceneID = -1;
    SaveSoon();
}

void DecodeCtrl::PlayerPosition(Vec3 position, SceneTargetDir direction, CurTargetType type) {
    TargetCtrl* figure = TargetOf(type);
    figure->node->SetAnchoredPosition({position.x, position.y});
    figure->StopAnimation(direction);
}

void DecodeCtrl::DisplaySwitchRoleBtn(bool show) { DecodePanel->DisplaySwitchRoleBtn(show); }

void DecodeCtrl::SwitchPlayer(CurTargetType type, int room) {
    SwitchPlayerMove(true, true);  // first: the room may have him stand still
    TargetCtrl* last = GetCurTarget();
    last->StopAnimation();
    last->SwitchAnimation(false);
    SaveTargetSeat(last, false);
    CurTargetType& moved = CurLevelSaveData->curTargetCtrl;
    if (type != CurTargetType::None) moved = type;
    else moved = moved == CurTargetType::Player ? CurTargetType::Support : CurTargetType::Player;
    DecodePanel->SwitchRoleBtnRefresh();
    TriggerCtrl.OnSwitchRole(moved);
    if (!IsHere()) return;
    if (room == -1) room = GetSeatInfo(moved)->sceneID;
    if (room == curSubIndex) Hints.RecoverTips();
    else DecodePanel->SwitchLevel(room);
    if (!IsHere()) return;
    GetCurTarget()->SwitchAnimation(true);
    DecodePanel->FadeCtrlContent(false);
    HideAllFocus();
    RefreshRoadBlocks();
}

// ---- rooms ----

void DecodeCtrl::SwitchLevels(int sceneID) {
    DecodeTriggerAdapter::SwitchLevels(sceneID);
    triggerEvent = false;
    eventTimmer = 0;
    curFocusKey.clear();  // the map may have opened over it
}

void DecodeCtrl::ChangeDoor(JqTrigger* entrance, JqTrigger* exit) {
    if (entrance) {
        CurLevelSaveData->door_Entrance = entrance->id;
        doorTrigger_Entrance = entrance;
    }
    if (exit) CurLevelSaveData->door_Exit = exit->id;
}

void DecodeCtrl::UnlockMapLevelID(const std::string& sceneID) {
    if (std::ranges::count(CurLevelSaveData->mapUnLockIDs, sceneID)) return;
    CurLevelSaveData->mapUnLockIDs.push_back(sceneID);
    SaveSoon();
}

// ---- marks ----

void DecodeCtrl::DialogMarkCtrl(JqTrigger* trigger, bool show) {
    if (!trigger || show == dialogMarkPair.contains(trigger->id)) return;
    std::erase(CurLevelSaveData->dialogMark, trigger->id);
    if (show) {
        CurLevelSaveData->dialogMark.push_back(trigger->id);
        auto& mark = dialogMarkPair[trigger->id] = MakeCaseView<DialogMark>(DecodeCommon::ADDRESS_DIALOGMARKCTRL, node);
        mark->Init(*trigger);
    } else {
        if (auto& mark = dialogMarkPair[trigger->id]) mark->node->Destroy();
        dialogMarkPair.erase(trigger->id);
    }
}

void DecodeCtrl::DoorMarkCtrl(JqTrigger* trigger, bool open) {
    if (!trigger || !trigger->doorMark) return;
    CurLevelSaveData->doorOpenMarkPair[trigger->id] = open;
    auto& mark = doorMarkPair[trigger->id];
    if (mark) return mark->ChangeState(open);
    mark = MakeCaseView<DoorMark>(DecodeCommon::ADDRESS_DOORMARKCTRL, node);
    mark->Init(*trigger, open);
}

// ---- what is saved ----

// A save taken while a finger drags something, or while somebody is on an errand, would forget how that was to end.
bool DecodeCtrl::IsSettled() const { return pressing_.empty() && !shownOnArrival; }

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
    EndErrand();
    LetGo();
    pressing_.clear();
    SaveLevelProgress();
}

// ---- hints ----

void DecodeCtrl::TipMark(const std::string& key) {
    if (std::ranges::count(CurLevelSaveData->tipMarks, key)) return;
    CurLevelSaveData->tipMarks.push_back(key);
    Hints.OnTipMark(key);
}

void DecodeCtrl::RemoveTipMark(const std::string& key) {
    if (std::erase(CurLevelSaveData->tipMarks, key)) Hints.OnTipMarkRemoved(key);
}

void DecodeCtrl::TipMarkStep(const std::string& hintID, int step) {
    auto& steps = CurLevelSaveData->tipStepMarksWithIDPair[hintID];
    if (std::ranges::count(steps, step)) return;
    steps.push_back(step);
    Hints.OnTipStep();
}

void DecodeCtrl::ResetTipMarkStep(const std::string& hintID, int step) {
    if (auto* steps = CurLevelSaveData->tipStepMarksWithIDPair.Get(hintID)) steps->clear();
    CurLevelSaveData->tipStepPair[hintID] = step;
    Hints.OnTipStep();
}

void DecodeCtrl::HintSkip(const std::string& hintID) { TriggerCtrl.OnHintSkip(hintID); }

// ---- how it goes on ----

void DecodeCtrl::OpenDialog(std::shared_ptr<DialogAsset> asset) {
    Say({this, [this, asset] {
        HideLastFocus();
        ctrlContent->SetActive(false);
        DecodePanel->OpenDialog(asset);
    }});
}

void DecodeCtrl::TutorialNextStep(const std::string& value) {
    TutorialNextCallBack(value);
    DecodePanel->TutorialNextStep(value);
}

void DecodeCtrl::OperateReset() {
    CurLevelSaveData->freeze = false;  // the next visit has nothing more to take back
    TriggerCtrl.ResetOperate();
}

void DecodeCtrl::RestartLevel() { DecodePanel->Restart(false, true); }

COMPONENT(DecodeCtrl)

}  // namespace cases
