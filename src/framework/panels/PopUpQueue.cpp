/*
 * Holds pop-ups back until no other of their kind is on the screen, in queues that are served
 * first in, first out. Enqueue, OnHidden and OnUpdate each try to release the next one, which
 * Dequeue hands to the panel manager. Rewards look at the reward panel alone, and OnUpdate passes
 * them over: they move on with DequeueReward or a later EnqueueReward.
 */
#include "framework/panels/PopUpQueue.h"

#include <algorithm>

#include "doors/StorePanels.h"
#include "framework/base/Utils.h"
#include "framework/panels/UIPanelManager.h"

// Its feature is leaving, so those of its kind that still wait would have nothing to show.
void PopUpQueue::RemovePopWindow(const std::string& name) {
    POPWINDOWS.erase(name);
    std::erase_if(panelPopQueue, [&](const PanelPopData& waiting) { return waiting.PanelName == name; });
}

void PopUpQueue::Enqueue(const std::string& name, const Args& args) {
    panelPopQueue.push_back({name, args});
    if (!AnyShown()) Dequeue();
}

void PopUpQueue::OnHidden(const std::string& name) {
    // The panel being hidden may still be active while its quit animation plays, so it is left out
    // of the check.
    if (POPWINDOWS.contains(name) && rewardPopQueue.empty() && !AnyShown(name)) Dequeue();
}

void PopUpQueue::OnUpdate() {
    if (!panelPopQueue.empty() && !AnyShown()) Dequeue();  // what it waited for has stepped aside
}

bool PopUpQueue::AnyShown(const std::string& except) const {
    return std::ranges::any_of(POPWINDOWS, [&](const std::string& name) { return name != except && Panels().CheckPanelShow(name); });
}

void PopUpQueue::Dequeue() {
    if (panelPopQueue.empty()) return;
    PanelPopData next = std::move(panelPopQueue.front());
    // Taken off before it is shown: ShowPanel throws for a missing template, and an entry left in
    // front would be tried again on the next frame.
    panelPopQueue.pop_front();
    Panels().ShowPanel(next.PanelName, next.objs);
}

void PopUpQueue::EnqueueReward(RewardPopData reward) {
    if (reward.para.IsNone()) reward.para = Utils::GetCount(reward.goods);
    rewardPopQueue.push_back(std::move(reward));
    if (!Panels().CheckPanelShow(REWARD_PANEL)) DequeueReward();
}

void PopUpQueue::DequeueReward() {
    if (rewardPopQueue.empty()) return;
    RewardPopData next = std::move(rewardPopQueue.front());
    rewardPopQueue.pop_front();
    Panels().ShowPanel(REWARD_PANEL, std::move(next));
}
