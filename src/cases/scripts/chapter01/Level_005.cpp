#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/KeyedCall.h"
#include "engine/motion/Tween.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/base/ModuleType.h"

namespace cases {

// The Night Tailor: he comes over to sew from wherever he walks just then; and the key leaves his nightcap, in every figure of
// him that the scene names.
class Level_005 : public DecodeLevelBase, public IActionEvent<Value> {
    void InvokeAction(JqTrigger*, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        if (call.key == "comeOver") {
            ComeOver(*call.objects.at(0).As<Node*>(), *call.objects.at(1).As<Node*>(), *call.objects.at(2).As<Skeleton*>());
        } else if (call.key == "hideKey") {
            for (const EngineObject& figure : call.objects) figure.As<Skeleton*>()->SetBoneScale("point", {0, 0});
        }
    }

    void ComeOver(const Node& from, Node& steps, Skeleton& tailor) {
        Vec2 work = steps.LocalPosition();
        steps.SetPosition(from.Position());
        tailor.Play("sleepwalk", true);
        Tween::LocalMove(&steps, work, 1.2f).SetModuleType(ModuleType::Decode).OnComplete({&tailor, [&tailor] {
            if (tailor.Current()->animation == "sleepwalk") tailor.Play("sew", true);  // he may be done already
        }});
    }
};
CASE_SCRIPT(decode, "005", Level_005)

}  // namespace cases
