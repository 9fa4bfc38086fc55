/*
 * Shows one order slot and moves it along as time passes. InitOrder draws the slot from its
 * record, and OnUpdate counts down the trip or the wait for a new order, changing the status when
 * the time is up and drawing again. A tap opens the reward or the details. A paid order is
 * stamped, slides out and makes way for the slot's next content, with isLeaving holding back
 * redraws and taps meanwhile.
 */
#include "garden/flowers/OrderItemOption.h"

#include "framework/panels/UIPanelManager.h"
#include "garden/model/GardenCommon.h"
#include "garden/model/GardenTables.h"
#include "garden/model/UICommon.h"

namespace garden {

COMPONENT(OrderItemOption)

using enum OrderStatus;

const RewardedAdvert OrderItemOption::REFRESH{"花园订单刷新", "ad_garden_order_refresh", "adjust_ad_garden_order_refresh"};

void OrderItemOption::Place(int slot) {
    id = slot;
    node->SetName(std::to_string(slot));
    node->SetActive(true);
    orderItemBtn->onClick.Add({this, &OrderItemOption::ShowOrderItemPanel});
}

void OrderItemOption::InitOrder() {
    const OrderConfigTasksData* task = Orders().TaskOf(id);
    if (!task || isLeaving) return;
    // Flowers come and go, so readiness is worked out anew at each drawing; an order that has been
    // sent or deleted keeps its status.
    if (Status() <= order_canOut) Orders().UpdateOrderStatus(id, Orders().IsCovered(id) ? order_canOut : order_notOut);
    // Values 0 and 1 share the first layout, 2 takes the second and 4 the fourth.
    int layout = std::max(0, static_cast<int>(Status()) - 1);
    for (int i = 0; i < std::ssize(orderStatusObj); ++i) orderStatusObj[i]->SetActive(i == layout);
    redTip_out->SetActive(Status() == order_canOut);
    orderName->SetText(Status() == order_update ? Words("Garden_title_newordertime") : OrderName(*task));
    returnTxt->SetText(Words("Garden_text_order_carback") + "...");
    OrderFlower::ShowAll(flowers, *task, false);
    reward->Show(*task, Orders().GetOrder_id_Data(id));
    if (Status() == order_update) {
        OfferAdvert(*Ad_update, "Garden_button_getorder", {this, [this] { REFRESH.Watch({this, &OrderItemOption::Refresh}); }});
        onAdvertOffered();
    }
    // Fills in the countdown at once and handles a time that has already run out.
    OnUpdate();
}

void OrderItemOption::OnUpdate() {
    if (Status() == order_outing) {
        TimeSpan left = Orders().TimeLeft(TimeType::orderReturn, id);
        returnTime->SetText(Countdown(left));
        if (left > TimeSpan()) return;
        // The status changes before the redraw; InitOrder ends in OnUpdate, which would otherwise
        // come back here without end.
        Orders().UpdateOrderStatus(id, order_return);
        InitOrder();
    } else if (Status() == order_update) {
        TimeSpan left = Orders().TimeLeft(TimeType::orderUpdate, id);
        updateTime->SetText(Countdown(left));
        if (left <= TimeSpan()) Refresh();
    }
}

void OrderItemOption::Refresh() {
    if (Status() != order_update) return;  // its time ran out during the advert
    Orders().UpdateOrderStatus(id, order_notOut);
    Orders().UpdateOrderData(id);
    InitOrder();
}

void OrderItemOption::ShowOrderItemPanel() {
    UIPanelManager& panels = UIPanelManager::I();
    if (isLeaving || Status() == order_update) return;
    if (Status() == order_return) {
        panels.ShowPanel(GardenReward_Panel);
        panels.Notification(GetReward, RewardType::order, Orders().GetOrder_id_Data(id), id, true);
    } else {
        // The panel must be open before it is told of the order, because it ignores the drawing
        // while inactive.
        panels.ShowPanel(OrderItem_Panel);
        panels.Notification(OrderItemData, id, Orders().GetOrder_id_Data(id));
    }
}

void OrderItemOption::ShowSuccess() {
    // Set before the payment changes the record, so that the old order stays in view under the
    // stamp.
    isLeaving = true;
    Orders().Pay(id);
    UIPanelManager::I().Notification(UpdateRedTip_Order);
    Stamp(*successIcon, 3, 0.7f, {this, &OrderItemOption::SlideOut});
}

void OrderItemOption::SlideOut() {
    Tween::AnchoredMoveX(successIcon->Parent(), -800, 0.6f).Ease(Ease::InOutBack).OnComplete({this, [this] {
        // Cleared first, or InitOrder would return at once. The new content is drawn while the
        // entry is out at the side, then brought back.
        isLeaving = false;
        InitOrder();
        successIcon->SetActive(false);
        Tween::AnchoredMoveX(successIcon->Parent(), 0, 0.1f);
    }});
}

}  // namespace garden
