#pragma once
#include "garden/flowers/OrderItemOption.h"
#include "garden/model/GardenPanel.h"

namespace garden {

// The list of the four orders for flowers.
class FlowerRoomOrderPanel : public GardenPanel {
public:
    void OnAwake() override;
    void Initialized() override;
    void UpdatePanel() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    void InitPanel();
    void ReportOffer();

    Ref<Node> orderGroup, orderPrefab;
    std::vector<Ref<OrderItemOption>> AllOrder;
    bool showADFlag = false;  // analytics knows of the advert, for this showing
    FIELDS(FlowerRoomOrderPanel, orderGroup, orderPrefab)
};

}  // namespace garden
