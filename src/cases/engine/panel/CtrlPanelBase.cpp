#include "cases/engine/panel/CtrlPanelBase.h"

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/triggers/Passage.h"

namespace cases {

void CtrlPanelBase::InitRect() {
    node->Stretch();
    node->SetScale(offScale);
    node->SetAnchoredPosition({0, -offY});
}

void CtrlPanelBase::StartTriggers(std::shared_ptr<LevelListData> listData, const Args& args, const std::string& scriptName,
                                  const std::vector<DecodeClipData>& saved) {
    triggerAdapter.Init(CtrlType, std::move(listData), this, args);
    LevelBase = ActionMessageBase::GetDecodeLevelBaseWithName(CtrlType, scriptName);
    TriggerCtrl.Init(LevelBase.get(), &triggerAdapter, saved);
    triggerAdapter.HideDeposits();  // the saved state may show them
    if (LevelBase) LevelBase->Init(&triggerAdapter);
    for (Passage* passage : node->AllInTree<Passage>()) passage->SetEnabled(false);  // what a scene begins with is simply there
}

void CtrlPanelBase::OnUpdate() {
    if (pause) return;
    if (LevelBase) LevelBase->Update();
    if (!pause) TriggerCtrl.OnUpdate();
}

void CtrlPanelBase::OnDestrory() {
    pause = true;
    TriggerCtrl.Dispose();
    triggerAdapter.Dispose();
    if (LevelBase) LevelBase->mask = true;
    node->Destroy();  // the script and all else here go with it, at the end of the frame
}

}  // namespace cases
