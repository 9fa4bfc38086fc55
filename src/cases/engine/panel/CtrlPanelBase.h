#pragma once
#include <memory>

#include "cases/engine/panel/DecodeTriggerAdapter.h"
#include "cases/engine/scripts/DecodeLevelBase.h"
#include "cases/engine/scripts/MonoCtrlBase.h"
#include "cases/engine/triggers/TriggerCtrl.h"

namespace cases {

// Base of what runs one scene with its triggers and its script: a case, an opening scene, a comic. Its owner ticks it,
// hands it the touches, and ends it with OnDestrory.
class CtrlPanelBase : public MonoCtrlBase {
public:
    bool pause = true;
    TriggerCtrlType CtrlType = TriggerCtrlType::decode;

    // How the screen makes room for it: its scale, and how far it is moved down.
    void SetOffSet(float scale, float down) { offScale = scale, offY = down; }
    virtual void ResourcesLoadCompleted() { InitRect(), InitJqTrigger(); }
    virtual void InitRect();
    virtual void InitJqTrigger() {}
    virtual void InCtrlContent(MonoCtrlBase& view) {}  // puts it over the close-ups

    void OnUpdate() override;
    // The scene is gone when this returns. May be called by one of its own triggers.
    void OnDestrory() override;

    void HideDeposits() { triggerAdapter.HideDeposits(); }
    JqTrigger* GetJqTriggerByID(int id) { return triggerAdapter.GetTriggerScriptByID(id); }
    JqTrigger* GetTriggerScriptBySearchKey(const std::string& key) { return triggerAdapter.GetTriggerScriptBySearchKey(key); }

    FIELDS(CtrlPanelBase)

protected:
    // Adapter, script and triggers come to life, in this order; the saved state is restored in between.
    void StartTriggers(std::shared_ptr<LevelListData> listData, const Args& args, const std::string& scriptName,
                       const std::vector<DecodeClipData>& saved);

    float offScale = 1, offY = 0;
    DecodeTriggerAdapter triggerAdapter;
    cases::TriggerCtrl TriggerCtrl;
    std::shared_ptr<DecodeLevelBase> LevelBase;  // none in most cases
};

}  // namespace cases
