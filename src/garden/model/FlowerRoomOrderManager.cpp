/*
 * Takes the four order slots through their states in saved data. Send takes the flowers out of
 * FlowerRoomManager and starts the return wait, Pay gives the reward and draws the next order at
 * once, and Delete starts the update wait. Nothing here moves on by itself: a caller looks at
 * IsCovered or TimeLeft and sets the status, and Send and Pay do nothing unless it is the one they
 * need.
 */
#include "garden/model/FlowerRoomOrderManager.h"

#include "engine/base/Random.h"
#include "framework/base/Day.h"
#include "framework/base/Utils.h"
#include "framework/player/PropertyManager.h"
#include "garden/model/FlowerRoomManager.h"
#include "garden/model/GardenCommon.h"
#include "garden/model/GardenResources.h"

namespace garden {

namespace {
const OrderPoolData* FirstPool() { return GardenResources::I().GetOrderPoolData(0); }
}  // namespace

FlowerRoomOrderData::FlowerRoomOrderData() {
    for (int slot = 0; slot < ORDER_SLOTS; ++slot) {
        orderStatus[slot] = OrderStatus::order_notOut;
        // The slots start on the same order id, so each takes a different task of it.
        order_Tasks_Data[slot] = slot;
        orderReturnTime[slot] = returnTime;
        orderUpdateTime[slot] = updateTime;
        orderMarkStr_return[slot] = orderMarkStr_update[slot] = std::nullopt;
        orderMark_retrurn[slot] = orderMark_update[slot] = DateTimeEx();
    }
}

void FlowerRoomOrderManager::Init() {
    for (int slot = 0; slot < ORDER_SLOTS; ++slot)
        if (!data->order_Id_Data.contains(slot) && FirstPool()) Change().order_Id_Data[slot] = FirstPool()->CoinPool;
}

const OrderConfigTasksData* FlowerRoomOrderManager::TaskOf(int slot) {
    auto* order = GardenResources::I().GetOrderConfigData(GetOrder_id_Data(slot));
    int index = GetOrder_Tasks_Data(slot);
    return order && index >= 0 && index < std::ssize(order->Tasks) ? &order->Tasks[index] : nullptr;
}

bool FlowerRoomOrderManager::IsCovered(int slot) {
    auto* task = TaskOf(slot);
    return task && std::ranges::all_of(task->Flowers, [](auto& need) { return FlowerRoomManager::I().GetFruitNum(need.Fid) >= need.Num; });
}

// Ids from DiamondPool upwards pay diamonds: if it were 100, order 99 would pay coins alone and
// order 100 both.
bool FlowerRoomOrderManager::PaysDiamonds(int orderId) { return FirstPool() && orderId >= FirstPool()->DiamondPool; }

void FlowerRoomOrderManager::Send(int slot) {
    auto* task = TaskOf(slot);
    // Stock is not counted again here, so order_canOut has to be set from a fresh IsCovered.
    if (!task || GetOrderStatus(slot) != OrderStatus::order_canOut) return;
    for (auto& need : task->Flowers) FlowerRoomManager::I().UpdateFruitData(need.Fid, -need.Num);
    UpdateOrderStatus(slot, OrderStatus::order_outing);
    SetMark(TimeType::orderReturn, slot);
    ReportCount("order_complete", std::to_string(GetOrder_id_Data(slot)));
}

void FlowerRoomOrderManager::Delete(int slot) {
    // The slot keeps its old id and task through the wait, until UpdateOrderData is called.
    UpdateOrderStatus(slot, OrderStatus::order_update);
    SetMark(TimeType::orderUpdate, slot);
    ReportCount("order_delete", std::to_string(GetOrder_id_Data(slot)));
}

void FlowerRoomOrderManager::Pay(int slot) {
    auto* task = TaskOf(slot);
    if (!task || GetOrderStatus(slot) != OrderStatus::order_return) return;
    PropertyManager::UserAddProfit(task->CoinReward);
    if (PaysDiamonds(GetOrder_id_Data(slot))) PropertyManager::GiveDiamonds(task->DiamondReward, "garden_order");
    ReportCount("order_reward", std::to_string(GetOrder_id_Data(slot)));
    // Leaving order_return makes a second call do nothing, so a reward is paid once.
    // UpdateOrderData comes last because it replaces the id that the lines above still read.
    UpdateOrderStatus(slot, OrderStatus::order_notOut);
    UpdateOrderData(slot);
}

void FlowerRoomOrderManager::UpdateOrderData(int slot) {
    FlowerRoomOrderData& data = Change();
    // The count rises before the lookup, so the first replacement asks for row 1, and it rises
    // even when no new order is found.
    const OrderPoolData* pool = RowFor(GardenResources::I().GetOrderPoolDataPair(), ++data.successOrderNum);
    if (!pool) return;
    int id = pool->CoinPool;
    // Below the limit the weights decide: 70 and 30 would give diamonds about three times in ten.
    // At the limit the coin order is certain.
    if (data.diamondLimit < pool->DiamondLimit)
        id = Utils::GetRandomByWeight(std::vector{pool->CoinPool, pool->DiamondPool}, std::vector{pool->CoinWeight, pool->DiamondWeight});
    const OrderConfigData* order = GardenResources::I().GetOrderConfigData(id);
    if (!order) return;
    data.order_Id_Data[slot] = id;
    // Counted when the order is drawn, not when it is paid, so deleting it doesn't give the chance
    // back.
    if (PaysDiamonds(id)) ++data.diamondLimit;
    data.order_Tasks_Data[slot] = Session::Get<Random>().Range(0, static_cast<int>(order->Tasks.size()));
}

void FlowerRoomOrderManager::ResetOnNewDay() {
    Today today = TodayAgainst(data->lastSignIn);
    if (today == Today::same) return;
    Change().lastSignIn = Now().Date();
    // Only a later day clears the count; any other difference moves the date and keeps the count.
    if (today == Today::later) Change().diamondLimit = 0;
}

std::pair<DateTimeEx&, Mark&> FlowerRoomOrderManager::MarkOf(TimeType type, int slot) {
    FlowerRoomOrderData& data = Change();
    if (type == TimeType::orderReturn) return {data.orderMark_retrurn[slot], data.orderMarkStr_return[slot]};
    return {data.orderMark_update[slot], data.orderMarkStr_update[slot]};
}

void FlowerRoomOrderManager::SetMark(TimeType type, int slot) {
    if (type == TimeType::land) return;
    // The pair holds references, so the two assignments below write into the saved data.
    auto [mark, text] = MarkOf(type, slot);
    mark = Now();
    text = Utils::GetDateTimeStr(Now());
}

TimeSpan FlowerRoomOrderManager::GetTimeColdTS(TimeType type, int slot) {
    if (type == TimeType::land) return {};
    return Utils::ToTimeSpan(Lookup(type == TimeType::orderReturn ? data->orderReturnTime : data->orderUpdateTime, slot));
}

TimeSpan FlowerRoomOrderManager::TimeLeft(TimeType type, int slot) {
    auto [mark, text] = MarkOf(type, slot);
    return WaitLeft(mark, text, GetTimeColdTS(type, slot));
}

}  // namespace garden
