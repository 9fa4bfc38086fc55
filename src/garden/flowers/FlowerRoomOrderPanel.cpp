/*
 * Builds one entry for each order slot and keeps the entries up to date. Notifications and
 * showings redraw them through InitPanel, while OnUpdate passes on the frames that drive their
 * countdowns. A claimed reward comes back as a slot number, which picks the entry that plays its
 * success.
 */
#include "garden/flowers/FlowerRoomOrderPanel.h"

#include "garden/model/FlowerRoomManager.h"
#include "garden/model/GardenManager.h"
#include "garden/model/Guide.h"

namespace garden {

COMPONENT(FlowerRoomOrderPanel)

namespace {
// So that the guide has an order to send.
void GiveFlowersOfFirstOrder() {
    auto* task = FlowerRoomOrderManager::I().TaskOf(0);
    if (!task) return;
    for (auto& need : task->Flowers) FlowerRoomManager::I().UpdateFruitData(need.Fid, need.Num);
}
}  // namespace

void FlowerRoomOrderPanel::OnAwake() {
    On(UpdateOrderItem, {this, &FlowerRoomOrderPanel::InitPanel});
    On(Order_GetReward, {this, [this](int slot) { AllOrder.at(slot)->ShowSuccess(); }});
}

void FlowerRoomOrderPanel::Initialized() {
    // Comes first, so that the gift of flowers and the entries are based on the orders left after
    // the reset.
    FlowerRoomOrderManager::I().ResetOnNewDay();
    // The room panel counts its starts in this field, so the gift belongs to the first one.
    if (GardenManager::I().Data().EnterFlowerRoomPanel_Tut == 1) GiveFlowersOfFirstOrder();
    for (int slot = 0; slot < ORDER_SLOTS; ++slot) {
        AllOrder.push_back(orderPrefab->Clone(orderGroup.Get())->Get<OrderItemOption>());
        AllOrder.back()->Place(slot);
        AllOrder.back()->onAdvertOffered.Add({this, &FlowerRoomOrderPanel::ReportOffer});
    }
}

void FlowerRoomOrderPanel::UpdatePanel() {
    showADFlag = false;
    InitPanel();
}

void FlowerRoomOrderPanel::OnStart() {
    GardenPanel::OnStart();
    if (GardenManager::HasOrders() && Guide::LockFor(&TutorialData::garden_order))
        Guide::Advance(TutMode::garden_order, AllOrder[0]->node, "order_2");
}

void FlowerRoomOrderPanel::InitPanel() {
    if (!node->IsActive()) return;
    for (auto& order : AllOrder) order->InitOrder();
}

void FlowerRoomOrderPanel::ReportOffer() {
    // With three deleted orders in the list the entries report three times, but the advert counts
    // as offered once until UpdatePanel clears the flag.
    if (!std::exchange(showADFlag, true)) OrderItemOption::REFRESH.Offered();
}

void FlowerRoomOrderPanel::OnUpdate() {
    for (auto& order : AllOrder) order->OnUpdate();
}

}  // namespace garden
