#include "hotel/screens/levelup/FurnitureOptionView.h"

#include "doors/HotelPanel.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "platform/language/I18n.h"
#include "platform/services/SDKManager.h"

namespace hotel {

COMPONENT(FurnitureOptionView)

void FurnitureOptionView::RefreshView(FurnitureType type, int index) {
    bool all = type == FurnitureType::None;
    if (!all) UIPanelManager::I().Notification(Hotel_focusFurniture, type, index);
    allPieces->node->SetActive(all);
    onePiece->node->SetActive(!all);
    if (!all && curRoomSaveData) onePiece->InitDisplay(type, index, *curRoomSaveData);
    allPieces->BtnClickCall = {this, &FurnitureOptionView::AllLevelUpBtnClick};
    scroll->SetNormalizedPosition({0, 1});
}

void FurnitureOptionView::AllLevelUpBtnClick(BigNum cost) {
    if (PropertyManager::UserGetProfit() < cost) return UIPanelManager::I().ShowTips(I18n::GetText("Hotel_text_nomoney"));
    PropertyManager::UserReduceProfit(cost);
    SDKManager::OnEvent_UMeng_Property({.item = "Furniture_lvUp_all", .num = 1, .price = cost.ToDouble()});
}

}  // namespace hotel
