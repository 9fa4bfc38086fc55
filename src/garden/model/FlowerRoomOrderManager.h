#pragma once
#include "framework/base/Common.h"
#include "framework/base/DateTimeEx.h"
#include "framework/base/Lookup.h"
#include "framework/base/Manager.h"
#include "framework/base/Saved.h"
#include "garden/model/GardenCommon.h"

namespace garden {

struct OrderConfigTasksData;

constexpr int ORDER_SLOTS = 4;

enum class OrderStatus {
    order_notOut,  // flowers are missing
    order_canOut,  // it can be sent
    order_outing,  // on its way
    order_return,  // back, with its reward
    order_update   // deleted; the slot waits for the next
};
enum class TimeType { land, orderReturn, orderUpdate };

// The orders, by slot. Saved under "GardenFlowerRoomOrderData".
struct FlowerRoomOrderData {
    FlowerRoomOrderData();

    OrderedMap<int, OrderStatus> orderStatus;
    OrderedMap<int, int> order_Id_Data, order_Tasks_Data;   // an OrderConfigData, and which of its tasks
    OrderedMap<int, int> orderReturnTime, orderUpdateTime;  // seconds on the way, and after a deletion
    OrderedMap<int, Mark> orderMarkStr_return;              // when it was sent
    OrderedMap<int, DateTimeEx> orderMark_retrurn;
    OrderedMap<int, Mark> orderMarkStr_update;  // when it was deleted
    OrderedMap<int, DateTimeEx> orderMark_update;
    int successOrderNum = 0;  // orders replaced so far
    int returnTime = 300, updateTime = 600;
    DateTimeEx lastSignIn;  // the midnight since which diamond orders are counted
    int diamondLimit = 0;   // their count

    FIELDS(FlowerRoomOrderData, orderStatus, order_Id_Data, order_Tasks_Data, orderReturnTime, orderUpdateTime, orderMarkStr_return,
           orderMark_retrurn, orderMarkStr_update, orderMark_update, successOrderNum, returnTime, updateTime, lastSignIn, diamondLimit)
};

// The four orders for flowers, without their looks. Needs the garden's tables; a state changes only when a screen asks for it.
class FlowerRoomOrderManager : public ManagerOf<FlowerRoomOrderManager> {
public:
    void Init() override;
    FlowerRoomOrderData& Change() { return data.Change(); }

    OrderStatus GetOrderStatus(int slot) const { return Lookup(data->orderStatus, slot); }
    void UpdateOrderStatus(int slot, OrderStatus status) { Change().orderStatus[slot] = status; }
    int GetOrder_id_Data(int slot) const { return Lookup(data->order_Id_Data, slot); }
    int GetOrder_Tasks_Data(int slot) const { return Lookup(data->order_Tasks_Data, slot); }
    const OrderConfigTasksData* TaskOf(int slot);  // nullptr when the table lacks it
    bool IsCovered(int slot);                      // by the flowers in stock
    static bool PaysDiamonds(int orderId);

    void Send(int slot);             // with the flowers that it asks for
    void Delete(int slot);           // another one comes after a while
    void Pay(int slot);              // the reward of an order that is back; the next one takes its place
    void UpdateOrderData(int slot);  // draws its next order
    void ResetOnNewDay();

    TimeSpan GetTimeColdTS(TimeType type, int slot);
    TimeSpan TimeLeft(TimeType type, int slot);

private:
    void SetMark(TimeType type, int slot);
    std::pair<DateTimeEx&, Mark&> MarkOf(TimeType type, int slot);

    Saved<FlowerRoomOrderData> data{Common::GardenFlowerRoomOrderDataPath};
};

inline FlowerRoomOrderManager& Orders() { return FlowerRoomOrderManager::I(); }

}  // namespace garden
