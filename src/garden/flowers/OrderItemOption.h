#pragma once
#include "framework/widgets/ButtonPro.h"
#include "garden/flowers/OrderViews.h"
#include "garden/model/FlowerRoomOrderManager.h"
#include "platform/services/RewardedAdvert.h"
#include "store/widgets/ADButton.h"

namespace garden {

// An order in the list: what it needs, the time until it is back, its reward, or the time until the next one comes.
class OrderItemOption : public MonoBase {
public:
    void Place(int slot);
    void InitOrder();  // shows what the record says
    void OnUpdate() override;
    void ShowSuccess();  // pays it, stamps it, and brings the next

    static const RewardedAdvert REFRESH;
    Signal<> onAdvertOffered;

private:
    OrderStatus Status() const { return FlowerRoomOrderManager::I().GetOrderStatus(id); }
    void ShowOrderItemPanel();
    void Refresh();  // a deleted order
    void SlideOut();

    std::vector<Ref<Node>> orderStatusObj;  // waiting, on its way, back, deleted
    std::vector<Ref<OrderFlower>> flowers;
    Ref<OrderReward> reward;
    Ref<ButtonPro> orderItemBtn;
    Ref<Text> orderName, returnTxt, returnTime, updateTime;
    Ref<ADButton> Ad_update;
    Ref<Node> successIcon, redTip_out;
    int id = 0;
    bool isLeaving = false;
    FIELDS(OrderItemOption, orderStatusObj, flowers, reward, orderItemBtn, orderName, returnTxt, returnTime, updateTime, Ad_update,
           successIcon, redTip_out)
};

}  // namespace garden
