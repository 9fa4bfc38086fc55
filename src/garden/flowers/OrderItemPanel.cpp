/*
 * Shows one order in detail and lets the player send, hasten, claim or delete it. The slot and
 * order number arrive by notification, and InitPanel turns the slot's status into the buttons on
 * view. A sent order is counted down in OnUpdate, and both the end of that time and the advert
 * lead to Return. Each change is passed on through TellListAndRoom, so that the list and the
 * room's red mark keep up.
 */
#include "garden/flowers/OrderItemPanel.h"

#include "garden/model/FlowerRoomManager.h"
#include "garden/model/FlowerRoomOrderManager.h"
#include "garden/model/GardenManager.h"
#include "garden/model/Guide.h"
#include "platform/services/RewardedAdvert.h"

namespace garden {

COMPONENT(OrderItemPanel)

using enum OrderStatus;

namespace {
const RewardedAdvert SKIP_TRIP{"花园奖励加速", "ad_garden_order_skip", "adjust_ad_garden_order_skip"};

void TellListAndRoom() {
    UIPanelManager::I().Notification(UpdateOrderItem);
    UIPanelManager::I().Notification(UpdateRedTip_Order);
}

void GuideAfterSending() {
    if (Guide::IsDone(&TutorialData::garden_order)) return;
    // Stops the room's PointAtOrders from showing the order guide again.
    GardenManager::I().Change().Garden_Tut_order = false;
    Guide::MarkDone(&TutorialData::garden_order);
    if (Guide::LockFor(&TutorialData::garden_orderOver)) Guide::Show(TutMode::garden_orderOver);
}
}  // namespace

void OrderItemPanel::OnAwake() {
    On(OrderItemData, {this, [this](int slot, int order) {
        current_id = slot;
        orderId = order;
        InitPanel();
    }});
}

void OrderItemPanel::OnStart() {
    GardenPanel::OnStart();
    outBtn->onClick.Add({this, &OrderItemPanel::OutOrder});
    getRewardBtn->onClick.Add({this, &OrderItemPanel::Claim});
    deleteBtn->onClick.Add({this, [this] { deleteOrderUI->SetActive(true); }});
    noBtn->onClick.Add({this, [this] { deleteOrderUI->SetActive(false); }});
    yesBtn->onClick.Add({this, &OrderItemPanel::DeleteOrder});
    if (GardenManager::HasOrders() && Guide::LockFor(&TutorialData::garden_order))
        Guide::Advance(TutMode::garden_order, outBtn->node, "order_3");
}

void OrderItemPanel::UpdatePanel() {
    deleteOrderUI->SetActive(false);
    OfferAdvert(*adBtn, "Garden_button_getorder", {this, &OrderItemPanel::AdBtnClick});
}

void OrderItemPanel::Back() {
    if (deleteOrderUI->IsActive()) deleteOrderUI->SetActive(false);
    else Close();
}

void OrderItemPanel::Close() {
    Guide::End(&TutorialData::garden_orderOver);
    HideThis();
}

void OrderItemPanel::InitPanel() {
    const OrderConfigTasksData* task = Orders().TaskOf(current_id);
    if (!task || !node->IsActive()) return;
    OrderStatus status = Orders().GetOrderStatus(current_id);
    bool waits = status <= order_canOut;
    // Lets OnUpdate run the clock for an order on its way and leave others alone.
    isReturn = status == order_outing;
    orderItemName->SetText(OrderName(*task));
    OrderFlower::ShowAll(flowers, *task, !waits);
    reward->Show(*task, orderId);
    // The length of the whole trip; for an order on its way, OnUpdate replaces it with the time
    // left.
    time->SetText(Countdown(Orders().GetTimeColdTS(TimeType::orderReturn, current_id)));
    // The other picture doesn't switch the button off: a press on it still gets the tip on lacking
    // flowers from OutOrder.
    outBtn->node->Get<Image>()->SetPicture(Sprite(status == order_canOut ? "list_button_1" : "list_button_4"));
    outBtn->node->SetActive(waits);
    deleteBtn->node->SetActive(waits);
    adBtn->node->SetActive(isReturn);
    getRewardBtn->node->SetActive(status == order_return);
    successIcon->SetActive(false);
    if (isReturn) SKIP_TRIP.Offered();
    if (status == order_return) Stamp(*successIcon, 4, 0.8f);
}

void OrderItemPanel::OnUpdate() {
    if (!isReturn) return;
    TimeSpan left = Orders().TimeLeft(TimeType::orderReturn, current_id);
    time->SetText(Countdown(left));
    if (left <= TimeSpan()) Return();
}

// ---- sending ----

void OrderItemPanel::OutOrder() {
    constexpr float ONE_AFTER_ANOTHER = 0.25f;
    GuideAfterSending();
    if (Orders().GetOrderStatus(current_id) != order_canOut) return UIPanelManager::I().ShowTips(Words("Garden_tip_flowerlack"));
    // Keeps the order from being sent twice or deleted while its flowers fly. ShowSent switches
    // the buttons on again, so each path from here has to end there.
    SetButtonsWorking(false);
    Orders().Send(current_id);

    // The order may name more flowers than there are views, or fewer, so the smaller number
    // counts. With none, no flight would call ShowSent, hence the direct call.
    size_t count = std::min(Orders().TaskOf(current_id)->Flowers.size(), flowers.size());
    if (count == 0) return ShowSent();
    Action<> depart{this, &OrderItemPanel::ShowSent};
    // Three flowers leave after 0, 0.25 and 0.5 seconds, and the third alone carries the call to
    // ShowSent.
    for (size_t i = 0; i < count; ++i)
        After(i * ONE_AFTER_ANOTHER, {this, [=, this] { flowers[i]->FlyOff(i + 1 == count ? depart : Action<>()); }});
}

void OrderItemPanel::ShowSent() {
    SetButtonsWorking(true);
    InitPanel();
    TellListAndRoom();
}

void OrderItemPanel::SetButtonsWorking(bool working) { outBtn->interactable = deleteBtn->interactable = closeBtn->interactable = working; }

// ---- coming back ----

void OrderItemPanel::AdBtnClick() {
    Guide::End(&TutorialData::garden_orderOver);
    SKIP_TRIP.Watch({this, &OrderItemPanel::Return});
}

void OrderItemPanel::Return() {
    Orders().UpdateOrderStatus(current_id, order_return);
    TellListAndRoom();
    // Also clears isReturn; without that, OnUpdate would call Return again in each frame.
    InitPanel();
}

void OrderItemPanel::Claim() {
    Close();
    UIPanelManager::I().ShowPanel(GardenReward_Panel);
    // The reward panel gets the order number before Pay touches the slot. Payment follows directly
    // here, whereas an order claimed from the list is paid in ShowSuccess.
    UIPanelManager::I().Notification(GetReward, RewardType::order, orderId, current_id, false);
    Orders().Pay(current_id);
    TellListAndRoom();
}

void OrderItemPanel::DeleteOrder() {
    // Deleted before the others are told, since they redraw from the record.
    Orders().Delete(current_id);
    TellListAndRoom();
    deleteOrderUI->SetActive(false);
    Close();
}

}  // namespace garden
