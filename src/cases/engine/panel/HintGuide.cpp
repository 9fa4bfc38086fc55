/*
 * Runs the hints of a case: at most one per room in curTipEntities, shown step by step with three
 * arrows and a text. CheckTip chooses a hint, OpenTip enters it, and ShowTipByStep decides whether
 * to ask for the other figure, lead to another room or show the next open step. The status and
 * target room in Info, together with lastTipType, tell later calls what is on the screen and has
 * to be cleared. Marks, opened focuses and changes of room or figure come in through the remaining
 * methods, most of which end in ShowTipByStep again.
 */
#include "cases/engine/panel/HintGuide.h"

#include <algorithm>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/DecodeCtrl.h"
#include "cases/engine/panel/DecodePanel.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "platform/services/EventManager.h"

namespace cases {

namespace {

// Without a target the arrow stays as it was.
void PointAt(const Ref<HintArrow>& arrow, JqTrigger* target) {
    if (target) arrow->Init(*target);
}
bool IsText(TipType type) { return type == TipType::text || type == TipType::skip || type == TipType::contents; }

}  // namespace

void HintGuide::Init(size_t rooms) {
    curTipEntities.assign(rooms, nullptr);
    TipCtrl.Init(ctrl_.CurLevelSaveData, ctrl_.curTipAsset);
    auto make = [&](const char* name) {
        auto* arrow = MakeCaseView<HintArrow>(DecodeCommon::ADDRESS_TIPARROWCTRL, ctrl_.node);
        arrow->node->SetName(name);
        return arrow;
    };
    tipArrowBoard = make("tipArrowBoard");
    tipArrowSeat = make("tipArrowSeat");
    tipArrowHL = make("tipArrowHL");
    // Needs all three arrows, so it comes after they are made.
    ExitTipModeUI();
}

const TipEntityAsset* HintGuide::Here() const {
    // A negative room becomes a huge number here and fails the bounds test, which gives null.
    auto room = static_cast<size_t>(ctrl_.curSubIndex);
    return room < curTipEntities.size() ? curTipEntities[room] : nullptr;
}

const TipEntityAsset* HintGuide::Shown() const { return Info().status == DecodeTipStatus::tip ? Here() : nullptr; }

DecodeTipInfo& HintGuide::Info() const { return *ctrl_.decodeTipInfo; }
JqTrigger* HintGuide::TargetOf(const TipInfo& step) const { return ctrl_.Find(step.triggerID, step.tipKey); }
JqTrigger* HintGuide::PassExit() const { return ctrl_.GetJqTriggerByID(ctrl_.CurLevelSaveData->pass_Exit); }

// ---- asking for one ----

const TipEntityAsset* HintGuide::CheckTip(bool& mustPay) {
    mustPay = false;
    // A hint still running in this room is shown again instead of taking a new one, and null tells
    // the caller that there is nothing to open or pay.
    if (const TipEntityAsset* running = Here()) {
        ShowCaseTip("Hotel_text_hintnotfin", TipsMode::decode);
        ShowTipByStep(running, GetCurTipStep(0, running));
        return nullptr;
    }
    const TipEntityAsset* hint = TipCtrl.PopTip(ctrl_.curFocusKey, ctrl_.curSubIndex);
    if (!hint) return nullptr;
    // A hint that the record already lists as unlocked is free.
    mustPay = !ctrl_.ListData().TipsUnlock(hint->id);
    if (!mustPay) ShowCaseTip("Hotel_text_hintbought", TipsMode::decode);
    return hint;
}

void HintGuide::OpenTip(const TipEntityAsset* hint) {
    if (!hint) return;
    EventManager::HintShow(ctrl_.Config().key, hint->id);
    if (static_cast<size_t>(hint->sceneID) < curTipEntities.size()) curTipEntities[hint->sceneID] = hint;
    ctrl_.ListData().AddUnlockTips(hint->id);
    int standsIn = ctrl_.GetSeatInfo(hint->curTargetType)->sceneID;
    // The hint's figure has a seat, but in another room, so the way there comes before any step.
    if (ctrl_.curTipAsset->multiLevels && standsIn != -1 && standsIn != hint->sceneID) return ShowTipByStep(hint, IN_OTHER_ROOM);
    if (ctrl_.GetCurTarget()->targetType == hint->curTargetType && hint->focusKey == ctrl_.curFocusKey) {
        // Set by hand so that HideLastTip, reached through ShowTipByStep, treats the seat arrow as
        // the last thing shown.
        lastTipType = TipType::seat;
        if (const TipInfo* seat = hint->GetFirstSeatInfo()) PointAt(tipArrowSeat, TargetOf(*seat));
    }
    ShowTipByStep(hint, GetCurTipStep(0, hint));
}

// ---- its steps ----

int HintGuide::GetCurTipStep(int start, const TipEntityAsset* hint) const {
    if (!hint || hint->focusKey != ctrl_.curFocusKey) return start;
    const int* saved = ctrl_.CurLevelSaveData->tipStepPair.Get(hint->id);
    return saved ? *saved : hint->tipStep;
}

HintGuide::Start HintGuide::GetTipsStartStep(const TipEntityAsset& hint) const {
    const std::vector<int>* done = ctrl_.CurLevelSaveData->tipStepMarksWithIDPair.Get(hint.id);
    if (!done) return {curTipStep, true};
    // Skips what is done: from step 1 of 4 with 1 and 2 done it gives 3; with 3 done as well it
    // gives 4 and false.
    int step = curTipStep, count = static_cast<int>(hint.tipInfos.size());
    while (step < count && std::find(done->begin(), done->end(), step) != done->end()) ++step;
    return {step, step < count};
}

void HintGuide::ShowTipByStep(const TipEntityAsset* hint, int first) {
    curTipStep = first;
    if (!hint) return;
    // The figure is checked before everything else, as the steps are meant for the one the hint
    // names.
    if (ctrl_.Config().supportMode && ctrl_.GetCurTarget()->targetType != hint->curTargetType) return AskForOtherFigure(*hint);
    tipArrowBoard->Hide();
    // This marker is not a step and must be dealt with before curTipStep is used as an index.
    if (curTipStep == IN_OTHER_ROOM) return LeadOut(*hint);
    int step = GetTipsStartStep(*hint).step;
    // Clears by the old lastTipType, so it has to run before that is overwritten.
    HideLastTip(step, *hint);
    if (static_cast<size_t>(step) >= hint->tipInfos.size()) return;
    const TipInfo& info = hint->tipInfos[step];
    lastTipType = info.tipType;
    Info().status = DecodeTipStatus::tip;
    if (info.tipType == TipType::seat) {
        // A seat outside the view also gets an arrow at the exit passed last, and the type pass
        // lets MarkWayTo recognise this later.
        if (OutOfView(info)) {
            PointAt(tipArrowHL, PassExit());
            lastTipType = TipType::pass;
        }
        PointAt(tipArrowSeat, TargetOf(info));
    } else if (info.tipType == TipType::highLight) {
        PointAt(tipArrowHL, TargetOf(info));
    } else if (IsText(info.tipType)) {
        ctrl_.DecodePanel->talk.ShowTipText(hint->id, {ctrl_.curTipAsset, &info});
        if (!info.stayThisStep) ShowTipByStep(hint, curTipStep + 1);
    }
}

void HintGuide::AskForOtherFigure(const TipEntityAsset& hint) {
    // First, because it hides the board arrow and resets the status, both of which are set next.
    ExitTipModeUI();
    Info().status = DecodeTipStatus::switchRole;
    tipArrowBoard->Init(*ctrl_.DecodePanel->SwitchRoleBtnRect(), SceneTargetDir::Down);
    // The room is kept so that RecoverTips can lead there once the figure has been switched.
    if (curTipStep == IN_OTHER_ROOM) Info().targetSceneID = hint.sceneID;
}

void HintGuide::LeadOut(const TipEntityAsset& hint) {
    SetupExitDoorArrow(hint);
    Info() = {DecodeTipStatus::tip, hint.sceneID};
    // The door arrows belong to no step, so the next HideLastTip leaves them alone.
    lastTipType = TipType::none;
}

void HintGuide::HideLastTip(int step, const TipEntityAsset& hint) {
    if (lastTipType == TipType::seat) tipArrowSeat->ChangeMark();
    else if (lastTipType == TipType::pass) tipArrowHL->ChangeMark();
    else if (lastTipType == TipType::highLight) tipArrowHL->Hide();
    else if (IsText(lastTipType) && static_cast<size_t>(step) < hint.tipInfos.size()) ctrl_.DecodePanel->talk.TipTextCloseClick();
    lastTipType = TipType::none;
}

void HintGuide::ExitTipModeUI() {
    for (auto* arrow : {&tipArrowSeat, &tipArrowHL, &tipArrowBoard}) (*arrow)->Hide();
    // The target room is left as it is; RecoverTips still reads it after this call.
    Info().status = DecodeTipStatus::normal;
    lastTipType = TipType::none;
    ctrl_.DecodePanel->talk.TipTextCloseClick();
}

void HintGuide::SetupExitDoorArrow(const TipEntityAsset& hint) {
    const ExitDoorInfo* door = ctrl_.GetCurHintExitDoorInfo(*ctrl_.curTipAsset, hint);
    // Without door data for this way the arrow falls back to the entrance. A door inside a focus
    // gets a second arrow at the item that opens it.
    PointAt(tipArrowSeat, door ? ctrl_.Find(door->triggerID, door->key) : ctrl_.doorTrigger_Entrance.Get());
    if (door && door->openFocus) PointAt(tipArrowHL, ctrl_.Find(door->focusItemID, door->focusItemKey));
}

const TipInfo* HintGuide::FindTipSeatInfo(const TipEntityAsset& hint) const {
    Start start = GetTipsStartStep(hint);
    if (!start.found) return nullptr;
    // Walks back from the first open step to the nearest seat: for seat, highLight, text and step
    // 2 it returns step 0. The cap is needed because a hint without a done record may start past
    // its end, and an empty hint gives -1 and so null.
    for (int step = std::min(start.step, static_cast<int>(hint.tipInfos.size()) - 1); step >= 0; --step)
        if (hint.tipInfos[step].tipType == TipType::seat) return &hint.tipInfos[step];
    return nullptr;
}

bool HintGuide::OutOfView(const TipInfo& step) const {
    constexpr float MARGIN = 50;
    if (!ctrl_.curTipAsset->scrollScene) return false;
    JqTrigger* target = TargetOf(step);
    // A target that cannot be found counts as out of view.
    if (!target) return true;
    Vec2 at = ctrl_.sceneRect->FromWorld(target->node->Position()), half = ctrl_.sceneRect->Size() / 2;
    // With a scene 1000 wide, a target 540 from the middle is still in view and one at 560 is not.
    return std::abs(at.x) > half.x + MARGIN || std::abs(at.y) > half.y + MARGIN;
}

// True means that the exit arrow still shows the way, so the callers leave their own arrow change
// out.
bool HintGuide::MarkWayTo(const TipInfo& seat) {
    if (lastTipType != TipType::pass || !OutOfView(seat)) return false;
    PointAt(tipArrowHL, PassExit());
    tipArrowHL->ChangeMark();
    return true;
}

// ---- the room or the figure has changed ----

void HintGuide::RecoverTips() {
    DecodeTipInfo& state = Info();
    CurTargetType moved = ctrl_.GetCurTarget()->targetType;
    const TipEntityAsset* here = Here();
    tipArrowHL->Hide();
    if (state.status == DecodeTipStatus::switchRole) {
        // Resets the status to normal, which is why it is set to tip again below when a room is
        // still to be reached.
        ExitTipModeUI();
        if (here && here->curTargetType == moved) return ShowTipByStep(here, 0);
        if (state.targetSceneID == -1) return;
        state.status = DecodeTipStatus::tip;
    }
    if (here) return ShowTipByStep(here, 0);
    // The value -1, no target, turns into a huge number and is caught by the size test.
    auto target = static_cast<size_t>(state.targetSceneID);
    if (state.targetSceneID == ctrl_.curSubIndex || target >= curTipEntities.size() || !curTipEntities[target]) return;
    const TipEntityAsset* there = curTipEntities[target];
    // The right figure is shown the door; for another one ShowTipByStep asks for the switch first.
    there->curTargetType == moved ? SetupExitDoorArrow(*there) : ShowTipByStep(there, curTipStep);
}

// ---- what happens in the case ----

void HintGuide::TipMark(const std::string& mark) {
    std::vector<std::string>& marks = ctrl_.CurLevelSaveData->tipMarks;
    // A mark counts once; repeating it neither closes a hint nor sends an event.
    if (std::ranges::count(marks, mark)) return;
    marks.push_back(mark);
    int& leadsTo = Info().targetSceneID;
    for (int room = 0; room < static_cast<int>(curTipEntities.size()); ++room) {
        if (!curTipEntities[room] || curTipEntities[room]->closeMark != mark) continue;
        // The arrows are cleared if they belong to the closed hint: it is the one of this room, or
        // the one they lead to while this room has none.
        if (room == ctrl_.curSubIndex || (room == leadsTo && !Here())) ExitTipModeUI();
        curTipEntities[room] = nullptr;
        leadsTo = -1;
    }
    EventManager::HintStep(ctrl_.Config().key, mark);
}

void HintGuide::RemoveTipMark(const std::string& mark) {
    if (!std::erase(ctrl_.CurLevelSaveData->tipMarks, mark)) return;
    // With a hint in this room only that one is checked, otherwise those of all rooms.
    if (Here()) return CancelSceneTip(ctrl_.curSubIndex, mark);
    ExitTipModeUI();
    for (size_t room = 0; room < curTipEntities.size(); ++room) CancelSceneTip(room, mark);
}

void HintGuide::CancelSceneTip(size_t room, const std::string& removedMark) {
    const TipEntityAsset* hint = curTipEntities[room];
    // Only a locked hint that lists the removed mark among its keys is dropped.
    if (!hint || !hint->isLock || std::find(hint->keyMarks.begin(), hint->keyMarks.end(), removedMark) == hint->keyMarks.end()) return;
    ExitTipModeUI();  // the mark that it needs is gone
    curTipEntities[room] = nullptr;
    Info().targetSceneID = -1;
}

void HintGuide::TipMarkStep(const std::string& hintID, int step) {
    std::vector<int>& done = ctrl_.CurLevelSaveData->tipStepMarksWithIDPair[hintID];
    if (std::ranges::count(done, step)) return;
    // Recorded before GoOn, which then skips this step.
    done.push_back(step);
    GoOn();
}

void HintGuide::ResetTipMarkStep(const std::string& hintID, int step) {
    // The done steps are cleared too, or GetTipsStartStep would jump over the step that is set
    // here.
    if (auto* done = ctrl_.CurLevelSaveData->tipStepMarksWithIDPair.Get(hintID)) done->clear();
    ctrl_.CurLevelSaveData->tipStepPair[hintID] = step;
    GoOn();
}

void HintGuide::GoOn() {
    const TipEntityAsset* hint = Here();
    ShowTipByStep(hint, GetCurTipStep(curTipStep, hint));
}

void HintGuide::OnPassExit(JqTrigger* exit) {
    // Stored before MarkWayTo, which looks the exit up by this id. A null exit keeps the former
    // one.
    if (exit) ctrl_.CurLevelSaveData->pass_Exit = exit->id;
    const TipEntityAsset* hint = Shown();
    const TipInfo* seat = hint ? hint->GetFirstSeatInfo() : nullptr;
    if (seat && !MarkWayTo(*seat)) tipArrowHL->Hide();
}

void HintGuide::OnFocusOpened() {
    const TipEntityAsset* hint = Shown();
    // Without a hint for this focus, a seat arrow leading to another room is changed instead.
    if (hint && hint->focusKey == ctrl_.curFocusKey) ShowTipByStep(hint, GetCurTipStep(1, hint));
    else if (Info().targetSceneID != -1) tipArrowSeat->ChangeMark();
}

void HintGuide::OnArrived() {
    const TipEntityAsset* hint = Shown();
    if (!hint || hint->focusKey == ctrl_.curFocusKey) return;
    // The hint belongs to a focus that is not open, so the arrow goes to the seat that precedes
    // its open step.
    if (const TipInfo* seat = FindTipSeatInfo(*hint); seat && !MarkWayTo(*seat)) PointAt(tipArrowSeat, TargetOf(*seat));
    tipArrowSeat->ChangeMark();
}

}  // namespace cases
