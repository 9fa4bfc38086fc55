#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/walk/PlayerCtrl.h"

namespace cases {

// The Shy Trunk: it is gone while the detective is near, until its number is 1.
class Level_055 : public DecodeLevelBase {
    void OnUpdate() override {
        constexpr float TOO_NEAR = 180;
        auto group = adapter->GetObjInHelpCtrl<JqTrigger*>("sence_nv_gui_xiangzi", 0);
        if (group.empty() || group[0]->stateValue == 1) return;
        JqTrigger& trunk = *group[0];
        if (Distance(trunk.node->Position(), adapter->playerCtrl()->node->Position()) < TOO_NEAR) trunk.HideItem();
        else trunk.ShowItem();
    }
};
CASE_SCRIPT(decode, "055", Level_055)

}  // namespace cases
