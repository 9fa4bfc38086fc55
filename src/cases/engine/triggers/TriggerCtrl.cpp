#include "cases/engine/triggers/TriggerCtrl.h"

#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/SavedTriggers.h"
#include "engine/base/Session.h"
#include "engine/touch/Input.h"

namespace cases {

namespace {

constexpr float SHAKE = 0.8f;  // how much the acceleration rises in one frame

JqTrigger* PressedTrigger(const TouchEvent& touch) { return touch.pressed ? touch.pressed->Get<JqTrigger>() : nullptr; }

}  // namespace

void TriggerCtrl::Init(DecodeLevelBase* script, IJqTriggerAdapter* adapter, const std::vector<DecodeClipData>& saved) {
    script_ = script;
    adapter_ = adapter;
    triggers_ = adapter->InitTriggers(script);
    RepairTriggerWithProcess(saved);
}

void TriggerCtrl::Dispose() { triggers_ = {}; }

// ---- each frame ----

void TriggerCtrl::OnUpdate() {
    Input& input = Session::Get<Input>();
    Vec3 risen = input.Acceleration() - previousAcc_;
    previousAcc_ = input.Acceleration();
    bool shaken = std::max({risen.x, risen.y, risen.z}) > SHAKE;
    for (const char* key : {"++", "--"})
        if (input.WasPressed(*key == '+' ? "volume+" : "volume-")) ToActive([&](JqTrigger& trigger) { trigger.CheckAction_KeyKey(key); });
    ToActive([&](JqTrigger& trigger) { trigger.OnUpdate(shaken); });
}

template <class Tell>
void TriggerCtrl::ToActive(Tell tell) {
    for (size_t i = 0; i < triggers_.all.size(); ++i)  // what is told may end the scene, and with it the list
        if (JqTrigger* trigger = triggers_.all[i].Get(); trigger && trigger->node->IsActiveInTree()) tell(*trigger);
}

void TriggerCtrl::ResetOperate() { ToActive(std::mem_fn(&JqTrigger::CheckAction_OnOperateReset)); }
void TriggerCtrl::DialogFocusChanged() { ToActive(std::mem_fn(&JqTrigger::CheckAction_OnDialogFocusChanged)); }
void TriggerCtrl::SceneStart() {
    ToActive(std::mem_fn(&JqTrigger::CheckAction_OnSceneStart));
    ToActive(std::mem_fn(&JqTrigger::Recover));
}
void TriggerCtrl::TriggerEventTimeOut() { ToActive(std::mem_fn(&JqTrigger::CheckAction_OnTriggerEventTimeOut)); }
void TriggerCtrl::DialogEffectEnd(const std::string& dialogKey) {
    if (!dialogKey.empty()) ToActive([&](JqTrigger& trigger) { trigger.CheckAction_OnDialogEffectEnd(dialogKey); });
}
void TriggerCtrl::OnHintSkip(const std::string& hintID) {
    ToActive([&](JqTrigger& trigger) { trigger.CheckAction_OnHintSkip(hintID); });
}
void TriggerCtrl::OnSwitchRole(CurTargetType target) {
    ToActive([&](JqTrigger& trigger) { trigger.CheckAction_OnSwitchRole(target); });
}

// ---- touches ----

void TriggerCtrl::OnPointerDown(const TouchEvent& touch) {
    JqTrigger* trigger = PressedTrigger(touch);
    if (!trigger) return;
    if (script_) script_->PointerDown(touch);
    pressedAt_[touch.id] = touch.position;
    trigger->CheckAction_PressDown(touch.id);
}

void TriggerCtrl::OnPointerUp(const TouchEvent& touch) {
    JqTrigger* trigger = PressedTrigger(touch);
    const Vec2* pressedAt = pressedAt_.Get(touch.id);
    if (!trigger || !pressedAt) return;
    Vec2 moved = touch.position - *pressedAt;
    if (script_) script_->PointerUp(touch);
    trigger->CheckAction_PressUp();
    trigger->OnPointerUp();
    if (trigger->IsTap(moved)) trigger->CheckAction_Click();
    trigger->CheckAction_Slide(moved);
}

void TriggerCtrl::OnBeginDrag(const TouchEvent& touch) {
    JqTrigger* trigger = PressedTrigger(touch);
    if (!trigger) return;
    if (script_) script_->BeginDrag(touch);
    trigger->CheckAction_BeginDrag();
}

void TriggerCtrl::OnDrag(const TouchEvent& touch) {
    JqTrigger* trigger = PressedTrigger(touch);
    if (!trigger) return;
    if (script_) script_->Drag(touch);
    trigger->OnDrag(touch.position);
}

void TriggerCtrl::OnEndDrag(const TouchEvent& touch) {
    JqTrigger* trigger = PressedTrigger(touch);
    if (!trigger) return;
    if (script_) script_->EndDrag(touch);
    trigger->CheckAction_EndDrag();
    trigger->OnEndDrag(touch.position);
}

// ---- triggers by what they are ----

JqTrigger* TriggerCtrl::GetTriggerByID(int id) const { return adapter_ ? adapter_->GetTriggerScriptByID(id) : nullptr; }

const std::vector<Ref<JqTrigger>>& TriggerCtrl::GetTipsTrigger() {
    if (tipsTriggers_.empty())
        std::copy_if(triggers_.all.begin(), triggers_.all.end(), std::back_inserter(tipsTriggers_),
                     [](auto& trigger) { return trigger && trigger->tipsHandle; });
    return tipsTriggers_;
}

void TriggerCtrl::ShowTipTarget(int id, const Action<JqTrigger&>& pointAt) {
    if (JqTrigger* target = GetTriggerByID(id)) pointAt(*target);
}

void TriggerCtrl::ChangeColor(JqTrigger& trigger, bool bright) {
    float light = bright ? 1 : DecodeCommon::TIP_HIDE_COLOR;
    trigger.ChangeColor({light, light, light, trigger.GetCurrentColor().a});
}

void TriggerCtrl::ShowHideTrigger(int area) {
    if (area != 0 && area != 1) return;
    for (auto& trigger : triggers_.all)
        if (trigger && trigger->node->Tag() == (area == 0 ? DecodeCommon::SCENE_TAG : DecodeCommon::CTRL_TAG)) ChangeColor(*trigger, true);
}

// ---- close-ups ----

void TriggerCtrl::ShowFocus(const std::string& key) {
    auto all = triggers_.focus;  // what is told may end the scene
    for (auto& [itsKey, view] : all) {
        if (!view) continue;
        view->node->SetActive(itsKey == key);
        if (itsKey != key) continue;
        view->CheckAction_OnFocusShow();
        if (script_) script_->FocusShow(key);
    }
}

void TriggerCtrl::HideFocus(const std::string& key) {
    auto* view = triggers_.focus.Get(key);
    if (!view || !*view) return;
    (*view)->CheckAction_OnFocusHide();
    if (script_) script_->FocusHide(key);
}

void TriggerCtrl::HideAllFocus() {
    for (auto& [key, view] : triggers_.focus)
        if (view) view->node->SetActive(false);
}

std::string TriggerCtrl::OpenFocus() const {
    for (auto& [key, view] : triggers_.focus)
        if (view && view->node->IsActive()) return key;
    return {};
}

// ---- what a save keeps ----

std::vector<DecodeClipData> TriggerCtrl::GetCurrentClipDatas() const {
    return SaveTriggers(triggers_, adapter_ ? adapter_->This() : nullptr);
}

void TriggerCtrl::RepairTriggerWithProcess(const std::vector<DecodeClipData>& saved) { RestoreTriggers(saved, *adapter_); }

}  // namespace cases
