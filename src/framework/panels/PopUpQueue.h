#pragma once
#include <deque>
#include <set>
#include <string>

#include "engine/base/Action.h"
#include "engine/base/OrderedMap.h"
#include "framework/base/Goods.h"
#include "framework/base/Value.h"

// A reward waiting for its pop-up.
struct RewardPopData {
    IncentiveType type = IncentiveType::none;
    GoodsEnum goods = GoodsEnum::none;
    Value para;  // the amount or the content
    OrderedMap<LevelRewardType, int> levelReward;
    Action<> callBack;
    float botOffY = 0;
};

// Pop-ups that open unasked, one at a time: each waits until none of its kind is on the screen. Rewards have a queue of their
// own, which goes first: they wait for each other only.
class PopUpQueue {
public:
    void SetPopWindow(const std::string& name) { POPWINDOWS.insert(name); }  // of the kind that waits for each other
    void RemovePopWindow(const std::string& name);
    void Enqueue(const std::string& name, const Args& args);
    void EnqueueReward(RewardPopData reward);
    void DequeueReward();
    bool IsClear() const { return panelPopQueue.empty(); }
    bool AnyShown(const std::string& except = {}) const;

    void OnHidden(const std::string& name);
    void OnUpdate();

private:
    struct PanelPopData {
        std::string PanelName;
        Args objs;
    };
    void Dequeue();

    std::set<std::string> POPWINDOWS;
    std::deque<PanelPopData> panelPopQueue;
    std::deque<RewardPopData> rewardPopQueue;
};
