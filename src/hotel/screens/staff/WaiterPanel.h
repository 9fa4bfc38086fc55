#pragma once
#include "hotel/screens/staff/WaiterListPanel.h"

namespace hotel {

// The plain list of the staff, each hired step by step at one price. The game opens NewWaiterPanel.
class WaiterPanel : public WaiterListPanel {
public:
    void UpdatePanel() override;
    void OnHide() override;

private:
    void WaiterGetBtnClock(std::shared_ptr<WaiterData> waiter, ECostType way, int cost);
    void WaiterCountChanged(int employed, int all);

    Ref<Text> titleText;
    FIELDS(WaiterPanel, titleText)
};

}  // namespace hotel
