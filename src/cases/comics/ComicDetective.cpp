/*
 * Chooses by what the node has when it starts: a Skeleton is dressed in place, and otherwise a
 * still figure is asked for, which may not come.
 */
#include "cases/comics/ComicDetective.h"

#include "engine/skeleton/Skeleton.h"
#include "framework/modules/ModuleManager.h"

namespace cases {

COMPONENT(ComicDetective)

void ComicDetective::Started() {
    ModuleManager& modules = ModuleManager::I();
    if (auto* figure = node->Get<Skeleton>()) {
        modules.Invoke(MSG_Skin_Init_Level_Sk, ModuleType::Decode, figure, figure->animation, false, false, false);
    } else if (Node* still = modules.Invoke(MSG_Travel_Posture, pose, {}, {})) {
        // The figure keeps its own local values; just its position is then reset, onto the node.
        still->SetParent(node, Node::Keep::LocalValues);
        still->SetLocalPosition({});
        modules.Notification(MSG_Detective_Mood, still, mood);
    }
}

}  // namespace cases
