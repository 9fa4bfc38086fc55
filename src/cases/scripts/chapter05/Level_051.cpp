#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/walk/PlayerCtrl.h"
#include "cases/kit/KeyedCall.h"
#include "cases/kit/LvUtils.h"

namespace cases {

// Somebody in the Roof: two doubles jump and fly in the detective's place, wherever the scene moves their holders.
class Level_051 : public DecodeLevelBase, public IActionEvent<Value>, public IActionEvent<std::string> {
    void InvokeAction(JqTrigger*, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        if (call.key == "zhentan_face") return FaceTheOther(call);
        if (call.key != "zhentan_skip" && call.key != "zhentan_fly") return;
        PlaceDouble(call.objects.at(0).As<Node*>());
        Node* second = PlaceDouble(call.objects.at(1).As<Node*>());
        if (call.key == "zhentan_fly") second->SetAngles({});
        adapter->playerCtrl()->node->SetActive(false);
    }

    void InvokeAction(JqTrigger*, const std::vector<std::string>& keys) override {
        if (!keys.empty() && keys[0] == "zhentan_reset") adapter->playerCtrl()->node->SetAngles({});
    }

    // The doubles in these holders turn to the man in black.
    static void FaceTheOther(const KeyedCall& call) {
        for (auto& holder : call.objects)
            holder.As<Node*>()->Children().front()->Get<TargetCtrl>()->PlayAnimation(PlayerState::flank_idle, true);
    }

    Node* PlaceDouble(Node* holder) {
        if (!holder->ChildCount()) {
            TargetCtrl* copy = LvUtils::CopyDetective(adapter.Get(), holder);
            copy->node->SetActive(true);  // other doubles may have taken over already
            copy->node->FindBelow("shadow")->SetActive(false);
            copy->PlayAnimation(PlayerState::back_idle, false);
        }
        Node* figure = holder->Children().front();
        figure->SetLocalPosition({});
        return figure;
    }
};
CASE_SCRIPT(decode, "051", Level_051)

}  // namespace cases
