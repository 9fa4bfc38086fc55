#include "cases/engine/panel/DecodeCtrl.h"

#include <algorithm>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/DecodePanel.h"
#include "cases/engine/records/DecodeCommand.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/triggers/JqTrigger.h"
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
    DecodeCtrlBase::ResourcesLoadCompleted();
    Hints.Init(subLevelContents.size());
    PlayerCtrl->Init(GetSeatInfo(CurTargetType::Player), CurLevelSaveData->detectiveSkin);
    if (SupportCtrl) SupportCtrl->Init(GetSeatInfo(CurTargetType::Support));
    for (auto& [type, seat] : CurLevelSaveData->targetSeatPair) seat.init = false;  // until they have come in
    for (int id : std::exchange(CurLevelSaveData->dialogMark, {})) ShowDialogMark(GetJqTriggerByID(id), true);
    for (auto [id, open] : std::vector(CurLevelSaveData->doorOpenMarkPair.begin(), CurLevelSaveData->doorOpenMarkPair.end()))
        ShowDoorMark(GetJqTriggerByID(id), open);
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
    for (int command : {DecodePanel_tipMask_hide, DecodePanel_closeDialog, DecodePanel_closeMonolog}) TellPanel(command);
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
    DecodeCtrlBase::OnUpdate();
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
    DecodeCtrlBase::OnDestrory();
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
    Area area = AreaOf(touch);
    if (area == Area::closeUp) {
        pressing_.push_back(touch.id);
        TriggerCtrl.OnPointerDown(touch);
    } else if (area == Area::scene) {
        auto* mark = touch.pressed->GetInParents<CaseView>();  // stands for what it is on
        auto* trigger = (mark ? mark->node->Parent() : touch.pressed.Get())->Get<JqTrigger>();
        if (trigger && trigger->sceneMask) TriggerCtrl.OnPointerDown(touch);
        else WalkTo(touch.position, trigger);
    }
}

void DecodeCtrl::OnPointerUp(const TouchEvent& touch) {
    std::erase(pressing_, touch.id);
    if (AreaOf(touch) == Area::closeUp) TriggerCtrl.OnPointerUp(touch);
}

void DecodeCtrl::OnPointerClick(const TouchEvent& touch) {
    auto* cell = AreaOf(touch) == Area::inventory ? touch.pressed->GetInParents<InventoryCell>() : nullptr;
    if (cell && !cell->Value.empty()) TellPanel(DecodePanel_showTips, {cell->Value});
}

void DecodeCtrl::OnBeginDrag(const TouchEvent& touch) {
    if (AreaOf(touch) == Area::closeUp) TriggerCtrl.OnBeginDrag(touch);
}

void DecodeCtrl::OnDrag(const TouchEvent& touch) {
    Area area = AreaOf(touch);
    if (area == Area::closeUp) return TriggerCtrl.OnDrag(touch);
    if (area == Area::inventory && !curSelectPckItem) {
        auto* cell = touch.pressed->GetInParents<InventoryCell>();
        bool risen = touch.position.y - touch.pressPosition.y > DecodeCommon::PCK_ITEM_SELECT_LIMIT_Y;
        if (!risen || !cell || cell->Value.empty() || cell->curPckType != PckItemType::usable || !cell->curPckItem) return;
        TellPanel(DecodePanel_closeTips);
        cell->ChangeMask(true);
        curSelectPckGridOption = cell;
        curSelectPckItem = cell->curPckItem;
        curSelectPckItem->Value = cell->Value;
        curSelectPckItem->node->SetParent(DecodePanel->node);
        curSelectPckItem->node->SetScale(1);
        itemFinger_ = touch.id;
    }
    if (curSelectPckItem && touch.id == itemFinger_) curSelectPckItem->node->SetPosition(touch.position);
}

void DecodeCtrl::OnEndDrag(const TouchEvent& touch) {
    if (AreaOf(touch) == Area::closeUp) TriggerCtrl.OnEndDrag(touch);
    else if (curSelectPckItem && touch.id == itemFinger_) DropItem(touch.position);
}

void DecodeCtrl::DropItem(Vec2 point) {
    std::string item = curSelectPckItem->Value;
    curSelectPckItem = nullptr;
    if (curSelectPckGridOption) curSelectPckGridOption->RecoveItem();
    curSelectPckGridOption = nullptr;
    auto* target = Session::Get<Input>().HitComponent<JqTrigger>(point);
    if (!target) return;
    if (target->CheckAction_PckItem(item)) triggerAdapter.UsePckItem(item);
    else if (!target->GaveItemBack()) Refuse();
}

// For all that a case has no answer of its own to.
void DecodeCtrl::Refuse() {
    static constexpr const char* WORDS[] = {"Case_text_refused1", "Case_text_refused2", "Case_text_refused3"};
    if (TargetCtrl* figure = GetCurTarget()) figure->Shrug();
    ShowCaseTip(WORDS[refusals_++ % std::size(WORDS)], TipsMode::decode);
}

// ---- walking ----

void DecodeCtrl::CoverCloseUp() { TellPanel(DecodePanel_ctrlContentFade, {false, Action<>{this, &DecodeCtrl::HideAllFocus}}); }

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
    toTrigger = trigger && trigger->sceneTrigger;
    Action<JqTrigger*> arrived{this, &DecodeCtrl::Arrived};
    if (toTrigger) {
        AudioManager::PlayOnce(SoundClip::Find("set_off"), AudioType::decode);
        PathFinder.PointDown(trigger->node->Position(), figure, trigger->GetStOffset(figure->isPlayer), arrived,
                             trigger->GetStDir(figure->isPlayer), true);
    } else {
        TellPanel(DecodePanel_closeDialog);
        CoverCloseUp();
        PathFinder.PointDown(AwayFromTheSides(point, *sceneRect), figure, {}, arrived);
    }
}

void DecodeCtrl::Arrived(JqTrigger* reached) {
    if (std::exchange(TutorialHideCtrlValue, false)) return TutorialNextCallBack("");
    if (!toTrigger && reached) {
        toTrigger = true;
        lastTrigger = reached;
    }
    JqTrigger* target = toTrigger ? lastTrigger.Get() : nullptr;
    if (!target) return;
    TellPanel(DecodePanel_closeDialog);
    TellPanel(DecodePanel_closeMonolog);
    ctrlContent->SetActive(true);
    TellPanel(DecodePanel_ctrlContentFade, {true});
    if (target->focusTrigger) {
        TellPanel(DecodePanel_apGuide_hide);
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

void DecodeCtrl::MoveTarget(const Args& args) {
    EndErrand();
    TellPanel(DecodePanel_closeDialog, {true});  // it would cover the close-up that may open on arrival
    auto to = args.Get<Vec3>(0);
    shownOnArrival = args.Get<JqTrigger*>(1);
    PathFinder.PointDown(sceneRect->ToWorld({to.x, to.y}), TargetOf(args.Get<CurTargetType>(2)), {}, {this, [this] { EndErrand(); }});
    if (!PathFinder.Moving()) EndErrand();
}

// Also when the player sends him elsewhere: the case couldn't go on without what he was to bring to light.
void DecodeCtrl::EndErrand() {
    if (JqTrigger* shown = std::exchange(shownOnArrival, nullptr).Get()) shown->ShowItem();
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

void DecodeCtrl::TargetComeIn(TargetCtrl* figure, JqTrigger* door, const Args& look) {
    TargetSeatInfo& seat = GetSeatInfo(figure->targetType);
    if (seat.sceneID != -1 && seat.sceneID != curSubIndex && figure != GetCurTarget()) return;
    Node& place = *figure->node;
    bool stoodHere = seat.sceneID == curSubIndex;
    if (!stoodHere && !door) throw std::logic_error("Room " + curSceneContent->Name() + " has no door to come in by");
    seat.sceneID = curSubIndex;
    seat.init = true;
    place.SetActive(true);
    figure->ChangeColor(look.Get<Color>(2));
    place.SetParent(curSceneContent.Get());
    place.SetScale(look.Get<float>(0));
    if (stoodHere) {
        place.SetLocalPosition({seat.localPosition.x, seat.localPosition.y});
        figure->StopAnimation(seat.playerState, seat.filpX);
        place.SetSiblingIndex(seat.siblingIndex);
    } else {
        place.SetSiblingIndex(door->node->SiblingIndex() + 1);
        PutAtDoor(*figure, *door);
        figure->StopAnimation(look.Get<SceneTargetDir>(1));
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
    TargetSeatInfo& seat = GetSeatInfo(other->targetType);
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
    TargetSeatInfo& seat = GetSeatInfo(figure->targetType);
    if (!seat.init) return;
    Vec2 at = figure->node->LocalPosition();
    seat.localPosition = {at.x, at.y};
    seat.siblingIndex = static_cast<int>(figure->node->SiblingIndex());
    seat.playerState = figure->SaveState;
    seat.filpX = figure->SaveFilpX;
    seat.init = !leaving;
}

void DecodeCtrl::SwitchRole(CurTargetType type, int room) {
    Invoke(DecodeCtrl_detectivePause, {false, true});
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
    if (room == -1) room = GetSeatInfo(moved).sceneID;
    if (room == curSubIndex) Hints.RecoverTips();
    else TellPanel(DecodePanel_switchLevel, {room});
    if (!IsHere()) return;
    GetCurTarget()->SwitchAnimation(true);
    TellPanel(DecodePanel_ctrlContentFade, {false});
    HideAllFocus();
    Invoke(DecodeCtrl_refreshRoadBlock, {});
    Invoke(DecodeCtrl_detectivePause, {true, false});
}

// ---- marks ----

void DecodeCtrl::ShowDialogMark(JqTrigger* trigger, bool show) {
    if (!trigger || show == dialogMarkPair.contains(trigger->id)) return;
    std::erase(CurLevelSaveData->dialogMark, trigger->id);
    if (show) {
        CurLevelSaveData->dialogMark.push_back(trigger->id);
        auto& mark = dialogMarkPair[trigger->id] = MakeCaseView<CaseView>(DecodeCommon::ADDRESS_DIALOGMARKCTRL, node);
        mark->Init({trigger});
    } else {
        if (auto& mark = dialogMarkPair[trigger->id]) mark->node->Destroy();
        dialogMarkPair.erase(trigger->id);
    }
}

void DecodeCtrl::ShowDoorMark(JqTrigger* trigger, bool open) {
    if (!trigger || !trigger->doorMark) return;
    CurLevelSaveData->doorOpenMarkPair[trigger->id] = open;
    auto& mark = doorMarkPair[trigger->id];
    if (mark) return mark->ChangeState(open);
    mark = MakeCaseView<DoorMark>(DecodeCommon::ADDRESS_DOORMARKCTRL, node);
    mark->Init({trigger, open});
}

// ---- what is saved ----

// A save taken while a finger drags something, or while somebody is on an errand, would forget how that was to end.
bool DecodeCtrl::IsSettled() const { return pressing_.empty() && !shownOnArrival; }

void DecodeCtrl::SaveLevelProgress() {
    if (!IsSettled()) return;
    sinceKept_ = 0;
    CurLevelSaveData->detectiveSkin = PlayerCtrl->CurSkin();
    CurLevelSaveData->clipDatas = TriggerCtrl.GetCurrentClipDatas();
    triggerAdapter.FinishFlights(CurLevelSaveData->clipDatas);
    SaveTargetSeat(PlayerCtrl.Get(), false);
    SaveTargetSeat(SupportCtrl.Get(), false);
    DecodeUtils::SaveData(*CurLevelSaveData, Config().key);
}

void DecodeCtrl::LeaveCase() {
    EndErrand();
    triggerAdapter.LetGo();
    pressing_.clear();
    SaveLevelProgress();
}

// ---- commands ----

void DecodeCtrl::Invoke(int command, const Args& args) {
    DecodeCtrlBase::Invoke(command, args);
    switch (command) {
        case DecodeCtrl_Capture: return TellPanel(DecodePanel_capture, args);
        case DecodeCtrl_switchLevel:
            triggerEvent = false;
            eventTimmer = 0;
            return curFocusKey.clear();  // the map may have opened over it
        case DecodeCtrl_openDialog:
            HideLastFocus();
            ctrlContent->SetActive(false);
            return TellPanel(DecodePanel_openDialog,
                             {args[0], this, CtrlType, Action<const std::string&>{&TriggerCtrl, &cases::TriggerCtrl::DialogEffectEnd}});
        case DecodeCtrl_openMonolog: return TellPanel(DecodePanel_openMonolog, args);
        case DecodeCtrl_detectiveComeIn:
            TargetComeIn(PlayerCtrl.Get(), doorTrigger_Entrance.Get(), args);
            if (doorTrigger_Entrance) doorTrigger_Entrance->CheckAction_OnPlayerComeIn();
            return;
        case DecoceCtrl_detectiveSkin: return PlayerCtrl->ChangeSkin(args.Get<DetectiveSkin>(0));
        case DecodeCtrl_detectivePause:
            CanMovePlayer = args.Get<bool>(0);
            if (!args.Get(1, false)) return;
            PathFinder.KillAction();
            return EndErrand();
        case DecodeCtrl_targetMove: return MoveTarget(args);
        case DecodeCtrl_detectiveScale: return PlayerCtrl->PlayScaleAnim(args.Get<float>(0), args.Get<bool>(1));
        case DecodeCtrl_tipMark: return Hints.OnTipMark(args.Get<std::string>(0));
        case DecodeCtrl_tipMark_remove: return Hints.OnTipMarkRemoved(args.Get<std::string>(0));
        case DecodeCtrl_tipMark_step: return Hints.OnTipStep();
        case DecodeCtrl_dialogMarkCtrl: return ShowDialogMark(args.Get<JqTrigger*>(0), args.Get<bool>(1));
        case DecodeCtrl_TutorialNextStep:
            TutorialNextCallBack(args[0].Is<std::string>() ? args.Get<std::string>(0) : "");
            return TellPanel(DecodePanel_tutorialNextStep, args);
        case DecodeCtrl_PlayerAnimation: return PlayerCtrl->PlayAnimation(args.Get<PlayerState>(0), args.Get<bool>(1));
        case DecodeCtrl_openDoor: return ShowDoorMark(args.Get<JqTrigger*>(0), args.Get<bool>(1));
        case DecodeCtrl_changeDoor:
            if (auto* entrance = args.Get<JqTrigger*>(0)) {
                CurLevelSaveData->door_Entrance = entrance->id;
                doorTrigger_Entrance = entrance;
            }
            if (auto* exit = args.Get<JqTrigger*>(1)) CurLevelSaveData->door_Exit = exit->id;
            return;
        case DecodeCtrl_playerPosition: {
            TargetCtrl* figure = TargetOf(args.Get<CurTargetType>(2));
            auto at = args.Get<Vec3>(0);
            figure->node->SetAnchoredPosition({at.x, at.y});
            return figure->StopAnimation(args.Get<SceneTargetDir>(1));
        }
        case DecodeCtrl_playerAlphaTrans: return PlayerCtrl->PlayAlphaAnim(args.Get<float>(0));
        case DecodeCtrl_suspectCollect: {
            auto asset = args.Get<std::shared_ptr<MonologAsset>>(0);
            JqTrigger* trigger = asset->isSuspect && !asset->suspectKey.empty() ? GetJqTriggerByID(asset->triggerID) : nullptr;
            return trigger ? trigger->CheckAction_OnSuspectCollect() : void();
        }
        case DecodeCtrl_hintSkip: return TriggerCtrl.OnHintSkip(args.Get<std::string>(0));
        case DecodeCtrl_changePassExit: return Hints.OnPassExit(args.Get<JqTrigger*>(0));
        case DecodeCtrl_restart: return TellPanel(DecodePanel_restart, {false, true});
        case DecodeCtrl_supportComeIn:
            if (JqTrigger* door = Config().supportMode && SupportCtrl ? FindDoor(CurTargetType::Support) : nullptr)
                TargetComeIn(SupportCtrl.Get(), door, args);
            return;
        case DecodeCtrl_saveTargetSeat: return SaveTargetSeat(args.Get<TargetCtrl*>(0), args.Get<bool>(1));
        case DecodeCtrl_displaySwitchRoleBtn: return TellPanel(DecodePanel_displaySwitchRoleBtn, args);
        case DecodeCtrl_switchPlayer: return SwitchRole(args.Get<CurTargetType>(0), args.Get<int>(1));
        default: return;
    }
}

COMPONENT(DecodeCtrl)

}  // namespace cases
