/*
 * Declares the pop-up for one flower order, built from the views that it shares with the order
 * list: a row of OrderFlower places, an OrderReward and a name text. FIELDS names the scene
 * references alone; current_id, orderId and isReturn are left out, and a new panel starts with 0,
 * 0 and false.
 */
#pragma once
#include "garden/flowers/OrderViews.h"
#include "garden/model/GardenPanel.h"
#include "store/widgets/ADButton.h"

namespace garden {

// One order for flowers: here it is sent, deleted, hurried by an advert, or paid.
class OrderItemPanel : public GardenPanel {
public:
    void OnAwake() override;
    void OnStart() override;
    void UpdatePanel() override;
    void OnUpdate() override;

private:
    void Back() override;
    void Close() override;
    void InitPanel();
    void OutOrder();
    void ShowSent();
    void SetButtonsWorking(bool working);
    void AdBtnClick();
    void Return();
    void Claim();
    void DeleteOrder();

    Ref<ButtonPro> outBtn, deleteBtn, getRewardBtn, noBtn, yesBtn;
    Ref<Text> orderItemName, time;
    std::vector<Ref<OrderFlower>> flowers;
    Ref<OrderReward> reward;
    Ref<ADButton> adBtn;
    Ref<Node> successIcon, deleteOrderUI;
    int current_id = 0, orderId = 0;
    bool isReturn = false;  // the countdown runs
    FIELDS(OrderItemPanel, outBtn, deleteBtn, getRewardBtn, noBtn, yesBtn, orderItemName, time, flowers, reward, adBtn, successIcon,
           deleteOrderUI)
};

}  // namespace garden
