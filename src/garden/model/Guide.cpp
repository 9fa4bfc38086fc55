/*
 * Joins the garden's guided steps to the data behind them: a step's done flag lives in
 * TutorialData, the lock in the garden's own data, and the overlay is driven through
 * UIPanelManager. LockFor sets the lock from the flag, and AdvancePlanting uses it to decide
 * whether the overlay moves on.
 */
#include "garden/model/Guide.h"

#include "engine/scene/Node.h"
#include "framework/panels/UIPanelManager.h"
#include "garden/model/GardenManager.h"

namespace garden::Guide {

void MarkDone(Step step) { TutorialManager::Change().*step = true; }

void MarkAllDone() {
    using T = TutorialData;
    for (Step step : {&T::garden_enter, &T::garden_getfeiliao, &T::garden_getseed, &T::garden_get, &T::garden_goflowerroom,
                      &T::garden_plant, &T::garden_build, &T::garden_order, &T::garden_orderOver})
        MarkDone(step);
    // AdvancePlanting goes by this flag once there are orders, so it must fall along with the
    // steps.
    GardenManager::I().Change().Garden_Tut_order = false;
    Lock(false);
}

bool IsLocked() { return GardenManager::I().Data().Garden_Tut; }

void Lock(bool locked) { GardenManager::I().Change().Garden_Tut = locked; }

bool LockFor(Step step) {
    Lock(!IsDone(step));
    return IsLocked();
}

void Show(TutMode mode, Node* target, Action<> skipped) {
    Args args{mode};
    if (target) args.Add(target);
    if (skipped) args.Add(skipped);
    UIPanelManager::I().ShowPanel(TUTORIAL_PANEL, args);
}

void Advance(TutMode mode, Node* target, const std::string& stage) {
    UIPanelManager::I().Notification(Tutorial_nextStep, Args{mode, target, stage});
}

void Hide() { UIPanelManager::I().HidePanel(TUTORIAL_PANEL); }

void End(Step step) {
    if (IsDone(step)) return;
    Lock(false);
    MarkDone(step);
    Hide();
}

void AdvancePlanting(Node* target, const std::string& stage) {
    // With orders, Garden_Tut_order decides; without them, the garden_plant step does, and LockFor
    // also lifts the lock when that step is done.
    if (GardenManager::HasOrders()) {
        if (!GardenManager::I().Data().Garden_Tut_order) return;
        Lock(true);
    } else if (!LockFor(&TutorialData::garden_plant)) {
        return;
    }
    Advance(TutMode::garden_plant, target, stage);
}

}  // namespace garden::Guide
