#pragma once
#include "engine/base/Action.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "framework/panels/MonoBase.h"

// The parts of an order that its cell in the list and its own pop-up both show.
namespace garden {

struct OrderConfigTasksData;
struct OrderConfigTasksFlowersData;

std::string OrderName(const OrderConfigTasksData& task);
// Comes down on an order, which gives way under it.
void Stamp(Node& stamp, float fromScale, float givesWayTo, Action<> ended = {});

// One of the flowers that an order asks for.
class OrderFlower : public MonoBase {
public:
    // Side by side; the places that are left over are hidden. Of an order that was sent, the stock no longer matters.
    static void ShowAll(const std::vector<Ref<OrderFlower>>& places, const OrderConfigTasksData& task, bool isSent);
    void FlyOff(Action<> arrived);

private:
    void Show(const OrderConfigTasksFlowersData& need, bool isSent);

    Ref<Image> needFlower, flyIcon;
    Ref<Text> flowerNum, flyNum;
    Ref<Node> needTipIcon;
    FIELDS(OrderFlower, needFlower, flyIcon, flowerNum, flyNum, needTipIcon)
};

// What an order pays: coins, or coins and diamonds.
class OrderReward : public MonoBase {
public:
    void Show(const OrderConfigTasksData& task, int orderId);

private:
    Ref<Text> rewardNum_coin, rewardNum_diamond;  // each below its picture
    FIELDS(OrderReward, rewardNum_coin, rewardNum_diamond)
};

}  // namespace garden
