#pragma once
#include <string>
#include <vector>

#include "cases/engine/records/DecodeClipData.h"
#include "cases/engine/scripts/DecodeLevelBase.h"
#include "cases/engine/scripts/IJqTriggerAdapter.h"

namespace cases {

// Runs the triggers of one scene for the controller that owns it: each frame, with every touch on a trigger, and with the
// news that concern all of them. Opens close-ups, and reads and restores what is saved of the triggers.
class TriggerCtrl : public Object {
public:
    static constexpr float clickDis = 100;  // a finger that moved farther hasn't clicked

    void Init(DecodeLevelBase* script, IJqTriggerAdapter* adapter, const std::vector<DecodeClipData>& saved);
    void OnUpdate();
    void Dispose();

    void OnPointerDown(const TouchEvent& touch);
    void OnPointerUp(const TouchEvent& touch);
    void OnBeginDrag(const TouchEvent& touch);
    void OnDrag(const TouchEvent& touch);
    void OnEndDrag(const TouchEvent& touch);

    JqTrigger* GetTriggerByID(int id) const;
    const std::vector<Ref<JqTrigger>>& GetTipsTrigger();
    void ShowTipTarget(int id, const Action<JqTrigger&>& pointAt);
    static void ChangeColor(JqTrigger& trigger, bool bright);  // or dimmed
    void ShowHideTrigger(int area);                            // brightens those of the rooms (0) or of the close-ups (1)

    // Close-ups. The one that is shown hides the others.
    void ShowFocus(const std::string& key);
    void HideFocus(const std::string& key);  // it is told; who called hides it
    void HideAllFocus();
    std::string OpenFocus() const;  // its key; empty: none is open

    // To every trigger that is active.
    void ResetOperate();
    void DialogFocusChanged();
    void DialogEffectEnd(const std::string& dialogKey);
    void OnHintSkip(const std::string& hintID);
    void SceneStart();
    void TriggerEventTimeOut();
    void OnSwitchRole(CurTargetType target);

    // ---- what a save keeps ----
    std::vector<DecodeClipData> GetCurrentClipDatas() const;
    void RepairTriggerWithProcess(const std::vector<DecodeClipData>& saved);

private:
    template <class Tell>
    void ToActive(Tell tell);

    SceneTriggers triggers_;
    std::vector<Ref<JqTrigger>> tipsTriggers_;
    OrderedMap<int, Vec2> pressedAt_;  // by finger
    Vec3 previousAcc_;
    Ref<IJqTriggerAdapter> adapter_;
    Ref<DecodeLevelBase> script_;
};

}  // namespace cases
