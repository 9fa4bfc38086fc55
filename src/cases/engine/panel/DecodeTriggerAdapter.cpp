#include "cases/engine/panel/DecodeTriggerAdapter.h"

#include <algorithm>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/DecodeCtrl.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/LevelCommon.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/records/UICommon.h"
#include "cases/engine/triggers/GameUtility.h"
#include "cases/engine/triggers/Moment.h"
#include "engine/motion/Tween.h"
#include "framework/base/ABTestManager.h"
#include "framework/base/ModuleType.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/widgets/TextBlend.h"
#include "platform/language/I18n.h"
#include "platform/services/SDKManager.h"

namespace cases {

namespace {

template <class T>
bool Has(const std::vector<T>& list, const T& entry) {
    return std::find(list.begin(), list.end(), entry) != list.end();
}

bool BankTakesDeposits() { return ABTestManager::PayIncentive && !LevelRecords::I().sundry.firstFlag; }

Routine AfterTheMoment(Action<> action) {
    while (Moment::Now().IsMoving()) co_await NextFrame();
    action();
}

bool AwaitsAdvert(const JqTrigger& trigger) {
    return std::ranges::any_of(trigger.clauses, [](const Clause& clause) {
        return std::ranges::count(clause.events, ActionType::IncentiveVideo, &JqEvent::actionType) > 0;
    });
}

}  // namespace

void DecodeTriggerAdapter::Tell(int command, const Args& args) {
    if (mono) mono->Invoke(command, args);
}

// ---- set-up ----

void DecodeTriggerAdapter::Init(TriggerCtrlType kind, std::shared_ptr<cases::LevelListData> listData, MonoCtrlBase* controller,
                                const Args& args) {
    mono = controller;
    CtrlType = kind;
    LevelListData = std::move(listData);
    helpCtrls.clear();
    if (!controller) return;
    for (HelperCtrl* helper : controller->node->AllInTree<HelperCtrl>()) {
        helper->Init({});
        helpCtrls[helper->ID] = helper;
    }
    if (kind != TriggerCtrlType::decode) return;
    LevelSaveData = args.Get<std::shared_ptr<DecodeLevelSaveData>>(0);
    auto fill = std::make_shared<PckItemCommand>();
    fill->initGrid = true;
    fill->tagList = LevelSaveData->pckItemList;
    Tell(DecodeCtrl_RefreshPck, {fill});
}

SceneTriggers DecodeTriggerAdapter::InitTriggers(DecodeLevelBase* script) {
    SceneTriggers triggers;
    triggerPair.clear(), searchTriggerDic.clear();
    for (JqTrigger* trigger : mono->node->AllInTree<JqTrigger>()) {
        triggers.all.push_back(trigger);
        if (trigger->canSearch && !trigger->searchKey.empty()) searchTriggerDic[trigger->searchKey] = trigger;
        trigger->SetWindow(this, script);
        triggerPair[trigger->id] = trigger;
        if (trigger->focus) triggers.focus[trigger->focusKey] = trigger;
        if (AwaitsAdvert(*trigger))
            SDKManager::AddIncentiveListener({trigger, [](bool) {}}, false);  // one is kept ready only while somebody listens
    }
    return triggers;
}

void DecodeTriggerAdapter::HideDeposits() {
    auto isGone = [this](const JqTrigger& deposit) {
        return !BankTakesDeposits() || (LevelListData && LevelListData->DepositCollected(deposit.depositTag));
    };
    for (auto& [id, trigger] : triggerPair) {
        if (!trigger->depositItem || trigger->found || !isGone(*trigger)) continue;
        trigger->node->SetActive(false);
        trigger->found = true;
        trigger->CheckAction_GoalItemFound();  // what shows it from afar goes with it
    }
}

void DecodeTriggerAdapter::Dispose() {
    mono = nullptr;
    triggerPair.clear(), searchTriggerDic.clear(), helpCtrls.clear();
}

// ---- what there is in the scene ----

DecodeCtrl* DecodeTriggerAdapter::Case() const { return IsDecode() ? dynamic_cast<DecodeCtrl*>(mono.Get()) : nullptr; }
PlayerCtrl* DecodeTriggerAdapter::playerCtrl() { return Case() ? Case()->PlayerCtrl.Get() : nullptr; }
SupportCtrl* DecodeTriggerAdapter::supportCtrl() { return Case() ? Case()->SupportCtrl.Get() : nullptr; }
TargetCtrl* DecodeTriggerAdapter::targetCtrl() { return Case() ? Case()->GetCurTarget() : nullptr; }

TargetSeatInfo* DecodeTriggerAdapter::GetSeatInfo(CurTargetType type) {
    return IsDecode() ? &LevelSaveData->targetSeatPair[type] : nullptr;
}

JqTrigger* DecodeTriggerAdapter::GetTriggerScriptBySearchKey(const std::string& key) {
    auto* found = key.empty() ? nullptr : searchTriggerDic.Get(key);
    return found ? found->Get() : nullptr;
}

Node* DecodeTriggerAdapter::NodeWithSearchKey(const std::string& key) {
    JqTrigger* trigger = GetTriggerScriptBySearchKey(key);
    return trigger ? trigger->node : nullptr;
}

JqTrigger* DecodeTriggerAdapter::GetTriggerScriptByID(int id) {
    auto* found = id > 0 ? triggerPair.Get(id) : nullptr;
    return found ? found->Get() : nullptr;
}

// ---- what the player takes and uses ----

std::shared_ptr<PckItemCommand> DecodeTriggerAdapter::ItemCommand(PckItemCtrlType change, PckItemType type, const std::string& tag) const {
    auto command = std::make_shared<PckItemCommand>();
    command->ctrlType = change;
    command->itemType = type;
    command->tag = tag;
    command->tagList = type == PckItemType::usable ? LevelSaveData->pckItemList : LevelSaveData->clueItemList;
    if (type != PckItemType::usable) command->suspectList = LevelSaveData->suspectItemList;
    return command;
}

void DecodeTriggerAdapter::ClickGoalItemHandle(JqTrigger* trigger) {
    if (!IsDecode()) return;
    if (trigger->depositItem) return TakeDeposit(*trigger);
    if (!trigger->clueItem && !trigger->packItem) return;
    auto& list = trigger->clueItem ? LevelSaveData->clueItemList : LevelSaveData->pckItemList;
    if (!trigger->reuseItem && Has(list, trigger->itemTag)) return;
    if (trigger->reuseItem) RememberPlace(*trigger);
    list.push_back(trigger->itemTag);
    auto command = ItemCommand(PckItemCtrlType::add, trigger->clueItem ? PckItemType::clue : PckItemType::usable, trigger->itemTag);
    command->trigger = trigger;
    Tell(trigger->clueItem ? DecodeCtrl_Capture : DecodeCtrl_RefreshPck, {command});
}

void DecodeTriggerAdapter::RememberPlace(JqTrigger& trigger) {
    Node& node = *trigger.node;
    trigger.packItemOriParent = node.Parent();
    trigger.packItemOriPos = {node.Position().x, node.Position().y};
    trigger.packItemOriIndex = static_cast<int>(node.SiblingIndex());
    if (Graphic* graphic = trigger.GetGraphic()) trigger.packItemRaycastTarget = graphic->takesTouches;

    DecodeClipData& place = placeBeforeFlight_[trigger.id];
    place.imgRaycast = trigger.packItemRaycastTarget;
    place.pos = GameUtility::VectorToList(node.AnchoredPosition());
    place.rot = GameUtility::VectorToList(node.Angles());
    place.scale = GameUtility::VectorToList(Vec3{node.Scale().x, node.Scale().y, 1});
}

void DecodeTriggerAdapter::LetGo() {
    for (auto& [id, trigger] : triggerPair)
        if (trigger) trigger->OnPointerUp();
}

void DecodeTriggerAdapter::FinishFlights(std::vector<DecodeClipData>& triggers) {
    for (DecodeClipData& saved : triggers) {
        JqTrigger* trigger = GetTriggerScriptByID(saved.jqID);
        if (!trigger || !trigger->found || !trigger->packItem || trigger->node->IsBelow(mono->node)) continue;
        saved.active = trigger->reuseItem;
        if (const DecodeClipData* place = placeBeforeFlight_.Get(saved.jqID); place && trigger->reuseItem)
            saved.imgRaycast = place->imgRaycast, saved.pos = place->pos, saved.rot = place->rot, saved.scale = place->scale;
    }
}

void DecodeTriggerAdapter::TakeDeposit(JqTrigger& trigger) {
    trigger.node->SetActive(false);
    if (!LevelListData->DepositCollected(trigger.depositTag)) {
        LevelListData->DepositCollect(trigger.depositTag);
        LevelRecords& records = LevelRecords::I();
        records.sundry.firstPayCount += LevelCommon::PAY_INCENTIVE_PER_DIAMOND;
        records.SaveSundryData();
        records.SaveLevelDatas();
        if (!records.sundry.firstFlag) TellCase(DecodePanel_FirstBtnRefresh);
    }
    UIPanelManager::I().ShowPanel(UICommon::FIRST_ANIMATION_PANEL, trigger.node);
}

void DecodeTriggerAdapter::UsePckItem(const std::string& tag) {
    if (!IsDecode()) return;
    auto& list = LevelSaveData->pckItemList;
    auto used = std::find(list.begin(), list.end(), tag);
    if (used == list.end()) return;
    list.erase(used);
    Tell(DecodeCtrl_RefreshPck, {ItemCommand(PckItemCtrlType::remove, PckItemType::usable, tag)});
}

void DecodeTriggerAdapter::DeletePckItems(const std::vector<std::string>& tags) {
    for (const std::string& tag : tags) UsePckItem(tag);
}

RoutineHandle DecodeTriggerAdapter::Say(Action<> say) {
    if (Moment::Now().IsMoving()) return StartCoroutine(AfterTheMoment(std::move(say)));
    say();
    return {};
}

void DecodeTriggerAdapter::OpenDialog(std::shared_ptr<DialogAsset> asset) {
    Say({this, [this, asset] { Tell(DecodeCtrl_openDialog, {asset}); }});
}

void DecodeTriggerAdapter::OpenMonolog(JqTrigger* anchor, std::shared_ptr<MonologAsset> asset) {
    if (!IsDecode()) return;
    thought_.Stop();
    thought_ = Say({this, [this, anchor = Ref<JqTrigger>(anchor), asset] {
        Tell(DecodeCtrl_openMonolog, {anchor.Get(), asset, Action<>{this, [this, asset] { TakeSuspect(asset); }}});
    }});
}

void DecodeTriggerAdapter::CloseMonolog() {
    thought_.Stop();
    Tell(DecodeCtrl_closeMonolog);
}

void DecodeTriggerAdapter::TakeSuspect(const std::shared_ptr<MonologAsset>& asset) {
    if (SuspectCollect(asset->suspectKey)) return;
    LevelSaveData->suspectItemList.push_back(asset->suspectKey);
    Tell(DecodeCtrl_Capture, {ItemCommand(PckItemCtrlType::remove, PckItemType::suspect, asset->suspectKey)});
    Tell(DecodeCtrl_suspectCollect, {asset});
}

bool DecodeTriggerAdapter::HintUnlock(const std::string& hintID) { return IsDecode() && LevelListData->TipsUnlock(hintID); }
bool DecodeTriggerAdapter::SuspectCollect(const std::string& key) { return IsDecode() && Has(LevelSaveData->suspectItemList, key); }
bool DecodeTriggerAdapter::PckItemCollect(const std::string& key) { return IsDecode() && Has(LevelSaveData->pckItemList, key); }

// ---- hints ----

void DecodeTriggerAdapter::TipMark(const std::string& key) {
    if (!IsDecode() || Has(LevelSaveData->tipMarks, key)) return;
    LevelSaveData->tipMarks.push_back(key);
    Tell(DecodeCtrl_tipMark, {key});
}

void DecodeTriggerAdapter::RemoveTipMark(const std::string& key) {
    if (IsDecode() && std::erase(LevelSaveData->tipMarks, key)) Tell(DecodeCtrl_tipMark_remove, {key});
}

void DecodeTriggerAdapter::TipMarkStep(const std::string& hintID, int step) {
    if (!IsDecode()) return;
    auto& steps = LevelSaveData->tipStepMarksWithIDPair[hintID];
    if (Has(steps, step)) return;
    steps.push_back(step);
    Tell(DecodeCtrl_tipMark_step, {hintID, step});
}

void DecodeTriggerAdapter::ResetTipMarkStep(const std::string& hintID, int step) {
    if (!IsDecode()) return;
    if (auto* steps = LevelSaveData->tipStepMarksWithIDPair.Get(hintID)) steps->clear();
    LevelSaveData->tipStepPair[hintID] = step;
    Tell(DecodeCtrl_tipMark_step, {hintID, step});
}

const ExitDoorInfo* DecodeTriggerAdapter::GetCurHintExitDoorInfo(const TipAsset& asset, const TipEntityAsset& hint) {
    auto doors = asset.GetAllExitDoors();
    const ExitDoorAsset* const* door = doors.Get(hint.customExitDoor ? hint.customExitDoorKey : hint.sceneID);
    if (!door) return nullptr;
    for (const ExitDoorInfo& info : (*door)->infos) {
        JqTrigger* trigger = Find(info.triggerID, info.key);
        if (trigger && trigger->node->IsActiveInTree()) return &info;
    }
    return nullptr;
}

// ---- the case's state ----

void DecodeTriggerAdapter::UnlockMapLevelID(const std::string& sceneID) {
    if (!IsDecode() || Has(LevelSaveData->mapUnLockIDs, sceneID)) return;
    LevelSaveData->mapUnLockIDs.push_back(sceneID);
    if (Case()) Case()->SaveSoon();
}

void DecodeTriggerAdapter::ResetTargetSeatSceneID(CurTargetType type) {
    if (!IsDecode()) return;
    LevelSaveData->targetSeatPair[type].sceneID = -1;
    if (Case()) Case()->SaveSoon();
}

void DecodeTriggerAdapter::SetTimeLimitTotal(int seconds) {
    if (!IsDecode()) return;
    LevelListData->timeLimitTotal = static_cast<float>(seconds);
    LevelRecords::I().SaveLevelDatas();
}

// ---- sounds, texts, covers ----

void DecodeTriggerAdapter::OpenDecodeIncentiveVideo(JqTrigger* trigger) {
    if (!trigger) return;
    SDKManager::ShowIncentiveVideo({trigger,
                                    [trigger](bool watched) {
        if (watched) trigger->CheckAction_IncentiveVideo(trigger->id);
    }},
                                   "ad_case_trigger");
}

RoutineHandle DecodeTriggerAdapter::StartCoroutine(Routine routine) { return mono ? Run(mono->node, std::move(routine)) : RoutineHandle(); }

void DecodeTriggerAdapter::FadeIn() {
    Node* content = FindObjWithName("Ctrl/content");
    if (!content) return;
    if (!fadeImg) {
        fadeImg = content->AddChild("FadeImg")->Add<Image>();
        fadeImg->node->SetSize(content->Size());
    }
    Tween::KillAll(fadeImg.Get());
    fadeImg->node->SetAsLast();
    fadeImg->node->SetActive(true);
    fadeImg->SetColor(DecodeCommon::DECODE_BG_COLOR);
    Tween::Alpha(fadeImg.Get(), 0, DecodeCommon::CTRL_FADE_DUR)
        .Ease(Ease::Flash)
        .SetModuleType(ModuleType::Decode)
        .OnComplete({fadeImg, [cover = fadeImg] { cover->node->SetActive(false); }});
}

void DecodeTriggerAdapter::FadeOut() {
    if (!fadeImg) return;
    Tween::KillAll(fadeImg.Get());
    fadeImg->node->SetAsLast();
    fadeImg->node->SetActive(true);
    Tween::Alpha(fadeImg.Get(), 1, DecodeCommon::CTRL_FADE_DUR).Ease(Ease::Flash);
}

void DecodeTriggerAdapter::RefreshText(TextBlend* text, const std::string& key, Color color, float width) {
    if (!text || key.empty()) return;
    text->SetText(I18n::GetText(key, DecodeCommon::LANGUAGE_DECODE));
    text->SetColor(color);
    text->SetLayoutWithFixed(TextBlend::Axis::Horizontal, width);
}

Vec2 DecodeTriggerAdapter::GetLayersScale() { return mono ? mono->node->Scale() : Vec2{1, 1}; }
std::string DecodeTriggerAdapter::GetTipsStrByTag(const std::string& tag) {
    return I18n::GetTextOrNull(tag, DecodeCommon::LANGUAGE_DECODE).value_or("");
}

}  // namespace cases
