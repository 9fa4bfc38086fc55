#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/KeyedCall.h"
#include "engine/skeleton/Skeleton.h"

namespace cases {

// The Night Tailor: the key leaves his nightcap, in every figure of him that the scene names.
class Level_005 : public DecodeLevelBase, public IActionEvent<Value> {
    void InvokeAction(JqTrigger*, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        if (call.key != "hideKey") return;
        for (const EngineObject& figure : call.objects) figure.As<Skeleton*>()->SetBoneScale("point", {0, 0});
    }
};
CASE_SCRIPT(decode, "005", Level_005)

}  // namespace cases
