/*
 * Fills the views that an order's list cell and pop-up share: the name, the row of wanted flowers,
 * the reward and the stamp. ShowAll spreads the row and gives each visible place one flower of the
 * task. Stock is read at that moment, so a view must be shown again after the stock changes.
 */
#include "garden/flowers/OrderViews.h"

#include <fmt/format.h>

#include "engine/scene/Node.h"
#include "garden/model/FlowerRoomManager.h"
#include "garden/model/FlowerRoomOrderManager.h"
#include "garden/model/GardenCommon.h"
#include "garden/model/GardenResources.h"

namespace garden {

COMPONENT(OrderFlower)
COMPONENT(OrderReward)

std::string OrderName(const OrderConfigTasksData& task) { return Words("Garden_text_taskname", {I18n::GetText(task.NameKey)}); }

void Stamp(Node& stamp, float fromScale, float givesWayTo, Action<> ended) {
    stamp.SetActive(true);
    stamp.SetScale(fromScale);
    Sequence blow;
    blow.Append(Tween::Scale(&stamp, 1, 0.2f).Ease(Ease::Flash));
    // Two yoyo loops take the parent to givesWayTo and back, so it ends at scale 1.
    blow.Append(Tween::Scale(stamp.Parent(), 1, givesWayTo, 0.12f).Loops(2, Loop::yoyo));
    if (ended) blow.OnComplete(ended);
}

void OrderFlower::ShowAll(const std::vector<Ref<OrderFlower>>& places, const OrderConfigTasksData& task, bool isSent) {
    constexpr float Y = -50;
    size_t count = std::min(places.size(), task.Flowers.size());
    float apart = count == 2 ? 200 : 180;
    for (size_t i = 0; i < places.size(); ++i) {
        places[i]->node->SetActive(i < count);
        if (i >= count) continue;
        // Centres the row on x = 0: two flowers stand at -100 and 100, three at -180, 0 and 180.
        places[i]->node->SetAnchoredPosition({apart * (i - (count - 1) / 2.0f), Y});
        places[i]->Show(task.Flowers[i], isSent);
    }
}

void OrderFlower::Show(const OrderConfigTasksFlowersData& need, bool isSent) {
    int stock = FlowerRoomManager::I().GetFruitNum(need.Fid);
    needFlower->SetPicture(GardenResources::I().FlowerPicture(need.Fid));
    needFlower->SetMaterial({isSent ? MaterialKind::grey : MaterialKind::plain});
    flowerNum->SetText(isSent ? std::to_string(need.Num) : fmt::format("{}/{}", stock, need.Num));
    needTipIcon->SetActive(isSent || stock >= need.Num);
    // Has to follow the SetPicture above, since it copies that picture.
    flyIcon->SetPicture(needFlower->picture);
    flyNum->SetText(fmt::format("-{}", need.Num));
}

void OrderFlower::FlyOff(Action<> arrived) { FlyUp(flyIcon->node, std::move(arrived)); }

void OrderReward::Show(const OrderConfigTasksData& task, int orderId) {
    bool paysDiamonds = FlowerRoomOrderManager::PaysDiamonds(orderId);
    rewardNum_coin->SetText(std::to_string(task.CoinReward));
    rewardNum_diamond->SetText(std::to_string(task.DiamondReward));
    // Coins alone stand at 0; beside diamonds they move to -80.
    rewardNum_coin->node->Parent()->SetAnchoredX(paysDiamonds ? -80 : 0);
    rewardNum_diamond->node->Parent()->SetActive(paysDiamonds);
}

}  // namespace garden
