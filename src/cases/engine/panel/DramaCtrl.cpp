/*
 * Sets up a scene of the drama kind, takes its first child as the content and starts its triggers,
 * with the rects prepared before them and the pause lifted last.
 */
#include "cases/engine/panel/DramaCtrl.h"

#include "cases/engine/panel/DecodePanel.h"

namespace cases {

void DramaCtrl::Play(cases::DecodePanel& panel, const RunningCase& running) {
    InitScene(panel, running, TriggerCtrlType::drama);
    curSceneContent = sceneRect->Child(size_t{0});
    ResourcesLoadCompleted();
}

void DramaCtrl::ResourcesLoadCompleted() {
    InitRect();
    InitJqTrigger();
    pause = false;
}

void DramaCtrl::InitJqTrigger() { StartTriggers(Config().key, {}); }

COMPONENT(DramaCtrl)

}  // namespace cases
