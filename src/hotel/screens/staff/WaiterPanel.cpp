#include "hotel/screens/staff/WaiterPanel.h"

#include <fmt/format.h>

#include "framework/player/PropertyManager.h"
#include "hotel/economy/Refusal.h"
#include "hotel/house/simulation/WaiterManager.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/screens/staff/Hiring.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(WaiterPanel)

void WaiterPanel::UpdatePanel() {
    optionPool.ReturnAll();
    for (auto& waiter : Waiters())
        optionPool.Take(scrollRect->content.Get()).Init(waiter, HotelCommon::HotelRV_DiamondCost, {this, &WaiterPanel::WaiterGetBtnClock});
    WaiterManager::I().AddWaiterCountChange({this, &WaiterPanel::WaiterCountChanged});
    WaiterListPanel::UpdatePanel();
}

void WaiterPanel::OnHide() {
    WaiterListPanel::OnHide();
    WaiterManager::I().RemoveWaiterCountChange({this, &WaiterPanel::WaiterCountChanged});
}

void WaiterPanel::WaiterCountChanged(int employed, int all) {
    titleText->SetText(I18n::GetFormattedText("Hotel_staff_title_staffnumber", {fmt::format("({}/{})", employed, all)}));
}

void WaiterPanel::WaiterGetBtnClock(std::shared_ptr<WaiterData> waiter, ECostType way, int cost) {
    Hiring hiring{waiter, false};
    if (way == ECostType::incentive) hiring.ForAdvert(this);
    else if (PropertyManager::PayDiamonds(cost, "waiter")) hiring.PaidDiamonds(cost);
    else RefuseDiamonds();
}

}  // namespace hotel
