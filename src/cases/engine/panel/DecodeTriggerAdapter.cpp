/*
 * Turns what triggers report (a clicked item, a deposit, a suspect named in a monolog) into
 * changes of the level's save lists, and then tells the inventory view or the evidence about them.
 * The list is changed first and the command built afterwards, because ItemCommand fills the
 * command from the lists as they stand at that moment. Items that can return to the scene also
 * have their place noted, so that a save made while they are in the air can still be written.
 */
#include "cases/engine/panel/DecodeTriggerAdapter.h"

#include <algorithm>

#include "cases/engine/panel/DecodePanel.h"
#include "cases/engine/records/LevelCommon.h"
#include "cases/engine/records/UICommon.h"
#include "cases/engine/triggers/GameUtility.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/ReadingTime.h"
#include "framework/base/ABTestManager.h"
#include "framework/panels/UIPanelManager.h"

namespace cases {

namespace {

bool Has(const std::vector<std::string>& list, const std::string& entry) { return std::ranges::count(list, entry) > 0; }
// Both must hold: the incentive is switched on, and the bank record does not have firstFlag set
// yet.
bool BankTakesDeposits() { return ABTestManager::PayIncentive && !LevelRecords::I().sundry->firstFlag; }

}  // namespace

void DecodeTriggerAdapter::InitJqTrigger() {
    // The inventory view is filled from the save before the base class starts the triggers.
    PckItemCommand fill;
    fill.initGrid = true;
    fill.tagList = CurLevelSaveData->pckItemList;
    DecodePanel->PckOptionView->Refresh(fill);
    DecodeCtrlBase::InitJqTrigger();
}

void DecodeTriggerAdapter::HideDeposits() {
    // A deposit is gone if the bank takes none at all, or if its own tag was collected before.
    auto isGone = [this](const JqTrigger& deposit) { return !BankTakesDeposits() || ListData().DepositCollected(deposit.depositTag); };
    for (auto& [id, trigger] : triggerPair) {
        // Triggers already marked as found are passed over, so a second call does not run their
        // action again.
        if (!trigger->depositItem || trigger->found || !isGone(*trigger)) continue;
        trigger->node->SetActive(false);
        trigger->found = true;
        trigger->CheckAction_GoalItemFound();  // what shows it from afar goes with it
    }
}

// ---- what the player takes and uses ----

std::shared_ptr<PckItemCommand> DecodeTriggerAdapter::ItemCommand(PckItemCtrlType change, PckItemType type, const std::string& tag) const {
    auto command = std::make_shared<PckItemCommand>();
    command->ctrlType = change;
    command->itemType = type;
    command->tag = tag;
    // Clue and suspect commands both carry the clue list, and the suspect list as well, because
    // Evidence::Capture takes the size of each to judge whether an accusation is possible. A
    // command for a usable item leaves suspectList unfilled.
    command->tagList = type == PckItemType::usable ? CurLevelSaveData->pckItemList : CurLevelSaveData->clueItemList;
    if (type != PckItemType::usable) command->suspectList = CurLevelSaveData->suspectItemList;
    return command;
}

void DecodeTriggerAdapter::ClickGoalItemHandle(JqTrigger* trigger) {
    if (trigger->depositItem) return TakeDeposit(*trigger);
    if (!trigger->clueItem && !trigger->packItem) return;
    auto& list = trigger->clueItem ? CurLevelSaveData->clueItemList : CurLevelSaveData->pckItemList;
    // An item that is not reusable enters its list once. A reusable one skips this check, so its
    // tag can stand in the list several times.
    if (!trigger->reuseItem && Has(list, trigger->itemTag)) return;
    // The place is noted before the view is given the trigger, while the node still stands in the
    // scene.
    if (trigger->reuseItem) RememberPlace(*trigger);
    list.push_back(trigger->itemTag);
    auto command = ItemCommand(PckItemCtrlType::add, trigger->clueItem ? PckItemType::clue : PckItemType::usable, trigger->itemTag);
    command->trigger = trigger;
    if (trigger->clueItem) DecodePanel->evidence.Capture(command);
    else DecodePanel->PckOptionView->Refresh(*command);
}

// Notes the place twice: in the trigger with parent, sibling index and position, and in
// placeBeforeFlight_ in the form that the save uses, from which FinishFlights copies it.
void DecodeTriggerAdapter::RememberPlace(JqTrigger& trigger) {
    Node& node = *trigger.node;
    trigger.packItemOriParent = node.Parent();
    trigger.packItemOriPos = {node.Position().x, node.Position().y};
    trigger.packItemOriIndex = static_cast<int>(node.SiblingIndex());
    // Without a graphic the trigger keeps its former value, and the record below takes that one
    // over.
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
        // A found pack item whose node is no longer below this controller's node is the one in
        // flight; all others keep what was saved for them.
        if (!trigger || !trigger->found || !trigger->packItem || trigger->node->IsBelow(node)) continue;
        // A reusable item is saved as active at its old place, one for single use as inactive.
        saved.active = trigger->reuseItem;
        if (const DecodeClipData* place = placeBeforeFlight_.Get(saved.jqID); place && trigger->reuseItem)
            saved.imgRaycast = place->imgRaycast, saved.pos = place->pos, saved.rot = place->rot, saved.scale = place->scale;
    }
}

void DecodeTriggerAdapter::TakeDeposit(JqTrigger& trigger) {
    trigger.node->SetActive(false);
    // The bank is credited once per tag, while the animation below is shown in either case.
    if (!ListData().DepositCollected(trigger.depositTag)) {
        ListData().DepositCollect(trigger.depositTag);
        LevelSundrySaveData& bank = LevelRecords::I().sundry.Change();
        bank.firstPayCount += LevelCommon::PAY_INCENTIVE_PER_DIAMOND;
        if (!bank.firstFlag) DecodePanel->buttons.FirstBtnRefresh();
    }
    UIPanelManager::I().ShowPanel(UICommon::FIRST_ANIMATION_PANEL, trigger.node);
}

void DecodeTriggerAdapter::UsePckItem(const std::string& tag) {
    auto& list = CurLevelSaveData->pckItemList;
    // Removes one entry, the first that matches: from a, b, a the use of a leaves b, a. A tag that
    // is not held changes nothing and does not refresh the view.
    auto used = std::find(list.begin(), list.end(), tag);
    if (used == list.end()) return;
    list.erase(used);
    DecodePanel->PckOptionView->Refresh(*ItemCommand(PckItemCtrlType::remove, PckItemType::usable, tag));
}

void DecodeTriggerAdapter::DeletePckItems(const std::vector<std::string>& tags) {
    for (const std::string& tag : tags) UsePckItem(tag);
}

void DecodeTriggerAdapter::OpenMonolog(JqTrigger* anchor, std::shared_ptr<MonologAsset> asset) {
    // A thought still waiting gives way to the new one. The lambdas hold the asset by shared_ptr,
    // so it lives until the suspect has been taken from it.
    thought_.Stop();
    thought_ = ReadingTime::I().OpenWords(*node, {this, [this, anchor = Ref<JqTrigger>(anchor), asset] {
        DecodePanel->talk.OpenMonolog(WhereToThink(anchor.Get()), asset, {this, [this, asset] { TakeSuspect(*asset); }});
    }});
}

void DecodeTriggerAdapter::CloseMonolog() {
    // Stopped first, or a thought that is still waiting could open after the close.
    thought_.Stop();
    DecodeCtrlBase::CloseMonolog();
}

void DecodeTriggerAdapter::PlayCapture() { DecodePanel->evidence.Capture(nullptr); }

void DecodeTriggerAdapter::TakeSuspect(const MonologAsset& asset) {
    // A suspect already listed ends it here, so reading the same monolog again brings no second
    // card.
    if (SuspectCollect(asset.suspectKey)) return;
    CurLevelSaveData->suspectItemList.push_back(asset.suspectKey);
    DecodePanel->evidence.Capture(ItemCommand(PckItemCtrlType::remove, PckItemType::suspect, asset.suspectKey));
    JqTrigger* trigger = asset.isSuspect && !asset.suspectKey.empty() ? GetJqTriggerByID(asset.triggerID) : nullptr;
    if (trigger) trigger->CheckAction_OnSuspectCollect();
}

bool DecodeTriggerAdapter::HintUnlock(const std::string& hintID) { return ListData().TipsUnlock(hintID); }
bool DecodeTriggerAdapter::SuspectCollect(const std::string& key) { return Has(CurLevelSaveData->suspectItemList, key); }
bool DecodeTriggerAdapter::PckItemCollect(const std::string& key) { return Has(CurLevelSaveData->pckItemList, key); }

void DecodeTriggerAdapter::SetTimeLimitTotal(int seconds) { ListData().Change().timeLimitTotal = static_cast<float>(seconds); }

}  // namespace cases
