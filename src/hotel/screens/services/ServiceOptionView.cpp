/*
 * Fills a grid with the services of one type that belong to the hotel's theme, and turns a tap
 * into a purchase offer, a tip or a served demand. SetDemand stores the room and command against
 * which later taps are checked, and serving moves both out again. The cells are pooled, so Refresh
 * and OnRefreshText redraw the ones in use instead of building the grid anew.
 */
#include "hotel/screens/services/ServiceOptionView.h"

#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/ServicePurchaseManager.h"
#include "hotel/house/simulation/Commands.h"
#include "hotel/house/simulation/HotelLogicManager.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/records/RoomSaveData.h"
#include "hotel/screens/services/CanMatch.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(ServiceOptionView)

void ServiceOptionView::Started() {
    underGroundBtn->onClick.Add({this, [] { UIPanelManager::I().ShowPanel(SERVICE_PURCHASE_PANEL); }});
}

void ServiceOptionView::Spawn(ServiceType type) {
    if (!node->IsActiveInTree()) return;
    optionPlantPool.ReturnAll();
    for (auto& service : HotelResources::I().GetServiceDatasWithType(type)) {
        if (service->hotelTheme != HotelManagers::I().HotelTheme()) continue;
        ServiceOptionPlant& cell = optionPlantPool.Take(optionContent.Get());
        cell.Init(service);
        cell.BtnClickCall = {this, &ServiceOptionView::OptionClick};
        cell.UpdateOptionState(PlantServiceOptionState::unlock);
    }
    // Stops a fling left over from the former list, which could carry the new one away from the
    // position set next.
    scroll->StopMoving();
    ScrollTo(1);
}

void ServiceOptionView::SetDemand(std::shared_ptr<RoomSaveData> room, std::shared_ptr<DemandCommand> demand) {
    if (!node->IsActiveInTree()) return;
    CurRoomSaveData = std::move(room);
    CurCommand = std::move(demand);
}

void ServiceOptionView::Refresh(const std::string& id) {
    if (auto* cell = CellOf(id); cell && node->IsActiveInTree()) cell->UpdateOptionState(PlantServiceOptionState::unlock);
}

void ServiceOptionView::OnRefreshText() {
    for (auto& cell : optionPlantPool.Used()) cell->UpdateOptionState(PlantServiceOptionState::unlock);
}

ServiceOptionPlant* ServiceOptionView::CellOf(const std::string& id) const {
    for (auto& cell : optionPlantPool.Used())
        if (cell->ServiceData->ID == id) return cell.Get();
    return nullptr;
}

Node* ServiceOptionView::GetOptionWithID(const std::string& id) const {
    auto* cell = CellOf(id);
    return cell ? cell->GetDetailImgRect() : nullptr;
}

Node* ServiceOptionView::GetTutorialOption(const std::string& id) const {
    auto* cell = CellOf(id);
    return cell ? cell->node : nullptr;
}

void ServiceOptionView::OptionClick(ServiceCell::Service data, Node* cell) {
    UIPanelManager& panels = UIPanelManager::I();
    // Stock is checked before the demand, so a tap on an item that has run out opens its offer
    // even when no demand is set.
    if (ServicePurchaseManager::I().GetServiceCount(data->ID) < 1) {
        panels.ShowPanel(SERVICE_ITEM_PANEL, data);
        return;
    }
    if (!CurRoomSaveData || !CurCommand) return;
    if (data->ID != CurCommand->data->ID) {
        panels.ShowTips(I18n::GetText("Hotel_text_notmatch"));
        return AudioManager::Vibrate();
    }
    FurnitureMatch match = CanMatch(*CurRoomSaveData, data->actionType);
    // Both pointers are emptied before InvokeVisitorDemand runs, so a further tap stops at the
    // null check above. A failed match leaves them set, and the player can try again.
    if (match.canServe)
        return HotelLogicManager::I().InvokeVisitorDemand(std::exchange(CurRoomSaveData, {}), std::exchange(CurCommand, {}), cell);
    // A match may come without a tip key; the tip's text is then empty.
    panels.ShowTips(match.tipKey ? I18n::GetText(match.tipKey) : "", TipsMode::service);
    panels.Notification(Hotel_highlightFurniture, CurRoomSaveData->ID, match.type, match.index);
}

}  // namespace hotel
