/*
 * When it starts, it looks for a Skeleton on its node and has that dressed with its present
 * animation. Without one it asks for a still figure by pose, and sets the mood on what came back.
 */
#include "framework/widgets/OwnDetective.h"

#include "engine/skeleton/Skeleton.h"
#include "framework/modules/ModuleManager.h"

COMPONENT(OwnDetective)

void OwnDetective::Started() {
    ModuleManager& modules = ModuleManager::I();
    if (auto* figure = node->Get<Skeleton>()) {
        modules.Invoke(MSG_Skin_Init_Level_Sk, ModuleType::Skin, figure, figure->animation, false, headless, false);
    } else if (Node* still = modules.Invoke(MSG_Travel_Posture, pose, {}, {})) {
        still->SetParent(node, Node::Keep::LocalValues);
        still->SetLocalPosition({});
        modules.Notification(MSG_Detective_Mood, still, mood);
    }
}
