#include "hotel/screens/staff/WaiterListPanel.h"

#include "hotel/economy/HotelResources.h"
#include "hotel/house/simulation/WaiterManager.h"
#include "hotel/screens/staff/Hiring.h"

namespace hotel {

Rows<WaiterData> WaiterListPanel::Waiters() {
    Rows<WaiterData> waiters;
    for (auto& [id, waiter] : HotelResources::I().GetWaiterDataPair(HotelManagers::I().HotelTheme())) waiters.push_back(waiter);
    return waiters;
}

void WaiterListPanel::UpdatePanel() {
    WaiterManager::I().AddWaiterStatusChange({this, &WaiterListPanel::WaiterStatusChanged});
    Hiring::Offered();
    scrollRect->SetNormalizedPosition({0, 1});
}

void WaiterListPanel::OnUpdate() {
    for (auto& option : optionPool.Used()) option->OnUpdate();
}

void WaiterListPanel::OnHide() {
    optionPool.ReturnAll();
    WaiterManager::I().RemoveWaiterStatusChange({this, &WaiterListPanel::WaiterStatusChanged});
}

void WaiterListPanel::WaiterStatusChanged(int id) {
    for (auto& option : optionPool.Used())
        if (option->ID() == id) option->RefreshDisplay();
}

}  // namespace hotel
