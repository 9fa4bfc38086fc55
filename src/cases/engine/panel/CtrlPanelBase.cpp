/*
 * Runs one scene: collects its triggers and helpers, starts its script, ticks both and ends them.
 * StartTriggers fills the tables that the lookups by id and search key read, so these find nothing
 * before it. From then on OnUpdate drives the script first and the triggers after it, unless pause
 * is set. The rest serves triggers and script: texts, a cover that fades over the close-ups, and
 * adverts whose end goes back to the trigger that asked.
 */
#include "cases/engine/panel/CtrlPanelBase.h"

#include <algorithm>

#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/TipAsset.h"
#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/Passage.h"
#include "engine/motion/Tween.h"
#include "framework/base/ModuleType.h"
#include "framework/widgets/TextBlend.h"
#include "platform/language/I18n.h"
#include "platform/services/SDKManager.h"

namespace cases {

namespace {

// One such event in any clause is enough.
bool AwaitsAdvert(const JqTrigger& trigger) {
    return std::ranges::any_of(trigger.clauses, [](const Clause& clause) {
        return std::ranges::count(clause.events, ActionType::IncentiveVideo, &JqEvent::actionType) > 0;
    });
}

}  // namespace

// offY counts downwards while the anchored position counts upwards, hence the sign: an offY of 40
// gives a y of -40.
void CtrlPanelBase::InitRect() {
    node->Stretch();
    node->SetScale(offScale);
    node->SetAnchoredPosition({0, -offY});
}

// The helpers are entered first, so that triggers and script can already ask for them. The script
// is made before the triggers start, because they are given it, but its own Init waits until the
// saved state is back. A scene without a script passes null and skips that Init.
void CtrlPanelBase::StartTriggers(const std::string& scriptName, const std::vector<DecodeClipData>& saved) {
    for (HelperCtrl* helper : node->AllInTree<HelperCtrl>()) {
        helper->Init();
        helpCtrls[helper->ID] = helper;
    }
    LevelBase = ActionMessageBase::GetDecodeLevelBaseWithName(CtrlType, scriptName);
    TriggerCtrl.Init(LevelBase.get(), this, saved);
    HideDeposits();  // the saved state may show them
    if (LevelBase) LevelBase->Init(this);
    for (Passage* passage : node->AllInTree<Passage>()) passage->SetEnabled(false);  // what a scene begins with is simply there
}

void CtrlPanelBase::OnUpdate() {
    if (pause) return;
    if (LevelBase) LevelBase->Update();
    // Asked again because the script's Update may have paused or ended the scene, and then the
    // triggers mustn't run any more.
    if (!pause) TriggerCtrl.OnUpdate();
}

// May run in the middle of a tick, so pause is set before anything is taken down: an OnUpdate
// under way then skips the triggers.
void CtrlPanelBase::OnDestrory() {
    pause = true;
    TriggerCtrl.Dispose();
    if (LevelBase) LevelBase->mask = true;
    node->Destroy();  // the script and all else here go with it, at the end of the frame
}

// ---- what there is in the scene ----

SceneTriggers CtrlPanelBase::InitTriggers(DecodeLevelBase* script) {
    SceneTriggers triggers;
    for (JqTrigger* trigger : node->AllInTree<JqTrigger>()) {
        triggers.all.push_back(trigger);
        if (trigger->canSearch && !trigger->searchKey.empty()) searchTriggerDic[trigger->searchKey] = trigger;
        trigger->SetWindow(this, script);
        // Of two triggers with the same id the later one in the tree stays in the table, and the
        // same holds for search keys and focus keys; the list of all keeps both.
        triggerPair[trigger->id] = trigger;
        if (trigger->focus) triggers.focus[trigger->focusKey] = trigger;
        if (AwaitsAdvert(*trigger))
            SDKManager::AddIncentiveListener({trigger, [](bool) {}}, false);  // one is kept ready only while somebody listens
    }
    return triggers;
}

// Ids count from 1; with 0 or less there is no search and the answer is null, as for an id that
// isn't in the table.
JqTrigger* CtrlPanelBase::GetTriggerScriptByID(int id) {
    auto* found = id > 0 ? triggerPair.Get(id) : nullptr;
    return found ? found->Get() : nullptr;
}

JqTrigger* CtrlPanelBase::GetTriggerScriptBySearchKey(const std::string& key) {
    auto* found = key.empty() ? nullptr : searchTriggerDic.Get(key);
    return found ? found->Get() : nullptr;
}

Node* CtrlPanelBase::NodeWithSearchKey(const std::string& key) {
    JqTrigger* trigger = GetTriggerScriptBySearchKey(key);
    return trigger ? trigger->node : nullptr;
}

// The hint's own door key goes before its scene's id. Among the infos of that door the first whose
// trigger exists and is active in the tree wins, so their order is their rank; if there is none,
// the answer is null.
const ExitDoorInfo* CtrlPanelBase::GetCurHintExitDoorInfo(const TipAsset& asset, const TipEntityAsset& hint) {
    auto doors = asset.GetAllExitDoors();
    const ExitDoorAsset* const* door = doors.Get(hint.customExitDoor ? hint.customExitDoorKey : hint.sceneID);
    if (!door) return nullptr;
    for (const ExitDoorInfo& info : (*door)->infos) {
        JqTrigger* trigger = Find(info.triggerID, info.key);
        if (trigger && trigger->node->IsActiveInTree()) return &info;
    }
    return nullptr;
}

// ---- texts, covers, adverts ----

void CtrlPanelBase::RefreshText(TextBlend* text, const std::string& key, Color color, float width) {
    // Without a key the text keeps what it showed before.
    if (!text || key.empty()) return;
    text->SetText(I18n::GetText(key, DecodeCommon::LANGUAGE_DECODE));
    text->SetColor(color);
    text->SetLayoutWithFixed(TextBlend::Axis::Horizontal, width);
}

std::string CtrlPanelBase::GetTipsStrByTag(const std::string& tag) {
    return I18n::GetTextOrNull(tag, DecodeCommon::LANGUAGE_DECODE).value_or("");
}

// The cover starts opaque and fades to 0, which brings the close-ups into view. It is made on the
// first call, with the size the content has then, and goes last each time so that views added
// since lie under it.
void CtrlPanelBase::FadeIn() {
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

// Runs from the alpha the cover has at the moment up to 1 and leaves it switched on, until FadeIn
// takes it away. Before the first FadeIn there is no cover, and nothing happens.
void CtrlPanelBase::FadeOut() {
    if (!fadeImg) return;
    Tween::KillAll(fadeImg.Get());
    fadeImg->node->SetAsLast();
    fadeImg->node->SetActive(true);
    Tween::Alpha(fadeImg.Get(), 1, DecodeCommon::CTRL_FADE_DUR).Ease(Ease::Flash);
}

void CtrlPanelBase::OpenDecodeIncentiveVideo(JqTrigger* trigger) {
    if (!trigger) return;
    SDKManager::ShowIncentiveVideo({trigger,
                                    [trigger](bool watched) {
        // A video that wasn't watched to its reward leaves the trigger as it was.
        if (watched) trigger->CheckAction_IncentiveVideo(trigger->id);
    }},
                                   "ad_case_trigger");
}

}  // namespace cases
