#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/EngineObject.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/motion/Tween.h"

namespace cases {

// Eyes, Ears, Fingers, Heart: the tray slides in with the food that was chosen. Its number counts the servings.
class Level_030 : public DecodeLevelBase, public IActionEvent<EngineObject>, public IActionEvent<> {
    void InvokeAction(JqTrigger* fed, const std::vector<EngineObject>& objects) override {
        JqTrigger* tray = objects.at(0).As<JqTrigger*>();
        zuqian_.x = tray->node->LocalPosition().x;
        ShowFood(*tray->node->Child("Food"), objects.at(1).As<JqTrigger*>()->stateValue);
        tray->node->SetScale(1);
        Tween::AnchoredMove(tray->node, zuqian_, 0.2f);
        if (++tray->stateValue == SERVINGS) fed->ShowItem();
    }

    void InvokeAction(JqTrigger* trigger) override { trigger->node->SetLocalPosition(zuqian_); }

    static void ShowFood(Node& dishes, int food) {
        for (Node* dish : dishes.Children()) {
            auto* trigger = dish->Get<JqTrigger>();
            if (!trigger || trigger->stateValue != food) continue;
            dish->SetAsFirst();
            return trigger->ShowItem();
        }
    }

    static constexpr int SERVINGS = 4;
    Vec2 zuqian_{-403.6f, 172};  // where the tray comes to rest
};
CASE_SCRIPT(decode, "030", Level_030)

}  // namespace cases
